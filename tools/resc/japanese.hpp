// The game's Japanese texts: from what translators write in assets/japanese to what the game reads. docs/japanese.md.
#pragma once

#include <functional>
#include <map>

#include "game_texts.hpp"
#include "store.hpp"

namespace resc {

// How a text is shown says how it is written, and how much of it fits: full-width letters in a line, and lines.
enum class Shown { talk, plain, panel, board, balloon, typed, bubble, still, choice, answer, name, song, wrapped };
struct Room {
    int letters, lines;
    Shown shown;
};
Room room_for(const GameText&);

// Adds what goes by rule: the asterisk, the signs that stand at the English text's very beginning and end, pauses, line breaks.
std::string typeset(const std::string& japanese, const GameText&);

// What is wrong with a text that has been set: too wide, too long, a sign is lost, or a font lacks a letter.
using HasLetter = std::function<bool(char32_t letter, Shown)>;
std::vector<std::string> faults(const std::string& text, const GameText&, const HasLetter&);

// Makes lang_ja.json, and notes_ja.txt with what is missing, wrong or older than the English text. `fonts` has the finished ones.
Step japanese_step(const path& assets, const std::map<std::string, path>& fonts);

// From now on these texts count as written after the English ones that stand there today; without keys, all that are new.
void mark_japanese(const path& assets, const std::vector<std::string>& keys);

}  // namespace resc
