// Tests the foundations of the band's game: a clock that follows a song at any frame rate, the part of a chart that is played,
// and the positions of a sung line's syllables.
#include <doctest/doctest.h>

#include <filesystem>

#include "core/controls.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "minigames/band/band.hpp"
#include "minigames/band/beats.hpp"
#include "minigames/band/karaoke.hpp"
#include "minigames/band/music_events.hpp"
#include "minigames/band/notes.hpp"
#include "minigames/band/song_clock.hpp"
#include "spare/show.hpp"
#include "tests/frame.hpp"
#include "tests/media.hpp"

static constexpr double frame = 1 / 30.0;

// Makes a clock that is already at a position. The remembered positions are filled with the same
// value, so that the first frame isn't compared with a song at 0.
static SongClock playing(double at, double length = 100) {
    SongClock clock;
    clock.track_length = length;
    clock.meter = 2;
    clock.trackpos = at;
    clock.remtrackpos.fill(at);
    return clock;
}

TEST_CASE("the song's clock runs evenly, even if the position is reported only every second frame") {
    SongClock clock = playing(10);
    double heard = 10;
    for (int i = 1; i <= 60; i++) {
        // In odd frames the reported position is one frame behind the true one, and in even frames
        // it catches up by two. The clock may not advance by more than 2.1 frames at once or stray
        // 1.6 frames, about 53 ms, from the even line.
        if (i % 2 == 0) heard += 2 * frame;
        const double before = clock.trackpos;
        clock.follow(heard, frame);
        clock.remember();
        CHECK(clock.trackpos - before < 2.1 * frame);
        CHECK(std::abs(clock.trackpos - (10 + i * frame)) < 1.6 * frame);
    }
}

// The song consists of two clicks per second. Their place in the mix tells the song's true position.
TEST_CASE("the clock stays within 5 ms of what is heard, also at twenty frames per second") {
    constexpr double song_length = 20, click_interval = 0.5;
    const TestFolder folder;
    std::vector<float> clicks(static_cast<std::size_t>(song_length * media::rate) * 2);
    // The samples are interleaved, so i / 2 is the place in time. Each half second begins with 40
    // loud samples on both channels, which puts the clicks at exact multiples of 0.5 s.
    for (std::size_t i = 0; i < clicks.size(); i++) clicks[i] = i / 2 % (media::rate / 2) < 40 ? 0.8f : 0;
    media::write(folder / "mus/clicks.ogg", clicks);
    REQUIRE(audio::open(audio::Device::memory, folder));
    const Sound song = audio::play(audio::open_stream("clicks.ogg"));

    SongClock clock = playing(0, song_length);
    double silence = 1, worst = 0, last_click = -1;
    while (clock.trackpos < song_length - 1) {
        // Between 5 and 12 seconds the frames last 1/20 s, so the test also covers the change from
        // one rate to the other and back.
        const double seconds = clock.trackpos > 5 && clock.trackpos < 12 ? 1 / 20.0 : frame;
        const double before = clock.trackpos;
        audio::frame(seconds);
        std::size_t count = 0;
        const float* mix = audio::last_mix(count);
        clock.follow(audio::position(song), seconds);
        clock.remember();
        for (std::size_t i = 0; i < count; i += 2) {
            const bool loud = std::abs(mix[i]) > 0.3f;
            // Only the first loud sample after a quarter second of quiet starts a click, so the
            // rest of the same click isn't measured again. Silence begins at 1 so that the click
            // at 0 counts too.
            if (loud && silence > click_interval / 2) {
                // The place of the sample within this frame gives a rough time, and rounding to
                // the next half second gives the exact one: 3.02 becomes 3.0. The clock's own time
                // at that sample is interpolated between its positions before and after the frame.
                last_click = std::round((before + seconds * static_cast<double>(i) / static_cast<double>(count)) / click_interval) * click_interval;
                const double clock_at_click = before + (clock.trackpos - before) * static_cast<double>(i) / static_cast<double>(count);
                worst = std::max(worst, std::abs(clock_at_click - last_click));
            }
            silence = loud ? 0 : silence + 1.0 / media::rate;
        }
    }
    // Without this check, a silent mix would pass, because worst would stay at 0.
    CHECK(last_click > 18);
    CHECK(worst < 0.005);
    audio::close();
}

