// A new game with an empty folder for its saves.
#pragma once

#include <string>

#include "core/globals.hpp"
#include "core/platform.hpp"
#include "overworld/doors/room_ids.hpp"
#include "party/party.hpp"
#include "save/new_game.hpp"
#include "save/summaries.hpp"
#include "tests/frame.hpp"

struct Saves {
    TestWorld world;
    TestFolder folder;

    Saves();
    ~Saves();
};

// Changes nearly every value that is saved, some of them depending on `seed`.
void change_saved_values(double seed);
