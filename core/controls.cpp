/*
 * Turns keys, pad buttons and the left stick into ten logical inputs, and keeps their bindings.
 * Once per frame, obj_gamecontroller::begin_step picks the pad in use and rewrites the global
 * pressed, held and released arrays, which the short query functions read. scr_controls_default
 * sets the bindings and makes the controller if there is none. controls_load needs that controller
 * and replaces bindings from a slot's file, so the defaults come first.
 */
#include "core/controls.hpp"

#include <set>

#include "core/border.hpp"
#include "core/full_screen.hpp"
#include "core/globals.hpp"
#include "core/keyboard.hpp"
#include "core/language.hpp"
#include "core/platform.hpp"
#include "core/storage.hpp"
#include "engine/engine.hpp"
#include "engine/keys.hpp"

namespace global {
std::array<int, button::count> input_pressed{}, input_held{}, input_released{};
GLOBALS(input_pressed, input_held, input_released)

// Not reset by a new game: they belong to the player, not to the story.
std::array<int, button::count> input_k{}, input_g{};
int button0 = input::face1, button1 = input::face2, button2 = input::face4;
int default_button0 = input::face1, default_button1 = input::face2, default_button2 = input::face4;
std::string gamepad_type;
}  // namespace global

namespace {

using namespace button;

// Also decides whether a pad counts as used, so that a stick slightly off centre doesn't take over
// from the keyboard.
constexpr double stick_threshold = 0.5;
constexpr int escape = 27;  // always means cancel, whatever the player has bound

bool any(const std::array<int, button::count>& state, int first, int second) {
    return state[static_cast<std::size_t>(first)] || state[static_cast<std::size_t>(second)];
}

int pad() {
    const Ref<obj_gamecontroller> controller = the<obj_gamecontroller>();
    return controller ? controller->gamepad_id : 0;
}

}  // namespace

// Until the left trigger is bound, it is read straight from the pad, past the arrays. It therefore
// counts as a press only: button1_h and button1_r don't report it.
bool button1_p() {
    if (any(global::input_pressed, confirm, confirm2)) return true;
    const Ref<obj_gamecontroller> controller = the<obj_gamecontroller>();
    return controller && controller->gamepad_shoulderlb_reassign == 0 && input::pad_pressed(controller->gamepad_id, input::trigger_left);
}
bool button1_h() { return any(global::input_held, confirm, confirm2); }
bool button1_r() { return any(global::input_released, confirm, confirm2); }
bool button2_p() { return any(global::input_pressed, cancel, cancel2); }
bool button2_h() { return any(global::input_held, cancel, cancel2); }
bool button3_p() { return any(global::input_pressed, menu, menu2); }
bool button3_h() { return any(global::input_held, menu, menu2); }
bool down_p() { return global::input_pressed[down]; }
bool down_h() { return global::input_held[down]; }
bool right_p() { return global::input_pressed[right]; }
bool right_h() { return global::input_held[right]; }
bool up_p() { return global::input_pressed[up]; }
bool up_h() { return global::input_held[up]; }
bool left_p() { return global::input_pressed[left]; }
bool left_h() { return global::input_held[left]; }

void get_inputs(Inputs& in, bool enabled) {
    if (!enabled) return void(in = {});
    in.press_left = left_p(), in.press_right = right_p(), in.press_up = up_p(), in.press_down = down_p();
    // Opposite keys held together cancel out to 0. Down and right are positive.
    in.vinput = down_h() - up_h();
    in.hinput = right_h() - left_h();
}

bool scr_gamepad_axis_check(int pad, int direction) {
    switch (direction) {
        case down: return input::pad_left_y(pad) >= stick_threshold;
        case right: return input::pad_left_x(pad) >= stick_threshold;
        case up: return input::pad_left_y(pad) <= -stick_threshold;
        case left: return input::pad_left_x(pad) <= -stick_threshold;
        default: return false;
    }
}

bool scr_gamepad_check_any() {
    if (!exists<obj_gamecontroller>()) return false;
    for (int direction = down; direction <= left; direction++)
        if (scr_gamepad_axis_check(pad(), direction)) return true;
    return std::any_of(global::input_g.begin(), global::input_g.end(), [](int code) { return input::pad_held(pad(), code); });
}

bool scr_gamepad_check_pressed_any() {
    return exists<obj_gamecontroller>() &&
           std::any_of(global::input_g.begin(), global::input_g.end(), [](int code) { return input::pad_pressed(pad(), code); });
}

