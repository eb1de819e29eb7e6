// Tests the order of events within a frame. Scenes and battles are timed by it to the frame.
#include <doctest/doctest.h>

#include "core/timed.hpp"
#include "tests/frame.hpp"

namespace {

// The test cases share this string, so each one that reads it clears it first.
std::string heard;  // what the witnesses did, in order

// Adds one letter per phase, so a string such as "bsed" is a whole frame in order. No test sets
// alarm 1, so an "a" would mean that an alarm went off without being set.
struct obj_witness : Object<obj_witness> {
    void begin_step() override { heard += "b"; }
    void alarm1() override { heard += "a"; }
    void step() override { heard += "s"; }
    void end_step() override { heard += "e"; }
    void draw() override { heard += "d"; }
};

// The sprite gives the wall a shape that an actor with the same mask can touch. The empty draw()
// keeps it from drawing anything.
struct obj_wall : Object<obj_wall> {
    obj_wall() { sprite = Sprite("spr_test4"); }
    void draw() override {}
};

// Calls `act` in one phase of one frame.
struct obj_actor : Object<obj_actor> {
    std::string phase;
    // Counted by world::frame(), not from the start of the test. It hides the inherited `frame`,
    // the animation's position that obj_pictured reads.
    long frame = 0;
    std::function<void()> act;
    std::vector<long> alarm_frames;
    void at(const char* now) {
        if (act && phase == now && world::frame() == frame) act();
    }
    void begin_step() override { at("begin step"); }
    void alarm0() override { at("alarm"); }
    void alarm5() override { alarm_frames.push_back(world::frame() - frame); }
    void alarm7() override {
        // Stores the distance from `frame`, so an alarm set to 1 in that frame gives 1.
        alarm_frames.push_back(world::frame() - frame);
        // Sets itself again from within its own handler, but only the first time, or it would go
        // on for ever.
        if (alarm_frames.size() == 1) alarm[7] = 7;
    }
    void step() override { at("step"); }
    void hit(obj_wall&) { at("collision"); }
    static void collisions(Touch<obj_actor>& when) { when.touches<&obj_actor::hit>(); }
    void end_step() override { at("end step"); }
    void draw() override { at("draw"); }
};

// Makes an actor whose `act` runs in the given phase of the test world's given frame. A caller can
// leave `act` out and assign it later if it has to refer to the actor itself.
Ref<obj_actor> in_frame(const TestWorld& world, long frame, const char* phase, std::function<void()> act = nullptr) {
    Ref<obj_actor> actor = make<obj_actor>();
    actor->phase = phase;
    // Turns the test world's count into that of world::frame(). If that stands at 103 and now() at
    // 3, frame 5 becomes 105.
    actor->frame = world::frame() - world.now() + frame;
    actor->act = std::move(act);
    // The alarm phase calls at() only if alarm 0 goes off, so it is set to the frames that remain:
    // 5 - 3 = 2 in the same example.
    if (std::string_view(phase) == "alarm") actor->alarm[0] = static_cast<int>(frame - world.now());
    return actor;
}

}  // namespace

TEST_CASE("an instance joins the frame in the phase after the one that made it") {
    // Each phase with the handlers that a witness made in it still gets in the same frame. One
    // made in the begin step misses its own begin step, and one made while drawing gets nothing
    // until the next frame.
    const std::pair<const char*, const char*> cases[] = {{"begin step", "sed"}, {"alarm", "sed"},  {"step", "ed"},
                                                         {"collision", "ed"},   {"end step", "d"}, {"draw", ""}};
    for (const auto& [phase, handlers] : cases) {
        CAPTURE(phase);
        TestWorld world;
        heard.clear();
        // The mask lets the actor touch the wall. Both are made without a position and so lie on
        // each other, which the collision case needs.
        in_frame(world, 5, phase, [] { make<obj_witness>(); })->mask = Sprite("spr_test4");
        make<obj_wall>();
        world.run(5);
        CHECK(heard == handlers);
        heard.clear();
        // One more frame, in which the witness takes part from the beginning, whichever phase made
        // it.
        world.run();
        CHECK(heard == "bsed");
    }
}

