// After his fight the host is small and desperate, in the snow and in the dark. Duzazi comforts him under a second lamp. Then
// Daroz takes this lamp and tells her story.
#include "scenes/snow/two_lamps.hpp"

#include "core/globals.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "cutscene/story_scene.hpp"
#include "flags/overworld.hpp"
#include "overworld/camera.hpp"
#include "overworld/doors/tv_turn_off.hpp"
#include "overworld/scenery/shakes.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/heroes.hpp"
#include "pictures/host.hpp"
#include "scenes/cover.hpp"
#include "scenes/restart_point.hpp"
#include "sounds/couch.hpp"
#include "text/writer.hpp"

namespace {

constexpr double host_x = 1520, host_y = 290, lamp_x = 1250;
// Greater depths lie further back. The host moves from the dark to 550000 at the end, which puts
// him nearer than the heroes' place in the dark.
constexpr double in_the_dark = 600010, behind_daroz_lamp = 550000;  // depths
constexpr double small_scale = 0.5, smallest_scale = 0.35;          // scale of the host

const Talk no = {"lamps_no", {{"darud", 0, "* No!^1 No^1, no^1, no^1, no!"}, {"darud", 0, "* .^3.^3.no."}}};
const Talk to_be_on = {"lamps_to_be_on",
                       {{"darud", 0, "* I only wanted to be on."}, {"darud", 0, "* With somebody there^1. Looking."}, {"darud", 0, "* One last time."}}};
const Talk silence = {"lamps_silence", {{"darud", 0, "* ..."}}};
const Talk junk = {"lamps_junk",
                   {{"darud", 0, "* It's been reruns for a while now."},
                    {"darud", 0, "* The same three tapes."},
                    {"darud", 0, "* Nobody wants to watch anything I have."},
                    {"darud", 0, "* There's a box in the garage^1. It says \"junk\"^1. It's my size."},
                    {"darud", 0, "* I don't want to be thrown away."}}};
const Talk comfort = {"lamps_comfort",
                      {{"duzazi", 8, "* I know what that's like^1, Darud."},
                       {"duzazi", 'Q', "* To want to be needed."},
                       {"duzazi", 5, "* B-but you haven't failed!^1 Fewer people watch^1, that's all!"},
                       {"duzazi", 'Q', "* You lit up a whole room^1, for years."},
                       {"duzazi", 0, "* Rova's family sat there^1.&Rova's friends."},
                       {"duzazi", 2, "* They laughed!^1&That was you!"},
                       {"duzazi", 0, "* So if it ends one day..."},
                       {"duzazi", 'Q', "* There's nothing to be ashamed of."},
                       {"duzazi", 'e', "* Every Gloomling grows old^1, and is put away."},
                       {"duzazi", 'a', "* And that's all right.^1&We aren't real."},
                       {"duzazi", 'e', "* Nobody out there should be sad about us."},
                       {"duzazi", 'b', "* That would be much worse^1, wouldn't it?"}}};
const Talk maybe = {"lamps_maybe",
                    {{"darud", 0, "* Maybe."}, {"darud", 0, "* You're a smart kid^1. It's probably all true."}, {"darud", 0, "* It's just that I..."}}};
const Talk hey = {
    "lamps_hey",
    {{"daroz", 'V', "* Hey^1. Darud."}, {"daroz", 'W', "* Wanna know what I think?"}, {"duzazi", 8, "* Daroz..."}, {"daroz", 'V', "* I think..."}}};
const Talk not_okay = {"lamps_not_okay", {{"daroz", 2, "* You don't have to be okay with that."}}};

void click_a_lamp() {
    c_soundplay(snd_spotlight);
    c_soundplay(snd_spotlight_hum);
}

}  // namespace

// The scene between `host_beaten` and `knight_fights`. prepare() makes the unlit lamps, play()
// queues the commands part by part, step() applies what has to be renewed every frame, and over()
// cleans up. Whatever depends on the moment, such as an actor's position, is read inside a script,
// because the commands run long after play() has queued them.
struct obj_ch3_PTB01 : Object<obj_ch3_PTB01, obj_story_scene>, TwoLamps {
    // Switches that the queued commands turn on and off, and that step() acts on.
    bool slow_text = false, lamp_follows = false;
    FIELDS(slow_text)

