/*
 * Darkens the view except for the cones, and then adds the light itself. cut_cones_out() has to
 * come first, because its black would otherwise dim the beams as well.
 */
#include "show/stage/light_cones.hpp"

#include "core/numbers.hpp"
#include "core/view.hpp"

namespace {

constexpr double lamp_height = 935;  // above the floor, far out of the picture

void draw_pool(const obj_light_cones::Cone& it) {
    draw::ellipse(it.x - it.half_width, it.floor_y - it.pool_height / 2, it.x + it.half_width, it.floor_y + it.pool_height / 2);
}

}  // namespace

void obj_light_cones::draw() {
    const draw::Keep keep;
    cut_cones_out();
    draw::state().blend = draw::blend::add;
    draw::state().colour = colour::white;
    for (const Cone& it : cones) {
        // Black adds nothing in this blend mode, so the beam fades out towards the floor: 187
        // pixels above it, a fifth of the lamp's white is left.
        const draw::Vertex beam[] = {{it.x, it.floor_y - lamp_height, colour::white, it.strength},
                                     {it.x - it.half_width, it.floor_y, colour::black, it.strength},
                                     {it.x + it.half_width, it.floor_y, colour::black, it.strength}};
        draw::vertices(draw::Shape::triangles, beam);
        draw::state().alpha = it.strength / 2;
        draw_pool(it);
    }
}

// Writes the darkness into the frame's alpha, with holes for the cones, and then blends black by it.
void obj_light_cones::cut_cones_out() const {
    const draw::Keep keep;
    draw::state().colour = colour::black;
    {
        const draw::Keep stencil;
        // Only alpha is written, and without blending, so that a cone's 0 replaces the darkness.
        // Blended in, a shape with an alpha of 0 would leave no hole.
        draw::state().blending = draw::state().write_red = draw::state().write_green = draw::state().write_blue = false;
        draw::state().alpha = darkness;
        fill_view();
        draw::state().alpha = 0;
        for (const Cone& it : cones) {
            if (!it.cuts) continue;
            draw::triangle(it.x, it.floor_y - lamp_height, it.x - it.half_width, it.floor_y, it.x + it.half_width, it.floor_y);
            draw_pool(it);
        }
    }
    // Multiplies the picture by 1 minus the stored alpha: with a darkness of 0.75, a quarter of
    // the brightness remains outside the cones and all of it inside.
    draw::state().blend = {draw::Factor::source_alpha, draw::Factor::inverse_target_alpha};
    fill_view();
}
