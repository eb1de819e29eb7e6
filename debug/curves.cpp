// Two visual tests: every easing curve applied to a position, an angle and a scale; and perspective in a flat room.
#include <numbers>

#include "core/easing.hpp"
#include "core/globals.hpp"
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "gfx/markers.hpp"
#include "gfx/perspective.hpp"
#include "pictures/heroes.hpp"
#include "pictures/props.hpp"
#include "pictures/suits.hpp"

// Draws two moving test pictures, each run by one object. The first sends a time that swings
// between 0 and 1 through each curve from ease::bounce to ease::circ, one column per curve, and
// lets markers cross the screen by a timed change of x. The second arranges balls in a twisting
// spiral, projects them towards a vanishing point and gives each a shadow on the floor. Its first
// step creates the markers, and each step then places all of them anew from the frame count, so no
// position carries over from the frame before.
struct obj_lerptest : Object<obj_lerptest> {
    int time = 0;  // 50 frames forwards, 50 back
    FIELDS(time)

    obj_lerptest() { depth = layer::tools; }
    void create() override {
        x = 200;
        y = 80;
    }
    void draw() override {
        const draw::Keep keep;
        scr_loc_set_draw_font("main");
        // Runs from 1 to 100 and starts over. Time 25 gives t = 0.5, time 50 gives 1, time 75
        // gives 0.5 again and time 100 gives 0.
        time = time % 100 + 1;
        const double t = scr_pingpong(time * 0.02, 1);
        for (int curve = ease::bounce; curve <= ease::circ; curve++) {
            const double column = x + curve * 55;
            draw::sprite(spr_spadebullet, 0, column, y + lerp_ease_out(0, 90, t, curve));
            draw::sprite(spr_spadebullet, 0, column, y + 190, {.angle = lerp_ease_out(0, 180, t, curve)});
            const double size = lerp_ease_out(0, 1, t, curve);
            draw::sprite(spr_spadebullet, 0, column, y + 274, {size, size});
            for (const double line : {25, 420}) draw::text(column, line, std::to_string(curve));
        }
        for (const double line : {48, 220, 240, 300, 320, 390, 410}) draw::line(0, line, 640, line, 2);
        draw::text(5, 60, "lerp_ease_out(0, 90, t, type)");
        draw::text(5, 244, "lerp_ease_out(0, 180, t, type)");
        draw::text(5, 324, "lerp_ease_out(0, 1, t, type)");
        // In the second half of the cycle each frame adds another marker, so a row of them follows
        // the same curve one frame apart.
        if (time <= 50) return;
        const Ref<obj_marker> chef = scr_marker(x, y, spr_rova_chef);
        scr_lerpvar(chef, &Instance::x, 5, 640, 80, ease::quad, ease::out);
        // One frame longer than the move of 80 frames, so the marker reaches its end before it
        // goes.
        scr_doom(chef, 81);
    }
};

struct obj_perspective_test : Object<obj_perspective_test> {
    static constexpr int count = 48;
    static constexpr double focal = 300, horizon = 80;
    struct Orb {
        Ref<obj_marker> ball, shadow;
        double x = 0;
    };
    std::array<Orb, count> orbs;
    int n = 0;
    FIELDS(n)

    void step() override {
        if (n++ == 0) begin();
        // Swings between -pi and pi, so the spiral turns half a circle each way. Twelve orbs make
        // one full circle, and the 48 make four.
        const double turn = std::sin(n / 60.0) * std::numbers::pi;
        for (int i = 0; i < count; i++) place(orbs[static_cast<std::size_t>(i)], turn + i / 12.0 * 2 * std::numbers::pi);
    }

    void clean_up() override {
        for (const Orb& orb : orbs) {
            // The markers are missing if the object goes before its first step.
            if (orb.ball) orb.ball->destroy();
            if (orb.shadow) orb.shadow->destroy();
        }
    }

private:
    void begin() {
        depth = layer::standing_at(y);
        for (int i = 0; i < count; i++) {
            Orb& orb = orbs[static_cast<std::size_t>(i)];
            orb.x = x - 240 + i * 10;
            orb.shadow = scr_marker(orb.x, y, spr_perspective_orb);
            orb.shadow->colour = colour::black;
            orb.ball = scr_marker(orb.x, y, spr_perspective_orb);
        }
    }
    // The cosine lifts the ball to between 20 and 220 above the floor line y, and the sine puts it
    // at a distance from 240 to 360. Both use one phase, so the orb moves round an ellipse.
    void place(const Orb& orb, double phase) {
        const double height = y + std::cos(phase) * 100 - 120, distance = 300 + std::sin(phase) * 60;
        const double vanish = camerax() + draw::frame_width / 2;
        const Vector3 projected = scr_perspective_scale_depth(orb.ball, orb.x, height, distance, vanish, horizon, focal, depth, 10, HUGE_VAL);
        // The shadow shrinks as the ball rises: at 20 above the floor it has 0.95 of the ball's
        // size, at 220 it has 0.45.
        const double size = round_to_multiple(projected.z, 0.05), shadow_size = size * clamp01((400 - (y - height)) / 400);
        orb.ball->x = orb.shadow->x = projected.x;
        orb.ball->y = projected.y;
        // A farther ball gets a greater depth, up to 600 either way. The shadows' 10000 therefore
        // keeps them behind all the balls.
        orb.ball->depth = depth + (distance - focal) * 10;
        orb.ball->xscale = orb.ball->yscale = size;
        orb.ball->colour = merge_colour(colour::black, colour::white, clamp01(projected.z / 1.5));
        // Scales the floor's distance from the horizon: at scale 1 the shadow lies at y, and a
        // smaller scale moves it up towards the horizon.
        orb.shadow->y = horizon + (y - horizon) * projected.z;
        orb.shadow->depth = depth + 10000;
        orb.shadow->xscale = orb.shadow->yscale = shadow_size;
    }
};
