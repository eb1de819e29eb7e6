// The knight's rules. A hit on Rova goes to another hero as long as one stands. Except in the sword tunnel, a hero in the mantle gets two hits, then a
// random hero gets one. Fallen heroes don't recover by themselves. Nothing reduces the damage of the Zodivud.
#include "enemies/deveda/rules.hpp"

#include "battle/heroes/heroes.hpp"
#include "battle/numbers.hpp"
#include "battle/rules.hpp"
#include "core/globals.hpp"
#include "enemies/deveda/deveda.hpp"
#include "party/equipment.hpp"
#include "party/party.hpp"
#include "pictures/battle_heroes.hpp"

struct obj_deveda_zodivud2;

namespace {

enum { rova, daroz, duzazi };             // party slots
constexpr double never_gets_up = -999;    // hit points
constexpr int tunnel = 153, flurry = 99;  // patterns
constexpr int mantle_draws = 2;           // hits in a row that go to its wearer

// Hit points and armor are stored by character, not by slot, so both helpers go through
// character_in(). Either of the two armor places counts.
bool wears_mantle(int slot) {
    const int who = character_in(slot);
    return global::chararmor1[who] == armor::reradi_direre || global::chararmor2[who] == armor::reradi_direre;
}
double& hp_in(int slot) { return global::hp[character_in(slot)]; }

void number_over(int slot, double amount, int type) {
    const Ref<obj_heroparent> hero = global::hero[slot].instance;
    const Ref<obj_dmgwriter> number = make<obj_dmgwriter>(hero->x, hero->y + hero->myheight - 24);
    number->damage = amount;
    number->type = type;
}

}  // namespace

// Two flags let a hit through to the slot it was meant for: cuts, which cut_down() sets here, and
// aoedamage, which strike_all() sets on the knight. aim() looks at both, true_damage() only at
// cuts.
struct knight_rules : Object<knight_rules, obj_battlerules> {
    bool cuts = false;  // true: knight::cut_down() is hitting, and has already chosen the hero and the damage

    // Dereferences without a test, so the knight must exist whenever a hook that uses it is
    // called.
    static obj_deveda_enemy& knight_enemy() { return *the<obj_deveda_enemy>(); }

    bool stands_still() const override { return knight_enemy().end_cutscene_version > 0; }
    bool panel_hidden() const override { return stands_still(); }
    bool talk_goes_on() const override { return knight_enemy().speaks(); }
    bool downed_recover() const override { return false; }
    bool game_over() const override { return false; }                // endings.cpp
    void party_turn() override { scr_battle_sprite_reset("rova"); }  // ends Rova's kneeling pose

    // A hit by cut_down() leaves progamer as it is; other hits clear it.
    void before_hit() override {
        if (!cuts) knight_enemy().progamer = false;
    }
    bool true_damage() const override { return cuts || exists<obj_deveda_zodivud2>(); }

    // Rova's hits are moved first, and the mantle has its say afterwards, so a wearer can also
    // draw a hit that was already passed on. cut_down() calls this before it raises cuts; during
    // its scr_damage() the chosen slot then stays.
    int aim(int slot) override {
        if (slot >= party_slots || knight_enemy().aoedamage || cuts || exists<obj_deveda_zodivud2>()) return slot;
        if (slot == rova && (stands(daroz) || stands(duzazi))) slot = !stands(duzazi) ? daroz : !stands(daroz) ? duzazi : chance::whole(daroz, duzazi);
        if (knight_enemy().uses(tunnel) || std::ranges::none_of(slots, wears_mantle)) return slot;
        // The first two hits go to the wearer, the third to a random hero. The counter rises even
        // if no wearer stands, and then the slot remains as it was.
        if (++knight_enemy().damagecounter <= mantle_draws) {
            // If several standing heroes wear a mantle, the last slot wins.
            for (const int wearer : slots)
                if (stands(wearer) && wears_mantle(wearer)) slot = wearer;
            return slot;
        }
        slot = chance::whole(rova, duzazi);
        // Moves on from a fallen hero to the next slot, wrapping from the last to the first. The
        // limit on tries ends the search when nobody stands.
        for (int tries = 0; tries < party_slots && !stands(slot); tries++) slot = (slot + 1) % party_slots;
        // If chance picks the wearer, the counter isn't reset, so the next hit is random again.
        // Only a hit on somebody without the mantle starts a new pair of draws.
        if (!wears_mantle(slot)) knight_enemy().damagecounter = 0;
        return slot;
    }

