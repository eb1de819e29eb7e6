// Searches all rooms for corners that the player can get into but not out of: past the edge of a desk, for example, and only when running.
#include <doctest/doctest.h>

#include <filesystem>
#include <map>
#include <set>

#include "core/controls.hpp"
#include "core/globals.hpp"
#include "flags/plot.hpp"
#include "overworld/doors/room_ids.hpp"
#include "overworld/scenery/solids.hpp"
#include "overworld/walking/player.hpp"
#include "tests/game.hpp"

struct obj_entrance;

namespace {

constexpr int until_all_stand = 5;  // frames
constexpr int longest_step = 9;     // pixels per frame

struct Place {  // of Rova
    int x, y;
    auto operator<=>(const Place&) const = default;
};

// The places in this room where Rova can stand. The game nudges the feet into every opening, even one of a single pixel, so Rova
// can't be trapped within connected places.
class Floor {
public:
    Floor() {
        int size = 1;
        while (size < std::max(width, height)) size *= 2;
        look_for_walls(0, 0, size);
    }

    // Marks all places that are connected with the place of `from`.
    void explore(const Instance& from) {
        for (std::vector<Place> next{{static_cast<int>(from.x), static_cast<int>(from.y)}}; !next.empty();) {
            const auto [x, y] = next.back();
            next.pop_back();
            if (!is_free({x, y})) {
                edge.push_back({x, y});
                continue;
            }
            for (const Place to : {Place{x + 1, y}, {x - 1, y}, {x, y + 1}, {x, y - 1}})
                if (char* const place = find(to); place && !(*place & seen)) *place |= seen, next.push_back(to);
        }
    }

    // Returns the unconnected places that a step could reach past the corner of a wall.
    std::set<Place> islands() {
        std::set<Place> found;
        spread(edge, [&](Place at) { return !(*find(at) & seen) && found.insert(at).second; });
        return found;
    }

    // Flood fill with steps of up to `longest_step`. Calls `goes_on` for each free place and continues from those for which it returns true.
    void spread(std::vector<Place> next, const auto& goes_on) {
        while (!next.empty()) {
            const Place at = next.back();
            next.pop_back();
            for (int y = at.y - longest_step; y <= at.y + longest_step; y++)
                for (int x = at.x - longest_step; x <= at.x + longest_step; x++)
                    if (is_free({x, y}) && goes_on(Place{x, y})) next.push_back({x, y});
        }
    }

private:
    enum : char { free = 1, seen = 2 };

    const Instance::Box feet = the<obj_mainchara>()->box_at(0, 0);
    const int left = static_cast<int>(feet.left), top = static_cast<int>(feet.top);
    const int width = static_cast<int>(world::room_width() - feet.right) + left + 1, height = static_cast<int>(world::room_height() - feet.bottom) + top + 1;
    std::vector<char> places = std::vector<char>(static_cast<std::size_t>(width * height));  // indexed by the feet's upper left corner
    std::vector<Place> edge;

    // Starts with large squares: if there is no wall near, or if the feet would touch the same wall everywhere, not every place needs its own query.
    void look_for_walls(int x, int y, int size) {
        if (x >= width || y >= height) return;
        const int last = size - 1, half = size / 2;
        const double right = x + feet.right - left, bottom = y + feet.bottom - top;
        if (!in_rectangle<obj_solidblock>(x, y, right + last, bottom + last)) {
            for (int row = y; row < std::min(y + size, height); row++)
                std::fill_n(&places[static_cast<std::size_t>(row * width + x)], std::min(size, width - x), free);
        } else if (size > 1 && (y + last > bottom || !in_rectangle<obj_solidblock>(x + last, y + last, right, bottom))) {
            for (const int dy : {0, half})
                for (const int dx : {0, half}) look_for_walls(x + dx, y + dy, half);
        }
    }
    char* find(Place at) {
        const int x = at.x + left, y = at.y + top;
        return x >= 0 && y >= 0 && x < width && y < height ? &places[static_cast<std::size_t>(y * width + x)] : nullptr;
    }
    bool is_free(Place at) {
        const char* const place = find(at);
        return place && *place & free;
    }
};

struct Way {
    std::string_view keys;
    std::size_t first_button, second_button;
};
constexpr Way ways[] = {{"down", 0, 0},         {"right", 1, 1},      {"up", 2, 2},        {"left", 3, 3},  // as `button` numbers them
                        {"down + right", 0, 1}, {"right + up", 1, 2}, {"up + left", 2, 3}, {"left + down", 3, 0}};
constexpr int walking = -1, paces[] = {walking, 0, 11, 61};  // frames of running: the longer the run, the faster the steps

// Returns Rova's place after one frame.
Place step(Place from, const Way& way, int pace) {
    obj_mainchara& rova = *the<obj_mainchara>();
    rova.x = from.x, rova.y = from.y;
    rova.runtimer = std::max(0, pace);
    rova.twobuffer = -1;
    global::interact = 0;
    global::facing = static_cast<int>(way.first_button);
    global::input_held = {};
    global::input_held[way.first_button] = global::input_held[way.second_button] = 1;
    global::input_held[button::cancel] = pace != walking;
    rova.step();
    return {static_cast<int>(rova.x), static_cast<int>(rova.y)};
}

constexpr const char* play_into_corner = R"(the player can't leave the corner at {}, {}. This play shows it:
room {} with darkzone = {}, plot = {}
wait {}
set obj_mainchara.x = {}
set obj_mainchara.y = {}
set obj_mainchara.runtimer = {}
hold {}{} 1
wait 30
picture corner.png)";

void look_for_corners(Floor& floor) {
    std::map<Place, std::vector<Place>> corners;  // each with the places that a step leads to
    for (const Place at : floor.islands())
        for (const Way& way : ways) corners[at].push_back(step(at, way, walking));
    const auto leads_out = [&](const auto& corner) { return std::ranges::any_of(corner.second, [&](Place to) { return !corners.contains(to); }); };
    while (std::erase_if(corners, leads_out) > 0) continue;

    std::set<Place> beside;
    for (const auto& [corner, steps] : corners)
        floor.spread({corner}, [&](Place at) {
            if (!corners.contains(at)) beside.insert(at);
            return false;
        });
    for (const int pace : paces)
        for (const Place from : beside)
            for (const Way& way : ways) {
                const Place to = step(from, way, pace);
                if (!corners.contains(to)) continue;
                FAIL_CHECK(fmt::format(play_into_corner, to.x, to.y, world::room_name(world::room()), global::darkzone, global::plot, until_all_stand, from.x,
                                       from.y, std::max(0, pace), way.keys, pace == walking ? "" : " + cancel"));
                floor.spread({to}, [&](Place at) { return corners.erase(at) > 0; });  // reports each corner only once
            }
}

}  // namespace

TEST_CASE("a player who runs into a corner can walk out of it again") {
    const Game game;
    for (const Room room : world::rooms()) {
        const std::string name = world::room_name(room);
        CAPTURE(name);
        if (!std::filesystem::exists("assets/rooms/" + name + ".tmj")) continue;  // a grey room or a board
        game.begin();
        global::darkzone = room_is_light.of(room) > 0 ? 0 : 1;
        global::plot = plot::in_the_west;
        world::go_to(room);
        for (int i = 0; i < until_all_stand; i++) world::run_frame();
        const Ref<obj_mainchara> rova = the<obj_mainchara>();
        if (!rova) continue;
        Floor floor;
        floor.explore(*rova);
        for (const Instance* entrance : type_of<obj_entrance>().members) floor.explore(*entrance);
        look_for_corners(floor);
    }
}
