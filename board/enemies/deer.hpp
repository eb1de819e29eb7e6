// A deer that waits on its screen, and follows Rova from the moment he leaves it. It walks in his steps, holds plates down, and whenever he swings
// his sword it casts a spell of ice in the direction that he faces.
#pragma once

#include <array>

#include "board/enemies/creature.hpp"

struct obj_board_enemy_deer : Object<obj_board_enemy_deer, obj_board_enemy_parent> {
    bool follow = false;
    FIELDS(follow)

    obj_board_enemy_deer();
    void create() override;
    void cast_ice(int facing);
    void screen_left() override;
    void screen_shown() override;
    void iced() override {}
    void draw() override;
    void turn(int facing);

protected:
    void act() override;
    void attack() override;
    bool can_be_struck() const override { return !follow; }
    Box field() const override;

private:
    struct Step {
        double x = 0, y = 0;
        int facing = 0;
    };
    void look_at_rova();
    void follow_rova();
    void lay_straight_way();
    std::array<Step, 9> steps;  // Rova's last steps, the newest first. The deer stands on the oldest
    int flashtimer = 0;
    bool has_joined = false;
};

// Freezes what it touches, and flies on.
struct obj_board_enemy_deer_ice_spell : Object<obj_board_enemy_deer_ice_spell, obj_board_parent> {
    obj_board_enemy_deer_ice_spell();
    void create() override;
    void step() override;
    void draw() override;
    void screen_left() override { destroy(); }

private:
    std::vector<Ref<>> frozen;
    int timer = 0;
};
