// Four green blocks, each with a quarter of an X. The whole X can be photographed.
#include "board/camera.hpp"
#include "board/effects.hpp"
#include "board/levels/island/island.hpp"
#include "board/levels/remarks.hpp"
#include "board/props/block.hpp"
#include "board/props/plates.hpp"
#include "board/props/tree_gate.hpp"
#include "board/tools/camera_frame.hpp"
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "overworld/walking/followers.hpp"
#include "pictures/board.hpp"
#include "pictures/shapes.hpp"
#include "sounds/doors.hpp"

namespace {
// First cells of the quarters: upper left, upper right, lower left, lower right
constexpr draw::Point homes[] = {{4, 2}, {4, 5}, {7, 2}, {8, 4}};
constexpr int glide_frames = 15, puzzled_after = 360;  // frames
constexpr Colour yellow = rgb(255, 242, 0);
}  // namespace

struct obj_board_b2greenblock : Object<obj_board_b2greenblock, obj_pushableblock_board> {
    obj_board_b2greenblock() {
        sprite = spr_board_b2_greenblock;
        frame_speed = 0;
        lift = 0;
        blockedbyplayer = true;
    }
};

// The whole X: something to photograph.
struct obj_b2_greenxsolve : Object<obj_b2_greenxsolve, obj_board_parent> {
    obj_b2_greenxsolve() {
        mask = shape_cell;
        xscale = yscale = 1;
        visible = false;
    }
    void photographed() override {
        // The exchange sets the mark and tests its old value in one go, so a second photo of the X
        // neither counts nor brings the remark again.
        if (std::exchange(photod, true)) return;
        // finish() puts this object 16 pixels right of and below the first block's corner, so the
        // centre of the photo is 32 pixels in from that corner, both ways.
        take_uncounted_photo(x + 16, y + 16, 64);
        remark("daroz", {"That's going on the fridge.", "b2greenx_fridge"}, 80);
    }
};

struct obj_b2greenx : Object<obj_b2greenx, obj_board_event> {
    bool solved = false;
    FIELDS(solved)

    void create() override {
        Parent::create();
        lay_blocks();
    }
    void entered() override {
        // The bell is looked up on the first visit only; the reference is kept for later ones and
        // turns empty when finish() destroys the bell.
        if (visit == 1) find_bell();
        if (solved) {
            duzazi->follow = true;
            story = stroll();
            return;
        }
        // The side from which Daroz comes in decides where both wait: left of 320 they stand in
        // column 2 and look right, otherwise in column 9 and look left. The blocks start in
        // columns 4 to 8, between the two.
        const bool from_left = daroz->x < 320;
        duzazi->follow = false;
        scr_pathfind_to_point("daroz", from_left ? 2 : 9, 3, from_left ? facing::right : facing::left);
        scr_pathfind_to_point("duzazi", from_left ? 2 : 9, 5, from_left ? facing::right : facing::left);
        if (!was_explained) story = explain();
    }

    void shown() override {
        if (solved) return;
        // The count stands still while a conversation runs, and goes on from visit to visit
        // because nothing resets it. Since it is compared with ==, the hint comes once, on the
        // 360th quiet frame.
        if (story.over() && ++tries == puzzled_after) story = explain_puzzle();
        // Takes the bell's request back while reading it, so that one ring starts one glide and
        // not a new one on each frame.
        if (bell && std::exchange(bell->reset, false)) send_home();
        if (is_whole()) finish();
    }

    void left() override { duzazi->follow = true; }

private:
    // The index is also the picture frame and the quarter: 0 upper left, 1 upper right, 2 lower
    // left, 3 lower right. is_whole() depends on this order, so homes has to keep it too.
    Ref<obj_board_b2greenblock> blocks[4];
    Ref<obj_board_resettile> bell;
    bool was_explained = false;
    int tries = 0;  // frames

    void lay_blocks() {
        for (std::size_t i = 0; i < std::size(homes); i++) {
            const auto [to_x, to_y] = board_place(*this, homes[i].x, homes[i].y);
            blocks[i] = make<obj_board_b2greenblock>(to_x, to_y);
            blocks[i]->frame = static_cast<double>(i);
        }
        scr_board_gridreset();
    }
    void find_bell() {
        for (obj_board_resettile& it : each<obj_board_resettile>())
            if (it.extflag == "b2greenx") bell = it;
    }

