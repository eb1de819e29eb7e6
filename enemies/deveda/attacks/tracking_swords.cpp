// Swords appear one after the other and move with the soul, each on its own side. A sword turns red, stands still, and cuts straight across
// the box, along a line that has grown meanwhile.
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "enemies/deveda/attacks/stand_in.hpp"
#include "party/equipment.hpp"
#include "pictures/cast.hpp"
#include "pictures/effects.hpp"
#include "sounds/knight.hpp"

namespace {

// Both are only asked for with running_pattern(). The first has to stay the number under which the
// vortex pattern is registered, or the beat and the pay made for that pair of attacks are lost.
constexpr int vortex = 154, rotating_slash = 104;  // patterns that can run beside this one
// The sides are 45 degrees apart. remembered has to stay below sides: next_side() searches until
// it finds a side that isn't remembered, and would never end if all were.
constexpr int sides = 8, remembered = 5;
constexpr double from_soul = 120, drawn_back = 130;                 // pixels
constexpr int appears_for = 5, winds_up_for = 30, flashes_for = 5;  // frames
// Together with the times above, a sword cuts 5 + 30 + 5 + 2 = 42 frames after it appears and is
// gone after 45. That fits into quiet_end, so the last sword can finish within the turn.
constexpr int strikes_at = 2, slash_lives = 3, gone_at = 5;         // frames of the strike
constexpr double reach = 900;
constexpr int quiet_end = 70;  // frames at the end of the turn without new swords

struct Beat {
    int first, shrinks_by, shortest;  // frames: the first interval between two swords; each sword shortens it, down to the shortest
    bool pairs = false;
};
// The index is the variant, 0 to 3. The two single beats replace these while another pattern runs
// beside this one.
constexpr Beat beats[] = {{32, 4, 16}, {24, 0, 24}, {24, 0, 24, true}, {20, 4, 13}}, beside_slash{55, 0, 24}, beside_vortex{24, 4, 16};
enum { leaves_pellets = 1 };  // a value of `variant`

}  // namespace

// --- The cut ----------------------------------------------------------------------------------------------------------------------------------

struct obj_tracking_sword_slash : Object<obj_tracking_sword_slash, obj_collidebullet> {
    // It is invisible because the object that sets the rhythm draws it, cut off at the box's edge.
    // A hit doesn't destroy it, so it stays for its few frames either way.
    obj_tracking_sword_slash() {
        sprite = spr_pixel_white_front;
        destroyonhit = wall_destroy = visible = false;
        xscale = reach;
        yscale = 2;
        element = element::dark;
        timepoints = 11;
    }
    void step() override {
        if (++timer >= slash_lives) destroy();
    }
    bool goes_straight_on() const override { return false; }  // the sword's will_hurt() covers it

private:
    int timer = 0;
};

// Gives TP if the soul is close to the cut without being hit.
struct obj_tracking_sword_slash_extra_graze : Object<obj_tracking_sword_slash_extra_graze, obj_bulletparent> {
    // strike() replaces this with the pay for the present attack.
    double tp = 7;

    // The same length as the cut but 7 pixels wide instead of 2, so it reaches 2.5 pixels further
    // on both sides.
    obj_tracking_sword_slash_extra_graze() {
        sprite = spr_pixel_white_front;
        visible = false;
        xscale = reach;
        yscale = 7;
    }
    void step() override {
        const Ref<obj_heart> soul = the<obj_heart>();
        // A soul that has just been hit is invulnerable and gets nothing, which keeps this a
        // reward for a near miss.
        if (soul && !invulnerable() && touch(*this, *soul)) {
            const auto worn = [](int armor) { return scr_armorcheck_equipped_party(armor); };
            // The factor stops at 3. Counts of 2 and 1 give 1 + 0.2 + 0.05 = 1.25, so 7 becomes
            // 8.75.
            scr_tensionheal(tp * std::min(3.0, 1 + 0.1 * worn(armor::tension_bow) + 0.05 * worn(armor::lode_stone)));
            // The band would touch the soul again in the next frame, so it has to go after paying
            // once.
            return destroy();
        }
        if (++timer >= slash_lives) destroy();
    }

private:
    int timer = 0;
};

// --- Pellets that a cut leaves -------------------------------------------------------------------------------------------------------------------

