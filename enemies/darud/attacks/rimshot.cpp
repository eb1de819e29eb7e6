// Rimshots: stars bounce about in the box, and at each rimshot they burst out laughing. Another pattern has chains of lights that rotate.
#include "battle/bullets/patterns.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "enemies/darud/attacks/guests.hpp"
#include "gfx/afterimages.hpp"
#include "party/elements.hpp"
#include "pictures/cast.hpp"
#include "pictures/host.hpp"
#include "pictures/props.hpp"
#include "pictures/suits.hpp"
#include "pictures/vovazo.hpp"
#include "sounds/stage.hpp"

namespace {
// Two separate attacks. In the first, a pattern lets stars fly in and sets their rimshot_timer at
// each rimshot; the star then counts it down in step() and pops its balls, swells, bursts into
// pieces and shrinks at fixed values. The balls have no movement of their own: the star puts them
// on its past positions. In the second, two chains of lights grow out from points near the middle
// of the box and turn in opposite directions.
constexpr double farthest_from_middle = 64;
constexpr int trail = 14, appears_in = 12;  // frames
constexpr double ball_damage = 80;
constexpr int laughs_from = 74, harmless_from = 67, swells_at = 66, bursts_at = 65, shrinks_at = 61, harms_again = 56;  // values of rimshot_timer
constexpr int ball_pops_at[] = {70, 73};                                                                                // rimshot_timer at which each ball pops

// Draws a growing light as a warning that a star or a ball is about to grow. It does no damage.
void draw_swelling_light(const Instance& it, int frames_left, double size) {
    constexpr double swells_for = 20;
    constexpr Colour hot = rgb(255, 120, 32);
    // Runs from 0 at 20 frames left to 1 at none; outside that range nothing is drawn. With 10
    // left and size 2, the light has scale 1.5 and 0.4 of the alpha.
    const double swollen = 1 - frames_left / swells_for;
    if (swollen <= 0 || swollen > 1) return;
    const draw::Keep keep;
    draw::state().solid = true;
    draw::state().solid_colour = hot;
    const double scale = 1 + (size - 1) * swollen;
    // The alpha is clamped because a ball's fade starts below zero.
    draw::sprite(it.sprite, it.frame, it.x, it.y, {scale, scale, it.angle, colour::white, 0.8 * swollen * clamp01(it.alpha)});
}
}  // namespace

struct obj_darud_rimshot_star;

// A ball that follows its star with a delay of `behind` frames.
struct obj_darud_rimshot_ball : Object<obj_darud_rimshot_ball, obj_regularbullet> {
    Ref<obj_darud_rimshot_star> star;
    // May not exceed `trail`, the age of the oldest position that the star remembers. The second
    // ball, at 14, uses just that one.
    int behind = 0;
    int pops_at = 0;  // the star's rimshot_timer at which the ball pops
    bool goes_straight_on() const override { return false; }
    std::vector<Box> will_hurt(int frames) const override;
    void draw() override;
};

struct obj_darud_rimshot_star : Object<obj_darud_rimshot_star, obj_regularbullet> {
    int rimshot_timer = 0;  // frames left of its laugh; 0: doesn't laugh
    // The start value is far outside the warning's range, so no light swells until the pattern has
    // set it.
    int bursts_in = 999;    // frames
    Sprite guest;
    FIELDS(rimshot_timer)

