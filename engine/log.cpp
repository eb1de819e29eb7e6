/*
 * Sends each line to stderr and keeps it in memory, where count() searches all of them.
 */
#include "log.hpp"

#include <cstdio>
#include <map>
#include <vector>

namespace logbook {

namespace {
std::vector<std::string> lines;
std::map<std::string, int> once;
}  // namespace

void write(const std::string& line) {
    lines.push_back(line);
    std::fprintf(stderr, "%s\n", line.c_str());
}

// The finished text is the key, so the same message with other values is written again.
void write_once(const std::string& line) {
    if (once[line]++ == 0) write(line);
}

int count(const std::string& part) {
    int found = 0;
    for (const std::string& line : lines)
        if (line.find(part) != std::string::npos) found++;
    return found;
}

}  // namespace logbook
