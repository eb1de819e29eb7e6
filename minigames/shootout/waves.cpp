// For debugging: the keys 1, 2 and 3 call the train's carriages with windows. The farther back the carriage, the faster the ride.
#include "core/easing.hpp"
#include "core/keyboard.hpp"
#include "minigames/shootout/shootout.hpp"
#include "minigames/shootout/train.hpp"
#include "minigames/shootout/window.hpp"

namespace {
constexpr int gunmen_leave_at = 10, slide_time = 120;  // frames
constexpr double carriage_gap = 1800;                  // pixels, from one carriage with windows to the next
constexpr const char* scenery[] = {"fg", "md", "md_back", "bg"};
}  // namespace

void obj_shootout_controller::debug_keys() {
    if (state != main) return;
    for (const int wanted : {1, 2, 3}) {
        if (!tavik_kb_check_pressed('0' + wanted) || wanted == wave) continue;
        const double faster = static_cast<double>(wanted) / wave;
        for (const char* name : scenery)
            if (Layer* layer = world::layer(name)) layer->hspeed *= faster;
        wave = wanted;
        state = wave_outro;
        timer = 0;
        rova_actionable = false;
        for (obj_shootout_window& it : each<obj_shootout_window>()) it.send_away();
        return;
    }
}

void obj_shootout_controller::change_wave() {
    if (state == wave_outro) {
        if (timer < gunmen_leave_at) return;
        state = wave_intro;
        timer = -1;
        train_from = train_x;
        train_x_target = resting_x - first_carriage - carriage_gap * (wave - 1);
        return;
    }
    train_x = ease_inout_sine(timer, train_from, train_x_target - train_from, slide_time);
    if (timer < slide_time) return;
    state = main;
    timer = -1;
    rova_actionable = true;
}
