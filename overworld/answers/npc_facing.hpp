// Somebody who turns to the player to talk, and back again afterwards. Their words lie in scenes/PLACE like everybody's
// (overworld/answers/says.hpp); how they look and where they look stands in the place's people.cpp:
//
//     const Turns viduru{room_vidurualley, "", facing::left, {spr_viduru_idle_down, spr_viduru_idle_right, spr_viduru_idle_up, spr_viduru_idle_left}};
#pragma once

#include "overworld/answers/interactable.hpp"

struct obj_npc_facing : Object<obj_npc_facing, obj_interactablesolid>, TalkSprites {
    int dfacing = 0;  // how it stands while nobody talks to it
    int talked = 0;
    int normalanim = 1;       // 1: it moves only while letters appear
    double remanimspeed = 0;  // pictures a frame while it talks
    int fun = 0;              // 1: somebody else chooses the picture
    FIELDS(dfacing, talked, normalanim, remanimspeed, fun)

    obj_npc_facing();
    void create() override;
    void begin_step() override;
    void addressed() override;

private:
    void dress();
    bool is_dressed = false;
};

// How they look in a room: those with this tag, or without one all others.
struct Turns {
    Turns(Room, std::string_view tag, int rests, const TalkSprites&);
};
