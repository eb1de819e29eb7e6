#pragma once

#include "party/menu/page.hpp"

// Which key and which button does what.
class ControlsPage : public MenuPage {
public:
    void open() override;
    bool step() override;
    void draw() const override;

private:
    void listen();
    void bind_key(int key);
    void bind_button(int code);
    void heard();

    int row = 0;
    bool listening = false;  // the next key is the row's
    int deaf = rests + 1;    // frames in which a button isn't heard: it has just opened the page, or means something new
    int flash = 0;           // frames, after everything was set back
};
