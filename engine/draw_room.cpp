/*
 * Draws a room in three passes, then moves its animations on. Each pass builds a list sorted by
 * depth and runs one kind of handler over it: draw and draw_end in the coordinates of the room's
 * view, draw_screen in those of the frame. Layers take part only in the first pass, sorted among
 * the instances. Animations and layers advance only after the frame has been shown.
 */
#include "draw_room.hpp"

#include <algorithm>

#include "draw/seen.hpp"
#include "roster.hpp"
#include "sound.hpp"
#include "world.hpp"

namespace {

// left and top are where cell (0, 0) lies in the room. Only cells that meet the view are visited:
// with left 0, tiles 16 wide and a view 320 wide at x 100, columns 6 to 26.
void draw_tiles(const Layer& layer, const View& view, double left, double top) {
    const int first_column = std::max(0, static_cast<int>((view.x - left) / layer.tile_width));
    const int first_row = std::max(0, static_cast<int>((view.y - top) / layer.tile_height));
    const int last_column = std::min(layer.columns - 1, static_cast<int>((view.x + view.width - left) / layer.tile_width));
    const int last_row = std::min(layer.rows - 1, static_cast<int>((view.y + view.height - top) / layer.tile_height));
    for (int row = first_row; row <= last_row; row++)
        for (int column = first_column; column <= last_column; column++) {
            const Layer::Tile& tile = layer.tiles[static_cast<std::size_t>(row * layer.columns + column)];
            if (!tile.set) continue;
            std::pair<int, int> cell{tile.column, tile.row};
            // animation counts from 1, since 0 means a still tile.
            if (tile.animation) {
                const Layer::Animation& animation = layer.animations[tile.animation - 1u];
                // With 4 pictures of 8 frames each, world frame 50 gives 50 / 8 = 6 and 6 % 4 = 2,
                // the third picture. The list must not be empty.
                cell = animation.frames[static_cast<std::size_t>(world::frame() / animation.frames_per_picture) % animation.frames.size()];
            }
            const double w = layer.tile_width, h = layer.tile_height;
            const draw::Part part{cell.first * w, cell.second * h, w, h};
            draw::Look look{tile.xflip ? -1.0 : 1.0, tile.yflip ? -1.0 : 1.0, 0, layer.colour, layer.alpha};
            const double x = left + (column + tile.xflip) * w, y = top + (row + tile.yflip) * h;  // a mirrored tile is anchored at its opposite edge
            if (tile.turned) {                                                                    // Tiled's diagonal flip: a quarter turn and a mirror
                look.angle = 90;
                look.xscale = tile.yflip ? 1 : -1;
                look.yscale = tile.xflip ? -1 : 1;
            }
            draw::sprite_part(tile.set, 0, part, x, y, look);
        }
}

void draw_picture(const Layer& layer, const View& view, double left, double top) {
    const draw::Look look{layer.xscale, layer.yscale, 0, layer.colour, layer.alpha};
    const double w = draw::sprite_width(layer.picture) * layer.xscale, h = draw::sprite_height(layer.picture) * layer.yscale;
    // A size of 0 or less would keep the loops below from reaching their end.
    if (w <= 0 || h <= 0) return;
    // floor and not a cast, which rounds towards 0: with left 0, w 64 and view.x -10 the first
    // copy starts at -64, where a cast would give 0 and leave a gap of 10 pixels.
    const double x1 = layer.xrepeat ? left + std::floor((view.x - left) / w) * w : left;
    const double y1 = layer.yrepeat ? top + std::floor((view.y - top) / h) * h : top;
    const double x2 = layer.xrepeat ? view.x + view.width : x1 + 1, y2 = layer.yrepeat ? view.y + view.height : y1 + 1;
    for (double y = y1; y < y2; y += h)
        for (double x = x1; x < x2; x += w) draw::sprite(layer.picture, layer.frame, x, y, look);
}

void draw_layer(const Layer& layer, const View& view) {
    // Parallax 1 fixes a layer to the room, 0 to the view. At 0.5, moving the view by 200 moves
    // the layer by 100, so it scrolls at half speed.
    const double left = layer.x + view.x * (1 - layer.xparallax), top = layer.y + view.y * (1 - layer.yparallax);
    if (layer.picture) draw_picture(layer, view, left, top);
    else draw_tiles(layer, view, left, top);
}

struct Drawn {
    double depth;
    long order;  // breaks ties in depth: layers first, then instances by age
    Instance* it;
    Layer* layer;
};

std::vector<Drawn> in_depth_order(RoomFile& room, std::uint32_t handlers) {
    std::vector<Drawn> list;
    long at = -static_cast<long>(room.layers.size());
    if (handlers & handler::draw)
        for (Layer& layer : room.layers) list.push_back({layer.depth, at++, nullptr, &layer});
    const std::uint32_t needed = handlers & handler::draw ? 0 : handlers;  // a sprite is drawn even without a draw handler
    Roster::phase(needed, [&](Instance& it) {
        if (needed ? it.visible : Roster::draws(it)) list.push_back({it.depth, it.created(), &it, nullptr});
    });
    // Order decides between equal depths, because std::sort doesn't keep the sequence of equal
    // entries.
    const auto behind = [](const Drawn& a, const Drawn& b) { return a.depth > b.depth || (!(a.depth < b.depth) && a.order < b.order); };
    if (!std::is_sorted(list.begin(), list.end(), behind)) std::sort(list.begin(), list.end(), behind);
    return list;
}

// The list is complete before the first handler runs, and a handler can destroy or hide what is in
// it. Hence each entry is tested again right before it is drawn. The memory of a destroyed
// instance must last until the pass ends.
void draw_all(RoomFile& room, std::uint32_t which, void (Instance::*handler)()) {
    for (const Drawn& drawn : in_depth_order(room, which)) {
        if (drawn.layer) {
            if (drawn.layer->visible) draw_layer(*drawn.layer, room.view);
        } else if (Roster::lives(*drawn.it) && drawn.it->visible) {
            space_begin_handler(*drawn.it);
            draw::remember_painter(drawn.it->handle());
            (drawn.it->*handler)();
            draw::remember_painter({});
        }
    }
}

}  // namespace

void draw_room(RoomFile& room) {
    draw::begin_frame();
    draw::view(room.view.x, room.view.y, room.view.width, room.view.height);
    draw::clear(room.background);
    const std::size_t count_before_drawing = type_of<Instance>().members.size();
    draw_all(room, handler::draw, &Instance::draw);
    draw_all(room, handler::draw_end, &Instance::draw_end);
    draw::view(0, 0, draw::frame_width, draw::frame_height);
    draw_all(room, handler::draw_screen, &Instance::draw_screen);
    audio::end_frame();  // before draw::end_frame(), which waits for the display
    draw::end_frame();

    // Advances all animations, except those of instances created while drawing: their first picture hasn't been shown yet.
    const std::vector<Instance*>& all = type_of<Instance>().members;
    // Instances created while drawing must come after the older ones in members. An index stays
    // valid even if the vector grows during animate.
    for (std::size_t i = 0; i < count_before_drawing; i++)
        if (Roster::lives(*all[i])) Roster::animate(*all[i]);
    for (Layer& layer : room.layers) {
        layer.x += layer.hspeed;
        layer.y += layer.vspeed;
        layer.frame += layer.frame_speed;
    }
}
