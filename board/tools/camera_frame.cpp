/*
 * Runs a photo from aiming to putting away. aim() moves the frame, take_picture() starts click(),
 * and look_at_all() lets pieces pose and calls photographed() on the other things inside. A
 * subject may answer with take_special_photo(), which finds the live frame and marks it; that mark
 * decides whether click() ends in put_away() or goes on to show_photo(). put_away() is the way out
 * at each stage: it restores the poses that click() recorded, frees Rova and writes the flag.
 */
#include "board/tools/camera_frame.hpp"

#include "board/camera.hpp"
#include "board/console.hpp"
#include "board/effects.hpp"
#include "board/grey.hpp"
#include "board/moves.hpp"
#include "board/points.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "core/storage.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "cutscene/host/darud.hpp"
#include "flags/board.hpp"
#include "flags/show.hpp"
#include "pictures/board.hpp"
#include "pictures/board_pieces.hpp"
#include "show/bubbles.hpp"
#include "sounds/board.hpp"
#include "sounds/board_screens.hpp"
#include "sounds/stage.hpp"

namespace {

constexpr double half_cell = board::cell / 2.0;
// Counted from the button: closing starts at 1 and takes 4 frames, the look comes at 5, reopening
// starts at 8 and takes 3, and the click ends at 21, or at 61 for a special photo.
constexpr int frames_to_close = 4, frame_to_open = 8, frames_to_reopen = 3, frame_of_end = 21, frame_of_photo = 61;
// Frames. `photo_hangs` counts from the photo's appearance, the others from 15 frames later.
constexpr int photo_hangs = 20, photo_flies = 5, photo_shines = 20, stars_end = 36, photo_sinks = 50, photo_ends = 56;

void throw_star(double x, double y, double direction, double speed, double friction, int lifetime, double depth) {
    const Ref<obj_board_marker> star = scr_board_marker(x, y, spr_board_startransition, 0, depth);
    star->frame = chance::whole(0, 3);
    star->direction = direction, star->speed = speed, star->friction = friction;
    scr_doom(star, lifetime);
}

}  // namespace

void obj_board_playercamera::create() { snd_play(snd_board_heal, 1, 1.5); }

void obj_board_playercamera::step() {
    if (!rova) {
        rova = board_piece("rova");
        rova->canfreemove = false;
    }
    // This comes before the stages, so a hit on Rova or a busy board ends the photo even after the
    // click. A flag from be_special() is still written by put_away() then.
    if (!board_idle() || rova->iframes > 0) return put_away();
    if (con == aims && global::interact == 0) aim();
    else if (con == clicks) click();
    else if (con == shows) show_photo();
}

void obj_board_playercamera::aim() {
    const bool pressed[] = {down_h(), right_h(), up_h(), left_h()};
    const double dx[] = {0, half_cell, 0, -half_cell}, dy[] = {half_cell, 0, -half_cell, 0};
    for (int way = 0; way < 4 && controllable; way++) {
        // (way + 2) % 4 is the opposite direction, and holding both counts as neither. A released
        // direction is -1, so the first held frame gives 0 and moves at once; after that 2, 4 and
        // so on move it, half a cell every second frame.
        held[way] = pressed[way] && !pressed[(way + 2) % 4] ? held[way] + 1 : -1;
        if (held[way] < 0 || held[way] % 2 != 0) continue;
        x += dx[way], y += dy[way];
        snd_restart(snd_board_blip, 0.5, way == facing::down || way == facing::left ? 1.1 : 1.2);
    }
    // Also for a frame that a scene steers, hence before the test of controllable.
    stay_on_board();
    if (!controllable) return;
    if (button2_p()) return put_away();
    if (button1_p()) take_picture();
}

std::vector<Flag> special_photos() {
    std::vector<Flag> taken;
    for (const Flag it : {flag_photos + 0, flag_photos + 1, flag_photos + 2, flag_antlion_photo})
        if (global::flag[it] == 1) taken.push_back(it);
    return taken;
}

static void host_counts_photos() {
    static const Text first{"You got SPECIAL PHOTO!#Just 2 more!!!", "photo_special_1"}, second{"Another SPECIAL PHOTO!#Just 1 more!!!", "photo_special_2"},
        third{"Three SPECIAL PHOTOs!#Head back to RAZAZERE SHRINE...", "photo_special_3"},
        fourth{"A FOURTH SPECIAL PHOTO?!#Unbelievable!!!", "photo_special_4"};
    if (global::flag[flag_host_is_away] == 1) {
        constexpr Text kept{"What a special photo! I'll keep it safe for you!", "photo_special_kept"};
        scr_couchtalk(kept(), "duzazi", obj_couchwriter::same_speaker, 120);
        return;
    }
    const std::size_t taken = special_photos().size();
    // The flag of the new photo is already 1 here, so the second photo finds 2. Counts other than
    // 2 to 4 fall back on the first remark.
    const Text& remark = taken == 2 ? second : taken == 3 ? third : taken == 4 ? fourth : first;
    for (obj_actor_darud& host : each<obj_actor_darud>()) host.bounce = 1;
    scr_couchtalk(remark(), "darud", obj_couchwriter::same_speaker, 120);
}

