// Rerozi's sun on a string, and Dezoda's ring of snow: one large thing in a large box. Its owner boasts of it, but it soon gets weaker.
#include <numbers>

#include "battle/balloons.hpp"
#include "core/directions.hpp"
#include "core/numbers.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "enemies/weather/mascots.hpp"
#include "enemies/weather/sky/sky.hpp"
#include "enemies/weather/weather.hpp"
#include "engine/collide.hpp"
#include "gfx/markers.hpp"
#include "party/elements.hpp"
#include "pictures/couple.hpp"
#include "pictures/props.hpp"
#include "pictures/weather.hpp"
#include "pictures/weather_large.hpp"
#include "text/writer.hpp"

namespace {
// Boast::begin places the pendant `hangs_down` pixels above its resting place, and come_down()
// lowers it by the same amount. Both have to use the same value.
constexpr double pendant_damage = 55, hangs_down = 200;
constexpr int worn_out = 4;  // weakness
}  // namespace

// Base class of the sun and the ring. It comes down on a string and bounces a little. It gets weaker while its owner still laughs.
struct obj_weather_pendant : Object<obj_weather_pendant, obj_regularbullet> {
    int weakness = 0;  // 0 to `worn_out`: then it throws nothing any more
    FIELDS(weakness)

    obj_weather_pendant() {
        xscale = yscale = 2;
        // The pendant has to outlast its hits, as it goes on throwing for the whole attack.
        destroyonhit = wall_destroy = false;
        grazepoints = 3;
        damage = pendant_damage;
    }
    void create() override {
        Parent::create();
        coming = come_down();
    }
    // The descent only advances here, so a derived step() has to call Parent::step().
    void step() override { coming.step(); }
    void draw() override {
        const draw::Keep keep;
        draw::state().colour = colour::grey;
        // The string runs from the upper edge of the view to the pendant's centre. It is drawn
        // first, so that the picture covers its end.
        draw::line(x, cameray(), x, y, 2);
        draw_self();
    }

private:
    Sequence coming;
    // Lowers the pendant to 220, 196, 204 and at last 200 pixels below its start. That takes 32 +
    // 16 + 8 + 8 = 64 frames, and the sun and the ring leave y alone for that long.
    Sequence come_down() {
        const double top = y;
        const struct {
            double down;
            int frames;
            ease::Way way;
            double curve;
        } swings[] = {{20, 32, ease::out, ease::sine}, {-4, 16, ease::inout, ease::quad}, {4, 8, ease::inout, ease::quad}, {0, 8, ease::in, ease::sine}};
        for (const auto& it : swings) {
            scr_lerpvar(this, &Instance::y, y, top + hangs_down + it.down, it.frames, it.curve, it.way);
            // Waits until the swing is over, since the next one starts from the y that this one
            // has reached.
            co_await frames(it.frames);
        }
    }
};

// --- Rerozi's sun -----------------------------------------------------------------------------------------------------------------------------

struct obj_rerozi_solar_system_orbit;

struct obj_solar_moon : Object<obj_solar_moon, obj_regularbullet> {
    // The orbit and its moon point at each other: the orbit moves the moon, and the moon asks the
    // orbit where it will be.
    Ref<obj_rerozi_solar_system_orbit> orbit;

    obj_solar_moon() {
        sprite = spr_zedovu_moon;
        grazepoints = 2;
        wall_destroy = false;
    }
    // The orbit sets its place in every frame, so speed and direction say nothing about its path.
    // will_hurt() gives the places instead.
    bool goes_straight_on() const override { return false; }
    std::vector<Box> will_hurt(int frames) const override;
};

// A growing ellipse, drawn with dashes. A moon moves along it.
struct obj_rerozi_solar_system_orbit : Object<obj_rerozi_solar_system_orbit, obj_bulletparent> {
    // 2.5 is listed twice, which makes it twice as likely as each of the others.
    double orbit_direction = chance::one_of({-2.0, -1.5, 1.5, 2.0, 2.5, 2.5});  // degrees per frame
    double orbit_angle = chance::whole(0, 360), orbit_face = chance::below(360), orbit_expansion = 5;
    double hratio = 1, vratio = 1, scaler = 0.02;
    Ref<obj_solar_moon> moon;

