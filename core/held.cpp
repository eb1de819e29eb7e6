#include "core/held.hpp"

#include <algorithm>
#include <string>
#include <vector>

#include "engine/log.hpp"

namespace {

struct Holder {
    Ref<> it;
    std::string_view name;
};
std::vector<Holder> holders;

// Removes holders that are gone, and all of them once global::interact says that the player is free.
void forget_old_ones() {
    if (global::interact == 0) holders.clear();
    std::erase_if(holders, [](const Holder& holder) { return !holder.it; });
}
void forget(const Instance& one) {
    std::erase_if(holders, [&](const Holder& holder) { return holder.it == Ref<>(one); });
}

}  // namespace

void hold_player(const Instance& by, int how) {
    forget_old_ones();
    forget(by);
    if (how == player_is::leaving_the_room) holders.clear();  // the next room frees the player by itself
    else holders.push_back({by, by.type().name});
    global::interact = how;
}

void clear_holders(int how) {
    holders.clear();
    global::interact = how;
}

void give_player_back(const Instance& by) { exists<obj_waits_for_player>() ? clear_holders() : free_player(by); }

void free_player(const Instance& by) {
    forget_old_ones();
    forget(by);
    for (const Holder& other : holders) note("{} frees the player, whom {} holds", by.type().name, other.name);
    holders.clear();
    global::interact = 0;
}

void end_hold(const Instance& by) {
    forget_old_ones();
    forget(by);
    if (holders.empty()) global::interact = 0;
}
