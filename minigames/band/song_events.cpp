// The events on the stage during each song.
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/view.hpp"
#include "flags/minigames.hpp"
#include "flags/plot.hpp"
#include "minigames/band/band.hpp"
#include "pictures/band.hpp"
#include "pictures/heroes.hpp"
#include "show/quiz/balloon.hpp"

using Performer = obj_rhythmgame_performer;
using Lane = obj_rhythmgame_chart;

// Changes a musician's sprite at a time in the song.
static void pose(double time, const Ref<Performer>& who, Sprite sprite, double parts = 4) { scr_music_event_add(time, who, &Performer::sprite, sprite, parts); }
// Sets how Daroz drums from then on, until another event changes it.
void obj_rhythmgame::drumming(double time, int how) const { scr_music_event_add(time, drums, &Lane::con, how); }
// A single strike: the lane clears mash_hit as soon as it has struck.
void obj_rhythmgame::one_hit(double time, int drum, double parts) const { scr_music_event_add(time, drums, &Lane::mash_hit, drum, parts); }

void obj_rhythmgame::scr_rhythmgame_load_events() {
    const Ref<Performer> rova = performer, daroz = drums->performer, duzazi = vocals->performer;
    if (song_id == song::concert) add_concert_events(rova, daroz, duzazi);
    else if (song_id == song::soundcheck) add_soundcheck_events(rova, daroz, duzazi);
    else if (song_id == song::host_battle) add_host_battle_events(duzazi);
    else if (song_id == song::encore) pose(trackstart + 1.5 * meter, rova, spr_rova_guitar_ready);
    else {
        // In the remaining songs the drums follow their notes, and the three musicians get ready
        // half a bar apart.
        drums->auto_play = 1;
        pose(trackstart + 0.5 * meter, daroz, spr_daroz_drum_ready);
        pose(trackstart + meter, duzazi, spr_duzazi_rock_1, 1);
        pose(trackstart + 1.5 * meter, rova, spr_rova_guitar_ready);
    }
    scr_music_beat([band = Ref<obj_rhythmgame>(this)] { band->beat = true; });
}

// Daroz announces a solo. It costs the band its popularity.
static void announce_solo() {
    constexpr Text drum_solo = {"DRUM SOLO!!/%", "concert_drum_solo"};
    const Ref<obj_ch3_ballcon> it = say_in_balloon(drum_solo(), obj_ch3_ballcon::daroz, 50);
    setxy(it, camerax() + 140, cameray() + 376);
}

void obj_rhythmgame::add_concert_events(const Ref<Performer>& rova, const Ref<Performer>& daroz, const Ref<Performer>& duzazi) {
    const double first_drum = 16.7;
    // Counts bars back from the first drum, so the whole opening moves with first_drum. With a bar
    // of 1 second, before(4) would be 12.7.
    const auto before = [&](double bars) { return first_drum - bars * meter; };
    pose(before(6), daroz, spr_daroz_drum_ready);
    pose(before(5.75), rova, spr_rova_guitar_ready);
    pose(before(5.5), duzazi, duzazi->idle);
    scr_music_event_add(before(5), drums, &Lane::target_brightness, 0.75);
    scr_music_event_add(before(5), vocals, &Lane::target_brightness, 0.75);
    one_hit(before(4), Lane::right);  // Daroz begins too early
    pose(before(4), duzazi, spr_duzazi_rock_surprise);
    // Set while the events are loaded, not when the fright comes, so loading them again doesn't
    // add it twice. The sound check sets it, too, which spares a later concert of the same band.
    if (!spooked && global::plot < plot::concert_over && global::flag[flag_band_losses] == 0) {
        scr_music_event_add(before(4), duzazi, &Performer::shakeamt, 10);
        spooked = true;
    }
    if (freeplay != free_play) add_music_event(before(4), 16, announce_solo);
    // After the early hit, Daroz goes on with the left drum in a steady run.
    drumming(before(4) + 0.24, Lane::left);
    // A value just below 1 starts the fade: the lane's step() then takes 0.02 per frame, so
    // silence comes after about 49 frames. From here the drums score no notes.
    scr_music_event_add(before(4) + 2, drums, &Lane::fade, 0.98, unsnapped);  // the drums fade out
    pose(38, duzazi, spr_duzazi_rock_1, 1);
    // The steady drumming has to stop first, or it would overwrite mash_hit and blur the four
    // single hits that follow.
    drumming(39, Lane::none);
    one_hit(39.12, Lane::middle);
    one_hit(39.24, Lane::left);
    one_hit(39.36, Lane::left);
    one_hit(39.48, Lane::right);
    drumming(39.72, Lane::right);
    // One bar ahead of 98.09, Daroz changes to striking left and right in turn.
    drumming(98.09 - meter, Lane::both);
    // Switched off again at 149.75.
    scr_music_event_add(134.5, this, &obj_rhythmgame::smooth, true);
    pose(134.5, duzazi, spr_duzazi_rock_1, 1);
    scr_music_event_add(149.75, this, &obj_rhythmgame::smooth, false);
}

