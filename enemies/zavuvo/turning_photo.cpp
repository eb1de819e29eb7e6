// Two hands frame a part of the box. The bullets there are photographed, hang still, and rotate with the photo. Then they fly on in their new
// directions. If Veradez is the only enemy, the photo of the first turn, and then of every third one, rotates until the turn is over.
#include "battle/bullets/patterns.hpp"
#include "battle/layers.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/vectors.hpp"
#include "core/view.hpp"
#include "enemies/cushion/diamonds.hpp"
#include "enemies/zavuvo/axes.hpp"
#include "enemies/zavuvo/zavuvo.hpp"
#include "engine/log.hpp"
#include "pictures/battle.hpp"
#include "pictures/zavuvo.hpp"
#include "sounds/stage.hpp"
#include "text/writer.hpp"

namespace {

// Plays the attack in which a photo catches bullets and moves them. TurningPhoto makes an attack
// object for a photo and passes on its difficulty. In that object photograph() is the timeline:
// the hands close in, the photo is requested, the picture turns or slides, and the bullets are let
// go. step() advances it and, while freeze is set, places the caught bullets; draw() carries out
// the requested photo. Bullets, blurs, frame and hands all get their places from turned(), so they
// move as one.
enum { tommy_gun = 62, cannon = 66, axes = 77, shower = 145, diamonds = 146, walls = 147 };  // patterns with which the photo behaves differently

using enum obj_zavuvo_enemy::Photos;

constexpr Colour caught_colour = rgb(138, 220, 255), grey = rgb(149, 149, 149);

// Read once at the start of each attack. With 0 the speed can never rise, so the photo hangs
// still; photograph() then also keeps it in the middle, and draw() leaves out the reticle.
double fastest_turn() {  // degrees per frame
    if (obj_dbulletcontroller::running_pattern(shower)) return 0;
    if (obj_dbulletcontroller::running_pattern(walls)) return 1;
    return obj_dbulletcontroller::running_pattern(tommy_gun) || obj_dbulletcontroller::running_pattern(cannon) ? 2 : 4;
}

// What is needed to hold a bullet and to release it later. The place and angle stay as they were
// at the click, and every frame works them out anew from the total rotation, so rounding errors
// don't add up.
struct Caught {
    Ref<obj_collidebullet> bullet;
    Stopped flight;
    Vector2 at;  // where it was caught
    double angle;
    bool updateimageangle;  // the bullet's, before the photo
};
struct Blur {  // a faint copy of a bullet, in an earlier place
    Ref<obj_collidebullet> bullet;
    Vector2 at;
    double alpha;
};

}  // namespace

struct obj_zavuvo_rotation_attack : Object<obj_zavuvo_rotation_attack, obj_bulletgenparent> {
    int difficulty = many;
    bool freeze = false;  // true: bullets hang in the photo
    double rotation = 0;  // degrees so far
    FIELDS(difficulty, freeze, rotation)

    obj_zavuvo_rotation_attack() { depth = layer::labels - 40; }
    void create() override { steps = photograph(); }
    void step() override {
        // Has to come first: the loop below and let_go(), which can run from steps.step(), use the
        // bullets without checking them.
        std::erase_if(photo, [](const Caught& it) { return !it.bullet; });  // the bullet was destroyed meanwhile
        steps.step();
        if (!freeze) return;
        for (const Caught& it : photo) {
            const Vector2 now = turned(it.at);
            it.bullet->x = now.x;
            it.bullet->y = now.y;
            it.bullet->angle = it.angle + rotation;
            hold_back_timed(it.bullet);
        }
    }

