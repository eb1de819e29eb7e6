/*
 * Cuts the battle box in two, moves the halves apart and together again, and sends splinters out
 * of the cut. announce() starts a cut, and step() takes it through waiting, opening, closing and
 * settling. These states write `distance`, the shift of each half, from which end_step() limits
 * the soul and draw() places the halves. The real box stays hidden meanwhile but is resized to
 * span both halves, and destroyed() gives it back its size. Splinters use push_onto() to widen
 * their predicted danger near the edges.
 */
#include "enemies/deveda/attacks/split_box.hpp"

#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "gfx/screen_copy.hpp"
#include "pictures/battle.hpp"
#include "pictures/cast.hpp"
#include "pictures/effects.hpp"
#include "sounds/knight.hpp"

namespace {

// The shift of each half, not the space between them: where apart() is 1 along an axis, the halves
// end up 140 pixels apart.
constexpr double widest_gap = 70, settling_speed = 12;  // pixels; pixels per frame
constexpr double near_edge = 70, far_edge = 52;  // pixels that the soul's upper left corner can move from the box's centre: left or up, and right or down
constexpr int splinters_made = 13, first_row = 7;
constexpr int seen_from = 7;  // frames of the opening until the splinters come out from behind the box
constexpr Colour dim = rgb(128, 128, 128), scar = rgb(64, 64, 64);

}  // namespace

// --- Splinters that fly out of a cut ---------------------------------------------------------------------------------------------------------

struct obj_hollowknave_split_bullet : Object<obj_hollowknave_split_bullet, obj_collidebullet> {
    double speed_mult = 0, top_speed = 0;  // speed_mult: the reached share of top_speed
    FIELDS(speed_mult, top_speed)

    obj_hollowknave_split_bullet() {
        sprite = spr_rk_split_bullet;
        frame_speed = 0;
        destroyonhit = active = false;
        element = element::dark;
    }
    void step() override {
        Parent::step();
        grazepoints = 3;
        // For five steps the speed is set outright, from a fifth of top_speed to all of it. After
        // that only the friction changes it, and a negative one speeds the splinter up.
        if (speed_mult >= 1) return;
        if (speed_mult <= 0) active = true;  // not in the frame of the cut itself
        speed_mult = std::min(1.0, speed_mult + starts_by);
        speed = speed_mult * top_speed;
    }
    void hits() override {  // only near the soul's centre, so that the soul fits between two splinters
        if (scr_precise_hit(*this, 6)) Parent::hits();
    }
    bool goes_straight_on() const override { return false; }  // it accelerates
    std::vector<Box> will_hurt(int frames) const override {
        // Repeats the start-up of step() without changing the splinter. From rest, with top_speed
        // 4 and friction -0.2, the paces are 0.8, 1.6, 2.4, 3.2, 4 and then 4.2.
        double share = speed_mult, pace = speed, far = 0;
        for (int i = 0; i < frames; i++) {
            pace = share < 1 ? (share = std::min(1.0, share + starts_by)) * top_speed : pace - friction;
            far += pace;
        }
        constexpr double half_long = 6;
        std::vector<Box> there;
        // Three points along its length stand for the splinter: its middle and 6 pixels to each
        // side.
        for (const double at : {far - half_long, far, far + half_long}) {
            const double px = x + x_towards(at, direction), py = y + y_towards(at, direction);
            there.push_back({px, py, px, py});
        }
        if (const Ref<obj_deveda_split_growtangle> halves = the<obj_deveda_split_growtangle>())
            for (Box& box : there) halves->push_onto(box, frames);
        return there;
    }
    void draw() override {
        const double last = draw::sprite_frames(sprite) - 1.0, trembles = 0.1;
        // Squaring makes the splinter unfold slowly at first: with 8 frames, 0.5 shows frame 2. At
        // 1 the result would be one past the end, hence the minimum with `last`.
        shown = std::min(1.0, shown + 0.1);
        draw::sprite(
            sprite, std::min(last, std::floor(shown * shown * (last + 1))), x, y,
            {1 + chance::between(-trembles, trembles), 1 + chance::between(-trembles, trembles), angle, active ? colour : dim, active ? alpha : alpha / 2});
    }

private:
    static constexpr double starts_by = 0.2;
    double shown = 0;
};

