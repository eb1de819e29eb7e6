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
    int deaf = 0;            // frames in which a new button isn't heard as what it means now
    int flash = 0;           // frames, after everything was set back
};
