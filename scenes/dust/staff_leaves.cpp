// The host's people walk out on him, one by one, while he explains television to them.
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "gfx/markers.hpp"
#include "overworld/scenery/depth.hpp"
#include "pictures/host.hpp"
#include "pictures/people.hpp"
#include "pictures/vezuroror.hpp"
#include "scenes/dust/farewell.hpp"

namespace {

// The staff, in the order in which they leave.
struct Somebody {
    draw::Point at;
    bool is_guard;
};
// walk_out() looks up the same index here and in `staff`, so the order of the entries is the order
// of leaving, and both lists have to match.
constexpr Somebody people[] = {{{1610, 115}, false}, {{1680, 152}, false}, {{1840, 140}, true}, {{1548, 123}, true},
                               {{1480, 110}, false}, {{1450, 156}, false}, {{1560, 160}, false}};
// Entries 0 to 2 go in the first round, 3 to 6 in the second.
constexpr std::size_t leave_during_the_song = 3;                                            // the others leave when the host has begged them to stop
// One person takes 1 + 14 + 15 = 30 frames before the next one's turn, but walks for 60, so two of
// them are on their way at once.
constexpr int turns_after = 1, leaves_after = 14, frames_to_next = 15, walk_out_time = 60;  // frames

const Talk its_fine = {"dust_its_fine", {{"darud", "* It's FINE! Everything's FINE! I'm cutting edge! I'm NEW! I'm TV!"}}};
const Talk jingle = {"dust_jingle", {{"darud", "* Cathode RAY^1, cathode RAY!&Warms your FACE^1,&and makes your DAY!"}}};
const Talk stop = {"dust_stop", {{"darud", "* Stop!^1 Stop^1, stop^1, please stop."}}};
const Talk mailman = {"dust_mailman", {{"darud", "* It's the MAILMAN! This is ALL that mailman's fault!"}}};
const Talk technology = {"dust_technology", {{"darud", "* He said he'd teach me TECHNOLOGY! He had a LEAFLET!"}}};
const Talk plug_in = {"dust_plug_in", {{"darud", "* \"Just plug yourself in\"^1, he said! \"You'll make it BIG!\""}}};
const Talk where_is_he = {"dust_where_is_he", {{"darud", "* Well^1, WHERE IS HE!?"}}};
const Talk my_hands = {"dust_my_hands", {{"darud", "* When I get my HANDS on that little cap of his..."}}};
const Talk where_to = {"dust_where_to", {{"darud", "* ...Hey.^1 Where are you all going?"}}};
const Talk help = {"dust_help", {{"darud", "* HELP! Somebody! Is there a SOMEBODY in the house!?"}}};
const Talk e_mail = {"dust_e_mail", {{"darud", "* ...Does anybody know what an e-mail is?"}}};

}  // namespace

struct obj_ch3_BTB02 : Object<obj_ch3_BTB02, obj_farewell> {
    obj_ch3_BTB02() {
        // These values are set in the constructor because obj_farewell::create() already needs
        // `pile_at` and `ends` to put the heap there.
        pile_at = {1280, 185};
        test_number = 1;
        ends = plot::kitchen_left;
    }

    void prepare() override {
        for (const Somebody& it : people) {
            staff.push_back(scr_dark_marker(it.at.x, it.at.y, it.is_guard ? spr_npc_vovazo : spr_shadowman_idle_a));
            // Guards begin mirrored. The flip in walk_out() turns everybody round from whichever
            // way they faced.
            if (it.is_guard) scr_flip(staff.back(), "x");
            staff.back()->frame_speed = 0;
            scr_depth(staff.back());
        }
    }

    // The c_ calls line up steps for later. Whatever has to read or change something at its own
    // turn is therefore wrapped in c_script or c_wait_until, while `view_x` is taken right now,
    // before any pan.
    void play() override {
        // Comes first because it sets `host` and `darud`, which the steps below refer to.
        put_host(1940, 240);
        const double view_x = camerax();
        c_sel(host);
        c_host(stance::bowing_fast);
        c_pannable(true);
        c_pan(view_x, -40, 12);
        c_come_closer();
        c_pan_wait(1440, -40, 70);
        c_msgside("bottom");
        host_sings();
        staff_walks_out();
        host_blames_mailman();
        all_go();
        party_walks_on();
    }

private:
    std::vector<Ref<obj_marker>> staff;
    // Kept between the two rounds, so that the second one goes on with entry 3 instead of starting
    // over.
    std::size_t next = 0;

