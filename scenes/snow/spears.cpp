/*
 * Stages volleys of spears that a knight dodges in the air, and sets planted spears into the
 * ground. `knight` and `from_x` have to be set before throw_so_many(), which stores the coroutine
 * that throws() returns. step() then resumes it every frame, besides rolling the knight and adding
 * the afterimages. plant_spears() stands apart and needs no such object.
 */
#include "scenes/snow/spears.hpp"

#include "core/directions.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "gfx/afterimages.hpp"
#include "gfx/markers.hpp"
#include "overworld/scenery/solids.hpp"
#include "pictures/cast.hpp"
#include "pictures/snow.hpp"
#include "sounds/things.hpp"

constexpr int spears_a_volley = 3, frames_apart = 4, rest = 6, glides_for = 12, flies_for = 40;
constexpr double curled_up = 3;                  // frame of the knight's picture
constexpr double foot = 16;                      // pixels: size of the solid foot of a planted spear
constexpr double middle_x = 110, middle_y = 80;  // relative to the knight

// Rolls the knight to and fro in the air. The spears leave afterimages.
void obj_ch3_PTB02_hollowknave_speardodge_sequence::step() {
    // Swings the picture between 1.4 and 4.6, around 3, about once in 13 frames.
    if (rolls_for >= 0) knight->frame = curled_up + 1.6 * std::sin(++rolls_for / 2.0);
    if (++timer % 2 == 0)
        for (obj_marker& it : each<obj_marker>())
            if (it.sprite == spr_spear) scr_afterimage(it)->alpha = 0.5;
    // Comes last, because the coroutine ends by destroying this object.
    volleys.step();
}

// A volley takes 3 * 4 + 6 = 18 frames, and 6 more follow the last, so three volleys take 60.
Sequence obj_ch3_PTB02_hollowknave_speardodge_sequence::throws(int count) {
    const double home_x = knight->x, home_y = knight->y;
    knight->hover_pause = true;
    knight->sprite = spr_hollowknave_ball_transition;
    knight->frame_speed = 0;
    scr_lerpvar(knight, &Instance::frame, 12, curled_up, rest);
    for (int volley = 0; volley < count; volley++) {
        for (int i = 0; i < spears_a_volley; i++) {
            throw_one();
            co_await frames(frames_apart);
        }
        // By now 12 frames have passed and the curling up, which takes 6, is over. Started
        // earlier, the rolling would fight with it over `frame`.
        if (volley == 0) rolls_for = 0;
        const bool last = volley == count - 1;
        // Dodges left after even volleys and right after odd ones, measured from home so that the
        // knight can't drift away. After the last volley it glides home, and the two rests of 6
        // frames cover the 12 of this glide.
        const double aside = last ? 0 : (volley % 2 ? 1 : -1) * chance::one_of({40, 50, 60, 70}), off = last ? 0 : chance::one_of({-40, -20, 20, 40});
        scr_lerpvar(knight, &Instance::x, knight->x, home_x + aside, glides_for, ease::quad, ease::out);
        scr_lerpvar(knight, &Instance::y, knight->y, home_y + off, glides_for, ease::quad, ease::out);
        co_await frames(rest);
    }
    co_await frames(rest);
    destroy();
}

void obj_ch3_PTB02_hollowknave_speardodge_sequence::throw_one() const {
    snd_play_x(snd_swing, 0.5, 1.1 + chance::below(0.4));
    const Ref<obj_marker> spear = scr_dark_marker(from_x + chance::below(160), cameray() - 60, spr_spear);
    spear->depth = knight->depth - 100;
    spear->direction = direction_to(spear->x, spear->y, knight->x + middle_x, knight->y + middle_y) + chance::between(-2, 2);
    spear->angle = spear->direction - 90;
    spear->speed = 7;
    // Negative friction speeds the spear up by 1 a frame.
    spear->friction = -1;
    scr_doom(spear, flies_for);
}

// Plants a spear every 80 pixels, with `to_x` left out: from 0 to 400 there are five, each shifted
// right by less than 20 pixels. Nothing is planted if `from_x` isn't below `to_x`.
void plant_spears(double from_x, double to_x) {
    for (double x = from_x; x < to_x; x += 80) {
        const Ref<obj_marker> spear = scr_dark_marker(x + chance::below(20), 310 + chance::below(90), spr_spear_stuck);
        spear->frame = chance::whole(0, 2);
        spear->frame_speed = 0;
        spear->depth = layer::standing_at(spear->y);
        scr_sizeexact(make<obj_soliddark>(spear->x - foot / 2, spear->y - foot), foot, foot);
    }
}
