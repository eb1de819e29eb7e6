// The end of the battle, when the time is over: the host says "I love TV" until the counter is full.
#include "battle/controller.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "cutscene/host/darud.hpp"
#include "enemies/weather/weather.hpp"
#include "pictures/couple.hpp"
#include "text/messages.hpp"
#include "text/writer.hpp"

namespace {
// Pixels from the top of the view. The constant is used both to detect the landing and to place
// him exactly.
constexpr double stands_at = 302;                        // relative to the view, so that his head is below the counter
constexpr int balloon_every = 3, short_digit_flash = 2;  // frames
constexpr double from_middle = 150, wave_height = 50;
}  // namespace

// A balloon with laughter. It circles once and fades out.
struct obj_ilovetv : Object<obj_ilovetv> {
    int timer = 0, duration = 18;
    FIELDS(timer, duration)

    obj_ilovetv() {
        sprite = spr_ilovetv_balloon;
        xscale = 0.75;
        yscale = 0.5;
    }
    void step() override {
        constexpr double radius = 15;
        // One circle takes duration frames, so timer 9 of 18 gives 180 degrees. A flipped balloon
        // starts half a circle ahead, so the two sides swing in opposite directions.
        const double turn = timer * 360.0 / duration + (xscale < 0 ? 180 : 0);
        x = xstart + x_towards(radius, turn);
        y = ystart + y_towards(radius, turn);
        timer++;
        // The value starts near 2, so the balloon stays opaque for the first half. It is 1 at
        // timer 9 and 0 at timer 18.
        alpha = 2 - 2.0 * timer / duration;
        if (timer > duration) destroy();
    }
    void draw() override {
        draw_self();
        const draw::Keep keep;
        scr_loc_set_draw_font("main");
        draw::state().colour = colour::black;
        draw::state().alpha = clamp01(alpha);
        draw::text(xscale < 0 ? x + width() + 7 : x + 7, y + 3, stringsetloc("HAHA!! I LOVE\nWATCHING TV!!", "couple_haha"));
    }
};

Sequence obj_dezoda_rerozi_controller::run_out_of_time() {
    const Ref<obj_weather_partner> left = favourite();
    const bool sun = sun_is_favoured();
    mus_volume(global::batmusic[1], 0, 60);
    co_await says(left, Mood::glum, {"Oh no.../%", "couple_oh_no"});
    co_await says(left, Mood::glum,
                  sun ? Text{"What have I done...&I'm nothing without&her beside me.../%", "couple_without_her"}
                      : Text{"What have I done...&it's so dark without&his shine.../%", "couple_without_him"});
    co_await says(left, Mood::glum, {"Our oasis&of love.../%", "couple_oasis"});
    // This line is not awaited. The pause limits how long it stays, and its writer has to be
    // destroyed afterwards.
    say(left, Mood::sad, sun ? Text{"I made it&into a desert.../%", "couple_desert"} : Text{"I froze&it over.../%", "couple_froze"});
    co_await pause(90);
    destroy_all<obj_writer>();
    be_silent();

    darud->x = camerax() + 330;
    darud->y = cameray() - 18;
    darud->hspeed = 0;
    darud->gravity = 1;
    darud->preset = stance::pointing_up;
    // The test looks one frame ahead, so he never falls below his place. The line after the loop
    // closes the remaining gap.
    do co_await frames(1);
    while (darud->y + darud->vspeed <= cameray() + stands_at);
    darud->y = cameray() + stands_at;
    host_lands();
    co_await host_says({"WOW looks like&we are out&of time!/%", "couple_out_of_time"});
    co_await fill_counter();
    co_await pause(20);
    // One step runs host_says() up to its wait, which puts up the balloon. The sequence is not
    // awaited, so the farewell ends after 60 frames whether or not the player reacts.
    Sequence farewell = host_says({"Ok battle's over folks&See you later!!!/%", "couple_over"});
    farewell.step();
    // fill_counter() asked for a full ilovetv_goal wherever the counter stood, so a remainder may
    // be left over.
    ilovetv_increase = 0;
    co_await pause(60);
    be_silent();
    left->hspeed = darud->hspeed = 20;
    scr_wincombat();
}

// The loop only requests the increase and watches ilovetv; it doesn't count itself. With a counter
// that is already full, no balloon appears.
Sequence obj_dezoda_rerozi_controller::fill_counter() {
    ilovetv_pitch = 1;
    ilovetv_increase = ilovetv_goal;
    digit_flash_duration = short_digit_flash;
    for (int time = 1; ilovetv < ilovetv_goal; time++) {
        if (time % balloon_every == 0) {
            // Balloons alternate: time 3 is left, 6 is right, 9 is left. The integer division
            // below gives the sine 1, 2, 3, so they sit about 42, 45 and 7 pixels below the middle
            // height.
            const bool right = time % (2 * balloon_every) == 0;
            const Ref<obj_ilovetv> haha =
                make<obj_ilovetv>(camerax() + 320 + (right ? from_middle : -from_middle), cameray() + 160 + wave_height * std::sin(time / balloon_every));
            haha->depth = darud->depth - 1;  // in front of the host
            if (right) haha->xscale = -haha->xscale;
        }
        co_await frames(1);
    }
}
