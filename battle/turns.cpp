// Turn order: from member to member, from the party to the enemies and back.
#include "battle/acts.hpp"
#include "battle/bullets/box.hpp"
#include "battle/bullets/bullets.hpp"
#include "battle/bullets/patterns.hpp"
#include "battle/bullets/soul.hpp"
#include "battle/controller.hpp"
#include "battle/enemy.hpp"
#include "battle/heroes/casting.hpp"
#include "battle/heroes/heroes.hpp"
#include "battle/menus/attack_bars.hpp"
#include "battle/numbers.hpp"
#include "battle/rules.hpp"
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "flags/battle.hpp"
#include "party/healing.hpp"
#include "party/party.hpp"
#include "sounds/menu.hpp"
#include "text/portraits.hpp"
#include "text/smallfaces.hpp"
#include "text/writer.hpp"

namespace {

// Goes into charturn while no member has a menu open. scr_endturn() caps charturn at party_slots -
// 1 before it uses it as an index.
constexpr int nobody_chooses = 3;

obj_battlecontroller& battle() { return *the<obj_battlecontroller>(); }
// True for a filled slot whose hero can act and isn't played automatically. Whether the hero
// stands isn't asked here; scr_charcan() adds that.
bool may_choose(int slot) { return character_in(slot) && global::hero[slot].can_act && !global::charauto[character_in(slot)]; }

// Forgets what a member chose. TP, items and `acting` stay as they are, so scr_prevhero() has to
// restore those itself.
void take_back_actions(int slot) {
    HeroSlot& it = global::hero[slot];
    it.action = it.special = it.target = 0;
    it.acting_single = it.acting_together = false;
    global::faceaction[slot] = head::calm;
}

// Gives a fallen hero some hit points each turn. At 0 or more the hero gets up.
void recover(int slot) {
    const int who = character_in(slot);
    // An empty slot has character 0. A single rule that forbids it is enough to leave the hero
    // lying.
    if (!who || global::hp[who] > 0 || !all_rules_allow(&obj_battlerules::downed_recover)) return;
    finish_numbers();  // if the hero fell just before, DOWN would still be visible behind this number
    const Ref<obj_heroparent> hero = global::hero[slot].instance;
    const Ref<obj_dmgwriter> number = make<obj_dmgwriter>(hero->x, hero->y + hero->myheight - 24);
    number->type = obj_dmgwriter::heal;
    number->delay = 1;
    number->damage = scr_heal(slot, std::ceil(global::maxhp[who] / 8));
    // Healing to exactly 0 isn't enough: the hero stays down and gets another eighth next turn,
    // because the test above turns away only heroes with more than 0.
    if (global::hp[who] >= 1) {
        scr_revive(slot);
        number->specialmessage = obj_dmgwriter::got_up;
    }
}

// Returns a copy, so changes to a member's tempitem don't touch the real bag until scr_endturn()
// writes them back.
std::array<int, 13> bag() { return global::item; }

}  // namespace

// Opens the party's turn, or ends the battle if no enemy is left. It clears the last turn's
// choices, takes the snapshots of TP and bag that scr_prevhero() goes back to, and gives the menu
// to the first member who may choose.
void scr_mnendturn() {
    if (scr_monsterpop() == 0 || global::flag[flag_won_at_turns_end] == 1) return scr_wincombat();
    obj_battlecontroller& it = battle();
    it.messagepriority = it.attackpriority = -1;
    it.turn_over = false;
    if (global::flag[flag_menus_remember] != 1) it.menuc = {};
    global::mnfight = side::idle;
    global::myfight = side::menu;
    global::bmenuno = page::commands;
    global::currentactingchar = 0;
    for (const int slot : slots) {
        global::enemy[slot].numbers = global::enemy[slot].words = global::hero[slot].targeted = global::hero[slot].acting = global::hero[slot].act_target = 0;
        if (const Ref<obj_heroparent> hero = global::hero[slot].instance) hero->tu = 0;
        // Comes before the search for the first chooser, which must see the party as it is after
        // this recovery.
        recover(slot);
        take_back_actions(slot);
        global::hero[slot].tension_before = global::tension;
        global::enemy[slot].attack_name = " ";
        it.tempitem[slot] = bag();
    }
    for (obj_battlerules& rules : each<obj_battlerules>()) rules.party_turn();
    for (obj_monsterparent& enemy : each<obj_monsterparent>()) {
        enemy.attacked = enemy.talked = false;
        enemy.forget_acts();
    }
    const auto* const first = std::ranges::find_if(slots, may_choose);
    // With nobody to choose, charturn must still be a valid slot: scr_endturn() then reads
    // tempitem[0], which is the untouched bag.
    global::charturn = first == std::end(slots) ? 0 : *first;
    if (first == std::end(slots)) scr_endturn();
}

// A hero who was taken along in another member's act has `acting` set and gets no menu.
bool scr_charcan(int slot) { return may_choose(slot) && stands(slot) && !global::hero[slot].acting; }

