// The TP bar at the left of the screen. TP are earned by grazing, blows and DEFEND, and spent on ACTs and spells.
#pragma once

#include "engine/engine.hpp"

struct obj_tensionbar : Object<obj_tensionbar> {
    double apparent = 0, current = 0;  // value that the gauge approaches, and value that it shows
    FIELDS(apparent, current)

    obj_tensionbar();
    void create() override;
    void draw() override;
    void alarm5() override { destroy(); }
    void leave();

private:
    void rise();
    void fill_gauge() const;
    void write_percent();
    double level(double tp) const;  // pixels from the gauge's top
    Colour goal_colour() const;
    int tsiner = 0;
    double yoffset = 0;
    bool maxed = false;
    draw::Surface gauge;
};
