// The light that heals, has a thought for the place, and then asks whether to save.
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "overworld/depth.hpp"
#include "overworld/interactable.hpp"
#include "party/party.hpp"
#include "pictures/menu.hpp"
#include "save/route.hpp"
#include "sounds.hpp"
#include "text/messages.hpp"

#include <rooms.hpp>

struct obj_savemenu;

namespace {

struct Line {
    std::string_view english, key;
};
using Lines = std::array<Line, 3>;  // fewer leave the last ones empty

struct Thought {
    Room room;
    double before;  // the story has not come that far
    Lines lines;
};
constexpr double always = 1e9;
constexpr Thought thoughts[] = {
    {room_dw_couch_overworld_intro, always, {{{"* (A stale wind..^1. you stifle a sneeze.)/", "savepoint_couch_1"},
                                              {"* (You are filled with the power of not sneezing.)/%", "savepoint_couch_2"}}}},
    {room_dw_tv_curtain, always, {{{"* (You hear the audience whispering in awe at your presence.)/", "savepoint_curtain_1"},
                                   {"* (You are filled with the power of undeserved fame.)/%", "savepoint_curtain_2"}}}},
    {room_dw_green_room, 160, {{{"* (Stars ripple on the walls like soft music.)/", "savepoint_green_room_first_1"},
                                {"* (You're filled with the power of relaxation.)/%", "savepoint_green_room_first_2"}}}},
    {room_dw_green_room, 280, {{{"* (The star pattern scrolls in an endless pattern...)/", "savepoint_green_room_second_1"},
                                {"* (You're filled with the power of tessellation.)/%", "savepoint_green_room_second_2"}}}},
    {room_dw_green_room, always, {{{"* (After the performance^1, when all the actors have gone home...)/", "savepoint_green_room_last_1"},
                                   {"* (You feel a sense of emptiness.)/%", "savepoint_green_room_last_2"}}}},
    {room_dw_snow_zone, 280, {{{"* (A draft blows^1, and you feel the cold night's presence.)/", "savepoint_snow_first_1"},
                               {"* (Still^1, this never bothered you. In fact...)/%", "savepoint_snow_first_2"}}}},
    {room_dw_snow_zone, 320, {{{"* (The wind blows fiercely^1, as if it fears the night itself.)/", "savepoint_snow_second_1"},
                               {"* (The final act draws near.)/%", "savepoint_snow_second_2"}}}},
    {room_dw_snow_zone, always, {{{"* (Your hand lingers in the bright light.)/", "savepoint_snow_last_1"},
                                  {"* (The light^1, which only you can see...)/", "savepoint_snow_last_2"},
                                  {"* (A strange calm washes over you.)/%", "savepoint_snow_last_3"}}}},
    {room_dw_b3bs_jail1, always, {{{"* (You are greeted by yet another prisonlike location.)/", "savepoint_jail_1"},
                                   {"* (You question why your adventures feature so many of these.)/%", "savepoint_jail_2"}}}},
    {room_dw_teevie_chef, always, {{{"* (The incense of hot snacks and spicy flavors assaults you.)/", "savepoint_chef_1"},
                                    {"* (You are filled with the power of the primal invention of fire.)/%", "savepoint_chef_2"}}}},
};

constexpr Lines concert_with_band{{{"* (You hear a jazz concert only consisting of saxophones.)/", "savepoint_concert_band_1"},
                                   {"* (You are filled with the power of everyone playing a solo at once.)/%", "savepoint_concert_band_2"}}};
constexpr Lines concert_without_band{{{"* (It's a concert^1, but no one is here to play.)/", "savepoint_concert_crowd_1"},
                                      {"* (You are filled with the power of a crowd cheering for noone.)/%", "savepoint_concert_crowd_2"}}};
constexpr Lines concert_without_anybody{{{"* (It's a concert^1, but no one has shown up.)/", "savepoint_concert_empty_1"},
                                         {"* (You question if a concert can be a concert if no one is there.)/%", "savepoint_concert_empty_2"}}};

constexpr Lines town_at_first{{{"* The castle town has transformed from the power of friendship./", "savepoint_town_first_1"},
                               {"* You are filled with the power of friendship-based architecture./%", "savepoint_town_first_2"}}};
constexpr Lines town_after_neon{{{"* (You touched the light...)/", "savepoint_town_neon_1"},
                                 {"* (You thought about how you \\cRcan't go back to the Neon World\\cW anymore.)/", "savepoint_town_neon_2"},
                                 {"* (You considered this carefully!)/%", "savepoint_town_neon_3"}}};
constexpr Lines town_grown{{{"* After a long day^1, the town has grown once again./", "savepoint_town_grown_1"},
                            {"* You are filled with a certain power.../%", "savepoint_town_grown_2"}}};
constexpr Lines town_on_the_other_route{{{"* After a long day^1, you have returned to the castle town./", "savepoint_town_route_1"},
                                         {"* But^1, you still feel the power in your hands.../%", "savepoint_town_route_2"}}};
constexpr Lines with_zideza{{{"* You and Zideza were filled with power./%", "savepoint_route_zideza"}}};

constexpr std::size_t thought_about_neon = 469, band_freed = 1147, band_recruited = 654;
constexpr std::size_t violent_ends[] = {580, 581, 582, 583, 584, 586, 587, 588, 589, 590, 591, 592, 593};
constexpr int scared_crowd = 5;

Lines at_the_concert() {
    const double freed = global::flag[band_freed];
    if (freed > 0 && freed < 20 && global::flag[band_recruited] != -1) return concert_with_band;
    const auto killed = std::count_if(std::begin(violent_ends), std::end(violent_ends), [](std::size_t end) { return global::flag[end] == 1; });
    return killed < scared_crowd ? concert_without_band : concert_without_anybody;
}

Lines in_town(bool first_time) {
    if (global::plot < 200) return first_time ? town_at_first : Lines();
    if (global::flag[thought_about_neon] != 0) return town_grown;
    global::flag[thought_about_neon] = 1;
    return town_after_neon;
}

Lines thought_here(bool first_time) {
    const Room here = world::room();
    for (const Thought& thought : thoughts)
        if (thought.room == here && global::plot < thought.before) return thought.lines;
    if (here == room_dw_teevie_rhythm) return at_the_concert();

    const Lines town = here == room_dw_castle_town ? in_town(first_time) : Lines();
    const int phase = scr_sideb_get_phase();
    if (phase == 4 && here == room_dw_castle_town) return town_on_the_other_route;
    if (phase == 2 && scr_havechar(who::zideza)) return with_zideza;
    return phase > 0 ? Lines() : town;
}

}  // namespace

struct obj_savepoint : Object<obj_savepoint, obj_interactablesolid> {
    int talked = 0;
    FIELDS(talked)

    obj_savepoint() {
        sprite = spr_savepoint;
        frame_speed = 0.2;
    }

    void create() override {
        if (global::darkzone) scr_darksize(this);
        scr_depth(this);
    }

    void user0() override {
        global::msc = 0;
        global::typer = global::darkzone ? 6 : 5;
        global::fc = global::fe = 0;
        global::interact = 1;
        const Lines lines = thought_here(talked == 0);
        for (std::size_t i = 0; i < lines.size() && !lines[i].english.empty(); i++) msgsetloc(static_cast<int>(i), lines[i].english, lines[i].key);
        myinteract = 3;
        mydialoguer = lines[0].english.empty() ? nullptr : make<obj_dialoguer>();
        talked++;
        snd_play(snd_save);
        for (std::size_t id = who::nobody; id <= who::zideza; id++) global::hp[id] = std::max(global::hp[id], global::maxhp[id]);
    }

    void step() override {
        if (myinteract != 3 || mydialoguer) return;
        make<obj_savemenu>();
        myinteract = 0;
    }
};
