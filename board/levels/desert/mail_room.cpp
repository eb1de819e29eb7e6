// The host's mail room, which should hold ten years of letters from his fans. A pushed rock reveals the stairs to it (rock_secret.hpp).
#include "board/camera.hpp"
#include "board/layers.hpp"
#include "board/levels/desert/rock_secret.hpp"
#include "board/levels/remarks.hpp"
#include "board/levels/walks.hpp"
#include "board/props/tree_gate.hpp"
#include "board/warps.hpp"
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "cutscene/host/darud.hpp"
#include "flags/board.hpp"
#include "overworld/walking/followers.hpp"
#include "pictures/pyramids.hpp"
#include "show/bubbles.hpp"
#include "show/tv_room.hpp"
#include "sounds/board_screens.hpp"
#include "sounds/carrying.hpp"

// --- Its door: a wall until it is open ---------------------------------------------------------------------------------------------

struct obj_board_maildoor : Object<obj_board_maildoor, obj_board_parent> {
    // Turns true when the opening has ended, not when open() is called.
    bool is_open = false;
    FIELDS(is_open)

    obj_board_maildoor() {
        sprite = spr_board_maildoor;
        depth = layer::board_things;
    }
    void create() override {
        mysolid = make<obj_board_solid>(x, y);
        // The doorway is two cells wide, so one solid is stretched over both.
        mysolid->xscale = 2;
    }
    // Sound and picture start at once, but the door stays a wall for the ten frames of its
    // opening, so that nobody walks through it half open.
    void open() {
        constexpr int frames_to_open = 10;
        scr_lerpvar(this, &Instance::frame, 0, 3, frames_to_open, ease::quad);
        snd_play(snd_board_switch);
        snd_play_delay(this, snd_put_down, frames_to_open);
        scr_script_delayed(this, frames_to_open, [this] {
            is_open = true;
            if (mysolid) mysolid->destroy();
            // Must follow the removal of the solid, or the grid would be rebuilt with the doorway
            // still blocked.
            scr_board_gridreset();
        });
    }

private:
    Ref<obj_board_solid> mysolid;
};

// --- In front of it -------------------------------------------------------------------------------------------------------------------

struct obj_b1mailroom_intro : Object<obj_b1mailroom_intro, obj_board_event> {
    // con goes from outside to went_up when the party first leaves through the door, and to
    // came_back on its return. Leaving in another direction ends in over, from any state.
    enum { outside, went_up, came_back, over };

    void entered() override {
        // Heard once at most: left() moves con on from outside whichever way the party goes.
        if (con == outside) story = announce();
        if (con != went_up) return;
        con = came_back;
        duzazi->follow = true;
        // Kept apart from story, because left() may clear story while the two on the couch are
        // still talking.
        comfort = comfort_host();
    }
    void end_step() override { comfort.step(); }  // on the couch, wherever the party goes meanwhile

    void shown() override {
        if (con == came_back && timer == 15) {
            daroz->sleepy = true;
            scr_play_daroz_recording(walk_of("down 46"));
        }
        if (con != outside) return;
        // Duzazi must stop following before he is sent to a place of his own. He and Daroz then
        // line up side by side in front of the door, at columns 6 and 5, a few frames apart.
        if (timer == 1) duzazi->follow = false;
        if (timer == 8) {
            daroz->sleepy = true;
            scr_pathfind_to_point("daroz", 5, 1.5, facing::up);
        }
        if (timer == 14) scr_pathfind_to_point("duzazi", 6, 1.5, facing::up);
    }

    void left() override {
        // Up is the way through the door. Going up again later leaves con as it is, so the
        // comforting isn't repeated.
        if (the<obj_board_camera>()->shift == Shift::up) {
            if (con == outside) global::flag[flag_mail_room] = mail_room_is::seen;
            con = con == outside ? went_up : con;
            return;
        }
        const Ref<obj_b1pushpyramid> stairs = the<obj_b1pushpyramid>();
        if (con == outside) {
            // Written only if the party never went in; after a visit the flag keeps the value
            // seen.
            global::flag[flag_mail_room] = mail_room_is::passed_by;
            if (stairs) stairs->abandoncon = obj_b1pushpyramid::begins;
        }
        if (stairs && stairs->maildoor) stairs->maildoor->destroy();  // the stairs are gone for good
        con = over;
        // announce() ends by opening the door, which has just been destroyed, so it must not run
        // on.
        story = {};
    }

private:
    Sequence comfort;
    Sequence announce() {
        co_await hurried(14);
        remark("darud", {"Behind this door: TEN YEARS#of fan mail! All for ME!", "b1mail_ten_years"}, 121);
        co_await frames(30);
        co_await hurried(90);
        remark("darud", {"Here comes the AVALANCHE!", "b1mail_open"}, 60);
        co_await hurried(30);
        the<obj_board_maildoor>()->open();
    }

