// The light that heals, has a thought for the place, and then asks whether to save.
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "core/trophies.hpp"
#include "flags/battle.hpp"
#include "flags/show.hpp"
#include "flags/town.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/scenery/depth.hpp"
#include "party/party.hpp"
#include "party/route.hpp"
#include "pictures/menu.hpp"
#include "rooms/backstage.hpp"
#include "rooms/castle.hpp"
#include "rooms/couch.hpp"
#include "rooms/green_room.hpp"
#include "rooms/show.hpp"
#include "rooms/studio.hpp"
#include "sounds/menu.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"
#include "text/talk.hpp"

struct obj_savemenu;

namespace {

const Talk couch = {"savepoint_couch", {"* (A stale wind..^1. you stifle a sneeze.)", "* (You are filled with the power of not sneezing.)"}};
const Talk cliff = {"savepoint_cliff", {"* (That was a long way down.)", "* (You are filled with the power of gravity.)"}};
const Talk stage = {"savepoint_stage", {"* (Somebody has swept up the applause.)", "* (You are filled with the power of not having heard any of this.)"}};
const Talk curtain = {"savepoint_curtain",
                      {"* (You hear the audience whispering in awe at your presence.)", "* (You are filled with the power of undeserved fame.)"}};
const Talk green_room = {"savepoint_green_room", {"* (Stars ripple on the walls like soft music.)", "* (You're filled with the power of relaxation.)"}};
const Talk green_room_again = {"savepoint_green_room_again",
                               {"* (The star pattern scrolls in an endless pattern...)", "* (You're filled with the power of tessellation.)"}};
const Talk green_room_last = {"savepoint_green_room_last",
                              {"* (After the performance^1, when all the actors have gone home...)", "* (You feel a sense of emptiness.)"}};
const Talk snow = {"savepoint_snow", {"* (A draft blows^1, and you feel the cold night's presence.)", "* (Still^1, this never bothered you. In fact...)"}};
const Talk snow_again = {"savepoint_snow_again", {"* (The wind blows fiercely^1, as if it fears the night itself.)", "* (The final act draws near.)"}};
const Talk snow_last = {"savepoint_snow_last",
                        {"* (Your hand lingers in the bright light.)", "* (The light^1, which only you can see...)", "* (A strange calm washes over you.)"}};
const Talk jail = {"savepoint_jail",
                   {"* (You are greeted by yet another prisonlike location.)", "* (You question why your adventures feature so many of these.)"}};
const Talk chef = {"savepoint_chef",
                   {"* (The incense of hot snacks and spicy flavors assaults you.)", "* (You are filled with the power of the primal invention of fire.)"}};

const Talk concert = {"savepoint_concert",
                      {"* (You hear a jazz concert only consisting of saxophones.)", "* (You are filled with the power of everyone playing a solo at once.)"}};
const Talk concert_without_band = {"savepoint_concert_without_band",
                                   {"* (It's a concert^1, but no one is here to play.)", "* (You are filled with the power of a crowd cheering for no one.)"}};
const Talk concert_without_anybody = {"savepoint_concert_without_anybody",
                                      {"* (It's a concert^1, but no one has shown up.)", "* (You question if a concert can be a concert if no one is there.)"}};

const Talk town = {"savepoint_town",
                   {"* The castle town has transformed from the power of friendship.", "* You are filled with the power of friendship-based architecture."}};
const Talk town_after_neon = {
    "savepoint_town_after_neon",
    {"* (You touched the light...)", "* (You thought about how you \\cRcan't go back to the Neon World\\cW anymore.)", "* (You considered this carefully!)"}};
const Talk town_grown = {"savepoint_town_grown", {"* After a long day^1, the town has grown once again.", "* You are filled with a certain power..."}};
const Talk town_on_the_other_route = {"savepoint_town_on_the_other_route",
                                      {"* After a long day^1, you have returned to the castle town.", "* But^1, you still feel the power in your hands..."}};
const Talk with_zideza = {"savepoint_with_zideza", {"* You and Zideza were filled with power."}};

constexpr double always = 1e9;
const struct {
    Room room;
    double before;  // the story hasn't come that far
    const Talk& thought;
} thoughts[] = {
    {room_dw_couch_overworld_intro, always, couch},
    {room_dw_couch_overworld_04, always, cliff},
    {room_dw_couch_overworld_05, always, stage},
    {room_dw_tv_curtain, always, curtain},
    {room_dw_green_room, 160, green_room},
    {room_dw_green_room, 280, green_room_again},
    {room_dw_green_room, always, green_room_last},
    {room_dw_snow_zone, 280, snow},
    {room_dw_snow_zone, 320, snow_again},
    {room_dw_snow_zone, always, snow_last},
    {room_dw_b3bs_jail1, always, jail},
    {room_dw_teevie_chef, always, chef},
};

constexpr int vezuroror = 54;  // a type of enemy
constexpr int scared_crowd = 5;

const Talk& thought_at_the_concert() {
    const double freed = global::flag[flag_band_freed];
    if (freed > 0 && freed < 20 && global::flag[flag_recruits + vezuroror] != -1) return concert;
    return scr_ch3_violencecheck() < scared_crowd ? concert_without_band : concert_without_anybody;
}

const Talk* thought_in_town(bool first_time) {
    if (global::plot < 200) return first_time ? &town : nullptr;
    if (global::flag[flag_neon_remembered] != 0) return &town_grown;
    global::flag[flag_neon_remembered] = 1;
    return &town_after_neon;
}

const Talk* thought_here(bool first_time) {
    const Room here = world::room();
    for (const auto& it : thoughts)
        if (it.room == here && global::plot < it.before) return &it.thought;
    if (here == room_dw_teevie_rhythm) return &thought_at_the_concert();

    const Talk* in_town = here == room_dw_castle_town ? thought_in_town(first_time) : nullptr;
    const int phase = scr_sideb_get_phase();
    if (phase == 4 && here == room_dw_castle_town) return &town_on_the_other_route;
    if (phase == 2 && scr_havechar(who::zideza)) return &with_zideza;
    return phase > 0 ? nullptr : in_town;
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

    void addressed() override {
        global::msc = 0;
        global::interact = 1;
        const Talk* thought = thought_here(talked == 0);
        mydialoguer = thought ? say(*thought) : nullptr;
        myinteract = 3;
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
