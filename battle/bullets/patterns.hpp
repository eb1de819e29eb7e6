// A pattern makes the bullets of a turn. Enemies refer to it by its type (pattern_name.hpp) or its number, plays by its number.
//
//     struct Stars : Pattern {
//         void frame(obj_dbulletcontroller& it) override {
//             if (it.every(9)) it.launch(spr_star, it.x, it.y, {.aims = true, .speed = 5});
//         }
//     };
//     static const PatternOf<Stars> stars(98);
//
// Several run side by side when several enemies attack.
#pragma once

#include "battle/bullets/box.hpp"
#include "battle/bullets/bullets.hpp"
#include "battle/bullets/pattern_name.hpp"
#include "battle/bullets/soul.hpp"
#include "core/sequence.hpp"

struct obj_dbulletcontroller;

class Pattern {
public:
    virtual ~Pattern() = default;
    virtual void begin(obj_dbulletcontroller&) {}                 // called in its first frame
    virtual void frame(obj_dbulletcontroller&) {}                 // called in every frame, including the first
    virtual Sequence play(obj_dbulletcontroller&) { return {}; }  // alternative: the whole pattern as a sequence (core/sequence.hpp)
};

// Base class of objects that make bullets. They are destroyed at the end of the turn.
struct obj_bulletgenparent : Object<obj_bulletgenparent> {};

struct obj_dbulletcontroller : Object<obj_dbulletcontroller, obj_bulletgenparent>, BulletValues {
    double type = 1;     // number of the pattern
    double btimer = 99;  // frames since the last shot; starts high, so that patterns with every() shoot at once
    double timermax = 12;
    double ratio = 1;  // factor for the time between shots; higher if several enemies attack
    double side = 1;
    int difficulty = 0;
    double special = 0;
    int made = 0;
    int sameattack = 0, sameattacker = 0;                   // number of enemies with the same attack, and this one's index among them
    double minx = 999, miny = 999, maxx = 999, maxy = 999;  // edges of the open box
    Ref<> creatorid;
    FIELDS(type, btimer, timermax, ratio, side, difficulty, special, made, sameattack, sameattacker, damage, target)

    obj_dbulletcontroller();
    void create() override;
    void step() override;

    // --- Helpers for patterns ----------------------------------------------------------------------------------------------------------
    bool every(double frames);                                                             // true once in `frames` * `ratio` frames
    Ref<obj_regularbullet> launch(Sprite picture, double at_x, double at_y, Flight legs);  // flight.hpp
    Ref<obj_regularbullet> launch(Sprite picture, double at_x, double at_y, Leg only) { return launch(picture, at_x, at_y, Flight{only}); }
    template <class T>
    Ref<T> launch(double at_x, double at_y, double direction, double speed, Sprite picture = {}) {
        return scr_fire_bullet<T>(at_x, at_y, direction, speed, picture, false, this);
    }
    template <class T>
    Ref<T> place(double at_x, double at_y) {  // for bullets that move by themselves
        const Ref<T> bullet = make<T>(at_x, at_y);
        if (bullet) inherit(*bullet);
        return bullet;
    }
    static Ref<obj_dbulletcontroller> running_pattern(double type);  // null: no pattern with this number is running

private:
    void look_around();
    std::unique_ptr<Pattern> pattern;
    Sequence playing;
    bool began = false;
};

template <class P>
struct PatternOf {
    explicit PatternOf(double number);
};
using MakePattern = std::unique_ptr<Pattern> (*)();
void know_pattern(double number, MakePattern);
bool pattern_exists(double number);
template <class P>
PatternOf<P>::PatternOf(double number) {
    if (patterns::number<P> < 0) patterns::number<P> = number;
    know_pattern(number, []() -> std::unique_ptr<Pattern> { return std::make_unique<P>(); });
}

struct obj_monsterparent;
Ref<obj_dbulletcontroller> scr_bulletspawner(obj_monsterparent& by, double pattern);
