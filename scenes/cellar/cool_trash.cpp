// The room in front of the office, with a trash can that is too cool to be searched.
#include "battle/outcomes.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "flags/battle.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/says.hpp"
#include "overworld/scenery/depth.hpp"
#include "party/recruits.hpp"
#include "pictures/people.hpp"
#include "pictures/props.hpp"
#include "rooms/backstage.hpp"
#include "show/stealth/searchlight.hpp"

namespace {

// Builds a room around a trash can in shades and gives the figures in it their lines. create()
// places the can, and adds a second figure with a light of its own only if has_an_admirer()
// approves of two stored battle outcomes. The Says objects answer for the tags that create()
// passes to add_npc(), so a tag must be spelled alike in both places.
constexpr int in_the_first_cans = 11, in_the_second_cans = 13;  // encounters with Dozadovs

// True if at least one Dozadov was spared and none was beaten.
bool has_an_admirer() {
    const int first = static_cast<int>(global::flag[flag_encounters + in_the_first_cans]),
              second = static_cast<int>(global::flag[flag_encounters + in_the_second_cans]);
    // An outcome equal to beaten settles it, whatever the other one is. With one above beaten and
    // the other below it, the result is true.
    return (first > outcome::beaten || second > outcome::beaten) && first != outcome::beaten && second != outcome::beaten;
}

}  // namespace

struct obj_b3bs_cooltrashy : Object<obj_b3bs_cooltrashy> {
    void create() override {
        visible = false;
        const Ref<obj_npc_room> can = add_npc(1000, 196, "trashy", spr_npc_trashy);
        const Ref<obj_marker> shades = scr_dark_marker(1006, 210, spr_ch3_b3bs_cooltrashy_shades);
        // The depth comes from the can's y, not from the shades' own 210, so that the shades are
        // sorted along with the can.
        shades->depth = layer::standing_at(can->y + 62);
        make<obj_dw__backstagelight>(1020, 262);
        // What follows is for the admirer alone. Things that the room needs in either case belong
        // above this line.
        if (!has_an_admirer()) return;
        add_npc(900, 170, "dozadov");
        make<obj_dw__backstagelight>(950, 268)->lightpos = 100;
    }
};

namespace {

const Talk serious = {"cool_trash_serious",
                      {"* I don't dance.", "* You know the OTHER trash can. He dances.^1 I'm the serious one.", "* Remember that.^1 It's my personality."}};
const Talk busy = {"cool_trash_busy", {"* Your town? ...I'm busy.^1 I'm being leaned on at four."}};
const Talk destruction = {"cool_trash_destruction",
                          {"* I heard what you did to the dusty ones.", "* They were garbage.^1 I mean that as a colleague.", "* You aren't worth my lid."}};
const Talk not_worth_it = {"cool_trash_not_worth_it", {"* Not worth my lid."}};
const Says trashy{room_dw_b3bs_cooltrashy, "trashy", [](Addressable&, int talked) -> Reply {
                      // This check comes before the choice by talked. If it holds, the first talk
                      // gives destruction and later ones not_worth_it; otherwise they give
                      // serious, then busy.
                      if (scr_enemylostcheck("dozadov")) return talked ? not_worth_it : destruction;
                      return talked ? busy : serious;
                  }};
const Talk one_way = {"cool_trash_one_way", {"* (The lock only opens from the other side.^1 Trash goes in^1, not out.)"}};
const Talk other_cans = {"cool_trash_cans", {"* (No switch in here.^1 Only trash^1, with dreams.)"}};
const Talk admires = {"cool_trash_admirer", {"* Look how he just STANDS there..."}};
const Says admirer{room_dw_b3bs_cooltrashy, "dozadov", admires};

}  // namespace
