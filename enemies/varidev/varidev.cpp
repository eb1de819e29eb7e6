// Varidev as an enemy of an earlier chapter: a bunny under a heap of dust. The party has to blow off all of it in one ACT. His row is in
// enemies/dozadov, because he is sometimes found under a Dozadov's dust.
#include "battle/acts.hpp"
#include "battle/bullets/patterns.hpp"
#include "battle/encounters.hpp"
#include "battle/enemy.hpp"
#include "core/controls.hpp"
#include "core/fresh.hpp"
#include "core/instances.hpp"
#include "core/sound_restart.hpp"
#include "enemies/dozadov/dozadov.hpp"
#include "party/party.hpp"
#include "pictures/dozadov.hpp"
#include "pictures/varidev.hpp"
#include "sounds/enemies.hpp"
#include "text/glyphs.hpp"
#include "text/messages.hpp"
#include "text/writer.hpp"

namespace {

constexpr int type = 13;
// A breath adds 12 of the 100 that are needed, so nine quick breaths do it: eight make 96, the
// ninth 108.
constexpr double clubs = 30, questions = 32;  // patterns
constexpr double strength_a_breath = 12, full_strength = 100;
constexpr int time_to_blow = 90, shown_for = 20, shakes_until = 6, between_breaths = 2;  // frames

constexpr Text dusty[] = {{"Hfff...&Hfff...", "varidev_old_1"},
                          {"Nobody sweeps&under the bed.", "varidev_old_2"},
                          {"Once I was&a sock.", "varidev_old_3"},
                          {"Achoo.&Bless me.", "varidev_old_4"}};
constexpr Text clean[] = {{"So this is&a breeze!", "varidev_old_clean_1"},
                          {"I have feet!&I have TWO!", "varidev_old_clean_2"},
                          {"I can hear&colors again!", "varidev_old_clean_3"},
                          {"Squeaky.&Also, clean.", "varidev_old_clean_4"}};
constexpr Text away{"* One more breath, and off he went, over the hills!", "varidev_old_away"},
    all_away{"* One big breath, and off they went, over the hills!", "varidev_old_away_all"},
    it_is_off{"* The dust is off! There was a bunny under it!", "varidev_old_clean"}, it_settles{"* The dust settled again.", "varidev_old_settled"};
constexpr Text rare{"There is a marble&in here. It's mine.", "varidev_old_rare"};

}  // namespace

// The ACT raises blowamt, and draw_body() turns it into his width, so he thins while the player
// presses. blown is the lasting result: it changes his lines and his picture, and decides whether
// the next breath cleans him or sends him off.
struct obj_varidev_enemy : Object<obj_varidev_enemy, obj_monsterparent>, KeyHints {
    double blowamt = 0;
    int blowtimer = 0;
    bool blowing = false, blown = false;
    FIELDS(blowamt, blowtimer, blowing, blown)

    obj_varidev_enemy() {
        sprite = idlesprite = spr_varidev_dusty;
        hurtsprite = spr_varidev_touched;
        sparedsprite = spr_varidev_enemy_spared;
        tires = false;  // not yet at half of its hit points
    }
    void step() override {
        Parent::step();
        // With `tires` off, this is what makes him tired, at a third of his hit points.
        if (state == hurt && in_fight(myself) && hp_share() <= 1 / 3.0) scr_monster_make_tired(myself);
    }
    // Shows the key hint just while the loop in be_blown_on() listens for presses.
    std::string press() const override { return blowing ? "confirm" : ""; }

