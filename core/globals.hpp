// What the whole game shares and no single part of it owns.
#pragma once

#include "engine/types.hpp"
#include "flags/flag.hpp"

namespace global {

extern Number chapter;
extern Number plot;         // how far the story has come
extern Flags flag;          // by the names in flags/; the save keeps the first 2,500
extern TempFlags tempflag;  // by the names in flags/temporary.hpp; never saved

extern int interact;  // 0: the player may walk; else what player_is says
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
    seized,  // by a slide, or stunned by a bullet. Whoever seized Rova lets go again, unless a scene has taken over meanwhile
};
}  // namespace player_is

// What `myinteract` says of something that answers the player's confirm.
namespace interaction {
enum { off = 0, begun = 1, on = 3 };  // begun: just addressed; on: its talk runs, or its scene does the rest
}

namespace facing {
inline constexpr int keep = -1, down = 0, right = 1, up = 2, left = 3;
}

inline bool scr_debug() { return global::debug == 1; }
