// Home, the town around it, and the castle.
#pragma once

#include "flags/flag.hpp"

inline constexpr Flag flag_brothers_money{430};                     // 1: taken
inline constexpr Flag flag_living_room_trash{262};                  // 3 holds the flowers, from 4 on it is strong
inline constexpr Flag flag_sink_seen{461}, flag_sink_contest{278};  // in the hospital
inline constexpr Flag flag_rovire_answered{268};                    // 1: on the phone, from downstairs
inline constexpr Flag flag_divos_number{274};                       // 0 not given, 1 given, 2 it was a hotline
inline constexpr Flag flag_neon_remembered{469};                    // 1: thought of the Neon World in front of the castle
inline constexpr Flag flag_field_title_shown{209};                  // 1: the field's song has told its name
