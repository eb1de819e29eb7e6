// Light gathers in the box's centre for a second. Then bolts burst out of it at the soul, again and again. With difficulty 1 the light
// splits into two halves, each with a wheel of rays.
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "enemies/deveda/attacks/slash.hpp"
#include "enemies/deveda/kept_back/knight.hpp"
#include "gfx/shake.hpp"
#include "pictures/suits.hpp"
#include "pictures/vovazo.hpp"
#include "pictures/weather.hpp"
#include "sounds/enemies.hpp"
#include "sounds/knight.hpp"

namespace {

constexpr int orb_number = 188;                                                       // the pattern's number
constexpr int gathers_for = 32, splits_from = 22, burst_every = 10, ring_every = 30;  // frames
constexpr int wheel_lasts = 70, wheel_warns = 12, ray_lives = 20;
// These belong together with the times above: from frame 22 to frame 31 the halves move ten times
// by 6 pixels, which is exactly the 60 they may be apart from the centre. So they have arrived
// when the gathering ends and the wheels are placed on them.
constexpr double farthest_apart = 60, splits_by = 6;  // pixels from the centre; pixels per frame
constexpr double ray_pace = 20, rays_end = 110;
constexpr Colour warm = rgb(255, 255, 204);

}  // namespace

// --- Small lights: a ring that closes, a spark, a triangle ---------------------------------------------------------------------------------

struct obj_deveda_ring : Object<obj_deveda_ring, obj_bulletparent> {
    obj_deveda_ring() {
        xscale = 1.4;
        alpha = 0;
    }
    void step() override {
        alpha = std::min(1.0, alpha + 1 / 3.0);
        // There is no sprite to scale here. draw() turns xscale into the radius, which shrinks
        // from 70 pixels to nothing by 10 per step.
        if ((xscale -= 0.2) <= 0) destroy();
    }
    void draw() override {
        const draw::Keep keep;
        draw::state().colour = warm;
        draw::state().alpha = alpha;
        for (const double thick : {0.0, 1.0, 2.0}) draw::circle(x, y, 50 * xscale + thick, true);
    }
};
// Frame, tilt and mirroring are left to chance, so the sparks that the orb makes in every frame
// don't look alike.
struct obj_deveda_spark : Object<obj_deveda_spark, obj_bulletparent> {
    obj_deveda_spark() {
        sprite = spr_deveda_starchild_parts;
        frame = chance::whole(0, 1);
        frame_speed = 0;
        angle = chance::below(360);
        xscale = 2 * randomsign();
        yscale = 2 * randomsign();
    }
    void create() override { scr_doom(*this, 2); }
};
struct obj_deveda_triangle : Object<obj_deveda_triangle, obj_bulletparent> {
    obj_deveda_triangle() {
        angle = chance::below(360);
        xscale = 1 + chance::below(0.7);
        yscale = 1 + chance::below(0.5);
        alpha = 0.4;
    }
    void step() override {
        if ((alpha -= 0.1) <= 0) destroy();
    }
    void draw() override {
        constexpr double ray_length = 70, half_angle = 9;
        const draw::Keep keep;
        draw::state().blend = draw::blend::add;
        draw::state().colour = rgb(150, 120, 190);
        draw::state().alpha = alpha;
        draw::triangle(x, y, x + x_towards(ray_length * xscale, angle - half_angle * yscale), y + y_towards(ray_length * xscale, angle - half_angle * yscale),
                       x + x_towards(ray_length * xscale, angle + half_angle * yscale), y + y_towards(ray_length * xscale, angle + half_angle * yscale));
    }
};

// --- A wheel of short rays: it turns slowly ------------------------------------------------------------------------------------------------

struct obj_deveda_bullethell_bullet : Object<obj_deveda_bullethell_bullet, obj_regularbullet> {
    int timer = 0;
    obj_deveda_bullethell_bullet() {
        sprite = spr_sunbolt;
        frame_speed = 0;
        element = element::dark;
        updateimageangle = true;
        destroyonhit = false;
    }
    void step() override {
        Parent::step();
        // At 20 pixels per frame a ray passes the limit after about six frames and then fades in
        // steps of 0.2. A warning ray begins at 0.4 and is gone after two such steps. ray_lives is
        // the upper limit.
        if (distance(x, y, xstart, ystart) > rays_end) alpha -= 0.2;
        if (alpha <= 0 || ++timer >= ray_lives) destroy();
    }
    void hits() override {  // only hits the soul's centre
        if (scr_precise_hit(*this, 3)) Parent::hits();
    }
};

