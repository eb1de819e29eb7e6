// The last test: the umbrella has to keep a ball in the air twenty times, and the next time thirty times. The turn lasts until then, but
// no longer than 40 seconds.
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "enemies/weather/rematch/rematch.hpp"
#include "pictures/cast.hpp"
#include "pictures/props.hpp"

namespace {
constexpr int easy_bounces = 20, hard_bounces = 30;
constexpr double mercy_for_both = 5;
constexpr double longest_game = 40, ends_after = 15;  // seconds; frames after the last bounce
}  // namespace

struct obj_dezoda_rematch_ball : Object<obj_dezoda_rematch_ball, obj_dezoda_bouncingbullet> {
    void create() override {
        Parent::create();
        if (count<obj_dezoda_bouncingbullet>() % 2 == 0) sprite = spr_ball_rerozi;
    }
    void step() override {
        Parent::step();
        const bool is_first = the<obj_dezoda_rematch_ball>() == Ref<>(this);
        if (is_first && exists<obj_dezoda_rerozi_rematch_controller>() && bounce_count > 0 && ++age < longest_game * world::frames_per_second)
            scr_turntimer(ends_after);
    }
    void has_stayed_up() override {
        if (!exists<obj_dezoda_rerozi_rematch_controller>()) return;
        for (obj_weather_partner& it : each<obj_weather_partner>()) it.add_mercy(mercy_for_both);
        end_turn(ends_after);
    }

private:
    int age = 0;
};

struct BouncingBall : Pattern {
    void begin(obj_dbulletcontroller& it) override {
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        if (!box) return;
        const auto ball = it.place<obj_dezoda_rematch_ball>(box->x + 20, cameray() + 40);
        if (!ball) return;
        ball->difficulty = it.difficulty == 0 ? 2 : it.difficulty;
        ball->bounce_count = it.difficulty == 0 ? easy_bounces : hard_bounces;
        ball->colour = colour::yellow;
        for (obj_dezoda_umbrella& over : each<obj_dezoda_umbrella>()) over.sprite = spr_ch3_dezoda_umbrella;
    }
};
static const PatternOf<BouncingBall> bouncing_ball(141);
