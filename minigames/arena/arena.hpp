// The arena: giant Daroz on a rope, among toy houses. Whoever hates television comes to kick the host's statue, wave after wave.
//
//   arena.cpp    setting up, a frame, the end             daroz.hpp     what she can do; pilot.cpp plays her by itself
//   waves.cpp    the nine waves, and what the host says   enemy.hpp     those on ropes: a file for each kind
//   schedule.hpp who comes when, who talks when           statue.hpp    what they want to break
//   layouts.hpp  where houses rise                        house.hpp     they rise, are struck, fall and close
//   hazard.hpp   what flies and can be sent back          debris.hpp    what is left of things
//   hud.hpp      the shadows that hold up the score       shouts.hpp    the host beside it
//   sparks.hpp   repairs, blows, a ball on a long rope    words.hpp     "PERFECT CHAIN +50"
//   house_timer.hpp  for those who are told to destroy them
//
// A bigger game may have it as a short part of its own. Then it makes a type that derives from this one, and answers what is asked
// under "on the air".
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
    enum Mode { decided = -1, protect_statue, break_statue, protect_duzazi, ring, last_ring, fish_of_houses, moving_houses };
    int mode = protect_statue;  // the others last some seconds; they are `decided` when nothing can change any more
    double xorig = 0, yorig = 0, width = 1280;
    Ref<obj_zidoduduru_player> daroz;
    Ref<> statue;  // or who else stands in the middle
    Ref<obj_zidoduduru_rovaandduzazi> pullers;

    bool started = false;
    int timer = 0;                          // frames
    int time_timer = 99, time_counter = 0;  // time units that are left, frames of the running one
    double score = 0;
    double shake = 0;       // pixels by which the view does
    bool gameover = false;  // everything stands still
    bool quits = false;     // ... because the player has had enough

    // --- Waves (waves.cpp) ------------------------------------------------------------------------------------------------------------
    int wave = 0;
    int next_wave_in = -1;  // frames; -1: nobody has asked for it
    int enemy_count = 0;    // those who are there or will come
    int enemy_limit = 8;    // as many at once
    double rush_modifier = -1;
    bool gunman_spawned = false;
    int dozer_count = 0;
    Schedule schedule;

    // --- How it ends --------------------------------------------------------------------------------------------------------------------
    int loss_counter = 0;
    bool vedirur_hit = false;   // the worst hater's machine has been
    bool resolve_this = false;  // it counts as won when the statue falls
    int ending_type = 0;        // 1: the machine is broken, 2: and everybody is beaten

    // --- Houses (house.hpp) ---------------------------------------------------------------------------------------------------------------
    int perfect_counter = -1;  // houses that still have to fall for a perfect chain
    int perfect_timer = 0;     // frames in which the next one must: -1 it waits for the first, 0 the chain is broken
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
    void start();               // the full game: until then nobody is seen
    void zidoduduru_destroy();  // all of it goes
    void score_change(double points) { score = std::min(score + points, 999.0); }
    void shakes(double pixels) { shake = std::max(shake, pixels); }
    void pan(double to_x, int longer = 0);
    double looks_at() const { return view_x; }

    void spawn(double dx, double dy, Kind, int delay);
    void check_enemies();  // one is beaten
    int living_enemies() const;
    void beat_everybody();
    void forget_plans();  // whoever would have come or talked
    void time_is_out();

    void begin_chain(int houses) { perfect_counter = houses, perfect_timer = -1; }
    bool falls();  // a house does: was it the last one of a perfect chain?
    bool houses_can_be_struck() const { return mode == fish_of_houses || mode == moving_houses || alarm[0] > 1; }
    void popularity_bonus();
    void build(const Layout&);
    bool begin_bonus(const Layout&, int houses_in, int ends_at_once, int ends_in, int then_waits);  // frames

    // --- On the air: as a part of the host's battle ------------------------------------------------------------------------------------------
    virtual bool on_air() const { return false; }
    virtual bool surfs() const { return false; }  // channels change quickly: nobody has time for a rope
    virtual bool is_on() const { return true; }   // false: hits don't count any more
    virtual int difficulty() const { return 1; }  // 1 to 3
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
    int wave_offset = 0;  // frames that the next wave waits

    void dress_stage() const;
    void debug_keys();
    void run_clock();
    void watch_houses();
    void white_out();
    void start_waves();
    void end_bonus();
    void send_first_fighters();
    void send_first_attackers();
    void send_attackers();
    void build_moving_houses();
    void last_words();
    void look();
};
inline Ref<obj_zidoduduru_gamecontroller> the_arena() { return the<obj_zidoduduru_gamecontroller>(); }
inline bool arena_is_over() {
    const Ref<obj_zidoduduru_gamecontroller> game = the_arena();
    return game && (game->gameover || game->quits);
}