    obj_ch3_PTB01() { begins = plot::host_beaten, ends = plot::knight_fights; }

    void prepare() override {
        the<obj_mainchara>()->cutscene = 1;
        camerax_set(view_x);
        black = cover(colour::black, layer::behind_the_scene, 0);
        lamps = make<obj_light_cones>(0, 0);
        // Daroz's lamp is an object of its own, because its depth and its darkness differ from
        // those of the other two cones.
        daroz_lamp = make<obj_light_cones>(0, 0);
        lamps->visible = daroz_lamp->visible = false;
        daroz_lamp->depth = layer::flying;
    }

    void step() override {
        Parent::step();
        // Set every frame, so that a writer that appears in the meantime is slowed down as well.
        if (slow_text)
            for (obj_writer& it : each<obj_writer>()) it.rate = 10;
        // The last cone is the second lamp, which duzazi_is_right() adds. The switch may be on
        // only after that, as back() needs a cone. When it goes off, the lamp stays where it is.
        if (lamp_follows) lamps->cones.back().x = cast.daroz_actor->x + 25;
    }

    // The parts build on each other: the first makes the host's cone, the second appends the other
    // lamp, and the third moves that one.
    void play() override {
        set_the_stage();
        host_despairs();
        duzazi_is_right();
        daroz_takes_the_lamp();
        c_daroz_tells(cast);
        c_hope(cast);
    }

    void over() override {
        global::facing = facing::down;
        global::flag[flag_menu_shut] = 0;
        lamps->destroy();
        daroz_lamp->destroy();
        // Comes after the flags have been reset. destroy() follows last, when the object has
        // nothing left to do.
        keep_restart_point();
        destroy();
    }

private:
    // Changes both scales alike, starting from the current ones. Despite the name, both uses here
    // make the host smaller.
    void grow(double size, int frames) const {
        c_var_lerp_to_instance(darud, &Instance::xscale, size, frames);
        c_var_lerp_to_instance(darud, &Instance::yscale, size, frames);
    }
    // Acts on the selected actor. The automatic depth goes off first, as it would replace the
    // fixed one.
    static void step_into_the_dark(double depth = in_the_dark) {
        c_autodepth(false);
        c_depth(depth);
    }

    void set_the_stage() {
        host = add_host(cast, host_x, host_y);
        // Can be looked up only now that add_host() has made the actor.
        darud = the<obj_actor_darud>();
        darud->darkenalpha = 1;
        darud->scaled_bounce = true;
        c_sel(cast.daroz);
        c_facing("darozunhappy");
        c_sel(cast.duzazi);
        c_facing("duzaziunhappy");
        stand({1170, 168}, {1120, 182}, {1080, 212}, "r");
        c_all_look("r");
    }

    void host_despairs() {
        c_host(stance::at_rest, spr_darud_grasp);
        c_script([this] { scr_shakeobj(darud); });
        const Repeated shaking = c_script_repeat(this, 15, [this] { scr_shakeobj(darud); });
        // Doesn't wait for the talk, so that the text, the shaking and the shrinking can overlap.
        // c_wait_talk() below catches up with it.
        c_say_on(no);
        // Messages count from 1: this is the second and last one of `no`.
        c_wait_box(no.message(2));
        c_script([this] {
            // Stands before the early return, so the text slows down whether or not the object
            // below exists.
            slow_text = true;
            if (!exists<obj_tvturnoff_reroriz>()) return;  // left over from the end of his fight
            the<obj_tvturnoff_reroriz>()->kind = obj_tvturnoff_reroriz::moves_nobody;
            the<obj_tvturnoff_reroriz>()->darudending = false;
        });
        grow(small_scale, 90);
        c_wait_talk();
        c_var_instance(this, &obj_ch3_PTB01::slow_text, false);
        // The player may finish the text before the 90 frames of shrinking are over. Without this
        // wait the shaking would stop and the picture change too early.
        c_wait_until([this] { return darud->xscale <= small_scale; });
        c_script_stop(shaking);
        c_var_instance(darud, &Instance::sprite, spr_darud_lonely);
        c_wait(60);

        click_a_lamp();
        c_script([this] {
            lamps->cones = {{.x = host_x, .floor_y = floor_y}};
            lamps->visible = true;
        });
        // The heroes go into the dark once the first lamp is lit, which leaves the host alone in
        // the light.
        for (const int who : {cast.rova, cast.daroz, cast.duzazi}) {
            c_sel(who);
            step_into_the_dark();
        }
        c_wait(60);
        c_say(to_be_on);
        c_say(silence);
        c_say(junk);
    }

