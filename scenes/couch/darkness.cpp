#include "scenes/couch/darkness.hpp"

#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "overworld/camera_areas.hpp"
#include "overworld/walking/player.hpp"
#include "rooms/couch.hpp"

struct obj_cutscene_master;

namespace {

constexpr double small_circle = 40, large_circle = 180;
constexpr double pull = 0.1;           // share of the way to the target, per frame
constexpr double dead_zone = 6;        // pixels; the light doesn't move if it is this close to its target
constexpr double darkness_step = 0.4;  // alpha of the black that each frame adds, multiplied by the room's factor

double darkness_of(Room room) {
    const std::pair<Room, double> rooms[] = {{room_dw_couch_overworld_intro, 1.5}, {room_dw_couch_overworld_01, 1.35}, {room_dw_couch_overworld_02, 1.2},
                                             {room_dw_couch_points, 1.2},          {room_dw_couch_overworld_03, 0.7},  {room_dw_couch_overworld_04, 0.5}};
    for (const auto& [dark_room, darkness] : rooms)
        if (dark_room == room) return darkness;
    return 1;
}

}  // namespace

void obj_circlezoom::end_step() {
    siner++;
    const double wobble_x = std::sin(siner / 8.0) / 2, wobble_y = std::cos(siner / 8.0) / 2;
    if (type == fixed) {
        radius = small_circle;
        x = 448 + wobble_x;
        y = 210 + wobble_y;
    } else {
        if (radius < large_circle) radius += (large_circle - radius) * pull;
        follow_player();
        if (global::interact != player_is::in_the_menu) x += wobble_x, y += wobble_y;
    }
    darken();
}

// The light is ahead of a player who walks sideways. During a scene it is at the player's height, but halfway between the view's sides.
void obj_circlezoom::follow_player() {
    const Ref<obj_mainchara> player = the<obj_mainchara>();
    if (!player || global::interact == player_is::in_the_menu) return;
    double ahead = global::interact == 0 ? (right_h() - left_h()) * player->wspeed * 4 : 0;
    if (button2_h()) ahead *= 2;
    draw::Point target{exists<obj_cutscene_master>() ? camerax() + 320 : player->x + 12 + ahead, player->y};
    if (touching<obj_camera_area>(*player)) target = {(x + camerax() + 320) / 2, (y + cameray() + 240) / 2};
    if (!placed) {
        placed = true;
        x = target.x;
        y = target.y;
    }
    if (std::abs(target.x - x) > dead_zone) x += (target.x - x) * pull;
    if (std::abs(target.y - y) > dead_zone) y += (target.y - y) * pull;
}

void obj_circlezoom::darken() {
    const bool fresh = !surf;
    if (fresh) surf = draw::Surface(static_cast<int>(world::room_width()), static_cast<int>(world::room_height()));
    const draw::Onto onto(surf);
    const draw::Keep keep;
    if (fresh || type == fixed) draw::clear(colour::black);
    draw::state().colour = colour::black;
    const auto thin_out = [&](double share, double disc) {  // reduces the darkness within the disc by this share
        draw::state().blend = {draw::Factor::zero, draw::Factor::one, draw::Factor::zero, draw::Factor::inverse_source_alpha};
        draw::state().alpha = share;
        draw::circle(x, y, disc);
    };
    if (type == fixed) return thin_out(1, radius);
    const double step = darkness_step * darkness_of(world::room());
    draw::state().alpha = step;
    draw::rectangle(0, 0, camerax() + 700, cameray() + 500);
    for (const double disc : {radius, radius + 20, radius + 40}) thin_out(step, disc);
}

void obj_circlezoom::draw() { draw::surface(surf, 0, 0); }
