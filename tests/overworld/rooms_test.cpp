/*
 * Visits the game's rooms and checks what must hold in them: they run without lost accesses, their
 * texts exist and can be reached, and a player who arrives at an entrance can stand there and walk
 * to a door. Further cases move Rova by hand in a field with a few walls and watch where the two
 * followers go. The last case takes each room's id back to its room. Tests that play begin the
 * game first, then set globals such as darkzone, the party or the entrance, and only then go to a
 * room, since the room starts with these values.
 */
#include <doctest/doctest.h>

#include <deque>
#include <filesystem>
#include <fstream>
#include <set>
#include <sstream>

#include "core/globals.hpp"
#include "engine/engine.hpp"
#include "engine/plays/fresh_start.hpp"
#include "flags/consoles.hpp"
#include "flags/plot.hpp"
#include "flags/studio.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/doors/room_ids.hpp"
#include "overworld/scenery/solids.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "party/party.hpp"
#include "rooms/tests.hpp"
#include "start/start.hpp"
#include "tests/folder.hpp"
#include "tests/game.hpp"
#include "text/talk.hpp"

struct obj_shortcut_door;

TEST_CASE("every room can be entered and runs without lost accesses") {
    constexpr int frames = 30;
    const Game game;
    for (const Room room : world::rooms()) {
        CAPTURE(world::room_name(room));
        game.begin();
        // The count runs on across rooms, so the check at the end compares it with this value
        // instead of with zero.
        const int lost = world::lost_accesses();
        world::go_to(room);
        world::run_frame();
        CHECK(world::room() == room);  // it was not refused
        world::run_frame();            // figures that turn to the player get their picture in this frame
        // A figure without a text passes. Otherwise the text's name must be known, and the figure
        // needs a shape to be found by: that of its mask or, without one, that of its picture.
        const auto can_be_read = [](const Instance& it, const std::string& says) {
            if (says.empty()) return;
            CHECK_MESSAGE(Talk::named(says), "no talk is called ", says);
            CHECK_MESSAGE(draw::sprite_mask(it.mask ? it.mask : it.sprite).kind != draw::Mask::none, "the player can't find what says ", says,
                          ": its picture has no shape");
        };
        for (const obj_interactable& it : each<obj_interactable>()) can_be_read(it, it.says);
        for (const obj_interactablesolid& it : each<obj_interactablesolid>()) can_be_read(it, it.says);
        for (int i = 0; i < frames; i++) world::run_frame();
        CHECK(world::lost_accesses() == lost);
    }
}

// Returns whether Rova can walk to a door over floor that is wide enough to be found easily.
static bool finds_a_door(const obj_mainchara& rova) {
    constexpr int stride = 4;
    // A room can be smaller than the view, so the larger of the two sets the limit.
    const double right = std::max(world::room_width(), world::view().width), bottom = std::max(world::room_height(), world::view().height);
    // A breadth-first search in steps of 4 pixels from Rova's place. Places are kept as whole
    // steps, so that the set compares them exactly, and they enter it when queued, so none is
    // queued twice.
    std::set<std::pair<int, int>> seen{{0, 0}};
    for (std::deque<std::pair<int, int>> next{{0, 0}}; !next.empty(); next.pop_front()) {
        // This has to be a copy, because push_back() below changes the queue. A `continue` still
        // runs pop_front() in the loop's header.
        const auto [column, row] = next.front();
        const double x = rova.x + column * stride, y = rova.y + row * stride;
        const Instance::Box feet = rova.box_at(x, y);
        // A place that is outside or blocked is dropped without looking at its neighbours. If Rova
        // can't stand at the start, the result is therefore false.
        if (feet.left < 0 || feet.top < 0 || feet.right > right || feet.bottom > bottom || !rova.can_stand(x, y)) continue;
        if (touching_at<obj_doorparent>(rova, x, y)) return true;
        for (const auto& there : {std::pair{column + 1, row}, {column - 1, row}, {column, row + 1}, {column, row - 1}})
            if (seen.insert(there).second) next.push_back(there);
    }
    return false;
}

