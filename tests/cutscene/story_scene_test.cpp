// Tests the base class of the story's scenes: when a scene plays, how long it takes, and how it holds the player.
#include "cutscene/story_scene.hpp"

#include <doctest/doctest.h>

#include <regex>
#include <set>

#include "core/globals.hpp"
#include "core/held.hpp"
#include "engine/log.hpp"
#include "gfx/markers.hpp"
#include "overworld/walking/player.hpp"
#include "tests/frame.hpp"
#include "tests/game.hpp"
#include "tests/sources.hpp"

namespace {

// Records begin() as 1 and over() as 2, so that heard shows their order and how often they ran.
// With may_begin a test can hold the scene back.
struct obj_test_scene : Object<obj_test_scene, obj_story_scene> {
    std::vector<int> heard;
    std::function<void()> verbs;
    bool may_begin = true;

    obj_test_scene() { begins = plot::duzazi_along, ends = plot::cliff_reached; }
    bool ready() override { return may_begin; }
    void begin() override { heard.push_back(1); }
    void play() override { verbs ? verbs() : c_wait(5); }
    void over() override { heard.push_back(2); }
};

}  // namespace

TEST_CASE("A scene of the story plays once, between its two points") {
    TestWorld world;
    global::interact = 0;
    // The end itself no longer belongs to the scene: at cliff_reached, as at the points outside,
    // make() gives no instance.
    for (const int elsewhen : {plot::awake, plot::cliff_reached, plot::chapter_over}) {
        global::plot = elsewhen;
        CHECK_FALSE(make<obj_test_scene>());
    }
    global::plot = plot::eye_closed;
    make<obj_mainchara>();
    const Ref<obj_test_scene> scene = make<obj_test_scene>();
    // While ready() refuses, the scene stays in place without holding the player. The plot moves
    // on to cliff_reached when the scene is over, not when it begins.
    scene->may_begin = false;
    world.run(3);
    CHECK(global::interact == 0);
    scene->may_begin = true;
    world.run(3);
    CHECK(global::interact == player_is::held);
    CHECK(global::plot == plot::eye_closed);
    world.run(20);
    CHECK(global::interact == 0);
    CHECK(global::plot == plot::cliff_reached);
    CHECK(scene->heard == std::vector{1, 2});
}

namespace {
// The same scene written twice: story() as a coroutine, play() as queued verbs. Both record the frames in which something happens.
struct obj_two_ways : Object<obj_two_ways, obj_story_scene> {
    bool is_queued = false;
    std::vector<long> beats;
    void beat() { beats.push_back(world::frame()); }

    // Makes seven beats: at the start, after 5 frames, when the prop is gone, within the nested
    // verbs, after them, from the delayed call and after that one.
    Sequence story() override {
        beat();
        co_await frames(5);
        beat();
        Ref<obj_marker> prop = make<obj_marker>();
        scr_script_delayed(prop, 4, [prop] { prop->destroy(); });
        co_await prop;
        beat();
        // Waits until the queue has finished the nested verbs, including the wait of 2 that
        // c_then() adds later.
        co_await queued([this] { nested_verbs(); });
        beat();
        c_delaycmd(2, [this] { c_script([this] { beat(); }); });
        co_await until([this] { return beats.size() == 6; });
        beat();
    }
    void play() override {
        // The base version runs story(), so one type serves for both runs.
        if (!is_queued) return obj_story_scene::play();
        // Captures this and no local variable, because the queue calls it after play() has
        // returned. prop is a field for the same reason, while story() can keep its own in the
        // coroutine.
        const auto now = [this] { c_script([this] { beat(); }); };
        now();
        c_wait(5);
        now();
        // Making the prop must be queued as well. Done directly, it would happen while play()
        // fills the queue, and the prop's four frames would pass during the first wait.
        c_script([this] {
            prop = make<obj_marker>();
            scr_script_delayed(prop, 4, [this] { prop->destroy(); });
        });
        c_wait_until([this] { return !prop; });
        now();
        nested_verbs();
        now();
        c_delaycmd(2, now);
        c_wait_until([this] { return beats.size() == 6; });
        now();
    }

private:
    Ref<obj_marker> prop;
    void nested_verbs() {
        c_wait(3);
        c_then([this] {
            c_script([this] { beat(); });
            c_wait(2);
        });
    }
};
}  // namespace

