// Daroz leaves the line to kick down a house, and then goes on to the next one.
#include "scenes/halls/house_smash.hpp"

#include "battle/controller.hpp"
#include "core/easing.hpp"
#include "core/globals.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "flags/show.hpp"
#include "flags/temporary.hpp"
#include "minigames/arena/house.hpp"
#include "overworld/scenery/shakes.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/heroes.hpp"
#include "show/halls/loudspeaker.hpp"
#include "show/point_finds.hpp"
#include "show/stage/confetti.hpp"
#include "sounds/houses.hpp"
#include "sounds/items.hpp"

namespace {

// Takes Daroz through a loop of states, at most one method a step: she leaves the line when a
// house is near Rova, walks to it, kicks it, then goes on to the next house or back to Rova. The
// state is in sukcon. While she walks, no branch of step() matches, and a delayed change of sukcon
// starts the kick. An enemy on a rope sets killmove, which halts her until a battle has come and
// gone. Once no house is left, step() starts a title, which draw() moves and ends.
constexpr double pace = 8;                   // pixels per frame
constexpr double sees_x = 120, sees_y = 60;  // from Rova's feet
constexpr draw::Point left_of_house{-54, -62}, right_of_house{28, -62};
constexpr double too_far = 90;  // frames of walking
constexpr double close_to_rova = 64;

// Frames of a kick, and of the title.
constexpr int swings_at = 5, stretches_at = 10, hits_at = 11, stands_again_at = 12, goes_on_at = 18;
constexpr int drops_in = 40, pays_at = 100, gone_at = 130;

// The strict comparison keeps the first of two houses at the same distance. The result is null if
// no house is left, which go_on() asks about.
Ref<obj_zidoduduru_house_single> nearest_house(const Instance& to) {
    Ref<obj_zidoduduru_house_single> nearest;
    double least = HUGE_VAL;
    for (const obj_zidoduduru_house_single& it : each<obj_zidoduduru_house_single>()) {
        const double gap = std::hypot(it.x - to.x, it.y - to.y);
        if (gap < least) least = gap, nearest = it;
    }
    return nearest;
}

}  // namespace

void obj_dw_teevie_zidoduduru::step() {
    if (!daroz) daroz = follower_named("daroz");
    if (daroz) {
        // Choosing happens in this same step, so the house just found is still there when choose()
        // needs it. With killmove set she mustn't start, or she would set off while an enemy drops
        // in.
        if (sukcon == follows && !killmove && house_is_near_rova()) sukcon = chooses;
        if (sukcon == chooses) choose();
        else if (sukcon == kicks) kick();
        else if (sukcon == goes_on) go_on();
        else if (sukcon == returns && !killmove) go_back();
        // Comes after the state's own method, so that a walk which go_on() has just started is
        // cancelled at once.
        if (killmove) stand_still();
    }
    if (nohouses == houses_left && !exists<obj_zidoduduru_house_single>()) celebrate();
}

// If the player leaves the room without Daroz, she comes running in the next one.
void obj_dw_teevie_zidoduduru::room_end() { global::tempflag[temp::left_with_the_houses] = daroz && sukcon != follows ? 1 : 0; }

// Looks for a house in a box around Rova's feet. With Rova at (300, 200) the feet are at (318,
// 260), and the box goes from 198 to 438 across and from 200 to 320 down.
bool obj_dw_teevie_zidoduduru::house_is_near_rova() const {
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    const double feet_x = rova->x + 18, feet_y = rova->y + 60;
    for (const obj_zidoduduru_house_single& it : each<obj_zidoduduru_house_single>())
        if (touches_rectangle(it, feet_x - sees_x, feet_y - sees_y, feet_x + sees_x, feet_y + sees_y)) return true;
    return false;
}

// --- From house to house ------------------------------------------------------------------------------------------------------------------

void obj_dw_teevie_zidoduduru::walk_to(double x, double y, double distance) {
    // At least one frame, even if she is already there. A distance of 200 pixels makes 25 frames.
    const int frames = std::max(1, static_cast<int>(std::lround(distance / pace)));
    daroz->sprite = daroz->x > x ? spr_daroz_walk_left_dw : spr_daroz_walk_right_dw;
    daroz->frame_speed = 0.25;
    scr_lerpvar(daroz, &Instance::x, daroz->x, x, frames);
    scr_lerpvar(daroz, &Instance::y, daroz->y, y, frames);
    sukcon = walks;
    suktimer = 0;
    // One frame more than the walk, so she has arrived when kick() starts. The delay is set on
    // this object and not on Daroz, whose timers stand_still() cancels.
    scr_delay_var(this, &obj_dw_teevie_zidoduduru::sukcon, kicks, frames + 1);
}

void obj_dw_teevie_zidoduduru::pick(Ref<obj_zidoduduru_house_single> house) {
    if (targ) targ->is_picked = false;
    targ = house;
    if (targ) targ->is_picked = true;
}

void obj_dw_teevie_zidoduduru::choose() {
    daroz->follow = 0;
    daroz->fun = 1;
    pick(nearest_house(*daroz));
    const draw::Point side = chance::whole(0, 1) ? right_of_house : left_of_house;
    walk_to(targ->x + side.x, targ->y + side.y, std::hypot(targ->x - daroz->x, targ->y - daroz->y));
}

