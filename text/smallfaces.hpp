// Small faces: remarks of other figures beside the running text.
//
//     scr_smallface(0, "daroz", 12, "right", "bottom", "Can we eat it?");
//     msgsetloc(0, "* It is a priceless painting.\\f0/%", "gallery_painting");
#pragma once

#include <array>
#include <string>
#include <variant>

#include "engine/object.hpp"

struct obj_writer;
struct obj_smallface;

// The small faces that a message shows with "\f0" to "\f9".
namespace global {
extern std::array<Sprite, 10> smsprite;
extern std::array<double, 10> smimage, smimagespeed;
extern std::array<double, 10> smxx, smyy;      // start, relative to the writer
extern std::array<double, 10> smdir, smspeed;  // direction and speed of the slide
extern std::array<int, 10> smalarm;            // frames of the slide
extern std::array<int, 10> smtype;             // obj_smallface::Type
extern std::array<Colour, 10> smcolor;
extern std::array<std::string, 10> smstring;  // "#" breaks the line
extern std::array<Ref<obj_smallface>, 10> sminstance;
}  // namespace global

struct obj_smallface : Object<obj_smallface> {
    enum Type { at_once, when_arrived, typed };  // when its remark shows
    int type = at_once;
    std::string mystring;
    Colour mycolor = colour::white;
    int active = 0;  // 1 once it has arrived
    int part = 0;    // letters typed
    double facealpha = 0;
    Ref<obj_writer> writergod;
    FIELDS(type, mystring, active, part, facealpha)

    obj_smallface() { frame_speed = 0; }
    void alarm0() override;
    void draw() override;
    void draw_screen() override;

private:
    void show(double left, double top);
    void show_remark(double left, double top);
};

// A place by its name ("left", "leftmid", "mid", "rightmid", "right"; "top", "mid", "bottommid", "bottom") or in pixels.
using SmallfacePlace = std::variant<std::string_view, double>;
void scr_smallface(int slot, std::string_view face, int expression, SmallfacePlace x, SmallfacePlace y, std::string_view remark);
void scr_smallface(int slot, Sprite face, int expression, SmallfacePlace x, SmallfacePlace y, std::string_view remark);
void scr_smallface_reset(int slot);

void bring_in_smallface(int slot, const obj_writer&);  // for the code "\f"
