/*
 * Runs the room behind the curtain: it places the people, plays short scenes with them and reminds
 * a player who stands still. create() must come first, since the scenes move and redraw the
 * markers whose references it stores. Scenes start from request flags or from vezurororcon, which
 * step() looks at in every frame. A flag is cleared in the moment it is taken, so each request
 * plays once, and a scene started this way ends by giving the player back through
 * free_player_after_press().
 */
#include "scenes/show/curtain_room.hpp"

#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/one_of.hpp"
#include "core/sounds.hpp"
#include "cutscene/verbs.hpp"
#include "flags/earlier_chapters.hpp"
#include "gfx/animations.hpp"
#include "gfx/shadows.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/scenery/musicer.hpp"
#include "overworld/scenery/shakes.hpp"
#include "overworld/scenery/solids.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/enemy_bullets.hpp"
#include "pictures/fainted.hpp"
#include "pictures/heroes.hpp"
#include "pictures/people.hpp"
#include "pictures/props.hpp"
#include "pictures/stage.hpp"
#include "pictures/vezuroror.hpp"
#include "pictures/zezeruv.hpp"
#include "scenes/cover.hpp"
#include "sounds/couch.hpp"
#include "sounds/doors.hpp"
#include "sounds/moves.hpp"
#include "sounds/stage.hpp"
#include "sounds/things.hpp"
#include "text/dialoguer.hpp"

namespace {

constexpr double ravorezodo_comes_at = 450;
constexpr int phrase = 20, faints_after = 26;  // frames

constexpr double off_air = 0.08;  // animation frames per frame

constexpr double hunter_x = 650, hunter_y = 246;

// After the long show, players may not notice that they can walk again.
constexpr int forgets_after = 150;  // frames
const Talk nobody_films = {"curtain_nobody_films", {{"daroz", '7', "* Psst.^1 Nobody's filming back here.^1 You can WALK."}}};

const Talk ready = {"curtain_photo_ready",
                    {"* (The press wants a picture of you.)", "* Closer together^1, please!^1 Closer!^1 And now^1, breathe in^1, and STAY there!"}};
const Talk eye_was_shut = {"curtain_photo_eye_was_shut", {"* Beautiful!^1 ...Oh.^1 I blinked."}};

const Talk weather = {"curtain_weather",
                      {"* Good evening!^1 I'm Rerozi^1, with the sunshine!", "* ...Dezoda.^1 With the rest.", "* And here's tonight's weather!^1 Indoors!"}};
// One of the words in tomorrow takes the place of ~1, which gives for example "* Tuesday!".
const Talk forecast = {"curtain_forecast", {"* ~1!"}};
const Text tomorrow[] = {{"Indoors", "curtain_weather_indoors"},
                         {"Curtains", "curtain_weather_curtains"},
                         {"Confetti", "curtain_weather_confetti"},
                         {"Tuesday", "curtain_weather_tuesday"}};

}  // namespace

// Makes the invisible pair behind a figure: a readable that carries the tag by which its text is
// chosen, and a wall at the same corner. Only the readable is returned.
Ref<obj_readable_room1> obj_dw_ch3_curtainroomnpc::place(const char* tag, double x, double y, int columns, int rows) {
    const Ref<obj_readable_room1> it = make<obj_readable_room1>(x, y);
    it->extflag = tag;
    it->xscale = columns;
    it->yscale = rows;
    const Ref<obj_solidblock> wall = make<obj_solidblock>(x, y);  // reaches down to the figure's feet, so that the player can't walk into it from below
    // The wall gets half the scale of the readable, so 3 columns become 1.5. Dividing by 2.0 keeps
    // the half.
    scr_size(wall, columns / 2.0, rows / 2.0);
    return it;
}

void obj_dw_ch3_curtainroomnpc::create() {
    start_into_silence("ch3_tvtime.ogg", 0.25, 0.8);  // quiet, because it comes through the curtain
    musician = scr_dark_marker_animated(470, 240, spr_shadowman_sax_a, 0);
    place("vezuroror_sax", 476, 296, 3, 3);
    hunter = scr_dark_marker_animated(hunter_x, hunter_y, spr_shadowman_idle_a, 0.12);
    // Kept because faint() later gives this place another tag, position and width.
    hunters_place = place("vezuroror", hunter_x + 16, hunter_y + 56, 3, 3);
    scr_dark_marker_animated(800, 236, spr_npc_zezeruv, 0.12);
    place("zezeruv", 814, 300, 3, 2);
    photographer = scr_dark_marker_animated(1044, 172, spr_npc_zavuvo, 0.04);
    // One less than the depth of the trash can, so the photographer is drawn just in front of it.
    photographer->depth = scr_dark_marker_animated(1040, 278, spr_trash_can, 0)->depth - 1;
    place("zavuvo", 1040, 290, 4, 3);
    weather_pair = {scr_dark_marker_animated(1180, 258, spr_npc_rerozi_talk, off_air), scr_dark_marker_animated(1256, 258, spr_npc_dezoda_talk, off_air)};
    place("weather_guys", 1180, 306, 7, 2);
}

