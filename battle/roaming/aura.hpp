// The red glow that marks enemies. Scenes use obj_enemy_marker for figures that become enemies later.
#pragma once

#include "engine/object.hpp"

// Draws the figure with its glow. `siner` has to grow in each frame.
void draw_with_aura(const Instance&, double picture, bool mirrored, double siner);

struct obj_enemy_marker : Object<obj_enemy_marker> {
    bool updatefacing = true, updatedepth = true;
    int facing = 0;           // 0 left, 1 right
    Sprite lsprite, rsprite;  // pictures for both sides; empty: mirrored
    FIELDS(updatefacing, updatedepth, facing, lsprite, rsprite)

    void step() override;
    void end_step() override;
    void draw() override;

private:
    double siner = 0;
};
