/*
 * Builds less common scene commands out of the basic c_ words. Some read an object's position at
 * the call itself, so the target is fixed while the scene is still being queued; c_arg_objectxy
 * puts off the reading until its word runs. Apart from that word, the code keeps no state and
 * passes its work on to other c_ functions.
 */
#include "cutscene/rare_verbs.hpp"

#include "core/numbers.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "party/party.hpp"

void c_arg_objectxy(Ref<> it, double dx, double dy, const std::function<void(double, double)>& words) {
    c_do([=](Turn& turn) {
        // add_next puts the new words ahead of those already queued. With the object at x 100 and
        // dx 20, `words` gets 120. If the object has gone by then, nothing is added.
        if (it) turn.master.add_next([&] { words(it->x + dx, it->y + dy); });
    });
}

void c_actormoveparty_single(int slot, int frames) {
    // Slot 0 is the player; slot 1 reads cinstance[0]. If nobody is there, the return comes before
    // c_sel, so the earlier selection stays.
    const Ref<> real = slot == 0 ? Ref<>(the<obj_mainchara>()) : Ref<>(global::cinstance[static_cast<std::size_t>(slot - 1)]);
    if (!real) return;
    c_sel(slot);
    c_walkdirect(real->x, real->y, frames);
}

void c_delaywalktoobject(int delay, Ref<> it, double dx, double dy, int frames) { c_delaywalkdirect(delay, it->x + dx, it->y + dy, frames); }
void c_delaywalktoobject_wait(int delay, Ref<> it, double dx, double dy, int frames) {
    c_delaywalktoobject(delay, it, dx, dy, frames);
    c_wait(delay + frames);
}

void c_actorsetsprites(Ref<obj_actor> it, Sprite up, Sprite right, Sprite down, Sprite left) {
    for (const auto& [field, sprite] :
         {std::pair{&obj_actor::usprite, up}, {&obj_actor::rsprite, right}, {&obj_actor::dsprite, down}, {&obj_actor::lsprite, left}})
        if (sprite) c_var_instance(it, field, sprite);
}

// As c_shakestep, but so many of them; each puts the foot down for a while.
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
    // The first step is made above, so this starts at the second. With 3 steps, interval 10 and
    // down_frames 4, steps come at 0, 10 and 20, and the picture goes back at 4, 14 and 24.
    for (int later = interval; later < steps * interval; later += interval) {
        c_delaycmd(later, step);
        c_delaycmd(later + down_frames, [] { c_imageindex(0); });
        c_delaycmd(later, c_shakeobj);
    }
}

void c_msgsetsub(int n, std::string_view format, const std::vector<std::string>& values) { c_msgset(n, substringargs(std::string(format), values)); }
void c_msgnextsub(std::string_view format, const std::vector<std::string>& values) { c_msgnext(substringargs(std::string(format), values)); }