bool pad_mode() { return global::is_console || (exists<obj_gamecontroller>() && the<obj_gamecontroller>()->gamepad_active); }

// --- Where confirm and cancel sit ---------------------------------------------------------------------------------

std::vector<int> scr_get_button_order() {
    using namespace input;
    // Keys are listed from left to right as they lie on the keyboard, since only their places in
    // the list are compared.
    if (!pad_mode()) {  // column by column
        std::vector<int> keys;
        for (const char* column : {"1QAZ", "2WSX", "3EDC", "4RFV", "5TGB", "6YHN", "7UJM", "8IK", "9OL", "0P"}) {
            for (const char* key = column; *key; key++) keys.push_back(*key);
            // The size is 4 only after "1QAZ"; with Alt it is 5, and after the next column 9.
            if (keys.size() == 4) keys.push_back(18);  // Alt ends the first column
        }
        keys.insert(keys.end(), {8, 37, 38, 40, 39});  // Backspace and the arrows
        return keys;
    }
    // From the pad's left edge to its right. The position of the stick among the direction buttons
    // and the order of the face buttons depend on the system.
    std::vector<int> order{shoulder_left, trigger_left};
    if (is_playstation()) order.insert(order.end(), {pad_left, pad_up, pad_down, pad_right, stick_left});
    else order.insert(order.end(), {stick_left, pad_left, pad_up, pad_down, pad_right});
    order.insert(order.end(), {input::select, input::start, stick_right});
    if (scr_is_switch_os()) order.insert(order.end(), {face4, face2, face3, face1});
    else order.insert(order.end(), {face3, face1, face4, face2});
    order.insert(order.end(), {trigger_right, shoulder_right});
    return order;
}

bool scr_buttons_swapped_ext() {
    const int confirm_code = pad_mode() ? global::button0 : global::input_k[confirm], cancel_code = pad_mode() ? global::button1 : global::input_k[cancel];
    // The start values decide what happens to codes that aren't in the list, such as Enter: if
    // neither is found, -2 > -1 is false, and the buttons count as not swapped. With Z and X, the
    // places are 3 and 8, so the result is false too.
    int confirm_place = -2, cancel_place = -1;
    int place = 0;
    for (const int code : scr_get_button_order()) {
        if (confirm_place < 0 && code == confirm_code) confirm_place = place;
        else if (cancel_place < 0 && code == cancel_code) cancel_place = place;
        place++;
    }
    return confirm_place > cancel_place;
}

bool scr_buttons_swapped() {
    if (pad_mode()) {
        // The two usual pairs are answered without the search. In the Switch order face2 comes
        // before face1, so the search would give the opposite answer for them.
        if (global::button0 == input::face1 && global::button1 == input::face2) return false;
        if (global::button0 == input::face2 && global::button1 == input::face1) return true;
    } else if (global::input_k[confirm] == 'Z' && global::input_k[cancel] == 'X') return false;
    return scr_buttons_swapped_ext();
}

// --- Bindings --------------------------------------------------------------------------------------------------

void scr_controls_default() {
    // The order is that of the enum in button: down, right, up, left, confirm, cancel, menu, then
    // the second confirm, cancel and menu.
    global::input_k = {40, 39, 38, 37, 'Z', 'X', 'C', 13, 16, 17};  // arrows; Enter, Shift, Ctrl
    // Where the right button confirms, face1 and face2 trade places. The defaults are stored as
    // well, so that they can still be told from later bindings.
    const bool right_confirms = scr_is_switch_os() || (is_playstation() && system_confirms_right());
    global::default_button0 = global::button0 = right_confirms ? input::face2 : input::face1;
    global::default_button1 = global::button1 = right_confirms ? input::face1 : input::face2;
    global::default_button2 = global::button2 = input::face4;
    global::input_g = {input::pad_down, input::pad_right, input::pad_up, input::pad_left, global::button0,
                       global::button1, global::button2,  no_button,     no_button,       no_button};
    if (!exists<obj_gamecontroller>()) make<obj_gamecontroller>();
    the<obj_gamecontroller>()->gamepad_shoulderlb_reassign = 0;
}

