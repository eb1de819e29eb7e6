/*
 * Moves each piece of confetti as an object with a place on the floor and a height above it, which
 * draw() subtracts from y. The bursts make pieces through piece_at(), which hands them their
 * floor; preloaded ones wait, unseen, to be fired together. In each step a piece in the air falls,
 * is held to the floor's edges, and then lands or sways on. A landed piece lies still until it
 * fades out, or until the wind makes it airborne again.
 */
#include "show/stage/confetti.hpp"

#include "battle/layers.hpp"
#include "core/colours.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "gfx/animations.hpp"
#include "gfx/markers.hpp"
#include "pictures/cast.hpp"
#include "pictures/effects.hpp"
#include "sounds/fanfares.hpp"
#include "sounds/things.hpp"

namespace {

constexpr double spread = 20;                    // degrees to either side of the aim
constexpr int pictures_a_shape = 4;              // the last one lies flat
constexpr double dark_from = 80, dark_at = 160;  // pixels below the floor
constexpr int cards_shine_at = 100;              // frames after the throw

Ref<obj_confetti_overworld> piece_at(double x, double y, double aim, const ConfettiFloor& floor, double height) {
    const Ref<obj_confetti_overworld> piece = make<obj_confetti_overworld>(x, y);
    // Copies just the floor part of the piece, over the values from its constructor, such as
    // maxDepth 800100.
    static_cast<ConfettiFloor&>(*piece) = floor;
    piece->height = height;
    piece->direction = aim + chance::between(-spread, spread);
    return piece;
}

}  // namespace

obj_confetti_overworld::obj_confetti_overworld() {
    sprite = spr_confetti;
    xscale = yscale = 2;
    colour = chance::one_of({rgb(85, 85, 255), rgb(85, 255, 85), rgb(255, 85, 85), colour::cyan, colour::orange});
    frame = chance::whole(0, 2 * pictures_a_shape - 1);
    speed = chance::between(10, 30);
    friction = 2;
    maxDepth = 800100;
    depth = start_depth;
}

void obj_confetti_overworld::become_card(double at_depth) {
    version = 1;
    card_depth = at_depth;
    speed = chance::between(4, 8);
    fallspeed = -chance::between(15, 25);
    colour = rgb(224, 224, 192);
    frame = chance::whole(0, 5);
}

void obj_confetti_overworld::step() {
    if (is_card() && airborne) x--;
    if (preload) {
        // A speed set while the piece waits, as by become_card(), is kept for the start; speed
        // itself goes back to 0, or the piece would move.
        if (speed > 0) preload_speed = speed;
        speed = 0;
        return;
    }
    if (preload_speed > 0) speed = std::exchange(preload_speed, 0);
    if (is_lost()) return destroy();
    // falltime also counts on the floor, since this comes before the return for landed pieces; a
    // card that lies there can still shine.
    if (++falltime == cards_shine_at && is_card()) shine();
    if (!airborne) return fade_away();
    fall();
    keep_to_edges();
    // Needs the height from fall() and over_gap from keep_to_edges(), so both run first. The test
    // of fallspeed keeps a rising piece from landing.
    if (height <= (is_card() ? -64 : 0) && fallspeed >= 0 && !over_gap) return land();
    x += std::sin(siner / 15) * fallspeed / 2;
    siner++;
    frame_speed = 1 + speed / 15;
    const double middle = (miny + maxy) / 2, feet = y + Instance::height();
    // A piece below floor level and behind the middle goes behind the floor: with edges 200 and
    // 340 the middle is 270, and feet at 210 give maxDepth + 600. Otherwise, feet further down
    // give a smaller depth, more in front.
    depth = height < 0 && y < middle ? maxDepth - 10 * (feet - middle) : start_depth - 10 * feet;
    if (is_card()) depth = card_depth;
    place_shadow();
}

bool obj_confetti_overworld::is_lost() const {
    const auto& view = world::view();
    // A piece in the air may be above the view, as it comes down again; one on the floor counts as
    // lost there.
    return y - height > view.y + 500 || x < view.x - 100 || x > view.x + 740 || (!airborne && y < view.y - 100);
}

