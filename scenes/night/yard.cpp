// Rova and Daroz come home late. The house seems to burn, and down at the road the knight carries Officer Vazore away.
#include "core/border.hpp"
#include "core/globals.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "cutscene/story_scene.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/members.hpp"
#include "pictures/night.hpp"
#include "rooms/town.hpp"
#include "scenes/cover.hpp"
#include "scenes/night/night.hpp"
#include "sounds/couch.hpp"

namespace {

constexpr double door_left = 153, door_right = 182, door_y = 150;
constexpr double doorway_top = 142, doorway_foot = 189, behind_the_smoke = layer::flying - 100000;
// A lower depth is drawn nearer, so one less than the cover's own lies in front of the black.
constexpr double before_the_cover = layer::before_the_scene - 1;

const Talk the_van = {"yard_the_van", {{"daroz", 'V', "* ...That's your mom's van."}, {"daroz", 'e', "* Rova.^1 Is this the Light World?"}}};
const Talk down_there = {"yard_down_there", {{"daroz", 'e', "* There!^1 By the road!"}, {"daroz", 'd', "* It's still got her!"}}};

}  // namespace

struct obj_ch3_PTB04_rovayard : Object<obj_ch3_PTB04_rovayard, obj_story_scene> {
    bool due() const override { return global::plot < plot::chapter_over; }

    // Sets up what party_wakes_up undoes later: the cover stays black and the border hidden until
    // its second fade.
    void prepare() override {
        blackall = cover(colour::black, layer::before_the_scene);
        fall_of_night(164, 216);
        make<obj_rising_smoke>(door_left, door_y)->right = door_right;
        black_doorway();
        scr_setparty(true);
        the<obj_border_controller>()->hide_border();
    }

    // The c_ calls only queue steps, so play returns at once and the waits pass later. That is why
    // the lambdas read deep_loop through `this` when their turn comes: a copy taken here would
    // still be the empty Sound, because the hum starts in a queued step.
    void play() override {
        party_wakes_up();
        daroz_sees_knight();
        daroz_runs();
        c_leave_for(room_town_church, [this] {
            hide_followers();
            snd_stop(deep_loop);
        });
    }

private:
    Ref<obj_marker> blackall;
    Sound deep_loop;  // the house hums

    // The doorway that the smoke comes from is black.
    static void black_doorway() {
        const Ref<obj_marker> doorway = scr_marker(door_left, doorway_top, spr_whitepx);
        scr_sizeexact(doorway, door_right - door_left, doorway_foot - doorway_top);
        doorway->colour = colour::black;
        doorway->depth = behind_the_smoke;
    }

    // Shows first only Rova and Daroz on black, then their surroundings.
    void party_wakes_up() {
        std::vector<Ref<obj_marker>> on_black;
        // Each real actor is posed under the cover and gets a copy at the same place in front of
        // it. When copies and cover fade out together, the figures seem to stay while the room
        // appears around them.
        for (const auto& [slot, x, y, picture] : {std::tuple{cast.rova, 143.0, 182.0, spr_rova_sits_lw}, {cast.daroz, 164.0, 173.0, spr_daroz_sits_lw}}) {
            c_sel(slot);
            c_setxy(x, y);
            c_pose(picture);
            const Ref<obj_marker> copy = scr_marker(x, y, picture);
            // Taking off y / 1000 sorts the copies among themselves: Rova at 182 gets the lower
            // depth and is drawn over Daroz at 173.
            copy->depth = before_the_cover - y / 1000;
            copy->frame_speed = 0;
            copy->alpha = 0;
            on_black.push_back(copy);
        }
        const auto fade = [&](double from, double to) {
            for (const Ref<obj_marker>& it : on_black) c_var_lerp_instance(it, &Instance::alpha, from, to, 60);
        };
        fade(0, 1);
        c_wait(90);
        fade(1, 0);
        c_var_lerp_instance(blackall, &Instance::alpha, 1, 0, 60);
        // Queued behind the fades so that border and hum come in with the picture; the hum rises
        // over the same 60 frames.
        c_script([this] {
            the<obj_border_controller>()->show_border();
            deep_loop = mus_loop(snd_init("deep_noise.ogg"));
            mus_rise(deep_loop, 60);
        });
        c_wait(90);
        c_msgside("top");  // the van stands below
        c_say(the_van);
        c_wait(30);
    }

    void daroz_sees_knight() {
        // There is no c_sel here: the loop in party_wakes_up ends with Daroz, so the emote and the
        // turn are his. Swapping the order there would give them to Rova.
        c_emote("!", 30);
        c_imageindex(1);
        c_wait(30);
        c_soundplay(snd_wake);
        c_autowalk(true);
        c_facing("darozunhappy");
        c_facing("d");
        c_shakeobj();
        c_wait(30);
        c_sel(cast.rova);
        c_autowalk(true);
        c_facing("d");
        c_say(down_there);
    }

    // The view stays at the door. Rova isn't seen again until the shelter (shelter.cpp).
    void daroz_runs() {
        c_mus_initloop("creepychase.ogg");
        c_mus_pitch(1.15);
        c_sel(cast.daroz);
        c_walk_wait("d", 4, 4);
        c_walk_wait("l", 4, 4);
        c_soundplay(snd_rush);
        c_imagespeed(0.25);
        c_walkdirect(165, 430, 40);
        // The run takes 40 frames and the black starts to fall after 30, so Daroz is still moving
        // as the view goes dark. The last wait covers the fade of 30 frames and leaves 15 of
        // black.
        c_wait(30);
        c_script([this] { mus_volume(deep_loop, 0, 30); });
        c_var_lerp_instance(blackall, &Instance::alpha, 0, 1, 30);
        c_wait(45);
    }
};
