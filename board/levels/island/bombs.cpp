// The room of the bombs: a switch, eight bombs, and Daroz.
#include "board/levels/island/bombs.hpp"

#include "board/effects.hpp"
#include "board/layers.hpp"
#include "board/levels/island/island.hpp"
#include "board/levels/remarks.hpp"
#include "board/levels/walks.hpp"
#include "board/levels/walls.hpp"
#include "board/props/bomb.hpp"
#include "board/props/breakable_block.hpp"
#include "board/tools/grab.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "flags/board.hpp"
#include "overworld/scenery/shakes.hpp"
#include "overworld/walking/followers.hpp"
#include "pictures/board.hpp"
#include "pictures/islands.hpp"
#include "pictures/props.hpp"
#include "show/tv_room.hpp"
#include "sounds/board_screens.hpp"

namespace {

// Runs the room where a floor switch brings eight bombs and Daroz throws them until the way on the
// left is open. fun() is the coroutine for this: it waits for the switch, ends the swap of
// controllers if that is still on, and then repeats daroz_throws() while way_is_shut(). shown()
// works beside it each frame: it notices the broken block, opens the cellar and lays new bombs
// when they have run out. The two meet only through the room itself, that is the switch, the block
// and the bombs.
constexpr draw::Point bombs[] = {{3, 2}, {5, 2}, {6, 2}, {8, 2}, {3, 4}, {5, 4}, {6, 4}, {8, 4}};
constexpr int new_bombs_after = 90;  // frames; only while the way is shut
constexpr std::string_view to_a_bomb = "up 8 up-left 1 left 8 still 2", steps_back = "right 7 down 4 down-left 1 left 3 still 11";

constexpr draw::Point shuts_the_way{0, 4}, stairs{1, 3}, cellar[] = {{5, 7}, {6, 7}};

}  // namespace

struct obj_b2bombfunswitch : Object<obj_b2bombfunswitch, obj_board_parent> {
    bool pressed = false;
    FIELDS(pressed)

    obj_b2bombfunswitch() {
        sprite = spr_board_floorswitch;
        depth = layer::board_marks;
    }
    void step() override {
        // One touch is enough: pressed stays set, and later touches do nothing.
        if (pressed || !touching<obj_mainchara_board>(*this)) return;
        pressed = true;
        frame = 1;
        snd_play(snd_board_switch);
    }
};

bool obj_b2bombfun::way_is_shut() const {
    // Asks for the block itself at the middle of its cell, 16 being half a cell, so it doesn't
    // matter whose bomb broke it.
    return static_cast<bool>(at_point<obj_board_breakableblock>(board_tilex(shuts_the_way.x) + 16, board_tiley(shuts_the_way.y) + 16));
}

// The way to the host's cellar opens together with the wall.
void obj_b2bombfun::comes_into_view() {
    if (visit > 0) return;
    for (std::size_t i = 0; i < std::size(cellar); i++) cellar_shut[i] = board_wall(*this, cellar[i].x, cellar[i].y, spr_board_bricktile);
}

void obj_b2bombfun::entered() {
    if (visit == 1 && global::flag[flag_back_to_normal] == 0) {  // while the player steers Daroz, she can't throw others down the stairs
        stairs_shut = instance_create_board<obj_board_solid>(stairs.x, stairs.y);
        scr_board_gridreset();
    }
    // The exchange comes first, so the visit is noted even when the controllers aren't swapped.
    if (!std::exchange(visited, 1) && global::flag[flag_back_to_normal] == 0) {
        let_duzazi_play_rova();
        scr_pathfind_to_point("duzazi", 1, 6, facing::right);
        scr_pathfind_to_point("rova", 10, 6, facing::up);
    }
    open_cracked_wall();
    // Starts afresh on each visit until the wall is broken. fun() finds its place again by looking
    // at the switch and the block.
    if (!is_broken_through) story = fun();
}

void obj_b2bombfun::shown() {
    for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.myhealth = std::max(piece.myhealth, 1);  // no piece can fall here
    // is_broken_through lets this happen once; the cellar's walls are gone afterwards and mustn't
    // be touched again.
    if (!is_broken_through && !way_is_shut()) {
        is_broken_through = true;
        for (const Ref<obj_board_solid>& it : cellar_shut) board_puff(it->x, it->y), it->destroy();
        scr_board_gridreset();
    }
    // Counts only the frames in which the switch is pressed, the way is shut and neither a bomb
    // nor a blast is left. Anything else sets it back to 0. The 91st such frame in a row lays new
    // bombs, and these reset the count.
    without_bombs = exists<obj_board_bomb>() || exists<obj_board_blast>() || !the<obj_b2bombfunswitch>()->pressed || is_broken_through ? 0 : without_bombs + 1;
    if (without_bombs > new_bombs_after) lay_bombs();
    // The friends stroll only before the switch is pressed or after the story is over. In between,
    // fun() moves them, and a second path would disturb its walks.
    const bool is_before = !the<obj_b2bombfunswitch>()->pressed && global::flag[flag_back_to_normal] == 1, is_after = is_broken_through && story.over();
    if (timer == 1 && (is_before || is_after)) duzazi->follow = true;
    if (timer == 8 && is_after) daroz->sleepy = true, scr_pathfind_to_point("daroz", chance::whole(2, 9), 4, facing::down);
    if (timer == 16 && is_before) daroz->sleepy = true, scr_pathfind_to_point("daroz", 6, 6, facing::down);
}
void obj_b2bombfun::left() {
    // Both lines undo the swap if the party leaves before turn_is_over() has done so.
    safe_delete(stairs_shut);
    hand_controller_to("rova");
}

