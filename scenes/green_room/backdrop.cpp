// Walls and floors of the studio's rooms: stars drift over the wall, and beams of light lie across the floor.
#include <array>
#include <cmath>

#include "core/globals.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "flags/plot.hpp"
#include "gfx/shadows.hpp"
#include "overworld/scenery/scenery.hpp"
#include "pictures/green_room.hpp"
#include "pictures/studio.hpp"
#include "rooms/studio.hpp"

namespace {

constexpr Colour wall_dark = rgb(99, 142, 152), wall_light = rgb(168, 228, 131), star_top = rgb(102, 131, 157), star_bottom = rgb(140, 180, 151);
constexpr Colour floor_colour = rgb(244, 182, 136);

struct Beam {
    double x, width;  // at the lower end of the floor; x of the left edge while the view's x is 0
    Colour colour;
    double alpha = 1;
};
constexpr Colour pale = rgb(219, 252, 199), green = rgb(161, 219, 134), sand = rgb(235, 206, 158), mint = rgb(187, 235, 164);
constexpr Beam beams[] = {{-160, 150, pale},   {30, 34, green},  {92, 3, sand, 0.5}, {104, 1, mint, 0.5}, {440, 120, pale},
                          {590, 3, sand, 0.5}, {900, 150, pale}, {1090, 34, green},  {1150, 2, mint, 0.5}};

// Dusk: darkens the top of the wall, and the upper and the lower end of the floor, in visible steps.
constexpr Colour dusk = rgb(60, 32, 84);
constexpr double dusk_step = 8;

// The lamps in the picture of a ceiling, in pixels: x of the first one, distance between two of them, y at which their light begins
struct Lamps {
    Sprite ceiling;
    double first, distance, height;
};
const Lamps all_lamps[] = {{spr_green_ceiling, 90, 180, 60}, {spr_hall_ceiling, 78, 160, 80}};
constexpr Colour lamp_light = rgb(248, 216, 120);

// Darkens the room between two heights, from one alpha to another
void draw_dusk(double top, double bottom, double from, double to) {
    draw::state().colour = dusk;
    for (double y = top; y < bottom; y += dusk_step) {
        draw::state().alpha = std::lerp(from, to, (y - top) / (bottom - top));
        draw::rectangle(0, y, world::room_width(), std::min(y + dusk_step, bottom) - 1);
    }
    draw::state().alpha = 1;
}

}  // namespace

struct obj_studio_backdrop : Object<obj_studio_backdrop> {
    double wall_top = 40, wall_bottom = 160, floor_bottom = 480;
    double slant = 1;  // of the beams: pixels to the right per pixel upwards
    double pace = 1;   // of the stars: pixels per frame, both to the left and down
    FIELDS(wall_top, wall_bottom, floor_bottom, slant, pace)

    obj_studio_backdrop() { depth = layer::behind_walls + 99; }

    void draw() override {
        const double right = world::room_width();
        const draw::Keep keep;
        draw::rectangle(0, wall_top, right, wall_bottom, {wall_dark, wall_dark, wall_light, wall_light});
        draw_stars();
        draw::state().colour = floor_colour;
        draw::rectangle(0, wall_bottom, right, floor_bottom);
        for (const Beam& beam : beams) draw_beam(beam);
        draw_tiles();
        draw_light();
        draw::state().colour = colour::black;
        draw::rectangle(0, 0, right, wall_top - 1);
        if (floor_bottom < world::room_height()) draw::rectangle(0, floor_bottom, right, world::room_height());
    }

private:
    double drift_x = 0, drift_y = 0;

    void draw_stars() {
        drift_x = drift_x - pace < -80 ? 0 : drift_x - pace;
        drift_y = drift_y + pace > 88 ? 0 : drift_y + pace;
        for (int i = 0; i <= 10; i++) {
            const double left = drift_x + 40 * i - 200, top = drift_y - 40 + 44 * i;
            if (top > wall_bottom || top < wall_top - 40) continue;
            const Colour tint = merge_colour(star_top, star_bottom, clamp01(top / 220));
            const double alpha = 1 - top / 500;
            for (double at = left; at < world::room_width(); at += 720) {
                draw::sprite(spr_dw_green_room_bg_fx_wallrow, 0, at, top, {2, 2, 0, tint, alpha});
                draw::sprite(spr_dw_green_room_bg_fx_wallrow, 0, at + 40, top, {2, 2, 0, tint, alpha / 4});
            }
        }
    }