    Sequence comfort_host() {
        co_await frames(15);
        // A local of the coroutine, so it lives until both have spoken or the sequence is dropped.
        const KeptPoses kept;
        daroz_real->fun = 1;
        daroz_real->sprite = daroz_real->rsprite;
        co_await said("daroz", {"I never got fan mail, either.", "b1mail_never"}, 90);
        duzazi_real->fun = 1;
        duzazi_real->sprite = duzazi_real->lsprite;
        co_await said("duzazi", {"I could write you some! With stickers!", "b1mail_stickers"}, 90);
        scr_resetgameshowcharacter("daroz");
        scr_resetgameshowcharacter("duzazi");
    }
};

// --- Inside -------------------------------------------------------------------------------------------------------------------------------

struct obj_b1mailroom : Object<obj_b1mailroom, obj_board_event> {
    double fadealpha = 0;  // 0 to 1: how dark the room has become; it stays dark
    FIELDS(fadealpha)

    obj_b1mailroom() {
        visible = true;
        depth = layer::board_marks;
    }

    void entered() override {
        // left() makes the same test, so the pause of the music here and its resumption there stay
        // a pair.
        if (visit > 1) return;
        is_held = true;
        snd_pause(global::currentsong[1]);
        story = no_mail();
    }

    void shown() override {
        if (!is_held) return;
        // Repeated while the party is held, so a piece that is turned or freed in between is put
        // right again.
        for (obj_mainchara_board& piece : each<obj_mainchara_board>()) {
            piece.canfreemove = false;
            piece.facing = facing::up;
        }
    }

    void left() override {
        if (visit > 1) return;
        snd_resume(global::currentsong[1]);
        swell_up();
    }

    void draw() override {
        if (fadealpha <= 0) return;
        const auto [left, top] = board_place(*this, 0, 0);
        const draw::Keep keep;
        draw::state().colour = rgb(99, 35, 35);
        draw::state().alpha = fadealpha;
        // Three rectangles cover the room except for the doorway, columns 5 and 6 of the bottom
        // row. They must not overlap: where two half-transparent ones met, the colour would be
        // darker. The -1 keeps them apart, as a rectangle includes its last pixel.
        constexpr double last_row = 7 * board::cell, door = 5 * board::cell, behind_door = 7 * board::cell;
        draw::rectangle(left, top, left + board::width - 1, top + last_row - 1);
        draw::rectangle(left, top + last_row, left + door - 1, top + board::height - 1);
        draw::rectangle(left + behind_door, top + last_row, left + board::width - 1, top + board::height - 1);
    }

private:
    bool is_held = false;
    // Serves both as the time a line stays and as the wait after it, so the next line doesn't cut
    // it off.
    static constexpr int frames_a_remark = 150;

    // Without the bounce of other remarks, which would bring him back to his full height.
    static void mutter(const Text& text) { scr_couchtalk(text(), "darud", obj_couchwriter::same_speaker, frames_a_remark); }

    // Four of the five lines are followed by a shrink, and the room darkens during the third. The
    // pieces are released at the end.
    Sequence no_mail() {
        co_await frames(10);
        mutter({"Huh.", "b1mail_huh"});
        co_await hurried(frames_a_remark);
        shrink();
        mutter({"There's... no mail.", "b1mail_no_mail"});
        co_await hurried(frames_a_remark);
        shrink();
        // Sets 0.2 after 10 frames, 0.4 after 20, and so on up to 1 after 50.
        for (int i = 1; i <= 5; i++) scr_delay_var(this, &obj_b1mailroom::fadealpha, 0.2 * i, 10 * i);
        mutter({"Get rid of this room!#We don't need it!", "b1mail_rid"});
        co_await hurried(frames_a_remark);
        shrink();
        mutter({"So we haven't gotten any mail!#That's fine! It's FINE!", "b1mail_fine"});
        co_await hurried(frames_a_remark);
        shrink();
        mutter({"Everything's fine!#We don't even HAVE a mailman!", "b1mail_mailman"});
        co_await hurried(frames_a_remark);
        // Must come before the loop, or shown() would take the freedom of the pieces away again.
        is_held = false;
        for (obj_mainchara_board& piece : each<obj_mainchara_board>()) {
            piece.canfreemove = true;
            piece.facing = facing::down;
        }
        duzazi->follow = true;  // else he would stay in the doorway, hidden behind Daroz
    }

    // With every line the host gets a little flatter.
    void shrink() {
        // Starts from the present scale, so the steps multiply. From 2, the height goes to 1.9 and
        // then 1.805, while the width goes to 2.1 and then 2.205.
        scr_lerpvar(darud, &Instance::yscale, darud->yscale, darud->yscale * 0.95, 30, ease::quad);
        scr_lerpvar(darud, &Instance::xscale, darud->xscale, darud->xscale * 1.05, 30, ease::quad);
    }
    void swell_up() {
        // A shrink that is still under way would otherwise go on writing the same scales. The
        // target is the fixed size 2, so it doesn't matter how many steps he had shrunk.
        cancel_timed(darud);
        scr_lerpvar(darud, &Instance::yscale, darud->yscale, 2, 30, ease::elastic);
        scr_lerpvar(darud, &Instance::xscale, darud->xscale, 2, 15, ease::elastic);
    }
};
