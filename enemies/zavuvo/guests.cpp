// Two motifs for photos, which only test plays select: Veradez in its best pose, and a group of guests.
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "cutscene/host/darud.hpp"
#include "enemies/zavuvo/camera.hpp"
#include "overworld/scenery/movers.hpp"
#include "pictures/people.hpp"
#include "pictures/props.hpp"
#include "pictures/zavuvo.hpp"

// --- Its best pose: for a moment its flash shines ------------------------------------------------------------------------------------------------

namespace {

// Lets Veradez perform a short script, advanced once per aimed frame: it walks to its place, sways
// for a random time, strikes the pose and drops it again. `shines` links the script to the
// judging; it is true only during part of the pose, and the reticle must be on the flash just
// then. Guests, further down, has no script: its three figures act by themselves, and any one of
// them makes a good photo.
class Pose : public Motif {
public:
    explicit Pose() = default;
    ~Pose() override {
        // The photo can end the session in the middle of the pose, before perform() has put the
        // usual look back. The reference is empty if begin() never ran.
        if (veradez) veradez->wear({});
    }

private:
    Ref<obj_zavuvo_enemy> veradez;
    Sequence show;
    bool shines = false;

    void begin(Camera& camera) override {
        veradez = camera.enemy;
        show = perform();
    }
    void frame(Camera& /*unused*/) override { show.step(); }

    Sequence perform() {
        // The flash can be caught for 29 frames, from 14 to 42. At a pace of 0.5, frame 14 of the
        // script shows picture 7 of the pose.
        constexpr int walk_time = 15, stand_time = 5, shines_from = 14, shines_until = 42;
        constexpr double swing_width = 80, pace = 0.5;
        scr_move_to_point_over_time(veradez, camerax() + 280, cameray() + 120, walk_time);
        co_await frames(walk_time + stand_time);
        const double middle = veradez->x;
        // A full swing takes about 38 frames, so an end anywhere from 30 to 50 makes both the
        // moment and the place of the pose hard to foresee: after 30 frames it is about 77 pixels
        // left of the middle, after 50 about 71 to the right.
        const int sways = 30 + chance::whole(0, 20);
        for (int t = 1; t <= sways; t++) {
            veradez->x = middle + swing_width * std::sin(t / 6.0);
            co_await frames(1);
        }
        for (int t = 1; t <= shines_until; t++) {
            // The cap holds the last picture of the pose if the sprite is shorter than the time it
            // is shown.
            veradez->wear(spr_zavuvo_pose, std::min(pace * t, draw::sprite_frames(spr_zavuvo_pose) - 1.0));
            shines = t >= shines_from;
            co_await frames(1);
        }
        shines = false;
        for (int t = 0; pace * t < draw::sprite_frames(spr_zavuvo_pose_return); t++) {
            veradez->wear(spr_zavuvo_pose_return, pace * t);
            co_await frames(1);
        }
        veradez->wear({});
    }

    // Measured from Veradez's own position, so it moves along with the swaying.
    Instance::Box flash() const { return {veradez->x + 64, veradez->y, veradez->x + 108, veradez->y + 44}; }
    bool caught(const Camera& camera) const override { return shines && camera.focuses(flash(), 0); }
    Worth worth(const Camera& /*unused*/, bool good) const override { return good ? Worth{12, 0, 100, 0} : Worth{6, 0, 50, 0}; }
    // The reticle on the right spot at the wrong time earns other words than a photo that misses
    // the spot.
    Text missed(const Camera& camera) const override { return camera.focuses(flash(), 0) ? not_posed : not_centred; }
};

}  // namespace
std::unique_ptr<Motif> pose() { return std::make_unique<Pose>(); }

// --- Zizevi: hides as soon as the camera sees it ----------------------------------------------------------------------------------------------------

