/*
 * Runs the giant whom the player steers. Each step() moves her, may begin an attack, and counts
 * timer, by which swing(), slide() and suplex() change pictures and end. begin() switches the
 * action and restarts timer, and stand_up() leads back to walking. px and py are her pace; they
 * are cleared in each step unless keeps_moving is set, as in a slide or a hop. be_hit() interrupts
 * whatever she does except a hold or a throw. The last functions choose keys for automatic play.
 */
#include "minigames/street/giant.hpp"

#include "core/controls.hpp"
#include "core/easing.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "gfx/animations.hpp"
#include "gfx/shake.hpp"
#include "minigames/street/armed.hpp"
#include "minigames/street/foes.hpp"
#include "minigames/street/wrecks.hpp"
#include "pictures/arena.hpp"
#include "sounds/arena.hpp"
#include "sounds/battle.hpp"
#include "sounds/impacts.hpp"

namespace {

constexpr double pace = 6, pace_down = 3, pushed_at = 8;  // pixels per frame
constexpr int swings_for = 8, slides_for = 18, holds_for = 10, throws_for = 15, hurts_for = 12;
constexpr double throw_height = 140;
constexpr double highest = 210, lowest = 350;  // y on the ground
constexpr int safe_for = 30, safe_after_throw = 20;

}  // namespace

obj_zidoduduru::obj_zidoduduru() {
    xscale = yscale = 2;
    stand_up();
}

void obj_zidoduduru::begin(Action next, Sprite look) {
    action = next;
    timer = 0;
    // A throw uses one sprite for all its actions, so its picture stays until suplex() sets the
    // next one.
    if (sprite != look) frame = 0;
    sprite = look;
    frame_speed = next == walks ? 0.125 : 0;
}
void obj_zidoduduru::stand_up() {
    begin(walks, spr_zidoduduru_idle);
    dash = 0;
    keeps_moving = false;
}

// --- A frame ------------------------------------------------------------------------------------------------------------------------------

void obj_zidoduduru::step() {
    constexpr double trail = 8;
    constexpr int fly_key = 'P';
    // be_hit() sets the delay to 24, so the red bar waits and then shrinks by 8 a frame until it
    // meets the real health. A loss of 40 takes five frames. This stands before the hitstun check,
    // so the bar shrinks during hitstun too.
    if (--red_bar_delay < 1) health_count_prev = std::max(health_count, health_count_prev - trail);
    if (!keeps_moving) px = py = 0;
    if (scr_debug() && input::key_pressed(fly_key) && !is_in_air()) fly_up();
    // suplex() sets height itself during a hold or a throw, so fall() must not change it then.
    if (action != holds && !is_throwing() && fall()) land();
    // Hitstun stops everything below, including timer and the countdown of invincible.
    if (hitstun > 0) return void(hitstun--);
    if (action == walks || is_throwing()) walk();
    move();
    if (action == walks && button1_p()) attack();
    timer++;  // the frame in which an attack begins is its first one
    if (action == swings) swing();
    if (action == slides) slide();
    if (action == holds || is_throwing()) suplex();
    if (action == is_hurt && timer >= hurts_for && !is_in_air()) stand_up();
    if (invincible > 0) invincible--;
    if (wants_dash > 0) wants_dash--;
}

void obj_zidoduduru::end_step() {
    constexpr double before_giant = 32;  // pixels; she is drawn in front of figures just below her
    depth = on_street(y + before_giant);
}

void obj_zidoduduru::land() {
    shake_down(bounce_count > 1 ? 2 : 4);
    snd_play(snd_impact, 0.6);
    if (bounce_count > 1) stand_up();
}

// --- On foot ------------------------------------------------------------------------------------------------------------------------------

void obj_zidoduduru::walk() {
    const int across = left_h() ? -1 : right_h() ? 1 : 0, down = up_h() ? -1 : down_h() ? 1 : 0;
    if (!keeps_moving) px = pace * across, py = pace_down * down;
    if (is_throwing()) {
        // She can be steered during a throw, at 4 pixels across and 2 down instead of 6 and 3.
        // This relies on fresh values from the line above the check, so keeps_moving has to be
        // false when a throw begins; attack() sees to that.
        px *= 2.0 / 3, py *= 2.0 / 3;
        return;
    }
    if (keeps_moving) return;
    if (across != 0) xscale = 2 * across;
    // run() comes before the choice of frame_speed, because it changes dash.
    run(across);
    const bool moves = across != 0 || down != 0;
    if (moves && sprite != spr_zidoduduru_walk) sprite = spr_zidoduduru_walk, frame = 0;
    if (!moves && sprite == spr_zidoduduru_walk) sprite = spr_zidoduduru_idle, frame = 0;
    frame_speed = !moves ? 0.125 : dash == full_dash ? 0.495 : dash > 0 ? 0.11 : 0.33;
}

