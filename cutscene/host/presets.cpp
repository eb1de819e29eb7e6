// The host's poses by number. A sprite, speed or wobbling that a row leaves out stays unchanged.
#include <limits>

#include "cutscene/host/darud.hpp"
#include "pictures/host.hpp"

namespace {

// Marks a value that a row leaves out. Zero can't serve, since rows use it as a real speed. NaN
// differs even from itself, so test it with std::isnan, not with ==.
constexpr double as_it_is = std::numeric_limits<double>::quiet_NaN();

// A wobbling that is given always sets the state, while time and amount can be left out
// separately, as the row for wobble::in_pieces does.
struct Wobbling {
    int state;
    double time = as_it_is, amount = as_it_is;
};

// One row of the table. Nearly all defaults mean "keep what he has", but drawtype is the
// exception: a row that doesn't name one switches him to stretched.
struct Preset {
    int number;
    Sprite sprite = {};
    double speed = as_it_is;  // of the animation
    std::optional<Wobbling> wobbling = {};
    int drawtype = obj_actor_darud::stretched;
    // A plain function pointer, so the lambdas in the table can't capture anything and must reach
    // all they need through the host.
    void (*extra_setup)(obj_actor_darud&) = nullptr;
};

// The zero time does no harm in this state, because sway() takes the wave as 0 for wobble::none
// without dividing by wobbletime.
constexpr Wobbling still{wobble::none, 0, 0};

void unmirrored(obj_actor_darud& host) { host.reversal = false; }
void unmirrored_anew(obj_actor_darud& host) {
    host.reversal = false;
    // Starting at 0 matters for the freak-out: tremble() picks a new frame whenever siner is a
    // multiple of 40, so it picks one in this very draw.
    host.siner = 0;
}

// clang-format off
const Preset presets[] = {
    {stance::at_rest, {}, 0, still, obj_actor_darud::plain},
    {stance::laughing, spr_darud_laugh_pose, as_it_is, {{wobble::lean, 4, 10}}},
    {stance::pointing_up, spr_darud_point_up, as_it_is, {{wobble::lean, 4, 8}}},
    {stance::leaning, {}, as_it_is, {{wobble::lean, 4, 8}}},
    {-3, spr_darud_pose_podium, as_it_is, {{wobble::lean, 4, 8}}, obj_actor_darud::stretched, [](obj_actor_darud& host) { host.frame = 1; }},
    {stance::listening, spr_darud_listening, as_it_is, {{wobble::lean, 4, 30}}},
    {stance::laughing_hard, spr_darud_laugh_pose, as_it_is, {{wobble::flip, 3, 15}}},
    {stance::pointing_about, {}, as_it_is, {{wobble::pointing_cycle, 4, 40}}, obj_actor_darud::stretched,
     [](obj_actor_darud& host) {
         host.reversal = false;
         // A head start for cycle(). With pointcon at 0 and a speedscale of 1, the first pose
         // comes at the 12th draw instead of the 20th.
         host.animchangetimer = 8;
         host.changespeed = 20;
     }},
    {stance::bowing, spr_darud_bow, 0.25, {{wobble::flip_slowly, 3, 10}}},
    {stance::sad, spr_darud_sad, as_it_is, {{wobble::shiver, 12, 20}}},
    {stance::trembling, {}, as_it_is, {{wobble::shiver, 1, 2}}},
    {stance::quivering, {}, as_it_is, {{wobble::sway, 0.5, 2}}},
    {stance::frozen, {}, as_it_is, still, obj_actor_darud::plain},
    {stance::bowing_fast, spr_darud_bow, 0.5, {{wobble::lean_on, 1, 10}}},
    {stance::grasping, spr_darud_grasp_anim, 0.35, {{wobble::lean, 2, 20}}},
    {stance::grasping_wildly, spr_darud_grasp_anim_b, 0.5, {{wobble::shiver, 2, 20}}, obj_actor_darud::plain},
    {stance::evil, spr_darud_evil, as_it_is, {{wobble::sway, 1, 2}}},
    {stance::shivering, {}, as_it_is, {{wobble::shiver, 0.5, 6}}},
    {stance::leaning_both_ways, {}, as_it_is, {{wobble::lean_both_ways, 3, 30}}},
    {stance::dancing, spr_darud_dance_cane, as_it_is, still, obj_actor_darud::plain},
    {stance::pointing_wildly, {}, as_it_is, {{wobble::pointing_cycle, 4, 20}}, obj_actor_darud::stretched,
     [](obj_actor_darud& host) {
         host.reversal = false;
         // Here changespeed isn't set, so the pace is the one left by whatever ran before.
         host.animchangetimer = 4;
     }},
    {stance::with_rose, {}, 0, {}, obj_actor_darud::with_rose,
     [](obj_actor_darud& host) {
         host.frame = 0;
         host.rosecon = 1;
         // Together with rosecon this restarts the sequence in draw_with_rose(). The timer reaches
         // 1 in the same draw, which sets the sprite before it is needed.
         host.rosetimer = 0;
     }},
    {20, {}, as_it_is, {{wobble::flip_slowly, 3, 30}}},
    {stance::pointing_at_screen, spr_darud_point_at_screen, 0, {{wobble::lean_forward, 4.5, 7}}},
    {-21, {}, as_it_is, {{wobble::lean_forward, 4.5, 7}}},
    {stance::standing, spr_darud_pose, 0, {{wobble::sway, 2.4, 5.9}}},
    {23, spr_darud_blossom_animation, 0.25, {{wobble::lean_on, 6, 7.7}}},
    {stance::dancing_with_cabbage, spr_darud_dance_cabbage, 0.25, {{wobble::lean_on, 6, 7.7}}},
    {stance::dancing_with_cane, spr_darud_dance_cane, 0.25, {{wobble::lean_on, 6, 7.7}}},
    {stance::slumped, {}, as_it_is, {{wobble::slump, 10, 40}}, obj_actor_darud::stretched,
     [](obj_actor_darud& host) { host.siner = std::numbers::pi / 2 * host.wobbletime; }},
    {27, spr_darud_hooray, 0, {}, obj_actor_darud::stretched,
     [](obj_actor_darud& host) {
         host.frame = 0;
         // Stops the bounce state, so bounce_on() no longer watches for its end.
         host.bounce = 0;
     }},
    {28, spr_darud_hooray, 0, {{wobble::lean, 10, 30}}, obj_actor_darud::stretched,
     [](obj_actor_darud& host) {
         host.frame = 3;
         // bounce_on() has already run in this draw, so he is squeezed at the next one.
         host.bounce = 1;
     }},
    {stance::twirling, spr_darud_twirl, 1, still, obj_actor_darud::plain},
    {31, {}, as_it_is, {{wobble::lean_forward, 5, 15}}, obj_actor_darud::stretched, [](obj_actor_darud& host) { host.bounce = 0; }},
    {stance::presenting, spr_darud_pose, 0, {{wobble::lean_forward, 4.5, 7}}},
    {-32, {}, as_it_is, {{wobble::lean_forward, 4.5, 7}}},
    {stance::leaning_far, {}, as_it_is, {{wobble::lean_on, 4, 40}}, obj_actor_darud::stretched, unmirrored},
    {stance::cheering, {}, as_it_is, {{wobble::cheering_cycle, 4, 10}}, obj_actor_darud::stretched,
     [](obj_actor_darud& host) {
         host.reversal = false;
         host.changespeed = 15;
         host.animchangetimer = 0;
         // Both counters have to be 0 for cheering() to begin with the laugh, which then puts its
         // own wobbletime and wobbleamt in place of the 4 and 10 of this row.
         host.pointcon = 0;
     }},
    {stance::laughing_in_pieces, {}, as_it_is, {{wobble::in_pieces}}, obj_actor_darud::laughing,
     [](obj_actor_darud& host) {
         host.reversal = false;
         host.rate = 2;
         host.shtimer = 0;
     }},
    {36, {}, as_it_is, {{wobble::freak_out, as_it_is, 10}}, obj_actor_darud::stretched, unmirrored_anew},
    {37, {}, as_it_is, {{wobble::frightened, as_it_is, 10}}, obj_actor_darud::stretched, unmirrored_anew},
    {69, spr_darud_bulletin, 0.25, {{wobble::shiver, 4, 20}}},
};
// clang-format on

void set(double& field, double value) {
    if (!std::isnan(value)) field = value;
}

}  // namespace

void obj_actor_darud::take_preset() {
    if (preset == stance::unchanged) return;
    // A number without a row still gets this far: he is drawn stretched, the rest stays as it was,
    // and the request is used up.
    drawtype = stretched;
    for (const Preset& row : presets) {
        // The loop doesn't stop at a match. If two rows had the same number, both would be applied
        // in table order and the later would win.
        if (row.number != preset) continue;
        if (row.sprite) sprite = row.sprite;
        set(frame_speed, row.speed);
        if (row.wobbling) {
            wobblestate = row.wobbling->state;
            set(wobbletime, row.wobbling->time);
            set(wobbleamt, row.wobbling->amount);
        }
        drawtype = row.drawtype;
        // Has to come last, since a setup may read what the row has just set. The slumped row
        // turns its wobbletime of 10 into a siner of about 15.7, where the sine is 1.
        if (row.extra_setup) row.extra_setup(*this);
    }
    // Each request is applied once. Otherwise setups that reset siner or the timers would hold the
    // animation at its start. Writing the same number again replays the pose.
    preset = stance::unchanged;
}
