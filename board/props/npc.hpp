// Somebody on a board who has something to say. The map gives him a name, and his looks and words stand beside his screen's story:
//
//     const Talk keys = {"b1_1c", {"THERE ARE FOUR KEYS IN ALL^1, THOUGH YOU JUST NEED THREE."}};
//     const BoardSays lost_toy{"1C", spr_board_npc_zezeruv, [](obj_board_npc& it) -> Reply { return it.read ? later : keys; }};
//
//     n dunes obj_board_npc extflag=1C
//
// `return nothing;`: no box, and the player walks on. `return scene;`: a story has taken over, and frees the player.
#pragma once

#include <optional>

#include "board/board_object.hpp"
#include "flags/flag.hpp"
#include "text/box_frame.hpp"
#include "text/reply.hpp"

struct obj_board_npc : Object<obj_board_npc, obj_board_interactable_solid> {
    int read = 0;  // how often he has been talked to
    int textside = box_at::top;
    bool animate = true;  // his second picture, once he talks
    Sprite pose;          // for photos; empty: the one that belongs to his looks
    FIELDS(read, textside, animate, pose)

    obj_board_npc();
    void create() override { take_shape(); }
    void take_shape();  // again, when a story has given him another name
    void step() override;
    void addressed() override;
    void draw() override { draw_self_board(*this); }
    void photographed() override;  // he strikes his pose, if he has one
    void struck(int swordlv) override;

private:
    int buffer = 0;
};

struct BoardSays {
    using Choose = Reply (*)(obj_board_npc&);
    BoardSays(const char* who, Sprite looks, Choose, std::optional<Flag> gone_with = {});  // he is gone once that flag is 1
};
