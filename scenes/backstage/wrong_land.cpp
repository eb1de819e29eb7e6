// The land in the wrong place: a map of four screens with a view that never scrolls. If Rova walks over an edge, the world slides by a screen
// instead. Warps lead to another screen while a curtain is closed. Rova gets here alone, with a ticket, and leaves at the right end.
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sequence.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "cutscene/sprite_sets.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/says.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/doors/triggers.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/members.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/props.hpp"
#include "pictures/shapes.hpp"
#include "rooms/backstage.hpp"
#include "rooms/green_room.hpp"
#include "sounds/items.hpp"
#include "sounds/tv.hpp"

struct obj_board_writer;

namespace {

// Rova's x runs from 0 to 612 and y from 0 to 406 on a screen. The step beyond starts a slide.
constexpr double screen_width = 640, screen_height = 480, right_edge = 612, lower_edge = 406;  // size of a screen, and Rova's position on leaving it
constexpr Colour curtain = rgb(151, 202, 136), deep_green = rgb(52, 80, 56);

}  // namespace

// Leads to another screen (`warpx`, `warpy`) and to a place on it (`playerx`, `playery`), both in map coordinates.
struct obj_ch3_man_warp : Object<obj_ch3_man_warp> {
    // warpx and warpy are the map position of the target screen's upper left corner. With warpx =
    // 640 and playerx = 900, Rova ends up at x = 260 in the view.
    double warpx = 0, warpy = 0, playerx = 0, playery = 0;
    FIELDS(warpx, warpy, playerx, playery)

    obj_ch3_man_warp() {
        mask = shape_area;
        visible = false;
    }
};

// --- The way out: everything turns white -----------------------------------------------------------------------------------------------

struct obj_ch3_dw_man_scenetransition_persistent : Object<obj_ch3_dw_man_scenetransition_persistent> {
    obj_ch3_dw_man_scenetransition_persistent() {
        // Must outlive the change of rooms, because the second half of leave() runs in the green
        // room.
        persistent = true;
        depth = layer::tools;
        alpha = 0;
    }
    void create() override { act = leave(); }
    void step() override { act.step(); }
    void draw() override {
        const draw::Keep keep;
        draw::state().colour = colour;
        draw::state().alpha = alpha;
        // Measured from the camera, with 10 pixels to spare on all sides, because the two rooms
        // need not have the camera in the same place.
        draw::rectangle(camerax() - 10, cameray() - 10, camerax() + screen_width + 10, cameray() + screen_height + 10);
    }

private:
    Sequence act;

    Sequence leave() {
        // The screen is white after 60 frames and the room changes at 92, so the change is hidden
        // behind 32 frames of full white. In the green room the player may walk after 30 frames,
        // while the white is still half there.
        constexpr int whitens_for = 60, goes_at = 92, clears_for = 60, free_after = 30;
        hold_player(*this);
        mus_volume(global::currentsong[1], 0, whitens_for);
        const Sound noise = snd_loop(snd_channel_static);
        snd_volume(noise, 0.3);
        scr_lerpvar(this, &Instance::alpha, 0, 1, whitens_for);
        start_tween(
            this, [this](double share) { colour = merge_colour(curtain, colour::white, share); }, 0, 1, whitens_for, ease::linear, ease::out);
        co_await frames(goes_at);
        snd_stop(noise);
        snd_free(global::currentsong[0]);  // so that the green room starts its own
        scr_setparty(true, true);
        global::entrance = 0;
        world::go_to(room_dw_green_room);
        co_await frames(2);
        // The player is held a second time, now in the new room, before the party is placed there.
        hold_player(*this);
        place_party({700, 170}, {744, 170}, {656, 170}, facing::down);
        scr_lerpvar(this, &Instance::alpha, 1, 0, clears_for);
        co_await frames(free_after);
        free_player(*this);
        // Waits for the remaining 30 frames of fading. Then the object has to remove itself, since
        // no change of rooms does it for a persistent one.
        co_await frames(clears_for - free_after);
        destroy();
    }
};

// --- The world that slides ------------------------------------------------------------------------------------------------------------------

struct obj_ch3_man_controller : Object<obj_ch3_man_controller> {
    // State of the binoculars. They are taken until step_aside() has ended, and then alternate
    // between free and in use with look_through().
    enum Binoculars { taken = -1, free = 0, in_use = 1 };
    int binocon = taken;
    FIELDS(binocon)

