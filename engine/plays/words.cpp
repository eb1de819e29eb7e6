/*
 * Translates between the words of a play and the held states in input::Devices. set_held looks up
 * one word and changes one state; words_held goes the other way and lists the words for what is
 * held. Both share the tables below.
 */
#include "words.hpp"

#include <algorithm>
#include <stdexcept>

namespace {

constexpr std::pair<std::string_view, int> other_keys[] = {{"backspace", 8}, {"tab", 9},     {"enter", 13}, {"shift", 16}, {"ctrl", 17},
                                                           {"alt", 18},      {"escape", 27}, {"space", 32}, {"f4", 115}};

// In the order of their codes.
constexpr std::string_view buttons[] = {"face1",  "face2", "face3",      "face4",       "shoulder_left", "shoulder_right", "trigger_left", "trigger_right",
                                        "select", "start", "stick_left", "stick_right", "pad_up",        "pad_down",       "pad_left",     "pad_right"};

constexpr double pushed = 0.5;  // 0 to 1; a stick pushed this far is recorded as the d-pad

// Looks through the game's own names first, so they win over the general ones. The last resort is
// a single character: `a` gives 65, the Windows code of the A key.
int key_of(const KeyWords& keys, const std::string& word) {
    if (const auto found = keys.find(word); found != keys.end()) return found->second;
    for (const auto& [name, code] : other_keys)
        if (name == word) return code;
    if (word.size() == 1) return std::toupper(static_cast<unsigned char>(word[0]));  // the key with that letter
    throw std::runtime_error("there is no key '" + word + "'");
}

}  // namespace

void set_held(input::Devices& devices, const KeyWords& keys, const std::string& word, bool down) {
    for (const auto& [name, number] : {std::pair("mouse_left", 0), std::pair("mouse_right", 1)})
        if (word == name) {
            devices.mouse[static_cast<std::size_t>(number)] = down;
            return;
        }
    const auto* button = std::ranges::find(buttons, word);
    // The position in the table is the index into `held`: `select` is 8.
    if (button != std::end(buttons)) devices.pad[0].held[static_cast<std::size_t>(button - buttons)] = down;
    else devices.keys[static_cast<std::size_t>(key_of(keys, word))] = down;
}

std::vector<std::string> words_held(const input::Devices& devices, const KeyWords& keys) {
    std::vector<std::string> words;
    // A copy from which each key is struck once it is named. A key with two names so gives one
    // word, the game's own if there is one.
    std::bitset<256> left = devices.keys;
    const auto take = [&](std::string_view word, int key) {
        if (left[static_cast<std::size_t>(key)]) words.emplace_back(word);
        left.reset(static_cast<std::size_t>(key));
    };
    for (const auto& [word, key] : keys) take(word, key);
    for (const auto& [word, key] : other_keys) take(word, key);
    // The codes between 9 and A are punctuation, which isalnum skips.
    for (char key = '0'; key <= 'Z'; key++)
        if (std::isalnum(static_cast<unsigned char>(key))) take({&key, 1}, key);

    const input::Pad& pad = devices.pad[0];
    // Also a copy: the stick adds its direction without changing the pad, and if the d-pad is held
    // the same way, the word still comes once.
    std::bitset<16> held = pad.held;
    const auto push = [&](int button, bool is_pushed) {
        if (is_pushed) held.set(static_cast<std::size_t>(button - input::face1));
    };
    push(input::pad_up, pad.left_y <= -pushed);
    push(input::pad_down, pad.left_y >= pushed);
    push(input::pad_left, pad.left_x <= -pushed);
    push(input::pad_right, pad.left_x >= pushed);
    for (std::size_t i = 0; i < std::size(buttons); i++)
        if (held[i]) words.emplace_back(buttons[i]);
    return words;
}
