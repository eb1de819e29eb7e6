/*
 * Keeps the list of rooms, runs the frames and changes from one room to the next. open() fills the
 * list. go_to() and restart_room() only store a request in `next`; run_frame() carries it out as
 * its last step, through change_room(), leave() and enter(). `current` holds the contents of the
 * room `here`. When a persistent room is left, it moves into `away` together with its instances,
 * and enter() takes it back from there; other rooms are built from their file.
 */
#include "world.hpp"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <map>

#include "draw_room.hpp"
#include "fact.hpp"
#include "named.hpp"
#include "placing.hpp"
#include "roster.hpp"
#include "sound.hpp"
#include "space.hpp"

namespace world {

namespace {

struct Entry {  // a row of the room table
    std::string name, file;
    std::vector<std::pair<std::string, Value>> properties;
};

// These instances are lifted out of the roster, so clear() has to go through them separately.
struct Away {  // a persistent room while the player is elsewhere
    std::vector<Instance*> instances;
    RoomFile room;
    long left_in_frame = 0;
};

std::string folder;
std::vector<Room> table;
std::map<std::uint32_t, Entry> entries;
Room refused;

RoomFile current;
// `next` is none unless a change is requested.
Room here, next;
bool starts_over = false;  // discards the room's state, even if it is persistent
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
    // Only the first entry of a name counts, so a room that is in both the table and the folder is
    // listed once, at its place in the table.
    const auto add = [](const std::string& name) {
        const Room room{std::string_view(name)};
        if (entries.emplace(room.hash, Entry{name, folder + name + ".tmj", {}}).second) table.push_back(room);
        return room;
    };
    // The table gives the rooms' order, and properties that can be read without opening the rooms' files.
    std::ifstream rows(folder + "rooms.tsv");
    std::vector<std::string> columns;
    for (std::string line; std::getline(rows, line);) {
        std::vector<std::string> cells;
        // With <=, a tab at the end of the line still gives a last, empty cell.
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
            // An empty cell sets no property, so room_property() falls back to its `otherwise`.
            if (cells[i].empty()) continue;
            char* end = nullptr;
            const double number = std::strtod(cells[i].c_str(), &end);
            // A known name goes first, then a number, if strtod() used up the whole cell: 12
            // becomes a number, but 12a a text.
            if (const std::optional<double> known = named::find(cells[i])) entry.properties.emplace_back(columns[i], *known);
            else entry.properties.emplace_back(columns[i], *end ? Value(cells[i]) : Value(number));
        }
    }
    std::vector<std::string> files;
    if (std::filesystem::is_directory(folder))
        for (const auto& file : std::filesystem::directory_iterator(folder))
            if (file.path().extension() == ".tmj") files.push_back(file.path().stem().string());
    // A directory is listed in no certain order. Rooms that the table lacks follow it, sorted by
    // name.
    std::sort(files.begin(), files.end());
    for (const std::string& name : files) add(name);
}

Room room_named(std::string_view name) {
    const Room room{name};
    return entries.contains(room.hash) ? room : Room();
}

const std::string& room_file(Room room) { return entries.at(room.hash).file; }

std::string room_name(Room room) {
    const auto found = entries.find(room.hash);
    return found == entries.end() ? "" : found->second.name;
}

const std::vector<Room>& rooms() { return table; }

Room refused_room() { return refused; }
// An unknown room is refused at once and leaves `next` as it was. A file that can't be read is
// noticed only in change_room().
void go_to(Room room) {
    refused = Room();
    if (!entries.contains(room.hash)) {
        refused = room;
        return note("there is no room {}; staying in {}", name_of(room.hash), room_name(here));
    }
    next = room;
    starts_over = false;
}

void restart_room() {
    next = here;
    // Makes leave() destroy the room's instances even if the room is persistent, so that enter()
    // finds nothing in `away` and builds the room from its file. It stays set until the next
    // go_to().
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

// The file of the current room goes before the table. With an `otherwise` of 0, a 5 in the file is
// returned, while a 0 or nothing there leaves the answer to the table.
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
    // A replaced layer keeps its place in the order, and a deque doesn't move its elements when
    // one is added at the end, so references to layers still work. Layers without a name are
    // always added.
    Layer* const before = made.name.empty() ? nullptr : layer(made.name);
    return before ? *before = std::move(made) : current.layers.emplace_back(std::move(made));
}

std::vector<std::string> mistakes_in(Room room) {
    std::vector<std::string> mistakes;
    for (const auto& [name, value] : entries.at(room.hash).properties)
        if (const std::string wrong = facts::mistake(name, value); !wrong.empty()) mistakes.push_back(fmt::format("{}.rules: {}", room_name(room), wrong));
    const Room before = std::exchange(here, room);  // instances may read facts of the current room
    try {
        const RoomFile file = read_room(room_file(room));
        for (const Placement& placed : file.placements)
            for (const auto& [name, value] : placed.fields)
                if (facts::is_missing_song(text_of(value)))
                    mistakes.push_back(fmt::format("{}: {}: '{}' is {}, which doesn't exist", file.name, placed.type, name, text_of(value)));
        check(file);
    } catch (const std::exception& wrong) {
        mistakes.push_back(wrong.what());
    }
    here = before;
    return mistakes;
}

