// Sound output through OpenAL: to the speakers, or to memory for tests.
#pragma once

#include <memory>
#include <vector>

#include "tape.hpp"

namespace audio {

bool open_speakers(bool in_memory);  // false: there are none
void close_speakers();
std::vector<float> mix(double seconds);  // in memory only: the next samples as left, right, left, ...

// One tape that is being played.
class Voice {
public:
    Voice(std::unique_ptr<Tape>, double from, bool loop);  // from: seconds; doesn't run yet
    ~Voice();
    Voice(const Voice&) = delete;
    Voice& operator=(const Voice&) = delete;

    void set(double gain, double pitch);
    void refill();  // call it in every frame: the buffers last less than a second
    bool runs() const { return running; }
    double position() const;  // seconds into the file, as heard now
    bool over() const;        // it has ended, or was faded out

    // Start or pause all voices on the same sample.
    static void run(const std::vector<Voice*>&);
    static void halt(const std::vector<Voice*>&);

private:
    std::size_t read(std::span<Stereo> to);
    void fill(int buffers);
    bool stopped() const;
    double place_of(double seconds) const;  // wraps around in a loop

    std::unique_ptr<Tape> tape;
    long first_sample;
    bool loop, running = false, at_end = false;
    double gain = -1, pitch = -1;  // as last sent to OpenAL
    unsigned source = 0;
    long samples_queued = 0, samples_played = 0;  // played: counted when its buffer is taken back
    std::vector<unsigned> all, empty;             // buffers
};

}  // namespace audio
