// The first enemy. Trees block the exits of his screen until a battle has been won here.
#include "board/battles/fight.hpp"
#include "board/battles/manager.hpp"
#include "board/camera.hpp"
#include "board/enemies/chaser.hpp"
#include "board/levels/partners.hpp"
#include "board/levels/remarks.hpp"
#include "board/levels/walks.hpp"
#include "board/props/tree_gate.hpp"
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "flags/battle.hpp"
#include "gfx/markers.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/studio.hpp"
#include "show/bubbles.hpp"
#include "sounds/carrying.hpp"
#include "sounds/crowd.hpp"

namespace {

// Runs the screen of one board enemy, from the warning on arrival to the prize for a victory. Two
// facts carry its state: whether the trees are shut, and whether the spawner still exists.
// was_caught() joins them. entered() looks up the enemy and starts the sequences, shown() opens
// the trees after a victory, and party_stands_up() puts a new enemy in place after a defeat. The
// prize has a sequence of its own, which goes on when the party leaves the screen.
constexpr int two_vezurorors = 110;
constexpr Flag outcome_flag = flag_encounters + 0;
constexpr draw::Point oasis{896, 576}, oasis_left_edge{896, 688};  // on the map

// Daroz walks five rounds, each one smaller, then stops.
constexpr std::string_view circles =
    "down 7 down-right 1 right 7 up-right 3 up 12 up-left 1 left 20 down-left 1 down 12 down-right 2 right 11 up-right 3 up 11 up-left 2 left 11 down-left 1 "
    "down 10 down-right 1 right 8 up-right 3 up 8 up-left 1 left 8 down-left 3 down 5 down-right 2 right 8 up-right 2 up 6 up-left 3 left 6 down-left 2 "
    "down 5 down-right 3 right 4 up-right 3 up 2 up-left 2 left 2 down-left 1 down 2";

}  // namespace

struct obj_b1enemy : Object<obj_b1enemy, obj_board_event> {
    bool has_paid = false;  // the yogurt was given
    FIELDS(has_paid)

    void create() override {
        Parent::create();
        // Cells as column and row: two each for the bottom row (7), the top row (0) and the left
        // column (0).
        trees.shut(*this, {{5, 7}, {6, 7}, {5, 0}, {6, 0}, {0, 3}, {0, 4}});
    }

    void entered() override {
        for (obj_chaseenemy_board_spawner& it : each<obj_chaseenemy_board_spawner>())
            if (it.active) spawner = it;
        // Walks that are still under way must end first, or they would compete with what idle()
        // starts.
        scr_pathfind_end("daroz"), scr_pathfind_end("duzazi");
        duzazi->follow = true;
        daroz_idles = idle();
        if (trees.is_shut() && !was_warned) story = warn();
        if (visit == 1) reward = pay_for_victory();
    }

    void end_step() override { reward.step(); }  // wherever the party is

    void shown() override {
        daroz_idles.step();
        // Holds at most once per victory, since was_caught() is false as soon as the trees are
        // open. The manager must be gone and the player free, so the trees don't open behind the
        // end of the battle.
        if (was_caught() && global::boardbattleresult == "won" && global::interact == 0 && !exists<obj_gameshow_battlemanager>()) {
            was_warned = was_mocked = true;
            trees.open();
        }
    }

    // The party stands up at the oasis, and the enemy waits on his screen again.
    void party_stands_up() override {
        if (!was_caught()) return;
        was_warned = was_mocked = true;
        const auto [x0, y0] = board_place(*this, 6, 4);
        // With a spawner in place was_caught() is false again, so shown() can't open the trees
        // until this enemy has been met too.
        spawner = make<obj_chaseenemy_board_spawner>(x0, y0);
        spawner->encounterno = two_vezurorors, spawner->encounterflag = outcome_flag.number;
        scr_board_instawarp(oasis.x, oasis.y, oasis_left_edge.x, oasis_left_edge.y);
    }

    void left() override {
        daroz_idles = {};
        // The exchange stands last on purpose: was_mocked is set only when the other tests have
        // passed and the remark really follows.
        if (!was_warned || !trees.is_shut() || std::exchange(was_mocked, true)) return;
        remark("darud", {"Absolutely SPINELESS!#My mother fought that guy. TWICE!", "b1enemy_spineless"}, 110);
        snd_play_delay(this, snd_crowd_boo, 15);
    }

private:
    // Shut trees with a living spawner mean that the enemy still waits; open trees mean that he is
    // beaten.
    bool was_caught() const { return trees.is_shut() && !spawner; }

    Sequence warn() {
        co_await frames(8);
        if (std::exchange(was_warned, true)) co_return;  // the enemy was faster
        remark("darud", {"An ENEMY! He practiced#in the MIRROR!", "b1enemy_warning"}, 90);
    }

    Sequence idle() {
        while (is_hunted()) co_await frames(1);
        co_await pull_grass(*this);
        // The recorded walk holds just directions and distances, so it needs a fixed starting
        // point to stay clear of the screen's edges.
        co_await walk("daroz", 5.5, 4, facing::down);
        daroz->sleepy = true;
        scr_play_daroz_recording(walk_of(circles));
    }

    // Rewards the first victory after the first visit here, over any enemy.
    Sequence pay_for_victory() {
        // A battle that ends in anything but a victory leads back to waiting for the next one. A
        // defeat followed by a victory is thus paid once, after the second battle.
        do {
            while (!exists<obj_gameshow_battlemanager>()) co_await frames(1);
            while (exists<obj_gameshow_battlemanager>()) co_await frames(1);
        } while (global::boardbattleresult != "won");
        has_paid = true;
        co_await frames(1);
        while (exists<obj_couchwriter>()) co_await frames(1);  // the host may still speak of the stone that the enemies have left
        const Text free_yogurt = {"Now THAT was a battle! A free#tube of YOGURT for the party!", "b1enemy_yogurt"};
        scr_couchtalk(free_yogurt(), "darud", obj_couchwriter::same_speaker, 120);  // he doesn't hop: he is about to throw
        snd_play_delay(this, snd_crowd_cheer, 10);
        co_await frames(30);
        snd_play(snd_throw);
        const Ref<obj_marker> tube = scr_dark_marker_depth(-20, 380, rova_real->depth + 100, spr_gameshow_yogurttube_centerpoint);
        // Leaving friction aside, a speed of -24 with gravity 2 reaches its top after 12 frames
        // and is back at the starting height after 24, just when the tube vanishes and the grab is
        // heard.
        tube->hspeed = 10, tube->vspeed = -24, tube->gravity = 2, tube->friction = 0.24;
        scr_doom(tube, 24);
        co_await frames(24);
        snd_play(snd_grab);
        co_await frames(4);
        remark("daroz", {"Worth it.", "b1enemy_worth_it"}, 60);
    }

    TreeGate trees;
    Ref<obj_chaseenemy_board_spawner> spawner;
    Sequence daroz_idles, reward;
    bool was_warned = false, was_mocked = false;
};
