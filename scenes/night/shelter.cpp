// The chapter's last scene: the shelter's iron doors shut, and Daroz pounds on them without an answer.
#include "core/border.hpp"
#include "core/globals.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "core/trophies.hpp"
#include "cutscene/story_scene.hpp"
#include "flags/party.hpp"
#include "overworld/walking/player.hpp"
#include "party/keyitems.hpp"
#include "pictures/heroes.hpp"
#include "pictures/night.hpp"
#include "pictures/tv_world.hpp"
#include "rooms/menus.hpp"
#include "save/completion.hpp"
#include "scenes/cover.hpp"
#include "scenes/night/night.hpp"
#include "scenes/night/shelter_hill.hpp"
#include "sounds/couch.hpp"
#include "sounds/night.hpp"

namespace {

// Plays the chapter's end at the shelter as one long list of cutscene commands. prepare() sets up
// the night, the open shelter and the smoke. play() then queues its parts in order, and they share
// the selected actor, so a part may continue with the one that the last part selected. Things that
// exist only while the scene runs, such as the sounds, are reached through queued scripts. At the
// end the chapter is reported and saved, and leave() follows once that has worked or the player
// gives it up.
constexpr double smoke_left = 125, smoke_right = 200, smoke_y = 1120, smoke_depth = layer::bubbles;
constexpr double door_x = 145, door_y = 1128;  // where Daroz stands before the doors
constexpr int usual_pace = 4;                  // frames of each of the five pictures of a blow
// The last picture begins after 4 * 4 = 16 frames and stays for 3 more, so a blow takes 19.
constexpr int blow_takes = 4 * usual_pace + 3;

const Talk open_up = {
    "shelter_open_up",
    {"* Open up!!", "* Officer Vazore!^1 Say something!", "* This is one of your jokes^1, right?", "* Any second now^1, you walk out and laugh.", "* .^4.^4."}};
const Talk a_lock = {"shelter_a_lock",
                     {{"daroz", 'F', "* ...What's this?"},
                      {"daroz", 'D', "* Some kind of...^1 electronic lock?"},
                      {"daroz", 'd', "* What is going ON here?"},
                      {"daroz", 'b', "* Why drag her in THERE?"},
                      {"daroz", 'V', "* And what did it want with Rovire?"}}};
const Talk cops = {"shelter_cops", {{"daroz", 'c', "* Who do you call^1, when it took the cops?"}}};
const Talk steel = {"shelter_steel", {{"daroz", 'V', "* No good.^1 Solid steel."}}};
const Talk somebody = {"shelter_somebody", {{"daroz", 'D', "* If somebody could tell us how that lock works..."}, {"daroz", 'V', "* ...No."}}};
const Talk nobody = {"shelter_nobody",
                     {{"daroz", 'V', "* We can't tell anybody."},
                      {"daroz", 'D', "* You saw the smoke.^1&There's a dark world in there."},
                      {"daroz", 'c', "* If they send more people in..."}}};
const Talk rovire = {"shelter_rovire", {{"daroz", 'e', "* Rovire!^1 She's still back there!^1 Asleep^1, in the snow!"}}};
const Talk give_up = {"shelter_give_up", {{"daroz", 'b', "* I hate this."}, {"daroz", 'c', "* I hate just leaving."}}};
const Talk seal_it = {"shelter_seal_it", {{"daroz", 'V', "* Let's just go seal that fountain."}}};
const Talk panel = {"shelter_panel",
                    {"* (The shelter had a strange panel^1, like a digital security lock.)", "* (There were three entry fields^1, with a symbol beside each.)",
                     "* (A pine tree.^2&An officer's badge.^2&The MOSS GROVE.)", "* (.^3.^3.)"}};
const Talk not_kept = {"shelter_not_kept", {"* (The chapter's end couldn't be kept.)", "~1", "* (The next chapter begins with it.)"}, {"Try again", "Go on"}};
constexpr int trophy_for_missing_the_egg = 3;

// Shows picture 0 at once and the other four at multiples of the pace: at 4, 8, 12 and 16 for a
// pace of 4. Daroz must already have the pounding sprite. A second blow before the last picture
// would mix its frames with those of the first.
void blow(Ref<> she, int pace) {
    snd_play(snd_iron_blow);
    she->frame = 0;
    for (int picture = 1; picture <= 4; picture++) scr_delay_var(she, &Instance::frame, picture, pace * picture);
}

}  // namespace

