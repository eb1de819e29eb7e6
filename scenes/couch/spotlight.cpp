// Duzazi says goodbye, and Daroz doesn't accept it. Then a light goes on: they are on a stage, and the host has watched them.
#include "core/border.hpp"
#include "core/globals.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "cutscene/story_scene.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/members.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/heroes.hpp"
#include "pictures/illusion.hpp"
#include "pictures/lettering.hpp"
#include "pictures/portraits.hpp"
#include "rooms/couch.hpp"
#include "scenes/cover.hpp"
#include "show/stage/confetti.hpp"
#include "show/stage/light_cones.hpp"
#include "sounds/couch.hpp"
#include "text/dialoguer.hpp"
#include "text/funnytext.hpp"
#include "text/portraits.hpp"
#include "text/writer.hpp"

namespace {

constexpr double floor_y = 850;  // Daroz and Duzazi stand here
// Daroz covers 34 pixels, from 2042 to 2076, in the rush at Duzazi, who stands at 2152 by then.
// The hug sprite shows both of them, so hug_x has to fit the place where Duzazi stopped.
constexpr double daroz_x = 2042, hug_x = 2076;

const Talk not_real = {"spotlight_not_real",
                       {{"daroz", 'U', "* What do you mean^1, you're not REAL!?"},
                        {"daroz", 'D', "* I see you.^1 I hear you.^1&I'm HOLDING you!"},
                        {"daroz", 'U', "* You're sad right now!^1 Stuff doesn't get SAD^1, Duzazi!"}}};
const Talk right = {"spotlight_right", {{"duzazi", 8, "* ...That's right^1, Daroz."}}};
const Talk should_not = {"spotlight_should_not", {{"duzazi", 'a', "* It shouldn't."}}};
const Talk no_worry = {"spotlight_no_worry", {{"duzazi", 'c', "* I don't want you and Rova to worry about us."}, {"duzazi", 'e', "* Not too much^1, I mean."}}};
// The poses in duzazi_confesses() are tied to these lines by number, counted from 1: message(6) is
// Daroz's "Duzazi...". A line added or removed here shifts the numbers after it.
const Talk confession = {"spotlight_confession",
                         {{"duzazi", 'a', "* I was so happy when I made friends."},
                          {"duzazi", 'e', "* And then I grew selfish^1, and sad."},
                          {"duzazi", 'B', "* Because in real life^1, I can't be your friend."},
                          {"duzazi", 'B', "* I can't do your homework.^1 I can't go to the Festival."},
                          {"duzazi", 'e', "* And when you really need help^1, I can't be there."},
                          {"daroz", 'R', "* Duzazi..."},
                          {"duzazi", 8, "* I'm sorry^1, Daroz.^1 Dizura and I^1, we can't do everything."},
                          {"duzazi", 'c', "* So if you ever feel that we are not enough..."}}};
const Talk forget_us = {"spotlight_forget_us",
                        {{"duzazi", 'e', "* Just forget about us^1, and make some real friends^1, okay?"}, {"daroz", 'V', "* Duzazi...^1 you..."}}};
const Talk outburst = {"spotlight_outburst",
                       {{"daroz", 'J', "* YOU IDIOT!!"},
                        {"daroz", 'b', "* Forget you!?^1 How's THAT supposed to work!?"},
                        {"daroz", 'I', "* You^1, Dizura^1, everybody!^1 I couldn't if I tried!"},
                        {"daroz", 'c', "* And I don't care WHAT you say you are!"},
                        {"daroz", 'd', "* You're real to me."},
                        {"duzazi", 'b', "* Daroz...^1 I'm happy to hear that."},
                        {"duzazi", 8, "* I really am."},
                        {"duzazi", 'a', "* But it doesn't make me^3-"},
                        {"daroz", 'b', "* Shut UP!"},
                        {"daroz", 'I', "* Shut up and&LISTEN for once!"},
                        {"daroz", 'b', "* Say what you want.^1 BE what you want!"},
                        {"daroz", 'c', "* You^1, me and Rova^1,&we're a team."},
                        {"daroz", 'd', "* And on this team^1, nobody forgets anybody."},
                        {"daroz", 'b', "* So please..."},
                        {"daroz", 'c', "* Just..."},
                        {"daroz", 'd', "* Just^2.^2.^2."}}};
// \O0 and \O1 stand for the two lettering sprites that set_the_stage() puts into slots 0 and 1, so
// those have to be filled before this is said.
const Talk applause = {
    "spotlight_applause",
    {{"darud", 0, "* What an&||||||||\\O0&performance^1, folks!"}, {"darud", 0, "* Not a dry eye in the house!^1&The audience is in \\O1!"}}};
const Talk who_are_you = {"spotlight_who_are_you", {{"daroz", 'H', "* Who the HECK&are YOU!?"}}};  // shouted by Daroz and Duzazi together
const Talk roll_the_tape = {"spotlight_roll_the_tape",
                            {{"darud", 0, "* Who am I?^1 WHO AM I?^1 Oh^1, I was hoping you would ask!"}, {"darud", 0, "* Boys!^1 Roll that video tape!"}}};
constexpr int style_of_both = 79;

}  // namespace

