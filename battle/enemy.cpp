/*
 * Runs an enemy through the battle from `step`, which checks the phase of the turn each frame.
 * While talking, it picks a target and an attack; then the enemies bid for the box, and in the
 * bullets' phase the attack starts after a short wait. `chosen` carries the attack through these
 * phases, while `talked` and `attacked` keep each part from running twice. Hurt and dodge
 * animations run beside this in `state`, with timers of their own. scr_monsterdefeat() settles the
 * reward and takes the enemy out of the fight; a beaten enemy's object is replaced in its next
 * hurt step.
 */
#include "battle/enemy.hpp"

#include <numbers>

#include "battle/bullets/box.hpp"
#include "battle/bullets/patterns.hpp"
#include "battle/bullets/soul.hpp"
#include "battle/controller.hpp"
#include "battle/exits.hpp"
#include "battle/heroes/heroes.hpp"
#include "battle/layers.hpp"
#include "battle/outcomes.hpp"
#include "battle/recruit_label.hpp"
#include "battle/rules.hpp"
#include "core/controls.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "gfx/markers.hpp"
#include "gfx/sprites.hpp"
#include "party/party.hpp"
#include "party/recruits.hpp"
#include "sounds/walking.hpp"
#include "text/messages.hpp"
#include "text/styles.hpp"
#include "text/writer.hpp"

namespace global {
double onlyattack = -1;
GLOBALS(onlyattack)
}  // namespace global

namespace {
constexpr int confirm_after = 15;  // frames until confirm closes the balloons
constexpr int bullets_after = 12;  // frames from the start of the bullets' phase to the attack
constexpr int hurt_for = 30, dodges_for = 20;
constexpr double tired_below = 0.5;  // of its hit points
}  // namespace

obj_monsterparent::obj_monsterparent() {
    xscale = yscale = 2;
    frame_speed = 0.2;
}
// A lower depth is further in front: an enemy 50 pixels further down the view gets a depth 1 less
// and covers those behind it.
void obj_monsterparent::create() { depth = layer::enemies - (y - cameray()) / 50; }

void obj_monsterparent::set_up() {
    global::enemy[myself].x = x + width() / 2;
    global::enemy[myself].y = y + height() / 2;
    scr_monstersetup(myself);
}

// --- Its turn --------------------------------------------------------------------------------------------------------------------------

void obj_monsterparent::step() {
    // Only this part needs a place in the fight. The rest of the step also runs for an enemy that
    // has left, because the hurt state is what starts a beaten enemy's exit.
    if (in_fight(myself)) {
        if (scr_isphase(Phase::talk)) talk();
        else if (global::mnfight == side::claim) claim_box();
        if (scr_isphase(Phase::bullets)) start_attack();
        if (scr_isphase(Phase::acting)) answer();
    }
    if (!scene.over()) {
        scene.step();
        if (scene.over()) act_over();
    }
    if (state == hurt) {
        // Checked before scr_enemy_hurt(), which may destroy the enemy. With 100 hit points at
        // most, 50 left makes it tired and 51 doesn't.
        if (tires && in_fight(myself) && hp_share() <= tired_below) scr_monster_make_tired(myself);
        scr_enemy_hurt();
    }
    if (state == dodging && ++dodgetimer > dodges_for) state = idle;
    // Also false for an enemy out of the fight, so nothing below runs for one that scr_defeatrun()
    // has just destroyed.
    if (!barely_stands()) return;
    // `has_dropped` is set only once the enemy is idle, so the thing falls after the hurt
    // animation, and only once.
    if (state == idle && !std::exchange(has_dropped, true)) drop_held_thing();
    turn_bullets_blue();
}

// --- With its last hit points ---------------------------------------------------------------------------------------------------------------

bool obj_monsterparent::barely_stands() const {
    // Of 500 hit points, 14 left is enough to sway and 16 isn't. An enemy with a maximum of 1000
    // or more never gets here.
    constexpr double nearly_beaten = 0.03, small_enemy = 1000;  // three perfect blows leave a small enemy 2% of its hit points
    const EnemySlot& it = global::enemy[myself];
    return in_fight(myself) && it.maxhp < small_enemy && it.hp > 0 && hp_share() < nearly_beaten;
}

// What it holds falls to the ground in front of it, and fades out after a while.
void obj_monsterparent::drop_held_thing() {
    constexpr int falls_for = 18, lies_for = 150, fades_for = 20;
    if (!held_thing()) return;
    const Ref<obj_marker> thing = scr_dark_marker_depth(x + width() / 3, y + height() / 2, depth - 1, held_thing());
    thing->hspeed = -2, thing->vspeed = -5, thing->gravity = 0.8;
    scr_lerpvar(thing, &Instance::angle, 0, -80, falls_for);
    scr_script_delayed(thing, falls_for, [thing] {
        // Zero gravity also marks the thing as lying on the ground: turn_bullets_blue() removes
        // only those, not one that is still falling.
        thing->hspeed = thing->vspeed = thing->gravity = 0;
        snd_play_pitch(snd_bump, 0.8);
    });
    scr_script_delayed(thing, lies_for, [thing] { scr_lerpvar(thing, &Instance::alpha, 1, 0, fades_for); });
    scr_doom(thing, lies_for + fades_for);
}

