// The old console in the dark room. With a controller it can be switched on: then Rova sits down, and the board of this night begins.
#include "board/night/console.hpp"

#include "board/night/night_room.hpp"
#include "board/night/television.hpp"
#include "board/piece.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "core/until.hpp"
#include "flags/night.hpp"
#include "flags/overworld.hpp"
#include "flags/plot.hpp"
#include "flags/show.hpp"
#include "flags/studio.hpp"
#include "flags/temporary.hpp"
#include "gfx/glints.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/walking/player.hpp"
#include "party/keyitems.hpp"
#include "pictures/heroes.hpp"
#include "pictures/shapes.hpp"
#include "rooms/board_swords.hpp"
#include "show/console_starter.hpp"
#include "sounds/console.hpp"
#include "text/messages.hpp"
#include "text/talk.hpp"

namespace {

constexpr double door_x = 576, before_console_x = 300, before_console_y = 298;
constexpr double pace = 2;  // pixels per frame
// Yes comes first and is choice 0, the value play() goes on with.
const Talk offer = {"night_console", {"* (Looks like a game console.)", "* (Play it?)"}, {"#Yes", "#No"}};

// Includes from and excludes to, so two spans that share a border don't overlap.
bool is_between(double plot, int from, int to) { return plot >= from && plot < to; }

}  // namespace

// The first test closes the console whatever the plot says. After that, each of the two spans of
// the plot has its own route value for a board that is done: over in the first, over_again in the
// second. Outside both spans the console stays open, so a further stage that can be finished needs
// its own line here.
bool plays_tonight() {
    const Number route = global::flag[flag_sword_route];
    if (route >= night_is::won || global::flag[flag_ice_door_without_key] == 1) return false;
    if (is_between(global::plot, plot::rested, plot::island_open)) return route != night_is::over;
    if (is_between(global::plot, plot::had_enough, plot::third_board)) return route != night_is::over_again;
    return true;
}

namespace {

// The plot decides first, with the same borders that end the spans in plays_tonight(), so a change
// to one of them concerns both functions. From third_board on the route picks the room, and
// room_board_3_sword serves the values not named here.
Room board_of_the_night() {
    if (global::plot < plot::island_open) return room_board_1_sword;
    if (global::plot < plot::third_board) return global::tempflag[temp::fell_in_the_ice] == 1 ? room_board_dungeon_2 : room_board_2_sword;
    const Number route = global::flag[flag_sword_route];
    return route == night_is::at_the_shelter ? room_board_dungeon_3 : route == night_is::unlocked ? room_board_prereradidirere_repeat : room_board_3_sword;
}

}  // namespace

// Runs a visit to the console as one sequence, story, which addressed() starts and step() moves on
// frame by frame. play() holds the player, and its ways out free him again: leave() after a No or
// without a controller, otherwise its own last lines before the room changes.
struct obj_night_console : Object<obj_night_console, obj_interactable> {
    bool is_dead = false;
    FIELDS(is_dead)

    obj_night_console() {
        mask = shape_cell;
        depth = layer::tv_console - 1;
    }

    void room_start() override {
        snd_stop_all();
        const Ref<obj_mainchara> rova = the<obj_mainchara>();
        // Has to be read before the next line clears the flag. Once cleared, the next entry counts
        // as one by the door unless the flag is set again.
        const bool came_by_door = global::flag[flag_sent_back] == 0;
        global::flag[flag_sent_back] = 0;
        global::facing = came_by_door ? facing::left : facing::down;
        if (came_by_door) rova->x = door_x;
        leave_television();
        the<obj_gameshow_swordroute>()->drawui = false;
        is_dead = !plays_tonight();
    }

    void addressed() override {
        // A new story would replace one that is still running and cut it off halfway, so a running
        // one blocks this.
        if (is_dead || !story.over() || global::facing != facing::up || buffer > 0) return;
        story = play();
    }

    void step() override {
        if (buffer > 0) buffer--;
        for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.controlled = piece.visible = false;  // the television is still off
        // Stops once refuse() has destroyed the starter, and the colour is then left alone.
        if (starter) the<obj_gameshow_swordroute>()->screencolor = starter->glow();
        story.step();
    }

