// Enemies whose eyes and body aren't where their picture has its feet. The enemies' own files say so:
//
//     static const RoamingShapes hanging{{{.figure = spr_varurivo_hang_overworld, .eyes = -88}}};
#pragma once

#include "engine/engine.hpp"

struct RoamingShape {
    Sprite figure;
    double eyes = 0;                       // from its feet
    std::optional<Instance::Box> body{};   // what the player touches, from its place; none: the picture's own shape
    Sprite frozen{};                       // how it stands there for ever
    std::string_view specialspritecase{};  // by this name it has another picture for looking right
    Sprite flipped{};
};
struct RoamingShapes {
    explicit RoamingShapes(std::vector<RoamingShape>);
};
const RoamingShape* roaming_shape(Sprite figure);  // none: nothing is special about it
const RoamingShape* roaming_shape(std::string_view specialspritecase);
