// Small helpers for text files, tables and content hashes.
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
void write_text(const path&, std::string_view);  // leaves the file alone when it says the same already

std::vector<std::string> split(std::string_view line, char at);  // "a,,b" gives three
std::vector<std::string> words(std::string_view line);           // split at blanks; a '#' word starts a comment
int number(const std::string& word);                             // throws when it isn't one

// A hash of contents: whatever has the same hash is taken for the same.
class Hash {
public:
    Hash& operator<<(std::string_view);
    std::string text() const;

private:
    std::uint64_t value = 14695981039346656037u;
};

// Thrown by makers; the text is read by the author of the source.
[[noreturn]] void mistake(const path& source, int line, const std::string& what);
// Whatever `read` throws becomes a mistake of that line.
void each_line(const path& source, const std::function<void(const std::string&)>& read);

}  // namespace resc