    void draw() override {
        // The photo is taken while drawing because develop() copies the frame as drawn so far.
        // Clearing the request in the same step makes it happen once.
        if (std::exchange(take_photo, false)) click();
        if (negative && flash > 0) {
            draw::surface(negative, centre.x - size / 2, centre.y - size / 2, {1, 1, 0, colour::white, flash});
            flash -= 1 / 15.0;
        }
        if (frame_alpha > 0) {
            const Vector2 at = turned(centre);
            draw::sprite(spr_battlebg_stretch, 0, at.x, at.y, {size / 150, size / 150, rotation, colour::grey, frame_alpha});
            // The pivot is the one point that rotation leaves in place, so the mark shows what the
            // photo turns around.
            if (fastest > 0) draw::sprite(spr_zavuvo_reticle, 0, turned(pivot).x - 1, turned(pivot).y - 1, {2, 2, 0, grey, frame_alpha});
        }
        if (freeze)
            for (const Blur& it : blurs) {
                // Blurs aren't cleared out in step() as the caught bullets are, so a bullet may
                // have gone since the click.
                if (!it.bullet) continue;
                const Vector2 at = turned(it.at);
                draw::sprite(it.bullet->sprite, it.bullet->frame, at.x, at.y,
                             {it.bullet->xscale, it.bullet->yscale, it.bullet->angle, caught_colour, it.alpha});
            }
        draw_hand(0, -1);
        draw_hand(1, 1);
    }

private:
    Sequence photograph() {
        constexpr int closes_in = 15, photo_after = 20;
        constexpr double lets_go_by = 14;  // pixels, on each axis
        fastest = fastest_turn();
        // Set before the hands and the negative use it. The negative is made at the size found at
        // the click.
        if (difficulty == large) size = 220;
        const bool one_of_many = difficulty >= many;
        const Vector2 box{the<obj_growtangle>()->x, the<obj_growtangle>()->y};
        // How far from the middle of the box the photo may lie. With 50 and an aside of {1, -1} it
        // is 50 pixels right and 50 up.
        const double grid = fastest <= 0 ? 0 : obj_dbulletcontroller::running_pattern(walls) ? 75 : 50;
        Vector2 aside;  // -1, 0 or 1 on each axis
        if (difficulty >= somewhere) aside.x = chance::whole(-1, 1), aside.y = chance::whole(-1, 1);
        centre = pivot = {box.x + grid * aside.x, box.y + grid * aside.y};
        if (difficulty >= somewhere && obj_dbulletcontroller::running_pattern(axes)) centre = pivot = {box.x - 50, box.y};  // where the axes turn back
        for (int t = 1; t < photo_after; t++) {
            const double come = std::min(1.0, static_cast<double>(t) / closes_in);
            // The hands come in quickly and slow down. For a size of 180 they go from near 155
            // pixels to 95 by frame 15, then wait for the photo.
            hands_away = size / 2 + 65 - 60 * come * (2 - come);
            hands_alpha = come / 2;
            // Notes where the bullets are shortly before the photo, the earlier place fainter.
            // Nobody knows yet which will be caught, so all are noted, and click() drops the rest.
            if (difficulty >= somewhere && (t == photo_after - 4 || t == photo_after - 2))
                for (obj_collidebullet& it : each<obj_collidebullet>()) blurs.push_back({it, {it.x, it.y}, t == photo_after - 4 ? 0.2 : 0.4});
            co_await frames(1);
        }
        take_photo = true;
        // The photo hangs still for this long, with rotation still at 0. The negative fades over
        // 15 draws, so in a series it is cut short after 10.
        co_await frames(one_of_many ? 10 : 15);
        flash = 0;

        const int turns_for = one_of_many || difficulty == for_good ? 20 : chance::whole(20, 50), halts_for = one_of_many ? 5 : 15;
        const Vector2 way = difficulty == many_sliding ? way_to_slide(box, aside) : Vector2{0, 0};
        double speed = 0;
        // With for_good this never ends by itself, so let_go() below isn't reached and the photo
        // turns for as long as the object exists.
        for (int t = 0; difficulty == for_good || t < turns_for + halts_for; t++) {
            if (difficulty == many_sliding) {
                // Reaches 1 in the last of the turns_for frames and stays there, so the photo
                // rests at its goal during the halt.
                const double share = scr_ease_inout(std::min(1.0, (t + 1.0) / turns_for), ease::quad);
                slid = {way.x * share, way.y * share};
            } else {
                // Uses the speed of the frame before, so the first frame doesn't turn yet. At a
                // fastest of 4, with 20 frames of turning and 5 of halting, it gains 18 degrees
                // speeding up, 48 at full speed and 6 slowing down: 72 in all.
                rotation += speed * rotation_sign;
                speed = t < turns_for || difficulty == for_good ? std::min(speed + 0.5, fastest) : std::max(speed - 1, 0.0);
            }
            co_await frames(1);
        }

        // The bullets are free before the hands leave, so the 15 frames after this are only the
        // fading of hands and frame.
        let_go();
        const double held_at = hands_away;
        for (int t = 1; t <= closes_in; t++) {
            const double gone = static_cast<double>(t) / closes_in;
            frame_alpha -= 0.1;
            hands_alpha = 1 - gone;
            hands_away = held_at + lets_go_by * scr_ease_out(gone, ease::cubic);
            co_await frames(1);
        }
        destroy();
    }

