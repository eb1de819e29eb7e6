/*
 * Shows every text that the monster rows hold for acts and remarks through the real text writer,
 * and checks that it stays within the lines allowed for it. Panel keeps one world and one speaker
 * for all the texts of the run, and read() clears the writer away after each text. The second test
 * plays a real encounter instead, and follows a portrait from its first frame until it has come to
 * rest.
 */
#include <doctest/doctest.h>

#include "battle/monsters.hpp"
#include "core/globals.hpp"
#include "tests/battle/fighter.hpp"
#include "tests/frame.hpp"
#include "text/battle_texts.hpp"
#include "text/messages.hpp"
#include "text/portraits.hpp"
#include "text/writer.hpp"

namespace {

struct obj_test_narrator : Object<obj_test_narrator>, Speaks {};

class Panel {
public:
    Panel() { global::fighting = 1; }
    // The body runs before the narrator and the world are destroyed, so the globals are reset
    // while both still exist.
    ~Panel() { globals::reset(); }

    void read(const Text& text, int lines, const std::string& whose) {
        if (text.english.empty()) return;
        msgset(0, text() + "/%");
        const Ref<obj_writer> writer = scr_battletext_default(*narrator);
        world.run(2);
        // The limit is exclusive: with lines = 1 only a linecount of 0 passes, with 3 it may reach
        // 2.
        CHECK_MESSAGE(writer->linecount < lines, whose, ": ", text());
        destroy_all<obj_writer>();
    }

private:
    // Must stay above narrator: members are built in this order, and the narrator is made inside
    // the world.
    TestWorld world;
    Ref<obj_test_narrator> narrator = make<obj_test_narrator>();
};

}  // namespace

TEST_CASE("the texts in an enemy's row fit a battle's panel") {
    constexpr int all_lines = 3, last_type = 200;
    Panel panel;
    for (int type = 0; type < last_type; type++) {
        const MonsterRow* const row = monster_row(type);
        // Not each number below last_type has a row.
        if (!row) continue;
        const std::string whose = row->name();
        for (const std::vector<Act>* hero : {&row->rova, &row->daroz, &row->duzazi, &row->zideza})
            for (const Act& act : *hero) {
                // A simultaneous act without texts of its own in together gets a single line for
                // its answer; other answers may use all three.
                panel.read(act.answer, act.simultaneous && act.together.empty() ? 1 : all_lines, whose);
                for (const Text& line : act.together) panel.read(line, 1, whose);
            }
        const Remarks& says = row->remarks;
        for (const Text& remark : says.usual) panel.read(remark, all_lines, whose);
        for (const Text& remark : {says.weak, says.tired, says.happy, says.rare}) panel.read(remark, all_lines, whose);
    }
}

TEST_CASE("a portrait beside a battle's first text comes up with the panel") {
    Fighter fighter(101);
    while (!exists<obj_face>() && fighter.frames < 60) fighter.frame();
    const Ref<obj_face> face = the<obj_face>();
    // The wait gives up after 60 frames, so a portrait that never comes fails here instead of
    // hanging the test.
    REQUIRE(face);
    CHECK(face->lowered > 50);
    for (int i = 0; i < 10; i++) fighter.frame();
    CHECK(face->lowered == 0);
}
