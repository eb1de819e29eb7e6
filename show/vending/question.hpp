// "Use the vending machine?": what a machine asks before it opens.
#pragma once

#include "core/numbers.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/messages.hpp"
#include "text/talk.hpp"

extern const Talk use_the_machine;

// Under an asking talk's next number: opens the machine, or doesn't.
template <class Machine>
void open_machine() {
    say_nothing();
    if (global::choice == 0) make<Machine>(camerax(), cameray());
}
