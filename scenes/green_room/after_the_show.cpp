// The green room after the show: television snow falls over the whole room, Davi is a stone, and a list names the remaining employees.
#include "core/border.hpp"
#include "core/depth.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "cutscene/speak_up.hpp"
#include "cutscene/story_scene.hpp"
#include "flags/battle.hpp"
#include "flags/night.hpp"
#include "flags/plot.hpp"
#include "flags/show.hpp"
#include "flags/studio.hpp"
#include "flags/temporary.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/answers/says.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/scenery/scenery.hpp"
#include "pictures/effects.hpp"
#include "pictures/green_room.hpp"
#include "pictures/studio.hpp"
#include "pictures/zezeruv.hpp"
#include "rooms/backstage.hpp"
#include "rooms/green_room.hpp"
#include "scenes/green_room/green_room.hpp"
#include "scenes/shut_doors.hpp"
#include "show/halls/snow.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/dialoguer.hpp"

// --- The list of employees --------------------------------------------------------------------------------------------------------------

namespace {

constexpr int employees = 6, first_employee = 54;  // in flag_recruits
double employee(int i) { return global::flag[flag_recruits + (first_employee + i)]; }
// A value of -1 marks an employee who is lost for good. One is enough.
bool is_lost() {
    for (int i = 0; i < employees; i++)
        if (same(employee(i), -1)) return true;
    return false;
}
bool is_complete() {
    // Holds as long as an employee counts for at most 1: then six can be reached only if all of
    // them are recruited, and a lost one rules it out.
    double all = 0;
    for (int i = 0; i < employees; i++) all += employee(i);
    return same(all, employees);
}

const Talk the_list = {"green_list", {"* It's a list of Darud's remaining employees."}};
const Talk not_all = {"green_list_open", {"* Looks like you haven't recruited all of them yet."}};
const Talk all_of_them = {"green_list_complete", {"* Looks like you've recruited everyone."}};
const Talk resigned = {"green_list_lost", {"* (Looks like some people resigned due to getting hurt on the job.)", "* (Seems you'll never recruit everyone.)"}};

}  // namespace

// The clipboard only shows the list. Reading goes through a separate readable place in front of
// it, which `clipboard` below answers.
struct obj_green_clipboard : Object<obj_green_clipboard> {
    bool talked = false;  // true: the list was read during this visit
    int siner = 0;
    FIELDS(talked, siner)

    void create() override {
        sprite = spr_green_clipboard;
        scr_darksize(this);
        scr_depth(this);
        const Ref<obj_readable_room1> place = make<obj_readable_room1>(x, y + 30);
        // Has to be the same name as in `clipboard`, or the list has no answer.
        place->extflag = "clipboard";
        scr_sizeexact(place, 40, 50);
    }
    void draw() override {
        siner++;
        draw::sprite(sprite, 0, x + 2, y + 2, {.xscale = 2, .yscale = 2, .alpha = 0.125});
        draw_self();
        // A red stroke marks each recruited employee, in rows 4 pixels apart.
        for (int i = 0; i < employees; i++)
            if (employee(i) > 0.5) draw::sprite(spr_pxwhite, 0, x + 6, y + 8 + 4 * i, {20, 2, 0, colour::red, 0.8});
        // The shine invites the player to read. It stops after reading, and doesn't appear when
        // someone is lost or all are recruited, since the list then holds no more news.
        if (talked || is_lost() || is_complete()) return;
        draw::sprite(spr_5x5shine, siner / 16.0, x - 2, y - 2, {.xscale = 2, .yscale = 2, .alpha = 1.5 + std::sin(siner / 30.0)});
    }
};

namespace {
const Says clipboard{room_dw_green_room, "clipboard", [](Addressable&, int) -> Reply {
                         // Remembers the reading twice: in a flag, and in the clipboard itself to
                         // stop its shine during this visit. The general line comes first, then
                         // the one that fits; a loss is checked before completeness.
                         global::flag[flag_employees_read] = 1;
                         the<obj_green_clipboard>()->talked = true;
                         go_on(the_list);
                         return is_lost() ? resigned : is_complete() ? all_of_them : not_all;
                     }};
}  // namespace

// --- The way on: light flickers behind the door that was taped -----------------------------------------------------------------------------

