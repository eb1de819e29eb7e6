// Rova comes back to Daroz and Duzazi after a night with the sword.
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "cutscene/story_scene.hpp"
#include "flags/board.hpp"
#include "flags/night.hpp"
#include "flags/show.hpp"
#include "flags/studio.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/heroes.hpp"
#include "scenes/cover.hpp"
#include "scenes/green_room/green_room.hpp"
#include "show/ranks.hpp"
#include "sounds/moves.hpp"

namespace {

// Every return aims its pan at this x and leaves the height as cameray() gives it, so the view
// moves sideways only.
constexpr double couch_in_view = 721;  // the view's x

// Strictly better: a rank of exactly Z doesn't count. The first return asks for board 0, the
// second and the third for board 1.
bool better_than_z(int board) { return static_cast<int>(global::flag[flag_board_rank + board]) > rank::Z; }  // board: 0 or 1

// Base class of the three returns. Each is played once, if the last ranked board got more than a Z and no other scene runs in the room.
struct NightReturn : Object<NightReturn, obj_story_scene> {
    // Kept apart from due(): due() reads what the story has reached, while this reads what the
    // room is doing at the moment.
    bool ready() override { return global::interact == 0 && the<obj_room_green_room>()->con == obj_room_green_room::idle; }

protected:
    // Opens the second and the third return. The camera is let go before the pan, and
    // go_on_together() takes that back at the end. The wait is counted after the pan.
    void look_at_the_couch(int wait) {
        c_msgside("bottom");
        c_pannable(true);
        c_pan_wait(couch_in_view, cameray(), 1);
        c_wait(wait);
    }
    // Has to be the last call of play(), because it turns the actors back into Rova and the
    // caterpillar and then ends the cutscene. Rova is selected and turned down first, while there
    // is still an actor to turn.
    void go_on_together() {
        c_pannable(false);
        c_sel(cast.rova);
        c_facing("d");
        c_actortorova();
        c_actortocaterpillar();
        c_terminatekillactors();
    }
};

const Talk welcome = {"night_1_welcome", {{"duzazi", '2', "* Oh^1, Rova!^1 Welcome back!"}}};
// The place of the answer counts: story() gets 0 for the first one and 1 for the second.
const Talk so_long = {"night_1_so_long", {{"daroz", 'K', "* Took you long enough.^1 What were you DOING in there?"}}, {"#Playing games", "#Nothing"}};
const Talk next_time = {"night_1_next_time",
                        {{"daroz", '7', "* Without US?^1 Next time we're all playing."}, {"duzazi", 'Q', "* I'm not really that good at games..."}}};
const Talk fine = {"night_1_fine", {{"daroz", '1', "* ...Kay."}}};
const Talk out_of_here = {"night_1_out_of_here", {{"daroz", '9', "* Whatever.^1 Let's hurry up and get outta here."}}};

const Talk back_again = {"night_2_back", {{"daroz", '2', "* Hey^1, you're back."}}};
const Talk he_is_back = {"night_2_he_is_back", {{"daroz", '7', "* Duzazi!^1 Rova's back!"}, {"duzazi", 'E', "* Oh!^1 What!^1 When!?"}}};
// play() waits for message(3), the last of these texts, counted from 1. If a text is added or
// removed, that number has to change with it.
const Talk wrapped_up = {"night_2_wrapped_up",
                         {{"duzazi", 'K', "* Sorry!^1 I got wrapped up in this RPG!"},
                          {"daroz", 'K', "* You were just walking around.^1 You didn't fight ANYTHING."},
                          {"duzazi", 'Q', "* Sorry...^1 I talked to everybody twice.^1 We can go now."}}};

const Talk long_enough = {"night_3_long_enough", {{"daroz", '1', "* ...Took you long enough."}}};
const Talk level_two = {"night_3_level_two", {{"duzazi", '2', "* Daroz!^1 I made it to Level 2!"}, {"daroz", '2', "* He made it to Level 2."}}};
const Talk tryhard = {"night_3_tryhard", {{"daroz", '7', "* What do you say to THAT^1, tryhard?"}}};
const Talk oh_rova = {"night_3_oh_rova", {{"duzazi", 'E', "* ...Rova?!"}}};
const Talk forgot_you = {"night_3_forgot_you", {{"duzazi", 'K', "* I'm so sorry!^1 I forgot all about you!"}}};
const Talk got_into_it = {"night_3_got_into_it", {{"duzazi", 'Q', "* I got so into playing games with Daroz..."}}};
const Talk seen_it = {"night_3_seen_it", {{"daroz", '2', "* Dude^1, you should've SEEN it."}}};
const Talk raging = {"night_3_raging", {{"daroz", '7', "* He was RAGING at the part with the falling arrows!"}}};
const Talk that_dart = {"night_3_that_dart",
                        {{"duzazi", 'K', "* I was not very chuffed by that dart^1, no."}, {"duzazi", '2', "* But...^1 I had fun.^1 Real fun."}}};
const Talk the_fountain = {"night_3_the_fountain",
                           {{"duzazi", 'J', "* Oh!^1 Rova!^1 Did YOU want to play?"},
                            {"daroz", '1', "* We gotta seal the fountain^1, remember?"},
                            {"duzazi", 'E', "* ...The fountain!"}}};
const Talk how_could_i = {"night_3_how_could_i", {{"duzazi", 'K', "* How could I forget a thing like that..."}}};
const Talk lets_go = {"night_3_lets_go", {{"daroz", '9', "* C'mon.^1 Let's go."}}};

}  // namespace

