/*
 * Runs the boss's fight frame by frame from end_step(). A sword's touch lowers hp; when hp reaches
 * the limit of the current phase, the running attack is dropped and a change of phase takes its
 * place. Otherwise an idle counter runs up to 20 and next_attack() picks an attack, which begin()
 * stores as a sequence in act and end_step() advances once a frame. The attacks share phase,
 * attacktimer and the hit counters, and each hands control back by setting attack to nothing.
 */
#include "board/night/reradi_direre/boss.hpp"

#include "battle/game_over.hpp"
#include "board/controller.hpp"
#include "board/night/reradi_direre/dive.hpp"
#include "board/night/reradi_direre/flames.hpp"
#include "board/night/reradi_direre/hazard.hpp"
#include "board/night/reradi_direre/heads.hpp"
#include "board/piece.hpp"
#include "board/sword.hpp"
#include "core/globals.hpp"
#include "core/keyboard.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/trophies.hpp"
#include "core/view.hpp"
#include "engine/globals.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/reradi_direre.hpp"
#include "sounds/reradi_direre.hpp"

struct obj_reradi_direre_enemy_outro;

namespace global {
int reradi_direre_losses = 0;
LASTING_GLOBALS(reradi_direre_losses)
}  // namespace global

namespace {

// Entry phase - 1 belongs to the current phase: from 30 hp, phase 1 ends at 22, phase 2 at 13 and
// phase 3 at 4.
constexpr double phase_ends[] = {22, 13, obj_reradi_direre_enemy::last_phase_from, 0};  // hp
constexpr int idle_frames = 20, invulnerable = 8, run_up_frames = 20;                   // frames; while burning he only hurts after run_up_frames

}  // namespace

obj_reradi_direre_enemy::obj_reradi_direre_enemy() {
    sprite = spr_reradi_direre_idle;
    frame_speed = 1 / 3.0;
    active = true;
    active_hitbox = false;  // Rova can walk through him
}

void obj_reradi_direre_enemy::create() { mus_initloop("nightmare_boss_heavy.ogg"); }
void obj_reradi_direre_enemy::clean_up() { snd_free(global::currentsong[0]); }

// --- Being hit -----------------------------------------------------------------------------------------------------------------------

void obj_reradi_direre_enemy::struck(int) {
    if (hurttimer > 0 || board_piece("rova")->myhealth <= 0) return;  // a Rova who is falling can't win any more
    // While this runs, struck() returns early, so a sword that goes on touching him costs hp about
    // once in eight frames.
    hurttimer = invulnerable;
    snd_stop(snd_mantle_hurt);
    snd_stop(snd_mantle_dives);
    snd_play(snd_mantle_hurt);
    if (const Ref<obj_board_controller> picture = the<obj_board_controller>()) picture->crt_glitch = 6, picture->crt_glitchstrength = 8;
    hp -= hit_damage();
    // The second condition covers the change into phase 4, when phase is 4 already: hp stays at 4
    // until that change is over.
    if (phase < 4 || attack == change) hp = std::max(hp, last_phase_from);  // his last phase can't be skipped
    // He falls as soon as hp is below 1, or below 2 after seven losses, not at 0.
    if (hp < (global::reradi_direre_losses >= 7 ? 2 : 1)) fall();
}

// A swing strikes each thing once, when it touches it. If nothing could hurt him at that moment, it hurts him as soon as something can.
void obj_reradi_direre_enemy::feel_sword() {
    const Ref<obj_board_swordhitbox> sword = touching<obj_board_swordhitbox>(*this);
    if (sword && sword->timer > 0) struck(sword->swordlv);
}

