/*
 * A key goes down by Rova's touch in step() or by a partner's alarm, says its letter, and stays
 * down until reset().
 */
#include "show/floor_quiz/letter_tile.hpp"

#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/kitchen_pipes.hpp"
#include "pictures/props.hpp"
#include "pictures/tv_world.hpp"
#include "sounds/tv_world.hpp"

obj_dw_ch3_teevie_keyboard_tile::obj_dw_ch3_teevie_keyboard_tile() { sprite = spr_dw_teevie_keyboard_tile; }

void obj_dw_ch3_teevie_keyboard_tile::step() {
    // The first test lets the sound play once, not in each frame that Rova stands here. The second
    // keeps Rova from pressing keys while held; a partner's alarm still works then.
    if (is_pressed || global::interact == player_is::held) return;
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    if (rova && touch(*rova, *this)) press();
}

void obj_dw_ch3_teevie_keyboard_tile::press() {
    is_pressed = true;
    snd_play(letter == 'A' ? snd_speak_and_spell_A : snd_speak_and_spell_B);
}

void obj_dw_ch3_teevie_keyboard_tile::draw() {
    constexpr double press_depth = 4;
    // 'A' is picture 0 and '0' is picture 26, so '7' gives 7 + 26 = 33.
    const int picture = letter >= '0' && letter <= '9' ? letter - '0' + 26 : letter - 'A';  // letters first, then digits
    draw::sprite(sprite, is_pressed ? 1 : 0, x, y, look());
    draw::sprite(spr_ch2_keyboard_tile_text, picture, x, y + (is_pressed ? press_depth : 0), {2, 2, 0, colour, alpha});
    if (!shows_arrow || is_pressed) return;
    const double hop = std::abs(std::sin(world::frame() / 5.0)) * 8;
    draw::sprite(spr_kitchen_arrow, 0, x + 6, y - 32 - hop, {2, 2});
}
