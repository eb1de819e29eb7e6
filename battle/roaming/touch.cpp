// From a touch in a room to the battle: after a sound, the enemy and the party run to their places.
#include "battle/back.hpp"
#include "battle/encounters.hpp"
#include "battle/layers.hpp"
#include "battle/roaming/roaming.hpp"
#include "battle/state.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "flags/battle.hpp"
#include "gfx/animations.hpp"
#include "gfx/markers.hpp"
#include "overworld/camera.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/scenery/shakes.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/battle_heroes.hpp"
#include "pictures/effects.hpp"
#include "pictures/heroes.hpp"
#include "pictures/suits.hpp"
#include "sounds/battle.hpp"

struct obj_encounterbasic;

namespace {

constexpr int between_cues = 8, after_cues = 12, after_one_cue = 10;  // frames
constexpr int runs_for = 10, waits_for = 14;
constexpr double from_the_right = 200;

bool player_is_free() { return global::interact == 0 || global::interact == player_is::slashing; }

// Loads the song into slot 0 if the battle has one. The silent part is kept loaded in slot 2 and
// already plays in slot 3 at volume 0.
void open_song(const BattleSong& song) {
    if (song.file) global::batmusic[0] = snd_init(song.file);
    if (!song.silent_part) return;
    global::batmusic[2] = snd_init(song.silent_part);
    global::batmusic[3] = mus_loop(global::batmusic[2]);
    mus_volume(global::batmusic[3], 0);
}

}  // namespace

// Takes the place of the enemy that was touched.
struct obj_testoverworldenemy : Object<obj_testoverworldenemy> {
    int timer = 0;  // frames since the touch
    int eraser = 0, whichmonster = 0;
    Sprite slidesprite;
    FIELDS(timer, eraser, whichmonster)

    obj_testoverworldenemy() {
        xscale = yscale = 2;
        frame_speed = 0;
    }

    void step() override {
        // A usual touch at frame 1 plays its second cue at 9, begins the battle at 21, stops the
        // figures at 31 and leaves at 45. An ambush has one cue and does the rest ten frames
        // earlier.
        timer++;
        if (timer == 1) start();
        if (timer == 1 + between_cues && global::ambush == first_turn::usual) snd_play_pitch(snd_battle_touch, 1.1);
        if (timer == begins_at) begin_battle();
        if (timer == begins_at + runs_for)
            for (const Ref<>& figure : company()) figure->speed = 0;
        if (timer == begins_at + runs_for + waits_for) leave();
    }

private:
    int begins_at = 0;
    std::vector<Ref<>> others;

    // A new list each time, with this object last, so leave() can destroy figures while it goes
    // through it.
    std::vector<Ref<>> company() {
        std::vector<Ref<>> all = others;
        all.emplace_back(this);
        return all;
    }

    void start() {
        // Indexed by global::ambush, so the order must follow the values of first_turn.
        constexpr Sound cues[] = {snd_battle_touch, snd_battle_ambushed, snd_battle_struck};
        snd_play(cues[global::ambush]);
        begins_at = 1 + (global::ambush == first_turn::usual ? between_cues + after_cues : after_one_cue);
    }

    void begin_battle() {
        depth = layer::runs_into_battle;
        make<obj_battleback>();
        make<obj_encounterbasic>();
        sprite = slidesprite;
        run_to(this, whichmonster);
        for (const int slot : slots) {
            if (slot == whichmonster || global::enemy[slot].type == 0) continue;
            // Enemies of the same type start at the touched one and seem to split off from it;
            // others come in from 200 pixels to the right of their places.
            const bool alike = global::enemy[slot].type == global::enemy[whichmonster].type;
            const Ref<> other =
                alike ? scr_dark_marker(x, y, slidesprite)
                      : scr_dark_marker(global::enemy[slot].home_x + from_the_right, global::enemy[slot].home_y, global::enemy[slot].object->sample().sprite);
            other->depth = depth - 1 - slot;
            run_to(other, slot);
            others.push_back(other);
        }
    }
    static void run_to(Ref<> figure, int slot) {
        const double to_x = global::enemy[slot].home_x, to_y = global::enemy[slot].home_y;
        // The distance is divided by the ten frames of the run: 300 pixels give a speed of 30, so
        // all arrive together when step() stops them.
        figure->move_towards(to_x, to_y, distance(figure->x, figure->y, to_x, to_y) / runs_for);
        throw_shadow(figure);
    }

