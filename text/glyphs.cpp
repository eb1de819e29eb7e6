#include "text/glyphs.hpp"

#include "core/controls.hpp"
#include "core/language.hpp"
#include "core/platform.hpp"
#include "text/messages.hpp"
#include "text/styles.hpp"

namespace {

std::map<int, std::string> names;  // by key code
std::string named_in;              // the language

struct NamedKey {
    int code;
    const char* english;
    int number;  // in the text's key
};
constexpr NamedKey named_keys[] = {
    {8, "Backspace", 5},
    {9, "Tab", 6},
    {12, "Numpad 5 (nmlk off)", 7},
    {13, "Enter", 8},
    {16, "Shift", 107},
    {17, "Control", 108},
    {18, "Alt", 109},
    {19, "Pause", 9},
    {20, "Caps lock", 10},
    {27, "Escape", 11},
    {32, "Space", 12},
    {33, "Page up", 13},
    {34, "Page down", 14},
    {35, "End", 15},
    {36, "Home", 16},
    {37, "Left", 17},
    {38, "Up", 18},
    {39, "Right", 19},
    {40, "Down", 20},
    {45, "Insert", 21},
    {46, "Delete", 22},
    {91, "Windows", 59},
    {96, "Numpad 0", 60},
    {97, "Numpad 1", 61},
    {98, "Numpad 2", 62},
    {99, "Numpad 3", 63},
    {100, "Numpad 4", 64},
    {101, "Numpad 5", 65},
    {102, "Numpad 6", 66},
    {103, "Numpad 7", 67},
    {104, "Numpad 8", 68},
    {105, "Numpad 9", 69},
    {106, "Numpad *", 70},
    {107, "Numpad +", 71},
    {109, "Numpad -", 72},
    {110, "Numpad .", 73},
    {111, "Numpad /", 74},
    {144, "Num Lock", 87},
    {145, "Scroll Lock", 88},
    {160, "Shift (left)", 89},
    {161, "Shift (right)", 90},
    {162, "Ctrl (left)", 91},
    {163, "Ctrl (right)", 92},
    {164, "Alt (left)", 93},
    {165, "Alt (right)", 94},
};
constexpr std::pair<int, const char*> signs[] = {{186, ";"}, {187, "="}, {188, ","},  {189, "-"}, {190, "."}, {191, "?"},
                                                 {192, "~"}, {219, "["}, {220, "\\"}, {221, "]"}, {222, "'"}};

// The pictures' names end in these, in the order of the buttons' codes.
constexpr const char* controls[] = {"face1", "face2", "face3", "face4", "l1", "r1", "l2", "r2", "select", "start", "l3", "r3", "up", "down", "left", "right"};

constexpr std::pair<char, int> letters[] = {
    {'A', input::pad_left},      {'D', input::pad_right},    {'W', input::pad_up},         {'S', input::pad_down},
    {'l', input::shoulder_left}, {'L', input::trigger_left}, {'r', input::shoulder_right}, {'R', input::trigger_right},
};
int code_of(char letter) {
    if (letter == 'Z') return global::button0;
    if (letter == 'X') return global::button1;
    if (letter == 'C') return global::button2;
    const auto* found = std::ranges::find(letters, letter, &std::pair<char, int>::first);
    return found == std::end(letters) ? button::no_button : found->second;
}

Sprite picture(const std::string& family, const std::string& control) {
    const Sprite found = draw::sprite_named("button_" + family + "_" + control);
    return found ? found : Sprite("button_unknown");
}

}  // namespace

void scr_ascii_input_names() {
    named_in = global::lang;
    names.clear();
    for (int key = '0'; key <= '9'; key++) names[key] = static_cast<char>(key);
    for (int key = 'A'; key <= 'Z'; key++) names[key] = static_cast<char>(key);
    for (int key = 1; key <= 12; key++) names[111 + key] = "F" + std::to_string(key);
    for (const auto& [key, sign] : signs) names[key] = sign;
    for (const NamedKey& key : named_keys)
        names[key.code] = stringsetloc(key.english, fmt::format("scr_ascii_input_names_slash_scr_ascii_input_names_{}_0", key.number));
}

std::string key_name(int key) {
    if (named_in != global::lang) scr_ascii_input_names();
    const auto name = names.find(key);
    return name == names.end() ? "" : name->second;
}

std::string scr_get_input_name(int input) {
    const auto at = static_cast<std::size_t>(input);
    if (pad_mode()) {
        const int code = global::input_g[at];
        for (const char letter : {'D', 'A', 'W', 'S', 'Z', 'X', 'C'})
            if (code == code_of(letter)) return std::string("\\*") + letter + "  ";
    }
    const std::string name = key_name(global::input_k[at]);
    std::string shown;
    for (const char letter : name.empty() ? "?" : name) {
        if (std::string_view("\\/*&%|^#`").find(letter) != std::string_view::npos) shown += '`';  // within a message it would mean something
        shown += letter;
    }
    return "[" + shown + "]";
}

bool is_sony_pad() { return is_playstation() || global::gamepad_type == "Sony DualShock 4" || global::gamepad_type == "DualSense Wireless Controller"; }

Sprite scr_getbuttonsprite(char letter) {
    if (letter == 'j' || letter == 'J') {
        const std::string side = letter == 'j' ? "l" : "r";
        return scr_is_switch_os() ? picture("switch", side + "Stick") : picture(is_sony_pad() ? "ps4" : "xbox", side);
    }
    return scr_getbuttonsprite(code_of(letter));
}

Sprite scr_getbuttonsprite(int code) {
    if (code < input::face1 || code > input::pad_right) return Sprite("button_unknown");
    const bool dualshock = system_in_use() == System::ps4 || global::gamepad_type == "Sony DualShock 4";
    const bool dualsense = system_in_use() == System::ps5 || global::gamepad_type == "DualSense Wireless Controller";
    const std::string control = controls[code - input::face1];
    const bool is_arrow = code >= input::pad_up, is_small = code == input::select || code == input::start;
    if (scr_is_switch_os() && !(code == input::start && dualshock)) return picture("switch", control);
    if (is_arrow && dualshock && (global::typer == style_of::balloon || global::typer == 70 || global::typer == 71)) return picture("inverted", control);
    if (is_small) return picture(dualshock ? "ps4" : dualsense ? "ps5" : "xbox", control);
    return picture(dualsense ? "ps5" : dualshock ? "ps4" : "xbox", control);
}

bool is_sony_arrow(Sprite shown) {
    for (const char* family : {"ps4", "ps5"})
        for (int code = input::pad_up; code <= input::pad_right; code++)
            if (shown == picture(family, controls[code - input::face1])) return true;
    return false;
}
