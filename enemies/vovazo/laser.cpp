// A laser beam. It flies straight at the soul, or bounces off the green lines along the box's upper and lower edges.
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "enemies/darud/encore/host.hpp"
#include "enemies/vovazo/armed.hpp"
#include "enemies/vovazo/volume.hpp"
#include "gfx/afterimages.hpp"
#include "party/elements.hpp"
#include "pictures/enemy_bullets.hpp"
#include "pictures/vovazo.hpp"
#include "sounds/enemies.hpp"

namespace {

constexpr double line_half = 165, line_inset = 4;  // pixels
constexpr double lamp_x = 68, lamp_y = 22;
constexpr double widest = 65;  // degrees off straight left
constexpr double reach = 480;  // pixels within which a beam must meet a line or the box
constexpr Colour grey = rgb(137, 137, 137), red = rgb(238, 20, 91), blue = rgb(0, 114, 188);

double top_line() { return gt_miny() + line_inset; }
double bottom_line() { return gt_maxy() - line_inset; }
// Angles strictly between 115 and 245 pass: 120 is 60 off and passes, 250 is 70 off and fails.
bool near_left(double angle) { return std::abs(180 - angle) < widest; }

}  // namespace

// One instance serves all the shooters: Laser::frame() makes it once the box is open, and each
// shooter's aim() reads and updates the same force_aim_counter. Without it, aiming takes the count
// as 0.
struct obj_vovazo_laser_linedraw : Object<obj_vovazo_laser_linedraw, obj_bulletparent> {
    double total = 0;           // share of the lines' full length
    int force_aim_counter = 0;  // bank shots in a row: they get rarer
    FIELDS(total, force_aim_counter)

    void create() override { lengthen_turn(60); }
    void destroyed() override {  // the beams' trails disappear with the lines
        for (obj_afterimage& it : each<obj_afterimage>())
            if (it.sprite == spr_vovazo_laser) it.destroy();
    }
    void draw() override {
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        if (!box) return;
        // Adds a fifth of what is left: 0 becomes 0.2, then 0.36. The lower bound of 0.01 lets the
        // lines reach their full length instead of creeping toward it forever.
        total = scr_approach(total, 1, std::clamp((1 - total) * 0.2, 0.01, 1.0));
        const draw::Keep keep;
        draw::state().colour = rgb(0, 192, 0);
        for (const double y : {gt_miny() + 2, gt_maxy() - 2}) draw::line(box->x - line_half * total, y, box->x + line_half * total, y, 4);
    }
};

struct obj_bullet_vovazo_laser : Object<obj_bullet_vovazo_laser, obj_collidebullet> {
    double image_yscale_goal = 1;
    bool first = false;  // the first part of a burst, which makes the noises
    bool do_bounce_image = false;
    bool neverbounce = false;  // it has passed beside a line
    Colour blend = grey;
    FIELDS(image_yscale_goal, first, neverbounce)

    obj_bullet_vovazo_laser() {
        sprite = spr_vovazo_laser;
        frame_speed = 0;
        yscale = 0.2;
        grazepoints = 2;
        destroyonhit = false;
        updateimageangle = true;
    }

    void end_step() override {
        if (!exists<obj_growtangle>()) return destroy();
        // A beam that went past beside a line may bounce again once it is back between the two
        // lines. The vspeed tests below keep a beam that has just turned, and still sits exactly
        // on a line, from turning back.
        if (y > top_line() && y < bottom_line()) neverbounce = false;
        yscale = scr_approach(yscale, image_yscale_goal, exists<obj_volumeup>() ? 0.3 : 0.2);
        if (image_yscale_goal < 1) xscale = 0.6;
        if (vspeed > 0 && y >= bottom_line()) meet(bottom_line(), 1, red);
        if (vspeed < 0 && y <= top_line()) meet(top_line(), 2, blue);
        const Ref<obj_afterimage> trail = scr_afterimage(this);
        trail->colour = blend;
        trail->depth = depth + 1;
        trail->fadeSpeed = 0.25;
    }

private:
    void meet(double line, int picture, Colour tint) {
        if (neverbounce) return;
        // Past the end of a line, neverbounce keeps the beam from bouncing outside the box, even
        // if it drifts back in front of the line.
        if (std::abs(x - the<obj_growtangle>()->x) >= line_half) {
            neverbounce = true;
            return;
        }
        // Takes the beam back to where it crossed: 10 pixels beyond the line at a vspeed of 5 is 2
        // frames, so x gives up 2 frames of hspeed. vspeed cannot be 0 here, since both calls test
        // its sign.
        const double beyond = (y - line) / vspeed;  // frames since it crossed the line
        x -= hspeed * beyond;
        y = line;
        vspeed = -vspeed;
        frame = picture;
        // Set before flash(), which tints its larger star with it.
        blend = tint;
        if (do_bounce_image) flash();
        if (first) snd_play_volume(snd_laser_bounce, 0.75);
    }

