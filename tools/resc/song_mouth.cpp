/*
 * Sorts the letters of a sung syllable around its vowels, one letter for each sound. spell() looks
 * up the consonants in a fixed table and copies their entries into the list before or after the
 * vowel, so 'nait' gives n, the vowels a to i, then t.
 */
#include "song_mouth.hpp"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "sound_tone.hpp"

namespace resc {

namespace {

constexpr Consonant consonants[] = {
    {'p', 34, 10, 900, 0.30},      {'t', 34, 14, 4300, 0.30},   {'k', 34, 18, 1900, 0.30},    {'s', 70, 78, 6200, 0.20},     {'f', 46, 52, 4600, 0.08},
    {'h', 26, 40, 1400, 0.10},     {'b', 0, 8, 700, 0.16, 'm'}, {'d', 0, 9, 3100, 0.14, 'e'}, {'g', 0, 10, 1500, 0.14, 'u'}, {'v', 0, 44, 3400, 0.05, 'm'},
    {'z', 0, 56, 6000, 0.09, 'i'}, {'m', 0, 0, 0, 0, 'm'},      {'n', 0, 0, 0, 0, 'm'},       {'l', 0, 0, 0, 0, 'u'},        {'r', 0, 0, 0, 0, 'o'},
    {'w', 0, 0, 0, 0, 'u'},        {'j', 0, 0, 0, 0, 'i'},
};

// m is a shape of the mouth too, but here it counts as a consonant, so it can't carry a syllable
// alone.
bool is_vowel(char letter) { return letter != 'm' && is_mouthed(letter); }

}  // namespace

Spelling spell(const std::string& syllable) {
    Spelling spelling;
    for (const char letter : syllable) {
        if (is_vowel(letter)) {
            // Consonants behind a vowel close the syllable, so another vowel would begin a second
            // one.
            if (!spelling.after.empty()) throw std::runtime_error(fmt::format("'{}' has two syllables, and so it needs two notes", syllable));
            if (spelling.vowel == 0) spelling.vowel = letter;
            spelling.last_vowel = letter;
            continue;
        }
        const auto* const found = std::ranges::find(consonants, letter, &Consonant::letter);
        if (found == std::end(consonants))
            throw std::runtime_error(fmt::format("the '{}' of '{}' has no sound: spell the syllable as it is heard", letter, syllable));
        (spelling.vowel == 0 ? spelling.before : spelling.after).push_back(*found);
    }
    if (spelling.vowel == 0) throw std::runtime_error(fmt::format("'{}' has no vowel", syllable));
    return spelling;
}

}  // namespace resc
