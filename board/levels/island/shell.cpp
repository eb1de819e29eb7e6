// A shell on the beach. While the controllers are swapped, Duzazi has to lead the way here, with Rova's piece.
#include "board/camera.hpp"
#include "board/levels/island/island.hpp"
#include "board/levels/remarks.hpp"
#include "board/props/npc.hpp"
#include "board/props/pot.hpp"
#include "board/props/tree_gate.hpp"
#include "board/text_box.hpp"
#include "core/globals.hpp"
#include "pictures/board.hpp"
#include "text/messages.hpp"

namespace {

constexpr draw::Point place{8, 2};  // cell
constexpr double out_of_the_way = -9999;
constexpr int frames_between_talks = 3;
constexpr bool by_menu_only = false;  // the player has a shell to throw

// The order of the answers matters: LISTEN is choice 0, which listen() tests for, and DO NOT is
// choice 1.
const Talk conch = {
    "board2_shell", {"A CRACKED CONCH^1, SURROUNDED BY WASHED UP GLASS.", "NOT A PERSON SEEMED TO WANT IT.", "LISTEN TO IT?"}, {"LISTEN", "DO NOT"}};
const Talk ocean = {"board2_shell_ocean", {"THE SOUND OF THE OCEAN...", "A PITY^1, IT WAS JUST REPEATING ALL IT KNEW."}};
const Talk unheard = {"board2_shell_unheard", {"BUT YOU COULD STILL HEAR THE SOUND OF THE OCEAN."}};
}  // namespace

struct obj_b2quiz2 : Object<obj_b2quiz2, obj_board_event> {
    // Decided anew whenever the screen comes into view, so a swap of the controllers in the
    // meantime changes the shell's form.
    void comes_into_view() override { lay_shell(controllers_are_swapped()); }
    void entered() override {
        // This is a value of timer, which starts again with each visit. One left over from a
        // longer visit would keep the shell from answering.
        may_listen_from = 0;
        if (controllers_are_swapped() && !was_first) story = duzazi_goes_first();
    }
    bool hold_to_ear() {  // false if the press has just closed the shell's text
        // If the text closes at timer 200, may_listen_from becomes 203: presses at 200 to 202 are
        // refused, and one at 203 opens the text again.
        if (timer < may_listen_from) return false;
        listening = listen();
        return true;
    }
    void shown() override {
        // Separate from story and stepped by hand, ahead of the early return, so that the text
        // goes on whatever story does.
        listening.step();
        // A projectile that was there in the last frame and is gone now counts as broken.
        // lay_shell() clears had_projectile when it removes the shell itself, so that doesn't
        // count.
        if (had_projectile && !projectile) is_broken = true;
        had_projectile = static_cast<bool>(projectile);
        if (!story.over()) return;
        if (timer == 1) duzazi->follow = true;
        if (timer != 14) return;
        daroz->sleepy = true;
        if (chance::below(2) < 1) scr_pathfind_to_point("daroz", 7, 2, facing::up);  // to the shell
        else scr_pathfind_to_point("daroz", chance::whole(2, 3), 4, facing::down);
    }

private:
    bool was_first = false, is_broken = false, had_projectile = false;

    // Places the shell: as a thing to throw if the player steers Daroz, else as a thing to listen to.
    void lay_shell(bool for_daroz) {
        if (projectile) projectile->destroy();
        had_projectile = false;
        // Within this loop conch is the prop on the board and hides the Talk of the same name.
        for (obj_board_npc& conch : each<obj_board_npc>()) {
            if (conch.extflag != "b2shell") continue;
            if (is_broken) return conch.destroy();
            const auto [x, y] = board_place(*this, place.x, place.y);
            // The prop is moved away and not destroyed, so a later call can bring it back once the
            // controllers are no longer swapped.
            conch.x = for_daroz ? out_of_the_way : x, conch.y = y;
            if (for_daroz) projectile = make_projectile(x, y);
        }
        scr_board_gridreset();
    }
    static Ref<obj_board_grabbleObject> make_projectile(double x, double y) {
        const Ref<obj_board_grabbleObject> it = make<obj_board_grabbleObject>(x, y);
        it->sprite = spr_board_shell;
        it->extflag = "shell";
        it->active = true;
        return it;
    }
    Ref<obj_board_grabbleObject> projectile;

    Sequence listening;
    int may_listen_from = 0;
    Sequence listen() {
        // Must be cleared before the box opens, or an earlier choice would end the wait at once. A
        // box that closes without a choice leaves -1, which leads to the same text as DO NOT.
        global::choice = -1;
        conch.set_messages();
        bw_make()->stay = 4;
        while (global::choice == -1 && bw_ex()) co_await frames(1);
        destroy_all<obj_board_writer>();
        (global::choice == 0 ? ocean : unheard).set_messages();
        bw_make()->skip = true;
        while (bw_ex()) co_await frames(1);
        may_listen_from = timer + frames_between_talks;
        free_player();
    }

    Sequence duzazi_goes_first() {
        let_duzazi_play_rova();
        scr_pathfind_to_point("rova", 7, 2, facing::up);
        co_await frames(15);
        remark("duzazi", {"Haha... I'm just so used to following.", "shell_following"}, 90);
        scr_pathfind_to_point("duzazi", 2, 4, facing::down);
        co_await hurried(90, by_menu_only);
        remark("duzazi", {"I'm not normally a...", "shell_not_normally"}, 90);
        co_await hurried(70, by_menu_only);
        rova->facing = facing::right;
        co_await hurried(20, by_menu_only);
        remark("duzazi", {"...player one.", "shell_player_one"}, 90);
        co_await hurried(90, by_menu_only);
        // Set after the last remark, so a scene that was broken off earlier plays again on the
        // next entry.
        was_first = true;
        co_await walk("rova", 0, 3, facing::left);
        hand_controller_to("rova");
        take_player();
        the<obj_board_camera>()->shift = Shift::left;
    }
};

// The key is the extflag that lay_shell() looks for. A press that hold_to_ear() refuses gets
// nothing as its reply.
static const BoardSays shell{"b2shell", spr_board_shell, [](obj_board_npc&) -> Reply { return the<obj_b2quiz2>()->hold_to_ear() ? scene : nothing; }};