void obj_dw_ch3_curtainroomnpc::call_the_staff() {
    add_npc(212, 226, "pedestal", spr_castle_book_pillar)->normalanim = obj_npc_room::never;
    add_npc(330, 252, "vovazo", spr_npc_vovazo_talk);
    add_npc(1362, 250, "davi", spr_npc_davi_clean);
    add_npc(1420, 240, "rozozi", spr_npc_rozozi);
}

// The count only pauses while global::interact isn't 0: 100 frames before a talk and 50 after it
// also make 150. The first step the player walks ends it for good, and so does the reminder
// itself.
void obj_dw_ch3_curtainroomnpc::remind_idle_player() {
    if (stood < 0 || global::interact != 0) return;
    if (the<obj_mainchara>()->walk) stood = -1;
    else if (++stood == forgets_after) {
        stood = -1;
        clear_holders();
        say(nobody_films)->free = 1;
    }
}

void obj_dw_ch3_curtainroomnpc::step() {
    if (!std::exchange(greeted, true)) call_the_staff();
    remind_idle_player();
    // This stays true for as long as the player is far enough to the right, so the search below is
    // needed to keep a new star from being made in every frame.
    if (global::flag[flag_ravorezodo_recruited] > 0 && the<obj_mainchara>()->x >= ravorezodo_comes_at) {
        bool is_there = false;
        for (const obj_npc_room& it : each<obj_npc_room>()) is_there = is_there || it.extflag == "ravorezodo";
        if (!is_there) {
            const Ref<obj_npc_room> star = make<obj_npc_room>(90, 262);
            star->extflag = "ravorezodo";
            star->sprite = spr_npc_originalravorezodo;
            scr_depth(star);
        }
    }
    if (std::exchange(shadow_play, false)) {
        snd_play(snd_sax_1);
        // At 0.4 pictures per frame, the phrase of 20 frames shows 8 pictures. Then the delayed
        // calls stop the musician, put back his first picture and free the player.
        musician->frame_speed = 0.4;
        scr_dark_animation(musician->x + 44, musician->y - 8, spr_shadowman_note, 1.0 / phrase)->vspeed = -2;  // for players without sound
        scr_delay_var(musician, &Instance::frame_speed, 0, phrase);
        scr_delay_var(musician, &Instance::frame, 0, phrase);
        scr_script_delayed(this, phrase, [this] { free_player_after_press(*this); });
    }
    // Covers overjoyed, trembling and sliding. faint() ends this by setting quiet, which is lower.
    if (vezurororcon >= overjoyed) faint();
    if (std::exchange(zavuvo_talk, false)) take_photo();
    tell_the_weather();
}

void obj_dw_ch3_curtainroomnpc::draw() {
    for (const obj_marker& it : each<obj_marker>()) draw_shadow_of(it);
}

// --- The Vezuroror who wants an autograph ------------------------------------------------------------------------------------------

void obj_dw_ch3_curtainroomnpc::reset_vezuroror() {
    hunter->sprite = spr_shadowman_idle_a;
    hunter->frame_speed = 0.12;
}

void obj_dw_ch3_curtainroomnpc::depressed_vezuroror() {
    hunter->sprite = spr_shadowman_sadlookaround;
    hunter->frame_speed = 0.06;
    snd_play(snd_curtain);
    scr_shakeobj(hunter);
    // The shaking moves him, so afterwards he is put back exactly where create() placed him.
    scr_script_delayed(hunter, 12, [it = hunter] { setxy(it, hunter_x, hunter_y); });
}

