#include "minigames/band/editor/editor.hpp"

#include "core/colours.hpp"
#include "core/controls.hpp"
#include "core/held.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/storage.hpp"
#include "minigames/band/beats.hpp"
#include "minigames/band/song.hpp"
#include "pictures/heroes.hpp"
#include "sounds/band.hpp"
#include "sounds/menu.hpp"

static constexpr std::string_view names[] = {"karaoke", "practice", "darud", "tutorial", "board4", "brashbuster_boss", "vapor"};
static constexpr std::string_view parts[] = {"lead", "drums", "vocals"};
static_assert(std::size(names) == song::count);

static bool write(const std::string& name, const std::string& text) {
    const FileHandle out = ossafe_file_text_open_write(name);
    ossafe_file_text_write_string(out, text);
    const std::string trouble = ossafe_file_text_close(out);
    if (!trouble.empty()) note("{}: {}", name, trouble);
    return trouble.empty();
}

obj_rhythmgame_editor::obj_rhythmgame_editor() {
    depth = layer::behind_all_boxes;
    bottomy = 270;
    auto_play = 1;
}

void obj_rhythmgame_editor::create() {
    hold_player(*this);
    band = {place_performer(*this, 220, 300, "rova", spr_rova_rock_1, 1 / 6.0), place_performer(*this, 120, 300, "daroz", spr_daroz_drum_play, 0),
            place_performer(*this, 420, 300, "duzazi", spr_duzazi_sing_clap, 0)};
    band[1]->loop = band[2]->loop = true;
    band[1]->animspeed = 3;
    band[2]->animspeed = 0.5;
}

void obj_rhythmgame_editor::clean_up() {
    if (chart.changesmade) write(file("_autosave"), chart.scr_rhythmgame_editor_save());
    stems.close();
    free_player(*this);
}

// --- Which song ---------------------------------------------------------------------------------------------------------------

void obj_rhythmgame_editor::choose_song() {
    if (up_p()) song_id = std::max(song_id - 1, 0);
    if (down_p()) song_id = std::min(song_id + 1, song::count - 1);
    if (left_p()) instrument = instrument == part::vocals ? part::lead : part::drums;  // order in the menu: drums, guitar, voice
    if (right_p()) instrument = instrument == part::drums ? part::lead : part::vocals;
    if (up_p() || down_p() || left_p() || right_p()) snd_play(snd_menu_move);
    if (button1_p()) open_chart();
}

void obj_rhythmgame_editor::open_chart() {
    static constexpr std::array<Colour, 3> colours[] = {{rgb(0, 128, 128), rgb(0, 162, 232), colour::orange},
                                                        {rgb(209, 23, 106), rgb(234, 121, 200), colour::orange},
                                                        {colour::green, rgb(181, 230, 29), colour::lime}};
    song_menu = false;
    note_color = colours[instrument];
    const Song& chosen = songs[song_id];
    bpm = chosen.bpm;
    notespacing = seconds_a_beat(bpm);
    meter = 4 * notespacing;
    track_length = chosen.track_length;
    notespeed = chosen.notespeed;
    chart.has_chords = instrument == part::drums;
    if (!load_chart(file())) take_built_in_chart();
    stems.open(std::string(chosen.track1_id), std::string(chosen.track2_id));
    if (track_length <= 0) track_length = audio::length(stems.track1);
}

void obj_rhythmgame_editor::take_built_in_chart() {
    chart.scr_rhythmgame_clear_notes();
    from_file = false;
    const auto take = [this](std::span<const ChartNote> some) {
        for (const ChartNote& it : some) notes.scr_rhythmgame_addnote(it);
    };
    take(charts::of(song_id, static_cast<Part>(instrument)));
    if (song_id != song::concert || instrument != part::lead) return;
    for (int solo = 0; solo < 3; solo++) take(charts::solo(solo));
    take(charts::finale());
}

// --- Files --------------------------------------------------------------------------------------------------------------------

std::string obj_rhythmgame_editor::file(std::string_view what) const {
    std::string name = "music_timing";  // the concert's lead has no suffix
    if (song_id != song::concert) name += fmt::format("_{}", names[song_id]);
    if (instrument != part::lead) name += fmt::format("_{}", parts[instrument]);
    return fmt::format("{}{}.txt", name, what);
}

// Saves the chart as one text for the editor, and as the game's own files. The concert's lead is divided at its solos.
bool obj_rhythmgame_editor::save_chart() {
    bool is_safe = write(file(), chart.scr_rhythmgame_editor_save());
    if (song_id != song::concert || instrument != part::lead) {
        is_safe &= write(fmt::format("{}_{}.chart", names[song_id], parts[instrument]), chart.text_between(0, HUGE_VAL));
    } else {
        static constexpr std::string_view pieces[] = {"lead", "solo_easy", "solo_medium", "solo_hard", "finale"};
        const std::array<double, 4> marks = solo_marks();
        for (std::size_t i = 0; i < std::size(pieces); i++)
            is_safe &=
                write(fmt::format("karaoke_{}.chart", pieces[i]), chart.text_between(i == 0 ? 0 : marks[i - 1], i == marks.size() ? HUGE_VAL : marks[i]));
    }
    from_file = is_safe;
    chart.changesmade = !is_safe;
    return is_safe;
}

bool obj_rhythmgame_editor::load_chart(const std::string& name) {
    const FileHandle in = ossafe_file_text_open_read(name);
    if (!in) return false;
    std::string text;
    while (!ossafe_file_text_eof(in)) text += ossafe_file_text_readln(in) + "\n";
    ossafe_file_text_close(in);
    chart.scr_rhythmgame_editor_load(text);
    from_file = true;
    return true;
}

