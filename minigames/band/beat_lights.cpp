// Two signs at the sides of the screen that flash in turn on the beats, and change their colours with the song.
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "minigames/band/band.hpp"
#include "pictures/band.hpp"

struct obj_rhythmgame_event_reroriz : Object<obj_rhythmgame_event_reroriz> {
    int init = 0;      // 1: it follows the band's song
    int lastbeat = 0;  // the sign that flashes next; 0: left, 1: right
    double left_beat = 0, right_beat = 0;
    Colour tori_col_a = colour::white, tori_col_b = colour::white;
    FIELDS(init, lastbeat, left_beat, right_beat)

    void create() override { follow(music_events()); }
    void step() override {
        const Ref<obj_rhythmgame> band = the<obj_rhythmgame>();
        if (!band || !band->song_initialized) return void(init = 0);
        if (init != 0) return;
        init = 1;
        if (band->musicm != musicm) follow(band->musicm);
        musicm->bpm = band->bpm;
        musicm->beat_offset = 0.5;
        follow_the_beat();
    }
    void follow(const Ref<obj_music_event_reroriz>& music) {
        musicm = music;
        musicm->beat_offset += musicm->bpm / 2;
        constexpr double whole_beats = 1;
        using Lights = obj_rhythmgame_event_reroriz;
        scr_music_event_add(25, this, &Lights::tori_col_a, hexcolor(0x00FFFF), whole_beats);
        scr_music_event_add(26, this, &Lights::tori_col_b, hexcolor(0xFF0000), whole_beats);
        scr_music_event_add(27, this, &Lights::tori_col_a, hexcolor(0xFFFF00), whole_beats);
        scr_music_event_add(28, this, &Lights::tori_col_b, hexcolor(0xFF00FF), whole_beats);
        scr_music_event_add(30, this, &Lights::tori_col_a, colour::white, whole_beats);
        scr_music_event_add(31, this, &Lights::tori_col_b, colour::white, whole_beats);
        follow_the_beat();
    }
    // The music has a single listener for its beats, so this one informs the band's lamps, too.
    void follow_the_beat() {
        scr_music_beat([self = Ref<obj_rhythmgame_event_reroriz>(this)] {
            self->flash();
            if (const Ref<obj_rhythmgame> band = the<obj_rhythmgame>()) band->beat = true;
        });
    }
    void flash() {
        (lastbeat == 0 ? left_beat : right_beat) = 1;
        lastbeat = 1 - lastbeat;
    }
    void draw() override {
        const double y = cameray() + 350;
        draw::sprite(spr_band_sign, 0, camerax() + 100, y, {2 + left_beat, 2 + left_beat, 0, tori_col_a});
        draw::sprite(spr_band_sign, 0, camerax() + 540, y, {-2 - right_beat, 2 + right_beat, 0, tori_col_b});
        left_beat = scr_approach(left_beat, 0, 0.25);
        right_beat = scr_approach(right_beat, 0, 0.25);
    }

private:
    Ref<obj_music_event_reroriz> musicm;
};