void scr_nexthero() {
    const int before = global::charturn;
    int next = before + 1;
    while (next < party_slots && !scr_charcan(next)) next++;
    // charturn still names the last member who chose. scr_endturn() relies on that, because this
    // member's tempitem holds the bag after everybody's choices.
    if (next >= party_slots) return scr_endturn();
    global::charturn = next;
    global::bmenuno = page::commands;
    global::hero[next].tension_before = global::tension;
    // The next bag starts as the previous member left it. If slot 1 is skipped, slot 2 takes over
    // the bag of slot 0.
    battle().tempitem[next] = battle().tempitem[before];
}

// Opens the previous member's menu again and undoes that member's choice: TP, items, partners.
void scr_prevhero() {
    int back = global::charturn - 1;
    while (back >= 0 && (!may_choose(back) || (back > 0 && global::hero[back].acting))) back--;
    if (back < 0) return;
    global::charturn = back;
    global::bmenuno = page::commands;
    for (obj_monsterparent& enemy : each<obj_monsterparent>()) {
        const int who = character_in(back);
        // Rova's act is kept unless the choice returns to slot 0; the other members lose theirs as
        // soon as their own menu opens again.
        if (who != who::rova) enemy.hero_acts[who].act = 0;
        if (back == 0) enemy.hero_acts[who::rova].act = 0;
    }
    for (int slot = back; slot < party_slots; slot++) take_back_actions(slot);
    if (back == 0)
        for (HeroSlot& it : global::hero) it.acting = false;
    global::tension = global::hero[back].tension_before;
    // Slot 0 starts again from the real bag, a later slot from what the member before it left.
    battle().tempitem[back] = back == 0 ? bag() : battle().tempitem[back - 1];
    snd_play(snd_menu_move);
}

// Closes the party's choices: it writes the bag back, lets automatic members aim at the first
// enemy, and starts the acts. Without acts it goes straight to scr_attackphase().
void scr_endturn() {
    obj_battlecontroller& it = battle();
    // Must be read before charturn becomes nobody_chooses below.
    global::item = it.tempitem[std::min(global::charturn, party_slots - 1)];
    it.tempitem.fill(bag());
    destroy_all<obj_writer>();
    destroy_all<obj_smallface>();
    destroy_all<obj_face>();
    for (const int slot : slots) {
        global::enemy[slot].attack_name = " ";
        if (stands(slot) && global::charauto[character_in(slot)]) global::hero[slot].target = std::max(0, first_enemy());
    }
    it.messagepriority = it.attackpriority = -1;
    if (!global::hero[0].acting && std::ranges::none_of(global::hero, &HeroSlot::acting_single)) return scr_attackphase();
    global::charturn = nobody_chooses;
    global::myfight = side::acts;
    global::currentactingchar = 0;
    // scr_act_simul() needs slot 0 to act together with others. If slot 0 acts without that, only
    // the phase is set here.
    if (!global::hero[0].acting) scr_nextact();
    else if (global::hero[0].acting_together) scr_act_simul();
}

// Passes through here up to twice a turn. With a spell or item chosen, the first call starts the
// casting; a call made while myfight is still side::spells goes on to the attack bars.
void scr_attackphase() {
    if (scr_monsterpop() == 0) return scr_wincombat();
    for (EnemySlot& it : global::enemy) it.numbers = it.words = 0;
    global::charturn = nobody_chooses;
    const bool casts = std::ranges::any_of(global::hero, [](const HeroSlot& it) { return it.action == action::spell || it.action == action::item; });
    if (casts && global::myfight != side::spells) {
        global::myfight = side::spells;
        return start_casting();
    }
    global::myfight = side::bars;
    start_bars();
}

// Skips the party's menus and starts at the enemies' talk.
void scr_ambush() {
    destroy_all<obj_writer>();
    destroy_all<obj_face>();
    global::charturn = nobody_chooses;
    global::mnfight = side::talk;
    global::myfight = side::theirs;
}

// --- Claims ---------------------------------------------------------------------------------------------------------------------------------

static bool claimed(double obj_battlecontroller::*what, double claim) {
    const Ref<obj_battlecontroller> it = the<obj_battlecontroller>();
    // A claim must be higher than the last one, so between equals the first wins. From -1, a claim
    // of 2 succeeds, a second 2 fails and a 3 succeeds. Both values return to -1 each turn.
    if (!it || (*it).*what >= claim) return false;
    (*it).*what = claim;
    return true;
}
bool scr_attackpriority(double claim) { return claimed(&obj_battlecontroller::attackpriority, claim); }
bool scr_messagepriority(double claim) { return claimed(&obj_battlecontroller::messagepriority, claim); }

int scr_monsterattacknamecount(std::string_view name) {
    return static_cast<int>(std::ranges::count_if(slots, [&](int enemy) { return in_fight(enemy) && global::enemy[enemy].attack_name == name; }));
}

// Clears the attack off the screen. Darkeners are only told to stop darkening, not destroyed, and
// the soul is sent back last.
void end_enemy_turn() {
    destroy_all<obj_bulletparent>();
    destroy_all<obj_bulletgenparent>();
    destroy_all<obj_enemy_animation>();
    for (obj_darkener& dark : each<obj_darkener>()) dark.darken = false;
    return_soul();
}
