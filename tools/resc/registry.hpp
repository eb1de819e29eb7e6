// The tables in assets/pictures/: every picture that the game calls by name, drawn or not.
#pragma once

#include <map>

#include "canvas.hpp"
#include "table.hpp"

namespace resc {

struct Box {
    int left = 0, top = 0, right = 0, bottom = 0;  // right and bottom included
};

struct Row {
    std::string name, family;
    int width = 0, height = 0, xorigin = 0, yorigin = 0, frames = 1;
    std::string shape;  // none, box or exact
    int first = 0;      // order in which a player needs them: the lowest number first
    Box box;            // the whole picture unless the table says otherwise
};

using Registry = std::map<std::string, Row>;

// Leaves out wrong lines, and reports them in `mistakes`.
Registry read_registry(const path& assets, std::vector<std::string>& mistakes);

// Returns the line that a new picture needs in a table.
std::string row_for(const Picture&, const Registry&);

// Returns an error message for the artist if a drawing differs from its row, else "".
std::string difference(const Row&, const Picture&);

}  // namespace resc
