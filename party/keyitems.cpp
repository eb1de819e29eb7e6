#include "party/keyitems.hpp"

#include "core/globals.hpp"
#include "party/party.hpp"
#include "text/messages.hpp"

namespace {

struct Row {
    int id;
    Text name;
    bool usable;
    Text description;
};
constexpr Row table[] = {
    {key::cell_phone, {"Cell Phone", "key_cell_phone"}, true, {"Rova's phone. It has no signal, or nobody does.#Calls something all the same.", "key_cell_phone_about"}},
};

std::span<int> carried() { return std::span(global::keyitem).first(12); }

}  // namespace

KeyItem scr_keyiteminfo(int id) {
    const Row* row = std::ranges::find(table, id, &Row::id);
    if (row == std::end(table)) return {};
    return {row->name(), row->description(), row->usable};
}

Receipt scr_keyitemget(int id) { return {.noroom = !bag::put(carried(), id)}; }
bool scr_keyitemremove(int id) { return bag::remove(carried(), id); }
int scr_keyitemcheck(int id) { return bag::count(carried(), id); }
