// While Daroz talks, the player can hold left or up to bring the small Rova back into the room. He has no sword any more, but he can still strike.
#include "board/enemies/creature.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/trophies.hpp"
#include "flags/shelter.hpp"
#include "overworld/walking/followers.hpp"
#include "pictures/heroes.hpp"
#include "pictures/tv_world.hpp"
#include "scenes/out_of_the_picture/ending.hpp"
#include "sounds/board_places.hpp"
#include "sounds/impacts.hpp"
#include "text/dialoguer.hpp"

namespace {

constexpr int burst = 29;  // a trophy
constexpr int frames_asked = 10, frames_of_swing = 9;
// The order matters: 406 is as far left as he gets, a blow reaches Daroz from 424, and the big
// Rova looks round from 428, just before that is possible.
constexpr double floor_y = 345, leftmost = 406, seen_from = 428, reaches_daroz_from = 424;

const Talk whoa = {"night_lunge_whoa",
                   {{"daroz", 'W', "* Wh-whoa^1! H-hey!"},
                    {"daroz", 'W', "* A-are you^1... is that MY hair in your mouth?"},
                    {"daroz", 'V', "* N-nobody ever... I mean..."},
                    {"daroz", 'W', "* Well^1, if..^1. if you really want to."}}};
const Talk go_ahead = {"night_lunge_go_ahead",
                       {{"daroz", 'X', "* Go ahead."}, {"daroz", 'X', "* It's apple shampoo.^1 I tasted yours once^1, so that's fair."}}};
const Talk weird_one = {"night_lunge_weird_one", {{"daroz", 'H', "* WHAT? HOW AM I THE WEIRD ONE HERE!?"}}};
const Talk jeez = {"night_lunge_jeez", {{"daroz", 'M', "* Jeez."}}};

}  // namespace

Sequence obj_swordroute_event_leavescreen::come_back() {
    // Counts frames in a row; letting go starts again at 0. When the talk closes the chance, the
    // sequence ends, even in the middle of a hold.
    for (int held = 0; held < frames_asked; co_await frames(1)) {
        if (!small_one_may_return) co_return;
        held = left_h() || up_h() ? held + 1 : 0;
    }
    // Up wins if both are held. He then rises from 480 to 345 in 34 frames; otherwise he comes in
    // from the right, 64 pixels in 32 frames.
    const bool from_below = up_h();
    const int way = from_below ? 34 : 32;
    lilrova->speed = 0;
    lilrova->visible = lilrova->interactoverride = true;
    lilrova->sword = false;
    lilrova->sprite = from_below ? lilrova->usprite : lilrova->lsprite;
    lilrova->facing = from_below ? facing::up : facing::left;
    lilrova->frame_speed = 0.125;
    lilrova->x = from_below ? 520 : 640, lilrova->y = from_below ? 480 : floor_y;
    if (from_below) scr_lerpvar(lilrova, &Instance::y, 480, floor_y, way);
    else scr_lerpvar(lilrova, &Instance::x, 640, 576, way);
    co_await frames(way);
    make<obj_board_solid>(504, 192);  // closes the way back onto the television's frame
    lilrova->frame_speed = 0;
    lilrova->fun = 0;
    // Set only after he has walked in. Until then send_small_one_away() and small_one_bursts()
    // pass him over, which is why the talk calls them a second time.
    lilrova->canfreemove = lilrova->controlled = small_one_is_back = true;
    co_await walk_about();
}

Sequence obj_swordroute_event_leavescreen::walk_about() {
    while (small_one_is_back) {
        const Ref<obj_actor> daroz = cast.daroz_actor;
        // Worked out anew each frame because Daroz moves: he is kept 6 pixels to the right of her,
        // or at 406 if that is farther right. With her at 340, the 406 holds up to a width of 60.
        lilrova->x = std::max(lilrova->x, daroz ? std::max(leftmost, daroz->x + daroz->width() + 6) : leftmost);
        if (lilrova->x <= seen_from && cast.rova_actor) cast.rova_actor->sprite = spr_rova_u_dark_lookright;
        if (button1_p()) {
            const bool reaches = lilrova->x <= reaches_daroz_from && lilrova->facing == facing::left;
            snd_play(snd_board_swing, 1, chance::one_of({0.9, 1.0, 1.1}));
            lilrova->swordbuffer = 8;
            lilrova->swordfacing = lilrova->facing;
            lilrova->canfreemove = false;
            if (reaches) {
                // The old story, waiting in until_gone(), is dropped together with its call of
                // end(), so lunge() has to make that call itself.
                story = lunge();
                co_return;
            }
            // Presses during the swing are ignored; with the frame below, the next one can begin
            // 10 frames after this.
            co_await frames(frames_of_swing);
        }
        co_await frames(1);
    }
}

// Makes the small Rova leave when the talk is over.
void obj_swordroute_event_leavescreen::send_small_one_away() {
    // Clearing the flag ends walk_about() and makes further calls harmless, so the scene may call
    // this wherever he might be back.
    if (!std::exchange(small_one_is_back, false)) return;
    lilrova->controlled = lilrova->interactoverride = false;
    lilrova->swordbuffer = 0;  // the press that closed the last text has also begun a swing
    lilrova->fun = 1;
    // He takes the nearer way out: from 345, where he came in, downwards; from 325 or higher, to
    // the right, faster if he has more than 80 pixels to go to 640.
    const bool goes_down = lilrova->y > 325;
    lilrova->sprite = goes_down ? lilrova->dsprite : lilrova->rsprite;
    lilrova->frame_speed = 0.125;
    if (goes_down) lilrova->vspeed = 2;
    else lilrova->hspeed = lilrova->x < 560 ? 3 : 2;
}

