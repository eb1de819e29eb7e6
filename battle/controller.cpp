/*
 * Runs a battle from its first frame to the victory. create() resets the shared battle state,
 * fills the slots of heroes and enemies and settles who begins. step() then drives menus, sounds
 * and the countdown of the bullets, guided by global::myfight and global::mnfight. When the time
 * for bullets is up, a short alarm passes the turn on through scr_mnendturn(). Once `victory` is
 * set, celebrate() runs a single time, and leave_when_read() waits for the words and the panel
 * before it ends the battle.
 */
#include "battle/controller.hpp"

#include "battle/bullets/box.hpp"
#include "battle/enemy.hpp"
#include "battle/heroes/heroes.hpp"
#include "battle/layers.hpp"
#include "battle/menus/magic_list.hpp"
#include "battle/menus/tension_bar.hpp"
#include "battle/numbers.hpp"
#include "battle/rules.hpp"
#include "battle/slots.hpp"
#include "battle/trip_ticket.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "flags/battle.hpp"
#include "party/equipment.hpp"
#include "party/growth.hpp"
#include "party/party.hpp"
#include "sounds/battle.hpp"
#include "sounds/menu.hpp"
#include "text/messages.hpp"
#include "text/portraits.hpp"
#include "text/smallfaces.hpp"
#include "text/styles.hpp"
#include "text/writer.hpp"

namespace {

constexpr int frames_until_party = 15;  // from the last bullet to the menu
constexpr int words_at_least = 10;
constexpr double chapter_bonus = 3;  // dark dollars for each 10 TP that are left

// Does nothing if the flag leaves the music to something else or no song is loaded. batmusic[0] is
// the song, batmusic[1] its running playback.
void start_song() {
    if (global::flag[flag_battle_music] != battle_music::by_battle || !global::batmusic[0]) return;
    constexpr double ordinary = 0.7;
    global::batmusic[1] = mus_loop_ext(global::batmusic[0], audio::name(global::batmusic[0]) == "battle.ogg" ? ordinary : 1, 1);
}

// Creates the hero of this party slot, with the bonuses of all equipment.
void bring_hero(int slot) {
    const int who = character_in(slot);
    const bool filled = who != who::nobody;
    // Adds the three equipment bonuses to the character's own value: 10 with 2, 1 and 0 makes 13.
    // It runs for an empty slot too, so the tables need an entry for who::nobody.
    const auto with_gear = [&](const global::PerCharacter<double>& own, const global::Bonus& gear) {
        return own[who] + gear[who][0] + gear[who][1] + gear[who][2];
    };
    HeroSlot& it = global::hero[slot];
    // Replaces the whole slot, so whatever is not named here returns to its default. The home
    // position is carried over because it was set before the battle began; the instance has to be
    // filled in afterwards.
    it = {.home_x = it.home_x,
          .home_y = it.home_y,
          .at = with_gear(global::at, global::itemat),
          .mag = with_gear(global::mag, global::itemmag),
          .can_act = filled,
          .can_be_hit = filled};
    global::battledf[slot] = with_gear(global::df, global::itemdf);
    global::faceaction[slot] = head::calm;
    if (filled) it.instance = make_hero(who, slot, it.home_x, it.home_y);
    // A member who comes without HP starts the battle fallen.
    if (filled && global::hp[who] <= 0) scr_dead(slot);
}

}  // namespace

obj_battlecontroller::obj_battlecontroller() { depth = layer::panel; }

