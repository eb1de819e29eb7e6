// What is left to read of a play's line.
// It can ask for `global.hp[1]`, `obj_marker.x`, `count(obj_marker)`, `room`, `room.width`, `view.x`, `frame`, numbers, texts, sums.
#pragma once

#include <string>
#include <string_view>

#include "../field.hpp"

class PlayLine {
public:
    explicit PlayLine(std::string_view text) : rest(text) {}

    Value value();     // throws std::runtime_error that names what can't be read
    bool condition();  // `no obj_writer`, `obj_writer`, `a == b`, joined by `and` and `or`
    std::string said;  // after a condition: both values in words
    bool at_end();
    bool take(std::string_view word);  // true when it stands next; it is passed over
    std::string word();
    std::string up_to(const PlayLine& later) const { return std::string(rest.substr(0, rest.size() - later.rest.size())); }  // what was read since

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
    Place place(std::string_view name);  // of a field or variable, with the [n] behind it
    std::string_view rest;
};
