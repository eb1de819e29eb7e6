// Shows patterns of fireballs around the mantle, without damage. Numpad + and - select a pattern, M lets the mantle
// sway, B hides the floor, R restarts the room.
#include "board/board_object.hpp"
#include "core/globals.hpp"
#include "core/keyboard.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/timed.hpp"
#include "pictures/reradi_direre.hpp"
#include "sounds/reradi_direre.hpp"

namespace {

constexpr int pad_plus = 107, pad_minus = 109;
constexpr double middle_x = 320, middle_y = 192;

// Volleys of fireballs that fly out and come back. All times are in frames.
struct Pattern {
    int balls;
    double speed, pull;
    double turn;  // degrees between one volley and the next
    int volleys, interval, cycle;
};
constexpr Pattern patterns[] = {
    {6, 7, 0.7, 0, 8, 2, 90}, {6, 6, 0.7, 4, 8, 2, 90}, {6, 2, 7 / 30.0, 8, 6, 2, 90}, {6, 2, 7 / 30.0, 8, 3, 2, 40}, {5, 6, 0.7, 6, 90, 3, 90}};
constexpr int spins_on = 3, placed = 5;  // values of `type`: the pattern that goes on rotating, and the one of `sides`

// Rows and columns of fireballs that fly from the mantle to the arena's sides, wait there, and then cross the arena.
struct Side {
    int frame, balls;
    double x, y, dx, dy, direction;  // position of the first ball, distance to the next, direction of the flight
};
constexpr Side sides[] = {{30, 5, 176, 80, 64, 0, 270}, {60, 5, 208, 304, 64, 0, 90}, {90, 3, 144, 112, 0, 64, 0}, {120, 3, 496, 144, 0, 64, 180}};

}  // namespace

struct obj_reradidirereFireball_example : Object<obj_reradidirereFireball_example, obj_board_parent> {
    obj_reradidirereFireball_example() {
        sprite = spr_reradi_direre_fire;
        frame_speed = 0.25;
    }
    void create() override { scr_doom(this, 90); }
};

struct obj_reradidirereExample : Object<obj_reradidirereExample> {
    int type = 0;  // 0 to 4: index in `patterns`; 5: `sides`
    bool move = false;
    int timer = 0, fireballtimer = 0, fireballcount = 0, totalcount = 0;
    Ref<obj_board_marker> figure;
    FIELDS(type, move, timer, fireballtimer, fireballcount, totalcount)

    void create() override { figure = scr_board_marker(middle_x, middle_y, spr_reradi_direre, 1 / 3.0); }

    void step() override {
        take_keys();
        timer++;
        figure->x = move ? scr_even(middle_x + 48 * std::sin(timer / 15.0)) : middle_x;
        fireballtimer++;
        if (type >= 0 && type < placed) volley(patterns[type]);
        if (type == placed) place();
    }
    void draw() override {}

private:
    void take_keys() {
        const int change = tavik_kb_check_pressed(pad_plus) - tavik_kb_check_pressed(pad_minus);
        if (change != 0) type += change, fireballtimer = 0;
        if (tavik_kb_check_pressed('M')) move = !move, timer = 0;
        if (tavik_kb_check_pressed('R') && scr_debug()) world::restart_room();
        if (Layer* floor = world::layer("ground"); floor && tavik_kb_check_pressed('B')) floor->visible = !floor->visible;
    }

    Ref<obj_reradidirereFireball_example> light() const {
        const Ref<obj_reradidirereFireball_example> ball = make<obj_reradidirereFireball_example>(figure->x + 16, figure->y + 16);
        ball->depth = figure->depth - 10;
        return ball;
    }

    void volley(const Pattern& now) {
        constexpr int begins_at = 30;
        if (fireballtimer > begins_at && fireballcount < now.volleys) {
            snd_restart(snd_mantle_flame);
            for (int i = 0; i < now.balls; i++) {
                const Ref<obj_reradidirereFireball_example> ball = light();
                ball->direction = i * 360.0 / now.balls + now.turn * (type == spins_on ? totalcount : fireballcount);
                ball->speed = now.speed;
                ball->gravity = now.pull;
                ball->gravity_direction = ball->direction + 180;
            }
            fireballcount++;
            totalcount += type == spins_on;
            fireballtimer -= now.interval;
        }
        if (fireballtimer < now.cycle) return;
        fireballcount = 0;
        fireballtimer = type == spins_on ? 10 : 0;
    }

    void place() {
        constexpr int glide_time = 30, wait_time = 45, start_time = 15, cycle = 180;
        for (const Side& side : sides)
            for (int i = 0; fireballtimer == side.frame && i < side.balls; i++) {
                const Ref<obj_reradidirereFireball_example> ball = light();
                scr_lerpvar(ball, &Instance::x, ball->x, side.x + i * side.dx, glide_time, ease::back);
                scr_lerpvar(ball, &Instance::y, ball->y, side.y + i * side.dy, glide_time, ease::quad);
                ball->gravity_direction = side.direction;
                scr_script_delayed(ball, wait_time, [ball] { scr_lerpvar(ball, &Instance::gravity, 0, 1, start_time); });
            }
        if (fireballtimer == cycle) fireballtimer = 0;
    }
};
