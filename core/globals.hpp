// Global variables that no single part of the game owns.
#pragma once

#include "engine/types.hpp"
#include "flags/flag.hpp"

namespace global {

extern Number chapter;
extern Number plot;         // how far the story has come
extern Flags flag;          // by the names in flags/; the save keeps the first 2,500
extern TempFlags tempflag;  // by the names in flags/temporary.hpp; never saved

extern int interact;  // 0: the player can walk; else a value of player_is
extern int facing;    // facing::down and so on
extern int darkzone;  // 1 in the dark world, where figures are drawn at double size
extern int fighting;  // 1 during a battle
extern int debug;
extern double time;  // frames played

}  // namespace global

namespace player_is {  // global::interact
enum {
    held = 1,  // by a talk or a scene
    meeting_enemies,
    leaving_the_room,
    slashing,
    in_the_menu,
    using_an_item,
    seized,  // such as by a slide or a stunning bullet, which also frees the player, unless a scene has taken over
};
}  // namespace player_is

// Values of `myinteract`, for objects that the player can talk to or examine.
namespace interaction {
enum { off = 0, begun = 1, on = 3 };  // begun: the player has just pressed confirm; on: its talk or scene runs
}

namespace facing {
inline constexpr int keep = -1, down = 0, right = 1, up = 2, left = 3;
}

inline bool scr_debug() { return global::debug == 1; }
