// One lover comes in the party's pocket. In the studio they see each other again, and the host is called away at the worst moment.
#include "board/effects.hpp"
#include "board/game_room.hpp"
#include "board/grey.hpp"
#include "board/levels/island/island.hpp"
#include "board/levels/island/lovers.hpp"
#include "board/levels/island/lovers_peak.hpp"
#include "board/levels/walls.hpp"
#include "board/props/tree_gate.hpp"
#include "board/tools/camera_frame.hpp"
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "flags/show.hpp"
#include "overworld/answers/emotes.hpp"
#include "overworld/scenery/movers.hpp"
#include "overworld/scenery/shakes.hpp"
#include "pictures/board.hpp"
#include "sounds/battle.hpp"
#include "sounds/fanfares.hpp"
#include "sounds/impacts.hpp"
#include "sounds/moves.hpp"

namespace {

// The view is 640 wide, so 784 is well past its right edge.
constexpr double left_x = 14, right_x = 542, left_y = 254, right_y = 254, host_away = 784;

constexpr draw::Point dock{2, 6};  // cell
constexpr Colour statue_dust = rgb(206, 105, 81);

const Talk come_out = {"lovers_come_out", {{"darud", "* Alright^1, this is it folks!"}, {"darud", "* Come out^1, you two!"}}};
const Talk open_eyes = {"lovers_open_eyes", {{"darud", "* Alright^1, open your eyes!"}}};
const Talk about_to_meet = {"lovers_about_to_meet",
                            {{"darud", "* Wow^1, looks like your game characters are just about to meet..."}, {"darud", "* ..^1. At Lover's Peak!!!"}}};
// The lines alternate: the odd ones belong to the lover who arrives, the even ones to the lover
// who waits. lovers_make_up() sets the moods by line number, so both versions must keep this
// order.
const Talk he_is_sorry = {"lovers_sorry_sun",
                          {"* De..^1. Dezoda..^1. I..^1. I'm sorry...", "* Rerozi^1, I..^1. I'm sorry too^1, I...",
                           "* It's okay^1, we still love each other^1, right!?", "* Of^1, of course^1! I'm just..^1. sorry I..."}};
const Talk she_is_sorry = {"lovers_sorry_cloud",
                           {"* Re..^1. Rerozi..^1. I..^1. I'm sorry...", "* Dezoda^1, I..^1. I'm sorry too^1, I...",
                            "* It's okay^1, we still love each other^1, right!?", "* Of^1, of course^1! I'm just..^1. sorry I..."}};
const Talk duty_calls = {"lovers_duty_calls", {{"darud", "* Oops^1! Duty calls^1! Gotta go^1, kids!"}, {"darud", "* (I'll give them a little alone time...)"}}};
const Talk next_room = {"lovers_next_room", {"* I can't wait^1! I'm going to the next room!"}};
const Talk oh_rerozi = {"lovers_oh_rerozi", {"* Oh^1, Rerozi^1, I--"}};
const Talk oh_dezoda = {"lovers_oh_dezoda", {"* Oh^1, Dezoda^1, I--"}};

}  // namespace

// The hallway screen. Its first entry with a lover in the bag starts reunion(); other visits just
// place the party and may bring remarks. The peak opens the dock again through open_hallway().
struct obj_b2lovershallway : Object<obj_b2lovershallway, obj_board_event> {
    enum { still_apart, reunited };  // con

    void entered() override {
        const bool carries = the<obj_board_inventory>()->skyfriendo == obj_board_inventory::carried;
        // con changes inside reunion(), once Rova stands on the trigger. Until then the party can
        // still walk about, and entering again starts the wait afresh.
        if (con == still_apart && carries) {
            duzazi->follow = false;
            scr_pathfind_to_point("duzazi", 5, 6, facing::up);
            scr_pathfind_to_point("daroz", 6, 6, facing::up);
            story = reunion();
            return;
        }
        duzazi->follow = true;
        daroz->sleepy = true;
        scr_pathfind_to_point("daroz", chance::whole(5, 6), chance::whole(2, 6), facing::down);
        if (con == still_apart && !remarked)
            remarks = couch({{15, "duzazi", {"Looks kind of like the desert board.", "lovers_desert"}, 60},
                             {75, "darud", {"What!? The trees are green! Green!!!", "lovers_green"}, 60}});
    }
    void shown() override {
        remarks.step();
        // 15 is also the delay of the first remark, so the talk counts as heard from the moment it
        // begins.
        remarked = remarked || timer > 15;  // if the party leaves at once, it may hear this another time
    }
    void left() override { remarks = {}; }

