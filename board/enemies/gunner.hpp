// A gunner that pops up out of the leaves, shoots three times at the player's piece, and ducks away. A photo in time drives him off and gives POINTs.
#pragma once

#include "board/hazard.hpp"

struct obj_board_shadowgunner : Object<obj_board_shadowgunner, obj_board_parent> {
    int timer = 0;
    int startWait = 10, shootWait = 8, shootRate = 15;  // frames until he is up; the sum of the other two: frames between his shots
    enum { aims = 0, fans = 2 };
    int type = aims;  // fans: fires four bullets at once, down into the middle of the screen, and leaves
    bool phototaken = false;
    bool bunny = false;  // only a rabbit that looks about; its photo gives more POINTs
    FIELDS(timer, startWait, shootWait, shootRate, type, phototaken, bunny)

    obj_board_shadowgunner();
    void create() override;
    void step() override;
    void draw() override;
    void photographed() override;
    void destroyed() override;
    void screen_left() override {
        if (active) destroy();
    }

private:
    void shoot();
    void shoot_fan();
    void fire(double direction);
    draw::Point muzzle() const;
    void stir_leaves();
    bool looks_left = false;
    int buntimer = 27;               // frames that a rabbit stays
    Ref<obj_board_marker> hit, hat;  // seen in his place after a photo
};

// A place where a gunner can hide. The screen's event chooses one.
struct obj_board_shadowgunner_spawn : Object<obj_board_shadowgunner_spawn, obj_board_parent> {
    bool dir_left = false, dir_right = false, dir_up = false, dir_down = false;  // edges at which the party may have come in; only dir_down is read
    FIELDS(dir_left, dir_right, dir_up, dir_down)
    obj_board_shadowgunner_spawn() { visible = false; }
};

struct obj_board_enemy_bullet : Object<obj_board_enemy_bullet, obj_board_hazard> {
    obj_board_enemy_bullet();
    void step() override;
    void draw() override;
    void photographed() override;
    void screen_left() override { destroy(); }

private:
    int timer = 0;
};
