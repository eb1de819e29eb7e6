// Two mascots stand above the box and throw weather across it. How, is a MascotPlay, a file each in attacks/:
//
//   together.cpp  in love        aside.cpp    one is larger      rivals.cpp  faster, and out of step
//   circling.cpp  round the box  fountain.cpp  one alone, all it has
#pragma once

#include "battle/bullets/patterns.hpp"

struct obj_weather_mascot : Object<obj_weather_mascot> {
    enum Look { standing, in_love, fierce, proud, cross, in_tears, worn_out };
    int look = standing;
    int side = 1;  // it throws there: 1 right, -1 left
    bool is_sun = false;
    int shottimer = 0;
    bool is_favourite = false;

    obj_weather_mascot();
    void end_step() override;

private:
    int timer = 0;
};

// Weather that was thrown. Where two kinds meet they fall in love; later, when the couple has fallen out, they put each other out.
struct obj_regularbullet_dezoda : Object<obj_regularbullet_dezoda, obj_regularbullet> {
    int timer = 0, lasts = 80, fades_for = 70;  // frames; it is seen fully for most of them
    bool meets_others = true;
    FIELDS(timer, lasts)

    obj_regularbullet_dezoda();
    void step() override;
    void hits() override;

private:
    void meet(obj_regularbullet_dezoda&);
    void vanish();
};

struct obj_dezoda_mascotattack;

class MascotPlay {
public:
    virtual ~MascotPlay() = default;
    virtual void begin(obj_dezoda_mascotattack&, obj_weather_mascot& favourite, obj_weather_mascot& other) const = 0;
    virtual void move(obj_dezoda_mascotattack&, obj_weather_mascot&) const = 0;
    virtual int pause(const obj_dezoda_mascotattack&, const obj_weather_mascot&) const;  // frames between throws
    virtual void thrown(obj_dezoda_mascotattack&, const obj_weather_mascot& /*by*/, obj_regularbullet_dezoda&) const {}
    virtual double haste() const { return 0; }  // that may be added to a throw
};

struct obj_dezoda_mascotattack : Object<obj_dezoda_mascotattack, obj_bulletgenparent>, BulletValues {
    enum Weather { their_own, rain, snow, moon, sun };
    int attacktype = 0;       // in this order: together, aside, rivals, circling, fountain
    int favored = 0;          // 0 the sun, 1 the cloud
    int weather = their_own;  // else both throw the same, and it doesn't mind itself
    int usual_pause = 11;     // frames between throws, where a play has no idea of its own
    int extrabulletrate = 0;  // frames more between throws, for those who have lost before
    int burns_after = 0;      // so many throws four burn; 0: never
    bool mirrored = false;    // the sun stands on the left
    bool from_below = false;  // they throw upwards
    int siner = 0;            // frames
    FIELDS(attacktype, favored, weather, extrabulletrate, siner)

    obj_dezoda_mascotattack() { visible = false; }
    void create() override;
    void step() override;
    void clean_up() override;

    double box_x() const;
    double box_y() const;
    std::array<Ref<obj_weather_mascot>, 2> mascot;  // the sun, the cloud

private:
    void enter();
    void shoot(obj_weather_mascot&);
    Sprite weather_of(const obj_weather_mascot&) const;
    bool next_one_burns();
    const MascotPlay* play = nullptr;
    int thrown = 0;
};

namespace mascots {  // attacks/
extern const MascotPlay &together, &aside, &rivals, &circling, &fountain;
void sway_inwards(const obj_dezoda_mascotattack&, obj_weather_mascot&);
}  // namespace mascots