TEST_CASE("if the song's position doesn't change for twenty frames, the clock runs by itself") {
    SongClock clock = playing(10);
    for (int i = 0; i < 19; i++) clock.follow(10, frame);
    CHECK(same(clock.trackpos, 10));
    // After 49 frames at the same position the clock must have run by itself. To pass 10.9 it
    // needs at least 27 of these 30 frames.
    for (int i = 0; i < 30; i++) clock.follow(10, frame);
    CHECK(clock.safety_mode);
    CHECK(clock.trackpos > 10.9);
}

TEST_CASE("a jump of the song's position is smoothed over six frames if it is small, and followed at once if it is large") {
    // Jumps of 0.2 and 0.49 seconds are spread out, while 0.04 is too small for that and 0.6 is
    // already large enough to follow at once.
    struct {
        double jump;
        int smoothed;  // frames
    } const cases[] = {{0.04, 0}, {0.2, 6}, {0.49, 6}, {0.6, 0}, {30, 0}};
    for (const auto& it : cases) {
        CAPTURE(it.jump);
        SongClock clock = playing(10);
        double heard = 10 + it.jump;
        int frames = 0;
        while (frames < 20 && std::abs(clock.trackpos - heard) > 1e-9) {
            heard += frames > 0 ? frame : 0;
            clock.follow(heard, frame);
            // Counts the frames after which the clock still differs from the song. If the first
            // call already closes the gap, the result is 0. The song stands still in that first
            // call and moves on afterwards.
            if (std::abs(clock.trackpos - heard) > 1e-9) frames++;
        }
        CHECK(frames == it.smoothed);
        CHECK(!clock.safety_mode);
    }
}

TEST_CASE("a song that stops more than half a second before its end has broken off") {
    CHECK(playing(50).has_broken_off(false));
    CHECK(!playing(50).has_broken_off(true));
    CHECK(!playing(99.6).has_broken_off(false));
    SongClock over = playing(99.6);
    // The reported position falls back to 0 at the end, and the clock goes to the song's length
    // instead of following it.
    over.follow(0, frame);
    CHECK(same(over.trackpos, 100));
    over.song_done = true;
    // 900 frames are 30 seconds, but the clock must stop before 108.1, so it runs on for a while
    // and not without end.
    for (int i = 0; i < 900; i++) over.follow(0, frame);  // the lanes go on scrolling
    CHECK(over.trackpos > 104);
    CHECK(over.trackpos < 108.1);
}

TEST_CASE("a looping song reports its restart once, and the average frame time stays the same") {
    SongClock clock = playing(99.8);
    clock.loop = true;
    int times = 0;
    for (int i = 0; i < 30; i++) {
        // The position wraps from 100 to 0 after about six frames, so 30 frames contain one
        // restart. The average gets the first four frames to settle.
        clock.follow(std::fmod(99.8 + i * frame, 100), frame);
        clock.remember();
        times += clock.has_looped();
        if (i > 3) CHECK(std::abs(clock.averagetimeunit - frame) < 0.001);
    }
    CHECK(times == 1);
}

