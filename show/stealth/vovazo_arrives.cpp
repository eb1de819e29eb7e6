/*
 * Lets a Vovazo arrive beside Rova, out of one of the heads or from above the view, and leave
 * again. The functions at the end create him, give him a speed and gravity, and call come_down_at,
 * which fixes the height at which end_step stops him. Landing sets `landed`, for which the rooms
 * wait, and starts a short animation that his step continues. After that end_step leaves him
 * alone, so vovazo_leaves can make him jump again, but it needs a guard who has landed.
 */
#include "show/stealth/vovazo_arrives.hpp"

#include "battle/controller.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/one_of.hpp"
#include "core/sounds.hpp"
#include "core/until.hpp"
#include "core/view.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/people.hpp"
#include "pictures/vovazo.hpp"
#include "sounds/moves.hpp"
#include "text/talk.hpp"

namespace {

// Pictures 1 to 3 have no name here; the tweens from `crouches` to `flies` run through them.
enum Picture { crouches = 0, flies = 4, comes_down, touches_floor, gets_up, is_up };

constexpr double beside_rova = 72;            // from Rova's centre to his
constexpr double from_above = 120;            // pixels above the view
constexpr double edge = 210, far_edge = 488;  // x in the view: closer to the edges, there is only room on one side
constexpr int one_vovazo = 112;

const Talk be_gone = {"vovazo_catches", {"* Time for youse to skee-daddle!"}};

double feet_of(const Instance& it) { return it.box().bottom; }

// Hidden followers don't count, nor do those within 20 pixels of Rova's x, who stand more or less
// in line with him.
bool friends_are_on_the_right(const Instance& rova) {
    constexpr double one_step_aside = 20;
    for (const obj_caterpillarchara& it : each<obj_caterpillarchara>())
        if (it.visible && it.x > rova.x + one_step_aside) return true;
    return false;
}

// Returns x of his centre: on the side to which Rova looks. If Rova looks up or down, on the side without followers, who would hide him. Near an edge
// of the view, on the side with more room.
double place_beside(const Instance& rova) {
    const double in_view = rova.x - camerax();
    const bool looks_aside = global::facing == facing::left || global::facing == facing::right;
    const bool wants_left = looks_aside ? global::facing == facing::left : friends_are_on_the_right(rova);
    // At 150 in the view he comes to the right even if Rova looks left, and at 500 to the left
    // even if Rova looks right. At 300 the wish decides.
    const bool left = in_view >= edge && (in_view > far_edge || wants_left);
    return rova.x + rova.width() / 2 + (left ? -beside_rova : beside_rova);
}

}  // namespace

obj_vovazo_arrives::obj_vovazo_arrives() {
    sprite = spr_vovazo_jump_noshadow;
    xscale = yscale = 2;
    frame_speed = 0;
}

// Call it after x is set, because the slide starts there. `ground` is the y of his origin when his
// soles are at `feet`: if the picture reached 50 pixels below the origin, the scale of 2 would put
// it 100 above `feet`.
void obj_vovazo_arrives::come_down_at(double middle, double feet) {
    ground = scr_even(feet - (draw::sprite_height(sprite) - draw::sprite_yorigin(sprite)) * yscale);
    const double goal = scr_even(middle - width() / 2);
    if (!same(x, goal)) scr_lerpvar(this, &Instance::x, x, goal, 30, ease::quad, ease::out);
}

void obj_vovazo_arrives::end_step() {
    // While he rises he can't land, even if he starts below the ground line.
    if (landed || vspeed <= 0 || y < ground) return;
    // The last step of a fall usually goes past the ground, so he is set back onto it.
    y = ground;
    vspeed = gravity = 0;
    depth = the<obj_mainchara>()->depth;
    // `landed` is true from the first touch, while he still needs two pauses of three frames to
    // get up.
    act = land();
    landed = true;
}

Sequence obj_vovazo_arrives::land() {
    snd_play(snd_land, 0.8, 0.9);
    frame = touches_floor;
    co_await frames(3);
    frame = gets_up;
    co_await frames(3);
    frame = is_up;
}

// --- Heads ------------------------------------------------------------------------------------------------------------------

void obj_dw_ch3_b3bs_vovazohead::create() {
    sprite = spr_npc_vovazo;
    frame_speed = 0;
    setxy(this, scr_even(x), scr_even(y));
    depth = layer::behind_everybody + 0.5;
}