    // Blocks the dock with a statue of the host, so that the party can't sail away.
    void shut() {
        // Calling this twice builds one statue.
        if (statue) return;
        const auto [x, y] = board_place(*this, dock.x, dock.y);
        statue = board_wall(*this, dock.x, dock.y, spr_board_darudstatueblocker);
        statue->xscale = statue->yscale = 1;
        board_puff(x, y, statue_dust);
        // The grid has to be reset whenever a solid comes or goes, or pathfinding would go by the
        // old walls.
        scr_board_gridreset();
    }
    void open() {
        if (statue) statue->destroy();
        scr_board_gridreset();
    }

private:
    Ref<obj_board_solid> statue;
    Sequence remarks;
    bool remarked = false;

    bool sun_comes = false;  // false: it waits
    Ref<obj_studio_lover> arriving_lover, waiting_lover;
    Ref<obj_board_marker> lover_on_board;  // the one that comes, on the board

    // Not a sequence of its own: the host bounces at the call, and the caller awaits the talk that
    // is returned.
    Sequence host_says(const Talk& talk) {
        darud->bounce = 1;
        return in_studio(talk);
    }

    // Waits until Rova can move freely and steps on the trigger, then moves the party off the
    // dock, brings in both lovers, shuts the dock and plays the four parts of the scene. At the
    // end it hands both figures over to the peak.
    Sequence reunion() {
        while (global::interact != 0 || !rova->canfreemove || !is_on_trigger(rova, "b2lovershallway")) co_await frames(1);
        rova->controlled = false;
        co_await gather({{"rova", 5.5, 5}, {"duzazi", 5, 6}, {"daroz", 6, 6}});  // off the dock: the statue is built there
        rova->controlled = true, rova->canfreemove = false;
        // An open camera or a grey region would otherwise stay on the board during the scene.
        destroy_all<obj_board_playercamera>();
        destroy_all<obj_board_grayregion>();
        take_player();
        // Set before the first talk, so that entering the screen again can't start a second
        // reunion.
        con = reunited;
        mus_fade(global::currentsong[1], 10);
        // Two pitches at once make one fuller thud.
        for (const double pitch : {0.7, 1.2}) snd_play(snd_battle_land, 0.7, pitch);
        sun_comes = !sun_waits();
        // Both start outside the view, at -128 and 768. lovers_come_out() slides them in to 14 and
        // 542.
        arriving_lover = studio_lover(sun_comes, -128, left_y), waiting_lover = studio_lover(!sun_comes, 768, right_y);
        arriving_lover->mood = waiting_lover->mood = Mood::waiting;  // until the host tells them to open their eyes
        shut_hallway();
        co_await lovers_come_out();
        co_await lovers_make_up();
        co_await host_is_called_away();
        co_await lover_goes_ahead();

        free_player();
        rova->facing = facing::up;
        scr_pathfind_to_point("daroz", 6, 1, facing::down);
        scr_board_caterpillar_interpolate_duzazi(this);
        duzazi->follow = true;
        // ready is set last, because the peak and the lost shop act on it. rozozi_comes() uses
        // favored and unfavored without testing them, so they must be in place by then.
        const Ref<obj_b2loverscliff> peak = the<obj_b2loverscliff>();
        peak->favored = waiting_lover, peak->unfavored = arriving_lover;
        peak->ready = true;
    }