// Declared only by name, which is enough for type_of in set_the_stage(). Nothing here can use its
// members.
struct obj_feather;

// Plays the scene from a queue. prepare() makes the props and hides the party, then play() runs
// through at once and only lines up the c_ commands, which take effect later, frame by frame.
// Things that need their own counter or loop live outside the queue: it sets a bool of this
// object, and step() sees it and does the work. Code in play() that isn't a c_ command acts
// immediately, while the queue is still being built.
struct obj_ch3_PGS01F : Object<obj_ch3_PGS01F, obj_story_scene> {
    // Numbers from add_actor(), for c_sel(). They are 0 until set_the_stage() has run, so it has
    // to come first in play().
    int daroz = 0, duzazi = 0;
    Ref<obj_light_cones> spotlight_fx;
    Ref<obj_marker> blackall, daroz_hand, duzazi_face;
    bool confetti_pop = false;  // set by the queue of the scene
    bool both_talk = false;     // set by the queue of the scene: Daroz and Duzazi shout together
    int both_talk_timer = 0;
    bool camera_pan = false;  // true: the view moves up into the dark
    int camera_pan_timer = 0;
    // Both the first height of the view and the value that pan_up() moves. Outside prepare() it
    // reaches the view only while camera_pan is on.
    double camera_y_pos = 678;
    FIELDS(confetti_pop, both_talk, both_talk_timer, camera_pan, camera_pan_timer, camera_y_pos)

    obj_ch3_PGS01F() { begins = plot::illusion_over, ends = plot::tape_over; }

    void prepare() override {
        spotlight_fx = make<obj_light_cones>(0, 0);
        spotlight_fx->cones = {{.x = 2180, .floor_y = 920, .half_width = 80, .pool_height = 60}};
        spotlight_fx->visible = false;
        the<obj_border_controller>()->hide_border();
        blackall = cover(colour::black, layer::before_the_scene, 0);
        // A place in the room, not on the screen: with the view at 1860, 678 it is 460 to the
        // right and 340 down. If the view starts elsewhere, the face has to move along.
        duzazi_face = scr_dark_marker(2320, 1018, spr_face_duzazi);
        duzazi_face->frame = Expression('W').number;
        duzazi_face->depth = layer::before_the_scene;
        daroz_hand = scr_dark_marker_animated(2166, 888, spr_daroz_hand, 0.25);
        daroz_hand->depth = layer::standing_at(950);
        duzazi_face->visible = daroz_hand->visible = false;

        // The followers are destroyed, but the player object has to stay, so it is hidden above
        // the room and held by cutscene. over() brings the party back.
        scr_losechar();
        destroy_all<obj_caterpillarchara>();
        const Ref<obj_mainchara> player = the<obj_mainchara>();
        player->y = -100;
        player->visible = false;
        player->cutscene = 1;
        world::view().x = 1860;
        world::view().y = camera_y_pos;
    }

    // The parts share one selected actor: several begin with commands for whoever the part before
    // left selected. duzazi_turns_away(), for example, starts on Daroz, chosen at the end of
    // set_the_stage(). Check the last c_sel() before moving or adding a part.
    void play() override {
        set_the_stage();
        daroz_is_right();
        duzazi_turns_away();
        duzazi_confesses();
        duzazi_says_goodbye();
        daroz_holds_duzazi();
        daroz_shouts();
        lights();
        applaud();
        play_the_tape();
    }
    void over() override {
        scr_setparty(true, true);
        world::go_to(room_dw_couch_video);
    }
    // The three flags end differently. pop_confetti() clears its own at once, shout_together()
    // when the text is gone, and camera_pan stays on until the scene is over.
    void step() override {
        Parent::step();
        if (both_talk) shout_together();
        if (confetti_pop) pop_confetti();
        if (camera_pan) pan_up();
    }

    // --- The scene, in its order -------------------------------------------------------------------------------------------

