/*
 * Keeps bags as spans of fixed size in which the id 0 marks an empty place, so adding overwrites a
 * 0 and removing brings one back.
 */
#include "party/bags.hpp"

#include <algorithm>

namespace bag {

int count(std::span<const int> bag, int id) { return static_cast<int>(std::ranges::count(bag, id)); }

bool put(std::span<int> bag, int id) {
    const auto place = std::ranges::find(bag, 0);
    if (place == bag.end()) return false;
    *place = id;
    return true;
}

bool put_first(std::span<int> bag, int id) {
    const auto gap = std::ranges::find(bag, 0);
    if (gap == bag.end()) return false;
    // With id 9, [5, 0, 7, 0] first becomes [5, 7, 0, 0], then [9, 5, 7, 0]. A gap was found
    // above, so the shift pushes only a 0 off the end.
    const auto rest = std::remove(gap, bag.end(), 0);
    std::fill(rest, bag.end(), 0);
    std::copy_backward(bag.begin(), bag.end() - 1, bag.end());
    bag.front() = id;
    return true;
}

void take_out(std::span<int> bag, int place) {
    const auto taken = bag.begin() + place;
    std::copy(taken + 1, bag.end(), taken);
    bag.back() = 0;
}

bool remove(std::span<int> bag, int id) {
    const auto found = std::ranges::find(bag, id);
    if (found == bag.end()) return false;
    take_out(bag, static_cast<int>(found - bag.begin()));
    return true;
}

}  // namespace bag
