// Pairs of swords with a gap between them: a tunnel through which the soul has to fly. At its end, all remaining swords lunge at the soul.
#include "core/directions.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "enemies/deveda/attacks/stand_in.hpp"
#include "pictures/cast.hpp"
#include "pictures/effects.hpp"
#include "sounds/knight.hpp"
#include "sounds/things.hpp"

namespace {

// Frames from one pair to the next. It is also the wait between the sounds that follow the lunge.
constexpr int frames_between_swords = 4;
// Straight tunnels begin beside_view to the right of the view. Turning ones begin from_afar away
// from the box's centre, in whatever direction the tunnel has reached. A straight pair stands
// straight_gap + gap apart, so a gap of 45 puts each sword 72.5 pixels from the tunnel's centre.
constexpr double from_afar = 340, beside_view = 20, straight_gap = 100;

struct Tunnel {
    double gap, drift;   // pixels: the width, or a quarter of the swords' distance if the tunnel turns; the centre's shift from pair to pair
    double turns = 0;    // degrees from pair to pair; 0: the swords always come from the right
    bool waves = false;  // the speed varies, or the width if the tunnel turns
    int run_factor = 1;
};
// The controller's difficulty is the index, clamped to 0 to 4 by flies(). Entries with turns = 0
// take the straight branch in flies() and add_sword(), where gap and waves mean something else
// than in a turning tunnel.
constexpr Tunnel tunnels[] = {{45, 10}, {45, 10, 0, true}, {45, 7, 4, false, 2}, {34, 0, 8, true}, {40, 10}};
constexpr int widest_wave = 3;  // the tunnel that gets 20 frames more

// How a sword lunges, in frames from the end of the tunnel
constexpr int turns_until = 14, glides_until = 19, draws_back_from = 21, holds_from = 25, lunges_at = 30;
constexpr double lunge_pace = 80, lunge_hurts = 160;

}  // namespace

// A sword lives in two phases. While it passes, it speeds up along mydirection, although its blade
// points at the gap. After lunge(), prepare() brakes it, turns it to the soul and finally makes
// the blade's angle its direction of flight. fly() does the moving in both phases, so prepare()
// has to run before it.
struct obj_sword_tunnel_sword : Object<obj_sword_tunnel_sword, obj_collidebullet> {
    enum { passes, lunges };
    int con = passes, timer = 0;
    double _speed = 6, _gravity = 1, _maxspeed = 30;
    double mydirection = 180;
    FIELDS(con, timer, _speed, _gravity)

    obj_sword_tunnel_sword() {
        sprite = spr_hollowknave_sword_ol;
        frame_speed = 0;
        grazepoints = 0.8;
        destroyonhit = wall_destroy = false;
        // It starts flat, and step() stretches it towards _speed / 20 while it passes, so the
        // sword gets broader as it gets faster: 1.5 is the target at 30 pixels per frame.
        yscale = 0;
        element = element::dark;
        // Each sword aims at its own point near the soul, up to 20 pixels off on both axes.
        // Otherwise all lunges would meet in one spot.
        aside_x = chance::whole(-20, 20), aside_y = chance::whole(-20, 20);
    }
    // The timer has to go back to 0, because all steps of prepare() are counted from this call.
    void lunge() { con = lunges, timer = 0; }
    void step() override;
    void draw() override;
    void hits() override;
    // Its speed changes, and a lunge waits before it flies, so will_hurt() works out the places
    // itself.
    bool goes_straight_on() const override { return false; }
    std::vector<Box> will_hurt(int ahead) const override;

private:
    void prepare();
    void fly();
    void strike_on_the_way();
    double aside_x = 0, aside_y = 0, line = 0;
    // The place at the start of the step. fly() sets the trail halfway from here, and draw() fills
    // the way with copies.
    double before_x = 0, before_y = 0;
};

void obj_sword_tunnel_sword::step() {
    // Only the upper end is limited. A negative speed is allowed, and lets a sword back away
    // before it comes.
    _speed = std::min(_speed + _gravity, _maxspeed);
    before_x = x, before_y = y;
    if (con == lunges) prepare();
    else yscale = lerp(yscale, _speed / 20, 0.1);
    fly();
    const double left = x - camerax(), top = y - cameray();
    // The margins leave room for swords that start outside the view and first back away. In the
    // waving straight tunnel the speed can start near -10, which carries a sword about 45 pixels
    // further right, from 660 to 705; that is still inside 740.
    if (left <= -100 || left >= 740 || top <= -250 || top >= 600) destroy();
}

