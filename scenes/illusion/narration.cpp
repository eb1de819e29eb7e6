/*
 * Places narrated text relative to the view and paces the illusion scenes: con is next_step - 1
 * during a pause and next_step after it, even while is_told() still waits for silence.
 */
#include "scenes/illusion/narration.hpp"

#include "core/numbers.hpp"
#include "core/view.hpp"

Ref<obj_writer> begin_to_tell(double y) {
    const Ref<obj_writer> writer = make<obj_writer>(camerax() + 80, cameray() + y);
    writer->rate = 2;
    return writer;
}

Ref<obj_writer> narrate(const Talk& talk, double y) {
    talk.set_messages();
    return begin_to_tell(y);
}

Sequence obj_illusion::pause(int count, int next_step) {
    con = next_step - 1;
    co_await frames(count);
    con = next_step;
}

Sequence obj_illusion::is_told(int count, int next_step) {
    co_await pause(count, next_step);
    while (!silence()) co_await frames(1);
}
