/*
 * Runs tweens, delayed calls and delayed destruction as small instances of their own, each with a
 * reference to its target. Tweens and repeated calls count frames in step(), while single calls
 * and obj_doom wait for alarm 0. Each looks whether its target still exists before acting on it,
 * so nobody has to cancel them when an instance goes. hold_back_timed() and cancel_timed() find
 * them by comparing that target.
 */
#include "core/timed.hpp"

#include "core/globals.hpp"

// A tween of one value. Made in frame f, it writes from f + 1 on, and the exact end value in f + maxtime.
struct obj_lerpvar : Object<obj_lerpvar> {
    Ref<> target;
    double pointa = 0, pointb = 0;  // from, to
    double time = 0, maxtime = 0;   // frames; lower `time` to hold it back
    double easetype = ease::linear;
    ease::Way easeinout = ease::out;
    bool respectglobalinteract = false;  // pauses while the player can't walk
    std::function<void(double)> write;
    FIELDS(target, pointa, pointb, time, maxtime, easetype, respectglobalinteract)

    void step() override;
};

void obj_lerpvar::step() {
    // Comes before any write, because the functions made by scr_lerpvar() dereference the target
    // without a check.
    if (!target) return destroy();
    if (respectglobalinteract && global::interact != 0) return;
    time += 1;
    if (at_least(time, maxtime)) {
        write(pointb);  // some curves never quite reach their end
        return destroy();
    }
    // Linear from 0 to -80 in 10 frames, this writes -24 when `time` is 3.
    write(lerp(pointa, pointb, eased(time / maxtime, easetype, easeinout)));
}

Ref<obj_lerpvar> start_tween(const Ref<>& target, std::function<void(double)> write, double from, double to, double frames, double curve, ease::Way way) {
    // Without any frames the value is set at once and the result is empty, so check it before use,
    // as while_free() does. This also keeps maxtime above 0 for the division in step().
    if (frames <= 0) {
        if (target) write(to);
        return {};
    }
    Ref<obj_lerpvar> tween = make<obj_lerpvar>();
    tween->target = target;
    tween->pointa = from;
    tween->pointb = to;
    tween->maxtime = frames;
    tween->easetype = curve;
    tween->easeinout = way;
    tween->write = std::move(write);
    return tween;
}

Ref<obj_lerpvar> while_free(Ref<obj_lerpvar> tween) {
    if (tween) tween->respectglobalinteract = true;
    return tween;
}

// A single call on alarm 0, or repeated calls. Alarms run before any tween writes in that frame.
struct obj_script_delayed : Object<obj_script_delayed> {
    Ref<> target;
    std::function<void()> call;
    bool constant = false;  // repeated calls
    int rate = 1;           // frames between two calls
    int max_time = -1;      // frames until it ends; -1: never
    int time = 0;
    FIELDS(target, constant, rate, max_time, time)

    void alarm0() override;
    void step() override;
};

void obj_script_delayed::alarm0() {
    if (target) call();
    destroy();
}

void obj_script_delayed::step() {
    if (!constant) return;
    time++;
    // With rate 5 and max_time 10, calls come in frames 5 and 10, and the object goes in frame 11.
    if (!target || (max_time >= 0 && time > max_time)) return destroy();
    if (time % std::max(1, rate) == 0) call();
}

Ref<obj_script_delayed> scr_script_delayed(Ref<> target, int frames, std::function<void()> call) {
    Ref<obj_script_delayed> later = make<obj_script_delayed>();
    later->target = target;
    later->call = std::move(call);
    // Frames below 1 count as 1: the call comes from the alarm, not from within this function.
    later->alarm[0] = std::max(1, frames);
    return later;
}

Ref<obj_script_delayed> scr_script_repeat(Ref<> target, int max_time, int rate, std::function<void()> call) {
    Ref<obj_script_delayed> again = make<obj_script_delayed>();
    again->target = target;
    again->call = std::move(call);
    again->constant = true;
    again->max_time = max_time;
    again->rate = rate;
    return again;
}

void scr_script_repeat_stop(Ref<> target) {
    for (obj_script_delayed& later : each<obj_script_delayed>())
        if (later.target == target) later.destroy();
}

struct obj_doom : Object<obj_doom> {
    Ref<> target;
    FIELDS(target)

    void alarm0() override {
        if (target) target->destroy();
        destroy();
    }
};

Ref<obj_doom> scr_doom(Ref<> target, int frames) {
    Ref<obj_doom> doom = make<obj_doom>();
    doom->target = target;
    doom->alarm[0] = std::max(1, frames);
    return doom;
}

// Call it once per frame, since each call takes back one frame. A tween at time 4 is set to 3, and
// its next step() returns to 4 and writes the same value again. Only running alarms are raised, or
// one that isn't set would start.
void hold_back_timed(Ref<> target) {
    for (obj_lerpvar& tween : each<obj_lerpvar>())
        if (tween.target == target) tween.time -= 1;
    for (obj_script_delayed& later : each<obj_script_delayed>())
        if (later.target == target && later.alarm[0] > 0) later.alarm[0] += 1;
    for (obj_doom& doom : each<obj_doom>())
        if (doom.target == target && doom.alarm[0] > 0) doom.alarm[0] += 1;
}

// An obj_doom on the target stays in force.
void cancel_timed(Ref<> target) {
    for (obj_lerpvar& tween : each<obj_lerpvar>())
        if (tween.target == target) tween.destroy();
    scr_script_repeat_stop(target);
}
