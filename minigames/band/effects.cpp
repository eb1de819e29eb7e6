/*
 * Draws what surrounds the musicians at a concert: pools of light, swinging lamps with reflections
 * on the floor, parallax layers, a hopping crowd, the score and a light from behind. The objects
 * look up the band whenever they step or draw, and take their height, state and colours from it.
 * Lamps choose their state and angle in `step`, then work out in `draw` where their light meets
 * the floor. The backlighting reads those points, so it has to be drawn after the lamps, which its
 * smaller depth ensures.
 */
#include "minigames/band/effects.hpp"

#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "cutscene/host/darud.hpp"
#include "gfx/masks.hpp"
#include "minigames/band/band.hpp"
#include "pictures/band.hpp"
#include "pictures/rhythm.hpp"
#include "pictures/stage.hpp"
#include "pictures/studio.hpp"

// `floor_y` is measured from the band's y. `range` serves twice: half of it, 22.5, is the swing of
// a lamp in degrees and also the drift of the pools in pixels, up and down.
static constexpr double floor_y = 370, range = 45;
static constexpr Colour cool_light = rgb(133, 160, 232), warning = rgb(255, 129, 134);

// Restricts drawing to the stage's floor as long as it exists.
class OnFloor {
public:
    // `rows` is set up before this body runs, so the mask sprite is already confined to the strip
    // between 376 and 459 below the band's y. Give the object a name where it is used: a temporary
    // would end the mask at once.
    explicit OnFloor(const Ref<obj_rhythmgame>& band) : rows(camerax(), band->y + 376, camerax() + camerawidth(), band->y + 459) {
        scr_draw_set_mask(true);
        draw::state().alpha_test = 0;
        draw::sprite(spr_rhythmgame_bg_overlay, 1, band->x, band->y + 100, {2, 2});
        scr_draw_in_mask_begin();
    }
    // This runs before `rows` is destroyed, so the mask ends while drawing is still confined to
    // the strip.
    ~OnFloor() { scr_draw_in_mask_end(); }

private:
    const draw::Within rows;
};

// Calls `show` for all lit figures on the stage, and for the equipment beside them. The host is left out, because he has a drawing function of his own.
static void for_figures(const std::function<void(const Instance&)>& show) {
    for (const obj_rhythmgame_performer& it : each<obj_rhythmgame_performer>()) {
        if (it.visible && !it.silhouette) show(it);
        // Equipment has a visibility of its own and is shown even if its musician is invisible,
        // but a silhouette hides both.
        if (it.marker && it.marker->visible && !it.silhouette) show(*it.marker);
    }
    for (const obj_actor& it : each<obj_actor>())
        if (it.visible && !dynamic_cast<const obj_actor_darud*>(&it)) show(it);
}

// --- Above the stage ------------------------------------------------------------------------------------------------------------------

void obj_rhythmgame_effects::create() {
    sprite = spr_rhythmgame_effects;
    xscale = yscale = 2;
    for (std::size_t i = 0; i < spotlight_solo.size(); i++) {
        spotlight_solo[i] = make<obj_rhythmgame_spotlight_solo>(36 + 190 * static_cast<double>(i), 120);
        // The band has to exist before this object is created, because its depth is read here
        // without a test.
        spotlight_solo[i]->depth = the<obj_rhythmgame>()->depth - 5;
    }
}

void obj_rhythmgame_effects::draw() {
    const Ref<obj_rhythmgame> band = the<obj_rhythmgame>();
    if (!band) return;
    draw::sprite(sprite, 0, x, band->y - 480, look());
    // This layer moves at half the camera's pace: with the camera 100 pixels below the band's y,
    // it is drawn 50 pixels higher.
    draw::sprite(sprite, 1, x, band->y - 640 - 0.5 * (cameray() - band->y), look());
    band->karaoke.draw(camerax(), cameray(), band->trackpos, band->vocals->notes);
}

void obj_rhythmgame_effects::clean_up() {
    // The pools were made in `create` as separate instances, so they have to be removed along with
    // this object.
    for (const Ref<obj_rhythmgame_spotlight_solo>& spot : spotlight_solo) safe_delete(spot);
}

