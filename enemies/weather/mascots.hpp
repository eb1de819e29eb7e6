// Two mascots stand above the box and throw weather across it. A MascotPlay decides how. Each play has its own file in attacks/:
//
//   together.cpp  in love        aside.cpp    one is larger      rivals.cpp  faster, and out of step
//   circling.cpp  round the box  fountain.cpp  one alone, until it is exhausted
#pragma once

#include "battle/bullets/patterns.hpp"

struct obj_weather_mascot : Object<obj_weather_mascot> {
    enum Look { standing, in_love, fierce, proud, cross, in_tears, worn_out };
    int look = standing;
    int side = 1;  // direction of its throws. 1: right, -1: left
    bool is_sun = false;
    int shottimer = 0;
    bool is_favourite = false;

    obj_weather_mascot();
    void end_step() override;

private:
    int timer = 0;
};

// Thrown weather. In the couple's first two turns, two different kinds that meet turn into hearts. Later, and in other battles, they destroy each other.
struct obj_regularbullet_dezoda : Object<obj_regularbullet_dezoda, obj_regularbullet> {
    int timer = 0, lasts = 80, fades_for = 70;  // frames; it only fades near the end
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
    virtual double haste() const { return 0; }  // range of the random speed that is added to a throw; 0: none
};

struct obj_dezoda_mascotattack : Object<obj_dezoda_mascotattack, obj_bulletgenparent>, BulletValues {
    enum Weather { own_weather, rain, snow, moon, sun };
    enum Play { together, aside, rivals, circling, fountain };
    int attacktype = together;
    int favored = 0;            // 0: the sun, 1: the cloud
    int weather = own_weather;  // otherwise both throw the same kind, which doesn't react to itself
    int usual_pause = 11;       // frames between throws, unless the play has its own pause()
    int extrabulletrate = 0;    // extra frames between throws after lost battles
    int burns_after = 0;        // from the throw of this number on, four burn, then it counts again; 0: none burns
    bool mirrored = false;      // true: the sun is on the left
    bool from_below = false;    // true: both throw upwards
    int siner = 0;              // frames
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
