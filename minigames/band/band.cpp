/*
 * Runs the stage of the rhythm game: it places the band, loads a song, keeps the chart in time
 * with the recording and clears up afterwards. start_song() sets up begin_song(), which step()
 * advances frame by frame until the stems run and are aligned. From then on play() reads the clock
 * each frame, judges the notes, and ends the song or begins another round. trackpos is the time
 * that the lanes share, and step() hands it to them. reset() empties the charts and leaves no song
 * chosen.
 */
#include "minigames/band/band.hpp"

#include "battle/layers.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "engine/sound/pace.hpp"
#include "flags/minigames.hpp"
#include "flags/plot.hpp"
#include "minigames/band/effects.hpp"
#include "minigames/results.hpp"
#include "pictures/band.hpp"
#include "pictures/heroes.hpp"
#include "rooms/challenges.hpp"

namespace global {
Number band_difficulty = 0;
GLOBALS(band_difficulty)
}  // namespace global

static constexpr Colour lit_floor = rgb(36, 57, 109);

obj_rhythmgame::obj_rhythmgame() {
    y = 960;  // the stage waits below the view
    depth = layer::concert;
}

// --- The band takes its places ----------------------------------------------------------------------------------------------------

Ref<obj_rhythmgame_performer> place_performer(obj_rhythmgame_lane& lane, double x, double y, std::string_view name, Sprite sprite, double pace) {
    const Ref<obj_rhythmgame_performer> performer = make<obj_rhythmgame_performer>(x, y);
    performer->name = name;
    performer->sprite = sprite;
    performer->frame_speed = pace;
    performer->xscale = performer->yscale = 2;
    // Taken from the lane just once, so the lane's own depth must be set before this call.
    performer->depth = lane.depth - 10;
    performer->rhythmer = &lane;
    return performer;
}

void obj_rhythmgame::create() {
    battle = the<obj_band_battle>();
    darud_boss = static_cast<bool>(battle);
    // This has to come before anything is placed, since performers, lanes and effects derive their
    // depth from this one.
    if (darud_boss) depth = layer::show_in_battle;
    replayversion = global::plot >= plot::concert_over && world::room() != room_dw_rhythm_empty && !darud_boss;
    if (replayversion) freeplay = free_play;
    button_swap = scr_buttons_swapped();
    performer = place_performer(*this, 280, 316, "rova", spr_rova_rock_2, 0.5);

    const auto beside = [this](double lane_x, int plays) {
        return make<obj_rhythmgame_chart>(lane_x, y, [&](obj_rhythmgame_chart& lane) {
            lane.instrument = plays;
            lane.depth = depth - 10;
            lane.rhythmgame = this;
        });
    };
    drums = beside(170, part::drums);
    drums->note_color = {hexcolor(0xD1176A), hexcolor(0xEA79C8), hexcolor(0xFFA040)};
    drums->performer = place_performer(*drums, 56, 281, "daroz", spr_daroz_drum, 0.5);
    drums->performer->animspeed = 3;
    vocals = beside(470, part::vocals);
    vocals->note_color = {hexcolor(0x008000), hexcolor(0xB5E61D), hexcolor(0x00FF00)};
    vocals->auto_play = 1;
    vocals->performer = place_performer(*vocals, 486, 304, "duzazi", spr_duzazi_rock_1, 0);
    vocals->performer->loop = true;
    vocals->performer->animspeed = 0.5;
    vocals->performer->mid = spr_duzazi_sing;
    vocals->performer->idle = spr_duzazi_sing_polite_closed;

    effects = make<obj_rhythmgame_effects>(x, y);
    effects->depth = depth - 40;
    musicm = music_events();
    musicm->bpm = 230;
    musicm->loop = false;
    musicm->beat_offset += 230 / 2;
    choose_song();
    if (darud_boss) beginning = begin_segment();
}

