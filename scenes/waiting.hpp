// Scenes of the earlier journeys aren't played any more, but their questions can still be asked by number. The answer sets the step at
// which such a scene continues, if one is waiting.
#pragma once

#include "core/instances.hpp"

template <class Scene>
void tell(int con) {
    for (Scene& scene : each<Scene>()) scene.con = con;
}
