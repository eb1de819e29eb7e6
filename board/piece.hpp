// A character's figure on the board. The player steers one of them, usually Rova's; the others follow or do what scenes ask of them.
//
// `step` lists what it does in a frame, in order. The files of piece/ hold the details: walking, ways, tools, hurts, looks.
// Scenes don't press its buttons, they set requests: `piece->takephoto = true`, `scr_pathfind_to_point("daroz", 3, 5)` (board/moves.hpp).
#pragma once

#include <array>
#include <cmath>

#include "board/board_object.hpp"
#include "core/autoplay.hpp"
#include "text/listener.hpp"

struct obj_board_grabbablegrass;
struct obj_board_grabobject;
struct obj_board_hookshot;
struct obj_board_hazard;
struct obj_board_playercamera;
struct obj_board_swordhitbox;

// The buttons that are pressed for a piece in this frame, by the player or by a recorded walk.
struct BoardPresses {
    bool press_l = false, press_r = false, press_u = false, press_d = false;
    bool press_1 = false, press_2 = false;
    bool any_direction() const { return press_l || press_r || press_u || press_d; }
    void clear_presses() { press_l = press_r = press_u = press_d = press_1 = press_2 = false; }
};

// A recorded walk: "0" begins a frame, the letters of the pressed buttons follow (board/moves.hpp).
struct BoardRecording {
    enum { unrecorded, records, plays, pauses };
    std::string boardrecordstring;
    int boardrecordcon = unrecorded;
    std::size_t boardrecordcount = 0;
};

// Walks to a place by itself, around walls; without a place, to Rova.
struct BoardWay {
    bool is_moving = false;
    int is_moving_timer = 0;  // frames since the way was planned
    Path way;
    double path_target_x = -1, path_target_y = -1;
    int path_end_facing = -1;  // its facing on arrival; -1: unchanged
    bool allow_diagonals = false;
};

// Rova's last steps, the newest first. Duzazi walks on them.
struct BoardTrail {
    static constexpr std::size_t memory = 76;
    std::array<double, memory> remx{}, remy{};
    std::array<int, memory> facingdir{};
    int duzazi_target = 10;  // index of the step that Duzazi is on: rises to 20 while Rova walks, falls to 10 while he stands
};

struct BoardHealth {
    int myhealth = 999, maxhealth = 12;
    int iframes = 0;  // frames of invincibility that are left
    int hurttimer = 0;
    enum { well = 0, knocked = 1, fallen = 99 };
    int hitcon = well;
    int hitmove = 0;    // pixels of the knockback that are left
    draw::Point knock;  // the knockback's pixels per frame
    bool invincible = false;
    int monstersdefeated = 0;
    Ref<> checkpoint;  // where the party stands up again
};

struct BoardSword {
    bool sword = false;
    int swordlv = 1, xp = 0, xptolevel = 3;
    int swordbuffer = 0;  // frames of the swing that are left
    int swordfacing = 0;
    Ref<obj_board_swordhitbox> swordhitbox;
};

struct BoardTools {
    // Rova's photo camera
    bool camera = false, takephoto = false;
    int camwidth = 4, camheight = 3, cambuff = 0;
    Ref<obj_board_playercamera> mycam;  // the camera's frame, while it is open
    bool poses_for_photos = false;      // Duzazi always does
    // Daroz lifts
    static constexpr int lift_of_pots = 5, lift_of_friends = 6;
    int grab = 0;  // 1: she carries something or pulls grass
    Ref<obj_board_grabobject> grabmarker;
    Ref<> grabbed;
    bool doagrab = false;  // a request: works as button 1, even while the piece can't act
    int grab_dir = -1;
    bool graballpots = false;
    int graballpots_con = 0, graballpots_timer = 0, firstpotwait = 20;
    // Duzazi is a stool
    Ref<> stool;
    enum { no_stool = 0, is_stool = 2 };
    int stoolforme = no_stool;
    bool goStoole = false, unstoole = false;
    int stoolbuff = 0;
    // the hookshot
    bool hookshot = false, forcehook = false;
    enum { hook_is_in, hook_is_out };
    int hookbuff = 0, hookcon = hook_is_in;
    Ref<obj_board_hookshot> hook;
    // Dizura digs, Dezoda cries
    bool digfreeze = false, cry = false;
    enum { digs_no_more, digs };
    int digcon = digs_no_more, digtime = 0, crybuffer = 0;
};

