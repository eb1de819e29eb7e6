// What party/items.cpp looks things up in.
#pragma once

#include <array>
#include <span>

#include "party/items.hpp"

extern const std::span<const Item> item_table;

extern const std::array<Sayings, 3> duveviros;  // by the playthrough's file
extern const std::array<Text, 3> duvors;        // by the stage of the one that is carried