    // Stretches one axis and squeezes the other, each by its own draw between v / 2 and v. With v
    // = 0.3 the ratios may be 1.25 and 0.8. The swap then decides at random which axis is the long
    // one.
    void become_ellipse() {
        const double v = chance::below(0.4);
        const auto half = [v] { return v / 2 + chance::below(v / 2); };
        hratio = 1 + half();
        vratio = 1 - half();
        if (chance::whole(0, 1) == 1) std::swap(hratio, vratio);
    }
    void step() override {
        constexpr double furthest = 180;
        orbit_distance += orbit_expansion;
        // The growth slows down towards 1 pixel a frame but does not fall below it: 5, 4.7, 4.42
        // and so on. So the orbit is sure to pass `furthest` in the end.
        orbit_expansion = scr_approach(orbit_expansion, 1, 0.075 * (orbit_expansion - 1));
        orbit_angle += orbit_direction;
        width *= 0.98;
        // From here the orbit needs 16 frames to fall from 0.6 to below 0.05 and disappear. Its
        // moon stops hurting after 5 of them, when the opacity is below 0.3.
        if (orbit_distance > furthest) opacity *= 0.85;
        // Comes after the changes above, so that the moon gets this frame's place and opacity.
        if (moon) carry();
        if (opacity < 0.05) destroy();
    }
    void destroyed() override {
        // The moon cannot move without its orbit, so it goes with it.
        if (moon) moon->destroy();
    }
    void draw() override {
        const draw::Keep keep;
        draw::state().colour = colour::grey;
        draw::state().alpha = opacity;
        // 45 dashes of 4 degrees with gaps of 4 degrees between them. They start from orbit_angle,
        // so the pattern turns along with the moon.
        for (int at = 4; at <= 360; at += 8) {
            const draw::Point a = on(orbit_angle + at, orbit_distance), b = on(orbit_angle + at + 4, orbit_distance);
            // The sine takes half the angle, so there is one thick and one thin side, and the
            // thickness fits together after a full turn.
            draw::line(a.x, a.y, b.x, b.y, 1 + width * std::abs(std::sin((orbit_angle + at) * std::numbers::pi / 360)));
        }
    }

    // Where the moon will be after this many frames; 0 gives its present place. The growth is
    // taken as constant, although step() lets it slow down, so far predictions lie a little too
    // far out.
    draw::Point in(int frames) const { return on(orbit_angle + orbit_direction * frames, orbit_distance + orbit_expansion * frames); }

private:
    double orbit_distance = 0, opacity = 0.6, width = 2;

    void carry() {
        constexpr double largest_scale = 3, least_opacity = 0.3;
        const draw::Point here = in(0);
        moon->x = here.x, moon->y = here.y;
        if (moon->xscale < largest_scale) moon->xscale = moon->yscale = moon->xscale + scaler;
        // 0.6 is the opacity an orbit starts with, so the moon is opaque until the orbit begins to
        // fade.
        moon->alpha = std::min(1.0, opacity / 0.6);
        moon->active = opacity > least_opacity;
    }
    // A point of the ellipse: first along its own two axes, then turned by orbit_face. y grows
    // downwards, so with a face of 0 and equal ratios, 90 degrees at a distance of 100 lies 100
    // pixels above the centre.
    draw::Point on(double way, double far) const {
        const double along = far * hratio * cos_degrees(way), across = far * vratio * sin_degrees(way);
        return {x + along * cos_degrees(orbit_face) + across * sin_degrees(orbit_face), y - across * cos_degrees(orbit_face) + along * sin_degrees(orbit_face)};
    }
};

// Stands below the orbit because it needs the complete type. Without an orbit there is no place to
// predict, and the list is empty. The box uses the present scale: at 3 it reaches 24 pixels to
// each side.
std::vector<Instance::Box> obj_solar_moon::will_hurt(int frames) const {
    if (!orbit) return {};
    const draw::Point there = orbit->in(frames);
    const double half = 8 * xscale;
    return {Box::around(there.x, there.y, half)};
}

