// The glass ball around a hero in battle. It rocks when the hero ACTs: Duzazi's backwards, Daroz's forwards, Rova's not at all.
#include "enemies/darud/encore/capsule.hpp"

#include "battle/bullets/soul.hpp"
#include "battle/numbers.hpp"
#include "battle/state.hpp"
#include "core/view.hpp"
#include "party/party.hpp"
#include "pictures/battle_heroes.hpp"
#include "pictures/encore.hpp"
#include "pictures/studio.hpp"
#include "show/stage/capsule.hpp"

namespace {

enum Picture { upper_half = 1, back_of_lower, front_of_lower };
constexpr double closed_angle = -100;  // degrees

struct Manner {
    Sprite aiming_pose;                                          // while the party shoots
    double size, aside = 0;                                      // the ball's scale, and its offset from the hero's centre
    double rocks_by = 0, sinks_by = 0, tilts_to = closed_angle;  // during an ACT
    double recoil = -20;
    draw::Point rolls_by{};  // the hero's offset after it has fallen
};
const Manner manners[] = {
    {.aiming_pose = spr_rovab_aim, .size = 1.55, .rolls_by = {0, -8}},
    {.aiming_pose = spr_darozb_aim, .size = 2.02, .aside = -3, .rocks_by = 16, .tilts_to = -110, .recoil = -30},
    {.aiming_pose = spr_duzazib_aim, .size = 1.55, .rocks_by = -14, .sinks_by = -10, .tilts_to = -120, .rolls_by = {18, -16}},
};
const Manner& manner_of(const obj_heroparent& hero) { return manners[std::clamp<int>(hero.character, who::rova, who::duzazi) - 1]; }

// Gives Daroz the poses in which she touches the glass.
void set_ball_poses(HeroLook& look) {
    if (look.idle == spr_darozb_idle) look.idle = spr_darozb_idle_ball;
    if (look.defeat == spr_darozb_defeat) look.defeat = spr_darozb_defeat_ball;
}

}  // namespace

struct obj_darud_board4_gacha : Object<obj_darud_board4_gacha, obj_ball_halves> {
    Ref<obj_heroparent> actor_target;
    double xx = 0, yy = 0;  // offset of both halves during an ACT
    FIELDS(xx, yy)

    void step() override {
        if (!actor_target) return destroy();
        keep_glass_clear();
        const bool aims = actor_target->alpha <= 0;  // the hero itself is hidden, and draw() shows its aiming pose in front of all figures
        depth = aims ? 15 : actor_target->depth - 1;
        const Manner& his = manner_of(*actor_target);
        const draw::Point lies = stands(actor_target->myself) ? draw::Point{} : his.rolls_by;
        actor_target->x += lies.x - rolled.x, actor_target->y += lies.y - rolled.y;
        rolled = lies;
        if (closes_for > 0) {
            if (--closes_for == 0) set_ball_poses(actor_target->hero_look);
            return;
        }
        const bool acts = actor_target->sprite == actor_target->hero_look.act && !same(his.rocks_by, 0);
        const auto go = [](double& value, double goal, double share) { value += (goal - value) * share; };
        go(xx, acts ? his.rocks_by : 0, 0.2);
        go(yy, acts ? his.sinks_by : 0, 0.2);
        go(ball_angle, acts ? his.tilts_to : closed_angle, acts ? 0.2 : 0.3);
    }

    void draw() override {
        if (!actor_target) return;
        const obj_heroparent& hero = *actor_target;
        const Manner& his = manner_of(hero);
        const bool aims = hero.alpha <= 0, reels = hero.hurt && stands(hero.myself);
        const double recoil = reels ? his.recoil + 10 * std::min(hero.hurttimer / 2.0, 2.0) : 0;
        const auto half = [&](Picture picture, double x, double y) {
            draw::sprite(spr_dw_tv_gachaball_transparent, picture, x + xx + recoil, y + yy + 4, {his.size, his.size, ball_angle, colour::white, ball_alpha});
        };
        half(back_of_lower, ball_bottom_pos_x, ball_bottom_pos_y);
        if (aims) draw::sprite(his.aiming_pose, 0, hero.x, hero.y, {2, 2});
        else
            draw::sprite(reels ? hero.hero_look.hurt : hero.sprite, reels ? hero.hurttimer / 2.0 : hero.frame, hero.x + recoil, hero.y, {2, 2, 0, hero.colour});
        half(front_of_lower, ball_bottom_pos_x, ball_bottom_pos_y);
        half(upper_half, ball_top_pos_x, ball_top_pos_y);
    }

private:
    int closes_for = frames_to_close;
    draw::Point rolled;  // the part of rolls_by that has been applied to the hero's position

    // Moves new damage numbers and words beside the hero's ball. While the soul's box is open, they are between ball and box, at half the ball's height.
    void keep_glass_clear() const {
        constexpr double beside_ball = 190, before_box = 169, word_before_box = 140, middle = 30, near_hero = 20;
        const obj_heroparent& hero = *actor_target;
        for (obj_dmgwriter& it : each<obj_dmgwriter>()) {
            if (it.delaytimer > 1 || std::abs(it.x - hero.x) >= near_hero || it.y <= hero.y - near_hero || it.y >= hero.y + hero.myheight) continue;
            it.x = camerax() + (!exists<obj_heart>() ? beside_ball : it.type == obj_dmgwriter::fallen ? word_before_box : before_box);
            if (exists<obj_heart>()) it.y = it.ystart = hero.y + middle;
        }
    }
};

Ref<> make_battle_capsule(Ref<obj_heroparent> hero) {
    const Ref<obj_darud_board4_gacha> ball = make<obj_darud_board4_gacha>();
    ball->actor_target = hero;
    constexpr double middle_x = 30, middle_y = 40;
    ball->close(hero->x, hero->x + middle_x + manner_of(*hero).aside, hero->y + middle_y, closed_angle);
    return ball;
}
