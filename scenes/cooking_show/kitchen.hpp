// The cooking show: a very long counter, and three guests who have come for the snacks.
//
//   kitchen.cpp    the room, at each visit                  arrival.cpp     the three arrive
//   entrance.cpp   the light in which Rozozi appears        talks.cpp       talks with the three
//   challenge.cpp  Rozozi's challenge and the battle        lovers_stay.cpp the scene after the battle
//   party.cpp      the recruits who dance behind the counter
#pragma once

#include "core/layers.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/readables.hpp"

namespace cook_is {  // flag_cook
inline constexpr int not_met = 0, at_the_counter = 1, gone = 2;
}

// One of the three guests. Scenes can set the pose. Otherwise the mouth moves while the guest talks.
struct obj_snack_guest : Object<obj_snack_guest, obj_npc_room> {
    static constexpr int lands = 0, sits = 1;  // pictures of sitting guests. Each picture at rest is followed by two with an open mouth
    int rest = sits;
    bool posed = false;     // a scene chooses the picture
    bool has_word = false;  // true: speaks in a scene now

    bool sinks_behind_counter = false;

    void begin_step() override;
    void draw() override;
};

struct obj_room_teevie_chef : Object<obj_room_teevie_chef> {
    Ref<obj_snack_guest> rozozi, dezoda, rerozi;
    Ref<obj_marker> bowl, last_bowl;

    void create() override;
    void draw() override {}
    void clear_up();  // removes the three guests and the snacks on the right

    static constexpr double seat_y = 280, rozozi_x = 980, rozozi_y = 256;
    static constexpr double counter_depth = layer::standing_at(301);

private:
    Ref<obj_readable_room1> last_snacks;
    Ref<> block;
};
