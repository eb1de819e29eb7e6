/*
 * Each frame a waiter compares the message number of the box's writer with its own; once they
 * match, it runs its function and destroys itself. The two functions below only make and fill in
 * such a waiter.
 */
#include "overworld/answers/message_actions.hpp"

#include "text/dialoguer.hpp"
#include "text/writer.hpp"

void obj_script_boxwaiter::step() {
    const Ref<obj_dialoguer> box = the<obj_dialoguer>();
    if (!box) {
        // With a buffer of 2, two frames without a box count down and the third gives up without a
        // call.
        if (buffer == 0) return destroy();
        buffer--;
        return;
    }
    const Ref<obj_writer> writer = box->writer;
    if (!writer || writer->msgno != msgno || (waitend && writer->halt == obj_writer::typing)) return;
    if (target) call();
    destroy();
}

Ref<obj_script_boxwaiter> scr_script_boxwait(Ref<> target, int message, std::function<void()> call) {
    const Ref<obj_script_boxwaiter> waiter = make<obj_script_boxwaiter>();
    waiter->target = target;
    waiter->msgno = message;
    waiter->call = std::move(call);
    return waiter;
}
Ref<obj_script_boxwaiter> scr_script_boxwait_end(Ref<> target, int message, std::function<void()> call) {
    const Ref<obj_script_boxwaiter> waiter = scr_script_boxwait(target, message, std::move(call));
    waiter->waitend = true;
    return waiter;
}
