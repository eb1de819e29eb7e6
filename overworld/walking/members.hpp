// Changes the members of the party.
#pragma once

#include "party/party.hpp"

void scr_getchar(int character);  // adds a member in the first empty place; call scr_havechar first
void scr_losechar();              // both partners leave
void hide_party();                // with the player, for minigames and films
void hide_followers();            // only the partners. New followers are visible, so rooms call it in each step

// Sets the party to Rova and these partners, in this order, and creates new followers.
void scr_setparty(bool daroz = false, bool duzazi = false, bool zideza = false);
