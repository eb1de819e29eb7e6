// In front of the fountain, the host drops from the sky and wants the party back in their seats. Daroz strikes him, and he reminds Rova of the holidays.
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "cutscene/host/darud.hpp"
#include "cutscene/story_scene.hpp"
#include "flags/texts.hpp"
#include "gfx/shaders.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/effects.hpp"
#include "pictures/heroes.hpp"
#include "pictures/host.hpp"
#include "pictures/props.hpp"
#include "rooms/puzzle_closets.hpp"
#include "rooms/show.hpp"
#include "scenes/cover.hpp"
#include "scenes/restart_point.hpp"
#include "scenes/snow/battle_backdrop.hpp"
#include "sounds/moves.hpp"
#include "sounds/things.hpp"
#include "sounds/tv.hpp"
#include "text/writer.hpp"

namespace {

// The first two are positions of the player that start a scene: the full scene at 1120, the short
// one at 1240.
constexpr double sees_fountain_x = 1120, sees_host_x = 1240, host_x = 1616, host_y = 290;
constexpr double face_x = -12, face_y = -154;  // from the host's position

const Talk there = {"fountain_there", {{"duzazi", 'L', "* There!^1 Do you see it?"}}};
const Talk reach_it = {"fountain_reach_it", {{"duzazi", 'E', "* The Rora Dizuzovi!"}, {"duzazi", 'E', "* Only a few more steps^1, and it's over!"}}};
const Talk no = {"fountain_no", {{"darud", 0, "* No!^1 No!^1 NO!"}}};
const Talk where_to = {"fountain_where_to", {{"darud", 0, "* What are you DOING?^1 Where are you GOING?^1 You'll catch a COLD!"}}};
const Talk games = {"fountain_games", {{"darud", 0, "* There are GAMES to play!^1 SHOWS to watch!^1 I have one with a GOAT!"}}};
const Talk tears = {"fountain_tears", {{"darud", 0, "* You'll LAUGH!^1 You'll SCREAM!^1&You'll SMILE!^1 You'll CRY!"}}};
const Talk seats = {"fountain_seats", {{"darud", 0, "* Now just wander back to your SEATS^1, folks!^1 I kept them WARM!"}}};
const Talk no_more = {"fountain_no_more", {{"daroz", 'H', "* QUIT it!^1 No more GAMES!!"}}};
const Talk why = {"fountain_why", {{"daroz", 5, "* Why do you NEED us so bad?"}}};
const Talk calls_rova = {"fountain_rova", {{"darud", 0, "* ...Rova."}}};
const Talk you_know = {"fountain_you_know", {{"darud", 0, "* You know why."}, {"darud", 0, "* Don't you remember?"}}};
const Talk holidays = {"fountain_holidays", {{"darud", 0, "* The holidays^1. When everybody came over."}}};

// The host drops from the sky, and Daroz and Duzazi are shocked.
void c_host_falls(Ref<obj_actor_darud> darud, double to_y, int frames, const Cast& cast) {
    // The actor is made far above the view, and the fall itself starts at y -20. A usual bounce
    // curve first touches the ground after about 36% of its time, frame 7 of 20, so the shake and
    // the thud after 8 frames fit the first impact and not the end of the movement.
    c_soundplay(snd_popup);
    c_wait(8);
    c_var_lerp_instance(darud, &Instance::y, -20, to_y, frames, ease::bounce, ease::out);
    c_wait(8);
    c_shake();
    c_soundplay(snd_thud);
    for (const auto& [who, picture] : {std::pair{cast.daroz, spr_daroz_shock_r}, {cast.duzazi, spr_duzazi_shocked_right}}) {
        c_sel(who);
        // Without this the walking pictures could replace the shocked one. The last loop turns it
        // on again, once the host has come to rest.
        c_autowalk(false);
        c_sprite(picture);
    }
    c_sel(cast.rova);
    c_facing("r");
    c_wait(frames);
    for (const int who : {cast.daroz, cast.duzazi}) {
        c_sel(who);
        c_autowalk(true);
    }
}

}  // namespace

// The host's face shows static, then a figure in a light. Then the static spreads from the face, and the view turns white.
struct obj_btb04_facescreeneffect : Object<obj_btb04_facescreeneffect> {
    double snow = 0, somebody = 0;  // opacities
    double rad = 0, whiteness = 0;  // scale of the circle with static around the face; opacity of the white over the view
    int animindex = 0;
    FIELDS(snow, somebody, rad, whiteness)