// A guard once stood so close behind a door that Rova arrived inside of him and was stuck.
TEST_CASE("the player arrives at every door without being stuck in a figure, and finds a way to a door") {
    constexpr int until_all_stand = 5;  // frames
    const Game game;
    // As a set, it keeps an entrance that several doors lead to only once.
    std::set<std::pair<std::string, std::string>> arrivals;
    for (const Room room : world::rooms()) {
        game.begin();
        world::go_to(room);
        world::run_frame();
        // Doors without a target are left out. A door's own entrance name goes before its letter.
        for (const obj_doorparent& door : each<obj_doorparent>())
            if (const Room to = door.target()) arrivals.emplace(world::room_name(to), door.doorEntrance.empty() ? door.letter : door.doorEntrance);
        // A shortcut door counts as an arrival in its own room, at the entrance "w".
        if (exists<obj_shortcut_door>()) arrivals.emplace(world::room_name(room), "w");
    }
    // Guards against a search that finds hardly any doors, which would let the loop below pass
    // without testing much.
    REQUIRE(arrivals.size() > 200);
    for (const auto& [room, entrance] : arrivals) {
        CAPTURE(room);
        CAPTURE(entrance);
        game.begin();
        global::darkzone = room_is_light.of(world::room_named(room)) > 0 ? 0 : 1;
        global::plot = plot::in_the_west;
        for (const Flag opened : {flag_block_door, flag_ice_door_without_key}) global::flag[opened] = 1;  // without these, the doors behind them can't be used
        // Comes before go_to(), because the entrance must be known when the room places Rova.
        game.program.enter_by(entrance);
        world::go_to(world::room_named(room));
        for (int i = 0; i < until_all_stand; i++) world::run_frame();
        const Ref<obj_mainchara> rova = the<obj_mainchara>();
        // Some rooms have no player to check.
        if (!rova) continue;
        CHECK(rova->can_stand(rova->x, rova->y));
        if (exists<obj_doorparent>()) CHECK(finds_a_door(*rova));
    }
}

TEST_CASE("after a door at the floor's edge, the followers stand on the floor, not in the air behind Rova") {
    const std::tuple<int, const char*, const char*> doors[] = {{facing::left, "C", "room_dw_teevie_large_02"},
                                                               {facing::up, "A", "room_dw_ranking_b"},
                                                               {facing::up, "G", "room_dw_teevie_dust_south"},
                                                               {facing::down, "E", "room_dw_ranking_hub"},
                                                               {facing::down, "F", "room_dw_ranking_hub"}};
    for (const auto& [way, entrance, room] : doors) {
        CAPTURE(room);
        const Game game;
        game.begin();
        global::darkzone = 1;
        global::party = {who::rova, who::daroz, who::duzazi};
        global::facing = way;
        game.program.enter_by(entrance);
        world::go_to(world::room_named(room));
        for (int i = 0; i < 5; i++) world::run_frame();
        const Ref<obj_mainchara> rova = the<obj_mainchara>();
        REQUIRE(count<obj_caterpillarchara>() == 2);
        // Adding halign and valign makes a follower's position comparable to Rova's. A follower
        // who is further up than Rova is judged at Rova's own height.
        for (const obj_caterpillarchara& it : each<obj_caterpillarchara>()) CHECK(rova->can_stand(it.x + it.halign, std::max(rova->y, it.y + it.valign)));
        if (way == facing::left) CHECK(global::cinstance[0]->x < global::cinstance[1]->x);  // the first one is ahead: it walks behind Rova, the other one last
    }
}

// Puts Rova and both friends in a field without walls.
static Ref<obj_mainchara> enter_field(const Game& game) {
    game.begin();
    global::darkzone = 1;
    global::facing = facing::down;
    world::go_to(room_battletest);
    for (int i = 0; i < 5; i++) world::run_frame();
    return the<obj_mainchara>();
}

