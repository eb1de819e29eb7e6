/*
 * Turns pairs of a direction and a number of frames into the string of presses that
 * scr_play_recording takes.
 */
#include "board/levels/walks.hpp"

#include <sstream>
#include <stdexcept>

static std::string pressed_for(const std::string& direction) {
    static constexpr std::pair<std::string_view, std::string_view> all[] = {{"still", "W"},       {"left", "L"},     {"right", "R"},     {"up", "U"},
                                                                            {"down", "D"},        {"up-left", "UL"}, {"up-right", "UR"}, {"down-left", "DL"},
                                                                            {"down-right", "DR"}, {"press", "1"}};
    for (const auto& [word, keys] : all)
        if (word == direction) return std::string(keys);
    throw std::logic_error("nobody walks " + direction);
}

std::string walk_of(std::string_view steps) {
    std::istringstream words{std::string(steps)};
    std::string direction, frames, presses;
    // "left 2, press 1" becomes "0L0L01" and, with the ending, "0L0L010W". std::stoi stops at the
    // comma, so commas after the numbers do no harm. A last direction without a number is dropped.
    while (words >> direction >> frames)
        for (int left = std::stoi(frames); left > 0; left--) presses += "0" + pressed_for(direction);
    return presses + "0W";  // because the last frame is never applied
}
