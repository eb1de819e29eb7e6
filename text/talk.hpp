// A talk as one reads it: who, with which face, says what. docs/talks.md says all about it.
//
//     const Talk waking = {"couch_waking", {
//         {"daroz", 2, "* Hey^1, you alive?"},
//         {"duzazi", 'M', "* Daroz^1! That is not how one asks."},
//         "* (The couch says nothing.)",
//     }};
//     say(waking);      in a scene: c_say(waking)
//
// The talk breaks its lines, puts waits and end, changes faces, and gives every line a key of its own: couch_waking_1 ...
#pragma once

#include <functional>
#include <initializer_list>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "core/language.hpp"
#include "engine/object.hpp"

struct obj_dialoguer;

// A portrait's expression: by its number, or as messages write it: '0'-'9', then 'A'-'Z' for 10-35 and 'a'-'z' for 36-61.
struct Expression {
    constexpr Expression(int number) : number(number) {}
    constexpr Expression(char letter) : number(letter <= '9' ? letter - '0' : letter <= 'Z' ? letter - 'A' + 10 : letter - 'a' + 36) {}
    int number;
};

// They live as long as the program, outside of functions: a test reads them all.
class Talk {
public:
    struct Line {
        constexpr Line(const char* text) : text(text) {}  // the narrator
        constexpr Line(const char* who, Expression face, const char* text) : who(who), face(face), text(text) {}
        constexpr Line(const char* who, const char* text) : who(who), unseen(true), text(text) {}  // a voice without a portrait
        std::string_view who;
        Expression face = 0;
        bool unseen = false;
        std::string_view text;
        bool same_speaker(const Line& other) const { return who == other.who && unseen == other.unseen; }
    };

    // With choices it ends with a question, or is only that; the answer stands in global::choice. They lie left, right, up
    // and down.
    Talk(std::string_view key, std::initializer_list<Line> lines, std::initializer_list<std::string_view> choices = {});
    ~Talk();
    Talk(const Talk&) = delete;
    Talk& operator=(const Talk&) = delete;

    // Speaker, message list and choices, ready for a box. The values stand for ~1, ~2, ... in its lines.
    void set_messages(const std::vector<std::string>& values = {}) const;
    void add_messages(const std::vector<std::string>& values = {}) const;  // behind those that stand there

    // A single line (1, 2, ...) in a box of its own, for talks that go on by themselves.
    void set_line(int line) const;
    int size() const { return static_cast<int>(lines.size()); }

    // Between two speakers lies a message that only changes faces. This is the message that line 1, 2, ... becomes.
    int message(int line) const;

    static const std::map<std::string_view, const Talk*>& all();  // by their keys
    static const Talk* named(std::string_view key);
    const std::string& name() const { return key; }
    void each_text(const std::function<void(const std::string& key, std::string_view text)>&) const;
    const std::vector<Line>& all_lines() const { return lines; }

private:
    std::string line_key(std::size_t line) const;
    std::string choice_key(std::size_t choice) const;

    std::string key;
    std::vector<Line> lines;
    std::vector<std::string_view> choices;
};

// Opens a box with it. Control stays with the caller, unless it tells the box to give it back: say(talk)->free = 1.
Ref<obj_dialoguer> say(const Talk&, const std::vector<std::string>& values = {});

// Says it behind what is about to be said, in the same box.
void go_on(const Talk&, const std::vector<std::string>& values = {});
void go_on(const std::string& text);  // a finished one, such as what a gift says
