/*
 * Moves, animates and attaches instances by means of short-lived helper objects. A scr_ function
 * makes a helper, fills in its fields and often returns it, so that the caller can adjust it
 * before its first step. From then on the helper's step or end_step writes to the figure. Nothing
 * about a movement is stored in the figure itself: remembered_by, height_of_jump and
 * scr_stickto_stop search the living helpers for the one that refers to it. Two helpers can
 * therefore work on one figure at the same time.
 */
#include "overworld/scenery/movers.hpp"

#include "core/directions.hpp"
#include "core/easing.hpp"
#include "core/instances.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"

// --- Straight movements ----------------------------------------------------------------------------------------------

// Shows a party member walking, then standing on arrival.
template <class Figure>
static void put_feet(const Ref<Figure>& it, double direction, bool arrived) {
    if (!it) return;
    // The order must match the numbers from scr_facing_letter_to_number: 0 picks dsprite, 3 picks
    // lsprite.
    const Sprite by_facing[] = {it->dsprite, it->rsprite, it->usprite, it->lsprite};
    it->sprite = by_facing[scr_facing_letter_to_number(std::string(1, scr_get_cardinal_direction(direction)))];
    it->frame = arrived ? 0 : it->next_picture(it->frame, true, false);
}

// Computes each position anew from the start, so rounding errors don't add up, but whatever else
// moves the figure on the line is overwritten. From 0 to 100 with movemax 2.5, the places are 40,
// 80 and 100; the third share would be 1.2 without the cap.
void obj_move_to_point::step() {
    if (!target) return destroy();
    movetimer++;
    const double share = std::min(1.0, movetimer / movemax);
    setxy(target, lerp(startx, movex, share), lerp(starty, movey, share));
    const bool arrived = at_least(movetimer, movemax);
    const double direction = direction_to(startx, starty, movex, movey);
    const bool goes = !same(startx, movex) || !same(starty, movey);  // a figure that is already there doesn't turn
    if (goes && charmarker == 1) put_feet(target.as<obj_mainchara>(), direction, arrived);
    if (goes && charmarker == 2) put_feet(target.as<obj_caterpillarchara>(), direction, arrived);
    if (arrived) destroy();
}

// With no frames to spend, the figure is placed at once and the result is an empty Ref, so check
// it before setting charmarker.
Ref<obj_move_to_point> scr_move_to_point_over_time(Ref<> it, double x, double y, double frames) {
    if (frames <= 0) {
        setxy(it, x, y);
        return {};
    }
    const Ref<obj_move_to_point> glide = make<obj_move_to_point>(it->x, it->y);
    glide->target = it;
    // The start is fixed here, not at the first step.
    glide->startx = it->x, glide->starty = it->y;
    glide->movex = x, glide->movey = y;
    glide->movemax = frames;
    return glide;
}

// Marks the place that its owner remembers.
struct obj_remembered_place : Object<obj_remembered_place> {
    Ref<> owner;
    void step() override {
        if (!owner) destroy();
    }
};
// One match is enough, because scr_rememberxy reuses a figure's place and so keeps at most one for
// each.
static Ref<obj_remembered_place> remembered_by(const Ref<>& owner) {
    for (obj_remembered_place& place : each<obj_remembered_place>())
        if (place.owner == owner) return place;
    return {};
}

void scr_rememberxy(Ref<> it) {
    Ref<obj_remembered_place> place = remembered_by(it);
    if (!place) place = make<obj_remembered_place>();
    place->owner = it;
    setxy(place, it->x, it->y);
}
// Does nothing if no place was remembered. The place stays, so the figure can return to it again.
void scr_move_to_rememberxy(Ref<> it, int frames) {
    if (const Ref<obj_remembered_place> place = remembered_by(it)) scr_move_to_point_over_time(it, place->x, place->y, frames);
}

// --- Jumps -----------------------------------------------------------------------------------------------------------

void obj_jump_to_point::step() {
    if (!target) return destroy();
    jumptimer++;
    // Without the cast this would be a division of integers, which gives 0 until the last frame.
    const double share = std::min(1.0, static_cast<double>(jumptimer) / jumptime);
    // A parabola that is 0 at both ends. At speed 10 over 20 frames, the height is 9.5 after one
    // frame, 50 after ten and 0 after twenty.
    above_ground = jumpspeed * jumptime * share * (1 - share);  // leaves the ground at jumpspeed
    setxy(target, lerp(startx, endx, share), lerp(starty, endy, share) - above_ground);
    // The shift for the picture in the air applies only before the last frame, so the figure lands
    // exactly on endx and endy.
    if (jumptimer < jumptime) {
        target->x += asidex, target->y += asidey;
        return;
    }
    if (landsprite) target->sprite = landsprite;
    destroy();
}

static draw::Point centre(const Instance& it) {
    return {it.x + it.width() / 2 - draw::sprite_xorigin(it.sprite) * it.xscale, it.y + it.height() / 2 - draw::sprite_yorigin(it.sprite) * it.yscale};
}

