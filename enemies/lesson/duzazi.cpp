// The lesson with Duzazi as an enemy: he stands beside his dummy, throws a few balls, and can be hugged.
#include "battle/bullets/bullets.hpp"
#include "battle/bullets/soul.hpp"
#include "battle/encounters.hpp"
#include "battle/heroes/heroes.hpp"
#include "battle/rules.hpp"
#include "core/autoplay.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/view.hpp"
#include "enemies/lesson/lesson.hpp"
#include "enemies/lesson/words.hpp"
#include "flags/earlier_foes.hpp"
#include "party/party.hpp"
#include "pictures/battle_heroes.hpp"
#include "pictures/earlier_balls.hpp"
#include "pictures/props.hpp"
#include "text/messages.hpp"
#include "text/writer.hpp"

namespace {
// The types must match the .type of the rows below, since the encounter names its foes by them.
constexpr int duzazi_battle = 170, duzazi_type = 4, dummy_type = 109;
// Only has to outlast the talks and balls: teaches_dodging() ends the turn itself.
constexpr double as_long_as_it_takes = 999;  // frames
}  // namespace

// A ball that grows, then flies towards the soul. A shy one flies away from it.
struct obj_duzazibullet : Object<obj_duzazibullet, obj_timed_bullet> {
    bool special = false;  // true: a shy one
    FIELDS(special)

    obj_duzazibullet() { sprite = spr_duzazi_ball; }
    // Aims at where the soul is at this moment and doesn't correct later. A negative pace turns
    // the direction round, so a shy ball flies off at the same speed. Without a soul no movement
    // is set.
    void alarm0() override {
        constexpr double pace = 6;
        if (const Ref<obj_heart> soul = the<obj_heart>()) move_towards(soul->centre_x(), soul->centre_y(), special ? -pace : pace);
    }
};

// Teaches in three steps. The first is played during the bullet turn by teaches_dodging();
// afterwards line() starts comments(), which answers Rova's last command. Once won is set, both
// enemies can be spared, and the remaining answers no longer depend on reaching a further step.
struct obj_duzazienemy : Object<obj_duzazienemy, obj_lesson_enemy>, KeyHints {
    // message() uses the value as an index into hints[], so both must keep the same order.
    enum Step { dodge_first, fight, act_out };
    int plot = dodge_first;
    FIELDS(plot)

    obj_duzazienemy() {
        sprite = idlesprite = sparedsprite = spr_duzazib_idle_enemy;
        hurtsprite = spr_duzazib_shock_enemy;
        recruitable = tires = false;
    }

    Attack attack() override {
        const bool first = plot == dodge_first;
        const double duration = first ? as_long_as_it_takes : 0;
        return {.name = "Lesson", .pattern = patterns::none, .frames = duration, .box = {.frames = duration, .has_box = first, .has_soul = first}};
    }
    // From here on the sequence leads the turn: it throws the balls, talks between them and calls
    // end_turn().
    void attack_begins(Ref<obj_dbulletcontroller> /*unused*/) override {
        if (plot == dodge_first) speech = teaches_dodging();
    }
    // The same way as in dummy.cpp: the talk runs as a sequence, and the line itself stays empty.
    std::string line() override {
        speech = comments();
        return {};
    }
    std::string message() override {
        static constexpr Text hints[] = {{"* Duzazi looks on expectedly.", "lesson_looks_on"},
                                         {"* Select the SWORD ICON to ATTACK the Dummy!", "lesson_select_sword"},
                                         {"* Select the ACT ICON and HUG the Dummy!", "lesson_select_act"}};
        // won goes before plot, because a hug of the dummy or of Duzazi can win while plot is
        // still at fight.
        return won ? lesson::try_spare() : hints[plot]();
    }
    void step() override {
        // Called each frame until teaches_dodging() sets plot to fight, so the turn can't end
        // while he is still talking.
        if (plot == dodge_first && scr_isphase(Phase::bullets)) hold_turn();
        Parent::step();
    }

    std::string press() const override { return exists<obj_writer>() ? "confirm" : ""; }  // he speaks between the balls, too

