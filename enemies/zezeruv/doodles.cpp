/*
 * Puts a scribble on a hero's face and keeps it there during battle. scr_draw_doodle() makes a
 * marker and ties it to the hero; the marker then follows that hero by itself. It stays hidden at
 * first, plays its drawing once, and goes when the hero falls or no monsters are left.
 */
#include "battle/heroes/heroes.hpp"
#include "battle/state.hpp"
#include "core/sounds.hpp"
#include "enemies/zezeruv/zezeruv.hpp"
#include "party/party.hpp"
#include "pictures/battle_heroes.hpp"
#include "sounds/enemies.hpp"

struct obj_zezeruv_marker : Object<obj_zezeruv_marker> {
    Ref<obj_heroparent> on;
    int timer = 0;

    obj_zezeruv_marker() {
        visible = false;
        xscale = yscale = 2;
        frame_speed = 0;
    }
    void step() override {
        constexpr int drawn_after = 30;  // frames
        if (scr_monsterpop() == 0 || !on || global::hp[on->character] < 1) return destroy();
        x = on->x;
        y = on->y;
        if (on->state == obj_heroparent::acting) on->acttimer += 0.5;  // speeds up the ACT of a hero who is drawn on
        // The lines above run during the wait as well, so the hero's ACT is already faster before
        // the scribble shows.
        if (++timer < drawn_after) return;
        if (timer == drawn_after) {
            visible = true;
            frame_speed = 0.1;
            snd_play(snd_scribble);
        }
        // Holds the finished drawing at frame 3 instead of letting it loop.
        if (frame >= 3) frame = 3, frame_speed = 0;
    }
    // Visible in the poses that hold the face in its usual place.
    void draw() override {
        constexpr double raised = 4;  // pixels: Rova's head while he acts
        const bool acts = on->state == obj_heroparent::acting, stands = on->state == obj_heroparent::standing;
        if ((!acts && !stands) || on->hurt || on->alpha <= 0 || global::faceaction[on->myself] == head::defends) return;
        const double shift = acts && on->character == who::rova ? raised : 0;
        draw::sprite(sprite, frame, x + shift, y - shift, look());
    }
};

void scr_draw_doodle(std::string_view hero) {
    constexpr int most_markers = 3;
    // Further calls do nothing, though the caller's message still appears.
    if (count<obj_zezeruv_marker>() >= most_markers) return;
    const Ref<obj_zezeruv_marker> doodle = make<obj_zezeruv_marker>();
    doodle->on = battle_hero(hero);
    doodle->sprite = hero == "duzazi" ? spr_duzazi_mustache2 : spr_rovab_eye_x;
    // A lower depth is drawn later, which puts the scribble on top of the hero.
    doodle->depth = doodle->on->depth - 1;
}
