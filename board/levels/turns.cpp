// Talks on boards that are played in turns.
#include "board/props/npc.hpp"
#include "board/screen_event.hpp"
#include "board/turns/turns.hpp"
#include "core/globals.hpp"
#include "flags/show.hpp"
#include "pictures/board.hpp"

// Explains the game on the first visit to a screen, holding the player until the text is through,
// and gives a character at the goal an answer with the current turn and points filled in.
const Talk turns_rules = {
    "turns_rules",
    {"EACH TURN HAS A FEW MOVES. ARROWS SHOW THE WAYS.", "WHERE THE LAST MOVE ENDS, SOMETHING HAPPENS.", "AND THE DOOR LETS IN WHOEVER STOPS RIGHT ON IT."}};

struct obj_turns_welcome : Object<obj_turns_welcome, obj_board_event> {
    void entered() override {
        if (visit == 1) story = tell_rules();
    }
    Sequence tell_rules() {
        take_player();
        co_await say(turns_rules);
        free_player();
    }
};

const Talk turns_goal = {"turns_goal", {"YOU CAME IN, AND IT IS ONLY TURN ~1!", "AND YOU STILL HAVE ~2 POINTS. I'D HAVE LOST THEM ALL."}};
const BoardSays at_the_goal{"turns_goal", spr_board_npc_zezeruv, [](obj_board_npc&) -> Reply {
                                // The values fill ~1 and ~2 in this order. The cast drops any
                                // fraction, so 120 points are shown as "120", without decimals.
                                return {turns_goal, {std::to_string(global::turnnumber), std::to_string(static_cast<int>(global::flag[flag_points]))}};
                            }};
