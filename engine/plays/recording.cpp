#include "recording.hpp"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include "../files.hpp"

void Recording::add(const input::Devices& devices) {
    std::vector<std::string> held;
    for (const auto& [word, key] : keys)
        if (devices.keys[static_cast<std::size_t>(key)]) held.push_back(word);
    if (stretches.empty() || stretches.back().held != held) stretches.push_back({held, 0});
    stretches.back().frames++;
}

void Recording::write(const std::string& file) const {
    std::string text;
    for (const Stretch& stretch : stretches)
        text += stretch.held.empty() ? fmt::format("wait {}\n", stretch.frames) : fmt::format("hold {} {}\n", fmt::join(stretch.held, " + "), stretch.frames);
    files::write(file, text);
}