// Makes six new rays in each step, so that the short-lived rays follow one another closely and
// look like beams. Those of the first 12 steps are faint and inactive as a warning, those of steps
// 13 to 70 can hurt, and in step 71 the wheel ends.
struct obj_deveda_bullethell2 : Object<obj_deveda_bullethell2, obj_bulletparent>, Hurts {
    int timer = 0;
    double dir = 0, turned = 0;  // degrees
    FIELDS(timer, dir)

    void create() override {
        constexpr double beside_soul = 60;  // degrees; the soul begins between two rays
        // The rays lie at 0, 40 and 80 degrees from dir, so a soul at 60 begins halfway between
        // the second and the third. Without a soul dir stays 0.
        if (exists<obj_heart>()) dir = scr_at_player(x, y) - beside_soul;
    }
    void step() override {
        constexpr double turns_by = 0.1;
        if (++timer > wheel_lasts) return destroy();
        for (const double way : rays()) {
            const Ref<obj_deveda_bullethell_bullet> ray = childbullet<obj_deveda_bullethell_bullet>(x + x_towards(4, way), y + y_towards(4, way));
            if (!ray) return;
            ray->direction = ray->angle = way;
            ray->speed = ray_pace;
            ray->element = element::dark;
            ray->depth = depth - 10;
            if (timer > wheel_warns) continue;
            ray->active = false;
            ray->alpha = 0.4;
        }
        // Over 70 steps this makes about 7 degrees. The wheel is slow enough for will_hurt() to
        // ignore its frames and report the rays where they are now.
        turned -= turns_by;
        if (timer % 6 == 1) snd_restart(snd_laser_flash, 0.5, 0.8);
    }
    void draw() override {}

    bool hurts() const override { return true; }
    bool goes_straight_on() const override { return false; }
    std::vector<Box> will_hurt(int /*frames*/) const override {
        std::vector<Box> there;
        for (const double way : rays()) knight::add_blade(there, x + x_towards(72, way), y + y_towards(72, way), way, 72);
        return there;
    }

private:
    std::array<double, 6> rays() const {
        std::array<double, 6> ways{};
        // Three rays 40 degrees apart and their opposites. That leaves two wide gaps of 100
        // degrees, from 80 to 180 and from 260 to 360.
        for (int i = 0; i < 3; i++) ways[i] = dir + turned + 40 * i, ways[i + 3] = ways[i] + 180;
        return ways;
    }
};

// --- The orb -----------------------------------------------------------------------------------------------------------------------------------

struct obj_deveda_lightorb : Object<obj_deveda_lightorb, obj_bulletparent>, Hurts {
    bool splits = false;  // true: splits into two halves
    int timer = 0, siner = 0, count = 0;
    double splitx = 0, darken_alpha = 0;
    FIELDS(splits, timer, count, splitx)

    obj_deveda_lightorb() { sprite = spr_deveda_bullet_star; }
    void begin(bool in_two) {
        splits = in_two;
        play = shines();
    }
    void step() override {
        timer++;
        siner++;
        play.step();
    }
    void draw() override;
    void draw_screen() override {
        const draw::Keep keep;
        draw::state().colour = colour::black;
        draw::state().alpha = darken_alpha;
        draw::rectangle(0, 0, draw::frame_width, draw::frame_height);
    }

    bool hurts() const override { return true; }
    bool goes_straight_on() const override { return false; }
    std::vector<Box> will_hurt(int /*frames*/) const override {  // boxes within each other: the danger grows towards the centre
        std::vector<Box> there;
        // If the orb splits, each half gets only the boxes of 12 and 28, so the larger ones don't
        // fill the space between the halves.
        for (const double near : {12.0, 28.0, 44.0, 60.0, 72.0})
            for (const double at_x : halves())
                if (!splits || near < 30) there.push_back(Box::around(at_x, y, near));
        return there;
    }

private:
    Sequence play;
    std::vector<double> halves() const { return splits ? std::vector{x + splitx, x - splitx} : std::vector{x}; }

