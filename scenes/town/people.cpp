// The sprites of the town's people, by room and position.
#include "core/depth.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/npc_room.hpp"
#include "pictures/cast.hpp"
#include "pictures/people.hpp"
#include "pictures/props.hpp"
#include "pictures/town_rooms.hpp"
#include "rooms/town.hpp"

namespace {

// Assigns sprites to the people in each of the town's rooms, narrowed by bounds on their position
// where a room holds several. Nothing outside can name these objects, so their effect comes from
// being constructed. A room may add a function that adjusts the person or the scene.
const NpcPictures rovas_room{room_rovaroom, {{spr_redwagon}}};
const NpcPictures rovires_house{room_rovirehouse, {{spr_chairmom_empty}}};
// The function ignores the person it is given and puts up a fence at a fixed place, a new marker
// for each call.
const NpcPictures graveyard{
    room_graveyard, {{.sprite = spr_npc_bench, .right = 30}}, [](obj_npc_room&) { scr_depth(scr_marker(81, 122, spr_graveyard_fence)); }};
const NpcPictures hospital{room_hospital_lobby, {{spr_npc_nurse}}};
const NpcPictures dazis_room{room_hospital_dazi, {{spr_dazi_l}}};
const NpcPictures library{room_library, {{spr_normalnpc}}};
const NpcPictures townhall{room_townhall,
                           {{spr_npc_businessguy}, {.sprite = spr_npc_receptionist, .left = 100}, {.sprite = spr_npc_politicsbear, .left = 200}}};
const NpcPictures diner{room_diner,
                        {{.sprite = spr_npc_qc, .bottom = 85},
                         {.sprite = spr_revedezovo_lt, .left = 150, .right = 180, .bottom = 115},
                         {.sprite = spr_npc_dinerwaitress, .left = 80, .right = 120}}};
// The bounds overlap and run from left to right: x = 410 lies past the left bounds of both 380 and
// 400. The order of the entries therefore matters.
const NpcPictures church{room_town_church,
                         {{.sprite = spr_npc_rovod, .left = 270, .bottom = 320},
                          {.sprite = spr_npc_icecap_r, .left = 220, .right = 260, .top = 310},
                          {.sprite = spr_npc_icecap_g, .left = 230, .right = 245, .top = 300},
                          {.sprite = spr_npc_icecap_b, .left = 250, .right = 260, .top = 300},
                          {.sprite = spr_npc_rgbun, .left = 380},
                          {.sprite = spr_npc_rgdragon, .left = 400},
                          {.sprite = spr_npc_rabbitkid, .left = 570}}};
const NpcPictures flower_shop{room_flowershop_1f, {{spr_vidozod}}};
// The 170 in the function repeats the left bound of the first prisoner, so moving the cell means
// changing both. Everybody else in the room gets false.
const NpcPictures police{room_lw_police,
                         {{.sprite = spr_npc_zarezoraroz_police_down, .left = 80},
                          {.sprite = spr_vazore_dt, .left = 140},
                          {.sprite = spr_npc_prisoner_dog_m, .left = 170},
                          {.sprite = spr_npc_prisoner_dog_f, .left = 190}},
                         [](obj_npc_room& it) { it.depthcancel = it.x > 170; }};  // the prisoners, behind their bars
const NpcPictures alley{room_vidurualley, {{spr_npc_zorozo}}};
const NpcPictures shop{room_lw_conbini, {{spr_npc_milklooker}, {.sprite = spr_npc_diamond_tallboy, .left = 280}}};

}  // namespace
