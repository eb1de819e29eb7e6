// Questions and their answers. `return to_the_stage;` (text/reply.hpp) asks one; plays use its number. The answer has
// the next number, and continues in the same box:
//
//     const Talk ready = {"stage_ready", {{"duzazi", 'J', "* Are we ready?"}}, {"Not yet", "Ready"}};
//     const Dialogue to_the_stage{1290, ready, [](int choice) -> Reply {
//         if (choice == 0) return no_rush;
//         the<obj_room_interstitial>()->con = 10;
//         return nothing;                                the box closes
//     }};
//
// Define each one in the file of its place or person. Instead of a talk, a function can choose the question.
#pragma once

#include "text/reply.hpp"

struct Dialogue {
    const int number;
    using Says = Reply (*)();
    using Answers = Reply (*)(int choice);
    Dialogue(int number, Says);
    Dialogue(int number, Says, Answers);
    Dialogue(int number, const Talk& question, Answers);
    Dialogue(int number, Answers);  // only an answer, to a question that the previous answer has asked
};

// Fills the message list. Returns false and changes nothing if the number is unknown.
bool scr_text(int number);
