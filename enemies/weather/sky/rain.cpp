// Rain falls into the box, and the water in it rises.
#include "battle/bullets/box.hpp"
#include "battle/layers.hpp"
#include "core/numbers.hpp"
#include "core/timed.hpp"
#include "enemies/weather/sky/sky.hpp"
#include "party/elements.hpp"
#include "pictures/shapes.hpp"
#include "pictures/weather.hpp"

// A declaration is enough, since the type serves only as the argument of exists.
struct obj_rozozi_ch3_enemy;

namespace {

constexpr double hurts_by = 55, rises_to = 45, floor_below = 73;  // damage; pixels above the box's centre; pixels below it
// It stops the drops altogether, so frame tests for it before it reads the sign of `side` as a
// half of the box.
constexpr int nothing_falls = -9999;                              // a value of the controller's `side`
constexpr Colour water = rgb(76, 136, 232), surface = rgb(152, 200, 248);

struct Rain : Pattern {
    // The pool starts 3 pixels above the floor, as a thin layer that the drops then raise. There
    // is none beside obj_rozozi_ch3_enemy, nor when ratio is above 1 and the strength below 2.
    void begin(obj_dbulletcontroller& it) override {
        it.side = 0;
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        if (exists<obj_rozozi_ch3_enemy>() || (it.ratio > 1 && it.special < 2)) return;
        const Ref<obj_rainwater> pool = it.place<obj_rainwater>(box->x, box->y + 70);
        if (!pool) return;
        pool->damage = hurts_by;
        pool->element = element::water;
    }
    void frame(obj_dbulletcontroller& it) override {
        if (static_cast<int>(it.side) == nothing_falls) return;
        const bool beside_rozozi = exists<obj_rozozi_ch3_enemy>(), strong = it.special >= 2;
        // With ratio 1 this gives a drop every 5 frames at strength 0 and every 2 at strength 2 (5
        // - 2 - 1). The lower limit of 1 keeps the remainder below from dividing by zero.
        const int every = beside_rozozi ? 4 : std::max(1, static_cast<int>(std::ceil(5 * it.ratio - it.special - strong)));
        // Strong rain also lets a drop fall on three in ten of the frames between, which breaks up
        // the regular beat.
        if (static_cast<int>(it.btimer) % every != 0 && !(strong && !beside_rozozi && chance::whole(0, 9) < 3)) return;
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        // The width grows with the strength, to 150 pixels on either side at strength 2, but only
        // while `side` is 0. A chosen half stays 75 wide.
        const double half = 75 * (1 + it.special / 2);
        const double x = box->x + (it.side < 0 ? -chance::below(75) : it.side > 0 ? chance::below(75) : chance::between(-half, half));
        const Ref<obj_bullet_rain> drop = it.launch<obj_bullet_rain>(x, box->y - 150 - chance::below(45), chance::between(265, 275), 3.5 / it.ratio);
        if (!drop) return;
        drop->depth = box->depth - 1;
        // The pull is strongest at the start and fades to nothing over 60 frames, so the drop's
        // speed levels off. A larger ratio makes both the launch and the pull weaker.
        scr_lerpvar(drop, &Instance::gravity, 0.3 / it.ratio, 0, 60);
        drop->damage = hurts_by;
        drop->element = element::water;
        drop->timepoints = 0.5;
        // At 0 the drop neither extinguishes sparks nor acts on a sun or moon.
        drop->overpower = beside_rozozi ? 0 : it.special;
    }
};
const PatternOf<Rain> pattern(71);

}  // namespace

obj_bullet_rain::obj_bullet_rain() { sprite = spr_ch3_bullet_raindrop; }
// The drop ends with the turn or just below the floor, and returns before the parent's step so
// that a destroyed drop does nothing more. One that follows a light is exempt from the floor.
void obj_bullet_rain::step() {
    const Ref<obj_growtangle> box = the<obj_growtangle>();
    if (global::turntimer < 1 || (box && !follows && y > box->y + 75)) return destroy();
    Parent::step();
}
// The drop is cut off at the box's floor.
void obj_bullet_rain::draw() {
    const Ref<obj_growtangle> box = the<obj_growtangle>();
    if (follows) return draw::sprite(sprite, 0, x, y, {xscale, yscale, direction - 270});
    if (!box) return;
    // The sprite's top is at y - 9, so this is the number of rows from there to the floor. A drop
    // 70 below the box's centre shows 73 + 9 - 70 = 12 rows.
    const double rows = std::clamp(box->y + floor_below + 9 - y, 0.0, static_cast<double>(draw::sprite_height(sprite)));
    draw::sprite_part(sprite, 0, {0, 0, static_cast<double>(draw::sprite_width(sprite)), rows}, x - 6, y - 9, {1, 1, 0, colour, alpha});
}

obj_rainwater::obj_rainwater() {
    sprite = shape_cell;
    visible = true;
    destroyonhit = false;
    grazepoints = 3;
    depth = layer::box - 1;
}
// The pool's y is its surface. Drops raise it, moons are marked as they pass it, and only then is
// the sprite stretched to match the new level.
void obj_rainwater::step() {
    Parent::step();
    const Ref<obj_growtangle> box = the<obj_growtangle>();
    if (!box) return destroy();
    // Clearing the mark every 6 frames lets the same pool be grazed again and again.
    if (++timer % 6 == 0) grazed = 0;
    for (obj_bullet_rain& drop : each<obj_bullet_rain>()) {
        // Each drop counts once, when it is first below the surface. It isn't destroyed here and
        // falls on to the floor.
        if (drop.spent || drop.y <= y) continue;
        y = scr_approach_curve(y, box->y - rises_to, 35 + 15 * drop.overpower);
        drop.spent = true;
        sky::splash(drop.x, y, 2);
    }
    for (obj_bullet_submoon& moon : each<obj_bullet_submoon>()) {
        // The mark makes a moon shrink and splash only once. From then on moons.cpp leaves its
        // speed alone.
        if (moon.touched_water || moon.y < y) continue;
        moon.touched_water = true;
        moon.xscale *= 0.96, moon.yscale *= 0.96;
        sky::splash(moon.x, y, 9, moon.hspeed);
    }
    // The sprite is stretched from the surface to the floor, 146 pixels wide. The picture in draw
    // doesn't use these scales, so a change to one needs the same change to the other.
    x = box->x - floor_below;
    xscale = 2 * floor_below / draw::sprite_width(sprite);
    yscale = std::max(0.0, box->y + floor_below - y) / draw::sprite_height(sprite);
}
void obj_rainwater::draw() {
    const Ref<obj_growtangle> box = the<obj_growtangle>();
    if (!box) return;
    const draw::Keep keep;
    draw::state().alpha = 0.75;
    for (int strip = 0; strip < 2 * floor_below; strip += 2) {
        // The first sine runs along the surface, and the second swells and flattens the whole
        // wave. It stays within 2 pixels of y.
        const double top = y + 2 * std::sin(strip / 7.0 + timer / 3.0) * std::sin(timer / 10.0), left = box->x - floor_below + strip;
        if (top >= box->y + floor_below) continue;
        draw::state().colour = water;
        draw::rectangle(left, top, left + 1, box->y + floor_below);
        draw::state().colour = surface;
        draw::rectangle(left, top, left + 1, top + 1);
    }
}