TEST_CASE("story() as a coroutine takes as many frames as the same verbs in the queue") {
    std::vector<long> beats[2];
    for (const bool is_queued : {false, true}) {
        TestWorld world;
        make<obj_mainchara>();
        const Ref<obj_two_ways> scene = make<obj_two_ways>();
        // Must be set before the first frame, because play() reads it when the scene starts.
        scene->is_queued = is_queued;
        const long start = world::frame();
        for (int i = 0; i < 40 && scene->con != obj_story_scene::done; i++) world.run();
        CHECK(scene->con == obj_story_scene::done);
        // Adds an eighth beat in the frame in which the scene is found done, so that the time
        // after its last verb is compared too.
        scene->beat();
        for (const long frame : scene->beats) beats[is_queued].push_back(frame - start);
    }
    CHECK(beats[0].size() == 8);
    CHECK(beats[0] == beats[1]);
}

TEST_CASE("story() ends when its scene is destroyed") {
    TestWorld world;
    make<obj_mainchara>();
    const Ref<obj_two_ways> scene = make<obj_two_ways>();
    // Four frames end within the first wait of five, so the coroutine is suspended when its scene
    // is destroyed.
    world.run(4);
    scene->destroy();
    world.run(30);
    CHECK_FALSE(exists<obj_cutscene_master>());
}

TEST_CASE("an instance that frees the player while another one holds the player is logged with both names") {
    TestWorld world;
    global::interact = 0;
    global::plot = plot::eye_closed;
    const Ref<obj_test_scene> scene = make<obj_test_scene>();
    const Ref<obj_mainchara> other = make<obj_mainchara>();
    // The logbook may hold entries from earlier on, so the check compares with this count.
    const int before = logbook::count("frees the player");

    hold_player(*other), free_player(*other);                        // ends its own hold
    hold_player(*other), global::interact = 0, free_player(*scene);  // the player is already free
    hold_player(*other), other->destroy(), free_player(*scene);      // the instance that held the player is destroyed
    CHECK(logbook::count("frees the player") == before);

    const Ref<obj_mainchara> third = make<obj_mainchara>();
    // The message names obj_mainchara although the scene has called hold_player() since. The
    // player is freed in spite of the conflict.
    hold_player(*third), hold_player(*scene), free_player(*scene);
    CHECK(logbook::count("obj_test_scene frees the player, whom obj_mainchara holds") == 1);
    CHECK(global::interact == 0);
}

// A scene that is neither in a room's file nor made by code would never play, without any error.
TEST_CASE("each scene of the story is in a room's file or made by code, and none ends before it begins") {
    const Game game;
    std::set<std::string> placed;
    for (const Room room : world::rooms())
        for (const Placement& it : read_room(world::room_file(room)).placements) placed.insert(it.type);
    std::string code;
    for (const SourceFile& file : game_code()) code += file.text;
    int scenes = 0;
    // Finds the structs whose direct base is obj_story_scene. The first group is the name.
    const std::regex scene(R"(struct (obj_\w+) : Object<\w+, obj_story_scene>)");
    for (std::sregex_iterator it(code.begin(), code.end(), scene), last; it != last; ++it, scenes++) {
        const std::string name = (*it)[1];
        const auto is_there = [&](const std::string& words) { return code.find(words) != code.npos; };
        // Searches the plain text of the code. A name counts as a base if it ends a list of
        // template arguments, like obj_b in Object<obj_a, obj_b>, and then needs no place of its
        // own.
        const bool is_made = is_there("make<" + name + ">") || is_there("make(type_of<" + name + ">"), is_a_base = is_there(", " + name + ">");
        CHECK_MESSAGE((placed.contains(name) || is_made || is_a_base), name, " is in no room's file, and no code makes it");
        // Reads both points from the type's sample, so no scene has to be played. An ends of 0 is
        // exempt from the comparison.
        const auto& sample = dynamic_cast<const obj_story_scene&>(Type::named(name)->sample());
        CHECK_MESSAGE((sample.ends == 0 || sample.ends >= sample.begins), name, " ends before it begins");
    }
    CHECK(scenes > 20);  // else the regular expression no longer matches
}
