/*
 * Builds scene commands out of smaller ones. A command usually puts a word in the queue with c_do
 * or c_script, and the word does its work later, when the queue reaches it. Its context then gives
 * the selected actor and the master, and a word that needs further commands hands them to the
 * master with add_next. Other functions read positions as soon as they are called, so it matters
 * whether an instance moves between the call and the word. Words that look at the master's
 * `instant` leave out the movement or go straight to its end.
 */
#include "spare/scenes.hpp"

#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "gfx/fades.hpp"
#include "gfx/shake.hpp"
#include "overworld/scenery/movers.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "party/party.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/dialoguer.hpp"
#include "text/speakers.hpp"
#include "text/writer.hpp"

static void to_actor(const std::function<void(Ref<>)>& act) {
    c_do([act](WordContext& context) {
        if (context.actor) act(context.actor);
    });
}

// Distance from an instance's position to its sprite's lower edge, and to its horizontal centre.
static double to_bottom(const Instance& it) { return it.height() - draw::sprite_yorigin(it.sprite); }
// With a width of 40 and an origin 10 from the left edge, the centre lies 10 to the right of the
// position.
static double to_middle(const Instance& it) { return it.width() / 2 - draw::sprite_xorigin(it.sprite); }

void c_walkto_actor(int slot, double dx, double dy, int frames, bool align) {
    c_do([=](WordContext& context) {
        // Both are looked up when the word runs, not when the command is called. If either is
        // missing, there is no walk.
        const Ref<> it = context.actor, target = context.master.actor_in(static_cast<std::size_t>(slot));
        if (!it || !target) return;
        // Makes up for sprites of different size or origin. If the target's centre is 20 right of
        // its position and the walker's is 12, the walker goes 8 further right, and with dx 0 the
        // centres meet.
        const double side = align ? to_middle(*target) - to_middle(*it) : 0, down = align ? to_bottom(*target) - to_bottom(*it) : 0;
        // c_walkdirect is a command too, so it goes through the master instead of being called
        // straight from the running word.
        context.master.add_next([=] { c_walkdirect(target->x + dx + side, target->y + dy + down, frames); });
    });
}
void c_walkto_object(Ref<> target, double dx, double dy, int frames, bool align) {
    c_do([=](WordContext& context) {
        const Ref<> it = context.actor;
        if (!it || !target) return;
        // Unlike in c_walkto_actor, the target's sprite isn't measured: the walker's own centre
        // and feet come to the target's position plus dx and dy. A centre 12 right of the walker's
        // position makes it stop 12 further left.
        const double side = align ? to_middle(*it) : 0, down = align ? to_bottom(*it) : 0;
        context.master.add_next([=] { c_walkdirect(target->x + dx - side, target->y + dy - down, frames); });
    });
}

// Takes the position at the time of the call, so `it` must exist then, and its later movement
// doesn't count. c_walkto_object reads it later.
void c_walktoobject(Ref<> it, double dx, double dy, int frames) { c_walkdirect(it->x + dx, it->y + dy, frames); }

void c_walktoobject_wait(Ref<> it, double dx, double dy, int frames) { c_walkdirect_wait(it->x + dx, it->y + dy, frames); }

void c_jump_in_place(double speed, int frames) {
    c_do([=](WordContext& context) {
        // A jump in place has no other position to reach, so with `instant` on it can be left out.
        if (context.actor && !context.master.instant) scr_jump_in_place(context.actor, speed, frames);
    });
}
void c_jump_sprite(double x, double y, double speed, int frames, Sprite in_air, Sprite landed) {
    c_do([=](WordContext& context) {
        if (!context.actor) return;
        // With `instant` on, the actor is put at the landing point, so that later words find it
        // where the jump would have ended.
        if (context.master.instant) context.master.add_next([=] { c_setxy(x, y); });
        else scr_jump_to_point_sprite(context.actor, x, y, speed, frames, in_air, landed);
    });
}

