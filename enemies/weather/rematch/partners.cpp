// The couple as enemies of the rematch. They leave the battle together.
#include "battle/bullets/patterns.hpp"
#include "battle/outcomes.hpp"
#include "core/globals.hpp"
#include "enemies/weather/rematch/rematch.hpp"
#include "party/party.hpp"
#include "party/recruits.hpp"
#include "pictures/props.hpp"
#include "text/messages.hpp"
#include "text/portraits.hpp"
#include "text/speakers.hpp"
#include "text/styles.hpp"

namespace {

// Counted in draws, as laughtimer goes down in draw().
constexpr int laughs_for = 90;                                 // frames
constexpr double dreams_please = 8;                            // percent of mercy
// Two pairs of numbers for the same couple: these are for the rows of the battle at the end of the
// file, the next ones are written into the enemy in farewell(), when it is spared.
constexpr int dezoda_type = 106, rerozi_type = 107;            // types in the rematch
constexpr int dezoda_the_friend = 60, rerozi_the_friend = 61;  // types as the party's friends

// What an ACT takes from the sky. `look` becomes the sprite of the blocker, and so decides which
// weather it matches. The first use shows `found` and `what_for`, later uses only `again`.
struct Thing {
    Sprite look;
    Text found, what_for, again;
};
const Thing telescope{spr_ch3_dezoda_telescope,
                      {"* You looked at the sky and took...&* A telescope!", "rematch_telescope_found"},
                      {"* Blocking moons shows your care for the weather report!", "rematch_telescope_for"},
                      {"* Took a telescope to block moons!", "rematch_telescope_again"}};
const Thing sunglasses{spr_ch3_dezoda_sunglasses,
                       {"* You looked at the sky and took...&* Sunglasses!", "rematch_sunglasses_found"},
                       {"* Blocking suns shows your care for the weather report!", "rematch_sunglasses_for"},
                       {"* Took sunglasses to block suns!", "rematch_sunglasses_again"}};
const Thing umbrella{spr_ch3_dezoda_umbrella,
                     {"* You looked at the sky and took...&* An umbrella!", "rematch_umbrella_found"},
                     {"* Blocking raindrops shows your care for the weather report!", "rematch_umbrella_for"},
                     {"* Took an umbrella to block rain!", "rematch_umbrella_again"}};
const Thing warm_hat{spr_ch3_dezoda_warmhat,
                     {"* You looked at the sky and took...&* A warm hat!", "rematch_warmhat_found"},
                     {"* Blocking ice shows your care for the weather report!", "rematch_warmhat_for"},
                     {"* Took a warm hat to block ice!", "rematch_warmhat_again"}};

// Callers use the result without a check, so the controller must exist before the first ACT or
// attack. Dezoda's set_up makes it.
Ref<obj_dezoda_rerozi_rematch_controller> rematch() { return the<obj_dezoda_rerozi_rematch_controller>(); }

}  // namespace

// What both partners share in the rematch, placed between the concrete enemy (Self) and its class
// from the earlier fight (Lover). Inherited members need `this->`, because the base depends on the
// template's parameters.
template <class Self, class Lover, int friend_type>
struct Reconciled : Object<Self, Lover> {
    int laughtimer = 0;

    Reconciled() { this->head = Mood::gleeful; }
    // The qualified call goes straight to obj_weather_partner, so a set_up that Lover may have of
    // its own does not run.
    void set_up() override { obj_weather_partner::set_up(); }

    // --- Their turn: together
    Attack attack() override {
        // Only the first enemy starts the common turn; the other one returns an empty attack with
        // a bid of 0. A second call of begin_couples_turn would find the forecast flag already
        // cleared, and would change the weather after the cards had shown it.
        if (first_enemy() != this->myself) return {.name = "", .pattern = patterns::none, .bid = 0, .frames = 0};
        return rematch()->begin_couples_turn();
    }
    void attack_begins(Ref<obj_dbulletcontroller> attack) override {
        // The same number means two things. For the ball it is 0 or 3, which the ball pattern
        // turns into 20 or 30 bounces; otherwise it is the kind of weather.
        attack->difficulty = rematch()->plays_ball() ? rematch()->ball_difficulty() : rematch()->weather;
    }
    std::string message() override { return stringsetloc("* lol", "rematch_lol"); }
    void set_speaker() const override {
        const bool host = this->turns == 0;
        if (host) scr_speaker("darud");
        global::fc = host ? face::host : face::nobody;
        global::typer = host ? style_of::host : style_of::dark_world;
    }

    // --- ACTs
    void take(const Thing& thing) {
        const Ref<obj_dezoda_blocker> blocker = make<obj_dezoda_blocker>(this->x, this->y);
        blocker->sprite = thing.look;
        // The list of ACTs starts at 0 while this looks it up with act - 1, so the second ACT is
        // at index 1. The reference lets the next line change the ACT itself.
        bool& known = acts[this->myself][who::rova][this->hero_acts[who::rova].act - 1].simultaneous;
        // std::exchange sets the flag and returns its old value. The first time, the long
        // explanation plays; from then on the ACT counts as simultaneous and gives one line of
        // reply.
        if (std::exchange(known, true)) this->reply(thing.again());
        else this->plays(finds(thing));
    }
    // A coroutine that keeps only a reference to `thing` while it waits for the messages. That
    // works with the constants above, which live as long as the program; a temporary Thing would
    // be gone after the first wait.
    Sequence finds(const Thing& thing) {
        co_await this->says(thing.found());
        co_await this->says(thing.what_for());
    }
    // Either partner can be the target, as please() gives the mercy to both. At 85 percent they
    // get 5 instead of 8, because it stops at 90.
    void be_dreamed_of() { rematch()->please(dreams_please); }

