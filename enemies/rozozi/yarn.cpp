// Balls of yarn, thrown in high arcs. Every third one comes down where the soul is. Where they fly through the box they knit a picture.
#include "core/view.hpp"
#include "enemies/rozozi/rozozi.hpp"

#include "battle/bullets/patterns.hpp"
#include "battle/controller.hpp"
#include "battle/heroes/heroes.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "gfx/shake.hpp"
#include "party/elements.hpp"
#include "party/party.hpp"
#include "pictures/battle_heroes.hpp"
#include "pictures/suits.hpp"
#include "sounds/rozozi.hpp"

namespace {
constexpr int grows_for = 10, first_at = 8;                 // frames
constexpr int frames_between_balls = 10, frames_fewer = 6;  // frames_fewer: from the second attack on
constexpr double fall_gravity = 0.6, aim_gravity = 0.5;     // gravity, and the gravity that a throw is aimed for: it falls a little short
constexpr double full_damage = 50, most_to_duzazi = 40;
}  // namespace

// A ball that grows in the thrower's hands before it flies.
struct obj_rozozi_yarnball : Object<obj_rozozi_yarnball, obj_regularbullet> {
    double launch_way = 90, launch_speed = 8;

    obj_rozozi_yarnball() {
        sprite = spr_yarnbullet;
        xscale = yscale = 0;
        active = false;
        frame_speed = 0.3;
        spinspeed = 12;
        element = element::cat;
        grazepoints = 7;
    }
    void step() override {
        const double top = y;
        y = std::max(y, cameray());  // so that it isn't destroyed when it flies above the view
        Parent::step();
        y = top;
        if (timer++ >= grows_for) return;
        xscale = yscale = timer / static_cast<double>(grows_for);
        if (timer < grows_for) return;
        active = true;
        direction = launch_way;
        speed = launch_speed;
        gravity = fall_gravity;
    }

    // Duzazi takes the first hits for the others. The second one wraps him up.
    void hits() override {
        const Ref<obj_rozozi_ch3_enemy> he = the<obj_rozozi_ch3_enemy>();
        const int duzazi = slot_of(who::duzazi);
        const bool he_stands = duzazi >= 0 && stands(duzazi);
        const bool wraps = he && he_stands && he->yarns_left > 0;
        damage = wraps ? std::min(most_to_duzazi, std::floor(global::hp[who::duzazi] / 2)) : full_damage;
        target = wraps ? duzazi : chance::whole(0, 1);
        if (damage > 0) scr_damage({damage, target, element});
        if (!he_stands) return scr_battle_sprite_reset("duzazi");  // Duzazi has fallen: the ball isn't caught and flies on
        destroy();
        snd_play(snd_yarn);
        if (!wraps || --he->yarns_left > 0) return;
        scr_battle_sprite_set("duzazi", spr_duzazib_yarn_1, 0, true);
        snd_play_x(snd_yarn, 0.67, 0.5);
        scr_shakescreen();
        he->yarned = true;
        the<obj_battlecontroller>()->noreturn = true;
    }

private:
    int timer = 0;
};

// --- The picture ---------------------------------------------------------------------------------------------------------------------------

// One stitch of the picture. It is visible once a ball has touched it, in this attack and in all later ones.
struct obj_rozozi_yarn_picture_tile : Object<obj_rozozi_yarn_picture_tile> {
    bool knitted = false;
    FIELDS(knitted)

    obj_rozozi_yarn_picture_tile() { sprite = spr_rozozi_yarn_tile; }
    void knit(obj_rozozi_yarnball&) { knitted = true; }
    static void collisions(Touch<obj_rozozi_yarn_picture_tile>& when) { when.touches<&obj_rozozi_yarn_picture_tile::knit>(); }
    void draw() override {
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        if (knitted && box && box->growcon == obj_growtangle::open && obj_dbulletcontroller::running_pattern(obj_rozozi_ch3_enemy::yarn)) draw_self();
    }
};

