/*
 * Carries out the spells, items and SPAREs that the party has chosen, one hero after another.
 * obj_spellphase finds the next hero who casts, sets the text with scr_spelltext and puts the hero
 * into a casting state; the hero's own countdown then calls scr_spell, which applies the effect.
 * Effects leave their pause in the shared `spelldelay`, which the phase reads once the hero has
 * left the casting state. Text and effect each work out the target for themselves, so both must
 * judge an enemy by the same conditions.
 */
#include "battle/heroes/casting.hpp"

#include "battle/controller.hpp"
#include "battle/enemy.hpp"
#include "battle/heroes/heroes.hpp"
#include "battle/heroes/item_effects.hpp"
#include "battle/heroes/spell_effects.hpp"
#include "battle/numbers.hpp"
#include "battle/outcomes.hpp"
#include "battle/rules.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "flags/party.hpp"
#include "party/equipment.hpp"
#include "party/healing.hpp"
#include "party/party.hpp"
#include "party/spells.hpp"
#include "pictures/battle.hpp"
#include "text/messages.hpp"
#include "text/writer.hpp"

namespace {

constexpr int most_ultra_heals = 5;
constexpr int usual_delay = 10;  // frames until the next hero casts
int spelldelay = usual_delay;

constexpr struct {
    int spell;
    Text says;
} announcements[] = {{spell::brash_sword, {"* ~1 cast ZIVO REDIVI!/%", "cast_brash_sword"}},
                     {spell::heal_prayer, {"* ~1 cast HEAL PRAYER!/%", "cast_heal_prayer"}},
                     {spell::pacify, {"* ~1 cast PACIFY!/%", "cast_pacify"}},
                     {spell::zivo_redivi, {"* ~1 used ZIVO REDIVI!/%", "cast_zivo_redivi"}},
                     {spell::red_buster, {"* ~1 used RED BUSTER!/%", "cast_red_buster"}},
                     {spell::dual_heal, {"* ~1 cast DUAL HEAL!/%", "cast_dual_heal"}},
                     {spell::sleep_mist, {"* ~1 cast SLEEPMIST!/%", "cast_sleepmist"}},
                     {spell::ice_shock, {"* ~1 cast ICESHOCK!/%", "cast_iceshock"}},
                     {spell::frost_fall, {"* ~1 cast FROSTFALL!/%", "cast_frostfall"}},
                     {spell::ultra_heal, {"* ~1 cast ULTRAHEAL!/%", "cast_ultraheal"}}};

std::string caster_name(int caster) { return global::charname[character_in(caster)]; }
bool is_tired(int enemy) { return global::enemy[enemy].tired; }
double magic(int caster) { return global::hero[caster].mag; }
double attack(int caster) { return global::hero[caster].at; }

// scr_heal goes first because show_heal compares the HP after healing with the maximum. The pause
// is set, not added up, so healing three heroes still takes 15 frames.
void heal(int slot, double amount) {
    scr_heal(slot, amount);
    show_heal(slot, amount);
    spelldelay = 15;
}

// Returns the target of a cast, or another enemy if the target has left; -1: no enemy is left.
int enemy_for(int caster) {
    const int chosen = global::hero[caster].target;
    // scr_retarget overwrites the hero's target; the exchange returns the new one and puts the
    // choice back, so that text and effect start from the same choice. If enemy 0 was chosen and
    // has left while 1 is still there, this returns 1 and the target stays 0.
    return scr_retarget(caster) ? std::exchange(global::hero[caster].target, chosen) : -1;
}

// An enemy on guard takes nothing. Otherwise fractions are rounded up and negative damage becomes
// 0: 12.2 gives 13, -3 gives 0.
double against(int enemy, double damage) { return global::enemy[enemy].on_guard ? 0 : std::max(0.0, std::ceil(damage)); }

// With magic 10, attack 14 and defence 5, the plain one does 50 + 154 - 15 = 189 and the red one
// 60 + 182 - 30 = 212. The battle's rules change just the plain one, after defence and before
// rounding. With no enemy left, the pause stays at 30.
void buster(int caster, double damage, bool red) {
    spelldelay = 30;
    const int enemy = enemy_for(caster);
    if (enemy < 0) return;
    spelldelay = 70;
    damage -= global::enemy[enemy].df * (red ? 6 : 3);
    if (!red)
        for (obj_battlerules& rules : each<obj_battlerules>()) damage = rules.buster_damage(damage);
    make_buster({caster, enemy, against(enemy, damage)}, red);
}

void cast_brash_sword(int caster) {
    spelldelay = 30;
    const int enemy = enemy_for(caster);
    if (enemy < 0) return;
    // Magic plays no part: attack 14 against defence 5 gives 140 - 15 = 125.
    scr_damage_enemy(enemy, against(enemy, attack(caster) * 10 - global::enemy[enemy].df * 3), caster)->delay = 8;
    make_slash(enemy, spr_attack_mash1);
}

void cast_sleep_mist() {
    int mists = 0;
    for (const int enemy : slots)
        if (in_fight(enemy)) make_mist(enemy, 10 * mists++);
    // Grows with the mists: three enemies get 0, 10 and 20, and the pause is 50.
    spelldelay = 20 + 10 * mists;
}

void cast_ice_shock(int caster) {
    spelldelay = 30;
    const int enemy = enemy_for(caster);
    if (enemy < 0) return;
    global::flag[flag_ice_cast] += 1;
    spelldelay = 40;
    // Magic counts from 10 upwards, but as 1 at least: magic 15 gives 5 * 30 + 90 = 240 plus a
    // roll below 10, and magic 11 or less gives 120 plus the roll. Defence isn't subtracted here.
    make_ice({caster, enemy, std::ceil(std::clamp(magic(caster) - 10, 1.0, 999.0) * 30 + 90 + chance::below(10))});
}

void cast_frost_fall(int caster) {
    spelldelay = 30;
    if (scr_monsterpop() == 0) return;
    spelldelay = 140;
    // -1 because there is no single target, which is also why scr_monsterpop is asked above
    // instead of enemy_for. Magic 10 gives 1000 damage.
    make_frostfall({caster, -1, std::ceil(magic(caster) * 40 + 600)});
}

// Heals more with each cast, up to the fifth.
void cast_ultra_heal(int caster) {
    Number& casts = global::flag[flag_ultra_heals_cast];
    // Counted before healing, and written back to the flag through the reference. From a count of
    // 0, magic 10 heals 15 + 5 + 1 = 21 at first and 25 from the fifth cast on, before equipment.
    casts = std::min<double>(casts + 1, most_ultra_heals);
    // The target is a party slot here, not an enemy, so enemy_for must not be used.
    heal(global::hero[caster].target, std::ceil(heal_with_equipment(magic(caster) * 1.5 + 5 + casts, caster)));
}

void cast_pacify(int caster) {
    spelldelay = 20;
    const int enemy = enemy_for(caster);
    if (enemy < 0) return;
    const Ref<obj_monsterparent> it = global::enemy[enemy].instance;
    // An enemy that isn't tired stays in the battle and is told so; the cast has no other effect
    // on it.
    if (!is_tired(enemy)) {
        it->stayed_awake();
        return make_pacify(it, false);
    }
    make_pacify(it, true);
    // The outcome is set before spared() is called, here and in spare(), so that the enemy's
    // reaction can already find it.
    set_outcome(enemy, outcome::pacified);
    it->spared();
}

void spare(int caster) {
    spelldelay = 0;
    const int enemy = enemy_for(caster);
    if (enemy < 0) return;
    const Ref<obj_monsterparent> it = global::enemy[enemy].instance;
    // Mercy is tested before this SPARE adds to it, so an enemy that reaches 100 through it needs
    // another SPARE to leave.
    if (global::enemy[enemy].mercy >= 100) {
        set_outcome(enemy, outcome::spared);
        it->spared();
        return;
    }
    scr_mercyadd(enemy, global::enemy[enemy].spare_mercy);
    make_pacify(it, false, colour::yellow);
}

// Runs before spare() adds mercy, so it tests the same value as the effect does.
void spare_text(int caster) {
    const int enemy = enemy_for(caster);
    const std::string name = caster_name(caster);
    if (enemy < 0) return msgsetsubloc(0, "* ~1 spared!/%", "spare_nobody", name);
    const std::string whom = global::enemy[enemy].name;
    if (global::enemy[enemy].mercy >= 100) return msgsetsubloc(0, "* ~1 spared ~2!/%", "spare_done", name, whom);
    const bool hint = is_tired(enemy);
    // "/" instead of "/%" when a hint follows, so that the message goes on with the next one.
    msgset(0, stringsetsubloc("* ~1 spared ~2^2!&* But its name wasn't \\cYYELLOW\\cW...", "spare_not_yellow", name, whom) + (hint ? "/" : "/%"));
    if (!hint) return;
    if (scr_havechar(who::duzazi)) msgnextloc("* (Try using Duzazi's \\cBPACIFY\\cW!)/%", "spare_hint_pacify");
    else if (scr_havechar(who::zideza)) msgnextloc("* (Try using Zideza's \\cBSLEEPMIST\\cW!)/%", "spare_hint_sleepmist");
    else msgnextloc("* (Try using \\cBACTs\\cW!)/%", "spare_hint_acts");
}

}  // namespace