    // --- Together they leave
    void left() override {
        // This loop also reaches the partner that is leaving. Both change state and mood, but one
        // that is no longer in the fight is skipped before the defeat, so it isn't defeated twice.
        // The other gets the same outcome as this one.
        for (obj_weather_partner& it : each<obj_weather_partner>()) {
            it.state = obj_monsterparent::idle;  // keeps the other one from running away
            it.head = Mood::sad;
            if (!in_fight(it.myself)) continue;
            set_outcome(it.myself, outcome_of(this->myself));
            it.scr_monsterdefeat();
        }
    }
    // Sparing one spares both: each says farewell while it still exists, and then both objects go.
    // destroy_all includes this one, so it has to stay the last step.
    void spared() override {
        for (obj_weather_partner& it : each<obj_weather_partner>()) it.farewell();
        this->scr_monsterdefeat();
        destroy_all<obj_weather_partner>();
    }
    // The type changes first, from 107 to 61 for Rerozi and from 106 to 60 for Dezoda, so that
    // Lover::farewell already finds the friend's number and recruit count.
    void farewell() override {
        global::enemy[this->myself].type = friend_type;
        this->recruitcount = scr_recruit_info(friend_type).spares;
        Lover::farewell();
    }

    void draw() override {
        // The reset happens once, on the draw that brings the timer to 0. After that the timer is
        // left alone, so moods set elsewhere are not overwritten. It comes before Lover::draw, so
        // the same frame shows the new head.
        if (laughtimer > 0 && --laughtimer == 0) {
            this->talking = false;
            this->head = Mood::gleeful;
        }
        Lover::draw();
    }
};

struct obj_rerozi_rematch_enemy : Reconciled<obj_rerozi_rematch_enemy, obj_rerozi_enemy, rerozi_the_friend> {
    void take_telescope() { take(telescope); }
    void take_sunglasses() { take(sunglasses); }
};
struct obj_dezoda_rematch_enemy : Reconciled<obj_dezoda_rematch_enemy, obj_dezoda_enemy, dezoda_the_friend> {
    // Dezoda alone makes the controller, so that the couple shares one. Rerozi's ACTs and attack
    // depend on it too, so this row needs her in the battle.
    void set_up() override {
        Reconciled::set_up();
        make<obj_dezoda_rerozi_rematch_controller>(x, y);
    }
    void take_umbrella() { take(umbrella); }
    void take_hat() { take(warm_hat); }
};

// Two loops with a generic lambda, because laughtimer is in Reconciled, and each partner has its
// own instance of that template; obj_weather_partner gives no access to it. Another catch during a
// laugh starts the 90 draws again.
void obj_dezoda_rerozi_rematch_controller::laugh() {
    const auto laughs = [](auto& it) {
        it.talking = true;
        it.laughtimer = laughs_for;
        it.head = Mood::proud;
    };
    for (obj_rerozi_rematch_enemy& it : each<obj_rerozi_rematch_enemy>()) laughs(it);
    for (obj_dezoda_rematch_enemy& it : each<obj_dezoda_rematch_enemy>()) laughs(it);
}

namespace {

constexpr Text blocks{"Blocks#bullets", "rematch_blocks"};

// The common row of both enemies. Partner only picks whose be_dreamed_of the two dream ACTs call.
// The parameters `first` and `second` are copies, so giving them the description here changes
// nothing for the caller.
template <class Partner>
MonsterRow row(int type, Text name, Act first, Act second, Text daroz, Text duzazi) {
    first.about = second.about = blocks;
    const auto dreams = [](Text act, Text what) {
        return Act{.name = act, .simultaneous = true, .starts = on_enemy<&Partner::be_dreamed_of>, .answer = what, .together = {what}};
    };
    // Rova's list is check, first, second. The order fixes the indices at which take() finds an
    // ACT again.
    return {.type = type,
            .name = name,
            .hp = 4440,
            .at = 11,
            .gold = 100,
            .sparepoint = 0,
            .rova = {{.name = check_act.name, .starts = on_enemy<&obj_weather_partner::be_checked>}, first, second},
            .daroz = {dreams(standard_names[0], daroz)},
            .duzazi = {dreams(standard_names[1], duzazi)}};
}

// Umbrella lands at index 1 and WarmHat at index 2, behind the check.
const Monster dezoda{row<obj_dezoda_rematch_enemy>(
    dezoda_type, {"Dezoda", "monster_dezoda"}, {.name = {"Umbrella", "rematch_umbrella"}, .starts = on_enemy<&obj_dezoda_rematch_enemy::take_umbrella>},
    {.name = {"WarmHat", "rematch_warmhat"}, .starts = on_enemy<&obj_dezoda_rematch_enemy::take_hat>}, {"* Daroz dreamed of puddles!", "rematch_daroz_hers"},
    {"* Duzazi hoped for fresh snow!", "rematch_duzazi_hers"})};
const Monster rerozi{row<obj_rerozi_rematch_enemy>(
    rerozi_type, {"Rerozi", "monster_rerozi"}, {.name = {"Telescope", "rematch_telescope"}, .starts = on_enemy<&obj_rerozi_rematch_enemy::take_telescope>},
    {.name = {"Sunglasses", "rematch_sunglasses"}, .starts = on_enemy<&obj_rerozi_rematch_enemy::take_sunglasses>},
    {"* Daroz dreamed of sunny days!", "rematch_daroz_his"}, {"* Duzazi hoped for starry nights!", "rematch_duzazi_his"})};

}  // namespace
