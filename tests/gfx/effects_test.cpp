// Tests how long effects last, and that they restore what they have changed.
#include <doctest/doctest.h>

#include "core/globals.hpp"
#include "flags/settings.hpp"
#include "gfx/afterimages.hpp"
#include "gfx/animations.hpp"
#include "gfx/channel_change.hpp"
#include "gfx/flashes.hpp"
#include "gfx/markers.hpp"
#include "gfx/particles.hpp"
#include "gfx/perspective.hpp"
#include "gfx/shake.hpp"
#include "tests/frame.hpp"

// TestWorld lists this picture with 4 frames, and the durations expected below depend on that.
static constexpr Sprite spr_test4("spr_test4");

// Returns the view's x after each of the next frames, so the first value is already the result of
// one frame.
static std::vector<double> view_during(TestWorld& world, int frames) {
    std::vector<double> places;
    for (; frames > 0; frames--) {
        world.run();
        places.push_back(world::view().x);
    }
    return places;
}

TEST_CASE("a shake moves the view around its place, and puts it back") {
    struct Case {
        const char* name;
        double shakex;
        int shakespeed;
        double shakesign;
        std::vector<double> places;
    };
    // Each place lasts `shakespeed` frames. In the second case `shakesign` is 2: the first jump is
    // the plain 3, the later ones are twice 3 and twice 2, on alternating sides.
    const Case cases[] = {{"as it is", 4, 1, 1, {4, -4, 3, -2, 0, 0}},
                          {"slow, with wide jumps", 3, 2, 2, {3, 3, -6, -6, 4, 4, 0, 0}},
                          {"a fraction", 1.5, 1, 1, {1.5, -1.5, 0, 0}},
                          {"nothing", 0, 1, 1, {0, 0, 0}}};
    for (const Case& it : cases) {
        CAPTURE(it.name);
        TestWorld world;
        const Ref<obj_shake> shake = scr_shakescreen();
        // The fields are set after the shake is made but before a frame runs, so the first place
        // already uses them.
        shake->shakex = it.shakex;
        shake->shakey = 0;
        shake->shakespeed = it.shakespeed;
        shake->shakesign = it.shakesign;
        // Runs exactly as many frames as there are expected places, so the shake must be gone by
        // the last of them, not just still.
        const std::vector<double> places = view_during(world, static_cast<int>(it.places.size()));
        for (std::size_t i = 0; i < places.size(); i++) CHECK(same(places[i], it.places[i]));
        CHECK_FALSE(shake);
    }
}

TEST_CASE("a second shake is destroyed at once, and players can switch shaking off") {
    TestWorld world;
    const Ref<obj_shake> first = scr_shakescreen();
    world.run(2);
    // The refused shake comes back as an empty reference, and the first goes on undisturbed: its
    // view is at the second place of the sequence 4, -4, 3, -2.
    CHECK_FALSE(scr_shakescreen());
    CHECK(first);
    CHECK(same(world::view().x, -4));
    CHECK(same(shake_offset().x, 3));  // the next offset
    world.run(5);
    CHECK(same(world::view().x, 0));
    global::flag[flag_no_shaking] = 1;
    scr_shakescreen();
    CHECK(same(shake_offset().x, 0));
    // The view must stay still from the first frame on, and the object must not remain behind
    // either.
    for (const double place : view_during(world, 5)) CHECK(same(place, 0));
    CHECK_FALSE(exists<obj_shake>());
    global::flag[flag_no_shaking] = 0;
}

TEST_CASE("each afterimage, animation and particle exists for an exact number of frames") {
    struct Case {
        const char* name;
        // Makes the effect and returns a reference to it. The lambdas capture nothing, so they
        // convert to this plain function pointer; those that need no source ignore it.
        Ref<> (*leave)(Ref<> source);
        int frames;  // until it is destroyed
    };
    const Case cases[] = {
        {"afterimage", [](Ref<> it) { return Ref<>(scr_afterimage(it)); }, 25},
        {"fast", [](Ref<> it) { return Ref<>(scr_afterimagefast(it)); }, 13},
        {"grows", [](Ref<> it) { return Ref<>(scr_afterimage_grow(it)); }, 11},
        {"cut", [](Ref<> it) { return Ref<>(scr_afterimage_cut(it)); }, 11},
        {"white", [](Ref<> it) { return Ref<>(scr_custom_afterimage<obj_afterimage_fade_to_white>(it)); }, 15},
        {"runs through its frames", [](Ref<> it) { return Ref<>(scr_custom_afterimage<obj_afterimage_anim>(it)); }, 11},
        {"screen", [](Ref<>) { return Ref<>(make<obj_afterimage_screen>()); }, 81},
        {"square", [](Ref<>) { return Ref<>(make<obj_fx_growsquare>()); }, 15},
        {"flickers", [](Ref<>) { return Ref<>(make<obj_flickerdie>()); }, 7},
        {"plays once", [](Ref<> it) { return Ref<>(scr_animation(0, 0, it->sprite, 0.5)); }, 8},
        {"plays once and waits",
         [](Ref<> it) {
             // The expected 9 frames equal the picture's 4 plus the `endtime` of 5.
             const Ref<obj_animation_dx> animation = make<obj_animation_dx>();
             animation->sprite = it->sprite;
             animation->endtime = 5;
             return Ref<>(animation);
         },
         9},
        {"flasher",
         [](Ref<> it) {
             // A lifetime of 4 gives 5 frames here, while the particle's timer of 6 below gives
             // exactly 6. Keep this difference in mind when changing either count.
             const Ref<obj_sprite_flasher> flasher = make<obj_sprite_flasher>();
             flasher->target = it;
             flasher->lifetime = 4;
             return Ref<>(flasher);
         },
         5},
        {"particle, shrinking",
         [](Ref<>) {
             // Four steps of 0.25 use up a full size of 1.
             const Ref<obj_particle_generic> particle = make<obj_particle_generic>();
             particle->shrink_rate = 0.25;
             return Ref<>(particle);
         },
         4},
        {"particle, timed",
         [](Ref<>) {
             const Ref<obj_particle_generic> particle = make<obj_particle_generic>();
             particle->timer = 6;
             return Ref<>(particle);
         },
         6},
    };
    for (const Case& it : cases) {
        CAPTURE(it.name);
        // A new world for each case, so no effect of an earlier case can touch this one.
        TestWorld world;
        const Ref<obj_marker> source = scr_marker(50, 50, spr_test4);
        const Ref<> picture = it.leave(source);
        int frames = 0;
        // The reference becomes empty when the effect is destroyed, which ends the count. An
        // effect that never ends stops at 100 and fails the check.
        for (; picture && frames < 100; frames++) world.run();
        CHECK(frames == it.frames);
    }
}

