// The room in which a board is played: a television, a couch in front of it, and the party on it, seen from behind, with the host
// beside them.
#pragma once

#include <string_view>

#include "core/timed.hpp"
#include "cutscene/host/darud.hpp"
#include "gfx/markers.hpp"

namespace tv_glass {  // in room pixels; the board's twelve by eight cells begin 32 pixels below its top
inline constexpr double left = 128, top = 32, right = 512, bottom = 320;
}

struct TvRoom {
    Ref<obj_marker> gameconsole, wires, couch, playerpodiums, bgfloor, bgwall, tvframe;
    Ref<obj_actor_darud> darud;
};
TvRoom furnish_tv_room();
void cover_surroundings();  // draws a black edge around the room. Otherwise other parts of the board would be visible while the screen shakes

// Moves characters back to their seats, at once or within `frames`. `who` is "rova", "daroz", "duzazi", "darud" or "all".
void scr_resetgameshowcharacter(std::string_view who, int frames = 0);
Ref<obj_script_delayed> scr_resetgameshowcharacter_delay(std::string_view who, int delay, bool glide = false);

// While one of these exists, the figures on the couch keep their poses between two screens.
struct KeptPoses {
    KeptPoses() { count++; }
    ~KeptPoses() { count--; }
    KeptPoses(KeptPoses&&) = delete;
    static inline int count = 0;
};
