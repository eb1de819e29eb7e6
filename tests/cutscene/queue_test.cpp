// Scenes rely on two things: how long each verb delays them, and that an actor turns when it walks, but not when it is moved otherwise.
#include <doctest/doctest.h>

#include "core/globals.hpp"
#include "core/instances.hpp"
#include "cutscene/verbs.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "overworld/walking/stand_ins.hpp"
#include "party/party.hpp"
#include "pictures/props.hpp"
#include "spare/scenes.hpp"
#include "tests/frame.hpp"
#include "text/dialoguer.hpp"

namespace {

struct obj_scene : Object<obj_scene> {};

// Makes the scene current, so that the verbs a test calls next are queued in it. The actor is
// number 0, is selected and stands at (100, 100), from where the distances in the tests count.
Ref<obj_actor> begin_with_actor() {
    scr_cutscene_make(&*make<obj_scene>());
    const Ref<obj_actor> actor = make<obj_actor>(100, 100);
    scr_actor_setup(0, actor, "rova");
    c_sel(0);
    return actor;
}

}  // namespace

TEST_CASE("each cutscene verb delays the scene by an exact number of frames") {
    struct Case {
        const char* name;
        std::function<void()> words;
        long frames;
    };
    // A y of 0 leaves that coordinate alone, so the walk to 110 is 10 pixels far, and 10 / 4 = 2.5
    // takes three frames. The last case calls scr_script_delayed() directly while the scene is
    // being written, at frame 0, so the wait ends at frame 5, four frames after the first script.
    const Case cases[] = {
        {"no wait", [] { c_setxy(200, 200), c_facing("l"), c_walk("r", 4, 10); }, 0},
        {"wait", [] { c_wait(3); }, 3},
        {"a walk at 4 pixels a frame, 10 pixels far", [] { c_walkdirect_speed_wait(110, 0, 4); }, 3},
        {"a walk to the actor's own place", [] { c_walkdirect_speed_wait(100, 100, 4); }, 1},
        {"a walk without an actor", [] { c_sel(-1), c_walkdirect_speed_wait(500, 0, 1), c_walkto_actor(-1, 0, 0, 9); }, 0},
        {"a box that isn't there", [] { c_wait_talk(), c_wait_box(2), c_wait_box_end(); }, 0},
        {"a value of an instance that doesn't exist", [] { c_wait_if({}, &Instance::x, "=", 5); }, 0},
        {"any wait that is ended from outside", [] { scr_script_delayed(the<obj_scene>(), 5, c_waitcustom_end), c_wait(100); }, 4},
    };
    for (const Case& scene : cases) {
        CAPTURE(scene.name);
        TestWorld world;
        long began = -1, ended = -1;
        begin_with_actor();
        // The two scripts enclose the verbs, so the difference between their frames is the delay
        // of what lies between them. Verbs that don't wait run in the same frame, which gives 0.
        c_script([&] { began = world.now(); });
        scene.words();
        c_script([&] { ended = world.now(); });
        world.run(20);
        CHECK(began == 1);
        CHECK(ended - began == scene.frames);
        CHECK_FALSE(exists<obj_cutscene_master>());
    }
}

TEST_CASE("an actor that walks faces its direction, an actor that is moved otherwise keeps the old one") {
    struct Case {
        const char* name;
        std::function<void()> word;
        const char* facing;
    };
    // The walk goes 20 pixels to the right and the jump 200, so it isn't the distance or the
    // direction that decides about turning.
    const Case cases[] = {{"walk", [] { c_walk("r", 4, 5); }, "r"}, {"put", [] { c_setxy(300, 100); }, "u"}, {"moved a little", [] { c_addxy(0, 6); }, "u"}};
    for (const Case& scene : cases) {
        CAPTURE(scene.name);
        TestWorld world;
        const Ref<obj_actor> actor = begin_with_actor();
        c_facing("u");
        scene.word();
        world.run(8);
        CHECK(actor->facing == scene.facing);
    }
}

TEST_CASE("an actor that is put elsewhere is drawn there at once, with the right depth") {
    TestWorld world;
    const Ref<obj_actor> actor = make<obj_actor>(100, 100);
    world.run();
    actor->put(200, 300);
    // Read before a frame has passed and compared after one: put() must already have set the depth
    // that the next frame would give.
    const double depth = actor->depth;
    world.run();
    CHECK(actor->depth == depth);
}

