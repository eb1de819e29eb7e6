// The island's first screen: the three arrive as stars, and later the raft, when they have earned it.
#include "board/cells.hpp"
#include "board/effects.hpp"
#include "board/levels/island/island.hpp"
#include "board/levels/remarks.hpp"
#include "board/levels/stars.hpp"
#include "board/props/raft.hpp"
#include "board/screen_event.hpp"
#include "board/tools/camera_frame.hpp"
#include "core/globals.hpp"
#include "flags/board.hpp"
#include "flags/overworld.hpp"
#include "flags/plot.hpp"
#include "flags/show.hpp"
#include "flags/texts.hpp"

namespace {
constexpr double raft_x = 1856, raft_y = 3296;  // on the map
}  // namespace

bool darudhere() { return global::flag[flag_host_is_away] == 0; }

void obj_b2intro::create() {
    Parent::create();
    global::flag[flag_daroz_can_lift] = 1;
    for (const Flag it : {flag_photos + 0, flag_photos + 1, flag_photos + 2, flag_antlion_photo, flag_host_is_away, flag_lifts_no_pieces,
                          flag_gunner_photographed, flag_back_to_normal, flag_texts_take_their_time})
        global::flag[it] = 0;
    global::flag[flag_menu_shut] = 1;
    global::plot = std::max<double>(global::plot, plot::island_open);
}

void obj_b2intro::entered() {
    daroz_wanders = false;
    if (visit == 1) story = arrive();
    else if (squabble_is_over() && special_photos().size() == 2 && global::flag[flag_photos + 2] == 0 && !std::exchange(was_hinted, true))
        story = remember_cactus();
}

void obj_b2intro::shown() {
    if (makeboat && story.over()) story = bring_raft();
    const Ref<obj_board_boat> raft = the<obj_board_boat>();
    if (raft && raft->resetpos) {
        duzazi->follow = true;
        scr_pathfind_to_point("daroz", 4, 4, facing::down);
    }
    const bool may_wander = visit > 1 || said_hello;
    if (rova->boat) daroz_wanders = true;  // after the landing she stays where she has gone
    if (daroz_wanders || !may_wander || ++wander_timer < 10) return;
    daroz_wanders = true;
    wander_timer = 0;
    daroz->sleepy = true;
    duzazi->follow = true;
    if (chance::below(2) < 1) scr_pathfind_to_point("daroz", 3, 4, facing::down);
    else scr_pathfind_to_point("daroz", chance::whole(7, 8), chance::whole(2, 4), facing::down);
}

Sequence obj_b2intro::arrive() {
    co_await arrive_as_stars(*this);
    remark("darud", {"Welcome to RAZAZERE ISLAND!", "board2_welcome"}, 90);  // if the party goes on at once, the rest isn't said
    co_await frames(90);
    said_hello = true;
    co_await said("daroz", {"Alright Duzazi, turn into a surfboard.", "board2_surfboard"}, 90);
    remark("duzazi", {"I can only be a block...", "board2_only_a_block"}, 90);
}

// Reminds the player of the cactus, because the party may have passed it before it had the camera.
Sequence obj_b2intro::remember_cactus() {
    co_await frames(30);
    remark("daroz", {"That cactus by the beach likes you.#Go and take ITS picture!", "board2_cactus_hint"}, 140);
}

Sequence obj_b2intro::bring_raft() {
    makeboat = false;
    take_player();
    const Ref<obj_board_boat> raft = make<obj_board_boat>();
    setxy_board(raft, raft_x, raft_y);
    raft->visible = false;
    raft->active = true;
    co_await come_as_star(raft, -1);
    while (exists<obj_board_startransition>()) co_await frames(1);
    free_player();
}