TEST_CASE("a figure that is squashed at a second landing gets its own size back") {
    TestWorld world;
    const Ref<obj_marker> it = scr_dark_marker(0, 0, spr_test4);
    scr_bounce_land(it, 1);
    // Three frames leave the figure still squashed, as the next check proves. The second landing
    // thus begins at a wrong size, and must not take that size for the figure's own.
    world.run(3);
    CHECK(it->yscale < 2);
    scr_bounce_land(it, 2);
    world.run(10);
    CHECK(same(it->xscale, 2));
    CHECK(same(it->yscale, 2));
}

TEST_CASE("a tint reaches its last colour") {
    TestWorld world;
    const Ref<obj_marker> it = scr_marker(0, 0, spr_test4);
    scr_lerp_imageblend(it, colour::black, colour::red, 6);
    world.run(3);
    // Halfway from 0 to 255 is 127.5, which is rounded up to 128.
    CHECK(it->colour == rgb(128, 0, 0));
    world.run(3);
    CHECK(it->colour == colour::red);
}

TEST_CASE("obj_animoverride hides a figure while another animation plays in its place") {
    TestWorld world;
    const Ref<obj_marker> it = scr_marker(0, 0, spr_test4);
    const Ref<obj_animoverride> instead = make<obj_animoverride>();
    instead->sprite = spr_test4;
    instead->source = it;
    world.run();
    // One frame is enough to hide the figure. After five more the replacement has destroyed itself
    // and given the alpha back.
    CHECK(same(it->alpha, 0));
    world.run(5);
    CHECK_FALSE(instead);
    CHECK(same(it->alpha, 1));
}

TEST_CASE("only one change of channel exists, and another request restarts it") {
    TestWorld world;
    const Ref<obj_screen_channel_change> change = make<obj_screen_channel_change>();
    // The second object is refused with an empty reference, so `change` remains the one to ask for
    // another change.
    CHECK_FALSE(make<obj_screen_channel_change>());
    change->change_silently();
    world.run(3);
    CHECK(change->timer == 4);
    change->change_silently();
    world.run(6);
    // The timer was at 4 after 3 frames and is at 1 after 6, which fits a count down from 7 each
    // time. Without the restart it would have run out by now.
    CHECK(change->timer == 1);
    world.run(5);
    // Five more frames pass with only 1 left, so the timer must stop at 0 and not go below it.
    CHECK(change->timer == 0);
}

TEST_CASE("perspective scales a picture by its distance") {
    struct Case {
        // `z` is the distance that goes in; `x` and `scale` are expected back, the scale in the
        // result's z. With 100 as the reference distance, 200 gives 100 / 200 = 0.5, and 40 x 0.5
        // = 20.
        double z, x, scale;
    };
    // At 100 and -100 nothing is scaled, and the result's z is the given z.
    for (const Case& it : {Case{100, 40, 100}, {200, 20, 0.5}, {50, 80, 2}, {-100, 40, -100}}) {
        const Vector3 seen = scr_perspective_scale_ext(40, 0, it.z, 0, 0, 100);
        CHECK(same(seen.x, it.x));
        CHECK(same(seen.z, it.scale));
    }
    TestWorld world;
    const Ref<obj_marker> it = scr_marker(0, 0, spr_test4);
    // At distance 25 the scale would be 100 / 25 = 4, and x is 40 x 4 = 160.
    const Vector3 near = scr_perspective_scale_depth(it, 40, 0, 25, 0, 0, 100, 1000, 10, 2);
    CHECK(same(near.x, 160));  // the maximum scale of 2 limits the result's z, but not its x
    CHECK(same(near.z, 2));
    CHECK(same(it->depth, 500));
}
