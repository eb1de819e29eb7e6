/*
 * Lets the player reassign keys and gamepad buttons. Choosing one of the inputs makes step() hand
 * over to listen(), which waits for a press and passes it to bind_key() or bind_button(); both
 * swap codes in the global arrays, so changes count immediately. They are written to storage only
 * when the page is finished. A short input lock follows opening and each assignment.
 */
#include "party/menu/controls_page.hpp"

#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/keyboard.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/platform.hpp"
#include "core/sounds.hpp"
#include "core/storage.hpp"
#include "engine/engine.hpp"
#include "party/menu/drawing.hpp"
#include "sounds/answers.hpp"
#include "sounds/menu.hpp"
#include "text/glyphs.hpp"

namespace {

constexpr double heading_y = 96, rows_y = 130;
constexpr double name_x = 112, key_x = 330, button_x = 480;
constexpr int flash_frames = 10;
constexpr Colour chosen_row = rgb(0, 255, 255);

// A row's number is also its index in global::input_k and global::input_g, so the first seven must
// keep the order of those arrays.
constexpr Text functions[] = {{"DOWN", "controls_down"},       {"RIGHT", "controls_right"},   {"UP", "controls_up"},     {"LEFT", "controls_left"},
                              {"CONFIRM", "controls_confirm"}, {"CANCEL", "controls_cancel"}, {"MENU", "controls_menu"}, {"Reset to default", "controls_reset"},
                              {"Finish", "controls_finish"}};
constexpr int bindings = 7, reset_row = 7, finish_row = 8, row_count = 9;  // the first seven are the inputs themselves

// Besides digits and letters, these can be bound: signs, Insert, Delete, 0 on the number pad, the left Windows or Command key, arrows, Backspace, Alt.
constexpr int other_keys[] = {186, 187, 188, 189, 190, 191, 192, 219, 220, 221, 222, 45, 46, 96, 91, 37, 39, 38, 40, 8, 18};
// These always mean confirm, cancel and menu, or belong to the system. They can't be assigned, and only end the wait. The last two do so on Windows only.
constexpr int enter = 13, shift = 16, control = 17, escape = 27, windows_keys[] = {91, 92};

// listen() asks this before pressed_key(). That is why 91, though among other_keys, can't be bound
// on Windows.
bool ends_the_wait() {
    const auto pressed = [](int key) { return tavik_kb_check_pressed(key); };
    return pressed(enter) || pressed(shift) || pressed(control) || pressed(escape) ||
           (system_in_use() == System::windows && std::ranges::any_of(windows_keys, pressed));
}

// Of several keys pressed in one frame, the last one checked wins: with A and the left arrow it is
// the arrow, because other_keys comes second.
std::optional<int> pressed_key() {
    std::optional<int> found;
    for (int key = '0'; key <= 'Z'; key++)
        if (tavik_kb_check_pressed(key)) found = key;
    for (const int key : other_keys)
        if (tavik_kb_check_pressed(key)) found = key;
    return found;
}
std::optional<int> pressed_button() {
    const obj_gamecontroller& pads = *the<obj_gamecontroller>();
    std::optional<int> found;
    // Without an active gamepad the loop doesn't start, and the result stays empty.
    for (int code = input::face1; pads.gamepad_active && code <= input::pad_right; code++)
        if (input::pad_pressed(pads.gamepad_id, code)) found = code;
    return found;
}

// Assigns a code to a row. If another row has the code, it gets this row's old one.
void swap_in(std::array<int, button::count>& codes, int row, int code) {
    // Only the seven rows are searched; the second keys stored behind them are left to
    // restore_second_keys().
    const auto first = codes.begin(), last = codes.begin() + bindings;
    const auto other = std::find(first, last, code);
    int& own = codes[static_cast<std::size_t>(row)];
    // `own` is a reference, so its old code must be passed on before it is overwritten. If DOWN
    // has 40 and RIGHT has 39, giving 39 to DOWN leaves RIGHT with 40. A row that gets its own
    // code again stays unchanged.
    if (other != last) *other = own;
    own = code;
}

// Enter, Shift and Ctrl also mean confirm, cancel and menu, unless a row has them. Only an edited controls file gives them to a row.
void restore_second_keys() {
    const auto rows = std::span(global::input_k).first(bindings);
    std::size_t second = button::confirm2;
    // Fills three places in a row from confirm2 on. A key that a row already holds becomes no_key
    // here, so that one press doesn't mean two things.
    for (const int key : {enter, shift, control}) global::input_k[second++] = std::ranges::find(rows, key) == rows.end() ? key : button::no_key;
}

}  // namespace

