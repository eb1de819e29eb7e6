// The dialogue box. It opens away from the player, makes the writer and the portrait, and closes with its writer.
//
//     msgsetloc(0, "* It's locked./%", "gate_locked");
//     d_make();                                          see text/talk.hpp for the shorter way
#pragma once

#include "engine/object.hpp"
#include "text/box_frame.hpp"

struct obj_writer;
struct obj_face;

// The part of a dialogue box that a choice needs. After an answer, begin() is called again.
struct obj_textbox : Object<obj_textbox> {
    Ref<obj_writer> writer;
    bool on_board = false;  // in the style of the television's games
    virtual bool at_top() const { return false; }
    virtual void begin() {}  // starts to show the message list
};

struct obj_dialoguer : Object<obj_dialoguer, obj_textbox>, BoxFrame {
    // --- To be set in the frame in which it is made, with the frame's place and size --------------------------------------
    int free = 0;    // 1: frees the player when it closes
    int zurasu = 1;  // 0: the text keeps its place in the room when the view moves
    int stay = 0;    // frames for which an empty box remains
    int skippable = 1;
    int jpspecial = 0;
    bool drawbox = true;

    int active = 0;  // 1 once it is open
    Ref<obj_face> myface;
    double f = 1;
    FIELDS(side, boxheight, boxwidth, xoff, yoff, free, zurasu, stay, skippable, drawbox, active)

    void create() override;
    void keep_clear_of(const Instance& figure);  // chooses the side where the figure isn't covered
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
void k_d(int frames = 0);  // closes all boxes and texts at once; empty boxes remain for that long

// --- Progress of a talk ----------------------------------------------------------------------------------------------------

std::optional<int> scr_getmsgno_d();  // the message that the box shows; none without a box
bool scr_msgno_end(int message = 0);  // whether it is typed completely