void c_setxy_instance(Ref<> it, double x, double y) {
    c_script([=] {
        // An actor is moved by its own `put`, other instances by setxy. One that is gone when the
        // word runs is skipped.
        if (const Ref<obj_actor> figure = it.as<obj_actor>()) figure->put(x, y);
        else if (it) setxy(it, x, y);
    });
}

void c_stickto_stop() { to_actor(scr_stickto_stop); }

void c_delaywalk(int delay, Direction direction, double speed, int frames) {
    // c_delaycmd must call the function before it returns, since the parameters are captured by
    // reference.
    c_delaycmd(delay, [&] { c_walk(direction, speed, frames); });
}

void c_depthobject(Ref<> other, double offset) {
    to_actor([=](Ref<> it) {
        // Copied once, when the word runs. Later changes to the other's depth aren't followed.
        if (other) it->depth = other->depth + offset;
    });
}

void c_specialsprite(int number) {
    to_actor([=](Ref<> it) {
        const Ref<obj_actor> figure = it.as<obj_actor>();
        if (!figure) return;
        figure->sprite = figure->specialsprite.at(static_cast<std::size_t>(number));
        figure->specialspriteno = number;
    });
}

void c_msgnext(std::string_view text) {
    // The text is copied into a string, because the characters behind a view may be gone when the
    // word runs. The commands below do the same with their names.
    c_script([text = std::string(text)] { msgnext(text); });
}
void c_msgnextloc(std::string_view english, std::string_view key) { c_msgnext(stringsetloc(english, key)); }

void c_facenext(std::string_view speaker, int expression) {
    c_script([=, speaker = std::string(speaker)] { scr_anyface_next(speaker, expression); });
}

void c_msgface(std::string_view speaker, int n, int expression) {
    c_script([=, speaker = std::string(speaker)] { scr_anyface(speaker, n, expression); });
}

void c_speaker(std::string_view name) {
    c_script([name = std::string(name)] { scr_speaker(name); });
}

void c_wait_box_end(int message) {
    c_wait_box(message);
    c_wait_until([=] {
        const Ref<obj_dialoguer> box = the<obj_dialoguer>();
        const Ref<obj_writer> writer = box ? box->writer : Ref<obj_writer>();
        // A missing writer or one that is already past the message also ends the wait. Otherwise a
        // scene could hang when the box closes early.
        return !writer || writer->msgno > message || writer->halt > 0;
    });
}

void c_fe(int expression) { c_globalvar(global::fe, expression); }

void c_fefc(int expression, int portrait) {
    constexpr int unchanged = -2;
    c_fe(expression);
    if (portrait != unchanged) c_globalvar(global::fc, portrait);
}

void c_soundplay_wait(Sound sound) {
    c_soundplay(sound);
    c_wait_soundlength(sound);
}

// Turns seconds into frames: at 30 frames a second, a sound of 1.5 seconds gives 45.
void c_wait_soundlength(Sound sound) { c_wait(round_even(audio::length(sound) * world::frames_per_second)); }

void c_shakex(double x, double y, int pace) {
    c_do([=](WordContext& context) {
        if (context.master.instant) return;
        const Ref<obj_shake> shake = make<obj_shake>();
        if (!shake) return;  // a shake is already active
        shake->shakex = x;
        shake->shakey = y;
        shake->shakespeed = pace;
    });
}

void c_fadein(int frames) {
    // Keeps zero out of the division below.
    if (frames <= 0) return;
    c_script([=] {
        for (obj_fadeout& fade : each<obj_fadeout>()) {
            // Turns round the fades that exist when the word runs and makes none itself. For 20
            // frames the speed is -0.05, enough to bring alpha from 1 to 0.
            fade.alpha = 1;
            fade.fadespeed = -1.0 / frames;
            fade.fadein = 1;
        }
    });
}

Ref<obj_darud_marker> scr_darud_marker(double x, double y, Ref<obj_actor_darud> source) {
    const Ref<obj_darud_marker> copy = make<obj_darud_marker>(x, y);
    scr_copy_darud_vars(copy, source);
    return copy;
}