    void flash() const {
        const double larger = exists<obj_volumeup>() ? 1.5 : 1;
        for (const auto& [size, fades_for, tint, in_front] : {std::tuple{0.75, 4, colour::white, 64}, {0.9, 5, blend, -1}}) {
            const Ref<obj_regularbullet> star = make<obj_regularbullet>(x, y);
            star->active = false;
            star->sprite = spr_vovazo_laserball;
            star->frame_speed = 0;
            star->colour = tint;
            star->depth = depth - in_front;
            scr_lerpvar(star, &Instance::xscale, size * larger, 0, fades_for);
            scr_lerpvar(star, &Instance::yscale, size * larger, 0, fades_for);
            scr_doom(star, fades_for);
        }
    }
};

struct obj_vovazo_laser_reroriz : Object<obj_vovazo_laser_reroriz, obj_vovazo_armed> {
    int segment_max = 12, segment = 12;  // parts of a burst; parts that are left
    double reflect_angle = 180, scale_goal = 1;
    FIELDS(segment_max, segment, reflect_angle)

    obj_vovazo_laser_reroriz() { sprite = spr_vovazo_with_laser; }

    void load() {
        segment = segment_max = 6 + 2 * sameattack;
        // With sameattacker 0, the gleam starts at frame 14 and lasts 16 frames, so it ends at 30
        // just as the first shot comes.
        alarm[0] = 30 + 3 * sameattacker;
        alarm[1] = 14;
    }

    void alarm1() override {  // it gleams before it shoots
        const Ref<obj_regularbullet> gleam = make<obj_regularbullet>(x + lamp_x, y + lamp_y);
        gleam->active = false;
        gleam->sprite = spr_lens_flash;
        gleam->frame_speed = 0.5;
        gleam->depth = depth - 1;
        scr_doom(gleam, 16);
        snd_play_pitch(snd_laser_flash, 1.25);
    }

    // Fires one part per frame by setting its own alarm to 1 until the burst is used up, then sets
    // it for the next burst. Returning without setting it ends the shooting, as happens when the
    // box or the soul is gone.
    void alarm0() override {
        if (!exists<obj_growtangle>() || !exists<obj_heart>()) return;
        if (segment == segment_max) {
            // Aimed once per burst: the later parts reuse the angle, so they follow the same path
            // even if the soul moves.
            reflect_angle = aim();
            snd_play_x(snd_laser_charge, 1.4, 0.5);
        }
        fire();
        // The tail tapers: the last four parts are fired with 0.8, 0.6, 0.4 and 0.2. The part
        // fired at segment 5 still has 1, because the scale drops after firing.
        if (--segment < 5) scale_goal -= 0.2;
        if (segment > 0) {
            alarm[0] = 1;
            return;
        }
        // No new burst starts if too little of the turn is left: with sameattack 1 and no
        // nuisance, segment_max is 8 and the limit is 12 + 8 + 2 * 12 = 44 frames.
        if (global::turntimer <= 12 + segment_max + 2 * (2 + 10 * sameattack + 6 * nuisance)) return;
        segment = segment_max;
        scale_goal = 1;
        alarm[0] = 2 + 10 * sameattack + 12 * nuisance;
    }

private:
    void fire() {
        const Ref<obj_bullet_vovazo_laser> beam = childbullet<obj_bullet_vovazo_laser>(x + lamp_x, y + lamp_y);
        const bool loud = exists<obj_volumeup>(), on_the_hosts_side = exists<obj_darud_board4_enemy>();
        beam->element = element::electric;
        beam->grazepoints = on_the_hosts_side ? (loud ? 6 : 3) : loud ? 3 : 2;
        beam->direction = beam->angle = reflect_angle;
        beam->speed = 11 - sameattack * (1 + nuisance);
        beam->image_yscale_goal = scale_goal * (loud ? 1.5 : 1);
        beam->first = segment == segment_max;
        // In a burst of 12, parts 12, 10, 8, 6 and 4 flash when they bounce; the thinnest ones do
        // not.
        beam->do_bounce_image = segment % 2 == 0 && segment > 3;
    }

