/*
 * Two cameras that follow the player and glide when an area changes what they aim at. Both keep
 * the offset between the view as shown and the new aim in `lag`, and let it shrink frame by frame.
 * obj_camera_advanced takes fixed targets from areas, while obj_camera_controller takes bounds
 * from them and can also show a place set by a scene. Both leave the view alone while it shakes.
 */
#include "overworld/camera_areas.hpp"

#include "core/view.hpp"
#include "overworld/camera.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/shapes.hpp"

// An offset of 100 pixels becomes 85, then 72.25, and so on.
constexpr double lag_kept = 0.85;  // share of the offset that remains after each frame
constexpr double stride = 40;      // pixels: a longer step is no walk, and the view jumps with it

obj_camera_area::obj_camera_area() {
    mask = shape_area;
    visible = false;
}

void obj_camera_advanced::follow_player() {
    const Ref<obj_mainchara> player = the<obj_mainchara>();
    if (cutscene || camera_is_shaking()) return;
    draw::Point wanted = player->view_place();
    const Ref<obj_camera_area> here = touching<obj_camera_area>(*player);
    if (here && here->useTargetX) wanted.x = here->targetX;
    if (here && here->useTargetY) wanted.y = here->targetY;
    // Starting from the view as shown avoids a jump: at 100 with a new aim of 200, the lag is
    // -100, then -85, and the view moves to 115. In the first frame there is no earlier view to
    // glide from.
    if (begun && area != Ref<>(here)) lag = {camerax() - wanted.x, cameray() - wanted.y};
    begun = true;
    area = here;
    lag = {lag.x * lag_kept, lag.y * lag_kept};
    camerax_set(wanted.x + std::round(lag.x));
    cameray_set(wanted.y + std::round(lag.y));
    keep_view_in_room();
}

struct obj_camera_clamper : Object<obj_camera_clamper> {
    double xmin = 0, ymin = 0, xmax = 9999, ymax = 9999;
    FIELDS(xmin, ymin, xmax, ymax)

    obj_camera_clamper() {
        mask = shape_area;
        visible = false;
    }
};

void obj_camera_controller::create() {
    xmax = world::room_width();
    ymax = world::room_height();
}

void obj_camera_controller::end_step() {
    const Ref<obj_mainchara> player = the<obj_mainchara>();
    if (!camcontrol || !player) return;
    // Keeps the player from moving the camera back. It is set again in each frame under control.
    player->cutscene = 1;
    // Used in the other modes; mode 0 replaces both values below.
    double x = round_even(xpos), y = round_even(ypos);
    Ref<> held_by;
    if (mode == 0) {
        x = player->x + 11 - 320;
        y = player->y + 17 - 240;
        xmin = ymin = 0;
        xmax = world::room_width();
        ymax = world::room_height();
        // If the player touches several areas, the last one sets all four bounds.
        for (const Ref<obj_camera_clamper>& area : all_touching<obj_camera_clamper>(*player))
            xmin = area->xmin, ymin = area->ymin, xmax = area->xmax, ymax = area->ymax, held_by = area;
    }
    if (camera_is_shaking()) return;
    // Taken before the view moves, since the lag below needs the place that was last shown.
    const draw::Point shown{camerax(), cameray()};
    // The lower bound is applied last, so it wins if the bounds cross.
    camerax_set(std::max(xmin, std::min(x, xmax)));
    cameray_set(std::max(ymin, std::min(y, ymax)));
    // The other modes go straight to their place, without lag or the room's limits.
    if (mode != 0) return;
    keep_view_in_room();
    // A step of 30 by 30 pixels is about 42 long, so it counts as a jump and drops what is left of
    // the glide, even if the area has changed as well.
    if (std::hypot(player->x - player_was.x, player->y - player_was.y) > stride) lag = {};
    else if (area != held_by) lag = {shown.x - camerax(), shown.y - cameray()};
    area = held_by;
    player_was = {player->x, player->y};
    lag = {lag.x * lag_kept, lag.y * lag_kept};
    camerax_set(camerax() + std::round(lag.x));
    cameray_set(cameray() + std::round(lag.y));
}
