// A piece of a puzzle forms above the box, aims at the soul, and throws seven pieces. The rounds get faster.
#include "battle/bullets/patterns.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "pictures/effects.hpp"
#include "sounds/battle.hpp"

// draw() runs the whole life of a piece: it turns it to the soul, fades it in, counts down to the
// shots and fades it out. The piece itself stays inactive throughout; fire() makes the bullets.
struct obj_ch2_dojo_puzzlebullet_maker : Object<obj_ch2_dojo_puzzlebullet_maker, obj_collidebullet> {
    int times = 5, timetarg = 0;  // shots, and frames between them
    double bulletspeed = 5;
    FIELDS(times, timetarg, bulletspeed)

    obj_ch2_dojo_puzzlebullet_maker() {
        sprite = spr_ch2_dojo_puzzlebullet;
        frame_speed = 0;
        alpha = 0;
        active = false;
        grazepoints = timepoints = 5;
    }

    void draw() override {
        if (exists<obj_heart>()) aim = scr_at_player(x, y);
        if (stage == forming) {
            // A ghost shrinks from three times the size to one while it fades out, and the piece
            // below shrinks from two to one while it fades in. Halfway they are drawn at 2 and
            // 1.5, and they meet at 1.
            draw::sprite(sprite, frame, x, y, {3 - 2 * alpha, 3 - 2 * alpha, aim, colour::white, 1 - alpha});
            // One frame short of the interval, so the first shot leaves in this same call and not
            // timetarg frames later.
            if (at_least(alpha, 1)) stage = firing, activetimer = timetarg - 1;
            else alpha += 0.1;
        }
        draw::sprite(sprite, frame, x, y, {2 - alpha, 2 - alpha, aim, colour::white, alpha});
        if (stage == firing && ++activetimer == timetarg) fire();
        if (stage == fading && (alpha *= 0.7) <= 0.01) destroy();
    }

private:
    enum { forming, firing, fading } stage = forming;
    int activetimer = 0, timesfired = 0;
    double aim = 0;

    void fire() {
        constexpr double floor = 246;  // relative to the view
        // Dividing by 2.0 first keeps the fraction. With seven shots the pitch climbs from 1 to 1
        // + 6/14, about 1.43.
        snd_play_pitch(snd_soul_shot, 1 + timesfired / 2.0 / times);
        const auto piece = scr_fire_bullet<obj_regularbullet>(x, y, aim, bulletspeed, spr_ch2_dojo_puzzlebullet_solid, false, this);
        piece->frame = frame;
        piece->frame_speed = 0;
        piece->angle = aim;
        piece->spinspeed = 12;
        piece->depth = depth;
        piece->bottomfade = floor;
        activetimer = 0;
        if (++timesfired == times) stage = fading;
    }
};

namespace {

struct Puzzle : Pattern {
    void begin(obj_dbulletcontroller& it) override { it.btimer = frames_between_puzzles; }
    void frame(obj_dbulletcontroller& it) override {
        static constexpr struct { int spread, frames; } rounds[] = {{0, 18}, {20, 15}, {30, 13}, {40, 11}, {60, 10}, {80, 10}};
        // The timer begins full, so the first puzzle needs no wait. Later ones need both the 135
        // frames and the end of the previous maker.
        if (it.btimer < frames_between_puzzles || exists<obj_ch2_dojo_puzzlebullet_maker>()) return;
        it.btimer = 0;
        // The third puzzle takes {30, 13}: up to 30 pixels off the middle and 13 frames between
        // shots. From the sixth on, the last row repeats.
        const auto& now = rounds[std::min(it.made++, 5)];
        const Ref<obj_ch2_dojo_puzzlebullet_maker> maker =
            it.place<obj_ch2_dojo_puzzlebullet_maker>(camerax() + 320 + chance::whole(-now.spread, now.spread), cameray() + 40);
        maker->damage = 1;
        maker->times = 7;
        maker->bulletspeed = 6;
        maker->timetarg = now.frames;
    }

private:
    static constexpr int frames_between_puzzles = 135;
};
const PatternOf<Puzzle> puzzle(48);

}  // namespace
