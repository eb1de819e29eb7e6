// The elevator's hall. The reader takes the card, and the doors open.
#include "board/layers.hpp"
#include "board/levels/remarks.hpp"
#include "board/levels/tower/ahead.hpp"
#include "board/levels/walks.hpp"
#include "board/text_box.hpp"
#include "core/sounds.hpp"
#include "pictures/tower.hpp"
#include "sounds/doors.hpp"

namespace {

// Two screens played as timed scenes: the pieces walk by recording or by set_out, stands_at holds
// the scene until they have arrived, and lead_on then names the side on which it goes on. The
// first screen blocks the doorway from create() on and removes the block only after the key card
// message has come to its halt. The second has nothing in its way, so it only walks, waits and
// leads down.
const Talk card_was_used = {"tower_card_was_used", {"THE \\cYMOONCLOUD KEY CARD\\cW WAS USED."}};

}  // namespace

struct obj_b3belevatorroom : Object<obj_b3belevatorroom, AheadScreen> {
    void create() override {
        Parent::create();
        on_map(scr_board_marker(0, 0, spr_board_tower_overhang, 0, layer::board_front + 5), 1442, 1600);
        doors = scr_board_marker(0, 0, spr_board_tower_doors, 0, layer::board_floor);
        on_map(doors, 1442, 1632);
        blocker = make<obj_board_solid>();
        blocker->xscale = 2;
        on_map(blocker, 1440, 1660);
    }

    Sequence go_ahead() override {
        co_await frames(4);
        scr_play_recording("rova", walk_of("left 43 up 10"));
        co_await frames(25);
        scr_play_recording("duzazi", walk_of("left 30 up 2"));
        co_await stands_at(308, 156, 12, 15);
        take_player();
        card_was_used.set_messages();
        // The text is set before the box is made. The wait tests the Ref as well as halt, so a box
        // that is already gone ends the loop instead of being read.
        const Ref<obj_board_writer> box = bw_make();
        while (box && !box->halt) co_await frames(1);
        remark("darud", {"What the heck?", "tower_what_the_heck"}, 80);
        while (bw_ex()) co_await frames(1);

        blocker->destroy();
        // The grid is reset after the blocker is destroyed, so that the reset no longer finds it
        // in the doorway.
        scr_board_gridreset();
        free_player();
        doors->frame = 1;
        snd_play(snd_door_heavy);
        co_await frames(44);
        // Both recordings are only handed over here and then play side by side. Rova has 30 frames
        // of steps and Duzazi 13 + 30 = 43, so Duzazi finishes 13 frames later.
        scr_play_recording("rova", walk_of("up 30"));
        scr_play_recording("duzazi", walk_of("left 13 up 30"));
        co_await stands_at(308, 64, 10, 6);
        remark("darud", {"The contestants, WOW!#They have the ELEVATOR KEY CARD!", "tower_they_have_it"}, 80);
        lead_on(Shift::up);
    }

private:
    Ref<obj_board_marker> doors;
    Ref<obj_board_solid> blocker;
    static void on_map(const Ref<>& it, double x, double y) { setxy_board(it, x, y); }
};

// The door to the roof, fifty floors further up.
struct obj_b3belevatorexit : Object<obj_b3belevatorexit, AheadScreen> {
    Sequence go_ahead() override {
        remark("darud", {"And there's the DOOR, folks!#They're at the ROOF!!", "tower_the_roof"}, 70);
        co_await frames(34);
        co_await set_out({5, 7, facing::down}, 25, {5, 7, facing::down});
        co_await stands_at(5, 7, 4, 2);
        lead_on(Shift::down);
    }
};
