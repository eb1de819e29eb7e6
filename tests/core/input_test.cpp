// Tests the player's controls and their names.
#include <doctest/doctest.h>

#include <filesystem>

#include "core/controls.hpp"
#include "core/full_screen.hpp"
#include "core/keyboard.hpp"
#include "core/platform.hpp"
#include "core/storage.hpp"
#include "tests/frame.hpp"
#include "text/glyphs.hpp"
#include "text/messages.hpp"

namespace {

// A player with a keyboard and a pad. Tests change `devices`, which keeps its state between
// frames, so a key stays down until it is released or the keys are reset. step() then passes that
// state on and runs one frame.
class Hands {
public:
    Hands() {
        input::frame({});
        scr_controls_default();
        scr_ascii_input_names();
    }
    // The system, the controls and the globals outlive this object, so they are put back here;
    // otherwise the next test case would start with the settings of this one.
    ~Hands() {
        pretend_system(System::linux_desktop);
        pretend_system_confirms_right(false);
        input::frame({});
        scr_controls_default();
        globals::reset();
    }
    void step() {
        // The devices come first, so that the frame which follows sees the new state.
        input::frame(devices);
        world.run();
    }
    void key(int code, bool down = true) { devices.keys[static_cast<std::size_t>(code)] = down; }
    // Codes of buttons start at face1 and `held` at 0. A code below face1, such as a key's, would
    // become a huge index.
    void button(int code, bool down = true) { devices.pad[0].held[static_cast<std::size_t>(code - input::face1)] = down; }
    void plug(const char* name) {
        devices.pad[0].connected = true;
        devices.pad[0].name = name;
    }
    input::Devices devices;

private:
    // Members are built before the constructor's body and destroyed after the destructor's, so
    // both bodies run while the world exists.
    TestWorld world;
};

}  // namespace

TEST_CASE("a held key repeats after a pause, then quickly; a blocked keyboard is silent for one frame") {
    Hands hands;
    std::vector<int> heard;
    hands.key('A');
    for (int frame = 0; frame <= 30; frame++) {
        hands.step();
        if (tavik_kb_check_pressed_with_repeat('A')) heard.push_back(frame);
    }
    // The press counts at frame 0, the first repeat comes 13 frames later and the others 4 apart,
    // up to 13 + 4 * 4 = 29.
    CHECK(heard == std::vector{0, 13, 17, 21, 25, 29});

    tavik_kb_block();
    CHECK_FALSE((tavik_kb_check('A') || tavik_kb_check(1) || tavik_kb_check_direct('A') || tavik_kb_check_pressed_with_repeat('A')));
    // The key was not released: the same hold is heard again as soon as the next frame ends the
    // block.
    hands.step();
    CHECK((tavik_kb_check('A') && tavik_kb_check(1)));
}

TEST_CASE("two keys for one control, a stick as arrows, and a trigger that confirms until it gets another meaning") {
    Hands hands;
    // Z and Enter (13) both confirm, and go down in the same frame.
    hands.key('Z');
    hands.key(13);
    hands.step();
    CHECK((button1_p() && button1_h()));
    hands.key('Z', false);
    hands.step();
    // Releasing one of the two keys counts as a release, though the other still holds the control.
    CHECK((!button1_p() && button1_h() && button1_r()));
    global::input_held = {};  // as a new game does
    // Enter is still down. Forgetting what was held must not turn it into a new press, or a new
    // game would confirm its first question by itself.
    hands.step();
    CHECK((!button1_p() && button1_h()));

    hands.plug("Xbox 360 Controller");
    hands.devices.keys.reset();
    // -0.5 is the first position that counts as up; -0.49 below is already neutral. The stick
    // counts as a pad in use, but not as a pressed button.
    hands.devices.pad[0].left_y = -0.5;
    hands.step();
    CHECK((up_p() && up_h() && !down_h() && scr_gamepad_check_any() && !scr_gamepad_check_pressed_any()));
    hands.devices.pad[0].left_y = -0.49;
    hands.button(input::trigger_left);
    hands.step();
    // The trigger gives only the press of confirm, not the hold.
    CHECK((button1_p() && !button1_h() && !up_h()));

    // Let go for a frame, so that the trigger is a new press once it means cancel.
    hands.button(input::trigger_left, false);
    hands.step();
    global::input_g[button::cancel] = input::trigger_left;
    the<obj_gamecontroller>()->gamepad_shoulderlb_reassign = 1;
    hands.button(input::trigger_left);
    hands.step();
    CHECK((!button1_p() && button2_p()));
}

