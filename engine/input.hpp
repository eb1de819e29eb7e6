// Keys, pads and mouse as the devices report them, fixed for the length of a frame.
// Keys have Windows key codes (90 is Z, 37 the left arrow), pad buttons the codes below.
#pragma once

#include <array>
#include <bitset>
#include <string>

namespace input {

// clang-format off
enum PadButton {  // saved in players' controls files: never renumber them
    face1 = 32769, face2, face3, face4,
    shoulder_left, shoulder_right, trigger_left, trigger_right,
    select, start, stick_left, stick_right,
    pad_up, pad_down, pad_left, pad_right,
};
// clang-format on
inline constexpr int pads = 8;

struct Pad {
    bool connected = false;
    std::string name;  // as the system reports it; fixed names for two common pads (draw/devices.cpp)
    std::bitset<16> held;
    double left_x = 0, left_y = 0, right_x = 0, right_y = 0;  // -1..1
};

struct Devices {  // the state in one frame. A recording keeps only the keys and the first pad
    std::bitset<256> keys;
    std::array<Pad, pads> pad;
    double mouse_x = 0, mouse_y = 0;  // in the 640 x 480 frame
    std::bitset<3> mouse;             // left, right, middle
    int wheel = 0;
    std::string typed;  // text typed in this frame
};

bool key_held(int key);
bool key_pressed(int key);
bool key_released(int key);
bool any_key_pressed();
int last_key();           // the key pressed last
void clear_key(int key);  // the key counts as released until it is pressed again

bool pad_connected(int pad);
std::string pad_name(int pad);
bool pad_held(int pad, int button);
bool pad_pressed(int pad, int button);
double pad_left_x(int pad);
double pad_left_y(int pad);

const Devices& now();
void to_clipboard(const std::string& text);
bool mouse_pressed(int button);

// --- Only for the engine, at the start of a frame ------------------------------------------------------------------

Devices read_devices(bool& quit);  // their current state; quit: the window was closed
void frame(const Devices&);

}  // namespace input
