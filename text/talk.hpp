// A talk is a list of lines with speaker, expression and text. See docs/talks.md.
//
//     const Talk waking = {"couch_waking", {
//         {"daroz", 2, "* Hey^1, you alive?"},
//         {"duzazi", 'M', "* Daroz^1! That is not how one asks."},
//         "* (The couch says nothing.)",
//     }};
//     say(waking);      in a scene: c_say(waking)
//
// Line breaks, waits, the end and changes of face are added automatically. Each line has its own key: couch_waking_1 ...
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

// Define talks outside of functions, so that a test can read them all.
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

    // With choices, the talk ends with a question, or is only a question. The choices are placed left, right, up and down. The answer is in global::choice.
    Talk(std::string_view key, std::initializer_list<Line> lines, std::initializer_list<std::string_view> choices = {});
    ~Talk();
    Talk(const Talk&) = delete;
    Talk& operator=(const Talk&) = delete;

    // Sets speaker, message list and choices for a box. The values replace ~1, ~2, ... in the lines.
    void set_messages(const std::vector<std::string>& values = {}) const;
    void add_messages(const std::vector<std::string>& values = {}) const;  // after the messages in the list

    // A single line (1, 2, ...) in a box of its own, for talks that go on by themselves.
    void set_line(int line) const;
    int size() const { return static_cast<int>(lines.size()); }

    // The index of the message that line 1, 2, ... becomes. Between two speakers there is a message that only changes the face.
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

// Opens a box with the talk. The caller still has to free the player, or tells the box to do it: say(talk)->free = 1.
Ref<obj_dialoguer> say(const Talk&, const std::vector<std::string>& values = {});

// Adds a talk to the messages that are about to be shown, in the same box.
void go_on(const Talk&, const std::vector<std::string>& values = {});
void go_on(const std::string& text);  // a finished text, such as the message of a gift
