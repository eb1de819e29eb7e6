/*
 * Drives two kinds of guards, of which the one with the lamp is replaced by the hopping one as
 * soon as he finds Rova. The hopping guard goes from his patrol to a short start, a chase and a
 * question, and `state` picks what each step does. The question is a sequence that waits for the
 * dialogue to write `answer`, and it ends in a battle, in another room or back on patrol. The lamp
 * guard's round is one endless sequence, and his cone is placed and tested after it, in
 * end_step().
 */
#include "show/stealth/guards.hpp"

#include "battle/controller.hpp"
#include "core/depth.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/until.hpp"
#include "flags/battle.hpp"
#include "flags/plot.hpp"
#include "flags/tv_world.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/emotes.hpp"
#include "overworld/doors/triggers.hpp"
#include "overworld/doors/tv_turn_off.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/cast.hpp"
#include "pictures/tv_world.hpp"
#include "pictures/vovazo.hpp"
#include "rooms/backstage.hpp"
#include "show/stealth/zones.hpp"
#include "sounds/tv_world.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/dialoguer.hpp"
#include "text/talk.hpp"

const Talk guard_not_allowed = {"guard_not_allowed", {"* What the -- you's ain't allowed in here!"}};

namespace {

constexpr int one_vovazo = 112;
constexpr double hop_frame_speed = 0.25, hop_pictures = 9;
constexpr double patrol_pace = 4, chase_pace = 8;     // pixels per frame
constexpr double sight = 120;                         // half its width
constexpr double figure_x = 52, figure_y = 104;       // from his feet to his picture's corner
constexpr int startled_until = 5, time_to_look = 30;  // frames

const Talk explain = {"guard_explain", {"* You aren't supposed to be back here. Explain yourself!"}};
const Talk in_the_first_room = {"guard_options_1", {}, {"#Fight it out", "#Get Caught"}};
const Talk in_the_second_room = {"guard_options_2", {}, {"#Here to#cheat", "#Got Lost#looking for#the exit"}};
const Talk elsewhere = {"guard_options", {}, {"#Here to#cheat", "#Got Lost#looking for#Dizura"}};
const Talk security = {"guard_security", {"* What the -- security!"}};
const Talk help_you_out = {"guard_helps", {"* Ah^1, alright. Then let me help you out."}};
const Talk to_the_cage = {"guard_cage", {"* Send 'em to the cage!"}};
const Talk once_more = {"guards_once_more", {"* Ooo what the!"}};

const Dialogue explain_yourself{
    1280,
    []() -> Reply {
        go_on(explain);
        return world::room() == room_dw_b3bs_vovazo_a ? in_the_first_room : world::room() == room_dw_b3bs_vovazo_b ? in_the_second_room : elsewhere;
    },
    [](int choice) -> Reply {
        // ask() waits for the text to end and then reads this. The first option leads to a battle
        // in all three lists above, so their order matters.
        the<obj_chaseenemy_vovazo>()->answer = choice == 0 ? obj_chaseenemy_vovazo::fights : obj_chaseenemy_vovazo::helps;
        return nothing;
    }};

// Each room has its own patrol, and its own cage.
struct Post {
    Room room, cage;
    int encounterflag;
    double left, right;
};
const Post posts[] = {{room_dw_b3bs_vovazo_a, room_dw_b3bs_jail1, 581, 220, 340},
                      {room_dw_b3bs_vovazo_b, room_dw_b3bs_jail2, 582, 280, 420},
                      {room_dw_b3bs_vovazo_c, room_dw_b3bs_intro, 583, 158, 482}};

}  // namespace

// --- On his round -------------------------------------------------------------------------------------------------------------

void obj_chaseenemy_vovazo::create() {
    // This default, like those in the header, holds in rooms without a post. In the rooms of
    // `posts`, the table replaces whatever target was set before.
    if (!roomtarg) roomtarg = room_dw_b3bs_intro;
    for (const Post& it : posts) {
        if (it.room != world::room()) continue;
        roomtarg = it.cage;
        encounterflag = it.encounterflag;
        leftrange = it.left, rightrange = it.right;
    }
}

