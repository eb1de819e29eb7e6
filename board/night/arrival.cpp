/*
 * Opens a night's board, with a heart and bars on the first visit or by turning the television on
 * again when Rova returns. arrive_at_night() picks one of the two sequences and waits for it. Both
 * hold the player on the room object and free him on their last line, so the owner has to keep
 * stepping the sequence until it ends.
 */
#include "board/night/arrival.hpp"

#include "board/effects.hpp"
#include "board/night/glow.hpp"
#include "board/night/night_room.hpp"
#include "board/night/screen_colour.hpp"
#include "board/piece.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/sounds.hpp"
#include "flags/night.hpp"
#include "show/tv_cover.hpp"
#include "show/tv_room.hpp"

namespace {
void turn_piece(int facing) {
    for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.facing = facing;
}
void start_song(const std::string& song, int rise_frames) {
    mus_initloop(song);
    if (rise_frames == 0) return;
    mus_rise(global::currentsong[1], rise_frames);
}
}  // namespace

// scr_board_sword_repeat() clears the second sign near its end, so the answer can change once that
// has run.
bool returns_to_board() { return global::flag[flag_sent_back] == 1 || global::swordboardeath == 1; }

Sequence arrive_at_night(Colour glow, std::string song, int song_rise_frames) {
    if (returns_to_board()) co_await scr_board_sword_repeat(std::move(song));
    else co_await heart_arrival(glow, std::move(song), song_rise_frames);
}

Sequence heart_arrival(Colour glow, std::string song, int song_rise_frames) {
    const Ref<obj_gameshow_swordroute> room = the<obj_gameshow_swordroute>();
    // If the bars are destroyed early, the wait below ends as well, and the player is still freed.
    const Ref<obj_board_squaretransition> bars = make<obj_board_squaretransition>();
    room->screencolor = colour::black;
    room->drawui = false;
    hold_player(*room);
    turn_piece(facing::up);
    raise_glow(glow);
    while (bars && !bars->completed) co_await frames(1);
    // The old sounds go first, because the other order would take the new song with them.
    snd_free_all();
    if (!song.empty()) start_song(song, song_rise_frames);
    turn_piece(facing::down);
    room->drawui = true;
    free_player(*room);
}

Sequence scr_board_sword_repeat(std::string song) {
    const Ref<obj_gameshow_swordroute> room = the<obj_gameshow_swordroute>();
    destroy_all<obj_board_squaretransition>();
    turn_piece(facing::up);
    hold_player(*room);
    const Ref<obj_puzzlecloset_tvturnon> glass = make<obj_puzzlecloset_tvturnon>(tv_glass::left, tv_glass::top);
    glass->width = tv_glass::right - tv_glass::left, glass->height = tv_glass::bottom - tv_glass::top;
    co_await frames(14);
    glass->turnon = true;
    // A song that is still playing goes on without a restart.
    if (!song.empty() && !snd_is_playing(global::currentsong[1])) {
        start_song(song, slow_rise);
    }
    sound_of_screens(room, 0.4, 0.6);
    co_await frames(3);
    if (const Ref<obj_board_screenColorChanger> light = colour_of_this_screen()) light->shine_now();
    co_await frames(12);
    // Comes after 14 + 3 + 12 = 29 frames, so the fall stays on record until the screen is lit.
    global::swordboardeath = 0;
    free_player(*room);
}