    Sequence be_hugged();
    Sequence sees_dummy_hugged();

private:
    bool won = false;
    // hits counts hits on the dummy after the fight step, own_hits those on Duzazi in either step.
    int misses = 0, hits = 0, own_hits = 0, defends = 0, hugs = 0;
    // Two values, because a FIGHT may go to either enemy; after_fight() finds out which one lost
    // HP.
    double hp_before = 0, dummys_hp = 0;

    static void throw_ball(double dx, double dy);
    Sequence teaches_dodging();
    Sequence blushes();
    Sequence comments();
    void remember();
    Says answer();
    Says after_fight();
    Says after_hit();
    Says after_hit_on_duzazi();
    Says gives_up(lesson::Verdict why);
    void allow_sparing(lesson::Verdict why);
};

// Duzazi's dummy. It can be hit or hugged, and does nothing.
struct obj_duzazis_dummy : Object<obj_duzazis_dummy, obj_lesson_enemy> {
    obj_duzazis_dummy() {
        sprite = idlesprite = hurtsprite = sparedsprite = spr_dummynpc;
        recruitable = false;
    }
    // Adds nothing to the enemies' turn; the box and its duration come from Duzazi's attack().
    Attack attack() override {
        return {.name = "", .pattern = patterns::none, .bid = 0, .frames = 0, .box = {.frames = 0, .has_box = false, .has_soul = false}};
    }
    // Empty, since Duzazi writes the battle message for both.
    std::string message() override { return {}; }
    Sequence be_hugged();
};

// --- Dodging ---------------------------------------------------------------------------------------------------------------------------------

void obj_duzazienemy::throw_ball(double dx, double dy) {
    // The offset counts from where the soul is now, so moving beforehand doesn't bring a ball
    // nearer. Without a soul nothing is thrown.
    if (const Ref<obj_heart> soul = the<obj_heart>()) make<obj_duzazibullet>(soul->x + dx, soul->y + dy);
}

// Three balls. If one of them hits, a single one follows, and if that hits, too, a shy one.
Sequence obj_duzazienemy::teaches_dodging() {
    // A reference, so each later look at hp sees the current value, while before keeps a copy to
    // compare with.
    const double& hp = global::hp[who::rova];
    double before = hp;
    // One from the right, one from the left, one from above. HP are compared only after 35 + 35 +
    // 60 = 130 frames, so it doesn't matter which ball hit.
    throw_ball(150, 0);
    co_await frames(35);
    throw_ball(-150, 0);
    co_await frames(35);
    throw_ball(8, -150);
    co_await frames(60);
    bool hurt = hp < before;
    if (hurt) {
        co_await tells(lesson::too_many);
        // Taken anew, or the HP lost to the first three balls would count against the single one.
        before = hp;
        throw_ball(8, -150);
        co_await frames(60);
        // From here on hurt speaks of the single ball alone: whoever dodges it gets the cheers
        // after all.
        hurt = hp < before;
    }
    if (hurt) {
        co_await tells(lesson::silence);
        const Ref<obj_heart> soul = the<obj_heart>();
        // Starts at a fixed place in the view, level with the soul; without a soul, at Duzazi's
        // own height.
        if (const Ref<obj_duzazibullet> ball = make<obj_duzazibullet>(camerax() + 440, soul ? soul->y + 8 : y)) {
            ball->special = true;
            // Sets its own wait before flying off. Of the 80 frames below about 40 are left for
            // the flight, some 240 pixels at a pace of 6.
            ball->alarm[0] = 40;
        }
        co_await frames(80);
        // Said without another look at the HP, so this branch ends the same way for everybody.
        co_await tells(lesson::dodged_one);
    } else {
        co_await tells(lesson::cheers);
    }
    co_await tells(lesson::icons);
    // Goes first: step() stops holding the turn, and message() gives the hint for FIGHT.
    // remember() must also come before the party's turn, so that the first hit has something to be
    // compared with.
    plot = fight;
    remember();
    global::battlemsg = message();
    end_turn();
}

// --- Between the turns ---------------------------------------------------------------------------------------------------------------------

Sequence obj_duzazienemy::comments() {
    // answer() needs the HP from before the party's turn, so remember() follows it. message()
    // follows too, since answer() may change plot or won.
    co_await tells(answer());
    global::battlemsg = message();  // a turn without bullets doesn't set it
    remember();
}