TEST_CASE("an alarm goes off n frames later, whichever phase sets it") {
    for (const char* phase : {"begin step", "alarm", "step", "draw"}) {
        CAPTURE(phase);
        TestWorld world;
        Ref<obj_actor> actor = in_frame(world, 5, phase);
        // Assigned only now because the action needs the actor it belongs to. Even if set in the
        // begin step, before the alarms' turn, an alarm of 1 waits for the next frame.
        actor->act = [actor] { actor->alarm[5] = 1; };
        world.run(10);
        CHECK(actor->alarm_frames == std::vector<long>{1});
    }
    TestWorld world;
    Ref<obj_actor> actor = in_frame(world, 5, "step");
    actor->act = [actor] { actor->alarm[7] = 1; };
    world.run(15);
    // Set in frame 5, the alarm goes off in frame 6 and sets itself to 7, which leads to frame 13:
    // distances 1 and 8.
    CHECK(actor->alarm_frames == std::vector<long>{1, 8});
}

namespace {
struct obj_family : Object<obj_family> {};
struct obj_child : Object<obj_child, obj_family> {};
}  // namespace

TEST_CASE("the<T>() is the oldest existing instance, child types included") {
    TestWorld world;
    Ref<obj_family> a1 = make<obj_family>();
    const Ref<obj_family> b1 = make<obj_child>(), a2 = make<obj_family>();
    CHECK(the<obj_family>() == a1);
    a1->destroy();
    // No frame has run since destroy(), so a destroyed instance stops counting at once.
    CHECK(the<obj_family>() == b1);
    CHECK(count<obj_family>() == 2);
    b1->destroy();
    world.run();
    CHECK(the<obj_family>() == a2);
}

TEST_CASE("tweens and delayed calls take an exact number of frames") {
    TestWorld world;
    Ref<obj_family> it = make<obj_family>();
    std::vector<double> x;
    // x[i] is the value after frame i + 1. The tween starts in frame 5 at 0 (x[4]), adds 1 per
    // frame and reaches 10 in frame 15 (x[14]). The delayed call of 3 frames sets y in frame 8.
    in_frame(world, 5, "step", [&] { scr_lerpvar(it, &Instance::x, 0, 10, 10); });
    in_frame(world, 5, "step", [&] { scr_delay_var(it, &Instance::y, 7, 3); });
    for (int i = 0; i < 16; i++) {
        world.run();
        x.push_back(it->x);
        CHECK(it->y == doctest::Approx(i + 1 >= 8 ? 7 : 0));
    }
    CHECK(x[4] == doctest::Approx(0));
    CHECK(x[5] == doctest::Approx(1));
    CHECK(x[14] == doctest::Approx(10));
    // The tween's own instance has to be gone by frame 16, one frame after its end.
    CHECK(count<obj_lerpvar>() == 0);
}

TEST_CASE("motion: gravity changes the speed, then the instance moves, then friction slows it down") {
    TestWorld world;
    Ref<obj_family> sliding = make<obj_family>(), falling = make<obj_family>();
    sliding->speed = 10;
    sliding->friction = 1;
    falling->gravity = 1;
    std::vector<double> y;
    for (int i = 0; i < 3; i++) {
        world.run();
        y.push_back(falling->y);
    }
    // Gravity makes the speed 1, 2 and 3 before each move, so y is 1, 1 + 2 and 1 + 2 + 3. Moving
    // first would give 0, 1, 3.
    CHECK(y == std::vector<double>{1, 3, 6});
    world.run(20);
    // 10 + 9 + ... + 1 = 55, since friction comes after the move; before it, the sum would be 45.
    // The frames left over show that friction stops at 0 and doesn't turn the speed around.
    CHECK(sliding->x == doctest::Approx(55));

    Ref<obj_family> moved = make<obj_family>();
    in_frame(world, world.now() + 1, "begin step", [&] { moved->x += 3; });
    in_frame(world, world.now() + 1, "step", [&] { moved->x += 2; });
    world.run();
    // xprevious dates from before the begin step, so the changes of both phases count: 3 + 2.
    CHECK(moved->x - moved->xprevious == doctest::Approx(5));
}

namespace {
struct obj_pictured : Object<obj_pictured> {
    std::vector<double> seen;
    long ended = 0;
    void draw() override { seen.push_back(frame); }
    void animation_end() override { ended = world::frame(); }
};
}  // namespace

TEST_CASE("an animation advances after drawing, and calls animation_end() when it restarts") {
    TestWorld world;
    Ref<obj_pictured> it = make<obj_pictured>();
    it->sprite = Sprite("spr_test4");
    it->frame_speed = 0;
    world.run(4);
    // The still frames have been drawn as well and would otherwise stand before the expected ones.
    it->seen.clear();
    const long began = world::frame();
    it->frame_speed = 0.5;
    world.run(8);
    CHECK(it->seen == std::vector<double>{0, 0.5, 1, 1.5, 2, 2.5, 3, 3.5});
    // The eighth step leads from 3.5 to 4, the end of the four pictures, and so back to 0.
    CHECK(it->ended - began == 8);
    it->frame_speed = -1;
    world.run();
    // Backwards from 0, the animation goes on at the last picture: 0 - 1 becomes 3.
    CHECK(it->frame == doctest::Approx(3));
}