    void click() {
        forget_coming_diamonds();
        snd_play_volume(snd_camera_flash, 0.8);
        if (scr_debug()) note("Click! difficulty = {}", difficulty);
        develop();
        freeze = true;
        frame_alpha = flash = 1;
        // The rotation is still 0, so moving the pivot now doesn't make anything jump. The centre
        // stays where it was, since the edges of the photo are measured from it.
        if (difficulty == for_good) pivot = beside_soul();
        if (difficulty < somewhere)
            for (obj_zavuvo_photo_attack& it : each<obj_zavuvo_photo_attack>()) it.fall();
        for (obj_collidebullet& it : each<obj_collidebullet>()) {
            // Goes by the bullet's position, not its outline: at a size of 180 it is caught up to
            // 90 pixels from the centre on both axes. Those outside are destroyed at difficulties
            // below somewhere and otherwise fly on.
            const bool inside = std::abs(it.x - centre.x) <= size / 2 && std::abs(it.y - centre.y) <= size / 2;
            if (inside) {
                // Copies updateimageangle before the next line clears it, so let_go() can give the
                // bullet its own setting back.
                photo.push_back({it, stop(it), {it.x, it.y}, it.angle, it.updateimageangle});
                it.updateimageangle = false;
                it.colour = caught_colour;
            } else if (difficulty < somewhere) {
                it.destroy();
            }
        }
        std::erase_if(
            blurs, [this](const Blur& blur) { return std::none_of(photo.begin(), photo.end(), [&](const Caught& it) { return it.bullet == blur.bullet; }); });
        if (const Ref<obj_dbulletcontroller> more = obj_dbulletcontroller::running_pattern(diamonds)) {  // they come more slowly from now on
            // The pause starts at once and the rhythm slows as well: a timermax of 8 becomes 20,
            // so the next diamond needs a count from -20 to 20. Another click multiplies it again.
            more->btimer = -20;
            more->timermax *= 2.5;
        }
    }

    // Draws the photographed part in inverted colours.
    void develop() {
        draw::Surface frame_copy;
        // Copied before the drawing is redirected to the negative, because afterwards the frame is
        // no longer the target.
        draw::copy_frame(frame_copy);
        if (!negative) negative = draw::Surface(static_cast<int>(size), static_cast<int>(size));
        const draw::Keep keep;
        const draw::Onto onto(negative);
        draw::clear(colour::white);
        // Taking the picture away from white inverts it: a channel of 200 becomes 55. Alpha isn't
        // written, so the negative stays opaque.
        draw::state().blend = draw::blend::subtract;
        draw::state().write_alpha = false;
        // The centre is a place in the room, while the copy starts at the corner of the view, so
        // the camera's position is taken off.
        draw::surface_part(frame_copy, {centre.x - camerax() - size / 2, centre.y - cameray() - size / 2, size, size}, 0, 0);
    }

    // Back towards the box's centre, on one axis, on both, or not at all; from the centre towards a corner.
    Vector2 way_to_slide(Vector2 box, Vector2 aside) const {
        constexpr double far = 50;
        if (obj_dbulletcontroller::running_pattern(axes)) return {box.x - pivot.x, far * rotation_sign};
        if (same(aside.x, 0) && same(aside.y, 0)) return {far * randomsign(), far * randomsign()};
        // For a photo 50 to the right of the middle, this gives -50 or -100: back to the middle,
        // or on to the other side. An axis with an aside of 0 doesn't move.
        return {box.x - pivot.x - far * aside.x * chance::whole(0, 1), box.y - pivot.y - far * aside.y * chance::whole(0, 1)};
    }