// --- The flash of a cut -------------------------------------------------------------------------------------------------------------------------

struct obj_deveda_split_growtangle_effect : Object<obj_deveda_split_growtangle_effect, obj_bulletparent> {
    Cut cut;

    void draw() override {
        constexpr int slide_time = 10;
        constexpr double slides_by = 8;
        // Copied once, in the first draw, so the halves that slide are a still picture of that
        // moment.
        if (timer == 0) copy_screen(screen);
        const double left = slide_time - ++timer, share = left / slide_time, way = slides_by * timer;
        const double at_x = x - camerax(), at_y = y - cameray();
        const bool upright = cut.vertical;
        draw_box_slides(share);
        // The screen is split straight through the box's centre; the tilt and offset of the cut
        // aren't used here.
        const draw::Part parts[] = {{0, 0, upright ? at_x : 640, upright ? 480 : at_y},
                                    {upright ? at_x : 0, upright ? 0 : at_y, upright ? 640 - at_x : 640, upright ? 480 : 480 - at_y}};
        for (const int i : {0, 1}) {
            const double slid = i == 0 ? -way : way;
            draw_screen_copy_part(screen, parts[i], camerax() + parts[i].left + (upright ? 0 : slid), cameray() + parts[i].top + (upright ? slid : 0),
                                  {1, 1, 0, colour::white, share / 2});
        }
        for (const auto& [thick, opacity] : {std::pair{1.0, 1.0}, {1.4, 0.5}})
            draw::sprite(spr_pxwhite10_center, 0, x + cut.dx, y + cut.dy, {50, thick * share, cut.way(), colour::white, opacity});
        if (timer >= slide_time) destroy();
    }

private:
    int timer = 0;
    draw::Surface screen;

    // The two halves of the box's rim slide along the cut in opposite directions. Each is drawn three times.
    void draw_box_slides(double share) const {
        constexpr double scale = 2;
        const double size = draw::sprite_width(spr_battlebox), left = x - scale * draw::sprite_xorigin(spr_battlebox),
                     top = y - scale * draw::sprite_yorigin(spr_battlebox);
        // The offset is in screen pixels, but the sprite is drawn at scale 2, so only half of it
        // counts: a sprite 76 wide with dx 10 is split at 43.
        const double middle = (size + (cut.vertical ? cut.dx : cut.dy)) / 2;
        const draw::Keep keep;
        draw::state().blend = draw::blend::add;  // the box's content stays visible
        for (const int side : {-1, 1}) {
            const double from = side < 0 ? 0 : middle, length = side < 0 ? middle : size - middle;
            const draw::Part half = cut.vertical ? draw::Part{from, 0, length, size} : draw::Part{0, from, size, length};
            // The slower copies trail behind: with timer 5 they are 40, 30 and 20 pixels from
            // their start.
            for (const double pace : {8, 6, 4}) {
                const double way = side * timer * pace;
                draw::sprite_part(spr_battlebox, 0, half, left + scale * half.left + (cut.vertical ? 0 : x_towards(way, cut.tilt)),
                                  top + scale * half.top + (cut.vertical ? y_towards(way, cut.tilt) : 0), {scale, scale, 0, colour, share});
            }
        }
    }
};

// --- The scarred box closes ----------------------------------------------------------------------------------------------------------------------

struct obj_scarred_box : Object<obj_scarred_box> {
    draw::Surface picture;
    double full_size = 2;

    void step() override {
        if (!exists<obj_growtangle>()) destroy();
    }
    void draw() override {
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        if (!box) return;
        // The picture was painted with the box at scale 2, so it is drawn at full size there and
        // shrinks with the box: xscale 1 gives 0.5.
        const double scale = box->xscale / full_size;
        draw::surface(picture, box->x - picture.width() / 2.0 * scale, box->y - picture.height() / 2.0 * scale, {scale, scale, 0, box->colour, box->alpha});
    }
};

