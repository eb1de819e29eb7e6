/*
 * Animates the heroes in battle and lets their blows and spells take effect. In each step, `state`
 * decides which method runs, and that method picks a pose through show(); draw() later puts the
 * pose on the screen. Effects are separate from poses: swing() and cast() start countdowns, and
 * when these run out, step() calls land_blow() or scr_spell. strike() begins an attack,
 * obj_spellphase sets the casting states, and rest() clears the marks that would keep the next
 * attack or cast from starting. global::faceaction is shared both ways: it chooses the standing
 * pose, and the poses write it back.
 */
#include "battle/heroes/heroes.hpp"

#include "battle/bullets/box.hpp"
#include "battle/controller.hpp"
#include "battle/enemy.hpp"
#include "battle/heroes/casting.hpp"
#include "battle/layers.hpp"
#include "battle/numbers.hpp"
#include "battle/outcomes.hpp"
#include "battle/rules.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "gfx/afterimages.hpp"
#include "gfx/shake.hpp"
#include "gfx/sprites.hpp"
#include "party/equipment.hpp"
#include "party/party.hpp"
#include "pictures/battle.hpp"
#include "pictures/battle_heroes.hpp"
#include "sounds/battle.hpp"
#include "sounds/things.hpp"

// The four types add nothing of their own; what sets the heroes apart is the HeroLook that
// become() copies.
struct obj_herorova : Object<obj_herorova, obj_heroparent> {};
struct obj_herodaroz : Object<obj_herodaroz, obj_heroparent> {};
struct obj_heroduzazi : Object<obj_heroduzazi, obj_heroparent> {};
struct obj_herozideza : Object<obj_herozideza, obj_heroparent> {};

namespace {

// clang-format off
constexpr HeroLook looks[] = {
    {spr_rovab_normal, spr_rovab_idle, spr_rovab_attackready, spr_rovab_attack, spr_rovab_itemready, spr_rovab_item, spr_rovab_actready, spr_rovab_act, spr_rovab_actready,
     spr_rovab_act, spr_rovab_defend, spr_rovab_hurt, spr_rovab_defeat, spr_rovab_victory, 6, 6, 5, 10, 68, 74, 1},
    {spr_darozb_normal, spr_darozb_idle, spr_darozb_attackready, spr_darozb_attack, spr_darozb_itemready, spr_darozb_item, spr_darozb_spellready, spr_darozb_spell,
     spr_darozb_actready, spr_darozb_act, spr_darozb_defend, spr_darozb_hurt, spr_darozb_defeat, spr_darozb_victory, 5, 5, 5, 8, 70, 82, 0.9},
    {spr_duzazib_normal, spr_duzazib_idle, spr_duzazib_attackready, spr_duzazib_attack, spr_duzazib_itemready, spr_duzazib_item, spr_duzazib_spellready, spr_duzazib_spell,
     spr_duzazib_actready, spr_duzazib_act, spr_duzazib_defend, spr_duzazib_hurt, spr_duzazib_defeat, spr_duzazib_victory, 6, 6, 7, 10, 52, 86, 1.15},
    {spr_zidezab_normal, spr_zidezab_idle, spr_zidezab_idle, spr_zidezab_attack, spr_zidezab_idle, spr_zidezab_item, spr_zidezab_idle, spr_zidezab_spell, spr_zidezab_idle,
     spr_zidezab_spell, spr_zidezab_defend, spr_zidezab_hurt, spr_zidezab_defeat, spr_zidezab_victory, 4, 9, 0, 6, 52, 86, 1.5},
};
// clang-format on

constexpr int blow_lands = 11, spell_works = 16;  // frames after the pose began
// Counted in halves: the pose reaches 7 after 14 frames, and once released it needs 6 more to
// reach 10.
constexpr double act_holds_at = 7, act_ends_at = 10;
constexpr int recoils_for = 15;

Type& type_of_hero(int character) {
    switch (character) {
        case who::daroz: return type_of<obj_herodaroz>();
        case who::duzazi: return type_of<obj_heroduzazi>();
        case who::zideza: return type_of<obj_herozideza>();
        default: return type_of<obj_herorova>();
    }
}

}  // namespace

