/*
 * Builds the television room out of markers and the host, and puts the contestants back into their
 * places. Both share the host's coordinates, so a reset returns him to where furnishing put him,
 * unless a flag says that he is away. Rova and the followers get fixed poses and depths, which
 * last until other code releases them.
 */
#include "show/tv_room.hpp"

#include "core/instances.hpp"
#include "core/layers.hpp"
#include "flags/show.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/heroes.hpp"
#include "pictures/host.hpp"
#include "pictures/tv_room.hpp"
#include "rooms/puzzle_closets.hpp"

namespace {

constexpr double couch_depth = layer::standing_at(502);

struct Seat {
    std::string_view who;
    double x, y, depth;
    Sprite sprite;
};
const Seat rova{"rova", 248, 400, layer::standing_at(476), spr_rovau_dark}, daroz{"daroz", 140, 392, layer::standing_at(483.5), spr_daroz_walk_up_dw},
    duzazi{"duzazi", 342, 396, layer::standing_at(485.5), spr_duzazi_walk_up};
constexpr double host_x = 484, host_gone_x = 784, host_y = 576;

// With 0 frames the move happens at once; otherwise x and y glide there from the current position.
void put(const Ref<>& it, double x, double y, int frames) {
    if (frames <= 0) return setxy(it, x, y);
    scr_lerpvar(it, &Instance::x, it->x, x, frames);
    scr_lerpvar(it, &Instance::y, it->y, y, frames);
}

// Does nothing for someone who isn't there. Setting `fun` and `ignoredepth` comes with a picture
// and a depth chosen by hand, which normal walking would otherwise replace.
template <class Person>
void seat(const Ref<Person>& it, const Seat& seat, int frames) {
    if (!it) return;
    it->fun = 1;
    it->ignoredepth = 1;
    it->sprite = seat.sprite;
    it->frame = it->frame_speed = 0;
    scr_darksize(it);
    it->depth = seat.depth;
    put(it, seat.x, seat.y, frames);
}

// "Rova" and "rova" both mean "rova", but "ROVA" doesn't, because the rest has to match exactly.
// An empty name means nobody.
bool is_meant(std::string_view who, std::string_view name) {
    if (who == "all" || who == name) return true;
    // The first letter can be a capital.
    return who.size() == name.size() && !who.empty() && who.substr(1) == name.substr(1) && std::tolower(static_cast<unsigned char>(who[0])) == name[0];
}

struct Surroundings : Object<Surroundings> {
    Surroundings() { depth = layer::tv_frame - 1; }  // in front of the television's frame, and so of the whole board

    void draw() override {
        constexpr double width = 640, height = 480, margin = 32;  // pixels
        const draw::Keep keep;
        draw::state().colour = colour::black;
        draw::rectangle(-margin, -margin, 0, height + margin);
        draw::rectangle(width, -margin, width + margin, height + margin);
        draw::rectangle(0, -margin, width, 0);
        draw::rectangle(0, height, width, height + margin);
    }
};

}  // namespace

void cover_surroundings() { make<Surroundings>(0, 0); }

TvRoom furnish_tv_room() {
    // The pieces don't animate; their depths alone decide what covers what.
    const auto piece = [](double x, double y, double depth, Sprite sprite) {
        const Ref<obj_marker> it = scr_dark_marker_depth(x, y, depth, sprite);
        it->frame_speed = 0;
        return it;
    };
    TvRoom room{.gameconsole = piece(202, 322, layer::tv_console, spr_tvroom_console),
                .wires = piece(286, 346, layer::tv_console - 1, spr_tvroom_wires),
                .couch = piece(0, 452, couch_depth, spr_tvroom_couch),
                .playerpodiums = piece(128, 438, couch_depth + 1, spr_tvroom_podiums),
                .bgfloor = piece(0, 318, layer::tv_wall - 1, spr_tvroom_floor),
                .bgwall = piece(0, 0, layer::tv_wall, spr_tvroom_wall),
                .tvframe = piece(96, 0, layer::tv_frame, spr_tvroom_tv),
                .darud = make<obj_actor_darud>(host_x, host_y)};
    cover_surroundings();
    room.darud->preset = stance::at_rest;
    // Turned off so that the depth set next holds. It puts him 200 behind the couch.
    room.darud->auto_depth = 0;
    room.darud->depth = couch_depth + 200;
    room.darud->sprite = spr_darud_faceaway;
    return room;
}

// Names that match nobody have no effect, and absent followers are skipped, so it can be called
// with an incomplete party.
void scr_resetgameshowcharacter(std::string_view who, int frames) {
    if (world::room() == room_dw_puzzlecloset_3) return;
    if (is_meant(who, "rova")) seat(the<obj_mainchara>(), rova, frames);
    for (obj_caterpillarchara& follower : each<obj_caterpillarchara>())
        for (const Seat& place : {daroz, duzazi})
            if (follower.name == place.who && is_meant(who, place.who)) seat(Ref<obj_caterpillarchara>(follower), place, frames);
    if (const Ref<obj_actor_darud> host = the<obj_actor_darud>(); host && is_meant(who, "darud")) {
        host->sprite = spr_darud_faceaway;
        // An x of 784 is beyond the right edge of the 640 pixels that the surroundings leave open,
        // so the host is out of sight.
        put(host, global::flag[flag_host_is_away] == 1 ? host_gone_x : host_x, host_y, frames);
    }
}

Ref<obj_script_delayed> scr_resetgameshowcharacter_delay(std::string_view who, int delay, bool glide) {
    // The text is copied into the function, because the caller's string may be gone when the delay
    // is over. Even with `glide`, the move takes a single frame.
    return scr_script_delayed(the<obj_mainchara>(), delay, [who = std::string(who), glide] { scr_resetgameshowcharacter(who, glide ? 1 : 0); });
}
