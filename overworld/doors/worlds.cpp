#include "overworld/doors/worlds.hpp"

#include "core/globals.hpp"
#include "party/keyitems.hpp"
#include "party/lightitems.hpp"
#include "party/party.hpp"

namespace {

constexpr int silver_watch = 14;  // an armour
constexpr struct {
    int sword, pencil;
} weapons[] = {{1, light::pencil}, {5, light::halloween_pencil}, {8, light::lucky_pencil}, {14, light::eraser}, {16, light::mech_pencil}};

void carry(int item, bool wanted) {
    if (!wanted) scr_litemremove(item);
    else if (!scr_litemcheck(item)) scr_litemget(item);
}

}  // namespace

void scr_become_dark() { global::darkzone = 1; }

void scr_become_light() {
    carry(light::ball_of_junk, true);
    carry(light::egg, scr_keyitemcheck(key::egg));
    carry(light::glass, scr_keyitemcheck(key::shadow_crystal));
    global::lhp = global::hp[who::rova] > 0 ? global::lmaxhp : 1;
    global::lwstrength = 1;
    for (const auto& [sword, pencil] : weapons)
        if (global::charweapon[who::rova] == sword) global::lweapon = pencil;
    const bool wears_watch = global::chararmor1[who::rova] == silver_watch || global::chararmor2[who::rova] == silver_watch;
    global::ladef = wears_watch;
    if (wears_watch) global::larmor = light::wristwatch;
    global::darkzone = 0;
}
