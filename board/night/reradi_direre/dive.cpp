/*
 * Holds what the boss and his clones share when they dive: the start, the growing acceleration
 * with its trail of fire, the hitboxes and the flames around the body. The functions work on any
 * instance, and the caller counts the frames. A clone does so itself, from its creation until it
 * is out of sight. Hitboxes are short-lived objects made anew along the way, and they vanish when
 * the boss is gone.
 */
#include "board/night/reradi_direre/dive.hpp"

#include "board/night/reradi_direre/boss.hpp"
#include "board/night/reradi_direre/flames.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "pictures/board.hpp"
#include "pictures/reradi_direre.hpp"
#include "sounds/reradi_direre.hpp"

namespace {

constexpr int flicker = 20, hitbox_lasts = 3;  // frames

// Returns how much a dive's acceleration grows in every second frame. Towards the end of the fight it is less after many defeats.
double growth() {
    // Reads the boss's hp, so he must exist; burn_on_the_way() checks that before it calls this.
    const int losses = the<obj_reradi_direre_enemy>()->hp < 5 ? global::reradi_direre_losses : 0;
    return losses >= 14 ? 0.017 : losses >= 7 ? 0.023 : 0.03;
}

}  // namespace

void begin_dive(Instance& it, double direction) {
    it.gravity = global::reradi_direre_losses >= 7 ? 0.2 : 0.24;
    it.gravity_direction = it.direction = direction;
    it.speed = 2;
}

void burn_on_the_way(Instance& it, int frame) {
    if (frame < 30 || frame % 2 != 0 || !exists<obj_reradi_direre_enemy>()) return;
    // The first growth comes at frame 30: without losses, 0.24 becomes 0.27, and 0.3 at frame 32.
    it.gravity += growth();
    make<obj_reradi_direre_groundfire>(it.x + 16, it.y + 16)->depth = it.depth + 1;
}

void hurt_on_the_way(const Instance& it, double ahead) {
    if (!exists<obj_reradi_direre_enemy>()) return;
    // The hitbox lies in front of the figure by this many pixels along its direction, so a fast
    // dive hurts where it is about to be.
    make<obj_reradi_direre_dash_hitbox>(it.x + 16 + x_towards(ahead, it.direction), it.y + 16 + y_towards(ahead, it.direction));
}

bool is_out_of_sight(const Instance& it) {
    const double left = camerax(), top = cameray();
    // The top has 100 pixels to spare, because dives start above the screen, at 10 pixels over its
    // edge for the boss.
    return it.y > top + cameraheight() || it.y < top - 100 || it.x < left + 32 || it.x > left + camerawidth();
}

void draw_flames(const Instance& it, int frame) {
    // The sound comes before the return below, since frame 1 itself isn't drawn.
    if (frame == 1) snd_play(snd_mantle_ignites, 1, 0.7);
    if (frame < flicker && frame % 2 != 0) return;
    draw::sprite(spr_board_imonfire, frame / 4 % 2, scr_even(it.x - 16), scr_even(it.y - 32), {2, 2, 0, colour::red});
}

// --- A clone ------------------------------------------------------------------------------------------------------------------------------

obj_reradi_direre_clone::obj_reradi_direre_clone() {
    sprite = spr_reradi_direre_onfire;
    frame_speed = 0.5;
    active = true;
}

void obj_reradi_direre_clone::create() {
    // Aims at a random place on a line across the floor, not at Rova.
    begin_dive(*this, direction_to(x, y + 16, 170 + chance::whole(0, 295), 270));
    snd_restart(snd_mantle_dives, 1, chance::between(0.95, 1.05));
}

void obj_reradi_direre_clone::step() {
    burn_on_the_way(*this, ++dashtimer);
    hurt_on_the_way(*this, speed);
    if (is_out_of_sight(*this)) destroy();
}

void obj_reradi_direre_clone::draw() {
    draw_flames(*this, ++flame_timer);
    draw_self_board(*this);
}

// --- Their hitbox -------------------------------------------------------------------------------------------------------------------------

obj_reradi_direre_dash_hitbox::obj_reradi_direre_dash_hitbox() {
    visible = false;
    mask = spr_reradi_direre_fire;
}

void obj_reradi_direre_dash_hitbox::step() {
    // Each hitbox goes in its third step, so those of neighbouring frames overlap into a short
    // trail.
    if (++timer == hitbox_lasts || !exists<obj_reradi_direre_enemy>()) destroy();
}