struct obj_basicattack : Object<obj_basicattack> {
    int maxindex = 3;
    obj_basicattack() {
        depth = layer::spells - 5;
        xscale = yscale = 2;
        frame_speed = 0.334;
    }
    void create() override {
        // There may be no controller, hence the test.
        if (const Ref<obj_battlecontroller> battle = the<obj_battlecontroller>()) battle->damagenoise = true;
    }
    void step() override {
        if (frame >= maxindex) destroy();
    }
};
Ref<obj_basicattack> make_slash(int enemy, Sprite look) {
    // Shifted a little at random, so that repeated hits don't land on the same spot.
    const Ref<obj_basicattack> mark = make<obj_basicattack>(global::enemy[enemy].x + chance::below(6), global::enemy[enemy].y + chance::below(6));
    mark->sprite = look;
    return mark;
}

static void slash(int enemy, int character, bool hard) {
    constexpr Sprite marks[] = {spr_attack_cut1, spr_attack_cut1, spr_attack_mash2, spr_attack_slap1, spr_attack_slap2};
    const bool shard = global::charweapon[character] == weapon::black_shard;
    const Ref<obj_basicattack> mark = make_slash(enemy, shard ? spr_attack_shard : marks[character]);
    if (hard) mark->xscale = mark->yscale = 2.5;
    // Rova's marks and the shard keep the defaults, 3 images at 0.334; the others run through 4
    // images at 0.5, so they last about 8 frames instead of 9.
    if (character != who::rova && !shard) {
        mark->frame_speed = 0.5;
        mark->maxindex = 4;
    }
    if (character != who::daroz) return;
    snd_play(snd_daroz_hit);
    scr_shakescreen();
}

// The table begins with Rova, hence the - 1. Numbers outside the range get the first or last
// hero's look instead of reading past the table.
const HeroLook& look_of_hero(int character) { return looks[std::clamp<int>(character, who::rova, who::zideza) - 1]; }

obj_heroparent::obj_heroparent() {
    xscale = yscale = 2;
    frame_speed = 0;
}

// Must run before the first step, which uses the slot and the character as indices. hero_look is a
// copy, so the unarmed sprites replace nothing in the shared table. The weapon is looked at just
// here: a later change shows after another call.
void obj_heroparent::become(int whose, int slot) {
    myself = slot;
    character = whose;
    hero_look = look_of_hero(whose);
    if (daroz_unarmed()) {
        hero_look.idle = spr_darozb_idle_unarmed;
        hero_look.attackready = spr_darozb_attackready_unarmed;
        hero_look.attack = spr_darozb_attack_unarmed;
    }
    myheight = hero_look.height;
    pose = hero_look.idle;
    // Heroes in later slots are drawn in front of earlier ones.
    depth = layer::heroes - 20 * slot;
}
bool obj_heroparent::daroz_unarmed() const { return character == who::daroz && global::charweapon[who::daroz] == weapon::none; }

Ref<obj_heroparent> make_hero(int character, int slot, double x, double y) {
    const Ref<obj_heroparent> hero = make(type_of_hero(character), x, y).as<obj_heroparent>();
    hero->become(character, slot);
    return hero;
}

// --- A frame ------------------------------------------------------------------------------------------------------------------------------

void obj_heroparent::show(Sprite which, double frame) {
    pose = which;
    pose_frame = frame;
}

void obj_heroparent::step() {
    // A fallen hero skips the poses, but the countdowns below go on, so a blow or spell already
    // begun still takes effect.
    if (global::hp[character] <= 0) {
        lie();
    } else {
        if (global::myfight == side::acts && global::faceaction[myself] == head::acts && state != given_sprite) state = acting;
        // Separate tests instead of else: a pose that ends here sets `standing`, and stand() can
        // follow in the same step. While the hero is hurt, attacks and casts pause.
        if (state == attacking && !hurt) swing();
        if (state == casting && !hurt) cast(hero_look.spell, spell_has_no_pose ? 0 : hero_look.spellframes);
        if (state == using_item && !hurt) cast(hero_look.item, hero_look.itemframes);
        if (state == acting) act();
        if (state == winning) win();
        // Ends one frame early, before the given sprite would run past its last image.
        if (state == given_sprite && maxframes > 0 && frame + frame_speed >= maxframes) {
            state = standing;
            hurt = false;
            attacktimer = maxframes = 0;
        }
        if (hurt) reel();
        if ((state == standing || state == given_sprite) && !hurt) stand();  // last, so that no earlier pose shows again
    }
    darken();
    poison();
    // swing() sets 11 and this line already counts down in the same step, so the blow lands 10
    // steps after the swing began; a spell works 15 steps after its pose began.
    if (finishattacktimer > 0 && --finishattacktimer == 0) land_blow();
    if (spelltimer > 0 && --spelltimer == 0) {
        if (!spell_has_no_pose) global::faceaction[myself] = head::calm;
        if (scr_monsterpop() > 0) scr_spell(global::hero[myself].special, myself);
        // Leaving the casting state is what obj_spellphase waits for before it goes on to the next
        // hero.
        state = standing;
        attacktimer = 0;
    }
}

