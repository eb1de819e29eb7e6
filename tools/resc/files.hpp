// Small helpers for text files and content hashes.
#pragma once

#include <cstdint>
#include <filesystem>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace resc {

using std::filesystem::path;

std::string read_text(const path&);
void write_text(const path&, std::string_view);  // doesn't touch the file if the text is the same

std::vector<std::string> split(std::string_view line, char at);  // "a,,b" gives three
std::vector<std::string> words(std::string_view line);           // split at blanks; a word that begins with '#' starts a comment
int number(const std::string& word);                             // throws if it isn't a whole number

// A hash of contents. Contents with the same hash count as equal.
class Hash {
public:
    Hash& operator<<(std::string_view);
    std::string text() const;

private:
    std::uint64_t value = 14695981039346656037u;
};

// Throws an error message that begins with a source's file and line.
[[noreturn]] void mistake(const path& source, int line, const std::string& what);
// Calls `read` for each line. The file and the line are added to the message of an error that it throws.
void each_line(const path& source, const std::function<void(const std::string&)>& read);

}  // namespace resc
