/*
 * Holds an umbrella over the soul that stops falling weather and knocks balls back into the air.
 * Contacts arrive in catches(), which sends balls on to bounce() and turns other bullets into
 * dust. Both paths raise the umbrella's `caught`, from which sounds() takes its pitch. The balls
 * move themselves inside the box, add others as `bounce_count` runs down, and share that
 * countdown, since a bounce of one lowers it for all.
 */
#include "enemies/weather/umbrella.hpp"

#include "battle/layers.hpp"
#include "core/controls.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "gfx/afterimages.hpp"
#include "gfx/markers.hpp"
#include "pictures/cast.hpp"
#include "pictures/props.hpp"
#include "pictures/vovazo.hpp"
#include "sounds/arena.hpp"
#include "sounds/impacts.hpp"
#include "sounds/weather.hpp"

// --- Over the soul ---------------------------------------------------------------------------------------------------------------------------

obj_dezoda_umbrella::obj_dezoda_umbrella() {
    sprite = spr_ch3_dezoda_umbrella;
    xscale = yscale = 2;
    frame_speed = 0;
    alpha = 0;
}
void obj_dezoda_umbrella::step() {
    const Ref<obj_heart> soul = the<obj_heart>();
    if (!soul) return void(alpha = -0.4);
    const int lean = right_h() - left_h();
    // Goes a quarter of the way to its goal each step: from 0 with right held, the angle becomes
    // -5, then -8.75.
    angle += (-20 * lean - angle) / 4;
    x += (soul->centre_x() + 8 * lean - x) * 0.6;
    y += (soul->y - height() / 2 - 2 - y) * 0.6;
    depth = soul->depth + 2;
    if (alpha < 0.7) alpha += 0.1;
}
void obj_dezoda_umbrella::catches(obj_regularbullet_dezoda& it) {
    alpha = 1.2;
    if (const auto ball = Ref<>(it).as<obj_dezoda_bouncingbullet>()) return ball->bounce(*this);
    takes(it);
    caught++;
    const Ref<obj_afterimage> dust = scr_afterimage(it);
    dust->sprite = spr_varidev_dustorb;
    dust->xscale = dust->yscale = 0.5;
    dust->alpha = 0.8;
    dust->speed = 4;
    dust->direction = chance::below(360);
    dust->friction = 0.334;
    it.destroy();
}
void obj_dezoda_umbrella::takes(obj_regularbullet_dezoda& /*it*/) { sounds(); }
// Called before `caught` goes up, so the first catch plays at pitch 1, and the one after twenty
// others at 1.5.
void obj_dezoda_umbrella::sounds() const { snd_restart(snd_weather_cancel, 0.5, 1 + caught / 40.0); }

// --- The ball ----------------------------------------------------------------------------------------------------------------------------------

obj_dezoda_bouncingbullet::obj_dezoda_bouncingbullet() {
    sprite = spr_ball_dezoda;
    frame_speed = 0.3;
    destroyonhit = wall_destroy = false;
    hspeed = chance::between(2, 5) * randomsign();
    vspeed = -4;
    alpha = 0;
    depth = layer::spells;
}

void obj_dezoda_bouncingbullet::step() {
    constexpr double half_box = 75, gravity = 0.5, fastest_fall = 8;
    const Ref<obj_growtangle> box = the<obj_growtangle>();
    if (!box) return destroy();
    alpha = std::min(1.0, alpha + 0.1);
    const double reach = half_box - width() / 4, floor = box->y + half_box - height() / 2;
    // Points hspeed inward instead of negating it, so a ball that is outside twice in a row
    // doesn't turn back out. The test needs x as it was before the clamp.
    if (std::abs(x - box->x) > reach) hspeed = x < box->x ? std::abs(hspeed) : -std::abs(hspeed);
    x = std::clamp(x, box->x - reach, box->x + reach);
    if (y > floor) {
        // Leaves the floor faster than it came: landing at 8 gives -12. The new y lies above the
        // floor, so one landing isn't counted again on the next step.
        vspeed = -1.5 * std::abs(vspeed);
        y = floor - 2;
        has_landed = true;
        if (difficulty >= 2 && colour != silver) strike(floor + 8);
    }
    if (vspeed < fastest_fall) vspeed += gravity;
    if (std::abs(hspeed) > 6) hspeed *= 0.95;
    bounce_buffer--;
    add_balls(box->x);
}

