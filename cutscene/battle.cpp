/*
 * Puts a battle into a scene's queue. First, begin starts it from the actors' places and hides
 * them; then the queue waits until the controller's intro is at leaving, and after a pause, end
 * removes the battle and gives control back to the scene. The callbacks of the StagedBattle run
 * inside these steps.
 */
#include "cutscene/battle.hpp"

#include "battle/back.hpp"
#include "battle/controller.hpp"
#include "battle/menus/tension_bar.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "cutscene/verbs.hpp"
#include "flags/battle.hpp"
#include "overworld/walking/followers.hpp"
#include "party/party.hpp"

namespace {

constexpr int song_fades = 25, removal_delay = 30, song_returns = 20;  // frames

void show_actors(bool shown) {
    for (obj_actor& actor : each<obj_actor>()) actor.visible = shown;
}

// Moves the party to its actors, so that it runs into the battle from there.
void party_to_actors() {
    for (const int slot : slots) {
        const Ref<> member = party_figure(slot), actor = the<obj_cutscene_master>()->actor_in(slot);
        if (member && actor) setxy(member, actor->x, actor->y);
    }
}

void begin(const StagedBattle& battle) {
    party_to_actors();
    if (!battle.song.empty()) {
        global::flag[flag_battle_music] = battle_music::by_caller;  // scr_battle opens no song itself
        global::batmusic[0] = snd_init(battle.song);
    }
    // Without a callback, three empty markers are passed.
    scr_battle(battle.encounter, battle_end::scene_ends_it, battle.enemies ? battle.enemies() : std::array<Ref<>, 3>{});
    global::flag[flag_battle_music] = battle_music::by_battle;  // the battle's panel starts the song that is open
    show_actors(false);
    if (battle.begins) battle.begins();
}

void end(const StagedBattle& battle) {
    snd_free(global::batmusic[0]);
    for (obj_battleback& back : each<obj_battleback>()) back.leaving = true;
    if (!battle.leaves_room) {
        snd_resume(global::currentsong[1]);
        mus_rise(global::currentsong[1], song_returns);
        show_actors(true);
    }
    if (battle.ends) battle.ends();
    remove_battle();
    destroy_all<obj_tensionbar>();
    global::fighting = 0;
    clear_holders();  // the scene holds the player again
}

}  // namespace

void heroes_run_to_actors() {
    for (const int slot : slots) hero_runs_back(slot, the<obj_cutscene_master>()->actor_in(slot));
}

void c_battle(const StagedBattle& battle) {
    // The scripts run later from the queue, after c_battle has returned, so they hold copies of
    // battle instead of a reference.
    c_script([battle] { begin(battle); });
    // Checks for the controller first, because it doesn't exist yet when the battle begins.
    c_wait_until([] { return exists<obj_battlecontroller>() && the<obj_battlecontroller>()->intro == obj_battlecontroller::leaving; });
    c_script([battle] {
        // The fade of 25 frames fits into the delay of 30, so it is over when end frees the song.
        mus_volume(global::batmusic[1], 0, song_fades);
        if (battle.won) battle.won();
    });
    c_wait(removal_delay);
    c_script([battle] { end(battle); });
}
