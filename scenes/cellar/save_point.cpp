// Text of the save point in the cellar.
#include "overworld/answers/says.hpp"
#include "rooms/backstage.hpp"

namespace {

const Talk jail = {"savepoint_jail",
                   {"* (You are greeted by yet another prisonlike location.)", "* (You question why your adventures feature so many of these.)"}};

const Says light{room_dw_b3bs_jail1, save_point, jail};

}  // namespace
