// Sequences wait for frames: exactly, and safely when their owner goes or begins anew in their midst.
#include "core/sequence.hpp"

#include <doctest/doctest.h>

#include "tests/frame.hpp"

namespace {

std::vector<long> heard;
int alive = 0;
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
        if (const auto now = std::exchange(surprise, nullptr)) now();
        heard.push_back(-static_cast<long>(text.size()));  // its owner still stands
    }
    Sequence whole_act() {
        co_await throw_balls(2, 3);
        co_await frames(0);
        co_await throw_balls(1, 1);
        heard.push_back(world::frame());
    }
};

std::vector<long> since(long start) {
    std::vector<long> times;
    for (const long time : std::exchange(heard, {}))
        if (time > 0) times.push_back(time - start);
    return times;
}

}  // namespace

TEST_CASE("a sequence goes on exactly n steps later, one inside the other too") {
    TestWorld world;
    heard.clear();
    const Ref<obj_juggler> it = make<obj_juggler>();
    const long start = world::frame();
    it->act = it->whole_act();
    world.run(4);
    put_aside(*it);
    world.run(10);
    wake(it);
    world.run(10);
    CHECK(since(start) == std::vector<long>{1, 4, 17, 18});
    CHECK(it->act.over());
}

TEST_CASE("a sequence may end its owner, itself, or begin anew") {
    TestWorld world;
    heard.clear();
    for (const bool inside : {false, true}) {
        Ref<obj_juggler> it = make<obj_juggler>();
        const auto begin = [it, inside] { it->act = inside ? it->whole_act() : it->throw_balls(2, 3); };
        begin();
        it->surprise = [it, begin] {
            it->surprise = [it] { it->destroy(); };
            begin();
        };
        const long start = world::frame();
        world.run(20);
        // Anew from the next step on; and whoever is destroyed still finishes the step, up to the next wait.
        CHECK(since(start) == (inside ? std::vector<long>{1, 4, 8, 11, 14} : std::vector<long>{1, 4, 8, 11}));
        CHECK(!it);
        CHECK(alive == 0);

        it = make<obj_juggler>();  // gone while it waits
        it->act = it->whole_act();
        world.run(2);
        it->destroy();
        world.run(5);
        CHECK(since(start).size() == 1);
        CHECK(alive == 0);
    }
}

static Sequence say_after(int number, std::vector<int>& said) {
    said.push_back(number);
    co_return;
}
TEST_CASE("the numbers that a free sequence is given are no frames to wait") {
    std::vector<int> said;
    Sequence act = say_after(9, said);
    act.step();
    CHECK(said == std::vector<int>{9});
}
