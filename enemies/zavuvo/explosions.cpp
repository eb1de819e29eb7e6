// Things fall from the sky, and Daroz smashes them. The photo should show the moment in which one explodes.
#include "battle/heroes/heroes.hpp"
#include "core/easing.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "enemies/zavuvo/camera.hpp"
#include "overworld/scenery/movers.hpp"
#include "party/party.hpp"
#include "pictures/effects.hpp"
#include "pictures/heroes.hpp"
#include "pictures/menu.hpp"
#include "sounds/impacts.hpp"

// Runs an endless script in which a thing drops into a cell of a grid, Daroz walks up to it and it
// bursts; the motif advances the script by one step per aimed frame. The thing itself becomes the
// explosion by changing its sprite, throws out pieces that fade by themselves, and disappears when
// the animation ends. Judging a photo needs no messages from the script: the sprite and the frame
// of each thing tell whether it is whole, exploding or past its best moment.
struct obj_zavuvo_falling_item_piece : Object<obj_zavuvo_falling_item_piece> {
    obj_zavuvo_falling_item_piece() {
        sprite = spr_item_toilet;
        frame_speed = 0;
        // More than opaque: at 0.05 per step, the first ten steps use up the surplus, and the
        // visible fading takes the next twenty.
        alpha = 1.5;
        gravity = 1;
    }
    void step() override {
        // The sign of xscale sets the sense of rotation, so the two mirrored halves of a burst
        // spin in opposite directions, 20 degrees per step.
        angle -= 10 * xscale;
        if ((alpha -= 0.05) <= 0) destroy();
    }
};

struct obj_zavuvo_falling_item : Object<obj_zavuvo_falling_item> {
    int fall_time = 0;
    FIELDS(fall_time)

    obj_zavuvo_falling_item() {
        sprite = spr_item_toilet;
        xscale = yscale = 2;
        frame_speed = 0;
    }
    bool falls() const { return fall_time < fall_duration; }
    bool blown_up() const { return sprite == spr_realisticexplosion; }
    // burst() starts at frame 1 with one frame per step, and step() jumps from 11 to 14, so the
    // good moment lasts roughly from frame 3 to frame 10.
    bool is_worth_a_photo() const { return blown_up() && frame > 2 && frame < 13; }

    void step() override {
        // The third argument is the way to go, not the goal. With cameray() = 0 and ystart = 200
        // it starts at -40, just above the view, and covers 240 pixels. After the last frame of
        // the fall y is left alone.
        if (falls()) y = ease_out_bounce(++fall_time, cameray() - 40, ystart - cameray() + 40, fall_duration);
        if (blown_up() && frame >= 11 && frame < 14) frame = 14;
    }
    void animation_end() override {
        if (blown_up()) destroy();
    }

    void burst() {
        // Frame 0 is the whole thing, the later frames are its pieces. The loop has to run before
        // the sprite changes below, since it counts the frames of the current one.
        for (int i = 1; i < draw::sprite_frames(sprite); i++)
            for (const int side : {1, -1}) {
                const Ref<obj_zavuvo_falling_item_piece> piece = make<obj_zavuvo_falling_item_piece>(x, y);
                piece->depth = depth - 0.1;
                piece->frame = i;
                piece->xscale = piece->yscale = 2 * side;
                piece->speed = chance::between(10, 12);
                // The pieces fan out around straight up, wider with each i: piece 3 flies at 66 to
                // 75 degrees on one side, and at 105 to 114 on the other.
                piece->direction = 90 - side * i * chance::between(5, 8);
            }
        sprite = spr_realisticexplosion;
        frame = 1;
        frame_speed = 1;
        snd_play(snd_explosion, 0.6, 1.1);
    }

private:
    static constexpr int fall_duration = 20;
};

namespace {

class Explosion : public Motif {
public:
    ~Explosion() override {
        destroy_all<obj_zavuvo_falling_item>();
        destroy_all<obj_zavuvo_falling_item_piece>();
    }

private:
    Sequence work;

    void begin(Camera& /*unused*/) override {
        make_room(true);
        scr_battle_sprite_reset("daroz");  // she may still hold the pose of her own ACT
        work = smash_all(battle_hero("daroz"));
    }
    void frame(Camera& /*unused*/) override { work.step(); }

