// What party/items.cpp looks things up in.
#pragma once

#include <array>
#include <span>

#include "party/items.hpp"

extern const std::span<const Item> item_table;

// What else is told of these two: in the playthroughs of the second and third file, and the longer the Duvor is carried.
extern const std::array<Text, 2> duveviro_in_other_slots, duvor_later;
