// The host explains the rules. After a lost battle he is brief.
#include "battle/controller.hpp"
#include "battle/heroes/heroes.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "cutscene/host/darud.hpp"
#include "enemies/weather/weather.hpp"
#include "flags/battle.hpp"
#include "gfx/shake.hpp"
#include "pictures/heroes.hpp"
#include "sounds/battle.hpp"
#include "text/messages.hpp"
#include "text/portraits.hpp"
#include "text/styles.hpp"
#include "text/writer.hpp"

namespace {
constexpr int shocked_after = 24;  // frames after the beginning of the second balloon
constexpr double steps_back = 30;
}  // namespace

// --- The host's words, here and later -------------------------------------------------------------------------------------------------------

void obj_dezoda_rerozi_controller::host_lands() {
    // He arrives either by jumping up or by falling with gravity. All three values must be
    // cleared, or he would drift on from his place.
    darud->hspeed = darud->vspeed = darud->gravity = 0;
    darud->bounce = 1;
    snd_play(snd_battle_land);
    scr_shakescreen();
}

// The sequence ends when the balloon has been heard. Callers may await it or step it themselves if
// something else has to happen meanwhile.
Sequence obj_dezoda_rerozi_controller::host_says(Text line, bool to_his_right) {
    global::typer = style_of::host_in_balloon;
    global::fc = face::nobody;
    msgset(0, line());
    scr_enemyblcon(darud->x + (to_his_right ? 56 : -56), cameray() + 140, to_his_right ? balloon::to_text_left : balloon::to_text);
    co_await heard();
}

// --- His entrance -----------------------------------------------------------------------------------------------------------------------------

void obj_dezoda_rerozi_controller::shock_duzazi(bool shocked) {
    // Asking for the current state does nothing. Otherwise a repeated call would move Duzazi
    // another 30 pixels, and the way back would no longer match.
    if (shocked == std::exchange(duzazishocked, shocked)) return;
    const Ref<obj_heroparent> duzazi = battle_hero("duzazi");
    if (!duzazi) return;
    if (shocked) scr_battle_sprite_set("duzazi", spr_duzazi_shocked_standing_right, 0);
    else scr_battle_sprite_reset("duzazi");
    duzazi->x += shocked ? steps_back : -steps_back;
}

Sequence obj_dezoda_rerozi_controller::introduce(bool again) {
    co_await frames(10);
    darud->x = camerax() + 420;
    darud->y = cameray() + 620;
    darud->xscale = -2;
    darud->preset = stance::pointing_up;
    darud->reversal = false;
    // He rises 31 pixels per frame. Eleven frames cover 341, which takes him from 620 to about 279
    // in the view, where host_lands() stops him.
    darud->vspeed = -31;
    co_await frames(11);
    // The turn is set to the number of slots while he talks, and goes back to 0 once the intro is
    // done.
    global::charturn = party_slots;
    host_lands();
    if (again) {
        co_await host_says({"Okay, look,&you get it./%", "couple_again_1"}, false);
        co_await host_says({"Say I LOVE&TV 99 times&and you win./%", "couple_again_2"}, false);
        co_await host_says({"By the way&YOU TWO, PLEASE&try to stay&professional./%", "couple_again_3"}, false);
        co_await host_says({"It'd be a REAL&SHAME to see&an almost literal&word-for-word&repeat of last&time!/%", "couple_again_4"}, false);
        darud->vspeed = 50;
        co_await frames(10);
    } else {
        co_await host_says({"This battle has&a SPECIAL win&condition for&our contestants!/%", "couple_rules_1"}, false);
        // Stepped by hand instead of awaited, so that the loop can count frames and shock Duzazi
        // while the balloon is still open.
        Sequence rules = host_says({"You simply have&to say \"I love&to watch TV\" 99&times and you&will win!/%", "couple_rules_2"}, false);
        for (int heard_for = 0; !rules.over(); heard_for++) {
            rules.step();
            if (heard_for == shocked_after) shock_duzazi(true);
            co_await frames(1);
        }
        co_await frames(5);
        // Catches up if the balloon was closed before frame 24. If the shock has already happened,
        // this changes nothing.
        shock_duzazi(true);
        // Without Duzazi in the party, only this reply is left out; the host still leaves.
        if (const Ref<obj_heroparent> duzazi = battle_hero("duzazi")) {
            global::typer = speech::duzazi;
            msgset(0, stringsetloc("Ninety... Ni-", "couple_ninety"));
            // Nobody waits for this balloon. It stays while the host drops out of view and is then
            // removed with the writers.
            scr_enemyblcon(duzazi->x + 100, duzazi->y + 40, balloon::to_text_left);
        }
        darud->vspeed = 50;
        co_await frames(18);
    }
    darud->vspeed = 0;
    destroy_all<obj_writer>();
    // Restores sprite and position. After the short version there was no shock, so the call
    // returns at once.
    shock_duzazi(false);
    // Has to happen before the next line overwrites the handle.
    if (global::flag[flag_battle_music] == battle_music::by_battle) snd_free(global::batmusic[0]);
    global::batmusic[0] = snd_init("brashbuster_boss.ogg");
    global::batmusic[1] = mus_loop_ext(global::batmusic[0], 0.7, 1);
    global::charturn = 0;
    // Set last, when the music and the first hero's turn are ready.
    intro = intro_over;
}
