// Tests songs, and several sounds combined into one. The sound output itself is tested in tests/engine.
#include <doctest/doctest.h>

#include <filesystem>

#include "core/complex_sound.hpp"
#include "core/globals.hpp"
#include "core/interlude.hpp"
#include "flags/settings.hpp"
#include "overworld/scenery/musicer.hpp"
#include "tests/frame.hpp"
#include "tests/media.hpp"

using doctest::Approx;

namespace {

// Gives a test a song, a short tick, an audio device without output and a music setting of 0.8.
// The destructor's body runs before folder is destroyed, so the sounds are freed and audio is
// closed while their files still exist.
class Jukebox {
public:
    Jukebox() {
        media::write(folder / "mus/song.ogg", std::vector<float>(media::rate * 8, 0.1f));
        media::write_wav(folder / "sounds/snd_tick.wav", std::vector<float>(media::rate / 100, 0.1f));
        audio::open(audio::Device::none, folder);
        globals::reset();
        global::flag[flag_music_volume] = 0.8;
    }
    ~Jukebox() {
        snd_free_all();
        audio::close();
        globals::reset();
    }
    void run(int frames) {
        for (; frames > 0; frames--) {
            // Audio and world advance together by one frame. 30 frames move a song by one second,
            // on which the positions in the tests rely.
            audio::frame(1.0 / world::frames_per_second);
            world.run();
        }
    }
    // The loudness is a product, because the loaded song in [0] and its playback in [1] have a
    // gain each.
    double heard() const { return audio::gain(global::currentsong[0]) * audio::gain(global::currentsong[1]); }

private:
    TestWorld world;
    TestFolder folder;
};

}  // namespace

TEST_CASE("the music setting applies to every song, whenever it changes") {
    Jukebox box;
    global::currentsong[0] = snd_init("song.ogg");
    global::currentsong[1] = mus_loop_ext(global::currentsong[0], 0.5, 1);
    // The setting of 0.8 enters twice here, which gives 0.32, but once after mus_play_ext(), which
    // gives 0.4.
    CHECK(box.heard() == Approx(0.5 * 0.8 * 0.8));  // background songs are softer
    snd_free_all();
    mus_play_ext("song.ogg", true, 0.5);
    CHECK(box.heard() == Approx(0.5 * 0.8));

    snd_free_all();
    global::flag[flag_music_volume] = 0;
    mus_initloop("song.ogg");
    CHECK(box.heard() == Approx(0));
    global::flag[flag_music_volume] = 0.5;
    apply_music_volume();
    CHECK(box.heard() == Approx(0.5));
}

TEST_CASE("a faded song plays on unheard, a paused one goes on where it was") {
    Jukebox box;
    mus_initloop("song.ogg");
    const Sound song = global::currentsong[1];
    box.run(15);
    mus_fade(song, 30);
    box.run(15);
    // Half of the 30 frames have passed, so half of 0.8 is left.
    CHECK(audio::gain(song) == Approx(0.4).epsilon(0.01));
    box.run(16);
    CHECK(audio::gain(song) == Approx(0));
    CHECK(snd_is_playing(song));
    snd_pause(song);
    const double place = audio::position(song);
    box.run(30);
    CHECK(audio::position(song) == Approx(place));
    snd_resume(song);
    mus_volume(song, 1);
    box.run(30);
    CHECK(audio::position(song) == Approx(place + 1));
    CHECK(audio::gain(song) == Approx(0.8));
}

TEST_CASE("an interlude pauses the song, which then goes on where it was") {
    Jukebox box;
    mus_initloop("song.ogg");
    const Sound slow = global::currentsong[1];
    box.run(30);
    Interlude quick;
    quick.begin("song.ogg");
    quick.begin("song.ogg", true);  // another one, before the first is over
    box.run(30);
    CHECK(global::currentsong[1] == slow);
    CHECK(audio::position(slow) == Approx(1));
    quick.end();
    // A second end() finds no interlude left and changes nothing: 30 frames later the song has
    // gone on from 1 second to 2.
    quick.end();
    box.run(30);
    CHECK(audio::position(slow) == Approx(2));
}

TEST_CASE("rooms start their music once, fade it in, and only at their points of the story") {
    Jukebox box;
    global::plot = 100;
    const auto plays = [] { return snd_is_playing(global::currentsong[1]); };
    Ref<obj_musicer_gen> starter = scr_musicer("song.ogg", 0.7, 1, 0, 30);
    // The music no longer starts once the story has reached highplot, while reaching plot is
    // enough to let it start. With the story at 100, this starter vanishes silently and the next
    // one plays.
    starter->highplot = 100;
    box.run(1);
    CHECK((!plays() && !starter));
    starter = scr_musicer("song.ogg", 0.7, 1, 5, 30);
    starter->plot = 100;
    // The starter has a delay of 5 frames and a fade of 30, so the song begins unheard in the
    // fifth frame and has its 0.7 after the fade.
    box.run(4);
    CHECK_FALSE(plays());
    box.run(1);
    CHECK((plays() && !starter));
    CHECK(box.heard() == Approx(0));
    box.run(31);
    CHECK(audio::gain(global::currentsong[1]) == Approx(0.7));
    const Sound song = global::currentsong[1];
    // Starters for the song that is already playing leave it alone. A restart would show as
    // another value in currentsong[1].
    scr_musicer("song.ogg");
    make(*Type::named("obj_musicer_teevie"), 0, 0);
    box.run(2);
    CHECK(global::currentsong[1] == song);
}

TEST_CASE("several sounds as one, each at its time") {
    struct Case {
        int delay, looprate;
        std::vector<int> steps;
        int lifetime;
    };
    // Without a loop the tick plays once, at step delay + 1. With a looprate it plays whenever
    // step and delay leave the same remainder, so 12 and 10 give 2, 12, 22 and 32. The lifetime of
    // 35 ends the sounds before step 40.
    const Case cases[] = {{0, -1, {1}, -1}, {3, -1, {4}, -1}, {0, 10, {10, 20, 30}, 35}, {4, 10, {4, 14, 24, 34}, 35}, {12, 10, {2, 12, 22, 32}, 35}};
    for (const Case& it : cases) {
        CAPTURE(it.delay);
        CAPTURE(it.looprate);
        Jukebox box;
        const Ref<obj_snd_complex> sounds = snd_play_complex(it.lifetime);
        snd_add_complex(sounds, 0, Sound("snd_tick"), 1, 1, it.delay, it.looprate);
        snd_add_complex(sounds, 10, Sound("snd_tick"));  // ignored, because there are only ten entries
        std::vector<int> heard;
        Sound last;
        for (int step = 1; step <= 40 && sounds; step++) {
            box.run(1);
            // The sounds can be destroyed during run(), after which their entry must not be read.
            if (!sounds) break;
            // A changed value of play marks a new tick. Until the first one it equals the empty
            // Sound.
            if (sounds->entry[0].play != last) heard.push_back(step);
            last = sounds->entry[0].play;
        }
        CHECK(heard == it.steps);
        CHECK_FALSE(sounds);
    }
}
