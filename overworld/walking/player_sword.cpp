// Rova's sword. The player carries it only in a room's sword areas (sword.cpp).
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "engine/engine.hpp"
#include "gfx/markers.hpp"
#include "overworld/walking/player.hpp"
#include "overworld/walking/sword.hpp"
#include "sounds/things.hpp"

constexpr int slash_length = 15;  // frames

// Starts a slash that time_slash() ends. Until then the held player can't walk, and `swordcon`
// blocks a second swing.
void obj_mainchara::swing_sword() {
    hold_player(*this, player_is::slashing);
    swordsprite = rsprite;
    slashmarker = scr_dark_marker(x, y, rsprite);
    obj_marker& slash = *slashmarker;
    slash.depth = depth;
    slash.frame_speed = 1;
    slash.xscale = xscale;
    // Mirroring flips the picture around its x, so the width is added to keep it over the figure.
    // The hitbox starts from this x, too.
    if (swordfacing < 0) {
        slash.x += width();
        slash.xscale = -xscale;
    }
    alpha = 0;
    fun = 1;
    snd_play(snd_swing);
    frame = 0;
    frame_speed = 0.5;
    swordtimer = 0;
    swordcon = 1;
    press_l = press_r = press_u = press_d = false;
    const Ref<obj_swordhitbox> hit = make<obj_swordhitbox>(slash.x, slash.y);
    scr_size(hit, slash.xscale, yscale);
}

void obj_mainchara::time_slash() {
    // step() calls this before walk_on(), so the count starts one step after the swing.
    if (swordcon == 0 || ++swordtimer < slash_length) return;
    safe_delete(slashmarker);
    swordcon = 0;
    swordsprite = rsprite;
    fun = 0;
    // If another state has replaced the slash meanwhile, that one stays.
    if (global::interact == player_is::slashing) free_player(*this);
    swordtimer = 0;
    frame_speed = 0;
    frame = 0;
    alpha = 1;
}
