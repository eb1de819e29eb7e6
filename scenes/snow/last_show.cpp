// The host's last show: after the texts, the fight against him.
#include "battle/back.hpp"
#include "battle/numbers.hpp"
#include "core/border.hpp"
#include "core/globals.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "cutscene/battle.hpp"
#include "cutscene/host/darud.hpp"
#include "cutscene/story_scene.hpp"
#include "enemies/darud/stage.hpp"
#include "flags/battle.hpp"
#include "flags/texts.hpp"
#include "gfx/animations.hpp"
#include "overworld/scenery/shakes.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/battle.hpp"
#include "pictures/borders.hpp"
#include "pictures/heroes.hpp"
#include "pictures/host.hpp"
#include "pictures/lettering.hpp"
#include "rooms/show.hpp"
#include "scenes/cover.hpp"
#include "scenes/snow/battle_backdrop.hpp"
#include "show/stage/snap.hpp"
#include "show/stage/title_card.hpp"
#include "sounds/battle.hpp"
#include "sounds/things.hpp"
#include "text/funnytext.hpp"

namespace {

constexpr double host_x = 530, host_y = 260;
// Heights of the audience, which raise_curtain() moves from 480 up to 360.
constexpr double audience_away = 480, audience_there = 360;
constexpr int encounter = 121;

const Talk fun = {"last_show_fun", {{"darud", 0, "* I've had so much FUN^1, playing with you."}}};
const Talk no_end = {"last_show_no_end", {{"darud", 0, "* I don't want it to end."}}};
const Talk please = {"last_show_please", {{"darud", 0, "* Please^1. Just say it with me."}}};
const Talk enough = {"last_show_enough", {{"daroz", 'H', "* I've had enough."}}};
const Talk suit = {"last_show_suit", {{"darud", 0, "* My SUIT!^1 That was the CASUAL one!"}}};
const Talk now = {"last_show_done", {{"daroz", 'V', "* You've got four more."}, {"daroz", 'X', "* Give us Rovire^1. Now."}}};
const Talk all_right = {"last_show_all_right", {{"darud", 0, "* All right^1. I get it."}}};
const Talk really = {"last_show_really", {{"darud", 0, "* I REALLY get it."}}};
const Talk talking = {"last_show_talking",
                      {{"darud", 0, "* Too much TALKING!^1 That's what my mother says!"}, {"darud", 0, "* No more questions^1. What you NEED..."}}};
const Talk challenge = {"last_show_challenge", {{"darud", 0, "* ...is another&||||\\O0!"}}};

}  // namespace

// Base class of both ways into the fight: the snow splits, and the host's stage is behind it.
struct obj_last_show : Object<obj_last_show, obj_story_scene> {
protected:
    Ref<obj_dw_snow_zone_battle_bg> snow;
    Ref<obj_darud_enemy_bg> stage;
    Ref<obj_actor_darud> darud;

    // Reuses the snow if there already is one. The stage waits paused, with its audience lowered,
    // until raise_curtain() sets it going.
    void prepare() override {
        snow = the<obj_dw_snow_zone_battle_bg>();
        if (!snow) snow = make<obj_dw_snow_zone_battle_bg>(0, 0);
        snow->depth = layer::standing_at(100);
        stage = make<obj_darud_enemy_bg>(camerax(), cameray());
        stage->audience_y_pos = audience_away;
        stage->paused = 1;
    }
    // Has to be called before the queue reaches c_snap() or the battle: both use `darud`, which is
    // empty until add_host has made the host.
    void host_stands(Sprite pose) {
        add_host(cast, host_x, host_y);
        darud = the<obj_actor_darud>();
        darud->sprite = pose;
    }
    // The snap figure and the host's absence both last 22 frames, so one replaces the other
    // without a gap. After 20 of them the snow splits and the host gets his new pose, still
    // unseen, so he reappears about 2 frames later with his arms up.
    void c_snap() {
        constexpr int snap_time = 22;
        c_host(stance::at_rest);
        c_script([this] {
            const Ref<obj_darud_snap> snap = make<obj_darud_snap>(darud->x, darud->y + 8);
            snap->con = 1;
            snap->depth = darud->depth;
            scr_doom(snap, snap_time);
            darud->visible = false;
            scr_delay_var(darud, &Instance::visible, true, snap_time);
            if (const Ref<obj_border_controller> border = the<obj_border_controller>()) border->set_border(border_studio);
        });
        c_wait(20);
        c_script([this] { snow->split_screen = true; });
        c_host(stance::at_rest, spr_darud_hooray_armsup);
    }
    // Shared by both ways. raise_curtain() runs when the battle begins, not when it is queued, so
    // the snap comes first. The snow is deleted here only after a victory.
    void c_fight() {
        c_battle({.encounter = encounter,
                  .song = "darud_battle.ogg",
                  .begins = [this] { raise_curtain(); },
                  .won = [this] { safe_delete(snow); },
                  .leaves_room = true});
    }

private:
    // Counted in frames from here, the audience starts to rise at 20 and arrives at 40, while the
    // snow stops being active at 30, in the middle of that movement. The host's actor is destroyed
    // at the end, so nothing queued after the fight may use `darud`.
    void raise_curtain() const {
        global::flag[flag_outcome_goes_to] = encounter;
        global::batmusic[2] = snd_init("darud_battle_guitar.ogg");
        // The guitar loops from the beginning of the fight but can't be heard: batmusic[2] holds
        // the loaded song, batmusic[3] the playing one, whose volume is set to 0.
        global::batmusic[3] = mus_loop(global::batmusic[2]);
        mus_volume(global::batmusic[3], 0);
        destroy_all<obj_battleback>();
        stage->paused = 0;
        // A local copy, so the delayed lambda holds the stage itself and doesn't reach it through
        // this scene.
        const Ref<obj_darud_enemy_bg> hall = stage;
        scr_script_delayed(hall, 20, [hall] { scr_lerpvar(hall, &obj_darud_enemy_bg::audience_y_pos, audience_away, audience_there, 20, ease::quad); });
        scr_delay_var(snow, &obj_dw_snow_zone_battle_bg::is_active, false, 30);
        darud->destroy();
    }
};

