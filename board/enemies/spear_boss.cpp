// A boss that walks to and fro behind a wall and throws spears. When its last flower is gone, the wall disappears and the boss comes out.
#include "board/enemies/flower.hpp"
#include "board/enemies/monster.hpp"
#include "board/enemies/spear_boss.hpp"
#include "board/props/door_wall.hpp"
#include "core/sounds.hpp"
#include "engine/chance.hpp"
#include "gfx/shake.hpp"
#include "pictures/board.hpp"
#include "sounds/board_night.hpp"

namespace {
constexpr draw::Point arena[] = {{4, 2}, {5, 2}, {6, 2}, {7, 2}};
constexpr double fight_column = 10;  // column: the fight begins when Rova is left of it
}  // namespace

struct obj_board_miniboss_wall : Object<obj_board_miniboss_wall, obj_board_solid> {
    obj_board_miniboss_wall() {
        sprite = spr_board_miniboss_wall_board3;
        visible = true;
    }
    void step() override { scr_depth_board(this); }
    void draw() override { draw_self_board(*this); }
    void screen_left() override { destroy(); }
    void destroyed() override { scr_board_gridreset(); }
};

struct obj_board_spear_boss : Object<obj_board_spear_boss, obj_board_enemy_monster> {
    enum { waits, fights, rages };
    int mood = waits;
    FIELDS(mood)

    obj_board_spear_boss() {
        variant = spears;
        colour = colour::yellow;
        hp = maxhp = 8;
        sword_immunity_lv = 2;
    }
    void create() override {
        Parent::create();
        bulletimer = 0;
        for (const auto& [column, row] : arena) instance_create_board<obj_board_miniboss_wall>(column, row)->active = true;
        scr_board_gridreset();
    }
    void destroyed() override {
        if (hp > 0) return;  // the party has only left the screen
        for (obj_board_puzzle_wall& door : each<obj_board_puzzle_wall>()) door.open();
        snd_play(snd_night_doors, 1, 1.2);
        destroy_all<obj_board_miniboss_wall>();  // still there if a long sword has reached over it
        for (obj_board_enemy_yellowflower& flower : each<obj_board_enemy_yellowflower>()) flower.hurttimer = frames_hurt, flower.hp = 0;
    }

protected:
    void act() override {
        if (mood == waits && rova().x < board_tilex(fight_column)) {
            mood = fights;
            active_hitbox = true;
            shut_doorway({{11, 3}, {11, 4}}, spr_board_door_left);
        }
        if (mood != rages && !exists<obj_board_enemy_yellowflower>()) rage();
        Parent::act();
    }
    bool is_restless() const override { return mood == rages; }
    bool may_hunt() const override { return mood == rages; }
    bool sees_rova() const override { return mood == rages; }
    void choose_way() override {
        Parent::choose_way();
        if (mood != rages) movedir = chance::one_of({right, left});
    }
    void attack() override {
        Parent::attack();
        if (mood == rages) bulletimer = 0;  // no more spears, and no pause before one
    }
    void throw_something() override {
        bulletimer = chance::one_of({0, 5, 10});
        throw_spear_to(down);
    }

private:
    void rage() {
        mood = rages;
        hunts = true;
        bulletimer = 0;
        spd = 6;
        frame_speed = 0.3;
        hp = (hp + 1) / 2, maxhp = (maxhp + 1) / 2;
        scr_shakescreen();
        snd_play(snd_night_rage);
        destroy_all<obj_board_miniboss_wall>();
    }
};

Handle spear_boss(double x, double y) { return make<obj_board_spear_boss>(x, y).handle(); }
