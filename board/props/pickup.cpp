/*
 * Runs a thing through three states: covered by a solid, lying open, and taken. While it isn't
 * taken, each active step tests again for a solid and then for a visible piece on it. be_taken
 * counts the gain at once and holds a controlled finder still; step then carries the thing over
 * the finder's head for 30 frames, gives control back and destroys it.
 */
#include "board/props/pickup.hpp"

#include "board/game_room.hpp"
#include "board/layers.hpp"
#include "board/points.hpp"
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "engine/placing.hpp"
#include "flags/board.hpp"
#include "pictures/board.hpp"
#include "pictures/board_night.hpp"
#include "pictures/board_pieces.hpp"
#include "pictures/fashion.hpp"
#include "pictures/island_photos.hpp"
#include "pictures/pyramids.hpp"
#include "pictures/quiz.hpp"
#include "sounds/board_screens.hpp"

namespace {

constexpr int frames_shown = 30;
constexpr double over_head = 28;

struct Looks {
    std::string_view type;
    Sprite picture;
    int frame = 0;
};
// clang-format off
const Looks looks[] = {
    {"key", spr_board_key, 6},         {"coin", spr_board_pointsGet},     {"power", spr_board_power},         {"sunmoonstone", spr_board_sunmoonstone},
    {"q", spr_board_qtoken},           {"dizura", spr_board_dizura_down}, {"camera", spr_board_camera}, {"ribbon", spr_board_ribbon},
    {"deodorant", spr_board_deodorant}, {"voucher", spr_board_voucher}, {"sword", spr_board_sword}};
// clang-format on

const WrongInMaps<obj_board_pickup> unknown_thing{[](const obj_board_pickup& it) -> std::string {
    // A type without a row is allowed if the map or creator sets a sprite.
    const bool is_known = it.sprite || std::ranges::any_of(looks, [&](const Looks& one) { return one.type == it.type; });
    return is_known ? "" : fmt::format("nothing to take is a '{}'", it.type);
}};

}  // namespace

obj_board_pickup::obj_board_pickup() { mask = spr_board_key; }

// Chooses the picture by `type`, unless its creator has set one.
void obj_board_pickup::take_shape() {
    if (sprite) return;
    for (const Looks& it : looks)
        if (it.type == type) sprite = it.picture, frame = it.frame;
}

void obj_board_pickup::step() {
    take_shape();
    // Stands before the test of active, so that a taken thing finishes its time and frees its
    // finder even if its screen becomes inactive.
    if (con == taken) {
        if (finder) x = finder->x, y = finder->y - over_head;
        if (++timer < frames_shown) return;
        // The same condition as in be_taken, so that a piece that wasn't held there isn't changed
        // here.
        if (finder && finder->controlled) finder->fun = 0, finder->canfreemove = true;
        return destroy();
    }
    if (!active) return;
    scr_depth_board(this);
    con = touching<obj_board_solid>(*this) ? covered : lies;
    if (con == covered) return;
    alpha = 1;
    if (const Ref<obj_mainchara_board> piece = touching<obj_mainchara_board>(*this); piece && piece->visible) be_taken(piece);
}

void obj_board_pickup::draw() {
    if (con != covered) draw_self_board(*this);
}

void obj_board_pickup::be_taken(Ref<obj_mainchara_board> by) {
    // A second call must not count the gain twice.
    if (con == taken) return;
    // A scene may call this before the first step, when the picture isn't chosen yet.
    take_shape();
    con = taken;
    depth = layer::board_front;
    snd_play(snd_board_start);
    count();
    finder = by;
    // Without a finder the gain is still counted, and the thing stays where it is until its time
    // is over.
    if (!by) return;
    pickupname = by->name;
    if (type == "ribbon") by->ribbon = std::min(by->ribbon + 1, 2);
    if (type == "deodorant") by->stink = true;
    if (type == "sword") by->sword = true;
    if (!by->controlled) return;
    by->fun = 1;  // the player's piece holds it up
    by->canfreemove = false;
    by->sprite = by->dsprite_item;
    by->frame = 0;
}

void obj_board_pickup::count() const {
    if (type == "coin" || type == "voucher") make<obj_board_pointsGetDisplay>(x + 16, y)->amount = value;
    if (type == "power") global::flag[flag_daroz_can_lift] = 1;
    // The camera goes to Rova, whoever has found it.
    if (type == "camera")
        if (const Ref<obj_mainchara_board> rova = board_piece("rova")) rova->camera = true;
    const Ref<obj_board_inventory> bag = the<obj_board_inventory>();
    // What follows is kept in the inventory; the gains above also work without one.
    if (!bag) return;
    if (type == "key") bag->keycount++, global::flag[flag_board_keys]++;
    if (type == "dizura") bag->dizura++;
    // No row of looks has this type, so it shows just a picture set by its creator.
    if (type == "rozoziblock") bag->rozoziblock = 1;
    if (type == "sunmoonstone") bag->sunmoonstone = 1;
    if (type == "q") bag->qcount = std::min(bag->qcount + 1, 2);
}
