// Slopes that carry the player down. Left and right still steer.
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "overworld/scenery/solids.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/heroes.hpp"
#include "pictures/overworld.hpp"
#include "pictures/shapes.hpp"
#include "sounds/moves.hpp"
#include "sounds/walking.hpp"

namespace {
constexpr double slide_speed = 12, steering = 6;  // pixels per frame
constexpr double landing_room = 20;               // pixels: a wall this close below ends the slide
}  // namespace

struct obj_slidedust : Object<obj_slidedust> {
    obj_slidedust() {
        sprite = spr_slidedust;
        frame_speed = 0.5;
        xscale = yscale = 2;
    }
    void create() override { alarm[5] = 10; }
    void alarm5() override { destroy(); }
};

// Base class of both kinds of slopes.
struct obj_slope : Object<obj_slope> {
    int collide = 0;        // 1 while it carries the player
    int collidetimer = -1;  // frames that it still counts as touched
    int collider = 0;       // frames of contact
    int slidetimer = 0;     // dust rises at 0
    int move_lr_enabled = 1;
    Sound slide_noise;
    FIELDS(collide, collidetimer, collider, slidetimer, move_lr_enabled)

    obj_slope() {
        sprite = shape_area;
        visible = false;
    }
    void clean_up() override { snd_stop(slide_noise); }
    // Frees the player only if the slope still carries Rova: otherwise a door may hold the player already.
    void room_end() override {
        if (collide && global::interact == player_is::seized) free_player(*this);
    }

protected:
    void begin(obj_mainchara& player) {
        snd_play(snd_slide_start);
        slide_noise = snd_loop(snd_slide);
        player.fun = 1;
        player.sprite = spr_rovad_slide;
    }
    void carry(obj_mainchara& player) {
        collide = 1;
        collider++;
        if (global::interact == 0) hold_player(*this, player_is::seized);
        player.y += slide_speed;
    }
    void raise_dust(const obj_mainchara& player, int frames_apart) {
        if (slidetimer == 0) {
            const Ref<> dust = make<obj_slidedust>(player.x + 20, player.y + 30);
            dust->vspeed = -6;
            dust->hspeed = chance::between(-1, 1);
            dust->depth = player.depth + 1;
            slidetimer = -frames_apart;
        }
        slidetimer++;
    }
    void steer(obj_mainchara& player) const {
        if (!move_lr_enabled) return;
        const auto move = [&](double dx) {
            if (!touching_at<obj_solidblock>(player, player.x + dx, player.y)) player.x += dx;
        };
        if (left_h()) move(-steering);
        if (right_h()) move(steering);
    }
    void let_go(obj_mainchara& player) {
        collide = 0;
        if (global::interact == player_is::seized) free_player(*this);
        if (!slide_noise) return;
        snd_stop(slide_noise);
        slide_noise = {};
        player.fun = 0;  // its next step gives it its own picture
        player.frame_speed = 0;
    }
};

// Can be slid down once; then a wall stands at its foot. From below it only pushes back.
struct obj_darkslide : Object<obj_darkslide, obj_slope> {
    int abovey = 0;  // 1: the player came from above, -1: from below
    FIELDS(abovey)

    void touch(obj_mainchara& player) {
        if (global::interact != 0 && !collide) return;
        if (abovey == 0) abovey = player.y < y ? 1 : player.y > y ? -1 : 0;
        if (abovey == 1 && !collide) begin(player);
        carry(player);
        collidetimer = 3;
        if (abovey == 1) raise_dust(player, 6);
        if (same(player.px, 0)) steer(player);
    }
    static void collisions(Touch<obj_darkslide>& when) { when.touches<&obj_darkslide::touch>(); }

    void step() override {
        collidetimer--;
        if (collidetimer >= 0 || !collide) return;
        let_go(*the<obj_mainchara>());
        if (collider < 10) return;
        make<obj_soliddark>(x, y + height() - 40);
        destroy();
    }
};

struct obj_darkslide_new : Object<obj_darkslide_new, obj_slope> {
    int sliding = 0;
    int instant_end_sliding = 0;
    FIELDS(sliding, instant_end_sliding)

    static bool wall_below(const obj_mainchara& player) { return static_cast<bool>(touching_at<obj_solidblock>(player, player.x, player.y + landing_room)); }

    void touch(obj_mainchara& player) {
        if (!sliding && global::interact == 0) {
            const bool from_above = player.y < y + height() - player.height();
            if (!from_above) player.y = y + height() - 48;  // the player can't walk up
            if (from_above && !wall_below(player)) {
                begin(player);
                player.frame_speed = 0.2;
                player.sliding = sliding = 1;
            }
        }
        if (!sliding) return;
        carry(player);
        collidetimer = 1;
        raise_dust(player, 3);
        steer(player);
        if (wall_below(player)) instant_end_sliding = 1;
    }
    static void collisions(Touch<obj_darkslide_new>& when) { when.touches<&obj_darkslide_new::touch>(); }

    void step() override {
        collidetimer--;
        if (!sliding || (collidetimer >= 0 && !instant_end_sliding)) return;
        obj_mainchara& player = *the<obj_mainchara>();
        let_go(player);
        player.sliding = sliding = instant_end_sliding = 0;
    }
};
