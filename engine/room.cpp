/*
 * Reads a room from a map in Tiled's JSON format, and computes the geometry of paths. read_room()
 * first pulls the tile numbers out of the text, then parses the rest and hands it to a Reader.
 * This walks through the layers in order and appends to the room: tile and picture layers,
 * placements of objects, and paths. Tile layers find their numbers again through an index left in
 * the text. Errors on the way are thrown as exceptions, and leave read_room() with the room's name
 * in front.
 */
#include "room.hpp"

#include <charconv>
#include <filesystem>
#include <nlohmann/json.hpp>
#include <stdexcept>

#include "angles.hpp"
#include "files.hpp"
#include "named.hpp"
#include "object.hpp"

using nlohmann::json;

double Path::length() const {
    double sum = 0;
    for (std::size_t i = 1; i < points.size(); i++) sum += distance(points[i - 1].x, points[i - 1].y, points[i].x, points[i].y);
    // A closed path also counts the way back from its last point to its first.
    if (closed && points.size() > 1) sum += distance(points.back().x, points.back().y, points[0].x, points[0].y);
    return sum;
}

// Walks along the pieces and uses up the distance until it ends within one. For the open path
// (0,0), (10,0), (10,30) and a share of 0.5, 20 of 40 are to go: the first piece takes 10, and the
// other 10 lead to (10,10) on the second.
draw::Point Path::at(double share) const {
    if (points.empty()) return {};
    double left = share * length();
    // An open path has one piece fewer than points; a closed one has an extra piece, for which the
    // modulo below leads back to the first point.
    const std::size_t pieces = points.size() - (closed ? 0 : 1);
    for (std::size_t i = 0; i < pieces; i++) {
        const draw::Point& from = points[i];
        const draw::Point& to = points[(i + 1) % points.size()];
        const double piece = distance(from.x, from.y, to.x, to.y);
        // Pieces without length are passed over, as they would divide by zero.
        if (left <= piece && piece > 0) return {from.x + (to.x - from.x) * left / piece, from.y + (to.y - from.y) * left / piece};
        left -= piece;
    }
    // Reached if the share is above 1, if rounding leaves a little distance over, or if the path
    // has no length.
    return closed ? points[0] : points.back();
}

// A spline whose direction at each point is a mix of both neighbouring segments', weighted towards the shorter one. This avoids sharp bends.
Path curve(const std::vector<draw::Point>& through) {
    constexpr int pieces = 12;  // between two points
    // With fewer than three points there is no bend to smooth, so they are returned as they are.
    if (through.size() < 3) return {"", through};
    struct Segment {
        double length, x, y;  // x, y: direction, of length 1
    };
    std::vector<Segment> segments;
    for (std::size_t i = 0; i + 1 < through.size(); i++) {
        const draw::Point from = through[i], to = through[i + 1];
        const double length = distance(from.x, from.y, to.x, to.y);
        segments.push_back({length, (to.x - from.x) / length, (to.y - from.y) / length});
    }
    // The first and last point have only one segment. There the index is clamped, both neighbours
    // are the same, and the heading is that segment's direction.
    const auto heading = [&](std::size_t i) -> draw::Point {
        const Segment& before = segments[i > 0 ? i - 1 : 0];
        const Segment& after = segments[std::min(i, segments.size() - 1)];
        // The share of the segment after the point. With 30 before and 10 after it is 0.75, so the
        // shorter one counts three times as much.
        const double share = before.length / (before.length + after.length);
        return {before.x + (after.x - before.x) * share, before.y + (after.y - before.y) * share};
    };
    Path path;
    for (std::size_t i = 0; i + 1 < through.size(); i++) {
        const draw::Point from = through[i], to = through[i + 1], start_heading = heading(i), end_heading = heading(i + 1);
        const double length = segments[i].length;
        for (int piece = 0; piece < pieces; piece++) {
            const double t = static_cast<double>(piece) / pieces, u = 1 - t;
            // The weights of a cubic Hermite curve: a and b blend the two end points and always
            // add up to 1, c and d bend the line towards the headings. Halfway, a and b are 0.5,
            // and c and d are plus and minus an eighth of the length. At t = 0 only a is left, so
            // the curve passes exactly through each given point.
            const double a = u * u * (1 + 2 * t), b = t * t * (3 - 2 * t), c = t * u * u * length, d = -t * t * u * length;
            path.points.push_back(
                {a * from.x + b * to.x + c * start_heading.x + d * end_heading.x, a * from.y + b * to.y + c * start_heading.y + d * end_heading.y});
        }
    }
    // t stops at 11/12 in each segment. The end of a segment comes from the start of the next, but
    // the last has none after it. Three points so become 2 * 12 + 1 = 25.
    path.points.push_back(through.back());
    return path;
}

