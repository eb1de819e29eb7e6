// CroakOn: the player presses a key repeatedly to blow away the dust. The more presses count, the more mercy the enemy gains.
#include "battle/layers.hpp"
#include "core/autoplay.hpp"
#include "core/controls.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/view.hpp"
#include "enemies/dozadov/dozadov.hpp"
#include "party/panel.hpp"
#include "pictures/vovazo.hpp"
#include "sounds/enemies.hpp"
#include "text/glyphs.hpp"
#include "text/messages.hpp"
#include "text/writer.hpp"

namespace {
// The window starts with the object, not with the first press, and a press past the fourth is
// ignored until the next window.
constexpr int presses_counted = 4, window = 30;  // presses that count in each window; frames
constexpr double strength_a_breath = 12, full_strength = 100;
constexpr double clock_speed = 1.58;  // 64 frames from the first breath
constexpr int tells_after = 30;       // frames
constexpr draw::Point bar{240, 290};
constexpr double bar_width = 180;
}  // namespace

struct obj_croak : Object<obj_croak>, KeyHints {
    Ref<obj_dozadov_enemy> on;
    bool everybody = false;
    int presscount = 0, presstimer = 0;
    double blowamt = 0, blowtimer = 0;
    bool blow_wait = false;  // the clock runs
    FIELDS(everybody, presscount, blowamt, blowtimer)

    obj_croak() { depth = layer::numbers; }
    std::string press() const override { return over() ? "" : "menu"; }

    void step() override {
        if (over()) return tell();
        // Strength sinks by 1 a frame once the 20 frames after the last breath have run out, so
        // steady presses hold it.
        if (blowamt > 0 && on->blowanimtimer <= 0) blowamt -= 1;
        if (button3_p() && ++presscount <= presses_counted) breathe();
        if (++presstimer == window) presstimer = presscount = 0;
        // breathe() starts the clock, so waiting before the first breath costs no time.
        if (blow_wait) blowtimer = std::min(full_strength, blowtimer + clock_speed);
        if (blowtimer >= full_strength || blowamt >= full_strength) stop();
    }

    void draw() override {
        if (over()) return;
        const draw::Keep keep;
        draw::state().colour = rgb(0, 255, 255);
        const double left = camerax() + bar.x, top = cameray() + bar.y;
        draw::rectangle(left, top, left + bar_width * (1 - blowtimer / full_strength), top + 10);
        draw::sprite(spr_dovezi_hourglass, 0, left, top + 5, {2, 2});
        if (button3_p()) draw::sprite(spr_dovezi_hourglass, 7, left, top + 5, {2, 2, 0, colour::white, 0.4});
    }

private:
    // Both a flag and a counter: 0 while the player is still blowing. stop() sets it to 1, and
    // step() then goes to tell() instead.
    int over_for = 0;  // frames
    std::string outcome;
    bool over() const { return over_for > 0; }

    std::vector<Ref<obj_dozadov_enemy>> targets() const {
        std::vector<Ref<obj_dozadov_enemy>> all;
        for (obj_dozadov_enemy& it : each<obj_dozadov_enemy>())
            if (in_fight(it.myself) && (everybody || on == Ref<>(it))) all.emplace_back(it);
        return all;
    }

    void breathe() {
        snd_restart(snd_croak, 1, 1 + blowamt / 100);
        blowamt += strength_a_breath;
        blow_wait = true;
        for (const Ref<obj_dozadov_enemy>& it : targets()) {
            it->shake();
            it->dust(6);
        }
    }

    // An enemy must have full mercy before this point to leave. One whose mercy fills up only now
    // loses its dust instead and stays. The ACT's own enemy leaves after the ACT, as tell() still
    // has to show the outcome and end the ACT on it; the others are spared at once.
    void stop() {
        destroy_all<obj_writer>();
        blowamt = std::min(blowamt, full_strength);
        over_for = 1;
        bool away = false, anybody_away = false;
        for (const Ref<obj_dozadov_enemy>& it : targets()) {
            it->blowanimtimer = 0;
            if (!it->all_clean()) {
                it->take_breath(blowamt);
                continue;
            }
            anybody_away = true;
            if (on != it) it->spared();
            else away = true, it->leave_after_act();
        }
        on->dust(15);
        if (anybody_away) forget_partners();
        // The words go by the ACT's own enemy, even if others left. With its mercy still short, a
        // single breath ends in "Nothing happened": the 12 points hold for about 20 frames and are
        // gone some 12 later, well before the clock runs out.
        outcome = away ? stringsetloc("* The enemy was blown away!/%", "croak_away")
                  : !on->all_clean()
                      ? blowamt > 0 ? stringsetloc("* It became even dirtier!/%", "croak_more") : stringsetloc("* Nothing happened!/%", "croak_nothing")
                  : on->is_rabbit() ? stringsetloc("* What the!? It was an imposter!/%", "croak_imposter")
                                    : stringsetloc("* It revealed its dirtier self!/%", "croak_revealed");
    }
    // Cancels the partners' ACTs of this turn.
    static void forget_partners() {
        for (const int slot : {1, 2}) forget_act(slot);
    }

    void tell() {
        // stop() leaves over_for at 1, so 29 steps pass in silence and the next one shows the
        // outcome. std::exchange empties the string, which marks it as shown; the ACT then ends
        // when the writer is gone.
        if (over_for++ < tells_after) return;
        if (!outcome.empty()) {
            msgset(0, std::exchange(outcome, ""));
            scr_battletext_default(*on);
        } else if (!exists<obj_writer>()) {
            on->act_over();
            destroy();
        }
    }
};

// The ACT begun with plays_act() is ended by act_over() in tell(). The enemy is filled in right
// after the croak is made, as step() relies on it.
void croak_on(obj_dozadov_enemy& it, bool everybody) {
    it.plays_act();
    msgset(0, stringsetsubloc("* Press ~1 repeatedly!", "croak_press", scr_get_input_name(button::menu)));  // the text stays until the end
    scr_battletext_default(it);
    const Ref<obj_croak> croak = make<obj_croak>();
    croak->on = it;
    croak->everybody = everybody;
}
