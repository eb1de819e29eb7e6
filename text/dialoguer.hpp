// The box in which people talk. It opens away from the player, makes writer and portrait, and goes with its writer.
#pragma once

#include "engine/object.hpp"

struct obj_writer;
struct obj_face;

struct obj_dialoguer : Object<obj_dialoguer> {
    // --- To be set in the frame in which it is made ----------------------------------------------------------------------
    int side = 1;          // 1 bottom of the screen, 0 top
    double boxheight = 3;  // lines
    double boxwidth = -1;  // pixels; -1: the whole screen's width
    double xoff = 0, yoff = 0;
    int free = 0;          // 1: the player is free once it is gone
    int zurasu = 1;        // 1: text and portrait stay on the screen when the view moves
    int stay = 0;          // frames in which an empty box remains
    int skippable = 1;
    int jpspecial = 0;
    bool drawbox = true;

    // --- What others look at ----------------------------------------------------------------------------------------------
    int active = 0;  // 1 once it is open
    Ref<obj_writer> writer;
    Ref<obj_face> myface;
    int zurasucon = 0;
    double remwriterx = 0, remwritery = 0, remfacex = 0, remfacey = 0;  // places on the screen
    double f = 1;
    FIELDS(side, boxheight, boxwidth, xoff, yoff, free, zurasu, stay, skippable, drawbox, active, zurasucon)

    void create() override;
    void alarm0() override { user0(); }
    void user0() override;  // opens; a choice fires it again for the answer
    void end_step() override;
    void draw() override;
    void destroyed() override;

private:
    void remember_places();
    void stay_on_screen();
    int cur_jewel = 0;
};

Ref<obj_dialoguer> d_make();
bool d_ex();
void k_d(int frames = 0);  // closes all boxes and texts at once
std::optional<int> scr_getmsgno();
std::optional<int> scr_getmsgno_d();
bool scr_msgno_end(int message = 0);  // has it been typed?
void scr_writetext(int msc, std::string_view text, int face, int style);
