
/*
 * Checks where speech bubbles stand, how their text is broken into lines, how long they last and
 * which others they clear or dodge. A case calls scr_couchtalk, keeps the obj_couchwriter that it
 * returns, and lets frames pass before it reads the text or place, since bubbles settle while the
 * world runs. Seats are fixed points on the screen, and a bubble leaves its seat only to make
 * room. Overlap is judged from the middles and half sizes of two bubbles. Most cases use the small
 * TestWorld, but the one about the screen's edge needs a whole Game.
 */
#include <doctest/doctest.h>

#include "core/globals.hpp"
#include "core/language.hpp"
#include "rooms/tests.hpp"
#include "show/bubbles.hpp"
#include "tests/frame.hpp"
#include "tests/game.hpp"
#include "text/dialoguer.hpp"

TEST_CASE("a speech bubble has its speaker's place, short lines, and enough time to be read") {
    // A bubble stays for 4 frames per character and 10 more. Spaces count, and so does the # that
    // stands for a line break: 39 characters give 39 * 4 + 10 = 166 frames. The two short rows
    // differ only in a capital letter and get different places, so a speaker's name must match
    // exactly.
    const struct {
        const char *remark, *speaker, *shown;
        double x, y;
        int frames;
    } cases[] = {
        {"Rova, let's solve this puzzle together!", "duzazi", "Rova, let's solve\nthis puzzle together!", 362, 354, 39 * 4 + 10},
        {"Three photos! Let's put them behind the first door!", "duzazi", "Three photos! Let's put\nthem behind the first door!", 362, 354, 51 * 4 + 10},
        {"There's a CAMERA over that first door! Shall we look inside?", "duzazi", "There's a CAMERA over that first\ndoor! Shall we look inside?", 362, 354,
         60 * 4 + 10},
        {"This line has a break, so it is#left as it is.", "daroz", "This line has a break, so it is\nleft as it is.", 164, 354, 46 * 4 + 10},
        {"Folks!", "darud", "Folks!", 482, 310, 6 * 4 + 10},
        {"Folks!", "Darud", "Folks!", 320, 430, 6 * 4 + 10},
    };
    for (const auto& row : cases) {
        CAPTURE(row.speaker);
        TestWorld world;
        const Ref<obj_couchwriter> bubble = scr_couchtalk(row.remark, row.speaker);
        world.run();
        CHECK(bubble->mystring == row.shown);
        CHECK(bubble->x == row.x);
        CHECK(bubble->y == row.y);
        // Starts at 1 because one frame has passed already. The limit of 500 ends the loop if a
        // bubble never vanishes; the longest one here takes 250 frames.
        int frames = 1;
        for (; bubble && frames < 500; frames++) world.run();
        CHECK(frames == row.frames);
    }
}

TEST_CASE("in Japanese a bubble's line ends with a phrase") {
    // The second remark breaks after a phrase that has no punctuation mark, so looking for commas
    // and full stops isn't enough.
    for (const auto& [remark, shown] : {std::pair{"これで、ぜんぶ、もとどおりです。", "これで、ぜんぶ、\nもとどおりです。"},
                                        {"よし。あとは、あっちを動かすだけ。", "よし。あとは、あっちを\n動かすだけ。"}}) {
        TestWorld world;
        global::lang = "ja";
        const Ref<obj_couchwriter> bubble = scr_couchtalk(remark, "duzazi");
        world.run();
        CHECK(bubble->mystring == shown);
    }
    // The language is a global, so later tests would otherwise get Japanese.
    global::lang = "en";
}

TEST_CASE("a new bubble clears no others, its speaker's, or all, as requested") {
    // The new bubble is counted, too. With same_speaker, "One" and "Two" go, because both belong
    // to Daroz, and "Three" and "Four" are left.
    const struct { int clears, left; } cases[] = {{obj_couchwriter::nobody, 4}, {obj_couchwriter::same_speaker, 2}, {obj_couchwriter::everybody, 1}};
    for (const auto& row : cases) {
        TestWorld world;
        scr_couchtalk("One", "daroz", obj_couchwriter::nobody);
        scr_couchtalk("Two", "da", obj_couchwriter::nobody);  // Daroz by another name
        scr_couchtalk("Three", "duzazi", obj_couchwriter::nobody);
        world.run();
        scr_couchtalk("Four", "daroz", row.clears);
        // The cleared bubbles get a frame to go before they are counted.
        world.run();
        CHECK(count<obj_couchwriter>() == row.left);
    }
}

// x and y are the middles. Two bubbles overlap if they are closer than the sum of their halves in
// both directions. Bubbles that just touch don't: with half widths of 50 and 40, a distance of 90
// is enough.
static bool covers(const Ref<obj_couchwriter>& a, const Ref<obj_couchwriter>& b) {
    return std::abs(a->x - b->x) < a->half_width + b->half_width && std::abs(a->y - b->y) < a->half_height + b->half_height;
}

