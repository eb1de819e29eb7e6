// *.film: a film put together from the game's own pictures, sounds and songs, shot by shot. docs/assets.md lists its words.
#pragma once

#include <map>

#include "image.hpp"
#include "registry.hpp"
#include "store.hpp"

namespace resc {

struct FilmStock {
    const std::map<std::string, Picture>& pictures;
    const Registry& registry;
    const Palette& palette;
    struct Heard {
        path file;
        std::string hash;
    };
    std::map<std::string, Heard> heard;  // sounds and songs by name
};

// One step for each film in the folder; they are made when all that they show is there.
std::vector<Step> film_steps(const path& assets, const FilmStock&);

}  // namespace resc
