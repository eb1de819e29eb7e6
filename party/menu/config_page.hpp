#pragma once

#include "party/menu/controls_page.hpp"

// CONFIG: the player's settings.
class ConfigPage : public MenuPage {
public:
    void open() override;
    bool step() override;
    void draw() const override;

private:
    enum Stage { list, volume, controls, border, to_title };
    bool choose_row();
    void change_volume();
    void change_border();
    void leave_to_title();
    static bool leaves();
    void back_to_list();

    Stage stage = list;
    int row = 0;
    int timer = 0;  // frames until the volume ticks again, or since the way to the title began
    ControlsPage keys;
};