TEST_CASE("no bubble covers another") {
    TestWorld world;
    const Ref<obj_couchwriter> first = scr_couchtalk("One", "daroz", obj_couchwriter::nobody), beside = scr_couchtalk("Two", "duzazi", obj_couchwriter::nobody),
                               same_seat = scr_couchtalk("Three", "da", obj_couchwriter::nobody);
    world.run(2);
    CHECK(!covers(first, beside));
    CHECK(!covers(beside, same_seat));
    CHECK(!covers(first, same_seat));
    // Two bubbles of one seat start at the same point, so this shows that the later one moved
    // sideways and not up or down.
    CHECK(same_seat->y == first->y);
}

TEST_CASE("a bubble makes room for another in the frame in which that appears") {
    TestWorld world;
    // The last two numbers put it 14 pixels above Daroz's usual place, 164, 354, where the second
    // bubble is going to appear.
    const Ref<obj_couchwriter> first = scr_couchtalk("One", "daroz", obj_couchwriter::nobody, 90, 164, 340);
    world.run(2);
    const Ref<obj_couchwriter> second = scr_couchtalk("Two", "daroz", obj_couchwriter::nobody);
    // One frame and no more: a bubble that dodged a frame late would be seen covering the other.
    world.run();
    CHECK(!covers(first, second));
}

TEST_CASE("bubbles of neighbouring speakers stand side by side, even at the screen's edge") {
    const Game game;  // with real fonts, because the width of letters counts
    game.begin();
    world::go_to(room_battletest);
    world::run_frame();
    constexpr std::string_view long_one = "Neither of the two has any room for#this.";
    const Ref<obj_couchwriter> left = scr_couchtalk(long_one, "daroz", obj_couchwriter::nobody),
                               right = scr_couchtalk(long_one, "duzazi", obj_couchwriter::nobody);
    for (int i = 0; i < 3; i++) world::run_frame();
    // This is the left side of the bubble, which must not leave the screen to make room for its
    // neighbour.
    CHECK(left->x - left->half_width > 0);
    CHECK(!covers(left, right));
}

// Stands for a text in the upper part of the screen, whatever the real conditions for that are.
struct obj_box_at_top : Object<obj_box_at_top, obj_textbox> {
    bool at_top() const override { return true; }
};

TEST_CASE("the host's bubble makes room for the player's piece and for a text below it, and Duzazi's stays above him") {
    constexpr draw::Point under_words{482, 312}, touched{482, 296}, elsewhere{144, 80};  // middles of a piece
    // The host's seat is 482, 310. A piece at 312 is under the words, while one at 296, 14 pixels
    // above the middle, isn't in the way yet. Of the texts, only one below makes the host move.
    const struct {
        draw::Point piece;
        int texts_below, texts_above;
        bool makes_room;
    } cases[] = {{under_words, 0, 0, true}, {touched, 0, 0, false}, {elsewhere, 1, 0, true}, {elsewhere, 0, 1, false}, {elsewhere, 0, 0, false}};
    for (const auto& row : cases) {
        CAPTURE(row.piece.y);
        CAPTURE(row.texts_below);
        CAPTURE(row.texts_above);
        TestWorld world;
        const Ref<obj_couchwriter> host = scr_couchtalk("Those are no ordinary blocks!", "darud", obj_couchwriter::nobody),
                                   duzazi = scr_couchtalk("Oh, I think you can push them.", "duzazi", obj_couchwriter::nobody);
        host->mustnt_hide = row.piece;
        for (int i = 0; i < row.texts_below; i++) make<obj_textbox>()->on_board = true;
        for (int i = 0; i < row.texts_above; i++) make<obj_box_at_top>()->on_board = true;
        world.run(2);
        // By their seats the host is higher, at 310 against Duzazi's 354. Being lower than Duzazi
        // therefore means that the host has made room.
        CHECK((host->y > duzazi->y) == row.makes_room);
        CHECK(!covers(host, duzazi));
        CHECK(duzazi->x == 362);
    }
}

TEST_CASE("a new bubble doesn't move away from one that vanishes") {
    TestWorld world;
    constexpr int read_for = 5;
    const Ref<obj_couchwriter> old = scr_couchtalk("One", "daroz", obj_couchwriter::nobody, read_for);
    // One frame longer than the old bubble is meant to be read, so that it is vanishing when the
    // new one comes.
    world.run(read_for + 1);
    const Ref<obj_couchwriter> fresh = scr_couchtalk("Two", "da", obj_couchwriter::nobody);
    world.run(2);
    // If the old bubble were gone already, the new one would have nothing to move away from and
    // the checks below would prove nothing.
    REQUIRE(old);
    CHECK(fresh->x == 164);
    CHECK(fresh->y == 354);
}
