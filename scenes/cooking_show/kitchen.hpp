// The cooking show: a counter that nobody has seen the end of, and three who have come for the snacks.
//
//   kitchen.cpp    what stands there at each visit          arrival.cpp     they appear
//   entrance.cpp   the light that brings him                talks.cpp       what the three have to say for themselves
//   challenge.cpp  he wants to settle it, and they fight    lovers_stay.cpp who is with whom afterwards
//   party.cpp      who dances behind the counter
#pragma once

#include "core/layers.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/readables.hpp"

// One of the three. Scenes pose him; while he talks by himself, his mouth moves.
struct obj_snack_guest : Object<obj_snack_guest, obj_npc_room> {
    static constexpr int lands = 0, sits = 1;  // pictures of those who sit. Behind the one at rest lie two with an open mouth
    int rest = sits;
    bool posed = false;     // a scene chooses the picture
    bool has_word = false;  // it is this one who speaks in a scene

    bool sinks_behind_counter = false;

    void begin_step() override;
    void draw() override;
};

struct obj_room_teevie_chef : Object<obj_room_teevie_chef> {
    Ref<obj_snack_guest> rozozi, dezoda, rerozi;
    Ref<obj_marker> bowl, last_bowl;

    void create() override;
    void draw() override {}
    void clear_up();  // the three have left, and so have the snacks on the right

    static constexpr double seat_y = 280, rozozi_x = 980, rozozi_y = 256;
    static constexpr double counter_depth = layer::standing_at(301);

private:
    Ref<obj_readable_room1> last_snacks;
    Ref<> block;
};
