// The wood at the end of the first night. When Rova enters its thicket, he is back where he came in, and trees have grown behind him. After the fourth
// time the ice key is there. A higher bell and more snow on the trees tell each time that this is the right way. The snow comes from the north, where he
// should go.
#include "board/camera.hpp"
#include "board/layers.hpp"
#include "board/levels/night/ice_key.hpp"
#include "board/piece.hpp"
#include "board/props/plants.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "engine/chance.hpp"
#include "flags/night.hpp"
#include "flags/show.hpp"
#include "pictures/first_night.hpp"
#include "pictures/shapes.hpp"
#include "rooms/board_swords.hpp"
#include "sounds/first_night.hpp"

namespace {

constexpr int rounds = 4;
constexpr double pitches[rounds] = {1, 1.122, 1.189, 1.498};  // each round is higher, along a minor scale
constexpr double arrival_x = 1280, arrival_y = 1088;          // the screen's corner on the map of the wood

void cover_with_snow(obj_board_tree& tree, int round) {
    constexpr int rows_a_round = 2;
    const auto cell_of_its_screen = [](double from_corner, int cells) { return (std::lround(from_corner / board::cell) % cells + cells) % cells; };
    const auto column = cell_of_its_screen(tree.x - board_tilex(0), board::columns), row = cell_of_its_screen(tree.y - board_tiley(0), board::rows);
    const int drift = (column * column + row) % 3 == 0;
    if (row < rows_a_round * round - 1 + drift) tree.sprite = spr_board_tree_snowed;
}

void grow_wood(double left, double top, int round) {
    for (int column = 0; column < board::columns; column++)
        for (int row = 0; row < board::rows; row++) {
            const double x = left + column * board::cell, y = top + row * board::cell;
            if (at_point<obj_board_tree>(x + 16, y + 16)) continue;
            const Ref<obj_board_tree> tree = make<obj_board_tree>(x, y);
            tree->active = true;
            cover_with_snow(*tree, round);
        }
    scr_board_gridreset();
}

// Snow over the whole wood, thicker with each round.
struct Snowfall : Object<Snowfall, obj_board_parent> {
    static constexpr int flakes_a_round = 24, flake = 6;  // pixels
    static constexpr double mist_a_round = 0.08;
    int round = 0;

    Snowfall() { depth = layer::board_front + 2; }
    void step() override { timer++; }
    void draw() override {
        constexpr int width = board::columns * board::cell, height = board::rows * board::cell;
        const draw::Keep keep;
        draw::state().colour = colour::white;
        draw::state().alpha = mist_a_round * round;
        draw::rectangle(board_tilex(0), board_tiley(0), board_tilex(board::columns) - 1, board_tiley(board::rows) - 1);
        draw::state().alpha = 1;
        for (int i = 0; i < flakes_a_round * round; i++) {
            const int fallen = 155 * i + timer * (1 + i % 2), drift = static_cast<int>(std::lround(12 * std::sin((timer + 40 * i) / 25.0)));
            const double left = scr_even(board_tilex(0) + (157 * i + drift + width) % (width - flake)),
                         top = scr_even(board_tiley(0) + fallen % (height - flake));
            draw::rectangle(left, top, left + flake - 1, top + flake - 1);
        }
    }

private:
    int timer = 0;
};

// Carries Rova's sword, health and facing through the thicket, and removes trees from his place.
struct obj_board_swordroute_treehelper : Object<obj_board_swordroute_treehelper> {
    int swordlv = 4, myhealth = 12, maxhealth = 12, facing = facing::up;

    obj_board_swordroute_treehelper() {
        persistent = true;
        visible = false;
    }
    void room_start() override {
        if (world::room() != room_board_1_sword_trees || arrived) return destroy();
        arrived = true;
        const Ref<obj_mainchara_board> rova = the<obj_mainchara_board>();
        rova->sword = true;
        rova->swordlv = swordlv;
        rova->myhealth = myhealth, rova->maxhealth = maxhealth;
        rova->facing = facing;
    }
    void end_step() override {
        if (arrived && !std::exchange(has_grown, true)) {
            const int round = static_cast<int>(global::flag[flag_rounds_in_the_wood]);
            for (obj_board_tree& tree : each<obj_board_tree>()) cover_with_snow(tree, round);
            make<Snowfall>()->round = round;
            grow_wood(board_tilex(0), board_tiley(0), round);
        }
        for (const obj_mainchara_board& piece : each<obj_mainchara_board>())
            for (const Ref<obj_board_tree>& tree : all_touching<obj_board_tree>(piece)) tree->destroy();
    }

private:
    bool arrived = false, has_grown = false;
};

}  // namespace

// The thicket: a whole screen.
struct obj_board_swordroute_treeteleportroom : Object<obj_board_swordroute_treeteleportroom, obj_board_parent> {
    obj_board_swordroute_treeteleportroom() {
        mask = shape_cell;
        xscale = board::columns, yscale = board::rows;
        visible = false;
    }

    void step() override {
        const bool is_last = global::flag[flag_rounds_in_the_wood] >= rounds && global::flag[flag_sword_route] < night_is::over;
        if (!std::exchange(has_begun, true) && is_last)
            make<obj_board_swordroute_icekey>(x + board::cell * chance::whole(4, 5), y + board::cell * chance::whole(2, 3));
        if (has_led || global::flag[flag_rounds_in_the_wood] >= rounds || !board_idle()) return;
        if (const Ref<obj_mainchara_board> rova = touching<obj_mainchara_board>(*this)) lead_round(*rova);
    }

    // Lets the thicket grow before it is seen, except on the cell where Rova will stand.
    void screen_left() override {
        const Ref<obj_mainchara_board> rova = board_piece("rova");
        const Ref<obj_board_camera> camera = the<obj_board_camera>();
        if (!rova || camera->shift == Shift::warp) return;
        constexpr draw::Point ahead[] = {{0, 0}, {board::cell, 0}, {-board::cell, 0}, {0, -board::cell}, {0, board::cell}};  // by Shift
        const auto [dx, dy] = ahead[static_cast<int>(camera->shift)];
        if (!touches_rectangle(*this, rova->x + dx, rova->y + dy, rova->x + dx + board::cell - 1, rova->y + dy + board::cell - 1)) return;
        grow_wood(x, y, std::min(static_cast<int>(global::flag[flag_rounds_in_the_wood]) + 1, rounds));
        for (obj_board_tree& tree : each<obj_board_tree>())
            if (std::abs(tree.x - rova->x - dx) < board::cell && std::abs(tree.y - rova->y - dy) < board::cell) tree.destroy();
    }

private:
    bool has_begun = false, has_led = false;

    void lead_round(const obj_mainchara_board& rova) {
        has_led = true;
        global::flag[flag_rounds_in_the_wood] += 1;
        snd_play(snd_night_bell, 1, nearest_entry(pitches, global::flag[flag_rounds_in_the_wood] - 1));
        const Ref<obj_board_swordroute_treehelper> helper = make<obj_board_swordroute_treehelper>();
        helper->swordlv = rova.swordlv;
        helper->myhealth = rova.myhealth, helper->maxhealth = rova.maxhealth;
        helper->facing = rova.facing;
        const auto [left, top] = board::corner();
        scr_board_instawarp(arrival_x, arrival_y, arrival_x + rova.x - left, arrival_y + rova.y - top, "none", room_board_1_sword_trees);
    }
};
