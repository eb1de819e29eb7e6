// *.film: a film made of the game's own pictures, sounds and songs, shot by shot. docs/assets.md lists its commands.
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
    struct SoundFile {
        path file;
        std::string hash;
    };
    std::map<std::string, SoundFile> sounds;  // sounds and songs by name
};

// Returns a step for each film in assets/films. Films are made after the pictures, sounds and songs that they use.
std::vector<Step> film_steps(const path& assets, const FilmStock&);

}  // namespace resc
