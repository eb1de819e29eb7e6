/*
 * Takes the player through a door without the partners: the entrance is set and the party reduced
 * before the room change is requested.
 */
#include "overworld/walking/alone.hpp"

#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/sounds.hpp"
#include "gfx/fades.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/walking/members.hpp"
#include "sounds/doors.hpp"

void go_on_alone(Room room) {
    make<obj_persistentfadein>();
    snd_play(snd_doorclose);
    clear_holders(player_is::leaving_the_room);
    global::entrance = entrance_number("A");
    scr_losechar();
    world::go_to(room);
}
