/*
 * Draws the knight's arm and the light that flows into its hand. reach_out() ties the arm to the
 * knight, create() starts the growth and, a little later, the beam, and draw() works out the hand
 * from the knight's position each time, so both follow it. let_go() closes the beam and dooms the
 * arm.
 */
#include "scenes/snow/grab_beam.hpp"

#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "gfx/markers.hpp"
#include "pictures/cast.hpp"
#include "sounds/couch.hpp"

namespace {
constexpr double hand_dx = 42, hand_dy = 40, palm_dx = 16, palm_dy = 12;  // from the knight, from the hand
// Half the height of the light at the view's edge: 100 pixels above the hand and 100 below.
constexpr double widest = 100;
constexpr int arm_grows = 16, beam_begins = 12, beam_grows = 80, beam_closes = 17, light_flies = 30, hums_every = 20;  // frames
constexpr Colour violet = rgb(128, 0, 128);
}  // namespace

Ref<obj_ch3_PTB02_hollowknave_pull_test> reach_out(Ref<> knight) {
    const Ref<obj_ch3_PTB02_hollowknave_pull_test> arm = make<obj_ch3_PTB02_hollowknave_pull_test>(knight->x, knight->y);
    // Set only after make(), so create() must not use the knight.
    arm->knight = knight;
    arm->depth = knight->depth - 5;
    return arm;
}

void obj_ch3_PTB02_hollowknave_pull_test::create() {
    using Arm = obj_ch3_PTB02_hollowknave_pull_test;
    scr_lerpvar(this, &Arm::handframe, 0, 3, arm_grows, ease::quad, ease::in);
    // The light begins at frame 12, while the hand still opens until frame 16. The elastic ease
    // lets it swing past its full width before it settles.
    scr_script_delayed(this, beam_begins, [this] {
        holds = true;
        for (const double pitch : {0.8, 0.5, 0.6}) snd_play_pitch(snd_glow, pitch);
        scr_lerpvar(this, &Arm::triheight, 0, widest, beam_grows, ease::elastic, ease::out);
    });
}

void obj_ch3_PTB02_hollowknave_pull_test::let_go() {
    using Arm = obj_ch3_PTB02_hollowknave_pull_test;
    // Stops the trembling, the hum and new motes at once, while the triangle still closes. The
    // hand closes from picture 3, so the arm should be fully grown by now.
    holds = false;
    scr_lerpvar(this, &Arm::triheight, triheight, 0, beam_closes, ease::cubic, ease::in);
    scr_lerpvar(this, &Arm::handframe, 3, 0, beam_closes);
    scr_doom(this, beam_closes);
}

void obj_ch3_PTB02_hollowknave_pull_test::draw() {
    timer++;
    const double tremble = holds ? chance::below(2) : 0;
    const double hand_x = knight->x + hand_dx + tremble, hand_y = knight->y + hand_dy;
    draw::sprite(spr_hollowknave_arm_reach_grow, handframe, hand_x, hand_y, {2, 2});
    if (triheight > 0) stream(hand_x + palm_dx, hand_y + palm_dy);
}

void obj_ch3_PTB02_hollowknave_pull_test::stream(double hand_x, double hand_y) {
    // The wide end lies 80 pixels outside the view, so its edge isn't seen.
    const double edge = camerax() - 80, high = triheight + std::sin(timer / 2.0) * 2;
    {
        const draw::Keep keep;
        draw::state().blend = draw::blend::add;
        draw::state().colour = violet;
        draw::state().alpha = 0.6 + std::sin(timer / 3.0) * 0.1;
        draw::triangle(hand_x, hand_y, edge - 20, hand_y + high, edge, hand_y - high);
    }
    if (!holds) return;
    if (timer % hums_every == 0) snd_play_x(snd_glow, 0.2, chance::between(0.5, 0.8));
    // One mote for each draw, each living 30 frames, so about thirty fly at a time. At full width
    // they start up to 80 pixels above or below the hand.
    const Ref<obj_marker> mote = scr_marker(edge, hand_y + chance::between(-0.8, 0.8) * triheight, spr_ball_small_nooutline);
    mote->depth = depth - 1;
    scr_lerpvar(mote, &Instance::x, mote->x, hand_x, light_flies, ease::quad, ease::in);
    scr_lerpvar(mote, &Instance::y, mote->y, hand_y, light_flies, ease::quad, ease::in);
    scr_lerpvar(mote, &Instance::alpha, 0.8, 0, light_flies, ease::quad, ease::in);
    // The mote starts thin and tall and stretches into a flat streak as it nears the hand.
    scr_lerpvar(mote, &Instance::xscale, 0.2, 2, light_flies, ease::quad, ease::in);
    scr_lerpvar(mote, &Instance::yscale, 2, 0.2, light_flies, ease::quad, ease::in);
    scr_doom(mote, light_flies);
}