// --- Pools of light -------------------------------------------------------------------------------------------------------------------

void obj_rhythmgame_spotlight_solo::step() {
    // In other states the count stands still, so a pool that stops swaying stays where it is
    // instead of jumping back.
    if (con == sways) siner++;
}

void obj_rhythmgame_spotlight_solo::draw() {
    const Ref<obj_rhythmgame> band = the<obj_rhythmgame>();
    if (con == dark || !band) return;
    const draw::Keep keep;
    const double floor = band->y + floor_y + std::cos(siner / 20) * range / 2;
    const OnFloor on_floor(band);
    draw::state().colour = merge_colour(cool_light, warning, clamp01(band->red_glow));
    draw::ellipse(x, floor - 20, x + 180, floor + 10);
}

// --- Lamps that swing; rooms place them ----------------------------------------------------------------------------------------------------

struct obj_rhythmgame_spotlights : Object<obj_rhythmgame_spotlights> {
    enum { dark, lit, swings };
    int con = dark;
    bool flip = false;
    double center_angle = 15, siner = 0;
    // Worked out in `draw` while the lamp is on. Those of a dark lamp are old or still 0, so the
    // backlighting skips dark lamps.
    double pointA = 0, pointB = 0, floorY = 0;  // where its light meets the floor
    FIELDS(con, flip, center_angle, siner)

    obj_rhythmgame_spotlights() {
        sprite = spr_rhythmgame_stage_lamp;
        xscale = yscale = 2;
        depth = layer::concert - 6;  // behind the musicians and the lyrics
    }
    void create() override {
        if (flip) center_angle = -center_angle;
    }
    void step() override {
        const Ref<obj_rhythmgame> band = the<obj_rhythmgame>();
        y = ystart + (band ? band->y : 0);  // it rises with the stage
        con = !band || band->bg_con < 1 ? dark : band->song_initialized ? swings : lit;
        // Counting backwards mirrors the sine, and `create` has negated the centre, so a flipped
        // lamp is the mirror image of one that isn't.
        if (con == swings) siner += flip ? -1 : 1;
        // 270 degrees is straight down. With a centre of 15 the lamp swings between 262.5 and
        // 307.5 before rounding; subtracting 270 then gives the sprite's turn, 15 at the start.
        direction = round_even(270 + center_angle + std::sin(siner / 20) * range / 2);
        angle = direction - 270;
    }
    void draw() override;

private:
    double meets_floor(double from_x, double from_y, double towards) const;
    void mirror_figures(Colour) const;
};

double obj_rhythmgame_spotlights::meets_floor(double from_x, double from_y, double towards) const {
    constexpr double reach = 900;
    // `share` is the part of the 900-pixel ray that lies above the floor. At 300 degrees the ray
    // spans 450 by about 779 pixels, so a floor 390 below is met halfway, 225 to the side. A ray
    // that doesn't point down gets 2, which avoids a division by zero and selects the ray's far
    // end.
    const double dx = x_towards(reach, towards), dy = y_towards(reach, towards), share = dy > 0 ? (floorY - from_y) / dy : 2;
    return from_x + dx * (share >= 0 && share <= 1 ? share : 1);
}

// Draws a figure's reflection: some of its rows, half as tall, and fainter with the distance from the feet. The floor only adds
// light, so dark parts have no reflection.
static void mirror(const Instance& it) {
    const draw::Keep keep;
    // The reflection is multiplied by the alpha already on the target and added to its colour.
    // That alpha stays unchanged, so the next figure meets the same mask.
    draw::state().blend = {draw::Factor::target_alpha, draw::Factor::one, draw::Factor::zero, draw::Factor::one};  // within the mask
    constexpr double below_feet = 6, row = 2, pixels_a_row = 4, most_rows = 15;                                    // pixels; rows
    const double wide = draw::sprite_width(it.sprite), tall = draw::sprite_height(it.sprite), left = it.x - draw::sprite_xorigin(it.sprite) * it.xscale;
    // A sprite 40 pixels tall gives 10 rows and one of 80 is cut to 15. Row 3 of the former copies
    // pixel row 27, is drawn 6 pixels below the feet, and is 30 percent of the way to black.
    const double rows = std::min(most_rows, tall / pixels_a_row);
    for (int i = 0; i < rows; i++)
        draw::sprite_part(it.sprite, it.frame, {0, tall - 1 - pixels_a_row * i, wide, 1}, left, it.y + it.height() - below_feet + pixels_a_row * i,
                          {it.xscale, row, 0, merge_colour(rgb(90, 100, 140), colour::black, i / rows)});
}

