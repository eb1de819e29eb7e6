// The turns of the weather couple's battle, and its counter of "I love TV".
#include <numbers>

#include "battle/controller.hpp"
#include "battle/layers.hpp"
#include "board/battles/manager.hpp"
#include "core/colours.hpp"
#include "core/controls.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "cutscene/host/darud.hpp"
#include "enemies/tv_counter.hpp"
#include "enemies/weather/weather.hpp"
#include "sounds/weather.hpp"
#include "text/choices.hpp"
#include "text/messages.hpp"

namespace global {
int dezodalosscount = -1;  // -1: before the first battle
LASTING_GLOBALS(dezodalosscount)
}  // namespace global

namespace {

constexpr int sure_to_go_on = 7;  // the party's turn from which the story no longer waits for an "I love TV"
constexpr int most_favour = 3;

// What the mascots do in each turn, and how long it takes.
constexpr struct {
    // Indexed by `turns`, so `last_turn` has to remain within these eight rows.
    int attack;
    double frames;
} plan[] = {{0, 260}, {0, 260}, {0, 260}, {1, 260}, {2, 260}, {3, 275}, {3, 275}, {4, 850}};

// The host's hints until the party has said "I love TV".
constexpr Text still_none[] = {{"* ZERO I love TV's, folks! It's under ACT! It's even FREE!", "couple_none_1"},
                               {"* Still ZERO! ACT! Beside the SWORD! Then ILoveTV!", "couple_none_2"},
                               {"* ACT! ILoveTV! I'm holding up a SIGN! It's this one!", "couple_none_3"},
                               {"* It takes THREE people now to hold the sign! ACT! ILoveTV!", "couple_none_4"},
                               {"* The sign wants its own SHOW! ACT! ILoveTV! Or we go on without LOVE!", "couple_none_5"}};

}  // namespace

obj_dezoda_rerozi_controller::obj_dezoda_rerozi_controller() {
    visible = true;
    depth = layer::soul - 5;
}

void obj_dezoda_rerozi_controller::create() {
    // Clears an older answer before the introduction starts.
    global::dezodalosscount++;
    global::choice = -1;
    darud = make<obj_actor_darud>(camerax() + 330, cameray() - 50);
    // The controller sets his depth itself in step(), so the automatic one must be off.
    darud->auto_depth = darud->auto_walk = darud->auto_facing = 0;
    darud->bounce = 1;
    darud->preset = stance::pointing_up;
    darud->points_once = true;
    const Ref<obj_gameshow_battlemanager> show = the<obj_gameshow_battlemanager>();
    speech = introduce(show && show->retry);
}
void obj_dezoda_rerozi_controller::clean_up() {
    if (darud) darud->destroy();
}

void obj_dezoda_rerozi_controller::step() {
    speech.step();
    if (darud) darud->depth = layer::balloons + 1;  // behind his own words, and the panel
    if (stands_still()) return;
    // `calculated_forecast` lets this happen once in each party turn; begin_couples_turn() clears
    // it again.
    if (scr_isphase(Phase::menu) && !calculated_forecast) begin_party_turn();
    count_up();
    if (!scr_isphase(Phase::bullets)) return;

    constexpr int interrupted = 4;  // turn
    // Only while both partners are fighting, and once in that turn: the flag is cleared before the
    // interruption starts. It then advances only as long as the attack has time left.
    if (turns == interrupted && couple_lives() && gag_is_due) gag_is_due = false, gag = interrupt_attack();
    if (global::turntimer > 0) gag.step();
    const Ref<obj_battlecontroller> battle = the<obj_battlecontroller>();
    // With `noreturn` set the story goes on after the attack. `attack_is_over` keeps the speech
    // from being started again in every frame that follows.
    if (battle->noreturn && global::turntimer <= 1 && !attack_is_over) {
        attack_is_over = true;
        speech = after_attack();
    }
}

// --- The story's turns ------------------------------------------------------------------------------------------------------------------

void obj_dezoda_rerozi_controller::begin_party_turn() {
    calculated_forecast = true;
    turn2_turns++;
    if (ilovetv > 0 && turn2_turns > 2) turns = std::max(turns, 2);
    if (ilovetv == 0 && turns > 1 && turn2_turns < sure_to_go_on) turns = 0;
    look_at_sky();
}

void obj_dezoda_rerozi_controller::begin_couples_turn() {
    if (!calculated_forecast) begin_party_turn();  // the enemies had the first turn
    calculated_forecast = attack_is_over = false;
    gag_is_due = true;
    turns = std::min(turns + 1, last_turn);
    // The count may have risen since begin_party_turn() looked at it, so it is tested again here,
    // one turn further on.
    if (ilovetv > 0 && turn2_turns > 2) turns = std::max(turns, 3);
    // With one partner left, that one is the favourite; sun_is_favoured() puts this name before
    // the forecast.
    if (!couple_lives()) lastchosen = rerozi() ? "rerozi" : "dezoda";
    const bool they_talk_afterwards = turns == 3 || turns == 5 || turns == 6;
    the<obj_battlecontroller>()->noreturn = turns == last_turn || (they_talk_afterwards && couple_lives());
    speech = before_attack();
}

