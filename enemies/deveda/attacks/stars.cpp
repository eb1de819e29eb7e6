// It points, and light opens out of its finger. In it fly stars; when it closes, they stop and burst.
#include "core/directions.hpp"
#include "core/easing.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "enemies/deveda/attacks/star.hpp"
#include "enemies/deveda/rules.hpp"
#include "pictures/battle.hpp"
#include "pictures/cast.hpp"
#include "pictures/suits.hpp"
#include "sounds/knight.hpp"

namespace {

constexpr int first_after = 45, every = 4;  // frames
constexpr double widest = 60;               // degrees
constexpr double fingertip_x = 22, fingertip_y = 56;
constexpr int hardest = 2;
constexpr int dark_until = 30, flash_for = 10;

// Darkens what is drawn where there is nothing yet.
constexpr draw::Blend within{draw::Factor::target_alpha, draw::Factor::one, draw::Factor::zero, draw::Factor::one},
    covers_within{draw::Factor::target_alpha, draw::Factor::inverse_target_alpha, draw::Factor::zero, draw::Factor::one},
    cuts_out{draw::Factor::zero, draw::Factor::inverse_source_alpha, draw::Factor::zero, draw::Factor::inverse_source_alpha};

}  // namespace

// --- A star -------------------------------------------------------------------------------------------------------------------------------------

struct obj_deveda_pointing_cone;

struct obj_deveda_pointing_star : Object<obj_deveda_pointing_star, obj_knight_star> {
    int difficulty = 0;
    double side = 0;  // degrees; the hardest ones burst along one line
    FIELDS(difficulty, side)

