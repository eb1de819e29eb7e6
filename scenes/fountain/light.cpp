// A light grows in front of the fountain until it fills the screen. Then the party is in the light world.
#include "core/globals.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/doors/worlds.hpp"
#include "overworld/scenery/darkfountain.hpp"
#include "party/route.hpp"
#include "pictures/illusion.hpp"
#include "rooms/town.hpp"
#include "sounds/doors.hpp"
#include "sounds/things.hpp"

struct obj_persistentfadein;

// `t` drives everything: the fountain pales from 70 to 240, white columns open from 400, and white
// and then black cover the screen before the room changes at 650. With the two jumps that takes
// 590 steps.
struct obj_darkfountain_event : Object<obj_darkfountain_event> {
    int t = -10;                  // frames; skips from 240 to 300 and from 390 to 400
    double siner = 0;             // size of the light
    double columns = 0;           // width of the white columns behind it
    double white = 0, black = 0;  // alpha of a colour over everything
    Room wakes_in = room_school_unusedroom;
    FIELDS(t, wakes_in)

    obj_darkfountain_event() {
        sprite = spr_fountain_shine;
        depth = layer::before_texts;
    }
    void create() override { snd_play(snd_great_shine); }

    void step() override {
        const Ref<obj_darkfountain> fountain = the<obj_darkfountain>();
        t++;
        siner += 1.5;
        if (t == 20 && scr_sideb_get_phase() < 3) snd_play(snd_solved_shine);
        if (t >= 70 && t <= 240) {
            fountain->adjust = obj_darkfountain::pales;
            // Over these 171 steps it shrinks to about 3% of its size, while the light rises by
            // 171 pixels.
            fountain->eyebody *= 0.98;
            y--;
        }
        if (t == 240) {
            fountain->adjust = obj_darkfountain::stops;
            t = 300;
        }
        if (t == 390) {
            t = 400;
            // The growing copies of the light have long faded by now. A small size lets them
            // spread out a second time.
            siner = 3;
            snd_play(snd_revival);
        }
        if (t >= 400) columns += 0.5;
        // White is full after 50 steps, and black, from 520 on, after 100, so the screen is black
        // for a while before 650.
        if (t >= 450) white += 0.02;
        if (t >= 520) black += 0.01;
        if (t == 650) wake_up();
    }

    void draw() override {
        const draw::Keep keep;
        // Eleven nested columns, the narrow ones more opaque. When `columns` is 8, the third
        // reaches 33 pixels to either side with alpha 0.25, and the sixth is still invisible.
        if (t >= 400)
            for (int i = 1; i <= 11; i++) fill(320 - i * i - columns * i, 320 + i * i + columns * i, colour::white, columns / 16 - i / 12.0);
        const auto shine = [this](double scale, double opacity) {
            draw::sprite(sprite, 0, x, y, {scale, scale, 0, colour::white, std::clamp(opacity, 0.0, 1.0)});
        };
        shine(1, siner / 8);
        // This copy has faded once siner passes 25.6, the slower one below at 38.4.
        shine(siner / 4, 1.6 - siner / 16);
        shine(siner / 8, 1.6 - siner / 24);
        fill(0, draw::frame_width, colour::white, white);
        // Drawn last, because black has to cover the white.
        fill(0, draw::frame_width, colour::black, black);
    }

private:
    static void fill(double left, double right, Colour colour, double opacity) {
        draw::state().colour = colour;
        // The counters run past 1, and the outer columns begin below 0.
        draw::state().alpha = std::clamp(opacity, 0.0, 1.0);
        draw::rectangle(left, 0, right, draw::frame_height);
    }

    void wake_up() {
        scr_become_light();
        snd_free_all();
        // Made before the room changes, so that it is there when the new room opens.
        make<obj_persistentfadein>();
        global::fighting = 0;
        enter_room(*this, wakes_in);
    }
};
