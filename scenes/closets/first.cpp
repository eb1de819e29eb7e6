/*
 * Links the first closet's door with its televisions and the game on them. A wrong number at the
 * door calls start_console(), which switches on the sets and starts the scene that makes the
 * console usable. A second scene follows once the sword has been obtained in the game and the
 * console is idle again. Both run as one story that step() advances, and global flags keep their
 * progress beyond the visit. On the board, a strip makes the piece jump between two ends, and a
 * bush can be thrown onto the grass.
 */
#include "scenes/closets/first.hpp"

#include "board/closet_screens.hpp"
#include "board/effects.hpp"
#include "board/piece.hpp"
#include "board/props/grass.hpp"
#include "board/tools/grab.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "core/until.hpp"
#include "core/view.hpp"
#include "flags/closets.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/answers/says.hpp"
#include "overworld/camera.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/board_pieces.hpp"
#include "pictures/closets.hpp"
#include "rooms/puzzle_closets.hpp"
#include "sounds/stage.hpp"
#include "text/talk.hpp"

namespace {

constexpr int time_to_look = 45;  // frames in which the view moves to the televisions
constexpr int time_to_see_daroz = 20;
constexpr double view_of_all_three = 303;

const Talk they_are_on = {"closet_1_on",
                          {{"daroz", '6', "* Whoa.^1 Is that...^1 me?"},
                           {"duzazi", 'J', "* All three sets show the same meadow.^1 And there's a controller."},
                           {"daroz", 'A', "* So I'm the game now.^1 'Bout time."}}};

const Talk a_sword = {"closet_1_sword", {{"daroz", 'A', "* Where'd you get the sword? That's badass."}}};

const Talk is_off = {"closet_1_console_off",
                     {"* (It's a game console.^1 Three televisions are waiting for it.)", "* (They wait for the door^1, and the door waits for a number.)",
                      "* (Any number would be a beginning.)"}};
const Says console{room_dw_puzzlecloset_1, "console", is_off};

const Talk note = {"closet_1_note", {"* (A yellow note.)", "* (\"START IN THE MIDDLE.^1 THERE IS NO LEFT.\")"}};
const Says on_the_shelf{room_dw_puzzlecloset_1, "note", note};

const Talk that_order = {"closet_1_dozadov", {"* Is that REALLY the right order?"}};
const Talk any_number = {"closet_1_dozadov_dark", {"* Is that REALLY the right order?^1 I always just try one."}};
// A function instead of a fixed talk, so that the flag is read at the moment of asking: 0 gives
// any_number, anything else that_order.
const Says he_doubts_it{room_dw_puzzlecloset_1, "dozadovhelpful",
                        [](Addressable&, int) -> Reply { return global::flag[flag_closet_1_console] == 0 ? any_number : that_order; }};

}  // namespace

void obj_dw_puzzlecloset_1_solidarea::step() {
    const Ref<obj_mainchara_board> piece = controlled_piece();
    if (!piece) return;
    // Checked before the jump below, which may move the piece away from the strip. Nothing here
    // takes it back, and the door's hint about the order depends on it.
    if (piece->box().right > box().left + 16) everpressed = true;
    // Walking right from the strip's left edge leads to left_end, and walking left from there
    // leads back. The else keeps the second jump from undoing the first in the same frame if both
    // directions are pressed.
    if (piece->press_r && piece->x >= box().left) piece->x = left_end;
    else if (piece->press_l && piece->x <= left_end) piece->x = box().left;
}

// The bush blocks the way through a separate solid, which it makes, moves along in step() and
// removes when it's destroyed. Without that last step an unseen obstacle would remain.
struct obj_dw_puzzlecloset_1_bush : Object<obj_dw_puzzlecloset_1_bush, obj_board_parent>, BoardThrow {
    obj_dw_puzzlecloset_1_bush() {
        sprite = spr_board_bush;
        lift = 1;
        throwdist = 1;
        active = true;
    }
    void create() override { wall = make<obj_board_solid>(x, y); }
    void step() override {
        scr_depth_board(this);
        if (wall) setxy(wall, x, y);
    }
    void landed() override {
        // Landing affects all tufts that the bush touches, not just one.
        for (const Ref<obj_board_grabbablegrass>& tuft : all_touching<obj_board_grabbablegrass>(*this)) tuft->release_find();
    }
    void struck(int) override {
        make<obj_board_breakpoof>(x, y);
        destroy();
    }
    void destroyed() override { safe_delete(wall); }

private:
    Ref<obj_board_solid> wall;
};