void obj_rhythmgame_spotlights::mirror_figures(Colour floor_colour) const {
    for_figures(mirror);
    // `for_figures` leaves out the host, so he is mirrored here with a negative, halved stretch.
    // The solid colour is still switched on upon return, and the caller has to switch it off.
    draw::state().solid = true;
    draw::state().solid_colour = floor_colour;
    for (obj_actor_darud& host : each<obj_actor_darud>())
        if (host.visible) scr_copy_darud_ext(&host, host.x, host.y, host.stretch_x, -host.stretch_y / 2, 1, false);
}

void obj_rhythmgame_spotlights::draw() {
    enum { lamp, glow, unused, beam };
    const Ref<obj_rhythmgame> band = the<obj_rhythmgame>();
    const draw::Keep keep;
    if (con != dark && band) {
        draw::state().blend = draw::blend::add;
        draw::sprite(sprite, beam, x, y, {xscale, yscale, angle, cool_light, 0.16});
        draw::state().blend = draw::blend::normal;
        // The rays start 20 pixels behind the lamp, so the cone already has some width where it
        // leaves it. They spread 17 degrees to either side.
        const double from_x = x - x_towards(20, direction), from_y = y - y_towards(20, direction);
        floorY = band->y + floor_y + std::cos(siner / 20) * range / 2;
        pointA = meets_floor(from_x, from_y, direction - 17);
        pointB = meets_floor(from_x, from_y, direction + 17);
        // The mask lasts until the end of this block, so the lamp and its glow below are drawn
        // without it.
        const OnFloor on_floor(band);
        draw::state().colour = merge_colour(band->floor_color, cool_light, 0.35);
        draw::ellipse(pointA, floorY - 10, pointB, floorY + 10);
        mirror_figures(band->floor_color);
        draw::state().solid = false;
    }
    draw::sprite(sprite, lamp, x, y, {xscale, yscale, angle, cool_light});
    draw::state().blend = draw::blend::add;
    draw::sprite(sprite, glow, x, y, {xscale, yscale, angle});
}

// --- In front of the stage: parallax layers, and the crowd ---------------------------------------------------------------------------------

struct obj_rhythmgame_parallax : Object<obj_rhythmgame_parallax> {
    double pan_mul = -0.5;
    bool snap = true;  // to whole pixels
    FIELDS(pan_mul, snap)

    double offset() const {
        const Ref<obj_rhythmgame> band = the<obj_rhythmgame>();
        // With the camera 100 pixels below the band's y and a factor of -0.5, the layer is shifted
        // up by 50 pixels.
        const double moved = (cameray() - (band ? band->y : 0)) * pan_mul;
        return snap ? std::round(moved) : moved;
    }
    void draw() override { draw::sprite(sprite, frame, x, y + offset(), look()); }
};

// A spectator in front of the stage. Rooms place it so low that the band's feet are visible. While the band is popular, all spectators hop, each with its
// own timing.
struct obj_rhythmgame_crowd : Object<obj_rhythmgame_crowd, obj_rhythmgame_parallax> {
    // Starts between about 47 and 94, beyond `back_at`, so a spectator stands still until the
    // first cheer. The `fmod` in `draw` then turns the random start into a random place within the
    // hop.
    double siner = chance::between(15 * std::numbers::pi, 30 * std::numbers::pi);
    bool cheer = false;
    FIELDS(siner, cheer)

