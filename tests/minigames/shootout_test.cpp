// Tests the shootout's timing, which keeps it fair: how long a gunman is visible before he shoots, and when the next one appears.
#include <doctest/doctest.h>

#include "core/controls.hpp"
#include "minigames/shootout/shootout.hpp"
#include "minigames/shootout/window.hpp"
#include "tests/frame.hpp"

namespace {

// Brings a controller to its main state, so that each case starts at the same point of a ride.
// From there the cases open a window, shoot or press a key, run the world frame by frame and read
// the state of the windows and the controller. Cases that follow a single gunman set stopspawns
// first, so that no other window disturbs the count.
struct Ride : TestWorld {
    Ref<obj_shootout_controller> game;
    explicit Ride(int type = shootout::second_ride) {
        // The type is set during creation, before any frame runs, so the way to the main state
        // already belongs to the chosen ride.
        game = make<obj_shootout_controller>(0, 0, [&](obj_shootout_controller& it) { it.shootout_type = type; });
        while (game->state != obj_shootout_controller::main) run();
    }
    Ref<obj_shootout_window> middle() const { return game->windows[1][1]; }
};

// Looks before it runs a frame, so something that is already true gives 0, and -1 means that it
// didn't happen in 1000 frames. The world stays at the frame that was found, and the next call
// counts on from there.
int frames_until(TestWorld& world, const std::function<bool()>& happened) {
    for (int frames = 0; frames < 1000; frames++, world.run())
        if (happened()) return frames;
    return -1;
}

}  // namespace

TEST_CASE("a gunman is visible for most of a second before he shoots, and can be hit all that time") {
    Ride ride;
    ride.game->stopspawns = true;
    const Ref<obj_shootout_window> window = ride.middle();
    window->open_up();
    ride.run();  // frame 0
    CHECK(frames_until(ride, [&] { return window->can_be_hit(); }) == 5);
    // The calls continue each other, so the differences add up to one timeline: hittable at frame
    // 5, the shot at 28, closed at 69.
    CHECK(frames_until(ride, [&] { return ride.game->rovahit; }) == 28 - 5);
    CHECK(frames_until(ride, [&] { return window->state == obj_shootout_window::closed; }) == 69 - 28);
}

TEST_CASE("a gunman who is hit first doesn't shoot, and a shot at a closed blind only shakes it") {
    Ride ride;
    ride.game->stopspawns = true;
    const Ref<obj_shootout_window> window = ride.middle();
    CHECK_FALSE(window->take_shot());
    window->open_up();
    // Frame 20 lies between 5, when the gunman can first be hit, and 28, when he would shoot.
    ride.run(20);
    CHECK(window->take_shot());
    CHECK_FALSE(window->take_shot());  // the gunman is hit already
    ride.run();
    CHECK(ride.game->hitcount == 1);
    CHECK(frames_until(ride, [&] { return ride.game->rovahit; }) == -1);
}

TEST_CASE("windows open faster and faster, and not at all while the party is safe after a hit") {
    Ride ride;
    ride.game->pattern_begins = 27;
    std::vector<int> opened;
    for (int frame = 0; frame < 200; frame++) {
        ride.run();
        // The gunmen shoot during this test, and a hit would hold back the next windows, so it is
        // cleared after each frame.
        ride.game->rovahit = false;
        // A window counts only in the frame in which its timer is 1, so no opening is listed
        // twice.
        for (const obj_shootout_window& it : each<obj_shootout_window>())
            if (it.state == obj_shootout_window::open && it.timer == 1) opened.push_back(ride.game->pattern_timer - 1);
    }
    // The gaps shrink by 2, from 26 down to 10 between 180 and 190; then a longer gap of 19
    // follows.
    CHECK(opened == std::vector{28, 54, 78, 100, 120, 138, 154, 168, 180, 190, 209});

    ride.game->rovahit = true;
    // One frame passes before the delay is read, so that the hit has taken effect. From then on
    // the countdown must stand still.
    ride.run();
    const int delay = ride.game->windowdelay;
    ride.run(29);
    CHECK(ride.game->windowdelay == delay);
}

TEST_CASE("the tutorial's first gunman waits until he is hit, and only one appears at a time until three are hit") {
    Ride ride(shootout::first_ride);
    // An ordinary gunman is gone after 69 frames, so one who is still there after 400 is really
    // waiting.
    ride.run(400);
    CHECK(ride.middle()->is_occupied());
    CHECK(ride.game->tutorialorder == 1);
    // The ride's clock must not run while the gunman waits, or a slow player would lose time in
    // the tutorial.
    const int clock = ride.game->shootout_endtimer;
    ride.run(100);
    CHECK(ride.game->shootout_endtimer == clock);
    CHECK(ride.middle()->take_shot());
    ride.run(60);
    CHECK(ride.game->tutorialorder == 2);
    CHECK(ride.game->windows[2][1]->is_occupied());
}

TEST_CASE("a tap is a small jump, a held key a high one") {
    for (const auto& [held, height, lands] : {std::tuple{1, 55, 21}, {30, 105, 30}}) {
        CAPTURE(held);
        Ride ride;
        ride.game->stopspawns = true;
        double highest = 0;
        int frame = 0;
        // Rova stands on the ground at first, so the condition can be tested only after the first
        // frame. The key counts as pressed in frame 1 alone and as held up to frame `held`; 30
        // lasts for the whole high jump.
        do {
            frame++;
            global::input_pressed[button::cancel] = frame == 1;
            global::input_held[button::cancel] = frame <= held;
            ride.run();
            highest = std::max(highest, ride.game->rova_y_ground - ride.game->rova_y);
        } while (ride.game->rova_y < ride.game->rova_y_ground);
        CHECK(same(highest, height));
        CHECK(frame == lands);
        // The buttons are global and would still be held in the next round or test case.
        global::input_held[button::cancel] = global::input_pressed[button::cancel] = 0;
    }
}
