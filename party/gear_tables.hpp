// The tables for party/equipment.cpp.
#pragma once

#include <array>
#include <span>

#include "party/equipment.hpp"

// Searched by Gear::id, so rows needn't stand at their id's index.
extern const std::span<const Gear> weapon_table, armor_table;

extern const std::array<Sayings, 3> lode_stones;
extern const std::array<Text, 16> cheer;
