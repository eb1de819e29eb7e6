/*
 * Runs a train window and the figure behind it, all from draw(). Each frame the window first finds
 * its carriage; without one in range nothing else happens, and its timer stands still. Then live()
 * advances the window's state and lets the figure act inside the clipped hole, the blind is drawn
 * over that, and a figure that leans out comes last. Calls from outside, such as open_up(),
 * take_shot() and send_away(), mostly just set states that the next draw picks up.
 */
#include "minigames/shootout/window.hpp"

#include "core/sound_restart.hpp"
#include "minigames/shootout/shootout.hpp"
#include "minigames/shootout/shots.hpp"
#include "minigames/shootout/train.hpp"
#include "pictures/shootout.hpp"
#include "sounds/west.hpp"

namespace {

constexpr double hole = 64;  // pixels, across and down
constexpr Colour dark_inside = rgb(76, 69, 57);
constexpr int closes_in = 13;                          // frames
// The range is 1800 wide, as much as the gap between two carriages with windows, and its ends are
// excluded, so two carriages that far apart can't both qualify.
constexpr double near_left = -100, near_right = 1700;  // x of an active window
constexpr double blind_moves = 1.0 / 3;                // pictures per frame
constexpr draw::Point muzzle{-60, 60};                 // from the window's centre

}  // namespace

// --- What happens to it -------------------------------------------------------------------------------------------------------------------

void obj_shootout_window::open_up() {
    if (state != closed) return;
    game = the_shootout();
    state = opening;
    timer = 0;
    type = game->shootout_type > shootout::second_ride ? host : gunman;
}

// A shot at a lowered blind only makes it shake.
bool obj_shootout_window::take_shot() {
    if (hit) return false;
    if (!blind_is_up()) {
        shaketimer = 10;
        return false;
    }
    // A window that had begun to close is opened again, because live() lets the figure act only in
    // this state.
    state = open;
    hit = true;
    set_char_state(is_hit);
    return true;
}

void obj_shootout_window::send_away() {
    if (state == closed || state == closing) return;
    // Skips `opening`, in which live() would replace `goes` with `comes`.
    state = open;
    timer = 0;
    set_char_state(goes);
}

void obj_shootout_window::raise_blind() {
    const bool was_up = blind_is_up();
    blind = std::min(3.0, blind + blind_moves);
    // The sound belongs to the one step in which the blind reaches 1, the third from shut, and not
    // to the steps after it.
    if (was_up || !blind_is_up()) return;
    snd_restart(snd_west_blind, 0.5, 1.3 + chance::between(-0.1, 0.3));
}

void obj_shootout_window::lower_blind() {
    constexpr double as_good_as_shut = 0.4;
    // Thirds don't add up exactly, so the last step, from about 0.33, goes straight to 0 and the
    // blind can't end up slightly above or below it.
    blind = blind <= as_good_as_shut ? 0 : blind - blind_moves;
}

void obj_shootout_window::fire() { fire_at_party(x + muzzle.x, y + muzzle.y, depth); }

// --- A frame ------------------------------------------------------------------------------------------------------------------------------

bool obj_shootout_window::follow_train() {
    active = false;
    for (const obj_shootout_carriage& it : each<obj_shootout_carriage>()) {
        if (it.sprite != spr_shootout_train_new || it.x + x_offset <= near_left || it.x + x_offset >= near_right) continue;
        x = it.x + x_offset;
        y = it.y + y_offset;
        active = true;
        break;
    }
    return active;
}

void obj_shootout_window::draw() {
    game = the_shootout();
    if (game->shootout_type == shootout::from_host) type = party;
    if (!follow_train()) return;
    // Halves go down: 10.5 becomes 10, 10.6 becomes 11.
    const draw::Point middle{std::ceil(x - 0.5), std::ceil(y - 0.5)};  // a whole pixel, so that guest and frame move as one
    {
        const double left = middle.x - hole / 2, top = middle.y - hole / 2, right = left + hole - 1, bottom = top + hole - 1;
        // Clips only until the end of this block; the blind and a leaning figure reach beyond the
        // hole.
        const draw::Within what_is_open(left, top, right, bottom);
        const draw::Keep keep;
        draw::state().colour = dark_inside;
        draw::rectangle(left, top, right, bottom);
        live(middle);
    }
    draw_blind(middle);
    if (state == open && leans_out()) act({x, y}, true);  // the whole figure is visible, and acts a second time in this frame
    if (drawinfront) draw_host({x, y});
    timer++;
}

void obj_shootout_window::live(draw::Point at) {
    switch (state) {
        case closed:
            // Repeated in each frame while shut, so that the next guest starts without traces of
            // the last one.
            hit = show_hit_spike = false;
            char_state = away;
            blind = 0;
            break;
        case opening:
            state = open;
            timer = 0;
            char_state = comes;
            break;
        case open:
            if (show_hit_spike) {
                // The spike pulses between scale 1.5 and 2.5 and blinks, as its alpha is rounded
                // to 0 or 1. At timer 1 the beat is 0.42: scale 2.42, visible. At timer 4 it is
                // -0.38: scale 1.62, hidden.
                const double beat = 0.5 * std::sin(timer);
                draw::sprite(spr_shootout_window_hit, 0, at.x, at.y, {2 + beat, 2 + beat, 0, colour::white, round_even(beat + 0.5)});
            }
            act(at, false);
            break;
        case closing:
            if (timer >= closes_in) state = closed;
            break;
        default: break;
    }
}

void obj_shootout_window::act(draw::Point at, bool in_front) {
    switch (type) {
        case gunman: return show_gunman(at, in_front);
        case host: host_acts(); return draw_host(at);
        case party: return party_acts(at);
        default: return;
    }
}

void obj_shootout_window::draw_blind(draw::Point at) {
    constexpr double turns[] = {0, -1, 1, -3, 3, -5, 5};  // degrees
    // A swing that dies down: 10 gives 5 degrees, 9 gives -5, 5 gives -1, and below 5 it hangs
    // straight. The timer must not start above 10, the end of the table.
    const double angle = windowshaketimer >= 5 ? turns[windowshaketimer - 4] : 0;
    if (windowshaketimer > 0) windowshaketimer--;

    constexpr double jolts[] = {0, 6, -5, 4, -3, 2, -1};  // pixels
    // Counted down before use, so take_shot()'s 10 arrives here as 9 and picks the jolt of 6
    // pixels; the blind is also white in this frame and the next.
    if (shaketimer > 0) shaketimer--;
    const double dx = shaketimer >= 4 ? jolts[10 - shaketimer] : 0;

    const draw::Keep keep;
    for (const bool white : {false, true}) {
        if (white && shaketimer <= 7) continue;
        draw::state().solid = white;
        // The tolerance keeps a sum of thirds just below a whole number from showing the previous
        // picture.
        draw::sprite(spr_shootout_window, blind + tolerance, at.x + dx, at.y, {2, 2, angle});
    }
}
