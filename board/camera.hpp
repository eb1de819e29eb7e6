// The board's camera. It never moves the view: it moves the board, by a screen at a time.
//
//     scr_quickwarp(896, 64, 960, 160);              to that screen; the pieces stand there (both on the map)
//     the<obj_board_camera>()->shift = Shift::right;  to the next screen, while the camera is idle
//
// Every move ends with a free player: a scene that begins on arrival takes him anew.
#pragma once

#include "board/board_object.hpp"

enum class Shift { none, right, left, up, down, warp };

struct obj_board_camera : Object<obj_board_camera> {
    // --- What others ask of it -----------------------------------------------------------------------------------------
    Shift shift = Shift::none;        // the move that is wanted, and then under way
    double warpx = 0, warpy = 0;      // the screen's corner on the map
    double playerX = 0, playerY = 0;  // where the pieces arrive, on the map
    bool instawarp = false;           // without black, within one step
    Room instawarproomgoto;           // and then to this room's screen at camsavex, camsavey
    double camsavex = 0, camsavey = 0;

    // --- How far it is ---------------------------------------------------------------------------------------------------
    enum { idle = 0, scrolls = 1, closes = 10, opens = 11, has_looped = 99 };
    int con = idle;
    bool active = false;  // a move was under way when its step began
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
    void hand_back();
    void change_room();
    bool told_first_screen = false;
};

// True while nothing scrolls or warps; screens and enemies act only then.
bool board_idle();

// In place of the room's first screen; asked for while the room is made.
void begin_on_screen(double screen_x, double screen_y);

// Who warps to another board stands there where he stood on the television. 0, 0: he wasn't there.
draw::Point place_from_last_board(std::string_view name);
void forget_last_board();

void scr_quickwarp(double screen_x, double screen_y, double piece_x, double piece_y);
// At once. With a side, "left" or "right", the pieces keep their height on the screen, with "up" or "down" their column. With a room, on to that one.
void scr_board_instawarp(double screen_x, double screen_y, double piece_x, double piece_y, std::string_view side = "none", Room = {});
