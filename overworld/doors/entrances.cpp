/*
 * Finds the place at which the player enters a room. The constructor makes markers invisible areas
 * that only carry a position; entrance_place() looks first among the lettered types, then among
 * the numbered markers, and falls back to the room's centre or to nothing.
 */
#include "overworld/doors/entrances.hpp"

#include "engine/engine.hpp"
#include "overworld/doors/doors.hpp"
#include "pictures/shapes.hpp"

// Markers that rooms place, one type per letter. Other entrances are an obj_markerAny whose frame is the entrance's number.
struct obj_entrance : Object<obj_entrance> {
    obj_entrance() {
        sprite = shape_marker;
        visible = false;
        // The frame of an obj_markerAny is its entrance's number, so it mustn't animate.
        frame_speed = 0;
    }
};
struct obj_markerA : Object<obj_markerA, obj_entrance> {};
struct obj_markerB : Object<obj_markerB, obj_entrance> {};
struct obj_markerC : Object<obj_markerC, obj_entrance> {};
struct obj_markerD : Object<obj_markerD, obj_entrance> {};
struct obj_markerE : Object<obj_markerE, obj_entrance> {};
struct obj_markerF : Object<obj_markerF, obj_entrance> {};
struct obj_markerr : Object<obj_markerr, obj_entrance> {};
struct obj_markers : Object<obj_markers, obj_entrance> {};
struct obj_markert : Object<obj_markert, obj_entrance> {};
struct obj_markeru : Object<obj_markeru, obj_entrance> {};
struct obj_markerv : Object<obj_markerv, obj_entrance> {};
struct obj_markerw : Object<obj_markerw, obj_entrance> {};
struct obj_markerX : Object<obj_markerX, obj_entrance> {};
struct obj_markerAny : Object<obj_markerAny, obj_entrance> {};

std::optional<draw::Point> entrance_place(int entrance) {
    static Type* const kinds[] = {&type_of<obj_markerA>(), &type_of<obj_markerB>(), &type_of<obj_markerC>(), &type_of<obj_markerD>(), &type_of<obj_markerE>(),
                                  &type_of<obj_markerF>(), &type_of<obj_markerr>(), &type_of<obj_markers>(), &type_of<obj_markert>(), &type_of<obj_markeru>(),
                                  &type_of<obj_markerv>(), &type_of<obj_markerw>(), &type_of<obj_markerX>()};
    // For entrance 2 only obj_markerB passes the test, as "B" gives 2. Case doesn't matter:
    // obj_markerw is 23. If the room has no marker of that type, the search goes on to the
    // numbered ones.
    for (Type* kind : kinds) {
        // The kind's last letter is its entrance.
        if (entrance_number(kind->name.substr(kind->name.size() - 1)) != entrance) continue;
        if (const Ref<> marker{detail::first(*kind)}) return draw::Point{marker->x, marker->y};
    }
    std::optional<draw::Point> place;
    // The loop doesn't stop at a match, so of several markers with the same number the last one
    // counts.
    for (const Instance& marker : each<obj_markerAny>())
        if (static_cast<int>(marker.frame) == entrance) place = {marker.x, marker.y};
    if (place) return place;
    // Turns the number back into a letter for the message: 3 gives 'C'.
    note("{} has no entrance {}", world::room_name(world::room()), static_cast<char>('A' - 1 + entrance));
    if (exists<obj_markerAny>()) return {};  // the room's file places the player
    return draw::Point{world::room_width() / 2, world::room_height() / 2};
}
