/*
 * Turns an input into what the player sees: a key's name in brackets, or a code that the writer
 * replaces with a button's picture. The pictures are found by name, from a family for the kind of
 * pad and a control for the button. The pad in use, the system and the text style decide the
 * family at each call, so a result is only right for the moment. The keys' names are kept in a
 * table that is loaded again when the language changes.
 */
#include "text/glyphs.hpp"

#include "core/controls.hpp"
#include "core/language.hpp"
#include "core/platform.hpp"
#include "text/messages.hpp"
#include "text/styles.hpp"

namespace {

std::map<int, std::string> names;  // by key code
// Compared with the current language to notice that the table is out of date.
std::string named_in;              // the language of `names`

struct NamedKey {
    int code;
    Text name;
};
constexpr NamedKey named_keys[] = {
    {8, {"Backspace", "scr_ascii_input_names_slash_scr_ascii_input_names_5_0"}},
    {9, {"Tab", "scr_ascii_input_names_slash_scr_ascii_input_names_6_0"}},
    {12, {"Numpad 5 (nmlk off)", "scr_ascii_input_names_slash_scr_ascii_input_names_7_0"}},
    {13, {"Enter", "scr_ascii_input_names_slash_scr_ascii_input_names_8_0"}},
    {16, {"Shift", "scr_ascii_input_names_slash_scr_ascii_input_names_107_0"}},
    {17, {"Control", "scr_ascii_input_names_slash_scr_ascii_input_names_108_0"}},
    {18, {"Alt", "scr_ascii_input_names_slash_scr_ascii_input_names_109_0"}},
    {19, {"Pause", "scr_ascii_input_names_slash_scr_ascii_input_names_9_0"}},
    {20, {"Caps lock", "scr_ascii_input_names_slash_scr_ascii_input_names_10_0"}},
    {27, {"Escape", "scr_ascii_input_names_slash_scr_ascii_input_names_11_0"}},
    {32, {"Space", "scr_ascii_input_names_slash_scr_ascii_input_names_12_0"}},
    {33, {"Page up", "scr_ascii_input_names_slash_scr_ascii_input_names_13_0"}},
    {34, {"Page down", "scr_ascii_input_names_slash_scr_ascii_input_names_14_0"}},
    {35, {"End", "scr_ascii_input_names_slash_scr_ascii_input_names_15_0"}},
    {36, {"Home", "scr_ascii_input_names_slash_scr_ascii_input_names_16_0"}},
    {37, {"Left", "scr_ascii_input_names_slash_scr_ascii_input_names_17_0"}},
    {38, {"Up", "scr_ascii_input_names_slash_scr_ascii_input_names_18_0"}},
    {39, {"Right", "scr_ascii_input_names_slash_scr_ascii_input_names_19_0"}},
    {40, {"Down", "scr_ascii_input_names_slash_scr_ascii_input_names_20_0"}},
    {45, {"Insert", "scr_ascii_input_names_slash_scr_ascii_input_names_21_0"}},
    {46, {"Delete", "scr_ascii_input_names_slash_scr_ascii_input_names_22_0"}},
    {91, {"Windows", "scr_ascii_input_names_slash_scr_ascii_input_names_59_0"}},
    {96, {"Numpad 0", "scr_ascii_input_names_slash_scr_ascii_input_names_60_0"}},
    {97, {"Numpad 1", "scr_ascii_input_names_slash_scr_ascii_input_names_61_0"}},
    {98, {"Numpad 2", "scr_ascii_input_names_slash_scr_ascii_input_names_62_0"}},
    {99, {"Numpad 3", "scr_ascii_input_names_slash_scr_ascii_input_names_63_0"}},
    {100, {"Numpad 4", "scr_ascii_input_names_slash_scr_ascii_input_names_64_0"}},
    {101, {"Numpad 5", "scr_ascii_input_names_slash_scr_ascii_input_names_65_0"}},
    {102, {"Numpad 6", "scr_ascii_input_names_slash_scr_ascii_input_names_66_0"}},
    {103, {"Numpad 7", "scr_ascii_input_names_slash_scr_ascii_input_names_67_0"}},
    {104, {"Numpad 8", "scr_ascii_input_names_slash_scr_ascii_input_names_68_0"}},
    {105, {"Numpad 9", "scr_ascii_input_names_slash_scr_ascii_input_names_69_0"}},
    {106, {"Numpad *", "scr_ascii_input_names_slash_scr_ascii_input_names_70_0"}},
    {107, {"Numpad +", "scr_ascii_input_names_slash_scr_ascii_input_names_71_0"}},
    {109, {"Numpad -", "scr_ascii_input_names_slash_scr_ascii_input_names_72_0"}},
    {110, {"Numpad .", "scr_ascii_input_names_slash_scr_ascii_input_names_73_0"}},
    {111, {"Numpad /", "scr_ascii_input_names_slash_scr_ascii_input_names_74_0"}},
    {144, {"Num Lock", "scr_ascii_input_names_slash_scr_ascii_input_names_87_0"}},
    {145, {"Scroll Lock", "scr_ascii_input_names_slash_scr_ascii_input_names_88_0"}},
    {160, {"Shift (left)", "scr_ascii_input_names_slash_scr_ascii_input_names_89_0"}},
    {161, {"Shift (right)", "scr_ascii_input_names_slash_scr_ascii_input_names_90_0"}},
    {162, {"Ctrl (left)", "scr_ascii_input_names_slash_scr_ascii_input_names_91_0"}},
    {163, {"Ctrl (right)", "scr_ascii_input_names_slash_scr_ascii_input_names_92_0"}},
    {164, {"Alt (left)", "scr_ascii_input_names_slash_scr_ascii_input_names_93_0"}},
    {165, {"Alt (right)", "scr_ascii_input_names_slash_scr_ascii_input_names_94_0"}},
};
// These signs are the same in all languages, so they have no text key.
constexpr std::pair<int, const char*> signs[] = {{186, ";"}, {187, "="}, {188, ","},  {189, "-"}, {190, "."}, {191, "?"},
                                                 {192, "~"}, {219, "["}, {220, "\\"}, {221, "]"}, {222, "'"}};

// The pictures' names end in these, in the order of the buttons' codes.
constexpr const char* controls[] = {"face1", "face2", "face3", "face4", "l1", "r1", "l2", "r2", "select", "start", "l3", "r3", "up", "down", "left", "right"};

// Upper and lower case differ here: 'l' is the shoulder button, 'L' the trigger on the same side.
constexpr std::pair<char, int> letters[] = {
    {'A', input::pad_left},      {'D', input::pad_right},    {'W', input::pad_up},         {'S', input::pad_down},
    {'l', input::shoulder_left}, {'L', input::trigger_left}, {'r', input::shoulder_right}, {'R', input::trigger_right},
};
// Z, X and C are read from the current settings at each call, so they follow a changed binding.
// The other letters stand for fixed buttons, and an unknown letter gives no_button.
int code_of(char letter) {
    if (letter == 'Z') return global::button0;
    if (letter == 'X') return global::button1;
    if (letter == 'C') return global::button2;
    const auto* found = std::ranges::find(letters, letter, &std::pair<char, int>::first);
    return found == std::end(letters) ? button::no_button : found->second;
}

// A missing picture becomes the "unknown" one, so callers needn't test the result.
Sprite picture(const std::string& family, const std::string& control) {
    const Sprite found = draw::sprite_named("button_" + family + "_" + control);
    return found ? found : Sprite("button_unknown");
}

}  // namespace