struct obj_ch3_PTB04_shelter : Object<obj_ch3_PTB04_shelter, obj_story_scene> {
    obj_ch3_PTB04_shelter() { begins = plot::homewards, ends = plot::chapter_over; }

    void prepare() override {
        blackall = cover(colour::black, layer::before_the_scene);
        fall_of_night(150, 1182);
        hill = the<obj_town_shelter_event>();
        hill->sprite = spr_shelter_open;
        smoke = make<obj_rising_smoke>(smoke_left, smoke_y);
        smoke->right = smoke_right;
        smoke->depth = smoke_depth;
        the<obj_border_controller>()->show_border(1);
    }

    void begin() override { setxy(player(), 0, 0); }

    void play() override {
        daroz_runs();
        doors_shut();
        daroz_pounds_on_doors();
        daroz_gives_up();
        daroz_walks_away();
        rova_reads();
        shelter_looks_out();
        // Queued, so that the trophy, the report and the save wait until the scene has been
        // played.
        c_then([this] {
            if (global::flag[flag_egg_given] == 0 && !scr_keyitemcheck(key::egg)) report_trophy(trophy_for_missing_the_egg);
            report_chapter_end();
            keep_the_chapter();
        });
    }

private:
    Ref<obj_marker> blackall;
    Ref<obj_town_shelter_event> hill;
    Ref<obj_rising_smoke> smoke;
    Sound deep_loop, crickets;

    // Daroz takes a short cut over the hill.
    void daroz_runs() {
        c_sel(cast.rova);
        c_visible(false);
        c_sel(cast.daroz);
        c_setxy(door_x, -60);
        c_pose(spr_daroz_walk_down_lw_unhappy, 0, 0.25);
        c_var_lerp_instance(blackall, &Instance::alpha, 1, 0, 60);
        c_wait(100);
        c_script([this] {
            deep_loop = mus_loop(snd_init("deep_noise.ogg"));
            mus_rise(deep_loop, 60);
        });
        // No wait stands between these commands, so their delays count from the same moment. Each
        // leg starts as the one before it ends: 201 + 30 = 231, 231 + 20 = 251. Whoever changes
        // one duration has to move the later delays and sprite changes too.
        c_walkdirect(door_x, 970, 200);
        c_delaywalkdirect(201, 30, 1053, 30);
        c_delaycmd(201, [] { c_sprite(spr_daroz_walk_left_lw_unhappy); });
        c_delaywalkdirect(231, 30, 1105, 20);
        c_delaycmd(231, [] { c_sprite(spr_daroz_walk_down_lw_unhappy); });
        c_delaywalkdirect(251, 64, 1132, 10);
        c_delaycmd(251, [] { c_pose(spr_daroz_walk_right_lw_unhappy, 1); });
        c_delaycmd(262, [] { c_imageindex(0); });
        rova_follows();
        c_wait(30);
        c_pannable(true);
        c_pan(0, 1000, 190);
        // With the 30 frames above, this makes 254. Daroz's last leg runs from 251 to 261, so the
        // doors shut just before the arrival.
        c_wait(224);  // until Daroz is nearly there
    }

    void rova_follows() const {
        c_sel(cast.rova);
        // Rova appears on Daroz's path 25 frames after Daroz has turned off it. The legs again
        // follow one another without a gap and end at 306, one frame before Rova turns to the
        // doors.
        c_delaycmd(226, [] {
            c_setxy(door_x, 950);
            c_visible(true);
        });
        c_delaywalkdirect(227, 30, 1053, 34);
        c_delaywalkdirect(261, 30, 1105, 20);
        c_delaywalkdirect(281, 67, 1135, 10);
        c_delaywalkdirect(291, 120, 1155, 15);
        c_delayfacing(307, "u");
    }

