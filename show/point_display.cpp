#include "show/point_display.hpp"

#include "core/globals.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "flags/show.hpp"
#include "overworld/player.hpp"
#include "party/party.hpp"
#include "text/box_frame.hpp"
#include "text/dialoguer.hpp"


struct obj_pointdisplay : Object<obj_pointdisplay> {
    int jewel = 0;

    obj_pointdisplay() { depth = 100; }
    void create() override {
        if (count<obj_pointdisplay>() > 1) destroy();
    }
    void draw() override {
        // On the half of the screen where the player isn't.
        const Ref<obj_mainchara> player = the<obj_mainchara>();
        const double left = camerax() + 24 + (player && player->x <= camerax() + 320 ? 320 : 0), top = cameray() + 188;
        scr_darkbox_black(left, top, left + 264, top + 120, jewel);
        const draw::Keep keep;
        scr_loc_set_draw_font("mainbig");
        draw::text(left + 34, top + 30, fmt::format("${}", global::gold));
        draw::text(left + 34, top + 56, fmt::format("{}", static_cast<double>(global::flag[flag_points])));
        draw::text(left + 114, top + 56, stringsetloc("POINTs", "point_display_points"));
        if (!d_ex()) destroy();
    }
};
