// The riders: Rova and Daroz sit on Duzazi. The longer cancel is held, the higher he jumps. A hit hurts all three.
#include "battle/balloons.hpp"
#include "battle/flash.hpp"
#include "battle/hits.hpp"
#include "battle/numbers.hpp"
#include "core/complex_sound.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "gfx/afterimages.hpp"
#include "minigames/shootout/shootout.hpp"
#include "minigames/shootout/shots.hpp"
#include "minigames/shootout/train.hpp"
#include "minigames/shootout/window.hpp"
#include "party/menu/field_menu.hpp"
#include "party/party.hpp"
#include "pictures/battle.hpp"
#include "pictures/heroes.hpp"
#include "pictures/shootout.hpp"
#include "sounds/battle.hpp"
#include "sounds/west.hpp"
#include "text/messages.hpp"
#include "text/writer.hpp"

namespace {

// At half a picture per frame, the eight pictures of the gallop take 16 frames.
constexpr double gallop = 0.5;  // pictures per frame
constexpr int gallop_pictures = 8;

constexpr int shot_lasts = 3, gun_is_lowered = 10;  // frames

constexpr double jumps_at = -10, hops_at = -8, highest_push = 50;  // pixels per frame; pixels above the ground

// Rova can act again 18 frames before the next hit counts, which leaves time to jump clear of a
// hazard.
constexpr int can_not_act = 12, invincible_for = 30;  // frames after a hit

constexpr int daroz_asks_at = 350, balloon_closes_at = 520;

// Turns a picture of the gallop into an offset of 2, 0 or -2 pixels: pictures 7, 0 and 1 give 2,
// pictures 2 and 6 give 0, and 3 to 5 give -2. The cosine repeats after eight pictures, so callers
// may add to the picture without wrapping it.
double bounce(double picture) { return 2 * round_even(std::cos(2 * M_PI * picture / gallop_pictures)); }

}  // namespace

// --- The shot -------------------------------------------------------------------------------------------------------------------------------

// The shot leaves a frame after the key press. There is no cooldown: a press in every second frame is a shot in every second frame.
void obj_shootout_controller::shoot() {
    // Smaller y is higher up. step() calls this before jump() and ride(), so the height and the
    // place a shot starts from are still those of the frame before.
    const bool in_air = rova_y < rova_y_ground;
    if (!rova_shoots) {
        if (in_air) rova->sprite = rova_can_shoot ? spr_rova_ride_jump_1 : spr_rova_ride_jump_idle;
        else rova->sprite = rova_can_shoot ? spr_rova_ride_1 : spr_rova_ride_idle;
        rova->frame_speed = 0.2;
    }
    const bool wants = rova_actionable && is_on() && !minigameend && shootout_type != shootout::from_host && button1_p();
    // The timer starts at -1 and is raised to 0 at the end of this call, so the next call fires. A
    // press during the recoil starts over in the same way, without waiting for the gun to be
    // lowered.
    if (wants) rova_shoots = true, rova_timer = -1;
    if (!rova_shoots) return;

    if (rova_timer == 0) {
        rova->sprite = spr_rova_ride_shoot;
        rova->frame_speed = 0;
        reticle_index = 1;
        const Ref<obj_shootout_vfx_mockup_shot> shot = fire_at_train(rova->x + 28, rova->y - 16, rova->depth);
        shot->targetx = current_window->x, shot->targety = current_window->y;
        // The selected window takes the shot at once, even while the crosshair is still gliding
        // towards it. The effect is then told whether it hit.
        shot->hittarget = current_window->take_shot();
        if (shot->hittarget && current_window != windows[1][1]) can_aim = true;
    }
    rova->frame = rova_timer <= 0 ? 0 : 2;  // recoil
    if (rova_timer >= shot_lasts) {
        // Until alarm2() sets `rova_can_shoot` again, she rides in the idle pose. `wants` doesn't
        // check that flag, so a press in these ten frames still fires.
        alarm[2] = gun_is_lowered;
        rova_can_shoot = rova_shoots = false;
    }
    rova_timer++;
}

// --- The horse ------------------------------------------------------------------------------------------------------------------------------

void obj_shootout_controller::jump() {
    const bool may_jump = shootout_type != shootout::from_host;
    // A jump can only begin on the ground, so a second press in the air does nothing.
    if (may_jump && rova_actionable && button2_p() && same(rova_y, rova_y_ground)) {
        rova_jump_held = true;
        rova_vy = jumps_at;
        snd_play(snd_west_leap);
    }
    // While the jump is held, there is no gravity and the speed stays at -10. If cancel stays
    // down, the hold ends at 60 pixels, the first height above 50 that steps of 10 reach, and the
    // slowing rise of 9 + 8 + ... + 1 adds 45, so the top is at 105. If it is let go a frame after
    // the press, the top is at 10 + 45 = 55.
    if (!button2_h() || rova_y < rova_y_ground - highest_push) rova_jump_held = false;
    if (!rova_jump_held) rova_vy += 1;
    rova_y += rova_vy;
    if (rova_y <= rova_y_ground) return;
    // On the ground, gravity also adds 1 in each frame and the lines below take it back. A speed
    // of exactly 1 therefore means standing, and must not restart the dust.
    if (rova_vy > 1) dust_timer = 0;  // a hard landing raises dust
    rova_y = rova_y_ground;
    rova_vy = 0;
}