void obj_dw_teevie_zidoduduru::kick() {
    // This is the last frame of her kick then: the next step finds follows, and stand_still()
    // sends her back after the battle.
    if (killmove) sukcon = follows;
    suktimer++;
    if (suktimer == 1) {
        daroz->frame_speed = daroz->frame = 0;
        // Decided once, on the first frame. If the house is already down, she just stands there
        // until frame 18.
        dokick = targ && targ->stands();
        if (dokick) daroz->sprite = daroz->x < targ->x ? spr_daroz_right_diagonal_kick_dw : spr_daroz_left_diagonal_kick_dw;
    }
    if (dokick && targ && targ->stands()) {
        if (suktimer == swings_at) daroz->frame = 1;
        if (suktimer == stretches_at) daroz->frame = 2;
        if (suktimer == hits_at) {
            daroz->frame = 3;
            snd_play(snd_house_hit);
            scr_shakeobj(targ);
            targ->fall();
        }
    }
    if (dokick && suktimer == stands_again_at) daroz->frame = 0;
    if (suktimer < goes_on_at) return;
    if (targ) targ->leave_ruin();
    if (!killmove) sukcon = goes_on;
    suktimer = 0;
}

void obj_dw_teevie_zidoduduru::go_on() {
    const Ref<obj_zidoduduru_house_single> next = nearest_house(*daroz);
    if (next) {
        // The side she comes from, so that she needn't walk through the house.
        const draw::Point side = daroz->x > next->x ? right_of_house : left_of_house;
        const double x = next->x + side.x, y = next->y + side.y, distance = std::hypot(x - daroz->x, y - daroz->y);
        // 90 frames of 8 pixels are 720 pixels. With the rounding, a place just under 724 away
        // still counts.
        if (std::round(distance / pace) <= too_far) {
            pick(next);
            return walk_to(x, y, distance);
        }
    }
    sukcon = returns;
}

void obj_dw_teevie_zidoduduru::go_back() {
    if (!daroz->visible) return;  // a battle's hero still runs to her place
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    const double dx = rova->x - daroz->x, dy = rova->y - 16 - daroz->y, distance = std::hypot(dx, dy);
    // Also keeps the distance away from zero in the divisions below. With dx 60 and dy 80 the
    // distance is 100, and she moves by 4.8 and 6.4.
    if (distance > close_to_rova) {
        daroz->fun = 1;  // a battle has set it to 0
        daroz->sprite = dx > 0 ? spr_daroz_walk_right_dw : spr_daroz_walk_left_dw;
        daroz->frame_speed = 0.25;
        daroz->x += dx / distance * pace;
        daroz->y += dy / distance * pace;
        return;
    }
    daroz->frame_speed = 0;
    daroz->follow = 1;
    daroz->fun = 0;
    sukcon = follows;
}

// --- An enemy drops in ----------------------------------------------------------------------------------------------------------------------

void obj_dw_teevie_zidoduduru::stand_still() {
    destroy_all<obj_npc_PAspeaker>();
    cancel_timed(daroz);
    daroz->frame_speed = 0;
    // The enemy sets killmove some 30 frames before the battle starts. Without fighthappened, the
    // missing controller in that time would look like the end of the battle.
    if (exists<obj_battlecontroller>()) {
        fighthappened = true;
    } else if (fighthappened) {
        fighthappened = killmove = false;
        if (sukcon == follows && !daroz->follow) sukcon = returns;  // otherwise Daroz would stay there if no house is left
    }
}

// --- All houses are down ----------------------------------------------------------------------------------------------------------------------

void obj_dw_teevie_zidoduduru::celebrate() {
    for (obj_npc_PAspeaker& it : each<obj_npc_PAspeaker>()) it.hush();  // its line would cover the title
    snd_play(snd_houses_destroyed);
    const ConfettiFloor street{.miny = 192, .maxy = 356, .topdrop = 2};
    scr_confetti_ext(camerax() - 10, cameray() + 300, 15, 40, street);
    scr_confetti_ext(camerax() + 650, cameray() + 300, 165, 40, street);
    nohouses = seen;
    signx = camerax() + camerawidth() / 2;
    scr_lerpvar_respect(this, &obj_dw_teevie_zidoduduru::signy, -400, 60, drops_in, ease::bounce);
}

void obj_dw_teevie_zidoduduru::draw() {
    if (nohouses != seen || killmove) return;  // the title goes on after the battle
    // Closes a sixth of the gap each frame, so the title lags softly behind a moving view: of 60
    // pixels, 50 are left.
    signx += (camerax() + camerawidth() / 2 - signx) / 6;
    timer++;
    if (timer == 15 || timer == 30 || timer == 37) snd_play(snd_house_hit);
    if (timer == pays_at) {
        scr_lerpvar(this, &obj_dw_teevie_zidoduduru::signy, signy, -120, 30, ease::cubic, ease::in);
        snd_play(snd_item);
        global::flag[flag_points] += 1;  // not earned in a round of the show
        show_points(camerax() + camerawidth() / 2, signy + 140, 1)->depth = depth - 1;
    }
    if (timer >= gone_at) nohouses = over;

    constexpr Colour blue = rgb(44, 72, 168), dark_blue = rgb(28, 36, 96), gold = rgb(248, 216, 120);
    const draw::Keep keep;
    scr_loc_set_draw_font("main");
    draw::state().align = draw::Align::centre;
    const std::string words = string_hash_to_newline_ex(stringsetloc("HOUSES#DESTROYED", "houses_destroyed"));
    const draw::TextLook look{.xscale = 4, .yscale = 4, .line_height = 12};
    // Eight shifted copies make the outline. The shadow goes first and 2 pixels lower, so that the
    // blue copies lie over it.
    for (const bool shadow : {true, false}) {
        draw::state().colour = shadow ? dark_blue : blue;
        const double down = shadow ? 2 : 0;
        for (const int dx : {-4, 0, 4})
            for (const int dy : {-4, 0, 4})
                if (dx != 0 || dy != 0) draw::text(signx + dx + down, signy + dy + down, words, look);
    }
    draw::text(signx, signy, words, look, {colour::white, colour::white, gold, gold}, 1);
}
