// A racing game on a television that is seen from behind. The player steers by ear: the car honks while it moves, and bumps into walls.
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/until.hpp"
#include "core/view.hpp"
#include "flags/plot.hpp"
#include "flags/studio.hpp"
#include "fonts.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/answers/says.hpp"
#include "overworld/scenery/scenery.hpp"
#include "overworld/scenery/shakes.hpp"
#include "overworld/scenery/solids.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/green_room.hpp"
#include "pictures/shapes.hpp"
#include "rooms/green_room.hpp"
#include "sounds/answers.hpp"
#include "sounds/fanfares.hpp"
#include "sounds/things.hpp"
#include "sounds/walking.hpp"
#include "text/captions.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/dialoguer.hpp"

namespace {

// 600 frames, which is 20 seconds at the 30 frames per second that the clock in draw() counts by.
constexpr int most_defeats = 3, time_limit = 20 * 30;  // frames
// A car of 20 in a cell of 32 has 12 pixels to spare, exactly one step, so it fits into the
// corridors without being lined up first.
constexpr double car_size = 20, car_speed = 12, cell = 32;
constexpr int quiet_between_bumps = 5, quiet_between_honks = 90;

// S: start, G: goal. The goal counts only when the car moves sideways into it.
constexpr std::string_view track[] = {"#########", "#...#..G#", "#S#...###", "#########"};

const Talk first_offer = {"green_racing_first",
                          {"* (A racing game^1, with its rules taped on.^1 Rule 1: \"Do NOT turn the television around.\")",
                           {"daroz", '9', "* Duzazi!^1 Race me!"},
                           {"duzazi", 'Q', "* I'd rather watch^1, thank you.^1 ...Listen^1, I mean."},
                           {"daroz", '2', "* Fine.^1 Rova!^1 You're driving!"}},
                          {"#Play", "#Don't play"}};
const Talk next_offer = {"green_racing_again", {{"daroz", '2', "* Wanna race^1, Rova?"}}, {"#Play", "#Don't play"}};
const Talk no_fun = {"green_racing_no_fun", {{"daroz", 'K', "* You guys are no fun."}}};
const Talk bitten = {"green_racing_bitten", {{"daroz", 'K', "* Nah.^1 I ate the controller.^1 It SAID strawberry."}}};

const Talk only_static = {"green_racing_static", {{"daroz", 5, "* Just static now.^1 Touch the glass.^1 It does your hair."}}};

const Talk ready = {"green_racing_ready", {{"daroz", '9', "* Four ways to steer.^1 Three of them are walls.^1 GO!"}}};
const Talk has_won = {"green_racing_won",
                      {{"daroz", 'G', "* WHAT!?^1 You couldn't even SEE it!"}, {"duzazi", 'L', "* I heard a flag!^1 I'm sure I heard a flag!"}}};
const Talk defeats[most_defeats] = {
    {"green_racing_lost_1", {{"daroz", '8', "* Time's up!^1 I parked an hour ago."}}},
    {"green_racing_lost_2", {{"daroz", '8', "* HA!^1 You lost to a WALL!"}}},
    {"green_racing_lost_3", {{"daroz", '2', "* That's three.^1 They've taken your license."}, {"duzazi", '2', "* It was a lovely^1, safe race."}}}};

}  // namespace

// An invisible wall. The goal derives from it, so searches for solids find goals too: is_wall()
// has to sort them out, and destroying all solids clears the goal as well.
struct obj_ch3_green_room_racing_solid : Object<obj_ch3_green_room_racing_solid> {
    obj_ch3_green_room_racing_solid() {
        mask = shape_wall;
        visible = false;
    }
};
struct obj_ch3_green_room_racing_goal : Object<obj_ch3_green_room_racing_goal, obj_ch3_green_room_racing_solid> {};