struct obj_rozozi_yarn_picture_controller : Object<obj_rozozi_yarn_picture_controller> {
    void create() override {
        static constexpr std::string_view picture[] = {"..xxx...xxxx....", "..xx.....xxx....", ".xxx.......xx...", ".xxx.x...x.xxx..",
                                                       ".xx.x.x.x.x.xx..", ".x.xx.....xx.x..", "xxx.........xxx.", "xxx.........xxx.",
                                                       "xxx..x...x..xxx.", "xxx..xxx.x..xxx.", "xxxx..xx...xxxxx", "x.xxx..x..xxx.xx",
                                                       ".xxxxx...xxxxx.x", ".xxx..x.x..xxx..", "xx.....x.....xx.", "x....x...x....x."};
        constexpr double stitch = 9, to_corner = 70;  // pixels
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        if (!box) return;
        for (int row = 0; row < 16; row++)
            for (int column = 0; column < 16; column++) {
                if (picture[row][column] != 'x') continue;
                const Ref<> tile = make<obj_rozozi_yarn_picture_tile>(box->x - to_corner + stitch * column, box->y - to_corner + stitch * row);
                tile->depth = box->depth - 1;
                if (column == 15) tile->xscale = 0.9;  // the last stitches must end inside the box's rim
                if (row == 15) tile->yscale = 0.9;
            }
    }
    void draw() override {}
    void clean_up() override { destroy_all<obj_rozozi_yarn_picture_tile>(); }
};

// --- The attack --------------------------------------------------------------------------------------------------------------------------------

// Three balls of yarn that rotate at the thrower's hand.
struct obj_yarn_rotating : Object<obj_yarn_rotating, obj_bulletparent> {
    obj_yarn_rotating() { sprite = spr_yarnbullet; }
    void draw() override {
        constexpr double from_middle = 16;
        angle += 4;
        for (const int way : {0, 120, 240})
            draw::sprite(sprite, 0, x + x_towards(from_middle, angle + way), y + y_towards(from_middle, angle + way), {1, 1, angle});
    }
};

namespace {

// Returns the direction of a throw to the upper left that comes down `far` pixels away; out of reach: 135 degrees.
double high_arc(double speed, double far) {
    const double needed = aim_gravity * far / (speed * speed);
    return std::abs(needed) > 1 ? 135 : 90 + std::asin(needed) * 90 / std::numbers::pi;
}

struct YarnBalls : Pattern {
    void begin(obj_dbulletcontroller& it) override {
        const Ref<obj_rozozi_ch3_enemy> he = the<obj_rozozi_ch3_enemy>();
        if (he && he->yarn_turns > 1) wait -= frames_fewer / it.ratio;
    }
    void frame(obj_dbulletcontroller& it) override {
        if (it.creatorid) it.y = it.creatorid->y;
        if (++time < first_at) return;
        if (!held_yarn && it.creatorid) held_yarn = make<obj_yarn_rotating>();
        if (held_yarn) setxy(held_yarn, it.x + 12, it.y + 62);  // at the thrower's hand
        const Ref<obj_heart> soul = the<obj_heart>();
        if (!soul || !it.every(wait)) return;
        const bool aimed = it.made++ % 3 == 2;
        const double far = aimed ? it.x - soul->x + 4 : chance::below(250) + it.x - it.maxx;
        const Ref<obj_rozozi_yarnball> ball = it.place<obj_rozozi_yarnball>(it.x + 46, it.y + 34);
        if (!ball) return;
        ball->element = element::cat;
        ball->launch_speed = std::max(4.0, scr_remapvalue(40, 200, it.y - cameray(), 8, 16));
        ball->launch_way = high_arc(ball->launch_speed, far);
    }

private:
    int time = 0;  // frames of the attack
    double wait = frames_between_balls;
    Ref<> held_yarn;
};
const PatternOf<YarnBalls> yarn_balls(72);

}  // namespace
