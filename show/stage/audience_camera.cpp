// Some floors are on air. Who steps onto such a band is watched: a crowd rises behind it, another one in front, and the press is there.
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "core/trophies.hpp"
#include "gfx/markers.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/shapes.hpp"
#include "pictures/stage.hpp"
#include "pictures/studio.hpp"
#include "pictures/tv_world.hpp"
#include "sounds/crowd.hpp"

namespace {

constexpr double cell = 20, band_depth = 160;  // pixels
constexpr int too_violent = 5;                 // encounters; then nobody wants to watch anymore
// Smaller depths are drawn in front, so the first crowd stands far behind and the cheering figures
// near the front. A camera flash takes behind_depth - 1 to lie just over the crowd.
constexpr double behind_depth = 1000301, before_depth = 6010;

}  // namespace

// Spectators over the edge of the floor.
struct obj_dw_teevie_cameras_crowd : Object<obj_dw_teevie_cameras_crowd> {
    double shown = 0, hidden = 0, current = 0, target = 0;
    double siner = 0;
    FIELDS(current, target)

    void init_crowd() {
        // Smaller y is higher: the crowd rises 80 pixels. Both places follow from y, so the object
        // has to be in position before this call.
        shown = y - 60;
        hidden = y + 20;
        current = target = hidden;
        depth = behind_depth;
    }
    void show_crowd() { target = shown; }
    void hide_crowd() { target = hidden; }

    void draw() override {
        // Each draw covers a share of the way that is left, 0.4 going up and 0.2 going down. From
        // hidden, the first draw rises 80 * 0.4 = 32 pixels, the next 48 * 0.4 = 19.2.
        current += (target - current) * (target < hidden ? 0.4 : 0.2);
        if (hidden - current < 1) return;
        // The sway waits until the crowd is within half a pixel of the top and stops when it
        // sinks, with its phase kept.
        if (current < shown + 0.5) siner += 0.4;
        const auto row = [&](double dx, double at_y, Colour tint) {
            draw::sprite(spr_dw_teevie_camera_crowd, siner / 3, std::round(x + dx), std::round(at_y), {2, 2, 0, tint});
        };
        row(std::cos(siner / 4) * 8 - 80, current - std::abs(std::sin(siner / 4) * 4), merge_colour(colour::white, colour::black, 0.5));
        row(std::cos(siner / 3) * 6 - 8, current + 10 + std::sin(siner) * 4, colour::white);
    }
};

// And some in front of everybody, who can't sit still.
struct obj_dw_teevie_cameras_cheer : Object<obj_dw_teevie_cameras_cheer> {
    double base = 0, siner = 0, siner_speed = 0, anim = 0, anim_speed = 0.2;
    FIELDS(base, siner_speed)

    double shown() const { return cameray() + 462; }
    double hidden() const { return cameray() + 680; }
    void init_crowd() {
        base = hidden();
        depth = before_depth;
    }
    void show_crowd() { move(hidden(), shown(), 0.4, 0.2); }
    void hide_crowd() { move(shown(), hidden(), 0, 0); }
    // hide_crowd() passes no sway and no pace, so the figures sink frozen. from and to are room
    // positions, taken from the camera when the move starts.
    void move(double from, double to, double sway, double pace) {
        siner_speed = sway;
        anim_speed = pace;
        scr_lerpvar(this, &obj_dw_teevie_cameras_cheer::base, from, to, 15, ease::quad, ease::out);
    }

    void draw() override {
        siner += siner_speed;
        anim += anim_speed;
        if (base >= hidden()) return;
        const double wide = 1.8 + std::sin(siner) * 0.2, tall = 2 + std::sin(siner) * 0.1, bob = std::sin(siner) * 8;
        // The area's width sets the number of figures, with n at least 2: for xscale 20, 400 / 130
        // gives 3, and the loops draw 5 + 4 + 5 + 3 = 17. Later loops cover earlier ones.
        const int n = std::max(2, static_cast<int>(xscale * cell / 130));
        const auto figure = [&](Sprite who, double frame, double at_x, double at_y) { draw::sprite(who, frame, at_x, base + at_y, {wide, tall}); };
        for (int i = 0; i < n + 2; i++) figure(spr_gameshow_crowd_b, anim * 1.5, x + 126 * i + std::cos((siner + 80 * i) / 4) * 8, (i % 2 ? -20 : -10) + bob);
        for (int i = 0; i < n + 1; i++) figure(spr_gameshow_crowd_a, anim, x + 40 + 132 * i, (i % 2 ? 20 : 0) + bob);
        for (int i = 0; i < n + 2; i++) figure(spr_gameshow_crowd_b, anim + 0.6, x + 40 + 120 * i, (i % 2 ? 0 : 30) + std::sin(siner + 20 * i) * 8);
        for (int i = 0; i < n; i++) figure(spr_gameshow_crowd_a, anim + 0.8 + 2 * i, x + 88 + 140 * i, (i % 2 ? 30 : 10) + std::sin(siner));
    }
};