// A dash begins with three slow frames. A change of direction restarts it if the dash key is held.
void obj_zidoduduru::run(int across) {
    // A slide clears has_let_go, so a key that is still held can't begin the next dash. wants_dash
    // is set to 2 and drops by one at the end of a step, so the wish outlasts the key by one
    // frame.
    if (!button2_h()) has_let_go = true;
    else if (has_let_go) wants_dash = 2;
    if (across == 0) return void(dash = 0);
    if (dash == full_dash && timer % 5 == 0) raise_dust();
    if (wants_dash == 0) return;
    if (across != dash_way) dash = 0;
    dash_way = across;
    if (dash < full_dash && ++dash == full_dash) {
        snd_play(snd_arena_spin, 0.7, 1.3);
        const Ref<obj_animation> dust = scr_dark_animation(x, y, spr_zidoduduru_dashdust, 0.5);
        dust->depth = depth - 1;
        dust->xscale = -xscale;
    }
    // Only the pace across changes: 3 pixels while the dash builds up, 9 at full dash.
    px *= dash == full_dash ? 1.5 : 0.5;
}

void obj_zidoduduru::raise_dust() const {
    for (int i = 0; i < 2; i++) puff(x + (facing() > 0 ? -19 : 11), y - 16, 1, 0.15);
}

// Keeps her on the street and in the view, also in the air and when a hit pushes her.
void obj_zidoduduru::move() {
    x = std::clamp(x + px, camerax(), camerax() + camerawidth());
    y = std::clamp(y + py, highest, lowest);
}

// --- Hits -----------------------------------------------------------------------------------------------------------------------------------

void obj_zidoduduru::strike(int duration, bool sliding) const {
    const Ref<obj_zidoduduru_player_hitbox> box = make<obj_zidoduduru_player_hitbox>(x, y);
    box->sprite = spr_zidoduduru_tail_hitbox;
    box->frame_speed = 0.5;
    box->xscale = xscale;
    box->yscale = sliding ? 3 : 2;
    box->timer = duration;
    // The box of a slide moves along with her; that of a swing stays where it was made.
    box->follows_daroz = sliding;
}

void obj_zidoduduru::attack() {
    constexpr double reach = 40, above_feet = 20, below_feet = 2;
    if (dash == full_dash) {
        dash = 0;
        has_let_go = false;
        // px and py keep the values that walk() has just set, so the slide starts at the pace of
        // the dash.
        keeps_moving = true;
        begin(slides, spr_zidoduduru_tail);
        snd_play(snd_arena_spin, 1, 0.8 - chance::below(0.3));
        return strike(14, true);
    }
    keeps_moving = false;
    const double to = x + reach * facing();
    // She grabs only while walking up the street. At x = 100 and facing right, the search covers
    // 100 to 140; facing left, 60 to 100, which is why the ends are sorted. An enemy without hit
    // points isn't grabbed, and she swings instead.
    if (py < 0) grabbed = in_rectangle<obj_zidoduduru_vezuroror>(std::min(x, to), y - above_feet, std::max(x, to), y + below_feet);
    if (py < 0 && grabbed && grabbed->hp > 0) {
        grabbed->be_grabbed();
        snd_play(snd_arena_armour, 0.5);
        return begin(holds, spr_zidoduduru_suplex);
    }
    begin(swings, spr_zidoduduru_tail);
    snd_play(snd_arena_spin, 1, 1 + chance::below(0.3));
    strike(4, false);
}

void obj_zidoduduru::swing() {
    if (timer == 3) frame = 1;
    if (timer >= swings_for) stand_up();
}
void obj_zidoduduru::slide() {
    if (timer == 3) frame = 1;
    // The slide slows down in two steps: from 9 pixels across to 6, then to 3, until stand_up()
    // ends it.
    if (timer == 6 || timer == 12) px = scr_approach(px, 0, 3), py = scr_approach(py, 0, 1.5);
    if (timer >= slides_for) stand_up();
}

