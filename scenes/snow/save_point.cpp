// Texts of the save point in the snow.
#include "core/globals.hpp"
#include "flags/plot.hpp"
#include "overworld/answers/says.hpp"
#include "rooms/show.hpp"

namespace {

const Talk snow = {"savepoint_snow", {"* (A draft blows^1, and you feel the cold night's presence.)", "* (Still^1, this never bothered you. In fact...)"}};
const Talk snow_again = {"savepoint_snow_again", {"* (The wind blows fiercely^1, as if it fears the night itself.)", "* (The final act draws near.)"}};
const Talk snow_last = {"savepoint_snow_last",
                        {"* (Your hand lingers in the bright light.)", "* (The light^1, which only you can see...)", "* (A strange calm washes over you.)"}};

// The text depends on the plot alone, not on how often the point was used: `snow` before
// `alone_with_host`, `snow_again` from there until just before `knight_fights`, and `snow_last`
// from then on. The comparisons rely on this order of the plot values.
const Says light{room_dw_snow_zone, save_point, [](Addressable&, int) -> Reply {
                     return global::plot < plot::alone_with_host ? snow : global::plot < plot::knight_fights ? snow_again : snow_last;
                 }};

}  // namespace
