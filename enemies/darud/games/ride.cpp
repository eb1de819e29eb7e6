/*
 * Connects the shootout with the host's battle: hits on the party become misses of the game, and
 * hits on the host become points. ride_out() sets up the scrolling desert and the ride, and
 * clean_up() removes both and gives the player back the state from before.
 */
#include "enemies/darud/games/ride.hpp"

#include "core/instances.hpp"
#include "core/layers.hpp"
#include "enemies/darud/host.hpp"
#include "gfx/shake.hpp"
#include "gfx/tiling.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/shootout.hpp"

// Nobody is shot at in the last moment.
bool obj_ride_on_air::host_stays() const {
    constexpr int hides_after = 254;  // frames
    return is_on() && the<obj_darud_minigame_ui>()->timer <= hides_after;
}
void obj_ride_on_air::party_takes_hit() {
    scr_shakescreen();
    if (game) game->missed();
}
void obj_ride_on_air::host_takes_hit() {
    constexpr int few_hits = 5, some_hits = 9;
    // `hits` still excludes this hit, so the first five earn 3 points each, the next four 2, and
    // later ones 1. Ten hits make 15 + 8 + 1 = 24.
    scr_darud_add_score(hits < few_hits ? 3 : hits < some_hits ? 2 : 1);
    hits++;
}

void obj_ride_game::ride_out(shootout::Type type) {
    constexpr struct {
        Sprite layer;
        double depth, speed;
    } layers[] = {{spr_desert_loop_foreground, layer::behind_everybody - 993, -8},
                  {spr_desert_loop_middle_2, layer::behind_everybody - 992, -4},
                  {spr_desert_loop_middle_back_3, layer::behind_everybody - 991, -2},
                  {spr_desert_loop_backrgound_4, layer::behind_everybody - 990, -1}};
    // `layers` needs a row for each element of `desert`. Nearer layers move faster, which gives
    // the view its depth.
    for (std::size_t i = 0; i < desert.size(); i++) {
        desert[i] = make<obj_looping_tiled_area>(x, y);
        desert[i]->sprite = layers[i].layer;
        desert[i]->depth = layers[i].depth;
        desert[i]->x_speed = layers[i].speed;
    }
    // Read before the ride exists, so that clean_up() restores the player's own value.
    if (const Ref<obj_mainchara> player = the<obj_mainchara>()) cutscene_before = player->cutscene;
    ride = make<obj_ride_on_air>(x, y, [this, type](obj_ride_on_air& it) {
        it.game = this;
        it.shootout_type = type;
        it.depth = the<obj_darud_minigame_ui>()->depth + 10;
    });
}

void obj_ride_game::clean_up() {
    if (ride) ride->destroy();
    for (const Ref<obj_looping_tiled_area>& it : desert) safe_delete(it);
    if (const Ref<obj_mainchara> player = the<obj_mainchara>()) player->freeze = 0, player->cutscene = cutscene_before;
}
