// How the host sways: his picture's upper corners move, his feet stay.
#include "cutscene/host/darud.hpp"
#include "pictures/host.hpp"

// Moves the upper corners to the side, the left one up and the right one down: he bends like a bow.
void obj_actor_darud::lean(double amount, double side, double right_edge) {
    // With an amount of 8, a side of 1 and a right_edge of 0.5, the left corner moves by 8 to the
    // right and 8 up, the right one by 8 to the right and 4 down. A negative amount bends him the
    // other way.
    corners[0].x += amount * side;
    corners[1].x += amount * side;
    corners[0].y -= amount;
    corners[1].y += amount * right_edge;
}

void obj_actor_darud::sway() {
    const double side = reversal ? -1 : 1, full = wobbleamt;
    // The two states without a wave are sorted out first, as wobbletime can be 0 there.
    const double wave = wobblestate == wobble::none || wobblestate == wobble::in_pieces ? 0 : std::sin(siner / wobbletime);
    // Runs from 0 to the full amount and back twice per sine period: about every 12.6 units of
    // siner at a wobbletime of 4.
    const double bend = std::abs(wave * full);
    switch (wobblestate) {
        case wobble::lean:
        case wobble::lean_on: lean(bend, side); break;
        case wobble::flip:
        case wobble::flip_slowly:
            // He turns around when the wave changes sign, which is when the bend is 0, so the turn
            // doesn't jump. `side` is out of date after this line, hence the fresh choice below.
            reversal = wave < 0;
            lean(bend, reversal ? -1 : 1);
            break;
        case wobble::lean_both_ways: lean(bend, wave < 0 ? -1 : 1); break;
        // Between -full and 0, so he only leans backwards; shiver_back is the same motion from 0
        // to full.
        case wobble::shiver: lean(bend - full, side, 0.5); break;
        case wobble::shiver_back: lean(full - bend, side, 0.5); break;
        case wobble::sway: {
            // Half the speed of the sideways wave, so he rises and sinks once while swinging
            // twice.
            const double slow = std::sin(0.5 * siner / wobbletime);
            for (const std::size_t top : {0u, 1u}) corners[top].x += wave * full * side;
            corners[0].y += slow * full / 2;
            corners[1].y += slow * full / 3;
            break;
        }
        case wobble::lean_forward:
            corners[0].x += bend;
            corners[1].x += std::abs(std::cos(siner / wobbletime) * full) / 2;
            corners[0].y += bend;
            corners[1].y += bend;
            break;
        case wobble::slump:
            lean(bend - full, side, 0.5);
            // Looks one unit of siner ahead. From the slumped preset, with siner at 15.7 and a
            // wobbletime of 10, the sad sprite appears ten draws later at a speedscale of 1.
            if (std::sin((siner + 1) / wobbletime) > 0.5) break;
            wobblestate = wobble::slump_on;
            sprite = spr_darud_sad;
            [[fallthrough]];
        case wobble::slump_on:
            lean(bend - full / 2, side, 0.5);
            // take_preset() has already run in this draw, so the sad pose begins at the next one.
            if (std::sin((siner + 1) / wobbletime) <= 0) preset = stance::sad;  // ends in the sad pose
            break;
        case wobble::pointing_cycle: pointing(); break;
        case wobble::showing_cycle: showing(); break;
        case wobble::cheering_cycle: cheering(); break;
        case wobble::frightened:
        case wobble::freak_out: tremble(); break;
        default: break;
    }
    if (!reversal) return;
    // Only x is swapped: each corner of the picture keeps its own height, so the bend is mirrored
    // along with him. The lower pair must follow, or the picture would cross over itself.
    std::swap(corners[0].x, corners[1].x);
    std::swap(corners[2].x, corners[3].x);
}

// --- Poses that follow each other by themselves ---------------------------------------------------------------------------

void obj_actor_darud::change_pose(Sprite pose, bool mirrored) {
    sprite = pose;
    reversal = mirrored;
    bounce = 1;
    pointcon = (pointcon + 1) % 4;
    // cycle() compares the timer with multiples of changespeed counted from the first pose, so it
    // must restart with each round.
    if (pointcon == 0) animchangetimer = 0;
}

