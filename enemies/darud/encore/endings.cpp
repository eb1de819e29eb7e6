// Two ACTs of the host's partners that end the battle: hearts that hit his nose, and the OFF button.
#include "battle/controller.hpp"
#include "battle/layers.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "enemies/darud/encore/host.hpp"
#include "enemies/darud/encore/way_out.hpp"
#include "enemies/vezuroror/hearts.hpp"
#include "overworld/scenery/shakes.hpp"
#include "pictures/cast.hpp"
#include "pictures/host.hpp"
#include "pictures/vezuroror.hpp"
#include "sounds/couch.hpp"
#include "sounds/enemies.hpp"
#include "sounds/impacts.hpp"

namespace {
// Plays two endings as timed sequences of poses, speech and sounds. For the first, offer_nose()
// puts an unseen target on his face, a hit on it sets was_shot, and fire() sends the guilty
// partner away and calls win(). For the second, panic() takes him through his lines, starts the
// alarm light and the siren, hands the siren to leave_encore() and then waits without end. Both
// set battleresult to 1 before they call win() or leave_encore().
constexpr double nose_x = -16, nose_y = -170;  // the centre of his face, relative to his feet
constexpr double runs_off_by = 12, host_runs_by = 20;
constexpr int dark_for = 60, host_is_gone_after = 20, alarm_fades_after = 40;
}  // namespace

// --- Hearts -----------------------------------------------------------------------------------------------------------------------------------

struct obj_encore_nose : Object<obj_encore_nose, obj_shadowman_sharpshoot_target> {
    Ref<obj_darud_board4_enemy> host;

    obj_encore_nose() {
        // The sprite gives the target its shape, while an alpha of 0 keeps it out of sight.
        sprite = spr_ball_collision_full_3xscale;
        alpha = 0;
    }
    void be_hit() override {
        if (!host) return;  // the battle ended while a heart was on its way
        obj_actor_darud& figure = *host->darud_actor;
        figure.nose_sintimer = 0;
        figure.nose_magnitude = 100;
        figure.threepartmode = true;
        figure.hitflash = 2;
        host->was_shot = true;
        snd_play(snd_heart_hit);
    }
};

// The position is worked out once, from where he stands at the moment of the call. host is filled
// in right after the target is made, and be_hit() does nothing without it.
void obj_darud_board4_enemy::offer_nose() { make<obj_encore_nose>(darud_actor->x + nose_x, darud_actor->y + nose_y)->host = this; }

Sequence obj_darud_board4_enemy::fire(Ref<obj_monsterparent> guilty) {
    // Switches off what be_hit() switched on, before the poses below begin.
    darud_actor->threepartmode = false;
    pose(stance::at_rest, spr_darud_hooray);
    darud_actor->frame = 2;
    // Both pictures are replaced, so the dismay shows whether the partner is drawn as idle or as
    // spared.
    guilty->idlesprite = guilty->sparedsprite = spr_shadowman_dismayed;
    scr_shakeobj(darud_actor);
    co_await frames(5);
    snd_play(snd_shock);
    co_await tells({"H-Hey!!!", "encore_fired_1"});
    pose(stance::leaning, spr_darud_evil);
    co_await tells({"How could you let&them use that act!?", "encore_fired_2"});
    pose(stance::leaning, spr_darud_point_up_b);
    co_await tells({"You're!!! Fired!!!", "encore_fired_3"});
    snd_play(snd_slap);
    scr_shakeobj(guilty);
    guilty->idlesprite = guilty->sparedsprite = spr_shadowman_fired;
    co_await frames(30);
    // The speed is not set back here, so the partner keeps moving to the right at 12 pixels per
    // frame while the host speaks his last line.
    guilty->hspeed = runs_off_by;
    battleresult = 1;
    // Held at 1 only while the last line is spoken, and put back to 0 before win().
    tietimer = 1;
    pose(stance::at_rest);
    co_await tells({"Alright, no more&of THAT guy!", "encore_fired_4"});
    tietimer = 0;
    pose(stance::at_rest, spr_darud_pose_podium);
    win();
}

// --- The OFF button ---------------------------------------------------------------------------------------------------------------------------