    // True if Duzazi is a stool on this cell.
    static bool is_taken_by_stool(draw::Point home) {
        for (const obj_pushableblock_board& it : each<obj_pushableblock_board>())
            if (it.is_stool() && std::abs(it.x - board_tilex(home.x)) < 1 && std::abs(it.y - board_tiley(home.y)) < 1) return true;
        return false;
    }

    // Lets the blocks glide from wherever they are to their first cells. If a stool is on one of
    // these, its block stops one cell further right: (4, 2) becomes (5, 2). None of the four cells
    // to the right is another block's home, so two blocks can't end up on the same one.
    void send_home() {
        for (std::size_t i = 0; i < std::size(homes); i++) {
            const Ref<obj_board_b2greenblock> block = blocks[i];
            const double aside = is_taken_by_stool(homes[i]) ? board::cell : 0;
            scr_lerpvar(block, &Instance::x, block->x, board_tilex(homes[i].x) + aside, glide_frames, ease::quad, ease::out);
            scr_lerpvar(block, &Instance::y, block->y, board_tiley(homes[i].y), glide_frames, ease::quad, ease::out);
        }
        // One frame more than the glide, 16 instead of 15, so that the grid is reset when the
        // blocks have arrived and not while they are between cells.
        scr_script_delayed(this, glide_frames + 1, [this] {
            for (const Ref<obj_board_b2greenblock>& block : blocks) block->jello = true;  // so that a piece in its place can walk out
            scr_board_gridreset();
        });
    }

    // Measures from the first block and not from fixed cells, so the X may be put together
    // anywhere. For block 3, 3 % 2 and 3 / 2 are both 1: it has to be one cell right and one cell
    // down. A block that isn't idle, or is more than a pixel off, spoils the whole.
    bool is_whole() const {
        for (int i = 0; i < 4; i++) {
            const Ref<obj_board_b2greenblock>& block = blocks[i];
            const double x_wanted = blocks[0]->x + (i % 2) * board::cell, y_wanted = blocks[0]->y + (i / 2) * board::cell;
            if (block->con != obj_pushableblock_board::idle || std::abs(block->x - x_wanted) > 1 || std::abs(block->y - y_wanted) > 1) return false;
        }
        return true;
    }

    // Runs once, because shown() returns early as soon as solved is set. The bell comes last, as
    // the method ends there if none was found.
    void finish() {
        solved = true;
        snd_play(snd_solved);
        for (const Ref<obj_board_b2greenblock>& block : blocks) block->blocked = true;
        make<obj_b2_greenxsolve>(blocks[0]->x + 16, blocks[0]->y + 16)->active = true;
        if (!bell) return;
        board_puff(bell->x, bell->y, yellow);
        bell->destroy();
    }

    static Sequence stroll() {
        co_await frames(14);
        scr_pathfind_to_point("daroz", chance::whole(1, 3), chance::whole(1, 6), facing::down);
    }

    Sequence explain() {
        co_await frames(10);
        was_explained = true;  // not earlier: if the party turns round at once, it hears this another time
        co_await said("daroz", {"Those are some weird looking blocks.", "b2greenx_weird"}, 60);
        // Without Darud the remark is left out, but the pause of 60 frames after it stays.
        if (darudhere()) remark("darud", {"Those are no ordinary blocks! This room presents a challenge!", "b2greenx_challenge"}, 60);
        co_await frames(60);
        co_await said("duzazi", {"Oh, I think you can push these blocks around.", "b2greenx_push"}, 60);
        if (darudhere()) remark("darud", {"See? He gets it!", "b2greenx_gets_it"}, 60);
    }
    static Sequence explain_puzzle() {
        co_await said("duzazi", {"Together they'd be an X! And the bell puts them back!", "b2greenx_together"}, 120);
        remark("daroz", {"Nothing's locked, though. We can just walk on.", "b2greenx_walk_on"}, 100);
    }
};