// Places all three from `rova_x`, `rova_x2` and `rova_y`. It has to run after shoot(), whose
// choice of sprite decides about the hearts, and after jump(), which sets the height. create()
// calls it too, so that the riders sit in their places before the first step.
void obj_shootout_controller::ride() {
    constexpr double sway_width = 8, sway_time = 18;                                                              // pixels, frames for a radian
    const bool is_seen = horse->visible = rova->visible = daroz->visible = shootout_type != shootout::from_host;  // else they are on the train
    const double height = rova_y_ground - rova_y;
    const bool on_ground = same(height, 0);
    horse->x = rova_x + rova_x2 + sway_width * std::sin(ridden++ / sway_time);
    horse->y = rova_y;
    horse->sprite = on_ground ? spr_duzazi_horse_run : spr_duzazi_horse_jump;
    horse->frame_speed = on_ground ? gallop : 0.2;
    if (on_ground && is_seen) raise_dust();

    // The gap grows with the height up to 8 pixels: at 40 pixels it is 6, and from about 54 on it
    // stays at 8.
    const double lifted = std::min(0.15 * height, 8.0);  // in a jump they leave the saddle
    rova->x = horse->x + shootout::rovas_seat.x;
    // Rova is one picture ahead of the horse and Daroz two, so they don't bob in unison. At
    // picture 1, her offset is 0 and his is -2.
    rova->y = horse->y + shootout::rovas_seat.y - lifted - (on_ground ? bounce(std::floor(horse->frame) + 1) : 0);
    daroz->x = horse->x + shootout::darozs_seat.x;
    daroz->y = horse->y + shootout::darozs_seat.y - lifted - (on_ground ? bounce(std::floor(horse->frame) + 2) : 0);
    daroz->sprite = on_ground ? spr_daroz_ride : spr_daroz_ride_jump;
    daroz->frame_speed = 0.2;

    // Hearts trail behind her only in the two poses that shoot() picks while `rova_can_shoot` is
    // set, so they pause during a shot and until the gun is lowered.
    const bool ready = rova->sprite == spr_rova_ride_1 || rova->sprite == spr_rova_ride_jump_1;
    if (!is_seen || !ready || timer % 3 != 0) return;
    const Ref<obj_afterimage> heart = make<obj_afterimage>(rova->x + 18, rova->y - 28);  // a trail of hearts
    heart->sprite = spr_shootout_heart;
    heart->frame = 1;
    heart->frame_speed = 0;
    heart->depth = depth - 5;
    heart->direction = 135;
    heart->speed = 2;
    heart->fadeSpeed = 0.1;
}

void obj_shootout_controller::raise_dust() {
    const auto puff = [&](double x, double y, double speed) {
        const Ref<obj_shootout_dust> dust = make<obj_shootout_dust>(x, y);
        dust->depth = depth - 2;
        dust->hspeed = speed;
    };
    // At 0 all three conditions hold, so a hard landing, which resets the timer in jump(), throws
    // up three puffs at once. After that they coincide every 24 frames.
    if (dust_timer % 12 == 0) puff(horse->x + 24 + chance::whole(0, 8), rova_y_ground - 18, -4);
    if (dust_timer % 8 == 0) puff(horse->x + 48, rova_y_ground - 12, -3.5);
    if (dust_timer % 6 == 0) puff(horse->x + 94, rova_y_ground - 12, -3);
    dust_timer++;
}

// Starts the sound of hoofs and wheels: four sounds that repeat by themselves.
void obj_shootout_controller::begin_ride_sound() {
    // The counter passes 0 once and then stays negative, so the sound starts a single time: in the
    // first step of the story, in the tenth elsewhere.
    if (--ride_sound_in != 0) return;
    const Ref<obj_snd_complex> sound = snd_play_complex(-1);
    snd_add_complex(sound, 0, snd_west_hoof, 1.5, 0.15, 4, 10, true);
    snd_add_complex(sound, 1, snd_west_rails, 1.4, 0.7, 0, 14, true);
    snd_add_complex(sound, 2, snd_west_hoof, 1.6, 0.1, 2, 10, true);
    snd_add_complex(sound, 3, snd_west_hoof, 1.55, 0.05, 6, 10, true);
}

// --- Hazards and hits -----------------------------------------------------------------------------------------------------------------------

