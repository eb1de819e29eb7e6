// The kitchen minigame. Rova catches dishes from Duzazi's stove on the hat, and drops the whole stack onto guests that
// walk past below. Daroz's stove throws fire.
//
//     scr_chefs_start(kitchen::full_game);      100 seconds; the others are short games of one skill (start.cpp)
//
// The figures are in cook.hpp, food.hpp, guests.hpp, fire.hpp and villains.hpp; points, coins and flashes are in popups.hpp.
#pragma once

#include "core/autoplay.hpp"
#include "engine/engine.hpp"
#include "minigames/chef/lasers.hpp"

namespace kitchen {
enum Game { full_game, dodge_fire, defeat_guests, dodge_and_fight, feed_the_host, feed_host_more, dodge_a_little };
}
void scr_chefs_start(int microgame);  // does nothing while a game runs
void scr_chefs_end();
bool scr_chefs();

struct obj_chefs_game : Object<obj_chefs_game>, KeyHints {
    int microgame = kitchen::full_game;
    int timer = 100, timer_max = 100;  // seconds left, and at the start
    bool gamestart = true, gameover = false, gameover_done = false;
    int win = 0;  // -1 lost, 1 won
    double scorepoints = 0;
    static constexpr double scorepoints_goal = 400;
    double popularity = 0;
    double min_pts = 0;           // points that the audience has forgotten, below 0
    double depletionrate = 0.05;  // points per frame that the audience forgets
    char rank = 'F';
    bool rank_set = false;
    bool t_rank = false;  // reached full popularity before the time was up
    bool replayversion = false;
    bool short_part = false;  // part of a bigger game, which counts the points: no countdown, no song, no gauge
    bool shows_time = false;  // instead of the gauge: the seconds that are left of a short part
    bool hbx_visible = false, bananacoins = false;
    int maxstack = 0, foodwasted = 0, customersfed = 0, firesjumped = 0;
    int introtimer = 0, endtimer = 0;  // drawn frames
    FIELDS(microgame, timer, timer_max, gameover, win, scorepoints, popularity, min_pts, rank_set, t_rank, replayversion, maxstack, foodwasted, customersfed,
           firesjumped, introtimer, endtimer)

    void create() override;
    void alarm0() override;  // a second has passed
    void alarm1() override;  // a replay can be left
    void step() override;
    void draw() override;  // stage.cpp
    void clean_up() override;
    void score(double points) { scorepoints = std::max(0.0, scorepoints + points); }

    std::string hold() const override;  // wishes.cpp
    std::string press() const override;

private:
    bool about_villains() const;
    bool about_the_host() const;
    void time_out();
    void follow_popularity();
    bool something_is_pending() const;
    void finish(int result);
    void debug_keys();   // F5 won, F6 lost, F7 won with 999 points, R restarts the room
    void debug_gauge();  // held keys of the numeric pad: 0, 5, 1 popularity 0, 50, 100 %, 9 all of the time is left
    bool is_test() const;
    void decide_rank();
    void hand_over();

    // stage.cpp
    draw::Surface lit, gold;
    LaserShow lasers;
    double star_anim = 0, bg_speed = 0, bg_speed_y = 0;
    int siner = 0, flashtimer = 0;
    std::array<int, 14> lamp_colour{0, 1, 2, 3, 4, 5, 6, 0, 1, 2, 3, 4, 5, 6};
    enum Layer { dark, white, golden };
    void draw_screen_stars(Sprite);
    void draw_gauge();
    static void draw_veil();
    void draw_countdown();
    void draw_texts(Layer);
    void draw_lamps();
    void draw_end_of_game();
};

// Returns a depth that is `nearer` in front of the stage, or `otherwise` if there is no stage.
double chefs_depth(double nearer, double otherwise);

struct obj_chefs_init : Object<obj_chefs_init> {
    void create() override;
    void draw() override {}
};
struct obj_chefs_daroz : Object<obj_chefs_daroz> {
    void create() override;
};
struct obj_chefs_duzazi : Object<obj_chefs_duzazi> {
    void create() override;
};
