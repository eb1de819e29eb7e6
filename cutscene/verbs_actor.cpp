// Moving and posing actors.
#include "core/directions.hpp"
#include "core/instances.hpp"
#include "cutscene/host/darud.hpp"
#include "cutscene/verbs.hpp"
#include "overworld/answers/emotes.hpp"
#include "overworld/scenery/movers.hpp"
#include "overworld/scenery/shakes.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "party/party.hpp"

namespace {

// Moves an instance without a walk, so it keeps its facing.
void put(const Ref<>& it, double x, double y) {
    if (const Ref<obj_actor> figure = it.as<obj_actor>()) figure->put(x, y);
    else setxy(it, x, y);
}

// A coordinate of 0 is replaced by the actor's own when the word runs: with x 0 and y 120, an
// actor at (300, 80) goes to (300, 120). The callers check first that an actor is selected, since
// the reference is followed here without a test.
void walk_to(WordContext& context, double x, double y, double frames) {
    Instance& it = *context.actor;
    if (same(x, 0)) x = it.x;
    if (same(y, 0)) y = it.y;
    if (context.master.instant || frames <= 0) put(context.actor, x, y);
    else scr_move_to_point_over_time(context.actor, x, y, frames);
}

// Distance divided by speed: from (100, 100) to (130, 140) at speed 5 it is 50 / 5, so 10 frames.
// A coordinate of 0 is replaced as in walk_to, so both use the same path. Speeds below 0.01 count
// as 0.01, which avoids a division by zero, and the result is at least 1.
double walking_time(const WordContext& context, double x, double y, double speed) {
    const Instance& it = *context.actor;
    return std::max(1.0, distance(it.x, it.y, same(x, 0) ? it.x : x, same(y, 0) ? it.y : y) / std::max(speed, 0.01));
}

// Facing number n becomes n * 90 - 90 degrees: 0 gives -90, 1 gives 0, 2 gives 90 and 3 gives 180.
double degrees_of(std::string_view direction) { return scr_facing_letter_to_number(direction) * 90 - 90; }

// Queues a word that is skipped if no actor is selected.
template <class Do>
void to_actor(Do act) {
    c_do([act](WordContext& context) {
        if (context.actor) act(context);
    });
}
// Queues a word without a lasting effect, such as a shake. It is skipped while every word reaches its end state at once.
template <class Do>
void to_actor_in_time(Do act) {
    to_actor([act](WordContext& context) {
        if (!context.master.instant) act(context);
    });
}
// Queues a word that needs the fields of obj_actor. If the selected actor is an instance of
// another type, the word passes without effect.
template <class Do>
void to_figure(Do act) {
    to_actor([act](WordContext& context) {
        if (const Ref<obj_actor> figure = context.actor.as<obj_actor>()) act(*figure);
    });
}

}  // namespace

// The slot is looked up when the word runs. Both the master's selection and the current context
// are set, so the words after it act on the new actor.
void c_sel(int slot) {
    c_do([slot](WordContext& context) {
        context.master.selected = static_cast<std::size_t>(slot);
        context.actor = context.master.actor_in(context.master.selected);
    });
}

// --- Walking ---------------------------------------------------------------------------------------------------------

void c_walk(Direction direction, double speed, int frames) {
    // The direction is converted at the call, but the start is the actor's place when the word
    // runs, so earlier moves in the queue count. Speed 4 for 20 frames gives a way of 80 pixels.
    to_actor([=, degrees = degrees_of(direction)](WordContext& context) {
        const double length = speed * frames;
        scr_move_to_point_over_time(context.actor, context.actor->x + x_towards(length, degrees), context.actor->y + y_towards(length, degrees),
                                    context.master.instant ? 0 : frames);
    });
}
void c_walk_wait(Direction direction, double speed, int frames) {
    c_walk(direction, speed, frames);
    c_wait(frames);
}
void c_walkdirect(double x, double y, double frames) {
    to_actor([=](WordContext& context) { walk_to(context, x, y, frames); });
}
void c_walkdirect_wait(double x, double y, int frames) {
    c_walkdirect(x, y, frames);
    c_wait(frames);
}
void c_walkdirect_speed(double x, double y, double speed) {
    to_actor([=](WordContext& context) { walk_to(context, x, y, walking_time(context, x, y, speed)); });
}
void c_walkdirect_speed_wait(double x, double y, double speed) {
    // This is a single word because the duration depends on where the actor stands when it runs,
    // which isn't known while queueing. The first run, at frame 0, stores the duration in `left`
    // and starts the walk; later runs only compare. A distance of 50 at speed 4 takes 12.5 frames,
    // rounded up to 13. In an instant scene `left` is 0 and the queue goes on at once.
    c_word([=, left = 0.0](WordContext& context) mutable {
        if (!context.actor) return Flow::go_on;
        if (context.frames == 0) {
            left = context.master.instant ? 0 : std::ceil(walking_time(context, x, y, speed));
            walk_to(context, x, y, context.master.instant ? 0 : walking_time(context, x, y, speed));
        }
        return context.frames < left ? Flow::wait : Flow::go_on;
    });
}

