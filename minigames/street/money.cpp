/*
 * Makes valuables pop out of broken things, lets Daroz collect them, and shows the amount she
 * gets. drop() and scatter() both create an item through the static pop(), which sets its kind
 * before the item looks up its picture and value in one shared table. The item flies, lands on its
 * floor, and after a while blinks and vanishes. If Daroz or her blow touches it in time, its value
 * goes to her score and a text takes its place.
 */
#include "minigames/street/money.hpp"

#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "minigames/street/actor.hpp"
#include "minigames/street/giant.hpp"
#include "pictures/arena.hpp"
#include "pictures/street.hpp"
#include "sounds/chef.hpp"

namespace {

// Indexed by money::Kind, so the rows must keep the order of that enum: gold is 4, and row 4 is
// worth 500.
const struct {
    double value;
    Sprite look;
    int picture;  // -1: animated
    double scale;
} kinds[] = {{50, spr_zidoduduru_coin, -1, 1},        {100, spr_zidoduduru_coin, -1, 1},  {200, spr_street_valuables, 0, 2},
             {400, spr_street_valuables, 1, 2},       {500, spr_street_valuables, 2, 2},  {750, spr_street_valuables, 3, 2},
             {1000, spr_street_valuables, 4, 2},      {1200, spr_street_valuables, 5, 2}, {1500, spr_zidoduduru_deed, -1, 1},
             {2000, spr_zidoduduru_diamond, -1, 0.25}};

constexpr double letter_every = 8;
constexpr double highest_ground = 200, before_all = -9999999;

}  // namespace

// "$100": its letters hop one after the other. Several texts push each other aside.
struct obj_zidoduduru_collectible_text : Object<obj_zidoduduru_collectible_text> {
    std::string text;

    obj_zidoduduru_collectible_text() {
        // Drawing limits this to 1, so the text stays opaque for the first three steps of its
        // fading, and is gone about ten steps later.
        alpha = 1.3;
        if (const Ref<obj_zidoduduru> she = the<obj_zidoduduru>()) depth = she->depth - 99999;
    }
    void step() override {
        constexpr int fades_from = 30;
        if (++timer > fades_from && (alpha -= 0.1) <= 0) return destroy();
        // Each text moves only itself. The other one does the same in its own step, so a pair
        // parts from both sides.
        for (const obj_zidoduduru_collectible_text& it : each<obj_zidoduduru_collectible_text>()) make_room(it);
    }
    void draw() override {
        const draw::Keep keep;
        scr_loc_set_draw_font("main");
        draw::state().alpha = std::min(1.0, alpha);
        for (std::size_t i = 0; i < text.size(); i++) {
            // Each letter starts two frames after the one before it. In frame 9 the third letter
            // is in frame 5 of its hop, at its peak of 31 pixels.
            const double at_x = x + letter_every * static_cast<double>(i), at_y = y - hop(timer - 2 * static_cast<int>(i));
            const auto write = [&](Colour ink, double dx, double dy) {
                draw::state().colour = ink;
                draw::text(at_x + dx, at_y + dy, text.substr(i, 1));
            };
            // The four black copies must come first, so that they show only as an outline around
            // the coloured letter.
            for (const auto& [dx, dy] : {draw::Point{-1, 0}, {0, -1}, {1, 0}, {0, 1}}) write(colour::black, dx, dy);
            write(timer % 2 == 0 ? colour::white : colour::yellow, 0, 0);
        }
    }

private:
    int timer = 0;

    // Returns the height of a letter in its hop. It rises by 10 pixels in the first frame, and by 2 less in each further one.
    // Before the hop it is a pixel above its line.
    static double hop(int frames) { return frames <= 0 ? 1 : frames > 10 ? 0 : 1 + frames * (11.0 - frames); }
    void make_room(const obj_zidoduduru_collectible_text& other) {
        constexpr double line_height = 16, step_aside = 2;
        // The longer text counts: for "$1000" and "$50", they are in each other's way when less
        // than 40 pixels apart across and 16 down.
        const double wide = letter_every * static_cast<double>(std::max(text.size(), other.text.size()));
        if (&other == this || std::abs(other.x - x) >= wide || std::abs(other.y - y) >= line_height) return;
        // An equal coordinate gives no direction to move in, so it stays as it is.
        if (!same(x, other.x)) x += x < other.x ? -step_aside : step_aside;
        if (!same(y, other.y)) y += y < other.y ? -step_aside : step_aside;
    }
};