TEST_CASE("only notes within the chart's window are played; those beyond the song's end wait for the next loop") {
    // In the first case the end is 0, which means that there is no window, so a note at 3 is
    // alive. A window of 95 to 105 in a song of 100 seconds reaches 5 seconds into the next loop:
    // 4.99 waits, and 5 is left out. In a window without a loop, both ends belong to it.
    struct {
        double start, end, length, time;
        char becomes;  // A: alive, W: waits, -: left out
    } const cases[] = {{40, 0, 100, 3, 'A'},
                       {40, 47.3, 165.405, 40, 'A'},
                       {40, 47.3, 165.405, 47.3, 'A'},
                       {40, 47.3, 165.405, 39.99, '-'},
                       {40, 47.3, 165.405, 47.31, '-'},
                       {95, 105, 100, 100, 'A'},
                       {95, 105, 100, 94.99, '-'},
                       {95, 105, 100, 4.99, 'W'},
                       {95, 105, 100, 5, '-'}};
    for (const auto& it : cases) {
        CAPTURE(it.time);
        Notes notes;
        notes.scr_rhythmgame_addnote_range({it.time, 0, 0}, {it.start, it.end, it.length});
        const char became = notes.empty() ? '-' : notes[0].notealive ? 'A' : 'W';
        CHECK(became == it.becomes);
    }
}

TEST_CASE("times are rounded to beats and offbeats") {
    // A beat at 230 a minute lasts 60 / 230 s, and 37.56 is nearest to the 144th, at 37.565217. At
    // 120 a minute a factor of 0.25 gives steps of 2 seconds, so 10.3 goes down to 10 or up to 12,
    // while 10 stays. Offbeats lie at 0.25, 0.75, 1.25. A factor of 0 acts like 1.
    CHECK(same(scr_round_to_beat(37.56, 230, 1), 37.565217));
    CHECK(same(scr_floor_to_beat(10.3, 120, 0.25), 10));
    CHECK(same(scr_ceil_to_beat(10.3, 120, 0.25), 12));
    CHECK(same(scr_ceil_to_beat(10, 120, 0.25), 10));
    CHECK(same(scr_round_to_offbeat(1.1, 120), 1.25));
    CHECK(same(scr_round_to_beat(1.1, 120, 0), 1));
}

TEST_CASE("each syllable of a sung line lies over its letters") {
    // In the English rows a cell is 16 wide and the line is centred on 320. Five cells begin at
    // 280, and a syllable reaches 2 beyond its letters on both sides, so "ab" covers 278 to 314.
    // Where syllables touch, as in "a-b", the second begins where the first ends. In "[2:abc]"
    // three letters share two cells. In the first Japanese row a cell is 32 wide, and きゃ takes
    // two.
    struct {
        const char* lang;
        const char* text;
        int cells, second;
        std::vector<double> starts, ends;
        int line_switch;
    } const cases[] = {
        {"en", "ab cd", 5, 0, {278, 326}, {314, 362}, 0},
        {"en", "a-b", 2, 0, {302, 322}, {322, 338}, 0},
        {"en", "[2:abc] d", 4, 0, {286, 334}, {322, 354}, 0},
        {"en", "ab#cd", 2, 2, {302, 302}, {338, 338}, 1},
        {"en", "[", 1, 0, {}, {}, 0},  // a translator's mistake
        {"ja", "かきゃく", 4, 0, {254, 286, 350}, {286, 350, 386}, 0},
        {"ja", "<歌+声>か", 3, 0, {270, 292, 316, 334}, {292, 316, 338, 370}, 0},
    };
    const std::string before = global::lang;
    for (const auto& it : cases) {
        CAPTURE(std::string(it.text));
        global::lang = it.lang;
        const lyrics::Layout layout = lyrics::scr_draw_text_monospace(it.text, 320, 420, it.cells, it.second);
        // Lists of different lengths aren't equal, so a missing or extra syllable fails too.
        const auto is_at = [](const std::vector<double>& a, const std::vector<double>& b) { return std::ranges::equal(a, b, same); };
        CHECK(is_at(layout.lyric_start, it.starts));
        CHECK(is_at(layout.lyric_end, it.ends));
        CHECK(layout.line_switch == it.line_switch);
    }
    // The language is global, so it is put back for the tests that follow.
    global::lang = before;
}

