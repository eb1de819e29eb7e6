// Scenes of earlier journeys aren't played any more, but what they asked can still be asked by number. The answer tells the scene,
// wherever one waits for it, how to go on.
#pragma once

#include "core/instances.hpp"

template <class Scene>
void tell(int con) {
    for (Scene& scene : each<Scene>()) scene.con = con;
}