struct obj_zidoduduru_collectible : Object<obj_zidoduduru_collectible> {
    int itemtype = money::coin;
    double floor = 0;
    FIELDS(itemtype)

    void create() override { floor = std::max(y, highest_ground); }
    // Needs `itemtype` to be set already. The item rises for about 15 frames, 12 / 0.8.
    void pop() {
        const auto& [value, look, picture, scale] = kinds[itemtype];
        sprite = look;
        frame = std::max(picture, 0);
        frame_speed = picture < 0 ? 0.2 : 0;
        xscale = yscale = scale;
        vspeed = -12;
        gravity = 0.8;
        depth = before_all;
    }
    void step() override {
        constexpr int blinks_from = 180, gone_at = 270;
        timer++;
        // Looks one step ahead, so that the item doesn't sink below its floor: at y = 205 with a
        // vspeed of 8 and a floor of 210, it stops at 210. Clearing gravity also ends flies(), and
        // only then can the item be taken.
        if (flies() && vspeed > 0 && y + vspeed > floor) y = floor, speed = gravity = friction = 0;
        depth = flies() ? before_all : on_street(y);
        if (timer > blinks_from) visible = timer % 2 == 0;
        if (timer >= gone_at) destroy();
    }
    void meet_daroz(obj_zidoduduru& she) {
        constexpr double low_enough = 5;
        // Half of the text's width puts it about the middle over the item.
        if (she.height <= low_enough) be_taken(0.5);
    }
    // A blow takes the item whatever Daroz's height is, and the text ends where the item was.
    void meet_blow(obj_zidoduduru_player_hitbox& /*unused*/) { be_taken(1); }
    static void collisions(Touch<obj_zidoduduru_collectible>& when) {
        when.touches<&obj_zidoduduru_collectible::meet_daroz>();
        when.touches<&obj_zidoduduru_collectible::meet_blow>();
    }

private:
    int timer = 0;
    bool flies() const { return gravity > 0; }

    // `aside`: share of the text's width by which it begins further left
    void be_taken(double aside) {
        constexpr int can_be_taken_from = 20;  // frames
        // gone() keeps an item from paying twice when Daroz and her blow touch it in the same
        // step.
        if (gone() || flies() || timer < can_be_taken_from) return;
        const double value = kinds[itemtype].value;
        the<obj_zidoduduru>()->zidoduduru_score += value;
        snd_play(snd_kitchen_coin);
        const std::string text = fmt::format("${:.0f}", value);
        make<obj_zidoduduru_collectible_text>(x - aside * letter_every * static_cast<double>(text.size() - 1), y)->text = text;
        destroy();
    }
};

// The order matters: making the item sets its default floor from y, and its kind must be known
// before it pops.
static Ref<obj_zidoduduru_collectible> pop(money::Kind kind, double x, double y) {
    const Ref<obj_zidoduduru_collectible> it = make<obj_zidoduduru_collectible>(x, y);
    it->itemtype = kind;
    it->pop();
    return it;
}
void drop(money::Kind kind, double x, double y) { pop(kind, x, y); }
void scatter(money::Kind kind, double x, double y) {
    const Ref<obj_zidoduduru_collectible> it = pop(kind, x + chance::between(-30, 30), y + chance::between(-20, 20));
    // These replace what create() and pop() have set, so they must come after both. The item flies
    // left at 5 to 12 pixels a frame and lands between y 210 and 300.
    it->floor = 210 + chance::whole(0, 90);
    it->hspeed = -5 - chance::below(7);
    it->vspeed = -11 + chance::below(6);
}
