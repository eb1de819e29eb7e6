// Reads and writes whole files. A power cut during a write leaves either the old or the new file.
#pragma once

#include <functional>
#include <optional>
#include <string>

namespace files {

std::optional<std::string> read(const std::string& path);

// Writes to a temporary file, flushes it, then renames it. The previous version is kept as PATH.bak. Returns an error message for the player, or "".
std::string write(const std::string& path, const std::string& text);

bool exists(const std::string& path);
void remove(const std::string& path);

// Fault injection for tests. The function is called before each step of a write. If it returns an errno, the
// step fails with it; it may also end the program.
void inject_faults(std::function<int()> before_each_step);

// The folder of the player's files: set with use_folder(), by default the one that the system provides.
const std::string& user_folder();
void use_folder(const std::string& path);

}  // namespace files
