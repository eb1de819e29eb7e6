// The host searches for the party everywhere, except in the capsules that he has thrown away himself.
#include "core/depth.hpp"
#include "core/globals.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "cutscene/host/darud.hpp"
#include "cutscene/story_scene.hpp"
#include "flags/earlier_chapters.hpp"
#include "flags/west.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/answers/says.hpp"
#include "overworld/scenery/solids.hpp"
#include "overworld/walking/members.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/capsules.hpp"
#include "pictures/heroes.hpp"
#include "pictures/host.hpp"
#include "pictures/people.hpp"
#include "rooms/backstage.hpp"
#include "scenes/restart_point.hpp"
#include "sounds/moves.hpp"
#include "sounds/walking.hpp"

// Builds a pile of capsules and plays the scene in which the party hides in three of them. Two
// things run side by side: the steps queued by play(), and step(), which moves the host a little
// in each frame. They meet in two flags: the scene sets darud_fly to start him and darud_fly_stop
// to ask for an end, and fly() clears darud_fly once he is out of view. Afterwards the three
// shells are thrown onto the pile, and over() keeps a restart point.
struct obj_sul_dark;
struct obj_sur_dark;

namespace {

const Talk where_are_you = {"backstage_where_are_you",
                            {{"darud", "* ROVA^1? DAROZ^1? The polite one^1? Where ARE my contestants!?"},
                             {"darud", "* Come out^1, and you win a LIFETIME SUPPLY of sticky carpet goop!"},
                             {"darud", "* ...It's very sticky^1. Please come back."}}};
const Talk he_is_gone = {
    "backstage_he_is_gone",
    {{"duzazi", '1', "* I think he's gone^1. He took the goop along."}, {"daroz", '2', "* Good^1. Now's our chance^1. Let's go get your mom."}}};

const Talk pile = {"backstage_pile", {"* (A mountain of prize capsules.^1 Three of them are still warm.)"}};
const Talk empty_ones = {"backstage_pile_later", {"* (Empty.)"}};
const Talk it_was = {"backstage_ravorezodo", {"* Somebody was in there the whole time.", "* It was the \\cYstar\\cW walker."}};
// The tag "gacha" has to match the one that create() gives to the readable. The first look, with
// talked at 0, finds the warm capsules; later ones find them empty.
const Says capsules{room_dw_backstage, "gacha", [](Addressable&, int talked) -> Reply { return talked ? empty_ones : pile; }};
const Says star_walker{room_dw_backstage, "ravorezodo", [](Addressable&, int) -> Reply {
                           global::flag[flag_star_walker_was_it] = 1;
                           return it_was;
                       }};

// A smaller depth is drawn further in front, so `nearer` is subtracted from this: a ball with 40
// covers one with 10.
constexpr double far_behind = layer::marks;  // depth
struct Ball {
    double x, y, nearer, angle;
};
// The rows go from front to back. The lowest on the screen, at y 180, has 40 to 43 and the
// highest, at y 140, has 10 to 12. Within a row the numbers differ by one, so overlapping
// neighbours have a fixed order.
constexpr Ball thrown_away[] = {
    {640, 180, 40, 45}, {780, 180, 41, 10},   {920, 180, 42, 85}, {1060, 180, 43, 105}, {720, 170, 30, 0},
    {840, 170, 31, 35}, {960, 170, 32, 40},   {680, 150, 20, 45}, {760, 150, 21, 10},   {840, 150, 22, 5},
    {920, 150, 23, 30}, {1000, 150, 24, -35}, {750, 140, 10, 45}, {840, 140, 11, -20},  {930, 140, 12, 65},
};
// The order counts: the same index picks the shell, and put_party_in_capsules() seats the three by
// it.
constexpr Ball occupied[] = {{720, 200, 0, 0}, {840, 200, 5, 35}, {960, 200, 10, 40}};  // Duzazi, Daroz, Rova

constexpr int frames_out_of_view = 60;
// Pixels per frame, and how far past the edge of the view he flies. In a view 640 wide one
// crossing is 1040 pixels, or 44 frames.
constexpr double flight_speed = 24, beyond_view = 200;

}  // namespace

struct obj_ch3_GSD02 : Object<obj_ch3_GSD02, obj_story_scene> {
    // The second flag is only a request. fly() looks at it when a flight has ended, so he isn't
    // stopped in the middle of the screen.
    bool darud_fly = false, darud_fly_stop = false;
    int darud_fly_timer = 0, darud_fly_counter = 0;  // frames until the host's next flight; number of flights so far
    FIELDS(darud_fly, darud_fly_counter)

    obj_ch3_GSD02() { ends = plot::encore_off; }