void scr_ascii_input_names() {
    named_in = global::lang;
    // Without this, names of the previous language could remain.
    names.clear();
    for (int key = '0'; key <= '9'; key++) names[key] = static_cast<char>(key);
    for (int key = 'A'; key <= 'Z'; key++) names[key] = static_cast<char>(key);
    // The codes of the function keys follow each other: F1 is 112, F12 is 123.
    for (int key = 1; key <= 12; key++) names[111 + key] = "F" + std::to_string(key);
    for (const auto& [key, sign] : signs) names[key] = sign;
    for (const NamedKey& key : named_keys) names[key.code] = key.name();
}

std::string key_name(int key) {
    // Loads the table at the first use in a language, so callers needn't call
    // scr_ascii_input_names() themselves.
    if (named_in != global::lang) scr_ascii_input_names();
    const auto name = names.find(key);
    return name == names.end() ? "" : name->second;
}

// `input` is an index into the bindings of both pad and keyboard. The result is markup, not plain
// text, and has to go through a writer.
std::string scr_get_input_name(int input) {
    const auto at = static_cast<std::size_t>(input);
    if (pad_mode()) {
        const int code = global::input_g[at];
        // Searches backwards, from the bound button to the letter that the writer knows. The first
        // match wins if two letters share a button. A button without a match goes on to the key's
        // name below.
        for (const char letter : {'D', 'A', 'W', 'S', 'Z', 'X', 'C'})
            if (code == code_of(letter)) return std::string("\\*") + letter + "  ";
    }
    const std::string name = key_name(global::input_k[at]);
    std::string shown;
    // A key without a name is shown as "[?]".
    for (const char letter : name.empty() ? "?" : name) {
        // For example "Numpad /" becomes "[Numpad `/]"; a bare slash would make the writer wait
        // for confirm.
        if (std::string_view("\\/*&%|^#`").find(letter) != std::string_view::npos) shown += '`';  // escapes letters with a meaning in messages
        shown += letter;
    }
    return "[" + shown + "]";
}

