// The messages that the next text writer shows, and its settings.
//
//     msgsetloc(0, "* It's a door./", "hall_door_1");
//     msgnextloc("* It won't talk back./%", "hall_door_2");
#pragma once

#include <array>
#include <string>

#include "core/language.hpp"

namespace global {
extern std::array<std::string, 100> msg;  // in the writer's markup; a writer copies them when it is made
extern int msgno;                         // index of the last one set
extern int msc;                           // the number of a talk in text/dialogue
extern int choice;                        // what the player chose: 0 to 3, -1 nothing yet
extern std::array<std::string, 4> choicemsg;
extern int typer;  // text style
extern int battletyper;
extern int fc, fe;  // the speaking portrait and its expression
}  // namespace global

void msgset(int n, std::string_view text);
void msgnext(std::string_view text);
void msgsetloc(int n, std::string_view english, std::string_view key);
void msgnextloc(std::string_view english, std::string_view key);

// With values for ~1, ~2, ... after the key: texts or numbers.
template <class... Values>
std::string stringsetsub(std::string_view format, const Values&... values) {
    return substringargs(std::string(format), {as_value(values)...});
}
template <class... Values>
std::string stringsetsubloc(std::string_view english, std::string_view key, const Values&... values) {
    return substringargs(stringsetloc(english, key), {as_value(values)...});
}
template <class... Values>
void msgsetsubloc(int n, std::string_view english, std::string_view key, const Values&... values) {
    msgset(n, stringsetsubloc(english, key, values...));
}
