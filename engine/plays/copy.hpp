// Forks the running game. A test can try something out in the copy without any effect on the play.
#pragma once

// Returns true in the copy, which has save files of its own. Waits first if there are already as many copies as cores.
bool begin_copy();
[[noreturn]] void end_copy();  // reports success
bool is_copy();
int failed_copies();  // waits for all copies that this process began
