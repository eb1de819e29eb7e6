/*
 * Works out whom a hit strikes, what it costs, and what follows from it, for heroes and enemies
 * alike. A hit on the party goes through the same stages in most functions here: leave if the
 * party is invulnerable, settle the target, reduce the damage, make the hero reel, take the hit
 * points, and start a new invulnerable time in global::inv. Special rules of a battle can step in
 * at several of these points. Hit points belong to characters, but actions and targets to party
 * slots, so the two must not be mixed up. Hits on enemies take a shorter way through
 * scr_damage_enemy().
 */
#include "battle/hits.hpp"

#include "battle/bullets/soul.hpp"
#include "battle/controller.hpp"
#include "battle/enemy.hpp"
#include "battle/heroes/casting.hpp"
#include "battle/heroes/heroes.hpp"
#include "battle/numbers.hpp"
#include "battle/recruit_label.hpp"
#include "battle/rules.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "core/trophies.hpp"
#include "core/view.hpp"
#include "engine/fact.hpp"
#include "gfx/shake.hpp"
#include "overworld/walking/followers.hpp"
#include "party/healing.hpp"
#include "party/party.hpp"
#include "sounds/battle.hpp"
#include "sounds/things.hpp"

namespace {

constexpr double frames_safe = 30;  // after a hit, times global::invc
constexpr int rova_slot = 0;        // picked less often when Rova has few hit points
constexpr double weak_below = 0.35;

double& hp_in(int slot) { return global::hp[character_in(slot)]; }
double max_hp_in(int slot) { return global::maxhp[character_in(slot)]; }
double hp_share_in(int slot) { return hp_in(slot) / max_hp_in(slot); }
bool guards(int slot) { return global::hero[slot].action == action::defend; }

// Picks the target of a hit that has none yet. Heroes with few hit points are less likely.
int decide() {
    // With a party average of 0.8, a hero below 0.4 is passed over, at most twice. A weak Rova
    // gets one more draw, whose result stands even if it is Rova again. The comparison with
    // `everybody` keeps a result that is no slot from being used as one.
    int slot = scr_randomtarget_old();
    for (int again = 0; again < 2 && slot < aim::everybody && hp_share_in(slot) < scr_party_hpaverage() / 2; again++) slot = scr_randomtarget_old();
    if (slot == rova_slot && hp_share_in(slot) < weak_below) slot = scr_randomtarget_old();
    return slot;
}

// Undoes the darkening of a hero who turns out to be the target after all.
void brighten_hero(int slot) {
    if (slot >= aim::everybody) return;
    if (const Ref<obj_heroparent> hero = global::hero[slot].instance) {
        hero->colour = colour::white;
        hero->darkify = false;
    }
}

// Keeps a standing hero or `everybody`. An open target is chosen by decide(), and a fallen hero is
// replaced by a plain random pick. The result can still be `everybody`, when no hero can be hit.
int aimed_at(int target) {
    if (target < aim::everybody && stands(target)) return target;
    if (target == aim::everybody) return target;
    const int slot = target == aim::decided_now ? decide() : scr_randomtarget_old();
    brighten_hero(slot);
    return slot;
}

// Returns the hero, or outside of battles the party's figure in the room.
Ref<> figure_of(int slot) {
    if (const Ref<> hero = global::hero[slot].instance) return hero;
    return party_figure(slot);
}
// The slot must have a figure, in the battle or in the room.
Ref<obj_dmgwriter> number_over(int slot, double amount, int type) {
    const Ref<> figure = figure_of(slot);
    const Ref<obj_heroparent> hero = global::hero[slot].instance;  // a hero is smaller than its picture
    const Ref<obj_dmgwriter> number = make<obj_dmgwriter>(figure->x, figure->y + (hero ? hero->myheight : figure->height()) - 24);
    number->damage = amount;
    number->type = type;
    return number;
}

// Called before the new number is made, so that finish_numbers() concerns only the older ones. For
// `everybody` the screen shakes, but no hero reels.
void be_hurt(int slot) {
    scr_shakescreen();
    finish_numbers();
    if (const Ref<obj_heart> soul = the<obj_heart>()) soul->dmgnoise = true;
    if (slot >= aim::everybody) return;
    if (const Ref<obj_heroparent> hero = global::hero[slot].instance) {
        hero->hurt = true;
        hero->hurttimer = 0;
    }
}

// A hero who falls is at minus half of the maximum hit points, and gets up when healed to 0 or more.
Ref<obj_dmgwriter> lose(int slot, double amount) {
    double& hp = hp_in(slot);
    if (hp <= 0) {
        // A fallen hero takes a quarter: a hit of 10 costs 3.
        amount = std::round(amount / 4);
        hp -= amount;
        return number_over(slot, amount, obj_dmgwriter::fallen);
    }
    hp -= amount;
    if (hp > 0) return number_over(slot, amount, obj_dmgwriter::to_party);
    // The first rule that takes charge of the fall ends it here, without a number and without
    // scr_dead(). Callers may therefore get a null number.
    for (obj_battlerules& rules : each<obj_battlerules>())
        if (rules.handles_fall(slot, hp)) return {};
    const double half = max_hp_in(slot) / 2;
    const Ref<obj_dmgwriter> number = number_over(slot, std::abs(hp - half), obj_dmgwriter::fallen);
    // How far the blow went below 0 does not matter: with a maximum of 100, the hero lies at -50.
    hp = -std::round(half);
    scr_dead(slot);
    return number;
}

bool any_hero_stands() { return std::ranges::any_of(slots, stands); }

double all_hp() {
    double hp = 0;
    for (const int slot : slots)
        if (character_in(slot)) hp += hp_in(slot);
    return hp;
}

// Comes last in a hit, when the hit points are final. With `rules_matter` false, the game is over
// once nobody stands, without asking the battle's rules.
void end_hit(double hp_before, bool rules_matter = true) {
    global::inv = global::invc * frames_safe;
    // A hit that cost nothing, such as a miss, is not reported.
    if (all_hp() < hp_before) report_damage();
    if (!any_hero_stands() && (!rules_matter || all_rules_allow(&obj_battlerules::game_over))) scr_gameover();
}

// A hit on all heroes at once. It shows no numbers.
void lose_all(const Hit& hit) {
    for (const int slot : slots) {
        if (!character_in(slot) || hp_in(slot) < 0) continue;
        const double damage = std::ceil(scr_damage_calculation(hit.damage, slot) * scr_element_damage_reduction(hit.element, character_in(slot)) - tolerance);
        // Guarding saves less here than against a single hit: of 30 damage 23 remain, instead of
        // 20.
        hp_in(slot) -= guards(slot) ? std::ceil(3 * damage / 4) : damage;
        if (hp_in(slot) > 0) continue;
        hp_in(slot) = -std::round(max_hp_in(slot) / 2);
        scr_dead(slot);
    }
}

}  // namespace

