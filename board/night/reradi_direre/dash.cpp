// He rises above Rova, takes a run-up, and dives at him, then again and again from the top. Afterwards he is out of breath. In his last
// phase he never is, and clones dive with him.
#include "board/night/reradi_direre/boss.hpp"
#include "board/night/reradi_direre/dive.hpp"
#include "board/piece.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "pictures/reradi_direre.hpp"
#include "sounds/reradi_direre.hpp"

namespace {

constexpr int rises_for = 9, run_up_frames = 18, near_run_up_frames = 28, laughs_for = 45;
constexpr double near_rova = 70;                   // pixels
constexpr double leftmost = 160, rightmost = 446;  // places above Rova
constexpr double lowest = 200, highest = 330;      // the angles at which he can dive
constexpr int first_frame_of_a_dive = 29;          // burn_on_the_way() counts from here

}  // namespace

Sequence obj_reradi_direre_enemy::fall_upon_rova() {
    is_tired = false;
    const Ref<obj_mainchara_board> rova = board_piece("rova");
    glide_to({std::clamp(rova->x - 40 + chance::whole(0, 80), leftmost, rightmost), board_tiley(1)});
    co_await frames(rises_for);

    const bool is_near = gap_between(*this, *rova) < near_rova;
    show(spr_reradi_direre_dash, 0.5);
    snd_play(snd_mantle_draws_back, 1.2);
    ohmygodimonfire = true;
    double aim = aim_at_rova();
    if (aim < lowest || aim > highest) aim = lowest + chance::whole(0, 130);
    direction = aim;
    speed = is_near ? -4 : -6;
    friction = is_near ? 0.14 : 0.4;
    co_await frames(is_near ? near_run_up_frames : run_up_frames);

    snd_restart(snd_mantle_dives, 1, chance::between(0.95, 1.05));
    friction = 0;
    direction = gravity_direction = aim;
    speed = 10;
    gravity = 0.5;
    co_await dive(first_frame_of_a_dive - 1, false);

    for (int dives = 0; hp <= 4 || dives < (damagetakenduringattack > 2 ? 2 : 3); dives++) {
        begin_dive(*this, aim_at_rova());
        scr_script_delayed(this, 5, [] { snd_play(snd_mantle_dives, 1, chance::between(0.95, 1.05)); });
        co_await dive(first_frame_of_a_dive, hp <= 4);
    }

    // Out of breath
    is_tired = true;
    x = board_tilex(chance::whole(3, 8));
    vspeed = 16;
    while (y <= cameray() + 152) co_await frames(1);
    come_to_rest();
    ohmygodimonfire = false;
    co_await laugh(laughs_for);
    attacktimer = 19;
    attack = nothing;
}

// Lasts until he is out of sight, then puts him above the screen.
Sequence obj_reradi_direre_enemy::dive(int frame, bool others_come) {
    for (; !is_out_of_sight(*this); frame++) {
        if (others_come && (frame == 44 || frame == 58)) make<obj_reradi_direre_clone>(board_tilex(chance::whole(1, 10)), 20)->depth = depth + 1;
        burn_on_the_way(*this, frame);
        co_await frames(1);
    }
    come_to_rest();
    x = board_tilex(chance::whole(1, 10));
    y = cameray() - 10;
    co_await frames(1);
}

// Returns the direction to Rova's centre, or past him on one side.
double obj_reradi_direre_enemy::aim_at_rova() const {
    const Ref<obj_mainchara_board> rova = board_piece("rova");
    const double past = chance::one_of({0.0, 0.0, -66.0, 66.0});
    return direction_to(x + 16, y + 16, rova->x + 16 + past, rova->y + 16);
}