    obj_ch3_man_controller() { depth = layer::boxes - 5; }

    // Rova starts on the screen that lies one screen to the right and one down on the map. The
    // world and Rova shift by the same distance, so that this screen fills the view: a Rova placed
    // at (900, 700) stands at (260, 220).
    void create() override {
        rova->cutscene = 1;
        move_world(-screen_width, -screen_height);
        move(*rova, -screen_width, -screen_height);
        hold_player(*this);
        act = arrive();
    }
    // Runs one act at a time. While one is under way nothing else is tested, so a slide or warp
    // can't begin in the middle of another. This test comes before that of interact, so that an
    // act goes on while it holds the player itself.
    void end_step() override {
        if (!act.over()) return act.step();
        if (global::interact != 0) return;
        // A warp takes precedence over the edges. The world slides against the walk: below the
        // lower edge it moves up, hence slide(0, -1). At the right edge a trigger volume decides
        // between the way out and a normal slide.
        if (const Ref<obj_ch3_man_warp> way = touching<obj_ch3_man_warp>(*rova)) act = warp(way->warpx, way->warpy, way->playerx, way->playery);
        else if (rova->y > lower_edge) act = slide(0, -1);
        else if (rova->y < 0) act = slide(0, 1);
        else if (rova->x > right_edge) act = touching<obj_triggervolume>(*rova) ? leave() : slide(-1, 0);
        else if (rova->x < 0) act = slide(1, 0);
        else if (binocon == taken && looks_into_them && looks_into_them->talked == 1) act = step_aside();
        // Starts a newly chosen act in the same frame. If none was chosen, this steps the finished
        // one.
        act.step();
    }

    void draw() override {
        const draw::Keep keep;
        draw::state().colour = curtain;
        // Two bars close from above and below. At closed = 0.5 each is 120 pixels high and 240
        // stay open; at 1 they meet in the middle, at y = 240.
        if (closed > 0) {
            draw::rectangle(0, 0, screen_width, closed * screen_height / 2);
            draw::rectangle(0, screen_height - closed * screen_height / 2, screen_width, screen_height);
        }
        if (arriving > 0) {
            // The darkness turns from black to green as it thins out, and its alpha falls in steps
            // of a fifth.
            draw::state().colour = merge_colour(deep_green, colour::black, arriving);
            draw::state().alpha = std::floor(arriving * 5) / 5;
            draw::rectangle(0, 0, screen_width, screen_height);
        }
        if (binocon == in_use) draw::sprite(spr_man_grass, 0, 0, 0, {2, 2});
    }

    // Replaces the current act, so it must be called when no other act is running. The binoculars'
    // answer calls it once they are no longer taken.
    void look() { act = look_through(); }

private:
    Ref<obj_mainchara> rova = the<obj_mainchara>();
    Ref<obj_npc_room> looks_into_them;
    double closed = 0, arriving = 1;  // how far the curtain is closed, 0 to 1; darkness on arrival, 1 to 0
    Sequence act;

    static void move(Instance& it, double dx, double dy) { it.x += dx, it.y += dy; }
    template <class T>
    static void move_all(double dx, double dy) {
        for (T& it : each<T>()) move(it, dx, dy);
    }
    // Shifts all that belongs to the map, but not Rova, whom the callers move by a distance of
    // their own. A new kind of object in this room has to be added here, or it will stay in place
    // while the map slides away.
    static void move_world(double dx, double dy) {
        for (Layer& it : world::layers()) it.x += dx, it.y += dy;
        move_all<obj_solidblock>(dx, dy);  // includes the people, who are solid
        move_all<obj_ch3_man_warp>(dx, dy);
        move_all<obj_triggervolume>(dx, dy);
        move_all<obj_marker>(dx, dy);
    }

    Sequence arrive() {
        const SpriteSet& light = *sprite_set("rovalight");
        rova->dsprite = light.down, rova->rsprite = light.right, rova->usprite = light.up, rova->lsprite = light.left;
        // Finds the one who blocks the binoculars. Without a match the reference stays empty,
        // which end_step() tests before it uses it.
        for (obj_npc_room& it : each<obj_npc_room>())
            if (it.extflag == "ruroza4") looks_into_them = it;
        // Darkness goes through 1, 0.8, 0.6, 0.4 and 0.2 for 5 frames each, so the player is free
        // after 25 frames.
        for (int step = 5; step > 0; step--) {
            arriving = step / 5.0;
            co_await frames(5);
        }
        arriving = 0;
        free_player(*this);
    }

