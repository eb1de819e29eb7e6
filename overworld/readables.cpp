#include "overworld/readables.hpp"

#include "core/globals.hpp"
#include "engine/engine.hpp"
#include "pictures/shapes.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"

static std::map<std::uint32_t, void (*)(obj_readable_room1&)>& readings() {
    static std::map<std::uint32_t, void (*)(obj_readable_room1&)> all;
    return all;
}
Readings::Readings(Room room, void (*choose)(obj_readable_room1&)) { readings()[room.hash] = choose; }

obj_readable_room1::obj_readable_room1() {
    mask = shape_area;
    visible = false;
}

void obj_readable_room1::addressed() {
    myinteract = 3;
    begin_talk();
    msgsetloc(0, "* Suddenly^1, your body seizes up^1.&* What are you looking at?/%", "readable_nothing_there");
    if (scr_debug()) msgset(0, "* [NO TEXT] (obj_readable_room1)/%");
    if (const auto choose = readings().find(world::room().hash); choose != readings().end()) choose->second(*this);
    if (!skip) mydialoguer = d_make();
    read++;
    if (std::exchange(skip, 0)) global::interact = 0;
}

void obj_readable_room1::step() {
    if (myinteract != 3 || d_ex()) return;
    release_player(*this, 3);
    if (selfdestruct) alarm[0] = 2;
}
