// Dezoda is without Rerozi for the first time. Rova can comfort her.
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "cutscene/verbs.hpp"
#include "flags/studio.hpp"
#include "overworld/answers/readables.hpp"
#include "pictures/people.hpp"
#include "pictures/stage.hpp"
#include "pictures/zezeruv.hpp"
#include "scenes/green_room/green_room.hpp"
#include "sounds/moves.hpp"
#include "sounds/weather.hpp"

namespace {

const Talk never_better = {"green_dezoda",
                           {"* Oh^1, hello.^1 I'm single now.^1 I've never felt better^1, as you can hear.", "* Ask me something.^1 Anything at all."},
                           {"#Rerozi", "#Nothing"}};
const Talk who = {"green_dezoda_who", {"* Who?^1 Oh^1, HIM.^1 I haven't thought of him since..."}};
const Talk it_got_dark = {"green_dezoda_it_got_dark", {"* ...since it got DARK!!^1 My sunshine has SET!!"}};
const Talk looks_like_him = {"green_dezoda_looks_like_him",
                             {"* Everything looks like him.^1 By day.^1 Even by NIGHT.", "* Lamps.^1 Coins.^1 Last week^1, a wheel of cheese..."}};
const Talk a_cheese = {"green_dezoda_a_cheese", {"* I thought it was his FACE!!^1 I KISSED it!!"}};
const Talk only_rain = {"green_dezoda_only_rain", {"* Without him^1, my only forecast is rain."}, {"You're#strong and#independent", "Your#forecast is#love"}};

// Pairs a reply with the value that clear_up() stores in flag_dezoda_comforted. Each reply needs
// three messages, because clear_up() waits for the boxes of messages 2 and 3, counted from 1.
struct Comfort {
    const Talk answer;
    int how;
};
const Comfort strong{{"green_dezoda_strong",
                      {"* ...I am.^1 I AM!^1 I've been through every storm!^1 I WAS every storm!",
                       "* Let's see how far he gets with nobody to powder his nose!", "* Thank you^1, Rova.^1 You're a real cucumber.^1 If not a cool one."}},
                     1};
const Comfort love{{"green_dezoda_love",
                    {"* ...Of course!^1 Everybody falls for the weather girl!", "* And a cool cloud is never alone in the sky for long.",
                     "* Thank you^1, Rova.^1 You're a real cucumber.^1 If not a cool one."}},
                   2};

// Changes the selected actor, so c_sel() has to come first. With the default speed of 0 the
// picture holds still on the given frame.
void pose(Sprite picture, double frame = 0, double speed = 0) {
    c_sprite(picture);
    c_imageindex(frame);
    c_imagespeed(speed);
}

void cry() {
    c_soundplay(snd_splash);
    c_soundplay_x(snd_raindrop, 1, 0.7);
    pose(spr_dezoda_cries, 0, 0.2);
    c_shakeobj();
}

}  // namespace

void obj_room_green_room::comfort_dezoda() {
    begin(0, 0);
    c_msgside("top");
    c_ask(never_better, {[this] { ask_about_rerozi(); }});
}