namespace {

void leave() {
    Roster::phase(0, [](Instance& it) {
        space_begin_handler(it);
        it.room_end();
    });
    // A copy, so that the loops don't depend on what lift_out() and destroy() do to the list of
    // members.
    const std::vector<Instance*> all = type_of<Instance>().members;
    for (Instance* it : all)
        if (it->persistent) it->stop_following();  // the path belongs to this room
    if (current.persistent && !starts_over) {
        Away& kept = away[here.hash];
        for (Instance* it : all) {
            // Persistent instances stay in the roster and come along to the next room.
            if (it->persistent || it->gone()) continue;
            Roster::lift_out(*it);
            kept.instances.push_back(it);
        }
        kept.room = std::move(current);
        kept.left_in_frame = now;
    } else {
        for (Instance* it : all)
            if (!it->persistent) Roster::destroy(*it, false);
    }
    Roster::bury();
}

void enter(Room room, RoomFile file) {
    here = room;
    current = std::move(file);
    if (const auto kept = away.find(room.hash); kept != away.end()) {
        current = std::move(kept->second.room);
        // The file that was just read is dropped in favour of the kept state. For a room left in
        // frame 100 and entered in frame 250, put_back() gets 150.
        for (Instance* it : kept->second.instances) Roster::put_back(*it, now - kept->second.left_in_frame);
        away.erase(kept);
    } else {
        // All are made and placed before the first one starts, so that a create() can already find
        // the others.
        std::vector<Instance*> placed;
        for (const Placement& placement : current.placements) {
            Instance& it = Roster::make(*Type::named(placement.type), placement.x, placement.y);
            place(it, current, placement);
            placed.push_back(&it);
        }
        for (Instance* it : placed) {
            if (it->gone()) continue;  // destroyed by another instance's create()
            space_begin_handler(*it);
            Roster::start(*it);
        }
    }
    Roster::phase(0, [](Instance& it) {
        space_begin_handler(it);
        it.room_start();
    });
}

void change_room() {
    const Room room = next;
    // Emptied first, so that a handler called by leave() or enter() can request another change.
    // That one is carried out at the end of the next frame.
    next = Room();
    try {
        // Read and checked before leave(): if this throws, the old room is still complete and the
        // game goes on in it.
        RoomFile file = read_room(room_file(room));
        check(file);
        leave();
        enter(room, std::move(file));
    } catch (const std::exception& wrong) {
        refused = room;
        note("can't enter {}: {}", room_name(room), wrong.what());
    }
}

}  // namespace

// --- The frame -------------------------------------------------------------------------------------------------

long frame() { return now; }

void run_frame() {
    now++;
    const auto call = [](std::uint32_t which, void (Instance::*handler)()) { Roster::phase(which, [handler](Instance& it) { (it.*handler)(); }); };
    Roster::phase(0, Roster::remember_place);
    call(handler::begin_step, &Instance::begin_step);
    Roster::phase(handler::alarms, Roster::ring_alarms);
    call(handler::step, &Instance::step);
    // Behind step(), so that what it changes counts in this frame, and ahead of the collisions,
    // which need the new places.
    Roster::phase(0, Roster::move);
    run_collisions();
    const View& view = current.view;
    // The edges are the last pixels inside: a view at 0 with a width of 640 ends at 639.
    const Instance::Box view_box{view.x, view.y, view.x + view.width - 1, view.y + view.height - 1};
    Roster::phase(handler::outside_view, [&](Instance& it) { Roster::watch_view(it, view_box); });
    call(handler::end_step, &Instance::end_step);
    draw_room(current);
    Roster::bury();
    if (next) change_room();
}

void end_game() { is_over = true; }
void restart_game() { wants_restart = true; }
bool ended() { return is_over; }
// Asking takes the request back, so each is reported once.
bool asked_to_restart() { return std::exchange(wants_restart, false); }

void clear() {
    const std::vector<Instance*> all = type_of<Instance>().members;
    for (Instance* it : all) Roster::destroy(*it, false);
    for (auto& [room, kept] : away)
        for (Instance* it : kept.instances) {
            // Back into the roster first, so that these are destroyed in the same way as the
            // others.
            Roster::put_back(*it, 0);
            Roster::destroy(*it, false);
        }
    Roster::bury();
    audio::stop_all();
    away.clear();
    current = RoomFile();
    // The list of rooms stays, so go_to() works again without another open().
    here = next = Room();
}

int lost_accesses() {
    int sum = 0;
    for (const auto& [type, times] : lost) sum += times;
    return sum;
}

}  // namespace world

void detail::count_lost_access(const Type& type) {
    // Only the first case of each type is noted, as the same mistake may recur in every frame. The
    // others are just counted.
    if (world::lost[type.name]++ == 0) note("frame {}: something uses an {} that is gone", world::now, type.name);
}
