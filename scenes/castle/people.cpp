// Sprites of the people in the castle and its town. Some of them appear only once enough enemies have been recruited.
#include "core/globals.hpp"
#include "core/layers.hpp"
#include "flags/earlier_chapters.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/scenery/depth.hpp"
#include "party/recruits.hpp"
#include "pictures/cast.hpp"
#include "pictures/dozadov.hpp"
#include "pictures/effects.hpp"
#include "pictures/people.hpp"
#include "pictures/props.hpp"
#include "rooms/castle.hpp"

namespace {

// Figures already standing in the castle's rooms get their look here, one NpcPictures for a room.
// A table chooses sprites, partly by where a figure stands, and a function then adjusts the
// figure: it turns, moves, swaps or removes it, depending on recruits and flags. The function for
// the town tests the sprites that the table has given, so the table has to come first. Animated
// figures are separate objects, made by make_busy in place of the still ones.
constexpr int varurivo = 33, dadudozaver = 35, vavevodara = 36;  // types of recruits
constexpr double sweeping = 0.1, bobbing = 0.2;                  // pictures per frame
// Nine recruits are enough, eight are not.
bool town_is_full() { return scr_get_total_recruits(2) >= 9; }

// A negative xscale mirrors the picture about its origin, which shifts it sideways. The caller
// therefore passes the x at which the mirrored figure should stand, or its old x to leave it
// there.
void turn_round(obj_npc_room& it, double x) {
    it.xscale = -2;
    it.x = x;
}

// Makes an animated figure, unless the room already has one with this sprite.
void make_busy(double x, double y, Sprite sprite, double speed) {
    // The town's function runs for one figure after another and would otherwise add the same
    // sweeper several times. Just the sprite is compared, so a second figure with the same sprite
    // can't be made elsewhere in the room either.
    for (const obj_npc_room_animated& it : each<obj_npc_room_animated>())
        if (it.sprite == sprite) return;
    const Ref<obj_npc_room_animated> busy = make<obj_npc_room_animated>(x, y);
    busy->sprite = sprite;
    busy->frame_speed = speed;
    scr_depth(busy);
}

const NpcPictures tutorial{room_castle_tutorial, {{.sprite = spr_mannequin_duzazi_nugu, .left = 760, .right = 780}}};
const NpcPictures dungeon{room_dw_castle_dungeon, {{spr_king_left}}, [](obj_npc_room& it) { it.depthcancel = 1; }};

// The table is empty, so position alone tells the figures apart. The tests go from right to left,
// and each relies on the one before: the last branch covers x from 250 to below 350. A figure at
// (400, 450) becomes the zizevi or goes; one at (400, 300) stays as it is.
const NpcPictures front{room_dw_duzazi_castle_front, {}, [](obj_npc_room& it) {
                            if (it.x >= 650) {
                                it.sprite = spr_npc_jackperson_hat;
                                it.x = 740, it.y = 225;
                            } else if (it.x >= 350 && it.y >= 430) {
                                if (!town_is_full()) return it.destroy();
                                it.sprite = spr_npc_zizevi;
                                turn_round(it, 410);
                            } else if (it.x >= 250 && it.y >= 430) {
                                it.sprite = town_is_full() ? spr_npc_ballperson_wig : spr_ballperson;
                            }
                        }};

const NpcPictures dizuras_room{room_cc_dizura, {{spr_dizura_dt}}, [](obj_npc_room& it) {
                                   // The reverse of the zizevi at the castle's front: this figure
                                   // leaves once the town is full.
                                   if (town_is_full()) it.destroy();
                               }};

const NpcPictures west_cliff{room_dw_castle_west_cliff, {{spr_npc_cursor_walk_right}}, [](obj_npc_room& it) {
                                 // Both conditions must hold for the figure to stay: x of at least
                                 // 210 and the flag at exactly 1.
                                 if (it.x < 210 || global::flag[flag_cursor_stays] != 1) it.destroy();
                             }};

const NpcPictures town{room_dw_castle_town,
                       {{.sprite = spr_diamond_overworld, .left = 600, .right = 640, .top = 750, .bottom = 780},
                        {.sprite = spr_heartenemy_overworld, .left = 1100, .right = 1300, .top = 870, .bottom = 890},
                        {.sprite = spr_npc_varidev_clean, .left = 1150, .right = 1170, .top = 590, .bottom = 610},
                        {.sprite = spr_blockler_b, .left = 250, .right = 280, .top = 550, .bottom = 650},
                        {.sprite = spr_diamond_overworld, .left = 230, .right = 250, .top = 910, .bottom = 930},
                        {.sprite = spr_daimond_deveda_idle, .left = 320, .right = 350, .top = 910, .bottom = 930},
                        {.sprite = spr_npc_davi_static_outline, .left = 820, .right = 840, .top = 670, .bottom = 690}},
                       [](obj_npc_room& it) {
                           if (recruited(vavevodara)) make_busy(1085, 522, spr_npc_vavevodara_sweep, sweeping);
                           // Two figures share this sprite. The left one, at 240 for example,
                           // moves to 320 as it turns; the one near 620 turns on the spot.
                           if (it.sprite == spr_diamond_overworld) turn_round(it, it.x < 250 ? 320 : it.x);
                           if (it.sprite == spr_npc_varidev_clean && recruited(vavevodara)) {
                               // The still figure gives way to a sweeping one, which joins the
                               // vavevodara made above.
                               make_busy(1222, 562, spr_npc_varidev_sweep, sweeping);
                               it.destroy();
                           }
                           if (it.sprite == spr_blockler_b && recruited(varurivo)) {
                               it.sprite = spr_npc_varurivo;
                               turn_round(it, 353);
                               it.y = 612;
                               // The depth is taken as if he stood at y 700, although he is drawn
                               // at 612, so the two don't follow from each other.
                               it.depth = layer::standing_at(700);
                               it.depthcancel = 1;
                           }
                           if (it.sprite == spr_daimond_deveda_idle && recruited(dadudozaver)) {
                               // The position is read before the still figure is destroyed; the
                               // animated one sits 20 higher.
                               make_busy(it.x, it.y - 20, spr_dadudozaver_idle, bobbing);
                               it.destroy();
                           }
                           if (it.sprite == spr_npc_davi_static_outline && !recruited(varurivo)) it.destroy();
                       }};

}  // namespace
