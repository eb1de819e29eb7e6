/*
 * Checks how texts are typed, broken into lines, skipped and closed, frame by frame. A test puts
 * its messages into the global list, makes a writer, a dialogue box or a battle text that takes
 * them from there, and then runs the world while it holds or releases buttons. Style, language and
 * the kind of world are globals too, so they have to be set before the text is made. Times are
 * exact, since a scene that waits for a text depends on them.
 */
#include "flags/texts.hpp"
#include "text/writer.hpp"

#include <doctest/doctest.h>

#include "core/controls.hpp"
#include "core/globals.hpp"
#include "overworld/walking/player.hpp"
#include "tests/frame.hpp"
#include "text/battle_texts.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"
#include "text/portraits.hpp"
#include "text/smallfaces.hpp"
#include "text/speakers.hpp"
#include "text/styles.hpp"

// The tests ask just whether such an object exists, so its name is enough.
struct obj_writer_stay;

namespace {

// A world for one test or one row of a table. The globals are reset at its start and its end, so
// messages, flags and styles don't reach the next row.
struct Texts : TestWorld {
    Texts() { globals::reset(); }
    ~Texts() { globals::reset(); }

    // The button counts as both pressed and held in every one of these frames. Afterwards all
    // buttons are released, including those that a test has set itself.
    void press(int which, int frames = 1) {
        global::input_pressed[static_cast<std::size_t>(which)] = global::input_held[static_cast<std::size_t>(which)] = 1;
        run(frames);
        global::input_pressed.fill(0);
        global::input_held.fill(0);
    }
    template <class Done>
    int frames_until(Done done) {
        // The condition is asked before the first frame, so 0 means that it was already met. A
        // condition that is never met gives 500, which a comparison with the expected number then
        // shows.
        int frames = 0;
        for (; !done() && frames < 500; frames++) run();
        return frames;
    }
};

}  // namespace

TEST_CASE("a mouth is open for four frames and closed for four, however fast the voice") {
    Texts world;
    const Ref<obj_face> face = make<obj_face>();
    std::string mouth;
    for (int frame = 0; frame < 20; frame++) {
        // The voice asks for a movement in every frame, the fastest it can. The mouth must still
        // keep its rhythm of eight frames, beginning with four closed ones, and not start anew
        // each time.
        face->mouthmove = 1;
        world.run();
        mouth += face->face_index == 1 ? 'o' : '-';
    }
    CHECK(mouth == "----oooo----oooo----");
}

TEST_CASE("typing speed: the frames that letters, codes and pauses take") {
    // In style 5 a letter takes one frame and the end code another: "ab%" takes 3. For "a^4b^9c%"
    // that makes 4, to which the pauses add 20 and 150.
    const struct {
        const char* message;
        int style, frames;
    } cases[] = {
        {"ab%", 5, 3},
        {"ab%", 3, 5},       // this style types more slowly
        {"a&b|cd%", 5, 4},   // breaks and blanks come with the next letter
        {"a\\cRb%", 5, 3},   // a code after a letter comes with the next letter, too
        {"a&\\cRb%", 5, 6},  // any other code takes the time of its letters
        {"a^4b^9c%", 5, 4 + 20 + 150},
        {"a`&b`%%", 5, 5},
        {"\\TX \\F0 \\E5 \\FS \\TS %", 5, 10},  // the codes between two speakers
    };
    for (const auto& row : cases) {
        CAPTURE(row.message);
        Texts world;
        global::typer = row.style;
        // The first message ends by itself at once, so the one to be measured begins as it does in
        // the middle of a talk and not with the making of the writer.
        msgset(0, "%");
        msgnext(row.message);
        // This message waits for a confirm, so msgno stays at 2 long enough to be seen.
        msgnext("end/%");
        const Ref<obj_writer> writer = make<obj_writer>();
        world.frames_until([&] { return writer->msgno == 1; });
        // The first wait ends when the measured message begins, and this one when the next begins;
        // the difference is the time of the message alone.
        CHECK(world.frames_until([&] { return writer->msgno == 2; }) == row.frames);
    }
}

