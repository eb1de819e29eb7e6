// Short effects on a board.
#pragma once

#include "board/board_object.hpp"
#include "board/layers.hpp"

// A copy of its caller's picture that stays in place and flickers until it is destroyed.
struct obj_board_afterimage : Object<obj_board_afterimage, obj_board_parent> {
    int length = 30;  // frames
    int type = 0;     // 0: flickers, any other: steady
    int flickerrate = 2;
    int timer = 0;
    FIELDS(length, type, flickerrate, timer)
    void step() override;

private:
    double full_alpha = 1;
};
Ref<obj_board_afterimage> scr_board_afterimage(Ref<> caller, int type = 0, int length = 30, int flickerrate = 2);

struct obj_board_smokepuff : Object<obj_board_smokepuff, obj_board_parent> {
    obj_board_smokepuff();
    void create() override;
};
void board_puff(double x, double y, Colour = rgb(201, 201, 201));

// The burst of a destroyed thing, one cell large.
struct obj_board_breakpoof : Object<obj_board_breakpoof, obj_board_parent> {
    int ignoredepth = 0;
    bool flip = false;
    FIELDS(ignoredepth)

    obj_board_breakpoof();
    void create() override;
    void step() override;
    void draw() override;
    void animation_end() override { destroy(); }
};

// Shows a sign that hops up. It replaces an earlier sign with the same picture.
Ref<obj_board_marker> board_sign(Ref<> caller, double x, double y, Sprite, int lifetime = 20);
void scr_board_blcon(Ref<> caller, double x, double y, Sprite);  // a board_sign() with the sound of a refusal

struct obj_board_crytear : Object<obj_board_crytear, obj_board_parent> {};

void scr_board_flash();  // lights up the television's picture
void scr_board_photosparkle(Ref<> photographed, Ref<> frame, int lifetime = 8);

// Four sparkles circle a place, and close in on it.
struct obj_board_perfumefountainphotoeffect : Object<obj_board_perfumefountainphotoeffect> {
    double mydist = 32;  // pixels from the place
    FIELDS(mydist)

    obj_board_perfumefountainphotoeffect() { depth = layer::board_shots - 10; }
    void create() override;
    void draw() override;
    void clean_up() override;

private:
    int timer = 0;
    Sound song;
};

// A ring of stars that closes around a place.
struct obj_board_startransition : Object<obj_board_startransition> {
    double targx = 0, targy = 0;
    int starcount = 6, transitiontime = 20;
    double distance = 120;
    bool randim = false;  // each star changes its picture
    FIELDS(targx, targy, starcount, transitiontime, distance, randim)

    obj_board_startransition() { depth = layer::board_front, frame_speed = 0; }
    void draw() override;

private:
    int drawn = 0;
};

// A black screen that opens bar by bar, from the top.
struct obj_board_squaretransition : Object<obj_board_squaretransition> {
    bool completed = false;
    FIELDS(completed)

    obj_board_squaretransition() { depth = layer::board_front + 1; }
    void draw() override;

private:
    int timer = 0;
};

// Makes a figure jump in an arc, as over a ditch.
Ref<> scr_jump_to_point_board(Ref<> jumper, double x, double y, double jump_speed, int frames);
