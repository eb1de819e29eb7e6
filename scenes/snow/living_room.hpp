// The living room in the host's memory: brown, a little blurred, and with a vignette. All sit in front of the television.
#pragma once

#include "core/layers.hpp"
#include "engine/object.hpp"

struct obj_ch3_BTB05_screenbloom : Object<obj_ch3_BTB05_screenbloom> {
    static constexpr std::size_t watchers = 8;

    bool disappeared = false;  // true while a guest fades out
    int disappear_index = 0;   // index of the guest that leaves next
    double blackfade = 0;      // opacity of the black over all but the television's glow
    double tvstrength = 1;     // strength of the television's glow
    FIELDS(disappeared, disappear_index, blackfade, tvstrength)

    obj_ch3_BTB05_screenbloom() { depth = layer::behind_everybody; }
    void create() override;
    void step() override;
    void draw() override;

private:
    std::array<double, watchers> seen;  // opacity of each guest
    std::array<double, 10> judder{};    // pixels by which each of the vignette's circles is moved outwards
    int siner = 0, rotate_timer = 320;

    void draw_room() const;
    void draw_vignette() const;
    void draw_watchers(double glow) const;
    void draw_set(double pulse) const;
};
