/*
 * Translates between rooms, their lasting ids, their names and their order in the table. Ids and
 * places are facts of the rooms, so finding a room by its id means asking each one in turn.
 */
#include "overworld/doors/room_ids.hpp"

#include "core/globals.hpp"
#include "core/language.hpp"
#include "engine/engine.hpp"

namespace global {
int currentroom = -1;
GLOBALS(currentroom)
}  // namespace global

static const Fact<double> id{"id", -1};
static const Fact<std::string> place_name{"place"};

int scr_get_id_by_room(Room room) { return static_cast<int>(id.of(room)); }

Room scr_get_room_by_id(int id) {
    // In chapter 2, id 35 becomes 20035; an id from 10000 on already contains its chapter.
    if (id < 10000) id += static_cast<int>(global::chapter) * 10000;
    for (const Room room : world::rooms())
        if (scr_get_id_by_room(room) == id) return room;
    return {};
}

std::string scr_roomname(Room room) {
    const std::string place = place_name.of(room);
    return place.empty() ? stringsetloc("Dark World?", "roomname_unknown") : stringsetloc(place, "roomname_" + world::room_name(room));
}

Room room_after(Room room, int room_offset) {
    const std::vector<Room>& all = world::rooms();
    const auto at = std::find(all.begin(), all.end(), room) - all.begin() + room_offset;
    // Tested after adding the offset, so a step past either end gives no room.
    return at < 0 || at >= static_cast<long>(all.size()) ? Room() : all[static_cast<std::size_t>(at)];
}
