// Makes the game's Japanese texts from the translators' files in assets/japanese. docs/japanese.md explains them.
#pragma once

#include <functional>
#include <map>

#include "game_texts.hpp"
#include "store.hpp"

namespace resc {

// How a text is shown determines how it is typeset, and its room: full-width letters in a line, and lines.
enum class Shown { talk, plain, panel, board, balloon, typed, bubble, still, choice, answer, name, song, wrapped };
struct TextSpace {
    int letters, lines;
    Shown shown;
};
TextSpace space_for(const GameText&);

// Adds everything that follows from rules: the asterisk, the signs at the English text's beginning and end, pauses, line breaks.
std::string typeset(const std::string& japanese, const GameText&);

// Returns the faults of a typeset text: too wide, too long, a sign is lost, or a font lacks a letter.
using HasLetter = std::function<bool(char32_t letter, Shown)>;
std::vector<std::string> faults(const std::string& text, const GameText&, const HasLetter&);

// Makes lang_ja.json, and notes_ja.txt with everything that is missing, wrong or older than the English text. `fonts`: their tables of letters, by name.
Step japanese_step(const path& assets, const std::map<std::string, path>& fonts);

// Marks these texts as translations of the current English ones. Without keys: all new texts.
void mark_japanese(const path& assets, const std::vector<std::string>& keys);

}  // namespace resc
