// The arena minigame: giant Daroz hangs on a rope among toy houses, and protects the host's statue from waves of people who hate television.
//
//   arena.cpp    setup, a frame, the end                  daroz.hpp     Daroz's moves; pilot.cpp plays her automatically
//   waves.cpp    the nine waves, and what the host says   enemy.hpp     the enemies on ropes, with a file for each kind
//   schedule.hpp planned enemies and shouts               statue.hpp    the statue that they attack
//   layouts.hpp  where houses rise                        house.hpp     houses that rise, are struck, fall and close
//   hazard.hpp   bullets that can be sent back            debris.hpp    pieces of broken objects
//   hud.hpp      the shadows that hold up the score       shouts.hpp    the host's comments
//   sparks.hpp   repairs, hits, a ball on a long rope     words.hpp     "PERFECT CHAIN +50"
//   house_timer.hpp  the time limit for destroying houses
//
// The host's battle contains short rounds of this game. It derives a type from this one, and overrides the functions under "On the air".
#pragma once

#include "core/layers.hpp"
#include "minigames/arena/schedule.hpp"

struct obj_zidoduduru_player;
struct obj_zidoduduru_rovaandduzazi;
struct Layout;  // layouts.hpp

namespace global {
extern Number daroz_cleartime_sec;  // seconds of play
}

struct obj_zidoduduru_gamecontroller : Object<obj_zidoduduru_gamecontroller> {
    enum Mode { decided = -1, protect_statue, break_statue, protect_duzazi, ring, last_ring, fish_of_houses, moving_houses, no_task };
    int mode = protect_statue;  // all but protect_statue have a time limit; `decided`: the time is up, or the figure in the centre has fallen
    double xorig = 0, yorig = 0, width = 1280;
    Ref<obj_zidoduduru_player> daroz;
    Ref<> statue;  // or another figure in the centre; null in the games about houses
    Ref<obj_zidoduduru_rovaandduzazi> pullers;

    bool started = false;
    int timer = 0;                          // frames
    int time_timer = 99, time_counter = 0;  // seconds left, frames of the current second
    double score = 0;
    double shake = 0;       // of the view, in pixels
    bool gameover = false;  // the statue has fallen: all figures stand still
    bool quits = false;     // the player has left the game: all figures stand still

    // --- Waves (waves.cpp) ------------------------------------------------------------------------------------------------------------
    int wave = 0;
    int next_wave_in = -1;  // frames; -1: not planned
    int enemy_count = 0;    // enemies in the arena, and planned ones
    int enemy_limit = 8;    // maximum in the arena at once
    double rush_modifier = -1;
    bool gunman_spawned = false;
    int dozer_count = 0;
    Schedule schedule;

    // --- How it ends --------------------------------------------------------------------------------------------------------------------
    int loss_counter = 0;
    bool vedirur_hit = false;   // the laser machine has been hit
    bool resolve_this = false;  // the game counts as won even if the statue falls
    enum Ending { statue_worn_down, machine_hit, all_beaten };
    int ending_type = statue_worn_down;

    // --- Houses (house.hpp) ---------------------------------------------------------------------------------------------------------------
    int perfect_counter = -1;  // houses that still have to fall for a perfect chain
    int perfect_timer = 0;     // frames left for the next house; -1: the first one hasn't fallen yet, 0: the chain is broken
    FIELDS(mode, xorig, width, started, timer, time_timer, score, gameover, wave, next_wave_in, enemy_count, rush_modifier, loss_counter, vedirur_hit,
           resolve_this, ending_type, perfect_counter, perfect_timer)

    obj_zidoduduru_gamecontroller() { depth = layer::behind_everybody; }
    void create() override;
    void begin_step() override;
    void step() override;
    void end_step() override;
    void draw() override;
    void draw_end() override;
    void alarm0() override { end_bonus(); }

    void setup(int mode);
    void start();               // begins the full game, and shows its figures
    void zidoduduru_destroy();  // removes the arena; the full game then ends with a victory or a defeat
    void score_change(double points) { score = std::min(score + points, 999.0); }
    void shakes(double pixels) { shake = std::max(shake, pixels); }
    void pan(double to_x, int longer = 0);
    double view_left() const { return view_x; }
    double whiteness() const;  // of the city after the end: 0 to 1

    void spawn(double dx, double dy, Kind, int delay);
    void check_enemies();  // called when an enemy has been beaten
    int living_enemies() const;
    void beat_all_enemies();
    void forget_plans();  // cancels all planned enemies, shouts and delayed calls, and the end of a bonus round
    void time_is_out();

    void begin_chain(int houses) { perfect_counter = houses, perfect_timer = -1; }
    bool house_falls();  // called when a house falls; returns true for the last one of a perfect chain
    bool houses_can_be_struck() const { return mode == fish_of_houses || mode == moving_houses || alarm[0] > 1; }
    void popularity_bonus();
    void build(const Layout&);
    bool begin_bonus(const Layout&, int houses_in, int ends_at_once, int ends_in, int then_waits);  // frames; then_waits: below 0

    // --- On the air: as a part of the host's battle ------------------------------------------------------------------------------------------
    virtual bool on_air() const { return false; }
    virtual bool channels_change() const { return false; }  // true: channels change quickly; enemies start on the floor, not above it
    virtual bool is_on() const { return true; }             // false: the enemies' hits don't count any more
    virtual int difficulty() const { return 1; }            // 1 to 3
    virtual void score_on_air(double /*points*/) {}
    virtual void missed() {}
    virtual void over() {}
    virtual void tower_falls() {}
    double depth_at(double floor_y) const { return (on_air() ? 1000 : 10000) - floor_y; }

private:
    double view_x = 0, polarity = 1;
    double pan_x = 0;
    int pan_timer = -1, pan_hold = 0;  // frames
    int over_for = 0;                  // frames
    bool popularity_is_due = false;
    int wave_offset = 0;  // minus the frames until the next wave may begin

    void dress_stage() const;
    void debug_keys();
    void run_clock();
    void watch_houses();
    void fall_silent();
    void white_out();
    void start_waves();
    void end_bonus();
    void send_first_fighters();
    void send_first_attackers();
    void send_attackers();
    void build_moving_houses();
    void last_words();
    void move_view();
};
inline Ref<obj_zidoduduru_gamecontroller> the_arena() { return the<obj_zidoduduru_gamecontroller>(); }
inline bool arena_is_over() {
    const Ref<obj_zidoduduru_gamecontroller> game = the_arena();
    return game && (game->gameover || game->quits);
}
