/*
 * Builds the stage's figures and moves them all by one number, `sunk`, the pixels by which the
 * stage is below its place. step() changes `sunk` according to `con`, and place_all() then derives
 * the heights of figures, desks and host from it. The podiums' methods only change looks and
 * `press`, which the figure's own step() brings back to 0.
 */
#include "show/quiz/stage.hpp"

#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/view.hpp"
#include "overworld/scenery/shakes.hpp"
#include "pictures/heroes.hpp"
#include "pictures/host.hpp"
#include "pictures/quiz.hpp"

namespace {

constexpr double depth_of_stage = layer::standing_at(600);                         // in front of the couch, behind all bubbles
constexpr double top = 336, feet = 434, desk_y = 476, host_x = 540, host_y = 576;  // on the screen
constexpr double depth_below = 160;                                                // pixels by which it sinks
constexpr int frames_to_move = 10;

}  // namespace

// Subtracting half the width and the whole height puts the feet at x and y, whatever the sprite's
// size. A positive `press` moves the figure down, a negative one up.
void obj_quiz_figure::draw() {
    const draw::Keep keep;
    draw::state().solid = dazzled > 0;
    dazzled = std::max(0, dazzled - 1);
    draw::state().solid_colour = colour::white;
    draw::sprite(sprite, frame, scr_even(x - width() / 2), scr_even(y - height() + press), look());
}

// --- A contestant ----------------------------------------------------------------------------------------------------------

void QuizPodium::light(Light light) const {
    // The colours are in the order of `Light`. Idle and chosen are both white and differ only in
    // the desk's picture.
    constexpr Colour colours[] = {colour::white, colour::white, rgb(120, 255, 120), rgb(255, 100, 100)};
    desk->colour = colours[light];
    desk->frame = light == idle ? 0 : 1;
}

void QuizPodium::pose(Sprite sprite, double frame_speed) const {
    figure->sprite = sprite;
    figure->frame = 0;
    figure->frame_speed = frame_speed;
}

// Takes the larger value, so a light press doesn't cut a deeper one short.
void QuizPodium::press(double pixels) const { figure->press = std::max(figure->press, pixels); }

void QuizPodium::hear(bool is_right) const {
    // The figure's step() takes back 1.5 pixels a frame, so the jump lasts 10 frames.
    if (is_right) figure->press = -15;
    else scr_shakeobj(figure);
}

// --- The stage ---------------------------------------------------------------------------------------------------------------

obj_quizroom::obj_quizroom() { depth = depth_of_stage; }

void obj_quizroom::create() {
    // Must come before the stage's own host is made, or the search could find that one instead.
    host_on_couch = the<obj_actor_darud>();
    const auto contestant = [](std::string_view name, double x, Sprite usual) {
        QuizPodium it{make<obj_quiz_figure>(x, 0), make<obj_quiz_podium>(x, 0), usual, x};
        it.desk->name = name;
        it.figure->depth = depth_of_stage - 10;
        it.desk->depth = depth_of_stage - 20;
        return it;
    };
    daroz = contestant("daroz", 100, spr_daroz_quiz_down);
    rova = contestant("rova", 250, spr_rova_quiz_down);
    duzazi = contestant("duzazi", 400, spr_duzazi_quiz_down);
    darud = make<obj_actor_darud>(host_x, host_y);
    darud->preset = stance::at_rest;
    darud->auto_depth = 0;
    // Between the contestants' figures at -10 and their desks at -20.
    darud->depth = depth_of_stage - 15;
    darud->frame_speed = 0;
    take_usual_poses();
    place_all();
}

void obj_quizroom::step() {
    // The whole way always takes 10 frames: 160 pixels at 16 a frame, or with room for the panel
    // 212 at 21.2, from 160 up to -52.
    const double rises_to = makes_room ? height_of_panel : 0, pace = (depth_below + rises_to) / frames_to_move;
    // Rising stops at the highest place. Sinking adds the pace inside the condition, which is
    // skipped once closed, so `sunk` then stays as it is.
    if (con == open) sunk = std::max(-rises_to, sunk - pace);
    else if (con != closed && (sunk += pace) >= depth_below) con = closed;
    place_all();
}

void obj_quizroom::place_all() const {
    const double left = camerax(), up = cameray() + sunk;
    for (const QuizPodium* it : {&rova, &daroz, &duzazi}) {
        it->figure->y = up + feet;
        setxy(it->desk, left + it->x, up + desk_y);
    }
    darud->y = up + host_y;
    // The rising stage covers the host on the couch, but for his antennas. In the encore he stands above it, and is blended out.
    if (host_on_couch) host_on_couch->visible = sunk > 0 && host_on_couch->y > cameray() + top;
}

void obj_quizroom::draw() { draw::sprite(spr_quiz_stage, 0, camerax(), cameray() + top + sunk, {2, 2, 0, colour}); }

void obj_quizroom::clean_up() {
    // The host on the couch belongs to the scene and is only shown again. The figures, desks and
    // second host were made here and are deleted here.
    if (host_on_couch) host_on_couch->visible = true;
    for (const QuizPodium* it : {&rova, &daroz, &duzazi}) {
        safe_delete(it->figure);
        safe_delete(it->desk);
    }
    safe_delete(darud);
}

void obj_quizroom::take_usual_poses() {
    for (const QuizPodium* it : {&rova, &daroz, &duzazi}) {
        it->pose(it->usual);
        it->light(QuizPodium::idle);
    }
    // Without a hop, since this is a return to rest and not a reaction.
    host_pose(spr_darud_pose_podium, 0, false);
}

void obj_quizroom::host_pose(Sprite sprite, double frame, bool hops) const {
    darud->sprite = sprite;
    darud->frame = frame;
    if (hops) darud->bounce = 1;
}
