/*
 * Lets a scene pose followers as plain pictures and send the party to marked places. A replaced
 * follower is hidden while its marker stands in for it; giving the same StandIns back moves it to
 * where the marker ended, shows it and destroys the marker. Without that second call it stays
 * invisible.
 */
#include "overworld/walking/charmarkers.hpp"

#include "core/globals.hpp"
#include "core/instances.hpp"
#include "gfx/markers.hpp"
#include "overworld/scenery/movers.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "party/party.hpp"

StandIns scr_markify_caterpillar() {
    StandIns made;
    for (const Ref<obj_caterpillarchara>& follower : global::cinstance) {
        if (!follower) continue;
        // StandIns has room for these two names only, so a follower such as zideza gets no marker
        // and stays visible.
        Ref<obj_marker>* const place = follower->name == "daroz" ? &made.daroz : follower->name == "duzazi" ? &made.duzazi : nullptr;
        if (!place) continue;
        *place = scr_dark_marker(follower->x, follower->y, follower->sprite);
        (*place)->depth = follower->depth;
        follower->visible = false;
    }
    return made;
}

void scr_unmarkify_caterpillar(StandIns& stand_ins) {
    for (const Ref<obj_caterpillarchara>& follower : global::cinstance) {
        if (!follower) continue;
        const Ref<obj_marker> marker = follower->name == "daroz" ? stand_ins.daroz : follower->name == "duzazi" ? stand_ins.duzazi : Ref<obj_marker>();
        if (!marker) continue;
        if (!same(follower->x, marker->x) || !same(follower->y, marker->y)) {
            setxy(follower, marker->x, marker->y);
            scr_caterpillar_interpolate(follower);
        }
        // Indexed by global::facing, so the order has to stay down, right, up, left.
        const Sprite by_facing[] = {follower->dsprite, follower->rsprite, follower->usprite, follower->lsprite};
        follower->sprite = by_facing[global::facing];
        follower->visible = true;
        marker->destroy();
    }
    // With both references empty, a second call with the same StandIns changes nothing.
    stand_ins = {};
}

obj_charmarker::obj_charmarker() { visible = false; }

void scr_move_to_charmarker(int group, bool rova_stays, int frames) {
    std::array<Ref<obj_charmarker>, 3> places;
    if (group == -1)
        for (const obj_charmarker& marker : each<obj_charmarker>())
            if (marker.lastmarker) group = marker.group;
    // The bounds on who protect the array of three. If two markers share group and who, the one
    // visited later wins.
    for (const obj_charmarker& marker : each<obj_charmarker>())
        if (marker.group == group && marker.who >= 0 && marker.who < 3) places[static_cast<std::size_t>(marker.who)] = marker;
    for (const std::size_t i : {1u, 2u})
        if (!places[i]) places[i] = places[i - 1];

    const Ref<obj_mainchara> player = the<obj_mainchara>();
    if (player && places[0] && !rova_stays) {
        player->fun = 1;
        if (const Ref<obj_move_to_point> walk = scr_move_to_point_over_time(player, places[0]->x, places[0]->goal_y_pos, frames)) walk->charmarker = 1;
    }
    for (const std::size_t i : {0u, 1u}) {
        const Ref<obj_caterpillarchara> follower = global::cinstance[i];
        if (!follower || !places[i + 1]) continue;
        // While fun is set, the follower's end step leaves its picture alone. With follow at 0 it
        // no longer takes places from the player's way, which would overwrite the x and y of this
        // walk.
        follower->fun = 1;
        follower->follow = 0;
        const double taller = follower->name != "daroz" ? 12 : global::darkzone ? 16 : 6;
        if (const Ref<obj_move_to_point> walk = scr_move_to_point_over_time(follower, places[i + 1]->x, places[i + 1]->goal_y_pos - taller, frames))
            walk->charmarker = 2;
    }
}
