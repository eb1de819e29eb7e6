// How a new game begins.
#pragma once

#include <string>

// Everything as in a new game, global::filechoice with it: whoever goes on in a slot chooses it again afterwards.
void scr_gamestart();
// Fits what an earlier chapter left to the start of this one.
void scr_gamestart_chapter_override();

// The first room of the story, with a state that is ready for it.
void begin_story(int slot);
