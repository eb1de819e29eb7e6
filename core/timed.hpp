// Tweens and delayed calls on an instance. They end quietly when the instance is gone.
//
//     scr_lerpvar(gate, &Instance::y, 0, -80, 10);                    in 10 frames from 0 to -80
//     scr_delay_var(this, &obj_gate::open, true, 30);                 30 frames from now
//     scr_script_delayed(this, 30, [this] { gate->destroy(); });
//     scr_doom(gate, 60);                                            destroys it 60 frames from now
#pragma once

#include "core/easing.hpp"
#include "engine/engine.hpp"

// --- Tweens ----------------------------------------------------------------------------------------------------

struct obj_lerpvar;
Ref<obj_lerpvar> start_tween(const Ref<>& target, std::function<void(double)> write, double from, double to, double frames, double curve, ease::Way way);
Ref<obj_lerpvar> while_free(Ref<obj_lerpvar> tween);  // pauses the tween while the player can't walk

// The target is an instance or a reference, the field a member of its type: &Instance::x, &obj_gate::height.
template <class T, class Value>
Ref<obj_lerpvar> scr_lerpvar(std::type_identity_t<Ref<T>> target, Value T::*field, double from, double to, double frames, double curve = ease::linear,
                             ease::Way way = ease::out) {
    return start_tween(
        target, [target, field](double value) { (*target).*field = static_cast<Value>(value); }, from, to, frames, curve, way);
}
template <class T, class Value>
Ref<obj_lerpvar> scr_lerpvar_respect(std::type_identity_t<Ref<T>> target, Value T::*field, double from, double to, double frames, double curve = ease::linear,
                                     ease::Way way = ease::out) {
    return while_free(scr_lerpvar(target, field, from, to, frames, curve, way));
}

// --- Later -----------------------------------------------------------------------------------------------------

struct obj_script_delayed;
Ref<obj_script_delayed> scr_script_delayed(Ref<> target, int frames, std::function<void()> call);
// The first call comes after `rate` frames; one that falls on the last frame still happens.
Ref<obj_script_delayed> scr_script_repeat(Ref<> target, int max_time, int rate, std::function<void()> call);
void scr_script_repeat_stop(Ref<> target);  // cancels all delayed calls on the target, repeated or not

template <class T, class Value>
void scr_delay_var(std::type_identity_t<Ref<T>> target, Value T::*field, std::type_identity_t<Value> value, int frames) {
    scr_script_delayed(target, frames, [target, field, value] { (*target).*field = value; });
}

struct obj_doom;
Ref<obj_doom> scr_doom(Ref<> target, int frames);

// For minigames that stop the world: keeps every tween and delayed call of the target from advancing in this frame. Repeated calls go on.
void hold_back_timed(Ref<> target);
void cancel_timed(Ref<> target);