void obj_duzazienemy::remember() {
    hp_before = global::enemy[myself].hp;
    const Ref<obj_duzazis_dummy> dummy = the<obj_duzazis_dummy>();
    // The dummy may be missing; then 0 is kept, and after_fight() doesn't look at it.
    dummys_hp = dummy ? global::enemy[dummy->myself].hp : 0;
}

// Returns the talks and also moves plot and the counters, so it may run only once per turn.
obj_duzazienemy::Says obj_duzazienemy::answer() {
    if (plot == dodge_first) return {&lesson::soul_of_a_human};
    switch (global::hero[slot_of(who::rova)].action) {
        case action::fight: return after_fight();
        case action::defend:
            if (defends >= lesson::patience) return gives_up(lesson::defended_too_much);
            // The first time gives not_in_this_lesson. After that the counter has already gone up:
            // the second time it is 2 and picks defends[1], the fourth time defends[3]. The fifth
            // time he gives up.
            return {defends++ == 0 ? &lesson::not_in_this_lesson : &lesson::defends[defends - 1]};
        case action::item: return {&lesson::great_item};
        // Also the answer to ACTs and SPARE, after whatever their own sequences have said.
        default: return {&lesson::silence};
    }
}

obj_duzazienemy::Says obj_duzazienemy::after_fight() {
    const Ref<obj_duzazis_dummy> dummy = the<obj_duzazis_dummy>();
    // Looks at the dummy first; if neither enemy has lost HP, it was a miss.
    if (dummy && global::enemy[dummy->myself].hp < dummys_hp) return after_hit();
    if (global::enemy[myself].hp < hp_before) return after_hit_on_duzazi();
    // After the fight step misses are no longer counted. He gives up only if all nine had been
    // used up before.
    if (plot != fight) return misses >= lesson::most_misses ? gives_up(lesson::missed_too_much) : Says{&lesson::silence};
    const Talk* const hint = &lesson::misses[misses++];
    // The ninth miss still gets its hint, misses[8], and leads on to ACTing without a hit.
    if (misses >= lesson::most_misses) plot = act_out;
    return {hint};
}

obj_duzazienemy::Says obj_duzazienemy::after_hit() {
    constexpr double amazing = 50;  // HP
    // The hit that ends the fight step isn't counted. The next gets enough_hits[0], the one after
    // likes_attacking, and the third of these makes him give up.
    if (plot != fight) return hits < 2 ? Says{hits++ == 0 ? &lesson::enough_hits[0] : &lesson::likes_attacking} : gives_up(lesson::hit_too_much);
    plot = act_out;
    if (misses >= 6) return {&lesson::at_last};
    // Relies on the dummy being there, which after_fight() has tested just before calling this.
    const double lost = dummys_hp - global::enemy[the<obj_duzazis_dummy>()->myself].hp;
    return {lost > amazing ? &lesson::amazing : &lesson::timing, &lesson::on_to_acting};
}

obj_duzazienemy::Says obj_duzazienemy::after_hit_on_duzazi() {
    // Traced from 0: the first hit passes both tests and leaves 1, the second leaves 2 and gets
    // missed_again, the third ends up here.
    if (own_hits >= 2) return gives_up(lesson::duzazi_hit_too_much);
    if (own_hits++ > 0) return {&lesson::missed_again};
    // The first hit on him ends the fight step as well; the old value decides which talk follows.
    const bool was_to_fight = std::exchange(plot, act_out) == fight;
    return {&lesson::you_missed, was_to_fight ? &lesson::you_can_attack : &lesson::not_acting};
}

obj_duzazienemy::Says obj_duzazienemy::gives_up(lesson::Verdict why) {
    allow_sparing(why);
    return {why == lesson::duzazi_hit_too_much ? &lesson::hard_to_teach : &lesson::gives_up};
}

// Ends the lesson, not the battle: SPARE is still up to Rova. It may be called again later, and
// then the newer verdict replaces the older one in the flag.
void obj_duzazienemy::allow_sparing(lesson::Verdict why) {
    won = true;
    global::flag[flag_lesson] = why;
    // Fills the mercy of Duzazi and his dummy alike, for both have to be spared.
    for (const obj_lesson_enemy& it : each<obj_lesson_enemy>()) global::enemy[it.myself].mercy = global::enemy[it.myself].full_mercy;
}