// Returns the damage of a hit. Repeated hits do less and less; the damage recovers with each of his attacks.
double obj_reradi_direre_enemy::hit_damage() {
    // The order of these checks matters. A change comes first whatever his hp, then the slow end
    // of the fight, where a hit counts fully in a dash and a tenth otherwise. Both return before
    // the counters below, so such hits neither weaken the next one nor count as hits of the
    // attack.
    if (attack == change) return 0.2;
    if (hp < 5) return attack == dash ? 1 : 0.1;
    static constexpr double wounds[] = {2, 1.5, 1, 0.75, 0.5, 0.2};  // for a timeshitthisphase of -2 and up
    // At 0 a hit does 1, the next ones 0.75, 0.5 and then 0.2 for good. choose_attack() keeps the
    // count at -2 or more, so the index doesn't go below 0.
    const double hit_damage = wounds[std::min(timeshitthisphase + 2, 5)];
    timeshitthisphase++;
    damagetakenduringattack++;
    if (attack == minion_wave) hitsduringenemies++;
    return hit_damage;
}

void obj_reradi_direre_enemy::fall() {
    // The farewell takes over at the very place where he was struck, so it is made before the
    // arena is cleared.
    make<obj_reradi_direre_enemy_outro>(x, y);
    clear_arena();
}

// Breaks Rova's soul, and counts the defeat, which makes the next try easier.
bool obj_reradi_direre_enemy::takes_fallen(obj_mainchara_board& piece) {
    global::reradi_direre_losses++;
    piece.controlled = false;
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    // The soul breaks at Rova's figure in the overworld, not at her piece on the board;
    // subtracting the camera turns the room's coordinates into the view's.
    break_soul(rova->x + obj_mainchara::heart_x - camerax(), rova->y + obj_mainchara::heart_y - cameray());
    report_trophy(trophy_for::falling);
    clear_arena();
    return true;
}

// --- Choosing an attack ----------------------------------------------------------------------------------------------------------------

void obj_reradi_direre_enemy::end_step() {
    feel_sword();
    // The stroke just felt may have felled him, and then nothing below may run.
    if (gone()) return;
    scr_depth_board(this);
    if (scr_debug()) debug_keys();
    // Bombs and clouds that are left over hold up the idle counter, so he waits for them before
    // his next attack.
    const bool something_burns_down = exists<obj_reradi_direre_bomb>() || exists<obj_reradi_direre_cloud>();
    if (attack == nothing && !something_burns_down) {
        hspeed = vspeed = 0;
        attacktimer++;
    }
    // break_off() fills the idle counter, so the next line chooses at once. With 21.75 hp in phase
    // 1, next_attack() raises phase to 2 and returns change; the limit is 13 from then on, and
    // this test is false again.
    if (hp <= phase_ends[phase - 1]) break_off();
    if (attacktimer >= idle_frames) choose_attack();
    act.step();
    // Counts frames in a row in which he hurts, and starts again from 0 when he doesn't. The 21st
    // is the first to make a hitbox.
    burns_for = hurts() ? burns_for + 1 : 0;
    if (burns_for > run_up_frames) hurt_on_the_way(*this, speed);
    // The sine is added to y itself, so its sum moves him: about 6 pixels down and up again in 19
    // frames.
    y += std::sin(++siner / 3.0);
    move();
    if (hurttimer > 0) hurttimer--;
}

// Breaks off his attack, because its phase is over.
void obj_reradi_direre_enemy::break_off() {
    // Dropping the sequence means that its last lines won't run, so what they would have reset is
    // reset here. The flames on his body are left to change_phase(), and his motion to
    // choose_attack().
    act = {};
    attack = nothing;
    attacktimer = idle_frames;
    telegraphtimer = 0;
    darkcandydrop = false;
    destroy_all<obj_reradi_direre_fire_controller>();
    show(spr_reradi_direre_idle, 1 / 3.0);
}

void obj_reradi_direre_enemy::choose_attack() {
    // One step down for each attack, starting from 1 at most: 4 becomes 0, 0 becomes -1, and -2
    // stays. An attack without hits thus makes the next hit stronger.
    timeshitthisphase = std::max(-2, std::min(timeshitthisphase, 1) - 1);
    attacktimer = damagetakenduringattack = hitsduringenemies = 0;
    destroy_all<obj_reradi_direre_fire>();
    come_to_rest();
    begin(next_attack());
}

