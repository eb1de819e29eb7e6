/*
 * Runs the two talking springs that throw the party from one side of the room to the other.
 * Addressing a spring starts talk(), which picks a greeting from two lasting flags: which spring
 * was met first, and how much the two know of each other. The answer then leads to the throw, to a
 * piece of news that raises the second flag, or back to walking. The throw takes the heroes away
 * from the normal walking code, moves them as balls, and gives them back after the landing. The
 * player is held from the first text to the end of either path.
 */
#include "scenes/side/spring.hpp"

#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/until.hpp"
#include "core/view.hpp"
#include "flags/far_halls.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/scenery/movers.hpp"
#include "overworld/scenery/shakes.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/far_halls.hpp"
#include "pictures/heroes.hpp"
#include "pictures/props.hpp"
#include "sounds/impacts.hpp"
#include "sounds/moves.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"
#include "text/talk.hpp"

namespace {

// --- Texts, by what the two springs know of each other ---------------------------------------------------------------------------------

enum Known { nothing_yet = 0, second_met, first_heard, second_heard, third_named, all_told };

const Talk wish_2 = {
    "spring_wish_2", {"* I'm Dedoduv Edi. I wish there was a Dedoduv Edi 2.", "* If I send you to the other side^1, will you check for one?"}, {"#Yes", "#No"}};
// The third option arrives as choice 2, which talk() takes as news for this spring. The talks
// without it are for the times when there is nothing to tell.
const Talk wish_2_tell = {"spring_wish_2_tell",
                          {"* I'm Dedoduv Edi. I wish there was a Dedoduv Edi 2.", "* If I send you to the other side^1, will you check for one?"},
                          {"#Yes", "#No", "Tell of #Dedoduv Edi 2"}};
const Talk shall_i = {"spring_shall_i", {"* I'm Dedoduv Edi. Shall I send you to the other side?"}, {"#Yes", "#No"}};
const Talk shall_i_tell = {"spring_shall_i_tell", {"* I'm Dedoduv Edi. Shall I send you to the other side?"}, {"#Yes", "#No", "Tell of #Dedoduv Edi 3"}};
const Talk number_3 = {"spring_number_3", {"* I'm Dedoduv Edi 3. Shall I send you to the other side?"}, {"#Yes", "#No"}};

const Talk wish_3 = {"spring_wish_3",
                     {"* I'm Dedoduv Edi 2. I wish there was a Dedoduv Edi 3.", "* If I send you to the other side^1, will you check for one?"},
                     {"#Yes", "#No"}};
const Talk wish_3_tell_1 = {"spring_wish_3_tell_1",
                            {"* I'm Dedoduv Edi 2. I wish there was a Dedoduv Edi 3.", "* If I send you to the other side^1, will you check for one?"},
                            {"#Yes", "#No", "Tell of #Dedoduv Edi"}};
const Talk wish_3_tell_3 = {"spring_wish_3_tell_3",
                            {"* I'm Dedoduv Edi 2. I wish there was a Dedoduv Edi 3.", "* If I send you to the other side^1, will you check for one?"},
                            {"#Yes", "#No", "Tell of #Dedoduv Edi 3"}};
const Talk number_2 = {"spring_number_2", {"* I'm Dedoduv Edi 2. Shall I send you to the other side?"}, {"#Yes", "#No"}};

// Both springs read the same number, which only grows. The usual way is 1, 2, 3, 4, 5, with the
// news carried back and forth. If the second spring is told before the first, it goes from 1
// straight to 3.
const Talk& greeting(bool first, int known) {
    if (first)
        return known >= third_named    ? number_3
               : known == second_heard ? shall_i_tell
               : known == first_heard  ? shall_i
               : known == second_met   ? wish_2_tell
                                       : wish_2;
    // The last case stands for second_met and first_heard. nothing_yet doesn't get here from
    // talk(), which raises it to second_met before it asks for the second spring's greeting.
    return known == all_told ? number_2 : known == third_named ? wish_3_tell_3 : known == second_heard ? wish_3 : wish_3_tell_1;
}

const Talk a_sibling = {"spring_a_sibling", {"* Another me!? I always wanted a brother or a sister! Which one is it!?"}};
const Talk renames = {"spring_renames", {"* He wants ANOTHER one? ...So do I!", "* Fine. From now on my name is Dedoduv Edi 3."}};
const Talk knew_it = {"spring_knew_it",
                      {"* Oh^1, I know about Dedoduv Edi 1. Why do you think I'm number 2?", "* I always wanted a SECOND sibling.",
                       "* It's hard^1, being the only one with a number in his name.", "* At birthdays^1, they count the candles twice."}};
const Talk there_is_one = {"spring_there_is_one",
                           {"* Dedoduv Edi is Dedoduv Edi 3 now!? Then who's...", "* ...There IS a Dedoduv Edi 3! This is the best day of my coils!"}};

// --- The throw ------------------------------------------------------------------------------------------------------------------------------

constexpr int jump_time = 20, sink_time = 10, rise_time = 10, gone_time = 15;  // frames
constexpr double sink_depth = 32, above_view = 120;                            // pixels
constexpr double fall_speed = 8, fall_gravity = 2;                             // pixels per frame
// Rova's place after the landing; the friends' places are offsets from it. The right one is used
// by a spring in the left half of the room, and the other way round.
constexpr draw::Point lands_right{6116, 284}, lands_left{142, 226};

struct Flyer {
    Ref<> who;
    Sprite ball, landed, walks;
    draw::Point on_spring, lands;  // offsets from the spring's head, and from Rova's landing place
    bool is_down = false;

