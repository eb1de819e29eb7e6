/*
 * Moves Dizura from the party's bag onto the screen and swaps the songs around his digging.
 * dizura_comes_out() uses the bag unchecked, so carries_dizura() must be true first.
 * digging_song() only pauses the board's song, and its result must go to back_to_board_song().
 */
#include "board/levels/dizura_digs.hpp"

#include "board/game_room.hpp"
#include "board/layers.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "pictures/board.hpp"

bool carries_dizura() {
    const Ref<obj_board_inventory> bag = the<obj_board_inventory>();
    return bag && bag->dizura > 0;
}

Ref<obj_board_marker> dizura_comes_out(Sprite looks) {
    const Ref<obj_board_inventory> bag = the<obj_board_inventory>();
    bag->dizura = 0;
    return scr_board_marker(bag->x + bag->dizuras_place.x, bag->y + bag->dizuras_place.y, looks, 0, layer::out_of_the_screen);
}

void draw_glittering_l(double x, double y, int frames_shown, Colour light, Colour dark) {
    // Rounds to fifths: at frame 10, 0.479 * 5 rounds to 2, which gives 0.4.
    const double mix = std::round(std::abs(std::sin(frames_shown / 20.0)) * 5) / 5;
    draw::sprite(spr_board_treasuremarker_lmarkonly, 0, scr_even(x), scr_even(y), {2, 2, 0, merge_colour(light, dark, mix), 1});
}

Sound digging_song() {
    snd_pause(global::currentsong[1]);
    const Sound song = snd_init("board_dizura_dig.ogg");
    mus_play(song);
    return song;
}

void back_to_board_song(Sound digging) {
    snd_free(digging);
    snd_resume(global::currentsong[1]);
    mus_rise(global::currentsong[1], 15);
}