void c_jump(double x, double y, double speed, int frames) {
    // The cast to void gives both branches of the conditional the same type.
    to_actor([=](WordContext& context) { context.master.instant ? put(context.actor, x, y) : void(scr_jump_to_point(context.actor, x, y, speed, frames)); });
}
// Unlike in the walking words, 0 is an ordinary coordinate here.
void c_setxy(double x, double y) {
    to_actor([=](WordContext& context) { put(context.actor, x, y); });
}
void c_addxy(double dx, double dy) {
    to_actor([=](WordContext& context) { put(context.actor, context.actor->x + dx, context.actor->y + dy); });
}
void c_stickto(Ref<> carrier, double relative_depth) {
    to_actor([=](WordContext& context) { scr_stickto(context.actor, carrier, relative_depth); });
}
void c_halt() {
    to_actor([](WordContext& context) { scr_halt(context.actor); });
}
void c_spin(double frames_a_quarter) {
    to_figure([=](obj_actor& it) { it.spinspeed = frames_a_quarter; });
}

// --- Handing back ------------------------------------------------------------------------------------------------------

static void replace_actor(Instance& actor, Instance& member) {
    // The actor is only hidden, not destroyed, so its place and facing can still be read by the
    // words that follow.
    setxy(&member, actor.x, actor.y);
    member.depth = actor.depth;
    member.visible = true;
    actor.visible = false;
}

void c_actortorova() {
    c_do([](WordContext& context) {
        for (const auto& role : context.master.actors) {
            if (role.name != "rova" || !role.actor) continue;
            replace_actor(*role.actor, *the<obj_mainchara>());
            // A negative facing number becomes 0, so global::facing never gets a negative value
            // from here.
            if (const Ref<obj_actor> figure = role.actor.as<obj_actor>()) global::facing = std::max(0, scr_facing_letter_to_number(figure->facing));
        }
    });
}

void c_actortocaterpillar() {
    c_do([](WordContext& context) {
        bool friend_moved = false;
        for (const auto& [name, actor] : context.master.actors) {
            const Ref<obj_caterpillarchara> follower = follower_named(name);
            if (!actor || !follower) continue;
            // This comparison must come before replace_actor, which moves the follower to the
            // actor's place and would make the two positions equal.
            friend_moved = friend_moved || !same(follower->x, actor->x) || !same(follower->y, actor->y);
            replace_actor(*actor, *follower);
            if (const Ref<obj_actor> figure = actor.as<obj_actor>()) follower->turn(scr_facing_letter_to_number(figure->facing));
        }
        // Runs once after the loop, so it comes after the followers' single turns. If no follower
        // was moved, each keeps the facing taken from its actor.
        if (friend_moved) scr_caterpillar_facing(facing::keep);
    });
}

void c_terminatekillactors() {
    c_do([](WordContext& context) { context.master.over = context.master.kill_actors = true; });
}

// The order matters: the player is placed before the followers, and the actors are given up last
// because both earlier words read their places and facings.
void c_party_back() {
    c_actortorova();
    c_actortocaterpillar();
    c_terminatekillactors();
}
void c_party_back(Facing all_look) {
    c_actortorova();
    c_actortocaterpillar();
    // Queued after the two words above, so this direction replaces the facings they took from the
    // actors.
    c_script([to = scr_facing_letter_to_number(std::string_view(all_look))] {
        global::facing = to;
        scr_caterpillar_facing(to);
    });
    c_terminatekillactors();
}

void c_delaywalkdirect(int delay, double x, double y, int frames) {
    c_delaycmd(delay, [&] { c_walkdirect(x, y, frames); });
}
void c_delayfacing(int delay, Facing facing) {
    c_delaycmd(delay, [&] { c_facing(facing); });
}

// --- Looks -------------------------------------------------------------------------------------------------------------

