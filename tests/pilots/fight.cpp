// Fights with a plan: "win" attacks, "last" attacks, defends and heals, "spare" uses ACTs and spares, "lose" only defends and doesn't dodge.
#include "battle/bullets/patterns.hpp"
#include "battle/bullets/soul.hpp"
#include "battle/controller.hpp"
#include "battle/encounters.hpp"
#include "battle/enemy.hpp"
#include "battle/menus/magic_list.hpp"
#include "party/items.hpp"
#include "party/party.hpp"
#include "party/spells.hpp"
#include "rooms/tests.hpp"
#include "tests/pilots/pilots.hpp"
#include "text/writer.hpp"

struct obj_mainchara;

namespace {

// Taps a key: down in one frame, up in the next.
Keys tap(const std::string& key) { return world::frame() % 2 == 0 ? Keys{key} : Keys{}; }

struct Choice {
    int button = button_of::defend;
    int target = 0;  // an enemy, or the friend to heal
    int row = 0;     // in the list of ACTs, spells or items
};

// Returns the first ACT of Rova's that gives full mercy by itself, else the last ACT that is possible, because the first one only checks the enemy.
Choice choose_act(int enemy, int slot) {
    Choice choice;
    const int who = character_in(slot);
    for (int row = 0; row < act_rows; row++) {
        if (who == who::rova ? !may_act(enemy, who, row) : power(slot, row).spell != Power::act || !can_use(slot, row)) continue;
        choice = {button_of::act, enemy, row};
        if (who == who::rova && acts[enemy][who][row].mercy >= 100) break;
    }
    return choice;
}

double health(int slot) { return stands(slot) ? global::hp[character_in(slot)] / global::maxhp[character_in(slot)] : 1; }

// Heals `whom` with an item, else with a spell. Returns {} if there is neither.
Choice heal(const obj_battlecontroller& battle, int slot, int whom) {
    const int character = character_in(whom);
    for (int row = 0; row < list_rows; row++) {
        const Item it = scr_iteminfo(battle.tempitem[slot][static_cast<std::size_t>(row)]);
        if (it.target == Target::member && it.heals_in_battle.value_or(it.heals).of(character) > 0) return {button_of::item, whom, row};
    }
    scr_spellmenu_setup();  // as the button does
    for (int row = 0; row < list_rows && character_in(slot) != who::rova; row++)
        if (power(slot, row).spell == spell::heal_prayer && can_use(slot, row)) return {button_of::act, whom, row};
    return {};
}

// The plan "last": the first standing hero attacks, the others defend, and one of them heals a hurt hero.
Choice hold_out(const obj_battlecontroller& battle, int slot) {
    constexpr double hurt = 2 / 3.0;
    const int weakest = *std::ranges::min_element(slots, {}, health);
    const auto heals = [](int other) { return global::hero[other].action == action::item || global::hero[other].action == action::spell; };
    const bool somebody_heals = std::ranges::any_of(slots, [&](int other) { return other < slot && heals(other); });
    if (*std::ranges::find_if(slots, stands) == slot) return {button_of::fight, first_enemy()};
    return health(weakest) < hurt && !somebody_heals ? heal(battle, slot, weakest) : Choice();
}

Choice choose(const obj_battlecontroller& battle, const std::string& plan, int slot) {
    if (plan == "lose") return {};
    if (plan == "last") return hold_out(battle, slot);
    if (plan != "spare") return {button_of::fight, first_enemy()};
    for (const int enemy : slots)
        if (in_fight(enemy) && global::enemy[enemy].instance->spareable()) return {button_of::spare, enemy};
    return choose_act(first_enemy(), slot);
}

Keys go(int from, int to, const char* back, const char* forth) { return tap(from == to ? "confirm" : from > to ? back : forth); }

Keys choose_in_menu(const obj_battlecontroller& battle, const std::string& plan) {
    const int slot = global::charturn, mark = battle.menuc[global::bmenuno][slot];
    const Choice choice = choose(battle, plan, slot);
    switch (global::bmenuno) {
        case page::commands: return go(mark, choice.button, "left", "right");
        case page::acts:
        case page::items:
        case page::magic: return mark / 2 == choice.row / 2 ? go(mark, choice.row, "left", "right") : go(mark, choice.row, "up", "down");
        default: return go(mark, choice.target, "up", "down");
    }
}

// Returns the encounter with this enemy that has the fewest enemies.
int encounter_of(const std::string& enemy) {
    int best = -1;
    for (int number = 0; number < 1000; number++) {
        const std::vector<Foe>& foes = encounter(number).foes;
        const auto is_it = [&](const Foe& foe) { return foe.object && foe.object->name == "obj_" + enemy + "_enemy"; };
        if (std::ranges::any_of(foes, is_it) && (best < 0 || foes.size() < encounter(best).foes.size())) best = number;
    }
    if (best < 0) throw std::runtime_error("no encounter has an obj_" + enemy + "_enemy");
    return best;
}

int encounter_numbered(int number) {
    if (encounter(number).number != number) throw std::runtime_error(fmt::format("there is no encounter {}", number));
    return number;
}

}  // namespace

Keys fight(const std::string& plan) {
    constexpr std::string_view plans[] = {"", "win", "last", "spare", "lose"};
    if (std::ranges::find(plans, plan) == std::end(plans)) throw std::runtime_error("`fight to` needs win, last, spare or lose, not '" + plan + "'");
    if (const Keys hinted = key_hints(); !hinted.empty()) return hinted;
    if (exists<obj_heart>()) return plan == "lose" ? Keys() : dodge("");
    const Ref<obj_battlecontroller> battle = the<obj_battlecontroller>();
    const bool all_have_chosen = global::charturn >= party_slots;
    if (battle && scr_isphase(Phase::menu) && !all_have_chosen && first_enemy() >= 0) return choose_in_menu(*battle, plan);
    return exists<obj_writer>() ? tap("confirm") : Keys();
}

bool begin_battle(const std::vector<std::string>& words, long frame) {
    const std::string& name = words.at(0);
    if (frame == 0 || frame == 2) {
        const int number = std::isdigit(static_cast<unsigned char>(name[0])) ? encounter_numbered(std::stoi(name)) : encounter_of(name);
        const Room own = encounter(number).room;
        global::onlyattack = -1;
        if (frame == 2) scr_battle(number);
        else global::party = {who::rova, who::daroz, who::duzazi}, world::go_to(own ? own : Room(room_battletest));
    }
    const Ref<obj_battlecontroller> battle = the<obj_battlecontroller>();
    if (frame <= 2 || !battle || battle->intro != obj_battlecontroller::in_place) return false;
    if (words.size() == 3 && words[1] == "attack") {
        global::onlyattack = std::stod(words[2]);
        if (!pattern_exists(global::onlyattack)) throw std::runtime_error("no pattern has the number " + words[2]);
        scr_ambush();
    }
    return true;
}
