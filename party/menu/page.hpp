// Base class of the field menu's pages.
#pragma once

#include <string>

// Frames for which buttons are ignored after a press. A button works again when its value is below 0.
struct MenuBuffers {
    int onebuffer = 0, twobuffer = 0, threebuffer = 0;  // confirm, cancel, menu
    void pass() { onebuffer--, twobuffer--, threebuffer--; }
};

class MenuPage {
public:
    virtual ~MenuPage() = default;
    virtual void open() = 0;  // called when the player opens the page
    virtual bool step() = 0;  // called in each frame, reads the player's presses; false: the page closes
    virtual void draw() const = 0;
    virtual std::string about() const { return ""; }  // text in place of the top bar

    inline static MenuBuffers buffers;  // one menu is open at a time
    static constexpr int lock_frames = 2;

    static bool confirms(int lock = lock_frames);  // with its sound
    static bool cancels();
    static bool confirms_silently(int lock = lock_frames);  // for actions with their own sound

    // Moves a selection and plays its sound if a key is pressed. Returns true if it has moved.
    static bool move(int& at, int count, bool back, bool forth);         // wraps around at the ends
    static bool move_within(int& at, int count, bool back, bool forth);  // stops at the ends
};
