// A shell on the beach. Duzazi isn't used to going first.
#include "board/camera.hpp"
#include "board/levels/island/bombs.hpp"
#include "board/levels/island/island.hpp"
#include "board/levels/remarks.hpp"
#include "board/props/npc.hpp"
#include "core/globals.hpp"
#include "flags/board.hpp"
#include "pictures/board.hpp"

namespace {
const Talk sea = {"board2_shell", {"IT'S A CONCH SHELL^1. YOU HEAR THE SEA.", "THE SEA ASKS IF YOU'RE WINNING."}};
const Talk sea_again = {"board2_shell_again", {"THE SEA HAS HUNG UP."}};
const BoardSays shell{"b2shell", spr_board_shell, [](obj_board_npc& it) -> Reply { return it.read ? sea_again : sea; }};
}  // namespace

struct obj_b2quiz2 : Object<obj_b2quiz2, obj_board_event> {
    void entered() override {
        const bool is_swapped = global::flag[flag_back_to_normal] == 0 && !the<obj_b2bombfun>()->visited;
        if (is_swapped && !was_first) story = he_goes_first();
    }
    void shown() override {
        if (!story.over()) return;
        if (timer == 1) duzazi->follow = true;
        if (timer == 14) daroz->sleepy = true, scr_pathfind_to_point("daroz", chance::whole(2, 3), 4, facing::down);
    }

private:
    bool was_first = false;

    Sequence he_goes_first() {
        hand_controller_to("daroz");
        duzazi->follow = false;
        scr_pathfind_to_point("rova", 7, 2, facing::up);
        co_await frames(15);
        remark("duzazi", {"Haha... I'm just so used to following.", "shell_following"}, 90);
        scr_pathfind_to_point("duzazi", 2, 4, facing::down);
        co_await frames(90);
        remark("duzazi", {"I'm not normally a...", "shell_not_normally"}, 90);
        co_await frames(70);
        rova->facing = facing::right;
        co_await frames(20);
        remark("duzazi", {"...player one.", "shell_player_one"}, 90);
        co_await frames(90);
        was_first = true;
        co_await walk("rova", 0, 3, facing::left);
        hand_controller_to("rova");
        take_player();
        the<obj_board_camera>()->shift = Shift::left;
    }
};
