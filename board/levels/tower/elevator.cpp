// The elevator. It waits for all pieces, then rises for twenty seconds, past floors that can't be entered.
#include "board/layers.hpp"
#include "board/levels/tower/ahead.hpp"
#include "board/levels/walks.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "overworld/scenery/shakes.hpp"
#include "pictures/tower.hpp"
#include "sounds/board.hpp"
#include "sounds/doors.hpp"
#include "sounds/elevator.hpp"

namespace {

constexpr double shaft_speed = 10;  // pixels per frame, of all that the car passes
// 92 frames at 10 pixels take a floor 920 pixels down before it is removed.
constexpr int passing_frames = 92;
// Bars come with floors 1 to 49. The bell for floor 52 rings at frame 52 * 12 = 624 of the ride.
constexpr int frames_a_floor = 12, last_bar = 50, top_floor = 52;
// The white light stays at place 0 up to floor 3, then climbs one place a floor. At floor 52 it
// reaches 52 - 3 = 49, the place of the yellow one.
constexpr int light_columns = 5, last_light = 49, lights_lag = 3;

}  // namespace

// --- The car -----------------------------------------------------------------------------------------------------------------------

struct obj_board_b3b_elevatorbg : Object<obj_board_b3b_elevatorbg, obj_board_parent> {
    enum { waits = 0, rises = 1, has_arrived = 10 };
    int rising = waits;
    bool open = true, drawlight = false;
    bool finishrising = false;             // it may stop at the next floor
    int barcount = 0;                      // floors passed
    int timer = 0;                         // frames of the ride
    double left_door = 0, right_door = 0;  // pixels that the upper doors have gone apart
    FIELDS(rising, open, drawlight, finishrising, barcount, timer)

    obj_board_b3b_elevatorbg() {
        sprite = spr_board_tower_car;
        depth = layer::board_floor;
    }

    // Also advances the ride, after all steps of the frame. obj_b3belevator starts and ends the ride in its step.
    void draw() override {
        if (rising == rises) ride();
        const draw::Keep keep;
        draw::state().colour = colour::black;
        // The black shaft stays behind the car after the arrival, too, since only waits leaves it
        // out.
        if (rising != waits) draw::rectangle(x - 8, 64, x + 199, 319);
        draw::state().colour = rgb(54, 48, 66);
        for (double& bar : bars) {
            // Bars move even when the car has stopped, so the last ones still leave the screen.
            // They are 12 * 10 = 120 pixels apart.
            bar += shaft_speed;
            draw::rectangle(x - 96, bar, x + 287, bar + 31);
        }
        std::erase_if(bars, [](double bar) { return bar > 400; });
        draw_self_board(*this);
        draw_upper_doors();
        if (drawlight) {
            draw_light(last_light, colour::yellow);
            draw_light(std::max(0, barcount - lights_lag), colour::white);
        }
        if (open) draw_doorway();
    }

private:
    std::vector<double> bars;  // upper edges of the shaft's bars

    void ride() {
        if (++timer % frames_a_floor != 0) return;
        // This is checked only at every twelfth frame and before the count, so the car stops at a
        // full floor and barcount doesn't go up once more.
        if (finishrising) {
            rising = has_arrived;
            timer = 0;
            return;
        }
        barcount++;
        if (barcount == top_floor) snd_play(snd_elevator_ding);
        if (barcount < last_bar) bars.push_back(-192);
    }

    void draw_upper_doors() const {
        constexpr double middle = 94, top = 66, height = 58;
        draw::state().colour = colour::black;
        // Closed doors have no gap to fill; both edges then lie on the same line. Fully open, the
        // gap reaches from x + 94 - 26 = x + 68 to x + 94 + 28 = x + 122.
        if (right_door > 0) draw::rectangle(x + middle - left_door, y + top, x + middle + right_door, y + top + height - 1);
        draw::state().colour = rgb(94, 94, 94);
        for (const double edge : {-left_door, right_door}) draw::rectangle(x + middle + edge, y + top, x + middle + edge + 1, y + top + height - 1);
    }

    void draw_light(int place, Colour colour) const {
        // Places fill rows of five from the bottom up. Place 49 is column 4 of row 9: 16 pixels to
        // the right of place 0 and 36 above it.
        const double at_x = x + 148 + 4 * (place % light_columns), at_y = y + 82 - 4 * (place / light_columns);
        draw::state().colour = colour;
        const auto dot = [&](double dx, double dy, double alpha) {
            draw::state().alpha = alpha;
            draw::rectangle(at_x + dx, at_y + dy, at_x + dx + 1, at_y + dy + 1);
        };
        dot(0, 0, 1);
        // The halo swings between 0 and 0.5, once in about 47 frames (15 * pi).
        const double halo = std::abs(std::sin(timer / 15.0) * 0.5);
        for (const auto& [dx, dy] : {draw::Point{-2, 0}, {2, 0}, {0, -2}, {0, 2}}) dot(dx, dy, halo);
        draw::state().alpha = 1;
    }