TEST_CASE("where lines break") {
    // The long word has 26 + 14 = 40 letters and no blank, so it has to be cut. The asterisk and
    // its blank take 2 of the 33 places in a line, which leaves 31 for the first part.
    const std::string a_to_z = "abcdefghijklmnopqrstuvwxyz", long_word = a_to_z + "abcdefghijklmn";
    // Codes take no room. After the 26 letters, the escaped signs and blanks fill places 27 to 31,
    // so "33" just fits into 33 and "334" moves to the next line. A text with an asterisk gets two
    // blanks after a break that was inserted, to stand in line with its first words; one without
    // an asterisk gets none.
    const std::pair<std::string, std::string> cases[] = {
        {"* " + long_word, "* " + long_word.substr(0, 31) + "&||" + long_word.substr(31)},
        {"No asterisk^1, no room in front of\\cR the next line/", "No asterisk^1, no room in front of\\cR&the next line/"},
        {"* Words that just fill the line up here", "* Words that just fill the line&||up here"},
        {"* One&two&* three", "* One&||two&* three"},
        {a_to_z + " `& `/ 33/%", a_to_z + " `& `/ 33/%"},
        {a_to_z + " `& `/ 334/%", a_to_z + " `& `/&334/%"},
    };
    for (const auto& [message, broken] : cases) {
        Texts world;
        msgset(0, message);
        const Ref<obj_writer> writer = make<obj_writer>();
        world.run();
        CHECK(writer->message() == broken);
        // The longest line is checked as well, so that a break in the expected place can't hide a
        // line that is too long.
        CHECK(writer->stringmax <= 33);
    }
    Texts world;  // beside a portrait there is less room, even before the portrait's code is typed
    msgset(0, "\\FS* The portrait's room is taken from the text/%");
    d_make();
    world.run(2);
    CHECK(the<obj_writer>()->message() == "\\FS* The portrait's room is&||taken from the text/%");
}

TEST_CASE("in Japanese a battle has room for 17 letters beside a face") {
    // The first text has 17 letters with its comma and must stay on one line; the second has one
    // more and must break once.
    for (const auto& [words, breaks] : {std::pair{"いろはにほへと、ちりぬるをわかよた", 0}, {"いろはにほへと、ちりぬるをわかよたれ", 1}}) {
        Texts world;
        global::lang = "ja";
        global::fighting = 1;
        global::typer = style_of::battle;
        msgset(0, std::string("\\FS* ") + words + "/%");
        d_make();
        world.run(2);
        CHECK(the<obj_writer>()->linecount == breaks);
    }
    // The language is set back by hand, as other tests expect English.
    global::lang = "en";
}

TEST_CASE("a player in a hurry loses no line and is never stuck") {
    Texts world;
    // The number must match the messages below, as both ways of hurrying depend on it.
    const int seen_lines = 3;
    msgsetloc(0, "* One line./", "x");
    // The pause is far longer than the frames given to this line, so it passes only if cancel
    // skips pauses too.
    msgnext("* And^9 a long pause in the next one./");
    msgnext("* The end./%");
    d_make()->free = 1;
    // The player is held while the talk goes on and must be free again at the end, or the game
    // would be stuck with no box to close.
    global::interact = player_is::held;
    // doctest runs the whole test once for each subcase, so both begin with the same three
    // messages and end with the same checks.
    SUBCASE("holding cancel, pressing confirm") {
        for (int line = 0; line < seen_lines; line++) {
            world.run(2);
            CHECK(scr_getmsgno_d() == line);
            world.press(button::cancel);
            // Cancel finishes the line but doesn't leave it. If it did, the next line's number
            // would be wrong in the following turn.
            CHECK(scr_msgno_end(line));
            world.press(button::confirm);
        }
    }
    SUBCASE("holding the menu button") {
        global::flag[flag_texts_run] = 1;
        // That is 10 frames: two for each of the three lines and four to spare.
        world.press(button::menu, 2 * seen_lines + 4);
    }
    world.run(2);
    CHECK_FALSE(d_ex());
    CHECK(global::interact == 0);
}

