/*
 * Follows input from the devices to the game and into a recording. input::frame() takes a Devices
 * value and derives pressed, held and released from the change since the last frame;
 * read_devices() builds such a value from SDL's events; Recording turns a row of them into the
 * text of a play. The input state outlives a single test, so the first one begins with an empty
 * frame.
 */
#include <SDL.h>
#include <doctest/doctest.h>

#include "engine/draw.hpp"
#include "engine/files.hpp"
#include "engine/input.hpp"
#include "engine/plays/recording.hpp"

TEST_CASE("A key is pressed for one frame, held, and released; a cleared one is forgotten until its next press") {
    struct Frame {
        bool down, clear, pressed, held, released;
    };
    // Clearing in the fourth frame silences the key although it stays down in the fifth, and
    // letting go in the sixth counts as no release. Only the press in the seventh is reported
    // again.
    const Frame frames[] = {
        {true, false, true, true, false},   {true, false, false, true, false},   {false, false, false, false, true}, {true, true, false, false, false},
        {true, false, false, false, false}, {false, false, false, false, false}, {true, false, true, true, false},   {false, false, false, false, true},
    };
    // Makes sure the key counts as up, or the first frame wouldn't be a press.
    input::frame({});
    int number = 0;
    for (const Frame& frame : frames) {
        CAPTURE(number++);
        input::Devices devices;
        devices.keys[90] = frame.down;
        devices.pad[1].held[2] = frame.down;
        input::frame(devices);
        CHECK(input::pad_held(1, input::face3) == frame.down);
        if (frame.clear) input::clear_key(90);
        CHECK(input::key_pressed(90) == frame.pressed);
        CHECK(input::key_held(90) == frame.held);
        CHECK(input::key_released(90) == frame.released);
    }
    // The last key stays known after its release, while numbers outside the range simply count as
    // not held.
    CHECK(input::last_key() == 90);
    CHECK_FALSE(input::key_held(-1));
    CHECK_FALSE(input::pad_held(1, 999));
}

TEST_CASE("Keys and pads report what the player does, quick taps too, and pads come and go") {
    REQUIRE(draw::open(draw::Renderer::offscreen, "test", "/nowhere"));
    SDL_SetHint(SDL_HINT_JOYSTICK_ALLOW_BACKGROUND_EVENTS, "1");  // this window never has the focus
    bool quit = false;
    input::read_devices(quit);

    SDL_Event key{};
    // The press and release of Z both arrive before one reading, which must still show the key as
    // down. 90 is the letter Z, so the key's symbol decides, not its place on the keyboard.
    for (const auto& [type, code, sym] : {std::tuple{SDL_KEYDOWN, SDL_SCANCODE_Y, SDLK_z},  // a German keyboard's Z
                                          {SDL_KEYUP, SDL_SCANCODE_Y, SDLK_z},
                                          {SDL_KEYDOWN, SDL_SCANCODE_RSHIFT, SDLK_RSHIFT}}) {
        key.type = type;
        key.key.keysym = {code, sym, 0, 0};
        SDL_PushEvent(&key);
    }
    input::Devices devices = input::read_devices(quit);
    CHECK(devices.keys[90]);
    CHECK(devices.keys[16]);
    // The right shift key sets two entries, 16 and 161, which together with Z makes three.
    CHECK(devices.keys[161]);
    CHECK(devices.keys.count() == 3);
    devices = input::read_devices(quit);
    CHECK_FALSE(devices.keys[90]);
    // No release has been sent for shift, so it stays down in later readings.
    CHECK(devices.keys[16]);

    const int device = SDL_JoystickAttachVirtual(SDL_JOYSTICK_TYPE_GAMECONTROLLER, SDL_CONTROLLER_AXIS_MAX, SDL_CONTROLLER_BUTTON_MAX, 0);
    REQUIRE(device >= 0);
    devices = input::read_devices(quit);
    REQUIRE(devices.pad[0].connected);
    SDL_Joystick* stick = SDL_JoystickFromPlayerIndex(0);
    REQUIRE(stick);
    SDL_JoystickSetVirtualButton(stick, SDL_CONTROLLER_BUTTON_DPAD_UP, 1);
    SDL_JoystickSetVirtualAxis(stick, SDL_CONTROLLER_AXIS_LEFTX, -32768);
    SDL_JoystickSetVirtualAxis(stick, SDL_CONTROLLER_AXIS_TRIGGERRIGHT, 32767);
    // The first reading after the change is dropped and the checks look at the second.
    input::read_devices(quit);
    devices = input::read_devices(quit);
    CHECK(devices.pad[0].held[input::pad_up - input::face1]);
    CHECK(devices.pad[0].held[input::trigger_right - input::face1]);
    // The trigger is an axis but counts as a button. The stick, though fully to the left, adds no
    // direction to the held buttons.
    CHECK(devices.pad[0].held.count() == 2);
    // The lowest raw value, -32768, becomes exactly the end of the range.
    CHECK(same(devices.pad[0].left_x, -1));
    SDL_JoystickDetachVirtual(device);
    input::read_devices(quit);
    CHECK_FALSE(input::read_devices(quit).pad[0].connected);
    CHECK_FALSE(quit);
    draw::close();
}

TEST_CASE("the player's input is recorded as a play") {
    Program program;
    program.arguments = {"room_test"};
    program.keys = {{"confirm", 90}};
    Recording recording(program);
    input::Devices devices;
    devices.keys[90] = devices.keys[13] = true;
    recording.add(devices);
    // Two equal frames in a row become one line with the count 2.
    recording.add(devices);
    devices.keys.reset();
    devices.pad[0].connected = true;
    devices.pad[0].name = "A Pad";
    // In a recording, a stick this far to the left is written as pad_left. Key 90 has a name in
    // the program and is written as that, while 13 is written as enter.
    devices.pad[0].left_x = -0.8;
    devices.pad[0].held.set(input::face1 - input::face1);
    recording.add(devices);
    recording.add({});
    recording.write("/tmp/mossgrove-test-recorded.play");
    CHECK(files::read("/tmp/mossgrove-test-recorded.play") ==
          "restart room_test\n"
          "hold confirm + enter 2\n"
          "pad plug \"A Pad\"\n"
          "hold face1 + pad_left 1\n"
          "pad unplug\n"
          "wait 1\n");
    files::remove("/tmp/mossgrove-test-recorded.play");
}
