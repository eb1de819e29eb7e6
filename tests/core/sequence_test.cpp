// Tests that sequences wait for an exact number of frames, and that their owner can be destroyed or restart them while they run.
#include "core/until.hpp"

#include <doctest/doctest.h>

#include "tests/frame.hpp"

namespace {

// Shared by the tests and kept between them: heard collects frame numbers, plus the negated text
// length that throw_balls() adds at its end, and alive counts the Witness objects in existence.
std::vector<long> heard;
int alive = 0;
// A local of throw_balls(), so it lives in the coroutine's own memory. alive is back at 0 when
// that memory has been released, also for a sequence that was dropped halfway.
struct Witness {
    Witness() { alive++; }
    ~Witness() { alive--; }
};

struct obj_juggler : Object<obj_juggler> {
    Sequence act;
    std::function<void()> surprise;
    std::string text = "longer than what a string keeps in itself";

    void step() override { act.step(); }

    Sequence throw_balls(int balls, int pause) {
        const Witness witness;
        for (int i = 0; i < balls; i++) {
            heard.push_back(world::frame());
            co_await frames(pause);
        }
        // The function is moved out before the call, because it may assign a new surprise or
        // destroy the owner, and either would otherwise destroy the closure while it runs.
        if (const auto now = std::exchange(surprise, nullptr)) now();
        heard.push_back(-static_cast<long>(text.size()));  // reads a field of the owner, which must still exist
    }
    static Sequence watch(Ref<> other) {
        co_await other;
        heard.push_back(world::frame());
    }
    Sequence whole_act() {
        co_await throw_balls(2, 3);
        co_await frames(0);
        co_await throw_balls(1, 1);
        heard.push_back(world::frame());
    }
};

// Empties heard as well, so that the next check begins with nothing. The negative entries are
// skipped.
std::vector<long> since(long start) {
    std::vector<long> times;
    for (const long time : std::exchange(heard, {}))
        if (time > 0) times.push_back(time - start);
    return times;
}

}  // namespace

TEST_CASE("a sequence resumes after exactly n steps, also within another sequence") {
    TestWorld world;
    heard.clear();
    const Ref<obj_juggler> it = make<obj_juggler>();
    const long start = world::frame();
    it->act = it->whole_act();
    world.run(4);
    // The second pause still has its three steps to go. Frames 5 to 14 don't count while the
    // instance is aside, so the pause ends at 17. frames(0) adds nothing, and the last pause of
    // one ends at 18.
    put_aside(*it);
    world.run(10);
    wake(it);
    world.run(10);
    CHECK(since(start) == std::vector<long>{1, 4, 17, 18});
    CHECK(it->act.over());
}

TEST_CASE("a sequence can destroy its owner, or restart itself") {
    TestWorld world;
    heard.clear();
    for (const bool inside : {false, true}) {
        Ref<obj_juggler> it = make<obj_juggler>();
        const auto begin = [it, inside] { it->act = inside ? it->whole_act() : it->throw_balls(2, 3); };
        begin();
        // The first call comes at frame 7 and replaces the running act, whose successor throws at
        // 8 and 11. The second comes at 14 and destroys the owner.
        it->surprise = [it, begin] {
            it->surprise = [it] { it->destroy(); };
            begin();
        };
        const long start = world::frame();
        world.run(20);
        // A restarted sequence runs from the next step on. If the owner is destroyed, the sequence still runs to its next wait.
        CHECK(since(start) == (inside ? std::vector<long>{1, 4, 8, 11, 14} : std::vector<long>{1, 4, 8, 11}));
        CHECK(!it);
        CHECK(alive == 0);

        it = make<obj_juggler>();  // destroyed while its sequence waits
        it->act = it->whole_act();
        world.run(2);
        it->destroy();
        world.run(5);
        CHECK(since(start).size() == 1);
        CHECK(alive == 0);
    }
}

namespace {
struct obj_clockwork : Object<obj_clockwork> {
    // The body begins at the first act.step(), so the members declared below act are initialized
    // before it uses them.
    Sequence act = chime();
    int clock = 0;
    std::vector<long> alarms, chimes;
    void create() override { alarm[0] = 4, alarm[1] = 9; }
    void alarm0() override { alarms.push_back(world::frame()); }
    void alarm1() override { alarm0(); }
    void step() override {
        // The clock is raised first, so it shows 4 in the fourth step, the frame of alarm0().
        // Raised after act.step(), it would resume the sequence a frame late.
        clock++;
        act.step();
    }
    Sequence chime() {
        for (const int time : {4, 2, 9}) {  // 2 is in the past by then, so it doesn't wait
            co_await clock_shows(clock, time);
            if (time != 2) chimes.push_back(world::frame());
        }
    }
};
}  // namespace
TEST_CASE("clock_shows() resumes a sequence in the same frame as an alarm of its owner") {
    TestWorld world;
    const Ref<obj_clockwork> it = make<obj_clockwork>();
    world.run(12);
    CHECK(it->chimes.size() == 2);
    CHECK(it->chimes == it->alarms);
}

TEST_CASE("a sequence can wait until an instance is destroyed") {
    TestWorld world;
    heard.clear();
    const Ref<obj_juggler> it = make<obj_juggler>();
    const Ref<obj_clockwork> other = make<obj_clockwork>();
    it->act = it->watch(other);
    world.run(3);
    CHECK(heard.empty());
    other->destroy();
    world.run();
    CHECK(heard.size() == 1);
}

static Sequence say_after(int number, std::vector<int>& said) {
    said.push_back(number);
    co_return;
}
TEST_CASE("the arguments of a sequence function aren't taken for frames to wait") {
    std::vector<int> said;
    Sequence act = say_after(9, said);
    // One step is enough. A coroutine's promise can be built from the function's arguments, and if
    // the 9 were taken for a wait, said would still be empty here.
    act.step();
    CHECK(said == std::vector<int>{9});
}
