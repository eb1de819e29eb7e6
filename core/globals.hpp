// What the whole game shares and no single part of it owns.
#pragma once

#include <array>

#include "engine/types.hpp"
#include "flags/flag.hpp"

namespace global {

extern Number chapter;
extern Number plot;                       // how far the story has come
extern Flags flag;                        // by the names in flags/; the save keeps the first 2,500
extern std::array<Number, 100> tempflag;  // never saved

// Who may move the player: 0 free, 1 talk or scene, 2 a battle begins, 3 on the way to another room, 4 sword slash,
// 5 field menu, 6 an item used from it, 7 seized by a slide or a bullet
extern int interact;
extern int facing;         // 0 down, 1 right, 2 up, 3 left
extern int darkzone;       // 1 in the dark world, where figures are drawn at double size
extern int fighting;       // 1 during a battle
extern int debug;
extern double time;        // frames played

}  // namespace global

inline bool scr_debug() { return global::debug == 1; }