Instance::Box shown_part_of_board() {
    if (const Ref<obj_b3bs_console> it = the<obj_b3bs_console>())  // its television may show less, or another part
        return {it->gscreenx, it->gscreeny, it->gscreenx + it->gscreenw, it->gscreeny + it->gscreenh};
    const auto [left, top] = board::corner();
    return {left, top, left + board::width, top + board::height};
}
void obj_board_playercamera::stay_on_board() {
    const Box shown = shown_part_of_board();
    // std::clamp needs a lower bound that isn't above the upper one, so the frame must not be
    // larger than the shown part.
    x = std::clamp(x, shown.left, shown.right - camwidth * board::cell);
    y = std::clamp(y, shown.top, shown.bottom - camheight * board::cell);
}

void obj_board_playercamera::take_picture() {
    // step() runs one branch, so after a press in aim() the first click() comes a step later, with
    // timer 1.
    con = clicks;
    timer = 0;
    picturetaken = true;
    snd_play(snd_camera_flash);
}

void obj_board_playercamera::click() {
    timer++;
    if (timer == 1) {
        // Recorded before look_at_all() changes sprites. Setting fun to 1 is also a mark: if
        // put_away() finds 0, something has let go of the piece in between, and the old pose is
        // not restored.
        for (obj_mainchara_board& piece : each<obj_mainchara_board>()) {
            poses.push_back({piece, piece.fun, piece.sprite});
            piece.fun = 1;
        }
        saves = true;
        scr_lerpvar(this, &obj_board_playercamera::rectprog, 0, 1, frames_to_close);
    }
    if (timer == frame_of_look) look_at_all();
    if (timer == frame_to_open) {
        scr_lerpvar(this, &obj_board_playercamera::rectprog, 1, 0, frames_to_reopen);
        rova->canfreemove = false;
    }
    // be_special() has to come before this frame, or the camera is already put away.
    if (!special && timer == frame_of_end) put_away();
    if (special && timer == frame_of_photo) {
        con = shows;
        timer = 0;
        hang_up_photo();
    }
}

void obj_board_playercamera::look_at_all() {
    // Four pixels are left out on each side, so a thing that barely reaches into the frame isn't
    // photographed.
    const double right = x + camwidth * board::cell - 4, bottom = y + camheight * board::cell - 4;
    for (const Ref<obj_board_parent>& it : all_in_rectangle<obj_board_parent>(x + 4, y + 4, right, bottom, Precise::box)) {
        const Ref<obj_mainchara_board> piece = it.as<obj_mainchara_board>();
        if (piece && (piece->name == "duzazi" || (piece->poses_for_photos && !piece->grab))) {
            piece->facing = facing::down;
            piece->sprite = piece->dsprite_item;
        }
        // An earlier photographed() may have destroyed this one.
        if (it && !piece) it->photographed();
    }
    // Asked after the loop, because photographed() is what can make the photo special. Otherwise
    // the old grey region goes, and one of the frame's size takes its place.
    if (special) return;
    destroy_all<obj_board_grayregion>();
    const Ref<obj_board_grayregion> grey = make<obj_board_grayregion>(x, y);
    grey->xscale = camwidth * board::cell, grey->yscale = camheight * board::cell;
}

void obj_board_playercamera::hang_up_photo() {
    const double middle_x = x + camwidth * half_cell, middle_y = y + camheight * half_cell;
    photo = scr_board_marker(middle_x, middle_y, spr_board_photo, 0, depth + 1);
    for (int i = 0; i < 16; i++) throw_star(middle_x, middle_y, 22.5 * i, 20, 0.1, 15, depth + 1);
}

// Rova holds the photo up, and it shines.
void obj_board_playercamera::show_photo() {
    // Fifteen frames are taken off, so the flight at 5 begins when timer is 20, and the end at 56
    // is timer 71.
    const int shown = ++timer - (photo_hangs - photo_flies);
    if (shown == photo_flies) {
        rova->facing = facing::down;
        rova->fun = 1;
        rova->sprite = rova->dsprite_item;
        rova->frame = 0;
        const Box shown = shown_part_of_board();
        const double half = photo->width() / 2, over_rova = std::clamp(rova->x + half_cell, shown.left + half, shown.right - half);
        scr_lerpvar(photo, &Instance::x, photo->x, over_rova, photo_flies, ease::quad, ease::in);
        scr_lerpvar(photo, &Instance::y, photo->y, rova->y - photo->height() / 2, photo_flies, ease::quad);
    }
    if (shown == photo_shines) snd_play(snd_board_start);
    // Eight pairs of opposite stars, at 20, 22 and so on to 34. Each pair is turned by 20 degrees:
    // 0 and 180, then 20 and 200, and 140 and 320 at last.
    if (shown >= photo_shines && shown < stars_end && shown % 2 == 0)
        for (const int side : {0, 180}) throw_star(photo->x, photo->y, 10 * (shown - photo_shines) + side, 5, 0.25, chance::whole(13, 16), depth + 2);
    if (shown == photo_sinks) {
        photo->depth = rova->depth;
        scr_lerpvar(photo, &Instance::y, photo->y, photo->y + 30, photo_ends - photo_sinks, ease::quad);
    }
    if (shown == photo_ends) put_away();
}

