// A quiet corner, where Daroz wishes for a weapon.
#include "board/props/npc.hpp"
#include "board/screen_event.hpp"
#include "engine/chance.hpp"
#include "pictures/heroes.hpp"

const Talk left_a_note = {"board1_sword_stone", {"A NOTE STICKS IN THE SLOT:", "\"BACK SOON. THE SWORD.\""}};
const BoardSays stone{"b1stone", {}, [](obj_board_npc&) -> Reply { return left_a_note; }};

struct obj_b1swordconnector : Object<obj_b1swordconnector, obj_board_event> {
    void left() override { break_off_talk(); }  // she doesn't repeat it on the next visit
    void shown() override {
        if (timer == 1) duzazi->follow = true;
        if (timer == 9) {
            // The comparison adds 0 or 1, so when the second roll is a 1 her goal moves one column
            // to the right: 6 becomes 7.
            scr_pathfind_to_point("daroz", chance::whole(4, 9) + (chance::whole(1, 5) == 1), chance::whole(3, 4));
            daroz->sleepy = true;
        }
        // The equality picks out a single tick, and con, once 1, keeps the talk from starting
        // again should timer pass 220 a second time.
        if (timer != 220 || con != 0) return;
        con = 1;
        story = couch({{0, "daroz", {"Man, it'd be cool to have, like, a weapon.", "board1_weapon"}, 120, spr_daroz_walk_right_dw},
                       {120, "daroz", {"You could like... cut everything down.", "board1_cut_down"}, 120, spr_daroz_walk_right_dw}});
    }
};
