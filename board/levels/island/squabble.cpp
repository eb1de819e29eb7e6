// After a fight Daroz wants to swap the controllers back, but now Duzazi has Rova's. The player decides whether it stays so.
#include "board/camera.hpp"
#include "board/effects.hpp"
#include "board/levels/island/island.hpp"
#include "board/levels/partners.hpp"
#include "board/levels/remarks.hpp"
#include "board/levels/walks.hpp"
#include "board/tools/grab.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "flags/board.hpp"
#include "overworld/scenery/shakes.hpp"
#include "overworld/walking/followers.hpp"
#include "pictures/heroes.hpp"
#include "pictures/props.hpp"
#include "show/bubbles.hpp"
#include "show/tv_room.hpp"
#include "sounds/couch.hpp"
#include "sounds/impacts.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"

namespace {

constexpr int to_console = 16, at_once = 0;  // frames
// The longest wait for Rova's piece to reach the way out.
constexpr int frames_to_arrive = 60;
constexpr bool by_menu_only = false;  // the player has things to lift
constexpr std::string_view finds_forward = "still 11 up 25 still 16 right 4 still 20 up 24 still 5 right 2 still 12 up 16 still 6 down 7";
constexpr std::string_view panics =
    "still 8 left 3 up 2 up-right 3 down 2 down-left 4 right 2 up 1 left 3 up-left 2 down-right 4 up 2 right 3 down 3 left 2 up-right 3 down-left 2 up 4 right 1 left 3 "
    "down-right 3 up 2 up-left 3 down 4 right 3 left 2 up-right 4 down 2 down-left 3 right 2 up 3 left 2 still 4";

// The order of the answers matters: the first is choice 0 and the second is choice 1, and that
// number goes straight into flag_back_to_normal.
const Talk may_he = {"island_may_he", {}, {"You can#have a#turn", "Let's all#go back#to normal"}};

}  // namespace

struct obj_b2enemysquabble : Object<obj_b2enemysquabble, obj_board_event> {
    enum { waits, asked = 10, over = 15 };
    // Tells how far the scene has got. rova_decides() sets asked before the question, and over is
    // set on both ways out of it. From then on entered() starts nothing, and squabble_is_over()
    // reports true.
    Con battlecon = waits;
    FIELDS(battlecon)

    void entered() override {
        if (battlecon == over) return;
        hand_controller_to("daroz");
        duzazi->follow = true;
        story = after_the_fight();
    }
    void shown() override {
        // No piece falls here, although Daroz finds bombs: the player couldn't steer Rova's piece afterwards.
        for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.myhealth = std::max(piece.myhealth, 1);
        // As the tests are equalities, they work on a later visit, when timer passes 1 and 16 with
        // nothing running. At the end of the scene itself timer is long past both.
        if (battlecon != over || !story.over()) return;
        if (timer == 1) duzazi->follow = true;
        if (timer == 16) daroz->sleepy = true, scr_pathfind_to_point("daroz", 5, 4, facing::down);
    }

private:
    Sequence after_the_fight() {
        co_await frames(5);
        remark("daroz", {"Watch out, Rova! Enemy!", "squabble_enemy"}, 70);
        scr_pathfind_to_point("rova", 5.5, 4, facing::right);
        // Without enemies the scene goes straight on to the talk. With some, it waits for the last
        // one to go and then stops Rova's walk and Duzazi's following, so that both stand still.
        if (is_hunted()) {
            while (is_hunted()) co_await frames(1);
            scr_pathfind_end("rova");
            duzazi->follow = false;
            scr_resetgameshowcharacter("all");
            co_await frames(15);
        }
        daroz->fun = 0;
        co_await frames(5);
        remark("daroz", {"OK, OK, I'll fix the controllers.", "squabble_fix"}, 90);
        // Ten frames longer than the remark, so it has gone before the rewiring begins.
        co_await frames(100);
        co_await fix(spr_controllerwires_rks);
        hand_controller_to("daroz");
        co_await duzazi_tries();
        co_await rova_decides();
    }