TEST_CASE("cancel doesn't skip a text without a box while flag_texts_take_their_time is set") {
    for (const bool takes_its_time : {false, true}) {
        CAPTURE(takes_its_time);
        Texts world;
        global::flag[flag_texts_take_their_time] = takes_its_time;
        msgset(0, "* A line that somebody should read to its end./%");
        // The writer is made directly, without d_make, so no box surrounds it.
        const Ref<obj_writer> writer = make<obj_writer>(20, 20);
        world.run(2);
        world.press(button::cancel);
        CHECK(writer->reachedend == !takes_its_time);
    }
}

TEST_CASE("a box opens away from the player") {
    const struct {
        int darkzone;
        double player_y;
        int side;
    } cases[] = {{0, 130, 1}, {0, 131, 0}, {1, 250, 1}, {1, 251, 0}};
    // The limits are included: at y 130, or 250 in the dark world, the player still counts as
    // standing high, and one unit further down the side changes.
    for (const auto& row : cases) {
        CAPTURE(row.player_y);
        Texts world;
        global::darkzone = row.darkzone;
        // The side is read right after d_make, without a frame in between, so the player has to be
        // there first.
        make<obj_mainchara>(100, row.player_y);
        CHECK(d_make()->side == row.side);
    }
}

TEST_CASE("when the view moves, a text goes with it, or stays in the room until its next message") {
    for (const int goes_along : {0, 1}) {
        CAPTURE(goes_along);
        Texts world;
        msgset(0, "* Look over there!/");
        msgnext("* Where?/%");
        d_make()->zurasu = goes_along;
        // The writer appears while these frames run and has its place before the view moves.
        world.run(4);
        const Ref<obj_writer> writer = the<obj_writer>();
        const double before = writer->writingx;
        world::view().x += 40;
        world.run();
        // With 1 the text moves 40 to the right together with the view. With 0 it stays where it
        // was, and the next message makes up for the 40.
        CHECK(writer->writingx == before + 40 * goes_along);
        writer->skipme = writer->forcebutton1 = 1;
        world.run(2);
        CHECK(writer->msgno == 1);
        CHECK(writer->writingx == before + 40);
    }
}

TEST_CASE("a dialogue box without text stays open for as many frames as it was told") {
    Texts world;
    msgset(0, "%%");
    d_make()->stay = 20;
    // The box itself is gone at once, because its message ends immediately. The count starts when
    // obj_writer_stay has taken its place.
    world.frames_until([] { return !d_ex(); });
    CHECK(world.frames_until([] { return !exists<obj_writer_stay>(); }) == 21);  // visible for 20 frames, destroyed in the next
}

TEST_CASE("a battle text's portrait is destroyed with it, however the text ends") {
    // The first text waits for a confirm and the second ends by itself. The press below is needed
    // for the first alone.
    for (const char* message : {"* Ouch/%", "* Ouch%%"}) {
        CAPTURE(message);
        Texts world;
        msgset(0, message);
        Speaks enemy;
        scr_battletext(enemy);
        world.run(20);
        world.press(button::confirm);
        CHECK_FALSE(exists<obj_writer>());
        CHECK_FALSE(exists<obj_face>());
    }
}

TEST_CASE("small faces: where they stand and from where they slide in") {
    const struct {
        int darkzone, fighting;
        // A place is either a word or a number. The last row shows that numbers are used as they
        // are, while the words depend on the kind of world and on the battle.
        SmallfacePlace x, y;
        double right, down, direction;
    } cases[] = {
        {1, 0, "right", "bottom", 400, 68, 180}, {1, 1, "right", "bottom", 420, 96, 90},  // it rises from behind the panel
        {1, 1, "right", "top", 460, -10, 180},   {0, 0, "left", "top", 70, 160, 180},    {1, 0, 300.0, 50.0, 300, 50, 180},
    };
    for (const auto& row : cases) {
        Texts world;
        global::darkzone = row.darkzone;
        global::fighting = row.fighting;
        scr_smallface(0, "daroz", 12, row.x, row.y, "Hey.");
        // The values are set by the call itself, so no frame has to run before they are read.
        CHECK(global::smxx[0] == row.right);
        CHECK(global::smyy[0] == row.down);
        CHECK(global::smdir[0] == row.direction);
    }
}