    // Slides the world by one screen in 20 frames. Rova moves a little less far, and so ends just inside the new screen.
    Sequence slide(int right, int down) {
        hold_player(*this);
        // The world covers 20 * 32 = 640 or 20 * 24 = 480 pixels, Rova 600 or 400. Leaving at x =
        // 613 leads to x = 13, and leaving at x = -1 to x = 599. Both are within the edges, so the
        // next frame doesn't slide straight back.
        for (int i = 0; i < 20; i++) {
            move_world(32 * right, 24 * down);
            move(*rova, 30 * right, 20 * down);
            co_await frames(1);
        }
        free_player(*this);
    }

    // Closes the curtain, moves everything behind it and opens it again. The move must wait until
    // the curtain is fully closed, or the jump would be seen.
    Sequence warp(double to_x, double to_y, double stands_x, double stands_y) {
        constexpr int closes_for = 14, opens_at = 20;
        hold_player(*this);
        scr_lerpvar(this, &obj_ch3_man_controller::closed, 0, 1, closes_for);
        co_await frames(closes_for + 1);
        const Layer& map = world::layers().front();
        // The front layer's position is minus the map position of the current screen, and so tells
        // how far the world has been shifted. With map.x = -640 and to_x = 1280 the world moves by
        // -640, and the layer ends at -1280. Both distances are worked out before move_world()
        // changes the layer.
        move_world(-to_x - map.x, -to_y - map.y);
        setxy(rova, stands_x - to_x, stands_y - to_y);
        global::facing = facing::down;
        // Keeps the curtain closed for 5 more frames.
        co_await frames(opens_at - closes_for - 1);
        scr_lerpvar(this, &obj_ch3_man_controller::closed, 1, 0, closes_for);
        co_await frames(closes_for + 1);
        free_player(*this);
    }

    Sequence leave() {
        hold_player(*this);
        make<obj_ch3_dw_man_scenetransition_persistent>();
        // Never ends, on purpose: Rova still stands beyond the right edge, and if this act were
        // over, end_step() would start leave() again and make another transition.
        for (;;) co_await frames(60);
    }

    // --- The binoculars ------------------------------------------------------------------------------------------------------------

    Sequence step_aside() {
        while (exists<obj_board_writer>()) co_await frames(1);
        // Holds the player once the text is gone. The act is already running during the wait, so
        // no slide can start under the open text.
        hold_player(*this);
        // Steps away from Rova's half of the screen: with Rova at x = 200 it goes 80 pixels to the
        // right, with Rova at x = 400 to the left. First comes a step of 16 pixels up, then the
        // one aside.
        const double aside = rova->x < screen_width / 2 ? 80 : -80;
        scr_lerpvar(looks_into_them, &Instance::y, looks_into_them->y, looks_into_them->y - 16, 18);
        co_await frames(18);
        scr_lerpvar(looks_into_them, &Instance::x, looks_into_them->x, looks_into_them->x + aside, 24);
        co_await frames(26);
        global::facing = facing::down;
        // Opens the binoculars to the player, and also keeps end_step() from starting this act
        // again, since it asks for taken.
        binocon = free;
        free_player(*this);
    }

    Sequence look_through() {
        // The press that opened the binoculars must not close them at once, so the first 3 frames
        // don't look at the button.
        constexpr int ignores_confirm = 3;
        hold_player(*this);
        snd_play(snd_item, 1, 0.8);
        binocon = in_use;
        co_await frames(ignores_confirm);
        while (!button1_p()) co_await frames(1);
        snd_play(snd_item, 1, 0.5);
        binocon = free;
        global::facing = facing::down;
        rova->onebuffer = 5;
        free_player(*this);
    }
};

// --- The inhabitants ------------------------------------------------------------------------------------------------------------------------

