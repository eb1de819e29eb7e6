// Rova's room: a window that is open once the story has begun, and a bed.
#include "core/depth.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "flags/plot.hpp"
#include "gfx/markers.hpp"
#include "pictures/town_rooms.hpp"
#include "scenes/waiting.hpp"
#include "text/dialogue/dialogue.hpp"

struct obj_rovaroom : Object<obj_rovaroom> {
    int con = 0;  // 50: Rova goes to sleep in the evening, 100: Rova sleeps on in the morning
    FIELDS(con)

    obj_rovaroom() {
        sprite = spr_rovas_curtains;
        frame_speed = 0;
    }
    void create() override {
        const Ref<obj_marker> window = scr_marker(150, 40, spr_rovas_window);
        scr_depth(window);
        depth = window->depth - 1;  // the curtains hang before the glass
        frame = window->frame = global::plot > plot::begins;
    }
};

namespace {

// The bed's questions, for the evening and the morning.
const Talk day_ends = {"home_day_ends", {"* (If you sleep now^1, the day is over^1, and the chapter with it.)", "* (Go to sleep?)"}, {"#Yes", "#No"}};
const Talk day_ended = {"home_day_ended", {"* (You pull the blanket up^1, until only your hair is awake.)"}};
const Talk not_tired = {"home_not_tired", {"* (Not yet.^1 The bed can wait.^1 It's what it does best.)"}};
const Dialogue evening{400, day_ends, [](int choice) -> Reply {
                           if (choice != 0) return not_tired;
                           tell<obj_rovaroom>(50);
                           return day_ended;
                       }};

const Talk five_minutes = {
    "home_five_minutes", {"* (It's your bed.)", "* (\\cYIf you sleep now^1, you miss nearly everything\\cW.)", "* (Go back to sleep?)"}, {"#Sleep", "#Do not"}};
const Talk dozed_off = {"home_dozed_off", {"* (You doze off again^1, with one shoe on.)"}};
const Talk sleep_at_school = {"home_sleep_at_school", {"* (You'll sleep at school^1, like everybody else.)"}};
const Dialogue morning{402, five_minutes, [](int choice) -> Reply {
                           if (choice != 0) return sleep_at_school;
                           tell<obj_rovaroom>(100);
                           return dozed_off;
                       }};

}  // namespace
