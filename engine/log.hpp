// The game's log. Players never see it; a test play can count the lines that contain a given text.
#pragma once

#include <fmt/core.h>

#include <string>

namespace logbook {

void write(const std::string& line);
void write_once(const std::string& line);  // skips a line that was written before
int count(const std::string& part);        // number of lines that contain this text

}  // namespace logbook

template <class... Args>
void note(fmt::format_string<Args...> text, Args&&... args) {
    logbook::write(fmt::format(text, std::forward<Args>(args)...));
}
template <class... Args>
void note_once(fmt::format_string<Args...> text, Args&&... args) {
    logbook::write_once(fmt::format(text, std::forward<Args>(args)...));
}
