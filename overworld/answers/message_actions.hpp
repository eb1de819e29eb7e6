// Calls a function when the text box reaches a certain message, or has typed it. Messages count from 0, including silent ones that only change the speaker.
//
//     scr_script_boxwait(this, 1, [] { snd_play(snd_honk); });
//     scr_script_boxwait_end(this, 2, [this] { con = 3; });
#pragma once

#include <functional>

#include "engine/object.hpp"

struct obj_script_boxwaiter : Object<obj_script_boxwaiter> {
    Ref<> target;  // if it is destroyed, `call` isn't called
    std::function<void()> call;
    int msgno = 0;
    bool waitend = false;  // true: waits until the message is typed
    int buffer = 2;        // frames to wait for the box to open
    FIELDS(target, msgno, waitend, buffer)

    void step() override;
};
Ref<obj_script_boxwaiter> scr_script_boxwait(Ref<> target, int message, std::function<void()> call);
Ref<obj_script_boxwaiter> scr_script_boxwait_end(Ref<> target, int message, std::function<void()> call);
