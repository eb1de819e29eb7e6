// D.Izivi: a small piece of a board game that a crown has made large. Bows loosen the crown. If blows leave it few hit points, it takes a break and heals.
//
//   izivi.cpp   its turn, and the bows        leaps.cpp   how it attacks        throw.cpp   Daroz's idea
#pragma once

#include "battle/enemy.hpp"
#include "core/autoplay.hpp"
#include "gfx/markers.hpp"

constexpr double motion_margin_x = 42, motion_margin_y = 60;  // pixels: the margin of its sprites in motion

struct obj_duzazithrown;
struct obj_throwduzazi;
struct obj_throwtarget;

struct obj_checkers_leap : Object<obj_checkers_leap, obj_collidebullet> {
    int leapmode = 0;  // counts up; modulo 4: 0 jumps, 1 kicks, 2 stomps, 3 a shower
    FIELDS(leapmode)

    obj_checkers_leap();
    void step() override;
    void destroyed() override;
    bool goes_straight_on() const override { return !landing_x; }
    std::vector<Box> will_hurt(int frames) const override;

private:
    Sequence attack;
    bool began = false;
    int regraze = 0;
    long slams_at = 0;                // world::frame() at which a stomp lands
    std::optional<double> landing_x;  // where it will land, during a leap that can hurt

    Sequence jumps();
    Sequence kicks();
    Sequence stomps();
    Sequence showers();

    Sequence grow(int for_frames);
    Sequence falls_to(double floor);
    Sequence goes_home();
    Sequence fades(int for_frames);
    void wear(Sprite, double pace = 0);
    void leaps_to(double goal, double flies_for, double up, double falls = 1);
    void lands();
    void comes_to_rest();
    void ends();
    double above_soul() const;
    Ref<obj_regularbullet> throws(double from_x, double from_y, double way, double pace) const;
};

struct obj_checkers_enemy : Object<obj_checkers_enemy, obj_monsterparent> {
    int crown = 0;                 // how loose it is, in percent
    bool crown_comes_off = false;  // true for the moment in which a scene can take over; the scene resets it and sets falling_crown
    Ref<> falling_crown;
    int milk_counter = 0;
    int attacktype = 0;
    FIELDS(crown, milk_counter, attacktype)

    obj_checkers_enemy();
    void set_up() override;
    Attack attack() override;
    void attack_begins(Ref<obj_dbulletcontroller>) override;
    std::string message() override;
    void step() override;
    void farewell() override {}  // it runs away by itself

    // --- What ACTs do ---
    Sequence be_checked();
    Sequence see_bow();
    Sequence see_deep_bow();
    Sequence be_warned();
    Sequence hear_idea();

private:
    bool checked = false, lectured = false;
    int warnings = 0, bows = 0;
    bool thrown = false;  // Duzazi has been thrown before
    Sequence care;

    bool is_second_battle() const;
    bool needs_care() const;
    Sequence cares_for_itself();
    Sequence bows_back(bool deep, int loosens);
    Sequence loses_crown();
    Sequence runs_off();

    // throw.cpp
    Sequence throws_duzazi();
    Sequence takes_aim(Ref<obj_throwduzazi>);
    Sequence flies(Ref<obj_duzazithrown>, Ref<obj_throwduzazi>, Ref<obj_throwtarget> body);
};
