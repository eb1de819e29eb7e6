/*
 * Gives board things their common starting values and keeps `active` up to date as the camera
 * moves. Walls and areas become invisible cells through be_area(), and scenes ask by name which
 * trigger is touched or shown. Markers look after their own depth and removal.
 */
#include "board/board_object.hpp"

#include "board/camera.hpp"
#include "board/layers.hpp"
#include "board/piece.hpp"
#include "pictures/shapes.hpp"

obj_board_parent::obj_board_parent() {
    frame_speed = 0;
    xscale = yscale = 2;
    depth = layer::board_things;  // behind the studio's wall, also while it waits on another screen
}

void obj_board_parent::screen_shown() {
    const auto [left, top] = board::corner();
    // Both edges count, so a thing exactly on the line between two screens is active on either of
    // them.
    active = x >= left && x <= left + board::width && y >= top && y <= top + board::height;
}

namespace {
void be_area(Instance& it) {  // one cell, unless the map makes it larger
    it.mask = shape_cell;
    // Replaces the base constructor's scale of 2, which would make the area two cells wide and
    // high.
    it.xscale = it.yscale = 1;
    it.visible = false;
}
}  // namespace

obj_board_solid::obj_board_solid() { be_area(*this); }
obj_board_blockpath::obj_board_blockpath() { be_area(*this); }
obj_board_solidenemy::obj_board_solidenemy() { be_area(*this); }
obj_board_trigger::obj_board_trigger() { be_area(*this); }

// `who` has to refer to a living instance. Several triggers may share a name; one match is enough.
bool is_on_trigger(const Ref<>& who, std::string_view name) {
    for (const Ref<obj_board_trigger>& trigger : all_touching<obj_board_trigger>(*who))
        if (trigger->extflag == name) return true;
    return false;
}
bool is_piece_on_trigger(std::string_view name) {
    for (const obj_mainchara_board& piece : each<obj_mainchara_board>())
        if (is_on_trigger(piece, name)) return true;
    return false;
}
bool is_trigger_shown(std::string_view name) {
    for (const obj_board_trigger& it : each<obj_board_trigger>())
        if (it.active && it.extflag == name) return true;
    return false;
}

obj_board_marker::obj_board_marker() { depth = layer::board_markers; }

void obj_board_marker::step() {
    if (autodepth) scr_depth_board(this);
}

void obj_board_marker::end_step() {
    if (camkill && exists<obj_board_camera>() && !board_idle()) destroy();
}

void obj_board_marker::animation_end() {
    if (animateonce) destroy();
}
