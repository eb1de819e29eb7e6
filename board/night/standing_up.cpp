// Lets Rova get up from the old console when the menu button is held, so that the player needn't fall to leave. The board restarts when he comes back.
#include <algorithm>

#include "board/night/night_room.hpp"
#include "board/night/television.hpp"
#include "board/piece.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/sequence.hpp"
#include "core/sounds.hpp"
#include "rooms/board_swords.hpp"

static constexpr int meant_after = 30, dark_for = 30;  // frames
// Rooms in which a fall leads back to the console, too. The last fight can't be left.
static constexpr Room boards[] = {room_board_1_sword,   room_board_1_sword_trees, room_board_2_sword,
                                  room_board_dungeon_2, room_board_3_sword,       room_board_dungeon_3};

struct obj_night_player_stands_up : Object<obj_night_player_stands_up> {
    void create() override {
        if (std::ranges::find(boards, world::room()) == std::end(boards)) destroy();
    }
    void step() override {
        story.step();
        if (!story.over()) return;
        const Ref<obj_mainchara_board> piece = board_piece("rova");
        const bool plays = piece && piece->controlled && global::interact == 0;
        if (plays && button3_p()) held_for = 1;  // only a new press counts: the button may still be held from skipping a text
        else held_for = plays && button3_h() && held_for > 0 ? held_for + 1 : 0;
        if (held_for == meant_after) story = stand_up();
    }

private:
    int held_for = 0;  // frames
    Sequence story;

    Sequence stand_up() {
        hold_player(*this);
        remember_board();
        collapse_television();
        snd_free_all();
        co_await frames(dark_for);
        go_back_to_console(*this);
    }
};