    // Has no end of its own: it goes on until the motif is destroyed. Each round handles one thing
    // from its fall to the end of Daroz's attack.
    static Sequence smash_all(Ref<obj_heroparent> daroz) {
        constexpr double heights[] = {110, 130, 200, 270};
        int column = -1, row = -1;
        for (;;) {
            const int last_column = column, last_row = row;
            // Draws again until the column differs from the last one, the row too (the top row may
            // repeat), and the cell isn't on Daroz. The -1 at the start lets the first round take
            // any column and row.
            do column = chance::whole(0, 2), row = chance::whole(0, 3);
            while (column == last_column || (row == last_row && row > 0) || is_on(*daroz, camerax() + 270 + 70 * column, cameray() + 80 + 70 * row));
            const Ref<obj_zavuvo_falling_item> thing = make<obj_zavuvo_falling_item>(camerax() + 270 + 70 * column, cameray() + heights[row]);
            thing->depth = daroz->depth + 1;
            while (thing->falls()) co_await frames(1);

            const double goal_x = thing->xstart - 100, goal_y = thing->ystart - 60;
            // Ten pixels per frame, so 250 pixels take 25 frames. The minimum of 1 keeps the
            // duration above zero when she is already there.
            const int walk = std::max(1, static_cast<int>(distance(daroz->x, daroz->y, goal_x, goal_y) / 10));
            scr_battle_sprite_set("daroz", thing->x > daroz->x ? spr_daroz_walk_right_dw : spr_daroz_walk_left_dw, 0.5, true);
            scr_move_to_point_over_time(daroz, goal_x, goal_y, walk);
            co_await frames(walk);
            constexpr double pace = 0.5;
            scr_battle_sprite_set("daroz", daroz->hero_look.attack, pace);
            thing->burst();
            // Waits for the whole attack before the next thing falls: 8 pictures at a pace of 0.5
            // would take 16 frames.
            co_await frames(static_cast<int>(draw::sprite_frames(daroz->hero_look.attack) / pace));
        }
    }

    // A part of the explosion is enough to turn the reticle green. A good photo needs its core near the centre.
    bool promising(const Camera& camera) const override {
        for (const obj_zavuvo_falling_item& it : each<obj_zavuvo_falling_item>())
            if (it.is_worth_a_photo() && camera.sees(box_of(it))) return true;
        return false;
    }
    bool caught(const Camera& camera) const override {
        // The core is a square of 44 pixels, up and to the left of the origin, whereas box_of()
        // spans 100 by 120 for an explosion.
        for (const obj_zavuvo_falling_item& it : each<obj_zavuvo_falling_item>())
            if (it.is_worth_a_photo() && camera.sees(box_of(it)) && camera.focuses({it.x - 42, it.y - 32, it.x + 2, it.y + 12}, 60)) return true;
        return false;
    }
    // Replaces the usual calculation, so worth() plays no part here. Tries the cases from best to
    // worst: a caught explosion, then any thing in view, then a hero, then nothing. Each thing in
    // view adds 6 mercy, or 12 with a PowerPhoto, so two of them make 12 or 24; the words come
    // from the last one in the loop.
    Verdict judge(const Camera& camera) const override {
        if (caught(camera)) return {camera.with_power(10, 10), stringsetloc("* A perfect shot!! But are we still TV-Y7!?", "photo_toilet_perfect"), true};
        Verdict photo;
        for (const obj_zavuvo_falling_item& it : each<obj_zavuvo_falling_item>()) {
            if (!camera.sees(box_of(it))) continue;
            photo.mercy += camera.with_power(6, 6);
            photo.words = it.blown_up() ? not_posed() : stringsetloc("* Photo of toilet!?! Are we still TV-Y7!?", "photo_toilet");
        }
        if (!photo.words.empty()) return photo;
        // A hero counts only while some thing exists, even one outside the picture.
        const int hero = exists<obj_zavuvo_falling_item>() ? camera.hero_in_focus() : who::nobody;
        return hero == who::nobody ? Verdict{0, nothing_shot()} : camera.hero_photo(hero);
    }
    static Instance::Box box_of(const obj_zavuvo_falling_item& it) {
        const double wide = it.blown_up() ? 50 : 24, high = it.blown_up() ? 60 : 30;
        return {it.x - wide, it.y - high, it.x + wide, it.y + high};
    }
    static bool is_on(const Instance& who, double x, double y) {
        const Instance::Box box = who.box();
        return x >= box.left && x <= box.right && y >= box.top && y <= box.bottom;
    }
};

}  // namespace
std::unique_ptr<Motif> explosion() { return std::make_unique<Explosion>(); }