void obj_battlecontroller::create() {
    start_song();
    global::darkzone = global::fighting = 1;
    global::fc = global::fe = 0;
    global::typer = global::battletyper = style_of::battle;
    global::battleend = 0;
    global::myfight = side::menu;
    global::mnfight = side::idle;
    global::bmenuno = page::commands;
    global::charturn = global::currentactingchar = 0;
    global::tension = global::tensionselect = 0;
    global::battleactcount = {};
    global::turntimer = 120;
    // Results of the battle before must not count for this one.
    for (const Flag flag : {flag_battle_outcome, flag_violence, flag_practice_lost, flag_won_at_turns_end}) global::flag[flag] = 0;
    for (const int slot : slots) global::flag[flag_enemy_outcomes + slot] = 0;

    // All slots are reset before the first enemy is made, so that no reset can wipe out what a new
    // enemy has set for another slot.
    for (const int slot : slots) scr_monster_statreset(slot);
    for (const int slot : slots)
        if (global::enemy[slot].type > 0) scr_monster_makeinstance(slot);
    global::won_gold = global::won_exp = 0;

    for (const int slot : slots) {
        // Each slot gets its own copy of the items.
        tempitem[slot] = global::item;
        bring_hero(slot);
    }
    patterns::look_for_missing();
    make<obj_tensionbar>(camerax(), cameray());
    offer_trip_ticket();
    make_rules_of_place();
    if (global::ambush == first_turn::enemies) scr_ambush();
    // A quarter of the bar: a maxtension of 100 gives 25.
    if (global::ambush == first_turn::party) global::tension = std::round(global::maxtension / 4);
    // The advantage is used up, or the next battle would start with it too.
    global::ambush = first_turn::usual;
    // Must follow the bonus above, so that the remembered value includes it.
    for (HeroSlot& it : global::hero) it.tension_before = global::tension;
    if (scr_monsterpop() == 0) scr_wincombat();  // no enemy could be created
}

void obj_battlecontroller::step() {
    // A rule can freeze everything below, including the sounds, the countdown and the input locks.
    if (any_rule(&obj_battlerules::stands_still)) return;
    for (const int slot : slots)
        if (global::hero[slot].fallen && stands(slot)) scr_revive(slot);
    // `victory` stays true, and victoried makes sure that the celebration happens once. The order
    // of the two tests matters: victoried may only be set when there is a victory.
    if (victory && !std::exchange(victoried, true)) celebrate();
    if (victoried) leave_when_read();
    if (global::myfight == side::menu) choose();

    // The tuples hold references, so the loop clears the members themselves. Requests made several
    // times before this step give one sound.
    const std::tuple<bool&, Sound, double> noises[] = {
        {movenoise, snd_menu_move, 1}, {grazenoise, snd_graze, 1}, {selnoise, snd_menu_select, 1}, {damagenoise, snd_damage, 1}};
    for (const auto& [wanted, sound, volume] : noises)
        if (std::exchange(wanted, false)) snd_play_volume(sound, volume);
    lbuffer--, rbuffer--, onebuffer--, twobuffer--;

    open_unclaimed_box();
    count_turn_down();
    // The last enemy may go during an ACT. The victory waits until no text is open.
    if (global::myfight == side::acts && scr_monsterpop() == 0 && !exists<obj_writer>()) scr_wincombat();
    // The pause runs down only in this phase, because the first test comes before the decrement.
    if (global::myfight == side::next_encounter && --chain_pause <= 0) meet_next_enemies();

    constexpr int thorn_hurts_every = 6;
    const std::size_t zideza = who::zideza;
    // Takes 1 HP every 6 frames and stops at a third: with a maximum of 90, HP falls to 30 and no
    // further.
    if (global::charweapon[zideza] == weapon::thorn_ring && siner % thorn_hurts_every == 0 && global::hp[zideza] > std::round(global::maxhp[zideza] / 3))
        global::hp[zideza] -= 1;
    siner++;
}

void obj_battlecontroller::meet_next_enemies() {
    for (obj_heroparent& hero : each<obj_heroparent>()) hero.rest();
    scr_mnendturn();
}

// Opens a standard box if no enemy claims one.
void obj_battlecontroller::open_unclaimed_box() {
    // Counts frames in a row and starts again at 0 in any other phase, so the box opens in the
    // third frame of waiting.
    unclaimed = global::mnfight == side::claim ? unclaimed + 1 : 0;
    constexpr int everybody_had_a_turn = 3;
    if (unclaimed >= everybody_had_a_turn) open_box({});
}

