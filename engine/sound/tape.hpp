// A sound or a song as a stream of samples that can be read from any position.
#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>

namespace audio {

struct Stereo {
    std::int16_t left = 0, right = 0;
};

class Tape {
public:
    virtual ~Tape() = default;
    virtual void seek(long sample) = 0;
    virtual std::size_t read(std::span<Stereo> to) = 0;  // returns how many were read: fewer only at the end

    int rate = 44100;  // samples per second
    long length = 0;   // in samples
    double seconds() const { return static_cast<double>(length) / rate; }
};

// Opens a .wav or .ogg file, or the sound of a film. Null if it can't be read.
std::unique_ptr<Tape> open_tape(const std::string& file);
std::unique_ptr<Tape> open_soundtrack(const std::string& film);  // for open_tape(); never null, but of length 0 if the film can't be read

}  // namespace audio