    // Shows the landing pose, then straightens up. The pose may be larger than the walking sprite, so it is moved.
    void crouch(double x, double y) const {
        who->sprite = landed;
        who->frame = who->frame_speed = 0;
        // Sprites are drawn at double size, so the difference of the plain widths keeps the middle
        // in place, and twice the difference of the heights keeps the feet there. A walking sprite
        // of 20 by 40 and a pose of 30 by 30 give a shift of 10 to the left and 20 down.
        setxy(who, x + draw::sprite_width(walks) - draw::sprite_width(landed), y + 2 * (draw::sprite_height(walks) - draw::sprite_height(landed)));
        if (draw::sprite_frames(landed) > 1) scr_delay_var(who, &Instance::frame, 1, 2);
    }
    // The ball's place is its centre. Its lower edge becomes the feet, which sink with the spring.
    void crouch_on_spring() const {
        // Needs the ball to be at its place on the spring. With a ball 20 high at y 100, the lower
        // edge is at 120. A walking sprite 40 high then starts at 40, and sinking makes it 72.
        crouch(who->x - draw::sprite_width(walks), who->y + draw::sprite_height(ball) - 2 * draw::sprite_height(walks) + sink_depth);
    }
    void curl_up() const {
        who->sprite = ball;
        who->frame_speed = 0.25;
    }
};

// Collects the heroes and switches off following, animation and depth sorting, which would
// otherwise work against the throw. walk_on() undoes this, so one must not be called without the
// other.
std::vector<Flyer> ready_to_fly() {
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    std::vector<Flyer> flyers{{rova, spr_rova_jump_ball_fixed, spr_rova_dw_landed, spr_rovad_dark, {14, -2}, {0, 0}}};
    for (obj_caterpillarchara& it : each<obj_caterpillarchara>()) {
        it.follow = 0;
        it.fun = it.ignoredepth = 1;
        // Whoever isn't daroz gets the pictures and offsets of duzazi.
        if (it.name == "daroz") flyers.push_back({it, spr_daroz_dw_jump_ball_fixed, spr_daroz_dw_landed, it.dsprite, {-14, -22}, {-52, -24}});
        else flyers.push_back({it, spr_duzazi_jump_ball_fixed, spr_teacup_duzazi_land, it.dsprite, {36, -12}, {50, -20}});
    }
    rova->fun = rova->cutscene = rova->ignoredepth = 1;
    return flyers;
}

// Holds only a reference to the flyers, across many frames. The caller has to keep the vector
// alive until this has ended, which throw_party() does by awaiting it.
Sequence come_down(std::vector<Flyer>& flyers, draw::Point there) {
    for (const Flyer& it : flyers) {
        setxy(it.who, there.x + it.lands.x, cameray() - above_view);
        // Taken from where the feet will be, not from the place in the air, so that the order is
        // right from the start of the fall.
        it.who->depth = layer::standing_at(there.y + it.lands.y + 2 * draw::sprite_height(it.walks));
        it.who->vspeed = fall_speed;
        it.who->gravity = fall_gravity;
    }
    // The wait stands in the loop's header, so it follows each pass, including the last one.
    // Without flyers the loop ends at once.
    for (std::size_t down = 0; down < flyers.size(); co_await frames(1)) {
        for (Flyer& it : flyers) {
            const double ground = there.y + it.lands.y;
            // A fast fall can pass the ground between two frames, so anything from 1 pixel above
            // it counts as landed, and crouch() then sets the exact place. Those who are down are
            // skipped, or they would be counted again.
            if (it.is_down || it.who->y < ground - 1) continue;
            it.is_down = true;
            it.who->vspeed = it.who->gravity = 0;
            it.crouch(there.x + it.lands.x, ground);
            // One sound for the whole party, even if all of them land in the same frame.
            if (it.who == the<obj_mainchara>()) snd_play(snd_land);
            down++;
        }
    }
}

void walk_on(const std::vector<Flyer>& flyers, draw::Point there) {
    for (const Flyer& it : flyers) {
        it.who->sprite = it.walks;
        it.who->frame = 0;
        // Undoes the shift of the landing pose. It has to happen before following is switched on
        // again, so that the friends start from their proper places.
        setxy(it.who, there.x + it.lands.x, there.y + it.lands.y);
    }
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    rova->fun = rova->cutscene = rova->ignoredepth = 0;
    for (obj_caterpillarchara& it : each<obj_caterpillarchara>()) {
        it.fun = it.ignoredepth = 0;
        it.follow = 1;
    }
}

}  // namespace