    // Both come into the studio. One also jumps onto the board, out of the party's bag.
    Sequence lovers_come_out() {
        co_await host_says(come_out);

        const Ref<obj_board_inventory> bag = the<obj_board_inventory>();
        // No longer carried, so entered() won't take the party for one that still brings a lover.
        bag->skyfriendo = obj_board_inventory::has_jumped_out;
        const LoverPictures& looks = board_pictures(sun_comes);
        lover_on_board = scr_board_marker(bag->x + 8, bag->y + 174, looks.calm, 0, 0);
        // Both slides take 30 frames and run beside the jump. The waits below add up to 2 + 25 +
        // 18 = 45 frames, so the figures stand still before the host speaks again.
        scr_move_to_point_over_time(waiting_lover, right_x, right_y, 30);
        scr_move_to_point_over_time(arriving_lover, left_x, left_y, 30);
        co_await frames(2);
        snd_play(snd_jump);
        scr_jump_to_point(lover_on_board, board_tilex(5.5), board_tiley(4), 15, 24);
        co_await frames(25);
        // The jump is over by now, so the depth is taken from the place where the lover landed.
        scr_depth_board(lover_on_board);
        lover_on_board->sprite = looks.eyesclosed;
        co_await frames(18);
        co_await host_says(open_eyes);
    }

    Sequence lovers_make_up() {
        arriving_lover->mood = waiting_lover->mood = Mood::calm;
        co_await frames(14);
        arriving_lover->mood = waiting_lover->mood = Mood::flustered;
        scr_shakeobj(arriving_lover);
        scr_shakeobj(waiting_lover);
        lover_on_board->sprite = board_pictures(sun_comes).sad;
        snd_play(snd_spare);
        co_await frames(5);
        for (const Ref<obj_studio_lover>& it : {arriving_lover, waiting_lover}) scr_emote(it, "!", 30);
        co_await frames(30);
        darud->bounce = 1;
        // The music starts with the second line, when the host names Lover's Peak, and the twinkle
        // follows 30 frames later.
        co_await in_studio(about_to_meet, [this](int line) {
            if (line != 2) return;
            darud->bounce = 1;
            mus_initloop("tvromance.ogg");
            snd_play_delay(this, snd_twinkle, 30);
        });
        co_await frames(30);
        co_await in_studio(sun_comes ? he_is_sorry : she_is_sorry, [this](int line) {
            const Mood mood = line <= 2 ? Mood::nervous : Mood::gleeful;
            (line % 2 == 1 ? arriving_lover : waiting_lover)->mood = mood;
        });
    }

    Sequence host_is_called_away() {
        scr_shakeobj(darud, 20);
        darud->communication = 1;
        co_await frames(30);
        co_await in_studio(duty_calls);
        darud->communication = 0;
        // He is gone after 30 frames; the wait of 45 leaves the studio empty for a moment before
        // the lovers go on.
        scr_lerpvar(darud, &Instance::x, darud->x, host_away, 30, ease::quad, ease::in);
        snd_play(snd_noise);
        global::flag[flag_host_is_away] = 1;
        co_await frames(45);
    }

    Sequence lover_goes_ahead() {
        scr_shakeobj_ext(arriving_lover, 0, 6);
        for (const double pitch : {1.2, 1.1}) snd_play(snd_spare, 0.65, pitch);
        co_await frames(10);
        arriving_lover->mood = Mood::proud;
        lover_on_board->sprite = board_pictures(sun_comes).gloat;
        co_await in_studio(next_room);
        co_await frames(5);
        // Rises four pixels a frame, about 240 in the 60 frames before it is removed.
        lover_on_board->vspeed = -4;
        scr_doom(lover_on_board, 60);
        co_await frames(25);
        waiting_lover->mood = Mood::flustered;
        // The lover who waits speaks here and calls the other by name, so the choice goes by who
        // has come.
        co_await in_studio(sun_comes ? oh_rerozi : oh_dezoda);
    }
};

// These two let other scenes work the dock without knowing the struct, which is defined in this
// file. The screen object must exist when they are called.
void shut_hallway() { the<obj_b2lovershallway>()->shut(); }
void open_hallway() { the<obj_b2lovershallway>()->open(); }
