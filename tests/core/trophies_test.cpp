/*
 * Checks the way from a reported deed to a delivered trophy. report_trophy() and report_damage()
 * raise counters in global::flag, and once a trophy is earned, obj_event_reroriz puts it into its
 * queue. Changing the room empties that queue into global::trophies. Reports count from
 * enable_trophies() on, so the order of the calls matters. The second test is separate and counts
 * encounter flags by their value.
 */
#include "core/trophies.hpp"

#include <doctest/doctest.h>

#include "core/globals.hpp"
#include "flags/battle.hpp"
#include "flags/trophies.hpp"
#include "tests/frame.hpp"

TEST_CASE("trophies count until they are earned, and are delivered when the room ends") {
    TestWorld world;
    globals::reset();
    global::trophies.clear();
    report_trophy(trophy_for::using_an_item);  // ignored, because there is no list of trophies yet
    const Ref<obj_event_reroriz> manager = make<obj_event_reroriz>();
    report_trophy(trophy_for::using_an_item);
    CHECK_FALSE(manager->has_pending_trophies());
    manager->enable_trophies();

    // Hits within ten frames count as one.
    report_damage();
    // The second hit comes 9 frames after the first and is ignored. One frame later it would be
    // the tenth, and the next hit counts.
    world.run(9);
    report_damage();
    CHECK(global::flag[flag_hits_taken] == 1);
    world.run();
    report_damage();
    CHECK(global::flag[flag_hits_taken] == 2);

    // The trophy needs 110 chests: 109 aren't enough, and the one after the 110th no longer raises
    // the counter.
    for (int i = 0; i < 109; i++) report_trophy(trophy_for::chests, flag_chests_opened);
    CHECK_FALSE(manager->is_trophy_unlocked(trophy_for::chests));
    report_trophy(trophy_for::chests, flag_chests_opened);
    CHECK(manager->is_trophy_unlocked(trophy_for::chests));
    report_trophy(trophy_for::chests, flag_chests_opened);
    CHECK(global::flag[flag_chests_opened] == 110);

    report_trophy(trophy_for::falling);  // a fall also earns the trophy for hits
    CHECK(manager->trophies_queue == std::vector{int(trophy_for::chests), int(trophy_for::hits_taken), int(trophy_for::falling)});
    world::go_to(Room("room_other"));
    world.run();
    CHECK(global::trophies == std::vector{int(trophy_for::chests), int(trophy_for::hits_taken), int(trophy_for::falling)});
    CHECK_FALSE(manager->has_pending_trophies());
    // The trophy for hits is already earned through the fall, so its counter stays at 2.
    report_damage();
    CHECK(global::flag[flag_hits_taken] == 2);

    // Takes back both the counter and the delivered trophy, and leaves the others.
    manager->reset_trophy(trophy_for::hits_taken);
    CHECK(global::flag[flag_hits_taken] == 0);
    CHECK(global::trophies == std::vector{int(trophy_for::chests), int(trophy_for::falling)});
    manager->reset_all_trophies();
    CHECK(global::flag[flag_chests_opened] == 0);
    CHECK(global::trophies.empty());
}

TEST_CASE("scr_ch3_violencecheck() counts the encounters that were won by force") {
    globals::reset();
    for (int i = 0; i < flag_encounters.count; i++) global::flag[flag_encounters + i] = 1;
    CHECK(scr_ch3_violencecheck() == 13);
    global::flag[flag_encounters + 10] = 2;  // spared
    CHECK(scr_ch3_violencecheck() == 12);
    globals::reset();
}
