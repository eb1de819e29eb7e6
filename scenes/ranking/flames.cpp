// Flames over the whole view, for the burning city.
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "pictures/studio.hpp"

struct obj_dw_zidoduduru_fire : Object<obj_dw_zidoduduru_fire> {
    obj_dw_zidoduduru_fire() { depth = layer::behind_all_boxes; }
    void draw() override {
        constexpr double width = 640, height = 160, strip = 4, opacity = 0.8;
        // Made at the first draw and again whenever the surface is no longer valid.
        if (!flames) flames = draw::Surface(static_cast<int>(width), static_cast<int>(height));
        siner++;
        {
            const draw::Onto onto(flames);  // isn't cleared, so each frame is drawn over the last one
            // i goes up by 2 and each strip starts at 2 * i, so 40 strips of 4 pixels fill the
            // height: 0, 4, 8 up to 156. The 8 * i in the sine shifts each strip against its
            // neighbour, which makes the flames ripple.
            for (int i = 0; 2 * i < height; i += 2)
                draw::sprite_part(spr_gameshow_stage_fire, siner / 4.0, {0, 2.0 * i, 400, strip}, -10 + 12 * std::sin((siner + 8 * i) / 30.0),
                                  2 * i + 3 * std::sin(siner / 16.0), {1, 1, 0, colour::white, opacity});
        }
        // At scale 3.5 a copy is 560 high, so the three copies, 80 apart, overlap widely. Only the
        // uppermost is translucent.
        for (const double up : {-80.0, 0.0, 80.0}) draw::surface(flames, camerax(), cameray() + up, {3, 3.5, 0, colour::white, up < 0 ? opacity : 1});
    }

private:
    int siner = 0;
    draw::Surface flames;
};