TEST_CASE("delayed and repeated calls go on after the scene has ended, except those that it stopped") {
    TestWorld world;
    const Ref<obj_actor> actor = begin_with_actor();
    int repeats = 0, other_repeats = 0;
    // This verb goes through the queue, so its ten frames begin in frame 1, and x is still 100
    // after frame 10. The call below it bypasses the queue and counts from now.
    c_delaycmd(10, [] { c_addxy(7, 0); });
    scr_script_delayed(actor, 10, [actor] { actor->y += 5; });
    // The returned value names this one repetition, so stopping it leaves the other one of the
    // same actor running. The stop is queued behind the wait of 3, which lets exactly three calls
    // through.
    const Repeated stopped = c_script_repeat(actor, 1, [&] { repeats++; });
    c_script_repeat(actor, 1, [&] { other_repeats++; });
    c_wait(3);
    c_script_stop(stopped);
    world.run(10);
    CHECK_FALSE(exists<obj_cutscene_master>());
    CHECK(actor->x == doctest::Approx(100));
    world.run(2);
    CHECK(actor->x == doctest::Approx(107));
    CHECK(actor->y == doctest::Approx(105));
    CHECK(repeats == 3);
    CHECK(other_repeats > 3);
}

TEST_CASE("the verbs of the chosen answer run before the rest of the scene") {
    static const Talk tea = {"queue_test_tea", {"* Tea?"}, {"Yes", "No"}};
    // There are two answers, so choice 2 matches neither and adds no verbs.
    for (const auto& [choice, heard] : {std::pair{0, "tea, milk, end"}, {1, "none, end"}, {2, "end"}}) {
        CAPTURE(choice);
        TestWorld world;
        begin_with_actor();
        std::string said;
        const auto tell = [&](const char* word) { c_script([&said, word] { said += word; }); };
        // The verbs of an answer are queued when it is chosen, when "end" has long been in the
        // queue. They must go in front of it, and so the wait of 2 before "milk" holds back "end"
        // too.
        c_ask(tea, {[&] { tell("tea, "), c_wait(2), tell("milk, "); }, [&] { tell("none, "); }});
        tell("end");
        world.run(3);
        CHECK(said.empty());
        global::choice = choice;
        k_d();
        world.run(6);
        CHECK(said == heard);
    }
}

TEST_CASE("c_msgside() places the dialogue box at the top or at the bottom") {
    for (const auto& [word, side] : {std::pair{"top", 0}, {"bottom", 1}}) {
        TestWorld world;
        begin_with_actor();
        c_msgside(word);
        c_msgset(0, "* Here?/%");
        c_talk();
        // Keeps the scene running while the side of the box is read in frame 3.
        c_wait(9);
        world.run(3);
        CHECK(the<obj_dialoguer>()->side == side);
    }
}

TEST_CASE("a scene hands over to the next one, with its actors") {
    TestWorld world;
    const Ref<obj_actor> actor = begin_with_actor();
    c_wait(100);
    world.run(3);
    // Replaces the first scene together with its wait of 100. If that wait still counted, no scene
    // could be over three frames later.
    scr_cutscene_make(&*make<obj_scene>());
    c_setxy_instance(actor, 7, 7);
    c_terminatekillactors();
    world.run(3);
    CHECK_FALSE(exists<obj_cutscene_master>());
    CHECK(actor->x == doctest::Approx(7));
}

TEST_CASE("an actor without walking pictures keeps the picture that a scene has given it") {
    std::string name;
    // doctest runs the test case again for each SUBCASE, so each run has one of the two names.
    SUBCASE("") { name = "vazore"; }
    SUBCASE("") { name = "queenchair"; }  // has a pose, but no walking pictures
    TestWorld world;
    begin_with_actor();
    const Ref<obj_actor> guest = make<obj_actor>(100, 100);
    scr_actor_setup(1, guest, name);
    c_sel(1);
    c_sprite(spr_queen_down);
    c_walk("r", 4, 10);
    c_wait(5);
    world.run(5);
    // Shows that the guest does walk, without which an unchanged sprite would prove nothing.
    CHECK(guest->x > 100);
    CHECK(guest->sprite == spr_queen_down);
}

// Plays a scene that leaves Daroz and Duzazi at `places`, with Rova beside them.
static void scene_leaves_friends_at(TestWorld& world, const std::array<draw::Point, 2>& places) {
    scr_cutscene_make(&*make<obj_scene>());
    const Cast cast = scr_maincharacters_actors();
    c_sel(cast.rova);
    c_setxy(300, 200);
    c_facing("l");
    for (const std::size_t i : {0, 1}) {
        c_sel(i == 0 ? cast.daroz : cast.duzazi);
        c_setxy(places[i].x, places[i].y);
    }
    // Hands the actors' places over to the player and the followers. This must be queued before
    // the verb that ends the scene and its actors.
    c_actortorova();
    c_actortocaterpillar();
    c_terminatekillactors();
    while (exists<obj_cutscene_master>()) world.run();
    CHECK(the<obj_mainchara>()->sprite == the<obj_mainchara>()->lsprite);  // also in the first frame after the scene
}
static void stand_ins_leave_friends_at(TestWorld& world, const std::array<draw::Point, 2>& places) {
    StandIns stand_ins = scr_markify_caterpillar();
    world.run();
    setxy(the<obj_mainchara>(), 300, 200);
    setxy(stand_ins.daroz, places[0].x, places[0].y);
    setxy(stand_ins.duzazi, places[1].x, places[1].y);
    scr_unmarkify_caterpillar(stand_ins);
}
// Moves the followers without any scene. The unused world gives this function the same type as the
// two above, so that the test can loop over the three.
static void party_is_put_at(TestWorld&, const std::array<draw::Point, 2>& places) {
    setxy(the<obj_mainchara>(), 300, 200);
    for (const std::size_t i : {0, 1}) setxy(global::cinstance[i], places[i].x, places[i].y);
}

