// The staff behind the curtain. Their texts are in talks.cpp, what else they do is here.
#pragma once

#include "core/layers.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/readables.hpp"

struct obj_dw_ch3_curtainroomnpc : Object<obj_dw_ch3_curtainroomnpc> {
    // Requests. Each holds the player until it is over.
    bool shadow_play = false;   // a phrase on the saxophone
    bool zavuvo_talk = false;   // a group photo
    bool weather_talk = false;  // the two from the weather introduce themselves
    bool weather_pose = false;  // the two from the weather talk about tomorrow
    enum { quiet = 0, overjoyed = 2, trembling, sliding };
    int vezurororcon = quiet;    // overjoyed: the Vezuroror has got his autograph
    void reset_vezuroror();      // the Vezuroror looks up again
    void depressed_vezuroror();  // Rova has refused him the autograph
    FIELDS(shadow_play, zavuvo_talk, weather_talk, weather_pose, vezurororcon)

    obj_dw_ch3_curtainroomnpc() { depth = layer::flat - 1000; }  // on the ground
    void create() override;
    void step() override;
    void draw() override;  // their shadows

private:
    bool greeted = false;
    int timer = 0;
    bool on_air = false;  // true while the two from the weather talk
    Ref<obj_marker> hunter, musician, photographer;
    std::array<Ref<obj_marker>, 2> weather_pair;
    Ref<obj_readable_room1> hunters_place;
    Ref<obj_readable_room1> place(const char* tag, double x, double y, int columns, int rows);
    int stood = 0;  // frames in which the player could walk, but stood still; -1: no longer counted
    void call_the_staff();
    void remind_idle_player();
    void faint();
    void take_photo();
    void tell_the_weather();
};
