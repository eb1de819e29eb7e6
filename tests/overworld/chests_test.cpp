// Tests what chests contain.
#include <doctest/doctest.h>

#include "flags/chests.hpp"
#include "overworld/answers/interactable.hpp"
#include "party/equipment.hpp"
#include "rooms/tests.hpp"
#include "tests/game.hpp"

// Opens two new chests in turn. The first fills the first armor slot and sets the chest's flag;
// the second must leave the next slot empty, because the flag belongs to both.
TEST_CASE("a chest made by a scene contains a white ribbon once, if the room's rules don't name its contents") {
    const Game game;
    game.begin();
    world::go_to(room_battletest);
    world::run_frame();
    for (int ribbons = 0; ribbons < 2; ribbons++) {
        scr_interact(make(*Type::named("obj_treasure_room"), 0, 0));
        CHECK(global::armor[0] == armor::white_ribbon);
        CHECK(global::armor[1] == 0);
        CHECK(global::flag[flag_light_maze_chest] == 1);
    }
}
