// Saves keep a room's id. Each has to lead back to its room, whatever becomes of the rooms' order.
#include "overworld/room_ids.hpp"

#include <doctest/doctest.h>

#include <filesystem>

#include "engine/engine.hpp"

TEST_CASE("every room is found again by its id") {
    world::open(std::filesystem::read_symlink("/proc/self/exe").parent_path() / "assets");
    CHECK(world::rooms().size() > 200);
    for (const Room room : world::rooms()) {
        CAPTURE(world::room_name(room));
        CHECK(scr_get_room_by_id(scr_get_id_by_room(room)) == room);
    }
    // These stand in files that players already have.
    for (const auto& [id, name] : {std::pair{30094, "room_dw_couch_overworld_01"}, {30097, "room_dw_couch_overworld_intro"}, {30134, "room_dw_green_room"}, {94, "room_dw_couch_overworld_01"}})
        CHECK(world::room_name(scr_get_room_by_id(id)) == name);
    CHECK_FALSE(scr_get_room_by_id(30171));
}
