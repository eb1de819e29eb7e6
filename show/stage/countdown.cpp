/*
 * Counts from three to zero inside draw(), one number per 30 frames, and then leaves the change of
 * room to alarm0().
 */
#include "show/stage/countdown.hpp"

#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "fonts.hpp"
#include "rooms/challenges.hpp"
#include "sounds/fanfares.hpp"

static constexpr int a_number = 30;  // frames

void obj_dw_countdown::start_countdown() {
    countdown = true;
    snd_play(snd_countdown);
}

void obj_dw_countdown::alarm0() { world::go_to(target_room); }

void obj_dw_countdown::draw() {
    const draw::Keep keep;
    draw::state().colour = colour::black;
    draw::rectangle(-10, -10, world::room_width() + 10, world::room_height() + 10);
    // The black is already drawn here. Without a target room nothing is counted, so init() has to
    // set one.
    if (!countdown || !target_room) return;
    // The 3 is shown for 29 frames. Frames 30 and 60 bring 2 and 1 with a rising pitch, 17/16 and
    // then 18/16. Frame 90 brings the whistle, and the alarm leaves 30 more frames of black.
    if (++countdown_timer % a_number == 0) {
        if (--countdown_text == 0) {
            snd_play(snd_whistle);
            countdown = false;
            alarm[0] = a_number;
            return;
        }
        snd_play(snd_countdown, 1, 1 + orchhit_pitch++ / 16.0);
    }
    draw::state().colour = colour::white;
    draw::state().font = fnt_main;
    draw::state().align = draw::Align::centre;
    draw::text(camerax() + camerawidth() / 2, cameray() + cameraheight() / 2 - 50, fmt::format("{}", countdown_text), {.xscale = 6, .yscale = 6});
}

// Starts the countdown in a room of its own.
struct obj_room_rhythm_countdown : Object<obj_room_rhythm_countdown> {
    void create() override {
        const Ref<obj_dw_countdown> countdown = make<obj_dw_countdown>();
        countdown->init(room_dw_rhythm);
        countdown->start_countdown();
    }
};