Ref<obj_jump_to_point> scr_jump_to_point_sprite(Ref<> it, double x, double y, double jumpspeed, int frames, Sprite in_air, Sprite landed) {
    const Ref<obj_jump_to_point> jump = make<obj_jump_to_point>(it->x, it->y);
    jump->target = it;
    // Read before the shift below, so the path runs between places of the figure, not of its
    // shifted picture.
    jump->startx = it->x, jump->starty = it->y;
    jump->endx = x, jump->endy = y;
    jump->jumpspeed = jumpspeed;
    // At least 1, because step divides by it.
    jump->jumptime = std::max(1, frames);
    if (in_air) {
        const draw::Point before = centre(*it);
        // The sprite has to change between the two calls of centre, which reads it. If the centre
        // goes from 120 to 110, asidex is 10, and moving the figure by 10 keeps the picture where
        // it was.
        it->sprite = in_air;
        jump->asidex = before.x - centre(*it).x, jump->asidey = before.y - centre(*it).y;
        it->x += jump->asidex, it->y += jump->asidey;
        jump->landsprite = landed;
    }
    return jump;
}
Ref<obj_jump_to_point> scr_jump_to_point(Ref<> it, double x, double y, double jumpspeed, int frames) {
    return scr_jump_to_point_sprite(it, x, y, jumpspeed, frames, {}, {});
}
// Start and end are equal, so only the height changes.
void scr_jump_in_place(Ref<> it, double jumpspeed, int frames) { scr_jump_to_point(it, it->x, it->y, jumpspeed, frames); }

double height_of_jump(Ref<> it) {
    for (const obj_jump_to_point& jump : each<obj_jump_to_point>())
        if (jump.target == it) return jump.above_ground;
    return 0;
}

// --- Pictures --------------------------------------------------------------------------------------------------------

void obj_animator::step() {
    if (!target) return destroy();
    // With a delay of 2, two steps pass and the third shows the first picture.
    if (delay-- > 0) return;
    if (forced_sprite) target->sprite = forced_sprite;
    // Shown before the test for the end, so the last picture appears too. From 0 to 3 at 0.5 this
    // takes seven steps.
    target->frame = initframe;
    if (same(initframe, endframe)) return destroy();
    initframe = scr_approach(initframe, endframe, std::abs(fake_image_speed));
}

Ref<obj_animator> scr_animate(Ref<> it, double first, double last, double pictures_a_frame) {
    const Ref<obj_animator> animator = make<obj_animator>(it->x, it->y);
    animator->target = it;
    animator->initframe = first;
    // The count comes from the current sprite: with four pictures, 2 to 2 becomes 2 to 3.
    animator->endframe = same(first, last) ? draw::sprite_frames(it->sprite) - 1 : last;
    animator->fake_image_speed = pictures_a_frame;
    // Otherwise the figure's own animation would run alongside. It stays 0 after the end.
    it->frame_speed = 0;
    return animator;
}

void scr_anim(Ref<> it, Sprite sprite, double pictures_a_frame) {
    // Must come before scr_animate, which counts this sprite's pictures.
    it->sprite = sprite;
    scr_animate(it, 0, 0, pictures_a_frame)->forced_sprite = sprite;
}

void scr_halt(Ref<> it) {
    it->frame = 0;
    it->frame_speed = 0;
    it->speed = 0;
}

// --- Riding ------------------------------------------------------------------------------------------------------------

struct obj_stickto : Object<obj_stickto> {
    Ref<> stickingobj, stucktoobj;
    double dx = 0, dy = 0, relativedepth = 0;
    FIELDS(stickingobj, stucktoobj, relativedepth)

    void end_step() override {
        if (!stickingobj || !stucktoobj) return destroy();
        setxy(stickingobj, stucktoobj->x + dx, stucktoobj->y + dy);
        stickingobj->depth = stucktoobj->depth + relativedepth;
    }
};

// The distance is taken once. A rider at 110 on something at 100 is at 140 when that reaches 130.
void scr_stickto(Ref<> rider, Ref<> on, double relative_depth) {
    const Ref<obj_stickto> sticker = make<obj_stickto>(rider->x, rider->y);
    sticker->stickingobj = rider;
    sticker->stucktoobj = on;
    sticker->dx = rider->x - on->x;
    sticker->dy = rider->y - on->y;
    sticker->relativedepth = relative_depth;
}

// Ends a single sticker. The rider keeps its last place and depth.
void scr_stickto_stop(Ref<> rider) {
    Ref<obj_stickto> last;
    for (obj_stickto& sticker : each<obj_stickto>())
        if (sticker.stickingobj == rider) last = sticker;
    if (last) last->destroy();
}

// --- Places and single steps ---------------------------------------------------------------------------------------------

void obj_move_precise::align() const {
    if (!target || type <= 0) return;
    // With a type of 20, a place of 47 becomes 60 towards 1, and 40 towards -1 or 0.
    const auto on_grid = [this](double place, int towards) {
        const double steps = place / type;
        return type * (towards > 0 ? std::ceil(steps) : towards < 0 ? std::floor(steps) : std::round(steps));
    };
    target->x = on_grid(target->x, xOrientation);
    target->y = on_grid(target->y, yOrientation);
}
Ref<obj_move_precise> scr_move_precise(Ref<> it, int step, int to_x, int to_y) {
    const Ref<obj_move_precise> mover = make<obj_move_precise>(it->x, it->y);
    mover->target = it;
    mover->type = step;
    mover->xOrientation = to_x;
    mover->yOrientation = to_y;
    // Aligns at once, without waiting for the first end_step.
    mover->align();
    return mover;
}
