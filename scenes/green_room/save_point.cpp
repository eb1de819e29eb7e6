// Texts of the save point in the green room.
#include "core/globals.hpp"
#include "flags/plot.hpp"
#include "overworld/answers/says.hpp"
#include "rooms/green_room.hpp"

namespace {

const Talk green_room = {"savepoint_green_room", {"* (Stars ripple on the walls like soft music.)", "* (You're filled with the power of relaxation.)"}};
const Talk green_room_again = {"savepoint_green_room_again",
                               {"* (The star pattern scrolls in an endless pattern...)", "* (You're filled with the power of tessellation.)"}};
const Talk green_room_last = {"savepoint_green_room_last",
                              {"* (After the performance^1, when all the actors have gone home...)", "* (You feel a sense of emptiness.)"}};

// The limits are tested in rising order, so each text holds up to the next one: the second starts
// exactly at had_enough and the last exactly at alone_with_host. A new stage must be put in its
// place in that order, or an earlier test would hide it.
const Says light{room_dw_green_room, save_point, [](Addressable&, int) -> Reply {
                     return global::plot < plot::had_enough ? green_room : global::plot < plot::alone_with_host ? green_room_again : green_room_last;
                 }};

}  // namespace