void obj_shootout_controller::warn_of_cactus() {
    if (hazard_warning < 0 || endminigame) return;
    // The countdown ends by making the cactus at 0 and then falls to -1, which means that none is
    // due. In the first wave the cactus moves at -8, in the second at -12.
    if (hazard_warning == 0) {
        const Ref<obj_shootout_cactus> cactus = make<obj_shootout_cactus>(640, rova_y_ground);
        cactus->depth = depth - 1;
        cactus->hspeed = -4 - 4 * wave;
    }
    hazard_warning--;
}

void obj_shootout_controller::take_hits() {
    // The mark is cleared even if the hit won't count. Otherwise a shot during the invincible
    // frames would hurt as soon as they end.
    bool hit = std::exchange(rovahit, false);
    for (obj_shootout_hazard& it : each<obj_shootout_hazard>())
        if (touch(*horse, it)) hit = true;
    if (!hit || rova_invincible || state != main) return;
    rova_actionable = false;
    rova_invincible = true;
    alarm[0] = can_not_act;
    alarm[1] = invincible_for;
    // jump() has already run in this frame, so the hop starts in the next one. From the ground,
    // gravity first makes the speed -7, and the hop rises 7 + 6 + ... + 1 = 28 pixels.
    rova_vy = hops_at;
    global::inv = -1;  // ignores the protection after an earlier hit
    party_takes_hit();
    snd_play(snd_hurt);
}

// Loses at once if no hero has more than 1 HP, so a hero with exactly 1 doesn't keep the game
// going. Entries of 0 or below in the party are skipped before they can be used as an index.
void obj_shootout_controller::party_takes_hit() {
    bool any_hero_stands = false;
    for (const int who : global::party)
        if (who > 0 && global::hp[static_cast<std::size_t>(who)] > 1) any_hero_stands = true;
    if (!any_hero_stands) return lose();
    scr_damage_all_overworld({.damage = damage});
    the<obj_darkcontroller>()->charcon = 1;
    Ref<obj_dmgwriter> number;  // a single number, because the damage is the same for all
    // Each writer found replaces the one before, which is destroyed. Of three, the last remains
    // and is moved.
    for (obj_dmgwriter& it : each<obj_dmgwriter>()) {
        if (number) number->destroy();
        number = it;
    }
    if (number) number->x = camerax() + 100, number->y += 30;
}

void obj_shootout_controller::flash_riders() {
    if (!rova_invincible) return;
    for (obj_shootout_rider& it : each<obj_shootout_rider>())
        if (!it.flash) it.flash = scr_oflash(it, true);
}

// --- What the riders say ----------------------------------------------------------------------------------------------------------------------

void obj_shootout_controller::daroz_asks() {
    daroztimer++;
    if (endminigame) return;
    // Jumping to the closing time does two things: the balloon goes in this same call, and the
    // count has passed the moment at which he asks. Someone who shoots early therefore doesn't
    // hear the question.
    if (button1_p() || (button2_p() && words)) daroztimer = balloon_closes_at;
    if (daroztimer == daroz_asks_at) {
        say({"Hey, what are&you doing!?&Shoot!", "shootout_daroz_asks"}, speech::daroz, 54, 164, balloon::plain);
        words->sprite = spr_battleblcon_v_bigger;
    }
    if (daroztimer == balloon_closes_at) be_silent();
}

void obj_shootout_controller::say(const Text& line, int typer, double x, double y, double balloon) {
    // `words` holds a single balloon. Without this, an older one would stay on the screen with
    // nothing left to remove it.
    be_silent();
    global::typer = typer;
    msgset(0, line());
    words = scr_enemyblcon(camerax() + x, cameray() + y, balloon).as<obj_battleblcon>();
}
void obj_shootout_controller::be_silent() {
    if (!words) return;
    // The writer goes first, because it is reached through the balloon.
    safe_delete(words->writer);
    words->destroy();
}

// Daroz comments on the first ride, Duzazi on the second.
void obj_shootout_controller::comment_on_ride() {
    constexpr Text darozs[] = {{"We rode past&a train.&...Cool.", "shootout_daroz_none"},
                               {"Some of them&fell over!&I saw it!", "shootout_daroz_some"},
                               {"ALL of them!?&Dude. Remind me&to be nice.", "shootout_daroz_all"}};
    constexpr Text duzazis[] = {{"They waved&at us!&I waved back!", "shootout_duzazi_none"},
                                {"I ran in a&straight line!&Did it help?", "shootout_duzazi_some"},
                                {"Nobody's left!&P-please don't&look at me!", "shootout_duzazi_all"}};
    // No hits is tested first, so 0 of 0 counts as none and not as all. With 12 gunmen, 7 hits
    // give 1 and 12 hits give 2.
    const int share = hitcount == 0 ? 0 : hitcount < gunmen ? 1 : 2;
    const bool first = shootout_type == shootout::first_ride;
    say(first ? darozs[share] : duzazis[share], first ? speech::daroz : speech::duzazi, 212, 292, balloon::to_text_left);
}
