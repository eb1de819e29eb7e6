// Rova's photo camera: a frame that the player moves over the board. When it clicks, photographed() is called for everything in it.
//
//     void photographed() override { take_special_photo(flag, x, y); }   Rova holds this photo up, and the host counts it
#pragma once

#include "board/layers.hpp"
#include "board/piece.hpp"
#include "flags/flag.hpp"

struct obj_board_playercamera : Object<obj_board_playercamera> {
    int camwidth = 3, camheight = 3;  // cells
    Ref<obj_mainchara_board> rova;

    enum { aims = 0, clicks = 1, shows = 2 };
    int con = aims;
    int timer = 0;
    static constexpr int frame_of_look = 5;  // frames after the button
    bool controllable = true;                // false: a scene steers it, by moving it and by take_picture()
    bool picturetaken = false;
    bool special = false;  // Rova holds the photo up
    int flagtoset = 0;     // flag of a photo that the host counts; 0: none
    double rectprog = 0;   // 0 to 1: how far the shutter is closed
    FIELDS(camwidth, camheight, con, timer, controllable, picturetaken, flagtoset, rectprog)

    obj_board_playercamera() { depth = layer::board_front + 1; }
    void create() override;
    void step() override;
    void draw() override;

    void take_picture();
    void be_special(int story_flag) { special = true, flagtoset = story_flag; }
    void put_away();
    void stay_on_board();

private:
    void aim();
    void click();
    void look_at_all();
    void hang_up_photo();
    void show_photo();
    void keep_picture();
    struct Pose {
        Ref<obj_mainchara_board> who;
        int fun;
        Sprite sprite;
    };
    std::vector<Pose> poses;
    Ref<obj_board_marker> photo;
    int held[4] = {-1, -1, -1, -1};  // frames that each direction has been held
    int blink = 0;
    bool saves = false;
};

Instance::Box shown_part_of_board();                             // by its television
void pay_for_photo(obj_board_parent& subject, int points = 10);  // once for each subject
// Makes the current photo a special one: it glitters around this place, and the flag becomes 1.
void take_special_photo(Flag mark, double x, double y, double radius = 48);
void take_uncounted_photo(double x, double y, double radius);  // a special photo that the shrine doesn't count
inline constexpr std::size_t photos_for_raft = 3;              // special photos that the party needs to get the raft
std::vector<Flag> special_photos();                            // flags of the photos for the island's shrine that have been taken