// The sun sends out orbits with moons. `timer` counts up to `pause` and starts each new wait,
// while `timer2` is the sun's age and is not set back.
struct obj_rerozi_solar_system : Object<obj_rerozi_solar_system, obj_weather_pendant> {
    obj_rerozi_solar_system() { sprite = spr_weather_sun_lamp; }

    void step() override {
        constexpr int quickens_until = 100, slows_from = 400;
        Parent::step();
        timer++;
        timer2++;
        // Only floats once the 64 frames of the descent are over, since until then come_down()
        // sets y.
        if (timer2 > 64) x += 0.15 * std::cos(timer2 * 0.1), y += 0.15 * std::sin(timer2 * 0.05);
        if (timer2 % 6 == 0)
            for (int& ray : rays) ray += chance::whole(0, 4);
        // Three times, at frames 30, 60 and 90, so `pause` drops from 32 to 29. After frame 400 it
        // grows again by 1 every ten frames.
        if (timer2 < quickens_until && timer2 % 30 == 0) pause--;
        if (timer2 > slows_from && timer2 % 10 == 0) pause++;
        if (timer < pause) return;
        launch();
        // A negative start lengthens the wait. At a pause of 29 a strong sun waits 19 to 29
        // frames, and with a weakness of 4 it waits 60 more.
        timer = chance::whole(0, 10) - 15 * weakness;
    }
    void draw() override {
        for (int i = 0; i < 6; i++) {
            const double way = 60 * i - 30 + turned();
            // The rays sit 34 pixels from the centre and are drawn before the sun, which covers
            // their inner ends.
            draw::sprite(spr_rerozi_sun2_ray, rays[i], x + x_towards(34, way), y + y_towards(34, way), {1.5, 0.8, way - 90, colour::white, alpha});
        }
        Parent::draw();
    }

private:
    int timer = -16, timer2 = 0, pause = 32, count = 0;
    std::array<int, 6> rays{};
    double turned() const { return timer2 * 0.5; }

    // Makes an orbit with a moon. Until the sun gets weak, often also a second orbit, whose moon is on the opposite side.
    void launch() {
        constexpr int twins_from = 80, no_twins_for = 9;
        const Ref<obj_rerozi_solar_system_orbit> first = orbit(nullptr);
        count++;
        // `count` already includes this launch. Once the sun is older than 80 frames, the even
        // launches get a twin, and from the tenth on every launch does, until the weakness reaches
        // 3.
        const bool alone = timer2 <= twins_from || weakness >= 3 || (count % 2 == 1 && count <= no_twins_for);
        if (!alone) orbit(&*first);
    }
    Ref<obj_rerozi_solar_system_orbit> orbit(const obj_rerozi_solar_system_orbit* twin) {
        const Ref<obj_rerozi_solar_system_orbit> it = make<obj_rerozi_solar_system_orbit>(x, y);
        // Greater depths lie further back: the orbit is behind its moon, and the moon is behind
        // the sun.
        it->depth = depth + 1;
        it->scaler -= 0.0015 * weakness;
        if (twin) {
            // The twin shares the shape, tilt and turning of the first orbit and starts half a
            // turn further on, so the moons stay opposite each other. It starts with a slower
            // growth of 4, so it remains the smaller of the two.
            it->orbit_angle = twin->orbit_angle + 180;
            it->orbit_face = twin->orbit_face;
            it->orbit_direction = twin->orbit_direction;
            it->hratio = twin->hratio;
            it->vratio = twin->vratio;
            it->orbit_expansion = 4;
        } else if (weakness < worn_out) {
            it->become_ellipse();
        }
        // A worn-out sun still sends out orbits, but plain circles without a moon, which cannot
        // hurt.
        if (weakness == worn_out) return it;
        it->moon = childbullet<obj_solar_moon>(x, y);
        // The orbit works without a moon as well; its step() and destroyed() both check for one.
        if (!it->moon) return it;
        it->moon->orbit = it;
        it->moon->depth = depth + 0.5;
        return it;
    }
};

