// Voices: the short sounds for typed letters.
#pragma once

#include "engine/sound.hpp"

struct Voice {
    constexpr Voice() = default;
    constexpr Voice(Sound sound) : sound(sound) {}
    constexpr Voice(Sound sound, int letters_per_sound, double volume = 1, double low = 1, double high = 1)
        : sound(sound), letters_per_sound(letters_per_sound), volume(volume), low(low), high(high) {}

    Sound sound;
    int letters_per_sound = 0;             // letters from one sound to the next, for a sound that is too long for every letter
    double volume = 1, low = 1, high = 1;  // low to high: the range of its random pitch
};

namespace voice {
extern const Voice plain, silent, both, daroz, dazaze, dazi, dizura, divo, duzazi, king, queen, queen2, rovire, rovu, ruvod, vazore, vedirur, vidozo, viduru,
    zideza, far_away, from_below;
extern const Voice host;  // Darud says one of nine words at random
}  // namespace voice

void say_letter(const Voice&);
void say_host_word(double pitch = 1);