// Even 0 still protects. Only a negative value lets the next hit through.
bool invulnerable() { return global::inv >= 0; }

// Hits one hero, or all of them, with the battle's rules consulted on the way. The result is empty
// if the party was invulnerable. The number in it may also be null, after a miss, a hit on
// everybody or a fall that a rule handled.
Struck scr_damage(const Hit& hit) {
    if (invulnerable()) return {};
    const double before = all_hp();
    const auto each_rule = [](auto ask) {
        for (obj_battlerules& rules : each<obj_battlerules>()) ask(rules);
    };
    each_rule([](obj_battlerules& it) { it.before_hit(); });
    int slot = aimed_at(hit.target);
    const bool true_damage = any_rule(&obj_battlerules::true_damage);
    // The rules have the last word on the target, after the random choice.
    each_rule([&](obj_battlerules& it) { slot = it.aim(slot); });

    double damage = hit.damage;
    if (slot < aim::everybody) {
        // True damage skips defence, guarding and elements, but not the minimum of 1 or
        // final_damage().
        if (!true_damage) {
            damage = scr_damage_calculation(damage, slot);
            const double uncut = damage;
            each_rule([&](obj_battlerules& it) { damage = it.damage_after_armor(slot, damage); });
            // If a rule has changed the damage, protection against elements no longer applies.
            // Otherwise 31 after defence becomes 21 by guarding, and 11 with half the element's
            // damage left.
            const bool cut = !same(damage, uncut);
            if (guards(slot)) damage = std::ceil(2 * damage / 3);
            if (!cut) damage = std::ceil(damage * scr_element_damage_reduction(hit.element, character_in(slot)) - tolerance);
        }
        damage = std::max(1.0, damage);
        // Comes after the minimum, so a rule may go below 1.
        each_rule([&](obj_battlerules& it) { damage = it.final_damage(slot, damage); });
    }
    be_hurt(slot);
    bool missed = false;
    // Calling the rule first makes sure that each one is asked, even after another has said yes.
    each_rule([&](obj_battlerules& it) { missed = it.only_a_miss() || missed; });
    Struck struck{slot, {}};
    if (!missed && slot < aim::everybody) struck.dmgwriter = lose(slot, damage);
    // Gets the original hit, since defence has to be worked out for each hero.
    if (!missed && slot == aim::everybody) lose_all(hit);
    end_hit(before);
    return struck;
}

