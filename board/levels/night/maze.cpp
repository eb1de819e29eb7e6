// A maze of one crossing, again and again: up, up, left, right, right, down, right leads out. The deer doesn't follow Rova into a wrong way, but
// stays and looks in the right direction. With each right way in a row the television grows brighter, and a higher note sounds.
// Each way off the crossing ends on a copy of it, from which Rova is warped back unnoticed.
#include "board/camera.hpp"
#include "board/controller.hpp"
#include "board/enemies/deer.hpp"
#include "board/enemies/spawner.hpp"
#include "board/layers.hpp"
#include "board/night/night_room.hpp"
#include "board/props/door_wall.hpp"
#include "board/screen_event.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "pictures/board.hpp"
#include "pictures/shapes.hpp"
#include "sounds/board_places.hpp"

namespace {

enum Way { up, down, left, right };
constexpr Way ways_out[] = {up, up, left, right, right, down, right};  // the right way for each state
constexpr int solved = std::size(ways_out);
constexpr std::string_view no_deer_here = "dontfollow";
constexpr int looks[] = {facing::up, facing::down, facing::left, facing::right};  // by Way
constexpr Colour far_from_exit = rgb(20, 70, 130), close_to_exit = rgb(190, 225, 255);

// On the map
constexpr draw::Point crossing{3584, 1344}, mouth{1280, 1344}, behind_exit{3968, 1088};

struct Ditch {  // its doorway's cells
    double column, row, width, height;
};
constexpr Ditch doorways[] = {{5, 0, 2, 2}, {5, 6, 2, 2}, {0, 3, 4, 2}, {8, 3, 4, 2}};  // by Way

}  // namespace

// --- The crossing ----------------------------------------------------------------------------------------------------------------------

struct obj_b2d_centertrigger : Object<obj_b2d_centertrigger, obj_board_parent> {
    obj_b2d_centertrigger() {
        mask = shape_cell;
        visible = false;
    }
};

struct obj_b2d_mazemanager : Object<obj_b2d_mazemanager, obj_board_event> {
    int board_2_maze_state = 0;  // right ways in a row
    FIELDS(board_2_maze_state)

    void shown() override {
        if (has_asked) return let_deer_look();
        if (board_2_maze_state == solved || !touching<obj_b2d_centertrigger>(*rova)) return;
        has_asked = true;
        for (int way = 0; way < 4; way++)
            if (way != ways_out[board_2_maze_state]) forbid(doorways[way]);
    }
    void left() override {
        has_asked = false;
        for (obj_board_trigger& area : each<obj_board_trigger>())
            if (area.extflag == no_deer_here) area.destroy();
    }

private:
    bool has_asked = false;

    void let_deer_look() const {
        const Ref<obj_board_enemy_deer> deer = the<obj_board_enemy_deer>();
        if (deer && touching<obj_board_trigger>(*rova)) deer->turn(looks[ways_out[board_2_maze_state]]);
    }
    static void forbid(const Ditch& doorway) {
        const Ref<obj_board_trigger> area = instance_create_board<obj_board_trigger>(doorway.column, doorway.row);
        area->xscale = doorway.width, area->yscale = doorway.height;
        area->extflag = no_deer_here;
    }
};

namespace {

// --- Its copies ------------------------------------------------------------------------------------------------------------------------------

int next_state(int state, Way taken) {
    if (state == solved && taken == right) return solved;  // Rova had turned round behind the maze
    return state < solved && taken == ways_out[state] ? state + 1 : 0;
}

void tell_how_far(int state) {
    the<obj_gameshow_swordroute>()->ease_glow(merge_colour(far_from_exit, close_to_exit, static_cast<double>(state) / solved), 16);
    if (state > 0) snd_play(snd_board_chime, 0.4, std::pow(2, (state - 12) / 12.0));
}

void lead_back(Way taken) {
    const obj_mainchara_board& rova = *the<obj_board_controller>()->rova_object;
    const double dx = rova.x - board_tilex(0), dy = rova.y - board_tiley(0);
    const double right_edge = board::width - board::cell, lower_edge = board::height - board::cell;
    const auto go = [](draw::Point screen, double x, double y) { scr_board_instawarp(screen.x, screen.y, screen.x + x, screen.y + y); };
    // The screen behind the maze is beside the upper copy. If Rova turns round there, he comes in from the right.
    const Ref<obj_b2d_mazemanager> maze = the<obj_b2d_mazemanager>();
    if (!maze) return;  // Rova has got up while the board scrolled
    if (taken == up && maze->board_2_maze_state == solved && dy < lower_edge - board::cell) return go(crossing, right_edge, dy);
    const int state = maze->board_2_maze_state = next_state(maze->board_2_maze_state, taken);
    tell_how_far(state);
    if (taken == up) go(crossing, dx, lower_edge);
    else if (taken == down) go(crossing, dx, 0);
    else if (taken == left) go(state == 0 ? mouth : crossing, right_edge, dy);
    else go(state == solved ? behind_exit : crossing, 0, dy);
}

void lead_in() {
    const obj_mainchara_board& rova = *the<obj_board_controller>()->rova_object;
    scr_board_instawarp(crossing.x, crossing.y, crossing.x, crossing.y + rova.y - board_tiley(0));
}

// Its spawners' types. They act when the screen has come to rest.
const Spawns way_back{19, [](obj_board_enemy_spawner& from) {
                          static constexpr int to_maze = 6, first_way_back = 7;
                          const int type = from.type;
                          scr_script_delayed(from, 1, [type] {
                              if (type == to_maze) lead_in();
                              else lead_back(static_cast<Way>(type - first_way_back));
                          });
                          return Handle{};
                      }};

}  // namespace

// --- The water in its ditches: twice it moves beside the right way -----------------------------------------------------------------------------

struct MazeWater : Object<MazeWater, obj_board_parent> {
    MazeWater() {
        sprite = spr_board_shallowwater;
        frame_speed = 0.05;
        depth = layer::board_marks;
    }
    void step() override {
        if (const Ref<obj_b2d_mazemanager> maze = the<obj_b2d_mazemanager>()) visible = flows(maze->board_2_maze_state);
    }

protected:
    virtual bool flows(int /*state*/) const { return true; }
};
struct obj_board_mazewater1 : Object<obj_board_mazewater1, MazeWater> {
    bool flows(int state) const override { return state == 6; }
};
struct obj_board_mazewater2 : Object<obj_board_mazewater2, MazeWater> {
    bool flows(int state) const override { return state == 2; }
};
struct obj_board_mazewater3 : Object<obj_board_mazewater3, MazeWater> {
    bool flows(int state) const override { return state != 2; }
};
struct obj_board_mazewater5 : Object<obj_board_mazewater5, MazeWater> {};

// --- Behind it ------------------------------------------------------------------------------------------------------------------------------------

struct obj_b2d_mazeescape : Object<obj_b2d_mazeescape, obj_board_event> {
    void shown() override {
        if (con != 0 || rova->x <= board_tilex(2)) return;
        con = 1;
        mus_fade(global::currentsong[1], 30);
        shut_doorway({{0, 3}, {0, 4}}, spr_board_door_left_glacier);
    }
};
