// A Ravorezodo with wings, which flies beside the player and throws stars. The bell at the end of the way defeats it.
#include "core/depth.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sequence.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/says.hpp"
#include "overworld/bullets.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/forest.hpp"
#include "pictures/people.hpp"
#include "pictures/props.hpp"
#include "pictures/suits.hpp"
#include "rooms/field.hpp"
#include "sounds/forest.hpp"

namespace {

// An attack flaps from 0 to 41, aims from 42 to 59, shoots at 60 and holds that pose until 80.
constexpr int aims_at = 42, shoots_at = 60, goes_on_at = 80;  // frames of an attack
constexpr double flies_above = 160;                           // pixels above its shadow
constexpr double far_end = 2200, near_end = 240;              // x in its room; it waits at one end, and the bell is at the other

bool player_is_right() { return player() && player()->x > world::room_width() / 2; }

}  // namespace

// Each step looks at the player, advances the running scene and then fights. Once the player is
// near, it rises, follows and repeats its attack until be_beaten replaces the scene with its fall.
struct obj_ravorezodo_overworld : Object<obj_ravorezodo_overworld> {
    bool mazemode = false;  // it follows vertically, not horizontally
    FIELDS(mazemode, attacktimer)

    obj_ravorezodo_overworld() {
        sprite = spr_ravorezodo_attack;
        depth = layer::flying;
    }
    void create() override {
        if (!exists<obj_battlealphaer>()) make<obj_battlealphaer>();
        // The shadow is a marker of its own: the wings pressed flat, black and half transparent.
        // It stays hidden until cast_shadow shows it, and its height isn't changed after this.
        shadow = scr_dark_marker(x, y + flies_above, spr_ravorezodo_wings);
        shadow->yscale = 0.25;
        shadow->colour = colour::black;
        shadow->alpha = 0.5;
        shadow->depth = layer::shadows;
        shadow->visible = false;
    }

    void step() override {
        const Ref<obj_mainchara> rova = the<obj_mainchara>();
        if (!rova) return;
        // Happens once, in the first step that finds a player. If the player is in the right half,
        // the enemy waits at the right end, and the bell makes the opposite move.
        if (!std::exchange(has_looked, true) && world::room() == room_forest_ravorezodo && player_is_right()) x = far_end;
        look(*rova);
        if (!scene.over()) scene.step();
        // falls_apart ends by destroying this object, so nothing below may run after that.
        if (gone()) return;
        if (!beaten) fight(*rova);
        cast_shadow();
    }

    void clean_up() override { safe_delete(shadow); }

    void be_beaten() {
        // A second call would start the fall again from the beginning.
        if (beaten) return;
        beaten = true;
        the<obj_mainchara>()->battlemode = 0;
        hold_player(*this);
        // Replaces a rise that may still be running; falls_apart sets the speed to 0, so no
        // movement is left over from it.
        scene = falls_apart();
    }

    void draw() override;

private:
    bool has_looked = false, beaten = false;
    int attacktimer = -1;  // -1: it hasn't noticed the player yet
    int siner = 0, shakes = 0;
    double flaps = 0, facing = 2;
    double target_x = 0, target_y = 0, runs = 0;  // Rova's centre; twice Rova's horizontal speed, 0 if Rova runs towards the enemy
    std::array<double, 3> was_at{};
    Ref<obj_marker> shadow;
    std::vector<Ref<obj_overworldbulletparent>> stars;
    Sequence scene;

    bool aims() const { return attacktimer >= aims_at && attacktimer < shoots_at; }
    bool shoots() const { return attacktimer >= shoots_at; }

    void look(const obj_mainchara& rova) {
        // The average of the last three positions lies two frames back at a steady pace. At 4
        // pixels per frame they are 4, 8 and 12 behind, which gives 8. The current position must
        // not be stored before this.
        runs = rova.x - (was_at[0] + was_at[1] + was_at[2]) / 3;
        was_at = {rova.x, was_at[0], was_at[1]};
        if ((runs >= 2 && x >= rova.x) || (runs <= -2 && x <= rova.x)) runs = 0;
        target_x = rova.x + rova.width() / 2;
        target_y = rova.y + rova.height() / 2;
    }

