// A wall of flames along the stage's front. It rises as soon as it is created, and burns until the room ends.
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "pictures/studio.hpp"

struct obj_dw_gameshow_stage_fire : Object<obj_dw_gameshow_stage_fire> {
    int flamecon = 1;  // 0: it isn't drawn
    double flameya = 0;
    FIELDS(flamecon, flameya)

    obj_dw_gameshow_stage_fire() { depth = layer::standing_at(100); }

    void create() override {
        const double below = cameraheight() + height_of_flames();
        scr_lerpvar(this, &obj_dw_gameshow_stage_fire::flameya, below, cameraheight() - height_of_flames() + 10, 15, ease::quad, ease::out);
        flameya = below;
    }

    // Draws the flames in strips that sway separately.
    void draw() override {
        if (flamecon != 1) return;
        siner++;
        constexpr double strip = 4, sway_width = 12, bob_height = 3, opacity = 0.8, pace = 0.25;
        constexpr double columns[] = {-10, 255, 520};
        for (int i = 0; 2 * i < height_of_flames(); i += 2)
            for (const double column : columns)
                draw::sprite_part(spr_gameshow_stage_fire, pace * siner, {0, 2.0 * i, 400, strip}, column + sway_width * std::sin((siner + 8 * i) / 30.0),
                                  2 * i + flameya + bob_height * std::sin(siner / 16.0), {1, 1, 0, colour::white, opacity});
    }

private:
    int siner = 0;
    static double height_of_flames() { return draw::sprite_height(spr_gameshow_stage_fire); }
};
