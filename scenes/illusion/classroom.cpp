// The illusion's field (field.cpp) as it is without the Dark World: an unused classroom.
#include "core/held.hpp"
#include "core/layers.hpp"
#include "flags/plot.hpp"
#include "overworld/walking/player.hpp"
#include "rooms/couch.hpp"
#include "scenes/cover.hpp"
#include "scenes/illusion/narration.hpp"

namespace {
const Talk an_illusion = {"illusion_classroom",
                          {{"duzazi", 0, ".^2.^2.^2an illusion."}, {"duzazi", 0, "The Rora Dizuzovis turn everything^2 into a fantasy."}}};
constexpr double text_y = 340;
}  // namespace

struct obj_ch3_PGS01E_classroom : Object<obj_ch3_PGS01E_classroom, obj_illusion> {
    Ref<obj_marker> whiteall;

    void create() override {
        // The cover and its fade are started before the plot test, so they also apply when the
        // illusion is over and only the narration and the light are left out.
        whiteall = cover(colour::white, layer::behind_the_scene);
        scr_lerpvar(whiteall, &obj_marker::alpha, 1, 0, 60);
        if (global::plot >= plot::illusion_over) return destroy();
        make(type_of<obj_glimmer>(), 0, 0);
        con = 0;
    }

    void step() override { story.step(); }

private:
    Sequence story = explain();

    Sequence explain() {
        hold_player(*this);
        the<obj_mainchara>()->visible = false;
        // con is 1 during the 90 frames and 2 after them. The white has needed only 60 of them to
        // clear.
        co_await is_told(90, 2);
        narrate(an_illusion, text_y);
        co_await is_told(30, 4);
        scr_lerpvar(whiteall, &obj_marker::alpha, 0, 1, 60);
        // The fade to white takes 60 of these 90 frames, so the room changes after about 30 frames
        // of full white.
        co_await pause(90, 6);
        con = 999;
        world::go_to(room_dw_nondescript_hallway);
    }
};
