// Who meets whom, and where they stand. The number of an encounter is what rooms and scenes know of it.
//
// The list belongs to the enemies: enemies/encounters.cpp. Whom nobody else meets may bring his own.
#pragma once

#include <functional>
#include <vector>

#include "battle/state.hpp"

namespace global {
// What a battle on a board is graded by.
extern double rank1time, rank1turns, rank1tp, rank1hurtcount;
}  // namespace global
bool on_board();      // is it fought in a board's room?
double board_goal();  // the TP to earn for the best grade; 0 where nobody grades

struct Place {  // of the view
    double x = 0, y = 0;
};

struct Foe {
    int type = 0;  // battle/monsters.hpp; 0: nobody yet, but who joins the battle later stands here
    Type* object = nullptr;
    Place place{};
    void (*enters)(Ref<> figure, int slot) = nullptr;  // otherwise it flies to its place in 20 frames
};

template <class T>
Foe foe(int type, Place place) {
    return {type, &type_of<T>(), place};
}

// Where the party stands, by its slots.
using PartyPlaces = PerSlot<Place>;
namespace places {
inline constexpr PartyPlaces stage{{{94, 50}, {80, 122}, {72, 200}}}, wide{{{140, 80}, {100, 137}, {72, 190}}}, knight{{{126, 104}, {80, 142}, {58, 190}}},
    cards{{{80, 100}, {90, 150}, {100, 210}}};
PartyPlaces by_size();  // who is alone stands in the middle
}  // namespace places

struct Goals {
    double seconds = 30, turns = 4, tp = 200, hits = 0;
};

struct BattleSong {
    const char* file = "battle.ogg";    // none: what plays goes on
    const char* silent_part = nullptr;  // runs beside it, until somebody turns it up
};

struct Encounter {
    int number = 0;
    std::vector<Foe> foes{};
    std::function<std::string()> words{};  // a Text does; they stand in the panel at first
    std::optional<PartyPlaces> party{};    // none: places::by_size()
    Goals goals{};
    void (*also)() = nullptr;  // what only this one needs
    Room room{};               // where it is fought, if it could be nowhere else
    BattleSong song{};         // when it begins with a touch. Battles that scenes begin have their room's
};

// Makes them known:  const Encounters road{{{142, {foe<obj_frog>(70, {480, 110})}, Text{"* A frog!", "encounter_142"}, places::stage}}};
struct Encounters {
    explicit Encounters(std::vector<Encounter>);
};
inline constexpr int unwritten = -1;  // stands in for every number that the lists don't have
const Encounter& encounter(int number);
std::string wrong_encounter(int number);  // what a map is told that names one which doesn't exist; "": it does
std::vector<int> all_encounters();        // whose enemies are all built

void scr_encountersetup(int number);  // its enemies, places, words and goals become the battle's