TEST_CASE("friends who have waited beside Rova follow him around a wall, not through it") {
    const Game game;
    const Ref<obj_mainchara> rova = enter_field(game);
    const Ref<obj_caterpillarchara> duzazi = follower_named("duzazi");
    // Takes the bottom centre of Rova's box and shifts it by the distance between the two figures,
    // with Duzazi's alignment added.
    const auto feet = [&] {  // where Rova's would be in Duzazi's place
        const Instance::Box his = rova->box();
        return draw::Point{(his.left + his.right) / 2 + duzazi->x + duzazi->halign - rova->x, his.bottom + duzazi->y + duzazi->valign - rova->y};
    };
    const draw::Point began = feet();
    // The wall reaches from 44 to 4 pixels left of the point where Duzazi's feet begin, and from 8
    // to 48 pixels below it. Rova goes 16 * 4 = 64 pixels down and then left, so a straight line
    // after him would cut through the wall.
    make<obj_solidblock>(began.x - 44, began.y + 8);  // 40 x 40
    for (int i = 0; i < 60; i++) {
        if (i < 16) rova->y += 4;
        else rova->x -= 4;
        world::run_frame();
        const auto [x, y] = feet();
        // A rectangle without extent tests just the point at the feet.
        CHECK(!in_rectangle<obj_solidblock>(x, y, x, y));
    }
}

TEST_CASE("a friend makes room for the other one, who has a wall on her side of Rova") {
    const Game game;
    const Ref<obj_mainchara> rova = enter_field(game);
    const Instance::Box feet = rova->box();
    make<obj_solidblock>(feet.right + 34, feet.top - 10);  // 40 x 40
    for (int i = 0; i < 60; i++) {
        // Eight steps of 4 pixels bring Rova 32 pixels to the right, 2 pixels short of the wall.
        // The other 52 frames give the friends time to rearrange themselves.
        if (i < 8) rova->x += 4;
        world::run_frame();
    }
    const Ref<obj_caterpillarchara> daroz = follower_named("daroz"), duzazi = follower_named("duzazi");
    CHECK(daroz->x < rova->x - 40);
    CHECK(std::abs(daroz->x - duzazi->x) > 30);
}

TEST_CASE("a friend who makes room for the other one between two walls doesn't step into Rova") {
    const Game game;
    const Ref<obj_mainchara> rova = enter_field(game);
    const Instance::Box feet = rova->box();
    // The left wall ends 2 pixels beside the feet and the right one begins 54 pixels away, so the
    // room for friends is on the right only.
    make<obj_solidblock>(feet.left - 42, feet.top - 30);  // 40 x 40
    make<obj_solidblock>(feet.right + 54, feet.top - 30);
    rova->y += 160;
    for (int i = 0; i < 120; i++) {
        if (i < 45) rova->y -= 4;
        // Twelve steps to the right use 48 of the 54 free pixels, and twelve more lead back,
        // towards the friends who have followed.
        if (i >= 40 && i < 64) rova->x += i < 52 ? 4 : -4;  // there and back
        world::run_frame();
    }
    const Ref<obj_caterpillarchara> daroz = follower_named("daroz");
    CHECK(std::abs(daroz->x + daroz->halign - rova->x) > 30);
}

// Saves store a room's id. Each id must lead back to its room, even if the rooms' order changes.
TEST_CASE("every room is found again by its id") {
    // Ids need only the list of rooms, so no game is begun.
    world::open(built_assets());
    CHECK(world::rooms().size() > 200);
    for (const Room room : world::rooms()) {
        CAPTURE(world::room_name(room));
        // Two rooms that shared an id would fail here, since the id can lead back to only one of
        // them.
        CHECK(scr_get_room_by_id(scr_get_id_by_room(room)) == room);
    }
    // Players' existing saves contain these ids.
    for (const auto& [id, name] : {std::pair{30094, "room_dw_couch_overworld_01"},
                                   {30097, "room_dw_couch_overworld_intro"},
                                   {30134, "room_dw_green_room"},
                                   {94, "room_dw_couch_overworld_01"}})
        CHECK(world::room_name(scr_get_room_by_id(id)) == name);
    // An id that belongs to no room has to give an empty room, not some other one.
    CHECK_FALSE(scr_get_room_by_id(30171));
}
