// Starts a new game.
#pragma once

#include <string>

// Resets the game's state, including global::filechoice. To continue in a slot, set it again afterwards.
void scr_gamestart();
// Adapts the state of an earlier chapter to the start of this one.
void scr_gamestart_chapter_override();

// Enters the first room of the story and saves its state temporarily.
void begin_story(int slot);
