/*
 * Keeps a table from monster type to sprites, filled by BoardLook objects as they are constructed,
 * and picks one by an encounter's first monster and a direction in degrees.
 */
#include "board/enemies/look.hpp"

#include "battle/encounters.hpp"
#include "pictures/board.hpp"

namespace {

// The map is created at first use, because BoardLook objects in other files may be constructed
// before this file's own globals.
std::map<int, BoardLook::Pictures>& looks() {
    static std::map<int, BoardLook::Pictures> all;
    return all;
}
constexpr BoardLook::Pictures somebody_in_a_hat{spr_board_enemy_shadowman_down, spr_board_enemy_shadowman_right, spr_board_enemy_shadowman_up,
                                                spr_board_enemy_shadowman_left};

}  // namespace

// A second entry for the same monster is ignored, since emplace() keeps the first.
BoardLook::BoardLook(int monster, const Pictures& pictures) { looks().emplace(monster, pictures); }

Sprite board_look(int number, double direction) {
    const std::vector<Foe>& foes = encounter(number).foes;
    const auto found = foes.empty() ? looks().end() : looks().find(foes.front().type);
    const BoardLook::Pictures& it = found == looks().end() ? somebody_in_a_hat : found->second;
    if (!it.up) return it.down;
    if (direction <= 45 || direction >= 315) return it.right;
    return direction < 135 ? it.up : direction <= 225 ? it.left : it.down;
}
