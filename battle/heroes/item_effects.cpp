/*
 * Carries out the use of an item in battle, in two parts. item_text() puts the message together,
 * and for the GLOWSHARD and the MANUAL it also changes the enemies, because their reactions are
 * part of the text. use_item() deals with the hit points: it works out an amount for each hero who
 * is to be healed, passes it through give(), and returns how long the battle waits before the next
 * hero.
 */
#include "battle/heroes/item_effects.hpp"

#include "battle/enemy.hpp"
#include "battle/heroes/casting.hpp"
#include "battle/heroes/heroes.hpp"
#include "core/colours.hpp"
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "core/trophies.hpp"
#include "party/healing.hpp"
#include "party/items.hpp"
#include "party/party.hpp"
#include "sounds/items.hpp"
#include "text/messages.hpp"

namespace {

constexpr int poison_lasts = 60;  // hit points that it costs

double& hp(int slot) { return global::hp[character_in(slot)]; }
double max_hp(int slot) { return global::maxhp[character_in(slot)]; }

// The number shown is the whole amount, as increased by heal_with_equipment(), even if the hero
// lacks fewer hit points than that.
void give(int slot, double amount, int caster, Colour tint = colour::white) {
    const double all = heal_with_equipment(amount, caster);
    scr_heal(slot, all);
    show_heal(slot, all, tint);
}
// Returns the hit points to give: `standing`, or for a fallen hero, as many as it takes to reach `share` of the maximum.
double raise(int slot, double standing, double share) { return hp(slot) > 0 ? standing : std::ceil(max_hp(slot) * share) - hp(slot); }

// Some enemies react to the GLOWSHARD and the MANUAL.
constexpr int ruroza = 5, vadar = 6, zariri = 7, other_zariri = 16;  // monster types
// `say` returns an enemy's reaction, or an empty string for none, and may change the enemy while
// doing so. Two reactions become two lines, the second one introduced by "&* ". An empty result
// tells the caller that nobody reacted.
template <class Say>
std::string each_enemy(Say say) {
    std::string all;
    for (const int enemy : slots)
        if (in_fight(enemy))
            if (const std::string said = say(enemy, global::enemy[enemy].type); !said.empty())
                all += (all.empty() ? "* " : "&* ") + global::enemy[enemy].name + said;
    return all;
}
void show_glowshard() {
    const std::string enraptured = each_enemy([](int enemy, int type) {
        if (type != ruroza) return std::string();
        // Set directly, since scr_mercyadd() would stop at 100.
        global::enemy[enemy].mercy = 200;
        return stringsetloc(" became enraptured!", "glowshard_enraptured");
    });
    // The item is used up only if somebody reacted.
    if (enraptured.empty()) return msgnextloc("* But nothing happened.../%", "use_nothing");
    scr_itemremove(item::glowshard);
    msgnext(enraptured + "/");
    msgnextloc("* The GLOWSHARD disappeared!/%", "glowshard_gone");
}
void read_manual() {
    const std::string heard = each_enemy([](int enemy, int type) {
        if (type == ruroza) {
            scr_monster_make_tired(enemy);
            return stringsetloc(" was \\cBbored to tears\\cW!", "manual_bored");
        }
        if (type == vadar) return stringsetloc(" listened politely!", "manual_listened");
        if (type != zariri && type != other_zariri) return std::string();
        const Ref<obj_monsterparent> it = global::enemy[enemy].instance;
        // The exchange returns the old flag and sets it, so each enemy gains the mercy once, while
        // the text below comes at every reading.
        if (it && !std::exchange(it->knows_manual, true)) scr_mercyadd(enemy, 50);
        return stringsetloc(" became sentimental!", "manual_sentimental");
    });
    if (heard.empty()) msgnextloc("* But nothing happened.../%", "use_nothing");
    else msgnext(heard + "/%");
}

}  // namespace

void item_text(int id, int caster) {
    const std::string name = global::charname[character_in(caster)];
    if (id == item::glowshard) {
        msgsetsubloc(0, "* ~1 used the GLOWSHARD!/", "use_glowshard", name);
        return show_glowshard();
    }
    if (id == item::manual) {
        msgsetsubloc(0, "* ~1 read the MANUAL!/", "use_manual", name);
        return read_manual();
    }
    if (id == item::mannequin) {
        msgsetsubloc(0, "* ~1 used the CLOTHESDOLL!/", "use_mannequin", name);
        return msgnextloc("* ... but nothing happened!/%", "use_mannequin_nothing");
    }
    msgset(0, substringargs(scr_iteminfo(id).used(), {name}) + "/%");
}

int use_item(int id, int caster, int target) {
    const Item it = scr_iteminfo(id);
    const Heal heals = it.heals_in_battle.value_or(it.heals);
    constexpr int delay_for_one = 15, delay_for_all = 20, delay_without_effect = 10;  // frames
    const bool revives = id == item::revive_dust || id == item::revive_brite;
    // With a maximum of 120, the mint gives a standing hero 60. A fallen one at -60 gets 180,
    // which brings it to 120.
    const double amount = id == item::revive_mint ? raise(target, std::ceil(max_hp(target) / 2), 1) : heals.of(character_in(target));
    // The other two reviving items go on even at 0, since their amounts are worked out again for
    // each hero below.
    if (amount <= 0 && !revives) return delay_without_effect;
    report_trophy(trophy_for::using_an_item);
    if (it.target == Target::party) {
        for (const int slot : slots) {
            if (!character_in(slot)) continue;
            double gets = heals.of(character_in(slot));
            // A fallen hero at -60 of 120 gets 90 and so reaches 30, a quarter of the maximum.
            if (id == item::revive_dust) gets = raise(slot, gets, 0.25);
            if (id == item::revive_brite && hp(slot) <= 0) gets = 999;
            give(slot, gets, caster);
        }
        return revives ? delay_for_one : delay_for_all;
    }
    if (id == item::poison) {
        // The poison comes on top of the healing: the hit points are given now, and the hero
        // object keeps what it is to lose.
        if (const Ref<obj_heroparent> hero = global::hero[target].instance) hero->poisonamount = poison_lasts;
        snd_play(snd_poison);
        give(target, amount, caster, colour::magenta);
        return delay_for_one;
    }
    give(target, amount, caster);
    return delay_for_one;
}
