// Rova's photo camera: a frame that the player moves over the board. Whoever is in it when it clicks is told by photographed().
//
//     void photographed() override { take_special_photo(flag, x, y); }   this photo Rova holds up, and the host counts it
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
    static constexpr int frame_of_look = 5;  // after the button
    bool controllable = true;                // false: a scene steers it, by moving it and by take_picture()
    bool picturetaken = false;
    bool special = false;  // Rova holds it up
    int flagtoset = 0;     // of one that the host counts
    double rectprog = 0;   // how far the shutter is closed
    FIELDS(camwidth, camheight, con, timer, controllable, picturetaken, flagtoset, rectprog)

    obj_board_playercamera() { depth = layer::board_front + 1; }
    void create() override;
    void step() override;
    void draw() override;

    void take_picture();
    void be_special(int story_flag) { special = true, flagtoset = story_flag; }
    void put_away();

private:
    void aim();
    void click();
    void look_at_all();
    void hang_up_photo();
    void show_photo();
    void stay_on_board();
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

void pay_for_photo(obj_board_parent& subject, int points = 10);  // once
// What the frame shows is a story's: it glitters around this place, and the flag becomes 1.
void take_special_photo(Flag mark, double x, double y, double radius = 48);
void take_uncounted_photo(double x, double y, double radius);  // the same, but the shrine doesn't ask for it
inline constexpr std::size_t photos_for_raft = 3;              // special ones
std::vector<Flag> special_photos();                            // that the island's shrine wants, as far as they are taken