struct obj_zavuvo_photo_zizevi : Object<obj_zavuvo_photo_zizevi> {
    obj_zavuvo_photo_zizevi() { xscale = yscale = 2; }
    void create() override { come(); }
    void hide() {
        // Guests::frame() calls this in every frame in which the camera sees it. Without this
        // check the animation would start over each time and never reach its end; it also can't
        // hide while it is still appearing.
        if (sprite != spr_npc_zizevi) return;
        sprite = spr_npc_zizevi_hide;
        frame = 0;
        frame_speed = 0.5;
    }
    // Closes the circle: after hiding it comes up elsewhere, and after appearing it stands still
    // with a frame speed of 0 until hide() is called.
    void animation_end() override {
        if (sprite == spr_npc_zizevi_hide) return come();
        if (sprite != spr_npc_zizevi_appear) return;
        sprite = spr_npc_zizevi;
        frame = frame_speed = 0;
    }

private:
    bool above = false;
    void come() {
        // Alternates between the upper and the lower part of the view, beginning with the upper
        // one, so it never comes back at the same height.
        above = !above;
        x = camerax() + 150 + chance::below(250);
        y = cameray() + (above ? 40 + chance::below(60) : 150 + chance::below(50));
        sprite = spr_npc_zizevi_appear;
        frame = 0;
        frame_speed = 0.5;
    }
};

// --- A dog: swoops down, and circles ---------------------------------------------------------------------------------------------------------------

struct obj_zavuvo_photo_whitedog : Object<obj_zavuvo_photo_whitedog> {
    int siner = 0;
    FIELDS(siner)
    obj_zavuvo_photo_whitedog() {
        sprite = spr_dog_walk;
        xscale = yscale = 2;
        frame_speed = 0.25;
    }
    void step() override {
        // Each step turns the motion by 1/6 radian, so a round takes about 38 steps and is roughly
        // 192 pixels wide and 84 high.
        siner += 4;
        hspeed = 16 * std::sin(siner / 24.0);
        vspeed = 7 * std::cos(siner / 24.0);
        xscale = hspeed > 0 ? 2 : -2;
        // The swoop: `siner` is 4 to 28 here, which makes seven steps of 14 pixels, 98 in all, on
        // top of the circling.
        if (siner < 30) y += 14;
    }
};

// --- The host: laughs, and bows for the camera -------------------------------------------------------------------------------------------------------

struct obj_zavuvo_photo_darud : Object<obj_zavuvo_photo_darud, obj_actor_darud> {
    obj_zavuvo_photo_darud() {
        auto_depth = auto_walk = auto_facing = 0;
        preset = stance::laughing;
    }
    void step() override {
        constexpr int rises_for = 30;
        // Runs for 29 steps of 8 pixels, 232 in all. Guests::begin() starts him lower by just that
        // much (`rises_by`), so he stops at cameray() + 300; change the two together.
        if (++age < rises_for) y -= 8;
        Parent::step();
    }
    void be_seen() {
        constexpr int remembers_it = 2;
        preset = stance::bowing;
        // Set again in every frame in which he is seen, so the alarm can run out only after the
        // camera has left him, and then he laughs again.
        alarm[0] = remembers_it;
    }
    void alarm0() override { preset = stance::laughing; }

private:
    int age = 0;
};

namespace {

class Guests : public Motif {
public:
    ~Guests() override {
        // The references are still empty if begin() never ran.
        for (const Ref<>& it : {Ref<>(zizevi), Ref<>(dog), Ref<>(host)})
            if (it) it->destroy();
    }

private:
    Ref<obj_zavuvo_photo_zizevi> zizevi;
    Ref<obj_zavuvo_photo_whitedog> dog;
    Ref<obj_zavuvo_photo_darud> host;

    void begin(Camera& camera) override {
        constexpr double rises_by = 232;
        make_room();
        zizevi = make<obj_zavuvo_photo_zizevi>();
        dog = make<obj_zavuvo_photo_whitedog>(camerax() + 230, cameray() + 10);
        host = make<obj_zavuvo_photo_darud>(camerax() + 420, cameray() + 300 + rises_by);
        zizevi->depth = camera.depth + 10;
        dog->depth = camera.depth + 11;
        host->depth = camera.depth + 12;
    }
    void frame(Camera& camera) override {
        if (camera.sees(zizevi->box())) zizevi->hide();
        if (camera.sees(shape_of(*host))) host->be_seen();
    }
    static Instance::Box shape_of(const obj_zavuvo_photo_darud& it) { return {it.x - 50, it.y - 240, it.x + 50, it.y}; }
    bool caught(const Camera& camera) const override {
        // The two small figures allow 35 pixels around them; the host is 100 by 240, so the
        // reticle has to be on him.
        return camera.focuses(zizevi->box(), 35) || camera.focuses(dog->box(), 35) || camera.focuses(shape_of(*host), 0);
    }
};

}  // namespace
std::unique_ptr<Motif> guests() { return std::make_unique<Guests>(); }
