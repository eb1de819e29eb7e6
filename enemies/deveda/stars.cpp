// Stars that he throws, and that burst when he has had enough of them.
#include "core/directions.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "enemies/deveda/knight.hpp"
#include "gfx/afterimages.hpp"
#include "gfx/shake.hpp"
#include "pictures/suits.hpp"
#include "sounds/enemies.hpp"

namespace {
constexpr int dark = 5, bursts_after = 40;  // element; frames
constexpr double hurts_by = 75;             // everybody
constexpr Colour red = rgb(255, 40, 60);
}  // namespace

// A piece of a burst star, in one of two kinds. With turns_after at 0 it slows down and fades at
// the end of its lifetime; above 0 it doesn't fade, but slows down, aims at the soul and dashes.
struct obj_deveda_pointing_starchild : Object<obj_deveda_pointing_starchild, obj_regularbullet> {
    int lifetime = 60, turns_after = 0;  // frames; it turns on the soul
    double slowest = 1;

    obj_deveda_pointing_starchild() { sprite = spr_deveda_starchild_parts; }
    void step() override {
        Parent::step();
        // The parent's step may have ended the piece, and then nothing more may be done with it.
        if (gone()) return;
        frame_speed = 0;
        timer++;
        if (turns_after > 0 && timer >= turns_after) return dash();
        // From a speed of 4 down to 1 this takes 20 frames.
        speed = scr_approach(speed, slowest, 0.15);
        if (turns_after > 0) return;
        // With a lifetime of 60 it is opaque up to frame 45 and gone at 60. It can hit only while
        // fully opaque, so a fading piece does no harm.
        alpha = clamp01((lifetime - timer) / 15.0);
        active = alpha >= 1;
        if (alpha <= 0) destroy();
    }

private:
    int timer = 0;
    void dash() {  // aims for 20 frames, then there is no holding it
        constexpr int aims_for = 20;
        const int since = timer - turns_after;
        colour = merge_colour(colour::white, red, clamp01(since / 10.0));
        if (since < aims_for) {
            direction = scr_at_player(x, y);
            speed = 0;
            // Backs away from the soul by a pixel a frame while it aims.
            x -= x_towards(1, direction), y -= y_towards(1, direction);
        } else {
            // The direction stays as last aimed. From a standstill the full speed of 20 is reached
            // after 40 frames.
            speed = std::min(20.0, speed + 0.5);
            scr_afterimage(this)->fadeSpeed = 0.25;
        }
        angle = direction;
    }
};

// A star grows in flight as long as bursts_in is negative. stop_all() starts the countdown, during
// which the star brakes, reddens and shows its lines, until burst() replaces it with its pieces.
struct obj_deveda_pointing_star : Object<obj_deveda_pointing_star, obj_regularbullet> {
    int level = 0;
    double side = 0;     // degrees
    int bursts_in = -1;  // frames; -1: nobody has stopped it yet
    FIELDS(level, bursts_in)

