/*
 * Plays the third show up to the point where the party is caught. prepare() makes the props at
 * once, while play() mainly queues commands through the c_ functions, so its methods have to be
 * called in the order of the story. Their effects come later, as Parent::step() works through the
 * queue. The queue ends in a custom wait; step() notices it, moves the plot on and hands the
 * figures and the background to obj_ch3_GSD01.
 */
#include "scenes/show/refusal.hpp"

#include "core/border.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/view.hpp"
#include "cutscene/host/darud.hpp"
#include "flags/show.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/members.hpp"
#include "overworld/walking/player.hpp"
#include "party/party.hpp"
#include "pictures/borders.hpp"
#include "pictures/heroes.hpp"
#include "pictures/host.hpp"
#include "scenes/cover.hpp"
#include "scenes/show/encore/encore.hpp"
#include "show/stage/capsule.hpp"
#include "show/stage/laugh_track.hpp"
#include "show/stage/podium.hpp"
#include "show/stage/title_card.hpp"
#include "sounds/crowd.hpp"
#include "sounds/impacts.hpp"
#include "sounds/stage.hpp"
#include "text/dialoguer.hpp"
#include "text/funnytext.hpp"
#include "text/slots.hpp"
#include "text/writer.hpp"

namespace {

constexpr double host_x = 500, host_y = 274;

const Talk welcome = {"refusal_welcome",
                      {{"darud", "* And welcome BACK!^1 To another EPISODE!^1 And the one AFTER that!\\M2"}, {"duzazi", 'L', "* Um^1, Mr. Darud?"}}};
const Talk downtown = {"refusal_downtown", {{"darud", "* Questions LATER!^1 Tonight we go DOWNTOWN!"}}};
// The number in \O0 is the slot `city`, which host_welcomes_party() fills before it says this.
const Talk at_your_feet = {"refusal_at_your_feet", {{"darud", "* With the whole&\\O0!^1&Mind the PIGEONS!\\M1"}}};
const Talk the_rules = {"refusal_rules", {{"darud", "* In each corner of the city hide two Q's!^1 You find the Q's!^1 You bring the Q's to...%%"}}};
const Talk enough = {"refusal_enough", {{"daroz", 'H', "* ENOUGH!!"}, {"daroz", '4', "* Game's over.^1 Give Rovire back.^1 She's a mom^1, not a prize."}}};
const Talk is_it_over = {"refusal_over", {{"darud", "* ...Over?"}}};
const Talk getting_old = {"refusal_old",
                          {{"duzazi", '4', "* We've seen the Rora Dizuzovi.^1 We'd like to seal it now^1, please."},
                           {"duzazi", 'I', "* And the show is lovely.^1 It truly is.^1 It's only..."},
                           {"duzazi", 'Q', "* It's getting a little old."}}};
// host_proposes_encore() waits for boxes 3 to 8 of this talk by number, counted from 1. A line
// inserted or removed here shifts the host's poses and the start of the music unless those numbers
// change too.
const Talk one_more = {"refusal_one_more",
                       {{"darud", "* ...Old."},
                        {"duzazi", 'L', "* Oh!^1 I'm sorry!^1 I didn't mean..."},
                        {"darud", "* No^1, no!^1 It's FINE!"},
                        {"darud", "* Old's good!^1 Old's a CLASSIC!^1 They put those in BOXES!"},
                        {"darud", "* I'll get your coats!"},
                        {"darud", "* You didn't have coats!^1 I'll get you COATS!"},
                        {"darud", "* Only...^1 one last game.^1 A little one.^1 While they're looking for the coats."},
                        {"darud", "* It's called an ENCORE."}}};
const Talk until_you_like_it = {"refusal_until", {{"darud", "* we'll play it until you like it."}}};
constexpr int city = 0;  // the word that jumps

}  // namespace

obj_ch3_GSC07::obj_ch3_GSC07() { begins = plot::fountain_seen, ends = plot::locked_up; }

// The scene doesn't play during the third board. It plays if the party has found that board empty.
bool obj_ch3_GSC07::due() const { return (global::plot < plot::third_board || global::plot > plot::tower_climbed) && Parent::due(); }

