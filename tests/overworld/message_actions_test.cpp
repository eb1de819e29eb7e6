/*
 * Registers callbacks for messages of one speaker, then plays three messages and compares the
 * order in which the callbacks ran. Each callback appends its word to one shared string.
 */
#include "overworld/answers/message_actions.hpp"

#include <doctest/doctest.h>

#include "tests/frame.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"
#include "text/writer.hpp"

TEST_CASE("scr_script_boxwait() calls a function when a message begins, scr_script_boxwait_end() when it is typed") {
    struct obj_speaker : Object<obj_speaker> {};
    TestWorld world;
    const Ref<> speaker = make<obj_speaker>();
    std::string heard;
    const auto note = [&](const char* what) { return [&heard, what] { heard += what; }; };
    scr_script_boxwait(speaker, 1, note("b "));
    scr_script_boxwait_end(speaker, 1, note("b's end "));
    scr_script_boxwait(speaker, 0, note("a "));
    // The messages are numbered 0 to 2, so this callback never runs. It must not leave a waiter
    // behind either, which the last check covers.
    scr_script_boxwait(speaker, 7, note("never "));
    scr_script_boxwait({}, 1, note("by nobody "));

    msgset(0, "one/");
    msgnext("two/");
    msgnext("three/%");
    const Ref<obj_dialoguer> box = d_make();
    for (int frame = 0; box && frame < 300; frame++) {
        world.run();
        if (!box) break;
        const Ref<obj_writer> writer = box->writer;
        // Moves on only once the text is typed, since a skipped ending would not test the end
        // callback.
        if (writer && writer->halt != obj_writer::typing) writer->forcebutton1 = 1;
    }
    CHECK(heard == "a b b's end ");
    world.run(3);
    CHECK(count<obj_script_boxwaiter>() == 0);
}