// --- Dezoda's snow ------------------------------------------------------------------------------------------------------------------------------

// A drop that shoots up, slows down, and turns to the place where the soul was.
struct obj_dezoda_raindrop : Object<obj_dezoda_raindrop, obj_regularbullet> {
    double goal_x = 0, goal_y = 0;

    obj_dezoda_raindrop() {
        sprite = spr_dezoda_raindrop;
        frame_speed = 0;
        yscale = 1.5;
    }
    void step() override {
        constexpr int longest_wait = 48;
        Parent::step();
        if (y > gt_maxy() + 60) return splash();
        const double off = angle_difference(direction_to(x, y, goal_x, goal_y), direction);
        // Once set, `done` stays set, so the drop no longer steers and flies straight on. It is
        // set when the goal lies within 5 degrees, or after 48 frames, so that a drop cannot
        // circle for ever.
        done = done || std::abs(off) < 5 || ++timer > longest_wait;
        // While turning it slows down to 3, which takes 12 frames from a speed of 12. After that
        // it gains 0.4 a frame until it is back at 12.
        speed = done ? scr_approach(speed, 12, 0.4) : scr_approach(speed, 3, 0.75);
        // Turns by nine tenths of what is missing, at most 10 degrees a frame: 8 degrees off give
        // 7.2, and 90 give 10.
        if (!done) direction += std::clamp(off * 0.9, -10.0, 10.0);
        angle = direction + 90;
    }

private:
    int timer = 0;
    bool done = false;

    void splash() {
        const Ref<obj_marker> drops = scr_marker_ext(this, x, gt_maxy() + 70, spr_raindrop_splash, 2, 3, 0.5, 0, colour::white, depth, false, 16);
        scr_lerpvar(drops, &Instance::yscale, 3, 0, 16);
        sky::splash(x, gt_maxy() + 70, chance::whole(2, 4));
        destroy();
    }
};

struct obj_dezoda_snowring : Object<obj_dezoda_snowring, obj_weather_pendant> {
    obj_dezoda_snowring() { sprite = spr_weather_snow_ring; }

    void step() override {
        Parent::step();
        angle += 1;
        sway();
        if (weakness < worn_out) {
            constexpr int flakes_every = 16, drops_every = 48;
            // Negative starts lengthen the waits as the ring weakens: flakes come every 16 + 4 *
            // weakness frames and drops every 48 + 5 * weakness, so 28 and 63 at a weakness of 3.
            if (++timer >= flakes_every) shed_flakes(), timer = -4 * weakness;
            if (++ultratimer >= drops_every) shoot_drops(), ultratimer = -5 * weakness;
        }
        // Flakes are plain bullets without a type of their own, so the sprite tells them apart. A
        // raindrop that touches a flake melts it.
        for (obj_regularbullet& it : each<obj_regularbullet>())
            if (it.sprite == spr_dezoda_snowflake && (it.y > gt_maxy() + 70 || touching<obj_dezoda_raindrop>(it))) it.destroy();
    }

private:
    int timer = -16, ultratimer = -32;
    double gigatimer = -64, radius = 0, anchor = 0;

