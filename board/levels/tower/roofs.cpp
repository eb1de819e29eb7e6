// The roofs, with a sky that doesn't scroll.
#include "board/layers.hpp"
#include "board/levels/quiet.hpp"
#include "board/levels/remarks.hpp"
#include "board/levels/tower/ahead.hpp"
#include "board/levels/walks.hpp"
#include "board/props/door_wall.hpp"
#include "core/sounds.hpp"
#include "pictures/board.hpp"
#include "pictures/cast.hpp"
#include "show/bubbles.hpp"
#include "sounds/board.hpp"

// Draws a sky of two flat bands with a picture over them, and runs the roof screens in front of
// it. The sky stays at its own place on the map until obj_b3broof1 sets follow, and from then on
// it is drawn at the corner of the visible board. The scripted screens walk the pieces to a spot,
// with remarks on the way, and go on by lead_on once they stand there; the last one warps to
// another place on the map instead.
struct obj_b3b_skybg : Object<obj_b3b_skybg, obj_board_parent> {
    bool follow = false;  // it stands still behind the television's glass
    FIELDS(follow)

    obj_b3b_skybg() { depth = layer::board_sky; }  // behind the ground, which has holes up here
    void draw() override {
        const double left = follow ? board_tilex(0) : x, top = follow ? board_tiley(0) : y;
        // Declared before the first change of colour, so that the drawing state is put back when
        // draw() ends.
        const draw::Keep keep;
        draw::state().colour = rgb(43, 80, 136);
        // The far edges are part of the rectangle, hence the - 1 and the 63: the bands cover rows
        // 0 to 63 and 64 to 127 and neither overlap nor leave a gap.
        draw::rectangle(left, top, left + board::width - 1, top + 63);
        draw::state().colour = rgb(49, 53, 106);
        draw::rectangle(left, top + 64, left + board::width - 1, top + 127);
        draw::sprite(spr_enemy_rerozi_compiled, 0, left, top, {2, 2});
    }
};

struct obj_b3broof1 : Object<obj_b3broof1, AheadScreen> {
    void entered() override {
        Parent::entered();
        if (visit == 1) daroz->x = board_tilex(5.5);
        // The result is used without a test, so the map must hold a sky before this screen is
        // entered.
        the<obj_b3b_skybg>()->follow = true;
    }
    void shown() override { shut_way_back(spr_board_door_up, 2); }
    Sequence go_ahead() override {
        co_await set_out({11, 5, facing::right}, 19, {11, 5, facing::right});
        co_await stands_at(11, 5, 2, 2);
        lead_on(Shift::right);
    }
};

// On this screen the player steers Rova again, and there are no remarks.
struct obj_b3broof2 : Object<obj_b3broof2, QuietScreen> {
    Spot spot() const override { return {9, 3, facing::right}; }
};

struct obj_b3broof3 : Object<obj_b3broof3, AheadScreen> {
    Sequence go_ahead() override {
        remark("darud", {"Don't look down! It isn't finished!", "tower_dont_look"}, 58);
        co_await frames(19);
        co_await set_out({11, 1, facing::right}, 35, {11, 1, facing::right});
        co_await frames(5);
        remark("darud", {"We put an antenna on everything!", "tower_antennas"}, 80);
        co_await stands_at(11, 1, 2, 2);
        lead_on(Shift::right);
    }
};

struct obj_b3broof4 : Object<obj_b3broof4, AheadScreen> {
    Sequence go_ahead() override {
        remark("darud", {"There! The LAST door!#We ran out of WOOD!", "tower_last_door"}, 68);
        co_await frames(19);
        co_await set_out({7.5, 5, facing::up}, 25, {6.5, 5, facing::right});
        co_await frames(25);
        // said() is awaited, unlike remark(), so the walk up doesn't begin before it is done.
        co_await said("darud", {"Behind it waits... GLASS!", "tower_glass"}, 80);
        // The 7 recorded frames fit into the 10 that are awaited below, so the steps are over
        // before the warp.
        scr_play_recording("rova", walk_of("up 7"));
        destroy_all<obj_couchwriter>();
        co_await frames(10);
        snd_play(snd_board_stairs);
        scr_quickwarp(128, 1600, 304, 1760);  // on the map: before the glass
    }
};