void obj_sword_tunnel_sword::prepare() {
    timer++;
    const Ref<obj_heart> soul = the<obj_heart>();
    // Without this, step() would go on adding speed, and the sword would drift off again once the
    // braking below ends.
    if (timer == 1) _gravity = 0;
    // The turning weakens from frame to frame: the factor is about 7.5 at timer 1 and 0.5 at timer
    // 14. After that the angle is fixed, so the soul can leave the line before the lunge.
    if (timer <= turns_until && soul)
        angle += scr_anglechange(angle, direction_to(x, y, soul->centre_x() + aside_x, soul->centre_y() + aside_y), 8 * (1 - timer / 15.0));
    // The factors multiply up: 0.9, then 0.9 * 0.8 = 0.72, and 0 at timer 10. From there the sword
    // stands still, even if it was still backing away when the lunge was called.
    if (timer <= glides_until) _speed *= std::max(0.0, 1 - timer / 10.0);
    // Four frames, timer 21 to 24, of 4 pixels each: the sword draws back 16 pixels against its
    // own direction, then holds until lunges_at.
    if (timer >= draws_back_from && timer < holds_from) {
        // All swords get here in the same frame. The check keeps the sound from being played once
        // for each.
        if (!snd_is_playing(snd_deveda_jump)) snd_play_pitch(snd_deveda_jump, 0.8);
        x -= x_towards(4, angle), y -= y_towards(4, angle);
    }
    // The timer goes on counting, so what follows happens exactly once.
    if (timer != lunges_at) return;
    const Ref<obj_afterimage_grow> burst = scr_afterimage_grow(this);
    burst->xrate = burst->yrate = 0.4;
    burst->fade = 0.2;
    if (!snd_is_playing(snd_deveda_cut)) snd_play_pitch(snd_deveda_cut, 0.8);
    damage = lunge_hurts;
    // Until now the sword was moving along its old way while it turned. From here it flies where
    // it points.
    mydirection = angle;
    // _maxspeed has to rise too, or the next step() would cut the speed back to the old limit of
    // 30.
    _speed = _maxspeed = lunge_pace;
}

void obj_sword_tunnel_sword::fly() {
    // As far as a lunge flies in one frame. If lunge_pace grew beyond it, a sword could pass the
    // soul in a frame without any check on the way.
    constexpr double near_soul = 80;
    const Ref<obj_heart> soul = the<obj_heart>();
    const bool close = soul && std::abs(x - soul->x) < near_soul && std::abs(y - soul->y) < near_soul;
    colour = close ? colour::red : con == lunges ? merge_colour(colour::red, colour::white, std::min(1.0, timer / 10.0)) : colour::white;
    // This has to come before the move, since it checks the places between the present one and the
    // next.
    if (close) strike_on_the_way();
    x += x_towards(_speed, mydirection);
    y += y_towards(_speed, mydirection);
    const Ref<obj_afterimage> trail = scr_afterimage(this);
    trail->x = (before_x + x) / 2, trail->y = (before_y + y) / 2;
    trail->alpha = 0.4;
    if (con == lunges) trail->colour = colour::white;
}

// Checks the places on the way, because the sword is so fast that it would skip the soul.
void obj_sword_tunnel_sword::strike_on_the_way() {
    constexpr double step_length = 8;
    const double from_x = x, from_y = y;
    // At 80 pixels per frame there are 10 steps, and the loop checks 8, 16 and so on to 72 pixels.
    // Below 16 pixels per frame there is one step, so the loop checks nothing. The end of the way
    // isn't checked here either.
    const int steps = std::max(1, static_cast<int>(std::abs(_speed) / step_length));
    for (int i = 1; i < steps; i++) {
        // The sword itself is moved for the test, because touching() and hits() both work from x
        // and y.
        x = from_x + x_towards(_speed * i / steps, mydirection), y = from_y + y_towards(_speed * i / steps, mydirection);
        if (touching<obj_heart>(*this)) hits();
    }
    // fly() adds the whole way afterwards, so the sword has to be back at its start.
    x = from_x, y = from_y;
}

