// After a lost cooking game the host rises from below, counts the losses, and starts the game again.
#include "core/globals.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "flags/minigames.hpp"
#include "minigames/results.hpp"
#include "overworld/scenery/shakes.hpp"
#include "pictures/host.hpp"
#include "rooms/challenges.hpp"
#include "text/dialoguer.hpp"
#include "text/funnytext.hpp"
#include "text/talk.hpp"

namespace {

const Talk stars = {"kitchen_lost_stars", {{"darud", "* Hey^1, you know those famous STARS they award to incredible restaurants...?"}}};
const Talk negative = {"kitchen_lost_negative", {{"darud", "* You just got a NEGATIVE ONE!^1! The world's first Anti-Good Restaurant!!"}}};
const Talk trailblazers = {"kitchen_lost_trailblazers", {{"darud", "* Gotta give it to ya^1, you're trailblazers!"}}};
const Talk again = {"kitchen_lost_again", {{"darud", "* Alright^1, one more try^1! Let's&\\O0 again!^1!"}}};

// counted() puts the number of losses in place of ~1.
const Talk so_often = {"kitchen_lost_so_often", {{"darud", "* You lost ~1 TIMES?!"}}};
// Indexed by the number of losses minus 2, so the order matters and the last row serves for nine
// losses and more.
const Talk remarks[] = {
    // from the second time on
    {"kitchen_lost_2", {{"darud", "* Can someone go check if the fire is defective!?"}}},
    {"kitchen_lost_3", {{"darud", "* The audience is starting to question the quality of the popcorn!"}}},
    {"kitchen_lost_4", {{"darud", "* If that famous angry chef gets here^1, we're gonna get shut down!"}}},
    {"kitchen_lost_5", {{"darud", "* The food is going cold^1! The actor's union isn't gonna like this!"}}},
    {"kitchen_lost_6", {{"darud", "* I'll admit it^1! I'm using imitation fire^1! But you can do it!"}}},
    {"kitchen_lost_7", {{"darud", "* With the screen going so grey I thought this was an infomercial!"}}},
    {"kitchen_lost_8", {{"darud", "* One more loss and Daroz will be replaced with a paid actor!"}}},
    {"kitchen_lost_9", {{"darud", "* All right^1, that's it. We're turning off the lose condition."}, {"darud", "* You happy!?"}}},
};

}  // namespace

// Supplies the host's lines for the game over screen as a coroutine: each co_await hands control
// back until its wait is over. gameover_sequence selects the speech, first_time() for 1 and
// counted() for the rest; both then join the same farewell.
struct obj_gameover_chef : Object<obj_gameover_chef, obj_gameover_talk> {
    Sequence host_talks() override {
        // Set before the pause, so that he already holds this pose while nothing is said yet.
        if (gameover_sequence == 2) pose(spr_darud_grasp);
        co_await frames(between_lines);
        if (gameover_sequence == 1) co_await first_time();
        else co_await counted();

        darud->bounce = 1;
        pose(spr_darud_point_at_screen);
        // The picture of the word has to be set up before `again` is said, whose text leaves a gap
        // for it at \O0.
        scr_funnytext_init(0, 0, 0, scr_loc_get_sprite("spr_funnytext_challenge"));
        co_await until_read(say(again), 0);
        scr_lerpvar(darud, &Instance::x, darud->x, camerax() + camerawidth() + 200, 40, ease::quart, ease::in);
        // Called right after the slide has been started, not after its 40 frames, so the screen
        // begins to leave together with him.
        over->leave();
    }

private:
    // Waits for each line separately, because the pose, the shake and the bounce in between belong
    // to particular lines.
    Sequence first_time() {
        co_await says(stars);
        pose(spr_darud_grasp);
        scr_shakeobj(darud);
        co_await says(negative);
        pose(spr_darud_whisper, stance::leaning);
        darud->bounce = 1;
        co_await says(trailblazers);
    }

    static Sequence counted() {
        const int times = static_cast<int>(global::flag[flag_chef_losses]);
        // The box is kept because go_on() adds the remark to the same conversation; a single wait
        // then covers both.
        const Ref<obj_dialoguer> box = say(so_often, {fmt::format("{}", times)});
        // The clamp keeps the index between 0 and 7. Three losses give row 1, about the popcorn;
        // twelve count as nine and give row 7.
        go_on(remarks[std::clamp(times, 2, 9) - 2]);
        co_await until_read(box);
    }
};

// A declaration is enough here, since the table below needs just the address of the type's
// description.
struct obj_victory_chef;
// Ties the room to its two endings. The loss counter named here is the one that counted() reads
// and that numbers the attempts when the challenge begins again.
static const Minigame kitchen{{.room = room_dw_chef,
                               .failure = &type_of<obj_gameover_chef>(),
                               .victory = &type_of<obj_victory_chef>(),
                               .losses = flag_chef_losses,
                               .entrance = 3,
                               .counts_down = false}};