    // Swings around the box's centre. `gigatimer` starts at -64 to match the descent: the sideways
    // swing begins after -24, and the movement up and down waits for 0, because come_down() sets y
    // until then. Weakness slows the clock and narrows the swing, down to a radius of 0.
    void sway() {
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        const double before = gigatimer;
        gigatimer += 1 - 0.2 * weakness;
        if (gigatimer <= -24 || !box) return;
        radius = scr_approach(radius, 60 - 15 * weakness, 0.5);
        x = box->x + std::sin(gigatimer * 0.04) * radius;
        if (gigatimer < 0) return;
        // True in the one frame in which the clock passes 0, so the height reached by then becomes
        // the middle of the movement.
        if (before < 0) anchor = y;
        y = anchor + std::sin(gigatimer * 0.15) * radius * 0.1;
    }
    // Only throws flakes downwards.
    void shed_flakes() {
        const int flakes = 10 - 2 * weakness;
        const double spin = 2 * randomsign(), size = chance::between(0.8, 1.3), first = chance::below(360);
        for (int i = 0; i < flakes; i++) {
            // `first` may be near 0 and the random shift may be -4, so 360 is added before fmod to
            // keep the angle from being negative. Angles below 180 point upwards and are left out,
            // so about half of the flakes are thrown.
            const double way = std::fmod(first + 360.0 / flakes * i + chance::between(-4, 4) + 360, 360);
            if (way < 180) continue;
            const auto flake = scr_fire_bullet<obj_regularbullet>(x + x_towards(24, way), y + y_towards(24, way), way, 1.5 + chance::between(-0.5, 0.25),
                                                                  spr_dezoda_snowflake, false, this);
            if (!flake) return;
            flake->spinspeed = spin;
            flake->xscale = flake->yscale = size;
            flake->depth = depth + 1;
        }
    }
    void shoot_drops() {
        const Ref<obj_heart> soul = the<obj_heart>();
        // There are n + 1 drops: 4 at a weakness of 0 or 1, then 3, then 2. A worn-out ring does
        // not get here, so n is at least 1 and the division below is defined.
        const int n = weakness < 2 ? 3 : 4 - weakness;
        for (int k = 0; soul && k <= n; k++) {
            // Spreads the drops evenly from 37.5 to 142.5 degrees, all upwards. Four drops leave
            // at 37.5, 72.5, 107.5 and 142.5, each shifted by up to 5.
            const double way = 37.5 + 105.0 * k / n + chance::whole(-5, 5);
            const auto drop =
                scr_fire_bullet<obj_dezoda_raindrop>(x + x_towards(16, way), y + y_towards(16, way), way, k == 1 || k == 2 ? 12 : 10, {}, false, this);
            if (!drop) return;
            // Keeps the soul's place at the moment of the shot. The drop does not follow the soul
            // after that, so moving away helps.
            drop->goal_x = soul->centre_x(), drop->goal_y = soul->centre_y();
            scr_lerpvar(drop, &Instance::xscale, 0.5, 1, 8);
        }
    }
};

// --- The boasting ----------------------------------------------------------------------------------------------------------------------------------

namespace {

struct Boasting {
    Text first_line;
    int last_loss = 0;  // frame of the turn in which the pendant gets weaker for the last time
    double higher = 0;  // pixels
};

// Runs one boasting attack: begin() hangs up the pendant, frame() weakens it at fixed times, and
// play() lets the owner speak. The last two are only matched by their times, so a change to one
// calls for a look at the other.
template <class Pendant, class Boaster>
struct Boast : Pattern {
    explicit Boast(Boasting how) : how(how) {}
    Boasting how;
    Ref<obj_weather_pendant> pendant;
    int time = 0;

