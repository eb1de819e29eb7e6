// Something happens when the text box comes to a certain message, or has typed it. Messages count from 0; silent ones
// that only change the face count, too.
//
//     scr_script_boxwait(this, 1, [] { snd_play(snd_honk); });
//     scr_var_set_boxwait(this, 2, &obj_gate::con, 3.2);
#pragma once

#include <functional>

#include "engine/object.hpp"

struct obj_script_boxwaiter : Object<obj_script_boxwaiter> {
    Ref<> target;  // without it nothing happens
    std::function<void()> call;
    int msgno = 0;
    bool waitend = false;  // until it is typed
    int buffer = 2;        // frames in which the box may still open
    FIELDS(target, msgno, waitend, buffer)

    void step() override;
};
Ref<obj_script_boxwaiter> scr_script_boxwait(Ref<> target, int message, std::function<void()> call);
Ref<obj_script_boxwaiter> scr_script_boxwait_end(Ref<> target, int message, std::function<void()> call);
