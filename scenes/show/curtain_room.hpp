// The staff behind the curtain. talks.cpp has their words; what they do besides talking begins here.
#pragma once

#include "core/layers.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/readables.hpp"

struct obj_dw_ch3_curtainroomnpc : Object<obj_dw_ch3_curtainroomnpc> {
    // Requests; each takes the player's control and gives it back.
    bool shadow_play = false;    // a phrase on the saxophone
    bool zavuvo_talk = false;    // a group photo
    bool weather_talk = false;   // the two from the weather introduce themselves ...
    bool weather_pose = false;   // ... or have a word about tomorrow
    int vezurororcon = 0;        // 2: he has his autograph, and can't stand it
    void reset_vezuroror();      // he looks up again
    void depressed_vezuroror();  // he has been told no
    FIELDS(shadow_play, zavuvo_talk, weather_talk, weather_pose, vezurororcon)

    obj_dw_ch3_curtainroomnpc() { depth = layer::flat - 1000; }  // on the ground
    void create() override;
    void step() override;
    void draw() override;  // their shadows

private:
    enum { quiet = 0, overjoyed = 2, trembling, sliding };
    bool greeted = false;
    int timer = 0;
    bool on_air = false;  // the weather
    Ref<obj_marker> hunter, musician, photographer;
    std::array<Ref<obj_marker>, 2> weather_pair;
    Ref<obj_readable_room1> hunters_place;
    Ref<obj_readable_room1> place(const char* tag, double x, double y, int columns, int rows);
    int stood = 0;  // frames since the player may walk, and didn't
    void call_the_staff();
    void remind_who_stands();
    void faint();
    void take_photo();
    void tell_the_weather();
};
