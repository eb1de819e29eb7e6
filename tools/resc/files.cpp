/*
 * Reads and writes whole files, cuts text into lines and words, and hashes contents. Problems are
 * thrown as std::runtime_error; each_line() adds the file and line to them through mistake(), so
 * the functions it calls needn't know where a word came from.
 */
#include "files.hpp"

#include <fmt/format.h>

#include <charconv>
#include <fstream>
#include <sstream>
#include <stdexcept>

namespace resc {

std::string read_text(const path& file) {
    std::ifstream in(file, std::ios::binary);
    if (!in) throw std::runtime_error(fmt::format("{}: can't be read", file.string()));
    std::ostringstream text;
    text << in.rdbuf();
    return std::move(text).str();
}

void write_text(const path& file, std::string_view text) {
    if (std::filesystem::exists(file) && read_text(file) == text) return;
    if (file.has_parent_path()) std::filesystem::create_directories(file.parent_path());
    std::ofstream out(file, std::ios::binary);
    out << text;
    // Flushing here brings up a full disk as an error; the stream's destructor would ignore it.
    if (!out.flush()) throw std::runtime_error(fmt::format("{}: can't be written", file.string()));
}

std::vector<std::string> split(std::string_view line, char at) {
    // Starts with one part, so an empty line gives one empty part, and a text that ends with the
    // separator gives an empty last one. Carriage returns are dropped wherever they are.
    std::vector<std::string> parts(1);
    for (const char c : line) {
        if (c == at) parts.emplace_back();
        else if (c != '\r') parts.back() += c;
    }
    return parts;
}

std::vector<std::string> words(std::string_view line) {
    std::istringstream in{std::string(line)};
    std::vector<std::string> found;
    // A '#' inside a word, as in "a#b", is kept.
    for (std::string word; in >> word && word.front() != '#';) found.push_back(word);
    return found;
}

int number(const std::string& word) {
    int value = 0;
    const char* end = word.data() + word.size();
    const auto [stopped, error] = std::from_chars(word.data(), end, value);
    // "12px" stops too early, and a number too large for an int sets `error`; both are refused, as
    // are an empty word and a leading '+'.
    if (error != std::errc() || stopped != end) throw std::runtime_error(fmt::format("'{}' should be a whole number", word));
    return value;
}

Hash& Hash::operator<<(std::string_view bytes) {
    const auto mix = [this](unsigned char byte) { value = (value ^ byte) * 1099511628211u; };
    for (const char byte : bytes) mix(static_cast<unsigned char>(byte));
    for (std::size_t size = bytes.size(), i = 0; i < 8; i++, size >>= 8) mix(static_cast<unsigned char>(size));  // "ab","c" isn't "a","bc"
    return *this;
}

std::string Hash::text() const { return fmt::format("{:016x}", value); }

void mistake(const path& source, int line, const std::string& what) { throw std::runtime_error(fmt::format("{}:{}: {}", source.string(), line, what)); }
void each_line(const path& source, const std::function<void(const std::string&)>& read) {
    int line = 0;
    for (const std::string& text : split(read_text(source), '\n')) {
        line++;
        try {
            read(text);
        } catch (const std::exception& error) {
            // Lines count from 1. Only the message survives, not the type of the original error.
            mistake(source, line, error.what());
        }
    }
}

}  // namespace resc