// Repeated each frame of the phase, to catch bullets that appear later. Only white ones change, so
// bullets whose colour is already special keep it.
void obj_monsterparent::turn_bullets_blue() const {
    constexpr Colour blue = rgb(160, 200, 255);
    if (!scr_isphase(Phase::bullets)) return;
    for (obj_collidebullet& it : each<obj_collidebullet>())
        if (it.creator == myself && it.colour == colour::white) it.colour = blue;
    for (obj_marker& it : each<obj_marker>())
        if (held_thing() && it.sprite == held_thing() && same(it.gravity, 0)) it.destroy();  // the enemy has picked it up from the ground, to attack with it
}

void obj_monsterparent::talk() {
    if (!talked) {
        talked = true;
        talktimer = rtimer = 0;
        // The target is set before the attack is chosen, so that an override of attack() can
        // depend on it.
        mytarget = scr_randomtarget();
        chosen = choose_attack();
        // Enters a bid one lower than the real one, which the full bid in claim_box() can still
        // pass. With bids of 3 and 1, the 2 entered here lets the 3 through and stops the 1.
        scr_attackpriority(chosen.bid - 1);
        make<obj_darkener>();
        if (const std::string says = line(); !says.empty()) {
            global::typer = style_of::balloon;
            msgset(0, says);
            scr_enemyblcon(mouth().x, mouth().y, balloon());
        }
    }
    // Enemies step one after another, so on the first frame some may not have chosen yet. The
    // phase can't end before the second, even when nobody has a balloon.
    const bool heard_enough = button1_p() && talktimer > confirm_after, all_have_begun = ++talktimer > 1;
    if (any_rule(&obj_battlerules::talk_goes_on)) return;
    if (heard_enough) talktimer = talkmax;
    // Any enemy's balloon keeps the phase going until `talkmax`. The first enemy to get past this
    // line ends the talk for all, since `mnfight` is shared.
    if (!all_have_begun || (talktimer < talkmax && exists<obj_battleblcon>())) return;
    destroy_all<obj_writer>();
    global::mnfight = side::claim;
}

// If a play has set `onlyattack`, the enemy chooses again until an attack has this pattern, so that its box and duration fit. After 30 tries the last
// choice gets the pattern.
Attack obj_monsterparent::choose_attack() {
    // Only the front of the queue counts down. With a wait of 2, attack() chooses for two turns
    // and the queued attack comes in the third. Queued attacks ignore `onlyattack`.
    if (!lined_up.empty() && lined_up.front().wait-- <= 0) {
        const Attack next = lined_up.front().attack;
        lined_up.pop_front();
        return next;
    }
    Attack choice = attack();
    if (global::onlyattack < 0) return choice;
    // attack() can be called up to 31 times in one turn here, so an override shouldn't rely on
    // being asked once.
    for (int tries = 0; tries < 30 && !same(choice.pattern, global::onlyattack); tries++) choice = attack();
    choice.pattern = global::onlyattack;
    return choice;
}

void obj_monsterparent::scr_qb(const Attack& attack, int wait) { lined_up.push_back({attack, wait}); }

// The highest bid opens the box for all enemies. Bids less than 1 apart count as equal: the first of them wins.
void obj_monsterparent::claim_box() {
    if (scr_attackpriority(chosen.bid)) open_box(chosen.box);
}

void obj_monsterparent::start_attack() {
    // The increment comes last, so `rtimer` counts only while the attack is still to come. The
    // attack starts on the twelfth frame.
    if (attacked || the<obj_battlecontroller>()->turn_over || ++rtimer < bullets_after) return;
    attacked = true;
    // Counted before attack_begins() and message(), which therefore see this turn included.
    turns++;
    global::enemy[myself].attack_name = chosen.name;
    scr_turntimer(chosen.frames);
    // With `for_all`, the first enemy finds no running pattern and spawns it; the others that
    // chose it join that one instead of doubling the bullets.
    const Ref<obj_dbulletcontroller> others = chosen.for_all ? obj_dbulletcontroller::running_pattern(chosen.pattern) : Ref<obj_dbulletcontroller>();
    attack_begins(others ? others : scr_bulletspawner(*this, chosen.pattern));
    if (const std::string words = message(); !words.empty()) global::battlemsg = words;
}

// --- Hurt, dodging, gone --------------------------------------------------------------------------------------------------------------------

