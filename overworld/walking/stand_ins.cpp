/*
 * Swaps the followers for markers that a scene can pose, and swaps them back. The first function
 * hides each follower it knows by name and returns the markers. The second needs that same record
 * to find them: it moves the followers to where the markers stand, shows them and destroys the
 * markers.
 */
#include "overworld/walking/stand_ins.hpp"

#include "core/globals.hpp"
#include "core/instances.hpp"
#include "gfx/markers.hpp"
#include "overworld/walking/followers.hpp"

StandIns scr_markify_caterpillar() {
    StandIns made;
    for (const Ref<obj_caterpillarchara>& follower : global::cinstance) {
        if (!follower) continue;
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
        setxy(follower, marker->x, marker->y);
        follower->visible = true;
        marker->destroy();
    }
    // Empties the record, so a second call with it finds no markers and changes nothing.
    stand_ins = {};
}
