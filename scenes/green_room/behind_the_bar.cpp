// The green room from behind the bar, if Rova comes through the back door. Rova is at Davi's place. Daroz and Duzazi play on the couch.
#include "core/depth.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/scenery/solids.hpp"
#include "overworld/walking/members.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/green_room.hpp"
#include "pictures/heroes.hpp"
#include "pictures/studio.hpp"
#include "rooms/studio.hpp"
#include "scenes/green_room/green_room.hpp"

struct obj_doorAny;

bool obj_room_green_room::comes_from_behind() { return global::entrance == entrance_number("H"); }

void obj_room_green_room::stand_behind_the_bar() {
    constexpr double beside_the_door = 640;
    for (const obj_npc_room& it : each<obj_npc_room>())
        if (it.sprite == spr_dw_green_room_vending) scr_depth(scr_dark_marker(it.x, it.y, it.sprite));  // replaces the machine, which is removed below
    // This removes the NPCs, too, because they are solid.
    destroy_all<obj_solidblock>();
    destroy_all<obj_readable_room1>();
    for (const auto& [x, y, width] : {std::tuple{574, 72, 120}, {784, 72, 120}, {560, 142, 360}, {592, 90, 40}, {904, 90, 40}})
        scr_sizeexact(make<obj_solidblock>(x, y), width, 40);

    scr_dark_marker_depth(694, 54, layer::flat - 1, spr_green_back_door);
    const Ref<obj_doorparent> way_out = make(type_of<obj_doorAny>(), 694, 62).as<obj_doorparent>();
    scr_sizeexact(way_out, 92, 40);
    way_out->doorRoom = room_dw_inbetweenhall;
    way_out->doorEntrance.assign(1, 'H');
    way_out->doorFadeMusic = true;

    for (obj_marker& it : each<obj_marker>()) {
        if (it.sprite != spr_npc_davi_stone) continue;
        it.x = beside_the_door;
        scr_sizeexact(make<obj_solidblock>(it.x, 90), it.width(), 40);
    }

    setxy(the<obj_mainchara>(), 720, 62);
    scr_setparty();
    scr_depth(scr_dark_marker_animated(530, 222, spr_duzazi_gaming, 0.05));
    scr_depth(scr_dark_marker_animated(582, 218, spr_daroz_gaming, 1 / 30.0));
}
