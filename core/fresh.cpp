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
    for (const Text& line : lines)
        if (place(line) == std::string::npos) left.push_back(&line);
    const Text& chosen = left.empty() ? *std::ranges::min_element(lines, {}, place) : *chance::one_of(left);
    if (left.empty()) heard.erase(place(chosen), entry(chosen).size());
    heard += entry(chosen);
    return chosen;
}
