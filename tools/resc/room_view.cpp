/*
 * Paints a Tiled map into one image, using the tile sets and pictures that the build wrote. The
 * constructor of View does the whole job: it loads the tile sets, flattens groups of layers, sorts
 * the layers by depth and paints them over each other. image_of_all then hands over the result.
 * Tiles come from the PNG files of the tile sets, while backdrops and sprites are looked up by
 * name in pictures.tsv.
 */
#include "room_view.hpp"

#include <fmt/format.h>

#include <map>
#include <nlohmann/json.hpp>

#include "label.hpp"
#include "table.hpp"

namespace resc {

namespace {

using nlohmann::json;

constexpr std::uint32_t screen_colour = 0xffffffffu;
constexpr std::uint32_t wall_colour = 0xff4040ffu, thing_colour = 0xff60ffffu, ground = 0xff000000u;

// A missing property gives null. Callers test for a number or a string, so a missing value and one
// of another type lead to the same default.
json field(const json& owner, const std::string& name) {
    for (const json& property : owner.value("properties", json::array()))
        if (property.at("name") == name) return property.at("value");
    return nullptr;
}

Image cut(const Image& from, int x, int y, int w, int h) {
    Image part(w, h);
    for (int j = 0; j < h; j++)
        for (int i = 0; i < w; i++)
            if (x + i < from.w && y + j < from.h) part.at(i, j) = from.at(x + i, y + j);
    return part;
}

// Leaves the map's JSON untouched, and points into it just while the constructor runs.
class View {
public:
    View(const json& map, const path& built, bool with_objects)
        : built(built),
          with_objects(with_objects),
          cell(map.at("tilewidth")),
          image(map.at("width").get<int>() * cell, map.at("height").get<int>() * cell, ground) {
        // The map's path to a tile set counts only by its file name: "../tilesets/moss.tsj"
        // becomes tilesets/moss.png under `built`.
        for (const json& set : map.value("tilesets", json::array()))
            sets.emplace(set.at("firstgid").get<int>(),
                         read_png(built / "tilesets" / path(set.at("source").get<std::string>()).filename().replace_extension(".png")));
        std::vector<const json*> deepest_first;
        collect(map.at("layers"), deepest_first);
        // The greatest depth is painted first and so lies at the back; a layer without a depth
        // counts as 0. The sort has to be stable, so that layers of equal depth keep their order
        // in the map.
        std::ranges::stable_sort(deepest_first, std::greater{},
                                 [](const json* layer) { return field(*layer, "depth").is_number() ? field(*layer, "depth").get<double>() : 0.0; });
        for (const json* layer : deepest_first) draw(*layer);
        if (field(map, "screen_x").is_number()) number_screens();
    }

    // Moves the image out, so call it once, as the last thing done with a View.
    Image image_of_all() { return std::move(image); }

private:
    static void collect(const json& layers, std::vector<const json*>& all) {
        for (const json& layer : layers) {
            if (layer.contains("layers")) collect(layer["layers"], all);
            else if (layer.value("visible", true)) all.push_back(&layer);
        }
    }

    // The keys tell the kind of layer: tile layers have `data`, object layers have `objects`, and
    // the rest are pictures.
    void draw(const json& layer) {
        const int left = static_cast<int>(layer.value("offsetx", 0.0)), top = static_cast<int>(layer.value("offsety", 0.0));
        if (layer.contains("data")) draw_tiles(layer, left, top);
        else if (layer.contains("objects")) draw_objects(layer);
        else draw_picture(layer, left, top);
    }

    void draw_tiles(const json& layer, int left, int top) {
        // The layer's own width, not the map's: the terrain layers from room_plan.cpp are one
        // column wider. With 10 columns and cells of 32, place 23 is column 3, row 2, at 96, 64
        // from the layer's corner.
        const int columns = layer.at("width");
        int place = 0;
        for (const json& data : layer.at("data")) {
            const int x = left + place % columns * cell, y = top + place / columns * cell;
            place++;
            const auto number = data.get<std::uint32_t>();
            // The three highest bits tell how the tile is flipped and have to go before the number
            // is looked up. flipped() gets the number with them.
            const int id = static_cast<int>(number & 0x1fffffff);
            if (id == 0) continue;
            // upper_bound finds the first set that begins after id, so the one before it holds the
            // tile. With sets that begin at 1 and 101, id 100 belongs to the first and 101 to the
            // second.
            const auto& [first, set] = *std::prev(sets.upper_bound(id));
            const int across = set.w / cell;
            // Tiles are counted row by row within their set: id 20 in a set that begins at 1 and
            // is 8 tiles wide is column 3, row 2.
            image.blit(flipped(cut(set, (id - first) % across * cell, (id - first) / across * cell, cell, cell), number), x, y);
        }
    }

    // Finds the source of each target pixel. Tiled swaps the axes before it mirrors, so going
    // backwards the swap comes last. With the bits 0x80000000 and 0x20000000, the top left pixel
    // of a 16 x 16 tile comes from 0, 15, a quarter turn clockwise. The swap needs square tiles,
    // which draw_tiles cuts.
    static Image flipped(const Image& tile, std::uint32_t number) {
        Image turned(tile.w, tile.h);
        for (int y = 0; y < tile.h; y++)
            for (int x = 0; x < tile.w; x++) {
                int i = number & 0x80000000u ? tile.w - 1 - x : x, j = number & 0x40000000u ? tile.h - 1 - y : y;
                if (number & 0x20000000u) std::swap(i, j);
                turned.at(x, y) = tile.at(i, j);
            }
        return turned;
    }