    void draw_tiles() const {
        const double width = 2 * draw::sprite_width(spr_green_tiles), height = 2 * draw::sprite_height(spr_green_tiles);
        for (double y = wall_bottom; y < floor_bottom; y += height)
            for (double x = 0; x < world::room_width(); x += width) draw::sprite(spr_green_tiles, 0, x, y, {2, 2, 0, dusk, 0.14});
    }

    void draw_lamps() const {
        const draw::Keep keep;
        draw::state().blend = draw::blend::add;
        for (const obj_scenery& it : each<obj_scenery>())
            for (const Lamps& lamps : all_lamps) {
                if (it.sprite != lamps.ceiling) continue;
                for (double x = it.x + lamps.first; x < it.x + it.width(); x += lamps.distance) {
                    draw::sprite(spr_green_cone, 0, x, it.y + lamps.height, {2, 2, 0, lamp_light, 0.22});
                    draw::sprite(spr_green_pool, 0, x, wall_bottom + 36, {2, 2, 0, lamp_light, 0.16});
                }
            }
    }

    void draw_light() const {
        constexpr double foot = 12;  // height of the skirting board, which has a light line
        draw_dusk(wall_top, wall_bottom, 0.7, 0.15);
        draw_dusk(wall_bottom, wall_bottom + 80, 0.5, 0.15);
        draw_dusk(wall_bottom + 80, floor_bottom, 0.15, 0.45);
        draw::state().colour = dusk;
        draw::state().alpha = 0.4;
        for (const obj_scenery& it : each<obj_scenery>())
            if (!it.flat) draw_shadow(it.x, it.x + it.width(), it.y + it.height());
        draw_lamps();
        draw::state().alpha = 1;
        draw::state().colour = rgb(56, 36, 28);
        draw::rectangle(0, wall_bottom - foot, world::room_width(), wall_bottom - 1);
        draw::state().colour = rgb(184, 104, 44);
        draw::rectangle(0, wall_bottom - foot + 2, world::room_width(), wall_bottom - foot + 3);
    }

    // A beam moves half as fast as the view, because the light comes from far above.
    void draw_beam(const Beam& beam) const {
        const double left = beam.x + world::view().x / 2, reach = (floor_bottom - wall_bottom) * slant;
        const auto corner = [&](double x, double y) { return draw::Vertex{.x = x, .y = y, .colour = beam.colour, .alpha = beam.alpha}; };
        const std::array corners = {corner(left + reach, wall_bottom), corner(left + reach + beam.width, wall_bottom), corner(left + beam.width, floor_bottom),
                                    corner(left, floor_bottom)};
        draw::vertices(draw::Shape::fan, corners);
    }
};

struct obj_dw_green_room_bg_fx : Object<obj_dw_green_room_bg_fx, obj_studio_backdrop> {
    void create() override {
        if (global::plot >= plot::alone_with_host) pace = 0.4;  // the show is over
    }
};
struct obj_dw_preview_room_bg_fx : Object<obj_dw_preview_room_bg_fx, obj_studio_backdrop> {
    obj_dw_preview_room_bg_fx() { floor_bottom = 780, slant = 0.5; }
};
struct obj_dw_inbetween_room_bg_fx : Object<obj_dw_inbetween_room_bg_fx, obj_studio_backdrop> {
    obj_dw_inbetween_room_bg_fx() { wall_top = 80, wall_bottom = 200; }
};
struct obj_dw_interstitial_room_bg_fx : Object<obj_dw_interstitial_room_bg_fx, obj_studio_backdrop> {
    obj_dw_interstitial_room_bg_fx() { wall_top = 80, wall_bottom = 240, floor_bottom = 360, slant = 1.2; }
};
// The hall of ranks. Black covers its edges, except for the openings on the left, on the right and below.
struct obj_dw_ranking_hub_floor : Object<obj_dw_ranking_hub_floor, obj_studio_backdrop> {
    obj_dw_ranking_hub_floor() { wall_top = 40, wall_bottom = 244; }

    void draw() override {
        obj_studio_backdrop::draw();
        if (world::room() == room_dw_inbetweenhall) return;  // this hall fills its whole rectangle
        const draw::Keep keep;
        draw::state().colour = colour::black;
        constexpr double room[][4] = {{0, 0, 79, 279}, {0, 360, 879, 480}, {960, 0, 1040, 279}, {960, 360, 1040, 480}};
        for (const auto& [left, top, right, bottom] : room) draw::rectangle(left, top, right, bottom);
    }
};