// Red alarm light from both sides.
struct obj_encore_alarm : Object<obj_encore_alarm> {
    double fade_speed = 0;  // strength that it loses per frame
    obj_encore_alarm() { depth = layer::over_the_battle - 400; }

    void draw() override {
        constexpr double width = draw::frame_width, height = draw::frame_height, reach = 560;
        faded += fade_speed;
        // The sine's absolute value pulses between 0 and 1 about every 47 frames. What has faded
        // is taken off before the floor of 0, so at a fade_speed of 0.05 the peaks shrink and
        // after 20 draws nothing is left.
        const double strength = std::max(0.0, std::abs(std::sin(++siner / 15.0)) - faded), x = camerax(), y = cameray();
        const draw::Keep keep;
        draw::state().blend = draw::blend::add;
        // Light is added here, and black adds nothing, so the red of the upper corner thins out
        // towards the other two points of the triangle.
        draw::vertices(
            draw::Shape::fan,
            std::array<draw::Vertex, 3>{{{x, y, colour::red, strength}, {x + reach, y, colour::black, strength}, {x, y + height, colour::black, strength}}});
        draw::vertices(draw::Shape::fan, std::array<draw::Vertex, 3>{{{x + width, y, colour::red, strength},
                                                                      {x + width - reach, y, colour::black, strength},
                                                                      {x + width, y + height, colour::black, strength}}});
    }

private:
    int siner = 0;
    double faded = 0;
};

Sequence obj_darud_board4_enemy::panic(Ref<obj_monsterparent> remote) {
    co_await frames(dark_for);
    pose(stance::leaning, spr_darud_point_up_b);
    co_await tells({"H-huh!?", "encore_off_1"}, -56, -140, balloon::to_text);
    pose(stance::grasping);
    scr_lerpvar(darud_actor, &Instance::x, darud_actor->x, darud_actor->x - 250, 10);
    // Five frames longer than the slide takes, so he has come to rest before he speaks.
    co_await frames(15);
    co_await tells({"Daroz...?&Rova...?&Hey...?&HEY!!!", "encore_off_2"}, 90, -140, balloon::to_text_left);
    darud_actor->frame_speed = 1.5;
    co_await tells({"DON'T TELL ME&YOU DIDN'T LIKE&YOUR CUSTOM MADE&TOY BALLS!?", "encore_off_3"}, 90, -140, balloon::to_text_left);
    // The reference is kept so that the slowing can be removed further down, whether or not its 60
    // frames have passed.
    const Ref<> slowing = scr_lerpvar(darud_actor, &Instance::frame_speed, 2, 0, 60, ease::quad);
    co_await tells({"Hey, Zova?", "encore_off_4"}, 90, -140, balloon::to_text_left);
    darud_actor->wobblestate = wobble::none;
    co_await tells({"Could you, uh, cancel&my 4am shock therapy&session?", "encore_off_5"}, 90, -140, balloon::to_text_left);
    pose(stance::at_rest, spr_darud_whisper);
    co_await tells({"'Cause it looks&like it's&happening right&now.", "encore_off_6"}, 90, -140, balloon::to_text_left);
    // If the lines above took less than 60 frames, the slowing would still be writing frame_speed
    // and would spoil the next pose.
    safe_delete(slowing);
    pose(stance::grasping);
    const Sound siren = snd_loop(snd_siren);
    const Ref<obj_encore_alarm> alarm_light = make<obj_encore_alarm>();
    remote->alpha = 1;
    // One more than the balloons' depth, which puts the remote just behind them.
    remote->depth = layer::balloons + 1;
    co_await tells({"ALL HANDS ON DECK!!!&EVERYONE FIND THE&LAMPLINGS!!!", "encore_off_7"}, 90, -140, balloon::to_text_left);
    darud_actor->hspeed = host_runs_by;
    // 20 frames at 20 pixels each take him 400 pixels to the right before the battle is left.
    co_await frames(host_is_gone_after);
    battleresult = 1;
    // The siren is still looping at this point and is not stopped here; its handle goes along with
    // the call.
    leave_encore(siren);
    co_await frames(alarm_fades_after);
    // The light pulses at full strength until now. The object itself stays and goes on drawing,
    // with a strength of 0 in the end.
    alarm_light->fade_speed = 0.05;
    while (true) co_await frames(1);  // until the battle is removed
}