namespace {

Colour colour_of(std::string text) {  // "#rrggbb" or "#aarrggbb"
    if (!text.empty() && text[0] == '#') text.erase(0, 1);
    // With eight digits, the first two are the alpha, which is dropped: #ff102030 gives red 16,
    // green 32, blue 48.
    if (text.size() == 8) text.erase(0, 2);
    const unsigned long value = std::stoul(text, nullptr, 16);
    return rgb(static_cast<int>(value >> 16 & 255), static_cast<int>(value >> 8 & 255), static_cast<int>(value & 255));
}

// Brings Tiled's property types down to number or text. Booleans become 1 or 0. Colours are
// checked before other text, because in JSON they are strings too. Text that named::find knows
// becomes its number, and the rest stays text.
std::vector<std::pair<std::string, Value>> properties_of(const json& owner) {
    std::vector<std::pair<std::string, Value>> list;
    for (const json& property : owner.value("properties", json::array())) {
        const json& value = property.at("value");
        const std::string name = property.at("name");
        if (value.is_boolean()) list.emplace_back(name, value.get<bool>() ? 1.0 : 0.0);
        else if (value.is_number()) list.emplace_back(name, value.get<double>());
        else if (property.value("type", "") == "color") list.emplace_back(name, static_cast<double>(colour_of(value)));
        else if (const std::string text = value.get<std::string>(); const auto number = named::find(text)) list.emplace_back(name, *number);
        else list.emplace_back(name, text);
    }
    return list;
}

Value property(const json& owner, std::string_view name, Value otherwise) {
    for (auto& [key, value] : properties_of(owner))
        if (key == name) return value;
    return otherwise;
}

// A tile set of the map. `first` is the map's number for its first tile.
struct TileSet {
    unsigned first = 0;
    Sprite picture;  // named like the set: tiles_couch
    int columns = 1;
    std::vector<std::pair<unsigned, Layer::Animation>> animations;  // by tile
};

TileSet read_tile_set(const json& entry, const std::filesystem::path& folder) {
    json set = entry;
    if (entry.contains("source")) {
        // Only the file name of the map's reference counts; the set is looked for in the folder
        // `tilesets` beside the map's folder. A set embedded in the map has no source and is used
        // as it stands.
        const std::filesystem::path file = folder / "../tilesets" / std::filesystem::path(entry["source"].get<std::string>()).filename();
        const std::optional<std::string> text = files::read(file);
        if (!text) throw std::runtime_error("the tile set " + file.filename().string() + " is missing");
        set = json::parse(*text);
    }
    // The first number comes from the map's entry, not from the set's own file, since each map
    // numbers its sets anew.
    TileSet out{entry.at("firstgid"), Sprite("tiles_" + set.at("name").get<std::string>()), set.at("columns"), {}};
    for (const json& tile : set.value("tiles", json::array())) {
        if (!tile.contains("animation")) continue;
        Layer::Animation animation;
        for (const json& frame : tile["animation"]) {
            // From the tile's number to its column and row: in a set of 8 columns, tile 19 is in
            // column 3, row 2.
            animation.frames.emplace_back(frame.at("tileid").get<int>() % out.columns, frame.at("tileid").get<int>() / out.columns);
            // Milliseconds become frames at 30 a second: 100 ms gives 3, and 20 ms would give 0
            // and is raised to 1. Each picture overwrites the value, so the duration of the last
            // one holds for the whole animation.
            animation.frames_per_picture = std::max(1, frame.at("duration").get<int>() * 30 / 1000);
        }
        out.animations.emplace_back(tile.at("id"), animation);
    }
    return out;
}

// Takes the tile numbers out of the map's text and leaves an index in their place. They are most of a map, and slow to parse as JSON.
std::vector<std::vector<unsigned>> take_tiles_out(std::string& text) {
    constexpr std::string_view key = "\"data\"", between = ": \n\r\t";
    std::vector<std::vector<unsigned>> all;
    std::string rest;
    std::size_t copied = 0;
    for (std::size_t found = text.find(key); found != std::string::npos; found = text.find(key, found + 1)) {
        const std::size_t first = text.find_first_not_of(between, found + key.size());
        // Data that isn't a list stays in the text, and read_tiles rejects it with a message.
        if (first == std::string::npos || text[first] != '[') continue;
        const char *at = text.data() + first + 1, *const end = text.data() + text.size();
        std::vector<unsigned>& tiles = all.emplace_back();
        for (unsigned tile = 0; at < end && *at != ']';) {
            const auto [next, wrong] = std::from_chars(at, end, tile);
            if (wrong == std::errc()) tiles.push_back(tile), at = next;
            else at++;  // a comma, or a new line
        }
        // Copies everything up to and including the bracket, then the index. If the first layer
        // has \"data\":[5,0,7], the text keeps \"data\":[0], and all[0] holds 5, 0, 7. The closing
        // bracket follows with the next stretch, as `copied` points at it.
        rest.append(text, copied, first + 1 - copied).append(std::to_string(all.size() - 1));
        copied = static_cast<std::size_t>(at - text.data());
    }
    text = rest.append(text, copied);
    return all;
}

Layer read_tiles(const json& source, const std::vector<std::vector<unsigned>>& tiles, const json& map, const std::vector<TileSet>& sets) {
    Layer layer;
    layer.columns = source.at("width");
    layer.rows = source.at("height");
    layer.tile_width = map.at("tilewidth");
    layer.tile_height = map.at("tileheight");
    if (!source.at("data").is_array()) throw std::runtime_error("layer " + source.at("name").get<std::string>() + ": save its tiles as CSV");
    // The animations of all sets form one list, in the order of the sets. The counter below relies
    // on this order.
    for (const TileSet& set : sets)
        for (const auto& [tile, animation] : set.animations) layer.animations.push_back(animation);
    // The single number in the list is the index that take_tiles_out left there.
    const std::vector<unsigned>& numbers = tiles.at(source["data"].at(0));
    if (numbers.size() != static_cast<std::size_t>(layer.columns * layer.rows))
        throw std::runtime_error(
            fmt::format("layer {} has {} tiles, not {}", source.at("name").get<std::string>(), numbers.size(), layer.columns * layer.rows));
    layer.tiles.reserve(numbers.size());
    for (const unsigned number : numbers) {
        // The upper three bits say how the tile is flipped or turned, and the rest is its number:
        // 0x80000005 is tile 5 with xflip.
        const unsigned id = number & 0x1fffffff;
        Layer::Tile tile;
        // Counts along with layer.animations, but from 1, as 0 means that the tile isn't animated.
        // If the first set has two animations, the first one of the second set is 3.
        std::uint16_t animation = 0;
        for (const TileSet& set : sets) {
            // Sets must be sorted by their first number: each one that fits overwrites the one
            // before, and the last one stays. With sets starting at 1 and 101, number 105 ends as
            // tile 4 of the second. Number 0, an empty cell, stops at the first set and leaves the
            // tile as it was made.
            if (id < set.first) break;
            const unsigned local = id - set.first;
            tile.set = set.picture;
            tile.column = static_cast<std::uint16_t>(static_cast<int>(local) % set.columns);
            tile.row = static_cast<std::uint16_t>(static_cast<int>(local) / set.columns);
            for (const auto& [animated, frames] : set.animations) {
                animation++;
                if (animated == local) tile.animation = animation;
            }
        }
        tile.xflip = number & 0x80000000u;
        tile.yflip = number & 0x40000000u;
        tile.turned = number & 0x20000000u;
        layer.tiles.push_back(tile);
    }
    return layer;
}

Layer read_picture(const json& source) {
    Layer layer;
    const std::string file = std::filesystem::path(source.value("image", "")).stem().string();
    // The property `picture` wins over the image's file name, which is used without folder and
    // ending.
    layer.picture = Sprite(text_of(property(source, "picture", file)));
    layer.xrepeat = source.value("repeatx", false);
    layer.yrepeat = source.value("repeaty", false);
    layer.xscale = number_of(property(source, "xscale", 1.0));
    layer.yscale = number_of(property(source, "yscale", 1.0));
    layer.frame_speed = number_of(property(source, "frame_speed", 0.0));
    return layer;
}

// Keeps references to the room, the map and the tile numbers, so these must outlive it. The tile
// sets are loaded on construction, before any layer needs them.
class Reader {
public:
    Reader(RoomFile& room, const json& map, const std::vector<std::vector<unsigned>>& tiles, const std::filesystem::path& folder)
        : room(room), map(map), tiles(tiles) {
        for (const json& set : map.value("tilesets", json::array())) sets.push_back(read_tile_set(set, folder));
    }

