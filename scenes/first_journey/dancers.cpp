// Scissors that dance through the forest in long rows. Walls that only they know turn them.
#include "core/instances.hpp"
#include "core/sequence.hpp"
#include "core/sounds.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/bullets.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/forest.hpp"
#include "pictures/props.hpp"
#include "sounds/forest.hpp"

struct obj_solidenemy;
struct obj_solidenemy_2;

struct obj_scissordancer : Object<obj_scissordancer, obj_interactable> {
    int dancetimer = 0;
    FIELDS(dancetimer)

    obj_scissordancer() { sprite = spr_scissordancer; }
    void create() override {
        scr_darksize(this);
        dancetimer = -2 * type_of<obj_scissordancer>().living;  // neighbours aren't in step
        blades = make<obj_overworldbulletparent>(x, y);
        blades->sprite = spr_scissordancer_precise;
        blades->xscale = blades->yscale = 2;
        blades->frame_speed = 0;
        blades->visible = false;
        blades->damage = 15;
        blades->destroyoffscreen = false;
    }

    void step() override {
        dance();
        if (touching<obj_solidenemy>(*this)) turn(-90);
        else if (touching<obj_solidenemy_2>(*this)) turn(90);
        setxy(blades, x + hspeed, y + vspeed);
        scr_depth_alt(this);
        snips.step();
    }
    void addressed() override {
        myinteract = 0;
        if (snips.over()) snips = snip();
    }

private:
    Ref<obj_overworldbulletparent> blades;  // what hurts
    Sequence snips;

    void dance() {
        constexpr int opens[] = {30, 75}, closes[] = {112, 157}, again = 166;  // frames
        constexpr double pace = 0.25;
        if (++dancetimer >= again) dancetimer = 0;
        frame_speed = dancetimer >= opens[0] && dancetimer <= opens[1] ? pace : dancetimer >= closes[0] && dancetimer <= closes[1] ? -pace : 0;
    }
    void turn(double degrees) {
        x -= hspeed;
        y -= vspeed;
        direction += degrees;
    }
    Sequence snip() {
        for (int i = 0; i < 5; i++) {
            snd_play_pitch(snd_snip, chance::between(0.5, 1.2));
            co_await frames(3);
        }
        co_await frames(12);
    }
};

// Sends them off, and knows where they are dangerous.
struct obj_dancer_gen : Object<obj_dancer_gen> {
    void create() override {
        if (!exists<obj_battlealphaer>()) make<obj_battlealphaer>();
        constexpr double right = 0, up = 90, left = 180, down = 270, pace = 5;
        static constexpr struct {
            int dancers;
            double x, y, next_x, next_y, way;
        } rows[] = {{5, 320, 160, 0, 80, up}, {4, 520, 450, 80, 0, left}, {2, 500, 170, 0, -80, down}, {4, 960, 440, 0, -80, down}, {4, 960, 40, 0, -80, down},
                    {1, 280, 830, 0, 0, up},  {1, 580, 820, 0, 0, right}, {1, 590, 1050, 0, 0, down},  {1, 290, 1060, 0, 0, left}};
        for (const auto& row : rows)
            for (int i = 0; i < row.dancers; i++) {
                const Ref<obj_scissordancer> it = make<obj_scissordancer>(row.x + i * row.next_x, row.y + i * row.next_y);
                it->speed = pace;
                it->direction = row.way;
            }
    }
    void step() override {
        static constexpr Box floors[] = {{120, 100, 760, 580}, {880, 360, 1360, 880}, {200, 720, 760, 1360}};
        const Ref<obj_mainchara> player = the<obj_mainchara>();
        if (!player) return;
        player->battlemode = std::ranges::any_of(floors, [&](const Box& it) {  // who stands on the edge only watches
            return player->x > it.left && player->x < it.right && player->y > it.top && player->y < it.bottom;
        });
    }
};
