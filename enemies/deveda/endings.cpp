// The knight's hit points never reach 0, and it can't be spared. The scene that started the battle continues when the panel leaves. It finds the
// outcome in flag_battle_outcome: 1 if a blow after the Zodivud has ended the battle, 2 if all three heroes have fallen.
#include "battle/controller.hpp"
#include "battle/menus/tension_bar.hpp"
#include "battle/numbers.hpp"
#include "battle/outcomes.hpp"
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "enemies/deveda/deveda.hpp"
#include "gfx/afterimages.hpp"
#include "gfx/fades.hpp"
#include "gfx/shake.hpp"
#include "party/party.hpp"
#include "pictures/effects.hpp"
#include "save/secret_bosses.hpp"
#include "sounds/battle.hpp"
#include "text/portraits.hpp"

struct obj_afterimage_grow;
struct obj_attackpress;
struct obj_particle_generic;
struct obj_spellphase;

namespace {
constexpr int whitens_at = 32, over_after = 45;  // frames after the blow
constexpr int flickers_for = 999, song_fades = 90;
}  // namespace

bool obj_deveda_enemy::all_heroes_are_down() { return std::ranges::none_of(slots, stands); }

// --- The first blow that hurts after its Zodivud -----------------------------------------------------------------------------------------

void obj_deveda_enemy::begin_ending() {
    destroy_all<obj_writer>();
    destroy_all<obj_face>();
    destroy_all<obj_spellphase>();
    for (obj_afterimage& it : each<obj_afterimage>())
        if (it.sprite == spr_attackspot) it.destroy();  // the bolts' trails would remain where the panel was
    end_cutscene_version = 1;
    endcon = begun;
    endtimer = 0;
    hurttimer = flickers_for;
    mus_volume(global::batmusic[1], 0, 1);
    const Ref<obj_shake> shake = exists<obj_shake>() ? the<obj_shake>() : scr_shakescreen();  // Daroz's blows shake the view, too
    shake->shakex = 30;
    shake->shakey = 8;
    shake->shakespeed = 2;
    for (const double pitch : {1.0, 0.7, 1.3}) snd_play_x(snd_damage, 0.8, pitch);
}

void obj_deveda_enemy::end_after_last_blow() {
    endtimer++;
    hurttimer = flickers_for - endtimer;  // even if another hero's blow has landed meanwhile
    destroy_all<obj_dmgwriter>();
    if (endtimer == whitens_at) {
        const Ref<obj_fadeout> white = scr_fadeout(15);
        white->colour = colour::white;
    }
    if (endcon != begun || endtimer <= over_after) return;
    set_outcome(myself, outcome::beaten);
    destroy_all<obj_attackpress>();
    hand_over();
}

// --- All heroes have fallen: the story goes on, or the game is over if a slot has saved an earlier outcome ------------------------------

void obj_deveda_enemy::end_after_defeat() {
    endcon = begun;
    destroy_all<obj_particle_generic>();
    if (scr_get_deveda_total_attempts() > 0) return scr_gameover();
    hand_over();
}

void obj_deveda_enemy::hand_over() {
    endcon = handed_over;
    destroy_all<obj_dmgwriter>();
    const Ref<obj_battlecontroller> battle = the<obj_battlecontroller>();
    battle->noreturn = true;
    battle->intro = obj_battlecontroller::leaving;
    if (const Ref<obj_tensionbar> bar = the<obj_tensionbar>()) bar->leave();
    mus_volume(global::batmusic[1], 0, song_fades);
    scr_monsterdefeat();
    global::enemy[myself].fights = true;  // a hurt enemy that doesn't fight any more would run away
    scr_endcombat();
    if (exists<obj_battlecontroller>()) return;  // the scene that started the battle continues
    for (double& hp : global::hp) hp = std::max(hp, 1.0);
    destroy_all<obj_fadeout>();
    if (end_cutscene_version > 0) scr_fadein(15)->colour = colour::white;
}