void obj_swordroute_event_leavescreen::small_one_bursts() {
    // Shares the flag with send_small_one_away(), so he either leaves or bursts, and the trophy is
    // reported once.
    if (!std::exchange(small_one_is_back, false)) return;
    freeze_pieces();
    lilrova->visible = false;
    make<obj_board_enemydefeatsplash>(lilrova->x + 16, lilrova->y + 16)->depth = layer::boxes;
    report_trophy(burst);
}

// The small Rova's blow reaches Daroz, and the big Rova leaps at her.
Sequence obj_swordroute_event_leavescreen::lunge() {
    hold_player(*this);
    k_d();
    // Ends the talk at once, with the commands still queued. The actors go too, and a single
    // marker shows both until talk_after_lunge() fetches new ones.
    destroy_all<obj_cutscene_master>();
    destroy_all<obj_actor>();
    const Ref<obj_caterpillarchara> daroz = the<obj_caterpillarchara>();
    rova->visible = daroz->visible = false;
    freeze_pieces();
    const Ref<obj_marker> both = scr_dark_marker(340, 282, spr_dw_ch3_SM03_grab_2);
    both->frame_speed = 0;
    both->colour = half_dark;
    snd_play(snd_impact);
    co_await frames(2);
    for (const int step : {4, 2, 2}) {
        both->x -= step;
        co_await frames(1);
    }
    // A short leap: after 6 frames gravity has brought the marker back to about its old height, so
    // setting y to 282 hardly shows. The speed of -12 then runs out in 8 frames at a friction of
    // 1.5.
    both->hspeed = -12, both->vspeed = -3.5, both->gravity = 0.95;
    co_await frames(6);
    both->sprite = spr_dw_ch3_SM03_grab_3;
    both->y = 282;
    both->gravity = both->vspeed = 0;
    both->friction = 1.5;
    snd_play(snd_impact, 1, 0.8);
    co_await frames(1);
    both->sprite = spr_dw_ch3_SM03_grab_3_breathing;
    // Breathing slows to a stop within 105 frames. The two waits below make 117, so this is over
    // before frame_speed is set by hand.
    scr_lerpvar(both, &Instance::frame_speed, 0.25, 0, 105);
    co_await frames(45);
    // The 72 frames that follow are enough for his exit: downwards from 345 at 2 a frame he gets
    // to 489, past the 480 where he would come in.
    send_small_one_away();
    co_await frames(72);
    both->sprite = spr_dw_ch3_SM03_grab_3;
    both->frame_speed = 0;
    for (const int picture : {0, 1, 2, 3, 4}) {
        both->frame = picture;
        co_await frames(6);
    }
    both->frame = 0;
    co_await frames(35);

    // The hidden characters are moved to where the marker shows them before the new actors are
    // fetched, so that the scene goes on from there.
    setxy(rova, both->x - 62, both->y + 16);
    setxy(daroz, both->x - 16, both->y);
    talk_after_lunge(both);
    co_await until_gone();
    end();
}

void obj_swordroute_event_leavescreen::talk_after_lunge(Ref<obj_marker> both) {
    const auto show_both = [both](int picture) { c_var_instance(both, &Instance::frame, picture); };
    scr_cutscene_make(this);
    cast_in_the_dark();
    // The marker still shows the two, so the actors stay hidden until it is destroyed below.
    for (const int who : {cast.rova, cast.daroz}) {
        c_sel(who);
        c_visible(false);
    }
    c_var_instance(both, &Instance::sprite, spr_dw_ch3_SM03_together);
    // The pictures change while a text is open: c_say_on() lets the queue go on, c_wait_box()
    // holds it until the given message, and c_wait_talk() until the talk is over.
    show_both(0);
    c_say_on(whoa);
    c_wait_box(whoa.message(3));
    show_both(1);
    c_wait_talk();
    c_wait(30);
    show_both(2);
    c_soundplay(snd_wobble);
    c_wait(30);
    c_script([] { global::flag[flag_lunged_at_daroz] = 1; });
    c_say_on(go_ahead);
    c_wait_box(go_ahead.message(2));
    show_both(3);
    c_wait_talk();
    c_wait(60);
    show_both(4);
    c_soundplay(snd_impact);
    c_wait(30);
    c_say(weird_one);
    c_wait(10);

    // Captured by value, because this function has returned long before the command runs.
    c_script([both] { both->destroy(); });
    c_sel(cast.rova);
    c_visible(true);
    c_facing("r");
    c_sel(cast.daroz);
    c_visible(true);
    // Daroz backs away 36 pixels to the right while still facing left; turning by itself is
    // switched on again before the walk to 420.
    c_autofacing(false);
    c_facing("darozunhappy");
    c_facing("l");
    c_walk("r", 4, 9);
    c_soundplay(snd_wobble);
    c_wait(20);
    c_say(jeez);
    c_facing("daroz");
    c_autofacing(true);
    c_walkdirect_wait(420, 282, 40);
    c_wait(40);
    // The same farewell as after the question. The small Rova has already been sent away in
    // lunge(), so the wait for his exit is left out.
    leave_drink();
}
