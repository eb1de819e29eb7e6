// Two motifs for photos, which only test plays select: a figure that pops out of a pipe, or from behind a palm, and hides again.
#include <numbers>

#include "core/numbers.hpp"
#include "core/one_of.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "enemies/zavuvo/camera.hpp"
#include "overworld/scenery/shakes.hpp"
#include "pictures/photo_motifs.hpp"
#include "pictures/zavuvo.hpp"
#include "sounds/things.hpp"
#include "sounds/walking.hpp"

// Scenery that grows out of the floor when the camera comes, and shrinks when it goes.
struct obj_zavuvo_scenery : Object<obj_zavuvo_scenery> {
    void step() override {
        constexpr int grows_for = 8, shrinks_for = 6;
        // The counter moves only once leave() has been called. Six steps shrink it to nothing, and
        // the seventh destroys it, so it doesn't vanish while still visible.
        if (leaves && leave_timer++ == shrinks_for) return destroy();
        grown = std::min(grown + 1, grows_for);
        const double t = static_cast<double>(grown) / grows_for, gone = static_cast<double>(leave_timer) / shrinks_for;
        // Starts at 0 and ends at exactly 1: halfway, t = 0.5 gives 0.29 * 2 = 0.59, a scale of
        // about 1.17.
        const double size = (1 - std::cos(t * std::numbers::pi / 2)) * (3 - 2 * t);  // a little too large just before the end
        xscale = yscale = 2 * size * std::cos(gone * std::numbers::pi / 2);
        // Called in every step once it is fully grown, until it leaves.
        if (!leaves && grown == grows_for) stand();
    }
    virtual void stand() {}
    void leave() { leaves = true; }

private:
    int grown = 0, leave_timer = 0;
    bool leaves = false;
};

// A figure that comes out of its hiding place, stays a moment, and goes back in. Only the part that is out is drawn.
struct obj_zavuvo_peeper : Object<obj_zavuvo_peeper> {
    enum Way { up, to_the_right, to_the_left };
    struct Habits {
        int emerges_in = 8, stays_for = 12;  // frames
        double far = 100;                    // pixels that come out
    };
    Habits habits;
    Way way = up;
    FIELDS(way)

    bool is_veradez() const { return sprite == spr_zavuvo_jump; }
    // peep() waits before it reads the habits or the sprite, so whoever makes a peeper can still
    // set them right after make().
    void create() override { life = peep(); }
    void step() override { life.step(); }
    double shown() const { return out * habits.far; }
    // Covers just the part that is out, measured from the edge of the hiding place at (x, y); it
    // has no area while the figure is inside.
    Instance::Box shape() const {
        const double half = is_veradez() ? 50 : 24;
        switch (way) {
            case to_the_right: return {x, y - half, x + shown(), y + half};
            case to_the_left: return {x - shown(), y - half, x, y + half};
            default: return {x - half, y - shown(), x + half, y};
        }
    }
    bool is_worth_a_photo() const { return good; }
    virtual void went_back() {}

    void draw() override {
        if (out <= 0) return;
        // In pixels of the sprite, which is drawn at double size: with `far` = 84 and half of it
        // out, 42 pixels show on the screen, taken from 21 of the sprite.
        const double w = draw::sprite_width(sprite), h = draw::sprite_height(sprite), seen = shown() / 2;
        // Takes the rows from the figure's head down and sets their lower edge at y, so it seems
        // to rise. Starting at x - w * wide / 2 keeps it centred for every width, even when a
        // negative `wide` mirrors it.
        if (way == up) return draw::sprite_part(sprite, frame, {0, top(), w, seen}, x - w * wide / 2, y - 2 * seen, {wide, 2});
        constexpr double margin = 10;  // pixels beside the figure in its sprite
        // The side that comes out first is the sprite's right one here, and its left one in the
        // other case; the cut edge stays at x.
        if (way == to_the_right) draw::sprite_part(sprite, frame, {w - margin - seen, 0, seen, h}, x, y - h, {2, 2});
        else draw::sprite_part(sprite, frame, {margin, 0, seen, h}, x - 2 * seen, y - h, {2, 2});
    }

private:
    double top() const { return is_veradez() ? 6 : 0; }  // the figure's top in its sprite