// Moves by the held direction keys and makes the sounds that the player steers by. It reports a
// win through has_won, which drive() polls every frame; it does not end the race itself.
struct obj_ch3_green_room_racing_car : Object<obj_ch3_green_room_racing_car> {
    bool has_won = false;
    FIELDS(has_won)

    obj_ch3_green_room_racing_car() {
        mask = shape_wall;
        visible = false;
    }

    void step() override {
        // Left wins over right and up over down when both are held. Horizontal and vertical steps
        // can be combined.
        const double dx = left_h() ? -car_speed : right_h() ? car_speed : 0, dy = up_h() ? -car_speed : down_h() ? car_speed : 0;
        // Judged by the full step of 12, before it is shortened, so a car that can still creep
        // closer to the wall counts as bumped.
        const bool is_bumped = is_wall(dx, 0) || is_wall(0, dy);
        // The part of the step that fits, shortened pixel by pixel. The car starts 6 pixels from
        // the wall on its left, so a first press to the left asks for 12, bumps, and moves just
        // the gap.
        double px = dx, py = dy;
        while (!same(px, 0) && is_wall(px, 0)) px = scr_approach(px, 0, 1);
        while (!same(py, 0) && is_wall(0, py)) py = scr_approach(py, 0, 1);
        // Uses the full sideways step and the old y, so it must come before the position changes.
        // The vertical step plays no part in it.
        has_won = static_cast<bool>(touching_at<obj_ch3_green_room_racing_goal>(*this, x + dx, y));
        x += px;
        y += py;
        // Movement is judged by the shortened step, so pushing flat against a wall does not honk.
        // The winning frame makes no bump.
        make_noise(!same(px, 0) || !same(py, 0), is_bumped && !has_won);
    }

private:
    int sfx_buffer_timer = 0, sfx_honk_buffer_timer = 0;

    // True if a wall would be touched after the given step; the goal does not count, so the car
    // can drive into it.
    bool is_wall(double dx, double dy) const {
        const Ref<obj_ch3_green_room_racing_solid> it = touching_at<obj_ch3_green_room_racing_solid>(*this, x + dx, y + dy);
        return it && !it.as<obj_ch3_green_room_racing_goal>();
    }

    void make_noise(bool moves, bool is_bumped) {
        // The honk's pause runs down whether or not the car moves. The first movement honks at
        // once, and steady driving repeats it after 90 quiet frames.
        if (sfx_honk_buffer_timer > 0) {
            sfx_honk_buffer_timer--;
        } else if (moves) {
            snd_play(snd_honk, 0.25, 1.8);
            sfx_honk_buffer_timer = quiet_between_honks;
        }
        // The pause runs down only in frames without a bump. Holding a key against a wall
        // therefore sounds once, and the next bump is heard after 5 free frames.
        if (!is_bumped) {
            sfx_buffer_timer = std::max(0, sfx_buffer_timer - 1);
        } else if (sfx_buffer_timer == 0) {
            sfx_buffer_timer = quiet_between_bumps;
            snd_play(snd_bump);
            for (obj_scenery& it : each<obj_scenery>())
                if (it.sprite == spr_green_tv && std::abs(it.x - the<obj_mainchara>()->x) < 100) scr_shakeobj(it);
        }
    }
};

// Runs one race at a time. The a_race dialogue sets con to wanted, step() waits for the box to
// close and starts drive(), and drive() returns con to idle, ready for another race.
struct obj_ch3_green_room_racing : Object<obj_ch3_green_room_racing> {
    enum { idle, wanted = 10, runs };
    Con con = idle;
    int time_left = 0;  // frames
    FIELDS(con, time_left)

    void step() override {
        if (con == wanted && !d_ex() && global::interact == 0) con = runs, race = drive();
        race.step();
    }

