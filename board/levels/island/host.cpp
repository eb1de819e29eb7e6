// The host is called away in the middle of the show, and comes back when he has seen what he has missed.
#include "board/camera.hpp"
#include "board/effects.hpp"
#include "board/levels/island/island.hpp"
#include "board/levels/remarks.hpp"
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "flags/board.hpp"
#include "flags/show.hpp"
#include "overworld/followers.hpp"
#include "overworld/movers.hpp"
#include "overworld/shakes.hpp"
#include "pictures/board.hpp"
#include "pictures/heroes.hpp"
#include "show/tv_room.hpp"
#include "sounds/walking.hpp"

namespace {
constexpr double seat = 484, away = 784, at_height = 576;  // the host's, in the studio
}  // namespace

// --- Off he goes ---------------------------------------------------------------------------------------------------------------

struct obj_b2darudleave1 : Object<obj_b2darudleave1, obj_board_event> {
    void entered() override {
        if (gone) return;
        story = he_leaves();
    }
    void shown() override {
        if (!gone || !story.over() || timer != 16) return;
        duzazi->follow = rova->controlled;
        daroz->sleepy = true;
        if (!daroz->controlled) scr_pathfind_to_point("daroz", daroz->x > 300 ? chance::whole(8, 10) : 2, chance::whole(5, 6), facing::down);
    }
    // Whoever leaves in the middle of it finds him gone.
    void left() override {
        if (global::flag[flag_host_is_away] == 0) return;
        gone = true;
        darud->x = away;
        global::flag[flag_couch_keeps_poses] = 0;
    }

private:
    bool gone = false;

    Sequence he_leaves() {
        while (!is_on_trigger(rova, "darudleave1")) co_await frames(1);
        global::flag[flag_host_is_away] = global::flag[flag_couch_keeps_poses] = 1;
        darud->communication = 1;
        co_await frames(30);
        remark("darud", {"What's up with my antennas!?", "island_antennas"}, 80);
        co_await frames(80);
        remark("darud", {"I'll be RIGHT back!#Don't touch that dial!", "island_right_back"}, 80);
        scr_shakeobj(darud);
        co_await frames(40);
        darud->communication = 0;
        scr_move_to_point_over_time(darud, away, at_height, 30);
        snd_play_delay(this, snd_noise, 4);
        co_await frames(70);
        global::flag[flag_couch_keeps_poses] = 0;
        gone = true;
        if (global::flag[flag_back_to_normal] == 1) co_return;
        co_await daroz_goes_on();
    }

    // Daroz's controller is the player's again, and Duzazi has Rova.
    Sequence daroz_goes_on() {
        while (rova->x <= 356) co_await frames(1);
        hand_controller_to("daroz");
        duzazi->follow = false;
        remark("duzazi", {"Um... is it just me, or are the#controllers still switched?", "island_still_switched"}, 90);
        co_await walk("rova", 11, 3, facing::right);
        co_await frames(6);
        hand_controller_to("rova");
        take_player();
        the<obj_board_camera>()->shift = Shift::right;
    }
};

// --- And back, at the rainbow bridge ----------------------------------------------------------------------------------------------------

struct obj_b2loverbridge : Object<obj_b2loverbridge, obj_board_event> {
    void entered() override {
        if (!is_back) story = he_comes();
    }
    void shown() override {
        if (timer == 1) duzazi->follow = true;
        if (timer == 15) scr_pathfind_to_point("daroz", 5, daroz->y > 264 ? 5 : 2, facing::down);
    }

private:
    bool is_back = false;

    Sequence he_comes() {
        while (rova->boat || !is_on_trigger(rova, "b2loverbridge")) co_await frames(1);
        is_back = true;
        scr_board_gridreset();
        co_await frames(9);
        global::flag[flag_host_is_away] = 0;
        darud->x = away, darud->y = at_height;
        scr_move_to_point_over_time(darud, seat, at_height, 8);
        co_await frames(8);
        remark("darud", {"I'm BACK! And not a minute too soon!#On to DEROZERI!", "island_on_to_derozeri"}, 90);
        co_await frames(82);
        remark("darud", {"...Why is that rainbow so impure?", "island_impure"}, 80);
    }
};
