// A pawn of the forest. Its red eye circles in the socket, and an arm of diamonds rotates with the eye.
#include "core/depth.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "overworld/bullets.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/cast.hpp"
#include "pictures/forest.hpp"
#include "pictures/suits.hpp"

struct obj_darkdadere_ow : Object<obj_darkdadere_ow> {
    double rot = 0, rotspeed = 4;       // degrees; degrees per frame
    int bmax = 8;                       // diamonds in its arm
    double xrange = 300, yrange = 240;  // pixels; it is dangerous within this distance
    FIELDS(rot, rotspeed, bmax, xrange, yrange)

    obj_darkdadere_ow() {
        sprite = spr_dark_dadere;
        frame_speed = 0;
    }
    void create() override {
        scr_darksize(this);
        scr_depth(this);
        if (!exists<obj_battlealphaer>()) make<obj_battlealphaer>();
    }

    void step() override {
        if (arm.empty()) grow_arm();
        if (reach < longest_reach && ++reach == longest_reach) frame_speed = 0.1;
        rot += rotspeed;
        siner += rotspeed < 0 ? -1 : 1;
        swing();
        const Ref<obj_mainchara> player = the<obj_mainchara>();
        if (player && the<obj_darkdadere_ow>() == Ref<obj_darkdadere_ow>(this)) player->battlemode = anybody_near(*player);
    }

    void draw() override {
        draw_self();
        draw::sprite(spr_dadere_eye_white, 0, eye_x() + x_towards(reach, rot), eye_y() + y_towards(reach, rot), {2, 2, 0, colour::red});
    }

private:
    static constexpr int longest_reach = 11;
    int reach = 0;  // pixels between the eye and the centre of its socket; the diamonds are further out
    int siner = 0;
    std::vector<Ref<obj_overworldbulletparent>> arm;

    double eye_x() const { return x + 30; }
    double eye_y() const { return y + 30; }

    void grow_arm() {
        for (int i = 0; i < bmax; i++) {
            const Ref<obj_overworldbulletparent> diamond = arm.emplace_back(make<obj_overworldbulletparent>(x, y));
            diamond->sprite = spr_diamondbullet;
            diamond->xscale = 0.7;
            diamond->damage = 16;
            diamond->depth = layer::standing_at(world::room_height());  // in front of all figures, but behind a battle
            diamond->destroyoffscreen = false;
        }
    }
    void swing() {
        const double bent = std::sin(siner / 10.0);
        int i = 0;
        for (const Ref<obj_overworldbulletparent>& diamond : arm) {
            const double way = rot - 2 * i * bent, far = reach * (2.0 + 2 * i);
            setxy(diamond, eye_x() + x_towards(far, way), eye_y() + y_towards(far, way));
            diamond->angle = rot - 4 * i * bent;
            diamond->alpha = reach < longest_reach ? reach / 10.0 : 0.8 + 0.2 * std::sin((4 * i + siner) / 5.0);
            i++;
        }
    }
    static bool anybody_near(const Instance& player) {
        for (const obj_darkdadere_ow& it : each<obj_darkdadere_ow>())
            if (std::abs(player.x - it.x) < it.xrange && std::abs(player.y - it.y) < it.yrange) return true;
        return false;
    }
};