    obj_btb04_facescreeneffect() { depth = layer::screen; }
    void draw() override {
        // Counts draws, not steps. The whole-number division below keeps each picture for two
        // draws: 6 and 7 both give frame 3.
        animindex++;
        const double frame = animindex / 2;
        draw::sprite(spr_ch3_BTB04_darudfacestatic, frame, x, y, {2, 2, 0, colour::white, snow});
        draw::sprite(spr_ch3_BTB04_darudlight, 0, x, y, {2, 2, 0, colour::white, somebody});
        // The test is needed because the face is part of the mask whatever the radius is. Without
        // it the static would cover the face from the moment this object exists.
        if (rad > 0) draw_spreading_static();
        const draw::Keep keep;
        draw::state().alpha = whiteness;
        fill_view();
    }

private:
    // The face and the circle are painted in the key colour first, and the tiled static then shows
    // only where that colour is. The order of the chromakey calls matters, and the last one must
    // stay, or later drawing would be masked as well.
    void draw_spreading_static() const {
        constexpr Colour key = rgb(76, 255, 0);
        chromakey_mask_begin(key, 5);
        draw::sprite(spr_ch3_BTB04_darudface, 0, x, y, {2, 2, 0, key});
        draw::sprite(spr_rovu_bigcircle, 0, x, y, {rad, rad, 0, key});
        chromakey_mask_end();
        chromakey_on();
        // Divided by 2.0, so half frames count here, unlike in draw().
        const double frame = animindex / 2.0;
        draw::sprite_tiled(spr_static_effect, frame, x, y, {2, 2});
        // A second copy, half a frame behind and at half opacity, softens the change of pictures.
        // At count 6 the two frames are 3 and 2.5, at 7 they are 3.5 and 3.
        draw::sprite_tiled(spr_static_effect, frame - 0.5, x, y, {2, 2, 0, colour::white, 0.5});
        chromakey_off();
    }
};

// The full scene with the host. The parts of play() must keep their order, because
// host_wants_party_back sets the actor and the slot that the later parts use.
struct obj_ch3_BTB04 : Object<obj_ch3_BTB04, obj_story_scene> {
    bool text_shake = false;
    FIELDS(text_shake)

    obj_ch3_BTB04() { begins = plot::alone_with_host, ends = plot::ceremony; }

    void create() override {
        destroy_all<obj_dw_snow_zone_battle_bg>();  // left over from a lost fight
        // This depends on the plot alone and comes before the base class is set up, so the doors
        // are also changed when the scene has already been played.
        if (global::plot >= plot::alone_with_host) lead_back_to_the_third_closet();
        Parent::create();
    }

    void prepare() override {
        // The script lowers this to 0.8 near its end, so each new start has to put it back to 1.
        global::flag[flag_host_pitch] = 1;
        // All its opacities are 0 at first, so it shows nothing until host_asks_rova raises them.
        // It stays at one place, 1604, 136, and does not follow the host.
        face = make<obj_btb04_facescreeneffect>(host_x + face_x, host_y + face_y);
        scr_lerpvar(cover(colour::black, layer::before_the_scene), &Instance::alpha, 1, 0, 60);
        snd_stop(snd_tv_static);
    }

    bool ready() override { return global::interact == 0 && player()->x >= sees_fountain_x; }

    // Set again on each step, because a text box that opens later has its own writer.
    void step() override {
        Parent::step();
        if (text_shake)
            for (obj_writer& it : each<obj_writer>()) it.shake = 1;
    }

    void play() override {
        c_keep_restart_point();
        party_sees_fountain();
        host_wants_party_back();
        daroz_has_had_enough();
        host_asks_rova();
        // The plot has to move on before the second restart point is kept. A restart from there
        // then finds plot::ceremony, which is the value that obj_ch3_BTB04_again waits for.
        c_then([this] {
            global::plot = ends;
            c_keep_restart_point();
            c_leave_for(room_rovirehouse_sepia, [this] { hold_player(*this); });
        });
    }

private:
    Ref<obj_btb04_facescreeneffect> face;
    Ref<obj_actor_darud> darud;
    // The host's slot in the cast, valid once add_host has returned it.
    int host = 0;

    static void lead_back_to_the_third_closet() {
        for (obj_doorparent& door : each<obj_doorparent>()) {
            // Only doors in the west, up to x 320, get the new target.
            if (door.x > 320) continue;
            door.doorRoom = room_dw_puzzlecloset_3;
            door.doorEntrance = std::string("D");
        }
    }

    void party_sees_fountain() {
        c_friends_worry(cast);
        c_msgside("bottom");
        c_say(there);
        c_pannable(true);
        c_panspeed(4, 0, 70);
        c_gather({1330, 232}, {1230, 196}, {1142, 176}, 20, "u");
        c_wait(60);
        c_msgside("bottom");
        c_say(reach_it);
    }