    obj_deveda_pointing_star() {
        sprite = spr_deveda_bullet_star_easy;
        mask = spr_deveda_bullet_star_mask;
        frame_speed = 0;
        xscale = yscale = 0.2;
        destroyonhit = false;
        grazepoints = 2;
        element = dark;
    }
    void step() override {
        Parent::step();
        if (bursts_in < 0) {
            xscale = yscale = xscale + 0.02;
            return;
        }
        // Also replaces the negative friction with which knight::roar() lets stars speed up.
        friction = 0.5;
        // A star late in the row starts above 40, which would make the share negative; the clamp
        // keeps it white until its last 40 frames.
        colour = merge_colour(colour::white, red, clamp01(1 - bursts_in / static_cast<double>(bursts_after)));
        if (bursts_in-- == 0) burst();
    }
    // While it waits one sees where its pieces will fly.
    void draw() override {
        if (bursts_in >= 0 && bursts_in < bursts_after) {
            const draw::Keep keep;
            draw::state().colour = colour;
            draw::state().alpha = 0.5;
            // The lines grow from about 30 to 90 pixels as the burst comes near.
            const double length = 90 - 1.5 * bursts_in;
            for (int i = 0; i < pieces; i++) draw::line(x, y, x + x_towards(length, way(i)), y + y_towards(length, way(i)), 2);
        }
        draw_self();
    }

private:
    static constexpr int pieces = 6;
    // From level 2 on, a star has only two opposite ways, turned by side. The sides 0, 66 and -66
    // give 90 and 270, 156 and 336, 24 and 204: together the same six ways as in the table.
    double way(int i) const {
        constexpr double ways[pieces] = {90, 156, 204, 270, 336, 24};
        return level >= 2 ? (i % 2 == 0 ? 90 : 270) + side : ways[i];
    }
    void burst() {
        for (int i = 0; i < (level >= 2 ? 2 : pieces); i++) {
            const Ref<obj_deveda_pointing_starchild> child = childbullet<obj_deveda_pointing_starchild>(x, y);
            if (!child) break;
            child->xscale = child->yscale = std::max(0.8, xscale);
            child->direction = way(i);
            // At level 0 every second piece starts at the slowest speed and lives half as long, so
            // only three reach far.
            const bool slow = level == 0 && i % 2 == 1;
            child->speed = slow ? 1 : 4;
            if (slow) child->lifetime = 30;
            // Drawn for each piece, so the two halves of a star turn on the soul at different
            // moments.
            if (level >= 2) child->turns_after = 25 + chance::whole(0, 30);
        }
        scr_afterimage_grow(this);
        destroy();
    }
};

namespace {

// The star's own values are set after inherit(), so that they hold whatever the controller hands
// over. The result can be null, and callers test it.
Ref<obj_deveda_pointing_star> throw_star(const obj_dbulletcontroller& it, double x, double y, double way, double pace) {
    const Ref<obj_deveda_pointing_star> star = make<obj_deveda_pointing_star>(x, y);
    if (!star) return star;
    it.inherit(*star);
    star->damage = hurts_by;
    star->target = aim::everybody;
    star->element = dark;
    star->direction = way;
    star->speed = pace;
    star->level = it.difficulty;
    return star;
}
// The stars burst one after another, a frame apart: 40, 41, 42 and so on. A star whose countdown
// already runs keeps it.
void stop_all() {
    int order = 0;
    for (obj_deveda_pointing_star& star : each<obj_deveda_pointing_star>())
        if (star.bursts_in < 0) star.bursts_in = bursts_after + order++;
}

}  // namespace

// Out of his fingertip, over the whole width of a cone.
Sequence knight::cone(obj_dbulletcontroller& it, int /*lasts*/) {
    constexpr int first_after = 45, every = 4;
    const bool hard = it.difficulty >= 2;
    const double stops_at = hard ? 210 : 120;
    // The turn is lengthened here, and the loops below follow the timer itself. Stars fly until
    // 120 frames are left, or 210 when hard, which leaves time for bursts and dashes.
    global::turntimer += hard ? 90 : 30;
    const Ref<obj_deveda_figure> figure = knight::figure();
    const Ref<obj_growtangle> box = the<obj_growtangle>();
    if (!figure || !box) co_return;
    figure->point();
    scr_lerpvar(figure, &Instance::x, figure->x, box->x + 115, 20, ease::quart);
    co_await frames(first_after);
    double place = chance::between(-0.5, 0.5), size = chance::between(0.5, 1);
    for (int thrown = 0; global::turntimer > stops_at + 1; thrown++) {
        // The first star flies straight to the left. The cone opens over ten throws to 60 degrees,
        // so that place, from -0.5 to 0.5, gives directions from 150 to 210.
        const double opened = 60 * clamp01(thrown / 10.0);
        if (const Ref<obj_deveda_pointing_star> star = throw_star(it, figure->x + 10, figure->y + 92, 180 + place * opened, std::lerp(10, 5, size))) {
            star->side = chance::one_of({0.0, 66.0, -66.0});
        }
        snd_play_x(snd_laser_flash, 0.3, 0.5);
        // Jumps half the cone and up to a quarter more, wrapping at the edge: 0.2 becomes -0.3 or
        // a little above. The added 1 keeps the argument of fmod positive.
        place = std::fmod(place + 1 + 0.3 * std::sin(chance::below(1)), 1) - 0.5;
        size = std::fmod(size + 0.5 + 0.5 * std::sin(thrown), 1);
        co_await frames(every);
    }
    while (global::turntimer > stops_at) co_await frames(1);
    stop_all();
}

