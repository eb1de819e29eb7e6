/*
 * Animates and draws the host by rebuilding the four corners of his picture at each draw and
 * bending them before the sprite is laid over them. Requests arrive as fields such as preset,
 * bounce and communication, which draw() picks up and moves on to their next state. The order
 * inside draw() matters: scale and pose come first, then the corners, then the swaying that shifts
 * them, then one of four ways of drawing. Timers such as siner and rosetimer count draws, not
 * steps. Depth is settled separately in step().
 */
#include "cutscene/host/darud.hpp"

#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "gfx/markers.hpp"
#include "gfx/quads.hpp"
#include "gfx/shaders.hpp"
#include "gfx/shadows.hpp"
#include "gfx/sprites.hpp"
#include "pictures/host.hpp"
#include "pictures/palettes.hpp"
#include "sounds/impacts.hpp"

struct obj_tvturnoff_reroriz;

namespace {

constexpr double usual_size = 2, stance_width = 72;
constexpr int bounce_frames = 16;
constexpr double tilt_of_pieces = -0.2;  // how much of the nose's swing the body follows

// Expects a positive amount. Zero counts as positive, so a mirrored scale of -1.5 becomes -2 and a
// scale of 0 becomes 2.
double with_sign_of(double number, double amount) { return number < 0 ? -amount : amount; }

}  // namespace

obj_actor_darud::obj_actor_darud() {
    sprite = spr_darud_pose;
    name = "darud";
    xscale = yscale = usual_size;
}

int add_host(Cast& cast, double x, double y) {
    const int slot = cast.next_slot();
    scr_actor_setup(slot, make<obj_actor_darud>(x, y), "darud");
    return slot;
}

void obj_actor_darud::step() {
    if (auto_walk) {
        spin();
        count_down();
        if (auto_depth) find_depth();
        bob_and_shake();
    }
    // Comes last because it must win over the depth that find_depth() has just chosen.
    if (const Ref<> turning_off = the<obj_tvturnoff_reroriz>()) depth = turning_off->depth + 1;
}

void obj_actor_darud::find_depth() {
    if (!auto_walk) return;  // the scene has set it
    // The bottom edge of the scaled sprite decides the depth, not y itself. With a height of 100,
    // an origin at 80 and a scale of 2, that edge lies at y + 40.
    depth = layer::standing_at(y + (draw::sprite_height(sprite) - draw::sprite_yorigin(sprite)) * yscale) + depthbonus;
    if (enemy_in_battle) depth = enemy_in_battle->depth;
}

void obj_actor_darud::draw() {
    if (golden_mode) pal_swap_set(spr_darud_palette, 1);
    if (facing == "r") reversal = true;
    if (facing == "l") reversal = false;
    // A facing of "r" or "l" is used up as a single request. If it stayed, it would undo at each
    // draw the mirroring that presets and pose cycles write to reversal.
    facing = "d";
    siner += speedscale;
    // Runs before take_preset() and sway(), so a bounce that one of those requests starts at the
    // next draw.
    bounce_on();
    take_preset();
    take_corners();
    sway();
    // At a scale of 1 the shadow is 36 wide; at 2 and above it stays at 72.
    const double size = std::min(std::abs(xscale) / usual_size, 1.0);  // a leap at the camera enlarges him, but not the shadow below him in the air
    if (!dropshadow) draw_standing_shadow(x, stance_width * size, y, alpha);
    if (drawtype == stretched) draw_stretched();
    else if (drawtype == plain) draw_plain();
    else if (drawtype == laughing) draw_laughing();
    else draw_with_rose();
    spark();
    if (golden_mode) pal_swap_reset();
    was_drawn = true;
}

// Makes him narrow and tall, then returns to his scale with an elastic easing.
void obj_actor_darud::bounce_on() {
    if (bounce == 1) {
        // Without scaled_bounce only the sign of xscale survives, so a host at -1 ends at -2,
        // still mirrored. From a target of 2 he starts 1.5 wide and 2.5 tall.
        size_x = scaled_bounce ? xscale : with_sign_of(xscale, usual_size);
        size_y = scaled_bounce ? yscale : usual_size;
        xscale = size_x * 0.75;
        yscale = size_y * 1.25;
        scr_lerpvar(this, &Instance::xscale, xscale, size_x, bounce_frames, ease::elastic);
        scr_lerpvar(this, &Instance::yscale, yscale, size_y, bounce_frames, ease::elastic);
        bounce = 2;
    } else if (bounce > 1 && yscale <= size_y + (scaled_bounce ? 0.1 : 0.01)) {
        // The first time the easing brings the height down to the target, within the tolerance,
        // the bounce counts as over. Only yscale is set here; xscale is left to its own easing.
        yscale = size_y;
        bounce = 0;
    }
}

