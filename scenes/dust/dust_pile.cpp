#include "scenes/dust/dust_pile.hpp"

#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/timed.hpp"
#include "gfx/markers.hpp"
#include "overworld/walking/player.hpp"

void obj_ch3_BTB_dustpile::step() {
    obj_dustpile::step();
    if (!touch || (!is_leaned_on() && touch->myinteract != interaction::on)) return;
    touch->myinteract = interaction::off;
    addressed();
}
// True once the player has walked against it for a while, which counts as examining it.
bool obj_ch3_BTB_dustpile::is_leaned_on() {
    constexpr int long_enough = 75;  // frames
    const Instance::Box reach = the<obj_mainchara>()->in_front();
    const bool leans = global::interact == 0 && right_h() && touches_rectangle(*touch, reach.left, reach.top, reach.right, reach.bottom);
    leaned_for = leans ? leaned_for + 1 : 0;
    return leaned_for == long_enough;
}
void obj_ch3_BTB_dustpile::addressed() {
    if (global::plot >= max_plot) return scatter();
    myinteract = interaction::off;
    examined = true;
}
// The rest of the heap is flat, so that the party can walk over it.
void obj_ch3_BTB_dustpile::scatter() {
    if (bust) return;
    obj_dustpile::addressed();
    const Ref<obj_marker> rest = scr_dark_marker_depth(x, y, layer::flat, sprite);
    rest->frame = 3, rest->frame_speed = 0;
    scr_doom(this, 7);
}
void obj_ch3_BTB_dustpile::destroyed() { open_way(); }
void obj_ch3_BTB_dustpile::open_way() {
    safe_delete(wall);
    safe_delete(touch);
}

// The pile is narrower than the way, so an invisible wall in it reaches from edge to edge.
Ref<obj_ch3_BTB_dustpile> put_dust_pile(double x, double y, int max_plot) {
    constexpr double to_its_middle = 30, way_begins = -40, way_is_wide = 180;  // from its corner
    const Ref<obj_ch3_BTB_dustpile> pile = make<obj_ch3_BTB_dustpile>(x, y);
    pile->max_plot = max_plot;
    if (global::plot >= max_plot) return pile;
    pile->wall = make<obj_solidblock>(x + to_its_middle, y + way_begins);
    scr_sizeexact(pile->wall, 40, way_is_wide);
    pile->touch = make<obj_trigger_interact>(x, y + way_begins);
    scr_sizeexact(pile->touch, 100, way_is_wide);
    return pile;
}