// --- The televisions wake -----------------------------------------------------------------------------------------------------------------

void obj_dw_puzzlecloset_1_consolesequence::create() {
    const bool can_be_used = global::flag[flag_closet_1_console] == 1;
    the<obj_b3bs_console>()->cantuse = !can_be_used;
    // Skips the first scene on later visits, since start_console() begins it only while con is -1.
    if (can_be_used) con = 0;
}

// The door calls this after each wrong number in this closet. Switching on is repeated then, but
// the scene isn't once con has left -1.
void obj_dw_puzzlecloset_1_consolesequence::start_console() {
    the<obj_puzzlecloset_reroriz>()->switch_on();
    if (con == -1) story = party_notices_console();
}

void obj_dw_puzzlecloset_1_consolesequence::step() {
    story.step();
    const obj_b3bs_console& console = *the<obj_b3bs_console>();
    if (console.con == obj_b3bs_console::plays) safe_delete(herself);  // her piece has replaced it
    // The sword's flag goes from 0 to 1 during play and from 1 to 2 when the console is idle, so
    // Daroz's remark waits until the game is put down.
    if (console.sword && console.con == obj_b3bs_console::plays && global::flag[flag_closet_1_sword] == 0) global::flag[flag_closet_1_sword] = 1;
    if (global::flag[flag_closet_1_sword] != 1 || console.con != obj_b3bs_console::idle) return;
    // Raised before the scene starts; otherwise the next frame would start it over again.
    global::flag[flag_closet_1_sword] = 2;
    story = daroz_notices_sword();
}

Sequence obj_dw_puzzlecloset_1_consolesequence::party_notices_console() {
    while (global::interact != 0) co_await frames(1);
    hold_player(*this);
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    // Remembered before the view moves, because the way back needs it.
    const double from = camerax();
    rova->cutscene = 1;
    global::facing = facing::right;
    scr_caterpillar_facing(facing::right);
    scr_pan_lerp(view_of_all_three, 0, time_to_look);
    co_await frames(time_to_look);
    const draw::Point place{the<obj_b3bs_console>()->playx, the<obj_b3bs_console>()->playy};
    board_puff(place.x, place.y);
    herself = scr_board_marker(place.x, place.y, spr_board_daroz_walk_down, 0, layer::standing_on_board(place.y + board::cell));
    co_await frames(time_to_see_daroz);
    co_await say(they_are_on);
    // The way back takes half as long: 45 / 2 is 22 in whole frames, for the movement and the wait
    // alike.
    scr_pan_lerp(from, 0, time_to_look / 2);
    co_await frames(time_to_look / 2);
    rova->cutscene = 0;
    snd_play(snd_console_boot);
    // These three belong together: con prevents a repeat during this visit, the flag does so for
    // later ones, and cantuse unlocks the console that's already here.
    con = 0;
    global::flag[flag_closet_1_console] = 1;
    the<obj_b3bs_console>()->cantuse = false;
    for (obj_readable_room1& it : each<obj_readable_room1>())
        if (it.extflag == "console") it.destroy();
    free_player_after_press(*this);
}

Sequence obj_dw_puzzlecloset_1_consolesequence::daroz_notices_sword() {
    hold_player(*this);
    co_await frames(15);
    scr_caterpillar_facing_single("daroz", "l");
    co_await frames(5);
    co_await say(a_sword);
    free_player(*this);
    // Keeps the press that closed her line from counting as a new one, as the door does after its
    // boxes.
    the<obj_mainchara>()->onebuffer = 5;
}
