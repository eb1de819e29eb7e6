/*
 * Builds the face out of separate markers and walls, and animates it. appear() comes first, since
 * the other steps take their positions from the markers that it makes. wake() then swaps the
 * hidden dream pupils for real ones and opens the mouth, and only after that can look_down() move
 * the pupils. vanish() works at any stage, as it skips what is already gone or was never made.
 */
#include "board/levels/island/face.hpp"

#include "board/grey.hpp"
#include "board/layers.hpp"
#include "board/props/tree_gate.hpp"
#include "core/easing.hpp"
#include "core/timed.hpp"
#include "pictures/board.hpp"
#include "pictures/island_photos.hpp"

namespace {

// A lower depth lies in front: the pupils use eyes_depth - 1 to cover the eyes, and the open mouth
// uses mouth_depth + 1 to wait behind the closed one.
constexpr double eyes_depth = layer::standing_on_board(192), mouth_depth = eyes_depth + 39;
constexpr draw::Point eye_places[] = {{94, 102}, {254, 102}}, pupil_places[] = {{114, 122}, {274, 122}}, mouth_place{160, 112};  // in its screen
constexpr draw::Point wall_places[] = {{96, 112}, {256, 112}, {160, 124}, {192, 124}};
constexpr int look_frames = 5;

// Fades in visible steps, like everything on a board.
void fade(const Ref<obj_board_marker>& it, double from, double to) {
    constexpr int steps = 4, length = 3;  // `length`: frames per step
    it->alpha = from;
    // All steps are scheduled at once. From 0 to 1 the alpha becomes 0.25 after 3 frames, 0.5
    // after 6, 0.75 after 9 and 1 after 12.
    for (int i = 1; i <= steps; i++) scr_delay_var(it, &Instance::alpha, lerp(from, to, i / static_cast<double>(steps)), i * length);
}

}  // namespace

struct obj_board_b2dreaming_pupil : Object<obj_board_b2dreaming_pupil, obj_board_parent> {
    obj_board_b2dreaming_pupil() {
        sprite = spr_board_zavuvo_pupil;
        xscale = yscale = 2;
        frame_speed = 0;
        depth = eyes_depth - 1;
        visible = false;
    }
    // Shows the pupil only while a grey region touches the 8 by 8 pixels at its place.
    void step() override { visible = active && in_rectangle<obj_board_grayregion>(x, y, x + 8, y + 8, Precise::box); }
};

void SleepingFace::appear(const Instance& event, double higher) {
    const auto [left, top] = board_place(event, 0, 0);
    for (std::size_t i = 0; i < eyes.size(); i++)
        eyes[i] = scr_board_marker(left + eye_places[i].x, top + eye_places[i].y - higher, spr_board_shrine_eye, 0, eyes_depth);
    for (std::size_t i = 0; i < dreams.size(); i++) dreams[i] = make<obj_board_b2dreaming_pupil>(left + pupil_places[i].x, top + pupil_places[i].y - higher);
    mouth = scr_board_marker(left + mouth_place.x, top + mouth_place.y - higher, spr_board_shrine_mouth, 0, mouth_depth);
    for (std::size_t i = 0; i < walls.size(); i++) walls[i] = make<obj_board_solid>(left + wall_places[i].x, top + wall_places[i].y - higher);
    scr_board_gridreset();
}

void SleepingFace::wake() {
    remove_walls();
    for (const Ref<>& it : dreams) it->destroy();
    for (std::size_t i = 0; i < eyes.size(); i++) {
        // Adds the distance between eye and pupil to the eye's present position, so a face that
        // was put higher keeps its pupils in place. For the left eye it is 114 - 94 = 20 to the
        // right and 122 - 102 = 20 down.
        const double x = eyes[i]->x + pupil_places[i].x - eye_places[i].x, y = eyes[i]->y + pupil_places[i].y - eye_places[i].y;
        pupils[i] = scr_board_marker(x, y, spr_board_zavuvo_pupil, 0, eyes_depth - 1);
        fade(pupils[i], 0, 1);
    }
    // The open mouth is there at once, behind the closed one, and comes to light as that fades
    // away.
    open_mouth = scr_board_marker(mouth->x, mouth->y, spr_board_shrine_mouth, 0, mouth_depth + 1);
    open_mouth->frame = 1;
    fade(mouth, 1, 0);
}

void SleepingFace::look_down() {
    for (std::size_t i = 0; i < pupils.size(); i++) {
        // The left pupil moves 4 pixels right and the right one 4 pixels left, so both turn
        // towards the middle.
        scr_lerpvar(pupils[i], &Instance::x, pupils[i]->x, pupils[i]->x + (i == 0 ? 4 : -4), look_frames, ease::quad);
        scr_lerpvar(pupils[i], &Instance::y, pupils[i]->y, pupils[i]->y + 4, look_frames, ease::quad);
    }
}

void SleepingFace::remove_walls() {
    // wake() has usually removed the walls before vanish() asks for it again, hence the check.
    for (const Ref<obj_board_solid>& it : walls)
        if (it) it->destroy();
    scr_board_gridreset();
}

void SleepingFace::vanish() {
    remove_walls();
    for (const Ref<>& it : std::initializer_list<Ref<>>{eyes[0], eyes[1], pupils[0], pupils[1], mouth, open_mouth, dreams[0], dreams[1]})
        if (it) it->destroy();
}
