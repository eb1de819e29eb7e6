// TP at the left of the screen: earned by close calls and good blows, spent on ACTs and spells.
#pragma once

#include "engine/engine.hpp"

struct obj_tensionbar : Object<obj_tensionbar> {
    double apparent = 0, current = 0;  // where the gauge goes, and where it is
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
    double level(double tp) const;  // how far from its top
    Colour goal_colour() const;
    int tsiner = 0;
    double yoffset = 0;
    bool maxed = false;
    draw::Surface gauge;
};