// --- The box ----------------------------------------------------------------------------------------------------------------------------------------

obj_deveda_split_growtangle::obj_deveda_split_growtangle() { sprite = spr_battlebox; }

void obj_deveda_split_growtangle::create() {
    // The battle box must exist already, as its colour and depth are taken without a test.
    const Ref<obj_growtangle> box = the<obj_growtangle>();
    colour = box->colour;
    depth = box->depth + 1;
    box->visible = false;
}
void obj_deveda_split_growtangle::begin(int level) {
    difficulty = level;
    if (level == 2) split_wait = 4, split_hold = 26;
}
void obj_deveda_split_growtangle::announce(const Cut& next_cut) {
    cut = next_cut;
    next(announced);
}

void obj_deveda_split_growtangle::destroyed() {
    const Ref<obj_growtangle> box = the<obj_growtangle>();
    if (!box) return;
    box->x = box->xstart;
    box->xscale = box->yscale = box->maxxscale = box->maxyscale = 2;
    // Without a picture nothing was ever drawn here, so the plain box returns. Otherwise it stays
    // hidden and the scarred picture takes its place.
    if (!picture) return void(box->visible = true);
    const Ref<obj_scarred_box> scarred = make<obj_scarred_box>(x, y);
    scarred->depth = box->depth;
    scarred->picture = std::move(picture);
}

void obj_deveda_split_growtangle::step() {
    timer++;
    // Kept before any state changes `distance`, so that end_step() knows how far the halves moved
    // in this step.
    old_distance = distance;
    if (con == announced) {
        if (timer == 1) {
            const Ref<obj_deveda_split_growtangle_effect> flash = make<obj_deveda_split_growtangle_effect>(x, y);
            flash->cut = cut;
            flash->colour = colour;
            flash->depth = the<obj_growtangle>()->depth - 1;
        }
        if (timer >= split_wait + split_delay) cut_box();
        return;
    }
    // A diagonal cut stays one frame longer in each half of its time.
    const double hold = split_hold + (cut.diagonal ? 2 : 0);
    // The order matters: when open() or close() ends its state, the next one already runs in the
    // same step. distance_in() counts on this.
    if (con == opening) open(hold);
    if (con == closing) close(hold);
    if (con == settling) settle();
}

void obj_deveda_split_growtangle::cut_box() {
    // Splinters of earlier cuts stop hurting but fly on, dimmed. Their speed_mult is above 0 once
    // they have moved, so their step() doesn't make them active again.
    for (obj_hollowknave_split_bullet& old : each<obj_hollowknave_split_bullet>()) old.active = false;
    next(opening);
    const Ref<obj_heart> soul = the<obj_heart>();
    if (soul) {
        const draw::Point apart = cut.diagonal ? draw::Point{x_towards(1, cut.way() - 90), y_towards(1, cut.way() - 90)} : cut.apart();
        // The sign of the dot product with the cut's normal tells on which side the soul's centre
        // is. It is fixed here for the whole opening, so the soul is carried one way only.
        soul_side = (soul->centre_x() - x - cut.dx) * apart.x + (soul->centre_y() - y - cut.dy) * apart.y < 0 ? -1 : 1;
    }
    snd_play_pitch(snd_knight_blade, 1.1);
    // The extra delay holds for one cut: it is cleared as it is read, and a deeper sound marks
    // that cut.
    if (std::exchange(split_delay, 0) > 0) snd_play_pitch(snd_knight_split, 0.5);
    snd_play(snd_knight_split);
    splinter();
}

