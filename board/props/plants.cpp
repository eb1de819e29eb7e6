/*
 * Lets trees, cacti and ferns block the way until a good enough sword, ice or a neighbour's fall
 * removes them. A sword's level has to be above the plant's defense; a weaker one makes it clink,
 * shake and show the level that is needed. Trees and ferns are told of a blow through struck,
 * while a cactus looks for the sword itself in step. Cacti and ferns own a second solid, which
 * follows them in end_step and has to be destroyed with them.
 */
#include "board/props/plants.hpp"

#include "board/better_sword.hpp"
#include "board/camera.hpp"
#include "board/enemies/creature.hpp"
#include "board/layers.hpp"
#include "board/props/ice_block.hpp"
#include "board/props/raft.hpp"
#include "board/sword.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "engine/chance.hpp"
#include "pictures/board.hpp"
#include "pictures/board_night.hpp"
#include "rooms/board.hpp"
#include "rooms/board_swords.hpp"
#include "sounds/board_night.hpp"
#include "sounds/carrying.hpp"

namespace {

constexpr double rim = 2, tree_pace = 0.125;  // pixels of a cactus' thorns; pictures per frame
constexpr int frames_between_clinks = 10, shakes_until = 4;
constexpr Colour spines = rgb(0xcb, 0xc8, 0x3d);

bool is_dungeon() { return world::room() == room_board_dungeon_2 || world::room() == room_board_dungeon_3; }
bool is_show_board() { return world::room() == room_board_1 || world::room() == room_board_2; }

void fall_to_pieces(const Instance& plant) {
    if (scr_swordroom()) return void(board_splash(plant));
    snd_play(snd_break);
    scr_board_marker(plant.x, plant.y + board::cell / 2.0, spr_board_shards, 0.34, plant.depth, 2, true);
}
// For a sword that isn't good enough: the plant shakes, and a sign shows the level that is needed.
void resound(Instance& plant, int defense, int& clink) {
    // clink is both the pause between two sounds and the clock of the shaking, so each plant has
    // to count it down in its step.
    if (clink > 0) return;
    clink = frames_between_clinks;
    snd_restart(snd_night_clink);
    // A tree's defense of 3 shows 4, the lowest level that fells it.
    show_needed_swords(plant, defense + 1);
}
double shaken_by(int clink) {
    if (clink <= shakes_until) return 0;
    // Changes sides every two frames: 10 gives -2, 9 and 8 give 2, 7 and 6 give -2, 5 gives 2.
    // From 4 on the plant stands still, though it can't clink again before 0.
    return clink / 2 % 2 == 0 ? 2 : -2;
}
void draw_shaken(const Instance& plant, int clink) {
    draw::sprite(plant.sprite, plant.frame, scr_even(plant.x) + shaken_by(clink), scr_even(plant.y), plant.look());
}

}  // namespace

obj_board_tree::obj_board_tree() {
    sprite = is_dungeon() ? spr_board_b2dungeontree : spr_board_b1tree_left;
    xscale = yscale = 2;
    visible = true;
    mask = {};
    depth = layer::board_things;
}

void obj_board_tree::step() {
    if (clink > 0) clink--;
    frame_speed = board_idle() && global::interact != player_is::held && !scr_swordroom() ? tree_pace : 0;  // at night there is no wind
}

void obj_board_tree::draw() { draw_shaken(*this, clink); }

void obj_board_tree::iced() {
    if (world::room() != room_board_dungeon_2) return;
    freeze_to_block(x, y);
    destroy();
}

void obj_board_tree::struck(int swordlv) {
    if (swordlv > defense) {
        fall_to_pieces(*this);
        // The direction of the blow comes from the sword's hitbox; without one, just this tree
        // falls.
        if (const Ref<obj_board_swordhitbox> sword = the<obj_board_swordhitbox>()) fell_neighbour(sword->facing);
        return destroy();
    }
    resound(*this, defense, clink);
}

// A tree at the screen's edge has a neighbour on the next screen. It is felled, too, so that the way is free on both sides.
void obj_board_tree::fell_neighbour(int way) const {
    // Indexed by the direction of the blow, so the order (bottom, right, top, left) has to match
    // the numbers of the facings. A tree in column 11 takes its neighbour along when it is struck
    // to the right, but not when it is struck upwards.
    const bool is_at_edge[] = {same(y, board_tiley(7)), same(x, board_tilex(11)), same(y, board_tiley(0)), same(x, board_tilex(0))};
    if (!is_at_edge[way]) return;
    const auto [dx, dy] = board::ahead(way);
    for (obj_board_tree& other : each<obj_board_tree>())
        if (same(other.x, x + dx) && same(other.y, y + dy)) return other.destroy();
}

