#include "world.hpp"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <map>
#include <stdexcept>

#include "maps.hpp"
#include "roster.hpp"
#include "sound.hpp"
#include "space.hpp"

namespace world {

namespace {

struct Entry {  // a row of the room table
    std::string name, file;
    std::vector<std::pair<std::string, Value>> properties;
};

struct Away {  // a persistent room that nobody is in
    std::vector<Instance*> instances;
    RoomFile room;
    long left = 0;
};

std::string folder;
std::vector<Room> table;
std::map<std::uint32_t, Entry> entries;
Room refused;

RoomFile current;
Room here, next;
bool starts_over = false;  // the room is left for good, though it is persistent
std::map<std::uint32_t, Away> away;

long now = 0;
bool is_over = false, wants_restart = false;
std::map<std::string_view, int> lost;

Value property_in(const std::vector<std::pair<std::string, Value>>& list, std::string_view name, const Value& otherwise) {
    for (const auto& [key, value] : list)
        if (key == name) return value;
    return otherwise;
}

}  // namespace

// --- Rooms -----------------------------------------------------------------------------------------------------

void open(const std::string& assets) {
    folder = assets + "/rooms/";
    table.clear();
    entries.clear();
    const auto add = [](const std::string& name) {
        const Room room{std::string_view(name)};
        if (entries.emplace(room.hash, Entry{name, folder + name + ".tmj", {}}).second) table.push_back(room);
        return room;
    };
    // The table gives the rooms' order and what is known of them without opening their files.
    std::ifstream rows(folder + "rooms.tsv");
    std::vector<std::string> columns;
    for (std::string line; std::getline(rows, line);) {
        std::vector<std::string> cells;
        for (std::size_t from = 0; from <= line.size();) {
            const std::size_t tab = std::min(line.find('\t', from), line.size());
            cells.push_back(line.substr(from, tab - from));
            from = tab + 1;
        }
        if (columns.empty()) {
            columns = cells;
            continue;
        }
        if (cells.empty() || cells[0].empty()) continue;
        Entry& entry = entries[add(cells[0]).hash];
        for (std::size_t i = 1; i < cells.size() && i < columns.size(); i++) {
            if (cells[i].empty()) continue;
            char* end = nullptr;
            const double number = std::strtod(cells[i].c_str(), &end);
            entry.properties.emplace_back(columns[i], *end ? Value(cells[i]) : Value(number));
        }
    }
    std::vector<std::string> files;
    if (std::filesystem::is_directory(folder))
        for (const auto& file : std::filesystem::directory_iterator(folder))
            if (file.path().extension() == ".tmj") files.push_back(file.path().stem().string());
    std::sort(files.begin(), files.end());
    for (const std::string& name : files) add(name);
}

Room room_named(std::string_view name) {
    const Room room{name};
    return entries.contains(room.hash) ? room : Room();
}

std::string room_name(Room room) {
    const auto found = entries.find(room.hash);
    return found == entries.end() ? "" : found->second.name;
}

const std::vector<Room>& rooms() { return table; }

Room closed() { return refused; }
void go_to(Room room) {
    refused = Room();
    if (!entries.contains(room.hash)) {
        refused = room;
        return note("there is no such room; staying in {}", room_name(here));
    }
    next = room;
    starts_over = false;
}

void restart_room() {
    next = here;
    starts_over = true;
}

void keep_room(bool wanted) { current.persistent = wanted; }
bool leaving() { return static_cast<bool>(next); }
Room room() { return here; }
double room_width() { return current.width; }
double room_height() { return current.height; }
View& view() { return current.view; }
std::deque<Layer>& layers() { return current.layers; }

Value room_property(std::string_view name, Value otherwise) { return room_property(here, name, std::move(otherwise)); }

Value room_property(Room room, std::string_view name, Value otherwise) {
    if (room == here)
        if (const Value value = property_in(current.properties, name, otherwise); !equal(value, otherwise)) return value;
    const auto found = entries.find(room.hash);
    return found == entries.end() ? otherwise : property_in(found->second.properties, name, otherwise);
}

Layer* layer(std::string_view name) {
    for (Layer& layer : current.layers)
        if (layer.name == name) return &layer;
    return nullptr;
}

const Path* path(std::string_view name) {
    for (const Path& path : current.paths)
        if (path.name == name) return &path;
    return nullptr;
}

Layer& add_layer(Layer made) {
    Layer* const before = made.name.empty() ? nullptr : layer(made.name);
    return before ? *before = std::move(made) : current.layers.emplace_back(std::move(made));
}

namespace {

void set_field(Instance& it, const RoomFile& file, const Placement& placed, const std::string& name, const Value& value) {
    FieldList list;
    it.fields(list);
    const std::size_t bracket = name.find('[');
    const std::size_t index = bracket == std::string::npos ? 0 : std::stoul(name.substr(bracket + 1));
    const Field* field = list.find(std::string_view(name).substr(0, bracket));
    if (!field) throw std::runtime_error(fmt::format("{}: object {} ({}) has no field '{}'", file.name, placed.id, placed.type, name));
    if (!field->write(value, index))
        throw std::runtime_error(fmt::format("{}: object {} ({}): '{}' can't be {}", file.name, placed.id, placed.type, name, text_of(value)));
}

void place(Instance& it, const RoomFile& file, const Placement& placed) {
    it.layer = LayerName(placed.layer);
    if (placed.has_depth) it.depth = placed.depth;
    it.angle = placed.angle;
    // A rectangle drawn in the map stretches the instance's shape over it.
    const Sprite shape = it.mask ? it.mask : it.sprite;
    if (shape && placed.width > 0 && placed.height > 0) {
        it.xscale = placed.width / draw::sprite_width(shape);
        it.yscale = placed.height / draw::sprite_height(shape);
        it.x = it.xstart = it.xprevious = placed.x + draw::sprite_xorigin(shape) * it.xscale;
        it.y = it.ystart = it.yprevious = placed.y + draw::sprite_yorigin(shape) * it.yscale;
    }
    for (const auto& [name, value] : placed.fields) set_field(it, file, placed, name, value);
}

// Says what is wrong before the old room is gone.
void check(const RoomFile& file) {
    for (const Placement& placed : file.placements) {
        Type* type = Type::named(placed.type);
        if (!type || !type->make) throw std::runtime_error(fmt::format("{}: object {}: there is no type '{}'", file.name, placed.id, placed.type));
        place(*std::unique_ptr<Instance>(type->make(nullptr)), file, placed);  // not its sample, which shows what the type starts with
    }
}

void leave() {
    World::phase(0, [](Instance& it) {
        space_turn(it);
        it.room_end();
    });
    const std::vector<Instance*> all = type_of<Instance>().members;
    for (Instance* it : all)
        if (it->persistent) it->stop_following();  // its way lies in this room
    if (current.persistent && !starts_over) {
        Away& kept = away[here.hash];
        for (Instance* it : all) {
            if (it->persistent || it->gone()) continue;
            World::lift_out(*it);
            kept.instances.push_back(it);
        }
        kept.room = std::move(current);
        kept.left = now;
    } else {
        for (Instance* it : all)
            if (!it->persistent) World::destroy(*it, false);
    }
    World::bury();
}

void enter(Room room, RoomFile file) {
    here = room;
    current = std::move(file);
    if (const auto kept = away.find(room.hash); kept != away.end()) {
        current = std::move(kept->second.room);
        for (Instance* it : kept->second.instances) World::put_back(*it, now - kept->second.left);
        away.erase(kept);
    } else {
        std::vector<Instance*> placed;
        for (const Placement& placement : current.placements) {
            Instance& it = World::make(*Type::named(placement.type), placement.x, placement.y);
            place(it, current, placement);
            placed.push_back(&it);
        }
        for (Instance* it : placed) {
            if (it->gone()) continue;  // another one's create() has taken it away
            space_turn(*it);
            World::start(*it);
        }
    }
    World::phase(0, [](Instance& it) {
        space_turn(it);
        it.room_start();
    });
}

void change_room() {
    const Room room = next;
    next = Room();
    try {
        RoomFile file = read_room(entries.at(room.hash).file);
        check(file);
        leave();
        enter(room, std::move(file));
    } catch (const std::exception& wrong) {
        refused = room;
        note("can't enter {}: {}", room_name(room), wrong.what());
    }
}

// --- Drawing ---------------------------------------------------------------------------------------------------

void draw_tiles(const Layer& layer, double left, double top) {
    const int first_column = std::max(0, static_cast<int>((current.view.x - left) / layer.tile_width));
    const int first_row = std::max(0, static_cast<int>((current.view.y - top) / layer.tile_height));
    const int last_column = std::min(layer.columns - 1, static_cast<int>((current.view.x + current.view.width - left) / layer.tile_width));
    const int last_row = std::min(layer.rows - 1, static_cast<int>((current.view.y + current.view.height - top) / layer.tile_height));
    for (int row = first_row; row <= last_row; row++)
        for (int column = first_column; column <= last_column; column++) {
            const Layer::Tile& tile = layer.tiles[static_cast<std::size_t>(row * layer.columns + column)];
            if (!tile.set) continue;
            std::pair<int, int> cell{tile.column, tile.row};
            if (tile.animation) {
                const Layer::Animation& animation = layer.animations[tile.animation - 1u];
                cell = animation.frames[static_cast<std::size_t>(now / animation.pace) % animation.frames.size()];
            }
            const double w = layer.tile_width, h = layer.tile_height;
            const draw::Part part{cell.first * w, cell.second * h, w, h};
            draw::Look look{tile.xflip ? -1.0 : 1.0, tile.yflip ? -1.0 : 1.0, 0, layer.colour, layer.alpha};
            double x = left + column * w, y = top + row * h;
            if (tile.turned) {  // Tiled's diagonal flip: a quarter turn and a mirror
                look.angle = 90;
                look.xscale = tile.yflip ? 1 : -1;
                look.yscale = tile.xflip ? -1 : 1;
                x += tile.xflip ? w : 0;
                y += tile.yflip ? h : 0;
            } else {
                x += tile.xflip ? w : 0;
                y += tile.yflip ? h : 0;
            }
            draw::sprite_part(tile.set, 0, part, x, y, look);
        }
}

void draw_picture(const Layer& layer, double left, double top) {
    const draw::Look look{layer.xscale, layer.yscale, 0, layer.colour, layer.alpha};
    const double w = draw::sprite_width(layer.picture) * layer.xscale, h = draw::sprite_height(layer.picture) * layer.yscale;
    if (w <= 0 || h <= 0) return;
    const View& view = current.view;
    const double x1 = layer.xrepeat ? left + std::floor((view.x - left) / w) * w : left;
    const double y1 = layer.yrepeat ? top + std::floor((view.y - top) / h) * h : top;
    const double x2 = layer.xrepeat ? view.x + view.width : x1 + 1, y2 = layer.yrepeat ? view.y + view.height : y1 + 1;
    for (double y = y1; y < y2; y += h)
        for (double x = x1; x < x2; x += w) draw::sprite(layer.picture, layer.frame, x, y, look);
}

void draw_layer(Layer& layer) {
    const draw::Keep keep;
    draw::state().shader = layer.shader;
    const double left = layer.x + current.view.x * (1 - layer.xparallax), top = layer.y + current.view.y * (1 - layer.yparallax);
    if (layer.picture) draw_picture(layer, left, top);
    else draw_tiles(layer, left, top);
}

struct Drawn {
    double depth;
    long order;  // at one depth the layers come first, then the instances as they were made
    Instance* it;
    Layer* layer;
};

std::vector<Drawn>& in_depth_order(std::uint32_t handlers) {
    static std::vector<Drawn> list;
    list.clear();
    long at = -static_cast<long>(current.layers.size());
    if (handlers & handler::draw)
        for (Layer& layer : current.layers) list.push_back({layer.depth, at++, nullptr, &layer});
    const std::uint32_t needed = handlers & handler::draw ? 0 : handlers;  // a picture is drawn without any handler
    World::phase(needed, [&](Instance& it) {
        if (needed ? it.visible : World::draws(it)) list.push_back({it.depth, it.created(), &it, nullptr});
    });
    const auto behind = [](const Drawn& a, const Drawn& b) { return a.depth > b.depth || (!(a.depth < b.depth) && a.order < b.order); };
    if (!std::is_sorted(list.begin(), list.end(), behind)) std::sort(list.begin(), list.end(), behind);
    return list;
}

void draw_all(std::uint32_t which, void (Instance::*handler)()) {
    const std::vector<Drawn> list = in_depth_order(which);
    for (const Drawn& drawn : list) {
        if (drawn.layer) {
            if (drawn.layer->visible) draw_layer(*drawn.layer);
        } else if (World::lives(*drawn.it) && drawn.it->visible) {
            space_turn(*drawn.it);
            (drawn.it->*handler)();
        }
    }
}

void draw_frame() {
    draw::begin_frame();
    draw::view(current.view.x, current.view.y, current.view.width, current.view.height);
    draw::clear(current.background);
    const std::size_t living = type_of<Instance>().members.size();
    draw_all(handler::draw, &Instance::draw);
    draw_all(handler::draw_end, &Instance::draw_end);
    draw::view(0, 0, draw::frame_width, draw::frame_height);
    draw_all(handler::draw_screen, &Instance::draw_screen);
    audio::end_frame();  // first: showing the picture waits for the display
    draw::end_frame();

    // Pictures move on after they were seen; what was made while drawing has not been seen yet.
    const std::vector<Instance*>& all = type_of<Instance>().members;
    for (std::size_t i = 0; i < living; i++)
        if (World::lives(*all[i])) World::animate(*all[i]);
    for (Layer& layer : current.layers) {
        layer.x += layer.hspeed;
        layer.y += layer.vspeed;
        layer.frame += layer.frame_speed;
    }
}

}  // namespace

// --- The frame -------------------------------------------------------------------------------------------------

long frame() { return now; }

std::vector<std::string> mistakes_in_maps() {
    std::vector<std::string> mistakes;
    for (const Room room : table) {
        try {
            check(read_room(entries.at(room.hash).file));
        } catch (const std::exception& wrong) {
            mistakes.push_back(wrong.what());
        }
    }
    return mistakes;
}

void run_frame() {
    now++;
    const auto call = [](std::uint32_t which, void (Instance::*handler)()) {
        World::phase(which, [handler](Instance& it) { (it.*handler)(); });
    };
    World::phase(0, World::remember_place);
    call(handler::begin_step, &Instance::begin_step);
    World::phase(handler::alarms, World::ring_alarms);
    call(handler::step, &Instance::step);
    World::phase(0, World::move);
    run_collisions();
    const View& seen = current.view;
    const Instance::Box view{seen.x, seen.y, seen.x + seen.width - 1, seen.y + seen.height - 1};
    World::phase(handler::outside_view, [&](Instance& it) { World::watch_view(it, view); });
    call(handler::end_step, &Instance::end_step);
    draw_frame();
    World::bury();
    if (next) change_room();
}

void end_game() { is_over = true; }
void restart_game() { wants_restart = true; }
bool ended() { return is_over; }
bool asked_to_restart() { return std::exchange(wants_restart, false); }

void clear() {
    const std::vector<Instance*> all = type_of<Instance>().members;
    for (Instance* it : all) World::destroy(*it, false);
    for (auto& [room, kept] : away)
        for (Instance* it : kept.instances) {
            World::put_back(*it, 0);
            World::destroy(*it, false);
        }
    World::bury();
    away.clear();
    current = RoomFile();
    here = next = Room();
}

int lost_accesses() {
    int sum = 0;
    for (const auto& [type, times] : lost) sum += times;
    return sum;
}

}  // namespace world

void detail::count_lost_access(const Type& type) {
    if (world::lost[type.name]++ == 0) note("frame {}: something uses an {} that is gone", world::now, type.name);
}