    void doors_shut() {
        // The puffs in the air drift on until they are too old, and then the smoke removes itself.
        c_script([this] { smoke->goes_on = false; });
        c_mus_free_all();
        c_soundplay(snd_iron_doors);
        c_var_instance(hill, &Instance::sprite, spr_shelter_shut);
        c_shake();
        c_wait(30);
        // rova_follows() has left Rova selected, so Daroz must be chosen again before the pose.
        c_sel(cast.daroz);
        c_pose(spr_daroz_walk_right_lw_unhappy, 0, 0.4);
        c_walkdirect_wait(door_x, door_y, 12);
        c_pose(spr_daroz_pound_lw, 3);
        c_wait(16);
    }

    void daroz_pounds_on_doors() {
        const Ref<> she = cast.daroz_actor;
        // The blows repeat while the text is open, however long the player reads. An interval of
        // 19 frames lets each blow show its last picture before the next begins.
        const Repeated fists = c_script_repeat(this, blow_takes, [she] { blow(she, usual_pace); });
        c_msgside("top");
        c_say(open_up);
        c_script_stop(fists);
        // The last blow may have started just before the stop. 19 + 15 = 34 frames let it finish
        // and leave a short rest.
        c_wait(blow_takes + 15);
        // Two slower blows, with 8 and 12 frames for each picture. They take 4 * 8 + 3 = 35 and 4
        // * 12 + 3 = 51 frames.
        for (const int tired : {8, 12}) {
            c_script([=] { blow(she, tired); });
            c_wait(4 * tired + 3);
        }
        c_shake();
        c_script([this] { hill->drop_lid(); });
        c_wait(30);
    }

    // Leaves Daroz selected, at the doors and in the pounding sprite. What follows has to set a
    // new pose if it needs one.
    void strike_once() {
        c_sel(cast.daroz);
        c_walkdirect_wait(door_x, door_y, 6);
        c_pose(spr_daroz_pound_lw, 3);
        c_wait(12);
        c_script([she = Ref<>(cast.daroz_actor)] { blow(she, usual_pace); });
        c_shake();
        c_wait(blow_takes + 15);
    }

    void daroz_gives_up() {
        c_sel(cast.daroz);
        c_pose(spr_daroz_walk_right_lw_unhappy, 0, 0.2);
        c_walkdirect_wait(129, door_y, 8);
        c_pose(spr_daroz_walk_right_lw_unhappy);
        c_wait(30);
        c_imagespeed(0.2);
        c_walkdirect_wait(156, door_y + 2, 18);
        c_pose(spr_daroz_walk_right_lw_unhappy);
        c_script([this] {
            crickets = mus_loop(snd_init("night_ambience.ogg"));
            mus_rise(crickets, 60, 0.5);
        });
        c_wait(15);
        c_msgside("top");
        // Doesn't wait for the text to end, so the two waits below can change Daroz's pose between
        // messages of the same talk.
        c_say_on(a_lock);
        c_wait_box(a_lock.message(3));
        c_pose(spr_daroz_ponder_lw, 1);
        c_wait_box(a_lock.message(4));
        c_pose(spr_daroz_walk_up_lw);
        c_wait_talk();
        strike_once();
        c_say(cops);
        c_wait(30);
        strike_once();
        c_say(steel);
        c_pose(spr_daroz_lean_lw);
        c_wait(15);
        c_pose(spr_daroz_ponder_lw);
        c_say(somebody);
        c_wait(30);
        c_pose(spr_daroz_lean_lw);
        c_wait(30);
        c_pose(spr_daroz_walk_down_lw_unhappy);
        c_wait(25);
        c_say(nobody);
        c_emote("!", 30);
        c_wait(30);
        strike_once();
        c_say(rovire);
        c_wait(15);
        strike_once();
        c_pose(spr_daroz_lean_lw);
        c_say(give_up);
        c_wait(30);
    }

