// A maze of twelve television walls. Four of them ask questions; two show a frozen picture and have a door.
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "flags/far_halls.hpp"
#include "flags/plot.hpp"
#include "gfx/markers.hpp"
#include "overworld/scenery/solids.hpp"
#include "pictures/halls.hpp"
#include "show/floor_quiz/floor_quiz.hpp"
#include "show/tv_walls/treasure_wall.hpp"

namespace {

// Builds the maze once, in create(), from lists of wall corners: plain walls, quizzes, walls with
// a secret door, and then arrows on the floor. Plain walls and those with a door are made and
// arranged by put_wall(), while each quiz is set up through its own controller. The plot decides
// whether the first door is there or blocked.
constexpr int sets_across = 6, sets_down = 3;

constexpr draw::Point plain_walls[] = {{320, 80}, {1680, 80}, {2360, 200}, {1000, 560}, {1680, 440}, {1000, 920}};
constexpr draw::Point quizzes[] = {{1000, 200}, {1680, 800}, {2360, 560}, {320, 440}};
constexpr draw::Point to_the_prizes{320, 800}, to_two_statues{2360, 920};
constexpr draw::Point arrows[] = {{256, 734}, {912, 854}, {1592, 734}, {2272, 854}, {2852, 854}};  // mark the way, because all walls look alike
constexpr double doorway_x = 240, doorway_y = 160;                                                 // from the wall's corner

}  // namespace

struct obj_room_teevie_maze_quiz : Object<obj_room_teevie_maze_quiz> {
    void create() override {
        visible = false;
        for (const draw::Point& it : plain_walls) put_wall<obj_dw_teevie_tv_screens>(it);
        // A quiz and its flag belong together by their place in the list, so a new order would
        // give the walls each other's flags.
        for (int i = 0; i < 4; i++) put_quiz(quizzes[i], flag_maze_quizzes + i);
        // From knight_fights on, a plain wall with a block stands here instead.
        if (global::plot < plot::knight_fights) put_door(to_the_prizes, flag_maze_doors + 0, obj_dw_teevie_tv_screens_treasure::whale);
        else wall_up(to_the_prizes);
        put_door(to_two_statues, flag_maze_doors + 1, obj_dw_teevie_tv_screens_treasure::bud);
        for (const draw::Point& it : arrows) scr_dark_marker_depth(it.x, it.y, layer::wall, spr_floor_arrow)->frame_speed = 0.1;  // goes dark during a quiz
    }

private:
    // Works for both types of wall, and returns the wall because put_door() still has to set its
    // secret.
    template <class Wall>
    static Ref<Wall> put_wall(draw::Point at) {
        const Ref<Wall> wall = make<Wall>(at.x, at.y);
        wall->arrange(sets_across, sets_down, layer::backdrop);
        return wall;
    }
    static void put_quiz(draw::Point at, Flag flag) {
        const Ref<obj_dw_ch3_teevie_quiz_controller> quiz = make<obj_dw_ch3_teevie_quiz_controller>();
        quiz->depth = layer::backdrop;
        quiz->hurried = true;
        quiz->put("C", at.x, at.y, flag.number);
    }
    static void put_door(draw::Point at, Flag flag, int frozen) { put_wall<obj_dw_teevie_tv_screens_treasure>(at)->set_secret(flag.number, frozen); }
    static void wall_up(draw::Point at) {
        put_wall<obj_dw_teevie_tv_screens>(at);
        // The block stands where the doorway would be: for the corner (320, 800) that is (560,
        // 960).
        scr_size(make<obj_solidblocksized>(at.x + doorway_x, at.y + doorway_y), 2, 2);
    }
};