    double damage_after_armor(int slot, double damage) override { return wears_mantle(slot) ? std::round(damage * 0.33) : damage; }
    double final_damage(int slot, double damage) override {
        // In the schedule the flurry has difficulty 0, 1 and 3 in the three phases, so the
        // reduction applies from the second phase on: 100 becomes 66.
        const bool among_splinters = knight_enemy().uses(flurry) && knight_enemy().difficulty % 2 == 1;
        return among_splinters && !true_damage() && stands(slot) ? std::round(damage * 0.66) : damage;
    }

    bool handles_fall(int slot, double hp_left) override {
        // False leaves this fall to the usual handling. Only a cut brings Rova to her knees with
        // one hit point.
        if (slot == rova && !cuts) return false;
        if (slot == rova) {
            hp_in(slot) = 1;
            scr_battle_sprite_set("rova", spr_rovab_defeat, 0.25, true);
            number_over(slot, 0, obj_dmgwriter::fallen);
            return true;
        }
        // Shows the whole drop down to -999, not the damage of the hit: with -20 left the number
        // is 979.
        number_over(slot, std::round(hp_left - never_gets_up), obj_dmgwriter::knocked_out);
        hp_in(slot) = never_gets_up;
        scr_dead(slot);
        knight_enemy().warn_party(slot);
        return true;
    }

    // Rova's blows are halved while both others stand, and doubled if both have fallen.
    double blow_damage(int slot, double damage) override {
        const int others = stands(daroz) + stands(duzazi);
        // The tolerance comes off before rounding up, so that a product a hair above a whole
        // number isn't raised by one. A blow of 100 at 0.35 gives 35; from Rova that is 18 with
        // both others standing and 70 with none.
        damage = std::ceil(damage * knight_enemy().damagereduction - tolerance);
        return leaves_something(slot != rova || others == 1 ? damage : others == 0 ? damage * 2 : std::round(damage / 2));
    }
    double buster_damage(double damage) override { return leaves_something(std::ceil(damage * (knight_enemy().damagereduction + 0.65) - tolerance)); }
    // Neither blows nor the buster can take the knight's last hit point. At one hit point the
    // damage is 0.
    static double leaves_something(double damage) { return std::min(damage, global::enemy[knight_enemy().myself].hp - 1); }
};

void make_knight_rules() { make<knight_rules>(); }

void knight::cut_down(double share, Mercy mercy) {
    const Ref<knight_rules> rules = the<knight_rules>();
    // Serves as the test whether there is anybody to hit, and as the target when no rules object
    // exists.
    const int anybody = scr_randomtarget_old();
    if (anybody >= party_slots || invulnerable()) return;
    const int slot = rules ? rules->aim(rova) : anybody;
    if (wears_mantle(slot)) share /= 2;
    // With 160 maximum hit points and a share of 0.5 the cut costs 80, with the mantle 40.
    // Defending without it makes 54 of the 80.
    double damage = std::ceil(global::maxhp[character_in(slot)] * share - tolerance);
    if (global::hero[slot].action == action::defend) damage = std::ceil(damage / 1.5 - tolerance);
    // A hero with 30 hit points loses at most 29, but one with a single point still loses it. The
    // inner max keeps the upper bound from dropping under the lower one, which std::clamp forbids.
    if (mercy == Mercy::leaves_one) damage = std::clamp(damage, 1.0, std::max(1.0, hp_in(slot) - 1));
    if (rules) rules->cuts = true;
    scr_damage({damage, slot});
    if (rules) rules->cuts = false;
}

void knight::strike_all(double damage) {
    const Ref<obj_deveda_enemy> it = the<obj_deveda_enemy>();
    // While this is set, aim() returns each slot unchanged. Otherwise the hit meant for Rova would
    // go to another hero.
    if (it) it->aoedamage = true;
    scr_damage_all({damage});
    if (it) it->aoedamage = false;
}

void obj_deveda_enemy::hit_all_heroes() {
    constexpr double usual_damage = 40;
    if (invulnerable()) return;
    for (const int slot : slots) {
        if (!stands(slot)) continue;
        const double hp = hp_in(slot);
        // Ends the invincibility that the previous hero's hit may have started, which would
        // otherwise shield the next one.
        global::inv = -1;
        // From 2 to 40 hit points the hero is dealt one less than he has; with exactly 1 he is
        // dealt the full 40.
        scr_damage({hp > 1 && hp <= usual_damage ? hp - 1 : usual_damage, slot});
    }
    global::inv = global::invc * 30;
}