obj_teevie_spring::obj_teevie_spring() {
    sprite = spr_teevie_spring;
    frame_speed = 0;
}
void obj_teevie_spring::create() {
    Parent::create();
    scr_darksize(this);
    scr_depth(this);
}
// A running talk or throw isn't replaced. The request is cleared in any case, so it can't start
// another talk later.
void obj_teevie_spring::addressed() {
    if (act.over() && global::interact == 0) act = talk();
    myinteract = interaction::off;
}

// Asking has an effect: the first spring ever asked writes its side into the flag, where 0 means
// none yet. If the right one is met first, the flag is 2, and the left one, with side 1, gets
// false from then on.
bool obj_teevie_spring::is_first() const {
    const int side = name == "left" ? 1 : 2;
    if (global::flag[flag_first_spring] == 0) global::flag[flag_first_spring] = side;
    return global::flag[flag_first_spring] == side;
}

Sequence obj_teevie_spring::talk() {
    int known = static_cast<int>(global::flag[flag_springs_know]);
    const bool first = is_first();
    // Meeting the second spring is news for the first one, whatever the player answers. Flag and
    // local copy change together, since the greeting is picked by the copy.
    if (!first && known == nothing_yet) global::flag[flag_springs_know] = known = second_met;
    hold_player(*this);
    co_await say(greeting(first, known));
    const int answer = global::choice;
    if (answer == 0) {
        // The throw frees the player itself after the landing, so this path leaves before the call
        // at the end.
        co_await throw_party();
        co_return;
    }
    if (answer == 2) {
        // Not awaited: the flag is raised while the text is already up, and the loop below waits
        // for its end. Text and new value both follow from the old value in known.
        say(first ? (known == second_met ? a_sibling : renames) : (known == third_named ? there_is_one : knew_it));
        global::flag[flag_springs_know] = first ? (known == second_met ? first_heard : third_named) : (known == third_named ? all_told : second_heard);
        while (d_ex()) co_await frames(1);
    } else {
        global::facing = facing::down;
        scr_caterpillar_facing(facing::down);
    }
    free_player(*this);
}

Sequence obj_teevie_spring::throw_party() {
    std::vector<Flyer> flyers = ready_to_fly();
    // The spring's head is 24 to the right of its corner and 10 below it. With the offset of 14
    // and -2, Rova's ball goes to x + 38 and y + 8.
    const auto place_of = [this](const Flyer& it) { return draw::Point{x + 24 + it.on_spring.x, y + 10 + it.on_spring.y}; };
    snd_play(snd_jump);
    for (const Flyer& it : flyers) {
        it.curl_up();
        // All of them in front of the spring, and Rova in front of the friends.
        it.who->depth = depth - (it.who == the<obj_mainchara>() ? 3 : 2);
        scr_jump_to_point(it.who, place_of(it).x, place_of(it).y, 12, jump_time);
    }
    co_await frames(jump_time);
    snd_play(snd_land);
    frame = 1;
    // This frame and the 9 below add up to sink_time.
    co_await frames(1);
    for (const Flyer& it : flyers) it.crouch_on_spring();
    co_await frames(sink_time - 1);
    frame = 2;
    // The spring swings back by itself while the party rises: one picture back after 5 frames, at
    // rest after 6.
    scr_delay_var(this, &Instance::frame, 1, 5);
    scr_delay_var(this, &Instance::frame, 0, 6);
    scr_shakeobj(this);
    snd_play(snd_impact);
    snd_play(snd_wobble, 1, 1.4);
    snd_play(snd_jump, 0.9, 1.2);
    for (const Flyer& it : flyers) {
        it.curl_up();
        // Crouching has moved them, so they return to the ball's place first. Otherwise the rise
        // would start too low.
        setxy(it.who, place_of(it).x, place_of(it).y);
        scr_lerpvar(it.who, &Instance::y, it.who->y, cameray() - above_view, rise_time, ease::quad, ease::out);
    }
    // The rise takes 10 of these 15 frames. In the other 5 the heroes are already out of view.
    co_await frames(gone_time);

    // Moves the view to the landing place first.
    const bool to_the_right = x < world::room_width() / 2;
    const draw::Point there = to_the_right ? lands_right : lands_left;
    // Has to come before come_down(), which lets the heroes fall from a height measured from the
    // view. The view goes to the far end of the room on either side.
    world::view().x = to_the_right ? world::room_width() - camerawidth() : 0;
    global::facing = facing::down;
    co_await frames(1);
    co_await come_down(flyers, there);
    co_await frames(3);
    walk_on(flyers, there);
    free_player(*this);
}
