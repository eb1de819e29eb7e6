// Finds the texts in the game's sources, with their speakers and keys.
#pragma once

#include "files.hpp"

namespace resc {

struct GameText {
    std::string key, english;
    std::string file;  // relative to the project's folder
    int line = 0;
    enum Part { alone, talk_line, choice } part = alone;
    std::string speaker = {};  // of a talk's line; "": the narrator
    bool has_face = false;
    std::string other_place = {};  // place of a different text with the same key; "": none
};

std::vector<path> game_sources(const path& project);  // all files that may contain texts

// Returns one text for each key, sorted by key. Texts of tests and tools are left out, because players don't read them.
std::vector<GameText> game_texts(const path& project);
std::vector<GameText> texts_in(const std::string& source, const std::string& file);

}  // namespace resc
