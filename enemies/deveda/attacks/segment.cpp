/*
 * Creates a chain's attacks one at a time and passes the turn along it. hand_over() builds the
 * next attack from the front of `next_up`, gives it the rest of the list and its place in the
 * chain, and calls its set_up() only when those fields are ready. The tweens here move the figure,
 * and a short-lived warp object follows it while it is hidden.
 */
#include "enemies/deveda/attacks/segment.hpp"

#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "pictures/cast.hpp"
#include "sounds/knight.hpp"

struct obj_hollowknave_quickslash_attack;
struct obj_deveda_rotating_slash;
struct obj_deveda_tunnel_slasher_2_revised;
struct obj_deveda_swordfall;
struct obj_deveda_weird_bottom_reroriz;

Ref<obj_knight_segment> knight::make_segment(int code, double x, double y) {
    // The order must match Code, which starts at 1: sword_fall is 4 and picks kinds[3]. The index
    // isn't checked, so a code must lie in 1 to 5.
    static Type* const kinds[] = {&type_of<obj_hollowknave_quickslash_attack>(), &type_of<obj_deveda_rotating_slash>(),
                                  &type_of<obj_deveda_tunnel_slasher_2_revised>(), &type_of<obj_deveda_swordfall>(),
                                  &type_of<obj_deveda_weird_bottom_reroriz>()};
    return make(*kinds[code - 1], x, y).as<obj_knight_segment>();
}

void obj_knight_segment::begin_alone(int level) {
    constexpr double blade_damage = 206;
    difficulty = level;
    damage = blade_damage;
    ends_turn = true;
    set_up();
}

Ref<obj_knight_segment> obj_knight_segment::hand_over(double at_x, double at_y, bool warps) {
    if (next_up.empty()) return {};
    const Ref<obj_knight_segment> next = knight::make_segment(next_up.front(), at_x, at_y);
    copy_to(*next);
    // These fields are set after the copy, so they hold whatever it wrote.
    next->who = who;
    next->depth = depth;
    next->turn_type = turn_type == short_start ? short_mid : turn_type == short_mid ? short_end : end;
    next->next_up.assign(next_up.begin() + 1, next_up.end());
    next->ends_turn = next->next_up.empty();
    // The empty list makes a second call return null, and `handed_over` keeps is_last() false
    // although nothing is left in the list.
    next_up.clear();
    handed_over = true;
    next->set_up();
    if (warps) knight::warp_in(next);
    return next;
}

void obj_knight_segment::glide(double to_x, double to_y, double duration) {
    scr_lerpvar(this, &Instance::x, x, to_x, duration, ease::quad);
    scr_lerpvar(this, &Instance::y, y, to_y, duration, ease::quad);
}
void obj_knight_segment::point_at_box(double to_x, double to_y, int duration) {
    sprite = spr_hollowknave_point_ol;
    // The tween alone picks the frame, so the sprite's own animation must stand still.
    frame = frame_speed = 0;
    scr_lerpvar(this, &Instance::frame, 0, 4, duration);
    glide(to_x, to_y, duration);
}
Sequence obj_knight_segment::go_home(int duration) {
    constexpr int lowers_arm = 8;
    scr_lerpvar(this, &Instance::frame, frame, 0, lowers_arm);
    // Twice the arm's time, so the figure rests for 8 frames before it glides. The whole takes 16
    // + duration frames.
    co_await frames(2 * lowers_arm);
    glide(home().x, home().y, duration);
    co_await frames(duration);
}

// --- Appearing and disappearing ------------------------------------------------------------------------------------------------------------

struct obj_deveda_warp : Object<obj_deveda_warp> {
    Ref<> master;  // the figure, invisible during the effect
    bool arrives = false;
    int timer = 0;

    obj_deveda_warp() {
        sprite = spr_deveda_warp;
        frame_speed = 0;
        xscale = yscale = 2;
    }
    void begin(Ref<> figure, bool comes) {
        master = figure;
        arrives = comes;
        depth = figure->depth;
        figure->alpha = 0;
        tear();
        snd_play(snd_knight_warp);
    }
    void step() override {
        if (master) x = master->x, y = master->y;
        tear();
        if (++timer < tearing_time) return;
        if (arrives && master) master->alpha = 1;
        destroy();
    }

private:
    static constexpr int tearing_time = 4, least_torn = 5;  // frames; a frame of the sprite
    // As `timer` goes from 0 to 3, a leaving figure shows frames 5, 6, 7, 8 and an arriving one 8,
    // 7, 6, 5.
    void tear() { frame = least_torn + (arrives ? tearing_time - 1 - timer : timer); }
};
void knight::warp_in(Ref<> figure) { make<obj_deveda_warp>(figure->x, figure->y)->begin(figure, true); }
void knight::warp_out(Ref<> figure) { make<obj_deveda_warp>(figure->x, figure->y)->begin(figure, false); }