void obj_b2bombfun::lay_bombs() {
    for (const auto& [column, row] : bombs) {
        const Ref<obj_board_bomb> bomb = instance_create_board<obj_board_bomb>(column, row);
        bomb->active = true;
        bomb->lift = 3;
        bomb->throwdist = 1;
        board_puff(bomb->x, bomb->y);
    }
}

Sequence obj_b2bombfun::fun() {
    if (!the<obj_b2bombfunswitch>()->pressed) co_await bombs_appear();
    daroz->sleepy = false;
    // A throw may fail to open the wall. Then shown() lays new bombs after its pause, and Daroz
    // tries again with those.
    while (way_is_shut()) {  // also on later visits, because only she can open it
        while (!exists<obj_board_bomb>()) co_await frames(1);
        co_await walk("daroz", 10, 3, facing::up);
        co_await daroz_throws();
    }
    duzazi->follow = true;  // also if no piece was hit
}

Sequence obj_b2bombfun::bombs_appear() {
    while (!the<obj_b2bombfunswitch>()->pressed) co_await frames(1);
    for (obj_board_breakableblockspawner& it : each<obj_board_breakableblockspawner>())
        if (it.active) it.destroy();  // blocks that break from now on don't come back
    lay_bombs();
    // While the controllers are swapped, the turn has to end first, since Daroz can't throw by
    // herself as long as the player steers her. Otherwise she just claims the bombs.
    if (global::flag[flag_back_to_normal] == 0) co_return co_await turn_is_over();
    remark("daroz", {"DIBS.", "bombs_dibs"}, 60);
    scr_shakeobj(daroz_real);
}

Sequence obj_b2bombfun::turn_is_over() {
    // Nobody can be steered until Rova gets the controller back in the callback below.
    for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.controlled = false;
    co_await frames(15);
    remark("duzazi", {"Oh, bombs! I bet we could...", "bombs_we_could"}, 45);
    co_await frames(15);
    remark("daroz", {"...", "bombs_thinks"}, 40);
    co_await frames(50);
    scr_board_forcethrow();
    // The stairs were shut only for the time in which the player steers Daroz, and that ends here.
    safe_delete(stairs_shut);
    co_await rewire(daroz_real, spr_controllerwires_ksr_tangle, 16, 5, [this] {
        hand_controller_to("rova");
        rova->cantleave = true;  // until Daroz sits again
        rova->facing = facing::down;
    });
    rova->cantleave = false;
    remark("daroz", {"Alright turn's over.", "bombs_turns_over"}, 60);
}

Sequence obj_b2bombfun::daroz_throws() {
    // The steps count from column 10, row 3, where fun() has walked her. Up and to the left from
    // there lies the bomb at column 8, row 2, so the three have to change together.
    co_await replay("daroz", walk_of(to_a_bomb), 9, 2);
    daroz->doagrab = true;
    co_await frames(24);
    co_await replay("daroz", walk_of(steps_back), 9, 2.5);
    scr_play_daroz_recording(walk_of("still 1 press 9"));
    // A piece counts as hurt while its iframes run, so the talk below waits until they have run
    // out for the whole party.
    const auto party_is_hurt = [] {
        for (const obj_mainchara_board& piece : each<obj_mainchara_board>())
            if (piece.iframes > 0) return true;
        return false;
    };
    for (int waits = 0; !party_is_hurt(); waits++) {
        // Gives up after about 300 frames and goes back to the loop in fun(), which tries again
        // only if the wall still stands.
        if (waits > 300) co_return;  // no piece was hit
        co_await frames(1);
    }
    while (party_is_hurt()) co_await frames(1);
    remark("daroz", {"Heh, worth it.", "bombs_worth_it"}, 60);
    co_await frames(15);
    scr_pathfind_to_point("daroz", 3, 3, facing::down);
    co_await frames(45);
    remark("duzazi", {"...", "bombs_silence"}, 60);
    co_await frames(40);
    daroz->sleepy = true;
    remark("daroz", {"What?", "bombs_what"}, 80);
    co_await frames(60);
    duzazi->follow = true;
    co_await said("duzazi", {"Um, nothing...", "bombs_nothing"}, 80);
    // The blast may have hurt the party without breaking the wall, so the hole is looked for
    // before it is spoken of.
    if (!way_is_shut()) remark("duzazi", {"Oh! There's a HOLE in the wall! On the left!", "bombs_hole"}, 120);
}