    // Used for both exchanges of the controllers, which differ only in the picture of the wires.
    Sequence fix(Sprite wires) {
        // Lifting is switched off before the forced throw, so that nothing new can be picked up
        // until the wires are done. The paths are ended first, since a piece still walking would
        // go on during the exchange.
        global::flag[flag_daroz_can_lift] = 0;
        for (const std::string_view who : {"rova", "daroz", "duzazi"}) scr_pathfind_end(who);
        scr_board_forcethrow();
        co_await rewire(daroz_real, wires, to_console, at_once);
        global::flag[flag_daroz_can_lift] = 1;
        duzazi->follow = false;
    }

    Sequence duzazi_tries() {
        co_await frames(5);
        scr_pathfind_to_point("rova", 5.5, 5, facing::up);
        co_await frames(10);
        remark("duzazi", {"Oh! Thank you, Daroz! Now I...", "squabble_thank_you"}, 60);
        co_await frames(10);
        // Runs alongside the remarks. The walk is 148 frames long, but the next recording takes
        // over after 55 + 40 = 95, in the middle of the second long way up.
        scr_play_recording("rova", walk_of(finds_forward));
        co_await frames(55);
        remark("duzazi", {"...am Rova!?", "squabble_am_rova"}, 60);
        co_await frames(40);
        scr_play_recording("rova", walk_of(panics));
        co_await frames(20);
        remark("duzazi", {"D-Daroz! Please switch me back!!", "squabble_switch_back"}, 60);
        co_await frames(30);
        daroz_real->sprite = spr_darozr_dark_laugh;
        daroz_real->frame_speed = 0.25;
        snd_play(snd_noise);
        remark("daroz", {"HAHAHA!! He's running into a TREE!", "squabble_tree"}, 65);
        co_await frames(70);
        scr_resetgameshowcharacter("daroz");
        remark("daroz", {"Just for a bit. It'll be fun.", "squabble_for_a_bit"}, 80);
        // The recording has to stop before the path starts, or both would steer the same piece.
        scr_stop_recording("rova");
        co_await frames(10);
        scr_pathfind_to_point("rova", 6, 0, facing::down);  // in the way out
        co_await frames(70);
        remark("duzazi", {"...", "squabble_silence"}, 60);
        // Ends when the piece has arrived or after 60 frames, so a blocked path can't hold up the
        // scene.
        for (int waited = 0; waited < frames_to_arrive && !scr_board_checklocation("rova", 6, 0); waited++) co_await frames(1);
        co_await frames(15);
    }

    Sequence rova_decides() {
        battlecon = asked;
        // The long time keeps the question up while the player thinks. It is removed by
        // destroy_all() after the choice.
        remark("duzazi", {"Rova... don't you want#your controller back?", "squabble_want_back"}, 9999);
        co_await frames(60);
        take_player();
        // Has to be reset before the question, or an old choice would be taken as the answer at
        // once.
        global::choice = -1;
        ::say(may_he);
        while (global::choice == -1) co_await frames(1);
        k_d();
        destroy_all<obj_couchwriter>();
        ::free_player(*this);
        // Kept for the crossroads: with 0 Duzazi has to choose the way there, with 1 that scene is
        // left out.
        global::flag[flag_back_to_normal] = global::choice;
        // Choice 1 ends this sequence with back_to_normal(). What follows is for choice 0 only.
        if (global::choice == 1) co_return co_await back_to_normal();
        co_await frames(10);
        remark("duzazi", {"Oh! If Rova says it's okay...!", "squabble_okay"}, 70);
        co_await frames(50);
        // Set before the camera moves off, so that the whole scene doesn't start again on the next
        // entry.
        battlecon = over;
        hand_controller_to("rova");
        rova->facing = facing::up;
        take_player();
        the<obj_board_camera>()->shift = Shift::up;
    }

    Sequence back_to_normal() {
        daroz_real->sprite = spr_daroz_walk_right_dw_unhappy;
        remark("daroz", {"You guys are no fun.", "squabble_no_fun"}, 70);
        co_await frames(75);
        co_await fix(spr_controllerwires_ksr_tangle);
        hand_controller_to("rova");
        battlecon = over;
        daroz->sleepy = true;
        // The walk isn't waited for: it has as long as the remark below, then the path is ended
        // wherever he is, because following takes over.
        scr_pathfind_to_point("duzazi", 6, 1, facing::up);  // to Rova
        co_await said("duzazi", {"Everything is the right way now.", "squabble_right_way"}, 70);
        remark("duzazi", {"...Isn't it, Rova?", "squabble_isnt_it"}, 70);
        scr_pathfind_end("duzazi");
        duzazi->follow = true;
        scr_board_caterpillar_interpolate_duzazi(this);
    }
};

