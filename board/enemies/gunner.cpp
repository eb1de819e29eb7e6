/*
 * Runs an ambusher on one frame counter, and the bullets that it fires. step() counts only while
 * there is a piece to aim at and the board is idle; at fixed counts the gunner rises, fires and
 * destroys itself, and destroyed() clears up after either ending. A photo sets phototaken, which
 * stops the counter for good, so from then on scr_doom() decides when he goes. Bullets live on
 * their own once fired and end by age, by leaving the board or by a photo.
 */
#include "board/enemies/gunner.hpp"

#include "board/camera.hpp"
#include "board/effects.hpp"
#include "board/enemies/shots.hpp"
#include "board/grey.hpp"
#include "board/layers.hpp"
#include "board/piece.hpp"
#include "board/points.hpp"
#include "board/tools/camera_frame.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "engine/chance.hpp"
#include "flags/board.hpp"
#include "pictures/board.hpp"
#include "sounds/board_places.hpp"
#include "sounds/carrying.hpp"

namespace {

// With the default waits of 8 and 15 the shots come 23, 46 and 69 frames after he rises, so all
// three fit before he ducks at 85. Longer waits need a larger visible_frames, or the last shots
// are lost.
constexpr int shots = 3, visible_frames = 85, bullet_lasts = 160, reward = 10, reward_for_bunny = 25, reward_comes_after = 20, hit_picture_frames = 45;
constexpr double bullet_speed = 6, stands_above = 18;
constexpr int fan_after = 9, fan_visible_frames = 29, fan_bullets = 4;  // frames; fan_bullets: their number
constexpr double between_two = 16, middle = 320;                        // degrees; pixels
constexpr Colour ember = rgb(255, 120, 0);

}  // namespace

obj_board_shadowgunner::obj_board_shadowgunner() {
    sprite = spr_board_enemy_shadowman_down;
    alpha = 0;
    depth = layer::board_front + 11;
    active = true;
}

// The random wait replaces the default startWait, so gunners made together don't rise in the same
// frame.
void obj_board_shadowgunner::create() {
    y -= stands_above;
    startWait = chance::whole(10, 25);
    buntimer = chance::whole(23, 31);
}

void obj_board_shadowgunner::step() {
    const Ref<obj_mainchara_board> target = controlled_piece();
    if (!target || !active || phototaken || !board_idle()) return;
    // This is no longer updated after a photo, so he keeps the side that his hit picture was made
    // for.
    looks_left = x >= (type == fans ? middle : target->x);
    if (bunny) {
        sprite = spr_board_shadowbunny;
        // Returning before the count holds the timer below startWait. A rabbit that is already up
        // isn't held.
        if (timer < startWait && exists<obj_board_playercamera>()) return;  // it doesn't come up while the camera is open
    }
    timer++;
    if (timer == startWait) {
        alpha = 1;
        snd_play(snd_board_gunner, 1, 1.2);
        stir_leaves();
    }
    if (type == fans) {
        if (timer == startWait + fan_after) shoot_fan();
        if (timer >= startWait + fan_visible_frames) destroy();
        return;
    }
    for (int shot = 1; shot <= shots && !bunny; shot++)
        if (timer == startWait + shot * (shootWait + shootRate)) shoot();
    if (timer >= startWait + (bunny ? buntimer : visible_frames)) destroy();
}

void obj_board_shadowgunner::shoot() {
    const Ref<obj_mainchara_board> target = controlled_piece();
    const auto [from_x, from_y] = muzzle();
    fire(direction_to(from_x, from_y, target->x + 16, target->y + 16));
}

// One random error is shared by the whole fan, which keeps the bullets 16 degrees apart. Without
// it, the left fan goes at 193, 209, 225 and 241 degrees, the right one at -77, -61, -45 and -29.
void obj_board_shadowgunner::shoot_fan() {
    const double astray = chance::whole(-5, 5), first = looks_left ? 193 : -77;
    for (int i = 0; i < fan_bullets; i++) fire(first + i * between_two + astray);
}

