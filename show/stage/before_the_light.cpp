/*
 * Puts one moving picture on the stage behind the title card and takes it away when the card has
 * gone. A queued script makes the object, then gives it its picture and a depth just behind the
 * card. From then on step() watches the card, fades the picture in and counts age, and draw()
 * works out positions from that age and the camera, so no figure stores a place of its own.
 */
#include "show/stage/before_the_light.hpp"

#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "cutscene/verbs.hpp"
#include "pictures/stage.hpp"
#include "pictures/studio.hpp"
#include "pictures/title_dark.hpp"
#include "pictures/vezuroror.hpp"

namespace {

constexpr double fading = 1 / 15.0;  // per frame
constexpr Colour dim = rgb(104, 96, 160);

}  // namespace

struct obj_before_the_light : Object<obj_before_the_light> {
    early who = early::crowd;

    obj_before_the_light() { alpha = 0; }

    void step() override {
        const Ref<obj_darud_tv_time> card = the<obj_darud_tv_time>();
        // The picture may be there before its card, so a missing card means the end just after one
        // has been seen active; has_begun remembers that.
        has_begun = has_begun || (card && card->is_active);
        if (has_begun && !card) return destroy();
        age++;
        alpha = std::min(1.0, alpha + fading);
    }

    void draw() override {
        if (who == early::crowd) draw_crowd();
        if (who == early::lamp) draw_lamp();
        if (who == early::ladder) draw_ladder();
    }

private:
    int age = 0;
    bool has_begun = false;

    // Silhouettes that come to their seats, and hop.
    void draw_crowd() const {
        constexpr Sprite heads[] = {spr_gameshow_crowd_b, spr_gameshow_crowd_a, spr_gameshow_crowd_c};
        for (int row = 0; row < 2; row++)
            for (int i = 0; i < 7; i++) {
                // A figure starts late * 3 pixels below its seat and climbs 3 a frame. In row 0,
                // figure 0 starts 180 below and arrives at age 60, figure 3 starts 324 below and
                // arrives at 108.
                const double hop = std::abs(std::sin(age / 9.0 + 1.7 * i + row)) * 6, late = std::max(0.0, 60.0 + 12 * ((i * 3 + row) % 5) - age);
                draw::sprite(heads[(i + row) % 3], age / 10.0 + i, camerax() + 20 + 104 * i + 52 * row, cameray() + 230 + 56 * row + scr_even(late * 3 - hop),
                             {2, 2, 0, merge_colour(colour::black, dim, 0.6 + 0.4 * row), alpha});
            }
    }

    // A spotlight that searches for the host, and finds Rozozi instead.
    void draw_lamp() const {
        constexpr double floor_y = 290, reach = 74, flat = 16, caught_x = 430;
        // The light swings between 110 and 530 for 110 frames, then jumps to 430 and stays.
        const double looks_at = age < 110 ? 320 - 210 * std::cos(age / 17.0) : caught_x, x = camerax() + looks_at, top = cameray();
        const draw::Keep keep;
        draw::state().colour = rgb(248, 216, 120);
        draw::state().alpha = 0.16 * alpha;
        draw::triangle(camerax() + 320, top - 30, x - reach, top + floor_y, x + reach, top + floor_y);
        draw::state().alpha = 0.45 * alpha;
        draw::ellipse(x - reach, top + floor_y - flat, x + reach, top + floor_y + flat);
        draw::state().alpha = 1;
        // Fully lit up to 29.6 pixels from the middle of the light and unseen from 103.6 on, so
        // the figure also shows for a moment whenever the sweep passes.
        const double seen = clamp01(1.4 - std::abs(looks_at - caught_x) / reach);
        draw::sprite(spr_npc_rozozi, age / 8.0, camerax() + caught_x - 34, top + floor_y - 104,
                     {2, 2, 0, merge_colour(colour::black, colour::white, seen), seen * alpha});
    }

    // A stagehand who carries a ladder across the stage, and comes back.
    void draw_ladder() const {
        constexpr double pace = 5, way_there = 700;
        const bool returns = age * pace > way_there + 60;
        // The way out takes 152 frames, up to 760; after that the distance shrinks: at age 200 it
        // is 1460 - 1000 = 460.
        const double walked = returns ? 2 * way_there + 60 - age * pace : age * pace;
        const double x = camerax() + walked - 80, y = cameray() + 180 - scr_even(3 * std::abs(std::sin(age / 4.0)));
        const Colour tint = merge_colour(colour::black, dim, 0.9);
        const double way = returns ? -2 : 2;
        // A negative xscale mirrors the picture about its origin, and the 88 pixels make up for
        // that.
        draw::sprite(spr_shadowman_dancewalk, age / 5.0, x + (returns ? 88 : 0), y, {way, 2, 0, colour::white, 0.8 * alpha});
        draw::sprite(spr_stage_ladder, returns ? 1 : 0, x + 44, y + 54, {way, 2, 4 * std::sin(age / 8.0), tint, alpha});
    }
};

void c_in_the_dark(early who, double card_depth) {
    c_script([=] {
        const Ref<obj_before_the_light> it = make<obj_before_the_light>();
        it->who = who;
        it->depth = card_depth + 1;
    });
}
