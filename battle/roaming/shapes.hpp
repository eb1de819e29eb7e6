// Enemies in rooms whose eyes and body have special positions, for example because they hang. The enemies' own files define them:
//
//     static const RoamingShapes hanging{{{.figure = spr_varurivo_hang_overworld, .eyes = -88}}};
#pragma once

#include "engine/engine.hpp"

struct RoamingShape {
    Sprite figure;
    double eyes = 0;                       // height of its eyes, relative to its feet
    std::optional<Instance::Box> body{};   // its hitbox, relative to its place; none: the picture's shape
    Sprite frozen{};                       // its picture when it is frozen
    std::string_view specialspritecase{};  // name by which an enemy chooses this shape; its picture then depends on the side
    Sprite flipped{};
};
struct RoamingShapes {
    explicit RoamingShapes(std::vector<RoamingShape>);
};
const RoamingShape* roaming_shape(Sprite figure);  // null: no special shape
const RoamingShape* roaming_shape(std::string_view specialspritecase);
