// Talks by number. A talk that ends with a question is followed by its answer under the next number, which looks at
// global::choice. Each talk stands in the file of its place or person:
//
//     static const Dialogue sleep{1296, [] { msgsetloc(0, "...\\C2", "..."); }};
#pragma once

struct Dialogue {
    Dialogue(int number, void (*say)());
};

// Fills the message list for global::msc. A number nobody knows changes nothing.
void scr_text();