void obj_rhythmgame::add_soundcheck_events(const Ref<Performer>& rova, const Ref<Performer>& daroz, const Ref<Performer>& duzazi) {
    drums->auto_play = 1;
    // A slow animation at first; at 14.3 it changes to full speed along with the outburst.
    daroz->frame_speed = 0.25;
    spooked = true;
    pose(0.5 * meter, daroz, spr_daroz_drum);
    scr_music_event_add(0.5 * meter, daroz, &Performer::frame, 1);
    pose(meter, duzazi, spr_duzazi_rock_1, 1);
    pose(1.5 * meter, rova, spr_rova_guitar_ready);
    // At a fade of 1 the lane begins to score its notes.
    scr_music_event_add(2 * meter, drums, &Lane::fade, 1, unsnapped);
    pose(11, daroz, spr_daroz_drum_ready);
    scr_music_event_add(14.3, daroz, &Performer::frame_speed, 1);
    pose(14.3, duzazi, spr_duzazi_rock_surprise);
    // The shake dies down by itself in five frames, with offsets of 10, -8, 6, -4 and 2 pixels.
    scr_music_event_add(14.3, duzazi, &Performer::shakeamt, 10);
    // The random strikes need this: with auto_play at 1 the lane passes over mash_hit.
    scr_music_event_add(14.3, drums, &Lane::auto_play, 0);
    drumming(14.3, Lane::anything);
    // Ends the misses at once, since strikes count against the band at full fade. The drumming
    // itself goes on until 22.6.
    scr_music_event_add(20.3, drums, &Lane::fade, 0.98, unsnapped);
    one_hit(22.6, Lane::left, 4);
    drumming(22.6, Lane::none);
    pose(23.5, daroz, spr_daroz_drum_ready);
    pose(24, daroz, spr_daroz_drum);
}

void obj_rhythmgame::add_host_battle_events(const Ref<Performer>& duzazi) const {
    drums->auto_play = 1;
    constexpr double last_word = 158.92, breath_at = 162.16, sings_again = 165.4;
    // The events are added if the last word lies within this segment. A segment from 100 to 110
    // seconds has none of them.
    if (chart_start > last_word || chart_end < last_word) return;
    // Both sprites change together, because the lane switches to mid when a note begins and to
    // idle when it ends.
    const auto sings = [&](double time, Sprite mid, Sprite idle) {
        scr_music_event_add(time, duzazi, &Performer::mid, mid);
        scr_music_event_add(time, duzazi, &Performer::idle, idle);
    };
    sings(last_word, spr_duzazi_sing_loud, spr_duzazi_sing_clap);
    // Two animation cycles per beat while the word is held, and back to one at the breath.
    scr_music_event_add(last_word, duzazi, &Performer::animspeed, 2);
    pose(last_word, duzazi, spr_duzazi_sing_loud);
    pose(breath_at, duzazi, spr_duzazi_sing_clap);
    scr_music_event_add(breath_at, duzazi, &Performer::shakeamt, 10);
    scr_music_event_add(breath_at, duzazi, &Performer::animspeed, 1);
    // The sprites are read now, while the events are being added, so this restores the ones from
    // before the last word.
    sings(sings_again, duzazi->mid, duzazi->idle);
    pose(sings_again, duzazi, spr_duzazi_rock_1);
}