// Adds balls after many bounces: one like this one, and one that only distracts.
void obj_dezoda_bouncingbullet::add_balls(double at_x) const {
    const int there = count<obj_dezoda_bouncingbullet>();
    // The count includes this ball. Starting from 70 on difficulty 3, the second ball comes after
    // 47 bounces, when 23 are left, and the decoy after 56; on difficulty 2 the decoy comes after
    // 61.
    const bool hard = difficulty == 3, one_like_it = hard && there < 2 && bounce_count < 24;
    const bool decoy = hard ? there < 3 && bounce_count < 15 : difficulty == 2 && there < 2 && bounce_count < 10;
    if (!one_like_it && !decoy) return;
    const auto other = make(type(), at_x, cameray() + 20).as<obj_dezoda_bouncingbullet>();
    if (!other) return;
    copy_to(*other);
    other->depth = depth + 1;
    other->difficulty = one_like_it ? difficulty : 0;
    other->colour = one_like_it ? colour : silver;
}

// One bounce counts for all balls.
void obj_dezoda_bouncingbullet::bounce(obj_dezoda_umbrella& umbrella) {
    // After a bounce, three steps must pass before a touch counts again, so a ball that still
    // overlaps the umbrella isn't hit repeatedly.
    if (bounce_buffer > 0) return;
    bounce_buffer = 3;
    has_landed = true;
    snd_restart(snd_arena_parry, 0.6, 1.5);
    umbrella.sounds();
    // The ball flies up again. If the umbrella doesn't hit its centre, it also flies to the side.
    const double pace = std::hypot(hspeed, 9), aside = direction_to(umbrella.x, umbrella.y + umbrella.height() / 2, x, y) - 90;
    // 90 degrees is straight up. A ball without hspeed that sits 30 degrees to the right of the
    // centre gets way 60: 4.5 to the right and about 7.8 up.
    const double way = direction_to(0, 0, hspeed, -9) + aside;
    hspeed = x_towards(pace, way) + 2 * (right_h() - left_h());
    vspeed = y_towards(pace, way);
    if (up_h()) vspeed -= 2;
    else if (down_h() && vspeed < -3) vspeed += 3;
    bounced(++umbrella.caught);
    // The test for more than 0 makes has_stayed_up() run when a ball's count reaches 0, not again
    // at later bounces.
    for (obj_dezoda_bouncingbullet& ball : each<obj_dezoda_bouncingbullet>())
        if (ball.bounce_count > 0 && --ball.bounce_count == 0) ball.has_stayed_up();
}

std::string below_lowest_ball() {
    const Ref<obj_heart> soul = the<obj_heart>();
    const obj_dezoda_bouncingbullet* lowest = nullptr;
    for (const obj_dezoda_bouncingbullet& it : each<obj_dezoda_bouncingbullet>())
        if (!lowest || it.y > lowest->y) lowest = &it;
    if (!soul || !lowest) return "down";
    // Looks three steps ahead: a ball 1 to the right with hspeed 2 gives 7, so the answer is "down
    // right".
    const double aside = lowest->x + 3 * lowest->hspeed - soul->centre_x();
    return aside < -4 ? "down left" : aside > 4 ? "down right" : "down";
}

void obj_dezoda_bouncingbullet::strike(double from_y) const {
    for (const double pitch : {2.0, chance::between(1.5, 1.7)}) snd_play(snd_spark, 0.6, pitch);
    const Ref<obj_marker> flash = scr_dark_marker_depth(x, from_y, depth + 9, spr_lens_flash);
    for (double Instance::*scale : {&Instance::xscale, &Instance::yscale}) scr_lerpvar(flash, scale, 2, 0, 20, ease::quad);
    scr_doom(flash, 20);
    const double off = chance::between(-20, 20);
    for (int i = 0; i < 5; i++) {
        const double way = 6 + 42 * i + off;
        const auto bolt = scr_fire_bullet<obj_regularbullet>(x, from_y, way, 1, spr_zavuvo_lightning, false, this);
        if (!bolt) return;
        bolt->friction = -0.1;
        bolt->angle = way - 90;  // the sprite stands upright
        bolt->xscale = bolt->yscale = 0.4;
        bolt->frame_speed = 0.25;
        bolt->depth = depth + 10;
        // Alpha starts far above 1, so the bolt looks solid for most of its 60 frames; it is made
        // inactive at 50, while it fades.
        scr_lerpvar(bolt, &Instance::alpha, 5, 0, 60);
        scr_delay_var(bolt, &obj_regularbullet::active, false, 50);
        scr_doom(bolt, 60);
    }
}

namespace {

struct UnderAnUmbrella : Pattern {
    void begin(obj_dbulletcontroller& it) override {
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        if (!box) return;
        const Ref<obj_dezoda_mascotattack> attack = it.place<obj_dezoda_mascotattack>(box->x, box->y);
        attack->attacktype = static_cast<int>(it.special);
        attack->favored = static_cast<int>(it.side);
        make<obj_dezoda_umbrella>(box->x, box->y);
    }
};

const PatternOf<UnderAnUmbrella> under_an_umbrella(140);

}  // namespace
