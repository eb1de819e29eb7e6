// Tests the band's short game in the host's battle without the battle: space starts it, over the battle's music. 0 starts the music again.
#include "core/globals.hpp"
#include "core/keyboard.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "fonts.hpp"
#include "minigames/band/band.hpp"
#include "pictures/host.hpp"

// Loops the battle's music and runs the band's short game over it for a fixed number of frames at
// a time. Step creates the game and destroys it when the timer runs out, while the band_ methods
// overridden here collect its results as counters. Draw shows the music's position and those
// counters, then either the host's sprite or the seconds left.
struct obj_rhythmgame_darud_tester : Object<obj_rhythmgame_darud_tester, obj_band_battle> {
    bool active = false;
    int timer = 0;  // frames left
    double track_pos = 0;
    int scored = 0, missed = 0;
    FIELDS(active, timer, track_pos, scored, missed)

    obj_rhythmgame_darud_tester() { sprite = spr_darud_pose; }

    void create() override {
        music[0] = snd_init("darud_battle.ogg");
        music[1] = mus_loop(music[0]);
    }
    void step() override {
        constexpr double dances_from = 6.4;  // seconds
        constexpr int space = 32, length = 240;
        if (!active && scr_debug() && tavik_kb_check_pressed('0')) audio::seek(music[1], 0);
        track_pos = audio::position(music[1]);
        frame_speed = track_pos >= dances_from ? 2 : 1;
        if (!active && tavik_kb_check(space)) {
            active = true;
            timer = length;
            scored = missed = 0;
            rhythmgame = make<obj_rhythmgame>(0, 0);
        } else if (active && --timer <= 0) {
            active = false;
            rhythmgame->destroy();
        }
    }
    void draw() override {
        const draw::Keep keep;
        draw::state().font = fnt_main;
        draw::text(0, 0, fmt::format("{:.2f}  {} / {}", track_pos, scored, missed));
        if (!active) return draw_self();
        draw::state().align = draw::Align::centre;
        draw::text(camerax() + camerawidth() / 2, cameray() + cameraheight() - 40, fmt::format("{:.1f}", timer / 30.0));
    }

    // The fraction of the points is dropped: 2.9 adds 2.
    void band_scored(double points) override { scored += static_cast<int>(points); }
    void band_missed() override { missed++; }
    void band_finished(bool flawless) override {
        // A flawless game adds 0.5 to the speed, up to 3.
        if (flawless) speed_modifier = std::min(3.0, speed_modifier + 0.5);
    }

private:
    Ref<obj_rhythmgame> rhythmgame;
};
