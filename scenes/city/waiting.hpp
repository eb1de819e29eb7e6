// Scenes of the journey to the neon city. They aren't played any more, but their questions can still be asked by number, and
// the answer tells the scene, wherever one waits for it, how to go on.
#pragma once

#include "core/instances.hpp"

struct obj_ch2_scene30a : Object<obj_ch2_scene30a> {  // the way home
    int con = 0;                                      // 5 home, 6 not yet
    FIELDS(con)
};
struct obj_ch2_scene31 : Object<obj_ch2_scene31> {  // the bathroom at home
    int con = 0;                                    // 10: the tap runs
    FIELDS(con)
};
struct obj_ch2_scene32 : Object<obj_ch2_scene32> {  // Daroz stays overnight
    int con = 0;                                    // 5 has told her plan, 10 has asked whom
    FIELDS(con)
};
struct obj_ch2_city_dazaze : Object<obj_ch2_city_dazaze> {
    int con = 0;  // 12 proceeds, 14 protects her
    FIELDS(con)
};
struct obj_npc_musical_door : Object<obj_npc_musical_door> {
    int con = 0;  // 1: four hundred bagels are on their way
    FIELDS(con)
};

template <class Scene>
void tell(int con) {
    for (Scene& scene : each<Scene>()) scene.con = con;
}
