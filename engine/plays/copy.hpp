// A play that goes on twice: in a copy of the game somebody tries out what he likes, and the play itself never hears of it.
#pragma once

// True in the copy, which has saved files of its own. The play goes on at once, unless as many copies as the machine has cores are busy.
bool begin_copy();
[[noreturn]] void end_copy();  // all was well
bool is_copy();
int failed_copies();  // of those that were begun here, after the last one's end