namespace {

const Talk no_way = {"green_no_way", {{"daroz", '1', "* That's a no^1, too."}, {"duzazi", 'J', "* Something flickers in there^1, where all the tape was!"}}};

// Two shapes of light: a pool on the floor that widens and fades away from the door, and a fainter
// glow in the opening above it. They share the edge at `y` with the same alpha, so no seam shows.
struct FlickeringDoorway : Object<FlickeringDoorway> {
    FlickeringDoorway() { depth = layer::flat - 1; }
    void draw() override {
        constexpr double width = 56, pool_length = 130, pool_spread = 46;  // pixels
        constexpr Colour cold = rgb(150, 210, 220);
        timer++;
        // Sines of unrelated lengths keep the flicker from looking regular. It stays between 0.18
        // and 0.42.
        const double seen = 0.3 + 0.05 * std::sin(timer / 3.0) + 0.07 * std::sin(timer / 7.1) * std::sin(timer / 1.7);
        const draw::Keep keep;
        draw::state().blend = draw::blend::add;
        // A strip takes its corners left, right, left, right. The two far corners have alpha 0,
        // which makes the pool fade out.
        const draw::Vertex pool[] = {
            {x, y, cold, seen}, {x + width, y, cold, seen}, {x - pool_spread, y + pool_length, cold, 0}, {x + width + pool_spread, y + pool_length, cold, 0}};
        draw::vertices(draw::Shape::strip, pool);
        const draw::Vertex opening[] = {{x, y - 76, cold, seen / 4}, {x + width, y - 76, cold, seen / 4}, {x, y, cold, seen}, {x + width, y, cold, seen}};
        draw::vertices(draw::Shape::strip, opening);
    }

private:
    int timer = 0;
};

}  // namespace

// The light is there on every call; the friends' remark needs the right point in the plot and one
// of two entrances.
void obj_room_green_room::show_the_way() {
    make<FlickeringDoorway>(1332, 166);
    const bool comes_from_dead_end = global::entrance == entrance_number("C") || global::entrance == entrance_number("E");
    if (global::plot != plot::alone_with_host || !comes_from_dead_end) return;
    if (exists<obj_story_scene>()) return;  // after a night, the friends haven't come along: they are still on the couch
    // Must stay the last check: it marks the remark as made, which would lose it if a later
    // condition still returned.
    if (std::exchange(global::tempflag[temp::open_door_is_told], Number(1)) != 0) return;
    guard_scene = speak_up(*this, no_way);
}

// --- The Zezeruv that has taken over the bar -------------------------------------------------------------------------------------------------

constexpr int about_the_stone = 1403;

// It stands or crouches behind the counter, depending on where put_late_room places it. come_up
// starts a scene, which step then advances.
struct obj_dw_ch3_green_room_zezeruv : Object<obj_dw_ch3_green_room_zezeruv> {
    static constexpr double crouching_y = 96, standing_y = 60;

    obj_dw_ch3_green_room_zezeruv() {
        sprite = spr_npc_zezeruv;
        frame_speed = 0.2;
        depth = layer::standing_at(179);  // behind the counter, in front of the shelf
    }
    void draw() override {  // cuts off the feet, which would be visible below the counter
        constexpr double counter_ends = 170;
        // The picture is drawn at double size, so a row takes 2 pixels. Standing at 60 leaves (170
        // - 60) / 2 = 55 rows, crouching at 96 leaves 37. The minimum keeps it within the picture.
        const double rows = std::min<double>(draw::sprite_height(sprite), (counter_ends - y) / 2);
        draw::sprite_part(sprite, frame, {0, 0, static_cast<double>(draw::sprite_width(sprite)), rows}, x, y, {2, 2});
    }
    void step() override { act.step(); }
    void come_up() { act = come_up_and_talk(); }

private:
    Sequence act;

    // The Zezeruv comes up from behind the counter, and talks a moment later.
    Sequence come_up_and_talk() {
        constexpr int comes_up_for = 10, talks_after = 30;
        while (global::interact != 0) co_await frames(1);
        // Comes after the wait: the player has just examined something, and that has to end before
        // this scene takes hold.
        hold_player(*this);
        scr_lerpvar(this, &Instance::y, y, standing_y, comes_up_for, ease::quad, ease::out);
        // Counts from the start of the movement, so about 20 frames remain after it has come up.
        co_await frames(talks_after);
        scr_text(about_the_stone);
        d_make();
        while (d_ex()) co_await frames(1);
        free_player(*this);
        // Turns Rova away from the bar once the talk is over.
        global::facing = facing::down;
    }
};

