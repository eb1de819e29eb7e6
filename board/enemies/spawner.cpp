/*
 * Keeps a table from kind and type to a maker function. Global Spawns objects fill it at start-up,
 * and a spawner looks itself up in it on arrival.
 */
#include "board/enemies/spawner.hpp"

#include "board/enemies/creature.hpp"
#include "board/props/ice_block.hpp"

namespace {

// A static inside a function exists as soon as the first Spawns object needs it, whatever order
// the files are initialised in.
std::map<std::pair<int, int>, Spawns::Make>& kinds() {  // by kind and type
    static std::map<std::pair<int, int>, Spawns::Make> all;
    return all;
}

const Spawns ice{obj_board_enemy_spawner::ice_block, [](obj_board_enemy_spawner& from) { return make<obj_board_iceblock>(from.x, from.y).handle(); }};

}  // namespace

// emplace keeps the first entry, so a second one for the same kind and type is ignored.
Spawns::Spawns(int kind, Make make, int type) { kinds().emplace(std::pair(kind, type), make); }

void obj_board_enemy_spawner::arrived() {
    auto kind = kinds().find({static_cast<int>(frame), type});
    if (kind == kinds().end()) kind = kinds().find({static_cast<int>(frame), Spawns::any});
    if (kind == kinds().end()) return note("nothing says what comes out of a spawner with frame={}", frame);
    const Ref<> it(kind->second(*this));
    if (const Ref<obj_board_enemy_parent> enemy = it.as<obj_board_enemy_parent>()) enemy->spawnerid = this;
}
