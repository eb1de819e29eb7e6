// His sun on a string, and her ring of snow: one great thing in a large box. Both boast of it too early.
#include "battle/balloons.hpp"
#include "core/directions.hpp"
#include "core/numbers.hpp"
#include "core/timed.hpp"
#include "enemies/weather/mascots.hpp"
#include "enemies/weather/weather.hpp"
#include "pictures/weather.hpp"
#include "text/messages.hpp"
#include "text/writer.hpp"

namespace {
constexpr double costs = 55, hangs_down = 200;
constexpr int strongest = 4, dark = 5;  // element
}  // namespace

// Comes down on its string.
struct obj_weather_pendant : Object<obj_weather_pendant, obj_regularbullet> {
    int intensity = 0, timer = 0;
    FIELDS(intensity, timer)

    obj_weather_pendant() {
        xscale = yscale = 3;
        destroyonhit = wall_destroy = false;
        grazepoints = 3;
    }
    void create() override {
        Parent::create();
        if (!gone()) scr_lerpvar(this, &Instance::y, y, y + hangs_down, 64, ease::back);
    }
    void step() override {
        timer++;
        if (timer % 6 == 0) grazed = 0;
        shine();
    }
    void draw() override {
        const draw::Keep keep;
        draw::state().colour = colour::grey;
        draw::line(x, cameray(), x, y, 2);
        draw_self();
    }
    virtual void shine() {}
};

// A moon on an ellipse that grows. Its way is drawn, dash by dash.
struct obj_rerozi_solar_system_orbit : Object<obj_rerozi_solar_system_orbit, obj_regularbullet> {
    double middle_x = 0, middle_y = 0, place = chance::below(360), turns = chance::one_of({-2.0, -1.5, 1.5, 2.0, 2.5}), grows = 0.02;

    obj_rerozi_solar_system_orbit() {
        sprite = spr_ch3_bullet_moon;
        destroyonhit = wall_destroy = false;
        grazepoints = 2;
        xscale = yscale = 0.5;
    }
    bool goes_straight_on() const override { return false; }
    std::vector<Box> will_hurt(int frames) const override {
        const draw::Point there = on(place + turns * frames, far + widens * frames);
        const double half = 6 * xscale;
        return {{there.x - half, there.y - half, there.x + half, there.y + half}};
    }
    void step() override {
        constexpr double furthest = 180;
        far += widens;
        widens += 0.075 * (1 - widens);
        place += turns;
        xscale = yscale = std::min(2.0, xscale + grows);
        const draw::Point here = on(place, far);
        x = here.x, y = here.y;
        if (far <= furthest) return;
        alpha *= 0.85;
        active = false;
        if (alpha < 0.05) destroy();
    }
    void draw() override {
        const draw::Keep keep;
        draw::state().colour = colour::grey;
        draw::state().alpha = 0.5 * alpha;
        for (int dash = 0; dash < 360; dash += 8) {
            const draw::Point a = on(dash, far), b = on(dash + 4, far);
            draw::line(a.x, a.y, b.x, b.y);
        }
        draw_self();
    }

private:
    double far = 0, widens = 5, face = chance::below(360), wide = chance::between(0.8, 1.2);
    draw::Point on(double way, double radius) const {
        const double along = radius * wide * cos_degrees(way), across = radius * (2 - wide) * sin_degrees(way);
        return {middle_x + along * cos_degrees(face) + across * sin_degrees(face), middle_y - along * sin_degrees(face) + across * cos_degrees(face)};
    }
};

struct obj_rerozi_solar_system : Object<obj_rerozi_solar_system, obj_weather_pendant> {
    obj_rerozi_solar_system() { sprite = spr_ch3_bullet_sun; }
    void shine() override {
        constexpr int first = 47, every = 32;
        angle += timer % 6 == 0 ? 45 : 0;
        if (timer < first || (timer - first) % (every + 8 * intensity) != 0 || intensity == strongest) return;
        for (int twin = 0; twin < (timer > 80 && intensity < 3 && chance::whole(0, 1) == 1 ? 2 : 1); twin++) {
            const auto moon = childbullet<obj_rerozi_solar_system_orbit>(x, y);
            if (!moon) return;
            moon->middle_x = x, moon->middle_y = y;
            moon->grazepoints = 2;
            moon->grows = 0.02 - 0.0015 * intensity;
        }
    }
};

// Shoots up, and curls over to where the soul was.
struct obj_dezoda_raindrop : Object<obj_dezoda_raindrop, obj_regularbullet> {
    double goal_x = 0, goal_y = 0;
    obj_dezoda_raindrop() { sprite = spr_ch3_bullet_raindrop; }
    void step() override {
        constexpr int gives_up = 48;
        Parent::step();
        const double off = angle_difference(direction_to(x, y, goal_x, goal_y), direction);
        dives = dives || std::abs(off) < 5 || ++timer > gives_up;
        speed = dives ? scr_approach(speed, 12, 0.4) : scr_approach(speed, 3, 0.75);
        if (!dives) direction += std::clamp(off * 0.9, -10.0, 10.0);
        angle = direction + 90;
        if (y > gt_maxy() + 60) destroy();
    }

private:
    int timer = 0;
    bool dives = false;
};

