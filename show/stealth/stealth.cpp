/*
 * Replaces the followers by markers while Rova stands in a zone, draws those markers up beside
 * him, and turns a light's find into `alert`. `active` tells whether Rova was in a zone at the
 * last check, `wasactive` whether the markers have taken over; where the two differ, end_step
 * calls enter or leave, one frame after the change. Positions form a chain: Daroz is placed from
 * Rova, Duzazi from Daroz, the others from Duzazi, so they have to be moved in this order.
 * `lerpstrength` outlives a zone: it grows towards 0.5 inside and sinks towards 0.1 outside.
 */
#include "show/stealth/stealth.hpp"

#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "gfx/markers.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/generic_follower.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/heroes.hpp"
#include "show/stealth/searchlight.hpp"
#include "show/stealth/zones.hpp"

namespace {

constexpr int full_speed_after = 6, light_slides_for = 16;  // frames
constexpr double walking_speed = 4, slowest = 2;
constexpr double light_x = -42, light_y = 60;  // where a light stops that has caught Rova, relative to him

// Positions by `dir`, when the party looks to the right, and to the left: Daroz's from Rova, Duzazi's from Daroz, all others from Duzazi.
struct Place {
    double x, y;
};
// Indexed by `dir`, so the first place belongs to to_right. With Rova at x = 100 and looking
// right, Daroz's goal is 112, and Duzazi's, once Daroz is there, 88.
constexpr Place daroz_at[] = {{12, -22}, {-4, -22}}, duzazi_at[] = {{-24, -4}, {16, -4}};
constexpr Place company_at[][2] = {{{-10, -2}, {50, -2}}, {{-20, -30}, {60, -30}}, {{54, -26}, {-14, -26}}, {{82, -2}, {-42, -2}}, {{-76, 2}, {116, 2}}};
// A sixth follower has no row in the table. He gets the offset 0 and stands on Duzazi's spot.
Place place_of(int number, int dir) { return number < static_cast<int>(std::size(company_at)) ? company_at[number][dir] : Place{0, 0}; }

// Returns the animation speed for a distance: 0 up to one pixel, faster above two.
double steps(double way) { return (way > 1 ? 0.125 : 0) + (way > 2 ? 0.0625 : 0); }

void round_off(Ref<> it) { setxy(it, scr_even(it->x), scr_even(it->y)); }

// Covers a share of the way, and half as much again vertically. With a gap of 10 pixels both ways
// and a strength of 0.5, it moves 5 across and 7.5 down. The strength stays below 2/3 here, so the
// vertical share stays below 1 and doesn't overshoot.
void approach(Ref<> it, double goal_x, double goal_y, double strength) {
    const double from_x = it->x, from_y = it->y;
    it->x += (goal_x - it->x) * strength;
    it->y += (goal_y - it->y) * strength * 1.5;
    it->frame += steps(distance(from_x, from_y, it->x, it->y));
    scr_depth(it);
}

}  // namespace

Ref<obj_caterpillarchara> obj_b3bs_stealth::Partner::follower() const { return follower_named(name); }

obj_b3bs_stealth::obj_b3bs_stealth() { visible = false; }

// Rova has to exist by now, because the markers start at his position. They stay hidden until
// press_against_wall shows them.
void obj_b3bs_stealth::create() {
    rova = the<obj_mainchara>();
    const auto stand_in = [this](std::string_view name, Sprite picture) {
        const Ref<obj_marker> marker = scr_dark_marker(rova->x, rova->y, picture);
        marker->visible = false;
        return Partner{marker, name};
    };
    daroz = stand_in("daroz", spr_darozd_dark_stealth);
    duzazi = stand_in("duzazi", spr_duzazi_d_stealth);
}

void obj_b3bs_stealth::step() {
    look_for_company();
    if (alert == unseen) look_for_lights();
}