// A lunge only hits close to its red line, so that the ends of the crossguard do no damage.
void obj_sword_tunnel_sword::hits() {
    constexpr double edge = 9;
    const Ref<obj_heart> soul = the<obj_heart>();
    // The soul's distance from the line through the blade, with a sign for the side. For a sword
    // that points right, a soul 12 pixels above or below gives 12 in size, which is beyond the
    // edge; 9 would still count.
    const double off = (soul->centre_x() - x) * y_towards(1, angle) - (soul->centre_y() - y) * x_towards(1, angle);
    // The narrow test holds from the call of lunge(), so also while the sword is turning and
    // drawing back. A passing sword hits with its whole shape.
    if (con != lunges || std::abs(off) <= edge) Parent::hits();
}

std::vector<Instance::Box> obj_sword_tunnel_sword::will_hurt(int ahead) const {
    // The blade is covered by five small boxes along its angle, from 40 pixels behind its centre
    // to 40 ahead.
    constexpr double half_blade = 40, half_width = 5;
    std::vector<Box> there;
    const auto blade = [&](double px, double py) {
        for (const double at : {-half_blade, -20.0, 0.0, 20.0, half_blade})
            there.push_back(Box::around(px + x_towards(at, angle), py + y_towards(at, angle), half_width));
    };
    double far = 0, pace = _speed;
    if (con == lunges && timer < lunges_at) {
        // Frames of flight by then. At timer 20, looking 8 frames ahead gives -2: the sword hasn't
        // started, and its present place is the answer. Looking 12 ahead gives 2.
        const int flies = timer + ahead - lunges_at;
        if (flies < 0) return blade(x, y), there;
        // Reports the whole line from the start, not only the last frame's part: 2 frames of
        // flight give points every 10 pixels up to 240. Points are enough, since a lunge only hits
        // close to its line.
        for (double at = 0; at <= (flies + 1) * lunge_pace && at < 700; at += 10) {
            const double bx = x + x_towards(at, angle), by = y + y_towards(at, angle);
            there.push_back({bx, by, bx, by});
        }
        return there;
    }
    // Speeds up first and moves then, in the same order as step(). From speed 6 with gravity 1,
    // three frames give 7 + 8 + 9 = 24 pixels.
    for (int i = 0; i < ahead; i++) pace = std::min(pace + _gravity, _maxspeed), far += pace;
    // Covers only the way of the last frame, here from 15 to 24 pixels. If the sword is still
    // behind its present place by then, far is negative and the result is empty.
    for (double at = std::max(0.0, far - pace); at <= far; at += 10) blade(x + x_towards(at, mydirection), y + y_towards(at, mydirection));
    return there;
}

void obj_sword_tunnel_sword::draw() {
    constexpr double length = 999;
    // The red line needs 10 draws to reach 0.5 and at most 5 to vanish after the start. It changes
    // here and not in step(), so its pace depends on one draw per frame.
    line = con == lunges && timer < lunges_at ? std::min(0.5, line + 0.05) : std::max(0.0, line - 0.1);
    if (line > 0)
        draw::sprite(spr_lasergun_laser_telegraph, 0, x, y, {length / draw::sprite_width(spr_lasergun_laser_telegraph), 0.8, angle, colour::red, line});
    constexpr int copies = 10;
    // Fills the jump between two frames with copies that get fainter towards the old place. A
    // sword that moved 4 pixels or less gets none.
    for (int i = 0; i < copies && std::hypot(x - before_x, y - before_y) > 4; i++)
        draw::sprite(sprite, 0, lerp(before_x, x, i / 10.0), lerp(before_y, y, i / 10.0), {xscale, yscale, angle, colour, i / 20.0});
    draw_self();
}

// --- The knight points, and the swords come ------------------------------------------------------------------------------------------------------