// To one side, up, to the other side, up.
void obj_actor_darud::pointing() {
    constexpr Pose poses[] = {{spr_darud_point_left, false}, {spr_darud_point_up, false, true}, {spr_darud_point_left, true}, {spr_darud_point_up, true, true}};
    // With 3, pointcon stops at 3 and the loop in cycle() finds nothing more to show.
    cycle(poses, points_once ? 3 : 4);
}

void obj_actor_darud::showing() {
    constexpr Pose poses[] = {
        {spr_darud_point_left, false}, {spr_darud_point_at_screen, false, true}, {spr_darud_salute_b, false}, {spr_darud_point_up, true, true}};
    cycle(poses, 4);
}

// Shows the poses one after the other. It repeats them if `last` is 4, otherwise it stays at the last one.
void obj_actor_darud::cycle(const Pose (&poses)[4], int last) {
    // draw() has added speedscale to siner; this leaves a gain of 1. A speedscale of 2 thus
    // doubles the pace of the poses but not of the swaying.
    siner -= speedscale - 1;
    animchangetimer += speedscale;
    // At a changespeed of 20 the poses come at 20, 40, 60 and 80. A large speedscale can pass
    // several in one draw, but not more than one round.
    for (int next = pointcon; next < last && animchangetimer >= (next + 1) * changespeed; next++) {
        change_pose(poses[next].picture, poses[next].mirrored);
        // Rebuilding the corners drops any shift made so far, so the lean has to follow the loop.
        if (poses[next].other_size) take_corners();
    }
    lean(std::abs(std::sin(siner / wobbletime) * wobbleamt), reversal ? -1 : 1);
}

// He laughs, and becomes flatter and wider. Then he throws his arms up.
void obj_actor_darud::cheering() {
    siner -= speedscale - 1;
    animchangetimer += speedscale;
    if (pointcon == 0) {
        sprite = spr_darud_laugh_pose_alt;
        take_corners();
        wobbletime = 1;
        wobbleamt = 2;
        pointcon = 1;
    }
    if (pointcon == 1) {
        lean(std::abs(std::sin(siner / wobbletime) * wobbleamt) - wobbleamt, reversal ? -1 : 1, 0.5);
        // Grows from 0 to 1 during the laugh. At 1 he is 10 pixels wider on each side, and his top
        // has sunk from 10 above its place to 10 below.
        const double flat = animchangetimer / changespeed;
        corners[0].x -= 10 * flat, corners[3].x -= 10 * flat;
        corners[1].x += 10 * flat, corners[2].x += 10 * flat;
        corners[0].y += 20 * flat - 10, corners[1].y += 20 * flat - 10;
        if (animchangetimer >= changespeed) pointcon = 2;
    }
    if (pointcon == 2) {
        reversal = false;
        sprite = spr_darud_hooray_armsup;
        bounce = 1;
        pointcon = 3;
    }
    if (pointcon == 3 && animchangetimer >= 2 * changespeed) {
        animchangetimer = 0;
        pointcon = 0;
    }
}

void obj_actor_darud::tremble() {
    // Only draw_stretched() uses shakex, shakey and quad_frame.
    drawtype = stretched;
    shakex = std::sin(siner / 4) * std::sin(siner / 3) * 12;
    shakey = -std::abs(std::cos(siner / 2) * std::cos(siner / 1.5) * 28);
    siner = std::floor(siner);
    if (wobblestate == wobble::frightened) {
        sprite = spr_darud_frightened;
        // Swings between frames 0 and 6.
        frame = std::sin(siner / 4) * 3 + 3;
        return;
    }
    sprite = spr_darud_freakout;
    frame = std::max(frame, 10.0);
    if (static_cast<int>(siner) % 40 == 0) {
        frame = 10 + chance::whole(0, 62);
        wobbleamt = 3 + chance::whole(0, 9);
    }
    // With frame at 30 and wobbleamt at 5, the picture runs between 25 and 35.
    quad_frame = frame + std::sin(siner / 2) * wobbleamt;
}
