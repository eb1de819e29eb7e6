#include "core/fresh.hpp"

#include <algorithm>

#include "core/one_of.hpp"
#include "engine/globals.hpp"

namespace global {
std::string lines_heard;
GLOBALS(lines_heard)
}  // namespace global

const Text& fresh(std::span<const Text> lines) {
    std::string& heard = global::lines_heard;
    const auto entry = [](const Text& line) { return "\n" + std::string(line.key) + "\n"; };
    const auto place = [&](const Text& line) { return heard.find(entry(line)); };
    std::vector<const Text*> left;
    const auto look_for_new_ones = [&] {
        for (const Text& line : lines)
            if (place(line) == std::string::npos) left.push_back(&line);
    };
    look_for_new_ones();
    if (left.empty()) {
        const Text& last = *std::ranges::max_element(lines, {}, place);
        for (const Text& line : lines)
            if (&line != &last || lines.size() == 1) heard.erase(place(line), entry(line).size());
        look_for_new_ones();
    }
    const Text& chosen = *chance::one_of(left);
    heard += entry(chosen);
    return chosen;
}