// Called in every frame until he lies still. He trembles once the text box has closed, falls after
// 26 frames, and slides until friction has stopped him.
void obj_dw_ch3_curtainroomnpc::faint() {
    if (vezurororcon == overjoyed && !d_ex()) {
        vezurororcon = trembling;
        timer = 0;
        hunter->sprite = spr_shadowman_hurt;
        hunter->frame_speed = 0.25;
        scr_shakeobj(hunter, 10);
        snd_play(snd_shock);
    }
    hold_player(*this);  // in each frame: the closing box gives the player back
    if (vezurororcon == trembling && ++timer == faints_after) {
        vezurororcon = sliding;
        hunter->frame_speed = 0;
        hunter->frame = 0;
        hunter->sprite = spr_shadowman_fainted;
        hunter->depth = layer::flat;  // on the floor
        hunter->x -= 30;
        hunter->y = hunter_y + 70;
        // He slides to the left. Friction takes 0.5 from the speed in each frame, so 9 is used up
        // after 18 frames.
        hunter->hspeed = -9;
        hunter->friction = 0.5;
        hunters_place->extflag = "vezuroror_fallen";
        // place() hands out no reference to the wall, so it is found through the readable that
        // covers it.
        if (const Ref<obj_solidblock> wall = touching<obj_solidblock>(*hunters_place)) wall->destroy();  // he lies on the floor
        snd_play(snd_thud);
        snd_play(snd_slide_start);
    }
    // Only now is it known where he has come to rest, so the readable moves there and becomes
    // wider for a lying figure.
    if (vezurororcon == sliding && same(hunter->hspeed, 0)) {
        vezurororcon = quiet;
        hunters_place->x = hunter->x;
        hunters_place->xscale = 5;
        free_player_after_press(*this);
    }
}

// --- The press ---------------------------------------------------------------------------------------------------------------------

void obj_dw_ch3_curtainroomnpc::take_photo() {
    hold_player(*this);
    scr_cutscene_make(this);
    const Cast cast = scr_maincharacters_actors();
    c_say(ready);
    const double middle = photographer->x + 20;
    // The photographer stands at 1044, so middle is 1064, and the three walk to 976, 1052 and
    // 1104. Members who aren't in the party have a negative number and are skipped in each loop.
    const struct {
        int who;
        double x;
        Sprite picture;
    } poses[] = {{cast.duzazi, middle - 88, spr_duzazi_pose}, {cast.rova, middle - 12, spr_rova_peace}, {cast.daroz, middle + 40, spr_daroz_pose}};
    for (const auto& it : poses) {
        if (it.who < 0) continue;
        c_sel(it.who);
        // Rova stands at 352 and the others at 340, a little further back.
        c_walkdirect(it.x, 352 - (it.who == cast.rova ? 0 : 12), 20);
    }
    // All of them walk at the same time for 20 frames, so 24 are enough for everyone to arrive.
    c_wait(24);
    c_pannable(true);
    c_panobj(cast.rova_actor, 20);
    for (const auto& it : poses) {
        if (it.who < 0) continue;
        c_sel(it.who);
        // Without this, the walking pictures could replace the pose. It is switched on again after
        // the photo.
        c_autowalk(false);
        c_sprite(it.picture);
    }
    c_wait(20);
    c_soundplay(snd_camera_flash);
    // Made while the scene is still being queued, so it starts with an opacity of 0. The flash is
    // the jump to 1 in the next step, which then fades within 24 frames.
    const Ref<obj_marker> white = cover(colour::white, layer::before_the_scene, 0);
    c_var_lerp_instance(white, &obj_marker::alpha, 1, 0, 24);
    c_wait(30);
    c_say(eye_was_shut);
    for (const auto& it : poses) {
        if (it.who < 0) continue;
        c_sel(it.who);
        c_autowalk(true);
        c_facing("d");
    }
    c_script([white] { safe_delete(white); });
    c_pannable(false);
    c_actortorova();
    c_actortocaterpillar();
    c_script([this] { free_player_after_press(*this); });
    c_terminatekillactors();
}

// --- The weather -------------------------------------------------------------------------------------------------------------------

void obj_dw_ch3_curtainroomnpc::tell_the_weather() {
    constexpr double mouth = 0.2, jump = 6;
    constexpr int arms_up = 3;  // the picture with the widest mouth
    const auto both = [this](double pace, double picture) {
        for (const Ref<obj_marker>& one : weather_pair) one->frame_speed = pace, one->frame = picture;
    };
    if (on_air && !d_ex()) {
        on_air = false;
        both(off_air, 0);
        free_player_after_press(*this);
    }
    if (std::exchange(weather_talk, false)) {
        on_air = true;
        both(mouth, 0);
        say(weather);
    }
    if (std::exchange(weather_pose, false)) {
        on_air = true;
        both(0, arms_up);
        snd_play(snd_popup);
        for (const Ref<obj_marker>& one : weather_pair) {
            // With a speed of 6 upwards and a gravity of 1, they rise for about 6 frames and fall
            // for as many, hence the 12 frames of delay. Setting y to ystart makes them land
            // exactly where they stood.
            one->vspeed = -jump;
            one->gravity = 1;
            scr_script_delayed(one, static_cast<int>(2 * jump), [one] { one->gravity = one->vspeed = 0, one->y = one->ystart; });
        }
        say(forecast, {chance::one_of(tomorrow)()});
    }
}
