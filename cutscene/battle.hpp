// A battle in the middle of a scene: c_battle({.encounter = 121, .song = "darud_battle.ogg"});
// The queue waits until the battle is won and its figures are removed. So the battle must not start a scene of its own.
#pragma once

#include <functional>
#include <string>

#include "engine/object.hpp"

struct StagedBattle {
    int encounter = 0;
    std::string song = {};  // empty: the encounter's usual song

    // Callbacks in the order of their calls.
    std::function<std::array<Ref<>, 3>()> enemies = nullptr;  // returns markers in the room that fly to the enemies' places
    std::function<void()> begins = nullptr;  // the battle's backdrop exists, its controller and heroes not yet: for another backdrop or a second song
    std::function<void()> won = nullptr;     // the last text box is closed, the song fades out
    std::function<void()> ends = nullptr;    // 30 frames later. Enemies and heroes still exist: for reading the result and placing actors

    bool leaves_room = false;  // true: the scene changes the room, so the room's song and its actors don't come back
};

void c_battle(const StagedBattle&);

// For `ends`, if the battle's backdrop fades: the heroes run to their actors in front of it.
void heroes_run_to_actors();
