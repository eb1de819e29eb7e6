// Home, the town around it, and the castle.
#pragma once

#include "flags/flag.hpp"

inline constexpr Flag flag_brothers_money{430};                     // 1: taken
inline constexpr Flag flag_living_room_trash{262};                  // 3: the trash can holds the flowers, from 4 on: it smells strongly of them
inline constexpr Flag flag_sink_seen{461}, flag_sink_contest{278};  // in the hospital
inline constexpr Flag flag_rovire_answered{268};                    // 1: on the phone, from downstairs
inline constexpr Flag flag_calls_home{272};                         // number of calls on the evening of the first journey
inline constexpr Flag flag_divos_number{274};                       // 0: not given, 1: given, 2: it was a hotline
inline constexpr Flag flag_neon_remembered{469};                    // 1: Rova has thought of the Neon World in front of the castle
inline constexpr Flag flag_field_title_shown{209};                  // 1: the title of the field's song was shown

// People whom Rova has met, and what they remember.
inline constexpr Flag flag_evening_talk{267};   // Rovire: -10: has called, 0: remembers, 1: marks homework
inline constexpr Flag flag_dazi_visited{255};   // 1 with Zideza at his bed, 2 talked to alone
inline constexpr Flag flag_dazi_sits_up{316};   // 1: he looks at the door
inline constexpr Flag flag_dazaze_denied{256};  // 1: Dazaze has denied that he was in front of the hospital
inline constexpr Flag flag_zideza_known{276};   // 1 talked, 2 has asked about Daroz
inline constexpr Flag flag_zivuz_known{265};
inline constexpr Flag flag_pizza_worker_known{271};  // 2: Rova has talked to the worker
inline constexpr Flag flag_vazore_known{270};
inline constexpr Flag flag_divo_known{273};         // 1 talked, 2 has asked for a favour
inline constexpr Flag flag_divos_brother{451};      // 1: can't be met on this day
inline constexpr Flag flag_hotline_answer{275};     // 1 idiot, 2 baby, 3 both
inline constexpr Flag flag_rirev_told{337};         // number of talks about his father and the hammer, up to 2
inline constexpr Flag flag_voice_behind_door{422};  // 1: the second voice has asked for something
inline constexpr Flag flag_store_visited{308};      // 1: the party wanted free pickles
inline constexpr Flag flag_diner_chocolate{261};    // 1: a hot chocolate, on the house

// Things that Rova has touched.
inline constexpr Flag flag_picnic_table{257};   // 1: touched, which works only once
inline constexpr Flag flag_shop_fridge{263};    // 1: opened, 2: holds an egg more
inline constexpr Flag flag_egg_pile{439};       // 1: has an egg more than usual
inline constexpr Flag flag_flower_shop_x{264};  // the player's x after the stairs; set only in an earlier chapter's save
inline constexpr Flag flag_shelter_visited{315};
inline constexpr Flag flag_prisoners{317};  // 0: in the cell, 1: gone, 2: and everybody knows

// The onion in the sea.
inline constexpr Flag flag_onion{258};             // 1: met, 2: a friend with a name, 3: turned away
inline constexpr Flag flag_onion_calls_rova{259};  // 1 Rova, 2 Hippopotamus
inline constexpr Flag flag_onion_name{260};        // 1 Onion, 2 Beauty, 3 Didura II, 4 Disgusting
inline constexpr Flag flag_onion_missed{425};      // 1 yes, 2 no
inline constexpr Flag flag_onion_came_back{424};
inline constexpr Flag flag_eggs_before{911}, flag_egg_taken{918};  // number of eggs in earlier chapters; 1: another one taken