// How often the story has gone back to its start: 0 in the party's turns 1 and 2, 1 in turns 3 and
// 4, and 2 in turns 5 and 6.
int obj_dezoda_rerozi_controller::repeats() const { return ilovetv == 0 && turns <= 2 ? (turn2_turns - 1) / 2 : 0; }
int obj_dezoda_rerozi_controller::attack_kind() const { return plan[turns].attack; }
double obj_dezoda_rerozi_controller::attack_frames() const { return plan[turns].frames; }

// Without a chosen partner the forecast decides, and a balance of 0 counts for the snow.
bool obj_dezoda_rerozi_controller::sun_is_favoured() const { return lastchosen.empty() ? sunboost > 0 : lastchosen == "rerozi"; }
void obj_dezoda_rerozi_controller::favour(int side) { sunboost = std::clamp(sunboost + side, -most_favour, most_favour); }

// Gives an empty Ref both when she does not exist and when she is out of the fight, so callers
// need just one test.
Ref<obj_weather_partner> obj_dezoda_rerozi_controller::rerozi() const {
    const Ref<obj_weather_partner> it = the<obj_rerozi_enemy>();
    return it && in_fight(it->myself) ? it : Ref<obj_weather_partner>();
}
Ref<obj_weather_partner> obj_dezoda_rerozi_controller::dezoda() const {
    const Ref<obj_weather_partner> it = the<obj_dezoda_enemy>();
    return it && in_fight(it->myself) ? it : Ref<obj_weather_partner>();
}

// The host's words in the panel.
std::string obj_dezoda_rerozi_controller::message() const {
    const int hint = turn2_turns - 2;  // the first turn is for looking around
    // The hints go before the story's messages. Their five lines cover the party's turns 2 to 6;
    // after that the switch below takes over.
    if (ilovetv == 0 && hint >= 0 && hint < static_cast<int>(std::size(still_none))) return still_none[hint]();
    switch (turns) {
        case 1: return stringsetloc("* These two are a professional power couple!!! Nothing can stop the weather!!", "couple_message_1");
        case 2:
            if (ilovetv == 0) return still_none[std::size(still_none) - 1]();  // nothing to praise
            return stringsetsubloc("* Keep it up guys! That's ~1 I love TV's! But this couple won't let you win so easily!", "couple_message_2", ilovetv);
        case 4: return stringsetloc("* It's normal for couples to fight sometimes! C'mon Rova, tell 'em!", "couple_message_4");
        case 5: return stringsetloc("* Sorrye, I just wanderedeth in here. Are those two... Single?", "couple_message_5");
        case 6: return stringsetloc("* One weather's better than two!! Haha!! Less confusing for the kids!!!", "couple_message_6");
        default: return "";
    }
}

// --- The counter ----------------------------------------------------------------------------------------------------------------------------

void obj_dezoda_rerozi_controller::count_up() {
    // Counts one step at a time and waits for the flash to end before the next. draw() runs that
    // timer down, so it also sets the pace of the counting.
    if (ilovetv_increase > 0 && digit_flash_timer == 0 && ilovetv < ilovetv_goal) {
        if (ilovetv == ilovetv_goal - 1) snd_play(snd_tv_count_full);
        else snd_play_pitch(snd_tv_count, ilovetv_pitch);
        ilovetv++;
        // While it fills, the number left to add is not used up, so it runs on to the goal, and
        // the pitch follows the count: 50 gives 1.5. Otherwise each step uses one up and sounds
        // 0.1 higher.
        if (fills()) {
            ilovetv_pitch = 1 + ilovetv / 100.0;
        } else {
            ilovetv_increase--;
            ilovetv_pitch += 0.1;
        }
        digit_flash_timer = digit_flash_duration;
    }
    if (ilovetv == ilovetv_goal && !fills()) ilovetv_increase = 0;  // there is no more to count, and an ACT waits for it
    if (ilovetv_increase == 0) ilovetv_pitch = 1;
}

void obj_dezoda_rerozi_controller::draw() {
    if (digit_flash_timer > 0) digit_flash_timer--;
    draw_counter();
    draw_forecast();
}

void obj_dezoda_rerozi_controller::draw_counter() {
    const bool shown = scr_isphase(Phase::menu) || scr_isphase(Phase::acting) || fills() || ilovetv == ilovetv_goal;
    // Fades in or out over ten frames.
    digit_alpha = scr_approach(digit_alpha, shown ? 1 : 0, 0.1);
    if (digit_alpha <= 0) return;
    // Half a sine wave: 0 at both ends of the flash and 1 in its middle, so the digits return to
    // red without a jump.
    const double flash = std::sin(std::numbers::pi * digit_flash_timer / digit_flash_duration);
    Colour ink = merge_colour(colour::red, merge_colour(colour::red, colour::white, fills() ? 0.25 : 0.5), flash);
    // A full counter replaces the red with a shimmer whose mixture swings between 0.35 and 0.65.
    // The time is in milliseconds, so one wave takes about 188 of them.
    if (ilovetv == ilovetv_goal)
        ink = merge_colour(colour::orange, colour::yellow, 0.5 + 0.15 * std::sin(world::frame() * 1000.0 / world::frames_per_second / 30));
    draw_tv_counter(ilovetv, ink, digit_alpha);
}

// An automatic player always chooses the left one of two answers.
std::string obj_dezoda_rerozi_controller::hold() const { return exists<obj_choicer_neo>() ? "left" : ""; }