    void set_the_stage() {
        scr_funnytext_init(0, 8, -58, scr_loc_get_sprite("spr_funnytext_amazing_01"));
        scr_funnytext_init(1, 0, 0, scr_loc_get_sprite("spr_funnytext_tears"));
        cast.rova_actor->put(1930, 862);
        scr_actor_facing(cast.rova_actor, "r");
        daroz = add_actor(cast, daroz_x, floor_y, "daroz");
        const Ref<obj_actor> holding = actor_called("daroz");
        pose(holding, spr_daroz_refuse);  // c_pose() would come a frame later, after the cut
        holding->frame = 1;
        // The pictures of this sprite are steps of the story, not a loop. They stand still until
        // c_imageindex() picks the next: 2 in daroz_is_right(), then 3, 4 and 5.
        holding->frame_speed = 0;
        duzazi = add_actor(cast, 2106, cameray() - 200, "duzazi");  // out of sight: Daroz holds him, and her sprite includes him
        make(type_of<obj_feather>(), 0, 0);
        c_sel(duzazi);
        c_autowalk(false);
        // Back to Daroz, because the next part changes pictures without selecting anybody.
        c_sel(daroz);
    }

    void daroz_is_right() {
        c_say(not_real);
        c_wait(60);
        c_imageindex(2);
        c_say(right);
    }

    void duzazi_turns_away() {
        for (const int letting_go : {3, 4}) {
            c_imageindex(letting_go);
            c_wait(8);
        }
        c_imageindex(5);  // from here on, her sprite doesn't include him
        // No wait stands between Daroz's picture 5 and this. Duzazi comes down to the floor as the
        // shared sprite lets go, or there would be frames with two of him or none.
        c_sel(duzazi);
        c_pose(spr_duzazi_walk_right_unhappy, 0, 0.25);
        c_setxy(2106, floor_y);
        c_walkdirect(2152, floor_y, 16);
        // One frame more than the 16 given to the walk, so that the animation stops only after
        // Duzazi has arrived.
        c_wait(17);
        c_imagespeed(0);
        c_imageindex(0);
        c_wait(30);
        c_pose(spr_duzazi_head_down_sad_right);
        c_sel(daroz);
        c_pose(spr_daroz_walk_right_dw_unhappy);
        c_say(should_not);
        c_wait(30);
        c_say(no_worry);
        c_wait(15);
        c_sel(duzazi);
        c_facing("r");
        c_wait(50);
    }

    void duzazi_confesses() {
        // c_say_on() lets the queue go on while the text is shown. Each c_wait_box() holds it
        // until the given line, so that poses change in the middle of the talk, and c_wait_talk()
        // holds it until the end.
        c_say_on(confession);
        c_wait_box(confession.message(2));
        c_pose(spr_duzazi_head_down_sad_right);
        c_wait_box(confession.message(3));
        c_pose(spr_duzazi_walk_up_sad);
        c_sel(daroz);
        c_pose(spr_daroz_shock_r);
        c_wait_box(confession.message(6));
        c_pose(spr_daroz_holdright);
        // This sprite sits 4 pixels higher. The c_addxy(0, 4) after the talk takes it back;
        // without that, Daroz would start the rush 4 pixels above the floor line.
        c_addxy(0, -4);
        c_wait_talk();
        c_wait(30);
        c_pose(spr_daroz_walk_right_dw_unhappy);
        c_addxy(0, 4);
        c_sel(duzazi);
        c_facing("u");
        c_wait(30);
        c_pose(spr_duzazi_confess);
        c_wait(30);
        c_imageindex(1);
        c_wait(10);
        c_imageindex(2);
        c_wait(10);
        c_imageindex(3);
        c_wait(30);
    }

    void duzazi_says_goodbye() {
        c_say_on(forget_us);
        c_wait_box(forget_us.message(2));
        c_sel(daroz);
        c_pose(spr_daroz_walk_right_dw_unhappy);
        c_wait_talk();
        // Daroz is still selected: this sets the walking pictures going for the rush that follows.
        c_imagespeed(0.3);
    }

    // Daroz rushes at him. From the fourth picture on, her sprite includes him.
    void daroz_holds_duzazi() {
        constexpr int first_with_both = 3;
        c_walkdirect_wait(hug_x, floor_y, 3);
        c_pose(spr_daroz_hug);
        for (int picture = 0; picture < 8; picture++) {
            c_imageindex(picture);
            // Duzazi's own actor has to vanish in the same frame in which the hug sprite begins to
            // show him, so this comes before the wait. Daroz is selected again afterwards, or the
            // remaining pictures would go to the hidden actor.
            if (picture == first_with_both) {
                c_soundplay(snd_rush);
                c_sel(duzazi);
                c_visible(false);
                c_sel(daroz);
            }
            c_wait(1);
        }
        show_hand(true);
    }

    // Queued, not set directly: a plain assignment would take effect while play() is still
    // building the queue, long before the hug.
    void show_hand(bool shown) { c_var_instance(daroz_hand, &Instance::visible, shown); }

    // Expects Daroz to be selected. The hand is a separate marker that belongs to the hug, so it
    // is gone for the 6 frames of the slap and then shown again.
    void shout_line() {
        show_hand(false);
        c_soundplay(snd_slap);
        c_pose(spr_daroz_hug_shout, 0, 0.25);
        c_wait(6);
        show_hand(true);
    }

