// Parser for a line of a play.
// Values are `global.hp[1]`, `obj_marker.x`, `count(obj_marker)`, `room`, `room.width`, `view.x`, `frame`, numbers, texts, sums.
#pragma once

#include <string>
#include <string_view>

#include "../field.hpp"

class PlayLine {
public:
    explicit PlayLine(std::string_view text) : rest(text) {}

    Value value();                // throws std::runtime_error that names what can't be read
    bool condition();             // `no obj_writer`, `obj_writer`, `a == b`, joined by `and` and `or`
    std::string compared_values;  // after a condition: both values as text, for messages
    bool at_end();
    bool take(std::string_view word);  // if the word comes next: skips it and returns true
    std::string word();
    std::string up_to(const PlayLine& later) const { return std::string(rest.substr(0, rest.size() - later.rest.size())); }  // the text from here to `later`

    // `global.plot = 20`, `obj_gate.open = 1`
    void assignment();

private:
    Value term();
    bool all_of();
    bool comparison();
    void skip();
    struct Place {
        Field field;
        std::size_t at;
    };
    Place place(std::string_view name);  // of a field or variable; also reads the [n] after it
    std::string_view rest;
};
