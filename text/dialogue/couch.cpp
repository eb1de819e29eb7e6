// The couch on which it all begins.
#include "engine/object.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/messages.hpp"
#include "text/talk.hpp"

struct obj_ch3_PGS01A;

namespace {

// The order of the last two words sets the value of global::choice: "Sleep" is 0, "Do not" is 1.
const Talk sleep_again = {"couch_sleep_again",
                          {{"* (It's a couch^1. It was made for sleeping.)"},
                           {"* (If you go back to sleep^1, you may miss many important things.)"},
                           {"* (Will you go back to sleep?)"}},
                          {"Sleep", "Do not"}};

const Dialogue asked{1296, [] { sleep_again.set_messages(); }};
// Must keep the number after the question's, because the chooser continues there.
const Dialogue answered{1297, [] {
    if (global::choice == 0)
        if (const Ref<> scene = the<obj_ch3_PGS01A>()) scene->user0();  // it knows what follows
    // Reached after both answers, even if no scene was found.
    say_nothing();
}};

}  // namespace
