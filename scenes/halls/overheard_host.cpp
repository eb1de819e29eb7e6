// Behind the office the host stands with his antennas up, and gets bad news twice.
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "cutscene/host/darud.hpp"
#include "cutscene/story_scene.hpp"
#include "flags/far_halls.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/host.hpp"
#include "sounds/moves.hpp"
#include "sounds/walking.hpp"

namespace {

// Plays one scene: the host talks on the line while the party stands and listens, loses his temper
// and rushes off, and the party walks on. The start depends on due() and ready(), play() puts the
// scene together from parts in a fixed order, and over() sets the flag that keeps it from coming
// again. The parts share the host's number in the cast and a Ref to his actor, so play() fills in
// both before it calls them.
constexpr double overhears_from = 520;
constexpr double stands_x = 946, stands_y = 290, rushes_by = 740;

const Talk in_her_sleep = {"overheard_in_her_sleep",
                           {{"darud", "* She ROLLED OVER!? In her SLEEP!?"},
                            {"darud", "* Did you try the CLASSICAL music channel!? Like I SAID!?"},
                            {"darud", "* Listen.^1 If she's awake for this^1, she'll be in grave danger."}}};
const Talk who_quit = {"overheard_who_quit", {{"darud", "* ...What do you mean^1, he QUIT?^1 WHO quit!?^1 DAVI!?"}}};
const Talk good_for_nothing = {"overheard_good_for_nothing",
                               {{"darud", "* I ALWAYS knew that plug was good for nothing! He NEVER laughed at the toaster bit!"}}};
const Talk hurry = {"overheard_hurry",
                    {{"daroz", '0', "* No clue what a toaster bit is."}, {"daroz", 'O', "* But your mom's rolling over.^1 We gotta hurry."}}};

}  // namespace

struct obj_room_teevie_stealth_c : Object<obj_room_teevie_stealth_c, obj_story_scene> {
protected:
    bool due() const override { return global::flag[flag_host_on_the_phone] == 0; }
    // Waits for interact to be 0, even if Rova is already past the place.
    bool ready() override { return global::interact == 0 && the<obj_mainchara>()->x >= overhears_from; }

    void play() override {
        host = add_host(cast, stands_x, stands_y);
        // Needs the line above: the actor is looked up only after add_host() has put him on the
        // stage.
        darud = the<obj_actor_darud>();
        darud->sprite = spr_darud_communication;
        c_msgside("bottom");
        c_wait(15);
        party_stops();
        host_is_on_the_line();
        host_hears_who_quit();
        host_rushes_off();
        party_follows();
    }
    void over() override {
        global::flag[flag_host_on_the_phone] = 1;
        global::facing = facing::down;
    }

private:
    int host = 0;
    Ref<obj_actor_darud> darud;

    void party_stops() {
        const double view_x = camerax(), view_y = cameray();
        double stops = 604;
        for (const int who : {cast.rova, cast.daroz, cast.duzazi}) {
            // Somebody who is absent leaves no gap, because stops changes only for those who walk.
            // All three stop at 604, 548 and 492; without Daroz, Duzazi stops at 548.
            if (who < 0) continue;
            c_sel(who);
            c_walkdirect_speed(stops, 0, 12);
            stops -= 56;
        }
        c_pannable(true);
        c_pan_wait(view_x + 440, view_y, 60);  // nobody is cut by its edge
        c_wait(15);
    }

    void host_is_on_the_line() {
        c_sel(host);
        c_imageindex(1);
        c_shakeobj();
        // The scene goes on while he talks, so that his pose can change between the messages. The
        // end of the talk is waited for below, with c_wait_talk().
        c_say_on(in_her_sleep);
        c_wait_box(in_her_sleep.message(2));
        c_var_instance(darud, &obj_actor_darud::communication, 1);
        c_imageindex(0);
        c_wait_box(in_her_sleep.message(3));
        c_host(stance::shivering, spr_darud_listening);
        c_wait_talk();
    }

    void host_hears_who_quit() {
        c_wait(30);
        c_host(stance::quivering, spr_darud_grasp);
        c_imageindex(1);
        c_shakeobj();
        c_wait(15);
        c_say(who_quit);
        c_wait(15);
        c_host(stance::at_rest);
        c_emote("!", 30, 30, -255);
        c_soundplay(snd_alert);
        c_var_instance(darud, &obj_actor_darud::communication, 0);
        c_wait(60);
        c_host(stance::shivering);
        c_wait(30);
        c_host(stance::grasping);
        c_wait(15);
    }

    void host_rushes_off() {
        c_var_instance(darud, &obj_actor_darud::reversal, true);
        // From 946 to the left, fast at first and slower towards the end.
        c_var_lerp_add_instance(darud, &Instance::x, rushes_by, 30, ease::cubic, ease::out);
        c_soundplay(snd_slide_start);
        c_say(good_for_nothing);
        c_wait(60);
    }

    void party_follows() {
        c_sel(cast.rova);
        c_walkdirect_speed(828, 295, 4);
        c_wait(20);
        c_sel(cast.daroz);
        c_facing("darozunhappy");
        c_walkdirect_speed(756, 280, 4);
        c_wait(20);
        c_sel(cast.duzazi);
        c_facing("duzaziunhappy");
        // Only this last walk is waited for. The two others start before it, 20 frames apart.
        c_walkdirect_speed_wait(692, 285, 4);
        c_wait(30);
        c_msgside("top");
        c_say(hurry);
        c_wait(15);
        c_panobj(cast.rova_actor, 20);
        // Longer than the 20 of the pan, so the view has arrived before c_pannable(false).
        c_wait(36);
        c_pannable(false);
        c_party_back("d");
    }
};