void obj_actor_darud::take_corners() {
    // Starting again from position, origin and scale keeps the shifts of earlier draws from adding
    // up. With x at 100, an origin of 30, a width of 60 and a scale of 2, left is 40 and right is
    // 160.
    const double left = x - draw::sprite_xorigin(sprite) * xscale, top = y - draw::sprite_yorigin(sprite) * yscale;
    const double right = left + draw::sprite_width(sprite) * xscale, bottom = top + draw::sprite_height(sprite) * yscale;
    corners = {{{left, top}, {right, top}, {right, bottom}, {left, bottom}}};
}

// --- Drawn over four corners ---------------------------------------------------------------------------------------------

void DarudQuad::draw(double alpha, double dx, double dy) const {
    const auto& [a, b, c, d] = corners;
    draw_sprite_pos_fixed(sprite, frame, a.x + dx, a.y + dy, b.x + dx, b.y + dy, c.x + dx, c.y + dy, d.x + dx, d.y + dy, alpha);
}
void DarudQuad::draw_solid(Colour colour, double alpha, double dx, double dy) const {
    const draw::Keep keep;
    draw::state().solid = true;
    draw::state().solid_colour = colour;
    draw(alpha, dx, dy);
}
void DarudQuad::draw_outline() const {
    // Four black copies, each 2 pixels off. They have to be drawn before the picture, which then
    // covers all but their rims.
    for (const auto& [dx, dy] : {draw::Point{-2, 0}, {0, -2}, {0, 2}, {2, 0}}) draw_solid(colour::black, 1, dx, dy);
}
void DarudQuad::stretch(double x, double y, double by_x, double by_y) {
    for (draw::Point& corner : corners) {
        // Divided by 2 because 2 stands for unchanged: with by_x at 3, a corner 30 pixels from x
        // moves to 45. A corner at the point itself stays put.
        corner.x = x + (corner.x - x) * by_x / 2;
        corner.y = y + (corner.y - y) * by_y / 2;
    }
}

void obj_actor_darud::draw_stretched() {
    // The freak-out shows quad_frame, which swings around frame, so frame itself keeps the middle
    // of the swing.
    DarudQuad quad{sprite, wobblestate == wobble::freak_out ? quad_frame : frame, corners};
    quad.stretch(x, y, stretch_x, stretch_y);
    for (draw::Point& corner : quad.corners) {
        // Added after the stretching, so the shaking keeps its size in pixels whatever stretch_x
        // and stretch_y are.
        corner.x += shakex;
        if (!enemy_in_battle) corner.y += shakey;
    }
    // Stores the stretched and shaken corners, so that the field describes what is really drawn.
    corners = quad.corners;
    if (outline) quad.draw_outline();
    if (dropshadow) quad.draw_solid(colour::black, 1, dropdist, dropdist);
    // The pieces replace only the picture. Outline, drop shadow and flash still use the quad of
    // the current sprite.
    if (!draw_in_battle()) threepartmode ? draw_pointing_in_pieces() : quad.draw();
    if (mad) {
        // Set again at each draw, so clearing flash has no effect while mad is true.
        flash = true;
        colour = colour::red;
    }
    if (flash) quad.draw_solid(colour, flash_alpha(++flashsiner));
}

void obj_actor_darud::draw_plain() {
    // Works from position and scale and ignores the corners, so neither swaying nor stretch_x and
    // stretch_y show here.
    const draw::Look look{xscale, yscale, angle, colour, alpha};
    if (dropshadow) draw::sprite(sprite, frame, x + dropdist, y + dropdist, {xscale, yscale, angle, colour::black, alpha});
    draw::sprite(sprite, frame, x, y, look);
    const draw::Keep keep;
    draw::state().solid = true;
    if (flash) {
        draw::state().solid_colour = colour;
        draw::sprite(sprite, frame, x, y, {xscale, yscale, angle, colour, flash_alpha(++flashsiner)});
    }
    if (darkenalpha > 0) {
        draw::state().solid_colour = colour::black;
        draw::sprite(sprite, frame, x, y, {xscale, yscale, angle, colour::black, darkenalpha});
        // Fades by 0.01 per draw, about 100 draws from full black, and only while he is drawn this
        // way.
        darkenalpha -= 0.01;
    }
}

// --- Drawn in pieces -------------------------------------------------------------------------------------------------------

void obj_actor_darud::draw_laughing() {
    // The phase in radians. At a rate of 2 one round takes about 12.6 draws; the arms circle by 4
    // pixels, mirrored to each other, while the body's height scale moves between 1.9 and 2.1.
    const double p = ++shtimer / rate;
    const double to_side = 4 * std::sin(p), down = 4 * std::cos(p);
    draw::sprite(spr_darud_laugh_pose_segmented_leftarm, 0, x + to_side + 6, y + down, {2, 2});
    draw::sprite(spr_darud_laugh_pose_segmented_body, 0, x, y, {2, 2 + 0.1 * std::sin(p)});
    draw::sprite(spr_darud_laugh_pose_segmented_rightarm, 0, x - to_side, y + down, {2, 2});
}