// The dark that dims the ground, and the cards on it, is behind the glint.
void obj_confetti_overworld::shine() const {
    if (!snd_is_playing(snd_boost)) snd_play(snd_twinkle);
    scr_dark_animation(x + 8, y - height + 8, spr_dizura_card_shine4, 1, 1)->depth = layer::darkener - 1;
}

void obj_confetti_overworld::fade_away() {
    if (!destroyOnLand || --lifetime > 0) return;
    // siner is the clock of the fading here: land() set it to 3, so alpha stays 1 for about 20
    // steps and drops to 0 in about 10 more.
    siner -= 0.1;
    alpha = clamp01(siner);
    if (siner <= 0) destroy();
}

void obj_confetti_overworld::fall() {
    const bool card = is_card();
    // A negative fallspeed means rising. From -20, the brake of 2 and the approach of 0.1 give
    // -17.9, so height grows by 17.9. Above -5 the brake gets weaker, and the piece lingers near
    // its peak.
    if (fallspeed < 0) fallspeed += fallFriction;
    if (fallspeed > -5) fallFriction = card ? 0.8 : 0.4;
    if (speed < 5) friction = 0.4;
    if (fallspeed < (card ? 10 : 2)) fallspeed = scr_approach(fallspeed, card ? 10 : 2, card ? 0.15 : 0.1);
    height -= fallspeed;
}

void obj_confetti_overworld::keep_to_edges() {
    over_gap = (topdrop == -1 && y < miny) || (bottomdrop == -1 && y > maxy);
    double back = miny;
    // At x 320 nothing is added; at x 0 or 640 it is (1 - cos 1) * 40, about 18, which is within
    // the 20 of the test.
    if (topdrop == 2 && y < miny + 20) back += (1 - std::cos(std::abs(x - 320) / 320)) * 40;  // the floor reaches furthest back in its middle
    if (topdrop >= 1 && y < back) y = back;
    else if (bottomdrop == 1 && y > maxy) y = maxy;
}

void obj_confetti_overworld::land() {
    safe_delete(shadow);
    airborne = false;
    fallspeed = speed = 0;
    height = is_card() ? -64 : 0;
    // Each shape ends on its own flat picture: frame 1.5 gives 3. frame can run past 8, hence
    // fmod: 13.5 counts as 5.5 and gives 7.
    frame = std::fmod(frame, 2 * pictures_a_shape) < pictures_a_shape ? pictures_a_shape - 1 : 2 * pictures_a_shape - 1;
    frame_speed = 0;
    x += std::sin(siner / 15);
    siner = 3;
    depth = maxDepth;
    if (is_card()) return;
    const double wide = Instance::width(), tall = Instance::height();
    // The piece comes one depth nearer for each landed piece it overlaps, maxDepth - 3 over three
    // of them, so that a heap doesn't share one depth.
    for (const obj_confetti_overworld& other : each<obj_confetti_overworld>())
        if (&other != this && !other.airborne && std::abs(other.x - x) < wide && std::abs(other.y - y) < tall) depth--;
}

void obj_confetti_overworld::cast_shadow() {
    if (shadow || !airborne) return;
    shadow = scr_dark_marker_depth(x, y, maxDepth + 1, sprite);
    shadow->colour = colour::black;
}

void obj_confetti_overworld::place_shadow() {
    if (!shadow) return;
    // At height 0 the shadow has scale 2, like the piece; at 40 it has 1, and from 80 on it is
    // gone.
    const double size = std::clamp((40 - height / 2) / 20, 0.0, 2.0);
    shadow->frame = frame;
    shadow->xscale = shadow->yscale = size;
    shadow->x = x + (Instance::width() - shadow->width()) / 2;
    shadow->y = y + (Instance::height() - shadow->height()) / 2;
    shadow->alpha = over_gap ? 0 : 1;
}

void obj_confetti_overworld::clean_up() { safe_delete(shadow); }

