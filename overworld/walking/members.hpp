// Who joins and who leaves.
#pragma once

#include "party/party.hpp"

void scr_getchar(int character);  // into the first empty place; ask scr_havechar before
void scr_losechar();              // both partners leave
void hide_party();                // with the player: a minigame or a film has the room
void hide_followers();            // only the partners: whoever arrives later is shown again, so a room says it in each step

// The player and these partners, in this order, with new followers behind the player.
void scr_setparty(bool daroz = false, bool duzazi = false, bool zideza = false);
