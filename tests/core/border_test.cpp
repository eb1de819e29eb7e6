/*
 * Checks which border scr_get_border() picks for a room at a given point of the plot. Each case
 * sets the global plot first, because the function is given only the room.
 */
#include "core/border.hpp"

#include <doctest/doctest.h>

#include <filesystem>

#include "core/globals.hpp"
#include "pictures/borders.hpp"
#include "rooms/studio.hpp"
#include "rooms/town.hpp"
#include "tests/frame.hpp"

TEST_CASE("the border follows the story, and some rooms have their own") {
    TestWorld running;
    world::open(built_assets());
    struct Case {
        Room room;
        double plot;
        Sprite border;
    };
    const Room any = room_dw_ranking_hub;
    // The pairs 69 and 70, 121 and 122, 339 and 340 stand on both sides of a change, so a limit
    // that is off by one fails.
    const Case cases[] = {{any, 69, border_cushions},
                          {any, 70, border_curtain},
                          {any, 121, border_studio},
                          {any, 122, border_cushions},
                          {any, 339, border_cushions},
                          {any, 340, border_grove},
                          {room_town_rovayard_dark, 100, border_grove},
                          {room_dw_teevie_chef, 0, border_city},
                          {room_dw_ranking_z_hallway, 200, border_studio},
                          {room_dw_ranking_z_hallway, 285, border_encore}};
    for (const auto& [room, plot, border] : cases) {
        CAPTURE(plot);
        global::plot = plot;
        CHECK(scr_get_border(room).hash == border.hash);
    }
    // The plot is global and would otherwise leak into later tests.
    globals::reset();
}
