// Shuts the doors to a room that the party can't enter at this point of the story. Examining a shut door shows a text.
#pragma once

#include "core/instances.hpp"
#include "overworld/answers/shut_door.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/scenery/solids.hpp"

// `says` is the key of a talk. Returns the readable object, so that the caller can give it a tag instead.
inline Ref<obj_readable_room1> shut_doors(Room behind, const char* says = "") {
    constexpr double reach = 20;  // pixels around the door from which it can be read
    Ref<obj_readable_room1> sign;
    for (obj_doorparent& door : each<obj_doorparent>()) {
        if (door.doorRoom != behind) continue;
        const Instance::Box box = door.box();
        const double width = box.right - box.left, height = box.bottom - box.top;
        sign = make<obj_shut_door>(box.left - reach, box.top - reach);
        scr_sizeexact(sign, width + 2 * reach, height + 2 * reach);
        sign->says = says;
        // In front of a wall, the player would get stuck on it while walking past.
        if (!touching<obj_solidblock>(door)) scr_sizeexact(make<obj_solidblock>(box.left, box.top), width, height);
        door.shut = true;
    }
    return sign;
}
