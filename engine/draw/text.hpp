/*
 * Declares how fonts are found in the assets and forgotten again.
 */
#pragma once

#include <string>

namespace draw {

void open_fonts(const std::string& assets);
void close_fonts();

}  // namespace draw