struct obj_mainchara_board : Object<obj_mainchara_board, obj_board_parent>,
                             Steered,
                             BoardPresses,
                             BoardRecording,
                             BoardWay,
                             BoardTrail,
                             BoardHealth,
                             BoardSword,
                             BoardTools {
    std::string name = "rova";  // "daroz", "duzazi", "dizura", "dezoda"; set when it is made

    // --- Control -------------------------------------------------------------------------------------------------------
    bool controlled = false;  // by the player
    bool canfreemove = true;  // it may walk and act. Actions, hits, texts and scrolls write it, and the last one wins
    bool follow = false;      // Duzazi: follows in Rova's steps
    int fun = 0;              // 1: other code chooses its picture
    int ignoredepth = 0;
    bool interactoverride = false;  // it moves although the player is held
    bool caninteract = false;       // it can address things, as Rova can
    bool switchchar = false;        // button 3 switches to another piece
    int switchbuff = 0;
    bool freeroam = false;  // it can walk over the screen's edges, and the board doesn't scroll then
    bool cantleave = false, nocamtransition = false;
    bool dontteam = false;                      // Rova's piece brings no party
    bool battlemode = false, quizmode = false;  // it waits for the end of a battle or quiz
    bool boat = false;
    bool atdoorway = false, leftdoorway = false;
    bool runawayfromdaroz = false, chaseduzazi = false, abouttoregaincontrol = false, forget = false;

    // --- How it walks and looks ------------------------------------------------------------------------------------------
    double wspeed = 4;
    int onebuffer = 0;
    double walkbuffer = 0;
    Sprite dsprite, rsprite, usprite, lsprite, hurtsprite, sleepsprite;
    Sprite dsprite_carry, rsprite_carry, lsprite_carry, usprite_carry, dsprite_item;
    bool boardgrid = true;
    bool sleepy = false, sleeping = false;
    int sleepytimer = 0;
    int ribbon = 0;  // bows
    bool stink = false;
    int stinktimer = 0;

    FIELDS(name, controlled, canfreemove, follow, fun, ignoredepth, interactoverride, caninteract, switchchar, freeroam, cantleave, nocamtransition, dontteam,
           battlemode, quizmode, boat, atdoorway, leftdoorway, press_l, press_r, press_u, press_d, press_1, press_2, boardrecordstring, boardrecordcon,
           is_moving, path_target_x, path_target_y, path_end_facing, remx, remy, duzazi_target, myhealth, maxhealth, iframes, hurttimer, hitcon, invincible,
           checkpoint, sword, swordlv, xp, xptolevel, swordbuffer, camera, takephoto, grab, grabbed, doagrab, graballpots, stoolforme, goStoole, unstoole,
           hookshot, hookcon, digcon, cry, wspeed, onebuffer, walkbuffer, sleepy, sleeping, ribbon, stink)

    obj_mainchara_board();
    void create() override;
    void step() override;
    void end_step() override;
    void path_end() override;
    void destroyed() override;
    void draw() override;
    void screen_shown() override { active = true; }
    double pace() const override { return wspeed; }
    bool can_stand(double at_x, double at_y) const override;
    Box weak_spot() const override { return box(); }
    bool is_steered() const override { return controlled; }
    Box ground() const override;
    void screen_left() override;

    double covered_row_y() const { return std::floor(box().top / board::cell) * board::cell; }  // the row that most of it covers; its box is the lower half
    static bool party_rides();                                                                  // on the raft
    Sprite walk_sprite(int facing) const;
    Sprite carry_sprite(int facing) const;
    void fill_trail(double x, double y, int facing = 0);  // fills Rova's last steps with this place

protected:  // shared with pieces of other types
    void take_presses();
    void walk();
    void address();
    void draw_reach() const;  // in debug mode: the area in which button 1 addresses things
    void stay_on_screen();

private:
    // piece/piece.cpp
    void set_up();
    void dress();
    void bring_party();
    void stay_behind_player();

    // piece/walk.cpp
    void play_recording();
    void animate_walk();
    void leave_by_edge();
    void notice_doorway();

    // piece/way.cpp
    void follow_way();
    void plan_way();
    void walk_in_rovas_steps();

    // piece/hurt.cpp
    void take_hits();
    void be_hurt(obj_board_hazard&);
    void be_knocked();
    void recover();
    void fall();
    void stand_up();
    Ref<> fallen_figure;  // the picture of a follower that has fallen

    // piece/tools.cpp
    Listener listener;
    int faced_in_talk = facing::keep;
    Ref<obj_board_parent> thing_in_front() const;
    void lean();
    void swing_sword();
    void shoot_hook();
    void gain_sword_level();
    void be_stool();
    void become_stool();
    void rise_from_stool();
    void dig();
    void weep();
    void switch_piece();
    void wait_for_battle_or_quiz();
    void draw_debug() const;

    // piece/lift.cpp
    bool has_free_hands(bool is_asked = false) const;
    void use_hands();
    Ref<obj_board_parent> thing_in_reach() const;
    Ref<obj_board_grabbablegrass> tuft_underfoot() const;
    void draw_around_tuft() const;
    void lift_what_is_near();
    void clear_pots();
    void turn_to_wall();
    void take_photo();

    // piece/look.cpp
    void draw_button() const;
    void doze();
    void emit_stink();
    void draw_bows() const;
    int iframes_before = 0;  // in the last frame

    bool is_set_up = false;
    bool has_addressed = false;  // in this frame: the same press does nothing else
    int lean_frames = 0;         // frames of walking against a thing that needs a button
    bool nopress = true;
    double nowx = 0, nowy = 0;  // at the start of the step
};

// Walks as far as walls allow, and around their corners. The piece faces the pressed direction. While the direction that it faces is held, it keeps
// its facing; else it prefers to turn round rather than aside.
void walk_on_board(obj_board_parent&, const BoardPresses&, bool pressed_before, double pace, bool through_walls = false);

// Return a piece by its name, or the one that the player steers; of several the first.
Ref<obj_mainchara_board> board_piece(std::string_view name);
Ref<obj_mainchara_board> controlled_piece();