// He draws in all the stars there are, and the soul; then he roars.
Sequence knight::roar(obj_dbulletcontroller& it, int /*lasts*/) {
    // The attack keeps its own time: 50 frames to take position, 270 of gathering, 150 of roaring
    // and 100 for the bursts.
    constexpr int gathers_for = 270, roars_for = 150, ring_every = 12;
    const double x = camerax() + 320, y = cameray() + 110;
    if (const Ref<obj_deveda_figure> figure = knight::figure()) {
        scr_lerpvar(figure, &Instance::x, figure->x, x - 80, 40, ease::quad);
        scr_lerpvar(figure, &Instance::ystart, figure->ystart, y - 110, 40, ease::quad);
        if (const Ref<obj_growtangle> box = the<obj_growtangle>()) figure->depth = box->depth - 1;
    }
    knight::resize_box(6, 3.6);
    co_await frames(50);

    double from = chance::below(360);
    for (int t = 0; t < gathers_for; t++) {
        if (t % ring_every == 0) {
            from += 32;
            for (int i = 0; i < 4; i++) {
                const double at = from + 90 * i;
                // Aimed 14 degrees past the middle. With the limited turning below, the star comes
                // in on a curve.
                const Ref<obj_deveda_pointing_star> star = throw_star(it, x + x_towards(420, at), y + y_towards(420, at), at + 180 + 14, 3);
                if (!star) co_return;
                star->wall_destroy = false;
                star->friction = -0.03;
                star->xscale = star->yscale = 0.8;
            }
        }
        for (obj_deveda_pointing_star& star : each<obj_deveda_pointing_star>()) {
            // Overrides the growth in the star's own step: the size follows the distance, about
            // 1.24 at 420 pixels and 0.3 from 102 pixels inward.
            star.xscale = star.yscale = std::max(0.3, distance(star.x, star.y, x, y) / 340);
            star.direction += std::clamp(angle_difference(direction_to(star.x, star.y, x, y), star.direction), -1.5, 1.5);
            if (distance(star.x, star.y, x, y) < 20) star.destroy();
        }
        if (const Ref<obj_heart> soul = the<obj_heart>()) {
            // The pull rises from 0.5 to about 0.84 pixels a frame. A step that the soul can't
            // take is left out whole, without sliding along the edge.
            const double pull = 0.5 + t / 800.0, way = direction_to(soul->x, soul->y, x, y);
            if (soul->can_stand(soul->x + x_towards(pull, way), soul->y + y_towards(pull, way)))
                soul->x += x_towards(pull, way), soul->y += y_towards(pull, way);
        }
        co_await frames(1);
    }

    scr_shakescreen();
    snd_play_pitch(snd_laser_charge, 0.4);
    for (int t = 0; t < roars_for; t += 6) {
        // Each of the 25 volleys is a fan of three, turned 60 to 70 degrees from the one before.
        from += 60 + chance::whole(0, 10);
        for (const double beside : {-20.0, 0.0, 20.0})
            if (const Ref<obj_deveda_pointing_star> star = throw_star(it, x, y, from + beside, 5 + chance::below(1.5))) star->xscale = star->yscale = 0.4;
        co_await frames(6);
    }
    // Also stops gathered stars that haven't reached the middle, so they burst along with the
    // thrown ones.
    stop_all();
    co_await frames(100);
}