    void duzazi_is_right() {
        click_a_lamp();
        // Appended, so the host's cone stays in front and this one is last; the shrinking below
        // and step() rely on these places.
        c_script([this] { lamps->cones.push_back({.x = lamp_x, .floor_y = floor_y, .half_width = 40}); });
        c_wait(30);
        c_sel(cast.duzazi);
        c_walkdirect_wait(view_x + 190, 212, 30);
        // Duzazi has reached the lamp, so her depth follows her position again and she is out of
        // the dark.
        c_autodepth(true);
        c_wait(15);
        c_say_on(comfort);
        // Her movements are tied to messages, not to frames, because the player decides how fast
        // the talk goes. At message 3, "B-but you haven't failed!", she looks at the host again,
        // and at 7, "So if it ends one day...", she looks down.
        c_wait_box(comfort.message(2));
        c_facing("d");
        c_wait_box(comfort.message(3));
        c_facing("r");
        c_wait_box(comfort.message(7));
        c_facing("d");
        c_wait_box(comfort.message(9));
        // Off while she has a fixed picture, which the walking pictures would otherwise replace;
        // on again before she turns to the right.
        c_autowalk(false);
        c_sprite(spr_duzazi_head_down_sad_right);
        c_wait_box(comfort.message(10));
        c_autowalk(true);
        c_facing("r");
        c_wait_talk();
        grow(smallest_scale, 30);  // and the light shrinks with him
        // Takes 2 pixels off the half width every 3 frames, about 40 in the 60 frames that follow,
        // but never goes below 40, the half width of the other lamp.
        const Repeated shrinking = c_script_repeat(this, 3, [this] { lamps->cones.front().half_width = std::max(40.0, lamps->cones.front().half_width - 2); });
        c_wait(60);
        c_script_stop(shrinking);
        c_say(maybe);
    }

    // Daroz takes Duzazi's place, and the lamp follows her.
    void daroz_takes_the_lamp() {
        c_sel(cast.daroz);
        c_facing("darozunhappy");
        c_walkdirect_wait(1120, 206, 8);
        c_facing("r");
        c_depth(in_the_dark - 1);  // before Duzazi, and unseen until she reaches the light
        c_soundplay(snd_slap);
        c_sel(cast.duzazi);
        step_into_the_dark();
        // Duzazi is pushed aside in 6 frames while Daroz comes in, which takes 10. No wait stands
        // between them, so the two moves overlap.
        c_walkdirect(view_x + 172, 190, 6);
        c_sel(cast.daroz);
        c_walkdirect_wait(view_x + 190, 206, 10);
        c_autodepth(true);
        c_facing("r");
        c_sel(cast.duzazi);
        c_facing("d");
        c_say(hey);
        // Switched on when Daroz stands under the lamp, so it seems to go along as she walks 110
        // pixels to the right.
        c_var_instance(this, &obj_ch3_PTB01::lamp_follows, true);
        c_sel(cast.daroz);
        c_walkdirect_wait(view_x + 300, 206, 30);
        c_wait(15);
        c_sel(cast.duzazi);
        c_facing("r");
        c_wait(45);
        c_sel(cast.daroz);
        c_facing("u");
        // Off before the new cone is made. That one uses the same x, the actor's plus 25, and so
        // appears exactly where the old lamp has stopped.
        c_var_instance(this, &obj_ch3_PTB01::lamp_follows, false);
        c_say(not_okay);
        c_script([this] {
            daroz_lamp->cones = {{.x = cast.daroz_actor->x + 25, .floor_y = floor_y, .half_width = 40, .cuts = false, .strength = 0.9}};
            daroz_lamp->visible = true;
            daroz_lamp->darkness = 0;
            // The darkness around the new lamp rises from 0 to 1 in 30 frames, well within the
            // last wait of 60, so the change is complete when c_daroz_tells() begins.
            scr_lerpvar(daroz_lamp, &obj_light_cones::darkness, 0, 1, 30);
        });
        c_sel(host);
        step_into_the_dark(behind_daroz_lamp);
        c_wait(60);
    }
};
