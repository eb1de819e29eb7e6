// After the break: the party is back on the couch and in the tower's hall, with a key card.
#include "board/camera.hpp"
#include "board/game_room.hpp"
#include "board/levels/remarks.hpp"
#include "board/levels/tower/ahead.hpp"
#include "core/held.hpp"
#include "core/sounds.hpp"
#include "flags/board.hpp"
#include "flags/night.hpp"
#include "flags/show.hpp"
#include "pictures/heroes.hpp"
#include "sounds/carrying.hpp"

constexpr draw::Point empty_hall{1664, 1344};  // on the map: the same hall without figures

struct obj_b3bintro : Object<obj_b3bintro, obj_board_event> {
    void create() override {
        Parent::create();
        global::flag[flag_lifts_no_pieces] = 0;
        hold_player(*this);
        // On this route the screen begins at the other hall, the one without figures.
        if (global::flag[flag_sword_route] == night_is::won) begin_on_screen(empty_hall.x, empty_hall.y);
    }
    void entered() override {
        if (visit == 1) story = go_on_air();
    }

private:
    Sequence go_on_air() {
        const Ref<obj_marker> wires = the<obj_ch3_gameshow>()->wires;
        // The wires stay hidden through the pause and the host's whole remark, at least 30 + 80 =
        // 110 frames, and come back with the grab sound.
        wires->alpha = 0;
        co_await frames(30);
        co_await said("darud", {"Aaand we're BACK!#All controllers CLEAN?", "tower_back"}, 80);
        wires->alpha = 1;
        snd_play(snd_grab);
        // The pose comes before the remark, because said returns only when the bubble's time is
        // over.
        pose(*this, "duzazi", spr_duzazi_walk_right_unhappy, 80);
        co_await said("duzazi", {"Mine smells of peach now.", "tower_peach"}, 80);
        pose(*this, "daroz", spr_daroz_walk_right_dw, 90);
        co_await said("daroz", {"Found a card in the green room's couch.#Finders keepers.", "tower_card"}, 90);
        free_player();
        duzazi->follow = true;
        // Rova isn't controlled during the walk, so that the player's input doesn't interfere with
        // the script. He gets control back only at column 0, the left edge, from where the camera
        // moves on to the left.
        rova->controlled = false;
        co_await walk("rova", 0, 4, facing::left);
        rova->controlled = true;
        take_player();
        the<obj_board_camera>()->shift = Shift::left;
    }
};