// Fast at first, then slowing down. With split_hold 26 the halves are about 15 pixels out after 1
// frame, 61 after half the time and 70 after 13.
double obj_deveda_split_growtangle::opened_to(double time) const {
    const double missing = 1 - time / (split_hold / 2.0);
    return widest_gap * (1 - missing * missing * missing);
}
// The reverse: slow at first, then ever faster. The limit at 0 is needed for a diagonal cut, whose
// extra frame runs past the end of the curve.
double obj_deveda_split_growtangle::closed_to(double time) const {
    const double share = time / (split_hold / 2.0);
    return std::max(0.0, widest_gap * (1 - share * share * share));
}
double obj_deveda_split_growtangle::distance_in(int frames) const {
    const double half = (split_hold + (cut.diagonal ? 2 : 0)) / 2.0, then = timer + frames;
    // Closing begins at time 0 in the first step past `half`. With half 13, step 14 must give
    // closed_to(0), hence the - 1.
    if (con == opening) return then <= half ? opened_to(then) : closed_to(then - std::floor(half) - 1);
    return con == closing ? closed_to(then) : distance;
}

void obj_deveda_split_growtangle::open(double hold) {
    split = true;
    // Splinters start behind the box. They come to the front when the gap is wide enough to show
    // them.
    if (timer == seen_from)
        for (const Ref<obj_collidebullet>& bullet : splinters) bullet->depth = depth - 10, bullet->grazed = 0;
    if (timer > hold / 2) return next(closing);
    const double before = distance;
    distance = opened_to(timer);
    const Ref<obj_heart> soul = the<obj_heart>();
    if (!soul) return;
    // The soul gets only the growth of this step. In a straight cut it moves 1.25 times as far as
    // its half, and end_step() then holds it at the outer edge.
    const double carried = (distance - before) * soul_side * (cut.diagonal ? 1 : 1.25);
    const draw::Point apart = cut.apart();
    const auto sign = [](double value) { return (value > 0) - (value < 0); };
    soul->x += carried * sign(apart.x);
    soul->y += carried * sign(apart.y);
}

void obj_deveda_split_growtangle::close(double hold) {
    distance = closed_to(timer);
    // At this point `distance` may be above 0 still, and settle() takes off what is left.
    if (timer >= hold / 2) next(settling);
}

// Ends the cut. With difficulty 3, each next one is quicker, down to a limit.
void obj_deveda_split_growtangle::settle() {
    distance = scr_approach(distance, 0, settling_speed);
    if (distance > 0) return;
    con = whole;
    split = false;
    const bool quickens = difficulty == 3;
    // Each cut takes 1 off the wait and 2 off the hold until the limit, and a value already below
    // its limit stays. With difficulty 2 the wait remains max(3, min(4, 5)) = 4.
    split_wait = std::max(split_wait - 1, std::min(split_wait, quickens ? 3 : 5));
    split_hold = std::max(split_hold - 2, std::min(split_hold, quickens ? 26 : 30));
    snd_play(snd_knight_close);
}

// The outer edges push the soul inwards as the halves close. So danger just within an edge also threatens a soul that is beyond it now.
void obj_deveda_split_growtangle::push_onto(Box& danger, int frames) const {
    // An outer edge travels up to 70 pixels where apart() is 1, so twice that reaches any soul
    // that the edge can still sweep along.
    constexpr double anywhere = 2 * widest_gap;
    const double far = distance_in(frames), wide = far * std::abs(cut.apart().x), high = far * std::abs(cut.apart().y);
    // The outermost allowed position plus the soul's size: danger that begins further in leaves
    // room beside it and isn't widened.
    if (danger.left <= x - near_edge - wide + obj_heart::size) danger.left -= anywhere;
    if (danger.right >= x + far_edge + wide) danger.right += anywhere;
    if (danger.top <= y - near_edge - high + obj_heart::size) danger.top -= anywhere;
    if (danger.bottom >= y + far_edge + high) danger.bottom += anywhere;
}

