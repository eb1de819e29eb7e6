// Most of the NPCs. Their words are in the files of their place, scenes/PLACE (overworld/answers/says.hpp), their pictures in the room itself,
// or, if a scene only sets their tag, in a table:
//
//     const NpcPictures jail{room_dw_b3bs_jail1, {{spr_npc_zezeruv, "jailzezeruv"}, {spr_shadowman_sax_a, "vezuroror"}}};
#pragma once

#include <limits>

#include "overworld/answers/interactable.hpp"

struct obj_npc_room : Object<obj_npc_room, obj_interactablesolid> {
    enum Moves {
        mouth = 1,   // moves while letters appear
        whole_talk,  // from the first line to the last
        always,      // from its first talk on; slower while letters appear
        never,
        second_pose,        // picture 1 during the talk
        second_pose_typing  // picture 1 while letters appear
    };
    int normalanim = mouth;
    int talked = 0;           // number of talks for which it has opened the text box
    double remanimspeed = 0;  // pictures per frame while it talks
    int depthcancel = 0;      // 1: its depth doesn't depend on its feet
    int jpspecial = 0;        // 1: Japanese letters come from the large font
    Type* own_box = nullptr;  // type of an obj_textbox instead of the usual one; then its picture stands still
    FIELDS(normalanim, talked, remanimspeed, depthcancel, jpspecial)

    obj_npc_room();
    void create() override;
    void begin_step() override;
    void alarm11() override;  // smoke: once the alarm is set, it never ends
    void addressed() override;
    void draw() override;

private:
    void animate();
    bool is_dressed = false;
};

// An NPC whose picture always moves. Its creator sets the speed.
struct obj_npc_room_animated : Object<obj_npc_room_animated, obj_interactablesolid> {
    int talked = 0;       // number of talks, even without a box
    int depthcancel = 0;  // 1: its depth doesn't depend on its feet
    FIELDS(talked, depthcancel)

    obj_npc_room_animated();
    void create() override;
    void addressed() override;
};

// For scenes.
Ref<obj_npc_room> add_npc(double x, double y, const char* tag, Sprite looks = {});
Ref<obj_npc_room_animated> add_moving_npc(double x, double y, const char* tag, Sprite looks, double pace);

int talks_with(Sprite figure);  // number of talks with all NPCs of this picture, for questions whose greeting comes only once

// The pictures of NPCs in a room, unless the room or a scene sets them. Of the rows that fit, the last one counts.
struct NpcPictures {
    static constexpr double anywhere = std::numeric_limits<double>::infinity();
    struct Look {
        Sprite sprite;
        std::string_view tag = {};  // empty: any NPC within the bounds below
        double left = -anywhere, right = anywhere, top = -anywhere, bottom = anywhere;
    };
    using ExtraSetup = void (*)(obj_npc_room&);  // called in the NPC's first frame

    NpcPictures(Room, std::initializer_list<Look>, ExtraSetup = nullptr);
};
