/*
 * Carries an enemy from a hit to its end. struck() takes hit points and either lets it reel, after
 * which it acts again, or calls dies(), which tosses it. step() then waits for its landings, lets
 * it lie and blink, calls bursts() and destroys it. The kinds of enemies supply act(), show() and
 * the reactions.
 */
#include "minigames/street/foes.hpp"

#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "gfx/shake.hpp"
#include "minigames/arena/figures.hpp"
#include "minigames/street/giant.hpp"
#include "pictures/street.hpp"
#include "sounds/arena.hpp"
#include "sounds/impacts.hpp"

namespace {
constexpr int reels_for = 11;       // frames: out and back
constexpr int lies_for = 10;        // frames before it blinks
constexpr double fly_up_speed = 9;  // pixels per frame
}  // namespace

void obj_zidoduduru_enemy::struck(obj_zidoduduru_player_hitbox& box) {
    if (hp <= 0 || state != unhurt) return;
    thrown_to = the<obj_zidoduduru>()->facing();
    hp = std::max(0, hp - damage_from(box));
    snd_restart(snd_arena_hit, 1, 1.1);
    box.show_hit();
    hspeed = friction = 0;
    // vspeed isn't cleared before this call, because a zombie's end_leap() reads it to know
    // whether it was leaping.
    react_to_hit(box);
    if (hp == 0) {
        dies(fly_off_speed * thrown_to);
        // This has to follow dies(), which sets vspeed to 0.
        vspeed = chance::between(-stray_speed, stray_speed);
        return;
    }
    state = reels;
    timer = 0;
    show(reeling);
}

void obj_zidoduduru_enemy::dies(double pace) {
    hp = 0;
    state = flies;
    timer = 0;
    hspeed = pace;
    vspeed = gravity = friction = 0;
    toss(fly_up_speed);
    show(flying);
}

void obj_zidoduduru_enemy::step() {
    if (warning > 0) warning--;
    if (state == unhurt) return act();
    if (state == reels) {
        if (++timer >= reels_for) state = unhurt, timer = 0;
        return;
    }
    if (fall()) {
        vspeed = 0;
        if (is_heavy) shake_down(bounce_count > 1 ? 2 : 4);
        snd_play(snd_impact, 0.4, is_heavy ? 1 : 1.4);
        show(lying);
        if (bounce_count > 1) state = lies, hspeed = 0;
    }
    // timer counts only while it lies. By default it blinks from frame 11, bursts at 25 and is
    // gone at 30. A bursts_at of 10 or less would never be reached.
    if (state != lies || ++timer <= lies_for) return;
    visible = timer % 2 == 0;
    if (timer == bursts_at) bursts();
    if (timer >= gone_at) destroy();
}

void obj_zidoduduru_enemy::draw() {
    // Only the picture moves, x stays. It is 5 * 6 / 2 = 15 pixels away at frame 5 and back at
    // frame 11.
    const double back = state == reels ? thrown_to * timer * (reels_for - timer) / 2.0 : 0;
    draw_shifted(back);
    // flash_red() starts at 11, so this gives three flashes of two frames each.
    const bool warns = warning == 10 || warning == 9 || warning == 6 || warning == 5 || warning == 2 || warning == 1;
    if (warns && state == unhurt) draw_flash(*this, x + back, y - height, look(), colour::red, 1);
}

// A practice dummy that takes three hits. It isn't part of any wave: a room has to place it.
struct obj_zidoduduru_dummy : Object<obj_zidoduduru_dummy, obj_zidoduduru_enemy> {
    obj_zidoduduru_dummy() {
        hp = 3;
        blocks_next_wave = false;
        is_heavy = true;
        sprite = spr_street_dummy;
    }

protected:
    void act() override { frame = 0; }
    void show(Pose pose) override { frame = pose == reeling ? 1 : 2; }
};
