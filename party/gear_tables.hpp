// What party/equipment.cpp looks things up in.
#pragma once

#include <array>
#include <span>

#include "party/equipment.hpp"

extern const std::span<const Weapon> weapon_table;
extern const std::span<const Armor> armor_table;

struct Token {  // looks of the LodeStone
    Text description, daroz, duzazi, zideza;
};
extern const std::array<Token, 3> tokens;

extern const std::array<Text, 16> cheer;  // Duzazi about the BlueRibbon, each time a bit further
