#include "scenes/dust/farewell.hpp"

#include "core/globals.hpp"
#include "core/instances.hpp"
#include "flags/temporary.hpp"
#include "overworld/walking/followers.hpp"

namespace {
// The party's height, relative to the heap: close to the way's lower edge, so that it passes in front of the heap.
constexpr double rova_y = 50, daroz_y = 34, duzazi_y = 40;
}  // namespace

void obj_farewell::create() {
    pile = put_dust_pile(pile_at.x, pile_at.y, ends);
    Parent::create();
}
void obj_farewell::room_start() {
    if (!scr_debug() || global::tempflag[temp::scene_begins_at] != test_number) return;
    setxy(player(), pile_at.x - 60, pile_at.y + 14);
    make_followers();
}
bool obj_farewell::ready() { return pile->examined && global::interact == 0; }
void obj_farewell::step() {
    Parent::step();
    leaving.step();
}
void obj_farewell::over() {
    global::tempflag[temp::scene_begins_at] = 0;
    pile->open_way();
}

void obj_farewell::put_host(double x, double y) {
    host = add_host(cast, x, y);
    darud = the<obj_actor_darud>();
}

void obj_farewell::c_come_closer() const {
    const double x = pile_at.x, y = pile_at.y;
    c_gather({x - 34, y + rova_y}, {x - 94, y + daroz_y}, {x - 150, y + duzazi_y}, 18, "r");
    c_wait(12);
}

// The party walks on, one after the other.
void obj_farewell::c_walk_on() const {
    const struct {
        int who;
        double x, y;
        int after, frames;
    } ways[] = {{cast.rova, 240, rova_y, 0, 40}, {cast.daroz, 180, daroz_y, 12, 30}, {cast.duzazi, 140, duzazi_y, 18, 30}};
    for (const auto& it : ways) {
        if (it.who < 0) continue;
        c_sel(it.who);
        c_delaywalkdirect(it.after, pile_at.x + it.x, pile_at.y + it.y, it.frames);
    }
}