// Keeps the soul within the halves' outer edges. There is no wall between the halves.
void obj_deveda_split_growtangle::end_step() {
    constexpr double inner = 35.5;  // half the box at scale 1
    const double far = con == whole ? 0 : std::round(distance);
    const draw::Point apart = cut.apart();
    const double wide = far * std::abs(apart.x), high = far * std::abs(apart.y);
    const Ref<obj_growtangle> box = the<obj_growtangle>();
    if (!box) return;
    // Adds `wide` to each side: the half width is 35.5 * 2 = 71 when closed and 71 + 70 at a shift
    // of 70.
    box->xscale = box->maxxscale = 2 + wide / inner;
    box->yscale = box->maxyscale = 2 + high / inner;
    const Ref<obj_heart> soul = the<obj_heart>();
    if (!soul) return;
    double pushed_x = std::clamp(soul->x, x - near_edge - wide, x + far_edge + wide) - soul->x,
           pushed_y = std::clamp(soul->y, y - near_edge - high, y + far_edge + high) - soul->y;
    if (cut.diagonal) {  // a half that moves diagonally also pushes diagonally
        // Only as much of the push as the half itself moved goes to the other axis. If it moved 5
        // and the soul is pushed 8 to the right, 5 are also added to y, with the sign of `slant`.
        const double moved = std::abs((far - std::round(old_distance)) * apart.x), slant = cut.vertical ? -1 : 1;
        // Both shares are taken before either push changes, or the second would contain part of
        // the first.
        const double along_x = std::clamp(pushed_x, -moved, moved), along_y = std::clamp(pushed_y, -moved, moved);
        pushed_x += slant * along_y;
        pushed_y += slant * along_x;
    }
    soul->x = std::round(soul->x + pushed_x);
    soul->y = std::round(soul->y + pushed_y);
}

// Makes the splinters: two rows that fly to both sides, or a ring if the cut is diagonal. One or two quick ones and one or two slow ones alternate.
void obj_deveda_split_growtangle::splinter() {
    splinters.clear();
    // The sign of `run` tells quick (negative) from slow, its size how many of that kind are still
    // to come. -2 gives two quick ones, then one or two slow ones.
    int run = chance::one_of({-2, -1, 1, 2}), side = randomsign();
    for (int i = 0; i < splinters_made; i++) {
        if (i == first_row && !cut.diagonal) run = chance::one_of({-2, -1, 1, 2}), side = -side;
        // Seven start at -72 to 72 and six at -60 to 60, both 24 apart, so the second row fills
        // the gaps of the first. In a ring they all start at the centre.
        const double along = cut.diagonal ? 0 : i < first_row ? -72 + 24 * i : -60 + 24 * (i - first_row);
        const Ref<obj_hollowknave_split_bullet> bullet =
            childbullet<obj_hollowknave_split_bullet>(x + x_towards(along, cut.way()), y + y_towards(along, cut.way()));
        if (!bullet) return;
        const bool quick = run < 0;
        // Thirteen directions, about 27.7 degrees apart, make the ring. Rows fly straight left and
        // right from a vertical cut, and up and down from a horizontal one.
        bullet->direction = bullet->angle = cut.diagonal ? 360.0 * (i + 1) / splinters_made : (cut.vertical ? 0 : 90) + (side < 0 ? 180 : 0);
        bullet->top_speed = (quick ? 4 : 2) + chance::between(-0.2, 0.2);
        bullet->friction = quick ? -0.2 : -0.05;
        bullet->depth = depth + 1;
        bullet->grazed = -1;
        splinters.push_back(bullet);
        run = std::abs(run) == 2 ? run / 2 : run > 0 ? -chance::whole(1, 2) : chance::whole(1, 2);
    }
}

// --- Its picture ----------------------------------------------------------------------------------------------------------------------------------

void obj_deveda_split_growtangle::paint_whole() {
    // Painted once and then changed by each cut, so the scars and shifts of earlier cuts remain in
    // it.
    picture = draw::Surface(size, size);
    half_a = draw::Surface(size, size);
    half_b = draw::Surface(size, size);
    const draw::Onto onto(picture);
    draw::clear(colour::black, 0);
    draw::sprite(sprite, 0, size / 2.0, size / 2.0, {2, 2});
}

