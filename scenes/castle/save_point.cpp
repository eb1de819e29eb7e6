// Texts of the save point in the castle's town.
#include "core/globals.hpp"
#include "flags/town.hpp"
#include "overworld/answers/says.hpp"
#include "party/route.hpp"
#include "rooms/castle.hpp"

namespace {

// One answer for the town's save point is chosen from three things in turn: the phase of the other
// route, the plot, and a flag that remembers whether the light has spoken since the neon world
// ended. The first that applies decides, and some cases stay silent.
const Talk town = {"savepoint_town",
                   {"* The castle town has transformed from the power of friendship.", "* You are filled with the power of friendship-based architecture."}};
const Talk town_after_neon = {
    "savepoint_town_after_neon",
    {"* (You touched the light...)", "* (You thought about how you \\cRcan't go back to the Neon World\\cW anymore.)", "* (You considered this carefully!)"}};
const Talk town_grown = {"savepoint_town_grown", {"* After a long day^1, the town has grown once again.", "* You are filled with a certain power..."}};
const Talk town_on_the_other_route = {"savepoint_town_on_the_other_route",
                                      {"* After a long day^1, you have returned to the castle town.", "* But^1, you still feel the power in your hands..."}};

constexpr double neon_world_is_over = 200;  // global::plot

const Says light{room_dw_castle_town, save_point, [](Addressable&, int talked) -> Reply {
                     // Any phase above 0 settles the answer here, whatever the plot; only phase 4
                     // has a text.
                     if (const int phase = scr_sideb_get_phase(); phase > 0) return phase == 4 ? Reply(town_on_the_other_route) : nothing;
                     if (global::plot < neon_world_is_over) return talked == 0 ? Reply(town) : nothing;
                     // Reached from plot 200 on. exchange returns 0 once, for town_after_neon;
                     // later touches give town_grown.
                     return std::exchange(global::flag[flag_neon_remembered], 1) == 0 ? town_after_neon : town_grown;
                 }};

}  // namespace