    // Gathers first and then shines without end: the second loop has no exit, so it runs for as
    // long as the orb exists. At each co_await control goes back to step(), which continues the
    // sequence in the next frame. One pass of a loop is therefore one frame.
    Sequence shines() {
        const Sound gathers = snd_play_x(snd_laser_charge, 0.6, 1.5);
        for (int i = 0; i < gathers_for; i++) {
            // A short darkening: six steps of 0.05 reach 0.3, three of 0.1 bring it back to 0, and
            // the clamp holds it there.
            darken_alpha = std::clamp(darken_alpha + (i < 6 ? 0.05 : -0.1), 0.0, 0.3);
            if (i % 3 == 0) scr_shakescreen();
            if (splits && i >= splits_from) splitx = std::min(farthest_apart, splitx + splits_by);
            spark(x);
            co_await frames(1);
        }
        snd_stop(gathers);
        if (splits)
            for (const double at_x : halves()) childbullet<obj_deveda_bullethell2>(at_x, y);
        for (int i = 0;; i++) {
            for (const double at_x : halves()) {
                make<obj_deveda_triangle>(at_x, y)->depth = depth + 1;
                if (i % ring_every == 0) make<obj_deveda_ring>(at_x, y);
                spark(at_x);
            }
            // True for i = 9, 19, 29 and so on, so the first burst comes in the tenth pass and not
            // at once.
            if (i % burst_every == burst_every - 1) burst();
            co_await frames(1);
        }
    }
    void spark(double at_x) const { make<obj_deveda_spark>(at_x + chance::between(-30, 30), y + chance::between(-30, 30)); }

    // Fires a ring of bolts. In some bursts, one of the bolts is aimed exactly at the soul.
    void burst() {
        // Leaves before count rises, so the rhythm of the aimed bursts stands still while there is
        // no soul.
        if (!exists<obj_heart>()) return;
        count++;
        snd_play_x(snd_knight_burst, 0.8, 1);
        for (const double at_x : halves()) {
            // A whole orb aims every second burst. Of two halves the right one aims every third
            // and the left one every fifth, so both aim together only in bursts 15, 30 and so on.
            const bool exactly = splits ? count % (at_x > x ? 3 : 5) == 0 : count % 2 == 0;
            // Five bolts lie 72 degrees apart, so an offset of 6 to 66 keeps the nearest one at
            // least 6 degrees beside the soul on either side. Three bolts lie 120 degrees apart,
            // and 31 to 41 keeps them at least 31 degrees away.
            const double way = scr_at_player(at_x, y) + (exactly ? 0 : splits ? chance::whole(31, 41) : chance::whole(6, 66));
            const int bolts = splits ? 3 : 5;
            const double pace = splits ? 4.5 : 5 + chance::below(2);
            for (int i = 0; i < bolts; i++) bolt(at_x, way + 360.0 * i / bolts, pace);
        }
    }
    void bolt(double at_x, double way, double pace) const {
        constexpr double from_middle = 14;
        const Ref<obj_regularbullet> it = childbullet<obj_regularbullet>(at_x + x_towards(from_middle, way), y + y_towards(from_middle, way));
        if (!it) return;
        it->sprite = spr_sunbolt;
        it->element = element::dark;
        it->updateimageangle = true;
        it->direction = it->angle = way;
        it->speed = pace;
        it->friction = pace / 90;
        it->depth = depth - 100;
        // The friction itself dies away over 30 frames. A bolt so loses only about a sixth of its
        // pace, from 4.5 to roughly 3.75, and flies on instead of stopping.
        scr_lerpvar(it, &Instance::friction, pace / 90, 0, 30);
    }
};

void obj_deveda_lightorb::draw() {
    constexpr double disc = 120, closes_by = 4;
    // grown begins at 0.2 and reaches 1 at timer 32, just when the gathering ends. From then on
    // the sine lets the size swing between 2.4 and 4.
    const double grown = std::min(1.0, (8.0 + timer) / 40), size = 4 * grown * (0.8 + 0.2 * std::sin(siner / 4.0));
    if (timer < gathers_for) {
        const draw::Keep keep;
        draw::state().colour = colour::blue;
        draw::state().alpha = std::min(0.4, 0.1 * timer);
        draw::circle(x, y, std::max(0.0, disc - closes_by * timer));
        draw::sprite(spr_vovazo_tvturnoff1, 0, x, y, {40, std::max(0.0, 0.17 - timer / 100.0), 0, colour::white, 0.8});
    }
    for (const double at_x : halves()) draw::sprite(sprite, siner / 2.0, at_x, y, {size, size, 4.0 * siner, siner % 2 == 0 ? warm : colour::white});
}

struct LightOrb : Pattern {
    void begin(obj_dbulletcontroller& it) override {
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        // A second start while an orb still shines does nothing, so there aren't two orbs on top
        // of each other.
        if (!box || exists<obj_deveda_lightorb>()) return;
        knight::resize_box(3, 2.75);
        const Ref<obj_deveda_lightorb> orb = it.place<obj_deveda_lightorb>(box->x, box->y);
        orb->depth = box->depth - 5;
        orb->begin(it.difficulty == 1);
    }
};
static const PatternOf<LightOrb> light_orb(orb_number);