draw::Point obj_board_shadowgunner::muzzle() const { return {x + (looks_left ? 0 : board::cell), y + 22}; }

void obj_board_shadowgunner::fire(double direction) {
    const auto [from_x, from_y] = muzzle();
    const Ref<obj_board_enemy_bullet> bullet = make<obj_board_enemy_bullet>(from_x, from_y);
    bullet->direction = direction;
    bullet->speed = bullet_speed;
    snd_play(snd_throw, 1, 0.8);
}

// The leaves close behind him, whether he ducked or was photographed.
void obj_board_shadowgunner::destroyed() {
    safe_delete(hit);
    safe_delete(hat);
    if (!board_idle()) return;
    snd_restart(snd_board_gunner);
    stir_leaves();
}

void obj_board_shadowgunner::stir_leaves() {
    const Ref<obj_board_marker> leaves = scr_board_marker(x, y, spr_board_shadowgunner_leaves, 0.25, depth - 1);
    leaves->gravity = 0.5;
    scr_doom(leaves, 8);
}

void obj_board_shadowgunner::photographed() {
    global::flag[flag_gunner_photographed] += 1;
    // Before he is up alpha is 0, so a photo then doesn't drive him off. The second check keeps a
    // later photo from paying again.
    if (alpha <= 0 || phototaken) return;
    phototaken = true;
    alpha = 0;
    hit = scr_board_marker(x + (looks_left ? board::cell : 0), y, bunny ? spr_board_shadowbunny_hit : spr_board_enemy_shadowman_hit, 0, depth);
    if (looks_left) hit->xscale = -2;
    if (!bunny) {
        hat = scr_board_marker(x, y, spr_board_enemy_shadowman_hit_hat, 0, depth - 1);
        hat->vspeed = -10, hat->gravity = 1;
        // Thrown up at 10 with a gravity of 1, the hat is falling at about 10 after 20 frames and
        // is near its start again; the callback puts it exactly there and stops it.
        scr_script_delayed(hat, reward_comes_after, [it = hat] { it->y = it->ystart, it->vspeed = it->gravity = 0; });  // the hat is back on his head
    }
    scr_script_delayed(this, reward_comes_after, [this] { make<obj_board_pointsGetDisplay>(x + 16, y)->amount = bunny ? reward_for_bunny : reward; });
    // He must outlast the 20 frames before the reward, since that callback reads his place and
    // kind. His own sprite is hidden meanwhile.
    scr_doom(this, hit_picture_frames);
}

void obj_board_shadowgunner::draw() {
    draw::sprite(sprite, frame, x + (looks_left ? board::cell : 0), y, {looks_left ? -2.0 : 2.0, 2, 0, colour::white, alpha});
}

obj_board_enemy_bullet::obj_board_enemy_bullet() {
    sprite = spr_board_treeEnemyBullet;
    depth = layer::board_front + 1;
    destroyonhit = true;
    rovaonly = board::number() > 1;
}

void obj_board_enemy_bullet::step() {
    // Checking active_hitbox first means that the end is set just once. At speed 6 it is 6 / 8,
    // cut to 0, plus 2: two frames.
    if (active_hitbox && touching<obj_board_grayregion>(*this)) {  // harmless in a photo's grey area
        active_hitbox = false;
        scr_doom(this, static_cast<int>(speed / 8) + 2);
    }
    const bool is_outside = !board_idle() || x > board_tilex(13) || x < board_tilex(0) || y > board_tiley(9) || y < board_tiley(0);
    if (++timer >= bullet_lasts || is_outside) destroy();
}

void obj_board_enemy_bullet::photographed() {
    const Ref<obj_board_smokepuff> smoke = make<obj_board_smokepuff>(x - 8, y - 8);
    smoke->colour = ember;
    smoke->depth = layer::board_front;  // in front of the photo's frame
    make<obj_board_pointsGetDisplay>(x + 16, y)->amount = 1;
    destroy();
}

void obj_board_enemy_bullet::draw() { draw_small_shot(*this, timer, !active_hitbox); }
