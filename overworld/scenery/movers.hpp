// Moves figures: in a straight line, in a jump, or along with another figure. A movement ends if its figure is destroyed.
//
//     scr_move_to_point_over_time(gate, 300, 80, 20);   is exactly there 20 frames from now
//     scr_jump_to_point(actor, 420, 260, 10, 15);       lands exactly there 15 frames from now
//
// destroy_all<obj_move_to_point>() stops all straight movements.
#pragma once

#include "engine/object.hpp"

struct obj_move_to_point : Object<obj_move_to_point> {
    Ref<> target;
    double startx = 0, starty = 0, movex = 0, movey = 0;
    double movemax = 1;  // frames; with 2.5 it arrives in the third
    int movetimer = 0;
    int charmarker = 0;  // 1 the player, 2 a follower: shows the pictures for walking
    FIELDS(target, movex, movey, movemax, movetimer, charmarker)

    void step() override;
};
Ref<obj_move_to_point> scr_move_to_point_over_time(Ref<>, double x, double y, double frames);

void scr_rememberxy(Ref<>);
void scr_move_to_rememberxy(Ref<>, int frames);

// A jump. It leaves the ground at `jumpspeed`: a jump of 20 frames at speed 20 rises by 100 pixels. The figure's picture can change in the air.
struct obj_jump_to_point : Object<obj_jump_to_point> {
    Ref<> target;
    double startx = 0, starty = 0, endx = 0, endy = 0;
    double asidex = 0, asidey = 0;  // pixels from the figure's place to that of its picture in the air, which has the same centre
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
double height_of_jump(Ref<>);  // current height above the ground, for objects that set their own depth by their feet

// Plays the figure's pictures from `first` to `last` and stops there. If both are equal, it plays on to the sprite's last picture.
struct obj_animator : Object<obj_animator> {
    Ref<> target;
    double initframe = 0, endframe = 0, fake_image_speed = 0;
    int delay = 0;         // frames before it begins
    Sprite forced_sprite;  // sprite during the animation, even if the figure sets another one; none: the figure's own
    FIELDS(target, initframe, endframe, fake_image_speed, delay)

    void step() override;
};
Ref<obj_animator> scr_animate(Ref<>, double first, double last, double pictures_a_frame);
void scr_anim(Ref<>, Sprite, double pictures_a_frame);  // plays another sprite once
void scr_halt(Ref<>);                                   // stands still on its first picture

// Moves `rider` along with `on`. `relative_depth` is added to the depth of `on`; below 0, the rider is in front.
void scr_stickto(Ref<> rider, Ref<> on, double relative_depth);
void scr_stickto_stop(Ref<> rider);

// Keeps the target on a grid of `type` pixels: rounds to the right or down (1), to the left or up (-1), or to the nearest point (0).
struct obj_move_precise : Object<obj_move_precise> {
    Ref<> target;
    int type = 1, xOrientation = 0, yOrientation = 0;
    FIELDS(type, xOrientation, yOrientation)

    void align() const;
    void end_step() override { align(); }
};
Ref<obj_move_precise> scr_move_precise(Ref<>, int step, int to_x = 0, int to_y = 0);
