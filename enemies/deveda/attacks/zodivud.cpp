/*
 * Runs the attack in which the knight draws the soul and stars towards itself, roars, and cuts the
 * screen. begin() makes the enemy fade, readies the soul and starts the script play(), which sets
 * `con` and the lerped values stage by stage. step() advances that script once a frame and then
 * acts on `con`: the pull on the soul, the stars and the echoes follow from it and from
 * `intensity`. Both go by `timer`, so the build-up and the first waits of the script stay in time
 * with each other.
 */
#include "enemies/deveda/attacks/zodivud.hpp"

#include "battle/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/until.hpp"
#include "core/view.hpp"
#include "enemies/deveda/attacks/shock.hpp"
#include "enemies/deveda/attacks/slash.hpp"
#include "enemies/deveda/deveda.hpp"
#include "pictures/cast.hpp"
#include "sounds/knight.hpp"
#include "sounds/things.hpp"

namespace {

constexpr int builds_up_from = 129;
// Intensity starts at 1.5 and gains 0.008 a frame from frame 129, so it passes 3.75 at frame 410
// and reaches 4 at frame 441. The roar comes at about frame 449, which leaves a short lull before
// it.
constexpr double most_intense = 4, intensifies_by = 0.008, stars_end_at = 3.75;
constexpr double room_below = 160;  // pixels that the soul can go further down
constexpr double pull_grows = 0.0125, strongest_pull = 0.85, pull_fades = 0.15;
constexpr int blows_for = 160;  // frames of the roar in which the soul is blown away
constexpr double speed_inwards = -0.01, speed_outwards = 0.015, last_echo_at = 3.9;

}  // namespace

double obj_deveda_zodivud2::centre_x() { return camerax() + draw::frame_width / 2.0; }
double obj_deveda_zodivud2::centre_y() const { return cameray() + figure_y + 55; }
double obj_deveda_zodivud2::origin_y() const { return cameray() + figure_y + 20; }

void obj_deveda_zodivud2::begin() {
    sprite = spr_hollowknave_front;
    frame_speed = 0.2;
    depth = layer::panel - 1;
    ends_turn = true;
    star_way = chance::whole(0, 360);
    if (const Ref<obj_deveda_enemy> it = the<obj_deveda_enemy>()) {
        // The enemy's draw() counts `chargeuptimer` up to 10 while it fades. The count has to
        // start at 0, since one left from charging up would end the fade at once.
        it->chargeupcon = obj_deveda_enemy::fading;
        it->chargeuptimer = 0;
        it->alpha = 1;
    }
    if (const Ref<obj_heart> soul = the<obj_heart>()) {
        soul->boundaryup = room_below;
        // Smaller depths are drawn in front: the darkness and the figure at panel - 1, the stars
        // at panel - 2, and the soul before both.
        soul->depth = layer::panel - 3;
    }
    script = play();
}

void obj_deveda_zodivud2::step() {
    // Leaving before script.step() holds the script too, so that it starts no new lerps or sounds
    // once the turn is over.
    if (global::turntimer < 1) return;  // all heroes have fallen
    timer++;
    bobs += bob_pace;
    // The script runs before the checks of `con`, so a stage that it begins takes effect in the
    // same frame.
    script.step();
    if (timer >= builds_up_from) intensity = scr_approach(intensity, most_intense, intensifies_by);
    if (con == gathers && timer >= builds_up_from) {
        ball_speed = 3 * intensity;
        // The pull climbs from 0.5 to 0.85 in 28 frames and, past intensity 3.75, dies away in 6.
        player_suck = intensity < stars_end_at ? scr_approach(player_suck, strongest_pull, pull_grows) : scr_approach(player_suck, 0, pull_fades);
        if (intensity < stars_end_at) suck_in(480 + chance::below(80), centre_x(), centre_y(), 16, depth - 1);
        gather_stars();
        fly_inwards();
        if (timer % 9 == 0 && intensity < last_echo_at) echo(speed_inwards);
    }
    if (con == roars) {
        if (++roar_timer % 9 == 1) echo(speed_outwards);
        spray();
    }
    // cry_out() sets the pull to -6. It eases to -3 within 20 frames, stays there until frame 160
    // of the roar, and then returns to 0 in another 20.
    if (con != gathers) player_suck = scr_approach(player_suck, con == roars && roar_timer <= blows_for ? -3 : 0, pull_fades);
    if (con == lets_fall && !falling.empty()) {
        // A star may have gone since cry_out() queued it, so its reference is checked. One entry
        // leaves the queue per frame, live or not.
        if (falling.front()) falling.front()->release(0);
        falling.erase(falling.begin());
    }
    pull_soul();
    if (light && sprite == spr_hollowknave_front_slash) {  // it leaps out of the view
        scr_afterimagefast(*this);
        // draw_self() uses the object's own position, so `y` has to follow `figure_y` here. The
        // script's change to spr_deveda_warp ends this, and the home position stays put.
        y = origin_y();
    }
}

