#include "tests/pilots/pilots.hpp"
#include "tests/watcher/sight.hpp"

std::vector<std::string> watch() {
    static Sight before;
    Sight now = sight_now();
    std::vector<std::string> lines = changes(before, now);
    before = std::move(now);
    return lines;
}
