// Whole files, read and written so that a power cut leaves either the old or the new one.
#pragma once

#include <functional>
#include <optional>
#include <string>

namespace files {

std::optional<std::string> read(const std::string& path);

// Writes beside the file, flushes, then renames; the last good one stays as PATH.bak. Returns what went wrong in
// words for the player, or nothing.
std::string write(const std::string& path, const std::string& text);

bool exists(const std::string& path);
void remove(const std::string& path);

// Tests make things go wrong: this is called before each step of a write. An errno that it returns is what the step fails
// with; the program may as well end there.
void expect_trouble(std::function<int()> before_each_step);

// Where the player's files lie: set by the program, or the system's place for them.
const std::string& user_folder();
void use_folder(const std::string& path);

}  // namespace files
