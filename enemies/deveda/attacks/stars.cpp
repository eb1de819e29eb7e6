// The knight points, and a cone of light opens from its finger. Stars fly in it. When it closes, they stop and burst.
#include "core/directions.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "enemies/deveda/attacks/cone.hpp"
#include "enemies/deveda/attacks/star.hpp"
#include "enemies/deveda/rules.hpp"
#include "gfx/shapes.hpp"
#include "pictures/suits.hpp"
#include "sounds/knight.hpp"

namespace {
constexpr int first_after = 45, frames_between_stars = 4;  // frames
constexpr int hardest = 2;
}  // namespace

// --- A star ------------------------------------------------------------------------------------------------------------------------------------

struct obj_deveda_pointing_star : Object<obj_deveda_pointing_star, obj_knight_star> {
    int difficulty = 0;
    double side = 0;  // degrees from the vertical to the line along which the hardest stars burst
    FIELDS(difficulty, side)

    void step() override {
        const double left = x - camerax() + width() / 2, top = y - cameray();
        if (left < 0 || top < -height() / 2 || top > 480 + height() / 2) return destroy();  // no star bursts outside of the view
        if (con == thrown) {
            constexpr double growth = 0.02;
            xscale = yscale = xscale + growth;
        }
        if (difficulty == 0) sprite = spr_deveda_bullet_star_easy;
        if (++grazetime % 4 == 0) grazed = 0;
        Parent::step();
    }
    void hits() override {
        if (active && scr_precise_hit(*this, 3)) knight::strike_all(knight::hurts_all_by);
    }
    Piece piece(int i) const override {
        constexpr double ways[pieces] = {90, 156, 204, 270, 336, 24};
        if (difficulty >= hardest) return {(i < 3 ? 90 : 270) + side, i % 3 == 0 ? 4 : i % 3 == 1 ? 4.0 / 3 : 2.0 / 3, i % 3 == 0};
        const bool quick = difficulty > 0 || i % 2 == 0;
        return {ways[i], quick ? 4.0 : 1.0, quick};
    }
    void burst() override;
    void draw_beams() const override;

private:
    int grazetime = 0;
};

void obj_deveda_pointing_star::burst() {
    const bool hunts = difficulty >= hardest;
    for (int i = 0; i < pieces; i++) {
        const Ref<obj_deveda_pointing_starchild> child = childbullet<obj_deveda_pointing_starchild>(x, y);
        if (!child) return;
        const Piece splinter = piece(i);
        child->xscale = child->yscale = std::max(1.0, xscale * 0.5);
        child->direction = child->angle = splinter.way;
        child->speed = splinter.speed;
        if (hunts && splinter.long_beam) child->delay = the<obj_deveda_pointing_cone>()->next_wait();
        if (splinter.long_beam) continue;
        child->lifetime = 30;
        if (!hunts) continue;
        child->sprite = spr_deveda_starchild_trail;
        child->minspeed = splinter.speed / 2;
        child->deceleration = 0.075 * splinter.speed;
    }
}

// The hardest stars burst in both directions of a line. Their outer beams close in on this line, and it flares up just before the burst.
void obj_deveda_pointing_star::draw_beams() const {
    if (difficulty < hardest) return Parent::draw_beams();
    constexpr double open_angle = 66, closed_angle = 5, closing_time = 20, flares_from = 30, flares_for = 10, flares_by = 50;
    const double aside = con == bursts ? closed_angle : std::lerp(open_angle, closed_angle, std::pow(clamp01(timer / closing_time), 4));
    const double flare = timer < flares_from ? 0 : flares_by * (1 - std::pow(clamp01((timer - flares_from) / flares_for), 4));
    const draw::Keep keep;
    draw::state().blend = draw::blend::add;
    for (const double way : {90 + side, side - 90})
        for (const double off : {-aside, 0.0, aside})
            scr_draw_beam_color(x, y, beam_length() + (off < 0 || off > 0 ? 0 : flare), beam_spread, way + off, body_colour(), colour::black, beam_strength(),
                                false);
}

// --- The turn ----------------------------------------------------------------------------------------------------------------------------------

// Changes the direction of a star that would pass the soul by less than 20 degrees: the closer it would come, the further it passes now.
static void lead_past_soul(obj_deveda_pointing_star& star, double opened) {
    constexpr double past_soul = 20;  // degrees
    const double soul = scr_at_player(star.x, star.y), off = angle_difference(star.direction, soul);
    if (std::abs(off) < past_soul) star.direction = soul + (off < 0 ? -past_soul - off : past_soul - off);
    if (opened <= 0) return;
    const double first = 180 - opened, all = 2 * opened, way = std::fmod(star.direction + 360, 360) - first;
    star.direction = first + way - all * std::floor(way / all);
}

struct Stars : Pattern {
    Sequence play(obj_dbulletcontroller& it) override { return throws(it); }

    static Sequence throws(obj_dbulletcontroller& it) {
        const bool hard = it.difficulty >= hardest;
        const Ref<obj_deveda_pointing_cone> cone = stand_in<obj_deveda_pointing_cone>(it);
        cone->begin(hard ? 210 : 120);
        lengthen_turn(hard ? 90 : 30);
        if (const Ref<obj_heart> soul = the<obj_heart>()) make<obj_heart_follower>(soul->x, soul->y);
        co_await frames(first_after);

        double place = chance::between(-0.5, 0.5), size = chance::between(0.5, 1);  // place: across the light. size: 0 is the fastest star, 1 the slowest
        for (int thrown = 1; global::turntimer > cone->endtimer + 1; thrown++) {
            const Ref<obj_deveda_pointing_star> star = it.place<obj_deveda_pointing_star>(cone->tip_x(), cone->tip_y());
            if (!star) co_return;
            star->element = element::dark;
            star->difficulty = it.difficulty;
            star->side = hard ? chance::one_of({0.0, 66.0, -66.0}) : 0;
            star->direction = 180 + place * cone->angle_open;
            if (size <= 0.1) lead_past_soul(*star, cone->angle_open);
            star->speed = std::lerp(10, 5, size);
            snd_play_x(snd_knight_star, 0.5, 0.5);
            place = std::fmod(place + 1 + 0.3 * std::sin(chance::below(1)), 1) - 0.5;
            size = std::fmod(size + 0.5 + 0.5 * std::sin(thrown), 1);
            co_await frames(frames_between_stars);
        }
    }
};
static const PatternOf<Stars> stars(98);