// Called once for each cut: draws the two halves, then the whole box with a scar and slightly shifted sides.
void obj_deveda_split_growtangle::paint_halves() {
    constexpr double beyond_box = 400;
    const double way = cut.way(), ux = x_towards(1, way), uy = y_towards(1, way), middle = size / 2.0;
    const auto keep_side = [&](const draw::Surface& half, int side) {
        const draw::Onto onto(half);
        const draw::Keep keep;
        draw::clear(colour::black, 0);
        draw::surface(picture, 0, 0);
        // With blending off, the triangle writes alpha 0 over the far side of the cut and so
        // erases it. half_a keeps the left or upper side, half_b the other.
        draw::state().blending = false;
        draw::state().alpha = 0;
        // The second half begins one pixel earlier, so the two overlap and no seam shows when they
        // are put together.
        const double overlap = side > 0 ? 1 : 0, cx = middle + cut.dx - overlap * cut.vertical, cy = middle + cut.dy - overlap * !cut.vertical;
        const double far_x = cut.vertical ? -side * beyond_box : 0, far_y = cut.vertical ? 0 : -side * beyond_box;
        draw::triangle(cx - beyond_box * ux, cy - beyond_box * uy, cx + beyond_box * ux, cy + beyond_box * uy, cx + far_x, cy + far_y);
    };
    keep_side(half_a, -1);
    keep_side(half_b, 1);

    double& last = sheared[cut.vertical ? 1 : 0];
    // The last shift is already in the picture, so only the difference is applied. After 2, a new
    // -1 moves the sides by -3, and the total never goes beyond 2 either way. Upright and level
    // cuts keep separate totals.
    const double now = chance::one_of({-2, -1, 1, 2}), off = now - std::exchange(last, now), half_length = middle + std::abs(off);
    // The picture may be cleared only now, since both halves were copied from it above.
    const draw::Onto onto(picture);
    const draw::Keep keep;
    draw::clear(colour::black, 0);
    draw::surface(half_a, -off * ux, -off * uy);
    draw::surface(half_b, off * ux, off * uy);
    // The scar shows only where the picture already has alpha, so the line's ends don't stick out
    // of the box.
    draw::state().blend = {draw::Factor::target_alpha, draw::Factor::inverse_target_alpha, draw::Factor::zero, draw::Factor::one};
    draw::state().colour = scar;
    draw::line(middle + cut.dx - half_length * ux, middle + cut.dy - half_length * uy, middle + cut.dx + half_length * ux, middle + cut.dy + half_length * uy,
               2);
}

void obj_deveda_split_growtangle::draw() {
    if (!picture) paint_whole();
    if (distance <= 0) {
        // Marks the halves as outdated while the box is closed; the first draw of the next opening
        // paints them anew.
        halves_fresh = false;
        return draw::surface(picture, x - size / 2.0, y - size / 2.0, {1, 1, 0, colour, alpha});
    }
    if (!std::exchange(halves_fresh, true)) paint_halves();
    flame += 0.5;
    draw_flames(cut.way());
    draw_halves();
}

void obj_deveda_split_growtangle::draw_halves() const {
    const draw::Point apart = cut.apart();
    // Rounded to whole pixels, and each half trembles by up to one pixel on its own. half_a moves
    // against apart(), half_b along it.
    for (const int side : {-1, 1})
        draw::surface(side < 0 ? half_a : half_b, x - size / 2.0 + std::round(side * distance * apart.x) + chance::whole(-1, 1),
                      y - size / 2.0 + std::round(side * distance * apart.y) + chance::whole(-1, 1), {1, 1, 0, colour, alpha});
}

// Both edges of the cut burn.
void obj_deveda_split_growtangle::draw_flames(double way) const {
    const draw::Point apart = cut.apart();
    for (const int side : {-1, 1}) {
        const double at_x = x + cut.dx + side * distance * apart.x, at_y = y + cut.dy + side * distance * apart.y;
        // The flames on one edge are turned by 180 degrees, so that the two edges mirror each
        // other.
        const double angle = way + (side < 0 ? 180 : 0);
        draw::sprite(spr_rk_split_flame_big, flame, at_x, at_y, {2, 2, angle, dim});
        draw::sprite(spr_rk_split_flame_edge, flame, at_x, at_y, {2, 2, angle, dim});
    }
}
