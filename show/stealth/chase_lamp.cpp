/*
 * Runs each lamp as a small state machine and turns a touch into a scene. In each step, a lamp
 * counts down its sleep and then acts by its `con`: resting and chasing can both end in
 * look_for_feet(), which starts a short slide onto Rova. When the slide is over, the lamp raises
 * `caught`. The watch polls that flag, plays the guard scene, lowers the flag again and sends the
 * other lamps home. The flag and go_home() are the link between the two types.
 */
#include "show/stealth/chase_lamp.hpp"

#include "core/easing.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "cutscene/speak_up.hpp"
#include "flags/temporary.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/props.hpp"
#include "pictures/searchlights.hpp"
#include "show/crowd/camera.hpp"
#include "show/crowd/spectators.hpp"
#include "show/stealth/vovazo_arrives.hpp"
#include "sounds/tv_world.hpp"
#include "text/talk.hpp"

namespace {

constexpr double awake_margin = 80, at_home = 40, farthest_from_home = 600;  // pixels: beyond the view; from its place
constexpr double full_speed = 12, chasing_speed = 16;                        // pixels per frame: woken by a crowd, by the room
constexpr draw::Point feet{18, 72};
constexpr int slides_for = 6, sleeps_for = 90, stirs_for = 30;  // frames; stirs_for: it flickers before it wakes up

// Hints after the first and the second catch.
const Talk they_sleep = {
    "lamps_they_sleep",
    {{"duzazi", 'J', "* The lights sleep until an audience sees us^1, Rova!"}, {"daroz", '1', "* So don't step on them.^1 And don't get famous."}}};
const Talk they_go_home = {"lamps_they_go_home",
                           {{"duzazi", 'J', "* If we step back^1, the lights go home^1, and see nobody on the way."},
                            {"daroz", '0', "* Then stop WAVING at the audience."},
                            {"duzazi", 'X', "* ...They waved first."}}};

}  // namespace

obj_dw_teevie_stealth_chaselamp::obj_dw_teevie_stealth_chaselamp() {
    sprite = spr_ch3_backstagelight;
    frame_speed = 0;
    colour = colour::yellow;
    depth = layer::marks;
}

// The lamp keeps its position here, and rest() then glides it back. As rest() holds `sees_for` at
// 0 during the sleep, a crowd that still cheers can't wake it for about 90 frames.
void obj_dw_teevie_stealth_chaselamp::go_home() {
    con = rests;
    asleep_for = sleeps_for;
}

bool obj_dw_teevie_stealth_chaselamp::is_called() const {
    if (ignores_audience) return manualtrigger;
    for (const obj_dw_teevie_cameras& it : each<obj_dw_teevie_cameras>())
        if (it.glitz_active) return true;
    for (const obj_dw_teevie_cameras_cheer& it : each<obj_dw_teevie_cameras_cheer>())
        if (it.active) return true;
    return false;
}

void obj_dw_teevie_stealth_chaselamp::step() {
    if (global::interact == 0) siner++;
    // The count halts at exactly 30 while Rova is near, so the lamp stays dim and catches nobody
    // until Rova steps back. Once the count is below 30, it goes on even if Rova returns.
    if (global::interact == 0 && asleep_for > 0 && !(asleep_for == stirs_for && is_close_to_feet())) asleep_for--;
    // After a catch, `timer` counts on past 6, so the equality holds just once, and `caught` stays
    // false after be_caught() has lowered it.
    if (con == rests) rest();
    else if (con == chases) chase();
    else if (++timer == slides_for) caught = true;
}

void obj_dw_teevie_stealth_chaselamp::rest() {
    const double from_home = distance(x, y, xstart, ystart);
    const bool near_view = x > camerax() - awake_margin && x < camerax() + camerawidth() + awake_margin && y > cameray() - awake_margin &&
                           y < cameray() + cameraheight() + awake_margin;
    // A single missing condition sets the count back to 0, so a cheer of one frame wakes no lamp.
    // A lamp on its way home can wake again once it is within 40 pixels of its place.
    sees_for = asleep_for == 0 && is_called() && near_view && from_home < at_home ? sees_for + 1 : 0;
    if (sees_for >= 2) {
        con = chases;
        pace = 0;
        looks_about_for = 60;
        return;
    }
    x += (xstart - x) / 10, y += (ystart - y) / 10;
    // Even without an audience, an awake lamp at its place catches Rova. One that is still gliding
    // home doesn't.
    if (from_home < 8 && asleep_for == 0) look_for_feet();
}

