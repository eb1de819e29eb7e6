// Debug keys for boards: health, POINTs, items, control of the pieces, and jumps to distant screens.
#include "board/camera.hpp"
#include "board/controller.hpp"
#include "board/enemies/chaser.hpp"
#include "board/enemies/quiz_chaser.hpp"
#include "board/game_room.hpp"
#include "board/moves.hpp"
#include "board/piece.hpp"
#include "board/points.hpp"
#include "board/props/raft.hpp"
#include "board/props/water.hpp"
#include "core/globals.hpp"
#include "core/keyboard.hpp"
#include "core/sounds.hpp"
#include "flags/board.hpp"
#include "flags/show.hpp"
#include "flags/weather.hpp"
#include "rooms/board.hpp"
#include "rooms/board_swords.hpp"
#include "show/quiz/quiz.hpp"
#include "show/tv_room.hpp"
#include "sounds/board_screens.hpp"

void board_recorder();
void night_debug_keys();

namespace {

constexpr int backspace = 8, shift = 16, ctrl = 17, arrow_up = 38, f5 = 116, pad_plus = 107, pad_minus = 109;

// A jump with W and `key`, to the screen whose corner is at `screen_x`, `screen_y` on the map. The pieces arrive at `x`, `y`.
struct Leap {
    Room room;
    int key;
    double screen_x, screen_y, x, y;
    bool without_host = false;
};
// Rooms may share a key, since only the entries of the present room are tested. Within one room
// each key must be unique, or one press would make two jumps.
const Leap leaps[] = {{room_board_1, 'V', 512, 1088, 800, 1280},         {room_board_2, 'P', 2432, 1600, 2656, 1792},
                      {room_board_2, 'E', 2816, 3392, 2816, 3488, true}, {room_board_2, 'V', 3200, 832, 3376, 1052, true},
                      {room_board_2, 'F', 2816, 3392, 3104, 3520, true}, {room_board_3, 'V', 512, 1088, 704, 1280},
                      {room_board_3, 'R', 1280, 1600, 1632, 1712},       {room_board_3b, 'V', 128, 1600, 288, 1728},
                      {room_board_1_sword, 'V', 2048, 320, 2224, 512},   {room_board_1_sword_trees, 'V', 1280, 1088, 1472, 1216},
                      {room_board_2_sword, 'V', 1280, 64, 1548, 212},    {room_board_dungeon_2, 'V', 4352, 832, 4544, 960},
                      {room_board_dungeon_3, 'V', 2048, 832, 2048, 944}};

// Belongs to no single piece or room, so it stays on across jumps until it is toggled again.
bool invulnerable = false;

bool pressed(int key) { return tavik_kb_check_pressed(key); }
void tell(const char* what, bool is_on) {
    note("{}: {}", what, is_on);
    snd_play(snd_board_switch, 1, is_on ? 1.6 : 0.8);
}
void toggle(const char* what, Flag flag) {
    // Any value other than 0 becomes 0, and 0 becomes 1.
    global::flag[flag] = global::flag[flag] == 0;
    tell(what, global::flag[flag] == 1);
}

// Pieces are shown and freed, and the partners' pathfinding is ended, before the warp, so that a
// jump out of the middle of a scene doesn't carry that state along. The host's flag is only ever
// set here; W and T can clear it in room_board_2.
void leap(const Leap& to) {
    for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.visible = piece.canfreemove = true;
    for (const std::string_view who : {"daroz", "duzazi"}) scr_pathfind_end(who);
    if (to.without_host) global::flag[flag_host_is_away] = 1;
    scr_board_instawarp(to.screen_x, to.screen_y, to.x, to.y);
}

// Control goes to the pieces of this name and is taken from all others. If no piece has the name,
// none is controlled.
void steer(std::string_view name) {
    for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.controlled = piece.name == name;
}

void change_pieces() {
    const Ref<obj_mainchara_board> rova = board_piece("rova");
    if (pressed('1')) steer("rova");
    if (pressed('2')) steer("daroz");
    // The comma keeps both steps under the one condition; the lines below use it in the same way.
    if (pressed('3')) steer("duzazi"), board_piece("duzazi")->follow = false;
    if (pressed('I')) invulnerable = !invulnerable, tell("nobody falls", invulnerable);
    for (obj_mainchara_board& piece : each<obj_mainchara_board>()) {
        // Hits aren't blocked: each piece simply gains 1 health on every call while this is on.
        if (invulnerable) piece.myhealth++;
        if (pressed('H')) piece.myhealth = 1;
        if (pressed('5')) piece.myhealth = piece.maxhealth, piece.invincible = !piece.invincible;
        if (tavik_kb_check('C') && pressed('M')) piece.canfreemove = true, piece.cantleave = false;
    }
    // C is excluded because C and M together free the pieces in the loop above. The next line
    // excludes Ctrl for a like reason: Ctrl and O have a use of their own in room_board_1.
    if (pressed('M') && !tavik_kb_check('C')) snd_free_all();
    if (pressed('O') && !tavik_kb_check(ctrl) && rova) rova->sword = true, rova->xp = rova->xptolevel;
    if (tavik_kb_check(shift) && pressed('V') && rova) {
        rova->camera = !rova->camera;
        tell("camera", rova->camera);
    }
    if (tavik_kb_check(shift) && pressed(arrow_up)) toggle("daroz lifts", flag_daroz_can_lift);
}

void fill_bag() {
    const Ref<obj_board_inventory> bag = the<obj_board_inventory>();
    if (pressed('N') && world::room() == room_board_2) {
        if (tavik_kb_check(shift)) toggle("the moon is favored", flag_likes_shine);
        else bag->skyfriendo = 1;
    }
    // Counts stop at their limit: pressing Q at 2 leaves 2, and K below stops at 4.
    if (pressed('Q')) bag->qcount = std::min(bag->qcount + 1, 2);
    if (!pressed('K')) return;
    bag->keycount = std::min(bag->keycount + 1, 4);
    if (world::room() != room_board_1) bag->dizura = 1;
    // With W held, K fills up at once instead of adding one key, and gives dizura in room_board_1
    // too, where K alone doesn't.
    if (tavik_kb_check('W')) bag->keycount = 4, bag->sunmoonstone = bag->dizura = 1;
}

}  // namespace