    // Sends off everybody from `next` up to, but not including, `up_to`. It runs beside the host's
    // lines, since obj_farewell::step() advances it through `leaving`. It ends 15 frames after the
    // last person has set off, when that person still has about 45 frames to walk.
    Sequence walk_out(std::size_t up_to) {
        for (; next < up_to; next++) {
            const Ref<obj_marker> who = staff[next];
            const bool is_guard = people[next].is_guard;
            co_await frames(turns_after);
            scr_flip(who, "x");
            co_await frames(leaves_after);
            who->sprite = is_guard ? spr_npc_vovazo_sneak : spr_shadowman_run2;
            who->frame_speed = 0.2;
            // The goal is 200 pixels left of the view as it is at this moment, so they end up
            // outside the picture wherever the view has been panned.
            scr_lerpvar(who, &Instance::x, who->x, camerax() - 200, walk_out_time);
            co_await frames(frames_to_next);
        }
    }
    void c_walk_out(std::size_t up_to) {
        // Putting a new sequence into `leaving` replaces the one before. The first round has to be
        // over by then, or the rest of it would be lost.
        c_script([this, up_to] { leaving = walk_out(up_to); });
    }
    void c_until_staff_stops() {
        c_wait_until([this] { return leaving.over(); });
    }

    void host_sings() {
        c_sel(host);
        c_host(stance::bowing_fast);
        c_say(its_fine);
        c_host(stance::frozen, spr_darud_dance_cane);
        c_imagespeed(0.5);
        c_say(jingle);
    }
    void staff_walks_out() {
        c_walk_out(leave_during_the_song);
        // His dance gets faster from 0.5 to 1 while the first three walk out behind his back.
        c_var_lerp_to_instance(darud, &Instance::frame_speed, 1, 60);
        c_until_staff_stops();
        c_host(stance::quivering, spr_darud_grasp);
        // The animation is stopped and one picture is picked by hand, so he holds the pose while
        // he shakes.
        c_imagespeed(0);
        c_imageindex(1);
        c_shakeobj();
        c_say(stop);
    }
    void host_blames_mailman() {
        c_host(stance::grasping);
        c_say(mailman);
        c_host(stance::grasping_wildly);
        c_say(technology);
        c_host(stance::shivering, spr_darud_point_left);
        c_shakeobj();
        c_say(plug_in);
        // Switched on for a single line and off again right after it, so the next poses are not
        // affected.
        c_var_instance(darud, &obj_actor_darud::reversal, true);
        c_shakeobj();
        c_say(where_is_he);
        c_var_instance(darud, &obj_actor_darud::reversal, false);
    }
    void all_go() {
        // Four people at 30 frames each take about 120 frames. Nothing waits for them here, so
        // they go while he is still talking.
        c_walk_out(std::size(people));
        c_host(stance::grasping);
        c_say(my_hands);
        c_host(stance::quivering, spr_darud_grasp);
        c_imagespeed(0);
        c_say(where_to);
        // Only the picture changes between the two lines; the sprite and its stopped animation
        // stay as they are.
        c_imageindex(1);
        c_shakeobj();
        c_say(help);
        c_until_staff_stops();
        // The last one still walks for about 45 frames when the sequence is over. 60 frames let
        // him get out of view before the host slumps.
        c_wait(60);
        c_host(stance::slumped, spr_darud_sad);
        c_say(e_mail);
        c_wait(30);
    }
    void party_walks_on() {
        // The markers are removed once they have walked off, and the heap's wall goes before the
        // party is sent past it.
        c_script([this] {
            for (const Ref<obj_marker>& it : staff) it->destroy();
            pile->open_way();
        });
        c_pan_wait(1157, -40, 60);
        c_wait(15);
        c_pan(1219, 33, 40);
        c_walk_on();
        // The last of the party starts after 18 frames and walks for 30, which makes 48. Only then
        // is the view given back.
        c_wait(50);
        c_pannable(false);
        c_party_back("d");
    }
};
