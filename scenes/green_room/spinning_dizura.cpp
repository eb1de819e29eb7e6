// Dizura practises his Hurricane Attack in the green room. Rova can help him or pick him up.
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "core/until.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/answers/says.hpp"
#include "overworld/scenery/solids.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/cast.hpp"
#include "rooms/green_room.hpp"
#include "sounds/items.hpp"
#include "sounds/moves.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/dialoguer.hpp"

namespace {

// Rova turns by a quarter every 6 frames, so a full turn takes 24. The second number is how many
// frames pass between picking Dizura up and his wish to be put down.
constexpr int frames_a_quarter = 6, carried = 60;
constexpr double circle_width = 16, circle_height = 8, pace = 3;

const Talk hurricane = {"spinning_hurricane",
                        {{"dizura", '2', "* It is the HURRICANE ATTACK!^1 Dear friend!^1 Rova!^1 Will you help?"}},
                        {"#Help or#Don't Help", "#Pick#him up", "No response"}};
const Talk obviously = {"spinning_obviously", {{"daroz", '2', "* Obviously."}}};
const Talk spin_spin = {"spinning_spin", {{"dizura", '2', "* Spin^1, spin^1, spin^1, spin^1, spin..."}}};
const Talk carry_me = {"spinning_carry_me", {{"dizura", '3', "* Oooh^1, carry me^1! Carry me!"}}};
const Talk picked_up = {"spinning_picked_up", {"* (You picked up DIZURA into your DIZURAs.)"}};
const Talk put_me_down = {"spinning_put_me_down", {{"dizura", '3', "* Oooh^1, put me down^1! Put me down!"}}};
const Talk dropped = {"spinning_dropped", {"* (You dropped DIZURA from your DIZURAs.)"}};

}  // namespace

// Two things run side by side here. step() turns Rova and moves the carrying sequence on, while
// draw() moves Dizura along his circle. The dialogue at the end of the file starts both through
// toggle_help() and pick_up().
struct obj_dw_ch3_dizura_spin : Object<obj_dw_ch3_dizura_spin> {
    bool rova_spin_active = false, dizura_visible = true;
    int spin_timer_rova = 0, spin_index = 0, siner = 0;
    FIELDS(rova_spin_active, dizura_visible, spin_timer_rova, spin_index, siner)

    obj_dw_ch3_dizura_spin() { depth = layer::standing_at(400); }

    void create() override {
        const Ref<obj_readable_room1> place = make<obj_readable_room1>(x - 30, y);
        // Must stay the same as the key in spinning below, which ties the dialogue to this place.
        place->extflag = "dizura_spin";
        scr_sizeexact(place, 100, 80);
        scr_sizeexact(make<obj_solidblock>(x - 10, y + 10), 70, 80);  // down to the room's edge: in front of him, Rova would hide him
    }

    // The same choice starts and ends the help. Without the reset of the timer, the next spin
    // could begin with a wait of up to five frames; from 0, Rova turns at once.
    void toggle_help() {
        rova_spin_active = !rova_spin_active;
        the<obj_mainchara>()->fun = rova_spin_active;
        if (!rova_spin_active) spin_timer_rova = 0;
        snd_play(snd_jump);
    }
    void pick_up() { carry = be_carried(); }

    // The sequence is stepped before the early return, since it has to go on while Rova isn't
    // spinning.
    void step() override {
        carry.step();
        // The timer counts only while the spin is active, because the first test cuts the second
        // one off. It lets 0, 6, 12 and so on through.
        if (!rova_spin_active || spin_timer_rova++ % frames_a_quarter != 0) return;
        const Ref<obj_mainchara> rova = the<obj_mainchara>();
        rova->fun = 1;  // again, because a battle resets it
        // The index moves before it is used: from 0 the first picture is number 1, rsprite, then
        // usprite, lsprite and dsprite.
        spin_index = (spin_index + 1) % 4;
        rova->sprite = std::array{rova->dsprite, rova->rsprite, rova->usprite, rova->lsprite}[static_cast<std::size_t>(spin_index)];
    }

    void draw() override {
        if (!dizura_visible) return;
        siner++;
        // The angle grows by a third of a radian a frame, so one round takes about 19 frames.
        const double dx = circle_width * std::cos(siner / pace), dy = circle_height * std::sin(siner / pace);
        // He faces the way he moves: at the bottom of the circle that is left, at the right side
        // down. The order of the tests decides where two hold. With siner at 3, dx is 8.6 and dy
        // is 6.7, and the bottom wins.
        const Sprite ahead = dy >= 4 ? spr_dizura_lt : dx >= 8 ? spr_dizura_dt : dy <= -4 ? spr_dizura_rt : spr_dizura_ut;
        draw::sprite(ahead, siner / 4.0, x + dx, y + dy, {2, 2});
    }

private:
    Sequence carry;

    // The choice is made inside a dialogue, so the sequence first waits until that is gone and
    // nothing else holds the player.
    Sequence be_carried() {
        while (d_ex() || global::interact != 0) co_await frames(1);
        hold_player(*this);
        co_await say(carry_me);
        // draw() returns before it counts siner, so he later goes on from the same point of his
        // circle.
        dizura_visible = false;
        snd_play(snd_item);
        co_await say(picked_up);
        co_await frames(carried);
        co_await say(put_me_down);
        dizura_visible = true;
        snd_play(snd_item);
        co_await say(dropped);
        free_player(*this);
        global::facing = facing::down;
        the<obj_mainchara>()->onebuffer = 5;
    }
};

// The choices count from 0 in the order of the texts in hurricane: 0 is help or don't help, 1
// picks him up, 2 is no response. Picking up returns nothing, because be_carried() says its own
// texts.
static const Dialogue help_him{1359, hurricane, [](int choice) -> Reply {
                                   const Ref<obj_dw_ch3_dizura_spin> dizura = the<obj_dw_ch3_dizura_spin>();
                                   if (choice == 2) return spin_spin;
                                   if (choice == 1) {
                                       (*dizura).pick_up();
                                       return nothing;
                                   }
                                   (*dizura).toggle_help();
                                   return obviously;
                               }};
static const Says spinning{room_dw_green_room, "dizura_spin", help_him};