// On a PlayStation this holds whatever the type of the pad; elsewhere the reported name has to
// match exactly.
bool is_sony_pad() { return is_playstation() || global::gamepad_type == "Sony DualShock 4" || global::gamepad_type == "DualSense Wireless Controller"; }

Sprite scr_getbuttonsprite(char letter) {
    // The sticks aren't in the table of controls, so they are handled before code_of(). Both kinds
    // of Sony pad share the "ps4" picture here.
    if (letter == 'j' || letter == 'J') {
        const std::string side = letter == 'j' ? "l" : "r";
        return scr_is_switch_os() ? picture("switch", side + "Stick") : picture(is_sony_pad() ? "ps4" : "xbox", side);
    }
    return scr_getbuttonsprite(code_of(letter));
}

Sprite scr_getbuttonsprite(int code) {
    // The code minus face1 is the index into `controls`, so this test also keeps the index within
    // the table. It relies on the codes from face1 to pad_right being consecutive, in the table's
    // order.
    if (code < input::face1 || code > input::pad_right) return Sprite("button_unknown");
    const bool dualshock = system_in_use() == System::ps4 || global::gamepad_type == "Sony DualShock 4";
    const bool dualsense = system_in_use() == System::ps5 || global::gamepad_type == "DualSense Wireless Controller";
    const std::string control = controls[code - input::face1];
    const bool is_arrow = code >= input::pad_up, is_small = code == input::select || code == input::start;
    // A DualShock's start button is the exception: it goes on to the "ps4" picture below.
    if (scr_is_switch_os() && !(code == input::start && dualshock)) return picture("switch", control);
    // The arrows have a light background, so these text styles use a separate family.
    if (is_arrow && dualshock && (global::typer == style_of::balloon || global::typer == 70 || global::typer == 71)) return picture("inverted", control);
    // The order of the two tests matters when both are true, as with a DualSense on a PS4: select
    // and start then come from "ps4", the other buttons from "ps5".
    if (is_small) return picture(dualshock ? "ps4" : dualsense ? "ps5" : "xbox", control);
    return picture(dualsense ? "ps5" : dualshock ? "ps4" : "xbox", control);
}

// Compares pictures, not codes, because the caller has only the sprite. It tries the four arrows
// of both families.
bool is_sony_arrow(Sprite shown) {
    for (const char* family : {"ps4", "ps5"})
        for (int code = input::pad_up; code <= input::pad_right; code++)
            if (shown == picture(family, controls[code - input::face1])) return true;
    return false;
}
