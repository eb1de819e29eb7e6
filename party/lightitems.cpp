#include "party/lightitems.hpp"

#include "party/party.hpp"

namespace {
std::span<int> carried() { return std::span(global::litem).first(8); }
std::span<int> contacts() { return std::span(global::phone).first(8); }
}  // namespace

Receipt scr_litemget(int id) { return {.noroom = !bag::put(carried(), id)}; }
void scr_litemshift(int slot) { bag::take_out(carried(), slot); }
int scr_litemcheck(int id) { return bag::count(carried(), id); }
void scr_litemremove(int id) {
    while (bag::remove(carried(), id)) {}
}
Receipt scr_phoneadd(int id) { return {.noroom = !bag::put(contacts(), id)}; }
