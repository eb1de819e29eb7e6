// Bullets that cross the box: beams, stars, flames that sway, and pieces of a puzzle that meet in the middle.
#include "battle/bullets/patterns.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "pictures/effects.hpp"
#include "pictures/suits.hpp"
#include "pictures/weather.hpp"
#include "sounds/enemies.hpp"

namespace {

// --- A beam through one of three lanes, after a thin line --------------------------------------------------------------------------

constexpr int lanes = 3, beam_warns = 14, beam_burns = 6;  // number; frames

}  // namespace

struct obj_dorozudivive_laserbullet : Object<obj_dorozudivive_laserbullet, obj_collidebullet> {
    int attackdirection = 0;  // the lane: 0 to 2 from top to bottom
    FIELDS(attackdirection)

    obj_dorozudivive_laserbullet() {
        sprite = spr_laserbeam;
        frame_speed = 0;
        active = destroyonhit = false;
    }
    void step() override {
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        if (!box || ++timer > beam_warns + beam_burns) return destroy();
        active = timer > beam_warns;
        const double lane = box->height() / lanes;
        x = gt_minx();
        // The half leads to the middle of the lane: in a box 150 pixels high, lane 1 lies 50 * 1.5
        // = 75 below the upper edge.
        y = gt_miny() + lane * (attackdirection + 0.5);
        xscale = box->width() / draw::sprite_width(sprite);
        yscale = (active ? lane * 0.8 : 4) / draw::sprite_height(sprite);
        alpha = active ? 1 : timer % 4 < 2 ? 0.8 : 0.4;
    }

private:
    int timer = 0;
};

struct obj_rovire_fire_bullet : Object<obj_rovire_fire_bullet, obj_collidebullet> {
    double siner = 0, maxy = 300;
    int dir = 1;
    FIELDS(siner, maxy, dir)

    obj_rovire_fire_bullet() {
        sprite = spr_rerozi_fire;
        frame_speed = 0.5;
        gravity = 0.15;
    }
    void end_step() override {
        hspeed = 3 * std::sin(siner++ / 10) * dir;
        // Once the flame has reached maxy, gravity is 0 and this no longer applies. The flame goes
        // on swaying at that height.
        if (gravity > 0 && y > maxy) {
            y = maxy;
            vspeed = gravity = 0;
        }
    }
};

// A piece of a puzzle. It follows the soul along its side of the box, steps back, and rushes at its counterpart.
struct obj_jigsawbullet : Object<obj_jigsawbullet, obj_collidebullet> {
    int side = 0;  // 0 left, 1 below, 2 right, 3 above
    FIELDS(side)

    obj_jigsawbullet() {
        sprite = spr_ch2_dojo_puzzlebullet_solid;
        frame_speed = 0;
        xscale = yscale = 2;
        active = false;
        alpha = damage = grazepoints = timepoints = 0;
    }
    void step() override {
        constexpr int launches_at = 30, falls_until = 40, fade_time = 12;  // frames
        // The piece becomes active when it is fully visible. A locked piece skips this, or it
        // would fade in again while it fades out.
        if (alpha < 1 && locked == 0) active = at_least(alpha += 0.1, 1);
        angle = side * 90;
        if (locked > 0) {
            // lock starts the count at 1, so the joined pieces rest for 11 frames, still active,
            // before they fade.
            if (++locked <= fade_time) return;
            active = false;
            if ((alpha -= 0.2) <= 0) destroy();
            return;
        }
        if (++timer < launches_at) follow_soul();
        // The speed points away from the box and gravity points towards it. The piece backs off at
        // 4 pixels per frame, slows down by 1.2 per frame and turns round. Ten frames of that
        // leave it rushing inwards at about 12 - 4 = 8.
        if (timer == launches_at) {
            direction = side * 90 + 180;
            speed = 4;
            gravity = 1.2;
            gravity_direction = side * 90;
        }
        if (timer == falls_until) gravity = 0;
    }
    void meet(obj_jigsawbullet& other) {
        // Pieces that haven't launched yet don't join. Both are locked at the first contact, so
        // further touches, while they rest on each other, end here.
        if (std::min(timer, other.timer) < 30 || !active || !other.active || locked > 0) return;
        constexpr int as_they_fit = 28, steps = 16;  // pixels
        lock();
        other.lock();
        // Each round moves the pieces 2 pixels apart along the axis they came on: if they are 10
        // apart, nine rounds bring them to 28. The limit of 16 also covers pieces that have passed
        // each other by up to 4 pixels.
        for (int i = 0; i < steps && std::abs(side % 2 == 0 ? x - other.x : y - other.y) < as_they_fit; i++) {
            step_back();
            other.step_back();
        }
    }
    static void collisions(Touch<obj_jigsawbullet>& when) { when.touches<&obj_jigsawbullet::meet>(); }

private:
    int timer = 0, locked = 0;
    void lock() {
        speed = gravity = 0;
        // A piece that is already counting keeps its count.
        locked = std::max(locked, 1);
    }
    void step_back() {
        x += x_towards(1, side * 90 + 180);
        y += y_towards(1, side * 90 + 180);
    }
    void follow_soul() {
        const Ref<obj_heart> soul = the<obj_heart>();
        if (!soul) return;
        // This is a reference, so adding to it moves the piece itself. Left and right pieces move
        // vertically, the others horizontally.
        double& along = side % 2 == 0 ? y : x;
        const double goal = side % 2 == 0 ? soul->centre_y() : soul->centre_x();
        // Within 10 pixels it stays put, so it doesn't tremble around the goal in steps of 3.
        if (std::abs(goal - along) >= 10) along += goal > along ? 3 : -3;
    }
};