struct obj_tracking_sword2 : Object<obj_tracking_sword2, obj_collidebullet> {
    obj_tracking_sword2() {
        sprite = spr_ball_small_pixel_hitbox;
        frame_speed = 0;
        active = destroyonhit = false;
        alpha = 0.5;
        // One random angle for all three. As the pull goes the way the pellet already faces, it
        // drifts off in a straight line.
        angle = direction = gravity_direction = chance::whole(0, 360);
    }
    void step() override {
        constexpr int wakes_at = 30;
        constexpr double near_box = 200;
        // Until then the pellet is half transparent and inactive, which gives the soul 30 frames
        // to get away from it.
        if (++timer == wakes_at) {
            gravity = 0.01;
            active = true;
            alpha = 1;
        }
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        // Near the box a pellet stays as long as the box does. Further out, or without a box, it
        // loses 0.1 of its alpha per step until it is gone.
        if (box && std::abs(x - box->x) < near_box && std::abs(y - box->y) < near_box) return;
        if ((alpha -= 0.1) < 0.1) destroy();
    }

private:
    int timer = 0;
};

// --- A sword ----------------------------------------------------------------------------------------------------------------------------------------

struct obj_tracking_sword1 : Object<obj_tracking_sword1, obj_bulletparent>, Hurts {
    // The order counts: step() follows the soul in the states before stands, and will_hurt() skips
    // those before aims.
    enum { comes, aims, stands, strikes };
    int con = comes, timer = 0;
    int variant = 0;
    double len = from_soul;
    FIELDS(con, timer, variant)

    obj_tracking_sword1() {
        sprite = spr_hollowknave_sword_ol;
        frame_speed = 0;
        alpha = 0;
    }
    // The sword stands on the given side of the soul and points back at it: side 90 is above, with
    // the blade downwards. The direction has to be set before follow(), which works out the place
    // from it.
    void begin(double side) {
        direction = side;
        angle = side + 180;
        follow();
        snd_play_pitch(snd_knight_blade, 1.3);
    }
    void step() override;
    void draw() override;
    void draw_line() const;

    // The sword has no damage of its own. It answers for the cut that it is going to make.
    bool hurts() const override { return true; }
    bool goes_straight_on() const override { return false; }
    std::vector<Box> will_hurt(int ahead) const override {
        // A sword that is still appearing is left out, since its line will move with the soul for
        // another 30 frames or more.
        if (con < aims) return {};
        // Frames until the cut. While aiming at timer 10 that is 30 - 10 + 5 + 2 = 27, so the line
        // counts as dangerous from 26 to 30 frames ahead. The margin has one frame before the cut
        // and its lifetime after it.
        const int until = (con == aims ? winds_up_for - timer + flashes_for : con == stands ? flashes_for - timer : -timer) + strikes_at;
        if (ahead < until - 1 || ahead > until + slash_lives) return {};
        std::vector<Box> line;
        const Ref<obj_heart> soul = the<obj_heart>();
        constexpr double line_length = 300, step = 8, half_width = 2;
        // 38 small boxes from the sword along its angle. While it aims, they show where the cut
        // would fall if the soul stayed where it is.
        for (double at = 0; soul && at < line_length; at += step) line.push_back(Box::around(x + x_towards(at, angle), y + y_towards(at, angle), half_width));
        return line;
    }

private:
    void follow();
    void strike();
    void leave_pellets() const;
    void draw_rim() const;
};

void obj_tracking_sword1::follow() {
    constexpr double highest = 40, lowest = 320;  // relative to the view
    const Ref<obj_heart> soul = the<obj_heart>();
    if (!soul) return;
    x = soul->centre_x() + x_towards(len, direction);
    // Only the height is limited, so that the sword stays in view. The angle doesn't change with
    // it, so the line of a slanting sword can then miss the soul's centre.
    y = std::clamp(soul->centre_y() + y_towards(len, direction), cameray() + highest, cameray() + lowest);
}

void obj_tracking_sword1::step() {
    // From stands on, the place is fixed. The cut therefore falls where the line was last seen,
    // and the soul can step out of it.
    if (con < stands) follow();
    timer++;
    // The timer counts within a state, so each change has to start it again.
    const auto next = [this](int state) { con = state, timer = 0; };
    switch (con) {
        case comes:
            alpha = 0.5 * timer / appears_for;
            if (timer == appears_for) next(aims);
            return;
        case aims: {
            constexpr int red_from = 10;
            // 0 up to timer 10, 0.5 at 20 and 1 at 30.
            const double share = clamp01((timer - red_from) / 20.0);
            if (timer >= red_from) alpha = 0.8 + 0.2 * share;
            // len is drawn on from its own last value, so it gets there sooner than share does:
            // about 129.7 of 130 at timer 20. follow() uses it in the next step.
            len = std::lerp(len, drawn_back, share);
            colour = merge_colour(colour::white, colour::red, timer / static_cast<double>(winds_up_for));
            if (timer < winds_up_for) return;
            // Marks the moment at which the sword stops following.
            scr_afterimage_grow(this)->fade = 0.3;
            return next(stands);
        }
        case stands:
            if (timer == flashes_for) next(strikes);
            return;
        default: strike();
    }
}

