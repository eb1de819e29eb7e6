// The host's texts between the events of the encore, and the moments at which something appears on the wall.
#pragma once

#include <vector>

#include "core/language.hpp"
#include "engine/types.hpp"

struct Beat {
    enum What { line, appears, meter, pause };
    What what = line;
    Text text{};
    int stance = no_change;  // cutscene/host/presets.cpp
    Sprite pose{};
    int frames = 0;  // length of a pause
    static constexpr int no_change = -99;

    Beat(Text text, int stance = no_change, Sprite pose = {}) : text(text), stance(stance), pose(pose) {}
    Beat(What what, int frames = 0) : what(what), frames(frames) {}
};

// Return the texts before an event. The parameter counts from 0. Later events repeat the last texts.
const std::vector<Beat>& before_quiz(int event);
const std::vector<Beat>& before_battle(int battle);
const std::vector<Beat>& before_door(int event);
extern const std::vector<Beat> greeting, wants_to_be_fun, first_healing, subdued_healing, later_healing;
