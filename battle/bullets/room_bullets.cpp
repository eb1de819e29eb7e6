// The effect of a bullet that hits the party in a room.
#include "battle/hits.hpp"
#include "core/sound_restart.hpp"
#include "overworld/bullets.hpp"
#include "overworld/walking/player.hpp"
#include "party/menu/field_menu.hpp"
#include "sounds/battle.hpp"

void obj_overworldbulletparent::hits() {
    constexpr int held_for = 7;  // frames
    if (active != 1) return;
    snd_restart(snd_hurt);
    const Hit cost{damage, target, element};
    if (target == aim::everybody) scr_damage_all_overworld(cost);
    else scr_damage(cost);
    if (const Ref<obj_darkcontroller> menu = the<obj_darkcontroller>()) menu->charcon = 1;
    the<obj_mainchara>()->stun(held_for);
    hit = true;
}