void obj_chaseenemy_vovazo::step() {
    depth = layer::standing_at(y);
    // This comes before the test of `interact`, because the question has to go on while the player
    // is held. If the sequence ended with `state` still at `asks`, the next step would ask again.
    if (state == asks) {
        if (act.over()) act = ask();
        return act.step();
    }
    if (global::interact != 0) return;
    if (state == patrols) {
        hop();
        if (sees_party()) notice();
    } else if (state == starts) {
        // `pace` still holds the speed of the last hop, which may point to the left. run() uses it
        // as a speed along its own direction, so it has to begin at 0.
        if (++startled_for >= startled_until) state = chases, pace = 0;
    } else {
        run();
    }
}

void obj_chaseenemy_vovazo::notice() {
    state = starts;
    startled_for = 0;
    snd_play(snd_guard_sees);
    make<obj_excblcon>(x + (to_the_right ? 40 : -40), y - 160)->alarm[0] = 20;
}

// He only moves forward while he is in the air.
void obj_chaseenemy_vovazo::hop() {
    animindex = std::fmod(animindex + hop_frame_speed, hop_pictures);
    // He turns round only at the start of a hop, while he stands, so he can land beyond the edge
    // of his range and turns there. A whole hop takes 36 frames, 9 pictures at 0.25 each.
    if (animindex < 1 && x < leftrange) to_the_right = true;
    if (animindex < 1 && x > rightrange) to_the_right = false;
    const bool flies = animindex >= 2 && animindex <= 6;
    // In the air, his speed closes a quarter of the gap to 4 pixels per frame. On the ground it
    // halves in each frame, so he slides a little after landing.
    pace += flies ? ((to_the_right ? patrol_pace : -patrol_pace) - pace) / 4 : -pace / 2;
    x += pace;
}

bool obj_chaseenemy_vovazo::sees_party() const {
    constexpr double sight_ahead = 60;
    const double r = global::plot <= plot::key_card_lost ? 2 * sight : sight;  // early in the story he sees farther
    // The area's middle lies 60 pixels ahead of him. With r = 120 he sees 180 pixels ahead, 60
    // behind, and 60 up and down; with the early 240 it is 300, 180 and 120.
    const double middle = x + (to_the_right ? sight_ahead : -sight_ahead);
    return in_rectangle<obj_mainchara>(middle - r, y - r / 2, middle + r, y + r / 2) ||
           in_rectangle<obj_caterpillarchara>(middle - r, y - r / 2, middle + r, y + r / 2);
}

void obj_chaseenemy_vovazo::run() {
    animindex = std::fmod(animindex + 2 * hop_frame_speed, hop_pictures);
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    const double goal_x = rova->x + 19, goal_y = rova->y + 70, way = direction_to(x, y, goal_x, goal_y);
    pace += (chase_pace - pace) / 4;
    x += x_towards(pace, way), y += y_towards(pace, way);
    to_the_right = goal_x > x;
    // The offsets lead from a character's corner to the feet, as in the goal above. He runs to
    // Rova, but touching a follower on the way is enough.
    const auto reaches = [this](const Instance& it) { return std::abs(it.x + 19 - x) < 50 && std::abs(it.y + 70 - y) < 14; };
    bool caught = reaches(*rova);
    for (const obj_caterpillarchara& it : each<obj_caterpillarchara>()) caught = caught || reaches(it);
    if (!caught) return;
    hold_player(*this);
    // A guard who runs to the right comes from the left, so the party turns left to face him.
    global::facing = to_the_right ? facing::left : facing::right;
    scr_caterpillar_facing(global::facing);
    state = asks;
}

Sequence obj_chaseenemy_vovazo::ask() {
    // run() has already done this after a chase, but a guard that begins with `asks` never ran.
    hold_player(*this);
    // hop() and run() no longer move the picture in this state, so without this loop he would hang
    // in the air during the talk.
    while (animindex > 2 && animindex < 8) {  // he lands first
        animindex += hop_frame_speed;
        co_await frames(1);
    }
    // Has to be cleared before the text, which sets it. If it stays `none`, as it does after the
    // plain line in the first room, the party is sent to `roomtarg` below.
    answer = none;
    if (world::room() == room_dw_b3bs_vovazo_a && global::plot <= plot::key_card_lost) {  // there is no question yet
        co_await say(global::flag[flag_guard_battles] == 0 ? guard_not_allowed : once_more);
    } else {
        scr_text(question);
        d_make();
        while (d_ex()) co_await frames(1);
    }
    if (answer == fights) co_return co_await call_security();
    if (answer == helps) {
        co_await say(world::room() == room_dw_b3bs_vovazo_a ? to_the_cage : help_you_out);
    }
    if (answer == lets_go) {
        setxy(this, xstart, ystart);
        // Without this, step() would start the question again as soon as this sequence is over.
        state = patrols;
        free_player(*this);
        co_return;
    }
    send_party_to(roomtarg, -1);
    // Never ends, so that step() can't start a new question while the party is being sent away.
    for (;;) co_await frames(60);
}