// Swaps the two NPCs for actors, since the cutscene verbs work on cast slots. Both dezoda and
// gambler have to exist here, and put_guests() makes the gambler only while flag_dezoda_comforted
// is 0.
void obj_room_green_room::ask_about_rerozi() {
    const auto takes_the_place_of = [this](const Ref<obj_npc_room_animated>& real, const char* name) {
        const int slot = add_actor(cast, real->x, real->y, name);
        const Ref<obj_actor> actor = scr_findactorinstance(name).as<obj_actor>();
        scr_set_facing_sprites_single(actor, real->sprite);
        actor->auto_walk = actor->auto_facing = false;
        actor->frame_speed = real->frame_speed;
        actor->depth = real->depth;  // else the couch would cover the actor for a frame
        // Hidden, not destroyed: clear_up() still reads Dezoda's sprite and frame speed and shows
        // her again at the end.
        real->visible = false;
        return slot;
    };
    const int weeping = takes_the_place_of(dezoda, "dezoda"), playing = takes_the_place_of(gambler, "zezeruv");

    for (const auto& [hero, x, y] : {std::tuple{cast.rova, 766, 274}, {cast.daroz, 700, 259}, {cast.duzazi, 644, 262}}) {  // down first, around the couch
        c_sel(hero);
        c_walkdirect(0, y, 8);
        // The first walk lasts 8 frames, the second starts at 9 and ends at 9 + 15 = 24, and the
        // turn comes at 25. None of these verbs wait, so the three walk together and the
        // c_wait(30) below covers them all.
        c_delaywalkdirect(9, x, y, 15);
        c_delayfacing(25, "r");
    }
    c_wait(30);
    c_sel(weeping);
    c_say(who);
    cry();
    c_sel(playing);
    pose(spr_zezeruv_prepare);
    c_say(it_got_dark);
    // Moves the actor selected above; it selects nobody itself.
    sneak_away();

    c_sel(weeping);
    for (const int sniff : {0, 1}) {
        c_soundplay_x(snd_wing, 1, 1.5);
        pose(spr_dezoda_sniffs, sniff);
        if (sniff) c_shakeobj();
        c_wait(15);
    }
    pose(spr_npc_dezoda_talk);
    c_wait(40);
    c_say(looks_like_him);
    cry();
    c_wait(15);
    c_say(a_cheese);
    c_wait(15);
    pose(spr_npc_dezoda_talk);
    // The answer is picked after this function has returned. So the slot is copied, and comfort
    // may be held by reference only because strong and love are constants that outlive the scene.
    // Their order below matches the choices in only_rain.
    const auto say = [this, weeping](const Comfort& comfort) { return [this, weeping, &comfort] { clear_up(weeping, comfort.answer, comfort.how); }; };
    c_ask(only_rain, {say(strong), say(love)});
}

// The gambler sneaks away from so much crying.
void obj_room_green_room::sneak_away() {
    for (const auto& [picture, frames] : {std::pair{1, 12}, {2, 6}, {3, 6}}) {
        c_imageindex(picture);
        c_wait(frames);
    }
    pose(spr_zezeruv_sneak);
    c_addxy(0, 10);
    c_soundplay(snd_land);
    c_wait(15);
    c_var_lerp(&Instance::frame, 0, 5, 20);
    c_var_lerp_add(&Instance::x, 20, 20);
    c_wait(35);
    c_soundplay(snd_jump);
    c_jump(1004, 133, 25, 15);
    c_wait(15);
    pose(spr_zezeruv_prepare, 4);
    c_wait(14);
    pose(spr_zezeruv_spin, 0, 0.5);
    c_wait(5);
    c_soundplay(snd_slide_start);
    // Ends 100 pixels beyond the right edge of the view. camerax() is read while the scene is
    // being queued, not when he starts to slide.
    c_var_lerp_to(&Instance::x, camerax() + camerawidth() + 100, 20, ease::quad, ease::out);
    c_wait(15);
    c_soundplay(snd_thud);  // out of view
    c_wait(30);
    // Queued as a script, since a direct call would delete the NPC before the cutscene had played.
    c_script([this] { safe_delete(gambler); });
}

// Runs once an answer is chosen. The flag is written at once, not queued, and either value, 1 or
// 2, keeps the gambler away in put_guests() from then on.
void obj_room_green_room::clear_up(int who, const Talk& answer, int how) {
    global::flag[flag_dezoda_comforted] = how;
    for (obj_readable_room1& it : each<obj_readable_room1>())
        if (it.extflag == "tv_right") it.read = 0;  // it has a new text
    c_sel(who);
    pose(spr_dezoda_clears_up);
    // Doesn't wait for the talk to end, so her picture can change when the second and third boxes
    // open.
    c_say_on(answer);
    c_wait_box(answer.message(2));
    c_imageindex(1);
    c_wait_box(answer.message(3));
    // Takes on the look of the hidden NPC, so that the change back to it at the end shows no jump.
    pose(dezoda->sprite, 0, dezoda->frame_speed);
    c_wait_talk();
    c_pannable(true);
    c_panobj(cast.rova_actor, 20);
    c_wait(30);
    c_pannable(false);
    c_script([this] { dezoda->visible = true; });
}