    void host_wants_party_back() {
        host = add_host(cast, host_x, -200);
        // Works because add_host makes the actor at once and not as a later step of the script.
        darud = the<obj_actor_darud>();
        c_host_falls(darud, host_y, 20, cast);
        // Set through the script so that the shaking starts with this text. It is switched off
        // again before Daroz speaks.
        c_var_instance(this, &obj_ch3_BTB04::text_shake, true);
        c_say(no);
        c_all_look("r");
        c_host(stance::grasping);
        c_say(where_to);
        c_host(stance::dancing_with_cane);
        c_say(games);
        c_sel(host);
        // The text runs on while he walks. The two walks bring him 6 * 12 + 6 * 18 = 180 pixels to
        // the left, from 1616 to 1436, which is close to where Daroz then strikes.
        c_say_on(tears);
        c_walk("l", 6, 12);
        c_wait_talk();
        c_say_on(seats);
        c_walk("l", 6, 18);
        c_wait_talk();
        c_var_instance(this, &obj_ch3_BTB04::text_shake, false);
    }

    void daroz_has_had_enough() {
        c_sel(cast.daroz);
        c_autowalk(false);
        c_walkdirect(1420, 200, 4);
        c_sprite(spr_daroz_attack);
        c_soundplay_x(snd_swing, 0.8, 1);
        c_animate(0, 3, 0.5);
        c_sel(cast.duzazi);
        c_autowalk(false);
        c_sprite(spr_duzazi_shocked_right);
        // Knocked aside a little. The same amount is taken back below, so change both together.
        c_addxy(15, 5);
        c_shakeobj();
        c_sel(host);
        c_host(stance::at_rest, spr_darud_hurt);
        // Brings him back from 1436 to his first position. This must be exact, since the static
        // was placed for a face at that point.
        c_jump(host_x, host_y, 24, 6);
        c_wait(7);
        c_shakeobj();
        c_shake();
        c_soundplay(snd_thud);
        c_wait(30);
        c_say(no_more);
        c_sel(cast.duzazi);
        c_autowalk(true);
        c_facing("r");
        c_addxy(-15, -5);
        c_sel(cast.daroz);
        c_autowalk(true);
        c_facing("r");
        c_say(why);
        c_wait(30);
    }

    void host_asks_rova() {
        c_host(stance::at_rest, spr_darud_pose_headlowered);
        c_wait(30);
        c_script([] { global::flag[flag_host_pitch] = 0.8; });
        c_say(calls_rova);
        c_pan_wait(1300, 0, 60);
        c_wait(30);
        c_say(you_know);
        c_wait(30);
        // A script step, so that the sounds change at this moment of the scene. The hiss starts
        // silent and swells over 30 frames.
        c_script([] {
            snd_free_all();
            const Sound hiss = snd_loop(snd_tv_static);
            snd_volume(hiss, 0);
            snd_volume(hiss, 0.06, 30);
        });
        c_var_lerp_instance(face, &obj_btb04_facescreeneffect::snow, 0, 1, 10);
        c_wait(30);
        c_say(holidays);
        c_var_lerp_instance(face, &obj_btb04_facescreeneffect::somebody, 0, 1, 15);
        c_wait(16);
        // Starts just above 0 because draw() leaves the spreading static out at 0. The circle
        // grows for 25 frames and the white takes 30, so the wait of 44 leaves 14 frames of full
        // white before the room changes.
        c_var_lerp_instance(face, &obj_btb04_facescreeneffect::rad, 0.01, 20, 25, ease::quad, ease::in);
        c_var_lerp_instance(face, &obj_btb04_facescreeneffect::whiteness, 0, 1, 30, ease::quad, ease::in);
        c_wait(44);
    }
};

// The short version without texts, after a lost fight against the host.
struct obj_ch3_BTB04_again : Object<obj_ch3_BTB04_again, obj_story_scene> {
    // Tests for one exact value of the plot instead of giving a range with begins and ends.
    bool due() const override { return global::plot == plot::ceremony; }
    bool ready() override { return global::interact == 0 && player()->x >= sees_host_x; }

    void play() override {
        add_host(cast, 1622, -200);
        const Ref<obj_actor_darud> darud = the<obj_actor_darud>();
        c_friends_worry(cast);
        c_pannable(true);
        c_pan(1092, 0, 15);
        c_gather({1330, 188}, {1230, 196}, {1142, 220}, 15, "r");
        c_host_falls(darud, 260, 15, cast);
        // The landscape is made only after the host has landed. Being persistent, it goes along
        // into the battle room, and obj_ch3_BTB04 destroys it when this place is entered again.
        c_script([] {
            const Ref<obj_dw_snow_zone_battle_bg> snow = make<obj_dw_snow_zone_battle_bg>(0, 0);
            snow->depth = layer::standing_at(100);
            snow->persistent = true;
        });
        c_host(stance::at_rest, spr_darud_pose_headlowered);
        c_wait(12);
        c_leave_for(room_dw_snow_zone_battle, [this] { hold_player(*this); });
    }
};