// Cuts the cost to whole percents, then takes 2.5 TP for each. With a maxtension of 250, a cost of
// 81 is 32.4%, cut to 32, and so takes 80. The tolerance keeps a rounding error from losing a
// whole percent.
double spell_price(double cost) { return std::floor(std::floor(cost / global::maxtension * 100 + tolerance) * 2.5); }

// Looks behind the old target first, then from the start: if 1 has left, it tries 2 before 0. The
// hero's target is changed for good, even to a negative number on failure; enemy_for is there for
// callers that must keep the choice.
bool scr_retarget(int slot) {
    int& target = global::hero[slot].target;
    if (in_fight(target)) return true;
    for (int next = target + 1; next < enemy_slots; next++)
        if (in_fight(next)) return target = next, true;
    target = first_enemy();
    return target >= 0;
}

void scr_spelltext(int what, int caster) {
    if (what == action::spare) return spare_text(caster);
    if (what >= action::first_item) return item_text(what - action::first_item, caster);
    const auto* const found = std::ranges::find(announcements, what, [](const auto& it) { return it.spell; });
    // Spells without an announcement get this instead of a sentence.
    if (found == std::end(announcements)) return msgset(0, "%%");
    msgset(0, substringargs(found->says(), {caster_name(caster)}));
    // PACIFY's result is foretold here: for an enemy that isn't tired, message 0 is replaced by
    // one that gives the reason.
    if (what != spell::pacify) return;
    const int enemy = enemy_for(caster);
    if (enemy < 0 || is_tired(enemy)) return;
    if (global::enemy[enemy].mercy < 100)
        msgsetsubloc(0, "* ~1 cast PACIFY^1!&* But the enemy wasn't \\cBTIRED\\cW.../%", "cast_pacify_awake", caster_name(caster));
    else msgsetsubloc(0, "* ~1 cast PACIFY^1!&* But the foe wasn't \\cBTIRED\\cW... try \\cYSPARING\\cW!/%", "cast_pacify_spare", caster_name(caster));
}

