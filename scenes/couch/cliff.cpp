// At the end of the walk: Daroz invites Duzazi to the Festival, and learns why he can't come.
#include "core/globals.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "cutscene/story_scene.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/heroes.hpp"
#include "rooms/couch.hpp"
#include "scenes/couch/walking_talk.hpp"
#include "scenes/couch/wind.hpp"
#include "scenes/cover.hpp"
#include "text/dialoguer.hpp"
#include "text/writer.hpp"

namespace {

// The conversation is cut into short Talks because pauses, steps and changes of picture come
// between them. stupid and just_went stay whole: there the movement is timed by the number of the
// message, so a line inserted into either shifts the cues in invite().
const Talk halting = {"cliff_halting", {{"duzazi", 6, "* I would like to...^4 but...^4 I don't..."}}};
const Talk could_not = {"cliff_could_not", {{"duzazi", 8, "* I don't think I could."}}};
const Talk stupid = {"cliff_stupid",
                     {{"daroz", 'N', "* I mean^1,&it's kinda stupid."},
                      {"daroz", 'S', "* It's just games.^1 And a guy with a tuba."},
                      {"daroz", 'D', "* We wouldn't even have to play the games."},
                      {"daroz", 'N', "* We could just^1, like^1, make a mess."},
                      {"daroz", 2, "* Cause trouble.^1 I know a guy with a tuba."}}};
const Talk just_went = {"cliff_just_went", {{"daroz", 'D', "* So it could be..."}, {"daroz", 'N', "* Y'know.^1 Fun."}, {"daroz", 'T', "* If you just went."}}};
const Talk want_to = {"cliff_want_to", {{"duzazi", 'Q', "* I want to.^1 I truly do."}, {"duzazi", 7, "* I just..."}}};
const Talk cannot = {"cliff_cannot", {{"duzazi", 8, "* I can't go."}}};
const Talk weird = {"cliff_weird",
                    {{"daroz", 'R', "* Did I..."},
                     {"daroz", 'S', "* Did I say&something weird?"},
                     {"duzazi", 'Q', "* No!^1 No^1, not at all."},
                     {"duzazi", 'e', "* Nobody has ever invited me to anything."},
                     {"duzazi", 'b', "* I am so happy^1, but..."}}};
const Talk gloomling = {"cliff_gloomling", {{"duzazi", 'c', "* I'm a Gloomling^1, Daroz."}}};
const Talk light_world = {"cliff_light_world",
                          {{"duzazi", 'b', "* I can't go to&the Light World."}, {"duzazi", 8, "* Not even if I want to."}, {"daroz", 'R', "* ...Why not?"}}};
const Talk because = {"cliff_because", {{"duzazi", 'e', "* Because there^1, I would only be a^3-"}}};
const Talk hard = {"cliff_hard", {{"duzazi", 8, "* ..."}, {"duzazi", 'a', "* It's hard to explain."}}};

}  // namespace

struct obj_popcorn;

// prepare() makes the cover, ready() tests the place, and play() lists the scene's steps with c_
// calls. Values that have to change midway are therefore set with c_var_instance or c_script, in
// their turn among the waits, and not by plain assignment.
struct obj_ch3_PGS01C : Object<obj_ch3_PGS01C, obj_story_scene> {
    // True while halting is on show; step() then keeps the player from skipping the text.
    bool noskip = false;
    FIELDS(noskip)

    obj_ch3_PGS01C() { ends = plot::cliff_reached; }

    void prepare() override {
        let_the_wind_blow(1);
        blackall = cover(colour::black, layer::before_the_scene, 0);
    }
    bool ready() override {
        const Ref<obj_mainchara> player = the<obj_mainchara>();
        // At x 1315 the scene doesn't start yet, at 1316 with y 810 it does, provided that
        // interact is 0.
        return player->x > 1315 && player->y >= 810 && global::interact == 0;
    }
    void begin() override { let_friends_finish(); }  // lets the last talk of the way end, because it leads to this scene
    void play() override {
        // begin() lets a talk of the way run on, so both kinds of text must be over before this
        // scene opens a box of its own.
        c_wait_until([] { return !d_ex() && !friends_talk(); });
        c_script([] { make(type_of<obj_popcorn>(), 0, 0); });
        stop_walking();
        invite();
        refuse();
        explain();
        // The fade takes 120 of the 180 frames waited below, so the picture stays black for 60
        // frames before the room changes.
        c_var_lerp_instance(blackall, &obj_marker::alpha, 0, 1, 120);
        c_wait(180);
        c_leave_for(room_dw_nondescript_room, snd_free_all);
    }
    void step() override {
        Parent::step();
        // Repeated each frame, after the base's step, so that a writer which appears in the middle
        // of the talk is covered too.
        if (noskip)
            for (obj_writer& writer : each<obj_writer>()) writer.skippable = 0;
    }

private:
    Ref<obj_marker> blackall;