void obj_gamecontroller::begin_step() {
    scr_input_reroriz_process();
    if (asked_for_full_screen()) switch_full_screen();
    bool pad_used = false;
    // The first pad with a held button or a tilted left stick wins, so a lower number goes first
    // if two are in use.
    for (int i = 0; i < input::pads; i++) {
        const input::Pad& device = input::now().pad[static_cast<std::size_t>(i)];
        const bool moved = device.held.any() || std::abs(device.left_x) >= stick_threshold || std::abs(device.left_y) >= stick_threshold;
        if (!device.connected || !moved) continue;
        pad_used = true;
        gamepad_id = i;
        break;
    }
    // If nothing is touched, the last device stays in use. A key press switches back to the
    // keyboard, as does unplugging the pad, but pad input in the same frame outweighs the key.
    if (pad_used) gamepad_active = true;
    else if (input::any_key_pressed() || !input::pad_connected(gamepad_id)) gamepad_active = false;
    global::gamepad_type = input::pad_name(gamepad_id);

    for (std::size_t i = 0; i < button::count; i++) {
        const int key = global::input_k[i], code = global::input_g[i];
        // Only the first four inputs are directions, and their numbers are those that
        // scr_gamepad_axis_check expects.
        const bool stick = i <= left && scr_gamepad_axis_check(gamepad_id, static_cast<int>(i));
        const bool always = i == cancel && tavik_kb_check(escape);
        const bool held = always || (key != no_key && tavik_kb_check(key)) || (code != no_button && input::pad_held(gamepad_id, code)) || stick;
        // Edges are taken from the combined state of all sources. If Z is held and the pad's
        // confirm button goes down too, there is no second press, and the release comes only when
        // both are up.
        global::input_pressed[i] = held && !was_held[i];
        global::input_released[i] = !held && was_held[i];
        global::input_held[i] = was_held[i] = held;
    }
}

static std::string controls_file(int slot) { return "config_" + std::to_string(slot) + ".ini"; }

std::string controls_save(int slot) {
    ossafe_ini_open(controls_file(slot));
    // The enum's numbers are the names of the entries in the file. Renumbering the inputs would
    // give saved bindings to other inputs.
    for (std::size_t i = 0; i < button::count; i++) {
        ini_write("KEYBOARD_CONTROLS", std::to_string(i), global::input_k[i]);
        ini_write("GAMEPAD_CONTROLS", std::to_string(i), global::input_g[i]);
    }
    ini_write("SHOULDERLB_REASSIGN", "SHOULDERLB_REASSIGN", the<obj_gamecontroller>()->gamepad_shoulderlb_reassign);
    if (global::is_console) ini_write("BORDER", "TYPE", global::screen_border_id);
    return ossafe_ini_close();
}

// The arrows and confirm need a key each: without them the player can't get past the title.
static bool has_all_keys(const std::array<int, button::count>& keys) {
    // The range holds five keys, from down to confirm. If confirm has the same key as up, the set
    // has only four and the check fails.
    const std::set<int> different(keys.begin() + down, keys.begin() + confirm + 1);
    return different.size() == confirm + 1 && !different.contains(no_key);
}

void controls_load(int slot) {
    if (!ossafe_file_exists(controls_file(slot))) return;
    const std::array<int, button::count> usual = global::input_k;  // the bindings in use are known to work
    const auto valid_key = [](int key) { return key == no_key || input::is_key(key); };
    const auto valid_button = [](int code) { return code == no_button || (code >= input::face1 && code <= input::pad_right); };
    ossafe_ini_open(controls_file(slot));
    for (std::size_t i = 0; i < button::count; i++) {
        // A missing entry reads as the binding in use, and an invalid one is skipped below, so one
        // bad value doesn't spoil the others.
        const int key = static_cast<int>(ini_read("KEYBOARD_CONTROLS", std::to_string(i), global::input_k[i]));
        const int code = static_cast<int>(ini_read("GAMEPAD_CONTROLS", std::to_string(i), global::input_g[i]));
        if (valid_key(key)) global::input_k[i] = key;
        if (valid_button(code)) global::input_g[i] = code;
    }
    // The keyboard falls back as a whole, because a mixture of old and new keys could again
    // contain duplicates. Pad bindings stay as loaded.
    if (!has_all_keys(global::input_k)) global::input_k = usual;
    the<obj_gamecontroller>()->gamepad_shoulderlb_reassign = ini_read("SHOULDERLB_REASSIGN", "SHOULDERLB_REASSIGN", 0) > 0;
    if (global::is_console) choose_border(ini_read("BORDER", "TYPE", global::screen_border_id));
    ossafe_ini_close();
    // These are copies of three entries of input_g. scr_buttons_swapped reads the copies, so they
    // must follow each change of the bindings.
    global::button0 = global::input_g[confirm];
    global::button1 = global::input_g[cancel];
    global::button2 = global::input_g[menu];
}