void scr_damage_all(const Hit& hit) {
    if (invulnerable()) return;
    for (const int slot : slots) {
        // Each scr_damage() makes the party invulnerable again, which would protect the heroes
        // after the first.
        global::inv = -1;
        if (stands(slot)) scr_damage({hit.damage, slot, hit.element});
    }
    // Also covers the case that nobody stood and the loop left -1 behind.
    global::inv = global::invc * frames_safe;
}

// Defence and elements do not reduce a hit on one hero here, and guarding counts only if `guard`
// is true. For `everybody`, lose_all() applies its own reductions.
Struck scr_damage_fixed(const Hit& hit, bool guard) {
    if (invulnerable()) return {};
    const double before = all_hp();
    int slot = aimed_at(hit.target);
    for (obj_battlerules& rules : each<obj_battlerules>()) slot = rules.aim(slot);
    be_hurt(slot);
    Struck struck{slot, {}};
    if (slot == aim::everybody) lose_all(hit);
    else struck.dmgwriter = lose(slot, guard && guards(slot) ? std::ceil(2 * hit.damage / 3) : hit.damage);
    end_hit(before, false);
    return struck;
}

Struck scr_damage_proportional(const Hit& hit) {
    if (invulnerable()) return {};
    const double before = all_hp();
    // An open target is drawn without decide(), so heroes with few hit points are not spared.
    const int slot = aimed_at(hit.target == aim::decided_now ? scr_randomtarget_old() : hit.target);
    if (slot >= aim::everybody) {
        end_hit(before, false);
        return {slot, {}};
    }
    const double hp = hp_in(slot), most = max_hp_in(slot);
    // The damage follows from the hero's hit points and not from the hit. With a maximum of 200, a
    // hero at 150 loses 40, one at 80 loses 20, one at 30 loses 8, and one at 8 loses 7. With a
    // defence of 2, the 40 become 34, and guarding makes that 23.
    double damage = hp > most / 2 ? std::ceil(most / 5) : hp > most / 5 ? std::ceil(most / 10) : hp > most / 20 ? std::ceil(most / 25) : hp > 1 ? hp - 1 : 25;
    damage = std::ceil(damage - global::battledf[slot] * 3);
    if (guards(slot)) damage = std::ceil(2 * damage / 3);
    be_hurt(slot);
    const Struck struck{slot, lose(slot, std::max(1.0, damage))};
    end_hit(before, false);
    return struck;
}

