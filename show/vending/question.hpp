// "Use the vending machine?": what a machine asks before it opens.
#pragma once

#include "core/numbers.hpp"
#include "core/view.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/messages.hpp"
#include "text/talk.hpp"

extern const Talk use_the_machine;

// Opens the machine if the player has agreed.
template <class Machine>
Reply open_machine(int choice) {
    if (choice == 0) make<Machine>(camerax(), cameray());
    return nothing;
}