    void daroz_shouts() {
        c_say_on(outburst);
        c_wait_box(outburst.message(4));
        shout_line();
        c_wait_box(outburst.message(7));
        c_pose(spr_daroz_hug_talk);
        c_wait_box(outburst.message(8));
        // Picture 7 is the one on which daroz_holds_duzazi() ended, so the hug goes on as it was
        // before the shouting.
        c_pose(spr_daroz_hug, 7);
        c_wait_box(outburst.message(9));
        shout_line();
        c_wait_box(outburst.message(10));
        c_pose(spr_daroz_hug_talk);
        c_wait_box(outburst.message(14));
        c_pose(spr_daroz_hug, 4);
        show_hand(false);
        c_wait_box(outburst.message(15));
        c_imageindex(5);
        c_wait_talk();
        c_wait(60);
    }

    void lights() {
        c_sel(cast.rova);
        // Has to be off before the depth is set, or Rova's depth would go on following the place
        // where Rova stands. The 10 puts Rova behind the light. The depth of the light is read
        // while the queue is built, not when this command runs.
        c_autodepth(false);
        c_depth(spotlight_fx->depth + 10);
        c_var_instance(spotlight_fx, &Instance::visible, true);
        c_soundplay(snd_spotlight);
        c_soundplay(snd_spotlight_hum);
        c_sel(daroz);
        c_pose(spr_daroz_hug_lit);
        c_wait(60);
        c_mus_initloop("dazaze_audience.ogg");
        // The music starts silent and then swells to full volume over 30 frames.
        c_mus_volume(0, 0);
        c_wait(1);
        c_mus_volume(1, 30);
        c_var_instance(this, &obj_ch3_PGS01F::confetti_pop, true);
    }

    void applaud() {
        c_say(applause);
        c_wait(30);
        c_imageindex(1);
        c_shakeobj();
        c_soundplay(snd_shock);
        c_wait(30);
        c_var_instance(this, &obj_ch3_PGS01F::both_talk, true);
        // The box is made by step() and not by the queue. Without this pause, c_wait_talk() could
        // find no text yet and let the scene go on over the shout.
        c_wait(30);
        c_wait_talk();
    }

    void play_the_tape() {
        c_mus_volume(0, 15);
        c_say(roll_the_tape);
        c_pannable(true);
        c_var_instance(this, &obj_ch3_PGS01F::camera_pan, true);
        c_wait(30);
        c_script([] { the<obj_border_controller>()->show_border(); });
        // The view needs 60 frames for its way up, and 30 have passed. Another 30 for the fade
        // make the screen fully black just as the view arrives. The light and the party are
        // changed after that, unseen.
        c_var_lerp_instance(blackall, &obj_marker::alpha, 0, 1, 30);
        c_mus_free_all();
        c_wait(60);
        c_pannable(false);
        c_sel(cast.rova);
        c_facing("d");
        c_var_instance(spotlight_fx, &Instance::visible, false);
        c_party_back();
    }

    // --- What the queue starts -----------------------------------------------------------------------------------------------

    void shout_together() {
        both_talk_timer++;
        if (both_talk_timer == 1) {
            who_are_you.set_messages();
            global::typer = style_of_both;
            const Ref<obj_dialoguer> box = d_make();
            box->stay = 20;
            box->side = box_at::bottom;  // Duzazi's face is drawn there
        }
        if (both_talk_timer == 3) duzazi_face->visible = true;
        // Checked only from the third frame on, when the box has had time to make its writer;
        // earlier, a missing writer would end the shout before it began. The timer isn't set back,
        // so this works once per scene.
        if (both_talk_timer >= 3 && !exists<obj_writer>()) duzazi_face->visible = both_talk = false;
    }

    void pop_confetti() {
        confetti_pop = false;
        snd_play(snd_confetti);
        // One popper at each side edge of the view. The angles mirror each other: 180 - 15 = 165,
        // so both shoot inwards and up.
        for (const auto& [x, aim] : {std::pair{camerax(), 15.0}, {camerax() + camerawidth(), 165.0}}) {
            const Ref<obj_confetti_popper> popper = scr_confetti(x, cameray() + 300, aim, 80);
            popper->miny = 870;
            popper->maxy = 968;
            popper->topdrop = popper->bottomdrop = -1;
            popper->maxDepth = layer::flying;
            popper->fade = true;
        }
    }

    void pan_up() {
        // Started in the first frame only, or the movement would begin anew each time. It goes
        // from the present height, 678, to -500, slowly at first, and the line below copies each
        // step into the view.
        if (++camera_pan_timer == 1) scr_lerpvar(this, &obj_ch3_PGS01F::camera_y_pos, cameray(), -500, 60, ease::cubic, ease::in);
        world::view().y = camera_y_pos;
    }
};