static const Fact<double> party_is_hidden{"party_is_hidden"};  // above 0: numbers are shown even over invisible figures
// Damage in a room leaves every hero at least 1 hit point. The game is over only when a hit comes
// while nobody has more than that.
void scr_damage_all_overworld(const Hit& hit) {
    if (invulnerable()) return;
    const bool all_at_the_end = std::ranges::none_of(slots, [](int slot) { return character_in(slot) && hp_in(slot) > 1; });
    if (all_at_the_end) {
        report_damage();
        scr_gameover();
    }
    scr_shakescreen();
    for (obj_dmgwriter& it : each<obj_dmgwriter>()) it.killactive = true;
    snd_restart(snd_hurt);
    const double before = all_hp();
    for (const int slot : slots) {
        if (!character_in(slot)) continue;
        double& hp = hp_in(slot);
        // A hit of 20 takes 11 from a hero at 12. At 1 the loss is still 1, so that a number
        // appears, and the line after the loss restores the point.
        const double loss = hp > 0 ? std::max(1.0, std::min(hit.damage, hp - 1)) : 0;
        if (loss > 0) {
            hp -= loss;
            if (const Ref<> figure = figure_of(slot); figure && (figure->visible || party_is_hidden.here() > 0))
                number_over(slot, loss, obj_dmgwriter::to_party);
        }
        hp = std::max(hp, 1.0);
    }
    if (all_hp() < before) report_damage();
    global::inv = global::invc * frames_safe;
}

// Brings every standing hero down to 1 hit point and leaves the fallen as they are. It does not
// ask whether the party is invulnerable.
void scr_weaken_party(bool show) {
    if (show) finish_numbers();
    for (const int slot : slots) {
        if (!character_in(slot)) continue;
        if (show && global::hero[slot].instance) {
            if (hp_in(slot) > 1) {
                be_hurt(slot);
                snd_restart(snd_hurt);
            }
            // Must come before the hit points are set: at 80 it shows 79.
            number_over(slot, std::max(0.0, hp_in(slot) - 1), obj_dmgwriter::to_party);
        }
        if (hp_in(slot) > 0) hp_in(slot) = 1;
    }
    global::inv = global::invc * frames_safe;
}

// --- Targets ------------------------------------------------------------------------------------------------------------------------------

int scr_weightedrandom(std::span<const double> weights) {
    double sum = 0;
    for (const double weight : weights) sum += weight;
    // Walks through the weights until the random share is used up. With 1, 1, 1 and a draw of 1.5,
    // the first leaves 0.5 and the second takes it below 0, so the result is 1.
    double left = chance::below(sum);
    for (std::size_t i = 0; i < weights.size(); i++)
        if ((left -= weights[i]) <= 0) return static_cast<int>(i);
    // For an empty list, or a rest left over by rounding.
    return 0;
}

static int target_by(const PerSlot<double>& weights) {
    PerSlot<double> open{};
    for (const int slot : slots) open[slot] = global::hero[slot].can_be_hit ? weights[slot] : 0;
    // Also protects the loop below, which would not end without a positive weight.
    if (std::ranges::all_of(open, [](double weight) { return weight <= 0; })) return aim::everybody;
    int slot;
    // A draw of exactly 0 can land on a weight of 0, so such a result is drawn again.
    do slot = scr_weightedrandom(open);
    while (open[slot] <= 0);
    global::hero[slot].targeted = true;
    return slot;
}
// Marks every hero who can be hit, which leaves open whom the attack will strike. The choice
// itself is put off: the result makes aimed_at() decide at the moment of the hit. `everybody` is
// passed on, as nobody can be marked.
static int light_all(int slot) {
    if (slot == aim::everybody) return slot;
    for (const int each : slots)
        if (global::hero[each].can_be_hit) global::hero[each].targeted = true;
    return aim::decided_now;
}

int scr_randomtarget_old() { return target_by({1, 1, 1}); }
int scr_randomtarget() { return light_all(scr_randomtarget_old()); }
int scr_prioritytarget(const PerSlot<double>& weights) { return light_all(target_by(weights)); }
int scr_targetall() {
    // Any value but `everybody` would do here, since only the marking is wanted.
    light_all(aim::decided_now);
    return aim::everybody;
}

// --- Damage and hit points --------------------------------------------------------------------------------------------------------------