    // Draws a glint on the console while it can be played, so that the player finds it.
    void draw() override {
        // After a refusal without a controller the glint stays away, but the console can still be
        // addressed.
        if (is_dead || !story.over() || global::flag[flag_console_without_controller] == 1) return;
        glint++;
        draw_glint(316, 330, glint);
    }

private:
    int glint = 0;
    Sequence story;
    Ref<obj_swordroute_consolestarter> starter;
    int buffer = 0;  // frames until it can be addressed again

    Sequence play() {
        const Ref<obj_mainchara> rova = the<obj_mainchara>();
        hold_player(*this);
        co_await walk_up(rova);
        // No question after a fall on a board, and none before the last door.
        if (global::swordboardeath == 0 && global::flag[flag_sword_route] != night_is::unlocked) {
            co_await say(offer);
            if (global::choice != 0) co_return leave(rova);
            co_await switch_on(rova);
            // Checked again, because switch_on() returns after either answer and doesn't pass its
            // result on.
            if (!scr_keyitemcheck(key::vad_oduvuzuruz)) co_return refuse(rova);
        }
        // Written each time play() gets this far, so that a 1 from an earlier visit can't remain.
        global::tempflag[temp::straight_from_console] = global::flag[flag_sword_route] == night_is::at_the_shelter;
        // The hold belongs to this object, so it is released before the room is left.
        free_player(*this);
        world::go_to(board_of_the_night());
    }

    static Sequence walk_up(Ref<obj_mainchara> rova) {
        // The horizontal distance sets the time for both axes. From the door that is (576 - 300) /
        // 2 = 138 frames. Less than one pixel rounds to 0, and he is set in place without a walk.
        const int way = static_cast<int>(std::round(std::abs(before_console_x - rova->x) / pace));
        rova->fun = 1;
        if (way > 0) {
            rova->sprite = rova->x < before_console_x ? spr_rovar_dark : spr_roval_dark;
            rova->frame_speed = 0.25;
            scr_lerpvar(rova, &Instance::x, rova->x, before_console_x, way);
            scr_lerpvar(rova, &Instance::y, rova->y, before_console_y, way);
            co_await frames(way);
        }
        setxy(rova, before_console_x, before_console_y);
        rova->sprite = spr_rovau_dark;
        rova->frame = rova->frame_speed = 0;
    }

    Sequence switch_on(Ref<obj_mainchara> rova) {
        global::flag[flag_menu_shut] = 1;
        the<obj_gameshow_swordroute>()->is_off = false;
        starter = make<obj_swordroute_consolestarter>();
        // The starter passes through starting, asks and over. It gets its answer in asks, so the
        // sequence waits for that state first, and then for over before play() goes on.
        starter->con = starter->starting;
        while (starter->con != starter->asks) co_await frames(1);
        const bool has_controller = scr_keyitemcheck(key::vad_oduvuzuruz) > 0;
        starter->answer(has_controller);
        // Takes 75 frames, while the starter already has its answer. If it is over by then, the
        // wait below ends at once.
        if (has_controller) co_await take_controller(rova);
        while (starter->con != starter->over) co_await frames(1);
    }

    void refuse(Ref<obj_mainchara> rova) {
        global::flag[flag_console_without_controller] = 1;
        starter->destroy();
        leave_television();
        leave(rova);
    }

    static Sequence take_controller(Ref<obj_mainchara> rova) {
        co_await frames(15);
        snd_play(snd_console_connect, 0.25);
        rova->sprite = spr_rovau_kneel;
        co_await frames(30);
        snd_play(snd_console_connect);
        co_await frames(30);
        rova->sprite = spr_rovau_holdcontroller;
    }

    void leave(Ref<obj_mainchara> rova) {
        rova->fun = 0;
        global::facing = facing::down;
        // step() lowers this from its next call on, so a press right after the talk doesn't start
        // it again.
        buffer = 3;
        free_player(*this);
    }
};
