// The end of a battle: the victory or the next enemies, then the way back into the room.
#include "battle/back.hpp"
#include "battle/bullets/patterns.hpp"
#include "battle/controller.hpp"
#include "battle/encounters.hpp"
#include "battle/enemy.hpp"
#include "battle/heroes/heroes.hpp"
#include "battle/rules.hpp"
#include "battle/slots.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "flags/battle.hpp"
#include "gfx/afterimages.hpp"
#include "gfx/markers.hpp"
#include "overworld/camera.hpp"
#include "overworld/scenery/movers.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "party/party.hpp"

namespace {

// `runs_back_for` times both the run in hero_runs_back() and the wait in obj_endbattle, so the
// player gets control back about when the figures arrive. Change it here only, or the two drift
// apart.
constexpr int pause_before_next = 15, runs_back_for = 10, song_returns_in = 20;  // frames
constexpr double beyond_the_screen = 800;

// Moves the room's figures to where the heroes stand in battle. It has to run before
// remove_battle(), which destroys the heroes and clears the references read here.
void party_stays_in_place() {
    for (const int slot : slots) {
        const Ref<obj_heroparent> hero = global::hero[slot].instance;
        if (const Ref<> figure = party_figure(slot); figure && hero) setxy(figure, hero->x, hero->y);
    }
    const Ref<obj_mainchara> player = the<obj_mainchara>();
    player->cutscene = 1;
    scr_pan_to_obj(player, 30);
}

}  // namespace

// A temporary marker with the sprite of `home` does the running, while the real figure waits
// unseen at its place. Without a hero or a figure nothing happens, so a smaller party needs no
// special case.
void hero_runs_back(int slot, Ref<> home) {
    const Ref<obj_heroparent> hero = global::hero[slot].instance;
    if (!hero || !home) return;
    const Ref<obj_marker> figure = scr_dark_marker_depth(hero->x, hero->y, hero->depth, home->sprite);
    scr_move_to_point_over_time(figure, home->x, home->y, runs_back_for);
    scr_script_repeat(figure, runs_back_for - 1, 1, [figure] { scr_afterimage(figure)->alpha = 0.3; });
    throw_shadow(figure, character_in(slot));
    home->visible = false;
    scr_script_delayed(figure, runs_back_for, [figure, home] {  // not on `home`: a room may cancel its timed calls
        figure->destroy();
        if (home) home->visible = true;
    });
}

// Restores the room: its song, its look, and the party in it.
struct obj_endbattle : Object<obj_endbattle> {
    obj_endbattle() { visible = false; }

    void create() override {
        snd_free(global::batmusic[0]);
        snd_resume(global::currentsong[1]);
        mus_rise(global::currentsong[1], song_returns_in);
        for (obj_battleback& back : each<obj_battleback>()) back.leaving = true;
        // Every figure is shown first; hero_runs_back() then hides those that have a runner. A
        // figure whose hero is missing therefore simply stays visible.
        for (const int slot : slots) {
            const Ref<> figure = party_figure(slot);
            if (figure) figure->visible = true;
            if (global::specialbattle == battle_end::runs_back) hero_runs_back(slot, figure);
        }
    }

    void step() override {
        // The tenth step returns the control. The wait is the same for endings in which nobody
        // runs.
        if (++timer < runs_back_for) return;
        give_player_back(*this);
        destroy();
    }

private:
    int timer = 0;
};

// `fighting` is cleared in any case. For a value outside the range, or `scene_ends_it`, the
// battle's objects are left standing, and the room isn't restored from here.
void scr_endcombat() {
    global::fighting = 0;
    using namespace battle_end;
    if (global::specialbattle < runs_back || global::specialbattle > back_at_once || global::specialbattle == scene_ends_it) return;
    if (global::specialbattle == stays_where_it_fought) party_stays_in_place();
    // Made before remove_battle(), because its `create` still needs the heroes' positions.
    make<obj_endbattle>();
    remove_battle();
}

// Clears the battle without settling anything: rewards and outcomes are the work of
// scr_monsterdefeat(), which has to come earlier.
void remove_battle() {
    destroy_all<obj_monsterparent>();
    destroy_all<obj_bulletparent>();
    destroy_all<obj_bulletgenparent>();
    destroy_all<obj_enemy_animation>();
    destroy_all<obj_heart>();
    destroy_all<obj_growtangle>();
    destroy_all<obj_darkener>();
    destroy_all<obj_heroparent>();
    destroy_all<obj_battlerules>();
    destroy_all<obj_battlecontroller>();
    for (HeroSlot& it : global::hero) {
        it.instance = {};
        it.action = action::none;  // DEFEND would also reduce the damage of hits in rooms
    }
}

// --- Victory --------------------------------------------------------------------------------------------------------------------------------

static void dismiss_enemies() {
    // Enemies that are still in the fight get their reward and outcome now. Those that left
    // earlier are passed over, so none is paid for twice.
    for (const int enemy : slots)
        if (in_fight(enemy)) global::enemy[enemy].instance->scr_monsterdefeat();
}

// The next enemies come in from the right and take the first free places.
static void bring_next_enemies(int number) {
    global::encounterno = number;
    scr_encountersetup(number);
    // A copy, because scr_monster_add() fills places in `global::enemy` while the loop still has
    // to read the new encounter from it.
    const PerSlot<EnemySlot> next = global::enemy;
    for (const int slot : slots) {
        if (next[slot].type == 0) continue;
        const int place = scr_monster_add(next[slot].type, *next[slot].object);
        // No place is free: this enemy and the rest of the encounter don't come.
        if (place < 0) return;
        const Ref<> enemy = global::enemy[place].instance;
        enemy->x = camerax() + beyond_the_screen;
        scr_move_to_point_over_time(enemy, global::enemy[place].home_x, global::enemy[place].home_y, 10);
    }
}

// The old enemies are dismissed first, since their gold and outcomes are in the slots that the
// next encounter's setup overwrites. Without a next battle, or after a lost practice, this is the
// victory.
void scr_wincombat() {
    global::mnfight = side::over;
    dismiss_enemies();
    obj_battlecontroller& battle = *the<obj_battlecontroller>();
    const int next = static_cast<int>(global::flag[flag_next_battle]);
    if (next == 0 || global::flag[flag_practice_lost] == 1) {
        global::myfight = side::won;
        battle.victory = true;
        return;
    }
    // Cleared before the setup, so that winning the next battle ends the chain unless the flag is
    // set again.
    global::flag[flag_next_battle] = 0;
    bring_next_enemies(next);
    global::myfight = side::next_encounter;
    battle.chain_pause = pause_before_next;
}
