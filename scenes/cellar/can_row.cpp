// Six cans in a row. Whatever the order, the second one that is opened has a switch in it, and the fifth one a frog.
#include "battle/controller.hpp"
#include "battle/state.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sequence.hpp"
#include "core/sounds.hpp"
#include "flags/battle.hpp"
#include "flags/cellar.hpp"
#include "gfx/markers.hpp"
#include "gfx/shake.hpp"
#include "overworld/answers/emotes.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/scenery/depth.hpp"
#include "pictures/cellar.hpp"
#include "pictures/dozadov.hpp"
#include "scenes/cellar/trash_can.hpp"
#include "sounds/answers.hpp"
#include "sounds/impacts.hpp"
#include "sounds/things.hpp"
#include "text/dialoguer.hpp"

// Runs a row of cans in which the order of opening, not the place, decides what is found. A closed
// can merely notes that it was examined; the controller sees this in step and starts the sequence
// `dig`, which swaps the can for an open one or hands over to `tip_over` for the frog.
// flag_cans_dug counts the opened cans, and from it `create` rebuilds the row when the room is
// entered again.
struct obj_encounterbasic;

namespace {

constexpr int with_switch = 2, with_dozadov = 5, dozadov_fights = 126;
// The third can pays 20, the fourth 43 and the sixth 1. The entries for 2 and 5 are 0 because
// those cans hold the switch and the frog; the first can is simply empty.
constexpr int dark_dollars[] = {0, 0, 0, 20, 43, 0, 1};  // index: the can's number in the order of opening, from 1

}  // namespace

// A can that is still closed.
struct obj_dw_ch3_b3bs_trashcan_interactor : Object<obj_dw_ch3_b3bs_trashcan_interactor, obj_interactablesolid> {
    bool examined = false;
    FIELDS(examined)

    obj_dw_ch3_b3bs_trashcan_interactor() {
        sprite = spr_b3bs_trashcan;
        frame_speed = 0;
    }
    void create() override {
        scr_darksize(this);
        Parent::create();
    }
    // Only leaves a note for the controller, which reads and clears it in its step.
    void addressed() override { examined = true; }
    void step() override {}
};

struct obj_dw_b3bs_varidev_b : Object<obj_dw_b3bs_varidev_b> {
    void create() override {
        visible = false;
        way_on = make<obj_solidblocksized>(280, 160);
        scr_size(way_on, 2, 1);
        // The flag stores how many cans were opened but not which, so that many are picked at
        // random. The list is collected anew each time, because `open` destroys the can it is
        // given.
        for (int i = 0; i < static_cast<int>(global::flag[flag_cans_dug]); i++) {
            std::vector<Ref<obj_dw_ch3_b3bs_trashcan_interactor>> closed;
            for (obj_dw_ch3_b3bs_trashcan_interactor& it : each<obj_dw_ch3_b3bs_trashcan_interactor>()) closed.emplace_back(it);
            // Keeps a count larger than the row from picking out of an empty list.
            if (closed.empty()) break;
            open(closed[static_cast<std::size_t>(chance::below(static_cast<double>(closed.size())))], "nothing", 0);
        }
        if (global::flag[flag_cans_dug] >= with_switch) open_way();
    }

    void step() override {
        // std::exchange comes first in the condition, so the note is cleared even while a sequence
        // is running. A can examined at that time is ignored instead of being opened later.
        for (obj_dw_ch3_b3bs_trashcan_interactor& it : each<obj_dw_ch3_b3bs_trashcan_interactor>())
            if (std::exchange(it.examined, false) && act.over()) act = dig(it);
        act.step();
    }

private:
    Ref<> way_on;
    Sequence act;

    // Replaces a closed can with an open one. Its content is decided only now, because it depends on the order.
    static Ref<obj_dw_ch3_b3bs_trashcan> open(const Ref<>& closed, const std::string& with, int how_much) {
        const double at_x = closed->x, at_y = closed->y;
        closed->destroy();
        return make<obj_dw_ch3_b3bs_trashcan>(at_x, at_y, [&](obj_dw_ch3_b3bs_trashcan& it) {
            // An empty can uses the counter, which is at least 1 whenever this runs. The others
            // share flag_can_in_hand, which `dig` sets back to 0 before each new can.
            it.itemflag = with == "nothing" ? flag_cans_dug.number : flag_can_in_hand.number;
            it.itemtype = with;
            it.itemidchest = how_much;
        });
    }

    void open_way() {
        safe_delete(way_on);
        scr_dark_marker_depth(276, 80, layer::painted, spr_b3bs_open_door);
    }

    // A coroutine keeps its parameters in its own frame, so the Ref is taken by value and outlives
    // the loop in `step` that passed it.
    Sequence dig(Ref<obj_dw_ch3_b3bs_trashcan_interactor> can) {
        hold_player(*this);
        const int number = static_cast<int>(global::flag[flag_cans_dug] += 1);
        if (number == with_dozadov) co_return co_await tip_over(can);
        global::flag[flag_can_in_hand] = 0;
        // The size is checked before the lookup, so a count of 7 or more pays nothing and doesn't
        // read past the table.
        const bool pays = number < static_cast<int>(std::size(dark_dollars)) && dark_dollars[number] > 0;
        if (!pays && number != with_switch) snd_play(snd_rummage);  // the opened can makes no sound if it is empty
        const Ref<obj_dw_ch3_b3bs_trashcan> it = open(can, number == with_switch ? "special" : pays ? "money" : "nothing", pays ? dark_dollars[number] : 0);
        // The new can is addressed at once, so the player needn't examine it a second time.
        it->addressed();
        while (d_ex()) co_await frames(1);
        if (number != with_switch) co_return;
        snd_play(snd_impact);
        scr_shakescreen();
        open_way();
    }

    Sequence tip_over(Ref<obj_dw_ch3_b3bs_trashcan_interactor> can) {
        // The can falls to the right if there is room. The last one has the wall beside it.
        const double rolls_to = can->x + 100, floor = can->box().bottom + 20;
        // Probes a point 100 to the right and 20 below the can's box. A solid block there makes
        // `way` -1, which mirrors the fall, the frog's place and its speed.
        const double way = at_point<obj_solidblock>(rolls_to, floor) ? -1 : 1;
        can->sprite = spr_b3bs_trashcan_falls;
        // Mirroring turns the picture over to the other side of x, so x first moves by one width
        // to keep the can in its place.
        if (way < 0) can->x += can->width(), can->xscale *= way;
        scr_lerpvar(can, &Instance::frame, 0, 4, 6);
        // One frame longer than the animation, so the can lies on the floor when the impact
        // sounds.
        co_await frames(7);
        snd_play(snd_impact);
        const Ref<obj_marker> frog = scr_dark_marker_animated(can->x + 60, can->y, spr_dozadov_Idle);
        if (way < 0) frog->x = can->x - 60 - frog->width();
        frog->alpha = 0;
        scr_lerpvar(frog, &Instance::alpha, 0, 1, 4);
        frog->hspeed = 6 * way;
        // The frog starts at speed 6 and loses 0.5 per frame, so it stands still after 12 frames,
        // well before the battle starts 30 frames later.
        frog->friction = 0.5;
        co_await frames(10);
        scr_emote(frog, "!", 20);
        snd_play(snd_refuse);
        co_await frames(20);
        global::flag[flag_outcome_goes_to] = (flag_encounters + 9).number;
        scr_battle(dozadov_fights, battle_end::runs_back, {frog});
        co_await frames(60);
        can->destroy();
    }
};