void obj_battlecontroller::count_turn_down() {
    if (global::mnfight != side::bullets) return;
    global::turntimer -= 1;
    // turn_over lets the end of the turn happen once, although the timer stays at or below 0.
    if (global::turntimer > 0 || std::exchange(turn_over, true)) return;
    end_enemy_turn();
    // The object that set noreturn takes over from here, so no alarm is started for it.
    if (!noreturn) alarm[2] = frames_until_party;
}
void obj_battlecontroller::alarm2() {
    if (noreturn) return;  // set since the turn has ended, for example because its last bullet has beaten the last hero
    turn_over = false;
    scr_mnendturn();
}

void obj_battlecontroller::clean_up() { global::flag[flag_outcome_goes_to] = 0; }  // still set unless the battle was won

// --- Victory ------------------------------------------------------------------------------------------------------------------------------------

void obj_battlecontroller::celebrate() {
    global::faceaction = {};
    global::battleend = 1;
    global::mnfight = side::over;
    global::myfight = side::won;
    destroy_all<obj_writer>();
    destroy_all<obj_face>();
    destroy_all<obj_smallface>();
    // Goes through all characters from Rova to Zideza, in the party or not. With a maximum of 90
    // they wake with 11 HP.
    for (std::size_t who = who::rova; who <= who::zideza; who++)
        if (global::hp[who] < 1) global::hp[who] = std::round(global::maxhp[who] / 8);
    finish_numbers();  // after a victory without words, the last hit's number would still be visible in the room
    // A skipped victory starts below 0, so with a silence of 20 the panel waits 30 frames instead
    // of 10.
    victortimer = skipvictory ? -silence : 0;
    if (!skipvictory) reward();
    if (const Ref<obj_tensionbar> bar = the<obj_tensionbar>()) bar->leave();
}

void obj_battlecontroller::reward() {
    // Only full tens of TP count: 45 TP give 4 * 3 = 12.
    double money = global::won_gold + std::floor(global::tension / 10) * chapter_bonus;
    if (global::charweapon[who::rova] == weapon::trefoil) money += std::floor(money / 20);
    // The bonuses multiply: 100 with one of each armour gives 136.5, cut to 136. The tolerance
    // keeps a whole result from losing 1 when the product comes out slightly too low.
    money = std::floor(money * (1 + 0.05 * scr_armorcheck_equipped_party(armor::silver_card)) * (1 + 0.3 * scr_armorcheck_equipped_party(armor::rarerevev)) +
                       tolerance);
    // Clears the bonuses as well, but EXP is still added below.
    if (global::flag[flag_no_money] == 1) money = 0;
    global::gold = std::max(0.0, global::gold + money);
    global::xp += global::won_exp;

    std::string words = global::flag[flag_no_money] == 1 ? stringsetloc("* You won the battle!/%", "victory_practice")
                                                         : stringsetsubloc("* You won^1!&* Got ~1 EXP and ~2 D$./%", "victory", global::won_exp, money);
    // Replaces the words chosen above. scr_levelup() is asked only if the flag is set.
    if (global::flag[flag_violence] == 1 && scr_levelup()) {
        words = scr_havechar(who::zideza) ? stringsetsubloc("* You won^1!&* Got ~1 D$^1.&* Zideza became stronger./%", "victory_zideza_stronger", money)
                                          : stringsetsubloc("* You won^1!&* Got ~1 D$^1.&* You became stronger./%", "victory_stronger", money);
        snd_play_x(snd_stronger, 0.7, 2);
    }
    snd_play(snd_victory);
    msgset(0, words);
    scr_battletext_default(*this);
    // Without a writer, leave_when_read() has no text to wait for.
    if (global::flag[flag_wordless_victory] == 1) battlewriter->destroy();
    for (obj_heroparent& hero : each<obj_heroparent>()) {
        hero.state = obj_heroparent::winning;
        hero.hurt = false;
        hero.hurttimer = 0;
    }
}

void obj_battlecontroller::leave_when_read() {
    // Waits for the least time and for the end of the text. After that, the battle ends once the
    // panel has sunk out of view.
    if (++victortimer < words_at_least || battlewriter) return;
    intro = leaving;
    if (bp <= 0) scr_endcombat();
}