bool squabble_is_over() {
    const Ref<obj_b2enemysquabble> it = the<obj_b2enemysquabble>();
    // False also while the squabble's object doesn't exist, so callers needn't check for it.
    return it && it->battlecon == obj_b2enemysquabble::over;
}

// --- The crossroads, where Duzazi has to choose the way -------------------------------------------------------------------------------------

struct obj_b2duzazichoose : Object<obj_b2duzazichoose, obj_board_event> {
    void entered() override {
        // The flag holds the answer from the squabble, where 0 means that Duzazi may have a turn.
        if (!has_chosen && global::flag[flag_back_to_normal] == 0) story = duzazi_chooses();
    }
    void shown() override {
        if (!story.over()) return;
        if (timer == 1) duzazi->follow = true;
        if (timer == 16) {
            daroz->sleepy = true;
            scr_pathfind_to_point("daroz", chance::whole(8, 10), chance::whole(3, 4), facing::down);
        }
    }

private:
    bool has_chosen = false;

    void blush() {
        // The reset comes before the shift of 4 pixels, because blush() is also called after the
        // shocked pose has moved him by 16 and 6.
        scr_resetgameshowcharacter("duzazi");
        duzazi_real->sprite = spr_duzazi_walk_left_blush;
        duzazi_real->y -= 4;
    }

    Sequence duzazi_chooses() {
        hand_controller_to("daroz");
        duzazi->follow = false;
        scr_resetgameshowcharacter("all");
        co_await frames(15);
        scr_pathfind_to_point("duzazi", 5, 2, facing::down);
        co_await frames(15);
        scr_pathfind_to_point("rova", 5.5, 5.5, facing::up);
        co_await frames(50);
        scr_pathfind_to_point("rova", 5.5, 3.5, facing::up);
        // Rova looks right, up and right again, 20 frames apart. A look is left out while the
        // piece isn't within reach of its place, so that it doesn't turn on the way.
        for (int looks = 0; looks < 3; looks++) {
            co_await frames(20);
            if (scr_board_checklocation("rova", 5.5, 3.5, 2)) rova->facing = rova->facing == facing::right ? facing::up : facing::right;
        }
        co_await frames(10);
        rova->facing = facing::down;
        duzazi_real->sprite = spr_duzazi_walk_left;
        remark("duzazi", {"So... um...", "choose_um"}, 60);
        co_await frames(65);
        blush();
        remark("duzazi", {"Rova, which way should I go?", "choose_which"}, 90);
        co_await hurried(80, by_menu_only);
        daroz_real->sprite = spr_daroz_walk_right_dw_unhappy;
        scr_shakeobj(daroz_real);
        snd_play(snd_shake);
        scr_resetgameshowcharacter("duzazi");
        duzazi_real->sprite = spr_duzazi_shocked_left;
        duzazi_real->x -= 16, duzazi_real->y -= 6;
        // Daroz cuts in: Duzazi's line may still be up, as the wait is 80 frames and the remark
        // lasts 90.
        destroy_all<obj_couchwriter>();
        remark("daroz", {"Duzazi! YOU have the controller!#YOU choose!", "choose_you"}, 100);
        // Kept in a Ref because the wait below can be cut short. If it ended before frame 40, a
        // late blush would undo the reset that follows, so the call is deleted first.
        const Ref<obj_script_delayed> recovers = scr_script_delayed(this, 40, [this] { blush(); });
        co_await hurried(100, by_menu_only);
        safe_delete(recovers);
        scr_resetgameshowcharacter("all");
        remark("duzazi", {"This way... seems nice.", "choose_this_way"}, 100);
        // Set once the talk is over, ahead of the walk and the camera, so that the next entry
        // doesn't repeat the scene.
        has_chosen = true;
        co_await walk("rova", 11, 4, facing::right);
        co_await frames(4);
        duzazi->follow = true;
        hand_controller_to("rova");
        take_player();
        the<obj_board_camera>()->shift = Shift::right;
    }
};
