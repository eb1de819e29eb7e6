// A coroutine for actions that follow each other:
//
//     struct obj_juggler : Object<obj_juggler> {
//         Sequence act = juggle();
//         void step() override { act.step(); }
//
//         Sequence juggle() {
//             for (int i = 0; i < 12; i++) {
//                 make<obj_ball>(x, y)->direction = i * 30;
//                 co_await frames(3);
//             }
//             co_await frames(20);
//             co_await bow();  // another sequence, until it is over
//         }
//     };
//
// It begins in the owner's next step, resumes exactly n steps after `frames(n)`, and ends with its owner. `act = juggle();` restarts it,
// even from within. It pauses while the owner doesn't step (put aside, frozen). Write it as a member or with arguments, not as a lambda
// with captures: these would be destroyed before it begins.
#pragma once

#include <coroutine>
#include <utility>

class [[nodiscard]] Sequence {
public:
    struct promise_type {
        int steps_left = 0;          // steps until it resumes
        Sequence* inside = nullptr;  // the sequence that it waits for
        bool runs = false, unwanted = false;

        promise_type() = default;  // otherwise the coroutine's arguments would initialise the fields

        Sequence get_return_object() { return Sequence(std::coroutine_handle<promise_type>::from_promise(*this)); }
        std::suspend_always initial_suspend() noexcept { return {}; }
        std::suspend_always final_suspend() noexcept { return {}; }
        void return_void() {}
        void unhandled_exception() { throw; }
    };

    Sequence() = default;
    Sequence(Sequence&& other) noexcept : it(std::exchange(other.it, nullptr)) {}
    Sequence& operator=(Sequence other) noexcept { return std::swap(it, other.it), *this; }
    ~Sequence() {
        if (!it) return;
        if (it.promise().runs) it.promise().unwanted = true;  // destroyed from within: `step` cleans up
        else it.destroy();
    }

    bool over() const { return !it || it.done(); }

    void step() {  // call it once in each step of the owner
        if (over() || it.promise().runs) return;
        const auto me = it;  // a copy, because the coroutine may replace or destroy this Sequence
        promise_type& now = me.promise();
        if (now.steps_left > 1) return void(now.steps_left--);
        now.steps_left = 0;
        now.runs = true;
        if (now.inside) now.inside->step();
        if (!now.inside || now.inside->over()) {
            now.inside = nullptr;
            if (!now.unwanted) me.resume();
        }
        now.runs = false;
        if (now.unwanted) me.destroy();
    }

    // `co_await bow();` inside another sequence
    auto operator co_await() && {
        struct Until {
            Sequence inner;
            bool await_ready() { return inner.step(), inner.over(); }
            void await_suspend(std::coroutine_handle<promise_type> outer) { outer.promise().inside = &inner; }
            void await_resume() {}
        };
        return Until{std::move(*this)};
    }

private:
    explicit Sequence(std::coroutine_handle<promise_type> it) : it(it) {}
    std::coroutine_handle<promise_type> it;
};

struct frames {
    [[nodiscard]] explicit frames(int count) : count(count) {}  // does nothing without co_await
    bool await_ready() const { return count <= 0; }
    void await_suspend(std::coroutine_handle<Sequence::promise_type> it) const { it.promise().steps_left = count; }
    void await_resume() const {}

private:
    int count;
};
