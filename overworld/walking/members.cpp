/*
 * Fills and empties the party's places; only scr_setparty() also brings the followers in line.
 */
#include "overworld/walking/members.hpp"

#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"

void scr_getchar(int character) {
    const auto place = std::ranges::find(global::party, who::nobody);
    if (place != global::party.end()) *place = character;
}

void scr_losechar() { global::party[1] = global::party[2] = who::nobody; }

void hide_party() {
    the<obj_mainchara>()->visible = false;
    hide_followers();
}
void hide_followers() {
    for (obj_caterpillarchara& follower : each<obj_caterpillarchara>()) follower.visible = false;
}

void scr_setparty(bool daroz, bool duzazi, bool zideza) {
    // Frees places 1 and 2 first, so that newcomers fill them in order: zideza alone gets place 1
    // if place 0 is taken.
    scr_losechar();
    if (daroz) scr_getchar(who::daroz);
    if (duzazi) scr_getchar(who::duzazi);
    if (zideza) scr_getchar(who::zideza);
    // Without a player there is nobody to follow.
    if (exists<obj_mainchara>()) make_followers();
    else destroy_all<obj_caterpillarchara>();
}