    obj_rhythmgame_crowd() {
        xscale = yscale = 2;
        depth = layer::concert - 35;  // behind the lyrics
        colour = rgb(57, 103, 210);   // in the dark
        frame_speed = 0.5;
    }
    void draw() override {
        constexpr double whole_hop = 30, back_at = 15;  // frames
        const Ref<obj_rhythmgame> band = the<obj_rhythmgame>();
        cheer = band && band->song_initialized && band->fame >= 6000;
        double hop = 0;
        // Once the cheering ends, counts below 15 still run on to 15, while the other spectators
        // are back on the ground at once.
        if (cheer || siner < back_at) {
            siner = std::fmod(siner + 1, whole_hop);
            // The sine is positive for 20 of the 30 frames, and `max` keeps the spectator on the
            // ground for the rest. At 10 the hop is at its highest, 20 pixels up with a factor of
            // -0.5.
            hop = std::max(0.0, std::sin(std::numbers::pi * siner / 20)) * 40 * pan_mul;
        }
        draw::sprite(sprite, frame, x, y + offset() + hop, look());
    }
};

struct obj_rhythmgame_score : Object<obj_rhythmgame_score> {
    obj_rhythmgame_score() { depth = layer::concert - 36; }  // in front of the crowd
    void draw() override {
        // The band draws the score itself, but is called from here so that this object's depth
        // applies.
        if (const Ref<obj_rhythmgame> band = the<obj_rhythmgame>()) band->draw_score();
    }
};

// Light from behind. It brightens the upper rims of all figures, and even more so within a lamp's pool of light.
struct obj_spotlight_backlighting : Object<obj_spotlight_backlighting> {
    obj_spotlight_backlighting() {
        alpha = 0.5;
        depth = layer::concert - 30;
    }
    void draw() override {
        const Ref<obj_rhythmgame> band = the<obj_rhythmgame>();
        if (!band || band->bg_con < 1) return;
        if (!surf) surf = draw::Surface(draw::frame_width, draw::frame_height);
        y = band->y + floor_y;
        {
            const draw::Onto onto(surf);
            const draw::Keep keep;
            draw::clear(colour::black, 0);
            const auto figures = [](double dy) {
                // The surface begins at the corner of the view, so the camera's position has to be
                // subtracted.
                for_figures([dy](const Instance& it) { draw::sprite(it.sprite, it.frame, it.x - camerax(), it.y - cameray() + dy, it.look()); });
            };
            figures(0);
            constexpr double rim = 4;  // pixels
            draw::state().blend = {draw::Factor::zero, draw::Factor::inverse_source_alpha, draw::Factor::zero, draw::Factor::inverse_source_alpha};
            // The second pass, 4 pixels lower, erases instead of painting. What remains of the
            // first is a rim along the upper edges.
            figures(rim);
            // From here on, light is added in proportion to the alpha that is left, so the circles
            // below brighten the rims and not the gaps between figures.
            draw::state().blend = {draw::Factor::target_alpha, draw::Factor::one, draw::Factor::zero, draw::Factor::one};
            for (const obj_rhythmgame_spotlights& lamp : each<obj_rhythmgame_spotlights>()) {
                if (lamp.con == obj_rhythmgame_spotlights::dark) continue;
                // The circle is as tall as the pool is wide, and it exaggerates the pool's drift.
                // For a pool 200 wide whose floor is 10 pixels below its middle height, the centre
                // lies 10 * 200 / 10 = 200 pixels above that floor.
                const double size = std::abs(lamp.pointA - lamp.pointB), middle = lamp.floorY - (lamp.floorY - y) * size / 10 - cameray();
                draw::ellipse(lamp.pointA - camerax(), middle - size / 2, lamp.pointB - camerax(), middle + size / 2);
            }
        }
        const draw::Keep keep;
        draw::state().blend = draw::blend::add;
        draw::surface(surf, camerax(), cameray(), {.alpha = alpha});
    }

private:
    draw::Surface surf;
};
