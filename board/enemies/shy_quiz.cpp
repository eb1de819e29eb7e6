// A quiz that runs away from all pieces. A photo takes its legs if they are in the grey area: then it stays, and asks its questions when
// Rova comes to it.
//
//     put obj_quizchaser_spawner 5 3 kind=1 quizno=9
//     put obj_board_trigger 2 3 1 2 extflag=b3quiza_up          a piece that steps here scares it, and so does waiting for three seconds
#include "board/camera.hpp"
#include "board/enemies/quiz_chaser.hpp"
#include "board/grey.hpp"
#include "board/piece.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "pictures/board.hpp"
#include "pictures/consoles.hpp"
#include "sounds/board_places.hpp"

namespace {

constexpr int patience = 90;                                              // frames
constexpr double start_speed = 2, acceleration = 0.35, last_column = 14;  // pixels per frame, and how much that grows per frame; a column
constexpr double turns_up_from = 330;                                     // Rova's x
constexpr int hang_frames = 16, fall_frames = 5, fall_height = 16;        // frames in the air, frames of the fall, and its pixels

}  // namespace

struct obj_board_q3quizgraylegs : Object<obj_board_q3quizgraylegs, obj_board_parent> {
    Ref<obj_quizchaser_spawner> daddy;
    bool has_legs = true, runs = false;
    FIELDS(has_legs, runs)

    obj_board_q3quizgraylegs() { sprite = spr_board_quizgraylegs; }

    void step() override {
        scr_depth_board(this);
        if (!board_idle()) return;  // it slides away with its screen
        if (has_legs) return be_shy();
        if (++timer == hang_frames) scr_lerpvar(this, &obj_board_q3quizgraylegs::fallen, 0, fall_height, fall_frames, ease::sine, ease::in);
        if (timer == hang_frames + fall_frames) snd_play(snd_board_bump, 0.7, 0.8);
        for (const Ref<obj_mainchara_board>& piece : pieces_in(legs()))
            if (piece->name == "rova") return be_asked();
    }
    void draw() override { draw::sprite(sprite, frame, scr_even(x), scr_even(y + fallen), look()); }

private:
    int timer = 0;
    double fallen = 0;

    Box legs() const { return {x - 12, y + fallen + 18, x + board::cell + 12, y + fallen + 36}; }
    static std::vector<Ref<obj_mainchara_board>> pieces_in(const Box& area) {
        return all_in_rectangle<obj_mainchara_board>(area.left, area.top, area.right, area.bottom, Precise::box);
    }

    static bool is_scared() {
        for (const obj_board_trigger& it : each<obj_board_trigger>())
            if (it.extflag.starts_with("b3quiza") && touching<obj_mainchara_board>(it)) return true;
        return false;
    }

    void be_shy() {
        if (!runs && (++timer >= patience || is_scared())) run();
        if (runs) frame += speed * 0.08;
        if (x > board_tilex(last_column) || y < board_tiley(-1)) return destroy();
        for (const obj_board_grayregion& photo : each<obj_board_grayregion>()) {
            const Box zone = legs();
            if (zone.left < photo.x || zone.top < photo.y || zone.right > photo.x + photo.xscale || zone.bottom > photo.y + photo.yscale) continue;
            has_legs = runs = false;
            sprite = spr_board_quizchaser_legless;
            frame = speed = friction = 0;
            timer = 0;
            return;
        }
    }

    void run() {
        runs = true;
        snd_play(snd_board_alarm);
        board_piece("rova")->x > turns_up_from ? vspeed = -start_speed : hspeed = start_speed;
        friction = -acceleration;
    }

    void be_asked() {
        scr_doom(scr_board_marker(x, y + fallen, sprite, 0, depth), 15);
        daddy->ask("legless");
        destroy();
    }
};

Ref<obj_board_parent> shy_quiz(obj_quizchaser_spawner& daddy) {
    const Ref<obj_board_q3quizgraylegs> it = make<obj_board_q3quizgraylegs>(daddy.x, daddy.y);
    it->daddy = daddy;
    return it;
}
