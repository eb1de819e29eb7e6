// Four swords circle the box's centre, sometimes outside of the box and sometimes close to the centre.
#include "enemies/deveda/attacks/stand_in.hpp"
#include "pictures/cast.hpp"

namespace {
constexpr int swords = 4;
constexpr double hurts_by = 62;                                  // less than the tracking swords that come with them
constexpr double ring = 70, breathes_by = 65, breathes_in = 24;  // pixels; frames per radian
constexpr int begins_at = 38;                                    // frames of the wave, so that the swords begin outside
constexpr double slowest_turn = 4;                               // degrees per frame; up to twice as fast near the centre
}  // namespace

struct obj_sword_vortex : Object<obj_sword_vortex, obj_collidebullet> {
    double dir = 0;  // degrees around the centre
    FIELDS(dir)

    obj_sword_vortex() {
        sprite = spr_hollowknave_sword_ol;
        frame_speed = 0;
        xscale = yscale = 0.4;
        active = destroyonhit = wall_destroy = false;
        alpha = 0;
    }
    void step() override {
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        if (!box) return destroy();
        timer++;
        alpha = std::min(1.0, alpha + 0.1);
        active = alpha >= 1;
        if (timer % 4 == 0) grazed = 0;
        const Place now = after(1);
        x = now.x, y = now.y;
        dir = now.dir;
        angle = dir - 90;
    }
    bool goes_straight_on() const override { return false; }
    std::vector<Box> will_hurt(int frames) const override {
        const Place then = after(frames);
        std::vector<Box> blade;
        constexpr double half_width = 4;
        for (const double at : {-15.0, -8.0, 0.0, 8.0, 15.0})
            blade.push_back(Box::around(then.x + x_towards(at, then.dir - 90), then.y + y_towards(at, then.dir - 90), half_width));
        return blade;
    }

private:
    struct Place {
        double x, y, dir;
    };
    Place after(int frames) const {
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        Place place{x, y, dir};
        for (int i = 1; i <= frames; i++) {
            const double len = ring + breathes_by * std::sin((begins_at + timer + i) / breathes_in);
            place.dir -= slowest_turn * std::lerp(2, 1, len / 120);
            place.x = box->x + x_towards(len, place.dir);
            place.y = box->y + y_towards(len, place.dir);
        }
        return place;
    }
    int timer = 0;
};

struct Vortex : Pattern {
    void begin(obj_dbulletcontroller& it) override {
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        for (int i = 0; i < swords; i++) {
            const Ref<obj_sword_vortex> sword = it.place<obj_sword_vortex>(box->x, box->y);
            if (!sword) return;
            sword->dir = 360.0 * i / swords;
            sword->depth = box->depth - 2;
            sword->grazepoints = 2;
            sword->damage = hurts_by;
            sword->element = element::dark;
        }
    }
};
static const PatternOf<Vortex> vortex(154);