// Adds at most one companion per step, also outside of zones. The marker starts where Duzazi's is
// and takes over at once if stealth is already active, so a follower who joins in a zone isn't
// seen twice.
void obj_b3bs_stealth::look_for_company() {
    if (count<obj_caterpillar_generic>() <= static_cast<int>(companions.size())) return;
    Ref<obj_caterpillar_generic> newest;
    for (obj_caterpillar_generic& it : each<obj_caterpillar_generic>()) newest = it;
    const Ref<obj_marker> marker = scr_dark_marker(duzazi.marker->x, duzazi.marker->y, newest->sprite);
    marker->visible = active;
    newest->visible = !active;
    companions.push_back({newest, marker});
}

// The loop doesn't stop at the first find: of several alerted lights, the last one visited counts.
// Since `alert` is no longer `unseen` afterwards, step doesn't search again until someone resets
// it.
void obj_b3bs_stealth::look_for_lights() {
    for (obj_dw__backstagelight& light : each<obj_dw__backstagelight>()) {
        if (!light.alerted) continue;
        special = light.special;
        alertlight = light;
        alert = lit;
        alerttimer = 0;
        clear_holders();  // the light's room frees the player
    }
}

// In the frame in which Rova leaves the zone, the party is still pressed against the wall once
// more; the next frame calls leave.
void obj_b3bs_stealth::end_step() {
    if (!rova) return;
    const bool in_zone = static_cast<bool>(touching<obj_b3bs_stealtharea>(*rova));
    if (active) {
        if (!wasactive) enter();
        press_against_wall();
        if (!in_zone) active = false;
    } else {
        if (wasactive) leave();
        lerpstrength += (0.1 - lerpstrength) / 10;
        if (in_zone) active = true;
    }
    if (alert == lit) be_caught();
}

// Puts the markers where the followers stand, so that nobody jumps when they are exchanged. The
// markers of Daroz and Duzazi become visible in press_against_wall, which runs right after this.
void obj_b3bs_stealth::enter() {
    for (const Companion& companion : companions) {
        setxy(companion.marker, companion.who->x, companion.who->y);
        companion.marker->visible = true;
        companion.who->visible = false;
    }
    for (const Partner& partner : {daroz, duzazi}) {
        const Ref<obj_caterpillarchara> who = partner.follower();
        if (!who) continue;
        setxy(partner.marker, who->x, who->y);
        who->visible = false;
    }
    wasactive = true;
}

// Undoes what choose_speed, press_against_wall and close_up have set on Rova and the followers.
// With `stealthtimer` at 0, the next zone starts slowly again.
void obj_b3bs_stealth::leave() {
    wasactive = false;
    stealthtimer = 0;
    rova->fun = 0;
    rova->canrun = true;
    rova->bwspeed = rova->wspeed = walking_speed;
    rova->mask = {};
    for (const Partner& partner : {daroz, duzazi}) {
        partner.marker->visible = false;
        // Has to come before the follower is moved, since he takes over the rounded position.
        round_off(partner.marker);
        const Ref<obj_caterpillarchara> who = partner.follower();
        if (!who) continue;
        setxy(who, partner.marker->x, partner.marker->y);
        who->follow = 1;
        who->visible = true;
    }
    for (int i = 0; i < static_cast<int>(companions.size()); i++) {
        const Companion& companion = companions[static_cast<std::size_t>(i)];
        const auto [dx, dy] = place_of(i, dir);
        companion.marker->visible = false;
        // The goal is used, not the marker's position, so a companion who was hopping or lagging
        // behind lands in his proper place.
        setxy(companion.who, duzazi.marker->x + dx, duzazi.marker->y + dy);
        companion.who->visible = true;
        companion.who->interpolate = true;
    }
}

void obj_b3bs_stealth::press_against_wall() {
    if (global::interact == 0) {
        // With both keys held, left wins, because it is checked last.
        if (right_h()) dir = to_right;
        if (left_h()) dir = to_left;
    }
    rova->sprite = dir == to_right ? spr_rovad_dark_stealth : spr_rovad_dark_stealth_left;
    daroz.marker->sprite = dir == to_right ? spr_darozd_dark_stealth : spr_darozd_dark_stealth_left;
    duzazi.marker->sprite = dir == to_right ? spr_duzazi_d_stealth : spr_duzazi_d_stealth_left;
    for (const Partner& partner : {daroz, duzazi}) partner.marker->visible = rova->visible && partner.follower();  // not during a battle
    for (const Companion& companion : companions) companion.marker->xscale = dir == to_right ? 2 : -2;
    rova->mask = spr_rovad_dark;  // the pose doesn't change what Rova bumps into
    choose_speed();
    if (global::interact == 0 || alert != unseen) close_up();
}

