#include "scenes/night/night.hpp"

#include "core/layers.hpp"
#include "core/timed.hpp"
#include "cutscene/actor.hpp"
#include "gfx/shadows.hpp"
#include "scenes/cover.hpp"

constexpr Colour night_blue = rgb(0, 0, 64);
constexpr double night_alpha = 0.6;
constexpr int puff_every = 2, puff_lives = 60, puff_grows = 10;  // frames

// Whoever is out stands in the moon's light, which comes from the upper left.
struct obj_moonlight : Object<obj_moonlight> {
    Sprite on_the_ground;
    obj_moonlight() { depth = layer::veil - 1; }
    void draw() override {
        const draw::Keep keep;
        draw_pool();
        std::vector<Ref<obj_actor>> lit;
        for (obj_actor& it : each<obj_actor>())
            if (it.visible && it.alpha > 0) lit.push_back(&it);
        std::ranges::sort(lit, std::greater(), [](const Ref<obj_actor>& it) { return it->depth; });
        for (const Ref<obj_actor>& it : lit) {
            draw_standing_shadow(it->x + it->width() / 2, it->width() - 6, it->y + it->height() - 1, it->alpha);
            draw::state().solid = true;
            draw::state().solid_colour = rim;
            draw_moved(*it, -1, rim);
            draw::state().solid = false;
            draw_moved(*it, 0, on_them);
        }
    }

private:
    // It lies on the ground where they stop.
    void draw_pool() const {
        const draw::Keep keep;
        draw::state().blend = draw::blend::add;
        for (const auto& [dx, dy] : {std::pair{0, 0}, {1, 0}, {0, 1}, {1, 1}})  // a quarter each: no pixel of its shades stands out
            draw::sprite(on_the_ground, 0, x + dx, y + dy, {1, 1, 0, rgb(58, 84, 124), 0.25});
    }
    static constexpr Colour rim = rgb(122, 160, 232), on_them = rgb(196, 204, 255);
    static void draw_moved(const obj_actor& it, double by, Colour colour) {
        draw::sprite(it.sprite, it.frame, it.x + it.shakex + by, it.y + it.shakey + by, {it.xscale, it.yscale, it.angle, colour, it.alpha});
    }
};

void fall_of_night(double light_x, double light_y, Sprite light) {
    cover(night_blue, layer::veil, night_alpha);
    for (const char* layer : {"sun", "walls in the shade"})
        if (Layer* daylight = world::layer(layer)) daylight->visible = false;
    make<obj_moonlight>(light_x, light_y)->on_the_ground = light;
}

void obj_rising_smoke::step() {
    if (timer++ % puff_every != 0) return;
    const Ref<obj_marker> puff = scr_marker(x + chance::below(right - x), y, spr_black_puff);
    puff->frame = timer / puff_every % 3;
    puff->frame_speed = 0;
    puff->depth = puff_depth;
    puff->gravity = -0.2;
    puff->friction = 0.1;
    puff->hspeed = chance::between(-3, 3);
    const double size = 0.3 + chance::below(0.5);
    for (double Instance::*scale : {&Instance::xscale, &Instance::yscale}) scr_lerpvar(puff, scale, 0, size, puff_grows, ease::quad, ease::out);
    scr_lerpvar(puff, &Instance::alpha, 8, 0, puff_lives);
    scr_doom(puff, puff_lives);
}
