// An NPC that turns to the player to talk, and back again afterwards. Its words (overworld/answers/says.hpp), its pictures and its direction are in
// the files of its place, scenes/PLACE:
//
//     const FacingNpcPictures viduru{room_vidurualley, "", facing::left,
//                                    {spr_viduru_talk_down, spr_viduru_talk_right, spr_viduru_talk_up, spr_viduru_talk_left}};
#pragma once

#include "overworld/answers/interactable.hpp"

struct obj_npc_facing : Object<obj_npc_facing, obj_interactablesolid>, TalkSprites {
    int dfacing = 0;  // its direction while it doesn't talk
    int talked = 0;
    int normalanim = 1;       // 1: it moves only while letters appear
    double remanimspeed = 0;  // pictures per frame while it talks
    int fun = 0;              // 1: a scene chooses the picture
    FIELDS(dfacing, talked, normalanim, remanimspeed, fun)

    obj_npc_facing();
    void create() override;
    void begin_step() override;
    void addressed() override;

private:
    void dress();
    bool is_dressed = false;
};

// Sets the pictures and the direction of the NPCs in a room that have this tag; "": of all others.
struct FacingNpcPictures {
    FacingNpcPictures(Room, std::string_view tag, int usual_facing, const TalkSprites&);
};
