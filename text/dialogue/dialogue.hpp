// Questions. Somebody asks one with `return to_the_stage;` (text/reply.hpp), a play knows it by its number. The answer stands under the next number and goes on
// in the same box:
//
//     const Talk ready = {"stage_ready", {{"duzazi", 'J', "* Are we ready?"}}, {"Not yet", "Ready"}};
//     const Dialogue to_the_stage{1290, ready, [](int choice) -> Reply {
//         if (choice == 0) return no_rush;
//         the<obj_room_interstitial>()->con = 10;
//         return nothing;                                the box closes
//     }};
//
// Each stands in the file of its place or person. In place of a talk a function may choose what is asked.
#pragma once

#include "text/reply.hpp"

struct Dialogue {
    const int number;
    using Says = Reply (*)();
    using Answers = Reply (*)(int choice);
    Dialogue(int number, Says);
    Dialogue(int number, Says, Answers);
    Dialogue(int number, const Talk& question, Answers);
    Dialogue(int number, Answers);  // an answer alone: to what the answer before it has asked
};

// Fills the message list. False: there is no such number, and nothing has changed.
bool scr_text(int number);
