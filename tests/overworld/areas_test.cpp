// Tests the invisible areas of a room's file, and the followers after a change of room.
#include <doctest/doctest.h>

#include <filesystem>
#include <fstream>
#include <map>
#include <vector>

#include "gfx/markers.hpp"
#include "overworld/doors/triggers.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "overworld/walking/stand_ins.hpp"
#include "party/party.hpp"
#include "tests/frame.hpp"

// Checks what a room does with the player's position, and how followers move behind Rova. The
// first case writes a small room file, puts the player at chosen places and reads the view and the
// touched areas. The others set the party, create Rova and then the followers, and move Rova a few
// pixels before each frame, since the followers react frame by frame. Most of them compare
// positions or sprites between frames, because a jump shows only there.
TEST_CASE("areas in a room's file limit the view, and are distinguished by their tags") {
    const TestFolder folder;
    // The stream is a temporary, so the file is closed and complete at the end of this statement,
    // before the world opens the folder. The room is 50 * 40 = 2000 pixels wide and 20 * 40 = 800
    // high.
    std::ofstream(folder / "rooms/room_wide.tmj")
        << R"({"width":50,"height":20,"tilewidth":40,"tileheight":40,"layers":[{"type":"objectgroup","name":"things","objects":[
        {"id":1,"x":300,"y":300,"type":"obj_mainchara"},
        {"id":2,"x":0,"y":0,"type":"obj_camera_controller"},
        {"id":3,"x":800,"y":0,"width":400,"height":800,"type":"obj_camera_clamper","properties":[
            {"name":"xmin","value":700},{"name":"xmax","value":760},{"name":"ymin","value":100},{"name":"ymax","value":100}]},
        {"id":4,"x":1400,"y":0,"width":600,"height":800,"type":"obj_camera_clamper"},
        {"id":5,"x":800,"y":0,"width":200,"height":800,"type":"obj_trigger","properties":[{"name":"extflag","value":"left"}]},
        {"id":6,"x":1000,"y":0,"width":200,"height":800,"type":"obj_trigger","properties":[{"name":"extflag","value":"right"}]},
        {"id":7,"x":1000,"y":0,"width":200,"height":800,"type":"obj_triggervolume","properties":[{"name":"extflag","value":2}]}]}]})";
    draw::open(draw::Renderer::null, "test", built_assets());  // for the areas' shape
    world::open(folder);
    world::go_to(Room("room_wide"));
    world::run_frame();
    const Ref<obj_mainchara> player = the<obj_mainchara>();
    // The view is 640 by 480 and centred 11 pixels right of and 17 below the player's position:
    // 600 + 11 - 320 = 291. At 850 this gives 541, which xmin raises to 700; at 1100 it gives 791,
    // which xmax lowers to 760. At 1900 the room's edge decides: 2000 - 640 = 1360.
    const struct {
        double x, y, view_x, view_y;
        std::string tag;
        int volumes;
    } places[] = {
        {100, 300, 0, 77, "", 0},                                          // the view stays inside the room
        {600, 300, 291, 77, "", 0},                                        // the view follows the player
        {850, 300, 700, 100, "left", 0},                                   // the area's bounds hold the view
        {1100, 300, 760, 100, "right", 1}, {1900, 700, 1360, 320, "", 0},  // an area without bounds: the view stays inside the room
    };
    for (const auto& it : places) {
        CAPTURE(it.x);
        player->x = it.x, player->y = it.y;
        world::run_frame();
        CHECK(world::view().x == doctest::Approx(it.view_x));
        CHECK(world::view().y == doctest::Approx(it.view_y));
        // The tags of all touched triggers are joined, so one area too many would show up as well
        // as a missing one. The volume at the same place as the right trigger is a type of its own
        // and must not add its tag.
        std::string tags;
        for (const Ref<obj_trigger>& area : all_touching<obj_trigger>(*player)) tags += area->extflag;
        CHECK(tags == it.tag);
        CHECK(all_touching<obj_triggervolume>(*player).size() == static_cast<std::size_t>(it.volumes));
    }
    // This case has no TestWorld to clean up after it, so it does so itself, while the folder with
    // the room still exists.
    world::clear();
    draw::close();
}

TEST_CASE("after the return to a kept room, its followers follow again") {
    TestWorld world;
    global::party = {who::rova, who::daroz, who::duzazi};
    make<obj_mainchara>(100, 100);
    make_followers();
    // Rova leads and isn't in this list, so index 0 is the second member of the party.
    const Ref<obj_caterpillarchara> daroz = global::cinstance[0];
    world.run();
    // This must come before the change of room; it is what lets the same Daroz be found again
    // after the return.
    world::keep_room(true);
    world::go_to(Room("room_other"));
    world.run();
    make<obj_mainchara>(300, 300);
    make_followers();
    // The other room has followers of its own, which take over the global list for as long as the
    // party is there.
    CHECK(global::cinstance[0] != daroz);
    world.run();
    world::go_to(Room("room_test"));
    world.run();
    CHECK(global::cinstance[0] == daroz);
    // Only the two kept followers may be left, not also those made in the other room.
    CHECK(count<obj_caterpillarchara>() == 2);
    // Rova walks 30 * 4 = 120 pixels, from 100 to 220. Daroz gets past 150 only by really
    // following, not just by being listed again.
    for (int i = 0; i < 30; i++) {
        the<obj_mainchara>()->x += 4;
        world.run();
    }
    CHECK(daroz->x > 150);
}