void c_facing(Facing facing) {
    // A word of more than one character chooses a set of sprites, a single letter turns the
    // figure. To get both, queue two words, as c_friends_worry does with "darozunhappy" and then
    // "r".
    to_figure([word = std::string_view(facing)](obj_actor& it) {
        if (word.size() > 1) return scr_set_facing_sprites(it, word);
        it.forget_motion();
        scr_actor_facing(it, word);
    });
}

// A negative slot in the cast is skipped. The last actor reached stays selected, so a scene needs
// a new c_sel before it goes on with another one.
void c_all_look(const Cast& cast, Facing direction) {
    for (const int who : {cast.rova, cast.daroz, cast.duzazi}) {
        if (who < 0) continue;
        c_sel(who);
        c_facing(direction);
    }
}
void c_friends_worry(const Cast& cast) {
    c_sel(cast.daroz);
    c_facing("darozunhappy");
    c_facing("r");
    c_sel(cast.duzazi);
    c_facing("duzaziunhappy");
    c_facing("r");
}
void c_sprite(Sprite sprite) {
    to_actor([=](WordContext& context) { context.actor->sprite = sprite; });
}
void c_imagespeed(double speed) {
    to_actor([=](WordContext& context) { context.actor->frame_speed = speed; });
}
void c_imageindex(double picture) {
    to_actor([=](WordContext& context) { context.actor->frame = picture; });
}
// Automatic walking goes off first, so that it doesn't compete with the sprite, picture and speed
// set next.
void c_pose(Sprite sprite, double frame, double speed) {
    c_autowalk(false);
    c_sprite(sprite);
    c_imageindex(frame);
    c_imagespeed(speed);
}
void c_visible(bool visible) {
    to_actor([=](WordContext& context) { context.actor->visible = visible; });
}
void c_flip(std::string_view axis) {
    to_actor([axis = std::string(axis)](WordContext& context) { scr_flip(context.actor, axis); });
}
// This sets automatic facing too. To have walking on and facing off, c_autofacing(false) must come
// after c_autowalk(true).
void c_autowalk(bool on) {
    to_figure([=](obj_actor& it) { it.auto_walk = it.auto_facing = on; });
}
void c_autofacing(bool on) {
    to_figure([=](obj_actor& it) { it.auto_facing = on; });
}
void c_autodepth(bool on) {
    to_figure([=](obj_actor& it) { it.auto_depth = on; });
}
void c_depth(double depth) {
    to_actor([=](WordContext& context) { context.actor->depth = depth; });
}
void c_animate(double first, double last, double speed) {
    to_actor_in_time([=](WordContext& context) { scr_animate(context.actor, first, last, speed); });
}
static void to_host(std::function<void(obj_actor_darud&)> pose) {
    c_do([=](WordContext& context) {
        // If the selected actor isn't a host, the pose goes to all hosts, just as it does with no
        // selection.
        if (const Ref<obj_actor_darud> selected = context.actor.as<obj_actor_darud>()) return pose(*selected);
        for (obj_actor_darud& host : each<obj_actor_darud>()) pose(host);
    });
}
void c_darud_preset(int number) {
    to_host([=](obj_actor_darud& host) { host.preset = number; });
}
void c_host(int pose, Sprite sprite) {
    to_host([=](obj_actor_darud& host) {
        host.reversal = false;
        host.preset = pose;
        host.bounce = 1;
        // An empty sprite leaves the host's present sprite in place.
        if (sprite) host.sprite = sprite;
    });
}
void c_darud_sprite(Sprite sprite) {
    to_host([=](obj_actor_darud& host) {
        host.sprite = sprite;
        host.bounce = 1;
    });
}
void c_emote(Emote kind, int frames, double dx, double dy) {
    to_actor_in_time([=](WordContext& context) {
        if (same(dx, 0)) scr_emote(context.actor, kind, frames);
        else scr_emote(context.actor, kind, frames, dx, dy);
    });
}
void c_shakeobj() {
    to_actor_in_time([](WordContext& context) { scr_shakeobj(context.actor); });
}
void c_shakeobj_instance(Ref<> it) {
    c_do([=](WordContext& context) {
        if (!context.master.instant) scr_shakeobj(it);
    });
}
// The actor shows picture 1 and goes back to picture 0 after a delay of 15 frames, while the queue
// continues. Automatic walking stays off afterwards, so a scene that lets the actor walk again
// must turn it on.
void c_shakestep(double dx, double dy) {
    c_autowalk(false);
    c_imageindex(1);
    c_addxy(dx, dy);
    c_var(&obj_actor::stepsound, 1);
    c_delaycmd(15, [] { c_imageindex(0); });
    c_shakeobj();
}