// The first return: the friends don't know where Rova was.
struct obj_back_from_night_1 : Object<obj_back_from_night_1, NightReturn> {
protected:
    // Needs a plot strictly between the two steps, so this return is lost once the concert is
    // over. The second one begins at exactly that step.
    bool due() const override {
        return global::plot < plot::concert_over && global::plot > plot::first_round_over && global::flag[flag_sword_route] >= night_is::over &&
               global::flag[flag_night_1_told] == 0 && better_than_z(0);
    }
    // The places belong to Rova, Daroz and Duzazi, in this order. The other returns use the same
    // order.
    void enter() override { stand({1022, 110}, {1060, 126}, {986, 131}, "u"); }
    Sequence story() override {
        turn(rova, "d");
        picture(duzazi, spr_duzazi_up_scene);
        boxes_at("bottom");
        lead_camera(true);
        co_await pan(couch_in_view, cameray(), 1);
        co_await frames(15);
        co_await say(welcome);
        picture(daroz, spr_darozu_dark_scene);
        // The scene picture needs a small shift. It is taken back below by +2 and +4, once the
        // pose is gone, so both pairs have to stay equal or Daroz ends up beside his place.
        put(daroz, daroz->x - 2, daroz->y - 4);
        const int answer = co_await ask(so_long);
        // Stores 1 for the first answer and 2 for the second, because 0 means in due() that this
        // return hasn't been told. So the flag keeps the answer as well.
        global::flag[flag_night_1_told] = answer + 1;
        co_await say(answer == 0 ? next_time : fine);
        pose_no_more(daroz);
        turn(daroz, "u");
        put(daroz, daroz->x + 2, daroz->y + 4);
        co_await say(out_of_here);
        lead_camera(false);
        turn(rova, "d");
        party_back();
    }

private:
    // Shows a still picture: frame and speed are set to 0 after the pose, so it stays on its first
    // frame.
    static void picture(Ref<obj_actor> who, Sprite it) {
        pose(who, it);
        who->frame = who->frame_speed = 0;
    }
};

// The second return: Duzazi has played an RPG without fighting.
struct obj_back_from_night_2 : Object<obj_back_from_night_2, NightReturn> {
protected:
    bool due() const override {
        return global::plot >= plot::concert_over && global::plot < plot::alone_with_host && global::flag[flag_sword_route] >= night_is::ice_key_used &&
               global::flag[flag_night_2_told] == 0 && better_than_z(1);
    }
    void play() override {
        // Duzazi starts at x 640, which is 81 pixels to the left of the view's x, so he has to
        // walk into view when Daroz calls him.
        stand({1022, 110}, {1060, 126}, {640, 131}, "u");
        c_sel(cast.rova);
        c_facing("d");
        c_sel(cast.duzazi);
        c_pose(spr_duzazi_gaming, 0, 0.05);
        look_at_the_couch(15);
        c_say(back_again);
        c_sel(cast.daroz);
        c_facing("l");
        c_wait(5);
        c_say(he_is_back);
        c_sel(cast.duzazi);
        // Gives Duzazi his walking pictures back after a pose. This is repeated before the second
        // walk, because he poses again in between.
        c_autowalk(true);
        c_walkdirect_speed_wait(906, 131, 6);
        // This box doesn't hold up the scene. Duzazi looks back when the third text begins, and
        // c_wait_talk() then waits for the end of the talk before he walks on.
        c_say_on(wrapped_up);
        c_wait_box(wrapped_up.message(3));
        c_pose(spr_duzazi_look_back);
        c_wait_talk();
        c_autowalk(true);
        // Ends at the place where Duzazi stands from the start in the first return, 80 pixels
        // further on.
        c_walkdirect_speed_wait(986, 131, 8);
        for (const int who : {cast.daroz, cast.duzazi}) {
            c_sel(who);
            c_facing("u");
        }
        c_wait(5);
        go_on_together();
    }
    // Unlike the first return, which sets its flag in the middle of the talk, this one counts as
    // told when it is over.
    void over() override { global::flag[flag_night_2_told] = 1; }
};