// He points up; his nose swings about its root until it has settled.
void obj_actor_darud::draw_pointing_in_pieces() {
    constexpr double height = 82, nose_distance = 86;
    const double tilt = tilt_of_pieces * nose_rotation;
    const draw::Look upright{2, 2}, tilted{2, 2, tilt};
    draw::sprite(spr_darud_point_top2, frame, x - 6, y - height, tilted);
    draw::sprite(spr_darud_point_pants, frame, x - 4, y - height, upright);
    draw::sprite(spr_darud_point_top, frame, x - 4, y - height, tilted);
    // The nose's root lies 86 pixels from the pivot along the tilted axis, so it stays attached to
    // the leaning body. At a nose_rotation of 10 the body tilts by -2 and the nose by -10.
    draw::sprite(spr_darud_point_up_nose, frame, x + 4 + x_towards(nose_distance, 90 + tilt), y - height + y_towards(nose_distance, 90 + tilt),
                 {2, 2, -nose_rotation});
    if (hitflash > 0) {
        const draw::Keep keep;
        draw::state().solid = true;
        draw::sprite(spr_darud_point_up_headonly, frame, x - 4, y - height, tilted);
        hitflash--;
    }
    // The swing decays by 15 percent per draw: 20 becomes 17, then 14.45, and about 3.9 after ten
    // draws. The new rotation is first seen at the next draw.
    nose_magnitude *= 0.85;
    nose_rotation = std::sin(++nose_sintimer / 4) * nose_magnitude;
    flashsiner++;
}

// He finds a rose and holds it out. If he is small, he grows.
void obj_actor_darud::draw_with_rose() {
    if (rosecon == 1) {
        rosetimer++;
        if (rosetimer == 1) {
            rosedarudsprite = spr_darud_rose_hidden;
            scr_lerpvar(this, &Instance::xscale, xscale, with_sign_of(xscale, usual_size), 30, ease::back);
            scr_lerpvar(this, &Instance::yscale, yscale, usual_size, 30, ease::back);
        }
        if (rosetimer == 12) rosedarudsprite = spr_darud_rose;
        // The timer picks the frame: 0 up to 15, 1 from 16, 2 from 19 and 3 from 22. The animation
        // speed must be 0, or it would move the frame as well.
        frame = rosetimer < 16 ? 0 : rosetimer < 19 ? 1 : rosetimer < 22 ? 2 : 3;
        frame_speed = 0;
        if (rosetimer == 29) {
            rosecon = 2;
            sprite = rosedarudsprite;
            drawtype = stretched;
            wobblestate = wobble::sway;
            wobbletime = 2;
            wobbleamt = 6;
            // Restarting the phase makes the sine begin at 0, so the swaying sets in without a
            // jump. The pieces of this draw are already chosen; draw_stretched() takes over at the
            // next one.
            siner = 0;
        }
    }
    draw::sprite(rosedarudsprite, frame, x, y, {xscale, yscale});
}

// --- Sparks of his antennas --------------------------------------------------------------------------------------------------

void obj_actor_darud::spark() {
    constexpr int pause = 90;
    if (communication == 1) {
        communication = 2;
        communicationtimer = 0;
    }
    // The timer is tested before it is raised, so sparks fly at once and then every 90 draws. With
    // communication at any other value the timer stands still.
    if (communication != 2 || communicationtimer++ % pause != 0) return;

    struct Antennas {
        draw::Point left, right;
    };
    const Antennas at = sprite == spr_darud_communication && frame >= 1 ? Antennas{{30, -95}, {48, -90}}
                        : sprite == spr_darud_hurt                      ? Antennas{{20, -105}, {42, -108}}
                        : sprite == spr_darud_sad_turned_b              ? Antennas{{1, -100}, {-20, -102}}
                        : sprite == spr_darud_faceaway                  ? Antennas{{-22, -242}, {20, -242}}
                                                                        : Antennas{{6, -120}, {24, -116}};
    // The offsets for this one sprite are already in screen pixels. The others are multiplied by
    // the stretch: -120 at a stretch of 2 gives y - 240.
    const bool unscaled = sprite == spr_darud_faceaway;
    snd_play(snd_spark, 0.8, 0.8);
    snd_play(snd_spark, 0.8, 0.8 + chance::between(0, 0.05));
    for (int i = 0; i < 3; i++)
        for (const draw::Point& tip : {at.left, at.right}) {
            const Ref<obj_marker> bolt =
                scr_marker_animated(x + tip.x * (unscaled ? 1 : stretch_x), y + tip.y * (unscaled ? 1 : stretch_y), spr_antenna_spark, 0.5);
            bolt->depth = depth - 1;
            bolt->xscale = bolt->yscale = 2;
            bolt->colour = colour::yellow;
            // Three bolts leave each tip, around 60, 90 and 120 degrees, each up to 10 degrees
            // off.
            bolt->direction = bolt->angle = 60 + 30 * i + chance::between(-10, 10);
            bolt->speed = chance::between(3, 4);
            bolt->friction = 0.2;
            scr_lerpvar(bolt, &Instance::alpha, 2, 0, chance::whole(18, 24));
            scr_doom(bolt, 20);
        }
}
