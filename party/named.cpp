// The names of things for plays and rooms: `item.dark_candy`, `armor.amber_card`, `weapon.wood_blade`, `key.egg`, `light.egg`.
#include "engine/named.hpp"
#include "party/equipment.hpp"
#include "party/items.hpp"
#include "party/keyitems.hpp"
#include "party/lightitems.hpp"

static const bool known = named::learn_numbers({
#include "thing_names.inc"
});
