// Room C: a watercooler that wants to be left alone. After its battle there is a crater.
#include "battle/controller.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "enemies/watercooler/standing.hpp"
#include "flags/battle.hpp"
#include "flags/ranking.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/answers/says.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/scenery/solids.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/people.hpp"
#include "pictures/props.hpp"
#include "pictures/ranking.hpp"
#include "rooms/studio.hpp"
#include "save/chapter_file.hpp"
#include "show/points_box.hpp"
#include "sounds/items.hpp"
#include "text/dialoguer.hpp"

namespace {

constexpr int in_the_crater = 200;  // POINTs
constexpr int cooler_battle = 7;    // index in flag_encounters

const Talk loves_it = {"cooler_left", {"* I love da drink my favorite abundant resource!"}};
const Talk quietly = {"cooler_right", {"* Drink quietly..^1. talk respectfully."}};
const Talk scarce = {"cooler_left_crater", {"* Water..^1. is scarce. Wars..^1. will be fought."}};
const Talk eight_times = {"cooler_right_crater", {"* Ahh..^1. you're da kinda person that drinks from an oasis 8 times."}};
// The tag has to equal the extflag of the NPC it answers for. create() gives the two NPCs
// "vovazo_left" and "vovazo_right", and leave_a_crater() appends "_crater", which switches them to
// left_later and right_later.
const Says left{room_dw_ranking_c, "vovazo_left", loves_it};
const Says right{room_dw_ranking_c, "vovazo_right", quietly};
const Says left_later{room_dw_ranking_c, "vovazo_left_crater", scarce};
const Says right_later{room_dw_ranking_c, "vovazo_right_crater", eight_times};

const Talk a_crater = {"cooler_crater", {"* (It's a crater...)"}};
const Talk inside = {"cooler_crater_inside", {"* (Inside was 200 POINTs!)"}};
const Talk added = {"cooler_crater_added", {"* (200 POINTs was added to your SCORE.)"}};
const Talk c_is_for = {"cooler_crater_later", {"* (C is for Crater...)"}};

}  // namespace

struct obj_room_ranking_c : Object<obj_room_ranking_c> {
    void create() override {
        // right doubles as the array index: false is 0, the left one at x 182, and true is 1, the
        // right one at x 376.
        for (const bool right : {false, true}) {
            vovazos[right] = make<obj_npc_room>(right ? 376 : 182, 117);
            vovazos[right]->sprite = spr_npc_vovazo_talk_water;
            vovazos[right]->extflag = right ? "vovazo_right" : "vovazo_left";
        }
        scr_flip(vovazos[0], "x");
        // Once the flag is set, the cooler, its trigger and the story are left out, so story stays
        // empty until the crater is searched.
        if (global::flag[flag_cooler_fought] != 0) return leave_a_crater();
        cooler = scr_dark_marker(300, 173, spr_watercooler);
        scr_depth(cooler);
        touch = make<obj_trigger_interact>(294, 236);
        scr_sizeexact(touch, 52, 40);
        story = cooler_comes_alive();
    }
    void step() override { story.step(); }
    // Called by the crater's answer at the end of the file. It only replaces story; the search
    // itself runs from step().
    void search_crater() { story = search(); }

private:
    Sequence story;
    std::array<Ref<obj_npc_room>, 2> vovazos;
    Ref<obj_marker> cooler;
    Ref<obj_trigger_interact> touch;

    // Runs once per visit, either from create() or after the cooler wakes. A second call would
    // append "_crater" again, and no text has a tag like "vovazo_left_crater_crater".
    void leave_a_crater() const {
        scr_dark_marker_depth(300, 240, layer::flat, spr_ranking_crater);
        const Ref<obj_readable_room1> crater = make<obj_readable_room1>(300, 240);
        crater->xscale = crater->yscale = 2;
        crater->extflag = "crater";
        for (const Ref<obj_npc_room>& it : vovazos) it->extflag += "_crater";
    }

    Sequence cooler_comes_alive() {
        while (touch->myinteract != interaction::on && !touching<obj_mainchara>(*touch)) co_await frames(1);
        // Comes before the fight, while flag_cooler_fought is still 0.
        scr_tempsave();
        co_await wake_cooler(*this, cooler, flag_encounters + cooler_battle);
        // The room is changed while the battle still lasts, so the crater and the new tags are in
        // place when it ends.
        leave_a_crater();
        touch->destroy();
        while (battle_lasts()) co_await frames(1);
        // An outcome other than 0 sends create() down the crater path at the next visit; with 0
        // the cooler would stand here again.
        global::flag[flag_cooler_fought] = global::flag[flag_battle_outcome];
        safe_delete(cooler);
    }

    // Returns when the dialoguer is gone, so a co_await on it puts a text and the next step of the
    // search in strict order.
    static Sequence says(const Talk& words, int stay = 5) {
        say(words)->stay = stay;
        while (d_ex()) co_await frames(1);
    }
    Sequence search() {
        hold_player(*this);
        co_await says(a_crater);
        const Ref<obj_dw_points_fake_ui> box = make<obj_dw_points_fake_ui>();
        // The texts `inside` and `added` spell out 200, so they have to change together with
        // in_the_crater.
        box->add_points(in_the_crater);
        co_await says(inside);
        snd_play(snd_item);
        box->show_point_increase();
        co_await says(added, 0);
        while (box->increase_points) co_await frames(1);
        box->destroy();
        // Set while the player is still held. The next press on the crater then gets c_is_for, and
        // the points can't be given twice.
        global::flag[flag_crater_searched] = 1;
        free_player_after_press(*this);
    }
};

// The first search returns `scene` instead of a text, because search() says its own lines from the
// room's step().
static const Says crater{room_dw_ranking_c, "crater", [](Addressable&, int) -> Reply {
                             if (global::flag[flag_crater_searched] == 1) return c_is_for;
                             the<obj_room_ranking_c>()->search_crater();
                             return scene;
                         }};
