/*
 * Shows a box with the money, or with the money and the POINTs, for as long as a text box exists.
 * The base type places, draws and ends the box; the derived type merely overrides the number of
 * lines and what is written in them.
 */
#include "show/point_display.hpp"

#include "core/globals.hpp"
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "flags/show.hpp"
#include "overworld/walking/player.hpp"
#include "party/party.hpp"
#include "text/box_frame.hpp"
#include "text/dialoguer.hpp"

// Appears on the half of the screen without the player. There is only one at a time.
struct obj_moneydisplay : Object<obj_moneydisplay> {
    int jewel = 0;

    obj_moneydisplay() { depth = layer::behind_all_boxes; }
    void create() override {
        // The newcomer gives way, so the display that is already there stays.
        if (count<obj_moneydisplay>() > 1) destroy();
    }
    void draw() override {
        const Ref<obj_mainchara> player = the<obj_mainchara>();
        // Worked out at each draw, so the box changes sides when the player crosses the middle.
        // Without a player it is on the left.
        const double left = camerax() + 24 + (player && player->x <= camerax() + 320 ? 320 : 0), top = cameray() + 188;
        scr_darkbox_black(left, top, left + 264, top + 64 + line * lines(), jewel);
        const draw::Keep keep;
        scr_loc_set_draw_font("mainbig");
        write(left + 34, top + 30);
        // If no text box exists yet at the first draw, the display ends right there.
        if (!d_ex()) destroy();
    }

protected:
    static constexpr double line = 28;
    virtual int lines() const { return 1; }
    virtual void write(double x, double y) const { draw::text(x, y, fmt::format("${}", global::gold)); }
};

struct obj_pointdisplay : Object<obj_pointdisplay, obj_moneydisplay> {
protected:
    int lines() const override { return 2; }
    void write(double x, double y) const override {
        Parent::write(x, y);
        draw::text(x, y + line, fmt::format("{}", static_cast<double>(global::flag[flag_points])));
        draw::text(x + 80, y + line, stringsetloc("POINTs", "point_display_points"));
    }
};
