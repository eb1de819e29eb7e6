// Full-screen mode. The setting applies to all save files and chapters.
#pragma once

void switch_full_screen();
void restore_full_screen();    // applies the saved setting
bool asked_for_full_screen();  // by F4, or by Alt+Enter, which then doesn't confirm
