// The west's shootout: the party rides beside a train, and Rova shoots at the gunmen in its nine windows.
//
//     make<obj_shootout_controller>(0, -32, [](auto& it) { it.shootout_type = shootout::second_ride; });
//
//   shootout.cpp   a frame, aiming, the end                    window.hpp   a window, and the figure behind it
//   openings.cpp   when which window opens                     shots.hpp    the effects of a shot
//   ride.cpp       horse and riders, jumps, hits               train.hpp    carriages, dust, words that jump up
//   waves.cpp      for debugging: the train's other carriages  props.hpp    additional objects
//
// A bigger game can contain a short shootout. It derives a type from this one, chooses the kind of shootout in the
// constructor, and overrides what happens after hits:
//
//     struct obj_quick_shootout : Object<obj_quick_shootout, obj_shootout_controller> {
//         obj_quick_shootout() { shootout_type = shootout::against_host; }
//         void party_takes_hit() override { ... }
//         void host_takes_hit() override { ... }
//     };
#pragma once

#include "core/autoplay.hpp"
#include "core/language.hpp"
#include "engine/engine.hpp"

struct obj_battleblcon;
struct obj_oflash;
struct obj_shootout_carriage;
struct obj_shootout_window;

namespace shootout {
enum Type {
    first_ride,    // in the story, with a lesson
    second_ride,   // in the story, without a lesson
    against_host,  // only the host leans out, often of several windows at once
    from_host,     // the party hides in the train, and the host shoots at it
};
inline constexpr draw::Point rovas_seat{68, -66}, darozs_seat{38, -72};  // relative to the horse
}  // namespace shootout

struct obj_shootout_rider : Object<obj_shootout_rider> {
    Ref<obj_oflash> flash;  // after a hit
    obj_shootout_rider() { xscale = yscale = 2; }
};
struct obj_shootout_horse : Object<obj_shootout_horse, obj_shootout_rider> {};
struct obj_shootout_rova : Object<obj_shootout_rova, obj_shootout_rider> {};
struct obj_shootout_daroz : Object<obj_shootout_daroz, obj_shootout_rider> {};

struct obj_shootout_controller : Object<obj_shootout_controller>, KeyHints {
    static constexpr int window_columns = 3, window_rows = 3;

    int shootout_type = shootout::first_ride;
    enum State { intro, main, wave_outro, wave_intro };
    int state = main;
    int timer = 0;              // frames in this state
    int shootout_endtimer = 0;  // frames that count towards the end
    bool stopspawns = false;    // no more windows open
    bool endminigame = false;
    int endminigametimer = 0;  // frames since the end
    bool minigameend = false;  // aiming and shooting are over

    // --- The train --------------------------------------------------------------------------------------------------------------
    double train_x = 9000, train_x_target = 9000, train_y = 30;
    Ref<obj_shootout_window> windows[window_columns][window_rows];
    int wave = 1;  // which of the three carriages with windows; only debugging goes on to the others (waves.cpp)

    // --- Where Rova aims ----------------------------------------------------------------------------------------------------------
    int current_window_column = 1, current_window_row = 1;
    Ref<obj_shootout_window> current_window;
    double aim_x = 0, aim_y = 0;  // the crosshair, which follows the selected window
    int reticle_index = 0;        // frame of the crosshair; 1 to 4 after a shot

    // --- When which window opens (openings.cpp) -----------------------------------------------------------------------------------
    enum Pattern { undecided = -1, pause, spawning };
    int pattern = undecided, pattern_timer = 0;
    int pattern_begins = 27;                    // value of `pattern_timer` when a round begins
    int windowdelay = 28, windowdelaymin = 19;  // frames until the next window opens, and their minimum
    bool tutorialmode = false;
    int tutorialorder = 0;  // windows of the lesson that have opened
    int hitcount = 0;       // gunmen that Rova has hit
    int gunmen = 0;         // gunmen that have appeared

    // --- The riders (ride.cpp) ------------------------------------------------------------------------------------------------------
    bool rova_shoots = false;  // for a few frames
    int rova_timer = 0;
    bool rova_actionable = false;
    bool rova_can_shoot = true;  // only affects the sprite
    bool rova_invincible = false, rova_jump_held = false;
    double rova_x = 80, rova_x2 = 0;  // where the horse rides, and how far it has gone at the end
    double rova_y_ground = 380, rova_y = 380, rova_vy = 0;
    bool rovahit = false;     // by a shot, since the last frame
    int invtimer = 0;         // frames until the host can hit the hiding party again
    double damage = 10;       // to each of the party
    int hazard_warning = -1;  // frames until a cactus comes; -1: none does
    int daroztimer = 0;       // counts up until Daroz asks why Rova doesn't shoot
    FIELDS(shootout_type, state, timer, shootout_endtimer, stopspawns, endminigame, endminigametimer, train_x, current_window_column, current_window_row, aim_x,
           aim_y, pattern, pattern_timer, windowdelay, tutorialmode, tutorialorder, hitcount, gunmen, rova_actionable, rova_invincible, rova_x2, rova_y,
           rova_vy, invtimer, hazard_warning, daroztimer)

    void create() override;
    void alarm0() override { rova_actionable = true; }
    void alarm1() override { rova_invincible = false; }
    void alarm2() override { rova_can_shoot = true; }
    void step() override;
    void draw() override;
    void clean_up() override;
    std::string hold() const override;
    std::string press() const override;

    // --- Overridden by bigger games ----------------------------------------------------------------------------------------------------
    virtual bool in_story() const { return shootout_type <= shootout::second_ride; }
    virtual bool is_on() const { return true; }            // false: not begun, or already over. Rova can't shoot
    virtual bool host_stays() const { return is_on(); }    // false: the host hides instead of shooting
    virtual bool opens_regularly() const { return true; }  // false: windows open only by `open_window`
    virtual void party_takes_hit();
    virtual void host_takes_hit() {}

    // Opens a window, if one is free. `waited`: frames for which the host has already been standing behind it.
    void open_window(int waited = 0);

private:
    bool lost = false;
    Ref<obj_shootout_horse> horse;
    Ref<obj_shootout_rova> rova;
    Ref<obj_shootout_daroz> daroz;
    double wreticle_x = 0, wreticle_y = 0;  // the crosshair on the hiding party

    void build_train();
    void debug_keys();
    void change_wave();
    static constexpr double resting_x = 150, first_carriage = 1200;  // the first carriage with windows: where it rests, and how far behind the engine it is
    double train_from = 0;                                           // x at which its slide began
    void count_towards_end();
    void arrive();
    void play();
    void aim();
    void end();
    void draw_count() const;
    void draw_key() const;
    bool can_aim = false;  // Rova has hit a gunman outside of the central window. Until then keys are shown
    void lose();

    void open_all_windows();
    void run_pattern();
    bool is_waited_for() const;  // in the lesson, until three hits: a gunman only comes after the last one has left
    Ref<obj_shootout_window> choose_window();

    void shoot();
    void jump();
    void ride();
    void raise_dust();
    int dust_timer = 0;
    int ridden = 0;  // frames
    void warn_of_cactus();
    void take_hits();
    void flash_riders();
    void daroz_asks();
    void say(const Text& line, int typer, double x, double y, double balloon);
    void be_silent();
    void comment_on_ride();
    Ref<obj_battleblcon> words;
    int ride_sound_in = 1;  // frames
    void begin_ride_sound();
};

inline Ref<obj_shootout_controller> the_shootout() { return the<obj_shootout_controller>(); }
