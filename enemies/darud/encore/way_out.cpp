/*
 * Hides the change from the battle to the backstage room behind a still picture. One object counts
 * frames in step(): the picture is taken at 76, the battle is removed at 77, the room changes at
 * 80, and from 81 the picture slides left. draw() shows the picture from 76 on, so what happens
 * behind it isn't seen.
 */
#include "enemies/darud/encore/way_out.hpp"

#include "battle/balloons.hpp"
#include "battle/controller.hpp"
#include "battle/menus/tension_bar.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "rooms/backstage.hpp"

struct obj_encore_alarm;

namespace {
enum { takes_picture = 76, battle_ends, leaves = 80, slides, is_gone = 171 };  // frames
constexpr int slides_for = 30;
}  // namespace

struct obj_ch3_GSD01_screen_scroll : Object<obj_ch3_GSD01_screen_scroll> {
    int scroll_timer = 0;
    double screen_x_offset = 0;
    Sound siren;
    FIELDS(scroll_timer, screen_x_offset)

    obj_ch3_GSD01_screen_scroll() {
        depth = layer::cards;
        // The object has to outlive the room change at 80, or the slide would be lost.
        persistent = true;
    }

    void step() override {
        // An open balloon stops the clock, but only until the picture is taken.
        if (scroll_timer < takes_picture && exists<obj_battleblcon>()) return;  // a balloon is still open
        scroll_timer++;
        if (scroll_timer == battle_ends) {
            snd_free_all();
            destroy_all<obj_encore_alarm>();
            destroy_all<obj_tensionbar>();
            remove_battle();
            global::fighting = 0;
        }
        if (scroll_timer == leaves) world::go_to(room_dw_backstage);
        if (scroll_timer == slides) {
            // The fade is given 171 - 81 = 90 frames, the slide only 30, so the object stays on
            // after the picture has left.
            snd_volume(siren, 0, is_gone - slides);
            scr_lerpvar(this, &obj_ch3_GSD01_screen_scroll::screen_x_offset, 0, -draw::frame_width, slides_for);
        }
        if (scroll_timer < is_gone) return;
        snd_stop(siren);
        destroy();
    }

    void draw() override {
        if (scroll_timer < takes_picture) return;
        // Copied once, on the first draw at 76; a frame later step() has already removed the
        // battle.
        if (!last) draw::copy_frame(last);
        const draw::Keep keep;
        draw::state().blending = false;
        draw::surface(last, camerax() + screen_x_offset, cameray());
    }

private:
    draw::Surface last;
};

void leave_encore(Sound siren) { make<obj_ch3_GSD01_screen_scroll>()->siren = siren; }