double scr_damage_calculation(double damage, int slot) {
    const double most = max_hp_in(slot);
    // Each point of defence is applied to what the one before has left, and takes more from strong
    // hits. With a maximum of 100 and a defence of 3, a hit of 25 goes to 22, 19 and then 17.
    for (int point = 0; point < global::battledf[slot]; point++) damage -= damage > most / 5 ? 3 : damage > most / 8 ? 2 : 1;
    return std::max(1.0, damage);
}

// Returns the share of the damage that is left. The protection of both pieces adds up: 0.2 twice
// leaves 0.6, but 0.5 twice leaves 0.25, the lowest possible.
double scr_element_damage_reduction(int element, int character) {
    constexpr int armor_against_pair = 9, armor_against_all = 10;  // the pair are elements 2 and 8
    double left = 1;
    if (element == 0) return left;
    for (std::size_t worn = 1; worn <= 2; worn++) {
        const double against = global::itemelement[character][worn], share = global::itemelementamount[character][worn];
        if (same(against, 0)) continue;
        if (same(against, element)) left -= share;
        if (same(against, armor_against_pair) && (element == 2 || element == 8)) left -= share;
        if (same(against, armor_against_all)) left -= share;
    }
    return std::max(0.25, left);
}

// Compares the sums, so characters with a high maximum weigh more and fallen ones pull the result
// down: 80 of 100 and -50 of 100 give 0.15.
double scr_party_hpaverage() {
    double hp = 0, most = 0;
    for (const int slot : slots) {
        if (!character_in(slot)) continue;
        hp += hp_in(slot);
        most += max_hp_in(slot);
    }
    return hp <= 0 || most <= 0 ? 0 : hp / most;
}

void scr_bullet_heal(double amount, int target) {
    finish_numbers();
    // An open target skips decide(), which would steer the healing away from those who need it
    // most.
    const int slot = target == aim::decided_now ? scr_randomtarget_old() : aimed_at(target);
    if (slot >= aim::everybody) return;
    brighten_hero(slot);
    scr_heal(slot, amount);
    show_heal(slot, amount);
}

// Takes the hero out of the choice of targets and drops its planned action. The hit points are the
// caller's business, as in lose().
void scr_dead(int slot) {
    HeroSlot& it = global::hero[slot];
    it.can_act = it.can_be_hit = false;
    it.action = it.special = 0;
    it.fallen = true;
}
// Opens the slot again, but brings back neither hit points nor the dropped action.
void scr_revive(int slot) {
    HeroSlot& it = global::hero[slot];
    it.can_act = it.can_be_hit = true;
    it.fallen = false;
}

// --- Enemies ----------------------------------------------------------------------------------------------------------------------------------

// Returns the enemy's collision box, or its picture's box if it has none.
static Instance::Box shape_of(const EnemySlot& slot) {
    // Without an object, the box is a single point at the slot's position.
    if (!slot.instance) return {slot.x, slot.y, slot.x, slot.y};
    const Instance& it = *slot.instance;
    const Instance::Box box = it.box();
    return box.empty() ? Instance::Box{it.x, it.y, it.x + it.width(), it.y + it.height()} : box;
}

constexpr double line = 24, half_a_word = 40;  // of numbers beside enemies

// True if another enemy stands behind a word with this middle and top.
static bool covers_another(int enemy, double middle, double top) {
    return std::ranges::any_of(slots, [&](int other) {
        if (other == enemy || !in_fight(other)) return false;
        const Instance::Box it = shape_of(global::enemy[other]);
        return it.left < middle + half_a_word && it.right > middle - half_a_word && it.top < top + line && it.bottom > top;
    });
}

