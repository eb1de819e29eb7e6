// Whether a save is still what the game has written. Other programs count on its lines, so the sum stands in a file beside it.
// A save without a seal comes from elsewhere, and is trusted.
#pragma once

#include <string>
#include <vector>

namespace seal {

// Before the file is replaced: from now on it may hold these lines, or still the old ones.
std::string put_on(const std::string& name, const std::vector<std::string>& old_lines, const std::vector<std::string>& lines);
bool is_broken(const std::string& name, const std::vector<std::string>& lines);

}  // namespace seal
