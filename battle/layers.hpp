// The z-order of a battle, from back to front: a lower number is in front. Layers that cover texts or the whole picture are in core/layers.hpp.
#pragma once

namespace layer {

inline constexpr double battle_land = 10000;      // the room is behind it
inline constexpr double runs_into_battle = 5000;  // an enemy that was touched in the room, and its companions
inline constexpr double show_in_battle = 1000;    // the band and the arena, as games in the host's battle
inline constexpr double darkener = 205;           // dims the land during the enemies' turn
inline constexpr double tension = 201;            // figures may be in front of it
inline constexpr double heroes = 200;             // the first hero; each next one is 20 less
inline constexpr double enemies = 90;             // less for enemies further down
inline constexpr double box = 40;
inline constexpr double bullets = 30;
inline constexpr double soul = 20;
inline constexpr double balloons = 10;  // and other texts that must be readable over the soul
inline constexpr double panel = 5;      // the menus and everything on them
inline constexpr double attack_bars = 2;
inline constexpr double spells = -10;   // spells and blows
inline constexpr double numbers = -20;  // damage, healing, mercy
inline constexpr double labels = -30;   // the fate of an enemy: recruited, lost, frozen
inline constexpr double over_the_battle = -100;

}  // namespace layer