    // Returns a pivot a little beside the centre. It isn't near the soul, because bullets near the pivot hardly move.
    Vector2 beside_soul() const {
        constexpr double near_middle = 25;
        int right = chance::one_of({-1, 1}), down = chance::one_of({-1, 1});
        const double soul_x = the<obj_heart>()->centre_x() - centre.x, soul_y = the<obj_heart>()->centre_y() - centre.y;
        // Both products are positive only if the chosen corner lies on the soul's side on both
        // axes. A soul exactly level with the centre gives 0 and leaves the corner as it is.
        if (right * soul_x > 0 && down * soul_y > 0) {
            // More than 25 pixels out, the soul is far enough from the centre for the centre
            // itself to serve.
            if (std::hypot(soul_x, soul_y) > near_middle) return centre;
            // Picks one of the other three corners with equal chance: 0 flips down, 1 flips right,
            // and 2 flips both.
            const int flips = chance::whole(0, 2);
            if (flips != 0) right = -right;
            if (flips != 1) down = -down;
        }
        return {centre.x + near_middle * right, centre.y + near_middle * down};
    }

    void let_go() {
        freeze = false;
        for (const Caught& it : photo) {
            it.flight.go_on(it.bullet);
            // Turns the flight by as much as the picture: after 72 degrees, a bullet that flew at
            // 90 leaves at 162. Gravity turns too, so a curved path keeps its shape. A photo that
            // only slid has a rotation of 0 and changes neither.
            it.bullet->direction += rotation;
            it.bullet->gravity_direction += rotation;
            it.bullet->updateimageangle = it.updateimageangle;
        }
        photo.clear();
        blurs.clear();
    }

    Vector2 turned(Vector2 at) const {
        const Vector2 there = scr_rotatevector_around(at, pivot, rotation);
        // The slide is added after the rotation, so it runs along the screen's axes.
        return {there.x + slid.x, there.y + slid.y};
    }
    void draw_hand(int which, int side) const {
        // The second hand is set back by its drawn width, twice the sprite's, because it is placed
        // by its top left corner. The sign mirrors both hands, so they hold either one diagonal of
        // the photo or the other.
        const double corner = side > 0 ? hands_away - 2 * draw::sprite_width(spr_zavuvo_hands) : -hands_away;
        const Vector2 at = turned({centre.x + rotation_sign * corner, centre.y + corner});
        draw::sprite(spr_zavuvo_hands, which, at.x, at.y, {2.0 * rotation_sign, 2, rotation, colour::white, std::max(0.0, hands_alpha)});
    }

    Sequence steps;
    // Chosen once for each attack. It sets the direction of turning, the diagonal the hands hold,
    // and whether a photo of the axes slides up or down.
    int rotation_sign = chance::one_of({-1, 1});
    double size = 180;  // pixels; the sides of the photo
    double fastest = 4;
    Vector2 centre, pivot;
    Vector2 slid;  // pixels so far
    std::vector<Caught> photo;
    std::vector<Blur> blurs;
    draw::Surface negative;
    bool take_photo = false;
    // hands_away starts from size, so size has to stay declared above it.
    double flash = 0, frame_alpha = 0, hands_alpha = 0, hands_away = size;
};

namespace {

struct TurningPhoto : Pattern {
    Sequence play(obj_dbulletcontroller& it) override {
        lengthen_turn(30);
        for (obj_dbulletcontroller& any : each<obj_dbulletcontroller>()) any.ratio = 1;
        co_await frames(20);
        // The controller may belong to another kind of enemy; then the Ref is empty and there is
        // no comment.
        if (const Ref<obj_zavuvo_enemy> zavuvo = it.creatorid.as<obj_zavuvo_enemy>()) zavuvo->comment_on_turn();
        co_await frames(40);
        destroy_all<obj_writer>();
        for (;;) {
            make<obj_zavuvo_rotation_attack>(it.x, it.y)->difficulty = it.difficulty;
            const Ref<obj_dbulletcontroller> wall = obj_dbulletcontroller::running_pattern(walls), axe = obj_dbulletcontroller::running_pattern(axes);
            // Sets the walls back so that the next one needs a full count of 50 from the start of
            // this attack, well after its photo.
            if (wall) wall->btimer = 0;
            if (it.difficulty < many) co_return;
            if (axe) axe->special = 4;  // axes before a pause
            // Apart from for_good, a photo in a series is let go after 19 + 10 + 25 = 54 frames.
            // After a pause of 50 the next attack overlaps it, but its own click comes at least 19
            // frames later, when the bullets are free again.
            co_await frames(axe ? 80 : wall ? 60 : 50);
        }
    }
};
const PatternOf<TurningPhoto> turning_photo(64);

}  // namespace
