// The texts that stand in the game's sources: what is said, by whom, and under which key.
#pragma once

#include "files.hpp"

namespace resc {

struct GameText {
    std::string key, english;
    std::string file;  // from the project's folder on
    int line = 0;
    enum Part { alone, talk_line, choice } part = alone;
    std::string speaker = {};  // of a talk's line; the narrator has no name
    bool has_face = false;
    std::string other = {};  // where another text has the same key
};

std::vector<path> game_sources(const path& project);  // all that texts may stand in

// In the order of their keys, of whom each has one text. Tests and tools have none that a player reads.
std::vector<GameText> game_texts(const path& project);
std::vector<GameText> texts_in(const std::string& source, const std::string& file);

}  // namespace resc