TEST_CASE("F4 and Alt + Enter toggle the full screen, which is remembered, and don't confirm anything") {
    const TestFolder folder;
    // The setting is stored below savepath, which therefore points to this test's folder until the
    // end of the case.
    const std::string before = std::exchange(global::savepath, folder / "");
    Hands hands;
    bool full = false;
    for (const std::vector<int>& keys : {std::vector{115}, {18, 13}, {115}}) {
        for (const int key : keys) hands.key(key);
        hands.step();
        // The assignment within the check flips the expected state, so the three rounds expect on,
        // off and on.
        CHECK(draw::is_full_screen() == (full = !full));
        // Enter alone would confirm, so its use together with Alt must be held back.
        CHECK_FALSE(button1_p());
        hands.devices.keys.reset();
        hands.step();
        draw::full_screen(false);  // as a new window is
        restore_full_screen();
        CHECK(draw::is_full_screen() == full);
    }
    draw::full_screen(false);
    global::savepath = before;
}

TEST_CASE("controls that would lock the player out are not taken from their file") {
    const TestFolder folder;
    const std::string before = std::exchange(global::savepath, folder / "");
    constexpr int no_such_key = 250;
    using Keys = std::array<int, button::count>;
    // The first six entries are down, right, up, left, confirm and cancel. 37 to 40 are the arrow
    // keys.
    const Keys usual{40, 39, 38, 37, 'Z', 'X', 'C', 13, 16, 17}, own{'S', 'D', 'W', 'A', 32, 'K', 112, 13, 16, 17};
    Keys none;
    none.fill(no_such_key);
    // `saved` goes into the file and `taken` is expected back. A file that leaves confirm or a
    // direction unusable is refused as a whole, which gives the usual keys. In the last case only
    // cancel is unknown, so it alone gets its usual X and the other keys are kept.
    const struct {
        Keys saved, taken;
    } cases[] = {{own, own},
                 {none, usual},
                 {{'S', 'D', 'W', 'A', -1, 'K', 'L', 13, 16, 17}, usual},   // nothing confirms
                 {{'S', 'D', 'S', 'A', 'J', 'K', 'L', 13, 16, 17}, usual},  // up and down have the same key
                 {{'S', 'D', 'W', 'A', 'J', no_such_key, 'L', 13, 16, 17}, {'S', 'D', 'W', 'A', 'J', 'X', 'L', 13, 16, 17}}};
    Hands hands;
    int number = 0;
    for (const auto& it : cases) {
        CAPTURE(number++);
        global::input_k = it.saved;
        controls_save(0);
        // Without these defaults in between, a load that did nothing would leave the saved keys in
        // place and look like a success.
        scr_controls_default();
        controls_load(0);
        CHECK(global::input_k == it.taken);
    }
    global::input_k[button::cancel] = -1;  // Escape always cancels
    hands.key(27);
    hands.step();
    CHECK(button2_p());
    global::savepath = before;
}

TEST_CASE("confirm and cancel are swapped when confirm sits on the right") {
    struct Case {
        bool pad;
        int confirm, cancel;
        bool swapped;
    };
    using namespace input;
    // The place of a key counts, not its code: Z has a higher code than X (90 and 88) but lies to
    // its left, so Z and X aren't swapped. Space counts as lying left of both.
    const Case cases[] = {{false, 'Z', 'X', false},    {false, 'D', 'A', true},    {false, 'A', 'D', false},
                          {false, 'Z', 32, true},      {false, 32, 'X', false},    {false, 32, 27, false},
                          {true, face1, face2, false}, {true, face2, face1, true}, {true, shoulder_right, face1, true},
                          {true, face3, face4, false}};
    Hands hands;
    int number = 0;
    for (const Case& it : cases) {
        CAPTURE(number++);
        the<obj_gamecontroller>()->gamepad_active = it.pad;
        // Key and button get the same code, so one table serves both, and gamepad_active tells
        // which device is in use.
        global::input_k[button::confirm] = global::button0 = it.confirm;
        global::input_k[button::cancel] = global::button1 = it.cancel;
        CHECK(scr_buttons_swapped() == it.swapped);
    }
    // The defaults depend on the system, so it has to be chosen before they are loaded.
    pretend_system(System::ps5);
    pretend_system_confirms_right(true);
    scr_controls_default();
    CHECK(scr_buttons_swapped());
    pretend_system(System::switch_console);
    scr_controls_default();
    CHECK(scr_buttons_swapped());
}

