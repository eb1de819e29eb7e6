// Behind the door with the star Rova goes on alone. The others see him off; later they know the way.
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "cutscene/verbs.hpp"
#include "flags/studio.hpp"
#include "gfx/fades.hpp"
#include "overworld/scenery/scenery.hpp"
#include "overworld/walking/alone.hpp"
#include "pictures/green_room.hpp"
#include "rooms/studio.hpp"
#include "scenes/green_room/green_room.hpp"
#include "sounds/doors.hpp"

namespace {

const Talk a_bathroom = {
    "green_star_door",
    {{"daroz", '2', "* Wait^1, is that a BATHROOM?^1 With a STAR on it?"}, {"duzazi", '2', "* Take your time^1, Rova.^1 We shall go and play some games."}}};

// Each at a walking pace, wherever they stood
int walk_beside_the_door(int who, const Ref<obj_actor>& actor, double x, double y) {
    const int time = static_cast<int>(std::clamp(distance(actor->x, actor->y, x, y) / 8, 10.0, 30.0));
    c_sel(who);
    c_walkdirect(x, y, time);
    return time;
}

}  // namespace

void obj_room_green_room::go_in_alone() {
    constexpr double door_x = 1017, before_it = 114, in_it = 98;
    constexpr int door_is_open = 30;  // frames
    const bool part = global::flag[flag_bathroom_was_seen] == 0;
    global::flag[flag_bathroom_was_seen] = 1;
    begin(0, 0);
    c_sel(cast.rova);
    c_walkdirect(door_x, before_it, 10);
    if (part) c_delayfacing(11, "d");
    const int hers = walk_beside_the_door(cast.daroz, cast.daroz_actor, 1060, 130);
    c_delayfacing(hers + 2, "u");
    c_wait(walk_beside_the_door(cast.duzazi, cast.duzazi_actor, 970, 135));
    c_facing("u");
    if (part) c_say(a_bathroom);
    c_wait(part ? 15 : 5);
    c_sel(cast.rova);
    c_facing("u");
    c_walkdirect_wait(door_x, in_it, 30);
    c_script([] {
        make<obj_fadeout>()->fadespeed = 0.06;
        for (obj_scenery& it : each<obj_scenery>())
            if (it.sprite == spr_green_door_star) it.frame = 1;
        snd_play(snd_dooropen);
    });
    c_wait(door_is_open);
    c_script([] { go_on_alone(room_dw_inbetween); });
}
