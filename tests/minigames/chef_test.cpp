// Tests the kitchen's rules: the points for a meal, the cost of a burn, and how the short games end without any input.
#include <doctest/doctest.h>

#include <filesystem>

#include "minigames/chef/cook.hpp"
#include "minigames/chef/fire.hpp"
#include "minigames/chef/food.hpp"
#include "minigames/chef/game.hpp"
#include "minigames/chef/guests.hpp"
#include "minigames/chef/spawners.hpp"
#include "minigames/chef/villains.hpp"
#include "tests/frame.hpp"

namespace {

// Uses the real pictures, because collisions depend on them.
struct Kitchen : TestWorld {
    // The base class is constructed first, so its drawing setup is closed here before the one with
    // the built assets replaces it.
    Kitchen() {
        draw::close();
        draw::open(draw::Renderer::null, "test", built_assets());
    }
};

// Starts the full game, in which no food, fire or guest appears by itself.
Ref<obj_chefs_rova> quiet_kitchen() {
    // The spawners are removed after the start, because the start brings them into the kitchen. No
    // frame runs in between, so none of them gets a turn.
    scr_chefs_start(0);
    destroy_all<obj_chefs_spawner>();
    destroy_all<obj_chefs_customer_spawner>();
    return the<obj_chefs_rova>();
}
// Puts the dishes on the stack directly, without waiting for them to fall. The jump state at the
// time of the call matters: on the ground a dish gives no point, in the air it gives one.
void load(const Ref<obj_chefs_rova>& rova, int dishes) {
    for (int i = 0; i < dishes; i++) rova->add_to_stack(*make<obj_chefs_food>(rova->x, 200));
}

}  // namespace

TEST_CASE("a guest pays for the whole stack, a special one far more, and each coin is a point") {
    struct Meal {
        int dishes;
        bool special;
        double payment;
    };
    // The payment grows faster than the stack: one dish brings 3, but twelve bring 80 instead of
    // 36. Only the first element names its type, which fixes the type for the braces after it.
    for (const Meal& meal :
         {Meal{1, false, 3}, {4, false, 18}, {5, false, 24}, {6, false, 32}, {12, false, 80}, {1, true, 44}, {4, true, 62}, {10, true, 120}}) {
        CAPTURE(meal.dishes);
        CAPTURE(meal.special);
        Kitchen world;
        const Ref<obj_chefs_rova> rova = quiet_kitchen();
        load(rova, meal.dishes);
        world.run(2);
        rova->throw_food();
        const Ref<obj_chefs_customer> guest = make<obj_chefs_customer>(330, 380);
        guest->movetype = 1;  // the guest stands still
        guest->a = 0;
        guest->special = meal.special;
        // The dishes have to reach the guest and be eaten and paid for before the points are read,
        // hence the many frames.
        world.run(140);
        CHECK(same(the<obj_chefs_game>()->scorepoints, meal.payment));
        CHECK(the<obj_chefs_game>()->maxstack == meal.dishes);
        CHECK(the<obj_chefs_game>()->foodwasted == 0);
    }
}

TEST_CASE("a guest who is full leaves, also while another one still eats or waits") {
    Kitchen world;
    scr_chefs_start(0);
    const Ref<obj_chefs_customer> full = make<obj_chefs_customer>(200, 380), eater = make<obj_chefs_customer>(400, 380),
                                  hungry = make<obj_chefs_customer>(500, 380);
    full->go_down(10);
    eater->eating = true;
    // After the 30 frames below, this alarm still has time left, so the guest is eating
    // throughout. The hungry guest's alarm of 10 does run out in that time, and that guest must
    // stay nevertheless.
    eater->alarm[0] = 60;
    hungry->foods_needed = 1;
    hungry->alarm[0] = 10;
    world.run(30);
    CHECK(eater);
    CHECK(!full);
    CHECK(hungry);
}

TEST_CASE("a dish that is caught in a jump gives a point") {
    Kitchen world;
    const Ref<obj_chefs_rova> rova = quiet_kitchen();
    load(rova, 1);
    CHECK(same(the<obj_chefs_game>()->scorepoints, 0));
    rova->jumping = obj_chefs_rova::in_the_air;
    load(rova, 2);
    CHECK(same(the<obj_chefs_game>()->scorepoints, 2));
}

