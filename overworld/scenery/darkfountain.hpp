// A fountain of darkness: a column of changing colours in front of drifting smoke.
#pragma once

#include "engine/object.hpp"

struct obj_darkfountain : Object<obj_darkfountain> {
    double siner = 100;  // frames; slower in some moods
    double bgsiner = 0;  // how far the column has risen, 0 to 7
    double hscroll = 0;  // how far the second layer of smoke has drifted
    Colour colcol = colour::black;
    Colour nowcolor = colour::lime;  // colour of the floor

    enum Mood { plays, pales, stops, restarts };
    int adjust = plays;
    double slowdown = 0;  // 1: it stands still, or runs at its slowest
    double eyebody = 1;   // opacity of the smoke
    FIELDS(siner, bgsiner, hscroll, colcol, nowcolor, adjust, slowdown, eyebody)

    void draw() override;

private:
    void change();
    void draw_smoke() const;
    void draw_column() const;
};