void obj_ch3_GSC07::prepare() {
    scr_setparty(1, 1, 0);
    make_followers();
    place_podiums();
    bg_vfx = make<obj_ch3_GSC07_bg>(0, 0);
    blackall = cover(colour::black, layer::behind_all_boxes);
    // Starts transparent. lights_down() takes it to 0.5, then to 0.85, and back to 0 when the
    // capsules come.
    dim = cover(colour::black, layer::standing_at(50), 0);
    audience = the<obj_ch3_audience>();
    audience->audience_active = true;
    gameshow_screen = the<obj_dw_gameshow_screen>();
    gameshow_screen->visible = false;
    laugh_track = make<obj_laugh_track>();
    the<obj_border_controller>()->hide_border();
    // Only the value 1 changes the sprite, and it becomes 2 at once, so the next run of prepare()
    // returns here. Code meant for every run belongs above this line.
    if (global::flag[flag_false_rank_2] != 1) return;
    global::flag[flag_false_rank_2] = 2;
    the<obj_mainchara>()->usprite = spr_rovau_dark;
}

void obj_ch3_GSC07::step() {
    if (slow_writer) type_slowly();
    if (daroz_punch) punch_glass(daroz_actor, daroz_punch_timer, 0.75);
    Parent::step();
    // customcon is 1 once the queue has reached c_waitcustom() at the end of play(). An open text
    // box (d_ex()) still holds the change of scene back.
    if (customcon != 1 || d_ex()) return;
    customcon = 0;
    con = done;
    global::plot = ends;
    // This scene stops calling punch_glass() here. The timer keeps its value, because the encore
    // takes it over below.
    daroz_punch = false;
    daroz_actor->sprite = spr_daroz_walk_down_dw_unhappy;  // between two blows
    daroz_actor->frame = daroz_actor->frame_speed = 0;
    snd_free_all();
    make<obj_ch3_GSD01>(0, 0, [this](obj_ch3_GSD01& it) {
        it.before = {rova_actor, daroz_actor, duzazi_actor, bg_vfx};
        it.daroz_punch_timer = daroz_punch_timer;
    });
}

// step() repeats this in each frame while slow_writer is true, so a writer that appears in the
// meantime is slowed as well. The old values aren't restored: a writer slowed once stays slow.
void obj_ch3_GSC07::type_slowly() const {
    for (obj_writer& writer : each<obj_writer>()) writer.rate = 3, writer.skippable = 0;
}

void obj_ch3_GSC07::begin() { global::facing = facing::down; }

void obj_ch3_GSC07::play() {
    rova_actor = cast.rova_actor, daroz_actor = cast.daroz_actor, duzazi_actor = cast.duzazi_actor;
    host = add_host(cast, camerax() + host_x, cameray() + host_y);
    lights_go_on();
    host_welcomes_party();
    friends_refuse();
    host_proposes_encore();
    host_shuts_party_in();
    host_turns_everything_up();
    party_is_trapped();
    // Has to stay the last command, since step() takes this wait as the sign that the whole scene
    // has played.
    c_waitcustom();
}

// Queues the fade without waiting for it, so callers add a wait of the same length:
// friends_refuse() fades for 60 frames and then waits 60.
void obj_ch3_GSC07::lights_down(double how_far, int frames) const { c_var_lerp_to_instance(dim, &obj_marker::alpha, how_far, frames); }

// --- Another episode ------------------------------------------------------------------------------------------------------------------------

// First takes a picture of the stage without figures, for the red podiums that appear later.
void obj_ch3_GSC07::lights_go_on() {
    const std::vector<int> everybody{cast.rova, cast.daroz, cast.duzazi, host};
    // Selects one figure after the other and leaves the host selected, the last of the list. A
    // command for a single figure therefore needs its own c_sel() afterwards.
    const auto show = [everybody](bool shown) {
        for (const int who : everybody) {
            c_sel(who);
            c_visible(shown);
        }
    };
    c_msgside("bottom");
    show(false);
    c_var_instance(blackall, &Instance::visible, false);
    c_wait(5);
    // The cover is off by now, and the figures and the big screen are invisible. The figures
    // return 7 frames later, after the waits of 5 and 2, which leaves the background time for the
    // picture.
    c_var_instance(bg_vfx, &obj_ch3_GSC07_bg::con, obj_ch3_GSC07_bg::takes_picture);
    c_wait(5);
    c_script([] {
        the<obj_border_controller>()->set_border(border_studio, 1);
        the<obj_border_controller>()->show_border(1);
    });
    c_wait(2);
    c_var_instance(bg_vfx, &obj_ch3_GSC07_bg::show_overlay, false);
    show(true);
    c_var_instance(bg_vfx, &obj_ch3_GSC07_bg::con, obj_ch3_GSC07_bg::as_it_is);
    c_var_instance(gameshow_screen, &obj_dw_gameshow_screen::screen_state, "tv_logo");
    c_var_instance(gameshow_screen, &Instance::visible, true);
    c_host(stance::pointing_up);
    c_sel(cast.rova);
    c_setxy(84, 177);
    c_facing("d");
    c_sel(cast.daroz);
    c_setxy(165, 162);
    c_facing("r");
    c_sel(cast.duzazi);
    c_setxy(248, 166);
    c_facing("r");
    c_wait(30);
}