void ControlsPage::open() { *this = ControlsPage(); }

// Returns false only when the page is finished. The flash is counted before the lock is checked,
// so it runs on while input is ignored.
bool ControlsPage::step() {
    if (flash > 0) flash--;
    if (input_lock > 0) {
        input_lock--;
        return true;
    }
    if (listening) {
        listen();
        return true;
    }
    // Escape moves to Finish and then runs through the same code as a confirmed row, so it also
    // saves.
    if (tavik_kb_check_pressed(escape)) {
        row = finish_row;
    } else if (!confirms_silently()) {
        move_within(row, row_count, up_p(), down_p());
        return true;
    }
    snd_play(row == reset_row ? snd_right : snd_menu_select);
    // listen() first runs in the next step, so the press that chose this row isn't assigned to it.
    if (row < bindings) listening = true;
    if (row == reset_row) {
        scr_controls_default();
        flash = flash_frames;
    }
    if (row != finish_row) return true;
    snd_play(snd_menu_cancel);
    controls_save(global::filechoice);
    ossafe_savedata_save();
    return false;
}

// There is no time limit: the wait lasts until something is bound or, with a keyboard, one of the
// reserved keys ends it. The keyboard goes first, so a gamepad button pressed in the same frame as
// a key is ignored.
void ControlsPage::listen() {
    if (!global::is_console) {
        if (ends_the_wait()) {
            listening = false;
            return;
        }
        if (const std::optional<int> key = pressed_key()) return bind_key(*key);
    }
    if (const std::optional<int> code = pressed_button()) bind_button(*code);
}

void ControlsPage::bind_key(int key) {
    swap_in(global::input_k, row, key);
    // Must follow the swap, since it looks at what the rows hold now.
    restore_second_keys();
    finish_assignment();
}

void ControlsPage::bind_button(int code) {
    if (code == input::trigger_left) the<obj_gamecontroller>()->gamepad_shoulderlb_reassign = 1;
    swap_in(global::input_g, row, code);
    // These are copies of three entries. All are renewed whatever the row, because the swap may
    // have changed another one: giving confirm's button to DOWN also changes confirm.
    global::button0 = global::input_g[button::confirm];
    global::button1 = global::input_g[button::cancel];
    global::button2 = global::input_g[button::menu];
    finish_assignment();
}

void ControlsPage::finish_assignment() {
    snd_play(snd_menu_select);
    listening = false;
    input_lock = lock_frames;
}

void ControlsPage::draw() const {
    const bool keys = !global::is_console, tall_buttons = is_sony_pad(), in_use = the<obj_gamecontroller>()->gamepad_active, buttons = tall_buttons || in_use;
    // `tall_buttons` adds one pixel as a number, so rows are 28 to 30 pixels apart.
    const double row_height = 28 + tall_buttons + langopt(0, 1);
    menu::write(name_x, heading_y, stringsetloc("Function", "controls_function"), menu::inactive);
    if (keys) menu::write(key_x, heading_y, stringsetloc("Key", "controls_key"), menu::inactive);
    if (in_use || !keys)
        menu::write(button_x - 34, heading_y, keys ? stringsetloc("Gamepad", "controls_gamepad") : stringsetloc("Button", "controls_button"), menu::inactive);
    for (int i = 0; i < row_count; i++) {
        const double y = rows_y + row_height * i;
        // After a reset the flash fades from yellow back to the row's colour: the share of yellow
        // is 0.9 at 10 and 0.1 at 2. At 1 it is 0, and the maximum keeps it from going negative at
        // 0.
        const Colour colour = i != row         ? colour::white
                              : listening      ? menu::worse
                              : i == reset_row ? merge_colour(chosen_row, menu::better, std::max(0.0, flash / 10.0 - 0.1))
                                               : chosen_row;
        menu::write(name_x, y, functions[i](), colour);
        if (i == row) menu::heart(name_x - 30, y);
        // Reset and Finish have no key or button, and their numbers don't stand for inputs.
        if (i >= bindings) continue;
        const auto input = static_cast<std::size_t>(i);
        if (keys) menu::write(key_x, y, key_name(global::input_k[input]), colour);
        if (buttons) menu::picture(scr_getbuttonsprite(global::input_g[input]), 0, button_x, y + 4);
    }
}
