// The dark room at night: Rova alone before the television, and its picture is all the light there is. In place of the show's couch it stands in each
// board's room of the night, by a line in its .board file, and its .rules say the rest:
//
//     room obj_gameshow_swordroute                     in room_board_1_sword.board
//
//     has swords=1                                     Rova plays alone, and a fall leads back to the console
//     has sword_level=5                                he brings his sword along
//     has sword_grows_at=10                            so many creatures make it a better one, the first time
//     has night_from=160                               the story has come at least so far
//     has glow=-1                                      the television's light is the last room's; a colour: that one; else it is dark
//     has dusk=1                                       the board's ground is darker than by day
//     has night_door=1                                 the room has a way out, for when the television is off
#pragma once

#include "engine/engine.hpp"

struct obj_mainchara;
struct obj_mainchara_board;
struct obj_marker;
struct obj_sprhighlight;

namespace global {
extern Colour swordscreencolor;  // the glow that goes along into the next room
extern int swordboardeath;       // 1: he fell on a board, and is on his way back to it
}  // namespace global

struct obj_gameshow_swordroute : Object<obj_gameshow_swordroute> {
    // --- The television's light ----------------------------------------------------------------------------------------------
    Colour screencolor = colour::black;
    double screenalpha = 0.5;
    void ease_glow(Colour, int frames);

    bool is_off = false;  // the glass is black

    // --- What else is seen -----------------------------------------------------------------------------------------------------
    bool drawui = true;                               // the display over the board
    bool drawshadow = true;                           // Rova, in its light
    double rovahadow = 1;                             // how dark he is
    Ref<obj_marker> gameconsole, tvframe, floor, bg;  // the old console, the television, the room
    FIELDS(screencolor, screenalpha, drawui, drawshadow, rovahadow)

    obj_gameshow_swordroute();
    void create() override;
    void room_start() override;
    void step() override;
    void draw() override;
    void room_end() override;

    void draw_status();  // by the board's controller: it lies under the same glass
    void flinch();       // he has seen something on the board: for a second nobody plays

private:
    void stage_rova();
    void stage_piece();
    void make_way_out();
    void draw_rova() const;

    Colour newcolor = colour::black;
    int colorchange = 0, colorchangetime = 5;  // frames that are left, and all of them
    Ref<obj_mainchara_board> lilrova;
    Ref<obj_sprhighlight> highlight;
};