void obj_confetti_overworld::draw() {
    const double dark = fade ? clamp01((-height - dark_from) / (dark_at - dark_from)) : 0;
    draw::sprite(sprite, frame, x, y - height, {xscale, yscale, angle, merge_colour(colour, colour::black, round_to_multiple(dark, 0.1)), alpha});
}

// --- Bursts ------------------------------------------------------------------------------------------------------------------------

void obj_confetti_popper::step() {
    // The burst waits for the popper's step, so a caller can still change the fields of what
    // scr_confetti() returned.
    for (int i = 0; i < count; i++) piece_at(x, y, aim, *this, height);
    destroy();
}

Ref<obj_confetti_popper> scr_confetti(double x, double y, double aim, double count) {
    const Ref<obj_confetti_popper> popper = make<obj_confetti_popper>(x, y);
    popper->aim = aim;
    popper->count = static_cast<int>(count);
    return popper;
}

void scr_confetti_ext(double x, double y, double aim, double count, const ConfettiFloor& floor, double height) {
    for (int i = 1; i <= count; i++) piece_at(x, y, aim, floor, height);
}

void scr_confetti_preload(double x, double y, double aim, double count, const ConfettiFloor& floor, double height) {
    for (int i = 1; i <= count; i++) {
        const Ref<obj_confetti_overworld> piece = piece_at(x, y, aim, floor, height);
        piece->preload = true;
        piece->preload_speed = std::exchange(piece->speed, 0);
        piece->visible = false;
    }
}

// Fires all waiting pieces, whichever call prepared them; exchange() passes over those already in
// flight.
void scr_confetti_fire() {
    for (obj_confetti_overworld& piece : each<obj_confetti_overworld>())
        if (std::exchange(piece.preload, false)) piece.visible = true;
}

// --- Wind, and removal ---------------------------------------------------------------------------------------------------------------

void obj_confetti_wind::step() {
    for (obj_confetti_overworld& piece : each<obj_confetti_overworld>()) {
        const bool inside = circle ? distance(x, y, piece.x, piece.y) <= radius : std::abs(piece.x - x) <= size_x / 2 && std::abs(piece.y - y) <= size_y / 2;
        if (piece.airborne || !inside) continue;
        piece.airborne = true;
        // fallFriction is still the weak one from the last fall, so a paper piece blown up with 10
        // slows by 0.4 + 0.1 a step and rises for about 20 steps.
        piece.fallspeed = -upward_force;
        piece.speed = force;
        piece.direction = radial ? direction_to(x, y, piece.x, piece.y) : direction;
        piece.cast_shadow();
    }
    // Counted after the blowing, so a lifetime of 1 still gives one gust.
    if (lifetime > 0 && --lifetime == 0) destroy();
}

// Removes the pieces that touch it, one per frame.
struct obj_confettikiller : Object<obj_confettikiller> {
    bool has_one = false;
    void step() override { has_one = false; }
    void touch(obj_confetti_overworld& piece) {
        if (!std::exchange(has_one, true)) piece.destroy();
    }
    static void collisions(Touch<obj_confettikiller>& when) { when.touches<&obj_confettikiller::touch>(); }
};

// Simpler pieces, for places without a floor.
struct obj_confetti : Object<obj_confetti> {
    double fallspeed = 0, siner = chance::between(0, 94);
    FIELDS(fallspeed, siner)

    obj_confetti() {
        sprite = spr_confetti;
        xscale = yscale = 2;
        speed = chance::between(10, 30);
        friction = 2;
        colour = chance::one_of({rgb(85, 85, 255), rgb(85, 255, 85), rgb(255, 85, 85), colour::cyan, colour::orange});
    }
    void step() override {
        if (speed < 5) friction = 0.4;
        // The fall begins when the throw is nearly spent. There is no height here: fallspeed moves
        // y itself, and nothing makes the piece land.
        if (speed < 2) fallspeed = scr_approach(fallspeed, 2, 0.1);
        y += fallspeed;
        x += std::sin(siner / 15) * fallspeed / 2;
        siner++;
        frame_speed = 1 + speed / 15;
    }
};