    std::string line() override {
        constexpr int rarely = 50;
        if (blown) return fresh(clean)();
        return chance::whole(1, rarely) == 1 ? rare() : fresh(dusty)();
    }
    // All Varidevs choose the same attack, because questions can't be answered while clubs fly.
    Attack attack() override {
        asks = chance::whole(0, 1) == 1;
        // Each one rolls, then takes over the choice of a Varidev in a lower slot. So the lower
        // slots must have chosen first: slot 1 copies slot 0, and slot 2 copies either of them,
        // which by then agree.
        for (const obj_varidev_enemy& it : each<obj_varidev_enemy>())
            if (it.myself < myself && in_fight(it.myself)) asks = it.asks;
        return {
            .name = asks ? "VaridevQuestions" : "VaridevClubs", .pattern = asks ? questions : clubs, .frames = 170, .box = {.frames = 120}, .for_all = asks};
    }
    void attack_begins(Ref<obj_dbulletcontroller> it) override {
        it->grazepoints = 9;
        it->timepoints = 3;
    }
    std::string message() override {
        // Changes a local copy, so the row itself keeps its own priority.
        Remarks his = its_row().remarks;
        his.happy_priority = 100;  // also before the remark that he is weak
        return remark(his, -1);
    }
    void act(int hero, int row) override {
        // These are compared with the row number, from check = 0 to warn = 3, so their order must
        // stay that of the ACT rows.
        enum { check, blow_on, blow_on_all, warn };
        if (hero != who::rova) return Parent::act(hero, row);
        if (row == check) return reply(stringsetloc("* VARIDEV - Nine parts dust, one part bunny.", "varidev_old_check"));
        if (row == warn) return be_warned();
        plays(be_blown_on(row == blow_on_all));
    }
    void draw() override {
        // Runs down once per drawn frame and may go below zero. Both the picture in draw_body()
        // and the loss of strength in be_blown_on() depend on it.
        blowanimtimer--;
        Parent::draw();
    }
    void draw_body() override;
    // Half of the width that he has lost, so that he thins towards his middle. At blowamt 50
    // xscale is 1.5: he is half a sprite width narrower and moves by a quarter.
    double shadow_shift() const override { return draw::sprite_width(idlesprite) * (2 - xscale) / 2; }

private:
    // Kept as a member because the Varidevs in higher slots read it in attack().
    bool asks = false;
    // Frames that the last breath still shows; pixels that he shakes to each side.
    int blowanimtimer = 0, shakes = 0;

    Sequence be_blown_on(bool everybody);
    void breathe();
    void lose_dust();
    void dust(int puffs) const { puff_dust(*this, puffs, 1, depth - 1); }
    void be_warned();
};

// --- ACTs ---------------------------------------------------------------------------------------------------------------------------------

Sequence obj_varidev_enemy::be_blown_on(bool everybody) {
    std::vector<Ref<obj_varidev_enemy>> targets, still_dusty;
    for (obj_varidev_enemy& it : each<obj_varidev_enemy>()) {
        if (!in_fight(it.myself) || (!everybody && it.myself != myself)) continue;
        targets.emplace_back(it);
        if (!it.blown) still_dusty.emplace_back(it);
    }
    if (still_dusty.empty()) {
        const Text& words = everybody ? all_away : away;
        co_await says(words());
        // The others are spared here; this one goes through leave_after_act(), since the ACT is
        // his.
        for (const Ref<obj_varidev_enemy>& it : targets)
            if (it->myself != myself) it->spared();
        leave_after_act();
        co_return;
    }

    msgset(0, stringsetsubloc("* Press ~1 repeatedly!", "croak_press", scr_get_input_name(button::confirm)));
    scr_battletext_default(*this);
    blowing = true;
    // Each try starts from nothing; strength from an earlier one doesn't count.
    for (const Ref<obj_varidev_enemy>& it : still_dusty) it->blowamt = 0;
    blowtimer = time_to_blow;
    bool begun = false;
    // Counts the breaths for all, even if this one is clean.
    for (int buffer = between_breaths + 1; blowtimer > 0 && blowamt < full_strength; co_await frames(1)) {
        buffer--;
        // The clock stands still until the first breath, so the player can read the prompt without
        // losing time.
        if (begun) blowtimer--;
        // Strength fades by 1 per frame, but not before the last breath has stopped showing, 20
        // drawn frames later.
        if (blowamt > 0 && blowanimtimer <= 0) blowamt -= 1;
        if (!button1_p() || buffer > 0) continue;
        begun = true;
        buffer = between_breaths;
        // Comes before the strength is added, so the pitch climbs from 1 through 1.12 to 1.96 at
        // the ninth breath.
        snd_restart(snd_croak, 1, 1 + blowamt / 100);
        blowamt += strength_a_breath;
        for (const Ref<obj_varidev_enemy>& it : still_dusty) {
            it->blowamt = blowamt;
            it->breathe();
        }
        // breathe() has set this for the dusty ones. A clean Varidev who leads the ACT needs it
        // too, or his count would fade between quick breaths.
        blowanimtimer = shown_for;
    }
    blowing = false;
    // Takes the prompt away before the result is told.
    destroy_all<obj_writer>();
    const bool enough = blowamt >= full_strength;
    for (const Ref<obj_varidev_enemy>& it : still_dusty) {
        if (enough) it->lose_dust();
        // Also after a failure, which gives him his full width back.
        it->blowamt = 0;
    }
    blowamt = 0;
    co_await frames(15);
    const Text& words = enough ? it_is_off : it_settles;
    co_await says(words());
}

