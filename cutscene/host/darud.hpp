// The show's host. Unlike other actors he doesn't walk: he takes one pose at a time, and is stretched and squeezed like rubber.
//
//     darud->preset = stance::grasping;   he grasps for something (host/presets.cpp)
//     darud->bounce = 1;    he stretches up and springs back, as at nearly every line that he says
#pragma once

#include "cutscene/actor.hpp"

// How he sways, see host/wobbles.cpp.
namespace wobble {
// clang-format off
enum State {
    in_pieces = -1, none = 0, lean = 1, flip = 3, pointing_cycle = 4, flip_slowly = 5, shiver = 6, sway = 7, lean_on = 8, lean_both_ways = 10,
    showing_cycle = 11, lean_forward = 12, cheering_cycle = 13, frightened = 14, freak_out = 16, shiver_back = 17,
    slump = 55, slump_on = 56,  // into the sad pose
};
// clang-format on
}  // namespace wobble

// Common presets; host/presets.cpp has all of them. `leaning` works with any sprite.
namespace stance {
enum {
    leaning = -2,
    unchanged = -1,
    at_rest = 0,
    laughing = 1,
    pointing_up = 2,
    listening = 3,
    laughing_hard = 4,
    pointing_about = 5,
    bowing = 6,
    sad = 7,
    trembling = 8,
    quivering = 9,
    frozen = 10,
    bowing_fast = 11,
    grasping = 12,
    grasping_wildly = 13,
    evil = 14,
    shivering = 15,
    leaning_both_ways = 16,
    dancing = 17,  // upright, with his cane
    pointing_wildly = 18,
    with_rose = 19,
    pointing_at_screen = 21,
    standing = 22,
    dancing_with_cabbage = 24,
    dancing_with_cane = 25,  // swaying
    slumped = 26,
    twirling = 30,
    presenting = 32,
    leaning_far = 33,
    cheering = 34,
    laughing_in_pieces = 35
};
}

struct obj_actor_darud : Object<obj_actor_darud, obj_actor> {
    enum Drawing { stretched, plain, laughing, with_rose };

    int preset = stance::at_rest;  // the pose to take at the next draw()
    int bounce = 0;                // 1 starts a bounce, 0: none
    bool scaled_bounce = false;    // true: the bounce keeps his current scale, false: it returns to the usual scale
    bool reversal = false;         // mirrored

    int drawtype = stretched;
    int wobblestate = wobble::none;
    double wobbletime = 4;  // siner / wobbletime is the phase in radians
    double wobbleamt = 40;  // pixels; for wobble::freak_out: frames of the sprite
    double siner = 0, speedscale = 1;
    double animchangetimer = 0, changespeed = 20;  // frames, for the poses that follow each other automatically
    int pointcon = 0;
    double stretch_x = 2, stretch_y = 2;  // scale of the stretched sprite only; 2: unchanged

    double shtimer = 0, rate = 2;  // for the laugh in three pieces
    int rosecon = 0, rosetimer = 0;
    Sprite rosedarudsprite;

    Ref<> enemy_in_battle;     // in a battle: the enemy that he is drawn for. He takes its depth, and only shakes sideways
    bool points_once = false;  // true: the cycle that points to both sides stops at the second side

    bool golden_mode = false;
    bool outline = false, dropshadow = false;
    double dropdist = 20;
    bool flash = false, mad = false;
    double flashsiner = 0;
    double darkenalpha = 0;                         // opacity of the black over him, which fades out
    int communication = 0, communicationtimer = 0;  // 1 starts the sparks of his antennas

    bool threepartmode = false;  // true: drawn in pieces, with his nose swinging after a hit
    int hitflash = 0;
    double nose_sintimer = 0, nose_magnitude = 0, nose_rotation = 0;

    std::array<draw::Point, 4> corners;  // of his last sprite: top left, top right, bottom right, bottom left
    bool was_drawn = false;
    FIELDS(preset, bounce, scaled_bounce, reversal, drawtype, wobblestate, wobbletime, wobbleamt, siner, speedscale, changespeed, stretch_x, stretch_y,
           golden_mode, outline, dropshadow, dropdist, flash, mad, darkenalpha, communication, threepartmode, hitflash)

    obj_actor_darud();
    void step() override;
    void draw() override;

protected:
    virtual bool draw_in_battle() { return false; }  // true: the override has drawn him (enemies/darud/fighter.hpp)

private:
    void find_depth() override;
    void bounce_on();
    void take_preset();
    void take_corners();
    void sway();
    void lean(double amount, double side, double right_edge = 1);
    struct Pose {
        Sprite picture;
        bool mirrored, other_size = false;
    };
    void change_pose(Sprite, bool mirrored);
    void cycle(const Pose (&)[4], int last);
    void pointing();
    void showing();
    void cheering();
    void tremble();
    void draw_stretched();
    void draw_plain();
    void draw_laughing();
    void draw_with_rose();
    void draw_pointing_in_pieces();
    void spark();

    double quad_frame = 0;          // for wobble::freak_out
    double size_x = 2, size_y = 2;  // scale that a bounce returns to
};

int add_host(Cast&, double x, double y);  // as an actor of the scene; returns his slot

// --- Copies: reflections, silhouettes, afterimages ---------------------------------------------------------------------

// A negative yscale flips the copy vertically, for a reflection in the floor.
void scr_copy_darud(Ref<obj_actor_darud> host, double x, double y);
void scr_copy_darud_ext(Ref<obj_actor_darud> host, double x, double y, double xscale, double yscale, double alpha, bool outline = true,
                        bool dropshadow = false);

struct obj_darud_marker : Object<obj_darud_marker> {
    std::array<draw::Point, 4> corners;  // relative to its position
    double stretch_x = 0, stretch_y = 0;
    bool outline = false, dropshadow = false;
    double dropdist = 0;
    int drawtype = 0;

    void draw() override;
};
struct obj_darud_afterimage : Object<obj_darud_afterimage, obj_darud_marker> {
    void step() override;
};
void scr_copy_darud_vars(Ref<obj_darud_marker> copy, Ref<obj_actor_darud> source);

// The host's sprite, stretched over four corners.
struct DarudQuad {
    Sprite sprite;
    double frame;
    std::array<draw::Point, 4> corners;

    void draw(double alpha = 1, double dx = 0, double dy = 0) const;
    void draw_solid(Colour, double alpha = 1, double dx = 0, double dy = 0) const;
    void draw_outline() const;
    void stretch(double x, double y, double by_x, double by_y);  // relative to a point; 2: unchanged
};
