#include "board/game_room.hpp"

#include "board/transition.hpp"
#include "core/globals.hpp"
#include "overworld/followers.hpp"
#include "overworld/player.hpp"
#include "rooms.hpp"

namespace {
constexpr std::size_t flag_menu_is_shut = 7;
constexpr int full_health = 12;

std::string song_of_this_room() {
    const Room room = world::room();
    return room == room_board_2 ? "darud_island.ogg" : room == room_board_3 || room == room_board_3b ? "ch3_board3.ogg" : "board_quest.ogg";
}
}  // namespace

void obj_ch3_gameshow::create() {
    global::facing = 2;
    for (obj_mainchara& player : each<obj_mainchara>()) player.freeze = player.cutscene = 1;
    static_cast<TvRoom&>(*this) = furnish_tv_room();
    boardmusic = song_of_this_room();
    if (world::room() == room_board_1) {  // it opens from black
        const Ref<obj_board_transition> black = make<obj_board_transition>();
        black->prefill = true;
        black->con = obj_board_transition::holds;
        black->timer = black->pausetime - 2;
    }
}

void obj_ch3_gameshow::step() {
    if (init) return;
    rova = the<obj_mainchara>();
    for (obj_caterpillarchara& follower : each<obj_caterpillarchara>()) {
        follower.follow = 0;
        if (follower.name == "daroz") daroz = follower;
        if (follower.name == "duzazi") duzazi = follower;
    }
    scr_resetgameshowcharacter("all");
    rova_board = board_piece("rova"), daroz_board = board_piece("daroz"), duzazi_board = board_piece("duzazi");
    if (!rova_board) return;
    for (const Ref<obj_mainchara_board>& piece : {rova_board, daroz_board, duzazi_board})
        if (piece) piece->myhealth = full_health;
    init = 1;
}

void obj_ch3_gameshow::room_end() { global::flag[flag_menu_is_shut] = 1; }
