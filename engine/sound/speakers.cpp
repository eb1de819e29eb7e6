/*
 * Streams tapes through OpenAL, either to the speakers or to a loopback device whose output mix()
 * returns. Each voice owns one source and a set of buffers that go round: fill() reads the tape
 * into empty ones and queues them, and refill(), called every frame, takes back those that were
 * played. Counts of the samples queued and played give the position. Voices need the open context,
 * so they must be made after open_speakers() and deleted before close_speakers().
 */
#include "speakers.hpp"

#define AL_ALEXT_PROTOTYPES
#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>

#include <algorithm>
#include <cmath>

namespace audio {

namespace {

constexpr int mix_rate = 44100;
constexpr std::size_t buffer_length = 4096;  // samples: 93 ms
// At 44100 samples a second, four buffers last 372 ms and all eight 743 ms. Two a frame is more
// than a frame uses up, so the queue grows to its full length.
constexpr int buffers = 8, buffers_at_start = 4, buffers_a_frame = 2;
constexpr float loudest = 16;  // OpenAL's default is 1, but a quiet sound may be amplified

ALCdevice* device = nullptr;
ALCcontext* context = nullptr;
bool is_memory = false;

}  // namespace

bool open_speakers(bool in_memory) {
    is_memory = in_memory;
    device = in_memory ? alcLoopbackOpenDeviceSOFT(nullptr) : alcOpenDevice(nullptr);
    if (!device) return false;
    const ALCint usual[] = {ALC_FREQUENCY, mix_rate, 0};
    // Pairs of key and value, ended by 0. Stereo floats are what mix() makes room for.
    const ALCint memory[] = {ALC_FREQUENCY, mix_rate, ALC_FORMAT_CHANNELS_SOFT, ALC_STEREO_SOFT, ALC_FORMAT_TYPE_SOFT, ALC_FLOAT_SOFT, 0};
    context = alcCreateContext(device, in_memory ? memory : usual);
    if (context && alcMakeContextCurrent(context)) return true;
    close_speakers();
    return false;
}

// The order matters: a context is detached before it is destroyed, and a device can't be closed
// while it has one. Also cleans up after a half-finished open_speakers().
void close_speakers() {
    alcMakeContextCurrent(nullptr);
    if (context) alcDestroyContext(context);
    if (device) alcCloseDevice(device);
    context = nullptr;
    device = nullptr;
}

std::vector<float> mix(double seconds) {
    if (!device || !is_memory) return {};
    // A frame of 1/30 s gives 1470 samples, which are 2940 floats for left and right. The loopback
    // device advances only by what is rendered here.
    const long count = std::lround(seconds * mix_rate);
    std::vector<float> samples(static_cast<std::size_t>(count) * 2);
    alcRenderSamplesSOFT(device, samples.data(), static_cast<ALCsizei>(count));
    return samples;
}

// Reads the rate from `tape`, as `its_tape` has been moved from by then; `tape` must therefore be
// declared before `first_sample`. The voice is silent until run().
Voice::Voice(std::unique_ptr<Tape> its_tape, double seconds, bool loop)
    : tape(std::move(its_tape)), first_sample(std::lround(seconds * tape->rate)), loop(loop), all(buffers) {
    alGenSources(1, &source);
    alGenBuffers(buffers, all.data());
    alSourcei(source, AL_DIRECT_CHANNELS_SOFT, AL_TRUE);  // plain stereo instead of sources placed in a room
    alSourcef(source, AL_MAX_GAIN, loudest);
    alSourcei(source, AL_SOURCE_RESAMPLER_SOFT, alGetInteger(AL_NUM_RESAMPLERS_SOFT) - 1);  // the best one
    empty = all;
    tape->seek(first_sample);
    fill(buffers_at_start);
}

Voice::~Voice() {
    // The source goes first, because OpenAL doesn't delete buffers that are still queued on one.
    alDeleteSources(1, &source);
    alDeleteBuffers(buffers, all.data());
}

// Reads the next samples. A loop continues at the beginning.
std::size_t Voice::read(std::span<Stereo> to) {
    std::size_t count = tape->read(to);
    // With 1000 samples left of a loop, the other 3096 come from its beginning. A loop shorter
    // than the buffer goes round several times.
    while (loop && count < to.size()) {
        tape->seek(0);
        const std::size_t more = tape->read(to.subspan(count));
        if (more == 0) break;  // a broken file
        count += more;
    }
    at_end = count < to.size();
    return count;
}

void Voice::fill(int count) {
    for (; count > 0 && !empty.empty() && !at_end; count--) {
        std::vector<Stereo> samples(buffer_length);
        const std::size_t read_on = read(samples);
        // The buffer stays in `empty`, since nothing was queued.
        if (read_on == 0) return;
        alBufferData(empty.back(), AL_FORMAT_STEREO16, samples.data(), static_cast<ALsizei>(read_on * sizeof(Stereo)), tape->rate);
        alSourceQueueBuffers(source, 1, &empty.back());
        empty.pop_back();
        samples_queued += static_cast<long>(read_on);
    }
}

void Voice::refill() {
    // Must be asked before the queue changes. `running` says what the mixer wants, stopped() what
    // the source does.
    const bool ran_dry = running && stopped();
    ALint processed = 0;
    alGetSourcei(source, AL_BUFFERS_PROCESSED, &processed);
    for (; processed > 0; processed--) {
        ALuint buffer = 0;
        ALint bytes = 0;
        alSourceUnqueueBuffers(source, 1, &buffer);
        alGetBufferi(buffer, AL_SIZE, &bytes);
        // Counted from the buffer's real size, because the last one of a tape may be shorter.
        samples_played += bytes / static_cast<ALint>(sizeof(Stereo));
        empty.push_back(buffer);
    }
    if (ran_dry && !at_end) running = false;  // the buffers ran out because the game was busy: end_frame() starts it again
    fill(buffers_a_frame);
}

// True only when the queue has run out: a paused source or one not yet started has another state.
bool Voice::stopped() const {
    ALint state = 0;
    alGetSourcei(source, AL_SOURCE_STATE, &state);
    return state == AL_STOPPED;
}

// A voice let go by the mixer has gain 0 and is over at once; one that reached its end stays until
// its last buffers are played.
bool Voice::over() const { return gain <= 0 || !running || stopped(); }

double Voice::position() const {
    const double start = static_cast<double>(first_sample) / tape->rate;
    if (stopped()) return place_of(start + static_cast<double>(samples_queued) / tape->rate);
    ALdouble in_buffers[2] = {};  // seconds mixed, and the latency of the output
    alGetSourcedvSOFT(source, AL_SEC_OFFSET_LATENCY_SOFT, in_buffers);
    const double mixed = static_cast<double>(samples_played) / tape->rate + in_buffers[0];
    // Latency is real time, so pitch converts it to time on the tape. From 10 s, with 1 s played,
    // 0.05 s into the queue and 0.02 s latency, the result is 11.03 s. Just after the start,
    // latency can exceed what was mixed, hence the 0.
    return place_of(start + std::max(0.0, mixed - in_buffers[1] * pitch));
}

// In a loop of 60 s, 62.5 becomes 2.5.
double Voice::place_of(double seconds) const { return loop ? std::fmod(seconds, tape->seconds()) : seconds; }

void Voice::set(double new_gain, double new_pitch) {
    // Saves needless calls: most frames change nothing.
    if (std::abs(new_gain - gain) > 0) alSourcef(source, AL_GAIN, static_cast<float>(gain = new_gain));
    if (std::abs(new_pitch - pitch) > 0) alSourcef(source, AL_PITCH, static_cast<float>(pitch = new_pitch));
}

void Voice::run(const std::vector<Voice*>& voices) {
    std::vector<ALuint> sources;
    for (Voice* voice : voices) {
        sources.push_back(voice->source);
        voice->running = true;
    }
    // One call starts all sources together, which keeps stems in sync.
    alSourcePlayv(static_cast<ALsizei>(sources.size()), sources.data());
}

void Voice::halt(const std::vector<Voice*>& voices) {
    std::vector<ALuint> sources;
    for (Voice* voice : voices) {
        sources.push_back(voice->source);
        voice->running = false;
    }
    // Pausing keeps the queue and the offset, so run() continues at the same sample.
    alSourcePausev(static_cast<ALsizei>(sources.size()), sources.data());
}

}  // namespace audio