    // A bank shot if possible, but never more than four in a row.
    double aim() const {
        const Ref<obj_vovazo_laser_linedraw> lines = the<obj_vovazo_laser_linedraw>();
        const double angle = bank_shot(lines ? lines->force_aim_counter : 0);
        if (lines) lines->force_aim_counter = angle > 0 ? lines->force_aim_counter + 1 : 0;
        const double way = angle > 0 ? angle : straight_shot();
        return nuisance ? std::clamp(way, 125.0, 235.0) : way;
    }

    double lamp_to_mirrored(double line) const {
        const Ref<obj_heart> soul = the<obj_heart>();
        // Mirrors the soul across the line, so that a beam aimed at the image bounces to the soul:
        // with the line at 300 and the soul at 250, it aims at 350.
        return direction_to(x + lamp_x, y + lamp_y, soul->centre_x(), 2 * line - soul->centre_y());
    }
    bool meets(double line, double angle) const {
        // y grows downward while the sine is positive upward: from 200 to a line at 300 at 210
        // degrees, -100 / -0.5 gives 200 pixels. A line behind the beam gives a negative distance
        // and is refused.
        const double far = (y + lamp_y - line) / sin_degrees(angle);
        return far > 0 && far <= reach && std::abs(x + lamp_x + x_towards(far, angle) - the<obj_growtangle>()->x) <= line_half;
    }
    double bank_shot(int in_a_row) const {  // returns 0 if there is none, or to vary the shots
        const double from = y + lamp_y;
        double line = from <= top_line() ? bottom_line() : from >= bottom_line() ? top_line() : chance::one_of({top_line(), bottom_line()});
        double angle = lamp_to_mirrored(line);
        // After n bank shots in a row, the chance of giving up is about n quarters; at four the
        // bound is 100, above any draw, which caps the row.
        if (chance::below(99) < 25 * in_a_row || !near_left(angle)) return 0;
        if (chance::whole(0, 3) == 0) angle += chance::whole(-8, 8);
        // If the beam would miss the chosen line, it takes the other one, aimed exactly and
        // without the random offset.
        if (!meets(line, angle)) angle = lamp_to_mirrored(line < the<obj_growtangle>()->y ? bottom_line() : top_line());
        return near_left(angle) ? angle : 0;
    }

    double straight_shot() const {
        const double exact = scr_at_player(x + lamp_x, y + lamp_y);
        if (chance::whole(0, 2) == 0) return exact;
        const double off = chance::between(-22.5, 22.5);
        // Tries the full offset, then two thirds and one third of it, for example 18, 12 and 6
        // degrees. If none of them fits, the exact aim is used without these checks.
        for (const double share : {1.0, 2 / 3.0, 1 / 3.0})
            if (const double angle = exact + off * share; near_left(angle) && meets_box(angle)) return angle;
        return exact;
    }
    bool meets_box(double angle) const {
        for (double far = 0; far <= reach; far += 10)
            if (gt_inbounds(x + lamp_x + x_towards(far, angle), y + lamp_y + y_towards(far, angle))) return true;
        return false;
    }
};

struct Laser : Pattern {
    void begin(obj_dbulletcontroller& it) override {
        const int way = obj_vovazo_armed::way_aside(it);
        const draw::Point aside = exists<obj_darud_board4_enemy>() ? draw::Point{36, 20.0 + 32 * way} : draw::Point{-8.0 * way, 32.0 * way};
        if (const Ref<obj_vovazo_laser_reroriz> armed = obj_vovazo_armed::take_out<obj_vovazo_laser_reroriz>(it, aside.x, aside.y)) armed->load();
    }
    void frame(obj_dbulletcontroller&) override {
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        if (box && box->growcon == obj_growtangle::open && !exists<obj_vovazo_laser_linedraw>()) make<obj_vovazo_laser_linedraw>()->depth = box->depth - 1;
    }
};
const PatternOf<Laser> laser(65);