    Sequence peep() {
        constexpr int hiding_time = 15;
        co_await frames(hiding_time);
        if (is_veradez()) snd_play(snd_snd_motor_upper_quick_high);
        for (int t = 1; t <= habits.emerges_in; t++) {
            out = static_cast<double>(t) / habits.emerges_in;
            // On the way out it counts from 60 percent: with 8 frames that is the fifth, at 0.625.
            // On the way back it counts longer, down to above 20 percent, so the sixth frame at
            // 0.25 is still good and the seventh at 0.125 is not.
            good = out >= 0.6;
            // Veradez wobbles while it emerges: up to 3.5 wide after a quarter of the way, down to
            // 0.5 after three quarters, and back to about 2 at the end.
            wide = is_veradez() ? 2 + 1.5 * std::sin(out * 6.28) : 2;
            co_await frames(1);
        }
        for (int t = 0; t < habits.stays_for; t++) {
            if (!is_veradez() && t == habits.stays_for / 2) wide = -wide;  // it waves
            co_await frames(1);
        }
        if (is_veradez()) snd_play_pitch(snd_snd_motor_upper_quick_high, 0.8);
        for (int t = 1; t <= habits.emerges_in; t++) {
            out = 1 - static_cast<double>(t) / habits.emerges_in;
            good = out > 0.2;
            // It gets thinner as it sinks, but not below 0.8.
            if (is_veradez()) wide = std::max(0.8, 2 * out);
            co_await frames(1);
        }
        // The hook comes before destroy(), while the object and its references can still be used.
        went_back();
        destroy();
    }
    Sequence life;
    double out = 0, wide = 2;
    bool good = false;
};

// A car that drives from one palm to the other.
struct obj_zavuvo_car_outoftree : Object<obj_zavuvo_car_outoftree> {
    double destinationx = 0;
    FIELDS(destinationx)

    obj_zavuvo_car_outoftree() {
        sprite = spr_photo_car;
        xscale = yscale = 2;
        frame_speed = 0.5;
    }
    Instance::Box shape() const { return {x - 60, y - 120, x + 60, y}; }
    void step() override {
        // The product turns to zero or below once the car has reached or passed its goal, in
        // either direction. A car without speed would be destroyed at once, so hspeed and
        // destinationx must be set before its first step.
        if ((destinationx - x) * hspeed <= 0) destroy();
    }
    void draw() override {
        const double w = draw::sprite_width(spr_zavuvo_jump);
        // Veradez is drawn first and the car over it, so it seems to sit inside. The sine makes it
        // bob by two pixels as x changes.
        draw::sprite_part(spr_zavuvo_jump, 0, {0, 0, w, 44}, x - w, y - 120 + 2 * std::sin(x / 9), {2, 2});
        draw_self();
    }
};

namespace {

Ref<obj_zavuvo_scenery> grow(Ref<obj_zavuvo_scenery> it, Sprite picture, const Camera& camera) {
    it->sprite = picture;
    it->depth = camera.depth + 20;
    // Hides it until its first step, which would otherwise come after a moment at full size.
    it->xscale = it->yscale = 0;
    return it;
}

// Base class of the pipes and the palms.
class HideAndSeek : public Motif {
public:
    // The scenery is only told to leave, and shrinks by itself after the motif is gone. Figures
    // and cars disappear at once, so none is left beside a shrinking pipe or palm.
    ~HideAndSeek() override {
        for (obj_zavuvo_scenery& it : each<obj_zavuvo_scenery>()) it.leave();
        destroy_all<obj_zavuvo_peeper>();
        destroy_all<obj_zavuvo_car_outoftree>();
    }

protected:
    // Looks for any part of a figure, even one that isn't out far enough to be worth a photo. That
    // separates a badly aimed photo from an empty one.
    bool seen(const Camera& camera) const {
        for (const obj_zavuvo_peeper& it : each<obj_zavuvo_peeper>())
            if (camera.sees(it.shape())) return true;
        return false;
    }
    Text missed(const Camera& camera) const override { return seen(camera) ? not_centred : nothing_shot; }
};

}  // namespace

// --- Three pipes -------------------------------------------------------------------------------------------------------------------------------

struct obj_zavuvo_pipe : Object<obj_zavuvo_pipe, obj_zavuvo_scenery> {
    int bobs = 0;  // 1: up first, -1: down first
    // `siner` starts at 0 when the pipe is fully grown, so the motion begins at ystart without a
    // jump. It reaches 40 pixels either way, in about 25 steps per round; with `bobs` = 0 the pipe
    // stands still.
    FIELDS(bobs)
    void stand() override { y = ystart - 40 * bobs * std::sin(siner++ / 4.0); }

private:
    int siner = 0;
};

