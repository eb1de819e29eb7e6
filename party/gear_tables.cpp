/*
 * Defines both gear tables as empty spans, without any rows.
 */
#include "party/gear_tables.hpp"
const std::span<const Weapon> weapon_table{};
const std::span<const Armor> armor_table{};
const std::array<Token, 3> tokens{};
const std::array<Text, 16> cheer{};