void obj_rhythmgame::all_performers(const std::function<void(obj_rhythmgame_performer&)>& tell) const {
    for (const Ref<obj_rhythmgame_performer>& one : {performer, drums->performer, vocals->performer})
        if (one) tell(*one);
}

void obj_rhythmgame::clean_up() {
    if (darud_boss) end_segment();  // the songs belong to the battle
    else if (song_id != song::tutorial) stems.close(), solo.close();
    // The performers go first, as all_performers() reaches two of them through the lanes that are
    // deleted next.
    all_performers([](obj_rhythmgame_performer& it) { it.destroy(); });
    safe_delete(drums);
    safe_delete(vocals);
    safe_delete(effects);
    safe_delete(musicm);
}

// --- A song begins -------------------------------------------------------------------------------------------------------------------

void obj_rhythmgame::light_stage() {
    if (!darud_boss) y = 0;
    bg_con = 1;
    colour = colour::white;
    floor_color = lit_floor;
    all_performers([](obj_rhythmgame_performer& it) { it.silhouette = false; });
    effects->con = obj_rhythmgame_effects::they_play;
}

void obj_rhythmgame::prepare_encore() {
    song_id = song::encore;
    drums->performer->visible = vocals->performer->visible = false;
    light_stage();
    // Loading now sets song_loaded, so begin_song() needn't load when the encore starts.
    scr_rhythmgame_load_song();
}

void obj_rhythmgame::start_song() {
    if (replayversion) {
        hold_player(*this);
        if (!exists<obj_minigame_quit_ui>()) make<obj_minigame_quit_ui>();
    }
    light_stage();
    fade = 1;
    // step() goes no further than select_track() while freeplay is below story, so a final value
    // is needed here for the song to run. The difficulty and leniency below depend on it too.
    if (freeplay < story) freeplay = freeplay == free_play_after_choice ? free_play : story;
    if (freeplay == free_play) difficulty = 5;
    const bool strict = freeplay == free_play && hardmode;
    leniency = strict ? 1 : 1.6;
    bonus = strict ? 10 : 0;
    performance() = {};
    combo = 0;
    clock.looptimer = clock.trackpos = trackpos = 0;
    show_chart = 1;
    if (tutorial == 0) button_alpha = 9;
    if (song_id != song::none) beginning = begin_song();
}

// Starts the song step by step, until its clock runs. From then on, play() takes over.
Sequence obj_rhythmgame::begin_song() {
    constexpr int until_they_can_play = 4;  // frames
    if (!song_loaded) scr_rhythmgame_load_song();
    open_stems();
    co_await frames(until_they_can_play);
    // A negative trackstart is the time left before the song. It rises by one frame's length at a
    // time and stops at exactly 0. Meanwhile play() uses it as the position, so the first notes
    // already approach.
    while (trackstart < 0) {  // the count-in
        co_await frames(1);
        trackstart = std::min(trackstart + audio::frame_duration(), 0.0);
    }
    start_stems();
    co_await frames(1);
    align_stems();
    // Set after the alignment, because from now on play() takes its time from the recording.
    song_initialized = true;
    if (song_id == song::concert && freeplay != free_play) set_story_difficulty();
}

