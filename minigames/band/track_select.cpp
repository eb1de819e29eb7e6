// The debug mode's song selection, and its keys.
#include "core/colours.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/keyboard.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "fonts.hpp"
#include "minigames/band/band.hpp"
#include "party/menu/simple_menu.hpp"
#include "pictures/effects.hpp"
#include "pictures/heroes.hpp"
#include "sounds/menu.hpp"

// Titles and heart share this height; with two values the heart would drift away from the chosen
// row.
static constexpr double row_height = 16;

// Compares with the values from before the keys, so only a real change makes a sound. The list
// doesn't wrap around: up on the first song or down on the last leaves song_id alone and stays
// silent.
void obj_rhythmgame::select_track() {
    const int song_before = song_id;
    const bool hard_before = hardmode;
    if (up_p()) song_id = std::max(song_id - 1, 0);
    if (down_p()) song_id = std::min(song_id + 1, song::count - 1);
    if (right_p()) hardmode = true;
    if (left_p()) hardmode = false;
    if (song_id != song_before || hardmode != hard_before) snd_play(snd_menu_move);
}

void obj_rhythmgame::draw_track_select() const {
    const draw::Keep keep;
    const double left = world::view().x + 40, top = world::view().y + 40;
    draw::state().font = fnt_main;
    draw::text(left, top, "TRACK SELECT");
    std::vector<std::string> titles;
    // hardmode is one flag for the whole list, so the suffix goes only to the chosen title.
    for (int i = 0; i < song::count; i++) titles.push_back(fmt::format("{:02} - {}{}", i, songs[i].title, i == song_id && hardmode ? " (Hard)" : ""));
    scr_draw_simple_menu(song_id, left, top + 30, row_height, titles, {.marked = hardmode ? colour::orange : colour::yellow});
    draw::sprite(spr_heart, 0, left - 20, top + 30 + row_height * song_id);
}

// --- Debug keys ------------------------------------------------------------------------------------------------------------------------

void obj_rhythmgame::choose_song() {
    if (!scr_debug() || darud_boss) return;
    // The default while no digit is held. The loop doesn't stop at a match, so of several held
    // digits the highest song wins.
    song_id = song::concert;
    for (int id = song::soundcheck; id < song::count; id++)
        if (tavik_kb_check('0' + id)) song_id = id, debugsong = true;
    if (tavik_kb_check('0')) debugsong = true;
}

void obj_rhythmgame::debug_keys() {
    const Ref<obj_gamecontroller> controller = the<obj_gamecontroller>();
    // The pad counts only while show_debug is on. So select can hide the debug rows here, but it
    // takes the O key to bring them back.
    const auto on_pad = [&](int button) { return show_debug && controller && input::pad_pressed(controller->gamepad_id, button); };
    if (tavik_kb_check_pressed('U')) next_tutorial_step();
    if ((tavik_kb_check_pressed('I') || on_pad(input::face3)) && tutorial == 0) auto_play = auto_play == 1 ? 0 : 1;
    // Keys 1 to 3 give the difficulties 0 to 2, and 4 gives -1.
    for (int take = 0; take < 4; take++)
        if (solo_con == before_solo && tavik_kb_check_pressed('1' + take)) solo_difficulty = take < 3 ? take : -1;
    constexpr int f5 = 116, f6 = 117, minus = 189, equals = 187, left_shift = 160;
    if (tavik_kb_check_pressed('O') || on_pad(input::select)) show_debug = !show_debug;
    if (const int louder = tavik_kb_check_pressed_with_repeat(equals) - tavik_kb_check_pressed_with_repeat(minus)) {
        main_vol = clamp01(main_vol + (tavik_kb_check(left_shift) ? 0.5 : 0.1) * louder);
        // With oneAtATime the second recording stays mute; otherwise a volume change would bring
        // it in over the first.
        main_stems().volume(main_vol, oneAtATime ? 0 : main_vol);
    }
    if (!song_initialized) return;
    if (tavik_kb_check_pressed('P') || on_pad(input::start)) {
        clock.paused = !clock.paused;
        // Both pairs of recordings stop and go on together with the clock, or the song position
        // would run apart from the music.
        for (const Stems* it : {&stems, &solo}) clock.paused ? it->pause() : it->resume();
    }
    if (darud_boss && tavik_kb_check_pressed('V')) auto_play = 1, song_done = true;
    if (tavik_kb_check_pressed('Z')) lines[0] = trackpos;
    if (tavik_kb_check_pressed('X')) lines[1] = trackpos;
    if (tavik_kb_check_pressed(f5)) {  // ends and wins the song
        constexpr double scores[] = {10000, 14500, 18000, 22000, 25000, 28000};
        // A digit held with F5 picks the final points, so 3 gives 18000. Without one the points
        // stay as they are.
        for (int i = 0; i < 6; i++)
            if (tavik_kb_check('1' + i)) points = scores[i];
        fame = max_fame;
        clock.trackpos = track_length;
        notes.clear();
        drums->notes.clear();
        vocals->notes.clear();
        karaoke.scr_rhythmgame_clear_all_lyrics();
        is_silent = true;
        snd_stop_all();
        drums->con = obj_rhythmgame_chart::none;
        performer->sprite = spr_rova_rock_2;
        drums->performer->sprite = spr_daroz_drum;
        vocals->performer->sprite = spr_duzazi_rock_1;
    }
    if (tavik_kb_check_pressed(f6)) {
        fame = 0;
        lose_con = slows_down;
    }
}

void obj_rhythmgame::draw_debug() const {
    const draw::Keep keep;
    draw::state().colour = colour::red;
    for (std::size_t i = 0; i < lines.size(); i++) {
        // A line starts at bottomy when its key is pressed and then moves with the song: 0.5
        // later, at a notespeed of 200, it is 100 lower. A line at 0 counts as unset.
        const double left = x + 250 + 70 * static_cast<double>(i), line_y = bottomy + (trackpos - lines[i]) * notespeed;
        if (lines[i] > 0) draw::rectangle(left, line_y - 1, left + 60, line_y + 1);
    }
    draw::state().font = fnt_main;
    // The list of notes can be empty, so its first note is read only after a test. A trackpos of 5
    // with a meter of 2 shows bar 2.50, counted from 0.
    const std::string rows[] = {fmt::format("track pos: {:.3f} / {:.3f}", trackpos, track_length), fmt::format("fame: {:.0f} / {:.0f}", fame, max_fame),
                                fmt::format("first note: {:.2f}", notes.empty() ? 0 : notes[0].notetime), fmt::format("bar: {:.2f}", trackpos / meter)};
    double row_y = cameray();
    for (const std::string& row : rows) {
        draw::text(camerax(), row_y, row);
        row_y += 30;
    }
}