// The full version. Its three parts hand on state: pictures fixed in one are released in the next,
// so a part can't be moved or left out without looking at its neighbours.
struct obj_ch3_BTB06 : Object<obj_ch3_BTB06, obj_last_show> {
    obj_ch3_BTB06() { begins = plot::host_fights, ends = plot::host_beaten; }

    void prepare() override {
        Parent::prepare();
        scr_lerpvar(cover(colour::black, layer::before_the_scene), &Instance::alpha, 1, 0, 60);
        // A song that is still playing goes on without a restart; a new one starts only in
        // silence.
        if (!snd_is_playing(global::currentsong[1])) {
            global::currentsong[0] = snd_init("flashback_excerpt.ogg");
            global::currentsong[1] = mus_loop(global::currentsong[0]);
        }
    }

    void play() override {
        host_stands(spr_darud_grasp);
        stand({200, 200}, {124, 188}, {60, 188}, "r");
        c_msgside("bottom");
        host_pleads();
        daroz_hits_host();
        host_understands();
        c_msgside("any");
        c_fight();
        c_leave_for(room_dw_snow_zone);
    }

private:
    void host_pleads() {
        c_host(stance::at_rest, spr_darud_pleading);
        c_wait(90);
        c_say(fun);
        c_host(stance::at_rest, spr_darud_lonely);
        c_say(no_end);
        c_host(stance::at_rest, spr_darud_pleading);
        c_say(please);
        // Queued, so that the music stops only after `please` has been read.
        c_script([] {
            snd_free_all();
            global::flag[flag_host_pitch] = 1;
        });
        c_host(stance::cheering);
        for (const auto& [who, picture] : {std::pair{cast.daroz, spr_daroz_shock_r}, {cast.duzazi, spr_duzazi_shocked_right}}) {
            c_sel(who);
            // Switched on again at the start of daroz_hits_host(), so both keep their shocked
            // pictures through the title card.
            c_autowalk(false);
            c_sprite(picture);
        }
        c_wait(30);
        c_title_card();
    }

    void daroz_hits_host() {
        c_sel(cast.duzazi);
        c_autowalk(true);
        c_facing("r");
        c_sel(cast.daroz);
        c_autowalk(true);
        c_facing("darozunhappy");
        c_facing("r");
        c_walkdirect_wait(300, 184, 10);
        c_halt();
        c_wait(5);
        c_say(enough);
        c_script([] { snd_play(snd_swing, 1, 0.9); });
        // Stays off until host_understands(), so Daroz keeps the attack picture while the host
        // reels.
        c_autowalk(false);
        c_sprite(spr_daroz_attack);
        // Frames 0 to 3 at 0.5 a step take about 6 frames; the wait of 12 lets the swing finish
        // before the blow lands.
        c_animate(0, 3, 0.5);
        c_wait(12);
        c_script([this] {
            const Ref<obj_animation> blow = scr_dark_animation(darud->x + 20, darud->y - 120, spr_attack_mash2, 0.5);
            blow->depth = darud->depth - 10;
            snd_play(snd_damage);
            scr_shakeobj(darud);
            const Ref<obj_dmgwriter> all_of_it = make<obj_dmgwriter>(darud->x + 20, darud->y - 120);
            all_of_it->type = obj_dmgwriter::by_daroz;
            all_of_it->specialmessage = obj_dmgwriter::full_hp;
            // The damage text shares the blow's spot but waits 8 frames, so the flash is seen
            // first.
            all_of_it->delay = 8;
        });
        c_host(stance::at_rest, spr_darud_hurt);
        c_wait(60);
    }

    void host_understands() {
        c_host(stance::leaning, spr_darud_frightened);
        c_say(suit);
        c_sel(cast.daroz);
        c_autowalk(true);
        c_facing("r");
        c_say(now);
        c_host(stance::at_rest, spr_darud_pose_headlowered);
        c_say(all_right);
        c_host(stance::slumped);
        c_say(really);
        c_host(stance::grasping);
        c_say(talking);
        c_snap();
        // Queued, so that the picture for \O0 is set right before `challenge` shows it. The third
        // number is -2 or -14, depending on the language.
        c_script([] { scr_funnytext_init(0, 0, langopt(-2, -14), scr_loc_get_sprite("spr_funnytext_physical_challenge")); });
        c_say(challenge);
    }
};

// The short version without texts, after a lost fight.
struct obj_ch3_BTB06_again : Object<obj_ch3_BTB06_again, obj_last_show> {
    bool due() const override { return global::plot == plot::ceremony; }

    void play() override {
        global::flag[flag_host_pitch] = 1;  // approach.cpp has lowered it
        host_stands(spr_darud_pose_headlowered);
        stand({238, 188}, {145, 196}, {60, 220}, "r");
        c_snap();
        c_wait(15);
        c_fight();
        // This version sets no `ends`, so it moves the plot on itself, after the battle and before
        // the room changes.
        c_script([] { global::plot = plot::host_beaten; });
        c_leave_for(room_dw_snow_zone);
    }
};
