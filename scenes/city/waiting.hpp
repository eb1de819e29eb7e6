// Scenes of the journey to the neon city that wait for an answer. They aren't played any more, but questions still refer to these types.
#pragma once

#include "scenes/waiting.hpp"

struct obj_city_scene : Object<obj_city_scene> {
    int con = 0;  // step that the answer has set
    FIELDS(con)
};

// --- In the castle, and on the way to the city ---------------------------------------------------------------------------------
struct obj_ch2_scene11a : Object<obj_ch2_scene11a, obj_city_scene> {};        // Dazaze makes an offer
struct obj_ch2_scene12 : Object<obj_ch2_scene12, obj_city_scene> {};          // a fork in the path
struct obj_ch2_scene21_loop : Object<obj_ch2_scene21_loop, obj_city_scene> {  // a ride through a tunnel
    int photocon = 0;                                                         // the pose at its end, from 1 on
    FIELDS(photocon)
};
struct obj_ch2_scene23a : Object<obj_ch2_scene23a, obj_city_scene> {};          // Duzazi thinks of Daroz
struct obj_ch2_scene23b : Object<obj_ch2_scene23b, obj_city_scene> {};          // Daroz tries small talk
struct obj_ch2_scene23c : Object<obj_ch2_scene23c, obj_city_scene> {};          // Daroz doesn't know what to say
struct obj_ch2_sceneex2_mus : Object<obj_ch2_sceneex2_mus, obj_city_scene> {};  // 10: the disk is in the machine
struct obj_ch2_sceneex3 : Object<obj_ch2_sceneex3, obj_city_scene> {};          // in the cold behind the machine

// --- In the city ---------------------------------------------------------------------------------------------------------------------
struct obj_ch2_city01 : Object<obj_ch2_city01, obj_city_scene> {};
struct obj_ch2_city07 : Object<obj_ch2_city07, obj_city_scene> {};
struct obj_ch2_city_dazaze : Object<obj_ch2_city_dazaze, obj_city_scene> {};
struct obj_ch2_room_vedirur_shop_exterior : Object<obj_ch2_room_vedirur_shop_exterior, obj_city_scene> {};
struct obj_mazecheese : Object<obj_mazecheese, obj_city_scene> {};
struct obj_npc_musical_door : Object<obj_npc_musical_door, obj_city_scene> {};    // 1: Rova has ordered four hundred bagels
struct obj_npc_vozovamanager : Object<obj_npc_vozovamanager, obj_city_scene> {};  // 1: her questions are over

// --- Where everything freezes --------------------------------------------------------------------------------------------------------------
struct obj_controller_dw_city_big_2 : Object<obj_controller_dw_city_big_2, obj_city_scene> {
    bool weird_prompt = false;  // Zideza doesn't want to ride
    FIELDS(weird_prompt)
};
struct obj_oddEvent_adseller_city_big_2 : Object<obj_oddEvent_adseller_city_big_2, obj_city_scene> {};
struct obj_weirdroute_sewerEntrance : Object<obj_weirdroute_sewerEntrance, obj_city_scene> {};
struct obj_mouseSpawnSwitch : Object<obj_mouseSpawnSwitch> {
    int backeddown = 0, introCon = 0;
    FIELDS(backeddown, introCon)
};
struct obj_controller_city_mice2 : Object<obj_controller_city_mice2> {
    int icon = 0, timer = 0;
    FIELDS(icon, timer)
};

// --- Home again -------------------------------------------------------------------------------------------------------------------------------
struct obj_ch2_scene30a : Object<obj_ch2_scene30a, obj_city_scene> {};  // Daroz doesn't want to go home
struct obj_ch2_scene31 : Object<obj_ch2_scene31, obj_city_scene> {};    // in the bathroom
struct obj_ch2_scene32 : Object<obj_ch2_scene32, obj_city_scene> {};    // Daroz stays overnight