struct obj_deveda_swordtunnelanim : Object<obj_deveda_swordtunnelanim, obj_knight_figure> {
    void begin() {
        sprite = spr_hollowknave_point_ol;
        if (const Ref<obj_growtangle> box = the<obj_growtangle>()) depth = box->depth - 1;
        scr_lerpvar(this, &Instance::frame, 0, 4, 10);
        // The sequence has to be kept in a member, because step() carries it on frame by frame.
        play = attack();
    }
    void step() override {
        constexpr double hovers_by = 8;
        constexpr int trails_for = 26;  // frames
        play.step();
        clock++;
        y = ystart + std::sin(clock / 16.0) * hovers_by;
        // The images take the drift of the moment. It runs from 4 to -18, so the first ones slide
        // to the right and later ones ever faster to the left.
        if (clock < trails_for && clock % 2 == 0) scr_afterimage(this)->hspeed = drift;
        rustle();
    }

private:
    // The knight dissolves, and is back when the last sword has flown.
    Sequence attack() {
        scr_lerpvar(this, &obj_deveda_swordtunnelanim::drift, 4, -18, 40, ease::quad, ease::in);
        co_await frames(20);
        hspeed = -4;
        scr_lerpvar(this, &Instance::alpha, 1, 0, 10);
        while (global::turntimer >= 10) co_await frames(1);
        hspeed = 0;
        // The invisible knight has been moving left the whole time, so it has to be put back
        // before it shows again.
        x = home().x;
        sprite = spr_hollowknave_ball_transition_sword;
        frame = 5;
        frame_speed = 0.5;
        alpha = 1;
        // At half a picture per frame, 7 frames lead from picture 5 to about 8.5, where the
        // animation stops.
        co_await frames(7);
        frame_speed = 0;
    }
    // Plays a gust while the knight dissolves, then the noise of swords that come nearer.
    void rustle() const {
        constexpr int gone_at = 20, come_from = 60, near_in = 120;  // frames
        const int coming = clock - come_from;
        // Rises from frame 15 to 20 and is gone at 40, well before the second noise begins at 60.
        const double gust = 0.8 * std::min(clamp01((clock - 15) / 5.0), clamp01(1 - (clock - gone_at) / 20.0));
        const double swords = std::min(clamp01(coming / 20.0), clamp01(1 - (coming - near_in) / 5.0)), pitch = std::lerp(0.4, 1, clamp01(coming / 120.0));
        // At clock 90, coming is 30: swords is 1, pitch 0.55 and loud 0.455. The part from the
        // pitch stays after the swords have faded, so a quiet rustle of 0.1 remains.
        const double loud = coming < 0 ? gust : 0.4 * swords + pitch / 10;
        for (int i = 0; i < 2 && clock % 3 == 0 && loud > 0; i++) snd_play_x(snd_knight_leaf, loud, (coming < 0 ? 1 : pitch) + chance::below(0.2));
        if (coming > 0 && coming % 11 == 0 && swords > 0) snd_play_x(snd_knight_hum, swords, 1);
    }

    Sequence play;
    int clock = 0;
    double drift = 4;
};

// begin() puts the pointing knight in place, and flies() sends the pairs, shifts the tunnel's
// centre between them and calls lunge() at the end. Timing lives in flies(), while add_sword()
// turns the tunnel's state into a place, an angle and a speed.
struct SwordTunnel : Pattern {
    void begin(obj_dbulletcontroller& it) override { stand_in<obj_deveda_swordtunnelanim>(it)->begin(); }
    Sequence play(obj_dbulletcontroller& it) override { return flies(it); }

    // Reaches the swords that exist at this moment. One made later would just pass.
    static void lunge() {
        for (obj_sword_tunnel_sword& it : each<obj_sword_tunnel_sword>()) it.lunge();
    }

