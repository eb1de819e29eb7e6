/*
 * Does the work that the island's shops share. create() puts the shopkeeper in place before it
 * calls open(), so a shop can count on him while it lays out its goods. entered() and left()
 * belong together: one pauses the current song, the other resumes it and removes the sign.
 */
#include "board/levels/island/shop.hpp"

#include "board/camera.hpp"
#include "board/props/tree_gate.hpp"
#include "core/language.hpp"
#include "core/sounds.hpp"

void obj_island_shop::create() {
    Parent::create();
    zezeruv = shopkeeper(*this);
    open();
}

void obj_island_shop::entered() {
    snd_pause(global::currentsong[1]);
    if (!daroz->controlled) look_around();
}
void obj_island_shop::look_around() const { scr_pathfind_to_point("daroz", chance::one_of({1, 2, 9, 10}), 6, facing::down); }

void obj_island_shop::left() {
    snd_resume(global::currentsong[1]);
    if (sign) sign->destroy();
}

void obj_island_shop::draw() {
    if (!active || !board_idle()) return;
    // While the shopkeeper is grabbed, the sign is switched off and marked as complete, even if it
    // was still being typed.
    if (sign && zezeruv && zezeruv->grabbed) sign->active = false, sign->textcomplete = true;
    const draw::Keep keep;
    draw::state().colour = colour::white;
    draw_labels();
}

void obj_island_shop::label(const Instance& goods, std::string_view text) {
    const std::string lines = string_hash_to_newline_ex(text);
    draw_price_sign(goods.x + 16, goods.y + 36, lines);
}

void obj_island_shop::put_up(const Text& text) {
    if (sign) sign->destroy();
    sign = type_sign(text);
}

Ref<obj_board_pickup> obj_island_shop::lay_out(std::string_view type, double column, double row) const {
    const auto [to_x, to_y] = board_place(*this, column, row);
    const Ref<obj_board_pickup> goods = make<obj_board_pickup>(to_x, to_y);
    goods->type = type;
    return goods;
}
