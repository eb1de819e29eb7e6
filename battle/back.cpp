/*
 * Draws the battle's background over the room, with a drifting layer and the shadows of all
 * visible figures on top. Heroes and enemies are looked up anew in each frame, while other figures
 * are registered through throw_shadow() and dropped when their instance is gone. A single alpha
 * fades everything in and, once `leaving` is set, out again until the object destroys itself.
 */
#include "battle/back.hpp"

#include "battle/enemy.hpp"
#include "battle/heroes/heroes.hpp"
#include "battle/layers.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "engine/fact.hpp"
#include "gfx/shadows.hpp"
#include "pictures/battle.hpp"

namespace {
constexpr double shown_in = 10, gone_in = 10;  // frames
constexpr double drift_speed = 0.5;
constexpr double shadow_strength = 0.5, widest_shadow = 100;

void draw_shadow_of_hero(const Instance& figure, const HeroLook& look) { draw_shadow(figure.x + 4, figure.x + look.width, figure.y + look.height); }
void draw_shadow_below(const Instance& it, double shift = 0) {
    const double middle = it.x + shift - draw::sprite_xorigin(it.sprite) * it.xscale + it.width() / 2;
    // A mirrored figure has a negative width, hence abs. A sprite 160 pixels wide gets a shadow of
    // 100, so `half` is 50.
    const double half = std::min(std::abs(it.width()), widest_shadow) / 2;
    draw_shadow(middle - half, middle + half, it.y - draw::sprite_yorigin(it.sprite) * it.yscale + it.height());
}

const Fact<double> battle_ground{"battle_ground"};
}  // namespace

void throw_shadow(Ref<> figure, int hero) {
    if (const Ref<obj_battleback> back = the<obj_battleback>()) back->figures.push_back({figure, hero});
}

obj_battleback::obj_battleback() {
    depth = layer::battle_land;  // in front of the room, behind the figures that run into the battle
    alpha = 0;
    bgtype = static_cast<int>(battle_ground.here());
}

void obj_battleback::draw() {
    // Counted up before the test below: the first frame of a fade-in has 0.1, so a new background
    // isn't destroyed at once.
    alpha = leaving ? alpha - 1 / gone_in : std::min(1.0, alpha + 1 / shown_in);
    if (alpha <= 0) return destroy();
    drifted += drift_speed * bgspeed;
    // The layer is drawn at scale 2, so it repeats after twice the sprite's width. The second
    // copy, one period further left, fills the gap that the first leaves.
    const double x = camerax(), y = cameray(), air = std::fmod(drifted, 2 * draw::sprite_width(spr_battleair));
    const draw::Keep keep;
    draw::state().alpha = alpha;
    draw::state().colour = colour::black;
    draw::rectangle(x, y, x + draw::frame_width, y + draw::frame_height);
    draw::sprite(spr_battleland, bgtype, x, y, {2, 2, 0, colour::white, alpha});
    for (const double left : {air, air - 2 * draw::sprite_width(spr_battleair)})
        draw::sprite(spr_battleair, bgtype, x + left, y, {2, 2, 0, colour::white, alpha});
    draw::state().alpha = alpha * shadow_strength;
    for (obj_heroparent& it : each<obj_heroparent>()) {
        const Ref<> seen = it.alpha > 0 ? Ref<>(it) : it.stand_in;
        if (it.visible && seen) draw_shadow_of_hero(*seen, it.hero_look);
    }
    for (const obj_monsterparent& it : each<obj_monsterparent>())
        if (it.visible && it.alpha > 0 && it.sprite) draw_shadow_below(it, it.shadow_shift());
    // Must come before the loop, which uses each figure without testing its reference.
    std::erase_if(figures, [](const Figure& it) { return !it.who; });
    for (const auto& [figure, hero] : figures) {
        if (!figure->visible) continue;
        draw::state().alpha = alpha * shadow_strength * std::clamp(figure->alpha, 0.0, 1.0);
        if (hero) draw_shadow_of_hero(*figure, look_of_hero(hero));
        else draw_shadow_below(*figure);
    }
}
