// A figure on a board that has something to say. The map gives it a name; its looks and words are declared beside its screen's event:
//
//     const Talk keys = {"b1_1c", {"THERE ARE FOUR KEYS IN ALL^1, THOUGH YOU JUST NEED THREE."}};
//     const BoardSays lost_toy{"1C", spr_board_npc_zezeruv, [](obj_board_npc& it) -> Reply { return it.read ? later : keys; }};
//
//     n dunes obj_board_npc extflag=1C
//
// `return nothing;`: no box, and the player can walk on. `return scene;`: a scene has begun, which frees the player.
#pragma once

#include <optional>

#include "board/board_object.hpp"
#include "flags/flag.hpp"
#include "text/box_frame.hpp"
#include "text/reply.hpp"

struct obj_board_npc : Object<obj_board_npc, obj_board_interactable_solid> {
    int read = 0;  // number of talks
    int textside = box_at::away_from_player;
    bool animate = true;  // its second picture is shown once it talks
    Sprite pose;          // for photos; empty: the one that belongs to its looks
    FIELDS(read, textside, animate, pose)

    obj_board_npc();
    void create() override { take_shape(); }
    void take_shape();  // again, after a story has changed its name
    void step() override;
    void addressed() override;
    void draw() override { draw_self_board(*this); }
    void photographed() override;  // strikes its pose, if it has one
    void struck(int swordlv) override;

private:
    int buffer = 0;
};

struct BoardSays {
    using Choose = Reply (*)(obj_board_npc&);
    BoardSays(const char* who, Sprite looks, Choose, std::optional<Flag> gone_with = {});  // the figure is destroyed once that flag is 1
};