void obj_ch3_GSC07::host_welcomes_party() const {
    c_mus_initloop("ch3_tvtime.ogg");
    c_soundplay(snd_crowd_cheer);
    c_show_audience(audience, true);
    c_host(stance::cheering);
    // c_say_on() lets the queue go on while the text is open, so the friends can react at box 2,
    // Duzazi's line. c_wait_talk() below then waits for the end of the talk.
    c_say_on(welcome);
    c_wait_box(welcome.message(2));
    c_friends_worry(cast);
    c_sel(cast.rova);
    c_facing("r");
    c_wait_talk();

    c_soundplay(snd_podium_done);
    c_var_instance(gameshow_screen, &obj_dw_gameshow_screen::screen_state, "city_board");
    c_host(stance::pointing_up);
    c_wait(15);
    c_say(downtown);
    c_sel(cast.daroz);
    // friends_refuse() takes these 4 pixels back when he shouts.
    c_addxy(0, 4);
    c_facing("d");
    c_script([] { scr_funnytext_init(city, 0, 0, scr_loc_get_sprite("spr_funnytext_city_feet")); });
    c_host(stance::laughing);
    c_say(at_your_feet);
    // The queue asks this again until it is true, so the rules aren't explained over the laughter.
    c_wait_until([this] { return laugh_track->is_over(); });
    c_wait(15);
}

// --- The refusal -----------------------------------------------------------------------------------------------------------------------------

// Daroz interrupts the host, and the music stops.
void obj_ch3_GSC07::friends_refuse() const {
    c_sel(cast.daroz);
    // Off while he wears the two trapped sprites. It is on again before c_facing() turns him to
    // the right.
    c_autowalk(false);
    c_sprite(spr_daroz_trapped_sulk);
    c_imagespeed(0.2);
    c_host(stance::cheering);
    c_say(the_rules);
    c_mus_free_all();
    c_script([this] { audience->audience_pause = true; });
    c_soundplay(snd_impact);
    c_shake();
    c_host(stance::leaning, spr_darud_refused);
    c_sel(cast.daroz);
    c_addxy(0, -4);
    c_sprite(spr_daroz_trapped_shout);
    c_imagespeed(0);
    c_shakeobj();
    c_say(enough);
    c_wait(30);
    c_darud_preset(stance::at_rest);
    c_darud_sprite(spr_darud_refused);
    c_say(is_it_over);
    c_wait(30);
    c_sel(cast.daroz);
    c_autowalk(true);
    c_facing("r");
    c_sel(cast.duzazi);
    c_facing("r");
    c_say(getting_old);
    c_script([this] { audience->audience_hide_slow = true; });
    lights_down(0.5, 60);
    c_wait(60);
}

void obj_ch3_GSC07::host_proposes_encore() {
    const auto box = [](int line) { c_wait_box(one_more.message(line)); };
    c_darud_sprite(spr_darud_lonely);
    c_say_on(one_more);
    box(3);
    c_mus_initloop("zuzi_varozaru.ogg");
    c_host(stance::standing);
    box(4);
    c_darud_preset(stance::laughing);
    box(5);
    c_host(stance::pointing_up);
    box(6);
    c_host(stance::grasping);
    box(7);
    c_host(stance::leaning, spr_darud_pleading);
    box(8);
    c_host(stance::bowing);
    c_wait_talk();

    // Paused rather than freed: host_turns_everything_up() resumes this song, and distort_music()
    // copies its position and pitch.
    c_mus_pause();
    lights_down(0.85, 45);
    c_darud_preset(stance::at_rest);
    c_darud_sprite(spr_darud_shadow);
    c_sel(cast.duzazi);
    c_facing("d");
    c_sel(cast.daroz);
    c_facing("d");
    c_wait(45);
    // Queued, because a plain assignment would take effect while play() is still filling the
    // queue, long before this text. c_say() holds the queue until the text is closed, and the next
    // command then ends the slowness.
    c_var_instance(this, &obj_ch3_GSC07::slow_writer, true);
    c_say(until_you_like_it);
    c_var_instance(this, &obj_ch3_GSC07::slow_writer, false);
}