void obj_dw_teevie_stealth_chaselamp::chase() {
    // `looks_about_for` is 1 after a step that gets past this test, so the lamp turns back in the
    // first step that fails it. The 60 from rest() only matters if the call ends before the
    // chase's first step.
    if (!is_called() || distance(x, y, xstart, ystart) > farthest_from_home) {
        if (--looks_about_for <= 0) con = rests;
        return;
    }
    looks_about_for = 1;  // it gives up as soon as the cheering stops
    look_for_feet();
    // look_for_feet() may just have started the slide to the feet, and a further move here would
    // pull against it.
    if (global::interact != 0 || con != chases) return;
    // From 0, a crowd's lamp speeds up to 3, 5.25 and about 6.9 in its first frames. One woken by
    // the room starts more gently, with 0.64 and 1.25, but ends up faster.
    pace += ignores_audience ? (chasing_speed - pace) * 0.04 : (full_speed - pace) / 4;
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    // The lower limit of 1 prevents a division by zero when the lamp is exactly on the feet. As
    // `step` is at most `way`, the lamp can't overshoot them.
    const double dx = rova->x + feet.x - x, dy = rova->y + feet.y - y, way = std::max(1.0, std::hypot(dx, dy));
    const double step = std::min(pace, way);
    x += dx / way * step, y += dy / way * step;
}

void obj_dw_teevie_stealth_chaselamp::look_for_feet() {
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    if (global::interact != 0 || !touches_rectangle(*rova, x - 15, y - 10, x + 15, y + 10)) return;
    clear_holders();
    con = has_caught;
    timer = 0;
    snd_play(snd_light_found);
    scr_lerpvar(this, &Instance::x, x, rova->x + feet.x, slides_for, ease::quad, ease::out);
    scr_lerpvar(this, &Instance::y, y, rova->y + feet.y, slides_for, ease::quad, ease::out);
}

// A lamp doesn't wake up close to Rova's feet, because it would catch Rova at once.
bool obj_dw_teevie_stealth_chaselamp::is_close_to_feet() const {
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    return rova && std::abs(rova->x + feet.x - x) < 70 && std::abs(rova->y + feet.y - y) < 50;
}

// The rim shows the area in which the lamp notices feet. It is only visible while the lamp is awake.
void obj_dw_teevie_stealth_chaselamp::draw() {
    const draw::Keep keep;
    const bool is_awake = con != rests || (asleep_for == 0 && distance(x, y, xstart, ystart) < 8);
    const bool flickers = asleep_for > 0 && asleep_for < stirs_for && asleep_for / 3 % 2 == 0;
    const double scale = startled && con == rests && siner / 3 % 2 == 0 ? 3 : 2;
    draw::state().blend = draw::blend::add;
    draw::sprite(spr_chase_light, 0, scr_even(x + (is_awake ? 0 : std::sin(siner / 10.0) * 4)), scr_even(y),
                 {scale, scale, 0, colour, is_awake || flickers ? 1.0 : 0.45});
    draw::state().blend = draw::blend::normal;
    if (is_awake) draw::sprite(spr_chase_light_rim, 0, scr_even(x), scr_even(y), {2, 2});
}

// --- The watch ------------------------------------------------------------------------------------------------------------------

void obj_lamp_watch::step() {
    if (act.over())
        for (obj_dw_teevie_stealth_chaselamp& it : each<obj_dw_teevie_stealth_chaselamp>())
            if (it.caught) act = be_caught(it);
    act.step();
    shade_followers();
}

void obj_lamp_watch::shade_followers() {
    constexpr double reappears_in = 4;  // frames, after a catch
    // Between scenes, the shade closes an eighth of the gap per frame. During a scene it loses
    // 0.25 per frame, so full shade, which is an alpha of 0.25 and half black, is gone after 4
    // frames.
    if (act.over()) shade += ((exposed ? 1 : 0) - shade) / 8;
    else shade = std::max(0.0, shade - 1 / reappears_in);
    for (obj_caterpillarchara& it : each<obj_caterpillarchara>()) {
        it.alpha = 1 - 0.75 * shade;
        it.colour = merge_colour(colour::white, colour::black, shade / 2);
    }
}

Sequence obj_lamp_watch::be_caught(Ref<obj_dw_teevie_stealth_chaselamp> by) {
    catches++;
    for (obj_dw_teevie_cameras& it : each<obj_dw_teevie_cameras>()) it.disable = true;
    co_await vovazo_catches_party();
    if (!by) co_return;  // the room has removed its lamps during the battle
    by->caught = false;
    for (obj_dw_teevie_stealth_chaselamp& it : each<obj_dw_teevie_stealth_chaselamp>())
        if (&it != &*by) it.go_home();
    // `before` leaves out the present catch: 0 gives the first hint, 1 the second, and from 2 on
    // there is none.
    const double before = global::tempflag[temp::lamps_have_caught]++;
    if (before < 2) co_await speak_up(*this, before < 1 ? they_sleep : they_go_home);
}
