// The way to the player's ears: OpenAL, or a mix in memory that tests can listen to.
#pragma once

#include <memory>
#include <vector>

#include "tape.hpp"

namespace audio {

bool open_speakers(bool in_memory);  // false: there are none
void close_speakers();
std::vector<float> mix(double seconds);  // what would be heard in the next moment, in memory only: left, right, left, ...

// One tape that is being played.
class Voice {
public:
    Voice(std::unique_ptr<Tape>, double from, bool loop);  // from: seconds; it is ready, but doesn't run yet
    ~Voice();
    Voice(const Voice&) = delete;
    Voice& operator=(const Voice&) = delete;

    void set(double gain, double pitch);
    void refill();  // in every frame: the speakers have sound for about half a second
    bool runs() const { return running; }
    double position() const;  // seconds into the file: what leaves the speakers now
    bool over() const;        // it has ended, or was faded out

    // All of them at once, from the same sample on.
    static void run(const std::vector<Voice*>&);
    static void halt(const std::vector<Voice*>&);

private:
    std::size_t read(std::span<Stereo> to);
    void fill(int buffers);
    bool stopped() const;
    double place_of(double seconds) const;  // where that is in a loop

    std::unique_ptr<Tape> tape;
    long from;  // the sample it began with
    bool loop, running = false, at_end = false;
    double gain = -1, pitch = -1;  // as OpenAL has them
    unsigned source = 0;
    long given = 0, taken_back = 0;    // samples in buffers: all so far, and those heard and returned
    std::vector<unsigned> all, empty;  // buffers
};

}  // namespace audio
