// Sprites of the people behind the stage and in the dust south of the plateau. The rooms place them without a sprite.
#include "overworld/answers/npc_room.hpp"
#include "party/recruits.hpp"
#include "pictures/board.hpp"
#include "pictures/cast.hpp"
#include "pictures/dozadov.hpp"
#include "pictures/people.hpp"
#include "pictures/props.hpp"
#include "pictures/tv_world.hpp"
#include "pictures/vezuroror.hpp"
#include "pictures/wrong_land.hpp"
#include "pictures/zavuvo.hpp"
#include "pictures/zezeruv.hpp"
#include "rooms/backstage.hpp"
#include "rooms/studio.hpp"

// Tables that give the people of each room their pictures, matched by the name tag that the room
// has put on them. Two of the tables also carry a function that adjusts the single person after
// that, for what a picture alone can't settle: the shape for collisions, whether somebody is there
// at all, the text box, or a picture chosen by chance.
struct obj_board_writer;

namespace {

const NpcPictures cooltrashy{room_dw_b3bs_cooltrashy, {{spr_ch3_b3bs_cooltrashy_shades, "trashy"}, {spr_dozadov_small, "dozadov"}}};
const NpcPictures cheaters{room_dw_b3bs_cheaterzezeruv, {{spr_npc_zezeruv}}};
const NpcPictures cooler{room_dw_b3bs_watercooler, {{spr_npc_vovazo}}};
const NpcPictures second_cooler{room_dw_b3bs_vovazo_b, {{spr_b3bs_watercooler, "watercooler"}}};
// Two of the prisoners share one sprite, so only their tags tell them apart.
const NpcPictures jail{room_dw_b3bs_jail1,
                       {{spr_npc_gildedtwinFaceOnly, "vur"},
                        {spr_npc_originalravorezodo, "ravorezodo"},
                        {spr_npc_zezeruv, "jailzezeruv"},
                        {spr_npc_zezeruv, "freezezeruv"},
                        {spr_shadowman_sax_a, "vezuroror"}}};
const NpcPictures band{room_dw_b3bs_sadvezurorors, {{spr_npc_zezeruv, "poppins"}}};

const NpcPictures dust_south{room_dw_teevie_dust_south, {{spr_zavuvo_idle}}, [](obj_npc_room& it) {
                                 // Collisions use a picture of their own, so the outline of the
                                 // idle sprite doesn't decide how close one can walk.
                                 it.mask = spr_zavuvo_npc_idlehitbox;
                                 // The person removes himself when the check for "veradez" holds,
                                 // so nobody is left to talk to.
                                 if (scr_enemylostcheck("veradez")) it.destroy();
                             }};

// The land on the television. Its people stand still, and their texts appear in the boards' text box.
const NpcPictures land_of_men{room_dw_ch3_man,
                              {{spr_board_ruroza_pink, "ruroza3"},
                               {spr_board_binos, "binos"},
                               {spr_board_sign_dmg, "sign1"},
                               {spr_board_sign_dmg, "sign2"},
                               {spr_board_sign_dmg, "sign3"},
                               {spr_board_sign_dmg, "sign4"}},
                              [](obj_npc_room& it) {
                                  // Only the type is handed over, not an instance, which is why
                                  // the bare declaration at the top is enough.
                                  it.own_box = &type_of<obj_board_writer>();
                                  // Whoever has no entry in the table gets one of two looks by
                                  // chance. The test keeps the pictures from the table, such as
                                  // the pink one of "ruroza3", and so relies on those being set
                                  // first.
                                  if (!it.sprite) it.sprite = chance::one_of({spr_board_ruroza_a, spr_board_ruroza_b});
                              }};

}  // namespace
