// Grass in tiles of 40 pixels; a wave runs through all of it.
#include "pictures/overworld.hpp"

struct obj_purplegrass : Object<obj_purplegrass> {
    double index = 0;

    obj_purplegrass() { sprite = spr_purplegrass; }
    void draw() override {
        index += 0.2;
        for (int column = 0; column < xscale; column++)
            for (int row = 0; row < yscale; row++) draw::sprite(sprite, index + x / 320 + y / 320 + 0.125 * (column + row), x + 40 * column, y + 40 * row);
    }
};
