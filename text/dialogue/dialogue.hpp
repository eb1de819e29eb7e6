// Talks by number, for questions: a question's answer stands under the next number and looks at global::choice. Each
// stands in the file of its place or person:
//
//     const Dialogue sleep{1296, [] { sleep_again.set_messages(); }};
//     const Dialogue slept{1297, [] { if (global::choice == 0) ...; say_nothing(); }};
#pragma once

struct Dialogue {
    Dialogue(int number, void (*fill)());
};

// Fills the message list. False: there is no such number, and nothing has changed.
bool scr_text(int number);

void say_nothing();  // the box closes at once: for answers that have only consequences
