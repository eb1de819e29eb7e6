// The Dark World as its visitors see it, until it fades to white.
#include "core/held.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "flags/plot.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/members.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/props.hpp"
#include "rooms/couch.hpp"
#include "scenes/cover.hpp"
#include "scenes/illusion/narration.hpp"
#include "sounds/couch.hpp"

namespace {

const Talk dark_world = {"illusion_dark_world",
                         {{"duzazi", 0, "This is the Dark World,^2 Daroz."}, {"duzazi", 0, "The same reality,^2&through a lens of shadow."}}};
const Talk in_other_words = {"illusion_in_other_words", {{"duzazi", 0, "In other words^2.^2.^2."}}};

constexpr double text_y = 320;

void ruroza(double x, double y, double xscale) {
    const Ref<obj_marker> figure = scr_dark_marker(x, y, spr_diamond_overworld);
    figure->xscale = xscale;
    figure->frame_speed = 0.1;
    scr_depth(figure);
}

}  // namespace

struct obj_ch3_PGS01E_field : Object<obj_ch3_PGS01E_field, obj_illusion> {
    enum { glows = 7, is_white = 20 };

    void create() override;
    void step() override { story.step(); }

private:
    Sequence story = explain();
    Sequence explain();
};

// A beam in the middle of the view, which grows until all is white.
struct obj_ch3_PGS01E_white_glow : Object<obj_ch3_PGS01E_white_glow> {
    double t = 370;  // time, 1.5 per frame: the beam begins at 400, the white over everything at 450, the end is at 510
    double rs = 0;   // how far the beam has grown
    double ds2 = 0;  // the white's alpha
    FIELDS(t, rs, ds2)

    void draw() override {
        const draw::Keep keep;
        draw::state().colour = colour::white;
        if (t >= 400) draw_beam();
        t += 1.5;
        if (t >= 390 && t < 395) t = 400;
        if (t >= 450) {
            ds2 += 0.035;
            draw::state().alpha = std::min(ds2, 1.0);
            draw::rectangle(-10, -10, 999, 999);
        }
        if (t >= 510) the<obj_ch3_PGS01E_field>()->con = obj_ch3_PGS01E_field::is_white;  // the white stays until the room ends
    }

    void draw_beam() {
        rs += 0.5;
        for (int i = 1; i <= 11; i++) {
            const double alpha = rs / 16 - i / 12.0, half = i * i + rs * i;
            if (alpha <= 0) return;  // the wider rectangles are fainter
            draw::state().alpha = std::min(alpha, 1.0);
            draw::rectangle(320 - half, 0, 320 + half, 500);
        }
    }
};

void obj_ch3_PGS01E_field::create() {
    scr_losechar();
    destroy_all<obj_caterpillarchara>();
    ruroza(420, 196, 2);
    ruroza(366, 156, -2);
    scr_lerpvar(cover(colour::black, layer::behind_the_scene), &obj_marker::alpha, 1, 0, 60);
    if (global::plot >= plot::illusion_over) return destroy();
    make(type_of<obj_glimmer>(), 0, 0);
    con = 0;
}

Sequence obj_ch3_PGS01E_field::explain() {
    hold_player(*this);
    the<obj_mainchara>()->visible = false;
    co_await is_told(90, 2);
    narrate(dark_world, text_y);
    co_await is_told(30, 4);
    narrate(in_other_words, text_y);
    co_await is_told(30, 6);

    con = glows;
    snd_play(snd_glow);
    make<obj_ch3_PGS01E_white_glow>();
    while (con != is_white) co_await frames(1);
    con = 999;
    world::go_to(room_dw_nondescript_classroom);
}
