// The player's input by meaning. Raw keys (core/keyboard.hpp) are only for new bindings, full screen, quitting, editors and debugging.
#pragma once

#include <array>
#include <string>

#include "engine/object.hpp"

// The ten logical inputs; the first four are numbered like global::facing.
namespace button {
enum { down, right, up, left, confirm, cancel, menu, confirm2, cancel2, menu2, count };
inline constexpr int no_key = -1, no_button = 999;
}  // namespace button

namespace global {
// Set at the start of each frame, and constant until the next one.
extern std::array<int, button::count> input_pressed, input_held, input_released;
// What each input is bound to: Windows key codes and pad button codes.
extern std::array<int, button::count> input_k, input_g;
extern int button0, button1, button2;  // the pad's confirm, cancel and menu
extern int default_button0, default_button1, default_button2;
extern std::string gamepad_type;  // the system's name for the pad in use
}  // namespace global

bool button1_p();  // confirm
bool button1_h();
bool button1_r();
bool button2_p();  // cancel
bool button2_h();
bool button3_p();  // menu
bool button3_h();
bool down_p();
bool down_h();
bool right_p();
bool right_h();
bool up_p();
bool up_h();
bool left_p();
bool left_h();

// The arrow keys in one call, for objects with their own steering.
struct Inputs {
    bool press_left = false, press_right = false, press_up = false, press_down = false;
    int hinput = 0, vinput = 0;  // held: -1, 0 or 1
};
void get_inputs(Inputs&, bool enabled);  // false: nothing is pressed

bool scr_gamepad_axis_check(int pad, int direction);
bool scr_gamepad_check_any();
bool scr_gamepad_check_pressed_any();

// True if confirm is to the right of cancel on the device in use. Prompts and lanes then have the same order.
bool scr_buttons_swapped();
bool scr_buttons_swapped_ext();
std::vector<int> scr_get_button_order();

void scr_controls_default();

// Exists all the time. Updates the inputs before any other object's step.
struct obj_gamecontroller : Object<obj_gamecontroller> {
    int gamepad_id = 0;
    bool gamepad_active = false;          // the device used last was a pad
    int gamepad_shoulderlb_reassign = 0;  // 1 once the left trigger is bound; until then it is a second confirm
    FIELDS(gamepad_id, gamepad_active, gamepad_shoulderlb_reassign)

    obj_gamecontroller() { persistent = true; }
    void begin_step() override;

private:
    std::array<bool, button::count> was_held{};  // in the last frame. A new game clears global::input_held, but a key that is still held isn't pressed anew
};
bool pad_mode();  // whether to show pad buttons instead of keys

// The key bindings of a save slot. Saving returns an error message for the player, or "".
std::string controls_save(int slot);
void controls_load(int slot);