void obj_heroparent::stand() {
    acttimer = 0;
    int& face = global::faceaction[myself];
    siner++;
    // Defence comes before sleep, and its pose is raised by half an image a step, then held at the
    // last one.
    if (face == head::defends) {
        show(hero_look.defend, defendtimer);
        if (defendtimer < hero_look.defendframes) defendtimer += 0.5;
        return;
    }
    defendtimer = 0;
    if (global::hero[myself].asleep) {
        face = head::asleep;
        return show(hero_look.defeat, 0);
    }
    show(face == head::fights      ? hero_look.attackready
         : face == head::uses_item ? hero_look.itemready
         : face == head::casts     ? hero_look.spellready
         : face == head::acts      ? hero_look.actready
                                   : hero_look.idle,
         siner / 5.0);
}

void obj_heroparent::swing() {
    siner++;
    // True for the first step of an attack alone, so that the sound and the countdown start once;
    // rest() or a forced end makes the next attack possible.
    if (!std::exchange(attacked, true)) {
        snd_restart(snd_swing, 1, hero_look.pitch);
        finishattacktimer = blow_lands;
        if (same(points, perfect)) {
            snd_restart(snd_critical);
            for (int i = 0; i < 3; i++) {
                const Ref<obj_afterimage> fairy = make<obj_afterimage>(x + hero_look.width + chance::below(50), y + 30 + chance::below(30));
                fairy->sprite = spr_lightfairy;
                fairy->frame_speed = 0.25;
                fairy->depth = layer::numbers;
                fairy->xscale = fairy->yscale = 2;
                fairy->hspeed = 2 + chance::below(4);
                // Negative friction adds speed, so the fairies fly off faster and faster.
                fairy->friction = -0.25;
            }
        }
    }
    show(hero_look.attack, std::min<double>(attacktimer, hero_look.attackframes));
    // Without `force`, the last image is held until something else changes the state.
    if (force && attacktimer >= hero_look.attackframes) {
        force = attacked = false;
        attacktimer = 0;
        state = standing;
        return;
    }
    attacktimer += 0.5;
}

void obj_heroparent::cast(Sprite worn, int frames) {
    siner++;
    // `itemed` does for casts what `attacked` does for blows: the countdown starts once.
    if (!std::exchange(itemed, true)) spelltimer = spell_works;
    // With no enemy left, the pose stays at its first image.
    show(worn, scr_monsterpop() == 0 ? 0 : std::min<double>(attacktimer, frames));
    if (force && state == casting && attacktimer >= hero_look.attackframes) {  // the spell still takes effect
        force = itemed = false;
        attacktimer = 0;
        state = standing;
        return;
    }
    attacktimer += 0.5;
}

// Plays the pose of an ACT, and holds it while the ACTs are played.
void obj_heroparent::act() {
    const bool holds = global::myfight == side::acts;
    // Capped at 7 during the ACTs, so the end at 10 can't be reached until that phase is over.
    acttimer = holds ? std::min(acttimer + 0.5, act_holds_at) : acttimer + 0.5;
    show(hero_look.act, acttimer);
    if (acttimer < act_ends_at) return;
    acttimer = 0;
    state = standing;
    global::faceaction[myself] = head::calm;
}

void obj_heroparent::win() {
    hurt = false;
    const double frames = draw::sprite_frames(hero_look.victory);
    if (victoryanim >= frames) return show(hero_look.normal, 0);
    show(hero_look.victory, victoryanim);
    victoryanim += 0.334;
}

void obj_heroparent::reel() {
    int& face = global::faceaction[myself];
    if (global::hero[myself].asleep) {  // a hit wakes the hero
        face = head::hurt;
        global::hero[myself].asleep = false;
        global::hero[myself].can_act = true;
    }
    // Replaces a calm face alone: a hero who defends keeps that face, which draw() needs to choose
    // the guarding pose.
    if (face == head::calm) face = head::hurt;
    // Counted from 0, the 17th call ends the recoil, and stand() follows in the same step.
    if (hurttimer > recoils_for) {
        hurttimer = 0;
        hurt = false;
        if (face == head::hurt) face = head::calm;
    }
    hurttimer++;
}