void obj_varidev_enemy::breathe() {
    blowanimtimer = shown_for;
    // Every breath starts the shaking afresh at its widest.
    shakes = 5;
    dust(6);
}
void obj_varidev_enemy::lose_dust() {
    blown = true;
    xscale = 2;  // for the place of the mercy number
    // From now on he is drawn as the clean bunny, also when he is hurt.
    hurtsprite = spr_varidev_enemy_hurt;
    idlesprite = spr_varidev_enemy_spared;
    add_mercy(100);
    dust(15);
}

void obj_varidev_enemy::be_warned() {
    // The remark goes to enemies still in the fight, but the guard below is set for every slot.
    for (const int slot : slots)
        if (in_fight(slot)) global::enemy[slot].comment = stringsetloc("(Warned)", "varidev_old_warned");
    for (EnemySlot& it : global::enemy) it.on_guard = true;
    reply(scr_monsterpop() > 1 ? stringsetloc("* You and Duzazi pointed at Daroz^1, and then at the exits.", "varidev_old_warned_all")
                               : stringsetloc("* You and Duzazi pointed at Daroz^1. He hid in his own dust.", "varidev_old_warned_one"));
}

// --- His look: he gets thinner with each breath ---------------------------------------------------------------------------------------------

void obj_varidev_enemy::draw_body() {
    // One breath makes it 1.88. It has to be set before shadow_shift(), which reads it.
    xscale = blown ? 2 : 2 - blowamt / 100;
    const double aside = shadow_shift();
    siner += frame_speed;
    // The timer is 19 at the first draw after a breath, so the touched picture stays for 13
    // frames, down to 7, unless another breath restarts it. A clean one skips this, because the
    // timer is still high when the dust comes off.
    if (blowanimtimer > shakes_until && !blown) {
        // Falls every third frame, so 5 pixels shrink to 1 or 0 while the picture is shown.
        if (shakes > 0 && world::frame() % 3 == 0) shakes--;
        draw::sprite(spr_varidev_touched, 0, x + aside + (world::frame() % 2 == 0 ? shakes : -shakes), y, look());
        return;
    }
    draw_part(current_sprite(), siner, aside);
}

namespace {

Foe varidev(Place place) { return foe<obj_varidev_enemy>(type, place); }
constexpr Text several{"* Varidevs slithered in the way!", "encounter_17"};
const Encounters met{{
    {16, {varidev({480, 140})}, Text{"* Varidev slithered in the way!", "encounter_16"}},
    {17, {varidev({480, 60}), varidev({460, 180})}, several},
    {32, {varidev({480, 20}), varidev({500, 120}), varidev({460, 220})}, several},
}};

}  // namespace
