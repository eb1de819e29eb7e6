// The host as a part of the scenery: he laughs, he breathes, he is a neon sign. They are placed and left alone.
#include "core/numbers.hpp"
#include "gfx/afterimages.hpp"
#include "pictures/host.hpp"
#include "pictures/stage.hpp"

// Two arms circle beside a body that breathes.
struct obj_darud_shimmyarms : Object<obj_darud_shimmyarms> {
    double rate = 2;  // frames a radian
    int timer = 0;
    FIELDS(rate, timer)

    void draw() override {
        const double a = ++timer / rate, sway = 4 * std::sin(a), lift = 4 * std::cos(a);
        draw::sprite(spr_darud_laugh_pose_segmented_leftarm, 0, x + sway + 6, y + lift, {2, 2});
        draw::sprite(spr_darud_laugh_pose_segmented_body, 0, x, y, {2, 2 + 0.1 * std::sin(a)});
        draw::sprite(spr_darud_laugh_pose_segmented_rightarm, 0, x - sway, y + lift, {2, 2});
    }
};

struct obj_ch3_gameshow_darud : Object<obj_ch3_gameshow_darud> {
    int siner = 0;
    FIELDS(siner)

    obj_ch3_gameshow_darud() {
        xscale = yscale = 2;
        frame_speed = 0;
    }
    void step() override {
        yscale = 2 + 0.1 * std::sin(++siner / 8.0);
        frame = yscale >= 2 ? 0 : 1;
    }
};

// A sign after midnight: only what it leaves behind can be seen.
struct obj_ch3_latenitesign : Object<obj_ch3_latenitesign> {
    enum { flashing, dancing };
    int mode = flashing;
    int timer = 0, count = 0;
    FIELDS(mode, timer, count)

    obj_ch3_latenitesign() {
        sprite = spr_ch3_latenitesign;
        xscale = yscale = 2;
        depth = 900000;
        frame_speed = 0;
        alpha = 0;
    }

    void step() override {
        timer++;
        if (mode == flashing && timer % 30 == 0) flash();
        if (mode == dancing && timer % 12 == 0) dance();
    }

    void flash() {
        frame++;
        for (const auto& [off, fade] : {std::pair{-2, 0.02}, {0, 0.03}, {2, 0.04}}) {
            const Ref<obj_afterimage> copy = scr_afterimage(this);
            copy->alpha = 0.8;
            copy->depth = depth - 1;
            copy->x += off;
            copy->y += off;
            copy->fadeSpeed = fade;
        }
    }

    void dance() {
        constexpr int cycle = 120;
        x = xstart + 16 * count;
        y = ystart + 10 * std::sin(timer / 40.0);
        const Ref<obj_afterimage> figure = scr_afterimage(this);
        figure->sprite = spr_darud_dance_cabbage;
        figure->frame = 4 * count;
        figure->frame_speed = 0.2;
        figure->colour = scr_make_color_hsv(timer % 255, 255, 255);
        figure->alpha = 0.6;
        figure->xscale = figure->yscale = 0.5;
        figure->fadeSpeed = 0.01;
        figure->depth = depth - count;
        count++;
        if (timer >= cycle) timer = count = 0;
    }
};