namespace {

struct Beams : Pattern {
    void frame(obj_dbulletcontroller& it) override {
        constexpr int frames_between_shots = 14;
        if (it.btimer < frames_between_shots * (it.difficulty + 1)) return;
        it.btimer = 0;
        // The first shot, and one after the middle lane, may take any lane. Otherwise the beam
        // stays or moves on by one, with lane 2 followed by 0: after 0 comes 0 or 1, after 2 comes
        // 2 or 0.
        it.side = lane = lane < 0 || lane == 1 ? chance::whole(0, lanes - 1) : (lane + chance::whole(0, 1)) % lanes;
        snd_play_pitch(snd_laser_charge, 1.2);
        const Ref<obj_dorozudivive_laserbullet> beam = it.place<obj_dorozudivive_laserbullet>(it.x, it.y);
        beam->attackdirection = lane;
        beam->grazepoints = 4;
    }
    int lane = -1;
};

struct Stars : Pattern {
    void frame(obj_dbulletcontroller& it) override {
        if (!it.every(26)) return;
        if (const Ref<obj_growtangle> box = the<obj_growtangle>())
            it.launch(spr_starbullet_test, box->x + chance::whole(-40, 40), box->y - 120, {.way = 270, .speed = 4});
    }
};

// The flames come in bursts of one to four. Each burst sways the other way.
struct Flames : Pattern {
    int left = chance::whole(1, 4), way = randomsign(), siner = -1;
    void frame(obj_dbulletcontroller& it) override {
        siner++;
        if (!it.every(5)) return;
        const Ref<obj_rovire_fire_bullet> flame = it.place<obj_rovire_fire_bullet>((it.minx + it.maxx) / 2, it.miny);
        // The flame takes over the pattern's own count and both go up by one per frame. Flames of
        // different ages therefore sway in step, and way alone decides to which side.
        flame->siner = siner;
        flame->dir = way;
        flame->maxy = it.maxy - 8;
        if (--left > 0) return;
        left = chance::whole(1, 4);
        way = -way;
    }
};

struct Pairs : Pattern {
    void frame(obj_dbulletcontroller& it) override {
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        if (!box || it.btimer <= 30 * it.ratio) return;
        it.btimer = 0;
        // Sides 0 and 2 form the horizontal pair, 1 and 3 the vertical one. A piece starts 120
        // pixels from the box's centre, opposite to the direction it will rush in.
        const int first = chance::whole(0, 1);
        for (const int side : {first, first + 2})
            it.place<obj_jigsawbullet>(box->x - x_towards(120, side * 90), box->y - y_towards(120, side * 90))->side = side;
    }
};

const PatternOf<Beams> beams(34);
const PatternOf<Stars> stars(63);
const PatternOf<Flames> flames(78);
const PatternOf<Pairs> pairs(79);

}  // namespace
