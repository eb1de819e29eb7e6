#include "scenes/night/night.hpp"

#include "core/layers.hpp"
#include "core/timed.hpp"
#include "cutscene/actor.hpp"
#include "gfx/shadows.hpp"
#include "scenes/cover.hpp"

constexpr Colour night_blue = rgb(0, 0, 64);
constexpr double night_alpha = 0.6;
constexpr int puff_every = 2;                       // frames
constexpr double puff_lives = 70, puff_grows = 16;  // frames

// Draws all actors in moonlight, which comes from the upper left.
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
            draw_moved(*it, 0, figure_tint);
        }
    }

private:
    // Draws the moonlight on the ground, where the actors stop.
    void draw_pool() const {
        const draw::Keep keep;
        draw::state().blend = draw::blend::add;
        for (const auto& [dx, dy] : {std::pair{0, 0}, {1, 0}, {0, 1}, {1, 1}})  // four times with a quarter of the strength, so that its pixels are smoother
            draw::sprite(on_the_ground, 0, x + dx, y + dy, {1, 1, 0, rgb(58, 84, 124), 0.25});
    }
    static constexpr Colour rim = rgb(122, 160, 232), figure_tint = rgb(196, 204, 255);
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

// --- Smoke ------------------------------------------------------------------------------------------------------------------

void obj_rising_smoke::step() {
    timer++;
    for (Puff& it : puffs) it.age++;
    std::erase_if(puffs, [](const Puff& it) { return it.age > puff_lives; });
    if (goes_on && timer % puff_every == 0) puffs.push_back({chance::between(-1, 1), chance::between(0.55, 0.85), timer / puff_every % 3});
    if (!goes_on && puffs.empty()) destroy();
}

// Draws each layer of all puffs before the next layer, so that they look like one cloud with a moonlit rim and a dark inside. The wind leans the
// smoke over. Higher up it spreads, tears and thins out.
void obj_rising_smoke::draw() {
    constexpr struct {
        double down, size;
        Colour colour;
    } layers[] = {{-1, 1, rgb(200, 104, 232)}, {1, 1, rgb(46, 33, 64)}, {5, 0.82, rgb(13, 10, 20)}};
    constexpr int outlines = 3;
    constexpr double torn_from = 0.45, in_rags_from = 0.75;  // of a puff's life
    const double middle = (x + right) / 2, half = (right - x) / 2;
    for (const auto& layer : layers)
        for (const Puff& it : puffs) {
            const double far = it.age / puff_lives, wind = 105 * far * std::sqrt(far) + 12 * far * std::sin(it.age / 11 - timer / 19.0);
            const double size = it.size * layer.size * (std::min(1.0, 0.4 + it.age / puff_grows) + 0.5 * far);
            const double aside = it.aside * (half * (1 - far) * (1 - far) + 24 * far);
            const int torn = far > in_rags_from ? 2 : far > torn_from ? 1 : 0;
            draw::sprite(spr_black_puff, it.frame + outlines * torn, middle + wind + aside, y - it.age * (0.5 + 1.5 * far) + layer.down,
                         {size, size, 0, layer.colour, std::min(1.0, 1.6 * (1 - far))});
        }
}
