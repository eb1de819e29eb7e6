// The tables for party/items.cpp.
#pragma once

#include <array>
#include <span>

#include "party/items.hpp"

extern const std::span<const Item> item_table;

extern const std::array<Sayings, 3> duveviros;  // by number of the save file
extern const std::array<Text, 3> duvors;        // by stage of the Duvor
