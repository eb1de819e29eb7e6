// Answers to questions from scenes of the earlier journeys. The scenes aren't played any more, but their questions can still be asked by number.
#pragma once

#include "core/instances.hpp"

// Sets the step at which the scene continues, if it exists.
template <class Scene>
void tell(int con) {
    for (Scene& scene : each<Scene>()) scene.con = con;
}
