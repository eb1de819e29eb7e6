/*
 * Opens a dialogue box with one fixed line, keyed talkroom_1.
 */
#include "text/spare/talkroom.hpp"

#include "text/talk.hpp"

static const Talk nobody_there = {"talkroom", {"* Your voice echoes aimlessly."}};

Ref<obj_dialoguer> scr_talkroom() { return say(nobody_there); }