Sequence obj_chaseenemy_vovazo::call_security() {
    co_await say(security);
    // ask() reads this count: after the first battle, the guard in the first room says
    // `once_more`.
    global::flag[flag_guard_battles] += 1;
    // The marker takes his place in the picture at the same spot and depth, because he himself is
    // destroyed below.
    const Ref<obj_marker> figure = scr_dark_marker_depth(x - figure_x, y - figure_y, depth, spr_vovazo_jump_noshadow);
    global::flag[flag_outcome_goes_to] = encounterflag;
    scr_battle(one_vovazo, battle_end::runs_back, {figure});
    destroy();
}

void obj_chaseenemy_vovazo::draw() { draw::sprite(spr_vovazo_jump, animindex, std::round(x - figure_x), std::round(y - figure_y), {2, 2}); }

// --- With a lamp ----------------------------------------------------------------------------------------------------------------

obj_b3bs_searchvovazo::obj_b3bs_searchvovazo() {
    sprite = spr_vovazo_walk_down;
    frame_speed = 0.2;
}
void obj_b3bs_searchvovazo::create() {
    scr_darksize(this);
    cone = make<obj_triggervolume>(x, y);
    cone->sprite = spr_b3bs_searchvovazo_searchlight;
    scr_darksize(cone);
    cone->visible = true;
    cone->alpha = 0.2;
    cone->depth = layer::marks;
    beat = walk();
}

void obj_b3bs_searchvovazo::step() {
    scr_depth(this);
    // During scenes and talks he stops where he is, and later goes on from the same point of his
    // round.
    if (global::interact == 0) beat.step();
    const Sprite by_facing[] = {spr_vovazo_walk_down, spr_vovazo_walk_right, spr_vovazo_walk_up, spr_vovazo_walk_left};
    // The pictures above have to stay in the order of the `facing` values, as `dir` is the index.
    sprite = by_facing[dir];
}

Sequence obj_b3bs_searchvovazo::walk() {
    // The short round turns 240 pixels from the start. The long one turns at 560 and stops at 280
    // on both ways.
    const double middle = xstart + 280, end = xstart + (pacetype == 0 ? 240 : 560);
    for (;;) {
        if (pacetype == 1) co_await walk_to(middle);
        co_await walk_to(end);
        if (pacetype == 1) co_await walk_to(middle);
        co_await walk_to(xstart);
    }
}
Sequence obj_b3bs_searchvovazo::walk_to(double goal) {
    constexpr double pace = 4;
    // The direction is set again for each walk, because look_about() leaves him facing up. At 4
    // pixels per frame, 240 pixels take 60 frames, and the four looks after it take 120.
    dir = goal > x ? facing::right : facing::left;
    for (; !same(x, goal); co_await frames(1)) x = scr_approach(x, goal, pace);
    co_await look_about();
}
Sequence obj_b3bs_searchvovazo::look_about() {
    for (const int way : {facing::down, facing::up, facing::down, facing::up}) {
        dir = way;
        co_await frames(time_to_look);
    }
}

void obj_b3bs_searchvovazo::end_step() {
    // The cone moves before the test below, so Rova is checked against the place where the light
    // is now. It also follows him while `interact` stops the search.
    setxy(cone, x + width() / 2, y + height() * 0.8);  // he holds his lamp low
    cone->angle = 90 * (dir + 2);
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    if (global::interact != 0 || !rova || !touch(*cone, *rova) || touching<obj_b3bs_stealthsafe>(*rova)) return;
    // The new guard's position is at his feet, not at a corner, hence the offsets. Calling
    // notice() at once skips the patrol, and destroying this guard removes his cone too.
    make<obj_chaseenemy_vovazo>(x + width() / 2, y + height())->notice();
    destroy();
}
