// Replaces colours, as authors write it: abcd=IJKL.
#pragma once

#include <fmt/format.h>

#include <map>
#include <stdexcept>
#include <string>

#include "canvas.hpp"

namespace resc {

// Maps letters to letters; add fills the map and the call operator applies it to a copy of the
// text.
class Dyes {
public:
    void add(const std::string& change) {
        const std::size_t half = change.size() / 2;
        // abcd=IJKL has 9 characters and its '=' at index 4. An even length can't have equal
        // halves around the sign.
        if (change.size() < 3 || change.size() % 2 == 0 || change[half] != '=')
            throw std::runtime_error(fmt::format("'{}' should be a change of colours such as abcd=IJKL", change));
        for (std::size_t c = 0; c < half; c++) colours[change[c]] = change[half + 1 + c];
    }

    // A letter is looked up once, so ab=ba swaps the two.
    std::string operator()(std::string letters) const {
        for (Colour& c : letters)
            if (const auto dye = colours.find(c); dye != colours.end()) c = dye->second;
        return letters;
    }

private:
    std::map<Colour, Colour> colours;
};

}  // namespace resc
