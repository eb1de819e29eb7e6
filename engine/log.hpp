// What the game says to its log. Players never see it; a play can demand that it stayed silent.
#pragma once

#include <fmt/core.h>

#include <string>

namespace logbook {

void write(const std::string& line);
void write_once(const std::string& line);  // the same line a second time is only counted
int count(const std::string& part);        // how many lines held this text

}  // namespace logbook

template <class... Args>
void note(fmt::format_string<Args...> text, Args&&... args) {
    logbook::write(fmt::format(text, std::forward<Args>(args)...));
}
template <class... Args>
void note_once(fmt::format_string<Args...> text, Args&&... args) {
    logbook::write_once(fmt::format(text, std::forward<Args>(args)...));
}
