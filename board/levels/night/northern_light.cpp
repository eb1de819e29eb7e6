// The northern light that a room on the island speaks of. It shows where the way goes on, at a screen's edge or in a door, and appears after a moment.
//
//     put obj_b2s_northern_light 0 3 1 2 reach=2       the cells of the way out, and how many cells far it falls
//     put obj_b2s_northern_light 0 3 1 2 river=5       right of this column there is no way to it: it is only seen from a raft
#include "board/layers.hpp"
#include "board/screen_event.hpp"
#include "pictures/shapes.hpp"

namespace {

constexpr int dark_for = 20, rises_for = 50, frames_a_picture = 6;  // it moves as slowly as everything on this board
constexpr double pixel = 2;
struct Band {
    Colour colour;
    double until, alpha;  // `until`: the share of the ray's length at which the band ends, 0 to 1
};
constexpr Band bands[] = {{rgb(0x12, 0x40, 0x50), 0.4, 0.7},
                          {rgb(0x1c, 0x7a, 0x8c), 0.65, 0.65},
                          {rgb(0x4c, 0x9a, 0x58), 0.85, 0.75},
                          {rgb(0xa4, 0xd0, 0x70), 0.94, 1},
                          {rgb(0xc8, 0x68, 0xe8), 1, 0.7}};

}  // namespace

struct obj_b2s_northern_light : Object<obj_b2s_northern_light, obj_board_event> {
    double reach = 2, river = board::columns;
    FIELDS(reach, river)

    obj_b2s_northern_light() {
        mask = shape_cell;
        xscale = yscale = 1;
        visible = true;
        depth = layer::board_marks - 1;
    }
    void screen_shown() override {
        Parent::screen_shown();
        active = active && x < board_tilex(12) && y < board_tiley(8);  // the next screen begins there
    }
    void left() override { timer = 0; }
    void shown() override {
        if (!can_get_there()) timer = 0;
    }

    void draw() override {
        if (!active || timer <= dark_for) return;
        const draw::Keep keep;
        const double strength = std::min(1.0, static_cast<double>(timer - dark_for) / rises_for);
        const bool is_at_side = x <= board_tilex(0) || x >= board_tilex(11);
        const double opening = board::cell * (is_at_side ? yscale : xscale);
        for (double along = 0; along < opening; along += pixel) draw_ray(along, length_at(along), strength);
    }

private:
    bool can_get_there() const { return !rova || rova->boat || rova->x < board_tilex(river); }
    // Returns a ray's length, from two waves that overlap.
    double length_at(double along) const {
        const int now = timer / frames_a_picture;
        const double wave = std::sin(along / 13 + now / 5.0) + std::sin(along / 7 - now / 4.0) / 2;
        return reach * board::cell * (0.7 + 0.2 * wave);
    }
    void draw_ray(double along, double length, double strength) const {
        double from = 0;
        for (const Band& band : bands) {
            const double to = pixel * std::round(length * band.until / pixel);
            draw::state().colour = band.colour;
            draw::state().alpha = strength * band.alpha;
            if (to > from) draw_piece(along, from, to);
            from = to;
        }
    }
    void draw_piece(double along, double from, double to) const {
        const double far_x = x + board::cell * xscale, far_y = y + board::cell * yscale;
        const auto fill = [](double left, double top, double right, double bottom) { draw::rectangle(left, top, right - 1, bottom - 1); };
        if (x <= board_tilex(0)) fill(x + from, y + along, x + to, y + along + pixel);
        else if (x >= board_tilex(11)) fill(far_x - to, y + along, far_x - from, y + along + pixel);
        else if (y >= board_tiley(7)) fill(x + along, far_y - to, x + along + pixel, far_y - from);
        else fill(x + along, y + from, x + along + pixel, y + to);
    }
};