    void create() override {
        for (const Ball& it : thrown_away) put(it, empty)->depth = far_behind - it.nearer;
        make<obj_solidblocksized>(620, 190)->xscale = 12;
        make<obj_sur_dark>(580, 190);
        make<obj_sul_dark>(1090, 190);
        const Ref<obj_readable_room1> readable = make<obj_readable_room1>(610, 190);
        readable->xscale = 24, readable->yscale = 2;
        readable->extflag = "gacha";
        // He stands here only if he was recruited and the story has come far enough; one of the
        // two isn't enough.
        if (global::plot >= plot::alone_with_host && global::flag[flag_ravorezodo_recruited] > 0) {
            const Ref<obj_npc_room> it = make<obj_npc_room>(143, 150);
            it->extflag = "ravorezodo";
            it->sprite = spr_npc_originalravorezodo;
        }
        obj_story_scene::create();
    }
    void prepare() override { scr_setparty(true, true, false); }
    void step() override {
        obj_story_scene::step();
        if (darud_fly) fly();
    }
    // Replaces the inherited drawing with nothing; what is seen here are the markers and actors.
    void draw() override {}

    void play() override {
        put_party_in_capsules();
        host_searches();
        party_comes_out();
    }
    void over() override {
        // Matches the way Rova faces when the scene ends, so the restart point keeps the same
        // picture.
        global::facing = facing::down;
        keep_restart_point();
    }

private:
    // The values serve directly as frame numbers of the capsule sprite, so their order has to
    // follow its frames.
    enum Picture { empty, glass };
    // Empty until put_party_in_capsules() has run. fly() uses it without a test, so darud_fly
    // mustn't be set earlier.
    Ref<obj_actor_darud> host;
    std::array<Ref<obj_marker>, 3> shells;
    // An index into the poses, not a pose. -1 stands for none so far.
    int darud_fly_prevchoice = -1;

    // Leaves the depth to the caller, since the pile and the occupied capsules work theirs out
    // differently.
    static Ref<obj_marker> put(const Ball& it, Picture picture) {
        const Ref<obj_marker> ball = scr_dark_marker(it.x, it.y, spr_backstage_capsule);
        ball->frame = picture;
        ball->angle = it.angle;
        return ball;
    }

    // --- In the capsules ---------------------------------------------------------------------------------------------------------------

    static void sits(int who, Sprite pose, const Ball& ball, double dx, double dy) {
        c_sel(who);
        c_facing("d");
        c_autowalk(false);
        c_sprite(pose);
        c_imagespeed(0);
        c_setxy(ball.x + dx, ball.y + dy);
    }

    void put_party_in_capsules() {
        for (std::size_t i = 0; i < shells.size(); i++) {
            shells[i] = put(occupied[i], glass);
            scr_depth(shells[i]);
            // The three stand at the same height, so 0, 5 and 10 decide which one overlaps its
            // neighbour.
            shells[i]->depth -= occupied[i].nearer;
        }
        // He waits far beyond the right edge. The flight counter starts at 0, which means
        // leftwards, so his first flight crosses the view.
        const int host_slot = add_host(cast, camerax() + camerawidth() + 800, cameray() + 280);
        host = the<obj_actor_darud>();
        c_sel(host_slot);
        c_host(stance::laughing, spr_darud_grasp);
        c_autodepth(false);
        c_depth(layer::bubbles);
        sits(cast.duzazi, spr_duzazi_trapped, occupied[0], -18, -27);
        sits(cast.daroz, spr_daroz_trapped_sulk, occupied[1], -26, -30);
        sits(cast.rova, spr_rova_trapped, occupied[2], -20, -13);
        // Still applies to Rova, whom the last sits() selected. Her depth is 10 more than that of
        // her shell, which puts her behind the glass; the shell's depth must be final by now.
        c_autodepth(false);
        c_depth(shells[2]->depth + 10);
        c_wait(60);
        c_pannable(true);
        c_pan_wait(540, cameray(), 60);
    }

    // --- The host flies to and fro -------------------------------------------------------------------------------------------------------

    void host_searches() {
        // From here on step() moves him while the talk below goes on.
        c_script([this] {
            darud_fly = true;
            host->preset = stance::laughing_hard;
        });
        c_say(where_are_you);
        c_script([this] { darud_fly_stop = true; });
        // Waits for the flight in progress to end beyond the edge, so the party doesn't speak up
        // while he is still crossing.
        c_wait_until([this] { return !darud_fly; });
        c_wait(90);
    }