// The third return: Duzazi was so absorbed in a game that he has forgotten Rova and the fountain.
struct obj_back_from_night_3 : Object<obj_back_from_night_3, NightReturn> {
protected:
    // Asks for exactly this state of the route, where the other returns accept later ones, too.
    bool due() const override {
        return global::plot >= plot::alone_with_host && global::flag[flag_sword_route] == night_is::won && global::flag[flag_night_3_told] == 0 &&
               better_than_z(1);
    }
    void prepare() override {
        constexpr int lightens_for = 15;  // frames
        const Ref<obj_marker> dark = cover(colour::black, layer::before_texts);
        scr_lerpvar(dark, &Instance::alpha, 1, 0, lightens_for);
        // One frame longer than the fade, so the black marker is removed after its alpha has
        // reached 0.
        scr_doom(dark, lightens_for + 1);
    }
    // The four parts rely on each other's order: each one starts from the places and pictures that
    // the one before it has left. For example, Duzazi's last walk begins at (1056, 145), where he
    // stops when he notices Rova.
    void play() override {
        stand({1022, 90}, {1076, 94}, {850, 240}, "d");
        c_sel(cast.duzazi);
        c_pose(spr_duzazi_gaming, 0, 0.2);
        c_sel(cast.rova);
        // Rova's steps into the room aren't waited for here. The wait of 30 after the pan leaves
        // time for them.
        c_walkdirect(1022, 110, 15);
        look_at_the_couch(30);
        friends_have_played();
        duzazi_notices_rova();
        friends_tell_about_game();
        friends_remember_fountain();
        go_on_together();
    }
    void over() override { global::flag[flag_night_3_told] = 1; }

private:
    void friends_have_played() {
        c_sel(cast.daroz);
        c_facing("l");
        c_say(long_enough);
        c_wait(15);
        c_facing("d");
        c_say(level_two);
        c_facing("l");
        c_wait(15);
        c_sel(cast.duzazi);
        // Stops the playing Duzazi, who was selected for this, although the next words are
        // Daroz's.
        c_halt();
        c_say(tryhard);
    }
    void duzazi_notices_rova() {
        c_pose(spr_duzazi_look_back);
        c_wait(30);
        c_say(oh_rova);
        c_soundplay(snd_jump);
        // The first call chooses another set of pictures for Duzazi, and the second one shows it
        // facing down. The set without a hat is chosen the same way later.
        c_facing("duzaziunhappy");
        c_facing("d");
        c_jump(852, 263, 26, 8);
        c_wait(15);
        c_autowalk(true);
        c_walkdirect(1056, 263, 20);
        // Starts one frame after the walk to the right, which takes 20. Daroz turns down at the
        // same moment, 21. The wait of 41 is 21 + 20, so Duzazi has arrived when he speaks.
        c_delaywalkdirect(21, 1056, 145, 20);
        c_sel(cast.daroz);
        c_delayfacing(21, "d");
        c_wait(41);
        c_sel(cast.duzazi);
        c_say(forgot_you);
        c_pose(spr_duzazi_head_down_sad_left);
        c_say(got_into_it);
    }
    void friends_tell_about_game() {
        c_sel(cast.daroz);
        c_pose(spr_daroz_hand_hips);
        c_say(seen_it);
        c_pose(spr_daroz_tell, 0, 0.2);
        // Moves Daroz for this pose. The same distance is subtracted when he turns down again.
        c_addxy(4, 4);
        c_say(raging);
        c_wait(15);
        c_autowalk(true);
        c_facing("d");
        c_addxy(-4, -4);
        c_sel(cast.duzazi);
        c_say_on(that_dart);
        c_wait_box(that_dart.message(2));
        c_pose(spr_duzazi_smile_up);
        c_wait_talk();
        c_wait(30);
    }
    void friends_remember_fountain() {
        c_autowalk(true);
        c_facing("d");
        c_emote("!", 30);
        c_wait(30);
        c_facing("u");
        c_say_on(the_fountain);
        c_wait_box(the_fountain.message(3));
        c_sel(cast.daroz);
        c_facing("r");
        c_wait_talk();
        c_facing("d");
        c_sel(cast.duzazi);
        c_facing("duzazinohat");
        c_facing("d");
        c_wait(15);
        c_say(how_could_i);
        // Walks in two legs, to the right and then up, so that he passes below Daroz, who is at
        // (1076, 94), and ends on his right side.
        c_walkdirect_wait(1142, 145, 15);
        c_sel(cast.daroz);
        c_facing("l");
        c_sel(cast.duzazi);
        c_walkdirect_wait(1142, 98, 15);
        c_facing("l");
        c_sel(cast.daroz);
        c_say(lets_go);
        // The pan back to Rova takes 20 frames and the wait 30, so the camera has arrived before
        // go_on_together() ends its freedom.
        c_panobj(cast.rova_actor, 20);
        c_wait(30);
    }
};

// All three can be made on each visit, because their stretches of the plot follow each other
// without overlapping: up to the end of the concert, from there until Rova is alone with the host,
// and after that. So no more than one is due.
void obj_room_green_room::welcome_back() {
    make<obj_back_from_night_1>();
    make<obj_back_from_night_2>();
    make<obj_back_from_night_3>();
}