void obj_monsterparent::be_hurt() {
    state = hurt;
    hurttimer = hurt_for;
    shakex = 9;
}
void obj_monsterparent::dodge() {
    // In the first half of the hurt animation a dodge is ignored; after that it replaces the
    // animation.
    if (!candodge || hurttimer > hurt_for / 2) return;
    state = dodging;
    dodgetimer = 0;
}

void obj_monsterparent::scr_enemy_hurt() {
    if (--hurttimer < 0) {
        state = idle;
        return;
    }
    // An enemy beaten by this hit doesn't play the animation to its end: its exit takes over at
    // once.
    if (!in_fight(myself)) return scr_defeatrun(*this);
    if (++hurtshake < 2) return;
    hurtshake = 0;
    if (shakex > 0) shakex -= 1;
    if (shakex < 0) shakex += 1;
    // Every second frame the offset shrinks by 1 and changes sides: 9, -8, 7, -6 and so on to 0.
    // That takes 18 frames, well within `hurt_for`.
    shakex = -shakex;
}

void obj_monsterparent::spared() {
    // The farewell copies the enemy's place and look, so it has to come before the object is
    // destroyed.
    farewell();
    scr_monsterdefeat();
    destroy();
}
void obj_monsterparent::farewell() {
    scr_spareanim(*this);
    if (recruitable && scr_recruit(global::enemy[myself].type, recruitcount)) show_recruit_count(*this);
}
// Unlike spared(), this neither settles the reward nor destroys the object; it hides the enemy and
// sets `leaving`.
void obj_monsterparent::leave_after_act() {
    farewell();
    visible = false;
    leaving = true;
}

void obj_monsterparent::scr_monsterdefeat() {
    // Makes a second call harmless: `fights` is already false, so the reward isn't added again.
    if (!in_fight(myself)) return;
    global::won_gold += global::enemy[myself].gold;
    global::won_exp += global::enemy[myself].exp;
    global::enemy[myself].fights = false;
    // An outcome that was set earlier, such as frozen, is kept. Otherwise the hit points decide: 0
    // or less is beaten, more is spared.
    if (outcome_of(myself) == outcome::undecided) set_outcome(myself, global::enemy[myself].hp <= 0 ? outcome::beaten : outcome::spared);
    count_outcome(myself, fatal);
    left();
}

// --- Its look ----------------------------------------------------------------------------------------------------------------------------------

void obj_monsterparent::draw() {
    if (state == hurt && hurttimer >= 0) draw::sprite(hurtsprite, 0, x + shakex + hurtspriteoffx, y + hurtspriteoffy, {2, 2, 0, colour});
    else draw_body();
    fsiner = flash ? fsiner + 1 : 0;
    // The flash lasts one frame unless `becomeflash` is set again before the next drawing, so a
    // menu has to keep asking for it.
    flash = std::exchange(becomeflash, false);
}

void obj_monsterparent::draw_body() {
    siner += frame_speed;
    // Half a sine wave: 0 at the start, 30 pixels to the right after 10 frames, and back at 0
    // after 20.
    const double away = state == dodging ? 30 * std::sin(std::min(dodgetimer, dodges_for) * std::numbers::pi / dodges_for) : 0;
    draw_part(current_sprite(), siner, away);
}

// Draws a part of the body, with the white flash of an enemy that is selected in a menu.
void obj_monsterparent::draw_part(Sprite part, double picture, double dx, double dy) const {
    constexpr double sways_by = 5, sway_time = 7;  // pixels; frames per radian
    // The sway follows the global frame count, so all parts of a body move together. One cycle
    // takes about 44 frames.
    if (barely_stands()) dx += sways_by * std::sin(static_cast<double>(world::frame()) / sway_time);
    draw::sprite(part, picture, x + dx, y + dy, look());
    if (!flash) return;
    const draw::Keep keep;
    draw::state().solid = true;
    draw::sprite(part, picture, x + dx, y + dy, {xscale, yscale, angle, colour::white, flash_alpha(fsiner)});
}

void obj_enemy_animation::clean_up() {
    if (creator < 0) return;
    // The enemy may be gone before its animation, for example when the battle is removed.
    if (const Ref<obj_monsterparent> enemy = global::enemy[creator].instance) enemy->visible = true;
}
// Takes over the enemy's scale and depth and hides it; clean_up() shows it again, so the animation
// has to be destroyed for the enemy to reappear.
Ref<obj_enemy_animation> scr_enemy_animation(const BulletValues& from, const Instance& where, Sprite picture, double dx, double dy) {
    const Ref<obj_enemy_animation> made = make<obj_enemy_animation>(where.x + dx, where.y + dy);
    made->creator = from.creator;
    made->sprite = picture;
    made->frame_speed = 1.0 / 6;
    if (const Ref<obj_monsterparent> enemy = global::enemy[std::max(0, from.creator)].instance) {
        made->xscale = enemy->xscale;
        made->yscale = enemy->yscale;
        made->depth = enemy->depth;
        enemy->visible = false;
    }
    return made;
}
