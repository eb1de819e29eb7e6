// How enemies of earlier chapters look as roaming figures in rooms.
#include "battle/roaming/shapes.hpp"
#include "pictures/people.hpp"
#include "pictures/props.hpp"

static const RoamingShapes figures{{
    {.figure = spr_varurivo_hang_overworld, .eyes = -88, .body = Instance::Box{-2, 42, 66, 130}, .frozen = spr_varurivo_hurt},  // hangs from its wire
    {.figure = spr_dadudozaver_idle, .eyes = -50},
    {.figure = spr_vozova_idle, .specialspritecase = "vozova", .flipped = spr_vozova_idle_flipped},
}};
