// The box in which people talk. It opens away from the player, makes writer and portrait, and goes with its writer.
//
//     msgsetloc(0, "* It's locked./%", "gate_locked");
//     d_make();                                          see text/talk.hpp for the shorter way
#pragma once

#include "engine/object.hpp"
#include "text/box_frame.hpp"

struct obj_writer;
struct obj_face;

// What a choice must know of the box that it stands in. When the player has answered, it begins anew.
struct obj_textbox : Object<obj_textbox> {
    Ref<obj_writer> writer;
    bool on_board = false;  // it looks like the television's games
    virtual bool at_top() const { return false; }
    virtual void begin() {}  // to say what stands in the message list
};

struct obj_dialoguer : Object<obj_dialoguer, obj_textbox>, BoxFrame {
    // --- To be set in the frame in which it is made, with the frame's place and size --------------------------------------
    int free = 0;    // 1: once it is gone, the player is free
    int zurasu = 1;  // 0: what is said stays where it is in the room when the view moves
    int stay = 0;    // frames in which an empty frame remains
    int skippable = 1;
    int jpspecial = 0;
    bool drawbox = true;

    int active = 0;  // 1 once it is open
    Ref<obj_face> myface;
    double f = 1;
    FIELDS(side, boxheight, boxwidth, xoff, yoff, free, zurasu, stay, skippable, drawbox, active)

    void create() override;
    void alarm0() override { begin(); }
    void begin() override;
    void draw() override;
    void destroyed() override;
    bool at_top() const override { return side == box_at::top; }

private:
    draw::Point text_place() const;
    void keep_text_in_frame();
    void show_message_number() const;  // debugging
    int message = 0;
};

Ref<obj_dialoguer> d_make();
bool d_ex();
void k_d(int frames = 0);  // closes all boxes and texts at once; empty frames remain for so long

// --- How far the talk is ---------------------------------------------------------------------------------------------------

std::optional<int> scr_getmsgno_d();  // the message that the box shows; none without a box
bool scr_msgno_end(int message = 0);  // has it been typed?