    void begin(obj_dbulletcontroller& it) override {
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        if (!box) return;
        box->maxxscale = box->maxyscale = 3;
        box->growcon = obj_growtangle::growing;
        const double top = box->y - 1.5 * 75;
        // A box of scale 3 reaches 112.5 pixels up from its centre. Half of that less 25 is 31.25,
        // so the pendant comes to rest 31.25 pixels above the centre, or `higher` pixels above
        // that.
        pendant = it.place<Pendant>(box->x, (top + box->y) / 2 + 25 - hangs_down - how.higher);
        if (!pendant) return;
        pendant->damage = pendant_damage;
        pendant->element = element::dark;
        pendant->depth = box->depth - 2;
    }
    void frame(obj_dbulletcontroller& /*it*/) override {
        // Four losses bring the weakness from 0 to exactly `worn_out`. `last_loss` must differ
        // from the three fixed times, or the pendant would stop at 3 and go on throwing.
        if ((time == 300 || time == 340 || time == 380 || time == how.last_loss) && pendant) pendant->weakness++;
        time++;
    }
    Sequence play(obj_dbulletcontroller& /*it*/) override {
        const struct {
            int pause;  // frames before it
            Mood mood;
            Text line;
            int heard = 60;  // frames
        } lines[] = {{15, Mood::gleeful, how.first_line, 85},
                     {60, Mood::gleeful, {"HA HA&HA!!!", "boast_2"}},
                     {30, Mood::gleeful, {"HA HA...&HA!!!", "boast_3"}},
                     {0, Mood::nervous, {"Ha....&ha...", "boast_4"}, 70},
                     {0, Mood::nervous, {"...&ha....", "boast_5"}, 80},
                     {0, Mood::sad, {"...", "boast_6"}, 140}};
        for (const auto& it : lines) {
            co_await frames(it.pause);
            // Looked up anew for each line, since the owner may be gone after the wait. Then the
            // line is left out, and the loop goes on to the next pause.
            const Ref<Boaster> who = the<Boaster>();
            if (!who) continue;
            WeatherTalk::say(who, it.mood, it.line);
            co_await frames(it.heard);
            WeatherTalk::be_silent();
            destroy_all<obj_writer>();
        }
    }
};
struct SunAttack : Boast<obj_rerozi_solar_system, obj_rerozi_enemy> {
    SunAttack() : Boast({{"SUN&ATTACK!! &HA HA&HA!!!", "boast_sun"}, 430}) {}
};
struct SnowAttack : Boast<obj_dezoda_snowring, obj_dezoda_enemy> {
    SnowAttack() : Boast({{"SNOW&ATTACK!!&HA HA&HA!!!", "boast_snow"}, 400, 10}) {}
};
const PatternOf<SunAttack> sun_attack(75);
const PatternOf<SnowAttack> snow_attack(76);

// Throws weather across the box, in groups of four: three upwards, of which the last one burns, and one downwards. In every ninth group all three burn.
struct Volleys : Pattern {
    // Starts at 0 to 6 and is raised before the first shot, so the first group has 1 to 7 and
    // cannot be the one in which all burn.
    int round = chance::whole(0, 6);
    double way = 90, pace = 10;

    // The mascots only look on, from the right.
    void begin(obj_dbulletcontroller& /*it*/) override {
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        if (!box) return;
        for (const auto& [mascot, aside] : {std::pair{spr_mascot_cloud, 181.0}, {spr_mascot_sun, 110.0}}) {
            const Ref<obj_bulletparent> it = make<obj_bulletparent>(box->x + aside, box->y);
            it->sprite = mascot;
            it->frame_speed = 0;
            it->xscale = -2, it->yscale = 2;
        }
    }
    void frame(obj_dbulletcontroller& it) override {
        const int t = static_cast<int>(it.btimer);
        constexpr int first_at = 10, second_at = 13, last_at = 17;
        // `t` keeps its old value, so nothing is thrown in this frame; the count only starts
        // afresh.
        if (t > last_at) it.btimer = 0;
        // Drawn once for each group, so its shots share one aim and pace and follow each other on
        // the same arc.
        if (t == first_at) way = 96 + chance::below(19), pace = 10 + chance::below(3), round = (round + 1) % 9;
        if (t != first_at && t != second_at && t != last_at) return;
        throw_one(it, way, 270, t == last_at || round == 8);
        if (t != last_at) return;
        // Aims 147 degrees further on, between 243 and 262, which is downwards, and gravity pulls
        // this one up.
        throw_one(it, way + 147, 90, false);
        it.btimer = 0;
        it.made++;
    }
    void throw_one(obj_dbulletcontroller& it, double aim, double falls, bool burns) const {
        constexpr Sprite looks[] = {spr_ch3_bullet_sun, spr_ch3_bullet_raindrop, spr_ch3_bullet_ice, spr_ch3_bullet_moon, spr_ch3_bullet_sun};
        const auto shot = it.launch<obj_regularbullet_dezoda>(it.x + 46, it.y + 34, aim, pace,
                                                              burns ? spr_rerozi_fire : looks[std::clamp(static_cast<int>(it.special), 0, 4)]);
        if (!shot) return;
        shot->gravity = 0.5;
        shot->gravity_direction = falls;
        shot->grazepoints = 7;
        if (!burns) return;
        shot->colour = colour::red;
        shot->xscale = shot->yscale = 2;
    }
};
const PatternOf<Volleys> volleys(72.1);

}  // namespace
