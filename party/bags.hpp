// Functions for lists of carried things. 0 is an empty place.
#pragma once

#include <span>

// The result of giving a thing to the party.
struct Receipt {
    bool noroom = false;    // it wasn't taken
    bool pocketed = false;  // the bag was full, it went to the storage
};

namespace bag {

constexpr int item_places = 12, gear_places = 48, light_places = 8;  // gear: weapons, and as many pieces of armor

int count(std::span<const int> bag, int id);   // with id 0: how many places are free
bool put(std::span<int> bag, int id);          // into the first free place, if there is one
bool put_first(std::span<int> bag, int id);    // before all others; gaps between them close
void take_out(std::span<int> bag, int place);  // those behind it move up
bool remove(std::span<int> bag, int id);       // the first of its kind; those behind it move up

}  // namespace bag
