// Nearly everybody who stands in a room. Their words lie in scenes/PLACE/talks.cpp (overworld/answers/says.hpp), their pictures in
// the room itself, or in a table for those whom a scene only gives a tag:
//
//     const People jail{room_dw_b3bs_jail1, {{spr_npc_zezeruv, "jailzezeruv"}, {spr_shadowman_sax_a, "vezuroror"}}};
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
    int talked = 0;           // talks that opened a box
    double remanimspeed = 0;  // pictures a frame while it talks
    int depthcancel = 0;      // 1: its depth isn't that of its feet
    int jpspecial = 0;        // 1: Japanese letters come from the large font
    Type* own_box = nullptr;  // an obj_textbox in place of the usual one; then its picture stands still
    FIELDS(normalanim, talked, remanimspeed, depthcancel, jpspecial)

    obj_npc_room();
    void create() override;
    void begin_step() override;
    void alarm11() override;  // once set, smoke rises from it for ever
    void addressed() override;
    void draw() override;

private:
    void animate();
    bool is_dressed = false;
};

// Who never stands still, talking or not. Whoever places it sets its pace.
struct obj_npc_room_animated : Object<obj_npc_room_animated, obj_interactablesolid> {
    int talked = 0;       // every talk counts
    int depthcancel = 0;  // as above
    FIELDS(talked, depthcancel)

    obj_npc_room_animated();
    void create() override;
    void addressed() override;
};

// Whom a scene adds to a room.
Ref<obj_npc_room> somebody(double x, double y, const char* tag, Sprite looks = {});
Ref<obj_npc_room_animated> somebody_moving(double x, double y, const char* tag, Sprite looks, double pace);

int talks_with(Sprite figure);  // how often this one has been talked to, for questions that greet only once

// How they look in a room, unless the room or a scene has given them a picture. Of the rows that fit, the last one counts.
struct People {
    static constexpr double anywhere = std::numeric_limits<double>::infinity();
    struct Look {
        Sprite sprite;
        std::string_view tag = {};  // none: whoever stands between these
        double left = -anywhere, right = anywhere, top = -anywhere, bottom = anywhere;
    };
    using Also = void (*)(obj_npc_room&);  // whatever else has to be done, in its first frame

    People(Room, std::initializer_list<Look>, Also = nullptr);
};