void obj_tracking_sword1::strike() {
    if (timer == 1) snd_play_pitch(snd_knight_slash, 1.3);
    if (timer == strikes_at) {
        // The soul earns less per cut if pellets or the vortex give it further chances to graze.
        const bool small_pay = variant == leaves_pellets || obj_dbulletcontroller::running_pattern(vortex);
        const Ref<obj_tracking_sword_slash> cut = childbullet<obj_tracking_sword_slash>(x, y);
        const Ref<obj_tracking_sword_slash_extra_graze> band = make<obj_tracking_sword_slash_extra_graze>(x, y);
        if (!cut) return destroy();
        // Shifts the shape by half its width, at a right angle to the line: 1 pixel for the cut
        // and 3.5 for the band. yscale therefore has to be final before this is called.
        const auto centre_on_line = [this](Instance& it) {  // the origin of its sprite is at the edge
            it.angle = angle;
            it.x += x_towards(it.yscale / 2, angle + 90), it.y += y_towards(it.yscale / 2, angle + 90);
        };
        centre_on_line(*cut);
        centre_on_line(*band);
        cut->grazepoints = small_pay ? 2 : 4;
        cut->timepoints = 11;
        cut->element = element::dark;
        band->tp = small_pay ? 4 : 7;
        if (variant == leaves_pellets) leave_pellets();
    }
    // Until here the sword only waits; the cut and the band count their own frames.
    if (timer == gone_at) destroy();
}

void obj_tracking_sword1::leave_pellets() const {
    constexpr int most_pellets = 27;
    constexpr double near_box = 200;
    const Ref<obj_growtangle> box = the<obj_growtangle>();
    if (!box) return;
    for (int i = 0; i < most_pellets; i++) {
        // Looks at 27 places along the cut, about 33 pixels apart, and goes on only with those
        // near the box.
        const double share = i / static_cast<double>(most_pellets), at = reach * share, px = x + x_towards(at, angle), py = y + y_towards(at, angle);
        if (std::abs(px - box->x) >= near_box || std::abs(py - box->y) >= near_box) continue;
        // Spreads the pellets more the further they are from the sword: 33 becomes 38, 67 becomes
        // 86 and 100 becomes 144. Some land beyond near_box this way, and those start to fade in
        // their first step.
        const double there = at * (1 + 4 * share);
        if (!childbullet<obj_tracking_sword2>(x + x_towards(there, angle), y + y_towards(there, angle))) return;
    }
}

void obj_tracking_sword1::draw() {
    if (con == strikes) {
        constexpr int copies = 40;
        // After that the sword is no longer drawn, although it lives on until gone_at.
        if (timer > strikes_at) return;
        for (int i = 0; i < copies; i++) {
            const double at = reach * i / copies, strength = (0.2 + i / 80.0) / timer;
            draw::sprite(sprite, 0, x + x_towards(at, angle), y + y_towards(at, angle), {xscale, yscale, angle, colour, strength});
        }
        return;
    }
    draw_rim();
    draw_self();
    if (con != stands) return;
    // Holds the drawing state for this scope, so that the flat colour of the flash doesn't spread
    // to what is drawn next.
    const draw::Keep keep;
    draw::state().solid = true;
    draw_self();
}

// A light outline, so that the sword is visible in front of black.
void obj_tracking_sword1::draw_rim() const {
    // Four copies in one flat colour, each moved by 2 pixels. They have to be drawn before the
    // sword, which then covers all but their edges.
    constexpr Colour moonlit = rgb(150, 140, 190);
    constexpr double edge_width = 2;
    const draw::Keep keep;
    draw::state().solid = true;
    for (const double side : {0.0, 90.0, 180.0, 270.0})
        draw::sprite(sprite, 0, x + x_towards(edge_width, side), y + y_towards(edge_width, side), {xscale, yscale, angle, moonlit, alpha * 0.6});
}

// The line of the coming cut. It grows while the sword moves with the soul, and is white once the sword stands still.
void obj_tracking_sword1::draw_line() const {
    constexpr double line_length = 400;  // pixels; it ends beyond the box
    constexpr Colour faint = rgb(70, 0, 10), certain = rgb(190, 0, 20);
    // This isn't called by the sword's own draw(), but by the object that sets the rhythm, which
    // limits it to the box.
    if (con != aims && con != stands) return;
    // The length follows the wind-up: 200 pixels at timer 15, and the full 400 at its end.
    const double grown = con == stands ? 1 : timer / static_cast<double>(winds_up_for), length = line_length * grown;
    const draw::Keep keep;
    draw::state().colour = con == stands ? colour::white : merge_colour(faint, certain, grown);
    draw::line(x, y, x + x_towards(length, angle), y + y_towards(length, angle), 2);
}

