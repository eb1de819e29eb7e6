/*
 * Runs a thrown head from the throw to the end of its burst. throw_head() makes the head and sets
 * its target, and the coroutine fly_and_burst() carries it there, lets it lie, and replaces it by
 * a cloud. The cloud sends out four bullets, and these do the harm. will_hurt() foretells their
 * path while the head still lies there, so it relies on the same timings and offsets as the cloud
 * and the bullets.
 */
#include "board/night/reradi_direre/heads.hpp"

#include <numbers>

#include "board/free_cell.hpp"
#include "board/night/reradi_direre/minion.hpp"
#include "board/piece.hpp"
#include "core/easing.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "pictures/board.hpp"
#include "pictures/reradi_direre.hpp"
#include "sounds/reradi_direre.hpp"

namespace {

// The last two count from the landing, not from the throw.
constexpr int frames_of_flight = 30, flashes_after = 10, bursts_after = 19;
constexpr double arc = 100, rests_above = 14;  // pixels
constexpr double bullet_speed = 10;
// Counted on the timers of the cloud and of the bullet, which begin at zero when each is made.
constexpr int blasts_at = 4, cloud_lasts = 12, bullet_lasts = 30;

}  // namespace

// --- The head -------------------------------------------------------------------------------------------------------------------------

obj_reradi_direre_bomb::obj_reradi_direre_bomb() {
    sprite = spr_reradi_direre_bomb;
    active = true;
}

void obj_reradi_direre_bomb::step() {
    if (!flies) lies_for++;
    life.step();
}

// The burst flies along its row and its column.
std::vector<Instance::Box> obj_reradi_direre_bomb::will_hurt(int frames) const {
    // How far the bullets will have come by then. After 15 frames on the floor, a look 10 frames
    // ahead gives 10 * (25 - 19 - 4) = 20 pixels. A look 5 frames ahead gives -30: nothing has
    // been fired yet.
    const double flown = bullet_speed * (frames + lies_for - bursts_after - blasts_at);
    if (flown < 0) return {};
    const double middle = y - rests_above, wide = 10;
    // Two bars crossing at the middle of the burst, one along the row and one along the column,
    // each 20 pixels thick.
    return {{x - flown - wide, middle - wide, x + flown + wide, middle + wide}, {x - wide, middle - flown - wide, x + wide, middle + flown + wide}};
}

Sequence obj_reradi_direre_bomb::fly_and_burst() {
    snd_restart(snd_mantle_throws, 0.7, 0.8);
    // A smaller depth is drawn later, so this keeps the head in front of Rova unless it already
    // is.
    if (const Ref<obj_mainchara_board> rova = board_piece("rova")) depth = std::min(depth, rova->depth - 1);
    const draw::Point from{x, y};
    for (int frame = 1; frame < frames_of_flight; frame++) {
        // Each place is worked out from the fixed start, not from the last place, so the flight is
        // even and the target may be set after the head was made.
        fly(from, static_cast<double>(frame) / frames_of_flight);
        co_await frames(1);
    }
    // The loop ends at 29 of 30, and this step puts the head exactly on its target. From here on
    // hurts() is true and lies_for counts.
    fly(from, 1);
    flies = false;
    scr_depth_board(this);
    snd_play(snd_mantle_head_lands);
    co_await frames(flashes_after);
    frame_speed = 1;
    // The remaining 9 of the 19 frames, during which the picture runs.
    co_await frames(bursts_after - flashes_after);
    // Has to come last, as it destroys the head to which this coroutine belongs.
    burst();
}

void obj_reradi_direre_bomb::fly(draw::Point from, double share) {
    x = lerp(from.x, targetx, share), y = lerp(from.y, targety, share);
    // Lifts the picture alone; x and y go straight along the floor. The height is 14 at both ends
    // and 114 halfway.
    fakey = rests_above + arc * std::sin(share * std::numbers::pi);
}

void obj_reradi_direre_bomb::burst() {
    snd_restart(snd_mantle_head_bursts);
    // The cloud fires from 16 pixels right of and below its own place, which comes to (x, y - 14):
    // the middle that will_hurt() assumes.
    make<obj_reradi_direre_cloud>(x - 16, y - 30);
    destroy();
}

void obj_reradi_direre_bomb::draw() {
    if (flies) draw::sprite(spr_board_bomb_shadow, 0, scr_even(x - 16), scr_even(y - 14), {2, 2});
    draw::sprite(sprite, frame, scr_even(x), scr_even(y - fakey), look());
}

// --- The burst --------------------------------------------------------------------------------------------------------------------------

obj_reradi_direre_cloud::obj_reradi_direre_cloud() {
    sprite = spr_reradi_direre_cloud;
    frame_speed = 0.25;
    active = true;
}

void obj_reradi_direre_cloud::step() {
    scr_depth_board(this);
    if (++timer == blasts_at) {
        snd_play(snd_mantle_blast, 1, 1.2);
        for (int way = 0; way < 4; way++) {
            const Ref<obj_reradi_direre_cloud_bullet> bullet = make<obj_reradi_direre_cloud_bullet>(x + 16, y + 16);
            // Right, up, left and down, as angles run counterclockwise from 0.
            bullet->direction = bullet->angle = 90 * way;
            bullet->speed = bullet_speed;
        }
    }
    if (timer == cloud_lasts) destroy();
}

obj_reradi_direre_cloud_bullet::obj_reradi_direre_cloud_bullet() {
    sprite = spr_reradi_direre_bullet;
    frame_speed = 0.25;
}

void obj_reradi_direre_cloud_bullet::step() {
    scr_depth_board(this);
    // At 10 pixels a frame, a bullet comes about 300 pixels far.
    if (++timer == bullet_lasts) destroy();
}

// --- Throwing it ------------------------------------------------------------------------------------------------------------------------

void throw_head(const Instance& from, double from_y, draw::Point cell) {
    const Ref<obj_reradi_direre_bomb> head = make<obj_reradi_direre_bomb>(from.x + 16, from.y + from_y);
    head->depth = from.depth - 5;
    // For a cell at (128, 160) the head lands at (144, 189), and since it rests 14 pixels higher,
    // the burst spreads from (144, 175).
    head->targetx = cell.x + 16, head->targety = cell.y + 29;
}

void throw_head_somewhere(const Instance& from) {
    // If no cell is free, nothing is thrown.
    if (const std::optional<draw::Point> cell = free_cell({1, 2, 10, 3}, 80, HUGE_VAL, minion_stands_in)) throw_head(from, 16, *cell);
}
