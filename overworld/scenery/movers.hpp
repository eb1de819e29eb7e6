// Moves figures that don't walk by themselves: they glide, jump, ride along. All of it ends quietly with the figure.
//
//     scr_move_to_point_over_time(gate, 300, 80, 20);   is exactly there 20 frames from now
//     scr_jump_to_point(actor, 420, 260, 10, 15);       and so does a jump land
//
// destroy_all<obj_move_to_point>() stops every glide where it is.
#pragma once

#include "engine/object.hpp"

struct obj_move_to_point : Object<obj_move_to_point> {
    Ref<> target;
    double startx = 0, starty = 0, movex = 0, movey = 0;
    double movemax = 1;  // frames; 2.5 arrive in the third
    int movetimer = 0;
    int charmarker = 0;  // 1 the player, 2 a follower: it walks there instead of gliding
    FIELDS(target, movex, movey, movemax, movetimer, charmarker)

    void step() override;
};
Ref<obj_move_to_point> scr_move_to_point_over_time(Ref<>, double x, double y, double frames);

void scr_rememberxy(Ref<>);
void scr_move_to_rememberxy(Ref<>, int frames);

// Jumps as high as `jumpspeed` throws it; a jump of 20 frames at speed 20 rises by 100 pixels. What the figure wears
// changes in the air like anywhere else.
struct obj_jump_to_point : Object<obj_jump_to_point> {
    Ref<> target;
    double startx = 0, starty = 0, endx = 0, endy = 0;
    double jumpspeed = 0;
    int jumptime = 1, jumptimer = 0;
    Sprite landsprite;
    double above_ground = 0;
    FIELDS(target, startx, starty, endx, endy, jumpspeed, jumptime, jumptimer, landsprite, above_ground)

    void step() override;
};
Ref<obj_jump_to_point> scr_jump_to_point(Ref<>, double x, double y, double jumpspeed, int frames);
Ref<obj_jump_to_point> scr_jump_to_point_sprite(Ref<>, double x, double y, double jumpspeed, int frames, Sprite in_air, Sprite landed);
void scr_jump_in_place(Ref<>, double jumpspeed, int frames);
double height_of_jump(Ref<>);  // above the ground, now; for who sets its own depth by its feet

// Plays the figure's pictures from the first to the last and stays there. A last one equal to the first means all of them.
struct obj_animator : Object<obj_animator> {
    Ref<> target;
    double initframe = 0, endframe = 0, fake_image_speed = 0;
    int delay = 0;  // frames before it begins
    Sprite worn;    // meanwhile, whatever else the figure puts on; none: what it wears
    FIELDS(target, initframe, endframe, fake_image_speed, delay)

    void step() override;
};
Ref<obj_animator> scr_animate(Ref<>, double first, double last, double pictures_a_frame);
void scr_anim(Ref<>, Sprite, double pictures_a_frame);  // another picture, once through
void scr_halt(Ref<>);                                   // stands still on its first picture

// Rides along on another, drawn behind it by `relative_depth`, or in front when that is negative.
void scr_stickto(Ref<> rider, Ref<> on, double relative_depth);
void scr_stickto_stop(Ref<> rider);

// Keeps it on whole steps of so many pixels, to the right or below (1), to the left or above (-1), or wherever it is nearer (0).
struct obj_move_precise : Object<obj_move_precise> {
    Ref<> target;
    int type = 1, xOrientation = 0, yOrientation = 0;
    FIELDS(type, xOrientation, yOrientation)

    void align() const;
    void end_step() override { align(); }
};
Ref<obj_move_precise> scr_move_precise(Ref<>, int step, int to_x = 0, int to_y = 0);