struct obj_zavuvo_pipehand : Object<obj_zavuvo_pipehand, obj_zavuvo_peeper> {
    static constexpr double mouth = 88;  // of a pipe, pixels above the floor
    Ref<obj_zavuvo_pipe> target_pipe;
    void step() override {
        // Done before the parent's step, so the figure stays at the mouth of a moving pipe even
        // while it waits inside.
        if (target_pipe) x = target_pipe->x, y = target_pipe->y - mouth;
        Parent::step();
    }
    void went_back() override {
        // Hands slip back quietly; only Veradez makes the pipe shake.
        if (!is_veradez() || !target_pipe) return;
        scr_shakeobj(target_pipe);
        snd_play(snd_bump);
    }
};

namespace {

class Pipes : public HideAndSeek {
public:
    explicit Pipes(bool hard) : hard(hard) {}

private:
    bool hard;  // true: the pipes go up and down, and only Veradez comes out, for a short moment
    std::array<Ref<obj_zavuvo_pipe>, 3> pipes;
    int clock = 0;

    void begin(Camera& camera) override {
        make_room();
        const int first = randomsign();
        for (std::size_t i = 0; i < pipes.size(); i++) {
            pipes[i] = make<obj_zavuvo_pipe>(camerax() + 202 + 120 * static_cast<double>(i), cameray() + 280);
            // The outer pipes move together and the middle one against them; chance decides which
            // way they start.
            pipes[i]->bobs = !hard ? 0 : i % 2 == 0 ? first : -first;
            grow(pipes[i], spr_photo_pipe, camera);
        }
    }
    void frame(Camera& /*unused*/) override {
        if (++clock <= (hard ? 50 : 20)) return;
        // A negative start lengthens the pause: 111 frames if hard, 21 to 51 otherwise. A hard
        // figure lives for at most 38 frames and so is always alone, while a slow hand needs 57,
        // so easy ones can overlap.
        clock = hard ? -60 : -chance::whole(0, 30);
        const Ref<obj_zavuvo_pipe> from = chance::one_of(pipes);
        // The order matters: it is the index into `habits`, and everything from `veradez` on gets
        // Veradez's sprite below.
        enum Kind { quick_hand, slower_hand, slow_hand, veradez, veradez_briefly, veradez_in_the_middle };
        constexpr obj_zavuvo_peeper::Habits habits[] = {{6, 7, 76}, {6, 12, 76}, {8, 26, 76}, {8, 26, 84}, {6, 11, 84}, {6, 7, 84}};
        Kind kind = from == pipes[1] ? veradez_in_the_middle : veradez_briefly;
        // Ten equal chances: five quick hands, two slower, two slow, and one Veradez.
        if (!hard) kind = chance::one_of({quick_hand, quick_hand, quick_hand, quick_hand, quick_hand, slower_hand, slower_hand, slow_hand, slow_hand, veradez});
        const Ref<obj_zavuvo_pipehand> it = make<obj_zavuvo_pipehand>(from->x, from->y);
        it->target_pipe = from;
        it->depth = from->depth - 1;
        it->habits = habits[kind];
        it->sprite = kind >= veradez ? spr_zavuvo_jump : spr_photo_hand;
    }
    static const obj_zavuvo_peeper* in_focus(const Camera& camera) {
        for (const obj_zavuvo_peeper& it : each<obj_zavuvo_peeper>())
            if (it.is_worth_a_photo() && camera.sees(it.shape()) && camera.focuses(it.shape(), 60)) return &it;
        return nullptr;
    }
    bool caught(const Camera& camera) const override { return in_focus(camera); }
    Worth worth(const Camera& camera, bool good) const override {
        if (!good) return {6, 0, 25, 0};
        // `good` must come from caught() in the same situation, because only then is in_focus()
        // sure to find a figure. Veradez is worth more only among the hands; in the hard version
        // it is the only one to come out.
        return in_focus(camera)->is_veradez() && !hard ? Worth{16, 0, 75, 0} : Worth{12, 0, 50, 0};
    }
};

}  // namespace
std::unique_ptr<Motif> pipes(bool hard) { return std::make_unique<Pipes>(hard); }

