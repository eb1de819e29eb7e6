/*
 * Keeps an invisible hitbox beside the swinging piece for a few frames. The first step, and the
 * first after place_again(), sets position and mask and forgets who was struck. parentid has to be
 * set before the first step, or the hitbox destroys itself.
 */
#include "board/sword.hpp"

#include "pictures/board_pieces.hpp"

namespace {
constexpr int hitbox_frames = 5;
struct Place {  // relative to the piece
    double x, y;
    Sprite shape;
    double xscale, yscale;
};
// Indexed by the hitbox's own facing, so the rows keep the order down, right, up, left.
const Place places[] = {{2, 32, spr_board_swordhitbox_vert, 2, 2},
                        {32, 14, spr_board_swordhitbox_horiz, 2, 2},
                        {10, 0, spr_board_swordhitbox_vert, 2, -2},
                        {0, 14, spr_board_swordhitbox_horiz, -2, 2}};
}  // namespace

obj_board_swordhitbox::obj_board_swordhitbox() {
    visible = false;
    mask = spr_board_swordhitbox_vert;
}

void obj_board_swordhitbox::step() {
    if (!parentid) return destroy();
    if (!is_placed) take_place();
    else if (++timer >= hitbox_frames) return destroy();
    if (detectiononly) return;
    for (const Ref<obj_board_parent>& it : all_touching<obj_board_parent>(*this)) {
        if (!it || std::ranges::find(already_struck, Ref<>(it)) != already_struck.end()) continue;  // struck() of an earlier one may have destroyed it
        already_struck.push_back(it);
        it->struck(swordlv);
    }
}

void obj_board_swordhitbox::take_place() {
    const Place& place = places[facing];
    x = parentid->x + place.x, y = parentid->y + place.y;
    mask = place.shape;
    xscale = place.xscale, yscale = place.yscale;
    is_placed = true;
    timer = 0;
    already_struck.clear();
}