    void leave() {
        for (obj_chaseenemy& it : each<obj_chaseenemy>())
            if (eraser == 1 || (eraser == 2 && it.eraser == 2)) it.destroy();
        for (const Ref<>& figure : company()) figure->destroy();
    }
};

static void startle_party() {
    snd_play(snd_battle_alarm);
    const Ref<obj_mainchara> player = the<obj_mainchara>();
    player->fun = 1;
    player->sprite = spr_rovab_hurt;
    // Only the followers shake if there are any; the player shakes when alone.
    if (!exists<obj_caterpillarchara>()) scr_shakeobj(player);
    for (obj_caterpillarchara& follower : each<obj_caterpillarchara>()) {
        follower.fun = 1;
        if (follower.name == "daroz") follower.sprite = spr_daroz_shock_r;
        if (follower.name == "duzazi") follower.sprite = spr_duzazi_hurt_overworld;
        scr_shakeobj(follower);
    }
}

void obj_overworldenemy_parent::touched() {
    // encountered keeps a second touch from starting another battle. A strike counts even while
    // the player isn't free.
    if (encountered || (!player_is_free() && !washit)) return;
    encountered = 1;
    if (touchflag > 0) scr_flag_set(touchflag, 1);
    // Reads the value that a bullet's hit() has set; the line for washit must come later, as it
    // replaces that value.
    if (global::ambush == first_turn::enemies) startle_party();
    global::flag[flag_touched_x] = x;
    global::flag[flag_touched_y] = y;
    if (washit) global::ambush = first_turn::party;
    global::encounterno = myencounter;
    global::specialbattle = battle_end::runs_back;
    global::flag[flag_battle_music] = battle_music::by_battle;
    open_song(encounter(myencounter).song);
    hold_player(*this);

    // The new object carries on with the timing, because this enemy is destroyed at the end;
    // whatever the battle's start needs from it has to be copied before.
    const Ref<obj_testoverworldenemy> it = make<obj_testoverworldenemy>(x, y);
    it->sprite = touchsprite;
    it->slidesprite = sprite;
    it->depth = depth;
    it->eraser = eraser;
    it->whichmonster = whichmonster;
    destroy();
}

void obj_overworldenemy_parent::struck() {
    // washit is set before touched() reads it, and a second strike does nothing.
    if (std::exchange(washit, 1)) return;
    scr_animation(x, y, spr_realisticexplosion);
    touched();
}

// --- Bullets in the room ------------------------------------------------------------------------------------------------------------------

obj_encounter_bullet::obj_encounter_bullet() { sprite = spr_diamondbullet; }

void obj_encounter_bullet::step() {
    // The enemy gives the bullet a normal speed. The next step moves it to fakespeed and sets it
    // to 0, so the engine no longer moves the bullet and this method can pause it.
    if (speed > 0) {
        fakespeed = std::exchange(speed, 0);
        fakedirection = direction;
    }
    // Checked even while the player isn't free, so no bullet outlasts its enemy or reaches into a
    // battle.
    if (scr_outside_camera(*this, 200) || !creator || exists<obj_testoverworldenemy>() || exists<obj_encounterbasic>()) {
        active = 0;
        return destroy();
    }
    if (!player_is_free()) return;
    x += x_towards(fakespeed, fakedirection);
    y += y_towards(fakespeed, fakedirection);
    angle = fakedirection;
}

void obj_encounter_bullet::hit(obj_mainchara& /*unused*/) {
    if (active && creator && player_is_free()) {
        // Has to come before touched(), which startles the party by this value.
        global::ambush = first_turn::enemies;
        creator->touched();
    }
    for (obj_encounter_bullet& bullet : each<obj_encounter_bullet>()) {
        bullet.active = 0;
        bullet.destroy();
    }
}

void obj_encounter_bullet::struck() {
    scr_animation(x, y, spr_realisticexplosion);
    destroy();
}