void obj_deveda_zodivud2::pull_soul() {
    const Ref<obj_heart> soul = the<obj_heart>();
    if (!soul) return;
    const double way = direction_to(soul->centre_x(), soul->centre_y(), centre_x(), centre_y());
    if (timer >= builds_up_from) soul->x += x_towards(player_suck, way), soul->y += y_towards(player_suck, way);
    // open_world() moves the box's walls out of sight, so this is what holds the soul in the view.
    soul->x = std::clamp(soul->x, camerax(), camerax() + 640 - obj_heart::size);
    soul->y = std::clamp(soul->y, cameray(), cameray() + 480 - obj_heart::size);
}

void obj_deveda_zodivud2::echo(double grows) const {
    const Ref<obj_afterimage_screen> all = make<obj_afterimage_screen>(centre_x() + chance::whole(-30, 30), centre_y() + chance::whole(-30, 30));
    all->xrate = all->yrate = grows;
    all->alpha = 0.2;  // faint, so that the stars stay visible
    all->faderate = 0.02;
    all->over_everything = true;
}

// --- The course of events --------------------------------------------------------------------------------------------------------------------

Sequence obj_deveda_zodivud2::play() {
    co_await darken();
    co_await frames(264);  // the stars come closer and closer together
    // Starts 16 frames on and lasts 32, thus over after 48. cry_out() comes after 51 and sets
    // `ball_darkness` to 1, which a lerp still running would overwrite.
    scr_script_delayed(this, 16, [this] { scr_lerpvar(this, &obj_deveda_zodivud2::ball_darkness, 1, 0, 32, ease::sine); });
    co_await frames(10);
    sprite = spr_hollowknave_front_flourish;  // the pause before the roar
    frame = frame_speed = 0;
    co_await frames(8);
    scr_lerpvar(this, &Instance::frame, 0, 4, 16);
    scr_lerpvar(this, &obj_deveda_zodivud2::figure_alpha, 1, 0, 32);
    co_await frames(33);
    co_await cry_out();
    co_await cut_world();
}

Sequence obj_deveda_zodivud2::darken() {
    co_await clock_shows(timer, 20);
    scr_lerpvar(this, &obj_deveda_zodivud2::darkness, 0, 1, 32);
    co_await clock_shows(timer, 30);
    open_world();
    co_await clock_shows(timer, 80);
    scr_lerpvar(this, &obj_deveda_zodivud2::figure_alpha, 0, 1, 48, ease::sine);
    scr_lerpvar(this, &obj_deveda_zodivud2::figure_y, 24, 88, 48, ease::quad);
    co_await clock_shows(timer, 132);
    const Sound rumble = snd_loop(snd_knight_rumble);
    snd_volume(rumble, 0);
    snd_volume(rumble, 1, 240);
    snd_pitch(rumble, 0.6);
    // From frame 132, 317 frames of rising pitch end at frame 449, about when the roar cuts the
    // rumble off.
    snd_pitch_time(rumble, 1.6, 317);
    co_await clock_shows(timer, 134);
    scr_lerpvar(this, &obj_deveda_zodivud2::ball_darkness, 0, 1, 32, ease::sine);
}

// Moves the box's walls out of the view.
void obj_deveda_zodivud2::open_world() {
    constexpr int widening_time = 160;
    const Ref<obj_growtangle> box = the<obj_growtangle>();
    if (!box) return;
    // At these scales the box measures 1280 by 960 pixels, twice the 640 by 480 view each way.
    const double across = 2560.0 / draw::sprite_width(box->sprite) / 2, down = 1920.0 / draw::sprite_height(box->sprite) / 2;
    scr_lerpvar(box, &obj_growtangle::maxxscale, 2, across, widening_time, ease::sine);
    scr_lerpvar(box, &obj_growtangle::maxyscale, 2, down, widening_time, ease::sine);
    scr_lerpvar(box, &Instance::xscale, 2, across, widening_time, ease::sine);
    scr_lerpvar(box, &Instance::yscale, 2, down, widening_time, ease::sine);
}

