// How a piece is drawn: blinking, dozing, with bows or stinking.
#include "board/piece.hpp"
#include "board/text_box.hpp"
#include "board/tools/camera_frame.hpp"
#include "board/tools/grab.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/timed.hpp"
#include "pictures/board_pieces.hpp"
#include "show/bubbles.hpp"
#include "text/captions.hpp"
#include "text/glyphs.hpp"

struct obj_quizsequence;

namespace {
// Sleep begins when `sleepytimer` reaches 301, and the sleeping picture then changes every 30
// frames: 301 / 30 % 2 is picture 0, 330 / 30 % 2 is picture 1.
constexpr int frames_until_asleep = 300, frames_a_breath = 30;
}  // namespace

// Comes late in `step`, so that the sleeping sprite replaces the one that `animate_walk` chose in
// the same frame. `sleeping` is worked out anew in each frame, so one that is busy wakes the
// piece.
void obj_mainchara_board::doze() {
    sleeping = false;
    if (!sleepy) return;
    const bool is_busy = std::abs(x - xprevious) + std::abs(y - yprevious) > 0 || is_moving || any_direction() || press_1 || press_2 || global::interact != 0 ||
                         bw_ex() || d_ex() || exists<obj_quizsequence>() || party_rides();
    // While an `obj_board_grabobject` exists, 0 is added: the count pauses there instead of
    // beginning again.
    sleepytimer = is_busy ? 0 : sleepytimer + !exists<obj_board_grabobject>();
    if (sleepytimer <= frames_until_asleep) return;
    sleeping = true;
    facing = facing::down;
    sprite = sleepsprite;
    frame = sleepytimer / frames_a_breath % 2;
}

// Looks at all pieces, not just this one, so that nobody dozes off while another piece is on the
// raft.
bool obj_mainchara_board::party_rides() {
    for (const obj_mainchara_board& piece : each<obj_mainchara_board>())
        if (piece.boat) return true;
    return false;
}

void obj_mainchara_board::emit_stink() {
    // `stinktimer` isn't counted while `stink` is off, because the test stops before it. A cloud
    // comes in every fifth frame.
    if (!stink || ++stinktimer % 5 != 0) return;
    // A stool may have been pushed away from the hidden piece, so the cloud rises from the block.
    const Ref<> source = stool ? Ref<>(stool) : Ref<>(this);
    const Ref<obj_board_marker> cloud =
        scr_board_marker(source->x + 16 + chance::whole(-8, 8), source->y + 2, spr_board_stink, 0, source->depth - 1, chance::whole(1, 6) == 1 ? 4 : 2);
    cloud->vspeed = -2;
    cloud->friction = 0.2;
    cloud->colour = merge_colour(rgb(94, 172, 55), rgb(48, 121, 11), chance::below(1));
    scr_doom(cloud, chance::whole(8, 12));
}

// Keeps the host's bubble off the middle of the player's piece. It may touch the edge: below his head, a long remark hides Duzazi.
void obj_mainchara_board::end_step() {
    if (!controlled) return;
    for (obj_couchwriter& bubble : each<obj_couchwriter>()) bubble.mustnt_hide = draw::Point{x + board::cell / 2, y + board::cell / 2};
}

void obj_mainchara_board::draw_bows() const {
    static constexpr draw::Point on_daroz[] = {{2, -6}, {-2, 0}, {8, -2}, {18, 0}}, on_others[] = {{6, -8}, {-4, 0}, {6, 0}, {18, 0}};
    static constexpr draw::Point second[] = {{4, -8}, {-4, -6}, {-4, -6}, {4, -6}};  // relative to the first
    // The tables are in the order of `facing`: down, right, up, left. Daroz facing right has his
    // first bow at (-2, 0) and the second at (-2 - 4, 0 - 6) = (-6, -6).
    const std::size_t way = static_cast<std::size_t>(facing);
    const draw::Point place = name == "daroz" ? on_daroz[way] : on_others[way];
    const auto bow = [&](double dx, double dy) {
        draw::sprite(spr_board_bow_small, 0, scr_even(x + place.x + dx), scr_even(y + place.y + dy), {2, 2, 0, colour, alpha});
    };
    // The bow drawn last covers the other: from behind that is the second one, otherwise the
    // first.
    const bool second_on_top = facing == facing::up;
    if (second_on_top) bow(0, 0);
    if (ribbon == 2) bow(second[way].x, second[way].y);
    if (!second_on_top) bow(0, 0);
}

void obj_mainchara_board::draw_button() const {
    const std::string name = scr_get_input_name(button::confirm);
    const double middle = x + board::cell / 2.0, top = y - 26;
    // A name that begins with a backslash and an asterisk stands for a picture of a button, chosen
    // by its third character. Other names are written out as text.
    if (name.starts_with("\\*")) return draw::sprite(scr_getbuttonsprite(name[2]), 0, middle - 12, top, {2, 2});
    const draw::Keep keep;
    scr_loc_set_draw_font("8bit");
    draw::state().align = draw::Align::centre;
    const Box shown = shown_part_of_board();
    const double half = draw::text_width(name) / 2 + 2;  // the names of some keys are long
    // The text is centred, so half its width is kept inside both edges. With the right edge at 500
    // and a half of 40, a middle of 480 becomes 460. If the text is wider than the board, the left
    // edge wins.
    draw_text_outline(std::max(shown.left + half, std::min(middle, shown.right - half)), top, name, colour::black, 2);
}

void obj_mainchara_board::draw() {
    draw_around_tuft();
    if (sleeping) {
        const double mark = name == "daroz" ? 1 : name == "duzazi" ? 2 : 0;
        const auto rise = [&](double to_x, double to_y) {
            // `sleepytimer` goes on counting during sleep, so the sine lets the letters bob by 2
            // pixels, about once in 25 frames.
            draw::sprite(spr_board_sleep, mark, to_x, scr_even(to_y + 2 * std::sin(sleepytimer / 4.0)), {2, 2});
        };
        rise(x, y - 32);
        rise(x + 12, y - 18);  // out of the head: a single letter would look like something to take
    }
    const bool bows_behind = facing == facing::down;
    if (ribbon > 0 && bows_behind) draw_bows();
    // Blinks until it can be hurt again: two frames shown, two hidden. While a scene protects it, `iframes` stands still, and it doesn't blink.
    const bool is_protected = iframes == iframes_before;
    // Has to follow the comparison above, which needs the value of the frame drawn before.
    iframes_before = iframes;
    // Red is just the mark for "hidden", since the sprite is drawn when the colour is white.
    // Counting down from 10, it turns red at 10, stays so at 9, and is white at 8 and 7.
    if (iframes <= 0 || is_protected) colour = colour::white;
    else if (iframes % 2 == 0) colour = colour == colour::white ? colour::red : colour::white;
    if (colour == colour::white) boardgrid ? draw_self_board(*this) : draw_self();
    if (ribbon > 0 && !bows_behind) draw_bows();
    if (lean_frames >= 30) draw_button();
    if (scr_debug()) draw_debug();
}
