// Encounters: the enemies of each battle, and where everyone stands. Rooms and scenes refer to an encounter by its number.
//
// The list is in enemies/encounters.cpp. An enemy that appears in only one encounter may define it in its own file.
#pragma once

#include <functional>
#include <vector>

#include "battle/state.hpp"

namespace global {
// The goals by which a battle on a board is graded. Its time isn't graded.
extern double rank1time, rank1turns, rank1tp, rank1hurtcount;
}  // namespace global
bool on_board();      // true if the battle is in a board's room
double board_goal();  // TP to earn for the best grade; 0: no grades here

struct Place {  // position in the view, in pixels
    double x = 0, y = 0;
};

struct Foe {
    int type = 0;  // see battle/monsters.hpp; 0: an empty place, for an enemy that joins later
    Type* object = nullptr;
    Place place{};
    void (*enters)(Ref<> figure, int slot) = nullptr;  // null: it flies to its place in 20 frames
};

template <class T>
Foe foe(int type, Place place) {
    return {type, &type_of<T>(), place};
}

// The positions of the party, by slot.
using PartyPlaces = PerSlot<Place>;
namespace places {
inline constexpr PartyPlaces stage{{{94, 50}, {80, 122}, {72, 200}}}, wide{{{140, 80}, {100, 137}, {72, 190}}}, knight{{{126, 104}, {80, 142}, {58, 190}}},
    cards{{{80, 100}, {90, 150}, {100, 210}}};
PartyPlaces by_size();  // depends on the party's size: a single member is in the middle
}  // namespace places

struct Goals {
    double seconds = 30, turns = 4, tp = 200, hits = 0;
};

struct BattleSong {
    const char* file = "battle.ogg";    // null: the battle begins without a song
    const char* silent_part = nullptr;  // second track, silent until the battle fades it in
};

struct Encounter {
    int number = 0;
    std::vector<Foe> foes{};
    std::function<std::string()> words{};  // the panel's first message; a Text will do
    std::optional<PartyPlaces> party{};    // none: places::by_size()
    Goals goals{};
    void (*extra_setup)() = nullptr;  // additional setup of this encounter
    Room room{};                      // the room in which tests begin it, because it needs this room; none: any room
    BattleSong song{};                // for battles that begin on touch. Others use the room's `battle_song`, or the scene's
};

// Registers encounters:  const Encounters road{{{142, {foe<obj_frog>(70, {480, 110})}, Text{"* A frog!", "encounter_142"}, places::stage}}};
struct Encounters {
    explicit Encounters(std::vector<Encounter>);
};
inline constexpr int fallback_encounter = -1;  // number of the encounter that replaces unknown ones
const Encounter& encounter(int number);
std::string wrong_encounter(int number);  // an error message for a map that names an unknown encounter, or ""
std::vector<int> all_encounters();        // numbers of those whose enemies are all implemented

void scr_encountersetup(int number);  // loads its enemies, places, message and goals into the battle's state
