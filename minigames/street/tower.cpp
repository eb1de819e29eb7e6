// A building that rises out of the ground, opens its eye, and shoots along the street.
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "minigames/street/armed.hpp"
#include "minigames/street/money.hpp"
#include "minigames/street/wrecks.hpp"
#include "pictures/arena.hpp"
#include "pictures/effects.hpp"
#include "pictures/street.hpp"
#include "sounds/arena.hpp"
#include "sounds/houses.hpp"

namespace {
enum Picture { building, eye, glare };
// The ball of light made at 18 needs 16 steps to shrink to nothing, so it still glows in the eye
// when the shot leaves at 31.
constexpr int warns_at = 18, shoots_at = 31, hurts_for = 12, opens_for = 10;  // frames
constexpr double feet = 80, muzzle_x = 26, muzzle_y = 72, muzzle_height = 30;
}  // namespace

// The beam's y lies on the street and sets its depth, while draw() lifts the picture by
// muzzle_height. With the building at y = 100 the beam runs along 172 and is seen at 142, exactly
// where the ball of light was made.
struct obj_zidoduduru_laser_building_bullet : Object<obj_zidoduduru_laser_building_bullet, obj_zidoduduru_enemy_hitbox> {
    obj_zidoduduru_laser_building_bullet() {
        sprite = spr_zidoduduru_laser_segment;
        push = away;
    }
    void step() override {
        constexpr double longest = 4, stretches_for = 14;
        constexpr int beam_time = 30;
        depth = on_street(y);
        if (++age > beam_time) return destroy();
        // The share of the missing length grows with age: 1/14 in the first step, and the whole
        // rest in step 14, when xscale is exactly 4. It then keeps that length until step 31
        // removes it.
        xscale += (longest - xscale) * std::min(1.0, age / stretches_for);
    }
    void draw() override { draw::sprite(sprite, frame, x, y - muzzle_height, look()); }

private:
    int age = 0;
};

// A ball of light that shrinks in the eye before a shot.
struct obj_zidoduduru_laser_building_charge : Object<obj_zidoduduru_laser_building_charge> {
    obj_zidoduduru_laser_building_charge() {
        sprite = spr_zidoduduru_charge_ball;
        frame = 1;
        frame_speed = 0;
        angle = chance::below(360);
        alpha = 0.6;
    }
    void step() override {
        constexpr double largest = 2.5, flash_time = 15;
        angle += 4;
        xscale = yscale = largest * (1 - timer / flash_time);
        if (++timer > flash_time) destroy();
    }

private:
    int timer = 0;
};

obj_zidoduduru_laser_building::obj_zidoduduru_laser_building() {
    sprite = spr_street_tower_rises;
    xscale = yscale = 2;
    // rise() moves the picture on by hand, and later the frame must stay on `building`, so the
    // engine may not animate it.
    frame_speed = 0;
}

void obj_zidoduduru_laser_building::end_step() { depth = on_street(y + feet); }
// The box is moved for a mirrored building, not reflected: with x = 200 it spans 210 to 276,
// mirrored 130 to 196.
Instance::Box obj_zidoduduru_laser_building::wall() const {
    const double left = xscale > 0 ? x : x - 80;
    return {left + 10, y + 10, left + 76, y + 70};
}

// rise() and collapse() return early because they use their own counting. `opened` starts to grow
// once the building stands, and goes on growing while it is hurt or collapses, so the eye fades in
// over ten frames whatever happens.
void obj_zidoduduru_laser_building::step() {
    if (state == rises) return rise();
    opened = std::min(opened + 1, opens_for);
    if (state == collapses) return collapse();
    timer++;
    if (state == fires) fire_on();
    if (state == is_hurt && timer >= hurts_for) {
        state = fires;
        // A hit costs the building its progress towards the next shot: after 12 frames of being
        // hurt it counts from 0 to 31 again.
        timer = 0;
        sprite = spr_laser_building;
    }
}

void obj_zidoduduru_laser_building::rise() {
    constexpr double pace = 0.5, whole_until = 4.75;  // pictures
    frame += pace;
    // Starting from picture 0, the tenth step reaches 5.0 and ends the rise. Until then struck()
    // ignores hits.
    if (frame <= whole_until) return;
    state = fires;
    sprite = spr_laser_building;
    frame = building;
}

void obj_zidoduduru_laser_building::fire_on() {
    const int side = xscale > 0 ? 1 : -1;
    if (timer == warns_at) make<obj_zidoduduru_laser_building_charge>(x + muzzle_x * side, y + muzzle_y - muzzle_height)->depth = depth - 2;
    if (timer < shoots_at) return;
    timer = 0;
    shoot();
}

void obj_zidoduduru_laser_building::shoot() const {
    const int side = xscale > 0 ? 1 : -1;
    const Ref<obj_zidoduduru_laser_building_bullet> bolt = make<obj_zidoduduru_laser_building_bullet>(x + muzzle_x * side, y + muzzle_y);
    // An unmirrored building shoots to the left, a mirrored one to the right.
    bolt->direction = side > 0 ? 180 : 0;
    bolt->speed = 8;
    // Negative friction makes the bolt faster in every frame instead of braking it.
    bolt->friction = -2;
    bolt->depth = depth - 1;
    snd_play(snd_arena_parry, 0.3, 0.6);
}

void obj_zidoduduru_laser_building::struck(obj_zidoduduru_player_hitbox& box) {
    // Hits count in this state alone, so a building that rises, is still hurt or already collapses
    // loses no hp and can't start its collapse twice.
    if (state != fires) return;
    hp -= box.damage;
    state = is_hurt;
    timer = 0;
    sprite = spr_laser_building_hurt;
    throw_pieces(*this, 3, wall());
    tremble(this, 12);
    snd_restart(snd_house_hit);
    box.show_hit();
    if (hp > 0) return;
    // Overrides is_hurt from above. The timer is already 0, which collapse() needs for its own
    // count, and the second throw makes it six pieces for the last hit.
    state = collapses;
    throw_pieces(*this, 3, wall());
}

void obj_zidoduduru_laser_building::collapse() {
    const Box it = wall();
    if (++timer == flames_at) go_up_in_flames((it.left + it.right) / 2, (it.top + it.bottom) / 2, depth - 11);
    // Switches between 1 and 0 in each frame from flames_at on, so the ruin flickers until it is
    // removed at gone_at.
    if (timer >= flames_at) alpha = 1 - alpha;
    if (timer < gone_at) return;
    drop(money::gold, x + (xscale > 0 ? 40 : -40), y + 40);
    destroy();
}

void obj_zidoduduru_laser_building::draw() {
    draw_self();
    if (state == rises) return;
    // The multiplication by alpha comes first and makes this a floating-point division. `opened /
    // opens_for` alone would be 0 for whole numbers until the eye is fully open.
    draw::sprite(sprite, eye, x, y, {xscale, yscale, 0, colour::white, alpha * opened / opens_for});
    const int since = timer - warns_at;
    // Flashes twice per eight frames: the glare is seen at timer 18, 19, 22, 23, 26 and 27.
    if (state == fires && since >= 0 && since < 10 && since % 4 < 2) draw::sprite(sprite, glare, x, y, {xscale, yscale});
}