// --- The song runs ------------------------------------------------------------------------------------------------------------

void obj_rhythmgame_editor::go_to(double seconds) {
    trackpos = std::clamp(seconds, 0.0, track_length);
    stems.seek(trackpos);
    chart.scr_rhythmgame_editor_note_refresh(trackpos);
    hold_end = {};
}

void obj_rhythmgame_editor::hear_guitar(bool heard) {
    constexpr double below_the_guitar = 0.75;
    stems.volume(!songs[song_id].oneAtATime ? below_the_guitar : heard ? 0 : 1, heard ? 1 : 0);
}

void obj_rhythmgame_editor::toggle_pause() {
    paused = !paused;
    if (!paused) {
        if (instrument == part::lead) hear_guitar(true);
        return stems.resume();
    }
    stems.pause();
    for (std::size_t k = 0; k < hold_end.size(); k++)
        if (hold_end[k] > 0) end_hold(k);
    hold_score = 0;
    if (rem_mode && rem_pos > 0) go_to(rem_pos);
}

void obj_rhythmgame_editor::end_hold(std::size_t k) {
    if (trackpos >= hold_start[k]) {
        total_score += std::floor((std::min(hold_end[k], trackpos) - hold_start[k]) / meter * 40) * 10 + 50;
        score_scale = 4;
        light_up(k);
    }
    hold_end[k] = 0;
}

void obj_rhythmgame_editor::light_up(std::size_t k) {
    if (instrument == part::vocals) note_hit_timer = {};  // one voice, one column
    note_hit_timer[k] = 5;
}

void obj_rhythmgame_editor::play_on() {
    const double before = trackpos;
    trackpos = audio::position(stems.track1_instance);
    if (trackpos < before) chart.scr_rhythmgame_editor_note_refresh(trackpos);  // the song has started again
    if (song_id == song::encore) stems.pitch(remap_clamped(4, 7.25, 1, 0.05, trackpos));
    std::shift_right(remtrackpos.begin(), remtrackpos.end(), 1);
    remtrackpos[0] = trackpos;

    const bool pressed[] = {button1_p(), button2_p(), button3_p()}, is_held[] = {button1_h(), button2_h(), button3_h()};
    hold_score = 0;
    for (int lane = 0; lane < lanes(); lane++) {
        const std::size_t k = static_cast<std::size_t>(lane);
        pressedtimer[k]++;
        buffer[k]--;
        if (pressed[k]) {
            band[0]->sprite = std::array{spr_rova_guitar, spr_rova_guitar_high, spr_rova_guitar_high_hold}[k];
            band[0]->strike();
        }
        if (hold_end[k] > 0 && (hold_end[k] < trackpos || (!is_held[k] && auto_play == 0))) {
            end_hold(k);
        } else if (hold_end[k] > 0 && trackpos >= hold_start[k]) {
            hold_score += std::floor((trackpos - hold_start[k]) / meter * 400);
            if (score_scale < 2.5) score_scale += 0.4;
            if (note_hit_timer[k] <= 1) note_hit_timer[k] = 3;
        }
        if (pressed[k] && buffer[k] <= 0) {
            light_up(k);
            pressedtimer[k] = 0;
            buffer[k] = 2;
        }
        judge(lane);
    }
    for (; notes.minnote < notes.size() && notes[notes.minnote].notetime < trackpos - late; notes.minnote++) notes[notes.minnote].notealive = false;
}

void obj_rhythmgame_editor::judge(int lane) {
    constexpr int press_lives = 2;  // frames
    const std::size_t k = static_cast<std::size_t>(lane);
    if (pressedtimer[k] > press_lives && auto_play == 0) return;
    const double a_frame = (trackpos - remtrackpos[3]) / 3;
    for (std::size_t i = notes.minnote; i < notes.size() && notes[i].notetime <= trackpos + late; i++) {
        Note& it = notes[i];
        if (it.notetype != lane || !it.notealive || it.notetime < trackpos - late) continue;
        if (auto_play == 1 && it.notetime > trackpos + a_frame) return;
        const double apart = std::abs(it.notetime - trackpos);
        it.notescore = auto_play == 1 || apart < 1.6 * a_frame ? 100 : apart < 2.4 * a_frame ? 60 : 40;
        it.notealive = false;
        total_score += it.notescore;
        score_scale = std::min(4.0, score_scale + it.notescore / 100);
        note_streak++;
        light_up(k);
        pressedtimer[k] = press_lives + 2;
        if (it.notescore < 100) snd_play(snd_guitar_strum1);
        if (it.is_held()) hold_start[k] = it.notetime, hold_end[k] = it.noteend;
        if (instrument != part::lead) continue;
        hear_guitar(true);
        if (it.noteanim) band[0]->sprite = lane == 1 ? spr_rova_guitar_high_hold : spr_rova_guitar_high;
        else band[0]->sprite = lane == 1 ? spr_rova_guitar_high : spr_rova_guitar;
        band[0]->strike();
    }
}

void obj_rhythmgame_editor::step() {
    if (song_menu) return choose_song();
    loadsong = std::min(loadsong + 1, starts_at);
    if (loadsong == starts_at - 1) {
        stems.start(true);
        hear_guitar(true);
        go_to(songs[song_id].begins);
    }
    if (loadsong < starts_at) return;
    if (!paused) play_on();
    for (double& flash : note_hit_timer) flash = std::max(0.0, flash - 1);
    score_scale = std::max(2.0, score_scale - 0.2);
    read_keys();
    read_mouse();
    changesmade = chart.changesmade;
    note_count = static_cast<int>(notes.size());
}
