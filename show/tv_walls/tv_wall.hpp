// A wall of little televisions. Each shows one programme after the other, with some static in between.
//
//     make<obj_dw_teevie_tv_screens>(420, 500)->arrange(3, 3, layer::marks + 10);
#pragma once

#include <vector>

#include "engine/object.hpp"

struct obj_dw_teevie_tv_screens : Object<obj_dw_teevie_tv_screens> {
    static constexpr double set_size = 80;  // pixels

    int across = 4, down = 3;  // sets
    FIELDS(across, down)

    obj_dw_teevie_tv_screens();
    void arrange(int sets_across, int sets_down, double at_depth);
    void draw() override;

protected:
    struct Set {
        int programme = 0;  // -1: static
        int offset = 0;     // current picture of the programme
        int timer = 0;      // frames; begins at a random value below 0, so that the sets change at different times
        Colour glow = colour::white;
    };
    std::vector<Set> sets;
    int timer = 0;
    Sprite casing;  // sprite with five layers that are drawn over a set's picture
    Colour varnish = rgb(91, 39, 69);

    Set& set_at(int column, int row) { return sets[static_cast<std::size_t>(column * down + row)]; }
    virtual bool draw_instead(int /*column*/, int /*row*/) { return false; }  // true: something else replaces the programme
    void switch_on();
    void draw_casings(double glass) const;  // opacity of the glass's shine over the picture
};
