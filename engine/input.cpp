/*
 * Compares two snapshots of the devices, this frame's and the previous one's: a press is what is
 * down now and was not before. frame() shifts the snapshots, so it has to run once per game frame;
 * a second call would make fresh presses look like held keys.
 */
#include "input.hpp"

namespace input {

namespace {

Devices current, before;
std::bitset<256> forgotten;  // keys that the game cleared while they are still held
int newest_key = 0;

bool has(const std::bitset<256>& keys, int key) { return key >= 0 && key < 256 && keys[static_cast<std::size_t>(key)]; }

// A number out of range gets a blank, disconnected pad, so the queries need no check of their own.
const Pad& pad_of(const Devices& devices, int pad) {
    static const Pad none;
    return pad >= 0 && pad < pads ? devices.pad[static_cast<std::size_t>(pad)] : none;
}

bool held(const Devices& devices, int pad, int button) {
    // The range test comes first and keeps the index within 0 to 15: face1 is bit 0, pad_right bit
    // 15.
    return button >= face1 && button <= pad_right && pad_of(devices, pad).held[static_cast<std::size_t>(button - face1)];
}

}  // namespace

void frame(const Devices& devices) {
    before = std::move(current);
    current = devices;
    // A cleared key stays masked while it is held and leaves the set once the devices report it
    // up, so only a new press counts.
    forgotten &= devices.keys;
    current.keys &= ~forgotten;
    // Counts down, so of several keys pressed in one frame the lowest code remains.
    for (int key = 255; key > 0; key--)
        if (key_pressed(key)) newest_key = key;
}

const Devices& now() { return current; }

bool key_held(int key) { return has(current.keys, key); }
bool key_pressed(int key) { return has(current.keys, key) && !has(before.keys, key); }
bool key_released(int key) { return !has(current.keys, key) && has(before.keys, key); }
bool any_key_pressed() { return (current.keys & ~before.keys).any(); }
int last_key() { return newest_key; }

void clear_key(int key) {
    if (key < 0 || key >= 256) return;
    const std::size_t place = static_cast<std::size_t>(key);
    // Clearing the previous snapshot too keeps key_released() from reporting a release.
    forgotten.set(place);
    current.keys.reset(place);
    before.keys.reset(place);
}

bool pad_connected(int pad) { return pad_of(current, pad).connected; }
std::string pad_name(int pad) { return pad_of(current, pad).name; }
bool pad_held(int pad, int button) { return held(current, pad, button); }
bool pad_pressed(int pad, int button) { return held(current, pad, button) && !held(before, pad, button); }
double pad_left_x(int pad) { return pad_of(current, pad).left_x; }
double pad_left_y(int pad) { return pad_of(current, pad).left_y; }

bool mouse_pressed(int button) {
    if (button < 0 || button > 2) return false;
    const std::size_t place = static_cast<std::size_t>(button);
    return current.mouse[place] && !before.mouse[place];
}

}  // namespace input
