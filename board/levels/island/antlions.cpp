// Four antlions under the sand. Once all of them have been photographed, and the red one too, they dance.
#include "board/enemies/antlion.hpp"
#include "board/layers.hpp"
#include "board/levels/remarks.hpp"
#include "board/screen_event.hpp"
#include "board/tools/camera_frame.hpp"
#include "core/globals.hpp"
#include "core/timed.hpp"
#include "engine/chance.hpp"
#include "flags/board.hpp"
#include "pictures/island_photos.hpp"
#include "show/bubbles.hpp"

namespace {
// Runs the antlions' screen through one coroutine at a time, held in story. entered() starts
// roam(), which puts out four antlions to be photographed, or dance() if is_happy is set already.
// roam() polls have_all() and goes over into dance() by itself, so the party needn't come back for
// it. was_photographed carries the progress from visit to visit, while the antlions are made anew.
// Meanwhile shown() watches the camera's frame for a photo that missed the red one.
constexpr draw::Point places[] = {{2, 3}, {2, 5}, {8, 4}, {5, 4}};
constexpr int directions[] = {45, 15, 33, 66};
constexpr double circle = 24;
constexpr draw::Point left_ring{96, 112}, right_ring{224, 112};  // on the screen
}  // namespace

struct obj_b2_antlionroom : Object<obj_b2_antlionroom, obj_board_event> {
    void entered() override { story = is_happy ? dance() : roam(); }
    void shown() override {
        look_at_photos();
        if (timer == 1) duzazi->follow = true;
        if (timer != 8) return;
        scr_pathfind_to_point("daroz", chance::one_of({1, 10}), 1, facing::down);
        daroz->sleepy = true;
    }
    // dance() has no end of its own; dropping the coroutine here is what stops it.
    void left() override { story = {}; }

private:
    std::array<bool, 4> was_photographed{};
    std::array<Ref<obj_board_antlion>, 4> antlion;
    bool is_happy = false, has_seen_red = false, was_taken = false;

    // If the player has seen the red antlion but photographed another one, Daroz tells that it doesn't count. Its POINTs look as if it did.
    void look_at_photos() {
        // Only ever set, so one sighting is enough even if the red one is gone when the photo is
        // judged.
        for (const obj_board_antlion& it : each<obj_board_antlion>()) has_seen_red = has_seen_red || it.special;
        const Ref<obj_board_playercamera> frame = the<obj_board_playercamera>();
        // While the frame exists, its state is only noted; the photo is judged once the frame has
        // gone.
        if (frame) return void(was_taken = frame->picturetaken && !frame->special);
        // The exchange stands first so that a photo is used up even when a later condition keeps
        // Daroz silent. One photo can't bring two remarks.
        if (!std::exchange(was_taken, false) || !has_seen_red || global::flag[flag_antlion_photo] == 1 || exists<obj_couchwriter>()) return;
        remark("daroz", {"Missed. The RED one counts.", "antlions_missed"}, 60);
    }

    Sequence roam() {
        for (std::size_t i = 0; i < 4; i++) {
            antlion[i] = instance_create_board<obj_board_antlion>(places[i].x, places[i].y);
            antlion[i]->active = true;
            // A random quarter turn on top of a fixed slant, such as 15 + 90 * 2 = 195, so none of
            // them sets out straight along an axis.
            antlion[i]->direction = directions[i] + 90 * chance::whole(0, 3);
            antlion[i]->photod = was_photographed[i];
        }
        while (!have_all()) co_await frames(1);
        // Set before the antlions have gone below: if the party leaves during that wait, the next
        // visit begins with the dance.
        is_happy = true;
        for (const Ref<obj_board_antlion>& it : antlion) it->hide = true;
        while (std::ranges::any_of(antlion, [](const Ref<obj_board_antlion>& it) { return it->con != obj_board_antlion::stays_below; })) co_await frames(1);
        for (const Ref<obj_board_antlion>& it : antlion) it->destroy();
        co_await dance();
    }

    bool have_all() {
        int count = 0;
        // Stores and counts in one go. A mark once set stays, and its antlion isn't asked again.
        for (std::size_t i = 0; i < 4; i++) count += was_photographed[i] = was_photographed[i] || antlion[i]->photod;
        return count == 4 && global::flag[flag_antlion_photo] == 1;
    }

    Sequence dance() {
        co_await frames(8);
        for (std::size_t i = 0; i < 4; i++) {
            antlion[i] = instance_create_board<obj_board_antlion>(5, 4);
            antlion[i]->con = obj_board_antlion::rises;
            antlion[i]->photod = antlion[i]->active = true;
            // Gives -2, -6, -10 and -14, so the four are four frames apart.
            antlion[i]->timer = -2 - 4 * static_cast<int>(i);
        }
        for (int now = 0;; now++) {
            for (std::size_t i = 0; i < 4; i++) {
                // Each ring has two antlions 3 radians apart, nearly opposite each other, and the
                // right ring turns the other way. A round takes about 50 frames (8 * 2 pi).
                const double angle = (i < 2 ? 1 : -1) * (now / 8.0 + (i % 2 ? 3 : 0));
                const draw::Point ring = i < 2 ? left_ring : right_ring;
                antlion[i]->x = board_tilex(0) + ring.x + circle * std::sin(angle);
                antlion[i]->y = board_tiley(0) + ring.y + circle * std::cos(angle);
            }
            if (now % 30 == 29) throw_heart(left_ring);
            if (now % 30 == 14) throw_heart(right_ring);
            co_await frames(1);
        }
    }

    static void throw_heart(draw::Point from) {
        const Ref<obj_board_marker> heart =
            scr_board_marker(board_tilex(0) + from.x, board_tiley(0) + from.y, spr_board_small_heart, 0, layer::out_of_the_screen);
        heart->vspeed = -4;
        heart->friction = 0.2;
        heart->camkill = true;
        // Blinks twice before the heart is removed at 23.
        for (const auto& [when, is_seen] : {std::pair{15, false}, {17, true}, {19, false}, {21, true}}) scr_delay_var(heart, &Instance::visible, is_seen, when);
        scr_doom(heart, 23);
    }
};
