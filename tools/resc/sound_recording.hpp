// Recordings of real instruments: the sound font of Debian's musescore-general-soundfont-small, played by FluidSynth.
#pragma once

#include <array>
#include <string>
#include <utility>

namespace resc {

struct Recording {  // one of the font's instruments
    int bank = 0, number = 0;
};

const Recording& find_recording(const std::string& name);  // `name`: as in the font, in lower case and with hyphens: french-horns
std::string sound_font_version();                          // for the hash of sounds: another version of the font plays the same notes differently

// Plays one note of a recording. Each thread has one synthesizer, so a note ends when the next one begins.
class Musician {
public:
    Musician(const Recording&, double hz, double loudness, double ms_ago);  // `ms_ago`: how much of the note's beginning is skipped
    void bend(double hz);
    std::pair<float, float> next() {  // left and right
        if (place == step) play_on();
        place++;
        return {left[place - 1], right[place - 1]};
    }

private:
    void play_on();
    static constexpr std::size_t step = 64;  // samples between two updates of FluidSynth's changing values
    std::array<float, step> left{}, right{};
    std::size_t place = step;
    int key = 0;
};

}  // namespace resc