void obj_board_tree::withered() {
    is_withered = true;
    sprite = spr_board_tree_withered;
}

obj_board_cactus::obj_board_cactus() {
    mask = sprite = spr_board_cactus;
    depth = layer::board_things;
}

void obj_board_cactus::create() {
    frame = chance::whole(0, 1);
    if (cold) sprite = spr_board_cactus_cold;
    const Box thorns = box();
    core = make<obj_board_solid>(thorns.left + rim, thorns.top + rim);
    // Leaves a rim of 2 pixels on each side where a piece touches the thorns before the solid
    // stops it. With a box and a cell of 32 pixels the scale is 28 / 32 = 0.875.
    core->xscale = (thorns.right - thorns.left - 2 * rim) / board::cell;
    core->yscale = (thorns.bottom - thorns.top - 2 * rim) / board::cell;
}

void obj_board_cactus::step() {
    if (!active) return;
    scr_depth_board(this);
    if (clink > 0) clink--;
    const Ref<obj_board_swordhitbox> sword = touching<obj_board_swordhitbox>(*this);
    // On the show's boards a sword doesn't even make a cactus clink.
    if (!sword || sword->detectiononly || is_show_board()) return;
    if (sword->swordlv <= defense) return resound(*this, defense, clink);
    // Counts frames of contact, not blows: with 3, the cactus falls in the third frame. The count
    // isn't refilled when the sword leaves.
    if (--myhealth > 0) return;
    fall_to_pieces(*this);
    destroy();
}

void obj_board_cactus::end_step() {
    // Done after the steps, so that the solid also follows a move made during them.
    if (core) core->x = box().left + rim, core->y = box().top + rim;
}

void obj_board_cactus::withered() {
    is_withered = true;
    if (!witherproof) sprite = spr_board_cactus_dead;
}

void obj_board_cactus::draw() {
    draw_shaken(*this, clink);
    if (is_withered) return;
    // The whole division by 6 changes the glow once in six frames. It lies between 0 and 0.5, so
    // the spines are mixed half to fully with white.
    const double glow = std::abs(std::sin(pulse++ / 6 / 3.0)) / 2;
    draw::sprite(spr_board_cactus_spines, frame, x, y, {2, 2, 0, merge_colour(spines, colour::white, 0.5 + glow), 1});
}

void obj_board_cactus::destroyed() {
    if (core) core->destroy();
}

// --- Ferns -----------------------------------------------------------------------------------------------------------------------

obj_board_fern::obj_board_fern() {
    sprite = spr_board_fern;
    xscale = yscale = 2;
    visible = true;
    mask = {};
    depth = layer::board_things - 1;
}

void obj_board_fern::create() {
    // Leaves before a bank is made, which is why destroyed has to cope with an empty one.
    if (touching<obj_board_fern>(*this)) return destroy();  // one per place is enough
    is_mirrored = chance::whole(0, 1) == 1;
    bank = make<obj_board_boatsolid>(x, y);
}

void obj_board_fern::step() {
    if (clink > 0) clink--;
    scr_depth_board(this);
}

void obj_board_fern::end_step() {
    if (bank) bank->x = x, bank->y = y;
}

void obj_board_fern::struck(int swordlv) {
    if (is_show_board()) return;
    if (swordlv <= defense) return resound(*this, defense, clink);
    fall_to_pieces(*this);
    destroy();
}

void obj_board_fern::iced() {
    if (is_show_board()) return;
    freeze_to_block(x, y);
    destroy();
}

void obj_board_fern::draw() {
    // A negative scale draws to the left of the origin, so the mirrored fern is moved one cell to
    // the right to cover the same place.
    draw::sprite(sprite, 0, x + shaken_by(clink) + (is_mirrored ? board::cell : 0), y, {is_mirrored ? -2.0 : 2.0, 2, 0, colour, alpha});
}

void obj_board_fern::destroyed() {
    if (bank) bank->destroy();
    scr_board_gridreset();
}