    obj_darud_rimshot_star() {
        sprite = spr_allstar_bullet;
        frame_speed = 0;
        destroyonhit = false;
        grazepoints = 4;
        alpha = 0;
    }
    void create() override {
        Parent::create();
        // The parent's create() may already have removed the star, and then it must not get balls.
        if (gone()) return;
        // Gives the balls a valid place to follow before the star has a real trail.
        past_places.fill({x, y});
        for (std::size_t i = 0; i < balls.size(); i++) {
            Ref<obj_darud_rimshot_ball>& ball = balls[i] = childbullet<obj_darud_rimshot_ball>(x, y);
            ball->star = this;
            ball->behind = 7 * static_cast<int>(i + 1);
            ball->pops_at = ball_pops_at[i];
            ball->sprite = spr_ball_small;
            ball->destroyonhit = false;
            ball->grazepoints = 2;
            ball->damage = ball_damage;
            ball->element = 0;
            ball->depth = depth + 1;
            ball->alpha = 0;
            // Starting at -2 and -4 keeps the balls invisible for a while, so they appear after
            // the star, the second one last.
            scr_lerpvar(ball, &Instance::alpha, -2.0 * static_cast<double>(i + 1), 1, appears_in, ease::quad, ease::in);
        }
        scr_lerpvar(this, &Instance::alpha, 0, 1, appears_in, ease::quad, ease::in);
    }
    bool goes_straight_on() const override { return false; }
    std::vector<Box> will_hurt(int frames) const override {
        const int left = rimshot_timer - frames, since_burst = bursts_at - left;
        const bool bursts = rimshot_timer > 0 && since_burst >= 0 && left > harms_again;
        // Covers the moments after the star has turned harmless and before it bursts, when neither
        // star nor pieces can hurt.
        if (rimshot_timer > 0 && !bursts && left <= harmless_from && left > harms_again) return {};
        // After the burst the box grows by 3 a frame, the speed of the pieces: five frames later
        // it reaches 24 + 15 = 39 pixels each way. Otherwise the star counts as 12.
        return {box_at(place_in(frames), bursts ? 24 + 3 * since_burst : 12)};
    }
    // Returns the star's position in `frames` frames. Negative: its position that many frames ago.
    draw::Point place_in(int frames) const {
        // The balls ask for the past through this branch: a ball 7 behind, asked about 3 frames
        // ahead, is where the star was 4 frames ago.
        if (frames <= 0) return past_places[static_cast<std::size_t>(std::min(-frames, trail))];
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        draw::Point at{x, y};
        double dx = hspeed, dy = vspeed;
        // Repeats the movement frame by frame, with the bounce before the move as in step(). A
        // change to the bouncing there has to be made here too.
        for (int i = 0; box && i < frames; i++) {
            bounce(at.x, box->x, dx);
            bounce(at.y, box->y, dy);
            at.x += dx, at.y += dy;
        }
        return at;
    }
    static Box box_at(draw::Point at, double half) { return Box::around(at.x, at.y, half); }

    void step() override {
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        if (!box) return destroy();
        angle = 12 * std::sin(sway / 4.0);
        // Held at 0 around the burst, so the star stands upright while it swells.
        sway = rimshot_timer > shrinks_at && rimshot_timer <= swells_at ? 0 : sway + 1;
        // The star and its balls survive a hit and stay in the box, so they may be grazed again
        // every 30 frames of swaying.
        if (sway % 30 == 0) allow_new_graze();
        double dx = hspeed, dy = vspeed;
        bounce(x, box->x, dx);
        bounce(y, box->y, dy);
        hspeed = dx, vspeed = dy;
        // Moves all positions one place back; the oldest lands in front and is overwritten by the
        // new one.
        std::rotate(past_places.rbegin(), past_places.rbegin() + 1, past_places.rend());
        past_places[0] = {x, y};
        for (std::size_t i = 0; i < balls.size(); i++)
            if (balls[i]) balls[i]->x = past_places[7 * (i + 1)].x, balls[i]->y = past_places[7 * (i + 1)].y;
        if (rimshot_timer > 0) laugh();
    }
    void draw() override {
        const double picture = rimshot_timer > 0 ? (laughs_from - rimshot_timer) / 4.0 : 1;
        draw_swelling_light(*this, bursts_in, 2);
        draw_self();
        if (guest) return draw_guest(*this, guest, picture);  // a guest's face isn't drawn on the balls
        draw::sprite(spr_darud_allstars_laugh, picture, x, y, {xscale * xscale, yscale * yscale, angle, colour, alpha});
        for (const Ref<obj_darud_rimshot_ball>& ball : balls)
            if (ball) draw::sprite(spr_darud_allstars_laugh, picture, ball->x, ball->y, {ball->xscale / 3, ball->yscale / 3, 0, colour::white, ball->alpha});
    }

private:
    static void bounce(double where, double middle, double& pace) {
        // Turns round before the limit is crossed: with the middle at 320, a star at 380 with pace
        // 5 would reach 385, beyond 384, and gets -5. Only outward movement is turned, so a star
        // that starts 150 pixels away can still come in.
        if ((pace > 0 && where + pace > middle + farthest_from_middle) || (pace < 0 && where + pace < middle - farthest_from_middle)) pace = -pace;
    }
    std::array<Ref<obj_darud_rimshot_ball>, 2> balls;
    std::array<draw::Point, trail + 1> past_places{};  // its last positions, newest first
    int sway = 0;                                      // frames of its swaying; restarts at each burst