TEST_CASE("fire costs a point for each dish and three more, but the score never falls below 0") {
    struct Burn {
        double before;
        int dishes;
        double after;
    };
    // Five dishes cost 5 + 3 = 8, which leaves 12 of 20. The other two rows would end at 2 - 3 =
    // -1 and 4 - 9 = -5, and are held at 0.
    for (const Burn& burn : {Burn{20, 5, 12}, {2, 0, 0}, {4, 6, 0}}) {
        CAPTURE(burn.before);
        Kitchen world;
        const Ref<obj_chefs_rova> rova = quiet_kitchen();
        // The score can be set before the stack is loaded, because dishes that Rova takes on the
        // ground don't change it.
        the<obj_chefs_game>()->scorepoints = burn.before;
        load(rova, burn.dishes);
        const Ref<obj_chefs_fire> fire = make<obj_chefs_fire>(rova->x, 320);
        fire->stationary = true;
        world.run(3);
        CHECK(same(the<obj_chefs_game>()->scorepoints, burn.after));
        CHECK(rova->food.empty());
        CHECK(rova->stun > 0);
        // Rova lies for 40 of these 60 frames, so the wait also covers the time just after getting
        // up, with the fire still at the same place.
        world.run(60);  // the fire still burns, but Rova is invincible for a moment
        CHECK(same(the<obj_chefs_game>()->scorepoints, burn.after));
    }
}

TEST_CASE("Rova lies on the ground for 40 frames after a burn") {
    Kitchen world;
    const Ref<obj_chefs_rova> rova = quiet_kitchen();
    const Ref<obj_chefs_fire> fire = make<obj_chefs_fire>(rova->x, 320);
    fire->stationary = true;
    while (rova->stun == 0) world.run();
    int lies = 0;
    // Counting starts in the frame in which the stun was set. The limit of 200 turns a stun that
    // never ends into a failed check instead of an endless loop.
    for (; rova->stun > 0 && lies < 200; lies++) world.run();
    CHECK(lies == 40);
}

TEST_CASE("a villain who runs past burns Rova, but a jump onto its head beats it") {
    for (const bool jumps : {false, true}) {
        CAPTURE(jumps);
        Kitchen world;
        const Ref<obj_chefs_rova> rova = quiet_kitchen();
        // The villain starts 110 pixels to the left of Rova. In the jump, Rova starts at 180,
        // above the villain's 320, since y grows downward, and falls onto it.
        const Ref<obj_chefs_evilguest> villain = make<obj_chefs_evilguest>(rova->x - 110, 320);
        villain->alarm[0] = 2;
        villain->nextdir = 0;
        if (jumps) rova->jumping = obj_chefs_rova::in_the_air, rova->y = 180, rova->gravity = 1, rova->gravity_direction = 270;
        // Stops at the first contact, whether stomp or burn, so that a second one can't blur the
        // result. Exactly one of the two must have happened.
        for (int i = 0; i < 15 && !villain->stomped && rova->stun == 0; i++) world.run();
        CHECK(villain->stomped == jumps);
        CHECK((rova->stun > 0) != jumps);
    }
}

TEST_CASE("without any input, the games with fire are won, and those with villains or a hungry host are lost") {
    for (const int microgame : {1, 2, 3, 4, 5, 6}) {
        CAPTURE(microgame);
        Kitchen world;
        scr_chefs_start(microgame);
        scr_chefs_start(0);  // ignored: only one game at a time
        const Ref<obj_chefs_game> game = the<obj_chefs_game>();
        CHECK(game->microgame == microgame);
        // The starting value is kept for the check of the length: a timer of 10, for example,
        // would mean 9 * 30 + 1 = 271 frames.
        const int seconds = game->timer;
        int frames = 0;
        while (!game->gameover && frames < 1000) world.run(), frames++;
        CHECK(frames == (seconds - 1) * 30 + 1);
        CHECK(game->win == (microgame == 1 || microgame == 6 ? 1 : -1));
        // The count is compared with its value from before the end, so only what the ending and
        // the five frames after it add can fail the check.
        const int lost = world::lost_accesses();
        scr_chefs_end();
        world.run(5);
        CHECK(world::lost_accesses() == lost);
        CHECK(!scr_chefs());
    }
}
