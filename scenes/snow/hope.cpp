// The lamps go out. Daroz promises the host to find a new owner for him, and he agrees to give Rovire back.
#include "core/sounds.hpp"
#include "pictures/heroes.hpp"
#include "pictures/host.hpp"
#include "scenes/snow/two_lamps.hpp"
#include "show/stage/funometer.hpp"
#include "sounds/stage.hpp"
#include "text/funnytext.hpp"

namespace {

constexpr double view_x = TwoLamps::view_x, usual_size = 2;
// The meter slides in level, from 174 pixels further left at the same y. It leaves to that same x
// but 124 pixels higher, so it goes out on a slant.
constexpr draw::Point meter_at{view_x + 14, 4}, meter_comes_from{view_x - 160, 4}, meter_leaves_to{view_x - 160, -120};

const Talk friends = {"lamps_friends",
                      {{"daroz", 'V', "* And then it came."},
                       {"daroz", 'L', "* I've got real ones now.^1&I wanna KEEP them."},
                       {"daroz", 2, "* Rova!^1 Duzazi!"},
                       {"daroz", 9, "* Dizura!^1 Even Dizura!"},
                       {"daroz", 2, "* And Rovire.^1 She still buys."},
                       {"daroz", 'R', "* I thought I was broken."},
                       {"daroz", 'S', "* I was just waiting on you guys."},
                       {"daroz", 'D', "* So stay out of that box^1, you hear?"},
                       {"daroz", 'S', "* Somebody out there wants you."},
                       {"daroz", 'T', "* You just haven't met."},
                       {"daroz", 2, "* We'll ask around town^1, me and Rova."},
                       {"daroz", 9, "* Somebody's GOTTA want a TV!"}}};
const Talk help_me = {"lamps_help_me", {{"darud", 0, "* You'd do that...^1 for me?"}, {"darud", 0, "* ...Daroz!"}}};
const Talk million = {
    "lamps_million",
    {{"darud", 0, "* You're INCREDIBLE!^1 You're MARVELOUS!"}, {"darud", 0, "* I feel like a MILLION bucks!^1&I was forty-nine ninety-five!"}}};
const Talk hope = {"lamps_hope", {{"darud", 0, "* So THIS is hope!^1 It TICKLES!"}, {"darud", 0, "* They'll have to build a&|||||||\\O0&just for YOU!"}}};
const Talk give_back = {"lamps_give_back", {{"daroz", 'D', "* But you gotta give Rovire back."}, {"daroz", 'T', "* She's got people waiting^1, too."}}};
const Talk hesitates = {"lamps_hesitates", {{"darud", 0, "* ...Rovire."}}};
const Talk understands = {"lamps_understands", {{"darud", 0, "* Right^1. People.^1 Of course."}}};
const Talk deveda = {"lamps_deveda", {{"darud", 0, "* The Deveda won't like it^1, but..."}}};
const Talk good_prize = {"lamps_good_prize", {{"darud", 0, "* GOOD contestants deserve a GOOD prize!"}}};
const Talk this_way = {"lamps_this_way", {{"darud", 0, "* THIS way!"}}};
const Talk her_name = {"lamps_her_name", {{"duzazi", 'I', "* Daroz..."}}};
const Talk nobody = {"lamps_nobody",
                     {{"daroz", 2, "* On this team^1, nobody gets thrown away."}, {"daroz", 'Q', "* Not you.^1 Not me."}, {"daroz", 'L', "* Not Rova."}}};
const Talk got_it = {"lamps_got_it", {{"daroz", 9, "* Got it?"}}};
const Talk quiet = {"lamps_quiet", {{"duzazi", 'I', "* ..."}, {"duzazi", 2, "* Got it."}, {"daroz", 7, "* Then let's GO!"}}};

// Queues four lerps with the same frames and easing, so the stored start position travels with the
// visible one. It doesn't wait for the slide: the callers queue waits of their own, 15 frames for
// a slide of 12 and 60 for a slide of 20.
void c_slide(Ref<obj_dw_tv_funometer> meter, draw::Point to, int frames) {
    for (const auto& [place, there] : {std::pair{&Instance::x, to.x}, {&Instance::xstart, to.x}, {&Instance::y, to.y}, {&Instance::ystart, to.y}})
        c_var_lerp_to_instance(meter, place, there, frames, ease::quad, ease::out);
}

// Lets the talk run while the queue changes poses: c_say_on doesn't hold the scene, a c_wait_box
// holds it up to one box, and c_wait_talk to the end. The numbers given to message() follow the
// places in `friends`, so a line added or removed there shifts the poses after it. Daroz is still
// selected at the end, which the next two methods rely on.
void c_daroz_promises_owner(const TwoLamps& it, const Cast& cast) {
    c_var_instance(it.lamps, &Instance::visible, false);
    c_var_instance(it.daroz_lamp, &Instance::visible, false);
    for (const auto& [who, x, y] : {std::tuple{cast.duzazi, 1226.0, 210.0}, {cast.rova, 1155.0, 222.0}}) {
        c_sel(who);
        c_setxy(x, y);
        c_autodepth(true);
        c_facing("r");
    }
    c_sel(it.host);
    c_autodepth(true);
    c_sel(cast.daroz);
    c_visible(true);
    c_facing("r");
    c_var_lerp(&Instance::alpha, 0, 1, 30);
    // The fade takes 30 of the 60 frames waited for, so the half-dark picture rests for another
    // 30. The later fade starts at the 0.5 reached here, which avoids a jump.
    c_var_lerp_instance(it.black, &Instance::alpha, 1, 0.5, 30);
    c_wait(60);
    c_say_on(friends);
    c_wait_box(friends.message(2));
    c_var_lerp_instance(it.black, &Instance::alpha, 0.5, 0, 30);
    c_delaycmd(30, [] { c_autodepth(true); });  // until then, she stands in front of the black
    c_facing("l");
    c_wait_box(friends.message(3));
    c_facing("daroz");
    c_facing("l");
    c_sel(cast.duzazi);
    c_facing("duzazi");
    c_facing("r");
    c_sel(cast.daroz);
    c_wait_box(friends.message(5));
    c_facing("d");
    c_wait_box(friends.message(7));
    c_facing("r");
    c_wait_box(friends.message(11));
    c_facing("l");
    c_wait_talk();
}

// Expects the meter hidden at meter_comes_from. The old song fades out beneath `help_me` and is
// released only after that talk, before the new loop starts.
void c_host_blossoms(const TwoLamps& it, Ref<obj_dw_tv_funometer> meter) {
    c_wait(30);
    c_facing("r");
    c_var_instance(it.darud, &Instance::sprite, spr_darud_pleading);
    c_mus_volume(0, 30);
    c_say(help_me);
    c_mus_free_all();
    c_mus_initloop("zuzi_varozaru.ogg");
    c_wait(10);
    c_darud_preset(stance::with_rose);
    c_var_instance(it.darud, &obj_actor_darud::scaled_bounce, false);
    c_say(million);
    // Holds the scene until the host has grown to full scale. With >=, a growth that steps past 2
    // still ends the wait; if xscale stayed below 2, the scene would stop here. The Ref is copied
    // because the lambda runs later.
    c_wait_until([darud = it.darud] { return darud->xscale >= usual_size; });
    c_var_instance(meter, &Instance::visible, true);
    c_slide(meter, meter_at, 12);
    c_var_instance(meter, &obj_dw_tv_funometer::fun, 1);
    c_wait(15);
    c_var_instance(meter, &obj_dw_tv_funometer::hope_flower_active, true);
    c_say_on(hope);
    c_wait_box(hope.message(2));
    c_darud_preset(stance::pointing_about);
    c_wait_talk();
    c_wait(15);
}

// Selects nobody: the walk and the pose go to Daroz, selected last in c_daroz_promises_owner. A
// c_sel added in between would move someone else.
void c_host_gives_rovire_back(const TwoLamps& it, Ref<obj_dw_tv_funometer> meter) {
    c_walk_wait("r", 4, 4);
    c_autowalk(false);
    c_sprite(spr_daroz_pose);
    c_wait(60);
    c_autowalk(true);
    c_facing("r");
    c_mus_pause();
    c_host(stance::at_rest, spr_darud_refused);
    c_say(give_back);
    c_host(stance::at_rest, spr_darud_whisper);
    c_say(hesitates);
    c_host(stance::at_rest, spr_darud_pose_headlowered);
    c_say(understands);
    c_host(stance::at_rest, spr_darud_tie_adjust_a);
    c_say(deveda);
    c_darud_preset(stance::pointing_about);
    c_mus_resume();
    c_say(good_prize);
    c_host(stance::pointing_up);
    c_soundplay(snd_snap);
    c_wait(15);
    c_say(this_way);
    c_host(stance::twirling);
    c_mus_volume(0, 60);
    c_slide(meter, meter_leaves_to, 20);
    c_var_lerp_to_instance(it.darud, &Instance::x, view_x + 840, 60, ease::quad, ease::out);
    // Covers the longest of the movements above, the host's 60 frames. The meter's slide takes 20,
    // so it has arrived well before it is destroyed.
    c_wait(60);
    c_script([meter] { meter->destroy(); });
}

void c_daroz_reassures_duzazi(const Cast& cast) {
    c_sel(cast.duzazi);
    c_facing("d");
    c_sel(cast.daroz);
    c_facing("l");
    c_say(her_name);
    c_wait(15);
    c_sel(cast.duzazi);
    c_facing("r");
    c_sel(cast.daroz);
    c_walkdirect_wait(1264, 206, 15);
    c_facing("l");
    c_say_on(nobody);
    c_wait_box(nobody.message(2));
    c_sel(cast.duzazi);
    // Stays off through the rest of `nobody` and all of `got_it`, so the shocked picture holds
    // until Duzazi turns right again.
    c_autowalk(false);
    c_sprite(spr_duzazi_shocked_standing_right);
    c_wait_talk();
    c_say(got_it);
    c_autowalk(true);
    c_facing("r");
    c_say(quiet);
    c_sel(cast.daroz);
    // This walk doesn't wait but the next one does, so both move at once: 4 by 16 makes 64 pixels
    // to the left, 4 by 12 makes 48 to the right.
    c_walk("l", 4, 16);
    c_sel(cast.duzazi);
    c_walk_wait("r", 4, 12);
    c_facing("l");
    c_pannable(true);
    c_panobj(cast.rova_actor, 30);
    // One frame more than the pan takes, so panning is switched off only after it has arrived.
    c_wait(31);
    c_pannable(false);
    c_sel(cast.rova);
    c_facing("d");
    c_mus_free_all();
    c_party_back();
}

}  // namespace

// The meter is made right away, hidden, because the commands queued by two of the parts need its
// Ref. The parts must keep this order: they hand on the selected actor, the meter and the music.
void TwoLamps::c_hope(const Cast& cast) const {
    // Prepares the picture that \O0 in `hope` stands for.
    scr_funnytext_init(0, 0, 0, scr_loc_get_sprite("spr_funnytext_hall_of_fame"));
    const Ref<obj_dw_tv_funometer> meter = make<obj_dw_tv_funometer>(meter_comes_from.x, meter_comes_from.y);
    meter->hope = true;
    meter->visible = false;
    c_msgside("bottom");  // the party is visible again
    c_daroz_promises_owner(*this, cast);
    c_host_blossoms(*this, meter);
    c_host_gives_rovire_back(*this, meter);
    c_daroz_reassures_duzazi(cast);
}