TEST_CASE("after a scene the friends walk on from where it has left them, without a jump") {
    // A friend may be faster than Rova to catch up, so the limit for one frame is 6 pixels and not
    // 4.
    constexpr double pace = 4, pace_to_rova = 6;  // pixels per frame
    for (const auto& scene : {scene_leaves_friends_at, stand_ins_leave_friends_at, party_is_put_at})
        for (const auto& [darkzone, they_stay] : {std::pair{0, false}, {1, false}, {0, true}, {1, true}}) {
            CAPTURE(scene == stand_ins_leave_friends_at);
            CAPTURE(scene == party_is_put_at);
            CAPTURE(darkzone);
            CAPTURE(they_stay);
            if (they_stay && scene == stand_ins_leave_friends_at) continue;  // the hidden followers keep following Rova meanwhile
            TestWorld world;
            global::darkzone = darkzone;
            global::party = {who::rova, who::daroz, who::duzazi};
            make<obj_mainchara>(270, 190);
            make_followers();
            world.run();
            // Rova will stand at x = 300 and walk to the right, so one friend starts in front and
            // the other behind.
            std::array<draw::Point, 2> places{{{320, 180}, {270, 190}}};
            if (they_stay)  // only Rova has moved
                for (const std::size_t i : {0, 1}) places[i] = {global::cinstance[i]->x, global::cinstance[i]->y};
            scene(world, places);
            // Begins with the places where the scene left the friends, so that a jump in the very
            // first frame is noticed too.
            std::array<draw::Point, 2> last = places;
            for (int frame = 0; frame < 40; frame++) {
                the<obj_mainchara>()->x += pace;
                world.run();
                for (const std::size_t i : {0, 1}) {
                    const Ref<obj_caterpillarchara> it = global::cinstance[i];
                    CHECK(distance(it->x, it->y, last[i].x, last[i].y) < pace_to_rova);
                    last[i] = {it->x, it->y};
                }
            }
        }
    globals::reset();
}

TEST_CASE("friends at an entrance stay in place if only Rova, or only one of them, walks in a scene") {
    for (const bool daroz_walks : {false, true}) {
        CAPTURE(daroz_walks);
        TestWorld world;
        global::darkzone = 1;
        global::party = {who::rova, who::daroz, who::duzazi};
        make<obj_mainchara>(300, 200);
        make_followers();
        world.run();
        const Ref<obj_caterpillarchara> duzazi = follower_named("duzazi");
        // Taken before the scene, so that a shift would show whether it comes from the change to
        // actors, from the 40 pixels of walking or from c_party_back().
        const draw::Point before{duzazi->x, duzazi->y};
        scr_cutscene_make(&*make<obj_scene>());
        const Cast cast = scr_maincharacters_actors();
        c_sel(daroz_walks ? cast.daroz : cast.rova);
        c_walk_wait("r", 4, 10);
        c_party_back();
        while (exists<obj_cutscene_master>()) world.run();
        CHECK(duzazi->x == doctest::Approx(before.x));
        CHECK(duzazi->y == doctest::Approx(before.y));
    }
}

TEST_CASE("if Rova walks into a scene close to an entrance, a friend that still waits there stays in place after it") {
    TestWorld world;
    global::darkzone = 1;
    global::party = {who::rova, who::daroz, who::duzazi};
    const Ref<obj_mainchara> player = make<obj_mainchara>(300, 200);
    make_followers();
    world.run();
    for (int step = 0; step < 15; step++) {
        world.run();
        // Rova goes 60 pixels to the left, to x = 240. The move comes after run(), so the
        // followers haven't yet reacted to the last 4 pixels when the scene begins.
        player->x -= 4;
    }
    const Ref<obj_caterpillarchara> duzazi = follower_named("duzazi");
    const draw::Point before{duzazi->x, duzazi->y};  // he follows a step after the scene has begun
    scr_cutscene_make(&*make<obj_scene>());
    scr_maincharacters_actors();
    c_party_back();
    while (exists<obj_cutscene_master>()) world.run();
    CHECK(duzazi->x == doctest::Approx(before.x));
    CHECK(duzazi->y == doctest::Approx(before.y));
    globals::reset();
}