// --- ACTs ------------------------------------------------------------------------------------------------------------------------------------

Sequence obj_duzazienemy::be_hugged() {
    co_await says(stringsetloc("* You hug DUZAZI.", "lesson_hug_duzazi"));
    co_await lesson::hug(global::enemy[myself].x - 42, global::enemy[myself].y - 16, blushes());
    // Only after lesson::hug() is over, so he blushes until Rova is back in place.
    idlesprite = spr_duzazib_idle_enemy;
}
Sequence obj_duzazienemy::blushes() {
    idlesprite = spr_duzazib_idle_enemy_blush;
    // The counter goes up only after the talk. The first hug finds 0, the second finds 1 and wins,
    // and from the third on the index stays at 2.
    co_await tells(lesson::enemy_hugs[std::min(hugs, 2)]);
    if (hugs++ == 1) allow_sparing(lesson::duzazi_hugged);
}

Sequence obj_duzazis_dummy::be_hugged() {
    co_await says(stringsetloc("* You hug the DUMMY.", "lesson_hug"));
    // Stays empty if Duzazi isn't there. Otherwise the words are his sequence, working on his plot
    // and won, although the dummy's ACT runs it.
    Sequence words;
    if (const Ref<obj_duzazienemy> duzazi = the<obj_duzazienemy>()) words = duzazi->sees_dummy_hugged();
    co_await lesson::hug(global::enemy[myself].x - 90, global::enemy[myself].y - 30, std::move(words));
}
Sequence obj_duzazienemy::sees_dummy_hugged() {
    if (won) {
        co_await tells(lesson::kind_one);
        co_return;
    }
    // Hugging before any hit adds one more talk. plot stays as it is, because won takes over in
    // message().
    if (plot == fight) co_await tells(lesson::rather_hugs);
    co_await tells(lesson::now_spare);
    allow_sparing(lesson::hugged);
}

// --- The monster rows --------------------------------------------------------------------------------------------------------------------------

static const Monster duzazi{{
    .type = duzazi_type,
    .name = {"Duzazi", "monster_duzazi"},
    .hp = 90,
    .at = 8,
    .df = 6,
    .sparepoint = 0,
    .rova = {{.name = check_act.name, .answer = {"* DUZAZI - AT 8 DF 12&* A moth with a lesson plan.", "lesson_check_duzazi"}},
             {.name = {"Hug", "old_act_hug"}, .starts = on_enemy<&obj_duzazienemy::be_hugged>}},
}};
// Unlike the row in dummy.cpp, Hug gives no mercy here; it comes from allow_sparing() at the end
// of sees_dummy_hugged().
static const Monster dummy{{
    .type = dummy_type,
    .name = {"Dummy", "monster_dummy"},
    .hp = 450,
    .sparepoint = 0,
    .rova = {{.name = check_act.name, .answer = {"* DUMMY - AT 0 DF 0&* Cotton on a stick.&* It has somebody's smile.", "lesson_check_dummy"}},
             {.name = {"Hug", "old_act_hug"}, .starts = on_enemy<&obj_duzazis_dummy::be_hugged>}},
}};

// Duzazi is an enemy here, so Rova is alone in the party.
struct lesson_for_one : Object<lesson_for_one, obj_battlerules> {
    // Making the object replaces the party: Rova in the first place, 0 in the other two. The old
    // party is kept here until clean_up() puts it back.
    const std::array<int, 3> before = std::exchange(global::party, {who::rova});
    void clean_up() override { global::party = before; }
};

// The last entry makes lesson_for_one, so the change of party belongs to this battle only.
static const Encounters side_by_side{{{duzazi_battle,
                                       {foe<obj_duzazis_dummy>(dummy_type, {500, 60}), foe<obj_duzazienemy>(duzazi_type, {470, 160})},
                                       Text{"* The tutorial begins.", "old_tutorial"},
                                       {},
                                       {},
                                       [] { make<lesson_for_one>(); }}}};