TEST_CASE("controls are called by their keys, or by their buttons while a pad is in use") {
    Hands hands;
    CHECK(scr_get_input_name(button::confirm) == "[Z]");
    CHECK(scr_get_input_name(button::confirm2) == "[Enter]");
    global::input_k[button::menu] = 220;
    CHECK(scr_get_input_name(button::menu) == "[`\\]");  // escaped, because a backslash begins a code in a message
    global::input_k[button::menu] = 111;
    CHECK(scr_get_input_name(button::menu) == "[Numpad `/]");  // escaped, because a slash ends a message
    global::input_k[button::menu] = button::no_key;
    CHECK(scr_get_input_name(button::menu) == "[?]");

    hands.plug("Xbox 360 Controller");
    // Pressing a button is what switches the names to the pad. They then become codes for
    // pictures, except for a control such as confirm2, which keeps the name of its key.
    hands.button(input::face3);
    hands.step();
    CHECK(scr_get_input_name(button::confirm) == "\\*Z  ");
    CHECK(scr_get_input_name(button::left) == "\\*A  ");
    CHECK(scr_get_input_name(button::confirm2) == "[Enter]");
    global::input_g[button::left] = input::shoulder_left;
    CHECK(scr_get_input_name(button::left) == "[Left]");
    global::input_g[button::cancel] = global::button1 = input::shoulder_right;
    CHECK(scr_get_input_name(button::cancel) == "\\*X  ");

    hands.button(input::face3, false);
    // Any key brings the names of keys back, even Q, which has no control here.
    hands.key('Q');
    hands.step();
    CHECK(scr_get_input_name(button::confirm) == "[Z]");
}

TEST_CASE("a button's picture depends on the console and on the connected pad") {
    struct Case {
        System system;
        const char* pad;
        int style;
        char control;
        const char* picture;
    };
    using enum System;
    constexpr const char *other = "Xbox 360 Controller", *dualshock = "Sony DualShock 4", *dualsense = "DualSense Wireless Controller";
    // On the desktop the pad's name decides, and on a console the system does: a DualShock 4 on a
    // PS5 still shows PS5 buttons. The style matters for some pictures, as the inverted left arrow
    // of style 70 shows. A letter without a control gives button_unknown.
    const Case cases[] = {
        {linux_desktop, other, 5, 'Z', "button_xbox_face1"},
        {linux_desktop, other, 70, 'A', "button_xbox_left"},
        {linux_desktop, dualshock, 70, 'A', "button_inverted_left"},
        {linux_desktop, dualshock, 70, 'Z', "button_ps4_face1"},
        {linux_desktop, dualshock, 5, 'W', "button_ps4_up"},
        {linux_desktop, dualsense, 70, 'W', "button_ps5_up"},
        {ps5, dualshock, 5, 'Z', "button_ps5_face1"},
        {ps4, "", 5, 'l', "button_ps4_l1"},
        {ps5, "", 5, 'j', "button_ps4_l"},
        {switch_console, "", 5, 'Z', "button_switch_face2"},
        {switch_console, other, 5, 'J', "button_switch_rStick"},
        {linux_desktop, other, 5, 'Q', "button_unknown"},
    };
    Hands hands;
    // The names compared below are those of real sprites, so drawing is opened again with the
    // built assets, on a renderer that shows nothing.
    draw::close();
    draw::open(draw::Renderer::null, "test", built_assets());
    for (const Case& it : cases) {
        CAPTURE(it.picture);
        pretend_system(it.system);
        scr_controls_default();
        global::gamepad_type = it.pad;
        global::typer = it.style;
        CHECK(draw::sprite_name(scr_getbuttonsprite(it.control)) == it.picture);
    }
    pretend_system(ps5);
    global::gamepad_type = dualshock;
    // Here the button is given by its code instead of a control's letter.
    CHECK(draw::sprite_name(scr_getbuttonsprite(input::select)) == "button_ps4_select");
    CHECK(draw::sprite_name(scr_getbuttonsprite(button::no_button)) == "button_unknown");
}
