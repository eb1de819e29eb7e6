/*
 * Plays short generated sounds through the audio engine and checks the mix sample by sample.
 * `Ears` writes the files, opens the audio with either a mix in memory or no output at all, and
 * advances it frame by frame; the tests then judge the samples by their peak and by the largest
 * jump between neighbours. Time passes only in listen(), so whatever a test calls between two of
 * those happens in the same frame. One `Ears` must be gone before the next opens the audio again.
 */
#include "engine/sound.hpp"

#include <doctest/doctest.h>

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <numbers>
#include <vector>

#include "engine/log.hpp"
#include "tests/folder.hpp"
#include "tests/media.hpp"

namespace {

constexpr double frame_seconds = 1.0 / 30;
constexpr std::size_t second = media::rate, frame_samples = second / 30;

// Writes each sample twice, for left and right in turn. A gain of -1 turns the wave upside down,
// which the test of the stems needs.
std::vector<float> both_sides(const std::vector<float>& mono, float gain = 1) {
    std::vector<float> stereo;
    for (const float sample : mono) stereo.insert(stereo.end(), {sample * gain, sample * gain});
    return stereo;
}

// Sound files with known samples, and a mix in memory to check them in.
class Ears {
public:
    // Each file lasts one second. The ramp's value equals its position in seconds, so a sample
    // heard tells where playback is. The wave has 441 whole cycles and therefore ends where it
    // begins: a click in a loop can't come from the file.
    explicit Ears(audio::Device device = audio::Device::memory) {
        std::vector<float> ramp, wave;
        for (std::size_t i = 0; i < second; i++) ramp.push_back(static_cast<float>(i) / second);
        for (std::size_t i = 0; i < second; i++)
            wave.push_back(0.5f * static_cast<float>(std::sin(2 * std::numbers::pi * 441 * static_cast<double>(i) / second)));
        media::write_wav(folder / "sounds/steady.wav", std::vector<float>(second, 0.5f));
        media::write_wav(folder / "sounds/ramp.wav", ramp);
        media::write_wav(folder / "sounds/wave.wav", wave);
        media::write(folder / "mus/wave.ogg", both_sides(wave));
        media::write(folder / "mus/against.ogg", both_sides(wave, -1));
        REQUIRE(audio::open(device, folder));
    }
    // Runs before the member `folder` is destroyed, so the audio is closed before its files are
    // deleted.
    ~Ears() { audio::close(); }

    // Returns the left channel of the mix in the next frames.
    std::vector<float> listen(int frames = 1, double seconds = frame_seconds) {
        std::vector<float> left;
        for (; frames > 0; frames--) {
            audio::frame(seconds);
            std::size_t count = 0;
            const float* mix = audio::last_mix(count);
            // Left and right alternate in the mix, so every second value is the left channel.
            for (std::size_t i = 0; i < count; i += 2) left.push_back(mix[i]);
        }
        return left;
    }

private:
    TestFolder folder;
};

float loudest(const std::vector<float>& samples) {
    float most = 0;
    for (const float sample : samples) most = std::max(most, std::abs(sample));
    return most;
}
// A click shows as a jump between two neighbours. Only samples in the same vector are compared, so
// frames must be joined before the borders between them can be checked.
float steepest(const std::vector<float>& samples) {
    float most = 0;
    for (std::size_t i = 1; i < samples.size(); i++) most = std::max(most, std::abs(samples[i] - samples[i - 1]));
    return most;
}
// The largest step between neighbouring samples of the undisturbed wave: its amplitude times its
// angle per sample. A steeper step means a break in the wave.
constexpr float wave_slope = 0.5f * 2 * std::numbers::pi_v<float> * 441 / second;

constexpr Sound steady("steady"), ramp("ramp"), wave("wave");

}  // namespace

TEST_CASE("a playing sound's loudness is its own gain x its sound's x its group's x the master's") {
    Ears ears;
    audio::gain(steady, 0.8);
    const Sound playing = audio::play(steady);
    audio::gain(playing, 2);
    audio::group_gain(audio::Group::effects, 0.5);
    // The sound is in the effects group, so this must change nothing; if it counted, the product
    // would be 0 and not 0.28.
    audio::group_gain(audio::Group::standard, 0);
    audio::master_gain(0.7);
    const std::vector<float> heard = ears.listen();
    CHECK(heard.front() == doctest::Approx(0.5 * 0.8 * 2 * 0.5 * 0.7).epsilon(0.001));
    CHECK(heard.back() == doctest::Approx(heard.front()));
}