    void read(const json& layers) {
        for (const json& layer : layers) {
            const std::string kind = layer.at("type");
            // Groups are flattened: their layers are read as if they stood in the group's place,
            // and the count for the usual depth goes on through them.
            if (kind == "group") read(layer.at("layers"));
            else if (kind == "objectgroup") read_objects(layer);
            else add(layer, kind == "tilelayer" ? read_tiles(layer, tiles, map, sets) : read_picture(layer));
        }
    }

private:
    // The depth of a layer that sets none: behind the figures if the layer is below the map's first object layer, else in front of them.
    double usual_depth() { return (seen_objects ? 0 : 1000000) - 1000.0 * ++count; }

    void add(const json& source, Layer layer) {
        layer.name = source.at("name");
        // usual_depth() is called even if the layer sets its own depth, so each tile or picture
        // layer moves the count on. Two layers below the first objects get 999000 and 998000, and
        // a third one above them gets -3000.
        layer.depth = number_of(property(source, "depth", usual_depth()));
        layer.visible = source.value("visible", true);
        layer.x = source.value("offsetx", 0.0);
        layer.y = source.value("offsety", 0.0);
        layer.xparallax = source.value("parallaxx", 1.0);
        layer.yparallax = source.value("parallaxy", 1.0);
        layer.alpha = source.value("opacity", 1.0);
        if (source.contains("tintcolor")) layer.colour = colour_of(source["tintcolor"]);
        layer.hspeed = number_of(property(source, "hspeed", 0.0));
        layer.vspeed = number_of(property(source, "vspeed", 0.0));
        room.layers.push_back(std::move(layer));
    }