    // Runs once per frame while darud_fly is set. Even flights go left, odd ones right; between
    // them he pauses out of sight and changes his pose.
    void fly() {
        set_animation_speed();
        const bool to_right = darud_fly_counter % 2 == 1;
        // The host looks where he flies. `reversal` doesn't turn him in every pose, and a bounce that is still going on turns him back.
        host->xscale = std::copysign(host->xscale, to_right ? -1 : 1);
        // The timer starts at 0, so the first flight begins at once. Set to 60, it holds him for
        // 59 frames, and he moves again on the 60th. During a flight it just counts on below 0.
        if (--darud_fly_timer > 0) return;
        // Worked out anew in each frame, so the target follows the camera while it pans.
        const double target = to_right ? camerax() + camerawidth() + beyond_view : camerax() - beyond_view;
        host->x = scr_movetowards(host->x, target, flight_speed);
        if (!same(host->x, target)) return;
        if (darud_fly_stop) {
            darud_fly = false;
            return;
        }
        // Changed only here, beyond the edge, where the switch can't be seen.
        host->preset = another_pose();
        host->reversal = false;
        darud_fly_timer = frames_out_of_view;
        darud_fly_counter++;
    }

    int another_pose() {
        constexpr int poses[] = {stance::listening, stance::laughing_hard, stance::bowing, stance::pointing_about, stance::dancing, stance::grasping};
        int choice = darud_fly_prevchoice;
        // Both values are equal at first, so at least one draw is made. Repeats are drawn again,
        // up to 11 draws in all; should every one of them repeat, the old pose stays, so the loop
        // can't hang.
        for (int i = 0; i <= 10 && choice == darud_fly_prevchoice; i++) choice = chance::whole(0, static_cast<int>(std::size(poses)) - 1);
        darud_fly_prevchoice = choice;
        return poses[choice];
    }

    // Sets the speed of the host's animation, which depends on his pose.
    void set_animation_speed() const {
        if (host->sprite == spr_darud_dance_cane) {
            host->frame_speed = 2;
        } else if (same(host->wobbleamt, 40) && host->wobblestate == wobble::pointing_cycle) {
            host->wobbletime = 2;
            host->changespeed = 5;
        } else if (host->sprite == spr_darud_grasp_anim) {
            // The first match wins, so the sprite of the dance goes before any wobble. The last
            // branch leaves out the slow flip with amount 30, which keeps the speeds it has.
            host->frame_speed = 0.5;
        } else if (!(host->wobblestate == wobble::flip_slowly && same(host->wobbleamt, 30))) {
            host->wobbletime = 2;
            host->frame_speed = 0.25;
        }
    }

    // --- Out of the capsules -----------------------------------------------------------------------------------------------------------------

    void party_comes_out() {
        const int sitting[] = {cast.duzazi, cast.daroz, cast.rova};
        // The shells hop one after the other, 8 pixels each. The longer pause after the third
        // separates the hops from the leap.
        for (std::size_t i = 0; i < shells.size(); i++) {
            constexpr double hop = 8;
            c_soundplay(snd_jump);
            c_var_lerp_add_instance(shells[i], &Instance::y, -hop, 8);
            c_wait(i == 2 ? 60 : 30);
        }
        // Undoes the poses from sits() just before the shells fly off, so the three are standing
        // when they are uncovered.
        for (const int who : sitting) {
            c_sel(who);
            c_autowalk(true);
            c_facing("d");
        }
        c_soundplay(snd_wing);
        throw_shells();
        c_wait(15);
        c_sel(cast.duzazi);
        c_facing("r");
        c_wait(15);
        c_say_on(he_is_gone);
        // The talk runs on while these steps go ahead. Daroz turns when his own line comes up, and
        // c_wait_talk() then waits for the end.
        c_wait_box(he_is_gone.message(2));
        c_sel(cast.daroz);
        c_facing("r");
        c_wait_talk();

        c_panobj(cast.rova_actor, 15);
        c_wait(15);
        c_pannable(false);
        c_sel(cast.rova);
        c_facing("d");
        c_party_back();
    }

    // The three capsules jump up and land behind all the others.
    void throw_shells() {
        // Turns a change to one shell into a script for all three. The change is captured by value
        // because the script may run after this method has returned.
        const auto all = [this](auto change) {
            return [this, change] {
                for (const Ref<obj_marker>& it : shells) change(it);
            };
        };
        // With gravity 1 the speed goes from -21 through 0 after 21 frames to 18 after 39. The
        // fall is shorter than the climb, so they come to rest higher up, at the back of the pile.
        c_script(all([](const Ref<obj_marker>& it) { it->vspeed = -21, it->gravity = 1; }));
        c_wait(15);
        // Done in the air, where the shells can change places unnoticed. The pile's depths lie
        // below far_behind, so adding 10 puts these behind all of it.
        c_script(all([](const Ref<obj_marker>& it) { it->depth = far_behind + 10, it->frame = empty; }));
        c_wait(24);
        c_soundplay(snd_bump);
        // Both have to be cleared: with gravity left on, they would start to fall again.
        c_script(all([](const Ref<obj_marker>& it) { it->gravity = it->vspeed = 0; }));
    }
};
