// Who is in front of whom in a battle, from back to front: the lower number is in front. What covers texts and the whole picture is in
// core/layers.hpp.
#pragma once

namespace layer {

inline constexpr double battle_land = 10000;      // the room is behind it
inline constexpr double runs_into_battle = 5000;  // out of the room
inline constexpr double show_in_battle = 1000;    // the band and the arena, when the host plays them here
inline constexpr double darkener = 205;           // dims the land while bullets fly
inline constexpr double tension = 201;            // somebody may stand before it
inline constexpr double heroes = 200;             // the first; each next one is 20 nearer
inline constexpr double enemies = 90;             // the lower, the nearer
inline constexpr double box = 40;
inline constexpr double bullets = 30;
inline constexpr double soul = 20;
inline constexpr double balloons = 10;  // and what has to be read over the soul
inline constexpr double panel = 5;      // the menus, with what lies on them
inline constexpr double attack_bars = 2;
inline constexpr double spells = -10;   // and blows
inline constexpr double numbers = -20;  // what they did
inline constexpr double labels = -30;   // what became of an enemy
inline constexpr double over_the_battle = -100;

}  // namespace layer
