// The show's host. Unlike other actors he doesn't walk: he takes one pose at a time, and is stretched and squeezed like rubber.
//
//     darud->preset = stance::grasping;   he grasps for something (host/presets.cpp)
//     darud->bounce = 1;    he jumps with his whole body, as at nearly every line he says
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

// Presets that scenes need again and again (host/presets.cpp has them all). `leaning` goes with any picture.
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
    frozen = 10,
    grasping = 12,
    shivering = 15,
    dancing = 17,
    pointing_wildly = 18,
    with_rose = 19,
    pointing_at_screen = 21,
    standing = 22,
    slumped = 26,
    presenting = 32,
    cheering = 34,
    laughing_in_pieces = 35
};
}

struct obj_actor_darud : Object<obj_actor_darud, obj_actor> {
    enum Drawing { stretched, plain, laughing, with_rose };

    int preset = stance::at_rest;  // to take with the next picture
    int bounce = 0;                // 1 starts one, 0 is over
    bool scaled_bounce = false;    // about the size he has now
    bool reversal = false;         // mirrored

    int drawtype = stretched;
    int wobblestate = wobble::none;
    double wobbletime = 4;  // siner / wobbletime are the radians
    double wobbleamt = 40;  // pixels
    double siner = 0, speedscale = 1;
    double animchangetimer = 0, changespeed = 20;  // of the poses that follow each other by themselves
    int pointcon = 0;
    double stretch_x = 2, stretch_y = 2;  // of the stretched picture only; 2 is as it is

    double shtimer = 0, rate = 2;  // of the laugh in three pieces
    int rosecon = 0, rosetimer = 0;
    Sprite rosedarudsprite;

    Ref<> fights_as;           // in a battle: the enemy whose picture he is. He keeps its depth, and only shakes sideways
    bool points_once = false;  // in the cycle that points to both sides: he stays with the second one

    bool golden_mode = false;
    bool outline = false, dropshadow = false;
    double dropdist = 20;
    bool flash = false, mad = false;
    double flashsiner = 0;
    double darkenalpha = 0;                         // he comes out of the dark
    int communication = 0, communicationtimer = 0;  // 1 starts the sparks of his antennas

    bool threepartmode = false;  // a hit has set his nose swinging
    int hitflash = 0;
    double nose_sintimer = 0, nose_magnitude = 0, nose_rotation = 0;

    std::array<draw::Point, 4> corners;  // of his last picture: top left, top right, bottom right, bottom left
    bool was_drawn = false;
    FIELDS(preset, bounce, scaled_bounce, reversal, drawtype, wobblestate, wobbletime, wobbleamt, siner, speedscale, changespeed, stretch_x, stretch_y,
           golden_mode, outline, dropshadow, dropdist, flash, mad, darkenalpha, communication, threepartmode, hitflash)

    obj_actor_darud();
    void step() override;
    void draw() override;

protected:
    virtual bool draw_in_battle() { return false; }  // true: that was all of him (enemies/darud/fighter.hpp)

private:
    void take_depth();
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

    double quad_frame = 0;          // the freak-out's
    double size_x = 2, size_y = 2;  // before a bounce about the present size
};

int add_host(Cast&, double x, double y);  // as an actor of the scene; returns his slot

// --- Copies: reflections, silhouettes, what stays behind ---------------------------------------------------------------

// A negative height scale turns the copy over, as in a floor.
void scr_copy_darud(Ref<obj_actor_darud> host, double x, double y);
void scr_copy_darud_ext(Ref<obj_actor_darud> host, double x, double y, double xscale, double yscale, double alpha, bool outline = true,
                        bool dropshadow = false);

struct obj_darud_marker : Object<obj_darud_marker> {
    std::array<draw::Point, 4> corners;  // from its place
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

// His picture over four corners, as he draws himself.
struct DarudQuad {
    Sprite sprite;
    double frame;
    std::array<draw::Point, 4> corners;

    void draw(double alpha = 1, double dx = 0, double dy = 0) const;
    void draw_solid(Colour, double alpha = 1, double dx = 0, double dy = 0) const;
    void draw_outline() const;
    void stretch(double x, double y, double by_x, double by_y);  // about a point; 2 leaves it as it is
};
