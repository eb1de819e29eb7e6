/*
 * Keeps a list of checksums beside a save, in a file with the save's name and ".sum" added.
 * `put_on` writes the sums of the new and the old lines to the front of that list, and `is_broken`
 * looks for the sum of the given lines in it. Both take their sums from `sum_of`, so a change
 * there makes the sums that are already stored useless.
 */
#include "save/seal.hpp"

#include <algorithm>
#include <cstdint>

#include "core/storage.hpp"
#include "engine/engine.hpp"

namespace seal {

namespace {

constexpr std::size_t kept = 8;  // checksums, because another running game may save to the same file

std::string file_of(const std::string& name) { return name + ".sum"; }

std::vector<std::string> sums_of(const std::string& name) {
    std::vector<std::string> sums;
    const FileHandle file = ossafe_file_text_open_read(file_of(name));
    for (; !ossafe_file_text_eof(file); ossafe_file_text_readln(file)) sums.push_back(ossafe_file_text_read_string(file));
    return sums;
}

// FNV-1a.
std::string sum_of(const std::vector<std::string>& lines) {
    std::uint64_t sum = 0xcbf29ce484222325;
    // Without the cast, a negative `char` would be widened with its sign and flip the upper bits
    // too, so the sum would depend on the platform.
    const auto add = [&sum](char letter) { sum = (sum ^ static_cast<unsigned char>(letter)) * 0x100000001b3; };
    for (const std::string& line : lines) {
        for (const char letter : line) add(letter);
        // The line end counts as well, so that {"ab", "c"} and {"a", "bc"} get different sums.
        add('\n');
    }
    return fmt::format("{:016x}", sum);
}

}  // namespace

std::string put_on(const std::string& name, const std::vector<std::string>& old_lines, const std::vector<std::string>& lines) {
    std::vector<std::string> sums = sums_of(name);
    sums.insert(sums.begin(), {sum_of(lines), sum_of(old_lines)});
    // The newest sums are in front, so the oldest are cut: 8 + 2 = 10 become 8. Without `min`, a
    // shorter list would be filled up with empty sums.
    sums.resize(std::min(sums.size(), kept));
    const FileHandle file = ossafe_file_text_open_write(file_of(name));
    for (const std::string& sum : sums) {
        ossafe_file_text_write_string(file, sum);
        ossafe_file_text_writeln(file);
    }
    return ossafe_file_text_close(file);
}

bool is_broken(const std::string& name, const std::vector<std::string>& lines) {
    const std::vector<std::string> sums = sums_of(name);
    return !sums.empty() && std::ranges::find(sums, sum_of(lines)) == sums.end();
}

}  // namespace seal