// Holds an enemy, rises with him, and drops. Then she hops back from the explosions.
void obj_zidoduduru::suplex() {
    const double share = timer / static_cast<double>(throws_for);
    if (action == holds && timer >= holds_for) {
        begin(rises, spr_zidoduduru_suplex);
        frame = 1;
        snd_play(snd_arena_drop, 0.6, 1.4);
    } else if (action == rises) {
        // The rise is fast at first. After 5 of 15 frames the curve gives 1 - (2/3)^3, about 0.7,
        // so she is about 99 pixels up. The drop runs the same curve backwards and gets faster
        // towards the ground.
        height = throw_height * eased(share, ease::cubic, ease::out);
        if (timer >= throws_for) begin(drops, spr_zidoduduru_suplex), frame = 2;
    } else if (action == drops) {
        height = throw_height * eased(1 - share, ease::cubic, ease::out);
        if (timer < throws_for) return;
        height = 0;
        if (grabbed) grabbed->be_thrown();
        invincible = safe_after_throw;
        stand_up();
        px = -2 * facing();
        // The hop has to be set after stand_up(), which clears keeps_moving. Until she stands up
        // again, walk() leaves px alone and the keys can't steer her.
        keeps_moving = true;
        fall_speed = -6;
        bounce_count = 1;
        scr_bounce_land(this, 2);
        shake_down(6);
        snd_play(snd_impact);
    }
}

// Nothing can hurt her during a throw.
void obj_zidoduduru::be_hit(obj_zidoduduru_enemy_hitbox& it) {
    if (health_count <= 0 || it.gone() || action == holds || is_throwing()) return;
    dash = 0;
    if (action == slides || action == walks) keeps_moving = false;
    // The lines above also run while she is invincible, so such a hit costs no health but still
    // breaks a dash and stops a slide. The hitbox isn't destroyed then, because that comes last.
    if (invincible > 0) return;
    health_count = std::max(0.0, health_count - it.damage);
    red_bar_delay = 24;
    invincible = safe_for;
    begin(is_hurt, spr_zidoduduru_hurt);
    // With away, a box to her left pushes her to the right; at the same x she goes left. She is
    // turned to face against the push.
    const bool to_the_right = it.push == obj_zidoduduru_enemy_hitbox::away ? it.x < x : it.push == obj_zidoduduru_enemy_hitbox::to_the_right;
    hspeed = to_the_right ? pushed_at : -pushed_at;
    friction = 2;
    xscale = to_the_right ? -2 : 2;
    snd_play(snd_hurt);
    snd_play(snd_arena_hit, 0.6);
    scr_shakescreen();
    if (it.destroy_on_hit) it.destroy();
}

void obj_zidoduduru::fly_up() {
    begin(is_hurt, spr_zidoduduru_hurt);
    speed = 0;
    px = -4 * facing();
    // Keeps px over the following steps, so she drifts backwards until stand_up().
    keeps_moving = true;
    toss(9);
    scr_shakescreen();
}

void obj_zidoduduru::draw() {
    // Hides her in every other frame while invincible counts down. 0 is even, so she is visible
    // otherwise.
    if (invincible % 2 == 0) draw_shifted(0);
}

// --- The automatic player --------------------------------------------------------------------------------------------------------------------------

static const Instance* nearest_foe(const obj_zidoduduru& she) {
    const Instance* best = nullptr;
    const auto consider = [&](const Instance& it) {
        // On a tie the first one stays, so enemies come before buildings, in the order of the
        // loops below.
        if (!best || std::abs(it.x - she.x) < std::abs(best->x - she.x)) best = &it;
    };
    // Enemies that don't hold up the next wave, such as the dummy, are ignored, or she would stay
    // with them.
    for (const obj_zidoduduru_enemy& it : each<obj_zidoduduru_enemy>())
        if (it.hp > 0 && it.blocks_next_wave) consider(it);
    for (const obj_zidoduduru_laser_building& it : each<obj_zidoduduru_laser_building>()) consider(it);
    for (const obj_zidoduduru_mansion& it : each<obj_zidoduduru_mansion>())
        if (it.x < camerax() + camerawidth()) consider(it);
    return best;
}
std::string obj_zidoduduru::hold() const {
    constexpr double reach = 70;
    const Instance* const foe = nearest_foe(*this);
    // Without a foe she walks on down the street.
    if (!foe) return "right";
    const Box there = foe->box();
    const double aside = (there.left + there.right) / 2 - x, down = there.bottom - y;
    // She walks until the foe is within 70 pixels and in front of her. If it is 50 to the left and
    // she faces right, -50 * 1 is negative, so she presses left to turn round.
    std::string keys = std::abs(aside) > reach || aside * facing() < 0 ? (aside < 0 ? "left " : "right ") : "";
    if (std::abs(down) > 12) keys += down < 0 ? "up" : "down";
    return keys;
}
std::string obj_zidoduduru::press() const {
    const Instance* const foe = nearest_foe(*this);
    if (!foe) return "";
    const Box there = foe->box();
    // These limits are wider than those in hold(), 90 and 50 against 70 and 12, so she may attack
    // while still approaching.
    return std::abs((there.left + there.right) / 2 - x) < 90 && std::abs(there.bottom - y) < 50 ? "confirm" : "";
}
