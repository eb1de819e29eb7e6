// Figures that talk on the island. A figure with a hint for a photo leaves once that photo has been taken.
#include "board/levels/island/island.hpp"
#include "board/props/npc.hpp"
#include "board/tools/camera_frame.hpp"
#include "flags/board.hpp"
#include "pictures/board.hpp"

namespace {

// --- The host, on his second board ---
const Talk welcome = {"board2_host",
                      {"WELCOME TO THE ISLAND BOARD^1! ALL FISH ARE ACTORS!", "YOUR GOAL IS DEROZERI^1, THE STADIUM IN THE NORTH!",
                       "TWO LOVERS MUST UNVEIL THE RAINBOW BRIDGE! BRING TISSUES!"}};
const Talk shrine_is_shining = {"board2_host_shrine", {"THE CAMERA SHRINE IS SHINING!", "SOMETHING MAY BE HAPPENING INSIDE! OR IT'S THE BULB!"}};

// The talk is chosen when the host is asked, so he changes his text as soon as shrine_shines()
// does.
const BoardSays host{"b2intro", spr_board_npc_darud, [](obj_board_npc& it) -> Reply {
                         it.textside = box_at::top;
                         return shrine_shines() ? shrine_is_shining : welcome;
                     }};

// --- Hints for photos ---
const Talk flower = {"board2_hint_flower", {"A FLOWER^1, TORN IN HALF...", "I WONDER WHO TOOK ITS PHOTO?"}};
const Talk geyser = {"board2_hint_geyser", {"THERE'S A GREEN GEYSER RIGHT NEXT DOOR!", "BUT WHO COULD DIG IT UP?"}};
const Talk spikes = {"board2_hint_spikes", {"A PLANT OF SPIKES HIDES WHERE THE FOREST ENDS.", "IT'S NO ROSE^1, BUT ITS THORNS HOLD LOVE."}};
const Talk antlion = {"board2_hint_antlion", {"A RED ANTLION LIVES UNDER THE GROUND.", "TAKE ITS PHOTO^1, AND UNEARTH THE FANGS OF YOUTH!"}};

// Taking the hint as a template argument gives each figure a plain function of its own with
// nothing to capture. The Talk must have static storage for this, so a local one won't compile.
template <const Talk& hint>
Reply at_the_bottom(obj_board_npc& it) {
    it.textside = box_at::bottom;
    return hint;
}
// The last argument is the flag of the photo that makes the figure leave. The first three lie in a
// row from flag_photos, one less than the number in the name: b2photohint3 goes with flag_photos +
// 2. The antlion has a flag of its own.
const BoardSays about_flower{"b2photohint1", spr_board_npc_zezeruv, at_the_bottom<flower>, flag_photos + 0};
const BoardSays about_geyser{"b2photohint2", spr_board_npc_zezeruv, at_the_bottom<geyser>, flag_photos + 1};
const BoardSays about_spikes{"b2photohint3", spr_board_npc_zezeruv, at_the_bottom<spikes>, flag_photos + 2};
const BoardSays about_antlion{"b2photohint4", spr_board_npc_zezeruv, at_the_bottom<antlion>, flag_antlion_photo};

// --- Signs ---
const Talk sealed = {"board2_sealed", {"THE OCEAN RAFT IS SEALED BY RAZAZERE SHRINE."}};
const Talk podiums = {"board2_podiums", {"PODIUMS BLOCK THE WAY. THEY ARE INSCRIBED WITH HALF A FLOWER."}};
// The signs share the reply function of the hints but pass no flag, as no photo is tied to them.
const BoardSays raft_sign{"b2sadislandprev", spr_board_watersign, at_the_bottom<sealed>};
const BoardSays podium_sign{"b2_blocker", spr_board_watersign, at_the_bottom<podiums>};

}  // namespace