// --- The swords' rhythm ---------------------------------------------------------------------------------------------------------------------------------

struct obj_tracking_swords_reroriz : Object<obj_tracking_swords_reroriz, obj_bulletparent> {
    // This object sets the beat, picks the sides and draws all lines and cuts. The swords run by
    // themselves once begin() has been called on them.
    int variant = 0;
    FIELDS(variant, timer, rate)

    void begin(int kind) {
        // Has to be within 0 to 3 because it is an index into beats. Each sword gets it too, so
        // variant 1 means both the second beat and pellets.
        variant = std::clamp(kind, 0, 3);
        // Chosen once, so a pattern that starts later doesn't change the beat. If both others are
        // running, the slash decides.
        beat = obj_dbulletcontroller::running_pattern(rotating_slash) ? beside_slash
               : obj_dbulletcontroller::running_pattern(vortex)       ? beside_vortex
                                                                      : beats[variant];
        rate = beat.first;
        // The first sword comes after 5 frames, whatever the beat.
        timer = rate - 5;
        // -1 is no side, so at first none is taken.
        last_sides.fill(-1);
    }

    void step() override {
        constexpr int in_pair = 4;  // frames
        // Leaves before the timer counts, so the beat stands still rather than running on unseen.
        if (global::turntimer < quiet_end) return;
        timer++;
        // made counts the swords so far. In a beat with pairs, each sword after an odd count
        // follows 4 frames behind its partner.
        const bool second = beat.pairs && made % 2 == 1;
        // Testing for equality is enough, because the timer grows by 1 and rate only changes when
        // the timer is set back.
        if (timer != (second ? in_pair : rate)) return;
        timer = 0;
        // Shortened as soon as a sword comes, the first one included. The beat {32, 4, 16} thus
        // gives 28, 24, 20 and then 16 frames between swords.
        rate = std::max(beat.shortest, rate - beat.shrinks_by);
        const Ref<obj_tracking_sword1> sword = childbullet<obj_tracking_sword1>(x, y);
        sword->variant = variant;
        sword->begin(next_side() * 360.0 / sides);
        sword->depth = the<obj_growtangle>()->depth - 2;
    }

    // Lines and cuts are only visible within the box.
    void draw() override {
        // Has to leave before the drawing in the box begins, so that begin and end stay paired.
        if (!exists<obj_tracking_sword1>() || !exists<obj_growtangle>()) return;
        const draw::Keep keep;
        scr_draw_in_box_begin();
        // Lines first, so that a cut lies over the lines of other swords.
        for (const obj_tracking_sword1& it : each<obj_tracking_sword1>()) it.draw_line();
        for (const obj_tracking_sword_slash& it : each<obj_tracking_sword_slash>()) it.draw_self();
        scr_draw_in_box_end();
    }

private:
    // Returns a side that the last few swords didn't have. If the swords come in pairs, the first ten take the sides in order.
    int next_side() {
        // A random start, then onwards round the circle to the first side that isn't remembered.
        // At most 5 of the 8 are taken, so one is always found.
        int side = chance::whole(0, sides - 1);
        while (std::ranges::find(last_sides, side) != last_sides.end()) side = (side + 1) % sides;
        // The index goes round, so the oldest entry is the one replaced.
        last_sides[static_cast<std::size_t>(made % remembered)] = side;
        made++;
        // made has already been counted up, hence the - 1: the first ten get 0 to 7 and then 0 and
        // 1, neighbouring sides for each pair.
        return beat.pairs && made <= 10 ? (made - 1) % sides : side;
    }
    Beat beat{};
    int timer = 0, rate = 0, made = 0;
    std::array<int, remembered> last_sides{};
};

struct TrackingSwords : Pattern {
    void begin(obj_dbulletcontroller& it) override {
        // The place only serves as the swords' first position, above the box at the top of the
        // view. Their begin() moves them beside the soul at once.
        const Ref<obj_tracking_swords_reroriz> swords = make<obj_tracking_swords_reroriz>(the<obj_growtangle>()->x, cameray());
        it.inherit(*swords);
        swords->begin(it.difficulty);
    }
};
static const PatternOf<TrackingSwords> tracking_swords(151);
