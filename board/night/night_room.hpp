// The dark room at night: Rova sits alone before the television, whose picture is the only light. In each of the night's rooms with a board it
// replaces the show's couch, by a line in the .board file. The .rules file sets the rest:
//
//     room obj_gameshow_swordroute                     in room_board_1_sword.board
//
//     has swords=1                                     Rova plays alone, and a fall leads back to the console
//     has sword_level=5                                Rova brings his sword along, at this level
//     has sword_grows_at=10                            creatures to beat for the sword's next level, the first time
//     has night_from=160                               moves the story on to at least this point
//     has glow=-1                                      the television keeps the last room's light; a colour: this one; else it is dark
//     has dusk=1                                       the board's ground is darker than by day
//     has night_door=1                                 the room has a way out, for when the television is off
#pragma once

#include "engine/engine.hpp"

struct obj_mainchara;
struct obj_mainchara_board;
struct obj_marker;
struct obj_sprhighlight;

namespace global {
extern Colour swordscreencolor;  // the television's light, kept for the next room
extern int swordboardeath;       // 1: Rova fell on a board, and is on his way back to it
}  // namespace global

struct obj_gameshow_swordroute : Object<obj_gameshow_swordroute> {
    // --- The television's light ----------------------------------------------------------------------------------------------
    Colour screencolor = colour::black;
    double screenalpha = 0.5;
    void ease_glow(Colour, int frames);

    bool is_off = false;  // the glass is black

    // --- What else is seen -----------------------------------------------------------------------------------------------------
    bool drawui = true;                               // the display over the board
    bool drawshadow = true;                           // Rova, in the television's light
    double rovahadow = 1;                             // how dark Rova is, 0 to 1
    Ref<obj_marker> gameconsole, tvframe, floor, bg;  // the old console, the television, the room
    FIELDS(screencolor, screenalpha, drawui, drawshadow, rovahadow)

    obj_gameshow_swordroute();
    void create() override;
    void room_start() override;
    void step() override;
    void draw() override;
    void room_end() override;

    void draw_status();  // called by the board's controller, because it is under the same glass
    void flinch();       // Rova is startled by something on the board: the player is held for a second

private:
    void stage_rova();
    void stage_piece();
    void make_way_out();
    void draw_rova() const;

    Colour newcolor = colour::black;
    int colorchange = 0, colorchangetime = 5;  // frames left of the change, and all of them
    Ref<obj_mainchara_board> lilrova;
    Ref<obj_sprhighlight> highlight;
};
