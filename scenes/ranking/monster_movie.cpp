// EXTRA GAME: a giant monster movie, starring Daroz.
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "flags/encore.hpp"
#include "flags/minigames.hpp"
#include "minigames/arena/arena.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "scenes/show/take_card.hpp"

struct obj_ch3_GSC05 : Object<obj_ch3_GSC05> {
    void create() override {
        snd_free_all();
        the<obj_mainchara>()->visible = false;
        for (obj_caterpillarchara& follower : each<obj_caterpillarchara>()) follower.visible = false;
        play_again();
    }

private:
    void play_again() {
        mus_initloop("minigame_kart.ogg");
        const Ref<obj_zidoduduru_gamecontroller> game = make<obj_zidoduduru_gamecontroller>();
        game->setup(obj_zidoduduru_gamecontroller::protect_statue);
        game->loss_counter = static_cast<int>(global::flag[flag_arena_losses]);
        game->start();
        make<obj_gameover_retry>()->take = 1 + game->loss_counter;
        global::flag[flag_arena_opened] = 1;
        destroy();
    }
};