// Draws his cap and eyes. He ducks from time to time.
void obj_dw_ch3_b3bs_vovazohead::draw() {
    constexpr double visible_rows = 17;
    // Above 0 for a third of the time, when the sine exceeds 0.5, and at most 2. Adding x shifts
    // the rhythm, so heads at different places don't duck together.
    const double ducks = std::max(0.0, std::sin(global::time / 40 + x) * 4 - 2);
    const double rows = std::floor(visible_rows - ducks);
    // Fewer rows are drawn, but lower, so the bottom edge stays at y + 34: 17 rows start at y, 16
    // rows at y + 2. That looks like sinking behind an edge.
    draw::sprite_part(sprite, 0, {0, 0, static_cast<double>(draw::sprite_width(sprite)), rows}, x, y + 2 * (visible_rows - rows),
                      {2, 2, 0, merge_colour(colour::white, colour::black, 0.35)});
}

// --- Coming and leaving --------------------------------------------------------------------------------------------------------

Ref<obj_vovazo_arrives> vovazo_jumps_out(double leap, std::string_view zone, std::optional<double> lands_at) {
    constexpr double margin = 50;
    constexpr int brightens_for = 8;
    std::vector<Ref<obj_dw_ch3_b3bs_vovazohead>> heads;
    for (obj_dw_ch3_b3bs_vovazohead& head : each<obj_dw_ch3_b3bs_vovazohead>())
        if (head.x > camerax() + margin && head.x < camerax() + camerawidth() - margin && (zone.empty() || head.extflag == zone)) heads.emplace_back(head);
    if (heads.empty()) return vovazo_falls(2);
    const Ref<obj_dw_ch3_b3bs_vovazohead> head = chance::one_of(heads);
    const Instance& rova = *the<obj_mainchara>();
    const Ref<obj_vovazo_arrives> it = make<obj_vovazo_arrives>(head->x - 18, head->y);
    it->depth = head->depth - 1;
    it->vspeed = -leap;
    it->gravity = 2;
    const double middle = rova.x + rova.width() / 2;
    // Without `lands_at` he comes down on the side of Rova where the head was. A leap of 40
    // against a gravity of 2 takes about 40 frames to return to its starting height, so the slide
    // of 30 is over by then.
    it->come_down_at(lands_at.value_or(middle + (head->x > rova.x + 17 ? beside_rova : -beside_rova)), feet_of(rova));
    scr_lerpvar(it, &Instance::frame, crouches, flies, 7);
    it->colour = colour::black;
    start_tween(
        it, [it](double share) { it->colour = merge_colour(colour::black, colour::white, share); }, 0, 1, brightens_for, ease::quad, ease::out);
    snd_play(snd_jump);
    // Last, since the lines above still read the head's position and depth.
    head->destroy();
    return it;
}

Ref<obj_vovazo_arrives> vovazo_falls(double gravity) {
    const Instance& rova = *the<obj_mainchara>();
    const Ref<obj_vovazo_arrives> it = make<obj_vovazo_arrives>(0, cameray() - from_above);
    const double middle = place_beside(rova);
    // His width is known only once he exists, so x is set after his creation. It equals the goal
    // in come_down_at, which therefore starts no slide, and he falls straight down.
    it->x = scr_even(middle - it->width() / 2);
    it->frame = comes_down;
    it->gravity = gravity;
    it->depth = rova.depth;
    it->come_down_at(middle, feet_of(rova));
    snd_play(snd_jump);
    return it;
}

Sequence vovazo_leaves(Ref<obj_vovazo_arrives> guard) {
    constexpr double dark_from = 276;  // room pixels
    constexpr int crouches_for = 8, darkens_for = 12, gone_after = 30, pause_after = 8;
    // The loop below lets him take off at picture 3, shortly before the tween reaches `flies`.
    scr_lerpvar(guard, &Instance::frame, crouches, flies, crouches_for, ease::quad, ease::out);
    while (guard->frame < flies - 1) co_await frames(1);
    snd_play(snd_jump);
    guard->depth = layer::menu - 30;
    guard->vspeed = -12, guard->hspeed = 4, guard->gravity = 1;
    while (guard->y <= dark_from) co_await frames(1);
    start_tween(
        guard, [guard](double share) { guard->colour = merge_colour(colour::white, colour::black, share); }, 0, 1, darkens_for, ease::linear, ease::out);
    // The sequence ends after 8 frames, while he is still darkening and flying; he disappears
    // later by himself.
    scr_doom(guard, gone_after);
    co_await frames(pause_after);
}

Sequence vovazo_catches_party() {
    co_await frames(14);
    const Ref<obj_vovazo_arrives> guard = vovazo_falls();
    while (!guard->landed) co_await frames(1);
    co_await frames(3);
    co_await say(be_gone);
    guard->sprite = spr_vovazo_jump;
    guard->frame = crouches;
    guard->depth = layer::screen;
    scr_battle(one_vovazo, battle_end::runs_back, {guard});
    while (battle_lasts()) co_await frames(1);
}
