// A floating sign, "Under construction", which stops the raft. While the host is away Daroz throws one aside, and then all of them let the raft pass.
#include "board/camera.hpp"
#include "board/effects.hpp"
#include "board/layers.hpp"
#include "board/levels/island/island.hpp"
#include "board/levels/remarks.hpp"
#include "board/props/raft.hpp"
#include "board/text_box.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "engine/chance.hpp"
#include "pictures/board.hpp"
#include "show/bubbles.hpp"
#include "sounds/carrying.hpp"

namespace {
// The throw carries the sign four cells sideways, and over_head is how far above Daroz it hangs
// while he holds it.
constexpr double throw_distance = 4 * board::cell, over_head = 24;
const Talk keep_out = {"b2sign_keep_out", {"UNDER CONSTRUCTION^1! KEEP OUT!"}};
}  // namespace

struct obj_board_b2_watersign : Object<obj_board_b2_watersign, obj_board_interactable> {
    bool grabbed = false;
    bool decor = false;  // one has been thrown: it doesn't stop the raft any more
    FIELDS(grabbed, decor)

    obj_board_b2_watersign() {
        sprite = spr_board_watersign;
        depth = layer::board_things;
    }
    void create() override {
        frame = chance::whole(0, 1);
        siner = chance::whole(0, 5);
        // The raft is stopped by this separate solid, not by the sign itself. The sign owns it:
        // destroyed() removes it with the sign, and be_thrown() removes it early while the sign
        // stays.
        boatsolid = make<obj_board_boatsolid>(x, y);
    }
    void addressed() override {
        // Assigning a new Sequence would replace a running one, so a sign can only be read again
        // after the last reading has ended.
        if (global::interact == 0 && !decor && story.over()) story = be_read();
    }
    void step() override {
        // A running story is left to finish first, because its end frees the player and gives the
        // raft its updateplayerdepth back.
        if (ice_is_known() && story.over()) return destroy();  // the signs aren't needed any more
        story.step();
    }
    void destroyed() override {
        if (boatsolid) boatsolid->destroy();
    }
    void draw() override {
        // The counter only advances while the sign is active and not grabbed, so the bob pauses in
        // Daroz's hands and goes on from the same phase. The swing is 2 up and down, and one full
        // wave takes about 100 draws (2 pi times 16).
        const double bob = active && !grabbed ? 2 * std::sin(++siner / 16.0) : 0;
        draw::sprite(sprite, frame, scr_even(x), scr_even(y - 4 + bob), {2, 2});
    }

private:
    Sequence be_read() {
        hold_player(*this);
        co_await bw_say(keep_out);
        if (darudhere()) {
            co_await frames(3);
            free_player(*this);
            co_return;
        }
        remark("daroz", {"Hey, he's not here. Now's our chance.", "b2sign_chance"}, 90);
        while (exists<obj_couchwriter>() && !button1_p() && !button3_h()) co_await frames(1);
        // The wait above also ends on a button, so the remark may still be up here and has to be
        // removed.
        destroy_all<obj_couchwriter>();
        co_await be_thrown();
        free_player(*this);
        while (board_idle()) co_await frames(1);
        // The player is already free during this wait and may have moved on. The closing remarks
        // are dropped if the camera is shifting up by then.
        if (the<obj_board_camera>()->shift == Shift::up) co_return;
        remark("daroz", {"There. Sign's gone.", "b2sign_gone"}, 80);
        co_await frames(40);
        remark("duzazi", {"So THAT is what you meant by a chance...", "b2sign_meant"}, 80);
    }

    // Runs inside be_read(), which holds the player before it and frees the player after it.
    Sequence be_thrown() {
        const Ref<obj_mainchara_board> daroz = board_piece("daroz");
        const Ref<obj_board_boat> raft = the<obj_board_boat>();
        // There may be no raft, so each use of it is checked. The flag is off for the length of
        // the throw.
        if (raft) raft->updateplayerdepth = false;
        daroz->fun = 1;
        co_await frames(15);
        grabbed = true;
        snd_play(snd_grab);
        daroz->sprite = daroz->carry_sprite(facing::up);
        x = daroz->x, y = daroz->y - over_head;
        depth = daroz->depth - 1;
        // Left is preferred, unless the sign would land left of column 2. From column 6 it lands
        // on column 2 and goes left; from column 5 it would reach column 1, so it goes right to
        // column 9.
        const bool to_left = x - throw_distance >= board_tilex(2);
        co_await frames(10);
        daroz->sprite = daroz->carry_sprite(to_left ? facing::left : facing::right);
        co_await frames(5);
        snd_play(snd_throw);
        const double to_x = daroz->x + (to_left ? -throw_distance : throw_distance), to_y = board::round_to_cell(daroz->y);
        scr_jump_to_point_board(this, to_x, to_y, 12, 16);
        co_await frames(1);
        daroz->sprite = daroz->walk_sprite(to_left ? facing::left : facing::right);
        // Together with the single frame before the sprite change this makes 16, the same number
        // the jump was given.
        co_await frames(15);
        x = to_x, y = to_y;
        depth = layer::board_things;
        daroz->fun = 0;
        snd_play(snd_put_down, 1, 0.6);
        grabbed = false;
        if (raft) raft->updateplayerdepth = true;
        // This covers every sign, the thrown one included. They stay as scenery, but can't be read
        // and no longer hold a solid.
        for (obj_board_b2_watersign& sign : each<obj_board_b2_watersign>()) {
            sign.decor = true;
            if (sign.boatsolid) sign.boatsolid->destroy();
        }
    }

    Sequence story;
    Ref<obj_board_boatsolid> boatsolid;
    int siner = 0;
};

void put_sign_into_river(double x, double y) { make<obj_board_b2_watersign>(x, y); }