    // Daroz walks off to the fountain. Rova stays behind.
    void daroz_walks_away() {
        // Daroz is still selected from the part before.
        c_pose(spr_daroz_walk_left_lw_unhappy, 0, 0.1);
        c_walkdirect_wait(76, 1125, 80);
        c_pose(spr_daroz_walk_left_lw_unhappy);
        c_wait(90);
        c_imagespeed(0.2);
        c_walkdirect_wait(25, 1125, 60);
        c_pose(spr_daroz_walk_left_lw_unhappy);
        c_sel(cast.rova);
        c_facing("u");
        c_say(seal_it);
        c_sel(cast.daroz);
        c_pose(spr_daroz_walk_up_lw, 0, 0.2);
        c_walkdirect(25, 1084, 30);
        c_delaywalkdirect(31, 143, 1010, 90);
        c_delaycmd(31, [] { c_sprite(spr_daroz_walk_right_lw_unhappy); });
        c_delaywalkdirect(122, 143, 940, 60);
        c_delaycmd(122, [] { c_sprite(spr_daroz_walk_up_lw); });
        // The last leg ends at 122 + 60 = 182, so Daroz has been at the end of the path for 18
        // frames when Rova moves.
        c_wait(200);
    }

    void rova_reads() {
        c_sel(cast.rova);
        c_walkdirect_wait(177, 1147, 60);
        c_facing("u");
        c_wait(30);
        c_msgside("top");
        c_say(panel);
    }

    void shelter_looks_out() {
        // Reads crickets inside a script, because the sound is loaded during the scene and isn't
        // there yet when the commands are queued.
        c_script([this] { mus_volume(crickets, 0, 30); });
        c_pose(spr_rovau);
        for (const int picture : {0, 1, 0, 1}) {
            c_imageindex(picture);
            // Rova steps back while the sprite still faces the shelter: four steps of 4 frames at
            // 0.4 pixels, 6.4 pixels in all.
            c_walk_wait("d", 0.4, 4);
        }
        c_imageindex(0);
        c_wait(60);
        c_soundplay_x(snd_slit, 1, 0.2);
        c_soundplay_x(snd_slit, 1, 0.3);
        c_var_instance(hill, &Instance::sprite, spr_shelter_looks);
        // Stops the sprite's own animation, so that the loop below sets the pace: four pictures
        // for 8 frames each.
        c_var_instance(hill, &Instance::frame_speed, 0);
        for (const int picture : {0, 1, 2, 3}) {
            c_var_instance(hill, &Instance::frame, picture);
            c_wait(8);
        }
        c_script([this] { hill->show_eyes(); });
        c_mus_initloop("wind_highplace.ogg");
        // Sets the volume to 0 at once, so the wind can rise from silence within 30 frames.
        c_mus_volume(0, 0);
        c_mus_volume(1, 30);
        c_wait(253);
        c_script([] { the<obj_border_controller>()->hide_border(); });
        c_wait(2);
        // Sets the black in one step, without a fade.
        c_var_instance(blackall, &Instance::alpha, 1);
        c_mus_free_all();
    }

    // Saves the state with which the next chapter begins.
    void keep_the_chapter() {
        // The result is the error's text, and empty means that the save has worked. Otherwise the
        // text is passed to the question, where it belongs in place of ~1. The two answers match
        // the two scripts in order: the first tries again and may ask anew, the second leaves
        // without the save.
        const std::string wrong = scr_complete_save_file();
        if (wrong.empty()) return leave();
        c_ask(not_kept, {[this] { keep_the_chapter(); }, [this] { leave(); }}, {wrong});
    }

    void leave() {
        c_wait(60);
        c_leave_for(room_ed, snd_free_all);
    }
};
