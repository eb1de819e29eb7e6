/*
 * Draws the snow landscape in layers from back to front, directly into the view as long as it is
 * whole. Once split_screen is set, it paints the landscape a single time into a surface and moves
 * the two halves of that picture outwards until they have left the view.
 */
#include "scenes/snow/battle_backdrop.hpp"

#include "core/instances.hpp"
#include "core/view.hpp"
#include "pictures/tv_world.hpp"
#include "scenes/snow/landscape.hpp"

constexpr double slide = 15;  // pixels per frame
constexpr double ground_ends = 440;

void obj_dw_snow_zone_battle_bg::draw() {
    if (!is_active) return;
    const double left = camerax(), top = cameray(), half = camerawidth() / 2;
    if (!split_screen) {
        // Used as the fountain's picture number, not as a speed. It is copied from the room's own
        // landscape while there is one, so the animation runs on without a jump when that is gone.
        const Ref<obj_dw_snow_zone_parallax> room = the<obj_dw_snow_zone_parallax>();
        fountain_speed = room ? room->fountain_speed : fountain_speed + 0.1;
        return draw_landscape(left, top);
    }
    // From here on the fountain stands still. The surface has its own origin, hence 0, 0.
    if (!picture) {
        picture = draw::Surface(static_cast<int>(camerawidth()), static_cast<int>(cameraheight()));
        const draw::Onto onto(picture);
        draw_landscape(0, 0);
    }
    // With a view 640 pixels wide, each half needs 22 frames for its 320 pixels.
    bg_pos_offset = scr_movetowards(bg_pos_offset, half, slide);
    draw::surface_part(picture, {0, 0, half, cameraheight()}, left - bg_pos_offset, top);
    draw::surface_part(picture, {half, 0, half, cameraheight()}, left + half + bg_pos_offset, top);
}

void obj_dw_snow_zone_battle_bg::draw_landscape(double left, double top) const {
    const draw::Keep keep;
    draw::state().colour = colour::black;
    draw::rectangle(left, top, left + camerawidth(), top + cameraheight());
    const auto put = [&](Sprite layer, double x, double y, double frame = 0) { draw::sprite(layer, frame, left + x, y, {2, 2}); };
    put(spr_dw_snow_zone_bg_parallax_layer_1, 0, 10);
    put(spr_dw_fountain_tall, 245, -120, fountain_speed);
    // The copies of a layer lie 640 pixels apart.
    put(spr_dw_snow_zone_bg_parallax_layer_2_test, -189, 10);
    put(spr_dw_snow_zone_bg_parallax_layer_2_test, 451, 10);
    for (const double x : {249.0, -391.0}) put(spr_dw_snow_zone_bg_parallax_layer_3_test, x, -10);
    for (const double x : {228.0, -412.0}) put(spr_dw_snow_zone_bg_parallax_layer_4_test, x, -10);
    put(spr_dw_snow_zone_bg_fountain_hills, -292, -120);
    for (const double x : {-452.0, 188.0}) put(spr_dw_snow_zone_bg_parallax_layer_5_test, x, -190);
    draw::rectangle(left, ground_ends, left + camerawidth(), top + cameraheight());
}
