// Changes the members of the party.
#pragma once

#include "party/party.hpp"

void scr_getchar(int character);  // adds a member in the first empty place, even if the party already has it
void scr_losechar();              // both partners leave
void hide_party();                // hides the player and the followers, for minigames and films
void hide_followers();            // hides only the followers. New ones are visible, so rooms call it in each step

// Sets the party to Rova and these partners, in this order, and creates new followers.
void scr_setparty(bool daroz = false, bool duzazi = false, bool zideza = false);