    void fight(obj_mainchara& rova) {
        if (attacktimer < 0) {
            // Waits until the player's centre is less than 200 pixels away horizontally or, in
            // maze mode, no longer below it.
            if (mazemode ? target_y > y : std::abs(target_x - x) >= 200) return;
            rova.battlemode = 1;
            attacktimer = 0;
            scene = rises();
            return;
        }
        // During the rise the scene controls the movement, and following would disturb it. The
        // timer below counts on all the same.
        if (scene.over()) follow();
        constexpr int flaps_every = 16;
        if (rova.battlemode == 1) attacktimer++;
        if (attacktimer < aims_at && attacktimer % flaps_every == 0) snd_play(snd_wing_flap);
        if (attacktimer == aims_at) {
            // Set while aiming but used up by draw from the shot on. The stars of the previous
            // attack last until here, which is 62 frames after their shot, or 24 in maze mode.
            shakes = 6;
            for (const Ref<obj_overworldbulletparent>& star : stars) safe_delete(star);
            stars.clear();
        }
        if (attacktimer == shoots_at) shoot(rova);
        // In maze mode the next aiming starts after 4 more frames, so an attack repeats every 42
        // frames instead of 80.
        if (attacktimer >= goes_on_at) attacktimer = mazemode ? 38 : 0;
    }
    void cast_shadow() const {
        const bool flaps_now = attacktimer < aims_at;
        shadow->x = x;
        shadow->visible = visible && attacktimer >= 0 && !mazemode;
        shadow->sprite = flaps_now ? spr_ravorezodo_wings : spr_ravorezodo_attack;
        // While it aims or shoots, the shadow takes the same picture as the body: shoots() gives
        // frame 0 or 1.
        shadow->frame = flaps_now ? flaps : shoots();
        shadow->xscale = flaps_now ? 2 : facing;
    }
    Sequence rises() {
        // Both ways rise 40 pixels: 5 frames at 8, or 20 frames at 2.
        vspeed = mazemode ? -8 : -2;
        co_await frames(mazemode ? 5 : 20);
        vspeed = 0;
        // Skips most of the flapping, so that aiming begins 6 frames later.
        if (mazemode) attacktimer = 36;
    }
    void follow() {
        if (mazemode) {
            friction = 0.7;
            // Inside 20 pixels it gets no new push, and friction brings it to rest.
            if (std::abs(target_y - y) > 20) vspeed += target_y < y ? -1.5 : 1.5;
            return;
        }
        constexpr double nearest = 150, farthest = 250;
        friction = 0.5;
        // `aside` points away from the player. It pushes outwards when closer than 150 pixels and
        // inwards when farther than 250; in between, friction slows it down.
        const double away = std::abs(x - target_x), aside = x > target_x ? 1 : -1;
        if (away < nearest) hspeed += aside;
        if (away > farthest) hspeed -= aside;
    }

    void shoot(const obj_mainchara& rova) {
        // The stars start 34 pixels to the side it faces. They lead a player who runs away: at 4
        // pixels per frame `runs` is 8, so the aim is 80 pixels ahead, where Rova will be in 20
        // frames.
        const double from_x = x + 17 * facing, from_y = y + 42, aim = direction_to(from_x, from_y, target_x + 10 * runs, target_y);
        snd_play(snd_star_shot);
        for (const double aside : {-17, 0, 17}) {
            const Ref<obj_overworldbulletparent> star = stars.emplace_back(make<obj_overworldbulletparent>(from_x, from_y));
            star->sprite = spr_starbullet_test;
            star->xscale = star->yscale = 2;
            star->damage = 15;
            star->direction = aim + aside;
            star->speed = 10;
            // Negative friction makes the star faster as it flies.
            star->friction = -0.2;
            star->depth = rova.depth - 100;
        }
    }

