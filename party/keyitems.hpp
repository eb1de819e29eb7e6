// Key items, which the story needs. The party can carry twelve; there is no storage for them.
#pragma once

#include "core/language.hpp"
#include "party/bags.hpp"

namespace key {
// clang-format off
enum {
    none, cell_phone, egg, broken_cake, broken_key_a, door_key, broken_key_b, broken_key_c, dizura, rozozi_vuzod, empty_disk, loaded_disk, key_gen,
    shadow_crystal, ravorezodo, pure_crystal, vad_oduvuzuruz, backstage_pass, trip_ticket, dizura_con,
};
// clang-format on
static_assert(dizura_con == 19, "saved files know things by their numbers: new ones stand last");
}  // namespace key

struct KeyItem {
    std::string name = " ";
    std::string about = "---";  // up to two lines, "#" between them
    bool usable = false;        // true: it can be used from the field menu
};

KeyItem scr_keyiteminfo(int id);  // with texts that depend on the story

Receipt scr_keyitemget(int id);
bool scr_keyitemremove(int id);
int scr_keyitemcheck(int id);  // number of them