struct obj_dezoda_snowring : Object<obj_dezoda_snowring, obj_weather_pendant> {
    obj_dezoda_snowring() { sprite = spr_snowflake; }
    void shine() override {
        constexpr int flakes_every = 32, drops_every = 80;
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        const Ref<obj_heart> soul = the<obj_heart>();
        if (!box || !soul) return;
        angle += 2;
        if (timer > 40) x = box->x + (60 - 15 * intensity) * std::sin((timer - 40) * 0.04);
        if (intensity == strongest) return;
        if (timer % (flakes_every + 4 * intensity) == 0) {
            const int flakes = 10 - 2 * intensity;
            for (double way = 180 + chance::below(30); way < 360; way += 360.0 / flakes)  // only what falls
                if (const auto flake = scr_fire_bullet<obj_regularbullet>(x + x_towards(24, way), y + y_towards(24, way), way, chance::between(1, 1.75),
                                                                          spr_snowflake, false, this))
                    flake->spinspeed = 2;
        }
        if (timer % drops_every != 0) return;
        const int drops = intensity < 2 ? 4 : 5 - intensity;
        for (int i = 0; i < drops; i++) {
            const double way = 37.5 + 105.0 * i / std::max(1, drops - 1);
            if (const auto drop = scr_fire_bullet<obj_dezoda_raindrop>(x, y, way, 10, {}, false, this))
                drop->goal_x = soul->centre_x(), drop->goal_y = soul->centre_y();
        }
    }
};

namespace {

template <class Pendant, class Boaster>
struct Boast : Pattern {
    explicit Boast(Text attack) : attack(attack) {}
    Text attack;
    Ref<obj_weather_pendant> pendant;

    void begin(obj_dbulletcontroller& it) override {
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        if (!box) return;
        box->maxxscale = box->maxyscale = 3;
        box->growcon = obj_growtangle::growing;
        const double top = box->y - 1.5 * 75;
        pendant = it.place<Pendant>(box->x, (top + box->y) / 2 + 25 - hangs_down);
        if (!pendant) return;
        pendant->damage = costs;
        pendant->element = dark;
        pendant->depth = box->depth - 2;
    }
    Sequence play(obj_dbulletcontroller& /*it*/) override {
        const struct {
            int pause;  // frames before it
            Text line;
        } lines[] = {{15, attack},
                     {145, {"HA HA&HA!!!", "boast_2"}},
                     {90, {"HA HA...&HA!!!", "boast_3"}},
                     {60, {"Ha....&ha...", "boast_4"}},
                     {70, {"...&ha....", "boast_5"}},
                     {80, {"...", "boast_6"}}};
        for (const auto& [pause, line] : lines) {
            co_await frames(pause);
            if (pause == 60 || pause == 70 || pause == 80) fade();
            destroy_all<obj_writer>();
            const Ref<Boaster> who = the<Boaster>();
            if (!who) continue;
            global::typer = speech::enemy;
            msgset(0, line());
            scr_enemyblcon(who->mouth().x, who->mouth().y, balloon::to_text);
        }
        co_await frames(60);
        fade();
    }
    void fade() {
        if (pendant) pendant->intensity = std::min(strongest, pendant->intensity + 1);
    }
};
struct SunAttack : Boast<obj_rerozi_solar_system, obj_rerozi_enemy> {
    SunAttack() : Boast({"SUN&ATTACK!! &HA HA&HA!!!", "boast_sun"}) {}
};
struct SnowAttack : Boast<obj_dezoda_snowring, obj_dezoda_enemy> {
    SnowAttack() : Boast({"SNOW&ATTACK!!&HA HA&HA!!!", "boast_snow"}) {}
};
const PatternOf<SunAttack> sun_attack(75);
const PatternOf<SnowAttack> snow_attack(76);

// Somebody small throws weather across the box, in threes; the last one burns.
struct Volleys : Pattern {
    int round = chance::whole(0, 6);
    double way = 90, pace = 10;

    void frame(obj_dbulletcontroller& it) override {
        const int t = static_cast<int>(it.btimer);
        constexpr int first = 10, second = 13, last = 17;
        if (t > last) it.btimer = 0;
        if (t == first) way = 96 + chance::below(19), pace = 10 + chance::below(3), round = (round + 1) % 9;
        if (t != first && t != second && t != last) return;
        throw_one(it, way, 270, t == last || round == 8);
        if (t != last) return;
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
        if (burns) shot->colour = colour::red;
    }
};
const PatternOf<Volleys> volleys(72.1);

}  // namespace
