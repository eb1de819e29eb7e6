#include "save/seal.hpp"

#include <algorithm>
#include <cstdint>

#include "core/storage.hpp"
#include "engine/engine.hpp"

namespace seal {

namespace {

std::string file_of(const std::string& name) { return name + ".sum"; }

// FNV-1a.
std::string sum_of(const std::vector<std::string>& lines) {
    std::uint64_t sum = 0xcbf29ce484222325;
    const auto add = [&sum](char letter) { sum = (sum ^ static_cast<unsigned char>(letter)) * 0x100000001b3; };
    for (const std::string& line : lines) {
        for (const char letter : line) add(letter);
        add('\n');
    }
    return fmt::format("{:016x}", sum);
}

}  // namespace

std::string put_on(const std::string& name, const std::vector<std::string>& old_lines, const std::vector<std::string>& lines) {
    const FileHandle file = ossafe_file_text_open_write(file_of(name));
    ossafe_file_text_write_string(file, sum_of(lines));
    ossafe_file_text_writeln(file);
    ossafe_file_text_write_string(file, sum_of(old_lines));
    return ossafe_file_text_close(file);
}

bool is_broken(const std::string& name, const std::vector<std::string>& lines) {
    const FileHandle file = ossafe_file_text_open_read(file_of(name));
    if (!file) return false;
    const std::string sum = sum_of(lines);
    for (; !ossafe_file_text_eof(file); ossafe_file_text_readln(file))
        if (ossafe_file_text_read_string(file) == sum) return false;
    return true;
}

}  // namespace seal
