// A plain wall of televisions. Confirm removes it and shows a game's rainbow backdrop with an offer to try again.
#include "core/controls.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "fonts.hpp"
#include "gfx/television.hpp"
#include "pictures/effects.hpp"
#include "pictures/halls.hpp"
#include "show/tv_walls/tv_wall.hpp"
#include "text/glyphs.hpp"

// Two independent objects react to the same press of confirm: the wall destroys itself, and the
// backdrop changes from plain black to a rainbow with a text. Neither refers to the other, so the
// change looks like one only because both read the button in their own step. In the backdrop, the
// step function moves the clock and starts the fades, and `draw` just reads the results.
struct obj_dw_teevie_tvtest : Object<obj_dw_teevie_tvtest, obj_dw_teevie_tv_screens> {
    obj_dw_teevie_tvtest() {
        casing = spr_dw_teevie_tv_plain;
        varnish = rgb(0, 0, 128);
    }
    void step() override {
        if (button1_p()) destroy();
    }
};

struct obj_dw_rainbow_bg : Object<obj_dw_rainbow_bg> {
    bool rainbow_mode = false;
    double rainbow_alpha = 0, text_alpha = 0;
    FIELDS(rainbow_mode, rainbow_alpha, text_alpha)

    obj_dw_rainbow_bg() { depth = layer::marks; }

    void step() override {
        // The clock runs even before the rainbow is shown.
        time -= 1.0 / 30;
        if (!button1_p()) return;
        rainbow_mode = true;
        // The rainbow is full after 15 frames and the text after 30. Another press starts both
        // fades again from 0.
        scr_lerpvar(this, &obj_dw_rainbow_bg::rainbow_alpha, 0, 1, 15);
        scr_lerpvar(this, &obj_dw_rainbow_bg::text_alpha, 0, 1, 30);
    }

    void draw() override {
        constexpr double width = 880, height = 480;
        const double left = camerax(), top = cameray(), middle = left + camerawidth() / 2;
        const draw::Keep keep;
        draw::state().colour = colour::black;
        draw::rectangle(x, y, x + width, y + height);
        if (!rainbow_mode) return;
        // Only the sprite is drawn between the two calls, so the black ground and the text keep
        // their own colours.
        rainbow_on(0, camerawidth(), time);
        draw::sprite(spr_pxwhite, 0, middle, top - 340, {width, width, -45, colour::white, rainbow_alpha});
        rainbow_off();
        draw::state().font = fnt_main;
        draw::state().align = draw::Align::centre;
        draw::state().alpha = text_alpha;
        draw::text(middle, top + 270, substringargs(stringsetloc("Press ~1 to try again!", "rainbow_try_again"), {scr_get_input_name(button::confirm)}),
                   {.xscale = 2, .yscale = 2});
    }

private:
    double time = 0;  // seconds, backwards
};