// Gives several cases the same start: Rova has walked from y 100 to 220 with the followers behind,
// then stood for 30 frames, which gives them time to step aside. The followers are made before the
// walk, so they have real steps to follow.
static void make_party_that_has_walked_down(TestWorld& world) {
    global::party = {who::rova, who::daroz, who::duzazi};
    global::darkzone = 1;
    const Ref<obj_mainchara> rova = make<obj_mainchara>(300, 100);
    make_followers();
    for (int i = 0; i < 30; i++) rova->y += 4, world.run();
    world.run(30);
}

TEST_CASE("after a scene, followers are drawn where their markers stood, and Duzazi looks at Rova") {
    TestWorld world;
    make_party_that_has_walked_down(world);
    StandIns markers = scr_markify_caterpillar();
    // The markers are moved by different distances, so that followers who went back to their old
    // places, or swapped them, would be noticed.
    markers.daroz->x -= 60;
    markers.duzazi->x -= 100;
    // The positions are copied as numbers before the markers are handed over, so the checks don't
    // depend on what becomes of the markers.
    const double daroz_x = markers.daroz->x, duzazi_x = markers.duzazi->x;
    scr_unmarkify_caterpillar(markers);
    world.run();
    CHECK(follower_named("daroz")->x == daroz_x);
    CHECK(follower_named("duzazi")->x == duzazi_x);
    // The marker was moved 100 pixels to the left, so Rova is on Duzazi's right.
    CHECK(follower_named("duzazi")->sprite == follower_named("duzazi")->rsprite);
}

TEST_CASE("followers who have stepped aside when Rova stopped walk on without a jump") {
    TestWorld world;
    make_party_that_has_walked_down(world);
    std::map<std::string, draw::Point> seen;
    for (int i = 0; i < 40; i++) {
        for (const obj_caterpillarchara& it : each<obj_caterpillarchara>()) {
            // Stores the new position and returns the one from the frame before. In the first
            // round the map has only an empty entry to return, hence the check of i.
            const draw::Point now{it.x, it.y}, before = std::exchange(seen[it.name], now);
            // Rova moves 4 pixels a frame. A follower may hurry to catch up, but has to stay below
            // twice that speed.
            if (i > 0) CHECK(distance(now.x, now.y, before.x, before.y) < 8);
        }
        the<obj_mainchara>()->y += 4, world.run();
    }
}

TEST_CASE("after a scene has moved only Rova, by a few pixels, no follower leaps that far") {
    TestWorld world;
    make_party_that_has_walked_down(world);
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    for (int i = 0; i < 30; i++) rova->x += 4, world.run();
    // This is five times Rova's normal step and happens between two frames, as when a scene sets a
    // new position.
    rova->x += 20;
    std::map<std::string, double> seen;
    for (int i = 0; i < 40; i++) {
        rova->x += 4, world.run();
        for (const obj_caterpillarchara& it : each<obj_caterpillarchara>())
            if (const double before = std::exchange(seen[it.name], it.x); i > 0) CHECK(it.x - before < 8);
    }
}

TEST_CASE("followers whom a talk turns at an entrance stay in place") {
    TestWorld world;
    global::party = {who::rova, who::daroz, who::duzazi};
    global::darkzone = 1;
    global::facing = facing::left;
    make<obj_mainchara>(300, 100);
    make_followers();
    world.run();
    const Ref<obj_caterpillarchara> daroz = follower_named("daroz");
    const double x = daroz->x;
    // The turn may change the sprite only. Comparing x exactly shows that it doesn't also start a
    // step to another place.
    scr_caterpillar_facing(facing::down);
    world.run();
    CHECK(daroz->sprite == daroz->dsprite);
    CHECK(daroz->x == x);
}

TEST_CASE("followers don't jump at the head of a slide, nor at its foot, where Rova waits") {
    TestWorld world;
    global::party = {who::rova, who::daroz, who::duzazi};
    global::darkzone = 1;
    const Ref<obj_mainchara> rova = make<obj_mainchara>(300, 100);
    make_followers();
    std::map<std::string, draw::Point> seen;
    for (int i = 0; i < 150; i++) {
        // Rova walks for 30 frames, slides for 30 at three times the speed and then waits for 90,
        // long enough for the followers to arrive at the foot.
        rova->sliding = i >= 30 && i < 60;
        rova->y += i < 30 ? 4 : i < 60 ? 12 : 0;
        world.run();
        for (const obj_caterpillarchara& it : each<obj_caterpillarchara>()) {
            const draw::Point now{it.x, it.y}, before = std::exchange(seen[it.name], now);
            // The position has been stored already, so frame 30, the first of the slide, is
            // compared with the last step of the walk.
            if (i < 30) continue;
            // Sideways, followers may only drift slowly into their places beside Rova; downward
            // they may be as fast as the slide, 12 pixels a frame, but no faster.
            CHECK(std::abs(now.x - before.x) <= 2);
            CHECK(std::abs(now.y - before.y) <= 12);
        }
    }
}