TEST_CASE("a small face is visible as long as its text") {
    Texts world;
    // The code at the end of the text brings up the face, so the face belongs to the first message
    // and must not remain during the second.
    msgset(0, "a\\f0/");
    msgnext("b/%");
    const Ref<obj_writer> writer = make<obj_writer>();
    world.frames_until([&] { return writer->halt == obj_writer::next_on_confirm; });
    world.press(button::confirm);  // in this frame the text has been drawn once more
    CHECK(exists<obj_smallface>());
    world.run();
    CHECK_FALSE(exists<obj_smallface>());
}

TEST_CASE("heroes who act together finish their lines, then one press closes all") {
    // These lines have no end code. They stay until scr_terminate_writer closes them together.
    Texts world;
    Speaks enemy;
    msgset(0, "* Hm");
    scr_simultext(enemy, 0);
    // Message 0 is used again for the second hero, while the first hero's line has already begun
    // with the old text.
    msgset(0, "* A line as long as the panel is wide");
    scr_simultext(enemy, 2);
    // The rows are 30 apart and counted from 0, so hero 2 stands at 376 + 60 = 436.
    CHECK(enemy.battlewriter->y == 376 + 2 * 30);
    // Confirm is set by hand and stays down, because press would release it after its frames. Held
    // down, it must not close a line that is still being typed.
    global::input_pressed[button::confirm] = 1;
    world.run(10);
    CHECK_FALSE(scr_terminate_writer());  // one still types
    CHECK(enemy.battlewriter->linecount == 0);
    world.run(40);
    global::input_pressed[button::confirm] = 0;
    // Now both lines are complete, but without a press they stay. The press after this closes them
    // in the same call, before another frame runs.
    CHECK_FALSE(scr_terminate_writer());
    global::input_pressed[button::confirm] = 1;
    CHECK(scr_terminate_writer());
    CHECK_FALSE(exists<obj_writer>());
}

TEST_CASE("the last of a hundred messages ends the talk") {
    Texts world;
    // The last message has the number 99 and no successor. A writer that looked for message 100
    // would not end here.
    for (int n = 0; n < 100; n++) msgset(n, "%");
    make<obj_writer>();
    CHECK(world.frames_until([] { return !exists<obj_writer>(); }) < 300);
}

TEST_CASE("speakers: each has a text style and a portrait") {
    const struct {
        const char* name;
        // The first three numbers are text styles and the last is a portrait. A name counts only
        // in its exact spelling: "Daroz" with a capital gets the same styles and portrait as the
        // unknown "queen2".
        int light, dark, battle, portrait;
    } cases[] = {{"daroz", 10, 30, 47, 1}, {"duz", 31, 31, 45, 2}, {"silent", 2, 36, 36, 0},
                 {"vudod", 5, 6, 4, 13},   {"Daroz", 5, 6, 4, 0},  {"queen2", 5, 6, 4, 0}};
    for (const auto& row : cases) {
        CAPTURE(row.name);
        Texts world;
        // The style depends on the world and the battle at the moment of the call, so both are set
        // before scr_speaker.
        const auto style = [&](int dark, int battle) {
            global::darkzone = dark;
            global::fighting = battle;
            scr_speaker(row.name);
            return global::typer;
        };
        CHECK(style(0, 0) == row.light);
        CHECK(style(1, 0) == row.dark);
        CHECK(style(1, 1) == row.battle);
        CHECK(global::fc == row.portrait);
    }
    scr_anyface("Daroz", 3, 27);
    // An expression is written as one character, with letters after the digits: A is 10, so 27 is
    // R. The 0 after F is the portrait of a name that has none.
    CHECK(global::msg[3] == "\\TX \\F0 \\ER \\FS \\TS %");
    // The text goes behind the last one that was set, from 3 to 4. An unknown name gives a
    // readable message instead of codes, so the mistake shows in the game.
    scr_anyface_next("nobody we know", 0);
    CHECK(global::msg[4] == "* Face nobody we know not found/");
    globals::reset();
}
