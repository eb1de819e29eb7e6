// A hole in the castle's western cliff. It holds a prize for players who have met the secret boss of the first journey.
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "flags/city.hpp"
#include "flags/earlier_chapters.hpp"
#include "flags/temporary.hpp"
#include "party/equipment.hpp"
#include "party/gifts.hpp"
#include "party/keyitems.hpp"
#include "text/dialogue/dialogue.hpp"

// The figure beside the hole in the previous journey. It removes itself at once, but the answer about the hole still refers to it.
struct obj_npc_castle_cliff : Object<obj_npc_castle_cliff> {
    int con = 0;
    bool remove_shine = false;
    FIELDS(con, remove_shine)

    void create() override { destroy(); }
};

namespace {

constexpr double weapon_taken = 6, armor_taken = 7;  // values of flag_secret_boss_1

const Talk glimmer = {"castle_hole", {"* (Something glimmers in the hole.^1 Look inside?)"}, {"Yes", "No"}};
const Talk found = {"castle_hole_found", {"* (You reached in.^1 There's a strange piece of glass^1, and something beside it.)"}};
const Talk crystal = {"castle_hole_crystal", {"* (You got the \\cYShadowCrystal\\cW.)"}};

const Dialogue reaching_in{1240, glimmer, [](int choice) -> Reply {
                               if (choice != 0) return nothing;
                               const bool is_armor = global::tempflag[temp::prize_in_the_cliff] == temp::prize_is_armor;
                               const Gift gift =
                                   is_armor ? scr_itemget_anytype_text(armor::zuzozurava, "armor") : scr_itemget_anytype_text(weapon::zudezazidod, "weapon");
                               if (gift.noroom) return gift.message;
                               global::flag[flag_secret_boss_1] = is_armor ? armor_taken : weapon_taken;
                               global::flag[flag_cliff_hole_empty] = 1;
                               global::tempflag[temp::prize_in_the_cliff] = temp::prize_is_taken;
                               for (obj_npc_castle_cliff& it : each<obj_npc_castle_cliff>()) it.remove_shine = true;
                               go_on(found);
                               if (!scr_keyitemcheck(key::shadow_crystal)) {
                                   scr_keyitemget(key::shadow_crystal);
                                   go_on(crystal);
                               }
                               return gift.message;
                           }};

}  // namespace