void obj_b3bs_stealth::choose_speed() {
    stealthtimer = std::min(stealthtimer + 1, full_speed_after);
    rova->fun = 1;
    rova->canrun = false;
    rova->runtimer = 0;
    // With the default of 16, the speed grows over six frames: 2.67, 5.33, 8, 10.67, 13.33, 16.
    // The lower limit of 2 matters when `stealthspeed` is below 12.
    rova->bwspeed = rova->wspeed = std::max(slowest, stealthspeed * stealthtimer / full_speed_after);
}

void obj_b3bs_stealth::close_up() {
    lerpstrength += (0.5 - lerpstrength) / 5;
    const auto [daroz_x, daroz_y] = daroz_at[dir];
    const auto [duzazi_x, duzazi_y] = duzazi_at[dir];
    approach(daroz.marker, rova->x + daroz_x, rova->y + daroz_y, lerpstrength);
    approach(duzazi.marker, daroz.marker->x + duzazi_x, daroz.marker->y + duzazi_y, lerpstrength);
    // A larger depth lies further back. This has to follow approach, which calls scr_depth for the
    // same marker.
    duzazi.marker->depth += 40;
    rova->frame += steps(distance(rova->xprevious, rova->yprevious, rova->x, rova->y));
    for (int i = 0; i < static_cast<int>(companions.size()); i++) close_up(companions[static_cast<std::size_t>(i)], i);
    for (const Partner& partner : {daroz, duzazi}) {
        const Ref<obj_caterpillarchara> who = partner.follower();
        if (!who) continue;
        // Repeated in each frame that closes up, so the hidden followers stay on their markers and
        // don't walk by themselves.
        who->follow = 0;
        who->visible = false;  // a battle's end shows all followers
        setxy(who, partner.marker->x, partner.marker->y);
    }
}

void obj_b3bs_stealth::close_up(Companion& companion, int number) {
    constexpr double hop_height = 8, hop_length = 40;
    constexpr int fidgets = 4;  // the fifth one's legs are twice as fast
    const auto [dx, dy] = place_of(number, dir);
    const Ref<obj_marker>& it = companion.marker;
    const double way = (duzazi.marker->x + dx - it->x) * lerpstrength;
    it->x += way;
    // The height is set directly and doesn't lag like x. The sine makes an arc of up to 8 pixels
    // for about 126 pixels walked (40 times pi), and standing still freezes it.
    it->y = duzazi.marker->y + dy - std::abs(std::sin(companion.walked / hop_length) * hop_height);
    it->depth = duzazi.marker->depth + 4 * (number + 1);
    companion.walked += std::abs(way);
    if (std::abs(way) > 2) {
        it->frame += number == fidgets ? 0.25 : 0.125;
        // After the last fast frame, the picture stays for five slow frames and goes back to the
        // first on the sixth. Short pauses therefore don't make the legs twitch.
        companion.hold = 6;
    } else if (--companion.hold <= 0) {
        it->frame = 0;
    }
}

// The first frame starts the slide towards a goal fixed at that moment; the sixteenth sets
// `caught`, after which end_step no longer calls this.
void obj_b3bs_stealth::be_caught() {
    if (++alerttimer == 1) {
        for (const Ref<>& it : {Ref<>(rova), Ref<>(daroz.marker), Ref<>(duzazi.marker)}) round_off(it);
        for (obj_caterpillarchara& it : each<obj_caterpillarchara>()) round_off(it);
        scr_lerpvar(alertlight, &Instance::x, alertlight->x, rova->x + light_x, light_slides_for, ease::back, ease::out);
        scr_lerpvar(alertlight, &Instance::y, alertlight->y, rova->y + light_y, light_slides_for, ease::back, ease::out);
    }
    if (alerttimer == light_slides_for) alert = caught;
}
