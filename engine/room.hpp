// The contents of a room file: layers, placed instances, paths.
#pragma once

#include <deque>
#include <string>
#include <utility>
#include <vector>

#include "draw.hpp"
#include "field.hpp"

// Straight segments from point to point, which instances can follow.
struct Path {
    std::string name;
    std::vector<draw::Point> points;
    bool closed = false;

    double length() const;
    draw::Point at(double share) const;  // 0 (start) to 1 (end)
};
Path curve(const std::vector<draw::Point>& through);  // smooth; neighbouring points must differ

struct View {
    double x = 0, y = 0, width = draw::frame_width, height = draw::frame_height;
};

// A picture or a grid of tiles in a room. Code may move, tint and hide it.
struct Layer {
    std::string name;
    double depth = 0;
    bool visible = true;
    double x = 0, y = 0, hspeed = 0, vspeed = 0;
    double xparallax = 1, yparallax = 1;  // 0: fixed to the view, 1: fixed to the room
    double alpha = 1;
    Colour colour = colour::white;

    // a picture, still or animated
    Sprite picture;
    double frame = 0, frame_speed = 0, xscale = 1, yscale = 1;
    bool xrepeat = false, yrepeat = false;

    // or tiles, row by row
    struct Tile {
        Sprite set;
        std::uint16_t column = 0, row = 0;  // in the tile set's picture
        bool xflip = false, yflip = false, turned = false;
        std::uint16_t animation = 0;  // 1 + index in `animations`; 0: none
    };
    struct Animation {
        std::vector<std::pair<int, int>> frames;  // column, row
        int frames_per_picture = 8;
    };
    int columns = 0, rows = 0, tile_width = 0, tile_height = 0;
    std::vector<Tile> tiles;
    std::vector<Animation> animations;
};

struct Placement {
    int id = 0;  // as in the map file, for messages
    std::string type, layer;
    double x = 0, y = 0, width = 0, height = 0, angle = 0, depth = 0;
    bool has_depth = false;
    std::vector<std::pair<std::string, Value>> fields;
};

struct RoomFile {
    std::string name;
    int width = draw::frame_width, height = draw::frame_height;
    View view;
    Colour background = colour::black;
    bool persistent = false;
    std::deque<Layer> layers;
    std::vector<Placement> placements;
    std::deque<Path> paths;
    std::vector<std::pair<std::string, Value>> properties;  // of the map, see fact.hpp
};

// Reads a Tiled map; throws std::runtime_error that names the file and what is wrong.
RoomFile read_room(const std::string& file);
