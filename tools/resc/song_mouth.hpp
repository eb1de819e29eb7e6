// Splits the syllable of a sung note (`c5:nait`) into its vowel, and the consonants before and after it. Syllables are spelt as they sound.
#pragma once

#include <string>
#include <vector>

namespace resc {

struct Consonant {
    char letter = 0;
    double silent_ms = 0;   // ms in which the voice is silent
    double ms = 0, hz = 0;  // length and frequency of its noise
    double volume = 0;
    char mouth = 0;  // shape of the mouth while the voice continues: a vowel or m; 0: as before
};

struct Spelling {
    std::vector<Consonant> before, after;
    char vowel = 0, last_vowel = 0;  // first and last vowel: `ai` glides from a to i
};

Spelling spell(const std::string& syllable);

}  // namespace resc