    void read_objects(const json& layer) {
        seen_objects = true;
        // Empty text stands for a layer without a depth. Only a number has index 0, which is how
        // has_depth tells the two apart.
        const Value depth = property(layer, "depth", std::string());
        for (const json& object : layer.at("objects")) {
            // Lines and polygons are paths, not instances, and so need no type.
            if (object.contains("polyline") || object.contains("polygon")) {
                read_path(object);
                continue;
            }
            Placement placed;
            placed.id = object.at("id");
            placed.type = object.value("type", object.value("class", std::string()));
            placed.layer = layer.at("name");
            placed.x = object.at("x");
            placed.y = object.at("y");
            placed.width = object.value("width", 0.0);
            placed.height = object.value("height", 0.0);
            // Tiled turns clockwise, and the sign is reversed here: 90 becomes -90.
            placed.angle = -object.value("rotation", 0.0);
            placed.has_depth = depth.index() == 0;
            placed.depth = number_of(depth);
            placed.fields = properties_of(object);
            if (placed.type.empty()) throw std::runtime_error(fmt::format("object {} in layer {} has no type", placed.id, placed.layer));
            room.placements.push_back(std::move(placed));
        }
    }

    void read_path(const json& object) {
        Path path;
        path.name = object.value("name", "");
        path.closed = object.contains("polygon");
        // The points are relative to the object: with the object at (100,50), the point (10,-5)
        // becomes (110,45).
        for (const json& point : object.at(path.closed ? "polygon" : "polyline"))
            path.points.push_back({object.at("x").get<double>() + point.at("x").get<double>(), object.at("y").get<double>() + point.at("y").get<double>()});
        room.paths.push_back(std::move(path));
    }

    RoomFile& room;
    const json& map;
    const std::vector<std::vector<unsigned>>& tiles;  // per layer
    std::vector<TileSet> sets;
    // Set by the first object layer, also one inside a group, and not reset while the map is read.
    bool seen_objects = false;
    int count = 0;
};

}  // namespace

RoomFile read_room(const std::string& file) {
    const std::string name = std::filesystem::path(file).stem().string();  // for messages, so without the path
    std::optional<std::string> text = files::read(file);
    if (!text) throw std::runtime_error(name + ": there is no such file");
    try {
        // Must come before the parsing, as it shortens the text that is parsed.
        const std::vector<std::vector<unsigned>> tiles = take_tiles_out(*text);
        const json map = json::parse(*text);
        RoomFile room;
        room.name = name;
        // The map counts its size in tiles, the room in pixels: 40 tiles of 16 make 640.
        room.width = map.at("width").get<int>() * map.at("tilewidth").get<int>();
        room.height = map.at("height").get<int>() * map.at("tileheight").get<int>();
        room.properties = properties_of(map);
        room.view.width = number_of(property(map, "view_width", 640.0));
        room.view.height = number_of(property(map, "view_height", 480.0));
        room.persistent = number_of(property(map, "persistent", 0.0)) > 0;
        if (map.contains("backgroundcolor")) room.background = colour_of(map["backgroundcolor"]);
        Reader(room, map, tiles, std::filesystem::path(file).parent_path()).read(map.at("layers"));
        return room;
    } catch (const std::exception& wrong) {
        // Puts the room's name in front of messages that name only a layer, an object or a tile
        // set. The missing file above is reported outside the try block, so its message doesn't
        // get the name twice.
        throw std::runtime_error(name + ": " + wrong.what());
    }
}