    void draw() override {  // the time left, the only visible part of the game
        if (time_left <= 0) return;
        const draw::Keep keep;
        draw::state().font = fnt_8bit;
        draw::state().align = draw::Align::centre;
        draw::state().colour = time_left < 150 ? colour::yellow : colour::white;
        // Rounds up to whole seconds: 600 shows 20, 570 shows 19, and the last frame still shows
        // 1.
        draw_text_outline(x, y, fmt::format("{}", (time_left + 29) / 30));
    }

private:
    Sequence race;

    void build_track() const {
        // Placed relative to the camera at the moment of building, so the track does not follow
        // later camera movement.
        const double left = camerax() + camerawidth() / 2 - 60 - cell, top = cameray() + cameraheight() / 2 + 80 - 2 * cell;
        for (std::size_t row = 0; row < std::size(track); row++)
            for (std::size_t column = 0; column < track[row].size(); column++) {
                const double at_x = left + cell * static_cast<double>(column), at_y = top + cell * static_cast<double>(row);
                const char what = track[row][column];
                // The offset of 6 centres the car in its cell: (32 - 20) / 2. The way to the goal
                // from here is up, right, down, right, up, right.
                if (what == 'S') scr_sizeexact(make<obj_ch3_green_room_racing_car>(at_x + 6, at_y + 6), car_size, car_size);
                if (what == '#') scr_sizeexact(make<obj_ch3_green_room_racing_solid>(at_x, at_y), cell, cell);
                if (what == 'G') scr_sizeexact(make<obj_ch3_green_room_racing_goal>(at_x, at_y), cell, cell);
            }
    }

    Sequence drive() {
        hold_player(*this);
        co_await say(ready);
        // Built after the text is read, since the car obeys the keys from its first step.
        build_track();
        const Ref<obj_ch3_green_room_racing_car> car = the<obj_ch3_green_room_racing_car>();
        for (time_left = time_limit; time_left > 0 && !car->has_won; time_left--) co_await frames(1);
        // Read before the car is destroyed below.
        const bool won = car->has_won;
        // Hides the clock, which would otherwise stay on screen after a win.
        time_left = 0;
        car->destroy();
        destroy_all<obj_ch3_green_room_racing_solid>();
        snd_play(won ? snd_right : snd_wrong);
        if (won) snd_play(snd_game_clear);
        // Chosen before the loss is counted, so the first defeat uses entry 0. The talk is not
        // awaited; the loop below waits for the box to close.
        say(won ? has_won : nearest_entry(defeats, global::flag[flag_races_lost]));
        if (won) global::flag[flag_race_won] = 1;
        else global::flag[flag_races_lost]++;
        while (d_ex()) co_await frames(1);
        con = idle;
        free_player_after_press(*this);
    }
};

namespace {

// The exchange returns the old flag and sets it to 1 in one go, so the long offer is made once.
const Dialogue a_race{1262, []() -> Reply { return std::exchange(global::flag[flag_race_offered], Number(1)) == 0 ? first_offer : next_offer; },
                      [](int choice) -> Reply {
                          if (choice != 0) return no_fun;
                          // Reuses the game object from an earlier race, or makes it where the
                          // clock is to be drawn.
                          const Ref<obj_ch3_green_room_racing> game = the<obj_ch3_green_room_racing>();
                          (game ? game : make<obj_ch3_green_room_racing>(576, 408))->con = obj_ch3_green_room_racing::wanted;
                          return nothing;
                      }};
const Says television{room_dw_green_room, "racing", [](Addressable&, int) -> Reply {
                          // The flag is touched only from studio_empties on. The first look then
                          // finds 0 and falls through to the answers below; later looks get the
                          // static.
                          if (global::plot >= plot::studio_empties && std::exchange(global::flag[flag_race_static], Number(1)) != 0) return only_static;
                          const bool is_offered =
                              global::plot < plot::concert_over && global::flag[flag_races_lost] < most_defeats && global::flag[flag_race_won] == 0;
                          if (is_offered) return a_race;
                          return bitten;
                      }};

}  // namespace