TEST_CASE("a gain changes gradually in the given time, and the next instance starts with the sound's current gain") {
    Ears ears;
    // Looped, because the file lasts one second and would otherwise end before the last check, 32
    // frames later.
    audio::play(steady, 50, true);
    audio::gain(steady, 0, 1000);
    CHECK(ears.listen(15).front() == doctest::Approx(0.5).epsilon(0.001));
    CHECK(audio::gain(steady) == doctest::Approx(0.5));
    // After 15 of the 30 frames the gain is 0.5, and the next frame's mix ends at 0.5 x 0.5. The
    // mix is thus a frame behind the gain, which is why one more frame is skipped before the check
    // for silence.
    CHECK(ears.listen().back() == doctest::Approx(0.25).epsilon(0.001));
    const std::vector<float> rest = ears.listen(14);
    // A gain that changed once per frame would make steps of 0.5 / 30, about 0.017. The limit
    // demands a change from sample to sample.
    CHECK(steepest(rest) < 0.001f);
    ears.listen();
    CHECK(loudest(ears.listen()) <= 0);
    CHECK(audio::is_playing(steady));
}

TEST_CASE("equal sounds that begin in the same frame are no louder than the loudest of them") {
    Ears ears;
    audio::gain(audio::play(steady), 0.5);
    audio::play(steady);
    // Added up, the two would reach 0.25 + 0.5 = 0.75. The quieter one came first, so the order of
    // the calls doesn't decide which loudness counts.
    CHECK(loudest(ears.listen(3)) == doctest::Approx(0.5).epsilon(0.01));
    audio::play(steady);  // later than the others
    CHECK(loudest(ears.listen(3)) == doctest::Approx(1).epsilon(0.01));
}

TEST_CASE("Positions and seeks are exact to the sample, at any pitch") {
    Ears ears;
    const Sound playing = audio::play(ramp);
    ears.listen(3);
    CHECK(audio::position(playing) == doctest::Approx(0.1));
    audio::seek(playing, 0.5);
    CHECK(audio::position(playing) == doctest::Approx(0.5));
    // The frame begins at 0.5 exactly, so its last sample is frame_samples - 1 further on.
    CHECK(ears.listen().back() == doctest::Approx(0.5 + (frame_samples - 1.0) / second).epsilon(0.0001));
    audio::pitch(playing, 0.5);
    ears.listen(6);
    // Six frames at half speed advance the position by 0.1 seconds, not 0.2.
    CHECK(audio::position(playing) == doctest::Approx(0.5 + frame_seconds + 0.1).epsilon(0.0001));
    CHECK(ears.listen().front() == doctest::Approx(0.5 + frame_seconds + 0.1).epsilon(0.001));
}

TEST_CASE("sounds and songs loop as whole files without a click, even if a frame takes too long") {
    Ears ears;
    for (const Sound sound : {wave, audio::open_stream("wave.ogg")}) {
        CAPTURE(audio::name(sound));
        const Sound playing = audio::play(sound, 50, true);
        std::vector<float> heard = ears.listen(50);
        // Two frames of a quarter of a second each, as after a long pause of the game. They are
        // joined to the others so that steepest() also sees the borders.
        const std::vector<float> hitch = ears.listen(2, 0.25);
        heard.insert(heard.end(), hitch.begin(), hitch.end());
        const std::vector<float> rest = ears.listen(30);
        heard.insert(heard.end(), rest.begin(), rest.end());
        CHECK(steepest(heard) < wave_slope * 1.1f);
        // Each hundredth of a second holds more than four cycles, so its peak must be close to
        // 0.5. A gap would lower it, and an overlap of two passes could raise it.
        for (std::size_t i = 0; i + second / 100 < heard.size(); i += second / 100)
            CHECK(loudest({heard.begin() + static_cast<long>(i), heard.begin() + static_cast<long>(i + second / 100)}) == doctest::Approx(0.5).epsilon(0.03));
        // 80 normal frames and the half second make about 3.167 seconds, so the fourth pass is at
        // 0.167.
        CHECK(audio::position(playing) == doctest::Approx(std::fmod(80 * frame_seconds + 0.5, 1)));
        audio::stop(playing);
        // Stopping must not cut the wave off with a jump: the next frame may still sound, and the
        // one after it is silent.
        CHECK(steepest(ears.listen()) < wave_slope * 1.1f);
        CHECK(loudest(ears.listen()) <= 0);
    }
}