void obj_rhythmgame::scr_rhythmgame_load_song() {
    const Song& next = songs[song_id];
    track1_id = next.track1_id;
    track2_id = next.track2_id;
    oneAtATime = next.oneAtATime;
    bpm = next.bpm;
    notespacing = seconds_a_beat(bpm);
    meter = 4 * notespacing;
    track_length = next.track_length;
    notespeed = next.notespeed;
    loop = song_id == song::tutorial || darud_boss;
    const bool with_intro = song_id == song::concert ? !debugsong : song_id == song::encore && world::room() != room_dw_rhythm;
    // The tutorial and the host's song outside a battle get a count-in of one bar: at 120 beats a
    // minute, 4 * 0.5 = 2 seconds, so trackstart is -2. In a battle trackstart keeps the value it
    // already has.
    if (song_id == song::tutorial || (song_id == song::host_battle && !darud_boss)) trackstart = -meter;
    else if (!darud_boss) trackstart = with_intro ? 0 : next.begins;

    scr_rhythmgame_notechart(song_id);
    if (tutorial > 0)
        for (Note& note : notes) note.pass_over();
    musicm->bpm = bpm;
    musicm->beat_offset += bpm / 2;
    for (const Ref<obj_rhythmgame_chart>& lane : {drums, vocals}) {
        lane->scr_rhythmgame_notechart(song_id);
        lane->bpm = bpm;
        lane->notespacing = notespacing;
        lane->meter = meter;
        lane->loop = loop;
    }
    karaoke.scr_rhythmgame_notechart_lyrics(song_id);
    if (darud_boss) {
        const Notes& sung = vocals->notes;
        // She claps if she has nothing to sing, or if her first note lies before this part of the
        // chart or more than two bars into it.
        if (sung.empty() || sung[0].notetime < chart_start || sung[0].notetime > chart_start + 2 * meter) vocals->performer->sprite = spr_duzazi_sing_clap;
        // Shares 80 out among the notes, so 40 notes give 2 each. An empty chart counts as one
        // note, to avoid a division by zero.
        fame_mul = 80.0 / static_cast<double>(std::max<std::size_t>(1, notes.size()));
        if (speed_modifier <= 2) button_alpha = 5;
    }
    scr_rhythmgame_load_events();
    notespeed = round_to_multiple(notespeed * speed_modifier, 30);
    song_loaded = true;

    clock.track_length = track_length;
    clock.meter = meter;
    clock.loop = loop;
    clock.slows_down = song_id == song::encore;
    clock.in_battle = darud_boss;
}

void obj_rhythmgame::open_stems() {
    stems.open(track1_id, track2_id);
    if (tutorial > 0 && snd_is_playing(global::currentsong[1])) {  // the room already plays this tune
        stems.track1 = global::currentsong[0];
        stems.track1_instance = global::currentsong[1];
        // The song joins the room's tune where it is now, which also replaces the count-in that
        // loading had set.
        trackstart = clock.trackpos = audio::position(stems.track1_instance);
    }
    if (song_id == song::concert) solo.open(track1_id, track2_id);
    // A length of 0 or less means that the recording decides, and that is known only once the stem
    // is open. The clock received its copy during loading, so it has to be told again.
    if (track_length <= 0) clock.track_length = track_length = drums->track_length = vocals->track_length = audio::length(stems.track1);
}

void obj_rhythmgame::start_stems() {
    if (tutorial > 0 && stems.track1_instance) {
        // The first stem is already running in the room, so just the second is started, and it
        // stays silent.
        stems.track2_instance = mus_loop(stems.track2);
        stems.volume(main_vol, 0);
    } else {
        stems.start(loop);
    }
    // The solo stems run along silently from the start, so that they are in place when a solo
    // needs them.
    if (song_id == song::concert) solo.start(false), solo.volume(0, 0);
}

// Moves all stems to the song's start, or to the position of a tune that the room already plays. This only works a frame after their start.
void obj_rhythmgame::align_stems() {
    if (tutorial > 0) {
        clock.trackpos = audio::position(stems.track1_instance);
        audio::seek(stems.track2_instance, clock.trackpos);
        stems.volume(main_vol, 0);
    } else {
        if (trackstart > 0) {
            stems.seek(trackstart);
            if (song_id == song::concert) solo.seek(trackstart);
        }
        stems.volume(oneAtATime ? 0 : main_vol, main_vol);
    }
    clock.trackpos = audio::position(stems.track1_instance);
    // Fills the whole history, so that no position from an earlier song is left for a reload to
    // return to.
    clock.remtrackpos.fill(clock.trackpos);
    musicm->track1_instance = stems.track1_instance;
}

