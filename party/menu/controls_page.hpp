#pragma once

#include "party/menu/page.hpp"

// Shows and changes the assignment of keys and buttons.
class ControlsPage : public MenuPage {
public:
    void open() override;
    bool step() override;
    void draw() const override;

private:
    void listen();
    void bind_key(int key);
    void bind_button(int code);
    void finish_assignment();

    int row = 0;
    bool listening = false;            // true: the next key or button is assigned to the row
    int input_lock = lock_frames + 1;  // frames in which input is ignored, because the button has just opened the page or was just assigned
    int flash = 0;                     // frames of the flash after a reset
};