    // Labels the screens of a board with their column and row, as its *.board file counts them.
    void number_screens() {
        // The screens begin after a margin, which the label subtracts again: the screen at 896,
        // 320 is labelled "2 1".
        constexpr int left = 128, top = 64, width = 384, height = 256;
        for (int y = top; y < image.h; y += height)
            for (int x = left; x < image.w; x += width) {
                outline(x, y, width, height, screen_colour);
                label(image, x + 6, y + 4, fmt::format("{} {}", (x - left) / width, (y - top) / height));
            }
    }

    void draw_picture(const json& layer, int left, int top) {
        const json name = field(layer, "picture");
        const Image picture = frame(name.is_string() ? name.get<std::string>() : path(layer.value("image", "")).stem().string());
        // Must come before the loops: they advance by the picture's size, and a width of 0 would
        // keep them from ending.
        if (picture.w == 0) return;
        const int scale = field(layer, "xscale").is_number() ? field(layer, "xscale").get<int>() : 1;
        // Without repetition the end is one pixel after the start, so the loop runs once. With it,
        // a picture 100 wide at scale 2 is drawn at 0, 200, 400 and 600 in an image 640 wide.
        const int right = layer.value("repeatx", false) ? image.w : left + 1, bottom = layer.value("repeaty", false) ? image.h : top + 1;
        for (int y = top; y < bottom; y += picture.h * scale)
            for (int x = left; x < right; x += picture.w * scale) image.blit(picture, x, y, scale, layer.value("opacity", 1.0));
    }

    void draw_objects(const json& layer) {
        for (const json& object : layer.at("objects")) {
            const int x = object.at("x"), y = object.at("y"), w = object.value("width", 0), h = object.value("height", 0);
            const std::string type = object.value("type", "");
            const json shown = field(object, "frame");
            if (const std::string sprite = picture_of(object); !sprite.empty())
                image.blit(frame(sprite, shown.is_number() ? shown.get<std::size_t>() : 0), x, y, cell / (cell == 32 ? 16 : 20));
            // Sprites are painted in either case; the flag decides about outlines and labels.
            if (!with_objects) continue;
            const bool wall = type.starts_with("obj_solid") || type == "obj_board_solid";
            // Objects without a size, such as points, still get a visible frame of 6 x 6.
            outline(x, y, std::max(w, 6), std::max(h, 6), wall ? wall_colour : thing_colour);
            // "obj_door" is labelled "door". Without an underscore, find returns npos, and npos +
            // 1 wraps to 0, which keeps the whole type.
            if (!wall) label(image, x + 8, y, type.substr(type.find('_') + 1));
        }
    }

    // Returns the object's sprite from the map, or else its type's default.
    std::string picture_of(const json& object) const {
        if (const json sprite = field(object, "sprite"); sprite.is_string()) return sprite;
        const auto usual = usual_pictures.find(object.value("type", ""));
        return usual == usual_pictures.end() ? "" : usual->second;
    }

    // The lines are 2 pixels thick and lie inside the rectangle.
    void outline(int x, int y, int w, int h, std::uint32_t colour) {
        const Image across(w, 2, colour), down(2, h, colour);
        image.blit(across, x, y);
        image.blit(across, x, y + h - 2);
        image.blit(down, x, y);
        image.blit(down, x + w - 2, y);
    }

    // Returns a frame of a built picture; empty: a placeholder.
    Image frame(const std::string& name, std::size_t which = 0) const {
        const Table pictures(built / "pictures.tsv");
        for (const auto& row : pictures) {
            if (row["name"] != name || row["page"] == "-") continue;
            const auto places = split(row["places"], ';');
            // Places are written as "x,y;x,y", one for each frame. The remainder wraps a frame
            // number that is too high: with 3 places, frame 4 shows place 1.
            const auto place = split(places[which % places.size()], ',');
            return cut(read_png(built / row["page"]), number(place[0]), number(place[1]), number(row["width"]), number(row["height"]));
        }
        return {};
    }

    // Reads the default sprites of the game's types from the list for Tiled, which the build writes.
    static std::map<std::string, std::string> read_usual_pictures() {
        std::map<std::string, std::string> pictures;
        const path list = "assets/mossgrove.tiled-project";
        // The path is relative to the working directory. Without the list, objects that name no
        // sprite of their own are drawn without a picture.
        if (!std::filesystem::exists(list)) return pictures;
        const json project = json::parse(read_text(list));
        for (const json& type : project.at("propertyTypes"))
            for (const json& member : type.at("members"))
                if (member.at("name") == "sprite" && member.at("value").is_string()) pictures[type.at("name")] = member.at("value");
        return pictures;
    }

    path built;
    bool with_objects;
    // Members are initialised in the order of their declaration, and the size of `image` is
    // computed from `cell`, so `cell` has to stay above it.
    int cell;
    Image image;
    std::map<std::string, std::string> usual_pictures = read_usual_pictures();
    std::map<int, Image> sets;  // by the number of their first tile
};

}  // namespace

Image room_view(const path& map, const path& built, bool with_objects) { return View(json::parse(read_text(map)), built, with_objects).image_of_all(); }

}  // namespace resc