// After several failures the concert becomes easier.
void obj_rhythmgame::set_story_difficulty() {
    const double failures = global::flag[flag_band_losses];
    // Fewer than three failures give 5, three give 3, four give 2, and five or more give 1.
    difficulty = failures >= 5 ? 1 : failures >= 4 ? 2 : failures >= 3 ? 3 : 5;
}

// --- A frame -------------------------------------------------------------------------------------------------------------------------------

void obj_rhythmgame::slide_lanes() {
    // A full slide takes 20 frames, or 5 during rapid fire.
    const double pace = darud_boss && battle && battle->rapid_fire ? 0.2 : 0.05;
    if (tutorial != tutorial_step::how_to_play && tutorial != tutorial_step::notes_come) chart_lerp = scr_approach(chart_lerp, show_chart, pace);
    // In the tutorial the other lanes slide by themselves, since the player's lane is held still
    // during two of the steps. Otherwise they move together.
    kchart_lerp = tutorial > 0 ? scr_approach(kchart_lerp, show_chart, 0.05) : chart_lerp;
    chart_ease = scr_ease_out(chart_lerp, ease::quad);
    kchart_ease = scr_ease_out(kchart_lerp, ease::quad);
}

void obj_rhythmgame::step() {
    if (freeplay < story) return select_track();
    slide_lanes();
    if (scr_debug()) debug_keys();
    beginning.step();
    // Read after beginning.step(), which moves trackstart and may set song_initialized, so play()
    // acts on this frame's state.
    const bool is_counted_in = trackstart < 0;
    if (song_initialized || is_counted_in) play();
    drums->trackpos = vocals->trackpos = trackpos;
}

void obj_rhythmgame::play() {
    clock.losing = lose_con != plays_on;
    clock.song_done = song_done;
    if (!song_initialized) clock.trackpos = trackstart;
    else if (!keep_time()) return;
    if (song_id == song::concert && song_initialized) play_solo();
    clock.remember();
    trackpos = clock.trackpos;
    judge();
    lose();
    // In a battle chart_end decides, not the length of the track. looptimer is added because
    // trackpos alone starts over with each loop.
    if (darud_boss && !song_done && clock.looptimer + trackpos >= chart_end) {
        song_done = true;
        stems.volume(main_vol, 0, 30);
    }
    if (clock.has_looped()) begin_next_round();
    else if (!darud_boss) end_song();
}

// Returns false if the recording has broken off, and is opened again.
bool obj_rhythmgame::keep_time() {
    // The seek that emergency_reload() had to put off, since it works only a frame after the
    // start. It comes before the test below, which would otherwise look at stems that are still at
    // their beginning.
    if (reloading) {
        stems.seek(clock.remtrackpos[0]);
        if (song_id == song::concert) solo.seek(clock.remtrackpos[0]);
        reloading = false;
    }
    if (!is_silent && clock.has_broken_off(stems.is_heard())) {
        constexpr double got_further = 1;  // seconds that it has to play after a reload; otherwise the song goes on without it
        // After a reload at 40 seconds, a break before 41 makes the song go on without sound,
        // timed by the frames alone. A break at 50 leads to another reload. A negative reloaded_at
        // means that there was none.
        is_silent = reloaded_at >= 0 && clock.trackpos < reloaded_at + got_further;
        if (!is_silent) {
            emergency_reload();
            return false;
        }
    }
    const double seconds = audio::frame_duration();
    if (is_silent) clock.pass_by_itself(seconds);
    else clock.follow(audio::position(main_stems().track1_instance), seconds * (song_id == song::encore ? pitch : 1));

    // The encore slows down from pitch 1 at 12 seconds to 0.1 at 15.25, and is at 0.55 halfway, at
    // 13.625. Other songs climb back to 1 by 0.025 a frame, so it takes 40 frames after a reload,
    // but not while the player is losing.
    if (song_id == song::encore) set_pitch(remap_clamped(12, 15.25, 1, 0.1, clock.trackpos));
    else if (!same(pitch, 1) && lose_con == plays_on) set_pitch(scr_approach(pitch, 1, 0.025));
    return true;
}