namespace {
struct obj_letter : Object<obj_letter> {
    char letter = ' ';
    void draw() override { heard += letter; }
};
}  // namespace

TEST_CASE("deeper instances are drawn first, of equally deep ones the older, and invisible ones not at all") {
    TestWorld world;
    heard.clear();
    // They are made in an order that differs from the expected one, so neither age nor depth alone
    // would give "abcde". The first pair names the type for the whole list.
    for (const auto& [letter, depth] : {std::pair{'c', 0.0}, {'d', 0.0}, {'e', -5.5}, {'a', 10.0}, {'b', 10.0}, {'x', 0.0}}) {
        Ref<obj_letter> it = make<obj_letter>();
        it->letter = letter;
        it->depth = depth;
        it->visible = letter != 'x';
    }
    world.run();
    CHECK(heard == "abcde");
}

TEST_CASE("a destroyed instance finishes its handler and nothing more") {
    TestWorld world;
    heard.clear();
    Ref<obj_witness> it = make<obj_witness>();
    Ref<obj_actor> killer = in_frame(world, 1, "begin step");
    double seen = 0;
    killer->act = [&] {
        // A plain reference goes around the Ref, to show that the object still keeps its values
        // for the rest of the handler, though count() no longer finds it.
        obj_witness& same_one = *it;
        same_one.destroy();
        same_one.x = 9;
        seen = same_one.x;
        CHECK(count<obj_witness>() == 0);
    };
    world.run();
    CHECK(seen == doctest::Approx(9));
    CHECK(heard == "b");  // its begin step came first
    const int before = world::lost_accesses();
    it->x = 5;
    CHECK(it->x == doctest::Approx(0));
    // Through a Ref to a destroyed instance the write is dropped and the read gives 0. Each of the
    // two is counted.
    CHECK(world::lost_accesses() == before + 2);
    it->destroy();  // without effect on a destroyed instance
    it->destroy();
    world.run();
}

TEST_CASE("a change of room lets the frame finish; the last request counts; persistent instances come along") {
    TestWorld world;
    heard.clear();
    make<obj_family>();
    const Ref<obj_witness> stays = make<obj_witness>();
    stays->persistent = true;
    stays->follow({"", {{0, 0}, {300, 0}}}, 5);
    // Both requests come in the step, yet the end step and drawing still follow, and the later
    // go_to() replaces the restart.
    in_frame(world, 1, "step", [] {
        world::restart_room();
        world::go_to(Room("room_other"));
    });
    world.run();
    CHECK(heard == "bsed");
    CHECK(world::room() == Room("room_other"));
    CHECK(count<obj_family>() == 0);
    CHECK(!stays->follows());  // its path belonged to the old room
    world.run();
    CHECK(heard == "bsedbsed");
}

TEST_CASE("a kept room stays as it was left, and its instances can't be reached from other rooms") {
    TestWorld world;
    Ref<obj_actor> left = make<obj_actor>(), aside = make<obj_actor>();
    const Ref<obj_actor> handed_over = left;
    left->alarm[5] = aside->alarm[5] = 10;
    world.run(3);
    put_aside(*aside);
    // Without this, the instances that aren't persistent would end with the room, as obj_family
    // does in the test above.
    world::keep_room(true);
    world::go_to(Room("room_other"));
    world.run(20);
    // A copy of a Ref is empty too while the room is away, but `left` works again after the
    // return.
    CHECK_FALSE(handed_over);
    CHECK(count<obj_actor>() == 0);
    world::go_to(Room("room_test"));
    world.run();
    wake(aside);
    world.run(5);
    CHECK(left->alarm_frames.empty());
    // The tenth frame that `left` has lived in this room: 3 + 1 + 5 + 1. `aside` slept through the
    // first frame after the return, so its alarm comes one frame later.
    world.run();
    CHECK(left->alarm_frames.size() == 1);  // 20 frames late, because its room was left for 20 frames
    CHECK(aside->alarm_frames.empty());
    world.run();
    CHECK(aside->alarm_frames.size() == 1);
    world::restart_room();
    world.run();
    CHECK_FALSE(left);
}
