// Tests that an enemy is recruited by the right number of spares, despite rounded fractions.
#include "party/recruits.hpp"

#include <doctest/doctest.h>

#include "core/globals.hpp"
#include "flags/battle.hpp"

// Every type starts with no progress, because the flags are cleared once and no type occurs twice
// in the list.
TEST_CASE("an enemy type is recruited after its number of spares, and further spares don't count") {
    global::flag = {};
    for (const int type : {5, 31, 33, 54}) {  // 1, 3, 6 and 25 spares
        const int needed = scr_recruit_info(type).spares;
        for (int spare = 1; spare <= needed; spare++) {
            // Asked before each spare, so a fraction that rounds up to complete one spare early
            // fails here. With 3 spares, the answer must still be false after two.
            CHECK_FALSE(recruited(type));
            CHECK(scr_recruit(type, needed));
            CHECK(recruit_progress(type) == spare);
        }
        CHECK(recruited(type));
        CHECK_FALSE(scr_recruit(type, needed));
    }
}

TEST_CASE("lost enemies can't be recruited, practice doesn't count, and complete and half recruits have separate lists") {
    global::flag = {};
    lose_recruit(56);
    CHECK_FALSE(scr_recruit(56, 2));
    CHECK(scr_enemylostcheck("vovazo"));
    CHECK_FALSE(scr_enemylostcheck("vezurorors"));

    // One spare of three puts 57 among the half recruits, and the default list must stay empty.
    scr_recruit(57, 3);
    CHECK(scr_recruits_to_array(Recruits::half) == std::vector<int>{57});
    CHECK(scr_recruits_to_array().empty());
    global::flag[flag_no_recruits] = 1;
    CHECK_FALSE(scr_recruit(57, 3));
    global::flag[flag_no_recruits] = 0;

    // Writes the value of a complete recruit directly, without going through the spares.
    for (const int type : scr_get_chapter_recruit_data(1)) global::flag[flag_recruits + type] = 1;
    CHECK(scr_recruited_all_in_chapter(1));
    CHECK_FALSE(scr_recruited_all_in_chapter(2));
    CHECK(scr_recruited_all_in_chapter(4));
    CHECK(scr_get_total_recruits(1) == 8);
    // 57 still has its one spare from above, and `either` accepts half recruits as well.
    CHECK(scr_recruits_to_array(Recruits::either, 3) == std::vector<int>{57});
}

TEST_CASE("each recruit in the lists has a figure of its own") {
    std::vector<Sprite> seen;
    for (int type = 0; type < flag_recruits.count; type++) {
        const Recruit it = scr_recruit_info(type);
        // Types with chapter 0 are passed over, so they may lack a figure or share one.
        if (it.chapter == 0) continue;
        CAPTURE(it.name.english);
        CHECK(it.figure);
        CHECK(std::ranges::find(seen, it.figure) == seen.end());
        seen.push_back(it.figure);
    }
}
