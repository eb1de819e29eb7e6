// Streams of swords, crescents, and columns of bullets.
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "enemies/deveda/attacks/segment.hpp"
#include "enemies/deveda/kept_back/knight.hpp"
#include "pictures/suits.hpp"
#include "sounds/impacts.hpp"

// Three parallel lines, the middle one through the soul, then swords that fly along them.
Sequence knight::streams(obj_dbulletcontroller& it, int frames_left) {
    // A round is 20 frames of warning, 3 * 8 of volleys and 6 of pause. With 200 frames left there
    // are three rounds, because the last 50 aren't more than a round.
    constexpr int frames_between_rounds = 50, warns_for = 20, volleys = 3, frames_between_volleys = 8;
    knight::resize_box(3, 3);
    for (; frames_left > frames_between_rounds; frames_left -= frames_between_rounds) {
        const Ref<obj_heart> soul = the<obj_heart>();
        if (!soul) co_return;
        // One of the four diagonals. The soul's place is read once a round, so the swords follow
        // the lines shown, wherever the soul goes.
        const double way = 90 * chance::whole(0, 3) + 45, x = soul->centre_x(), y = soul->centre_y();
        for (const double beside : {-60.0, 0.0, 60.0})
            knight::cut(it, x + x_towards(beside, way + 90), y + y_towards(beside, way + 90), way, warns_for)->strikes = 1;
        co_await frames(warns_for);
        for (int i = 0; i < volleys; i++) {
            for (const double beside : {-60.0, 0.0, 60.0}) {
                // way + 90 is across the line, and the sword starts 260 pixels back along it.
                const double from_x = x + x_towards(beside, way + 90) - x_towards(260, way), from_y = y + y_towards(beside, way + 90) - y_towards(260, way);
                knight::sword(it, from_x, from_y, way, 15);
            }
            co_await frames(frames_between_volleys);
        }
        co_await frames(frames_between_rounds - warns_for - volleys * frames_between_volleys);
    }
}

// The knight is only visible for each swing, which throws a crescent. With difficulty 1 it throws three.
Sequence knight::crescents(obj_dbulletcontroller& it, int frames_left) {
    constexpr int frames_between_waves = 28, arrival_time = 4, stay_time = 12;
    constexpr double wave_damage = 206;
    const double from_x = camerax() + 480, from_y = cameray() + 160;
    const Ref<obj_deveda_figure> figure = knight::figure();
    if (!figure) co_return;
    knight::warp_out(figure);
    co_await frames(frames_between_waves);
    // A wave takes 4 + 12 + 12 = 28 frames. The first 28 pass without one, so 140 frames give
    // waves at 112, 84 and 56.
    for (frames_left -= frames_between_waves; frames_left > frames_between_waves; frames_left -= frames_between_waves) {
        knight::warp_in(figure);
        co_await frames(arrival_time);
        snd_play_pitch(snd_sword, 1.3);
        const double way = scr_at_player(from_x, from_y) + chance::between(-10, 10);
        // From -1 to 1 with difficulty 1, otherwise just 0. The side crescents are 28 degrees off.
        for (int i = it.difficulty == 1 ? -1 : 0; i <= (it.difficulty == 1 ? 1 : 0); i++) {
            const double to = way + 28 * i;
            // Negative friction adds speed, 0.2 a frame.
            const Ref<obj_regularbullet> wave = it.launch(spr_bullet_knightcrescent_hitbox, from_x, from_y, {.way = to, .speed = 3, .friction = -0.2});
            if (!wave) co_return;
            wave->angle = to - 90;
            wave->grazepoints = 3;
            wave->damage = wave_damage;
            wave->element = element::dark;
            scr_lerpvar(wave, &Instance::xscale, 0.6, 1.4, 30);
        }
        co_await frames(stay_time);
        knight::warp_out(figure);
        co_await frames(frames_between_waves - arrival_time - stay_time);
    }
    // Undoes the last warp_out(), so that the knight is there again after the attack.
    knight::warp_in(figure);
}

// Only visible near the box.
struct obj_diagonal_bullet : Object<obj_diagonal_bullet, obj_regularbullet> {
    int timer = 0;

    obj_diagonal_bullet() {
        sprite = spr_diamondbullet;
        wall_destroy = destroyonhit = false;
        alpha = 0;
    }
    void step() override {
        constexpr int lifetime = 260;
        constexpr double seen_aside = 300, seen_below = 200;  // pixels
        Parent::step();
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        if (!box || ++timer > lifetime) return destroy();
        // Both factors are held at 0 or above, as two negative ones would give a visible bullet
        // far from the box. At 75 pixels aside and level with the box: 1.3 * 0.75 * 1 = 0.975.
        alpha = 1.3 * (1 - std::min(1.0, std::abs(x - box->x) / seen_aside)) * std::max(0.0, 1 - std::abs(y - box->y) / seen_below);
    }
};

// Columns of bullets that cross the box diagonally, up or down, in quicker and quicker succession.
Sequence knight::diagonals(obj_dbulletcontroller& it, int frames_left) {
    constexpr int in_column = 24, sword_gap = 56, shortest_gap = 8;
    // Gaps of 40, 36, 32 and so on down to 8. With 100 frames left there are two columns, because
    // 24 remain after them.
    for (int between = 40; frames_left > 30; between = std::max(shortest_gap, between - 4)) {
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        if (!box) co_return;
        const int way = randomsign();
        for (int i = 0; i < in_column; i++) {
            constexpr double sword_damage = 10;
            // The first bullet is in front, 100 pixels past the centre, and the other 23 follow it
            // 56 pixels apart. In 60 steps the column crosses the 300 pixels to the box's middle
            // and moves 360 up or down, and the ninth bullet is then nearest to the centre.
            const double height = box->y + way * (100 - sword_gap * i);
            const Ref<obj_diagonal_bullet> bit = it.place<obj_diagonal_bullet>(box->x + 300, height);
            if (!bit) co_return;
            bit->hspeed = -5, bit->vspeed = 6 * way;
            bit->damage = sword_damage;
        }
        frames_left -= between;
        co_await frames(between);
    }
}
