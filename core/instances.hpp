// Helpers for any instance: its size, its centre, whether it is on the screen.
#pragma once

#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/timed.hpp"

inline void safe_delete(Ref<> it) {
    if (it) it->destroy();
}
void scr_pause_alarms(Ref<>);  // call it every frame to pause alarms 0 to 10; alarm 11 runs on

// For fields of placed objects that hold a flag's number; code writes global::flag[flag_points].
inline double scr_flag_get(int n) { return global::flag[Flag(n)]; }
inline void scr_flag_set(int n, double value) { global::flag[Flag(n)] = value; }

// --- Size and picture ------------------------------------------------------------------------------------------------

void scr_size(Ref<>, double xscale, double yscale);
void scr_scale(Ref<>, double scale);
void scr_darksize(Ref<>);                                // the dark world's double size
void scr_sizeexact(Ref<>, double width, double height);  // in pixels
void scr_flip(Ref<>, std::string_view axis);             // "x" or "h": horizontally, else vertically; the picture covers the same area
void scr_image_copy(Ref<> receiver, Ref<> source);
void draw_self_sprite(const Instance&, Sprite, double frame, double dx = 0, double dy = 0);
inline void setxy(Ref<> it, double x, double y) { it->x = x, it->y = y; }

// --- Hit boxes ---------------------------------------------------------------------------------------------------------

void scr_copy_hitbox(Ref<> source, Ref<> twin);  // makes the twin invisible, with the same shape and position

// --- Places ------------------------------------------------------------------------------------------------------------

double centerx(const Instance&);  // the middle of its picture
double centery(const Instance&);
double centerx(const Instance& at, const Instance& like);  // the centre of `like`'s picture if it stood at `at`
double centery(const Instance& at, const Instance& like);

// The figure that the player steers in the overworld, if there is one. See also overworld/walking/player.hpp.
struct obj_player : Object<obj_player> {};
inline Ref<> player() { return the<obj_player>(); }

bool scr_onscreen(Ref<>);
bool scr_onscreen_tolerance(Ref<>, double margin);

// --- Keeping a value within limits, after all other steps of a frame -------------------------------------------------------

struct obj_limit_val : Object<obj_limit_val> {
    Ref<> target;
    std::function<double()> read;
    std::function<void(double)> write;
    double low = 0, high = 0;
    int lifetime = -1, timer = 0;  // frames; -1: as long as the target
    FIELDS(target, low, high, lifetime, timer)

    void end_step() override;
};
Ref<obj_limit_val> limit_value(Ref<> target, std::function<double()> read, std::function<void(double)> write, double low, double high, int lifetime);

template <class T, class Value>
void scr_limitval_clamp(std::type_identity_t<Ref<T>> target, Value T::*field, double low, double high, int lifetime = -1) {
    limit_value(
        target, [=] { return static_cast<double>((*target).*field); }, [=](double value) { (*target).*field = static_cast<Value>(value); }, low, high,
        lifetime);
}
template <class T, class Value>
void scr_limitval_lower(std::type_identity_t<Ref<T>> target, Value T::*field, double low, int lifetime = -1) {
    scr_limitval_clamp(target, field, low, HUGE_VAL, lifetime);
}
template <class T, class Value>
void scr_limitval_upper(std::type_identity_t<Ref<T>> target, Value T::*field, double high, int lifetime = -1) {
    scr_limitval_clamp(target, field, -HUGE_VAL, high, lifetime);
}