// --- Two palms ----------------------------------------------------------------------------------------------------------------------------------

struct obj_zavuvo_palm : Object<obj_zavuvo_palm, obj_zavuvo_scenery> {};
struct obj_zavuvo_palm_outoftree : Object<obj_zavuvo_palm_outoftree, obj_zavuvo_peeper> {};

namespace {

class Palms : public HideAndSeek {
public:
    explicit Palms(bool hard) : hard(hard) {}

private:
    enum { left, right };
    bool hard;  // true: it also appears above the palms, and at their outer sides instead of the inner ones
    std::array<Ref<obj_zavuvo_scenery>, 2> palms;
    int appearances = 0;
    int first = chance::whole(left, right);  // the first palm; the other one follows, then the car

    void begin(Camera& camera) override {
        make_room();
        for (std::size_t i = 0; i < palms.size(); i++)
            palms[i] = grow(make<obj_zavuvo_palm>(camerax() + 235 + 160 * static_cast<double>(i), cameray() + 285), spr_photo_palm, camera);
    }
    void frame(Camera& camera) override {
        constexpr int too_late = 70;  // frames before the end
        // One appearance at a time, and none that couldn't finish: a figure needs 43 frames and a
        // car about 13, both less than 70. With a duration of 300, the last can start in frame
        // 229.
        if (camera.timer >= camera.timer_duration - too_late || exists<obj_zavuvo_peeper>() || exists<obj_zavuvo_car_outoftree>()) return;
        appearances++;
        const int from = appearances == 1 ? first : appearances == 2 ? 1 - first : chance::whole(left, right);
        // The third appearance is always the car, the fourth never; from the fifth on it is one in
        // ten.
        if (appearances == 3 || (appearances > 4 && chance::whole(0, 9) == 0)) return drive(from);
        // If hard, the first comes out above, the second at an outer side, and later ones above in
        // one case of three. Otherwise the first two come out between the palms, and later ones on
        // either side with equal chance.
        const bool above = hard && (appearances == 1 || (appearances > 2 && chance::whole(0, 2) == 0));
        const bool inwards = !hard && (appearances <= 2 || chance::whole(0, 1) == 0);
        const Ref<obj_zavuvo_palm_outoftree> it = make<obj_zavuvo_palm_outoftree>(palms[from]->x, palms[from]->y - (above ? 150 : 70));
        // Inwards means right for the left palm and left for the right one; comparing the two
        // conditions flips the side when it goes outwards.
        it->way = above ? obj_zavuvo_peeper::up : (from == left) == inwards ? obj_zavuvo_peeper::to_the_right : obj_zavuvo_peeper::to_the_left;
        it->sprite = spr_zavuvo_jump;
        it->habits.far = 84;
        // Behind the palms, so that the trunk covers the edge where the figure is cut off. The car
        // gets a smaller depth and passes in front.
        it->depth = palms[0]->depth + 1;
    }
    void drive(int from) {
        constexpr double pace = 12;
        const Ref<obj_zavuvo_scenery> start = palms[from], goal = palms[1 - from];
        const int way = from == left ? 1 : -1;
        // From the left palm at 235 to the right one at 395, the car starts at 215 and ends at
        // 365: 150 pixels, or 13 steps. The way back mirrors this.
        const Ref<obj_zavuvo_car_outoftree> car = make<obj_zavuvo_car_outoftree>(start->x - 20 * way, start->y);
        car->xscale *= way;
        car->hspeed = pace * way;
        car->destinationx = goal->x - 30 * way;
        car->depth = start->depth - 2;
    }
    // The car is quick, so any part of it in the picture will do; a figure must be far enough out
    // and within 40 pixels of the reticle.
    bool caught(const Camera& camera) const override {
        for (const obj_zavuvo_car_outoftree& it : each<obj_zavuvo_car_outoftree>())
            if (camera.sees(it.shape())) return true;
        for (const obj_zavuvo_peeper& it : each<obj_zavuvo_peeper>())
            if (it.is_worth_a_photo() && camera.focuses(it.shape(), 40)) return true;
        return false;
    }
    Worth worth(const Camera& /*unused*/, bool good) const override { return good ? Worth{10, 0, 100, 0} : Worth{3, 0, 25, 0}; }
};

}  // namespace
std::unique_ptr<Motif> palms(bool hard) { return std::make_unique<Palms>(hard); }
