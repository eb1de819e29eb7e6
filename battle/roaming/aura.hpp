// The red glow by which one knows enemies. Scenes give it to figures that they move before those become enemies.
#pragma once

#include "engine/object.hpp"

// The figure, too; `siner` grows with each frame.
void draw_with_aura(const Instance&, double picture, bool mirrored, double siner);

struct obj_enemy_marker : Object<obj_enemy_marker> {
    bool updatefacing = true, updatedepth = true;
    int facing = 0;           // 0 left, 1 right
    Sprite lsprite, rsprite;  // one for each side; without them it is mirrored
    FIELDS(updatefacing, updatedepth, facing, lsprite, rsprite)

    void step() override;
    void end_step() override;
    void draw() override;

private:
    double siner = 0;
};