    void step() override {
        if (con == thrown) {
            constexpr double grows = 0.02;
            xscale = yscale = xscale + grows;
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

private:
    int grazetime = 0;
};

// --- The box trembles ------------------------------------------------------------------------------------------------------------------------------

struct obj_fake_gt : Object<obj_fake_gt, obj_bulletparent> {
    double xoffset = 0, yoffset = 0;

    void create() override {
        the<obj_growtangle>()->visible = false;
        depth = the<obj_growtangle>()->depth;
    }
    void draw() override {
        if (const Ref<obj_growtangle> box = the<obj_growtangle>())
            draw::sprite(box->sprite, 0, box->x + xoffset, box->y + yoffset, {box->xscale, box->yscale, box->angle, box->colour, box->alpha});
    }
    void clean_up() override {
        if (const Ref<obj_growtangle> box = the<obj_growtangle>()) box->visible = true;
    }
};

// --- The light -------------------------------------------------------------------------------------------------------------------------------------

struct obj_deveda_pointing_cone : Object<obj_deveda_pointing_cone, obj_knight_figure> {
    enum { points, opens, flashes, returns };
    int con = points;
    double angle_open = 0;  // degrees
    int endtimer = 120;     // frames of the turn that are left when the stars stop
    int difficulty = 0;
    FIELDS(con, angle_open, endtimer)

    obj_deveda_pointing_cone() { sprite = spr_hollowknave_point_ol; }

    void begin() {
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        depth = box->depth - 1;
        from = {x, y};
        box_x = box->x;
        trembles = make<obj_fake_gt>(x, y);
    }
    double tip_x() const { return x + fingertip_x; }
    double tip_y() const { return y + fingertip_y; }

    // The splinters of a turn come one after the other: five by five.
    int next_wait() {
        const int wait = 25 + waiting;
        waiting += ++in_group == 5 ? 5 : 1;
        in_group %= 5;
        return wait;
    }

    void step() override {
        timerb++;
        if (timerb == 3) snd_play_x(snd_knight_blade, 1, 0.7);
        glide();
        if (con == points) return;
        open_and_close();
        push_box();
    }
    void draw() override;

private:
    void glide() {
        if (con == returns) {
            x = lerp(x, who->x, 0.15), y = lerp(y, who->y, 0.15);
            return;
        }
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        if (tween < 1 && box) {
            constexpr double arrives_in = 20, beside = 115, above = 56;
            tween = std::min(1.0, tween + 1 / arrives_in);
            x = lerp_ease_out(from.x, box->x + beside, tween, ease::quart);
            y = lerp_ease_out(from.y, box->y - above, tween, ease::quart);
        }
    }

    void open_and_close() {
        constexpr double opens_in = 40, closes_in = 10;
        if (global::turntimer > endtimer) {
            if (angle_open >= widest) x += 0.25;
            share = std::min(1.0, share + 1 / opens_in);
            angle_open = widest * (share < 1 ? scr_ease_out(share, ease::expo) : 1);
            return;
        }
        if (!std::exchange(let_go, true)) release();
        share = std::max(0.0, share - 1 / closes_in);
        angle_open = share > 0 ? widest * scr_ease_in(share, ease::expo) : 0;
        if (share > 0 || con != opens) return;
        con = flashes;
        timer = flash_for;
    }
    void release() {
        int order = 0;
        for (obj_deveda_pointing_star& star : each<obj_deveda_pointing_star>()) {
            star.release(order, order % 2 == 0);
            order++;
        }
        knockback = 10;
        snd_play_pitch(snd_knight_close, 0.7);
    }

    void push_box() {
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        if (!box) return;
        double shaken = angle_open / widest;
        if (knockback > 0) {
            const double push = 10 * std::pow(knockback / 10, 5);
            box_x -= push;
            shaken = push / 10;
            knockback = std::max(0.0, knockback - 0.5);
        } else box_x -= angle_open / widest / 2;
        if (trembles) {
            trembles->xoffset = chance::between(-1, 1) * shaken;
            trembles->yoffset = chance::between(-1, 1) * shaken;
        }
        box->x = std::round(box_x);
        constexpr double from_edge = 22;
        if (const Ref<obj_heart> soul = the<obj_heart>()) soul->x = std::min(soul->x, gt_maxx() - from_edge);
    }

    void draw_figure();
    void draw_aim();
    void draw_flash() const;
    void draw_light();
    void draw_stars(double left, double top);

    draw::Point from;
    double tween = 0, share = 0, box_x = 0, knockback = 0;
    int timerb = 0, timer = 0, waiting = 0, in_group = 0, echo = 0, flickers = 0;
    bool let_go = false;
    Ref<obj_fake_gt> trembles;
    draw::Surface light, stars;
    double background_x = 0, lines_x = 0;
};

void obj_deveda_pointing_star::burst() {
    const bool hunts = difficulty >= hardest;
    for (int i = 0; i < pieces; i++) {
        const Ref<obj_deveda_pointing_starchild> child = childbullet<obj_deveda_pointing_starchild>(x, y);
        if (!child) return;
        const Piece way = piece(i);
        child->xscale = child->yscale = std::max(1.0, xscale * 0.5);
        child->direction = child->angle = way.way;
        child->speed = way.speed;
        if (hunts && way.far) child->delay = the<obj_deveda_pointing_cone>()->next_wait();
        if (way.far) continue;
        child->lifetime = 30;
        if (!hunts) continue;
        child->sprite = spr_deveda_starchild_trail;
        child->minspeed = way.speed / 2;
        child->deceleration = 0.075 * way.speed;
    }
}

// --- What is seen of it -----------------------------------------------------------------------------------------------------------------------------

void obj_deveda_pointing_cone::draw() {
    draw_figure();
    if (con == points) draw_aim();
    if (con == opens) draw_light();
    if (con == flashes) draw_flash();
    if (con == flashes && --timer <= 0) con = returns;
}

void obj_deveda_pointing_cone::draw_figure() {
    const double last = draw::sprite_frames(sprite) - 1.0;
    frame = con >= flashes ? std::max(0.0, frame - 0.25) : std::min(last, frame + 0.5);
    draw_self();
    if (++echo % 4 != 0) return;
    const Ref<obj_afterimage> copy = knight::leave_echo(*this, 2);
    copy->vspeed = std::sin(echo) * angle_open / 60;
}

// First a thread, then a line, from its finger to the end of the world.
void obj_deveda_pointing_cone::draw_aim() {
    constexpr int solid_from = 28;
    const draw::Keep keep;
    const double left = camerax(), wide = (tip_x() - left) / 2;
    if (timer < solid_from) {
        draw::state().blend = draw::blend::add;
        for (const int times : {1, 2})
            draw::sprite_part(spr_deveda_bullet_flow, 2, {static_cast<double>(timer * times), std::fmod(timer * 4.0 + 7 * times, 240), wide, 1}, left,
                              tip_y() - 2, {2, 2, 0, rgb(128, 128, 128)});
        draw::state().alpha = timer / static_cast<double>(solid_from) / 2;
    }
    draw::rectangle(left, tip_y() - 2, tip_x(), tip_y());
    if (++timer < dark_until) return;
    con = opens;
    snd_play_pitch(snd_knight_cone, 0.6);
}

void obj_deveda_pointing_cone::draw_flash() const {
    const draw::Keep keep;
    draw::state().blend = draw::blend::add;
    draw::state().alpha = timer / static_cast<double>(flash_for);
    draw::rectangle(camerax(), tip_y() - 1 - timer / 4.0, tip_x(), tip_y() + timer / 4.0);
}

void obj_deveda_pointing_cone::draw_light() {
    constexpr double reach = 600;
    const double left = camerax(), top = cameray(), tip = tip_x() - left, height = tip_y() - top;
    if (!light) light = draw::Surface(draw::frame_width, draw::frame_height);
    draw_stars(left, top);
    {
        const draw::Onto onto(light);
        const draw::Keep keep;
        draw::clear(colour::black, 0);
        flickers++;
        const double half = (angle_open + flickers % 2) / 2;
        draw::state().colour = merge_colour(colour::white, colour::black, angle_open / widest);
        draw::triangle(tip, height, tip + x_towards(reach, 180 - half), height + y_towards(reach, 180 - half), tip + x_towards(reach, 180 + half),
                       height + y_towards(reach, 180 + half) + 2);
        draw::state().blend = within;
        draw::state().alpha_test = 0;
        const auto stream = [](int picture, double& at, double pace) {
            for (const double more : {0.0, 640.0}) draw::sprite(spr_deveda_bullet_flow, picture, at + more, 0, {2, 2});
            if ((at -= pace) < -640) at += 640;
        };
        stream(0, background_x, 20);
        stream(1, lines_x, 80);
        draw::state().blend = covers_within;
        draw::surface(stars, 0, 0);
    }
    const draw::Keep keep;
    draw::state().blend = draw::blend::add;
    draw::surface(light, left, top);
}

// The large ones are striped, as on an old television.
void obj_deveda_pointing_cone::draw_stars(double left, double top) {
    constexpr double large = 0.5;
    if (!stars) stars = draw::Surface(draw::frame_width, draw::frame_height);
    const draw::Onto onto(stars);
    const draw::Keep keep;
    draw::clear(colour::black, 0);
    for (const obj_deveda_pointing_star& star : each<obj_deveda_pointing_star>())
        if (star.con == obj_knight_star::thrown && star.xscale > large) star.draw_body(left, top);
    draw::state().blend = cuts_out;
    draw::sprite(spr_deveda_line_grate, 0, 0, flickers % 2 * 2 - 2, {2, 2, 0, colour::black});
    draw::state().blend = draw::blend::normal;
    for (const obj_deveda_pointing_star& star : each<obj_deveda_pointing_star>())
        if (star.con == obj_knight_star::thrown && star.xscale <= large) star.draw_body(left, top);
}

// --- The turn -----------------------------------------------------------------------------------------------------------------------------------------

// The quickest ones never fly straight at the soul. All stay in the light, where they can be seen.
void lead_past_soul(obj_deveda_pointing_star& star, double opened) {
    constexpr double past = 20;  // degrees
    const double soul = scr_at_player(star.x, star.y), off = angle_difference(star.direction, soul);
    if (std::abs(off) < past) star.direction = soul + (off < 0 ? -past - off : past - off);
    star.direction = std::clamp(star.direction < 0 ? star.direction + 360 : star.direction, 180 - opened / 2, 180 + opened / 2);
}

struct Stars : Pattern {
    Sequence play(obj_dbulletcontroller& it) override { return throws(it); }

    static Sequence throws(obj_dbulletcontroller& it) {
        const bool hard = it.difficulty >= hardest;
        const Ref<obj_deveda_pointing_cone> cone = stand_in<obj_deveda_pointing_cone>(it);
        cone->begin();
        cone->difficulty = it.difficulty;
        cone->endtimer = hard ? 210 : 120;
        global::turntimer += hard ? 90 : 30;
        if (const Ref<obj_heart> soul = the<obj_heart>()) make<obj_heart_follower>(soul->x, soul->y);
        co_await frames(first_after);

        double place = chance::between(-0.5, 0.5), size = chance::between(0.5, 1);  // across the light; the large ones are slow
        for (int thrown = 1; global::turntimer > cone->endtimer + 1; thrown++) {
            const Ref<obj_deveda_pointing_star> star = it.place<obj_deveda_pointing_star>(cone->tip_x(), cone->tip_y());
            if (!star) co_return;
            star->element = knight::dark;
            star->difficulty = it.difficulty;
            star->side = hard ? chance::one_of({0.0, 66.0, -66.0}) : 0;
            star->direction = 180 + place * cone->angle_open;
            if (size <= 0.1) lead_past_soul(*star, cone->angle_open);
            star->speed = std::lerp(10, 5, size);
            snd_play_x(snd_knight_star, 0.5, 0.5);
            place = std::fmod(place + 1 + 0.3 * std::sin(chance::below(1)), 1) - 0.5;
            size = std::fmod(size + 0.5 + 0.5 * std::sin(thrown), 1);
            co_await frames(every);
        }
    }
};
const PatternOf<Stars> stars_pattern(98);
