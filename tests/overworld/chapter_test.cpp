// Tests the chapter's rooms in the story's order, both drawn rooms and grey placeholders.
#include <doctest/doctest.h>

#include <filesystem>
#include <fstream>
#include <map>

#include "core/controls.hpp"
#include "core/globals.hpp"
#include "engine/engine.hpp"
#include "flags/closets.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/doors/room_ids.hpp"
#include "overworld/walking/player.hpp"
#include "tests/folder.hpp"

struct obj_border_controller;

namespace {

bool still_grey(const std::string& assets, Room room) {
    std::ifstream list(assets + "/placeholders.tsv");
    for (std::string first, kind, family, name; list >> first >> kind >> family >> name;)
        if (kind == "room" && name == world::room_name(room)) return true;
    return false;
}

void run_until_in(Room room, int most) {
    while (world::room() != room && most-- > 0) world::run_frame();
}

// Puts the player's feet into the centre of the door to `room`, and holds all arrow keys: some doors only open for a player who walks towards them.
// Returns false if there is none.
bool step_into_door_to(Room room) {
    const Ref<obj_mainchara> player = the<obj_mainchara>();
    for (const obj_doorparent& door : each<obj_doorparent>()) {
        if (door.doorRoom != room) continue;
        player->x += (door.box().left + door.box().right) / 2 - (player->box().left + player->box().right) / 2;
        player->y += (door.box().top + door.box().bottom) / 2 - (player->box().top + player->box().bottom) / 2;
        for (const int way : {button::up, button::down, button::left, button::right}) global::input_held[way] = 1;
        global::interact = 0;  // a text may hold the player
        return true;
    }
    return false;
}

}  // namespace

TEST_CASE("doors lead through the whole chapter, except where a scene does") {
    const std::string assets = built_assets();
    draw::open(draw::Renderer::null, "test", assets);
    audio::open(audio::Device::none, assets);
    world::open(assets);
    make<obj_border_controller>();
    for (const Flag open : {flag_closet_1_open, flag_closet_2_open, flag_closet_3_open}) global::flag[open] = 1;  // opens the doors that need a code
    std::map<double, Room> way;
    for (const Room room : world::rooms())
        if (const double story = place_in_story.of(room); story > 0) way[story] = room;
    REQUIRE(way.size() > 1);

    for (auto here = way.begin(), next = std::next(here); next != way.end(); here = next++) {
        CAPTURE(world::room_name(here->second));
        if (world::room() != here->second) world::go_to(here->second);
        run_until_in(here->second, 2);
        REQUIRE(world::room() == here->second);
        if (step_into_door_to(next->second)) {
            run_until_in(next->second, 90);
            CHECK(world::room() == next->second);
        } else {
            CHECK_FALSE(still_grey(assets, here->second));  // in a drawn room, a scene may lead on instead of a door
        }
    }
    global::input_held = {};
    world::clear();
    audio::close();
    draw::close();
}
