// Who walks the long street. A blow throws them back, the last one through the air.
//
//   foes.cpp   zombies of three kinds, and rolling bombs     vezuroror.cpp   the only one whom Daroz can grab
//   armed.hpp  buildings that shoot
#pragma once

#include "minigames/street/actor.hpp"

struct obj_zidoduduru_enemy : Object<obj_zidoduduru_enemy, obj_zidoduduru_object> {
    int hp = 1;
    FIELDS(hp)

    obj_zidoduduru_enemy() { frame_speed = 0; }
    void step() override;
    void draw() override;
    void struck(obj_zidoduduru_player_hitbox&);
    static void collisions(Touch<obj_zidoduduru_enemy>& when) { when.touches<&obj_zidoduduru_enemy::struck>(); }

protected:
    virtual void act() {}                                                       // a frame of whoever isn't hurt
    virtual int costs(const obj_zidoduduru_player_hitbox&) const { return 1; }  // hit points
    virtual bool can_be_hit() const { return true; }
    void dies(double away);
    void flash_red() { warning = 11; }

private:
    enum { unhurt, reels, flies, lies } state = unhurt;
    int timer = 0, warning = 0;  // frames
    int thrown_to = 0;           // the side to which he reels
};

struct obj_zidoduduru_vezuroror : Object<obj_zidoduduru_vezuroror, obj_zidoduduru_enemy> {
    obj_zidoduduru_vezuroror();
    void end_step() override;
    void be_grabbed();
    void be_thrown();

protected:
    void act() override;
    int costs(const obj_zidoduduru_player_hitbox& box) const override { return box.damage; }
    bool can_be_hit() const override { return !is_held; }

private:
    bool is_held = false;
    int kick = 0;  // frames of it
};

struct obj_zidoduduru_zombie : Object<obj_zidoduduru_zombie, obj_zidoduduru_enemy> {
    bool has_sword = false;
    FIELDS(has_sword)

    obj_zidoduduru_zombie();

protected:
    void act() override;

private:
    int deed = 0;  // frames of a leap or a swing
    void chase();
    void leap();
    void swing();
};

// Rolls through the street; Daroz can send it back.
struct obj_zidoduduru_roller : Object<obj_zidoduduru_roller, obj_zidoduduru_object> {
    double px = -6;
    bool reflected = false;

    obj_zidoduduru_roller();
    void step() override;
    void struck(obj_zidoduduru_player_hitbox&);
    static void collisions(Touch<obj_zidoduduru_roller>& when) { when.touches<&obj_zidoduduru_roller::struck>(); }
};