void scr_spell(int what, int caster) {
    // Reset first, so that no pause is left over from the last cast when a spell sets none.
    spelldelay = usual_delay;
    const int target = global::hero[caster].target;
    if (what == action::spare) return spare(caster);
    if (what >= action::first_item) {
        spelldelay = use_item(what - action::first_item, caster, target);
        return;
    }
    switch (what) {
        case spell::brash_sword: cast_brash_sword(caster); break;
        case spell::heal_prayer: heal(target, heal_with_equipment(magic(caster) * 5, caster)); break;
        case spell::pacify: cast_pacify(caster); break;
        case spell::zivo_redivi: buster(caster, magic(caster) * 5 + attack(caster) * 11, false); break;
        case spell::red_buster: buster(caster, magic(caster) * 6 + attack(caster) * 13, true); break;
        case spell::dual_heal:
            for (const int slot : slots)
                if (character_in(slot)) heal(slot, std::ceil(magic(caster) * 5.5));
            break;
        case spell::sleep_mist: cast_sleep_mist(); break;
        case spell::ice_shock: cast_ice_shock(caster); break;
        case spell::frost_fall: cast_frost_fall(caster); break;
        case spell::ultra_heal: cast_ultra_heal(caster); break;
        default: break;
    }
}

// --- Healing ----------------------------------------------------------------------------------------------------------------------------

