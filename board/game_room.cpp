/*
 * Sets up the room around a board in two stages. create() furnishes it and shuts the menu, then
 * step() waits until Rova's piece exists, finds the figures, fills the health of their pieces and
 * makes the display. The inventory is made in that second stage, so its reference is empty before
 * init is 1. From then on it draws its counts as pictures.
 */
#include "board/game_room.hpp"

#include "board/health.hpp"
#include "board/points.hpp"
#include "board/transition.hpp"
#include "core/globals.hpp"
#include "engine/fact.hpp"
#include "flags/board.hpp"
#include "flags/overworld.hpp"
#include "flags/weather.hpp"
#include "overworld/scenery/solids.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "party/party.hpp"
#include "pictures/board.hpp"
#include "pictures/board_pieces.hpp"
#include "pictures/quiz.hpp"
#include "pictures/tv_room.hpp"

namespace {
constexpr int full_health = 12;
const Fact<std::string> board_song{"board_song", "board_quest.ogg"};

}  // namespace

void obj_ch3_gameshow::create() {
    if (scr_debug() && !(scr_havechar(who::daroz) && scr_havechar(who::duzazi))) {  // debug mode: the room was entered without the story
        global::party = {who::rova, who::daroz, who::duzazi};
        world::restart_room();
    }
    global::facing = facing::up;
    global::flag[flag_menu_shut] = 1;
    global::flag[flag_points_in_battles] = 0;
    for (obj_mainchara& player : each<obj_mainchara>()) player.freeze = player.cutscene = 1;
    // Assigns only the TvRoom part of this object. It has to come before the next line, which
    // reads couch.
    static_cast<TvRoom&>(*this) = furnish_tv_room();
    // The solid is stretched to the width of the couch's picture in units of 20 pixels: a width of
    // 100 gives a scale of 5.
    make<obj_solidblocksized>(couch->x, couch->y + 20)->xscale = draw::sprite_width(couch->sprite) / 20.0;
    boardmusic = board_song.here();
    if (board::number() == 1) {  // the screen opens from black
        const Ref<obj_board_transition> black = make<obj_board_transition>();
        // Begins in the middle of the transition, with the screen already black and the timer 2
        // short of its pause.
        black->prefill = true;
        black->con = obj_board_transition::holds;
        black->timer = black->pausetime - 2;
    }
}

// Without Rova's piece it returns before init is set, so the whole search is repeated in the next
// step. The other two pieces may be missing and are then passed over.
void obj_ch3_gameshow::step() {
    if (init) return;
    rova = the<obj_mainchara>();
    daroz = follower_named("daroz"), duzazi = follower_named("duzazi");
    for (obj_caterpillarchara& follower : each<obj_caterpillarchara>()) follower.follow = 0;
    scr_resetgameshowcharacter("all");
    rova_board = board_piece("rova"), daroz_board = board_piece("daroz"), duzazi_board = board_piece("duzazi");
    if (!rova_board) return;
    for (const Ref<obj_mainchara_board>& piece : {rova_board, daroz_board, duzazi_board})
        if (piece) piece->myhealth = full_health;
    make_display();
    init = 1;
}

void obj_ch3_gameshow::make_display() {
    int index = 0;  // Rova, Daroz, Duzazi
    // Index 0 is Rova at 222, between Daroz at 128 and Duzazi at 316.
    for (const double x : {222, 128, 316}) make<obj_board_healthbar>(x, 32)->index = index++;
    make<obj_board_scoreboard>(410, 32);
    inventory = make<obj_board_inventory>(80, 64);
}

void obj_board_inventory::draw() {
    draw::sprite(spr_tvroom_strap, 0, x - 2, y - 12, {2, 2});
    double row = y;
    // Moves row on with each picture, so the next kind continues below the last, and a count of 0
    // takes no room. Two Qs stand at y + 142 and y + 168, and a block after them at y + 194.
    const auto show = [&](Sprite picture, int count) {
        for (int i = 0; i < count; i++, row += row_height) draw::sprite(picture, 0, x, row, {2, 2});
    };
    show(spr_board_key, keycount);
    if (dizura > 0) draw::sprite(spr_board_dizura_down, 0, x + dizuras_place.x, y + dizuras_place.y, {2, 2});
    row = y + place_of_qs.y;
    show(spr_board_qtoken, qcount);
    show(spr_board_rozoziblock, rozoziblock);
    show(spr_board_sunmoonstone, sunmoonstone);
    if (skyfriendo == carried) show(global::flag[flag_likes_shine] == 1 ? spr_board_dezoda_sad : spr_board_rerozi_sad, 1);
}

// Lowers the count first, so that it is the row of the Q taken: from 3 it goes to 2, and the
// picture appears at y + 142 + 52, where the third Q was drawn. Call it only while qcount is above
// 0.
Ref<obj_board_marker> obj_board_inventory::take_q() {
    qcount--;
    return scr_board_marker(x + place_of_qs.x, y + place_of_qs.y + qcount * row_height, spr_board_qtoken, 0, layer::out_of_the_screen);
}

void obj_ch3_gameshow::room_end() { global::flag[flag_menu_shut] = 1; }