Ref<obj_darud_afterimage> scr_darud_afterimage(Ref<obj_actor_darud> source) {
    const Ref<obj_darud_afterimage> copy = make<obj_darud_afterimage>(source->x, source->y);
    scr_copy_darud_vars(copy, source);
    return copy;
}

void c_arg_objectxy(Ref<> it, double dx, double dy, const std::function<void(double, double)>& words) {
    c_do([=](WordContext& context) {
        // If the instance is gone by then, `words` isn't called, so none of its commands are
        // added.
        if (it) context.master.add_next([&] { words(it->x + dx, it->y + dy); });
    });
}

void c_actormoveparty(int frames) {
    // Pairs a figure of the party with the actor of the same name. The actor is looked up and the
    // figure's position read at the call, so both must be in place by then. c_sel has to come
    // before the walk, which moves the selected actor; the last one stays selected afterwards.
    const auto back_to = [frames](std::string_view name, Ref<> real) {
        const int slot = scr_findactor(name);
        if (slot < 0 || !real) return;
        c_sel(slot);
        c_walkdirect(real->x, real->y, frames);
    };
    back_to("rova", the<obj_mainchara>());
    for (const Ref<obj_caterpillarchara>& follower : global::cinstance)
        if (follower) back_to(follower->name, follower);
}

void c_actormoveparty_single(int slot, int frames) {
    // The same number picks the party's figure and the actor, so the actors' slots must follow the
    // party's order.
    const Ref<> real = party_figure(slot);
    if (!real) return;
    c_sel(slot);
    c_walkdirect(real->x, real->y, frames);
}

void c_delaywalktoobject(int delay, Ref<> it, double dx, double dy, int frames) { c_delaywalkdirect(delay, it->x + dx, it->y + dy, frames); }
void c_delaywalktoobject_wait(int delay, Ref<> it, double dx, double dy, int frames) {
    c_delaywalktoobject(delay, it, dx, dy, frames);
    // The walk starts only after the delay, so both are waited for: a delay of 10 and a walk of 30
    // frames make 40.
    c_wait(delay + frames);
}

void c_actorsetsprites(Ref<obj_actor> it, Sprite up, Sprite right, Sprite down, Sprite left) {
    // Each pair joins a field to its sprite, so one loop queues all four changes.
    for (const auto& [field, sprite] :
         {std::pair{&obj_actor::usprite, up}, {&obj_actor::rsprite, right}, {&obj_actor::dsprite, down}, {&obj_actor::lsprite, left}})
        if (sprite) c_var_instance(it, field, sprite);
}

// Like c_shakestep, but with `steps` steps. Each one puts the foot down for `down_frames`.
void c_shakestep_x(double dx, double dy, int down_frames, int interval, int steps, bool with_sound) {
    const auto step = [=] {
        c_imageindex(1);
        c_addxy(dx, dy);
        if (with_sound) c_var(&obj_actor::stepsound, 1);
    };
    c_autowalk(false);
    step();
    c_delaycmd(down_frames, [] { c_imageindex(0); });
    c_shakeobj();
    // The first step is queued above, so the loop starts at `interval` and adds the rest: 3 steps
    // with an interval of 10 come at 0, 10 and 20. `down_frames` should be less than `interval`,
    // or a foot is lifted when the next step has already begun.
    for (int later = interval; later < steps * interval; later += interval) {
        c_delaycmd(later, step);
        c_delaycmd(later + down_frames, [] { c_imageindex(0); });
        c_delaycmd(later, c_shakeobj);
    }
}

void c_instant(bool on) {
    // Tested at the call, so outside debug mode no word is queued at all.
    if (!scr_debug()) return;
    c_do([on](WordContext& context) { context.master.instant = on; });
}

// The values are put into the text at the call, not when the message is set.
void c_msgsetsub(int n, std::string_view format, const std::vector<std::string>& values) { c_msgset(n, substringargs(std::string(format), values)); }
void c_msgnextsub(std::string_view format, const std::vector<std::string>& values) { c_msgnext(substringargs(std::string(format), values)); }