TEST_CASE("stems stay in step to the sample: a song and its inversion cancel each other") {
    Ears ears;
    const Sound stems[] = {audio::open_stream("wave.ogg"), audio::open_stream("against.ogg")};
    for (const Sound stem : stems) audio::play(stem, 90, true);
    // Changes both stems before time passes, then listens. If one were changed a frame later, or
    // moved by a few samples, the sum would no longer be zero.
    const auto both = [&](auto change) {
        for (const Sound stem : stems) change(stem);
        CHECK(loudest(ears.listen(10)) < 0.001f);
    };
    both([](Sound) {});
    both([](Sound stem) { audio::pitch(stem, 0.83); });
    both([](Sound stem) { audio::seek(stem, 0.7); });
    both([](Sound stem) { audio::pause(stem); });
    both([](Sound stem) { audio::resume(stem); });
    both([](Sound stem) { audio::pitch(stem, 0); });
    both([](Sound stem) { audio::pitch(stem, 1); });
    // With one stem muted the other must be heard, which proves that the silence before came from
    // cancelling and not from stems that had stopped.
    audio::gain(stems[1], 0);
    CHECK(loudest(ears.listen(2)) > 0.4f);
}

TEST_CASE("when too many sounds play at once, the least important stops, and of those the oldest") {
    Ears ears(audio::Device::none);
    const Sound song = audio::play(steady, 90), oldest = audio::play(steady, 50), next = audio::play(steady, 50);
    // No frame passes in this test, so a sound can't end by itself; `oldest` stops only when it
    // has to make room. The limit keeps the loop finite if that never happens.
    int more = 0;
    while (audio::is_playing(oldest) && more++ < 1000) audio::play(steady, 50);
    CHECK(more < 1000);
    CHECK(audio::is_playing(song));
    CHECK(audio::is_playing(next));
    // All that still play are more important, so the new one is itself the least important and
    // gets no place.
    CHECK_FALSE(audio::is_playing(audio::play(steady, 10)));
    CHECK(audio::is_playing(next));
}

TEST_CASE("the positions of sounds are the same with and without speakers") {
    std::vector<double> ways[2];
    for (const audio::Device device : {audio::Device::none, audio::Device::memory}) {
        Ears ears(device);
        // The comparison is used as an index: 0 without speakers, 1 with the mix in memory.
        std::vector<double>& way = ways[device == audio::Device::memory];
        const Sound stream = audio::open_stream("wave.ogg");
        const Sound playing[] = {audio::play(wave), audio::play(wave, 50, true), audio::play(stream, 90), audio::play(stream, 90, true)};
        for (int frame = 0; frame < 60; frame++) {
            if (frame == 5) audio::pause(playing[0]);
            if (frame == 9) audio::resume(playing[0]);
            if (frame == 12) audio::seek(playing[2], 0.9);
            if (frame == 20) audio::pitch(playing[3], 1.5);
            ears.listen();
            // Eight numbers per frame, two for each sound, so way[frame * 8] tells whether the
            // first sound plays.
            for (const Sound it : playing) way.insert(way.end(), {audio::is_playing(it) ? 1.0 : 0.0, audio::position(it)});
        }
        // It needs 30 frames of playing and loses 4 to the pause, so it ends in the 34th frame,
        // whose index is 33.
        CHECK(way[32 * 8] > 0);  // the first one is a second long, and paused for 4 frames
        CHECK(way[33 * 8] <= 0);
    }
    REQUIRE(ways[0].size() == ways[1].size());
    for (std::size_t i = 0; i < ways[0].size(); i++) {
        CAPTURE(i);
        CHECK(ways[0][i] == doctest::Approx(ways[1][i]).epsilon(0.001));
    }
}

TEST_CASE("a missing sound is silent and logged once; looped, it plays until it is stopped") {
    Ears ears;
    const Sound song = audio::open_stream("nowhere.ogg");
    const Sound once = audio::play(song), looped = audio::play(song, 90, true);
    audio::play(Sound("nothing"));
    CHECK(loudest(ears.listen(2)) <= 0);
    CHECK_FALSE(audio::is_playing(once));
    CHECK(audio::is_playing(looped));
    CHECK(logbook::count("nowhere.ogg") == 1);
    // Closing the stream also stops the instances that still play it.
    audio::close_stream(song);
    CHECK_FALSE(audio::is_playing(looped));
}
