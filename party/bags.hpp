// Functions for lists of carried things. 0 is an empty place.
#pragma once

#include <span>

// The result of giving a thing to the party.
struct Receipt {
    bool noroom = false;    // true: there was no place for the thing
    bool pocketed = false;  // true: the bag was full, so the thing is in the storage
};

namespace bag {

constexpr int item_places = 12, gear_places = 48, light_places = 8;  // gear: 48 weapons and 48 armours

int count(std::span<const int> bag, int id);   // with id 0: how many places are free
bool put(std::span<int> bag, int id);          // into the first free place, if there is one
bool put_first(std::span<int> bag, int id);    // in front of all others, and closes the gaps between them
void take_out(std::span<int> bag, int place);  // those behind it move up
bool remove(std::span<int> bag, int id);       // the first of its kind; those behind it move up

}  // namespace bag
