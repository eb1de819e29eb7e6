/*
 * Picks what a guest in the cafe says about the company around it. Each call reads the recruit
 * types from the seat flags and tries the jealous guest, then four waiters of one kind, then the
 * table of pairs; the first hit wins, and null makes the caller show the guest's usual text. Only
 * the two southern seats have a partner. A call can also leave something behind:
 * flag_quiet_couple, which the jealous lines of later calls depend on, and a request to
 * obj_npc_castle_cafe for the cat's sound.
 */
#include "scenes/castle/cafe_pairs.hpp"

#include <algorithm>

#include "core/globals.hpp"
#include "core/instances.hpp"
#include "flags/battle.hpp"
#include "flags/castle.hpp"
#include "scenes/castle/cafe.hpp"

namespace {

// Types of recruits
constexpr int ruroza = 5, vadar = 6, varidev = 13, ranger = 22, head_vadar = 23, dozev_uzedu = 30, vozova = 32, varurivo = 33, rodi = 34, dadudozaver = 35,
              vavevodara = 36, dorozudivive = 40;
// Seats count from 0, and their flags lie side by side from flag_cafe_seats on. Seats 2 and 3
// share the southern table.
constexpr int seats = 4, southern_left = 2, southern_right = 3;

int guest_at(int seat) { return static_cast<int>(global::flag[flag_cafe_seats + seat]); }
// True for either chair, so it doesn't tell who sits on which side.
bool at_the_southern_table(int recruit) { return guest_at(southern_left) == recruit || guest_at(southern_right) == recruit; }

const Talk glad_of_vadar = {"cafe_ruroza_vadar", {"* Vadar's such good company! I shine next to him!"}};
const Talk vadar_is_calm = {"cafe_vadar_ruroza", {"* (Vadar is calm.^1 He has both hands around the cup^1, and one around his neighbor.)"}};
const Talk jealous = {"cafe_ruroza_ranger", {"* Look at his CAPE. I could have a cape."}};
const Talk escalates = {"cafe_ranger_ruroza", {"* A latte! No^1, TWO! With a FLAG in it! ...Hello^1, boss!"}};
const Talk two_straws = {"cafe_vadar_head_vadar", {"* (Vadar shares his drink.^1 He has two straws^1, for emergencies.)"}};
const Talk has_company = {"cafe_head_vadar_vadar", {"* (Head Vadar has company.^1 He has moved his hat to make room.)"}};
const Talk a_rival = {"cafe_dadudozaver_dozev", {"* DRINKING WITH THE LAW. WORST HEIST EVER."}};
const Talk next_time = {"cafe_dozev_dadudozaver", {"* Next time^1, I'll take you IN! ...More sugar?"}};
const Talk the_cat = {"cafe_vozova_rodi", {"* (It meows at the beat.)"}};
const Talk the_mouse = {"cafe_rodi_vozova", {"* (It purrs.^1 Nobody has told it that it's a mouse.)"}};
const Talk ruined_drink = {"cafe_varurivo_dorozudivive", {"* (Its drink has been crushed.^1 It hangs a little lower.)"}};
const Talk firm_grip = {"cafe_dorozudivive_varurivo", {"* (He holds his cup.^1 He is now holding a handle.)"}};
const Talk dusting = {"cafe_varidev_vavevodara", {"* Waiter! There's a table under my dust! Fwish-a-fwish!"}};
const Talk tidy = {"cafe_vavevodara_varidev", {"* I shall leave no crumb^1, little one. Fwish^1, as you say."}};
const Talk all_butlers = {"cafe_all_vavevodara", {"* Boss^1, is this the \\cYall-butler cafe\\cW? Who is serving?"}};
const Talk at_ease = {"cafe_head_vadar_dorozudivive", {"* (Head Vadar is at ease.^1 It's good to sit with somebody who says nothing.)"}};
const Talk silence = {"cafe_dorozudivive_head_vadar", {"* ..."}};
const Talk fury = {"cafe_dorozudivive_fury", {"* (He looks at Varurivo's chair^1, and lifts his own table by a leg.)"}};
const Talk jealous_stare = {"cafe_dorozudivive_stares", {"* (He stares at the southern table.^1 He isn't blinking.)"}};

// A row works in one direction: the talker says the line if the partner sits opposite. Each couple
// therefore has two rows, one for either guest. The lines are references to the talks above, so
// their addresses stay valid after the function returns.
const struct {
    int talker, partner;
    const Talk& line;
} pairs[] = {{ruroza, vadar, glad_of_vadar},
             {vadar, ruroza, vadar_is_calm},
             {ruroza, ranger, jealous},
             {ranger, ruroza, escalates},
             {vadar, head_vadar, two_straws},
             {head_vadar, vadar, has_company},
             {dadudozaver, dozev_uzedu, a_rival},
             {dozev_uzedu, dadudozaver, next_time},
             {vozova, rodi, the_cat},
             {rodi, vozova, the_mouse},
             {varurivo, dorozudivive, ruined_drink},
             {dorozudivive, varurivo, firm_grip},
             {varidev, vavevodara, dusting},
             {vavevodara, varidev, tidy},
             {head_vadar, dorozudivive, at_ease},
             {dorozudivive, head_vadar, silence}};

}  // namespace

const Talk* about_the_neighbor(int seat) {
    const bool is_southern = seat >= southern_left;
    // The sum minus one seat gives the other: 2 + 3 - 2 = 3, and 2 + 3 - 3 = 2. In seats 0 and 1
    // the partner is 0, which is no type in the table, so no pair can fit there.
    const int talker = guest_at(seat), partner = is_southern ? guest_at(southern_left + southern_right - seat) : 0;
    auto& quiet_couple = global::flag[flag_quiet_couple];
    // Jealousy needs a memory: the two must have been found together at the southern table in an
    // earlier talk, and now Head Vadar sits there without him. With 40 in seat 0 and 23 and 33 in
    // seats 2 and 3, he is furious at 33; with 23 and 5 he only stares. The test of the partner
    // keeps him calm while they sit together.
    if (talker == dorozudivive && partner != head_vadar && quiet_couple == 1 && at_the_southern_table(head_vadar))
        return at_the_southern_table(varurivo) ? &fury : &jealous_stare;

    bool only_butlers = true;
    // One seat with another type, or an empty one, is enough to make this false for good.
    for (int each_seat = 0; each_seat < seats; each_seat++) only_butlers &= guest_at(each_seat) == vavevodara;
    if (only_butlers) return &all_butlers;

    // Addressing either of the two while they share the table is what starts the memory. Nothing
    // in this function clears it again.
    if (at_the_southern_table(head_vadar) && at_the_southern_table(dorozudivive) && is_southern) quiet_couple = 1;
    // Only the cat's side of the couple asks for the sound; the mouse's line stays silent. Without
    // a cafe object the loop does nothing.
    if (talker == vozova && partner == rodi)
        for (obj_npc_castle_cafe& cafe : each<obj_npc_castle_cafe>()) cafe.t_con = 1;
    const auto fits = [&](const auto& row) { return row.talker == talker && row.partner == partner; };
    const auto found = std::find_if(std::begin(pairs), std::end(pairs), fits);
    // The address of a talk above, not of a copy, so the caller may keep it.
    return found == std::end(pairs) ? nullptr : &found->line;
}