// The keys work in a sword room, or once the show exists and has been set up. The bag's keys need
// the show, the night keys need a sword room. Shared keys come first, and everything after the
// test for W needs W held.
void board_debug_keys() {
    const Ref<obj_ch3_gameshow> show = the<obj_ch3_gameshow>();
    if (exists<obj_quizsequence>()) return;  // it has keys of its own
    if (!scr_swordroom() && (!show || !show->init)) return;
    change_pieces();
    if (show) fill_bag();
    if (scr_swordroom()) night_debug_keys();
    board_recorder();
    if (pressed(backspace)) the<obj_board_controller>()->drawcrt = !the<obj_board_controller>()->drawcrt;
    if (pressed(f5)) destroy_all<obj_chaseenemy_board>(), destroy_all<obj_quizchaser>();
    if (pressed(pad_plus)) scr_board_score({}, 100);
    if (pressed(pad_minus)) scr_board_score({}, -100);
    if (world::room() == room_board_1 && tavik_kb_check(ctrl) && pressed('O')) dry_up(Drought::drunk);
    if (!tavik_kb_check('W')) return;
    for (const Leap& to : leaps)
        if (to.room == world::room() && pressed(to.key)) leap(to);
    if (world::room() != room_board_2) return;
    if (pressed('T')) toggle("the host is away", flag_host_is_away), scr_resetgameshowcharacter("darud", 4);
    // W and P are also in the table of jumps for this room, so one press makes the jump first and
    // then gives these two.
    if (pressed('P')) the<obj_board_inventory>()->skyfriendo = 1, board_piece("rova")->camera = true;
    if (pressed('B')) setxy_board(make<obj_board_boat>(1856, 3296));
}
