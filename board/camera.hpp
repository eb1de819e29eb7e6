// The board's camera. It never moves the view, but the board: it scrolls to the next screen, or warps to any other one.
//
//     scr_quickwarp(896, 64, 960, 160);              to that screen; the pieces stand there (both on the map)
//     the<obj_board_camera>()->shift = Shift::right;  to the next screen, while the camera is idle
//
// Every move ends by freeing the player: a scene that begins on arrival has to hold the player again.
#pragma once

#include "board/board_object.hpp"

enum class Shift { none, right, left, up, down, warp };

struct obj_board_camera : Object<obj_board_camera> {
    // --- Requests ------------------------------------------------------------------------------------------------------
    Shift shift = Shift::none;        // the requested move, then the current one
    double warpx = 0, warpy = 0;      // the screen's corner on the map
    double playerX = 0, playerY = 0;  // where the pieces arrive, on the map
    bool instawarp = false;           // within one step, without fading to black
    Room instawarproomgoto;           // goes on to this room, to its screen at camsavex, camsavey
    double camsavex = 0, camsavey = 0;

    // --- Progress --------------------------------------------------------------------------------------------------------
    enum { idle = 0, scrolls = 1, closes = 10, opens = 11, has_looped = 99 };
    int con = idle;
    bool active = false;  // true during a move, from its first step to its last
    int moving = 0;       // pixels scrolled
    int timer = 0;
    FIELDS(shift, warpx, warpy, playerX, playerY, instawarp, con, active, moving, timer)

    bool is_idle() const { return con == idle && shift == Shift::none; }
    void create() override;
    void step() override;
    void draw() override {}

private:
    void leave_screen();
    void wake_next_screen();
    void scroll();
    void warp();
    void show_target();
    void arrive();
    void end_move();
    void change_room();
    bool told_first_screen = false;
};

// True while nothing scrolls or warps; screens and enemies act only then.
bool board_idle();

// Replaces the room's first screen. Has to be called while the room is created.
void begin_on_screen(double screen_x, double screen_y);

// Returns the place on the television at which a piece arrives by a warp from another room's board. 0, 0: the piece wasn't there.
draw::Point place_from_last_board(std::string_view name);
void forget_last_board();

void scr_quickwarp(double screen_x, double screen_y, double piece_x, double piece_y);
// Warps within one step. With the side "left" or "right" the pieces keep their height on the screen, with "up" or "down" their
// column. With a room, it goes on to that room.
void scr_board_instawarp(double screen_x, double screen_y, double piece_x, double piece_y, std::string_view side = "none", Room = {});
