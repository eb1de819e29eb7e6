// Rova in the rooms of the overworld: the figure that the player steers.
#pragma once

#include "core/autoplay.hpp"
#include "core/instances.hpp"
#include "overworld/walking/walk_cycle.hpp"
#include "text/listener.hpp"

struct obj_marker;
struct obj_overworldheart;
struct obj_swordhitbox;

struct obj_mainchara : Object<obj_mainchara, obj_player>, WalkCycle, Steered {
    static constexpr double heart_x = 12, heart_y = 40;  // the heart's place on the figure

    // --- What scenes, doors and puzzles set -----------------------------------------------------------------------
    int cutscene = 0;     // 1: the camera stays where it is
    int freeze = 0;       // 1: no walking; talking and the menu go on
    int fun = 0;          // 1: a scene chooses the picture
    int ignoredepth = 0;  // 1: a scene sets the depth
    bool canrun = true;
    int autorun = 0;         // 1 always at top speed, 2 always at the second speed
    double bwspeed = 3;      // walking speed in pixels a frame; 4 in the dark world
    int battlemode = 0;      // 1 while bullets fly through the room
    int drawbattlemode = 1;  // 0: the heart stays hidden in battle mode
    int swordmode = 0;       // 1 within a sword area
    int floorheight = 0;     // the level it walks on; 0 is the ground
    int sliding = 0;
    int climbing = 0, climbbuffer = 0;                  // a climb has to renew `climbbuffer` in each frame
    int onebuffer = 0, twobuffer = 0, threebuffer = 0;  // frames in which confirm, cancel and menu are ignored
    int roomenterfreezeend = 0;                         // 1 once the pause after a door is over
    bool noclip = false;                                // debugging: through walls

    // --- What it looks like -------------------------------------------------------------------------------------------
    Sprite dsprite, rsprite, usprite, lsprite, climbsprite;
    double battlealpha = 0;
    int darkmode = 0;

    // --- How it walks -------------------------------------------------------------------------------------------------
    double wspeed = 3;
    int run = 0, runtimer = 0, runcounter = 0, runmove = 0;
    int walk = 0;           // 1 in a frame in which it walked by itself
    double px = 0, py = 0;  // this frame's step
    int stepping = 0, stepped = 0;

    // --- The sword (player_sword.cpp) ------------------------------------------------------------------------------------
    int swordfacing = 1, swordcon = 0, swordtimer = 0;
    Sprite swordsprite;
    Ref<obj_marker> slashmarker;

    int bg = 0;  // 1: backgrounds follow the camera
    double initwd = 0, initht = 0;
    FIELDS(cutscene, freeze, fun, ignoredepth, canrun, autorun, bwspeed, battlemode, drawbattlemode, swordmode, floorheight, sliding, climbing, climbbuffer,
           onebuffer, twobuffer, threebuffer, roomenterfreezeend, battlealpha, wspeed, run, runtimer, runcounter, walk, px, py, swordfacing, swordcon)

    obj_mainchara();
    void create() override;
    void alarm1() override;  // the end of a stun
    void step() override;
    void end_step() override;
    void draw() override;

    void stun(int frames);
    bool check_heightfloor(double dx, double dy) const;  // true if all four corners of the feet are on its level
    Box in_front() const;                                // the area in which confirm finds things and figures
    double pace() const override { return wspeed; }
    bool can_stand(double at_x, double at_y) const override;
    Box weak_spot() const override;  // its heart
    draw::Point view_place() const;  // place of the view while it follows the player, without regard to the room's edges

private:
    Listener listener;
    void stand_on_entrance();
    bool way_back_is_locked() const;
    void face();
    void pause_after_door();
    void open_menu();
    void walk_on();  // player_walk.cpp
    void choose_speed();
    void steer();
    bool is_free(double dx, double dy) const;
    bool stay_out_of_walls();
    void walk_out(double wanted_x, double wanted_y);
    void go_round(double wanted_x, double wanted_y);
    void animate();
    Ref<> faced_figure() const;
    Ref<> talk_target() const;
    bool is_ahead(const Instance&) const;
    void address();
    void swing_sword();
    void time_slash();
    void touch_doors();
    void take_hits();
    void debug_keys();  // debug/player.cpp
    void draw_debug();
    bool drawdebug = false;

    Ref<obj_overworldheart> battleheart;
    bool press_l = false, press_r = false, press_u = false, press_d = false, nopress = true;
    double nowx = 0, nowy = 0;
    std::array<int, 4> way_back_lock{};  // by direction: frames after its release for which this key can't lead back through a door
    std::array<bool, 4> was_released{};
    draw::Point arrival;
};

// The centre of the player (only x), and that of the heart.
double charaX();
double charaHeartX();
double charaHeartY();