    // The wings fly on without it. It drops, and walks away on its own feet.
    Sequence falls_apart() {
        constexpr double drop_speed = 8, walk_speed = 7;
        // Two markers take over the picture, while this invisible object lives on to run the
        // scene.
        visible = false;
        speed = 0;
        const Ref<obj_marker> wings = scr_dark_marker_animated(x, y, spr_ravorezodo_wings, 0.2);
        wings->hspeed = 5;
        wings->vspeed = -1;
        wings->gravity = 0.2;
        wings->gravity_direction = 90;
        const Ref<obj_marker> body = scr_dark_marker(x - 22, y - 22, spr_ravorezodo_walk);
        // Uses the place where the feet will land, 160 pixels further down, so the depth needn't
        // change during the drop.
        body->depth = layer::standing_at(body->y + body->height() + flies_above);
        body->vspeed = drop_speed;
        // 160 pixels at 8 per frame take 20 frames.
        co_await frames(static_cast<int>(flies_above / drop_speed));
        body->vspeed = 0;
        body->hspeed = walk_speed;
        body->frame_speed = 0.25;
        while (body->x < camerax() + camerawidth()) co_await frames(1);
        body->destroy();
        wings->destroy();
        free_player(*this);
        destroy();
    }
};

void obj_ravorezodo_overworld::draw() {
    // Keeps its side while it shoots, even if the player passes underneath.
    if (!shoots()) facing = target_x < x ? -2 : 2;
    const bool from_the_front = std::abs(target_x - x) < 30;
    const double bobs = std::sin(siner / 5.0);
    if (attacktimer < 0 || aims()) return draw::sprite(spr_ravorezodo_attack, 0, x, y + 4 * bobs, {facing, 2});
    if (shoots()) {
        const double shaken_x = chance::whole(-shakes, shakes), shaken_y = chance::whole(-shakes, shakes);
        // Weakens by one with each draw, from 6 down to stillness.
        shakes = std::max(0, shakes - 1);
        return draw::sprite(spr_ravorezodo_attack, 1, x + shaken_x, y + 4 * bobs + shaken_y, {facing, 2});
    }
    siner++;
    // The wings beat fastest at the ends of the bobbing, with up to 0.325 pictures per draw, and
    // slowest in the middle, with 0.2.
    flaps += 0.2 + std::abs(bobs) / 8;
    draw::sprite(spr_ravorezodo_wings, flaps, x, y + 4 * bobs, {2, 2});
    draw::sprite(spr_ravorezodo_flying, from_the_front ? 0 : 1, x, y + 2 * bobs, {facing, 2});
}

// The bell that defeats it.
struct obj_ravorezodo_offswitch : Object<obj_ravorezodo_offswitch, obj_interactablesolid> {
    obj_ravorezodo_offswitch() { sprite = spr_forest_bell; }
    void create() override {
        scr_darksize(this);
        Parent::create();
    }
    void step() override {
        if (!std::exchange(has_looked, true) && world::room() == room_forest_ravorezodo && player_is_right()) x = near_end;
        scr_depth(this);
    }
    void addressed() override {
        constexpr int rings_for = 30;  // frames
        // Comes before the check, so that the bell can be addressed again even when it doesn't
        // ring.
        myinteract = interaction::off;
        const Ref<obj_ravorezodo_overworld> enemy = the<obj_ravorezodo_overworld>();
        if (!enemy || global::interact != 0) return;
        snd_play(snd_forest_bell);
        frame_speed = 0.25;
        alarm[0] = rings_for;
        disarm_overworld_bullets();
        destroy_all<obj_overworldbulletparent>();
        // The bystander appears at the end away from the bell, and not if the room already has
        // someone.
        if (world::room() == room_forest_ravorezodo && !exists<obj_npc_room>())
            add_npc(x > world::room_width() / 2 ? 400 : far_end, 200, "", spr_npc_originalravorezodo);
        enemy->be_beaten();
    }
    void alarm0() override { frame_speed = frame = 0; }

private:
    bool has_looked = false;
};

namespace {
const Talk walks_now = {"forest_walks_now", {{"no_name", "* I'm the ^1original^1 one. I walk."}, {"no_name", "* Flying is for those who are late."}}};
const Says bystander{room_forest_ravorezodo, spr_npc_originalravorezodo, walks_now};
}  // namespace
