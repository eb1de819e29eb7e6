// Reads the commands for tones, in sounds and in songs. docs/music.md lists them.
#pragma once

#include <cctype>
#include <string>
#include <vector>

#include "sound_tone.hpp"

namespace resc {

// Reads words one after the other, and checks them.
class Words {
public:
    explicit Words(const std::vector<std::string>& words, std::size_t next = 0) : words(words), next(next) {}
    bool more() const { return next < words.size(); }
    bool more_numbers() const { return more() && (std::isdigit(static_cast<unsigned char>(words[next][0])) || words[next][0] == '-' || words[next][0] == '.'); }
    const std::string& peek() const { return words[next]; }
    const std::string& word();
    double number();
    double number(double least, double most);
    double number_or(double otherwise) { return more_numbers() ? number() : otherwise; }

private:
    const std::vector<std::string>& words;
    std::size_t next;
};

double decimal(const std::string& word);
double decimal(const std::string& word, double least, double most);
double pitch_of(const std::string& word);  // `440`, `a4`, `f#3`, `eb5`: in Hz
Glide glide_of(const std::string& word, double (*value)(const std::string&) = decimal);

bool is_tone(const std::string& word);  // true for words that begin a tone: the name of a wave, noise, pluck or recorded
Tone begin_tone(Words&);                // reads its source
bool set_tone(Tone&, Words&);           // reads its next setting; false: the next word isn't one

}  // namespace resc