    static Sequence flies(obj_dbulletcontroller& it) {
        const int kind = std::clamp<int>(it.difficulty, 0, std::size(tunnels) - 1);
        // A copy, because a waving tunnel that turns rewrites its drift and gap for each pair.
        Tunnel now = tunnels[kind];
        const int attack_time = kind == widest_wave ? 250 : 230;
        double middle = 0, way = 180;
        // drifts is -1, 0 or 1, and left counts the pairs until it changes. passed starts with the
        // random wait, so a late first pair doesn't make the attack longer.
        int drifts = randomsign(), left = chance::whole(2, 4) * now.run_factor, wave = 0, passed = chance::whole(34, 44);
        co_await frames(passed);
        for (int between = frames_between_swords; passed < attack_time; passed += between) {
            const Ref<obj_growtangle> box = the<obj_growtangle>();
            if (!box) co_return;
            wave++;
            if (now.turns > 0 && now.waves) {
                // The drift swings between 0 and 5, and the gap follows from 34 to 41, so the
                // tunnel is widest where it shifts fastest. The swords of a pair are then 136 to
                // 164 pixels apart.
                now.drift = std::abs(std::sin((2 * wave - 1) / 8.0)) * 5;
                now.gap = 34 + 1.4 * now.drift;
            }
            for (const int side : {-1, 1})
                if (!add_sword(it, now, *box, way, middle, side, wave)) co_return;
            // Faster swords come closer together. Pair 1 gives 4 - 0.33, rounded up to 4 frames;
            // pair 9 gives 4 - 1.99, rounded up to 3. It never gets below 3.
            if (now.waves && now.turns <= 0) between = static_cast<int>(std::ceil(frames_between_swords - std::max(0.0, 2 * std::sin(wave / 6.0))));
            else snd_play_x(snd_knight_blade, 0.3, 1.2);
            way += now.turns;
            middle += drifts * now.drift;
            if (--left <= 0) {                   // the end of a run, or of a pause
                constexpr double farthest = 20;  // pixels from the box's centre; from there, no run leads further outwards
                drifts = drifts != 0 ? 0 : randomsign();
                // Only a new run can be turned round here, as a pause has drifts = 0. With middle
                // at 30, a run outwards gives 30 > 20 and becomes a run inwards. With a drift of
                // 10, a run of 4 pairs from 20 gets to 60 at most.
                if (drifts * middle > farthest) drifts = -drifts;
                left = (drifts == 0 ? chance::whole(1, 3) : chance::whole(2, 4)) * now.run_factor;
            }
            // The last wait is cut short so that the lunge comes exactly at attack_time. If a pair
            // comes at 227 of 230, this waits 3 frames; passed becomes 231, and the frame left
            // over is waited after the lunge.
            co_await frames(std::min(between, attack_time - passed));
        }
        lunge();
        co_await frames(passed - attack_time);
        for (int echo = 0; echo < 3; echo++) {
            snd_play_x(snd_knight_blade, 0.3, 1.2);
            co_await frames(frames_between_swords);
        }
    }

    // Makes one sword of a pair: above or below the gap, by `side`.
    static bool add_sword(obj_dbulletcontroller& it, const Tunnel& now, const obj_growtangle& box, double way, double middle, int side, int wave) {
        const bool straight = now.turns <= 0;
        const double beside = straight ? side * (straight_gap + now.gap) / 2 : side * 2 * now.gap;
        // In a straight tunnel the way is 180, so going back from the box's centre leads right, to
        // just outside the view. up is at a right angle to the way: 180 + 270 is 90, straight up.
        const double back = straight ? camerax() + 640 + beside_view - box.x : from_afar, up = way + 270;
        const double at_x = box.x + x_towards(back, way + 180) + x_towards(middle + beside, up),
                     at_y = box.y + y_towards(back, way + 180) + y_towards(middle + beside, up);
        const Ref<obj_sword_tunnel_sword> sword = it.place<obj_sword_tunnel_sword>(at_x, at_y);
        if (!sword) return false;
        sword->depth = box.depth - 2;
        sword->element = element::dark;
        sword->grazepoints = 0.8;
        sword->mydirection = way;
        sword->angle = up + (side > 0 ? 180 : 0);  // they point at the gap
        // The sine moves the starting speed between about -10 and 23, so swords of slow pairs back
        // away before they come.
        if (straight && now.waves) sword->_speed += std::sin(wave / 6.0) * 16 + chance::below(1);
        if (straight) return true;
        // 1 if the sword flies level and 0.8 if it flies straight up or down.
        const double flat = 1 - 0.2 * std::abs(sin_degrees(way));
        sword->_speed = -8 * flat;  // at first it backs away
        // With flat = 1 the first steps are -6, -4, -2 and 0, so the sword backs off 12 pixels in
        // four frames and then comes. In the waving tunnel a wider pair speeds up a little less.
        sword->_gravity = 2 * flat - (now.waves ? now.drift / 15 : 0);
        return true;
    }
};
static const PatternOf<SwordTunnel> sword_tunnel(153);
