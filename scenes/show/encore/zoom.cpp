/*
 * Makes the picture changes around the encore's battles. Each of the three functions creates one
 * object and hands nothing back, because the object times itself and is destroyed when its effect
 * is over. Two of them keep a copy of the screen and draw it over the new picture; the third draws
 * a black clock wipe.
 */
#include "scenes/show/encore/zoom.hpp"

#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "gfx/clock_wipe.hpp"
#include "gfx/screen_copy.hpp"

struct obj_ch3_GSD01_battle_bg : Object<obj_ch3_GSD01_battle_bg> {
    double screen_scale = 1, screen_alpha = 0;  // scale of the stage's picture; opacity of the black over it
    bool screen_active = true;
    FIELDS(screen_scale, screen_alpha, screen_active)

    obj_ch3_GSD01_battle_bg() { depth = layer::cards; }

    void create() override {
        using Zoom = obj_ch3_GSD01_battle_bg;
        scr_script_delayed(this, 7, [this] { scr_lerpvar(this, &Zoom::screen_scale, 1, 4, 20); });
        scr_script_delayed(this, 6, [this] { scr_lerpvar(this, &Zoom::screen_alpha, 0, 1, 20); });
        // Frame 26 is 6 + 20, when the black has just become opaque, so the stage's picture can go
        // unseen. The black then clears over 5 frames, and the object ends at 32.
        scr_script_delayed(this, 26, [this] {
            screen_active = false;
            scr_lerpvar(this, &Zoom::screen_alpha, 1, 0, 5);
        });
        scr_doom(this, 32);
    }

    void draw() override {
        // The first draw takes the copy; later ones find it filled and keep it.
        if (!battle_screenshot) draw::copy_frame(battle_screenshot);
        const draw::Keep keep;
        // Shifts the picture so that it grows from its centre. With a frame 640 wide and scale 4,
        // left is 320 * (1 - 4) = -960, and the 2560 wide picture runs from -960 to 1600, centred
        // on 320.
        const double x = camerax(), y = cameray(), left = draw::frame_width / 2.0 * (1 - screen_scale), top = draw::frame_height / 2.0 * (1 - screen_scale);
        if (screen_active) {
            draw::state().blending = false;
            draw::surface(battle_screenshot, x + left, y + top, {screen_scale, screen_scale});
            draw::state().blending = true;
        }
        draw::state().colour = colour::black;
        draw::state().alpha = screen_alpha;
        draw::rectangle(x, y, x + draw::frame_width, y + draw::frame_height);
    }

private:
    draw::Surface battle_screenshot;
};

struct obj_stage_blend : Object<obj_stage_blend> {
    obj_stage_blend() { depth = layer::cards; }

    void draw() override {
        if (before) draw_screen_copy(before, camerax(), cameray(), {1, 1, 0, colour::white, alpha});
    }
    void draw_end() override {
        constexpr double fades_for = 8;
        // The first frame only takes the copy. After that alpha falls by 1/8 per frame, so from 1
        // it is gone in 8.
        if (!before) copy_screen(before);
        else if ((alpha -= 1 / fades_for) <= 0) destroy();
    }

private:
    draw::Surface before;
};

struct obj_board4_battleend_wipe : Object<obj_board4_battleend_wipe> {
    obj_board4_battleend_wipe() { depth = layer::new_room; }

    void draw() override {
        constexpr int half_wipe = 10, covered_for = 30;
        // At timer 10 the wipe stands at 0.5 for 30 more frames, counted by held while timer
        // rests. With the 10 calls before and the 10 after, the last of which destroys it, that
        // makes 50.
        if (timer == half_wipe && held++ < covered_for) return scr_quizwipe(0.5, colour::black, false);
        if (++timer >= 2 * half_wipe) return destroy();
        scr_quizwipe(timer / (2.0 * half_wipe), colour::black, false);
    }

private:
    int timer = 0, held = 0;
};

void blend_stage() { make<obj_stage_blend>(); }
void zoom_into_battle() { make<obj_ch3_GSD01_battle_bg>(); }
void wipe_battle_away() { make<obj_board4_battleend_wipe>(); }
