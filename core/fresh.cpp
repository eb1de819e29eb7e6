/*
 * Picks a line by looking up its key in lines_heard. Keys are appended as they are heard, so the
 * position of a key tells its age. fresh() moves the chosen key to the end.
 */
#include "core/fresh.hpp"

#include <algorithm>

#include "core/one_of.hpp"
#include "engine/globals.hpp"

namespace global {
std::string lines_heard;
LASTING_GLOBALS(lines_heard)
}  // namespace global

// The line breaks on both sides keep a key from matching inside a longer one.
static std::string entry(const Text& line) { return "\n" + std::string(line.key) + "\n"; }

void mark_unheard(const Text& line) {
    if (const auto place = global::lines_heard.find(entry(line)); place != std::string::npos) global::lines_heard.erase(place, entry(line).size());
}

const Text& fresh(std::span<const Text> lines, int preferred) {
    std::string& heard = global::lines_heard;
    const auto place = [&](const Text& line) { return heard.find(entry(line)); };
    std::vector<const Text*> left;
    for (const Text& line : lines)
        if (place(line) == std::string::npos) left.push_back(&line);
    const Text* const wanted = preferred < 0 ? nullptr : &lines[static_cast<std::size_t>(preferred)];
    // `lines` must not be empty. If all were heard, the lowest position is the oldest.
    const Text& chosen = left.empty() ? *std::ranges::min_element(lines, {}, place) : std::ranges::count(left, wanted) > 0 ? *wanted : *chance::one_of(left);
    // Removes the old entry first, so that each key stands there once.
    mark_unheard(chosen);
    heard += entry(chosen);
    return chosen;
}