Sequence obj_deveda_zodivud2::cry_out() {
    snd_stop(snd_knight_rumble);
    snd_play(snd_knight_roar);
    con = roars;
    player_suck = -6;
    ball_speed = -32;
    ball_darkness = figure_alpha = 1;
    scr_lerpvar(this, &obj_deveda_zodivud2::bob_pace, 1, 3, 8);
    scr_lerpvar(this, &Instance::frame, 4, 6, 4);
    shock_rings(centre_x(), centre_y(), depth - 1);
    const Ref<obj_deveda_circle> ring = make<obj_deveda_circle>(centre_x(), centre_y());
    ring->draw_in_box = false;
    ring->r = ring->g = ring->b = 255;
    ring->depth = depth - 1;
    for (int i = 0; i < 8; i++) throw_star(45 * i, 8.5 + chance::below(2), 1.2, 32);
    co_await frames(6);
    sprite = spr_hollowknave_front_roar;
    frame_speed = 0.5;
    co_await frames(166);

    con = lets_fall;
    scr_lerpvar(this, &obj_deveda_zodivud2::ball_speed, ball_speed, 1, 24);
    scr_lerpvar(this, &obj_deveda_zodivud2::bob_pace, 3, 1, 16);
    sprite = spr_hollowknave_front_flourish;
    frame = 5.99;
    frame_speed = 0;
    scr_lerpvar(this, &Instance::frame, frame, 0, 12);
    for (obj_deveda_zodivud_star& star : each<obj_deveda_zodivud_star>()) {
        // Friction brakes the stars: one at 8.5 pixels per frame needs 17 frames to stop.
        // Meanwhile step() releases them one by one in the order of this queue.
        star.friction = 0.5;
        falling.push_back(star);
    }
    co_await frames(94);
}

// Cuts the screen along a line, and then the knight is back in its place.
Sequence obj_deveda_zodivud2::cut_world() {
    con = slashes;
    sprite = spr_hollowknave_front_slash;
    scr_lerpvar(this, &Instance::frame, 0, 2, 8);
    scr_lerpvar(this, &obj_deveda_zodivud2::bobs_by, 4, 0, 24);
    line = 0;
    co_await frames(24);
    snd_play(snd_deveda_cut);
    snd_play_pitch(snd_knight_split, 0.8);
    scr_lerpvar(this, &Instance::frame, 2, 5, 6);
    // draw_end() takes this flag and resets it. The two frames of waiting let the copy of the
    // screen be made before the figure moves.
    splits = true;
    co_await frames(2);
    scr_lerpvar(this, &obj_deveda_zodivud2::figure_y, figure_y, figure_y + 40, 16, ease::sine);
    co_await frames(16);
    scr_lerpvar(this, &obj_deveda_zodivud2::figure_y, figure_y, -260, 24, ease::sine, ease::in);
    co_await frames(46);

    const draw::Point place = home();  // it is back where it stood
    x = place.x, y = place.y;
    depth = who->depth;
    sprite = spr_deveda_warp;
    frame = 8;
    light = true;
    snd_play(snd_knight_warp);
    scr_lerpvar(this, &Instance::frame, 8, 0, 10);
    co_await frames(12);
    destroy();
}

void obj_deveda_zodivud2::clean_up() {
    Parent::clean_up();
    if (const Ref<obj_deveda_enemy> it = the<obj_deveda_enemy>()) it->chargeupcon = obj_deveda_enemy::calm;
    for (const Sound sound : {snd_knight_rumble, snd_knight_roar}) snd_stop(sound);
    // The cut has already removed the box. This matters when the attack is ended before it, as the
    // box is still there then, widened.
    if (const Ref<obj_growtangle> box = the<obj_growtangle>()) box->destroy();
}

struct Zodivud : Pattern {
    void begin(obj_dbulletcontroller& it) override {
        hold_turn();
        stand_in<obj_deveda_zodivud2>(it)->begin();
    }
};
static const PatternOf<Zodivud> zodivud(107);