void obj_heroparent::lie() {
    // Cleared in every step, so that a hero who is revived neither recoils nor sleeps.
    hurt = false;
    hurttimer = global::hero[myself].asleep = false;
    siner++;
    show(hero_look.defeat, 0);
}

// Darkens heroes that aren't targeted.
void obj_heroparent::darken() {
    // Dims over 15 frames to half light, 127 of 255, and brightens again in 5, at 3 a frame.
    if (!global::hero[myself].targeted && darkify && exists<obj_darkener>()) darkentimer = std::min(darkentimer + 1, 15);
    if (!darkify) darkentimer = std::max(0, darkentimer - 3);
    const int light = static_cast<int>(255 * (1 - darkentimer / 30.0));
    colour = rgb(light, light, light);
}

void obj_heroparent::poison() {
    // Takes 1 HP every 10 steps, so 5 points of poison take 50 steps.
    if (poisonamount <= 0 || ++poisontimer < 10) return;
    poisontimer = 0;
    double& hp = global::hp[character];
    // At 1 HP the rest of the poison is dropped, so poison alone can't bring a hero down.
    if (hp <= 1) {
        poisonamount = 0;
        return;
    }
    hp -= 1;
    poisonamount--;
}

// Counts on `attacked` being false, as rest() leaves it; otherwise swing() would show the pose
// without ever landing the blow.
void obj_heroparent::strike(double gathered) {
    points = gathered;
    state = attacking;
    attacktimer = 0;
}

// Leaves the two countdowns alone, so an effect already on its way still comes.
void obj_heroparent::rest() {
    state = standing;
    attacktimer = acttimer = defendtimer = 0;
    attacked = itemed = flash = false;
    siner = fsiner = 0;
}

void obj_heroparent::land_blow() {
    global::faceaction[myself] = head::calm;
    // Unlike enemy_for, this keeps the new target for the hero. With no enemy left, the blow is
    // lost.
    if (!scr_retarget(myself)) return;
    const int enemy = global::hero[myself].target;
    // Attack 14 with 100 points against defence 5 gives 70 - 15 = 55. The rules may change this
    // before it is cut off at 0.
    double damage = std::round(global::hero[myself].at * points / 20 - global::enemy[enemy].df * 3);
    for (obj_battlerules& rules : each<obj_battlerules>()) damage = rules.blow_damage(myself, damage);
    damage = std::max(0.0, damage);
    // Set before the damage is dealt, because that may already defeat the enemy.
    if (global::charauto[character] && damage >= global::enemy[enemy].hp) set_outcome(enemy, outcome::by_daroz);
    const Ref<obj_dmgwriter> number = scr_damage_enemy(enemy, damage, myself);
    if (number) number->delay = 8;
    // A blow without damage still goes through scr_damage_enemy, but earns no TP and leaves no
    // mark.
    if (damage <= 0) return;
    scr_tensionheal(std::round(points / 10));
    slash(enemy, character, same(points, perfect));
}

// --- Its look --------------------------------------------------------------------------------------------------------------------------------

void obj_heroparent::draw() {
    if (state == given_sprite) {
        draw_self();
    } else if (hurt && global::hp[character] > 0) {
        const double index = std::min(hurttimer / 2.0, 2.0);  // knocked back, and home in four frames
        const bool guards = global::faceaction[myself] == head::defends;
        draw::sprite(guards ? hero_look.defend : hero_look.hurt, guards ? defendtimer : index, x - 20 + 10 * index, y, look());
    } else {
        // Overwrites sprite and frame at each draw, so a sprite set from outside shows just in the
        // state given_sprite.
        sprite = pose;
        frame = pose_frame;
        draw_self();
        if (flash) {
            const draw::Keep keep;
            draw::state().solid = true;
            draw::sprite(pose, pose_frame, x, y, {xscale, yscale, 0, colour::white, flash_alpha(fsiner++)});
        }
    }
    if (!becomeflash) fsiner = 0;
    // becomeflash asks for one flash, drawn at the next draw; it must be set again for each frame,
    // and when it isn't, the wave starts over.
    flash = std::exchange(becomeflash, false);
}
