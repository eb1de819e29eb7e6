// Cats: some sing, the others sleep. When a singer is beaten, the sleepers wake one after the other.
#include "board/controller.hpp"
#include "board/enemies/creature.hpp"
#include "board/enemies/shots.hpp"
#include "board/enemies/spawner.hpp"
#include "board/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "pictures/board_cold.hpp"
#include "sounds/board_places.hpp"

namespace {

// A step is two frames.
constexpr int steps_a_note = 5, degrees_a_note = 50;
constexpr int note_lasts = 45;  // frames
// 22 steps are 44 frames.
constexpr int steps_between_two = 22, stretches_for = 8;
// The pull grows from 0 by 0.4 a step and so reaches 2.4 after six steps.
constexpr double fastest = 10, strongest_pull = 2.4, pull_growth = 0.4;  // pixels per step

}  // namespace

// --- Sleepers --------------------------------------------------------------------------------------------------------------------

struct obj_board_enemy_silentcat : Object<obj_board_enemy_silentcat, obj_board_enemy_parent> {
    enum { sleeps, stretches, swoops };
    int con = sleeps;
    bool justgo = false;     // a singer has fallen
    int onebyone_timer = 0;  // steps until it may wake
    FIELDS(con, justgo, onebyone_timer)

    obj_board_enemy_silentcat() { sprite = spr_board_silentcat; }
    void create() override {
        Parent::create();
        frame_speed = 0;
        aggressive = false;  // it still hurts on touch
        bed = x;
    }
    void destroyed() override {
        // A beaten cat lets the next one wake without further delay. One that is removed with hit
        // points left changes nothing.
        if (hp <= 0) make_cats_wait(0);
    }
    void iced() override {
        if (con == swoops) Parent::iced();
    }
    void wake() {
        // Sets the wait for all sleepers, also those whose turn to act comes later in the same
        // step; without it they would all wake together.
        make_cats_wait(steps_between_two);
        con = stretches;
    }

protected:
    bool skips_frame() override { return toggle_odd_frame(); }
    bool can_be_struck() const override { return con == swoops; }
    bool is_in_the_air() const override { return con == swoops; }
    Box field() const override { return {-1000, -1000, 2000, 2000}; }  // without limits, because it may swoop in from outside
    void act() override {
        x += hspd, y += vspd;
        if (onebyone_timer > 0) onebyone_timer--;
        if (!rova().leftdoorway) return;
        // justgo reaches only the sleepers present when a singer falls. The controller's count
        // also wakes those made later, as long as it stands at 2.
        const bool hears_nobody = justgo || the<obj_board_controller>()->killedacatbefore == 2;
        if (con == sleeps && onebyone_timer <= 0 && hears_nobody) wake();
        else if (con == stretches) stretch();
        else if (con == swoops) swoop();
    }

private:
    static void make_cats_wait(int steps) {
        for (obj_board_enemy_silentcat& cat : each<obj_board_enemy_silentcat>()) cat.onebyone_timer = steps;
    }
    void stretch() {
        movetimer++;
        // Trembles around the stored bed position, not the current x, so the shaking can't drift.
        x = bed + (movetimer % 2 == 0 ? 2 : -2);
        if (movetimer == stretches_for - 1) snd_play(snd_board_alarm, 1, 1.2);
        if (movetimer < stretches_for) return;
        con = swoops;
        frame = 1;
        aggressive = active_hitbox = true;
    }
    // Accelerates towards Rova: it flies past him, and turns back until it hits.
    void swoop() {
        const double way = direction_to(x, y, rova().x + 16, rova().y + 16);
        // Each axis has its own limit, so on a diagonal it can reach about 14 pixels per step. The
        // speed gained earlier stays, which is what carries it past its target.
        hspd = std::clamp(hspd + x_towards(pull, way), -fastest, fastest);
        vspd = std::clamp(vspd + y_towards(pull, way), -fastest, fastest);
        pull = std::min(strongest_pull, pull + pull_growth);
    }
    double hspd = 0, vspd = 0, pull = 0, bed = 0;
};

// --- Singers ---------------------------------------------------------------------------------------------------------------------

struct obj_board_enemy_singingcat : Object<obj_board_enemy_singingcat, obj_board_enemy_parent> {
    enum { sings, listens };  // its pictures
    int bubbletimer = 0;
    FIELDS(bubbletimer)

    obj_board_enemy_singingcat() {
        sprite = spr_board_singingcat;
        hp = maxhp = 2;
        spd = 6;
    }
    void create() override {
        Parent::create();
        frame_speed = 0;
    }
    void destroyed() override {
        // Removed but not beaten, as when hit points are left: the count and the sleepers stay as
        // they are.
        if (hp > 0) return;
        const Ref<obj_board_controller> board = the<obj_board_controller>();
        if (++board->killedacatbefore == 2) snd_play(snd_board_alarm, 1, 0.6);
        for (obj_board_enemy_silentcat& cat : each<obj_board_enemy_silentcat>()) cat.justgo = true;
        // The first sleeper is woken directly, whatever its timer says. Its wake() then makes the
        // others wait their 22 steps. If it is already up, the rest follow their own timers.
        if (const Ref<obj_board_enemy_silentcat> first = the<obj_board_enemy_silentcat>(); first && first->con == first->sleeps) first->wake();
    }

protected:
    bool skips_frame() override { return !toggle_odd_frame(); }
    Box field() const override { return {board_tilex(0), board_tiley(0), board_tilex(11), board_tiley(7)}; }
    void act() override {
        // A hit breaks off the walk, and a new way is chosen once the hurt is over.
        if (is_hurt()) return void(movecon = chooses);
        if (movecon == chooses) choose_way(), movecon = walks;
        if (walk_on()) movecon = chooses;
    }
    void attack() override {
        depth = layer::board_front + 4;
        if (++bubbletimer == 1) frame = listens;
        // The counter runs on while singing isn't allowed, so the first note comes as soon as it
        // is. After that there is one on every fifth call, and the singing picture lasts until the
        // next call sets the counter to 1.
        if (!aggressive || bubbletimer < steps_a_note || !rova().leftdoorway) return;
        bubbletimer = 0;
        frame = sings;
        const Ref<obj_board_enemy_note> note = make<obj_board_enemy_note>(x + 16, y + 20);
        note->place = tune;
        note->len_speed = 7;
        note->lifetime = note_lasts;
        // Turns the next note by 50 degrees: 0, 50 and so on to 350, then 40, so a second round
        // falls between the directions of the first.
        tune = std::fmod(tune + degrees_a_note, 360);
    }

private:
    double tune = 0;  // degrees
};

namespace {
const Spawns sleeper{8, [](obj_board_enemy_spawner&from) { return make<obj_board_enemy_silentcat>(from.x, from.y).handle(); }},
    singer{9, [](obj_board_enemy_spawner&from) { return make<obj_board_enemy_singingcat>(from.x, from.y).handle(); }};
}  // namespace