// Shows a number to the right of the enemy. If there is no room for percents and words, they are above its head, or on the left if that is
// too high up or another enemy stands there. The numbers of one turn are stacked in each of these places.
static Ref<obj_dmgwriter> number_over_enemy(int enemy, double amount, int type) {
    constexpr double room_for_words = 570, a_word = 115;
    EnemySlot& it = global::enemy[enemy];
    const Instance::Box figure = shape_of(it);
    const bool is_word = type == obj_dmgwriter::mercy || type == obj_dmgwriter::tired, no_room = is_word && figure.right > camerax() + room_for_words;
    // With three lines of space above the head, a stack of words stays on the screen for a while.
    const double head = it.instance ? std::min(figure.top, it.instance->y) : it.y;  // the collision box may cover only the feet
    const double middle = (figure.left + figure.right) / 2;
    const bool above = no_room && head - 3 * line > cameray() && !covers_another(enemy, middle, head - 1.5 * line);
    const double x = above ? middle - half_a_word : no_room ? figure.left - a_word : figure.right;
    const double usual = above ? head - 1.5 * line : it.y + 20, top = below_labels(x + half_a_word, usual);
    // Words that had to move have a count of their own, because their stack stands elsewhere.
    const int stacked = no_room ? it.words++ : it.numbers++;
    const Ref<obj_dmgwriter> number = make<obj_dmgwriter>(it.x, it.y + 20 - 20 * stacked);
    // The stack grows upwards, unless a label has pushed it down; then it grows downwards, away
    // from the label. `aside` is the way from where the number is made to where it belongs. For an
    // enemy at height 100, the second number is made at 100 and belongs at 96, so it gets -4.
    number->aside = {x - number->x, top + (top > usual ? line : -line) * stacked - number->y};
    number->damage = amount;
    number->type = type;
    return number;
}

Ref<obj_dmgwriter> scr_damage_enemy(int enemy, double amount, int caster) {
    // A caster outside the party counts as nobody, so that no slot is read for it.
    const int by = caster >= 0 && caster < party_slots ? character_in(caster) : static_cast<int>(who::nobody);
    const Ref<obj_dmgwriter> number = number_over_enemy(enemy, amount, by == who::zideza ? obj_dmgwriter::by_zideza : by - 1);
    // Taken off before the enemy reacts, so be_hurt() and dodge() already see the new value. An
    // enemy without an object loses hit points too, but does not react.
    global::enemy[enemy].hp -= amount;
    const Ref<obj_monsterparent> it = global::enemy[enemy].instance;
    if (!it) return number;
    it->hurtamt = amount;
    if (amount > 0) it->be_hurt();
    else if (same(amount, 0)) it->dodge();
    // Comes after the reaction, and also after a miss if no hit points were left before.
    if (global::enemy[enemy].hp <= 0) it->scr_monsterdefeat();
    return number;
}

void scr_mercyadd(int enemy, double amount) {
    double& mercy = global::enemy[enemy].mercy;
    mercy = std::clamp(mercy + amount, 0.0, 100.0);
    constexpr int still_heard = 8;  // frames
    bool heard = false;
    // Has to be checked before the new number is made, which would otherwise silence its own
    // sound. Several gains at nearly the same time thus make one sound.
    for (const obj_dmgwriter& it : each<obj_dmgwriter>()) heard = heard || (it.type == obj_dmgwriter::mercy && it.mercytimer < still_heard);
    if (amount > 0 && !heard) snd_play_x(snd_mercy, 0.8, amount >= 99 ? 0.8 : amount > 50 ? 1 : amount > 25 ? 1.2 : 1.4);
    // Shows the amount that was asked for: at 90 mercy, a gain of 20 shows 20 but ends at 100.
    number_over_enemy(enemy, amount, obj_dmgwriter::mercy);
}

void scr_monster_make_tired(int enemy) {
    const Ref<obj_monsterparent> it = global::enemy[enemy].instance;
    if (!it || it->alpha <= 0) return;
    // The word and the sound come only the first time, so the flag must be set after this check.
    if (!global::enemy[enemy].tired) {
        number_over_enemy(enemy, 1, obj_dmgwriter::tired);
        snd_play_x(snd_tired, 0.5, 0.9);
    }
    global::enemy[enemy].comment = stringsetloc("(Tired)", "monster_tired");
    global::enemy[enemy].tired = true;
}
