/*
 * Finds the walking sprites for a name in a fixed table. A character's plain name first goes
 * through set_of_character, which picks a key by the current world; sprite_set then adjusts the
 * key to flags and world and searches the table. For example, "rova" in the dark world becomes
 * "rovadark", and with one of the false rank flags set "rovadark_cool".
 */
#include "cutscene/sprite_sets.hpp"

#include "core/globals.hpp"
#include "flags/show.hpp"
#include "pictures/cast.hpp"
#include "pictures/grown_ups.hpp"
#include "pictures/heroes.hpp"
#include "pictures/host.hpp"
#include "pictures/props.hpp"

namespace {

// The pictures stand in the order down, right, up, left, which differs from the order in some
// sprite names. Unhappy sets share the up picture with the normal ones, and "queenchair" has no
// walking pictures at all, only pose5. The table is constant and lasts as long as the program, so
// pointers into it stay valid.
constexpr SpriteSet sets[] = {
    {"rovalight", spr_rovad, spr_rovar, spr_rovau, spr_roval},
    {"rovadark", spr_rovad_dark, spr_rovar_dark, spr_rovau_dark, spr_roval_dark},
    {"rovadark_cool", spr_rovad_dark, spr_rovar_dark, spr_rovau_dark_cool, spr_roval_dark},
    {"darozlighteyes", spr_daroz_walk_down_lw, spr_daroz_walk_right_lw, spr_daroz_walk_up_lw, spr_daroz_walk_left_lw},
    {"darozdarkeyes", spr_daroz_walk_down_dw, spr_daroz_walk_right_dw, spr_daroz_walk_up_dw, spr_daroz_walk_left_dw, "", spr_daroz_hand_hips,
     spr_daroz_exasperated},
    {"darozunhappy_light", spr_daroz_walk_down_lw_unhappy, spr_daroz_walk_right_lw_unhappy, spr_daroz_walk_up_lw, spr_daroz_walk_left_lw_unhappy, "daroz",
     spr_daroz_hand_hips, spr_daroz_exasperated},
    {"darozunhappy_dark", spr_daroz_walk_down_dw_unhappy, spr_daroz_walk_right_dw_unhappy, spr_daroz_walk_up_dw, spr_daroz_walk_left_dw_unhappy, "daroz",
     spr_daroz_hand_hips, spr_daroz_exasperated},
    {"duzazinohat", spr_duzazi_walk_down, spr_duzazi_walk_right, spr_duzazi_walk_up, spr_duzazi_walk_left, "duzazi"},
    {"duzaziunhappy", spr_duzazi_walk_down_unhappy, spr_duzazi_walk_right_unhappy, spr_duzazi_walk_up, spr_duzazi_walk_left_unhappy, "duzazi"},
    {"zidezalight", spr_zideza_walk_down_lw, spr_zideza_walk_right_lw, spr_zideza_walk_up_lw, spr_zideza_walk_left_lw},
    {"zidezadark", spr_zideza_walk_down_dw, spr_zideza_walk_right_dw, spr_zideza_walk_up_dw, spr_zideza_walk_left_dw},
    {"dazazelight", spr_dazaze_walk_down_lw, spr_dazaze_walk_right_lw, spr_dazaze_walk_up_lw, spr_dazaze_walk_left_lw},
    {"rovire", spr_rovire_walk_down, spr_rovire_walk_right, spr_rovire_walk_up, spr_rovire_walk_left},
    {"viduru", spr_viduru_walk_down, spr_viduru_walk_right, spr_viduru_walk_up, spr_viduru_walk_left},
    {"vidozo", spr_vidozo_walk_down, spr_vidozo_walk_right, spr_vidozo_walk_up, spr_vidozo_walk_left},
    {"car", spr_car_down, spr_car_right, spr_car_up, spr_car_left},
    {"queen", spr_queen_down, spr_queen_down, spr_queen_down, spr_queen_down},
    {"queenchair", {}, {}, {}, {}, "queen", {}, spr_queen_chair},
    {"dizura", spr_dizura_dt, spr_dizura_rt, spr_dizura_ut, spr_dizura_lt, "dizura"},
    {"darud", spr_darud_pose, spr_darud_pose, spr_darud_pose, spr_darud_pose, "darud"},
};

}  // namespace

std::string_view set_of_character(std::string_view name) {
    const bool dark = global::darkzone == 1;
    if (name == "rova") return dark ? "rovadark" : "rovalight";
    if (name == "daroz") return dark ? "darozdarkeyes" : "darozlighteyes";
    if (name == "duzazi") return "duzazinohat";
    if (name == "zideza") return dark ? "zidezadark" : "zidezalight";
    if (name == "dazaze") return dark ? "dazazedark" : "dazazelight";
    // Other names are their own key in both worlds, such as "rovire" or "queen". The result then
    // views the caller's text and must not outlive it.
    return name;
}

const SpriteSet* sprite_set(std::string_view key) {
    const bool holds_false_rank = global::flag[flag_false_rank_1] == 1 || global::flag[flag_false_rank_2] == 1;
    // Only the exact key "rovadark" is replaced, so "rovalight" stays the same whatever the flags
    // say. The two sets differ in the up picture alone.
    if (key == "rovadark" && holds_false_rank) key = "rovadark_cool";
    // "darozunhappy" has no row of its own; without this step the search would find nothing.
    if (key == "darozunhappy") key = global::darkzone == 1 ? "darozunhappy_dark" : "darozunhappy_light";
    // Older names of the same sets.
    if (key == "duzazihat") key = "duzazinohat";
    if (key == "darozlight") key = "darozlighteyes";
    if (key == "darozdark") key = "darozdarkeyes";
    // Keys must match in full, and the first match wins, so a second row with the same key would
    // never be found.
    for (const SpriteSet& set : sets)
        if (set.key == key) return &set;
    // A plain direction such as "l" ends here too, so callers have to check for null.
    return nullptr;
}
