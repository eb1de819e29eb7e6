// The mirror in the hallway. It reflects Rova.
#include "core/depth.hpp"
#include "core/instances.hpp"
#include "pictures/heroes.hpp"
#include "pictures/town_rooms.hpp"

namespace {
constexpr double glass_y = 96;  // the middle between the player's y and the reflection's y
constexpr double frame_width = 3;
constexpr double shine = 0.1;
}  // namespace

struct obj_hallway_mirror : Object<obj_hallway_mirror> {
    obj_hallway_mirror() { sprite = spr_hallway_mirror; }
    void create() override { scr_depth(this); }

    void draw() override {
        draw_self();
        if (const Ref<> rova = player(); rova && rova->visible) reflect(*rova);
        const draw::Keep keep;
        draw::state().alpha = shine;
        draw::rectangle(x, y, x + width() - 1, y + height() - 1);
    }

private:
    // Draws the part of the reflection that is within the frame.
    void reflect(const Instance& rova) const {
        const Sprite seen = rova.sprite == spr_rovad ? spr_rovau : rova.sprite == spr_rovau ? spr_rovad : rova.sprite;
        const double at_x = rova.x, at_y = 2 * glass_y - rova.y;
        const double left = std::max(at_x, x + frame_width), right = std::min(at_x + rova.width(), x + width() - frame_width);
        const double top = std::max(at_y, y + frame_width), bottom = std::min(at_y + rova.height(), y + height() - frame_width);
        if (left < right && top < bottom) draw::sprite_part(seen, rova.frame, {left - at_x, top - at_y, right - left, bottom - top}, left, top);
    }
};
