// Checksums that show whether a save was changed outside of the game. Other programs rely on the save's lines, so the checksums are in a separate
// file. A save without a checksum comes from elsewhere and is trusted.
#pragma once

#include <string>
#include <vector>

namespace seal {

// To be called before the save is replaced. Then both the new and the old lines are valid, because writing the save may fail.
std::string put_on(const std::string& name, const std::vector<std::string>& old_lines, const std::vector<std::string>& lines);
bool is_broken(const std::string& name, const std::vector<std::string>& lines);

}  // namespace seal