// A frame that has begun is run in full, so perform(world, frame) runs exactly one.
static void perform(TestWorld& world, double seconds) {  // there is no recording, so the clock runs by itself
    for (double time = 0; time < seconds; time += frame) {
        audio::frame(frame);
        world.run();
    }
}

// --- The band within a battle ----------------------------------------------------------------------------------------------------

struct obj_battle_of_bands : Object<obj_battle_of_bands, obj_band_battle> {
    // These fields record what the band reports through the three calls below, so that the test
    // can compare them with how the band played.
    double scored = 0;
    int missed = 0;
    bool flawless = false;
    void band_scored(double points) override { scored += points; }
    void band_missed() override { missed++; }
    void band_finished(bool well) override { flawless = well; }
};

TEST_CASE("in a battle, the band plays the notes of its part of the song, and reports the result to the battle") {
    for (const int plays : {1, -1}) {
        CAPTURE(plays);
        TestWorld world;
        const Ref<obj_battle_of_bands> battle = make<obj_battle_of_bands>();
        const Ref<obj_rhythmgame> band = make<obj_rhythmgame>();
        // With 1 the band plays by itself and hits the notes, with -1 it misses them.
        band->auto_play = plays;
        perform(world, 10);
        CHECK(band->song_done);
        CHECK(!band->notes.empty());
        CHECK(band->notes.front().notetime >= band->chart_start);
        CHECK(band->notes.back().notetime <= band->chart_end);
        CHECK((battle->scored > 0) == (plays == 1));
        CHECK((battle->missed >= 3) == (plays == -1));
        band->destroy();
        // The final verdict is checked only after the band is gone and one more frame has passed.
        world.run();
        CHECK(battle->flawless == (plays == 1));
    }
}

// A press counts for three frames. A note accepts it from 0.12 seconds before its time to 0.12 seconds after it.
TEST_CASE("how early and how late a note can be played") {
    // The cases lie on both sides of the two limits. A press at -0.3 ends at about -0.2, still too
    // early, and one at 0.17 comes after the note has closed.
    const struct {
        double after;  // seconds
        bool counts;
    } cases[] = {{-0.3, false}, {-0.1, true}, {0, true}, {0.08, true}, {0.17, false}};
    for (const auto& it : cases) {
        CAPTURE(it.after);
        TestWorld world;
        const Ref<obj_rhythmgame> band = make<obj_rhythmgame>();
        band->song_id = song::soundcheck;
        band->start_song();
        perform(world, 1);
        REQUIRE(!band->notes.empty());
        // This is a copy, because the note in the list changes when it is played. The loop below
        // stops within half a frame of the wanted moment.
        const Note first = band->notes.front();
        while (band->trackpos < first.notetime + it.after - frame / 2) perform(world, frame);
        const std::size_t button = first.notetype == 0 ? button::confirm : button::cancel;
        // The button is down for one frame and then released. The next half second lets the note
        // be scored or pass.
        global::input_pressed[button] = global::input_held[button] = 1;
        perform(world, frame);
        global::input_pressed = global::input_held = {};
        perform(world, 0.5);
        CHECK(same(band->notes.front().notescore, 0) != it.counts);
    }
}

TEST_CASE("a concert without a recording is played to its end, with the solo that was earned") {
    // The seconds allow each song to run to its end at the clock's own pace.
    for (const auto& [id, lasts] : {std::pair{song::soundcheck, 26.0}, {song::concert, 135.0}}) {
        CAPTURE(id);
        TestWorld world;
        const Ref<obj_rhythmgame> band = make<obj_rhythmgame>();
        band->song_id = id;
        band->auto_play = 1;
        band->start_song();
        perform(world, lasts);
        CHECK(band->song_done);
        CHECK(band->game_won);
        CHECK(band->miss == 0);
        CHECK(band->drums->fade < 1);  // Daroz's drums, which cost popularity, are switched off during the song
    }
}
