// A living room as somebody remembers it: brown, a little out of focus, and only a round spot of it. Everybody sits before the television.
#pragma once

#include "core/layers.hpp"
#include "engine/object.hpp"

struct obj_ch3_BTB05_screenbloom : Object<obj_ch3_BTB05_screenbloom> {
    static constexpr std::size_t watchers = 8;

    bool disappeared = false;  // somebody is leaving; false again when the seat is empty
    int disappear_index = 0;   // who leaves next
    double blackfade = 0;      // over all but the set's glow
    double tvstrength = 1;     // of that glow
    FIELDS(disappeared, disappear_index, blackfade, tvstrength)

    obj_ch3_BTB05_screenbloom() { depth = layer::behind_everybody; }
    void create() override;
    void step() override;
    void draw() override;

private:
    std::array<double, watchers> seen;  // each one's opacity
    std::array<double, 10> judder{};    // of the vignette's circles
    int siner = 0, rotate_timer = 320;

    void draw_room() const;
    void draw_vignette() const;
    void draw_watchers(double glow) const;
    void draw_set(double pulse) const;
};
