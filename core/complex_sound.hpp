// Several sounds that are played and stopped as one.
#pragma once

#include <array>

#include "core/sounds.hpp"

struct obj_snd_complex : Object<obj_snd_complex> {
    struct Entry {
        Sound snd;
        double pitch = 1, volume = 1;
        int delay = 0;         // frames
        int looprate = -1;     // frames between repeats; -1: once
        bool killsnd = false;  // each repeat stops the previous one
        Sound play;
    };
    std::array<Entry, 10> entry;
    int timer = 0, mastertime = 0, lifetime = -1;
    bool killall = true, killind = false;  // at the end, killall stops all sounds, killind only those with killsnd
    FIELDS(timer, mastertime, lifetime, killall, killind)

    obj_snd_complex() { visible = false; }
    void step() override;
    void clean_up() override;
};