    void allow_new_graze() {
        grazed = 0;
        for (const Ref<obj_darud_rimshot_ball>& ball : balls)
            if (ball) ball->grazed = 0;
    }
    static void grow(Ref<> it, double from, double to, double frames) {
        for (double Instance::*scale : {&Instance::xscale, &Instance::yscale}) scr_lerpvar(it, scale, from, to, frames, ease::quad);
    }
    static void pop(Ref<> ball) {
        scr_afterimage_grow(ball);
        grow(ball, 3, 1, 10);
    }
    // Called once per step while the timer runs. From 74, the second ball pops at 73 and the first
    // at 70, the star turns harmless at 67, swells at 66, bursts at 65, shrinks at 61 and harms
    // again at 56.
    void laugh() {
        rimshot_timer--;
        frame = rimshot_timer / 4 % 2;
        for (const Ref<obj_darud_rimshot_ball>& ball : balls)
            if (ball && rimshot_timer == ball->pops_at) pop(ball);
        if (rimshot_timer == harmless_from) active = false, xscale = yscale = 0.8;
        if (rimshot_timer == swells_at) grow(this, 1, 2, 6);
        if (rimshot_timer == shrinks_at) grow(this, 2, 1, 6);
        // A new rimshot puts the timer back to 74, so rimshots must lie more than 18 frames apart
        // for the star to get this far. The periods in use are 78 and 27.
        if (rimshot_timer == harms_again) active = true;
        if (rimshot_timer != bursts_at) return;
        constexpr int pieces = 5, harms_for = 36, lifetime = 48;
        for (int i = 0; i < pieces; i++) {
            const double way = 90 + 72 * i;
            // Adds the star's speed because it will still move this frame, so the ring of pieces
            // is centred on where it will be.
            const double from_x = x + hspeed + x_towards(16, way), from_y = y + vspeed + y_towards(16, way);
            const auto piece = scr_fire_bullet<obj_regularbullet>(from_x, from_y, way, 3, spr_starbullet_test, true, this);
            if (!piece) return;
            piece->grazepoints = 2.5;
            piece->colour = rgb(255, 204, 204);
            // Harmless after 36 frames, then a fade of 12, which ends just as the piece is removed
            // at 48.
            scr_script_delayed(piece, harms_for, [piece] { piece->active = false, scr_lerpvar(piece, &Instance::alpha, 1, 0, 12); });
            scr_doom(piece, lifetime);
        }
    }
};

// Defined down here because it needs the star's full type. A ball whose star is gone predicts no
// harm.
std::vector<Instance::Box> obj_darud_rimshot_ball::will_hurt(int frames) const {
    if (!star) return {};
    return {obj_darud_rimshot_star::box_at(star->place_in(frames - behind), width() / 2)};
}
void obj_darud_rimshot_ball::draw() {
    // A ball pops 5 or 8 frames before the star bursts, so its warning has to run that much
    // earlier.
    if (star) draw_swelling_light(*this, star->bursts_in - (pops_at - bursts_at), 3);
    draw_self();
}

// A chain of three lights. It grows and rotates once.
struct obj_lensflare_reroriz : Object<obj_lensflare_reroriz, obj_bulletparent> {
    double dir = 0;
    int side = 1;

