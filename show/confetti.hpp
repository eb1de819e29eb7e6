// Confetti: it shoots up from a popper, tumbles down and stays where there is a floor.
//
//     const Ref<obj_confetti_popper> left = scr_confetti(x, y, 15, 80);     then its fields, in the same frame
#pragma once

#include "engine/object.hpp"

// Where it may land: a band of the room.
struct ConfettiFloor {
    double miny = 320, maxy = 340;    // its back and front edges
    int topdrop = 0, bottomdrop = 0;  // -1: beyond that edge it falls on
    bool fade = false;                // and gets dark on its way
};

struct obj_confetti_popper : Object<obj_confetti_popper>, ConfettiFloor {
    double aim = 90;  // degrees
    int count = 20;
    double height = 20;  // above the floor
    FIELDS(aim, count, height, miny, maxy, topdrop, bottomdrop, fade)

    void step() override;
};

Ref<obj_confetti_popper> scr_confetti(double x, double y, double aim, double count);
