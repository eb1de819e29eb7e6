/*
 * Gathers encounters from all Encounters objects in one list and looks them up by number.
 * scr_encountersetup() copies the chosen one into the global slots and goals, from which the
 * battle is then built. Numbers that are not in the list lead to a fallback encounter.
 */
#include "battle/encounters.hpp"

#include "battle/monsters.hpp"
#include "core/globals.hpp"
#include "core/numbered.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "engine/fact.hpp"
#include "party/party.hpp"

namespace global {
double rank1time = 0, rank1turns = 0, rank1tp = 0, rank1hurtcount = 0;
GLOBALS(rank1time, rank1turns, rank1tp, rank1hurtcount)
}  // namespace global

namespace {

std::map<int, Encounter>& list() {
    // Built at the first call, so that Encounters objects can register themselves during start-up
    // in whatever order they are constructed.
    static std::map<int, Encounter> all;
    return all;
}

}  // namespace

Encounters::Encounters(std::vector<Encounter> some) {
    for (const Encounter& it : some) give_number(list(), it.number, it, "encounters");
}

const Encounter& encounter(int number) {
    const auto found = list().find(number);
    // The fallback itself must be registered, or at() throws.
    return found == list().end() ? list().at(fallback_encounter) : found->second;
}

std::string wrong_encounter(int number) { return list().contains(number) ? "" : fmt::format("there is no encounter {}", number); }

std::vector<int> all_encounters() {
    std::vector<int> numbers;
    // A foe without an object does not keep an encounter out; one whose object has no `make` does.
    const auto is_built = [](const Foe& foe) { return !foe.object || foe.object->make; };
    for (const auto& [number, it] : list())
        if (number != fallback_encounter && std::ranges::all_of(it.foes, is_built)) numbers.push_back(number);
    return numbers;
}

PartyPlaces places::by_size() {
    // character_in serves as the test, so an empty slot has to give 0.
    const auto members = std::ranges::count_if(slots, character_in);
    if (members == 1) return {{{80, 140}, {80, 130}, {80, 210}}};
    if (members == 2) return {{{80, 100}, {80, 180}, {80, 210}}};
    return {{{80, 50}, {80, 130}, {80, 210}}};
}

// Places are stored with the camera added, so the view must already stand where the battle will
// be.
void scr_encountersetup(int number) {
    const Encounter& it = encounter(number);
    if (it.number != number) note("there is no encounter {}", number);
    const PartyPlaces party = it.party ? *it.party : places::by_size();
    for (const int slot : slots) {
        // Slots beyond the list get an empty foe but still a place: slot 2 stands at (540, 220).
        const Foe foe = slot < std::ssize(it.foes) ? it.foes[slot] : Foe{.place = {500 + 20.0 * slot, 40 + 90.0 * slot}};
        if (foe.type != 0 && !monster_row(foe.type)) note("encounter {}: no enemy's row has the type {}", number, foe.type);
        EnemySlot& enemy = global::enemy[slot];
        enemy.type = foe.type;
        enemy.object = foe.object;
        enemy.home_x = camerax() + foe.place.x;
        enemy.home_y = cameray() + foe.place.y;
        global::hero[slot].home_x = camerax() + party[slot].x;
        global::hero[slot].home_y = cameray() + party[slot].y;
    }
    global::battlemsg = it.words ? it.words() : "";
    global::rank1time = it.goals.seconds;
    global::rank1turns = it.goals.turns;
    global::rank1tp = it.goals.tp;
    global::rank1hurtcount = it.goals.hits;
    // Comes last, so that it can change what was set above.
    if (it.extra_setup) it.extra_setup();
}

// -1 marks a map without the fact, so that 0 still counts as a board.
static const Fact<double> screen_x{"screen_x", -1};
bool on_board() { return screen_x.here() >= 0; }  // only the maps of boards have this fact
double board_goal() { return on_board() ? global::rank1tp : 0; }
