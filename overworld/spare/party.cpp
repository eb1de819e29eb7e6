/*
 * Sends the party to a scene's marked places by timed walks, and picks a figure's outline colour
 * from its exact type and, for followers, its name.
 */
#include "overworld/spare/party.hpp"

#include "core/globals.hpp"
#include "overworld/scenery/movers.hpp"
#include "overworld/walking/charmarkers.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"

void scr_move_to_charmarker(int group, bool rova_stays, int frames) {
    std::array<Ref<obj_charmarker>, 3> places;
    if (group == -1)
        for (const obj_charmarker& marker : each<obj_charmarker>())
            if (marker.lastmarker) group = marker.group;
    for (const obj_charmarker& marker : each<obj_charmarker>())
        if (marker.group == group && marker.who >= 0 && marker.who < 3) places[static_cast<std::size_t>(marker.who)] = marker;
    // A missing place is taken from the one before it, in this order: if only place 0 is marked,
    // both followers go there too.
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
        follower->fun = 1;
        follower->follow = 0;
        // Followers' pictures need a higher y than the player's. For a goal of 200, Daroz goes to
        // 184 in the dark world and to 194 in the light one, the others to 188.
        const double taller = follower->name != "daroz" ? 12 : global::darkzone ? 16 : 6;
        if (const Ref<obj_move_to_point> walk = scr_move_to_point_over_time(follower, places[i + 1]->x, places[i + 1]->goal_y_pos - taller, frames))
            walk->charmarker = 2;
    }
}

Colour scr_get_outline_color(Ref<> it) {
    // Reads the type at once, so the reference must not be null.
    if (&it->type() == &type_of<obj_mainchara>()) return rgb(0, 162, 232);
    if (&it->type() != &type_of<obj_caterpillarchara>()) return colour::grey;
    const std::string& name = static_cast<const obj_caterpillarchara&>(*it).name;
    if (name == "daroz") return rgb(234, 121, 200);
    if (name == "duzazi") return rgb(181, 230, 29);
    if (name == "zideza") return colour::yellow;
    return colour::grey;
}
