// Some seconds of the band's game within the host's battle, to the battle's own music.
#include "core/numbers.hpp"
#include "minigames/band/band.hpp"
#include "minigames/band/beats.hpp"
#include "pictures/heroes.hpp"

// The order matters: choose_segment() picks the song and trackstart, and join_battle_music() uses
// trackstart. The second stem is sought again one frame later, at the clock's position by then.
Sequence obj_rhythmgame::begin_segment() {
    choose_segment();
    light_stage();
    show_chart = 1;
    scr_rhythmgame_load_song();
    join_battle_music();
    song_initialized = true;
    co_await frames(1);  // only then can the guitar's track be moved to the song's position
    audio::seek(stems.track2_instance, clock.trackpos);
}

void obj_rhythmgame::choose_segment() {
    constexpr double two_beats = 0.5;  // parts of a beat
    const Song& song = songs[song::host_battle];
    speed_modifier = battle->speed_modifier;
    boss_delay = battle->rapid_fire ? 17 : 45;
    const bool plays = snd_is_playing(battle->music[1]);
    // If the battle's music plays, the segment begins where it is now. Otherwise it begins at a
    // random point in the first 82.5 seconds.
    trackstart = plays ? audio::position(battle->music[1]) : chance::below(82.5);
    track_length = song.track_length;
    // The delay is in frames, 30 to a second: 45 frames put the first note at least 1.5 seconds
    // after trackstart.
    chart_start = scr_ceil_to_beat(trackstart + boss_delay / 30.0, song.bpm, two_beats);
    chart_end = trackstart + scr_floor_to_beat((battle->turn_length - 30) / 30.0, song.bpm, two_beats);
    song_id = song::host_battle;
    difficulty = 1;
    performer->sprite = spr_rova_guitar_ready;
    for (const Ref<obj_rhythmgame_chart>& lane : {drums, vocals}) {
        lane->target_brightness = 0.75;
        // At a higher speed the lanes are dimmed at once, instead of step by step in
        // light_lanes().
        if (speed_modifier > 2) lane->brightness = 0.75;
        lane->auto_play = 1;
    }
    drums->performer->sprite = spr_daroz_drum_ready;
    vocals->performer->sprite = spr_duzazi_sing_polite_closed;
}

void obj_rhythmgame::join_battle_music() {
    std::array<Sound, 4>& music = battle->music;
    if (!snd_is_playing(music[1])) {
        music[0] = snd_init(track1_id);
        music[1] = mus_loop(music[0]);
        audio::seek(music[1], trackstart);
        // An empty handle makes the next block start the second stem again, so that both begin
        // together.
        music[3] = {};
    }
    if (!snd_is_playing(music[3])) {
        music[2] = snd_init(track2_id);
        music[3] = mus_loop(music[2]);
        audio::seek(music[3], audio::position(music[1]));
    }
    stems = {music[0], music[2], music[1], music[3]};
    mus_volume(stems.track1_instance, 0.9 * main_vol, 60);
    mus_volume(stems.track2_instance, 0);
    musicm->loop = true;
    musicm->track1_instance = stems.track1_instance;
    clock.trackpos = stems.is_heard() ? audio::position(stems.track1_instance) : trackstart;
    // Without this, the first averagetimeunit would count the way from the old positions to this
    // one as elapsed time.
    clock.remtrackpos.fill(clock.trackpos);
}

void obj_rhythmgame::end_segment() {
    if (!battle) return;
    stems.volume(1, 0);
    stems.pitch(1);  // a song that was reopened near the end is still slow
    battle->band_finished(hurt_counter == 0);
}
