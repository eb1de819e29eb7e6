// The enemies in the long street. A hit throws them back, the last one through the air.
//
//   foes.cpp   the reactions to hits, and a dummy for practice     vezuroror.cpp   the only kind that Daroz can grab
//   extras.cpp zombies that leap, shoot, or have a sword
#pragma once

#include "minigames/street/actor.hpp"

struct obj_zidoduduru_enemy : Object<obj_zidoduduru_enemy, obj_zidoduduru_object> {
    int hp = 1;
    bool blocks_next_wave = true;  // no more enemies come before its defeat
    FIELDS(hp)

    obj_zidoduduru_enemy() {
        xscale = yscale = 2;
        frame_speed = 0;
    }
    void step() override;
    void draw() override;
    void struck(obj_zidoduduru_player_hitbox&);
    static void collisions(Touch<obj_zidoduduru_enemy>& when) { when.touches<&obj_zidoduduru_enemy::struck>(); }

protected:
    double fly_off_speed = 3, stray_speed = 0;  // pixels per frame after the last hit: sideways; at most up or down the street
    bool is_heavy = false;                      // its fall shakes the screen
    int bursts_at = 25, gone_at = 30;           // frames after its fall
    int thrown_to = 0;                          // the side to which a hit throws it

    enum Pose { reeling, flying, lying };
    virtual void act() {}                                                             // its behaviour in a frame, unless it is hurt
    virtual void show(Pose) {}                                                        // sets the sprite after a hit
    virtual int damage_from(const obj_zidoduduru_player_hitbox&) const { return 1; }  // hit points
    virtual void react_to_hit(const obj_zidoduduru_player_hitbox&) {}
    virtual void bursts() {}
    void dies(double pace);  // it flies off
    void flash_red() { warning = 11; }

private:
    enum { unhurt, reels, flies, lies } state = unhurt;
    int timer = 0, warning = 0;  // frames
};

struct obj_zidoduduru_vezuroror : Object<obj_zidoduduru_vezuroror, obj_zidoduduru_enemy> {
    obj_zidoduduru_vezuroror();
    void end_step() override;
    void be_grabbed();
    void be_thrown();

protected:
    void act() override;
    void show(Pose) override;
    int damage_from(const obj_zidoduduru_player_hitbox& box) const override { return box.damage; }
    void react_to_hit(const obj_zidoduduru_player_hitbox&) override;

private:
    enum { comes, chases, kicks, is_held } state = comes;
    int timer = 0;  // frames of a kick
    void come();
    void chase();
    void kick();
};

struct obj_zidoduduru_zombie : Object<obj_zidoduduru_zombie, obj_zidoduduru_enemy> {
    bool has_sword = false;
    FIELDS(has_sword)

    obj_zidoduduru_zombie();
    void end_step() override;

protected:
    void act() override;
    void show(Pose) override;
    void bursts() override;
    void react_to_hit(const obj_zidoduduru_player_hitbox& /*unused*/) override { end_leap(); }

private:
    int attack_timer = 0;                    // frames of a leap or a swing
    Ref<obj_zidoduduru_enemy_hitbox> blade;  // the hitbox of a swing
    void chase();
    void step_to(double dx, double dy);
    void leap();
    void end_leap();
    void meet_daroz();
    void swing();
};
