// Whether the window fills the screen: the player's choice, in all his files and chapters.
#pragma once

void switch_full_screen();
void restore_full_screen();    // as it was chosen last
bool asked_for_full_screen();  // by F4, or Alt and Enter, which then confirms nothing
