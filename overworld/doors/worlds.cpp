/*
 * Switches global::darkzone, and on the way to the light world derives the light items, health and
 * equipment from what Rova has in the dark one. Nothing is converted in the other direction.
 */
#include "overworld/doors/worlds.hpp"

#include "core/globals.hpp"
#include "party/equipment.hpp"
#include "party/keyitems.hpp"
#include "party/lightitems.hpp"
#include "party/party.hpp"

namespace {

constexpr struct {
    int sword, pencil;
} weapons[] = {{weapon::wood_blade, light::pencil},
               {weapon::spookysword, light::halloween_pencil},
               {weapon::trefoil, light::lucky_pencil},
               {weapon::bounce_blade, light::eraser},
               {weapon::mecha_saber, light::mech_pencil}};

// Makes the possession match `wanted`. An item that is already there isn't added again, so
// repeated changes don't pile up copies.
void carry(int item, bool wanted) {
    if (!wanted) scr_litemremove_all(item);
    else if (!scr_litemcheck(item)) scr_litemget(item);
}

}  // namespace

void scr_become_dark() { global::darkzone = 1; }

void scr_become_light() {
    carry(light::ball_of_junk, true);
    carry(light::egg, scr_keyitemcheck(key::egg));
    carry(light::glass, scr_keyitemcheck(key::shadow_crystal));
    // Health isn't carried over as a number: above 0 it becomes full, otherwise 1.
    global::lhp = global::hp[who::rova] > 0 ? global::lmaxhp : 1;
    global::lwstrength = 1;
    // A sword that isn't in the table leaves the light weapon as it was.
    for (const auto& [sword, pencil] : weapons)
        if (global::charweapon[who::rova] == sword) global::lweapon = pencil;
    const bool wears_watch = global::chararmor1[who::rova] == armor::silver_watch || global::chararmor2[who::rova] == armor::silver_watch;
    // The truth value serves as the number: 1 with the watch in either place, else 0.
    global::ladef = wears_watch;
    if (wears_watch) global::larmor = light::wristwatch;
    global::darkzone = 0;
}