void obj_rhythmgame::set_pitch(double now) {
    pitch = now;
    stems.pitch(pitch);
    if (song_id == song::concert) solo.pitch(pitch);
}

void obj_rhythmgame::emergency_reload() {
    clock.remtrackpos[0] = reloaded_at = clock.trackpos;
    stems.close();
    solo.close();
    stems.open(track1_id, track2_id);
    stems.start(loop);
    // Restores the balance from before the break: during a solo both of these stems are silent and
    // the second solo stem is heard instead.
    stems.volume(plays_solo || oneAtATime ? 0 : main_vol, plays_solo ? 0 : main_vol);
    if (song_id == song::concert) {
        solo.open(track1_id, track2_id);
        solo.start(false);
        solo.volume(0, plays_solo ? main_vol : 0);
    }
    // The new stems stand at their beginning until keep_time() moves them in the next frame, so
    // they are held at pitch 0 until then.
    set_pitch(0);
    reloading = true;
    // The old instances are closed, so whoever keeps a copy needs the new ones: the music events
    // here, and the battle below.
    musicm->track1_instance = stems.track1_instance;
    if (darud_boss && battle) battle->music = {stems.track1, stems.track1_instance, stems.track2, stems.track2_instance};
}

void obj_rhythmgame::begin_next_round() {
    remember_last_scores();
    notes.minnote = 0;
    if (tutorial != tutorial_step::how_to_play)
        for (Note& note : notes) {
            if (note.notetime < loop_start) continue;
            // The first note at or after loop_start clears it, so that note and those behind it in
            // the list are revived. With a loop_start of 8, a note at 4 is left out this time but
            // returns in the next round.
            loop_start = 0;
            note.revive(tutorial < tutorial_step::rova_is_out);
        }
    drums->begin_next_round();
    vocals->begin_next_round();
}

void obj_rhythmgame::end_song() {
    // A song ends when it is lost, or when it has reached its length and doesn't loop. song_done
    // keeps the result from being taken twice.
    if (song_done || !song_initialized || (trackpos < track_length && lose_con != is_lost) || (loop && lose_con != is_lost)) return;
    if (replayversion || (song_id == song::concert && freeplay != free_play)) global::flag[flag_challenge_points] = points;
    game_won = fame > 0 && lose_con == plays_on;
    song_done = true;
    destroy_all<obj_minigame_quit_ui>();
}

// --- After a song ------------------------------------------------------------------------------------------------------------------------------

void obj_rhythmgame::reset() {
    if (!replayversion) fame = BandPerformance().fame, combo = miss = 0;  // a replay still shows its results; the score slides away with the lanes
    playback() = {};
    darud_boss = loop = false;
    // A negative value goes back to 0, while a lane that plays by itself keeps doing so.
    auto_play = std::max(auto_play, 0);
    brightness = fade = 1;
    invc = 1;
    missnotecon = nothing_missed;
    notes.clear();
    hold_end = {};
    karaoke.scr_rhythmgame_clear_all_lyrics();
    performer->sprite = spr_rova_rock_2;
    performer->shakeamt = 0;
    for (const Ref<obj_rhythmgame_chart>& lane : {drums, vocals}) {
        lane->notes.clear();
        lane->combo = 0;
        lane->fade = 1;
        lane->hold_end = {};
    }
    drums->con = obj_rhythmgame_chart::none;
    drums->performer->sprite = spr_daroz_drum;
    vocals->performer->sprite = spr_duzazi_rock_1;
    musicm->scr_music_event_clear();
    musicm->track1_instance = {};
    musicm->trackpos = 0;
    // Sounds are left alone after the tutorial, whose first stem may be the room's own music.
    if (song_id != song::tutorial) snd_free_all();

    song_id = song::none;
    trackpos = startoffset = 0;
    track_length = 999999;  // no song can end now
    bpm = 230;
    notespacing = seconds_a_beat(bpm);
    meter = 4 * notespacing;
}