    obj_lensflare_reroriz() {
        sprite = spr_lens_flash;
        frame_speed = 0;
        colour = colour::grey;
    }
    void create() override {
        scr_lerpvar(this, &Instance::alpha, 0, 1, grows_for);
        for (double Instance::*scale : {&Instance::xscale, &Instance::yscale}) scr_lerpvar(this, scale, 0, full_size, grows_for);
    }
    void step() override {
        constexpr int waits_for = 24, fades_for = 20, shrinks_for = 30;
        const Sprite flares[] = {spr_lenslare1, spr_lenslare2, spr_lenslare3};
        constexpr double longest_reach = 150, full_turn = 360, quickest = 3.5, places[] = {0.1, 0.55, 1};
        // The lights are made in the first step only, harmless and invisible. If one can't be
        // made, the chain gives up, as the code below uses all three unchecked.
        for (std::size_t i = 0; i < lights.size() && timer == 0; i++) {
            lights[i] = childbullet<obj_regularbullet>(x, y);
            if (!lights[i]) return destroy();
            lights[i]->sprite = flares[i];
            lights[i]->active = lights[i]->destroyonhit = false;
            lights[i]->alpha = 0;
            scr_lerpvar(lights[i], &Instance::alpha, 0, 1, grows_for);
        }
        if (++timer < waits_for) return;
        // The turning speeds up as the chain gets longer: 1.75 degrees a frame at a reach of 75,
        // and 3.5 at 150.
        const double pace = quickest * reach / longest_reach;
        // Quick at first, 7.5 pixels from zero, then slower, but at least 0.1, so the reach never
        // quite stops growing.
        reach += std::max(0.1, (longest_reach - reach) / (20 + reach / 4));
        // alpha is 1 until the fade begins; its square then brakes the rotation faster than the
        // light goes out.
        dir += side * pace * alpha * alpha;
        if (turned < full_turn) turned += pace;
        else fading++;
        const double light_left = clamp01(1 - fading / static_cast<double>(fades_for));
        for (std::size_t i = 0; i < lights.size(); i++) {
            // The lights can hurt from the end of the wait until the full turn is done, and not
            // while they fade.
            lights[i]->active = fading == 0;
            lights[i]->x = x + x_towards(reach * places[i], dir);
            lights[i]->y = y + y_towards(reach * places[i], dir);
            if (fading > 0) lights[i]->alpha = light_left;
        }
        alpha = light_left;
        xscale = yscale = full_size * clamp01(1 - fading / static_cast<double>(shrinks_for));
    }

private:
    static constexpr int grows_for = 15;  // frames
    static constexpr double full_size = 2;
    std::array<Ref<obj_regularbullet>, 3> lights;
    int timer = 0, fading = 0;
    double reach = 0, turned = 0;
};

namespace {

// `stars` is 1 or 2, and a rimshot sounds when the frame count leaves the remainder `phase` on
// division by `period`. Both sets used below have one at frame 128, since 128 % 78 = 50 and 128 %
// 27 = 20, which is 25 frames after the first star came.
template <int stars, int period, int phase>
struct Rimshots : Pattern {
    int side = 90 * chance::whole(0, 3);

    void frame(obj_dbulletcontroller& it) override {
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        const int t = static_cast<int>(it.btimer);
        if (!box) return;
        // A turn of 180 would lead straight through the middle; 153 and 142 miss it by 27 and 38
        // degrees, so the stars cross the box aslant.
        if (t == 103) fly_in(it, *box, side, 153);
        if (t == 117 && stars > 1) fly_in(it, *box, side + 90, 142);
        constexpr int from_rimshot = laughs_from - 1 - bursts_at;
        // Counts down to the next burst, which comes 8 frames after the rimshot. With 78 and 50 it
        // is 8 at frame 50, 0 at frame 58 and 77 at frame 59. It has to be set in every frame, so
        // it stands before the return.
        for (obj_darud_rimshot_star& star : each<obj_darud_rimshot_star>()) star.bursts_in = period - 1 - (t + period - 1 - phase - from_rimshot) % period;
        if (t % period != phase) return;
        snd_play(snd_rimshot);
        for (obj_darud_rimshot_star& star : each<obj_darud_rimshot_star>()) star.rimshot_timer = laughs_from;
    }
    static void fly_in(obj_dbulletcontroller& it, const obj_growtangle& box, double from, double turn) {
        const auto star = it.launch<obj_darud_rimshot_star>(box.x + x_towards(150, from), box.y + y_towards(150, from), from + turn, 6);
        if (!star) return;
        star->element = element::dark;
        // The new star is already counted, so the first one gets number 0.
        star->guest = guest_on(count<obj_darud_rimshot_star>() - 1);
        scr_lerpvar(star, &Instance::speed, 6, 3.75, 30);
    }
};

struct LensFlares : Pattern {
    double way = chance::below(360);

    void frame(obj_dbulletcontroller& it) override {
        const int t = static_cast<int>(it.btimer);
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        if (!box || (t != 110 && t != 125)) return;
        // The second chain starts 15 frames later, opposite the first, and turns the other way.
        const double from = way + (t == 125 ? 180 : 0);
        const Ref<obj_lensflare_reroriz> chain = it.place<obj_lensflare_reroriz>(box->x + x_towards(60, from), box->y + y_towards(60, from));
        chain->dir = from;
        chain->side = t == 110 ? -1 : 1;
    }
};

const PatternOf<LensFlares> lens_flares(127);
const PatternOf<Rimshots<2, 78, 50>> rimshots(128);
const PatternOf<Rimshots<1, 27, 20>> quick_rimshots(129);

}  // namespace
