// A battle in the middle of a scene: c_battle({.encounter = 121, .song = "darud_battle.ogg"});
// The queue waits until it is won and all its figures are gone. So no battle may make a scene of its own meanwhile.
#pragma once

#include <functional>
#include <string>

#include "engine/object.hpp"

struct StagedBattle {
    int encounter = 0;
    std::string song = {};  // none: the one that this encounter has anywhere

    // Each is asked when its turn comes.
    std::function<std::array<Ref<>, 3>()> enemies = nullptr;  // markers that stand there already and fly to the enemies' places
    std::function<void()> begins = nullptr;                   // all is made: another backdrop, a second song
    std::function<void()> won = nullptr;                      // its last box is closed, the song fades
    std::function<void()> ends = nullptr;                     // 30 frames later. Enemies and heroes still stand: read the result, put actors there

    bool leaves_room = false;  // the scene goes elsewhere: the room's song and its actors don't come back
};

void c_battle(const StagedBattle&);