int obj_reradi_direre_enemy::next_attack() {
    // The phase goes up here, before change_phase() runs, so that sequence already sees the new
    // number. change must not be used as an index: used has room up to dash.
    if (hp <= phase_ends[phase - 1]) {
        phase++;
        return change;
    }
    if (phase == 1) {  // by turns
        const bool is_first = !used[burst_wave] && !used[flame_wave];
        // Without losses the fight opens with bursts; after a loss it is an even chance. From then
        // on just one of the two is marked as used, and the other comes next.
        const bool bursts = is_first ? global::reradi_direre_losses == 0 || chance::whole(0, 1) == 0 : !used[burst_wave];
        used[burst_wave] = bursts, used[flame_wave] = !bursts;
        return bursts ? burst_wave : flame_wave;
    }
    if (phase == 2 && !used[dash]) {
        used[dash] = true;
        return dash;
    }
    if (phase == 2) {
        used[minion_wave] = true;  // false again at the wave's end, unless the phase ends first
        return minion_wave;
    }
    if (phase == 4) return dash;
    constexpr Attack three[] = {flame_wave, burst_wave, minion_wave};
    // When all three are used, the marks are cleared except for the latest attack, so it isn't
    // repeated at once. After flame, burst and minions, only minions stay marked, and flame comes
    // next. At least two are free then, so the search below finds one.
    if (std::ranges::all_of(three, [&](Attack it) { return used[it]; }))
        for (const Attack it : three) used[it] = it == lastused;
    lastused = *std::ranges::find_if(three, [&](Attack it) { return !used[it]; });
    used[lastused] = true;
    return lastused;
}

void obj_reradi_direre_enemy::begin(int next) {
    attack = next;
    switch (next) {
        case burst_wave: act = throw_heads(); break;
        case flame_wave: act = burn(); break;
        case minion_wave: act = call_minions(); break;
        case dash: act = fall_upon_rova(); break;
        case change: act = change_phase(); break;
        default: act = {};
    }
}

// 6 to 9 begin an attack, 0 ends the phase.
void obj_reradi_direre_enemy::debug_keys() {
    for (int i = burst_wave; i <= dash; i++)
        if (tavik_kb_check_pressed('5' + i)) {
            break_off();
            // break_off() has just set this to 20; left so, end_step() would choose another attack
            // in this same frame and replace the one begun here.
            attacktimer = 0;
            come_to_rest();
            begin(i);
        }
    // The keys are read before end_step() compares hp with the limit, so the phase ends in this
    // frame.
    if (tavik_kb_check_pressed('0') && phase < 4) hp = phase_ends[phase - 1];
}

// --- How he looks ------------------------------------------------------------------------------------------------------------------------

Sequence obj_reradi_direre_enemy::laugh(int frames_left, bool a_stroke_ends_it) {
    show(spr_reradi_direre_laugh, 0.1);
    snd_play(snd_mantle_laughs, 1, 1.3);
    for (telegraphtimer = frames_left; telegraphtimer > 0; telegraphtimer--) {
        // A stroke can't cut the first part short: of a laugh of 60 frames, 30 are shown in full.
        if (a_stroke_ends_it && damagetakenduringattack > 0 && telegraphtimer <= 30) break;
        // He laughs faster and faster: with 60 frames left the speed is about 0.11, with one left
        // about 0.59.
        frame_speed = 0.6 - 0.5 * telegraphtimer / 61;
        co_await frames(1);
    }
    telegraphtimer = 0;
    show(spr_reradi_direre_idle, 1 / 3.0);
}

void obj_reradi_direre_enemy::show(Sprite picture, double speed) {
    sprite = picture;
    frame = 0;
    frame_speed = speed;
}

void obj_reradi_direre_enemy::animation_end() {
    // The pictures of a throw play once; the others repeat.
    if (sprite == spr_reradi_direre_release || sprite == spr_reradi_direre_release_abbreviated) show(spr_reradi_direre_idle, 1 / 3.0);
}

void obj_reradi_direre_enemy::draw() {
    if (ohmygodimonfire) draw_flames(*this, ++flame_timer);
    draw_self_board(*this);
    if (hurttimer > 0 && hurttimer % 2 == 0) {
        const draw::Keep keep;
        draw::state().solid = true;  // in white
        draw_self_board(*this);
    }
}
