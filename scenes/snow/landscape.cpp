// The snow behind the closets: hills, firs, and the fountain, first narrow in the distance, then wide beside the way.
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "gfx/tiling.hpp"
#include "pictures/snow.hpp"
#include "pictures/tv_world.hpp"
#include "scenes/snow/landscape.hpp"

namespace {
constexpr double horizon_rests = 1320;                         // view's x from which the distance moves with the room
constexpr double fountain_seen = 860, fountain_stands = 2100;  // view's x
constexpr double snow_ends = 2600;
constexpr double wall = 120;  // width of the studio's wall in the west
constexpr double ground_ends = 440;
constexpr double firs[] = {160, 800, 1440};  // a fir further east would stand behind the grand prize
}  // namespace

// The black bar below the snow. Figures that fall out of the picture disappear behind it.
struct obj_bar_below_snow : Object<obj_bar_below_snow> {
    void create() override { depth = layer::before_the_room; }

    void draw() override {
        const draw::Keep keep;
        draw::state().colour = colour::black;
        draw::rectangle(0, ground_ends, snow_ends, 480);
    }
};

obj_dw_snow_zone_parallax::obj_dw_snow_zone_parallax() { depth = layer::landscape; }

void obj_dw_snow_zone_parallax::create() { make<obj_bar_below_snow>(); }

void obj_dw_snow_zone_parallax::draw() {
    draw_distance();
    draw_ground();
    draw_darkness();
}

void obj_dw_snow_zone_parallax::draw_distance() {
    const double view = camerax(), far = std::min(view, horizon_rests);
    const double wide = world::room_width() + 200;
    const auto hills = [&](Sprite picture, double anchor, double from, double top) {
        const double tall = draw::sprite_height(picture) * 2;
        scr_draw_sprite_tiled_area(picture, 0, anchor, top, from, top, from + wide, top + tall, 2, 2);
    };
    hills(spr_snow_high_sky, far, 0.9 * far, 10 - 2 * draw::sprite_height(spr_snow_high_sky));
    hills(spr_dw_snow_zone_bg_parallax_layer_1, far, 0.9 * far, 10);
    if (view >= fountain_seen) {
        fountain_speed += 0.1;
        draw::sprite(spr_dw_fountain_tall, fountain_speed, view < fountain_stands ? 0.95 * far + 299 : 2200, -120, {2, 2});
    }
    hills(spr_dw_snow_zone_bg_parallax_layer_2_test, 0.9 * far - 40, 0.9 * far, 10);
    hills(spr_dw_snow_zone_bg_parallax_layer_3_test, 0.6 * far, 0.6 * far, -10);
    hills(spr_dw_snow_zone_bg_parallax_layer_4_test, 40, 0, -10);
}

void obj_dw_snow_zone_parallax::draw_ground() {
    draw::sprite(spr_dw_snow_zone_bg_fountain_hills, 0, 570, -50, {2, 2});
    draw::sprite(spr_dw_snow_zone_bg_fountain_hills, 0, 800, -120, {2, 2});
    scr_draw_sprite_tiled_area(spr_dw_snow_zone_bg_parallax_layer_5_test, 0, 0, -190, 0, -190, world::room_width(), 450, 2, 2);
    for (const double fir : firs) draw::sprite(spr_snow_fir, 0, fir, 128, {2, 2});
    draw::sprite(spr_dw_snow_zone_end, 0, 1998, -76, {2, 2});
    const draw::Keep keep;
    draw::state().blend = draw::blend::subtract;
    draw::rectangle(snow_ends - 160, 0, snow_ends, 480, {colour::black, colour::white, colour::white, colour::black});
    draw::state().blend = draw::blend::normal;
    draw::state().colour = colour::black;
    draw::rectangle(snow_ends, 0, world::room_width(), 480);
    draw::sprite(spr_cc_fountainbg, fountain_speed, 2370, 0, {2, 2});
    draw::sprite(spr_snow_drift, 0, 2310, 164, {2, 2});
}

// Darkens the west, where the party comes out of the door. It gets lighter towards the east.
void obj_dw_snow_zone_parallax::draw_darkness() const {
    const draw::Keep keep;
    draw::state().blend = draw::blend::subtract;
    const auto darken = [](double from, double to) { draw::rectangle(from, 0, to, 480, {colour::white, colour::black, colour::black, colour::white}); };
    darken(wall, 320);
    darken(wall - 4 * camerax(), 1000);
    draw::state().blend = draw::blend::normal;
    draw::state().colour = colour::black;
    draw::rectangle(0, 0, wall, 480);
    draw::sprite(spr_snow_west_door, 0, wall - 86, 136, {2, 2});
}
