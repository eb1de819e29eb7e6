/*
 * Plays the scene in which Zezeruv takes a toll for the arena's door. While the door is unpaid,
 * prepare() sets him, a readable and a block before it. The dialogue of the readable calls
 * ask_for_money(), which settles `got`, and that lets ready() start the scene once the player is
 * free. play() then branches on `got`, and over() either clears everything away for good or sets
 * it all back for another try.
 */
#include "scenes/ranking/toll.hpp"

#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/view.hpp"
#include "flags/arena.hpp"
#include "flags/show.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/scenery/solids.hpp"
#include "pictures/zezeruv.hpp"
#include "scenes/ranking/arcade.hpp"
#include "sounds/couch.hpp"

namespace {

constexpr double door_x = 194, door_y = 165;
constexpr int steps = 15;  // frames in which the party walks to its places

const Talk sucker = {"arena_toll_sucker", {"* Haha^1, thanks for the points..^1. sucker!"}};
const Talk would_say = {"arena_toll_would_say",
                        {"* ..^1. is what I would say if you had enough POINTs!", "* Gee^1, try being responsible and saving 'em up^1, would ya!?"}};
const Talk got_those = {"arena_toll_got_those", {"* Alright^1, alright^1! Now that we've got those..."}};
const Talk lock_noise = {"arena_toll_lock", {"* Lock opening noise..^1. Lock opening noise..."}};
const Talk all_gone = {"arena_toll_gone",
                       {"* Look at that^1, would ya^1! The lock's all gone!", "* Not a trace^1! You'd hardly believe it was ever there at all!",
                        "* Well^1, see ya^1! ..^1. no refunds!"}};

}  // namespace

bool obj_arena_toll::due() const { return global::flag[flag_arena_door_paid] == 0; }

void obj_arena_toll::prepare() {
    zezeruv = scr_dark_marker_animated(door_x, door_y, spr_npc_zezeruv);
    const Ref<obj_readable_room1> asks = make<obj_readable_room1>(door_x + 8, door_y + 20);
    scr_size(asks, 3, 3);
    asks->extflag = "unlock_zidoduduru";
    sign = asks;
    block = make<obj_solidblock>(door_x, door_y + 8);
    scr_size(block, 2, 2);
}

// Must run before play(), which depends on `got`. Exactly 500 POINTs are enough and leave 0; with
// 499 nothing is taken. Zezeruv stops moving until over() or the end of his scene.
void obj_arena_toll::ask_for_money() {
    got = global::flag[flag_points] >= price ? paid : too_little;
    if (got == paid) global::flag[flag_points] -= price;
    zezeruv->frame = zezeruv->frame_speed = 0;
}
bool obj_arena_toll::ready() { return got != nothing && global::interact == 0; }

void obj_arena_toll::play() {
    c_gather({219, 218}, {264, 218}, {170, 222}, steps, "u");
    c_wait(15);
    if (got == paid) zezeruv_opens_door();
    else zezeruv_mocks_party();
    c_party_back();
}

void obj_arena_toll::over() {
    global::facing = facing::down;
    if (got == paid) {
        global::flag[flag_arena_door_paid] = 1;
        // Ref<>(zezeruv) turns the marker's reference into the type of the other two, so that all
        // three fit into one list.
        for (const Ref<>& it : {Ref<>(zezeruv), sign, block}) safe_delete(it);
        return;
    }
    // With `got` cleared, ready() stays false until the player agrees to pay again. Without this
    // the mocking would start over at once.
    got = nothing;
    con = waiting;
    zezeruv->frame_speed = 0.2;
}

void obj_arena_toll::glide_zezeruv(double by, int frames, int way, int wait) const {
    c_soundplay(snd_rush);
    // His x is read when the glide starts and not when it is queued. The second glide therefore
    // begins where the first ended, and 280 to the right and 280 back bring him to his old place.
    c_script([this, by, frames, way] { scr_lerpvar(zezeruv, &Instance::x, zezeruv->x, zezeruv->x + by, frames, ease::quad, static_cast<ease::Way>(way)); });
    c_wait(wait);
}

// If the party has too few POINTs, Zezeruv pretends to run off with them, and comes back.
void obj_arena_toll::zezeruv_mocks_party() {
    constexpr double to_the_side = 280;
    c_say(sucker);
    glide_zezeruv(to_the_side, 30, ease::out, 90);
    glide_zezeruv(-to_the_side, 30, ease::in, 45);
    c_say(would_say);
}

void obj_arena_toll::zezeruv_opens_door() {
    constexpr double aside = 40;
    // Measured from where he stands after stepping aside, x = 234, to 100 past the right edge of
    // the view. With a view from 0 to 640 that is 740 - 234 = 506.
    const double away = camerax() + camerawidth() + 100 - (door_x + aside);
    c_say(got_those);
    c_script([this] {
        zezeruv->sprite = spr_zezeruv_sneak;
        scr_lerpvar(zezeruv, &Instance::y, zezeruv->y, zezeruv->y - 10, 8);
    });
    c_wait(30);
    c_say(lock_noise);
    c_script([] {
        for (obj_dw_ranking_minigame_door& it : each<obj_dw_ranking_minigame_door>())
            if (it.game_type == "zidoduduru") it.unlock_door();
    });
    c_wait(30);
    c_script([this] { zezeruv->sprite = spr_npc_zezeruv; });
    glide_zezeruv(aside, 8, ease::out, 9);
    c_say(all_gone);
    glide_zezeruv(away, 30, ease::out, 45);
}
