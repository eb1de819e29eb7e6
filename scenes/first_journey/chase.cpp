// Dizura waves from a ledge and throws two very large spades. The chase begins.
#include <algorithm>

#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sequence.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "flags/overworld.hpp"
#include "gfx/afterimages.hpp"
#include "gfx/markers.hpp"
#include "overworld/camera.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/cast.hpp"
#include "pictures/heroes.hpp"
#include "pictures/suits.hpp"
#include "scenes/first_journey/spade_rain.hpp"
#include "sounds/moves.hpp"
#include "text/dialoguer.hpp"
#include "text/talk.hpp"

namespace {

// From this value on the meeting has already happened, and the event removes itself.
constexpr double met_dizura = 15;  // global::plot
constexpr double begins_at_x = 1060;
constexpr double upright = 90;  // a spade's picture points up

const Talk somebody_waves = {"chase_somebody_waves", {{"daroz", 0, "* Hey. There's somebody up there."}, {"daroz", 0, "* ...Is he waving at us?"}}};
const Talk run = {"chase_run", {{"daroz", 9, "* ROVA! RUN!"}}};

}  // namespace

// Plays the meeting as one long coroutine that step() advances by a frame at a time. create() only
// puts Daroz there and starts it; play() then waits until Rova has come far enough, takes the
// controls away, and gives them back when the chase begins. The spades and the trail behind them
// are shared: dizura_throws() makes the spades and switches `aftercon` on, step() draws the trail,
// and play() switches it off.
struct obj_dizurachaseevent : Object<obj_dizurachaseevent> {
    Ref<obj_marker> daroz, dizura;
    std::array<Ref<obj_marker>, 2> b;  // Dizura's spades
    bool aftercon = false;             // the spades leave afterimages

    void create() override {
        if (global::plot >= met_dizura) return destroy();
        daroz = scr_dark_marker_depth(1200, 760, layer::flying, spr_daroz_walk_up_dw);
        scene = play();
    }
    void step() override {
        scene.step();
        if (aftercon)
            for (const Ref<obj_marker>& spade : b)
                if (spade) scr_afterimage(spade)->alpha = 0.6;
    }

private:
    Sequence scene;

    Sequence play() {
        const Ref<obj_mainchara> player = the<obj_mainchara>();
        while (player->x < begins_at_x || global::interact != 0) co_await frames(1);
        // Unlike the hold on the player, this is not undone by the scene, so the menu is still
        // shut when the chase starts.
        global::flag[flag_menu_shut] = 1;
        player->cutscene = 1;
        // Held until free_player() near the end. In between, the scene alone moves the view and
        // turns Rova.
        hold_player(*this);
        scr_pan(4, 0, 20);
        co_await frames(30);

        global::facing = facing::right;
        daroz->sprite = spr_daroz_walk_left_dw;
        co_await says(somebody_waves);
        // Dizura is put on the ledge before the view moves up, so he is already there when it
        // arrives.
        dizura = scr_dark_marker_depth(1150, 370, layer::flying, spr_dizura_pose_card);
        global::facing = facing::up;
        daroz->sprite = spr_daroz_walk_up_dw;
        // 8 pixels a frame for 40 frames bring the view up by 320. The wait that follows is
        // longer, so he is seen standing there for a moment.
        scr_pan(0, -8, 40);
        co_await frames(70);

        co_await dizura_throws();
        daroz->sprite = spr_daroz_shock_r;
        // 16 pixels a frame for 5 frames: Daroz leaps 80 to the right, away from where the spades
        // were aimed.
        daroz->hspeed = 16;
        co_await frames(5);
        daroz->hspeed = 0;
        co_await frames(30);
        daroz->sprite = spr_daroz_walk_left_dw_unhappy;
        scr_camerareset(5);
        co_await frames(9);
        player->cutscene = 0;
        co_await frames(10);
        // The trail is needed only while the spades fly. By now they have had more than 50 frames
        // since the throw.
        aftercon = false;
        co_await says(run);

        daroz->sprite = spr_daroz_walk_right_dw;
        daroz->frame_speed = 0.25;
        daroz->hspeed = 14;
        // Set before the player is freed, so that Rova runs from the first free step.
        player->autorun = 1;
        free_player(*this);
        mus_initloop("creepychase.ogg");
        make<obj_overworld_spademaker>();
    }

    // The talk is taken by reference and this sequence is suspended many times, so only pass one
    // that lives on, like the constants above.
    Sequence says(const Talk& talk) {
        say(talk)->side = box_at::top;  // the speakers are at the bottom of the view
        while (d_ex()) co_await frames(1);
    }

    // The spades draw back slowly, then shoot down.
    Sequence dizura_throws() {
        dizura->frame = 1;
        snd_play(snd_popup);
        // One spade to his right and one to his left, at different distances.
        const double aside[] = {120, -160};
        for (std::size_t i = 0; i < b.size(); i++) {
            b[i] = scr_dark_marker_depth(dizura->x + aside[i], dizura->y - 20, layer::flying - 10, spr_spadebullet);
            b[i]->xscale = b[i]->yscale = 5;
            b[i]->alpha = 0;
            // Aimed at Daroz as he stands now. The direction is kept for the throw, so they shoot
            // along the very line on which they drew back.
            b[i]->direction = direction_to(b[i]->x, b[i]->y, daroz->x + 20, daroz->y + 30);
            // A picture that points up already shows 90 degrees. For a spade flying straight down,
            // at 270, it has to be turned by 180.
            b[i]->angle = b[i]->direction - upright;
            // A negative speed moves them backwards, away from the goal. The friction uses it up
            // in about 34 frames, within the 40 of the fade.
            b[i]->speed = -4;
            b[i]->friction = 0.12;
        }
        for (int faded = 0; faded < 40; faded++) {
            // 0.04 a frame is full strength after 25 frames; the rest of the 40 is the pause
            // before the throw.
            for (const Ref<obj_marker>& spade : b) spade->alpha += 0.04;
            co_await frames(1);
        }
        dizura->frame = 0;
        snd_play(snd_wing);
        // The negative friction makes them faster with each frame instead of slower.
        for (const Ref<obj_marker>& spade : b) spade->speed = 22, spade->friction = -1;
        aftercon = true;
        for (int down = 0; down < 10; down++) {
            // Follows the spades down by up to 310 pixels, but stops where a view 480 high touches
            // the bottom of the room.
            cameray_set(std::min(cameray() + 31, world::room_height() - 480));
            co_await frames(1);
        }
    }
};
