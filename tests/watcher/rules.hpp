// Rules for what happens between two pictures. Each finds the faults that are certain with this frame: "duzazi leaps (by 64 pixels)". The words before
// the bracket are those of tests/plays/stories/meant.txt.
#pragma once

#include "tests/watcher/sight.hpp"

using Faults = std::vector<std::string>;

Faults faults_of_characters(const Sight& before, const Sight& now);  // who leaps, slides, walks on the spot or backwards, flashes up or is missing
Faults faults_of_view(const Sight& before, const Sight& now);
Faults faults_of_texts(const Sight& before, const Sight& now);
Faults faults_of_sounds(const Sight& before, const Sight& now);
