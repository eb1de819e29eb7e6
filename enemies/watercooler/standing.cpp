/*
 * Turns a marker in a room into an opponent, with an emote and a pause of 34 frames, then splashes
 * and shaking for 30 more before the battle.
 */
#include "enemies/watercooler/standing.hpp"

#include "battle/controller.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "flags/battle.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/emotes.hpp"
#include "overworld/scenery/shakes.hpp"
#include "sounds/answers.hpp"
#include "sounds/moves.hpp"

static constexpr int one_cooler = 139;  // an encounter

Sequence wake_cooler(const Instance& by, Ref<obj_marker> cooler, Flag outcome) {
    hold_player(by);
    snd_play_pitch(snd_refuse, 0.8);
    scr_emote(cooler, "!", 20);
    co_await frames(34);
    snd_play(snd_splash);
    snd_play_delay(cooler, snd_splash, 8, 1, 1.1);
    scr_shakeobj(cooler);
    co_await frames(30);
    cooler->depth = layer::boxes - 1;
    // Stored before scr_battle(), so the number is in place when the battle starts.
    global::flag[flag_outcome_goes_to] = outcome.number;
    scr_battle(one_cooler, battle_end::runs_back, {cooler});
}
