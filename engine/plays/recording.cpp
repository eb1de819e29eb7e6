/*
 * Turns input into lines that a Player can replay. add joins equal frames to a stretch and puts in
 * a checksum after every 300 frames; write makes `hold`, `wait`, `pad` and `expect sum` lines of
 * them. add has to be called once a frame, or the counts don't fit.
 */
#include "recording.hpp"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include "../files.hpp"
#include "../log.hpp"
#include "sum.hpp"

namespace {
const std::string no_pad = "pad unplug";
}

void Recording::add(const input::Devices& devices) {
    constexpr long frames_a_stretch = 300;  // each has a checksum, which shows where a replay starts to differ
    if (frames > 0 && frames % frames_a_stretch == 0) stretches.push_back({.sum = sum_of_all_seen()});
    frames++;
    const input::Pad& first = devices.pad[0];
    const std::string pad = first.connected ? fmt::format("pad plug \"{}\"", first.name) : no_pad;
    const std::vector<std::string> held = words_held(devices, keys);
    // A checksum ends a stretch even if the keys stay the same: right held for 700 frames gives
    // 300, a sum, 300, a sum and 100.
    if (stretches.empty() || stretches.back().sum || stretches.back().held != held || stretches.back().pad != pad) stretches.push_back({pad, held});
    stretches.back().frames++;
}

void Recording::write(const std::string& file) const {
    std::string text = arguments.empty() ? "" : fmt::format("restart {}\n", fmt::join(arguments, " ")), pad = no_pad;
    for (const Stretch& stretch : stretches) {
        if (stretch.sum) {
            text += fmt::format("expect sum == {}\n", *stretch.sum);
            continue;
        }
        if (stretch.pad != pad) text += (pad = stretch.pad) + "\n";
        text += stretch.held.empty() ? fmt::format("wait {}\n", stretch.frames) : fmt::format("hold {} {}\n", fmt::join(stretch.held, " + "), stretch.frames);
    }
    if (const std::string trouble = files::write(file, text); !trouble.empty()) note("{}: {}", file, trouble);
}
