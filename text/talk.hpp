// A talk as one reads it: who, with which face, says what.
//
//     const Talk waking = {"couch_waking", {
//         {"daroz", 'F', "* Hey^1, you alive?"},
//         {"duzazi", '2', "* Daroz^1! That is not how one asks."},
//     }};
//     say(waking);      in a scene: c_say(waking)
//
// The talk puts the waits and its end itself, changes faces where the speaker or the face changes, and gives every line
// the key of the talk with its number. Speaker "" is the narrator. docs/talks.md says more.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/object.hpp"

struct obj_dialoguer;

struct Line {
    std::string_view who;
    char face = '0';  // 0-9, A-Z, a-z
    std::string_view text;
};

class Talk {
public:
    Talk(std::string_view key, std::vector<Line> lines);

    void set_messages() const;  // speaker and message list, ready for a box

    std::string key_of(std::size_t line) const;
    const std::vector<Line>& lines() const { return said; }
    static const std::vector<const Talk*>& all();  // for the test that reads them all

private:
    std::string key;
    std::vector<Line> said;
};

// Opens the box. The caller has taken control (global::interact = 1) and waits until d_ex() is false.
Ref<obj_dialoguer> say(const Talk&);