struct obj_dw_teevie_cameras : Object<obj_dw_teevie_cameras> {
    int cheer_flag = 0;         // while this flag is 0, nobody watches; 0: they always do
    bool glitz_active = false;  // Rova is on air
    bool disable = false;
    FIELDS(cheer_flag, glitz_active, disable)

    obj_dw_teevie_cameras() {
        mask = shape_area;
        visible = false;
    }

    void create() override {
        applause = snd_init("dazaze_audience.ogg");
        crowd = make<obj_dw_teevie_cameras_crowd>(x, y);
        cheer = make<obj_dw_teevie_cameras_cheer>(x, y);
        crowd->init_crowd();
        cheer->init_crowd();
    }

    void step() override {
        // Nothing in this object sets disable back, so the band stays unwatched from here on. If
        // it is on air, the test below turns false and end() runs.
        if (scr_ch3_violencecheck() >= too_violent) disable = true;
        if (cheer_flag > 0 && same(scr_flag_get(cheer_flag), 0)) return;
        const Ref<obj_mainchara> rova = the<obj_mainchara>();
        // xscale stretches the band by 20 pixels a unit, but yscale has no part in it: at xscale
        // 10 it reaches to x + 200 and y + 160, edges included.
        const bool watched = !disable && rova->x >= x && rova->x <= x + xscale * cell && rova->y >= y && rova->y <= y + band_depth;
        // Just a change calls begin() or end(), so their tweens and fades start once per visit and
        // not in each step.
        if (watched != glitz_active) watched ? begin() : end();
        if (glitz_active) make_a_fuss();
    }
    void room_end() override { snd_free(applause); }

private:
    Sound applause, playing;
    Ref<obj_dw_teevie_cameras_crowd> crowd;
    Ref<obj_dw_teevie_cameras_cheer> cheer;
    int whoop_timer = 0, whoop_interval = 60, flash_timer = 0, flash_interval = 30;

    void begin() {
        glitz_active = true;
        crowd->show_crowd();
        cheer->xscale = xscale;
        cheer->show_crowd();
        // end() fades the loop to 0 without stopping it, so a later visit can find it still
        // playing and then needs no second one.
        if (!snd_is_playing(playing)) playing = mus_loop(applause);
        mus_volume(playing, 1, 8);
        // Both timers start partway: on the first visit the whoop comes in step 31 (61 > 60) and
        // the flash in step 6 (31 > 30). Later visits keep the last random intervals; once a flash
        // has set its own, at most 13, the next visit flashes at once.
        whoop_timer = 30;
        flash_timer = 25;
    }
    void end() {
        glitz_active = false;
        crowd->hide_crowd();
        cheer->hide_crowd();
        mus_volume(playing, 0, 8);
    }

    void make_a_fuss() {
        if (++whoop_timer > whoop_interval) {
            snd_play(chance::one_of({snd_crowd_cheer, snd_crowd_cheer_single}), 0.7, chance::between(0.75, 1.5));
            whoop_timer = 0;
            whoop_interval = chance::whole(30, 170);
        }
        if (++flash_timer <= flash_interval) return;
        flash_timer = 0;
        flash_interval = chance::whole(10, 13);
        const Ref<obj_marker> flash =
            scr_marker(x + chance::whole(0, std::max(0, static_cast<int>(xscale * cell) - 80)), y - 40 + chance::whole(0, 40), spr_camera_flash);
        flash->xscale = chance::between(1.75, 2.5);
        flash->yscale = chance::between(1.5, 2);
        flash->depth = behind_depth - 1;
        scr_lerpvar(flash, &Instance::frame, 0, 3, 6);
        scr_script_delayed(flash, 6, [flash] { scr_lerpvar(flash, &Instance::alpha, 1, 0, 8); });
        // The pictures take 6 frames and the fading 8, so the flash has vanished after 14; its
        // removal comes later, after at least 10 + 16 = 26.
        scr_doom(flash, flash_interval + 16);
    }
};
