// A remark in a white balloon, which also shows the head of Daroz or Duzazi, but not the host's. It grows, stays for some time, and shrinks.
//
//     say_in_balloon("I KNOW THIS ONE!", obj_ch3_ballcon::daroz);
#pragma once

#include "engine/engine.hpp"

struct obj_writer;

struct obj_ch3_ballcon : Object<obj_ch3_ballcon> {
    enum Speaker { host, daroz, duzazi };
    int speaker = daroz;
    int destroytime = 210;  // frames since its text began; 0: until it has been read
    enum { opens = 0, open = 1, closes = 2 };
    int appearcon = opens;
    int timer = 0;
    Ref<obj_writer> writer;
    double boxwidth = 0, boxheight = 0;
    FIELDS(speaker, destroytime, appearcon, timer)

    void create() override;
    void step() override;
    void draw() override;
    void destroyed() override;
    void close() { appearcon = closes; }

private:
    void write();
    std::string text;  // a copy, because `global::msg` can change before the balloon is open
    int appeartimer = 0;
};

void close_balloons();  // even if their texts aren't finished
Ref<obj_ch3_ballcon> say_in_balloon(std::string text, obj_ch3_ballcon::Speaker, int duration = 120);