namespace {

// The texts stand above the answers that use them, because objects at this level are initialised
// in the order of their definition.
const Talk men_welcome = {"land_sign_1", {"LAND OF MEN^1. MIND THE EDGE."}};
const Talk one_song = {"land_sign_2", {"LAND OF MEN^1. QUIET HOURS: NEVER^1. THERE IS ONE SONG."}};
const Talk heritage = {"land_sign_3", {"WELCOME TO A FORGOTTEN ISLAND.", "IT IS A HERITAGE SITE^1. NOBODY REMEMBERS WHOSE."}};
const Talk others_too = {"land_sign_4", {"LAND OF MEN^1. THOSE WHO ARE NONE ARE WELCOME^1, TOO."}};
const Says sign1{room_dw_ch3_man, "sign1", men_welcome};
const Says sign2{room_dw_ch3_man, "sign2", one_song};
const Says sign3{room_dw_ch3_man, "sign3", heritage};
const Says sign4{room_dw_ch3_man, "sign4", others_too};

const Talk you_here = {"land_ace_1", {"ROVA?! HERE^1? OF ALL FOUR SCREENS?", "DID YOU COME TO PLAY?"}};
const Talk copy_yourself = {"land_ace_1_again", {"YOU NEVER PLAY WITH US.", "COPY YOURSELF^1. THEN ONE OF YOU CAN."}};
const Talk looks_big = {"land_ace_2", {"YOU LOOK BIG^1. HAVE YOU BEEN WORKING OUT?", "YOU USED TO BE SIXTEEN PIXELS."}};
const Talk grown_up = {"land_ace_2_again", {"OH^1. YOU GREW UP.", "YOU SHOULD STOP THAT."}};
const Talk monochrome = {"land_ace_3", {"WE ARE COPIES^1. COPIES COME IN GREEN.", "THEN EACH OF US WAS COLORED IN^1. WITH LOVE."}};
const Talk pink = {"land_ace_3_again", {"THE PINK ACE LOOKED SUSPICIOUS^1. I AM THE PINK ACE."}};
const Talk tries_to_see = {"land_ace_4", {"I'M TRYING TO SEE FAR^1. HOLD ON.", "IT LOOKS BAD."}};
const Talk lousy = {"land_ace_4_again", {"A LOUSY PLACE^1, OVER THERE^1. FULL OF EVIL.", "I LOOK AT IT EVERY DAY."}};
const Talk looked_for = {"land_ace_5", {"SOMEBODY WAS LOOKING FOR YOU.", "I FORGOT WHO^1. SO DID HE."}};
const Talk the_tree = {"land_ace_5_again", {"TRY BEHIND THE TREE."}};
const Talk seven = {"land_ace_6",
                    {"WE ARE THE SEVEN FLYING ACES!", "SOMEBODY COPIED US TO CHEAT AT CARDS.", "THEN HE LOST US^1, IN A COUCH.", "HE NEVER EVEN WON."}};
const Talk not_seven = {"land_ace_6_again", {"WHAT^1? THERE AREN'T SEVEN OF US?", "YOU ARE COUNTING CARDS.", "THAT IS HOW IT STARTED."}};
// The first talk finds talked at 0 and gives the greeting; later ones give the second text. The
// other aces work the same way.
const Says ace1{room_dw_ch3_man, "ruroza1", [](Addressable&, int talked) -> Reply { return talked ? copy_yourself : you_here; }};
const Says ace2{room_dw_ch3_man, "ruroza2", [](Addressable&, int talked) -> Reply { return talked ? grown_up : looks_big; }};
const Says ace3{room_dw_ch3_man, "ruroza3", [](Addressable&, int talked) -> Reply { return talked ? pink : monochrome; }};
// The name must match the one arrive() looks for. After the first talk, end_step() sees talked ==
// 1 and lets this ace step aside.
const Says ace4{room_dw_ch3_man, "ruroza4", [](Addressable&, int talked) -> Reply { return talked ? lousy : tries_to_see; }};
const Says ace5{room_dw_ch3_man, "ruroza5", [](Addressable&, int talked) -> Reply { return talked ? the_tree : looked_for; }};
const Says ace6{room_dw_ch3_man, "ruroza6", [](Addressable&, int talked) -> Reply { return talked ? not_seven : seven; }};

const Talk somebody_else = {"land_binoculars", {"SOMEONE ELSE IS USING THESE."}};
const Says binoculars{room_dw_ch3_man, "binos", [](Addressable&, int) -> Reply {
                          // The controller must exist in this room, as the result is used without
                          // a test.
                          obj_ch3_man_controller& land = *the<obj_ch3_man_controller>();
                          if (land.binocon == obj_ch3_man_controller::taken) return somebody_else;
                          land.look();
                          return scene;
                      }};

}  // namespace
