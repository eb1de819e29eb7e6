// Tests what other chapters leave in the save folder: their files, and the outcomes of their secret battles.
#include <doctest/doctest.h>

#include "core/storage.hpp"
#include "party/route.hpp"
#include "save/completion.hpp"
#include "save/layout.hpp"
#include "save/secret_bosses.hpp"
#include "tests/save/saves.hpp"

// The file is made from this game's own values in the earlier chapter's format, then loaded into a
// new game. change_saved_values leaves 14 in hp[4] and 212 in weapon[12], so where 200 or 0 is
// expected, the number can't have come from there.
TEST_CASE("an earlier chapter's file is converted for the start of this one") {
    constexpr struct {
        int chapter;
        bool console;
        double late_flag;       // flag 8000: only chapter 1's file has it
        int thirteenth_weapon;  // chapter 1 had bags with twelve places and an end mark
        double zideza_hp;       // chapter 1 had no Zideza
        double spell_power;     // chapter 1 had no elements
    } cases[] = {{1, false, 8000, 0, 200, 0}, {1, true, 8000, 0, 200, 0}, {2, false, 0, 212, 14, 0.1}, {2, true, 0, 212, 14, 0.1}};
    for (const auto& it : cases) {
        CAPTURE(it.chapter);
        CAPTURE(it.console);
        Saves saves;
        pretend_system(it.console ? System::ps4 : System::linux_desktop);
        change_saved_values(1);
        // Replaces the 1 + 8000 / 7 that change_saved_values left here by a whole number, which
        // can be compared exactly.
        global::flag.all[8000] = 8000;
        global::flag.all[64] = 12;
        // 8 and 15 must disappear in the conversion, and 16 must move up to close the gap.
        global::keyitem = {1, 13, 8, 15, 16};
        global::lat = 11;
        const FileHandle file = ossafe_file_text_open_write(chapter_file(it.chapter, 4));
        for (const std::string& line : saved_lines({it.chapter, it.console})) {
            ossafe_file_text_write_string(file, line);
            ossafe_file_text_writeln(file);
        }
        ossafe_file_text_close(file);

        // The values in memory are still those just written. Without a new game, the checks below
        // could pass even if nothing was read from the file.
        scr_gamestart();
        global::filechoice = 4;
        REQUIRE(scr_load_prev_chapter_file(it.chapter) == "");
        CHECK(global::filechoice == 4);
        CHECK(global::truename == "Tuesday");
        CHECK(global::lat == doctest::Approx(11));
        CHECK(global::party == std::array<int, 3>{1, 0, 0});
        CHECK(global::hp[1] == doctest::Approx(160));
        CHECK(global::hp[4] == doctest::Approx(it.zideza_hp));
        CHECK(global::itemelementamount[1][3] == doctest::Approx(it.spell_power));
        CHECK(global::weapon[11] == 211);
        CHECK(global::weapon[12] == it.thirteenth_weapon);
        CHECK(global::flag.all[8000] == it.late_flag);
        CHECK(global::flag.all[64] == 24);
        CHECK(global::keyitem == std::array<int, 13>{1, 13, 16});
        CHECK(ossafe_file_exists("filech3_9"));
    }
}

// The rows fit a bitwise or of the known and the new outcome, with 1 for won and 2 for lost: 2
// followed by 1 gives 3. A loss counts only as long as there is no victory. In the last row the
// outcome is stored for slot 3, the finished copy of slot 0, and must be found under slot 0.
TEST_CASE("outcomes of a secret battle add up over the playthroughs of a slot") {
    constexpr struct {
        int known, slot, outcome, then;
    } cases[] = {{0, 0, 0, 0}, {0, 0, 2, 2}, {2, 0, 2, 2}, {2, 0, 1, 3}, {1, 0, 2, 3}, {3, 0, 1, 3}, {1, 3, 2, 3}};
    for (const auto& it : cases) {
        Saves saves;
        scr_set_ura_value(3, 0, it.known);
        scr_store_ura_result(3, it.slot, it.outcome);
        CHECK(scr_get_ura_value(3, 0) == it.then);
        CHECK(scr_get_deveda_total_attempts() == (it.then > 0));
        CHECK(scr_get_deveda_total_loss_count() == (it.then == 2));
        CHECK(scr_defeated_secret_boss_any_slot(3) == (it.then == 1 || it.then == 3));
    }
}

// A phase begins exactly at its limit: 4, 7 and 20 already belong to the next one, and anything
// above 0 to the first.
TEST_CASE("the other route has phases, until it fails") {
    constexpr struct {
        double progress;
        int phase;
    } cases[] = {{-1, 0}, {0, 0}, {0.5, 1}, {3.9, 1}, {4, 2}, {6.5, 2}, {7, 3}, {19.99, 3}, {20, 4}};
    Saves saves;
    for (const auto& it : cases) {
        global::flag.all[915] = it.progress;
        CHECK(scr_sideb_get_phase() == it.phase);
    }
    scr_sideb_fail();
    CHECK(scr_sideb_get_phase() == 0);
}

// Slot 1 is played, and the copy goes to slot 1 + 3 = 4, where SideB is read below. The choice
// must be 1 again afterwards, or later saves would go to the copy's slot.
TEST_CASE("the chapter's end saves a copy beside the player's file") {
    Saves saves;
    global::filechoice = 1;
    global::flag.all[915] = 7;
    REQUIRE(scr_complete_save_file() == "");
    CHECK(global::filechoice == 1);
    CHECK(scr_completed_chapter(3));
    CHECK(!scr_chapter_save_file_exists(3));
    CHECK(scr_get_ini_value(3, 4, "SideB") == doctest::Approx(1));
    CHECK(scr_get_completed_file_name(2) == "Rova's House [Chapter 2 END]");
}
