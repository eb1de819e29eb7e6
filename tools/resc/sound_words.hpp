// The words that tones are written with, in sounds and in songs; docs/music.md lists them.
#pragma once

#include <cctype>
#include <string>
#include <vector>

#include "sound_tone.hpp"

namespace resc {

// Words one after the other, checked as they are read.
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

bool is_tone(const std::string& word);  // whether a tone starts with it: the name of a wave, noise or pluck
Tone begin_tone(Words&);                // its wave
bool set_tone(Tone&, Words&);           // its next setting; false when the next word isn't one

}  // namespace resc