TEST_CASE("after an arrival, followers look where they walk, although Rova looked elsewhere there") {
    TestWorld world;
    global::party = {who::rova, who::daroz, who::duzazi};
    global::darkzone = 1;
    global::facing = facing::down;
    const Ref<obj_mainchara> rova = make<obj_mainchara>(300, 100);
    make_followers();
    world.run();
    const Ref<obj_caterpillarchara> daroz = follower_named("daroz"), duzazi = follower_named("duzazi");
    // Rova arrived looking down, but walks 100 pixels to the right. Both followers must have
    // dropped the look of the arrival by then.
    for (int i = 0; i < 25; i++) rova->x += 4, world.run();
    CHECK(daroz->sprite == daroz->rsprite);
    CHECK(duzazi->sprite == duzazi->rsprite);
    global::facing = facing::left;
    for (int i = 0; i < 20; i++) rova->x -= 4, rova->y += 4, world.run();
    // Turns the followers against their way. The single step after it must be enough to make Daroz
    // look left again, and on a diagonal the sideways direction decides the sprite.
    scr_caterpillar_facing(facing::right);
    rova->y += 4, world.run();
    CHECK(daroz->sprite == daroz->lsprite);  // on a diagonal
}

TEST_CASE("after an arrival, followers let Rova pass, and line up without passing each other") {
    for (const int entered : {facing::down, facing::right, facing::up}) {
        CAPTURE(entered);
        TestWorld world;
        global::party = {who::rova, who::daroz, who::duzazi};
        global::darkzone = 1;
        global::facing = entered;
        const Ref<obj_mainchara> rova = make<obj_mainchara>(300, 100);
        make_followers();
        world.run();
        const Ref<obj_caterpillarchara> daroz = follower_named("daroz"), duzazi = follower_named("duzazi");
        for (int i = 0; i < 60; i++) {
            // Rova walks right whichever way the party came in, so the followers have to line up
            // to the left.
            rova->x += 4, world.run();
            // Tested in each frame, not just at the end: Daroz, the first follower, must stay
            // ahead of Duzazi even while both are still finding their places.
            CHECK(daroz->x > duzazi->x + 20);
        }
        CHECK(rova->x > daroz->x + 40);
    }
}

TEST_CASE("followers stand at the same distance beside Rova after their arrival and after a few steps") {
    // With 0 steps the followers have only their places from the arrival, with 5 they have a short
    // trail. Both must lead to the same distance.
    for (const int steps : {0, 5}) {
        CAPTURE(steps);
        TestWorld world;
        global::party = {who::rova, who::daroz, who::duzazi};
        global::darkzone = 1;
        const Ref<obj_mainchara> rova = make<obj_mainchara>(300, 100);
        make_followers();
        world.run();
        for (int i = 0; i < steps; i++) rova->y += 4, world.run();
        world.run(30);
        for (const obj_caterpillarchara& it : each<obj_caterpillarchara>()) {
            // Adding halign makes a follower's x comparable with Rova's. The absolute value allows
            // either side.
            CHECK(std::abs(it.x + it.halign - rova->x) > 20);
            CHECK(std::abs(it.x + it.halign - rova->x) < 40);
        }
    }
}

TEST_CASE("followers who would hide each other, because the player has turned back, step apart") {
    struct Leg {
        int dx, dy, frames;
    };
    // The first way goes 160 pixels right and 72 back, the second 160 up, 40 down and then 48
    // right. Both make the party turn back over its own trail, where the followers can come to
    // stand in one place or in one column.
    const std::vector<Leg> to_one_place = {{4, 0, 40}, {-4, 0, 18}}, one_behind_the_other = {{0, -4, 40}, {0, 4, 10}, {4, 0, 12}};
    for (const std::vector<Leg>& way : {to_one_place, one_behind_the_other}) {
        TestWorld world;
        global::party = {who::rova, who::daroz, who::duzazi};
        global::darkzone = 1;
        const Ref<obj_mainchara> rova = make<obj_mainchara>(300, 300);
        make_followers();
        for (const Leg& leg : way)
            for (int i = 0; i < leg.frames; i++) rova->x += leg.dx, rova->y += leg.dy, world.run();
        // The followers get these frames to step apart, since they do so while Rova stands still.
        world.run(30);
        // Each follower has its own halign, so the bare x of two followers wouldn't tell how far
        // apart they are seen.
        const auto seen_x = [](const Ref<obj_caterpillarchara>& it) { return it->x + it->halign; };
        CHECK(std::abs(seen_x(global::cinstance[0]) - seen_x(global::cinstance[1])) > 30);
    }
}
