// An older version of Rozozi's buttons: one row for all phases. The lights run along it, faster for each next hero, and a press has the effect of the
// light there at once. `battle 114 with flag.old_buttons = 1` brings them back.
#include "battle/heroes/casting.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "enemies/rozozi/rozozi.hpp"
#include "party/healing.hpp"
#include "party/party.hpp"
#include "sounds/answers.hpp"
#include "sounds/battle.hpp"
#include "sounds/menu.hpp"
#include "text/messages.hpp"
#include "text/writer.hpp"

namespace {
using Rozozi = obj_rozozi_ch3_enemy;
constexpr int columns = 5;
constexpr int steps_every[] = {7, 4, 2};  // frames, by hero
constexpr double strong_heal_tp = 16;     // TP for a heart that heals twice as much
}  // namespace

struct obj_rozozi_battle_old : Object<obj_rozozi_battle_old, obj_act_buttons> {
    void frame() override {
        rozozigridenabled = false;
        place_lights();
        if (turning() || !spadebuttonenabled || !scr_isphase(Phase::menu) || global::charturn >= party_slots) return;
        if (++timer < (phase == Rozozi::love_phase ? steps_every[2] : steps_every[global::charturn])) return;
        timer = 0;
        for (Button* const light : {&spade, &heart, &candle})
            if (light->cell > 0 && (phase == Rozozi::yarn_phase || light == &spade)) light->cell = light->cell % columns + 1;
        snd_play_x(snd_menu_move, 0.6, 1.4);
    }

    void press(obj_battlecontroller& battle) override {
        if (!spadebuttonenabled) return Parent::press(battle);
        const int chosen = mark();
        if (spade.cell == chosen) {
            spadepower++;
            snd_play(snd_grid_hit);
        } else if (heart.cell == chosen) {
            heal(battle);
        } else {
            snd_play(snd_refuse);
            if (phase == Rozozi::love_phase || candle.cell == chosen) say(battle, {"* Diamond powers up foes!/%", "old_buttons_diamond"});
            else if (phase == Rozozi::yarn_phase) say(battle, {"* ACT was useless!/%", "old_buttons_useless"});
        }
        scr_nexthero();
    }

private:
    int timer = 0;

    // The heart and the candle only exist in the second phase. In the third, each wrong press counts as a candle.
    void place_lights() {
        if (spade.cell < 1) spade.cell = 3;
        heart.cell = phase == Rozozi::yarn_phase ? std::max(heart.cell, 1) : 0;
        candle.cell = phase != Rozozi::yarn_phase ? 0 : candle.cell > 0 ? candle.cell : 5;
    }
    static void say(obj_battlecontroller& battle, const Text& words) {
        destroy_all<obj_writer>();
        msgset(0, words());
        scr_battletext_default(battle);
    }
    // Fallen heroes are healed first.
    static void heal(obj_battlecontroller& battle) {
        const bool well = global::tension >= strong_heal_tp;
        if (well) global::tension -= strong_heal_tp;
        int whom = global::charturn;
        for (const int hero : {who::duzazi, who::daroz, who::rova})
            if (const int slot = slot_of(hero); slot >= 0 && global::hp[hero] <= 0) whom = slot;
        const double amount = well ? 60 : 30;
        scr_heal(whom, amount);
        show_heal(whom, amount);
        say(battle, well ? Text{"* Used TP to heal with Heart!/%", "old_buttons_heal_well"} : Text{"* Healed with Heart!/%", "old_buttons_heal"});
    }
};
