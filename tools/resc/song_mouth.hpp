// The syllable of a sung note (`c5:nait`), spelt as it sounds: a mouth's vowels, and the noises between them.
#pragma once

#include <string>
#include <vector>

namespace resc {

struct Consonant {
    char letter = 0;
    double shut = 0;        // ms in which the voice is silent
    double ms = 0, hz = 0;  // its noise
    double volume = 0;
    char mouth = 0;  // the vowel that it sounds like, if the voice goes on
};

struct Spelling {
    std::vector<Consonant> before, after;
    char vowel = 0, closes = 0;  // `ai` glides from a to i
};

Spelling spell(const std::string& syllable);

}  // namespace resc