    void draw_doorway() const {
        draw::state().colour = rgb(108, 108, 108);
        draw::rectangle(x + 64, y + 156, x + 127, y + 223);
        draw::state().colour = colour::black;
        draw::rectangle(x + 68, y + 156, x + 123, y + 223);
    }
};

// --- The ride --------------------------------------------------------------------------------------------------------------------------

struct obj_b3belevator : Object<obj_b3belevator, AheadScreen> {
    void create() override {
        Parent::create();
        // Blocks the upper way out until get_out destroys it.
        upper_exit = make<obj_board_solid>();
        upper_exit->xscale = 2;
        setxy_board(upper_exit, 1440, 1440);
    }

    Sequence go_ahead() override {
        car = the<obj_board_b3b_elevatorbg>();
        co_await frames(4);
        scr_pathfind_to_point("rova", 304, 176, facing::down);
        co_await frames(25);
        scr_pathfind_to_point("duzazi", 352, 176, facing::left);
        while (!all_aboard()) co_await frames(1);
        car->open = false;
        snd_play(snd_door_heavy);
        // The lower way is closed only when everybody is in the car; earlier, it would shut out
        // Daroz, who comes last.
        const Ref<obj_board_solid> lower_exit = make<obj_board_solid>();
        lower_exit->xscale = 2;
        setxy_board(lower_exit, 1440, 1536);

        constexpr int stays_at_least = 200;
        while (timer <= stays_at_least) co_await frames(1);
        co_await ride();
        co_await get_out();
    }

private:
    Ref<obj_board_solid> upper_exit;
    Ref<obj_board_b3b_elevatorbg> car;

    static bool all_aboard() {
        constexpr double threshold = 224;
        // A piece at exactly 224 counts as aboard. One that is lower on the screen keeps the car
        // waiting.
        for (const obj_mainchara_board& piece : each<obj_mainchara_board>())
            if (piece.y > threshold) return false;
        return true;
    }

    Sequence ride() {
        co_await frames(4);
        car->drawlight = true;
        snd_play(snd_elevator_ding);
        co_await frames(25);
        snd_play(snd_door_heavy, 0.8, 0.6);
        scr_shakeobj_ext(car, 4, 0);
        car->rising = obj_board_b3b_elevatorbg::rises;
        const Sound stream = snd_init("elevator.ogg");
        const Sound song = mus_loop_ext(stream, 1, 0.6);
        mus_rise(song, 30);
        co_await frames(286);
        // This floor is gone after 286 + 92 = 378 frames, before the next one comes at 386.
        pass(spr_board_tower_party_floor, 160, 30);
        co_await frames(100);
        pass(spr_board_tower_sleeper_floor, 432, -36);
        co_await frames(249);
        // This is frame 286 + 100 + 249 = 635 of the ride, after the bell at 624 and just before
        // the floor change at 53 * 12 = 636, where the car stops. A change to one of these waits
        // moves the stop by whole floors and must fit top_floor.
        car->finishrising = true;
        while (car->rising != obj_board_b3b_elevatorbg::has_arrived) co_await frames(1);
        mus_volume(song, 0, 30);
        co_await frames(29);
        // The stream is freed only when the song has faded almost to nothing; earlier, the music
        // would break off.
        snd_free(stream);
    }

    static void pass(Sprite floor, double x, double y) {
        const Ref<obj_board_marker> it = scr_board_marker(x, y, floor, 0, layer::board_floor - 1);
        it->vspeed = shaft_speed;
        scr_doom(it, passing_frames);
    }

    Sequence get_out() {
        snd_play(snd_elevator_ding);
        snd_play_delay(this, snd_door_heavy, 5, 1, 1.6);
        snd_play_delay(this, snd_elevator_ding, 6);
        upper_exit->destroy();
        // The grid is reset after the solid is gone, so that the way out no longer counts as
        // blocked.
        scr_board_gridreset();
        // The back curve takes the doors a little too far before they settle.
        scr_lerpvar(car, &obj_board_b3b_elevatorbg::left_door, 0, 26, 6, ease::back, ease::out);
        scr_lerpvar(car, &obj_board_b3b_elevatorbg::right_door, 0, 28, 6, ease::back, ease::out);
        car->drawlight = false;
        co_await frames(30);
        scr_play_recording("rova", walk_of("up 13"));
        // The recording runs by itself, so this does the waiting: one frame within 2 pixels of the
        // goal is enough. The party then leaves by a warp, without lead_on.
        co_await stands_at(304, 160, 2, 1);
        snd_play(snd_board_stairs);
        scr_quickwarp(2432, 1856, 2608, 2080);  // on the map: the top floor
    }
};
