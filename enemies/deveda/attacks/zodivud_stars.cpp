/*
 * Makes the stars and steers them. While the knight gathers, gather_stars() lets stars appear far
 * from it on a beat set by `intensity`, and fly_inwards() turns, shrinks and finally removes them.
 * In the roar, spray() throws new ones out from the centre through throw_star(). `star_way` runs
 * through both stages, so each ring, pair and spray goes on from the angle of the last. A star
 * itself notices when it leaves the view, hurts the heroes and bursts into children.
 */
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "enemies/deveda/attacks/zodivud.hpp"
#include "enemies/deveda/deveda.hpp"
#include "sounds/knight.hpp"

namespace {
constexpr double from_afar = 600, gone_near = 12;                          // pixels from the knight
constexpr double full_size = 170, smallest = 0.2;                          // a star's scale is its distance divided by full_size, but not less than `smallest`
constexpr double pairs_from = 2.7, all_near_from = 3, last_ones_at = 3.7;  // intensity
constexpr int sprays_every = 5, sprays_from = 6, sprays_until = 160;
}  // namespace

// --- One star --------------------------------------------------------------------------------------------------------------------------------

void obj_deveda_zodivud_star::step() {
    const double w = std::abs(width()), h = std::abs(height()), left = x - camerax(), top = y - cameray();
    const bool inside = left > -w && left < 640 + w && top > -h && top < 480 + h;
    // A star from afar begins outside, so leaving counts only after it has once been in the view.
    // Its own size is the margin.
    if (!inside && was_inside) return destroy();
    was_inside = was_inside || inside;
    Parent::step();
}

void obj_deveda_zodivud_star::draw() {
    if (con == thrown) draw_body(0, 0);
    else Parent::draw();
}

void obj_deveda_zodivud_star::hits() {
    if (!active || !scr_precise_hit(*this, 2)) return;
    if (const Ref<obj_deveda_enemy> it = the<obj_deveda_enemy>()) it->hit_all_heroes();
    else scr_damage({damage, target, element});
}

obj_knight_star::Piece obj_deveda_zodivud_star::piece(int i) const {
    constexpr double ways[pieces] = {90, 156, 213, 279, 345, 42};
    return {ways[i], 1};
}

void obj_deveda_zodivud_star::burst() {
    for (int i = 0; i < pieces; i++) {
        const Ref<obj_deveda_pointing_starchild> child = childbullet<obj_deveda_pointing_starchild>(x, y);
        if (!child) return;
        child->direction = child->angle = piece(i).way;
        child->speed = piece(i).speed;
        // Negative friction speeds the child up: from 1 to 2 pixels per frame in 10 frames.
        child->friction = -0.1;
        // A star of scale 3 gives children of 1.5, and one of 1.6 gives 1, the least.
        child->xscale = child->yscale = std::max(1.0, xscale * 0.5);
        child->depth = depth;
    }
}

// --- All stars -----------------------------------------------------------------------------------------------------------------------------------

void obj_deveda_zodivud2::star_from_afar(double way, double pace) {
    const double at_x = centre_x() + x_towards(from_afar, way), at_y = centre_y() - 55 + y_towards(from_afar, way);
    const Ref<obj_deveda_zodivud_star> star = childbullet<obj_deveda_zodivud_star>(at_x, at_y);
    if (!star) return;
    star->wall_destroy = false;
    star->direction = direction_to(at_x, at_y, centre_x(), centre_y());
    star->speed = pace;
    star->friction = -0.1;
    star->xscale = star->yscale = 2;
    star->depth = depth - 1;
}

// Throws rings of six stars at first, and pairs later. Both come more often as the intensity grows.
void obj_deveda_zodivud2::gather_stars() {
    if (--fires_in > 0) return;
    // Gives 4 frames at intensity 1.5, 3 from 2, 2 from 3 and 1 at 4. `tolerance` makes up for
    // sums that end just below a whole number.
    fires_in = 5 - static_cast<int>(intensity + tolerance);
    const bool rings = intensity < pairs_from, throws = ++fired == 1 && intensity < last_ones_at;
    // Rings come at one beat in three, so every 12 frames at intensity 1.5. For pairs the count
    // restarts at each beat, so that the next one can throw again.
    if (!rings || fired == 3) fired = 0;
    if (throws && rings) {
        star_way += 32;
        // The six steps of 60 make a full turn, so the next ring is 32 degrees on from this one.
        for (int i = 0; i < 6; i++) star_from_afar(star_way += 60, 8 + intensity);
    } else if (throws) {
        star_way += 9;
        for (const double opposite : {0.0, 180.0}) star_from_afar(star_way + opposite, 16);
    }
    if (intensity >= all_near_from) move_stars_near();
}

// Moves stars that are far outside of the view close to its edge.
void obj_deveda_zodivud2::move_stars_near() {
    constexpr double beyond_view = 60;
    for (obj_deveda_zodivud_star& star : each<obj_deveda_zodivud_star>()) {
        // Clamping x and y apart bends a star's course, which fly_inwards() sets anew right after.
        star.x = std::clamp(star.x, camerax() - beyond_view, camerax() + camerawidth() + beyond_view);
        star.y = std::clamp(star.y, cameray() - beyond_view, cameray() + cameraheight() + beyond_view);
    }
}

// The stars fly in a spiral and get smaller.
void obj_deveda_zodivud2::fly_inwards() {
    for (obj_deveda_zodivud_star& star : each<obj_deveda_zodivud_star>()) {
        const double far = distance(star.x, star.y, centre_x(), centre_y());
        if (far < gone_near) {
            star.destroy();
            continue;
        }
        // At 340 pixels the scale is 2, at 170 it is 1, and from 34 inwards it stays 0.2.
        star.xscale = star.yscale = std::max(smallest, far / full_size);
        star.direction = direction_to(star.x, star.y, centre_x(), centre_y());
        // The sideways step makes the spiral: a speed of 9.5 at intensity 1.5 gives about 4 pixels
        // aside. Dividing by the intensity straightens the path later on.
        const double aside = 0.625 * star.speed / intensity;
        star.x += x_towards(aside, star.direction + 90);
        star.y += y_towards(aside, star.direction + 90);
    }
}

Ref<obj_deveda_zodivud_star> obj_deveda_zodivud2::throw_star(double way, double pace, double grows_to, int grows_in) {
    const Ref<obj_deveda_zodivud_star> star = childbullet<obj_deveda_zodivud_star>(centre_x(), centre_y());
    if (!star) return star;
    star->wall_destroy = false;
    star->direction = way;
    star->speed = pace;
    star->depth = depth - 1;
    scr_lerpvar(star, &Instance::xscale, 0.1, grows_to, grows_in);
    scr_lerpvar(star, &Instance::yscale, 0.1, grows_to, grows_in);
    return star;
}

void obj_deveda_zodivud2::spray() {
    constexpr double angle_between_stars = 20;
    // From frame 10 to 160 in steps of 5 there are 31 sprays of three stars each.
    if (roar_timer < sprays_from || roar_timer > sprays_until || roar_timer % sprays_every != 0) return;
    snd_play_x(snd_knight_star, 0.5, 0.5);
    star_way += 60 + chance::whole(0, 10);
    throw_star(star_way, 6.5 + chance::below(2), 1.6, 32);
    for (const int side : {-1, 1}) throw_star(star_way + side * angle_between_stars, 8.5 + chance::below(2), 1.6, 32);
}
