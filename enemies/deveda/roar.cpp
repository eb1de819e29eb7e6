// The knight's roar outside of its battle. A scene shows this object in place of the knight's figure for 253 frames. It destroys itself.
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/until.hpp"
#include "enemies/deveda/attacks/shock.hpp"
#include "enemies/deveda/attacks/slash.hpp"
#include "gfx/afterimages.hpp"
#include "gfx/sprites.hpp"
#include "pictures/cast.hpp"
#include "sounds/knight.hpp"

namespace {
constexpr int roars = 6, first_beat = 28, beat_quickens_by = 1;  // the second roar comes 27 frames after the first, each next one a frame sooner
constexpr double stands_off = 20;                                // pixels; aligns the sprite with the figure that it replaces
}  // namespace

// The coroutine roar() sets the state at fixed counts of the clock, step() advances that state,
// and draw() shows it. The flag strains divides the two halves: trembling and whitening before the
// roar, swaying after it.
struct obj_deveda_zodivud_fx : Object<obj_deveda_zodivud_fx> {
    obj_deveda_zodivud_fx() {
        sprite = spr_hollowknave_shift_ol;
        frame = 1;
        frame_speed = 0;
        xscale = yscale = 2;
    }
    void step() override {
        clock++;
        // Whiteness stays 0 until roar() sets it to 0.01 at clock 24, and that starts the growth
        // here. At 1/48 a step it is full about 48 steps later, and the min holds it at 1.
        if (strains && whiteness > 0) {
            whiteness = std::min(1.0, whiteness + 1 / 48.0);
            if (clock < 64)
                for (int i = chance::whole(2, 4); i > 0; i--) suck_in(40 + chance::below(240), middle_x(), middle_y(), 16, depth - 1);
        }
        // Comes after the clock has advanced, so that clock_shows() in roar() sees the count of
        // this step.
        play.step();
    }
    void draw() override {
        // The bar shrinks with each drawing, not with each step. From 24 it goes to 15.6, then
        // 10.14, and is drawn nine times before it falls under 0.5 and becomes 0. It is drawn
        // first, so the sprite covers it.
        if (bar > 0) {
            const draw::Keep keep;
            draw::rectangle(middle_x() - bar / 2, middle_y() - 40 * bar, middle_x() + bar / 2, middle_y() + 40 * bar);
            bar = bar * 0.65 < 0.5 ? 0 : bar * 0.65;
        }
        if (!strains) return draw::sprite(sprite, frame, x, y + 2 * std::sin(clock * 0.2), look());
        const int trembles = clock >= 8 ? 1 : 0;
        const double at_x = x - stands_off + chance::whole(-trembles, trembles), at_y = y + stands_off + chance::whole(-trembles, trembles);
        draw::sprite(sprite, frame, at_x, at_y, look());
        if (whiteness > 0) draw_sprite_ext_flash(sprite, frame, at_x, at_y, xscale, yscale, 0, colour::white, whiteness);
    }
    // The rumble is a loop and needs an explicit stop. roar() stops it at the change of pose; this
    // covers an end before that.
    void clean_up() override { snd_stop(snd_knight_rumble); }

private:
    double middle_x() const { return x + 0.42 * width(); }
    double middle_y() const { return y + 0.5 * height(); }

    // The 253 frames add up from 107 until the pose changes, then 27 + 26 + 25 + 24 + 23 between
    // the roars, then 21 of fading echoes. Whoever changes a beat changes the length of the scene.
    Sequence roar() {
        co_await clock_shows(clock, 16);
        make<obj_knight_shock>(middle_x(), middle_y())->depth = depth - 1;
        co_await clock_shows(clock, 24);
        whiteness = 0.01;
        snd_pitch(snd_loop(snd_knight_rumble), 0.75);
        co_await clock_shows(clock, 99);
        bar = 24;
        co_await clock_shows(clock, 107);

        strains = false;
        sprite = spr_hollowknave_pose_ol;
        frame = 0;
        frame_speed = 0.5;
        snd_stop(snd_knight_rumble);
        snd_play(snd_knight_roar);
        shock_rings(middle_x(), middle_y(), depth - 1);
        const Ref<obj_deveda_circle> ring = make<obj_deveda_circle>(middle_x(), middle_y());
        ring->draw_in_box = false;
        ring->r = ring->g = ring->b = 255;
        ring->master = this;
        ring->stays = true;
        ring->depth = depth + 1;

        int beat = first_beat;
        for (int i = 1; i < roars; i++, beat -= beat_quickens_by) {
            co_await echoes(beat - 1);
            snd_play_pitch(snd_knight_roar_again, 0.5);
        }
        co_await echoes(21);
        destroy();
    }
    // Takes exactly frames_long frames, so it also serves as the pause between two roars. The
    // count starts anew with each call: 27 frames give nine echoes, the last of them in the final
    // frame.
    Sequence echoes(int frames_long) {
        for (int passed = 1; passed <= frames_long; passed++) {
            if (passed % 3 == 0) echo();
            co_await frames(1);
        }
    }
    void echo() const {
        scr_afterimage_grow(this)->alpha = 0.5;
        const Ref<obj_afterimage_screen> all = make<obj_afterimage_screen>(middle_x() + chance::whole(-30, 30), middle_y() + chance::whole(-30, 30));
        all->faderate = 0.05;
        all->over_everything = true;
    }

    Sequence play = roar();
    int clock = 0;
    bool strains = true;
    double whiteness = 0, bar = 0;
};
