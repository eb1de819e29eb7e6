// Texts of the save points near the couch.
#include "overworld/answers/says.hpp"
#include "rooms/couch.hpp"

namespace {

const Talk couch = {"savepoint_couch", {"* (A stale wind..^1. you stifle a sneeze.)", "* (You are filled with the power of not sneezing.)"}};
const Talk cliff = {"savepoint_cliff", {"* (That was a long way down.)", "* (You are filled with the power of gravity.)"}};
const Talk stage = {"savepoint_stage", {"* (Somebody has swept up the applause.)", "* (You are filled with the power of not having heard any of this.)"}};

// Each of these ties one fixed text to the save point of one room. There is no function that picks
// a reply, so the text is the same however often the player comes back.
const Says at_the_couch{room_dw_couch_overworld_intro, save_point, couch}, below_the_cliff{room_dw_couch_overworld_04, save_point, cliff},
    behind_the_stage{room_dw_couch_overworld_05, save_point, stage};

}  // namespace