void pay_for_photo(obj_board_parent& subject, int points) {
    // std::exchange() sets the mark and gives back the old one, so a second call for the same
    // subject makes nothing.
    if (!std::exchange(subject.photod, true)) make<obj_board_pointsGetDisplay>(centerx(subject), centery(subject))->amount = points;
}

static void take_photo(int flag, double x, double y, double radius) {
    constexpr int pause = 10;
    const Ref<obj_board_playercamera> frame = the<obj_board_playercamera>();
    if (!frame) return;
    // Marks the frame at once, because look_at_all() reads special as soon as its loop is over;
    // only the glitter waits. If several subjects of one photo get here, the flag of the last one
    // counts, also when it is 0.
    frame->be_special(flag);
    scr_script_delayed(frame, pause, [x, y, radius] { make<obj_board_perfumefountainphotoeffect>(x, y)->mydist = radius; });
}

void take_special_photo(Flag mark, double x, double y, double radius) { take_photo(mark.number, x, y, radius); }
void take_uncounted_photo(double x, double y, double radius) { take_photo(0, x, y, radius); }

void obj_board_playercamera::put_away() {
    for (const Pose& pose : poses) {
        if (!pose.who) continue;
        const bool acts_on = pose.who->fun != 0;  // false: its scene has ended since the photo
        pose.who->fun = acts_on ? pose.fun : 0;
        pose.who->sprite = acts_on ? pose.sprite : pose.who->walk_sprite(pose.who->facing);
    }
    if (photo) photo->destroy();
    if (rova) {
        rova->fun = 0;
        // While hurttimer runs, her movement stays as it is.
        if (rova->hurttimer <= 0) rova->canfreemove = true;
    }
    if (flagtoset != 0) {
        // Written before the host speaks, because the remark depends on the number of flags.
        global::flag[Flag(flagtoset)] = 1;
        host_counts_photos();
    }
    destroy();
}

void obj_board_playercamera::draw() {
    const draw::Keep keep;
    const double width = camwidth * board::cell, height = camheight * board::cell;
    if (rectprog > 0) {
        draw::state().colour = colour::white;
        const double w = scr_even(width / 2 * rectprog), h = scr_even(height / 2 * rectprog);
        draw::rectangle(x, y, x + width - 1, y + h - 1);
        draw::rectangle(x, y + height - h, x + width - 1, y + height - 1);
        draw::rectangle(x, y, x + w - 1, y + height - 1);
        draw::rectangle(x + width - w, y, x + width - 1, y + height - 1);
    }
    const draw::Look twice{2, 2, 0, colour::white, 1};
    if (con != shows) {
        const auto corner = [&](int frame, double column, double row) {
            draw::sprite(spr_board_playercamera, frame, x + column * board::cell, y + row * board::cell, twice);
        };
        for (int i = 1; i < camwidth - 1; i++) corner(1, i, 0), corner(6, i, camheight - 1);
        for (int i = 1; i < camheight - 1; i++) corner(3, 0, i), corner(4, camwidth - 1, i);
        corner(0, 0, 0), corner(2, camwidth - 1, 0), corner(5, 0, camheight - 1), corner(7, camwidth - 1, camheight - 1);
    }
    if (saves) keep_picture();
    // The count comes last in the test, so it runs just while the player aims: 15 frames with
    // arrows, 15 without.
    if (con != aims || !controllable || blink++ % 30 >= 15) return;
    const auto arrow = [&](double at_x, double at_y, double angle) {
        draw::sprite(spr_board_playercamera_arrow, 0, scr_even(at_x), scr_even(at_y), {2, 2, angle, colour::white, 1});
    };
    arrow(x - 12, y + height / 2, 270);
    arrow(x + width + 12, y + height / 2, 90);
    arrow(x + width / 2, y - 12, 180);
    arrow(x + width / 2, y + height + 12, 0);
}

// Saves the photo as a file beside the saved games.
void obj_board_playercamera::keep_picture() {
    saves = false;
    draw::Surface seen, photo(camwidth * board::cell, camheight * board::cell);
    draw::copy_frame(seen);
    {
        const draw::Onto onto(photo);
        // Shifts the copy so that the frame's corner falls on 0, 0: with the view at 100 and x at
        // 164 it is drawn at -64.
        draw::surface(seen, camerax() - x, cameray() - y);  // a closet's board lies far from the room's corner
    }
    draw::save_png(photo, global::savepath + "vacationmemories.png");
}
