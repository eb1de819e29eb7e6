// The dark fountain behind the knight. It gets more colourful as the knight loses hit points.
#include "battle/controller.hpp"
#include "battle/enemy.hpp"
#include "core/colours.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "gfx/shake.hpp"
#include "pictures/effects.hpp"
#include "pictures/knight.hpp"
#include "pictures/tv_world.hpp"

struct obj_deveda_enemy;

namespace {
constexpr Colour stone = rgb(39, 41, 63);
constexpr double appears_in = 120;
constexpr int fades_for = 30;                 // frames of the fade after the battle
constexpr double battle_share = 0.2;          // lost share of the knight's hit points at which battleprog is 1
constexpr double band = 90, dark_from = 330;  // pixels from the top; the pattern is between them
}  // namespace

struct obj_bgfountaintest : Object<obj_bgfountaintest> {
    double battleprog = 0;  // 0: the knight is unhurt, 1: a fifth of its hit points is gone
    double alphafactor = 0;
    FIELDS(battleprog, alphafactor)

    obj_bgfountaintest() { depth = layer::behind_everybody + 50000; }
    void create() override { scr_lerpvar(this, &obj_bgfountaintest::alphafactor, 0, 1, appears_in); }

    void step() override {
        siner++;
        if (const Ref<obj_monsterparent> knight = Ref<>(the<obj_deveda_enemy>()).as<obj_monsterparent>()) battleprog = (1 - knight->hp_share()) / battle_share;
        if (!leaves) place = {camerax(), cameray()};  // while it fades, the view can move, but the fountain stays where the room has its own
        if (exists<obj_battlecontroller>() || std::exchange(leaves, true)) return;
        scr_lerpvar(this, &obj_bgfountaintest::alphafactor, alphafactor, 0, fades_for);
        scr_doom(this, fades_for + 1);
    }

    void draw() override {
        const draw::Keep keep;
        const draw::Point shaken = shake_offset();
        const double x = camerax() + shaken.x, y = cameray() + shaken.y;
        draw::state().colour = colour::black;
        draw::state().alpha = alphafactor;
        draw::rectangle(x - 40, y - 40, x + 680, y + 520);
        {
            const draw::Within scene(x - 40, y + band, x + 680, y + dark_from);
            draw_pattern(x, y);
            for (const auto& [left, wide] : {std::pair{x + 1280, -2.0}, {x, 2.0}})
                draw::sprite(spr_bg_deveda_gradient, 0, left, y + band, {wide, 2.05, 0, colour::black, alphafactor});
        }
        draw_fountain(place.x + shaken.x, place.y + shaken.y);
    }

private:
    void draw_pattern(double x, double y) const {
        constexpr double quick_from = 0.65;
        const double pace = battleprog > quick_from ? 2 : 1, way = siner * pace;
        draw::sprite_tiled(spr_deveda_pattern, 0, x - way, y + way, {2, 2, 0, colour::purple, clamp01(0.5 * alphafactor * (battleprog + 0.3))});
        draw::sprite_tiled(spr_deveda_pattern, 0, x - way / 2, y - way / 2, {2, 2, 0, colour::purple, clamp01(0.35 * alphafactor * (battleprog + 0.2))});
    }
    void draw_fountain(double x, double y) const {
        const Colour hue = scr_make_color_hsv(127.5 + std::sin(siner / 90.0) * 127.5, 255, 255), tint = merge_colour(stone, hue, clamp01(battleprog / 2));
        for (const int i : {1, 2})
            for (const double sway : {-std::sin(siner / 20.0) * 12 * i, std::sin(siner / 13.0) * 6 * i})
                draw::sprite(spr_cc_fountainbg_white, siner / 10.0, x + 138 + sway, y, {2, 2, 0, tint, i / 12.0 * alphafactor});
        draw::sprite(spr_cc_fountainbg_white, siner / 10.0, x + 138, y, {2, 2, 0, tint, alphafactor});
    }
    int siner = 0;
    draw::Point place{camerax(), cameray()};
    bool leaves = false;
};
