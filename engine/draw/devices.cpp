// What the player's keyboard, pads and mouse report to the window.
#include <SDL.h>

#include <algorithm>
#include <utility>

#include "../input.hpp"
#include "../keys.hpp"
#include "window.hpp"

namespace input {

namespace {

constexpr double trigger_point = 0.5;  // 0 to 1; a trigger pulled further counts as a pressed button

// A run relies on SDL numbering its keys in the same order as the codes: a key's code is the run's
// first code plus the key's distance from the first key. F5 is four keys after F1, which gives 112
// + 4 = 116. A single key is a run with equal ends.
struct KeyCode {
    SDL_Scancode from, to;  // first and last key of a run
    int code;               // of the first key
};
// The 0 keys stand apart from 1 to 9 because SDL puts 0 after 9, while its code comes before that
// of 1: 48 and 49, 96 and 97.
constexpr KeyCode key_codes[] = {
    {SDL_SCANCODE_A, SDL_SCANCODE_Z, 65},
    {SDL_SCANCODE_1, SDL_SCANCODE_9, 49},
    {SDL_SCANCODE_0, SDL_SCANCODE_0, 48},
    {SDL_SCANCODE_F1, SDL_SCANCODE_F12, 112},
    {SDL_SCANCODE_KP_1, SDL_SCANCODE_KP_9, 97},
    {SDL_SCANCODE_KP_0, SDL_SCANCODE_KP_0, 96},
    {SDL_SCANCODE_LEFT, SDL_SCANCODE_LEFT, 37},
    {SDL_SCANCODE_UP, SDL_SCANCODE_UP, 38},
    {SDL_SCANCODE_RIGHT, SDL_SCANCODE_RIGHT, 39},
    {SDL_SCANCODE_DOWN, SDL_SCANCODE_DOWN, 40},
    {SDL_SCANCODE_BACKSPACE, SDL_SCANCODE_BACKSPACE, 8},
    {SDL_SCANCODE_TAB, SDL_SCANCODE_TAB, 9},
    {SDL_SCANCODE_RETURN, SDL_SCANCODE_RETURN, 13},
    {SDL_SCANCODE_KP_ENTER, SDL_SCANCODE_KP_ENTER, 13},
    {SDL_SCANCODE_PAUSE, SDL_SCANCODE_PAUSE, 19},
    {SDL_SCANCODE_CAPSLOCK, SDL_SCANCODE_CAPSLOCK, 20},
    {SDL_SCANCODE_ESCAPE, SDL_SCANCODE_ESCAPE, 27},
    {SDL_SCANCODE_SPACE, SDL_SCANCODE_SPACE, 32},
    {SDL_SCANCODE_PAGEUP, SDL_SCANCODE_PAGEUP, 33},
    {SDL_SCANCODE_PAGEDOWN, SDL_SCANCODE_PAGEDOWN, 34},
    {SDL_SCANCODE_END, SDL_SCANCODE_END, 35},
    {SDL_SCANCODE_HOME, SDL_SCANCODE_HOME, 36},
    {SDL_SCANCODE_INSERT, SDL_SCANCODE_INSERT, 45},
    {SDL_SCANCODE_DELETE, SDL_SCANCODE_DELETE, 46},
    {SDL_SCANCODE_LGUI, SDL_SCANCODE_LGUI, 91},
    {SDL_SCANCODE_RGUI, SDL_SCANCODE_RGUI, 92},
    {SDL_SCANCODE_KP_MULTIPLY, SDL_SCANCODE_KP_MULTIPLY, 106},
    {SDL_SCANCODE_KP_PLUS, SDL_SCANCODE_KP_PLUS, 107},
    {SDL_SCANCODE_KP_MINUS, SDL_SCANCODE_KP_MINUS, 109},
    {SDL_SCANCODE_KP_PERIOD, SDL_SCANCODE_KP_PERIOD, 110},
    {SDL_SCANCODE_KP_DIVIDE, SDL_SCANCODE_KP_DIVIDE, 111},
    {SDL_SCANCODE_NUMLOCKCLEAR, SDL_SCANCODE_NUMLOCKCLEAR, 144},
    {SDL_SCANCODE_SCROLLLOCK, SDL_SCANCODE_SCROLLLOCK, 145},
    {SDL_SCANCODE_LSHIFT, SDL_SCANCODE_LSHIFT, 160},
    {SDL_SCANCODE_RSHIFT, SDL_SCANCODE_RSHIFT, 161},
    {SDL_SCANCODE_LCTRL, SDL_SCANCODE_LCTRL, 162},
    {SDL_SCANCODE_RCTRL, SDL_SCANCODE_RCTRL, 163},
    {SDL_SCANCODE_LALT, SDL_SCANCODE_LALT, 164},
    {SDL_SCANCODE_RALT, SDL_SCANCODE_RALT, 165},
    {SDL_SCANCODE_SEMICOLON, SDL_SCANCODE_SEMICOLON, 186},
    {SDL_SCANCODE_EQUALS, SDL_SCANCODE_EQUALS, 187},
    {SDL_SCANCODE_COMMA, SDL_SCANCODE_COMMA, 188},
    {SDL_SCANCODE_MINUS, SDL_SCANCODE_MINUS, 189},
    {SDL_SCANCODE_PERIOD, SDL_SCANCODE_PERIOD, 190},
    {SDL_SCANCODE_SLASH, SDL_SCANCODE_SLASH, 191},
    {SDL_SCANCODE_GRAVE, SDL_SCANCODE_GRAVE, 192},
    {SDL_SCANCODE_LEFTBRACKET, SDL_SCANCODE_LEFTBRACKET, 219},
    {SDL_SCANCODE_BACKSLASH, SDL_SCANCODE_BACKSLASH, 220},
    {SDL_SCANCODE_RIGHTBRACKET, SDL_SCANCODE_RIGHTBRACKET, 221},
    {SDL_SCANCODE_APOSTROPHE, SDL_SCANCODE_APOSTROPHE, 222},
};

// Each Shift, Ctrl and Alt key also sets the code that left and right share.
struct Sides {
    std::size_t left, right, either;
};
constexpr Sides sides[] = {{160, 161, 16}, {162, 163, 17}, {164, 165, 18}};

// clang-format off
constexpr SDL_GameControllerButton buttons[] = {  // in the order of the pad's codes
    SDL_CONTROLLER_BUTTON_A,            SDL_CONTROLLER_BUTTON_B,             SDL_CONTROLLER_BUTTON_X,         SDL_CONTROLLER_BUTTON_Y,
    SDL_CONTROLLER_BUTTON_LEFTSHOULDER, SDL_CONTROLLER_BUTTON_RIGHTSHOULDER, SDL_CONTROLLER_BUTTON_INVALID,   SDL_CONTROLLER_BUTTON_INVALID,
    SDL_CONTROLLER_BUTTON_BACK,         SDL_CONTROLLER_BUTTON_START,         SDL_CONTROLLER_BUTTON_LEFTSTICK, SDL_CONTROLLER_BUTTON_RIGHTSTICK,
    SDL_CONTROLLER_BUTTON_DPAD_UP,      SDL_CONTROLLER_BUTTON_DPAD_DOWN,     SDL_CONTROLLER_BUTTON_DPAD_LEFT, SDL_CONTROLLER_BUTTON_DPAD_RIGHT,
};
// clang-format on

constexpr int mouse_buttons[] = {SDL_BUTTON_LEFT, SDL_BUTTON_RIGHT, SDL_BUTTON_MIDDLE};

// Lasts from frame to frame, since SDL's events report changes, not what is held. Bit 0 gathers
// the keys that code_of doesn't know.
std::bitset<256> keys_down;
// A pad's index here is also its index in Devices. It keeps it until it is unplugged, even when
// another pad leaves; null marks a free place.
std::array<SDL_GameController*, pads> plugged{};

// Letters follow the keyboard's layout, other keys their position.
int code_of(const SDL_Keysym& key) {
    // On a French keyboard, the key where others have Q has the symbol A and gives 65. A key whose
    // symbol isn't a letter from a to z goes on to the table, which has the letters by position
    // too.
    if (key.sym >= SDLK_a && key.sym <= SDLK_z) return 65 + key.sym - SDLK_a;
    for (const auto& [from, to, code] : key_codes)
        if (key.scancode >= from && key.scancode <= to) return code + key.scancode - from;
    return 0;
}

// Gives pads if no open controller has this id, because the search then stops at the end. Check
// for that before using the result as an index.
std::size_t slot_of(SDL_JoystickID id) {
    const auto is_it = [id](SDL_GameController* pad) { return pad && SDL_JoystickInstanceID(SDL_GameControllerGetJoystick(pad)) == id; };
    return static_cast<std::size_t>(std::find_if(plugged.begin(), plugged.end(), is_it) - plugged.begin());
}

// The device number is only good for opening a controller; button and removal events carry the
// instance id. A controller that is already open or finds no free place is ignored.
void plug_in(int device) {
    const auto free = std::find(plugged.begin(), plugged.end(), nullptr);
    if (free != plugged.end() && slot_of(SDL_JoystickGetDeviceInstanceID(device)) == pads) *free = SDL_GameControllerOpen(device);
}

void unplug(SDL_JoystickID id) {
    if (const std::size_t slot = slot_of(id); slot < pads) SDL_GameControllerClose(std::exchange(plugged[slot], nullptr));
}

// Drivers report these two pads under many names. The game needs a fixed one to show the right buttons.
std::string name_of(SDL_GameController* pad) {
    const SDL_GameControllerType type = SDL_GameControllerGetType(pad);
    if (type == SDL_CONTROLLER_TYPE_PS4) return "Sony DualShock 4";
    if (type == SDL_CONTROLLER_TYPE_PS5) return "DualSense Wireless Controller";
    const char* name = SDL_GameControllerName(pad);
    return name ? name : "";
}

// Only adds to held, so that the presses read_devices took from the events aren't lost.
void read_pad(SDL_GameController* pad, Pad& into) {
    // SDL's axes go from -32768 to 32767, so the lowest value would end up slightly below -1
    // without the limit.
    const auto axis = [pad](SDL_GameControllerAxis which) { return std::max(SDL_GameControllerGetAxis(pad, which) / 32767.0, -1.0); };
    into.connected = true;
    into.name = name_of(pad);
    // The two invalid entries are never reported as pressed. They keep the buttons after them at
    // the right bit numbers.
    for (std::size_t i = 0; i < std::size(buttons); i++)
        if (SDL_GameControllerGetButton(pad, buttons[i])) into.held.set(i);
    // SDL reports triggers as axes, here from 0 to 1. 16384 / 32767 is just over the trigger point
    // and counts as pressed, 16383 / 32767 doesn't.
    if (axis(SDL_CONTROLLER_AXIS_TRIGGERLEFT) > trigger_point) into.held.set(trigger_left - face1);
    if (axis(SDL_CONTROLLER_AXIS_TRIGGERRIGHT) > trigger_point) into.held.set(trigger_right - face1);
    into.left_x = axis(SDL_CONTROLLER_AXIS_LEFTX);
    into.left_y = axis(SDL_CONTROLLER_AXIS_LEFTY);
    into.right_x = axis(SDL_CONTROLLER_AXIS_RIGHTX);
    into.right_y = axis(SDL_CONTROLLER_AXIS_RIGHTY);
}

void press_mouse(int button, Devices& devices) {
    // The bit is the place in mouse_buttons, not SDL's number: the right button is 3 for SDL, but
    // bit 1 here. Buttons that aren't listed are ignored.
    const auto* found = std::find(std::begin(mouse_buttons), std::end(mouse_buttons), button);
    if (found != std::end(mouse_buttons)) devices.mouse.set(static_cast<std::size_t>(found - mouse_buttons));
}

}  // namespace

bool is_key(int code) {
    // Both ends belong to a run: F1 to F12 covers 112 to 123. The codes shared by left and right
    // aren't in key_codes, hence the second search.
    return std::ranges::any_of(key_codes, [code](const KeyCode& run) { return code >= run.code && code <= run.code + run.to - run.from; }) ||
           std::ranges::any_of(sides, [code](const Sides& key) { return static_cast<int>(key.either) == code; });
}

void to_clipboard(const std::string& text) { SDL_SetClipboardText(text.c_str()); }

// Empties SDL's event queue, so a second call in the same frame would miss the short presses,
// typed text and wheel turns that the first one got. quit is set to true, but never back to false.
Devices read_devices(bool& quit) {
    // Once this has started, SDL sends an added event for each pad that is already connected, so
    // these go through plug_in like later ones.
    if (!SDL_WasInit(SDL_INIT_GAMECONTROLLER)) SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER);
    Devices devices;
    // A key or button that went down and up again since the last frame still counts as held for this one.
    for (SDL_Event event; SDL_PollEvent(&event);) {
        switch (event.type) {
            case SDL_QUIT: quit = true; break;
            case SDL_KEYDOWN:
                keys_down.set(static_cast<std::size_t>(code_of(event.key.keysym)));
                // Copied at once, because a release later in this loop clears the bit in keys_down
                // again.
                devices.keys |= keys_down;
                break;
            case SDL_KEYUP: keys_down.reset(static_cast<std::size_t>(code_of(event.key.keysym))); break;
            case SDL_TEXTINPUT: devices.typed += event.text.text; break;
            case SDL_MOUSEBUTTONDOWN: press_mouse(event.button.button, devices); break;
            case SDL_MOUSEWHEEL: devices.wheel += event.wheel.y; break;
            case SDL_CONTROLLERDEVICEADDED: plug_in(event.cdevice.which); break;
            case SDL_CONTROLLERDEVICEREMOVED: unplug(event.cdevice.which); break;
            case SDL_CONTROLLERBUTTONDOWN: {
                const auto* button = std::find(std::begin(buttons), std::end(buttons), event.cbutton.button);
                const std::size_t slot = slot_of(event.cbutton.which);
                if (slot < pads && button != std::end(buttons)) devices.pad[slot].held.set(static_cast<std::size_t>(button - buttons));
                break;
            }
            default: break;
        }
    }
    devices.keys |= keys_down;
    devices.keys.reset(0);  // keys without a code
    // Has to follow the last change to the single keys. With the right Shift held, 161 is set, and
    // so 16 is too.
    for (const auto& [left, right, either] : sides) devices.keys[either] = devices.keys[left] || devices.keys[right];

    for (std::size_t i = 0; i < pads; i++)
        if (plugged[i]) read_pad(plugged[i], devices.pad[i]);

    int x = 0, y = 0;
    const std::uint32_t held = SDL_GetMouseState(&x, &y);
    const draw::Point mouse = draw::in_frame(x, y);
    devices.mouse_x = mouse.x;
    devices.mouse_y = mouse.y;
    // Buttons held since an earlier frame have no event in this one, so the current state is
    // added.
    for (const int button : mouse_buttons)
        if (held & SDL_BUTTON(button)) press_mouse(button, devices);
    return devices;
}

}  // namespace input