double heal_with_equipment(double amount, int caster) {
    const int who = character_in(caster);
    double more = 0;
    // Each ribbon adds an eighth of the original amount, rounded up, so two don't build on each
    // other: 50 becomes 50 + 7 + 7 = 64.
    for (const int worn : {global::chararmor1[who], global::chararmor2[who]})
        if (worn == armor::blue_ribbon) more += std::ceil(amount / 8);
    return amount + more;
}

void show_heal(int slot, double amount, Colour tint) {
    const Ref<obj_heroparent> hero = global::hero[slot].instance;
    if (!hero) return;
    make_heal_sparkle(hero, tint);
    // `tu` counts the numbers already shown over this hero; each new one appears 20 pixels higher.
    const Ref<obj_dmgwriter> number = make<obj_dmgwriter>(hero->x, hero->y + hero->myheight - 24 - 20 * hero->tu++);
    number->type = obj_dmgwriter::heal;
    number->delay = 8;
    number->damage = amount;
    const int who = character_in(slot);
    if (global::hp[who] >= global::maxhp[who]) number->specialmessage = obj_dmgwriter::full_hp;
}

// --- The phase for spells, items and SPARE -------------------------------------------------------------------------------------------------

struct obj_spellphase : Object<obj_spellphase>, Speaks {
    int slot = -1;  // the party slot whose turn it is
    int wait = 0;   // frames until the next cast

    void step() override {
        if (global::myfight != side::spells) {
            safe_delete(battlewriter);
            return destroy();
        }
        if (battlewriter || waits_for_cast) return;  // the spell must be seen even if the player closes the text at once
        // The first hero doesn't wait, since slot is still -1.
        if (slot >= 0 && wait-- > 0) return;
        // Moves on before testing, so no slot gets two turns, and tests the range before casts()
        // uses the slot.
        do slot++;
        while (slot < party_slots && !casts(slot));
        // Once the last enemy has gone, the casts still to come are dropped and the attacks begin.
        if (slot >= party_slots || scr_monsterpop() == 0) {
            destroy();
            return scr_attackphase();
        }
        const Ref<obj_heroparent> hero = global::hero[slot].instance;
        scr_spelltext(global::hero[slot].special, slot);
        scr_battletext_default(*this);
        hero->attacktimer = 0;
        // Must be false, or the hero's cast() won't start the countdown to scr_spell and this
        // phase would go on waiting.
        hero->itemed = false;
        hero->state = global::hero[slot].action == action::item ? obj_heroparent::using_item : obj_heroparent::casting;
        wait = 0;
        waits_for_cast = true;
    }
    // Unless `force` cuts the pose short, the hero leaves the casting state in the same step that
    // calls scr_spell, so `spelldelay` belongs to this cast.
    void end_step() override {  // the cast has set `spelldelay`
        if (!waits_for_cast || slot >= party_slots) return;
        const Ref<obj_heroparent> hero = global::hero[slot].instance;
        if (hero->state == obj_heroparent::casting || hero->state == obj_heroparent::using_item) return;
        waits_for_cast = false;
        wait = spelldelay;
    }

private:
    bool waits_for_cast = false;
    // Asked when the turn comes, not when the action was chosen, so a hero for whom stands() has
    // become false by then is passed over.
    static bool casts(int slot) { return stands(slot) && (global::hero[slot].action == action::spell || global::hero[slot].action == action::item); }
};

void start_casting() { make<obj_spellphase>(); }