namespace {

const Talk hear_more = {
    "green_stone_story",
    {"* Him?^1 He's been a stone for a while.", "* He was only a plug^1, you know.",
     "* But you played with him as if he were any other toy.^1 That makes you feel special.", "* Maybe it even gave him an ego.^1 Want to hear more?"},
    {"Yes", "No"}};
const Talk long_story = {"green_stone_long_story",
                         {"* He always knew better.^1 Even about cards.^1 Even about MY cards.", "* The host couldn't get rid of him^1, so he gave him a bar.",
                          "* He never fit in with us from Card Castle.", "* His first joke here:^1 \"Watt's up?\"^1 Nobody laughed.^1 It got so quiet.",
                          "* And they never let him touch the POINTs.", "* So nobody will miss him.^1 ...I polish him on Tuesdays."}};
const Talk like_the_host = {"green_stone_like_the_host", {"* He was like the host^1, come to think of it.", "* Both of them stuck in a past of their own."}};
const Talk relieved = {"green_stone_relieved", {"* Phew.^1 I'm no good at sad ones."}};
const Dialogue about_davi{about_the_stone, hear_more, [](int choice) -> Reply {
                              if (choice != 0) return relieved;
                              // Yes tells the long story the first time and raises the flag to 2;
                              // from then on the short remark follows.
                              return std::exchange(global::flag[flag_bar_talk], Number(2)) < 2 ? long_story : like_the_host;
                          }};

const Talk with_the_stone = {"green_stone_davi", {"* What do you want with that old stone^1, Rova?"}};
const Talk quiet_bar = {"green_davi_absent", {"* (An empty bar.^1 It's so quiet that you can hear the juice.)"}};
const Talk left_door = {"green_left_door_exit", {"* (The door is locked.)"}};

// The first time, examining the stone or the bar beside it makes Zezeruv come up.
Reply call_zezeruv() {
    // Set at once rather than after the talk, so that Zezeruv comes up a single time and stands
    // there on later visits. 0 means not met, 1 met, 2 that the long story was told.
    global::flag[flag_bar_talk] = 1;
    the<obj_dw_ch3_green_room_zezeruv>()->come_up();
    // The examined place itself says nothing, because Zezeruv speaks when he is up.
    return nothing;
}
// After the first meeting, Zezeruv repeats his question here, while the stone gets a short line of
// its own.
const Says behind_the_bar{room_dw_green_room, "zezeruv_drink",
                          [](Addressable&, int) -> Reply { return global::flag[flag_bar_talk] == 0 ? call_zezeruv() : about_the_stone; }};
const Says stone{room_dw_green_room, "stone_davi",
                 [](Addressable&, int) -> Reply { return global::flag[flag_bar_talk] == 0 ? call_zezeruv() : with_the_stone; }};

Ref<obj_readable_room1> put_sign(double x, double y, double width, double height, const char* says) {
    const Ref<obj_readable_room1> it = make<obj_readable_room1>(x, y);
    scr_sizeexact(it, width, height);
    it->says = says;
    return it;
}

}  // namespace

// Turns the usual room into the late one: it removes the guests and the old sign of the bar, opens
// the taped door and then furnishes the bar according to the route.
void obj_room_green_room::put_late_room() {
    start_snowfall(layer::foreground - 1, true);
    // The vending machine is an NPC too, and has to stay.
    for (obj_npc_room& it : each<obj_npc_room>())
        if (it.sprite != spr_dw_green_room_vending) it.destroy();
    for (obj_scenery& it : each<obj_scenery>())
        if (it.sprite == spr_green_door_taped) it.sprite = spr_dw_green_room_door_tape_opened;
    for (obj_readable_room1& it : each<obj_readable_room1>())
        if (it.says == "green_bar") it.destroy();
    shut_doors(room_dw_b3bs_interstitial, "green_left_door_exit");
    make<obj_green_clipboard>(1250, 90);
    // On this route the bar stays empty: one wide sign replaces the stone, Zezeruv and their two
    // places.
    if (global::flag[flag_sword_route] >= night_is::over_again) {
        put_sign(600, 120, 280, 60, "green_davi_absent");
        return;
    }
    const Ref<obj_marker> stone = scr_dark_marker(715, 60, spr_npc_davi_stone);
    scr_depth(stone);
    // The two places below are left out as well, since examining them for the first time calls on
    // Zezeruv, who has to exist for that.
    if (comes_from_behind()) return;  // Zezeruv would hide Rova, who is at his place
    using Zezeruv = obj_dw_ch3_green_room_zezeruv;
    // Crouches out of sight until the first meeting has set the flag.
    make<Zezeruv>(775, global::flag[flag_bar_talk] == 0 ? Zezeruv::crouching_y : Zezeruv::standing_y);
    // The extflag leads to `stone` above, as the next one does to `behind_the_bar`; the names must
    // match.
    put_sign(700, 120, 60, 60, "")->extflag = "stone_davi";
    put_sign(770, 120, 80, 60, "")->extflag = "zezeruv_drink";
}
