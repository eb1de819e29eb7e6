/*
 * Holds what the boss's hazards share: a short trail of places, the damage, and the way a hit on
 * the board's piece is passed on to the Rova before the television. A hazard records its place at
 * the end of each frame, and has_hurt() hands the hit to show_hit_on_real_rova(), which minions
 * use as well. clear_arena() takes the whole fight off the board.
 */
#include "board/night/reradi_direre/hazard.hpp"

#include "battle/numbers.hpp"
#include "board/controller.hpp"
#include "board/effects.hpp"
#include "board/night/night_room.hpp"
#include "board/night/reradi_direre/boss.hpp"
#include "board/night/reradi_direre/dive.hpp"
#include "board/night/reradi_direre/flames.hpp"
#include "board/night/reradi_direre/heads.hpp"
#include "board/piece.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "core/trophies.hpp"
#include "gfx/shake.hpp"
#include "overworld/scenery/shakes.hpp"
#include "overworld/walking/player.hpp"
#include "party/party.hpp"
#include "pictures/heroes.hpp"
#include "pictures/props.hpp"
#include "sounds/battle.hpp"

struct obj___;

obj_mantle_hazard::obj_mantle_hazard() {
    active = true;
    // A default that a hazard may replace, as the groundfire does in create() with
    // merciful_damage().
    damage = 2;
}

void obj_mantle_hazard::end_step() {
    // The first time, the whole trail is filled with the present place. Otherwise came_from()
    // would answer with the board's origin for the first frames.
    if (!std::exchange(has_begun, true)) way.fill({x, y});
    // Moves the oldest place to the front, where it is overwritten. So the front is this frame's
    // place and the back that of four frames ago.
    std::ranges::rotate(way, way.end() - 1);
    way.front() = {x, y};
}

void obj_mantle_hazard::has_hurt(obj_mainchara_board& piece) { show_hit_on_real_rova(piece, damage); }

int obj_mantle_hazard::merciful_damage() {
    const Ref<obj_reradi_direre_enemy> boss = the<obj_reradi_direre_enemy>();
    const Ref<obj_mainchara_board> rova = board_piece("rova");
    // One instead of two if the boss has 4 hp or less and Rova 3 health or less. If either is
    // gone, it stays two.
    return boss && rova && boss->hp < 5 && rova->myhealth < 4 ? 1 : 2;
}

void show_hit_on_real_rova(const obj_mainchara_board& piece, int damage) {
    constexpr int frames_in_pain = 5;
    // A piece without health gets no reaction here, and no call of report_damage().
    if (piece.myhealth <= 0) return;
    const Ref<obj_board_controller> picture = the<obj_board_controller>();
    picture->crt_glitch = 10, picture->crt_glitchstrength = 50;
    scr_shakescreen();
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    scr_shakeobj(rova);
    snd_play(snd_hurt);
    const Ref<obj_dmgwriter> number = make<obj_dmgwriter>(rova->x, rova->y + 50);
    // Scales the damage from the piece's health to the real Rova's: if she had 100 at most and the
    // piece 10, a damage of 2 would show as 20.
    number->damage = std::round(global::maxhp[who::rova] * damage / piece.maxhealth);
    number->type = obj_dmgwriter::by_rova;
    number->depth = layer::boxes;
    rova->fun = 1;
    rova->sprite = spr_rovau_holdcontroller_hurt;
    scr_script_delayed(rova, frames_in_pain, [rova] { rova->sprite = spr_rovau_holdcontroller; });
    const Ref<obj_board_afterimage> flash = scr_board_afterimage(rova, 0, frames_in_pain, 3);
    flash->sprite = spr_swordroute_reradidirere_rovahitflash;
    flash->alpha = 0.25;
    flash->depth = the<obj_gameshow_swordroute>()->depth - 10;
    report_damage();
}

// The bomb, the cloud and the fire controller don't derive from obj_board_hazard, so the first
// line misses them and they need their own.
void clear_arena() {
    destroy_all<obj_board_hazard>();  // including the boss
    destroy_all<obj___>();
    destroy_all<obj_reradi_direre_bomb>();
    destroy_all<obj_reradi_direre_cloud>();
    destroy_all<obj_reradi_direre_clone>();
    destroy_all<obj_reradi_direre_fire_controller>();
}
