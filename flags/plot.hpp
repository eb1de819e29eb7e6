// Points of the story in order: `if (global::plot >= plot::concert_over)`. Each is named after what has just happened. Saves contain the numbers.
#pragma once

namespace plot {
// clang-format off
inline constexpr int
    begins = 0,
    sleepy = 8,                // until then, Daroz comments on what Rova drinks at school
    awake = 10,                // on the couch
    duzazi_along = 20,
    eye_closed = 21,
    floor_glows = 22,          // the tiles before the cliff are solved
    cliff_reached = 30,
    two_worlds_told = 40,
    illusion_over = 45,
    tape_over = 50,            // the party has seen what the television shows
    behind_the_curtain = 60,
    house_lights_down = 70,    // only the border's picture depends on it
    names_known = 80,          // the host and his audience know the names
    desert_over = 99,
    kitchen_open = 100,
    kitchen_won = 110,
    first_round_over = 120,    // the party comes to the green room
    rested = 121,
    stage_door_lit = 122,
    console_dead = 125,
    key_card_lost = 128,       // the second board is ready
    island_open = 130,
    island_over = 131,         // the band waits
    concert_won = 140,
    concert_over = 150,        // back in the green room, with a bonus round announced
    had_enough = 160,          // the party looks for the way home: closets, snow
    fountain_seen = 170,       // the host interrupts: his third show
    third_board = 180,         // it has begun
    cameras_off = 199,         // there is yogurt on a controller
    guests_leave = 200,        // word has come to the town
    studio_empties = 205,      // the changing room is empty from now on
    tower_climbed = 215,       // the party has left the tower through its roof
    locked_up = 230,           // in glass, for an encore that never ends
    encore_off = 250,          // the party runs
    in_the_west = 255,
    kitchen_left = 270,        // the host's people walk out on him
    alone_with_host = 280,     // the studio is empty except for the host
    ceremony = 290,            // at the fountain
    host_fights = 300,
    last_curtain = 308,        // only the border's picture depends on it
    host_beaten = 310,
    knight_fights = 320,
    homewards = 340,
    chapter_over = 350;
// clang-format on
}  // namespace plot