    // Duzazi walks on while he looks for words.
    void stop_walking() {
        const double daroz_y = scr_even(cast.daroz_actor->y);
        c_pannable(true);
        const Instance& rova = *player();
        // Puts Rova's middle at half the view's height. In a view 480 high, a Rova 80 high at y
        // 820 gives 820 - 200 = 620, with 200 pixels left above and below.
        c_pan(1250, rova.y - (cameraheight() - rova.height()) / 2, 60);  // the view may still make room for a box of the way
        c_msgside("top");
        c_msgzurasu(true);
        c_sel(cast.rova);
        c_walkdirect(1400, scr_even(cast.rova_actor->y - 20), 30);
        c_sel(cast.daroz);
        c_walkdirect(1300, daroz_y, 30);
        c_sel(cast.duzazi);
        c_walkdirect(1600, scr_even(daroz_y + 5), 90);
        c_var_instance(this, &obj_ch3_PGS01C::noskip, true);
        c_say_on(halting);
        // Outlasts Duzazi's walk of 90 frames by 20, so that he has come to a stop before the
        // scene goes on, even if the text ends early.
        c_wait(110);
        c_wait_talk();
        c_var_instance(this, &obj_ch3_PGS01C::noskip, false);

        c_autowalk(false);
        c_sprite(spr_duzazi_look_back);
        c_imageindex(0);
        c_wait(60);
        c_imageindex(1);
        c_say(could_not);
    }

    // Daroz can't stand still while she says it.
    void invite() {
        c_wait(60);
        c_sel(cast.daroz);
        c_autowalk(false);
        c_sprite(spr_daroz_fidget);
        c_imagespeed(0.15);
        c_addxy(0, -5);
        c_say_on(stupid);
        // Messages count from 1, as message(5) is the last of five. Daroz fidgets through the
        // first, comes back down by 5 pixels at the second, and walks to 1355, 1440 and 1460 at
        // the third, fourth and fifth.
        c_wait_box(stupid.message(2));
        c_addxy(0, 5);
        c_autowalk(true);
        c_facing("r");
        c_wait_box(stupid.message(3));
        c_walkdirect_wait(1355, 0, 16);
        c_wait_box(stupid.message(4));
        c_walkdirect_wait(1440, 0, 16);
        c_wait_box(stupid.message(5));
        c_walkdirect_wait(1460, 0, 10);
        c_wait_talk();
        c_wait(60);
        c_walkdirect_wait(1480, 0, 16);
        c_say_on(just_went);
        c_wait_box(just_went.message(2));
        c_walkdirect_wait(1500, 0, 16);
        c_wait_talk();
    }

    void refuse() {
        c_wait(30);
        c_say(want_to);
        // Fades over 60 frames, as long as the two waits of 30 below, so the music is gone when he
        // says that he can't go.
        c_mus_volume(0, 60);
        // He stays selected to the end of the scene: explain() changes his pictures without a
        // c_sel of its own.
        c_sel(cast.duzazi);
        c_sprite(spr_duzazi_head_down_sad_left);
        c_wait(30);
        c_sprite(spr_duzazi_head_down_sad_right);
        c_wait(30);
        c_say(cannot);
        c_wait(60);
        c_say(weird);
    }

    void explain() {
        c_wait(30);
        c_pose(spr_duzazi_walk_up_sad);
        c_say(gloomling);
        c_wait(45);
        c_say(light_world);
        c_sprite(spr_duzazi_head_down_sad_left);
        c_say(because);
        c_wait(60);
        c_sprite(spr_duzazi_head_down_sad_right);
        c_say(hard);
    }
};
