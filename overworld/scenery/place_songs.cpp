// Places with songs of their own, which start when the room begins.
#include "core/globals.hpp"
#include "engine/fact.hpp"
#include "flags/overworld.hpp"
#include "flags/plot.hpp"
#include "flags/town.hpp"
#include "overworld/scenery/musicer.hpp"

// Declared only: type_of needs no more than the name here.
struct obj_fieldmuslogo;

namespace global {
std::string town_song;
GLOBALS(town_song)
}  // namespace global

struct obj_musicer_changing_room : Object<obj_musicer_changing_room> {
    void create() override { start_into_silence("tv_changingroom.ogg", 0.7); }
};
struct obj_musicer_b3bs : Object<obj_musicer_b3bs> {
    void create() override { start_into_silence("stealth.ogg", 0.7); }
};
struct obj_musicer_teevie : Object<obj_musicer_teevie> {
    void create() override { start_into_silence("tv_world.ogg", 0.7); }
};
struct obj_musicer_darkcastle : Object<obj_musicer_darkcastle> {
    // An empty choice falls back to castletown.ogg.
    void create() override { start_into_silence(global::town_song.empty() ? "castletown.ogg" : global::town_song, 1); }
};
struct obj_musicer_conbini : Object<obj_musicer_conbini> {
    void create() override { start_into_silence("muscle.ogg", 1); }
};

struct obj_musicer_town : Object<obj_musicer_town> {
    void create() override {
        if (global::plot < plot::homewards) start_into_silence("town.ogg", 1, 0.97);  // after that it is night
    }
};

static const Fact<std::string> song_after_show{"song_after_show"};
struct obj_musicer_green_room : Object<obj_musicer_green_room> {
    void create() override {
        // No song is started before plot::rested, nor from plot::concert_over until just before
        // plot::had_enough.
        if (global::plot < plot::rested || (global::plot >= plot::concert_over && global::plot < plot::had_enough)) return;
        // The stored song needs both the plot to have reached alone_with_host and a name that
        // isn't empty. It then plays at pitch 0.4; in every other case the usual song starts.
        if (const std::string song = song_after_show.here(); global::plot >= plot::alone_with_host && !song.empty()) start_into_silence(song, 0.7, 0.4);
        else start_into_silence("greenroom_detune.ogg", 0.7);
    }
};

struct obj_musicer_field : Object<obj_musicer_field> {
    void create() override {
        // Set before the test below, which may return, so it applies even when a song is carried
        // over from another room.
        global::flag[flag_silent_steps] = 1;
        // If another song is still playing, the title isn't made and its flag stays as it is, so a
        // later visit can still show it.
        if (!start_into_silence("field_theme.ogg", 0.7) || global::flag[flag_field_title_shown] != 0) return;
        global::flag[flag_field_title_shown] = 1;
        make(type_of<obj_fieldmuslogo>(), 0, 0);
    }
};
