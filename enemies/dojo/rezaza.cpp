// Rezaza Rad never attacks. He teaches how to save turns: ACT and SPARE in one turn, then make an enemy TIRED and PACIFY it in one turn. If the party
// only does the first half, he undoes it: his stubble grows back, or he drinks coffee.
#include "battle/controller.hpp"
#include "battle/enemy.hpp"
#include "battle/exits.hpp"
#include "battle/heroes/heroes.hpp"
#include "battle/layers.hpp"
#include "battle/outcomes.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "flags/texts.hpp"
#include "gfx/afterimages.hpp"
#include "gfx/animations.hpp"
#include "gfx/markers.hpp"
#include "overworld/scenery/movers.hpp"
#include "party/party.hpp"
#include "pictures/battle.hpp"
#include "pictures/battle_heroes.hpp"
#include "pictures/earlier_foes.hpp"
#include "sounds/things.hpp"
#include "text/messages.hpp"

namespace {

constexpr double pacify_costs = 40;  // TP
// Where Shave stands among Rova's ACTs in the Monster below, counted from 0. comes_back() writes
// SleepyStory over this row, so the two must agree.
constexpr int shave_row = 1;
enum Mood { calm, glad, shocked };  // \M in his texts

// The row is shaved as 0 or 1 and the column is a Mood, so the pictures must keep the order of the
// enum.
constexpr Sprite looks[2][3] = {{spr_rezaza, spr_rezaza_glad, spr_rezaza_shocked}, {spr_rezaza_shaved, spr_rezaza_shaved_glad, spr_rezaza_shaved_shocked}};

using Words = std::vector<Text>;  // a balloon each
const Words wrong_act{{"\\M2Boss^1! Don't listen to&that^1! That's the wrong&ACT!^1! The wrong ACT!^1!", "rezaza_wrong_act"}},
    spares_me{{"Ohhhh, boss,&you're sparing&me!?", "rezaza_spared"}},
    well_done{{"You did it, Boss!^1&If you can manage to SPARE enemies right away...", "rezaza_done_1"},
              {"Battles will go&a lot faster!&That's all!", "rezaza_done_2"}},
    first_lesson{{"Boss!", "rezaza_boss"},
                 {"You can ACT&and SPARE on&the same turn!", "rezaza_first_1"},
                 {"If you know Rova's&ACT will give an&enemy 100`% mercy...", "rezaza_first_2"},
                 {"SPARE them on&the same turn&with Daroz&or Duzazi!", "rezaza_first_3"}},
    first_again{{"Boss^1!&You gotta ACT&and SPARE on&the same turn!", "rezaza_first_again"}},
    second_lesson{{"\\M2WAIT A SECOND!!!^1&I got something else&to remind you of!", "rezaza_second_1"},
                  {"\\M0Boss!", "rezaza_second_2"},
                  {"It works the&same with making&an enemy TIRED!", "rezaza_second_3"},
                  {"If an ACT&will make an&enemy TIRED...", "rezaza_second_4"},
                  {"Use Duzazi's PACIFY&right away!", "rezaza_second_5"}},
    it_costs{{"Of course, PACIFY is MAGIC,&so you'll need TP.", "rezaza_costs_1"},
             {"Spend a turn&DEFENDING to gain TP&if you have to, boss!", "rezaza_costs_2"}},
    defend_first{{"Boss^1! If you don't&have the TP to use&PACIFY^1, DEFENDing&will give you TP!", "rezaza_defend"}},
    second_again{{"Boss^1! You're putting me&to SLEEP^1! I mean, you&AREN'T^1! Make me TIRED&and PACIFY me, boss!", "rezaza_second_again"}};

}  // namespace

// A hair of Rezaza's beard. It bursts away from him, drifts, and ends as a sparkle.
struct obj_dojo_shaveeffect : Object<obj_dojo_shaveeffect> {
    // Has to be set right after the hair is made, as be_shaved() does, because alarm0() reads it a
    // frame later.
    Ref<> creator;
    // May start below 0 to delay the sparkle: from -3 it takes eleven frames of drifting to reach
    // 8, from 0 only eight.
    int sparkle_timer = 0;

    obj_dojo_shaveeffect() {
        sprite = spr_rezaza_hair;
        frame_speed = 0;
        xscale = yscale = 2;
        colour = hexcolor(0x283f64);
        alarm[0] = 1;
    }
    void alarm0() override {
        // The line from the middle of Rezaza through the hair, so each hair flies outwards from
        // its own side.
        direction = direction_to(creator->x + creator->width() / 2, creator->y + creator->height() / 2, x, y);
        speed = 15 + chance::below(3);
        friction = 2 + chance::below(1);
    }
    void step() override {
        constexpr int sparkles_at = 8;
        // friction is 0 until alarm0() has run, so a hair that hasn't burst away yet is left
        // alone. Clearing friction here holds the speed at exactly drift_speed, which the next
        // line compares with.
        if (friction > 0 && speed <= drift_speed) speed = drift_speed, friction = 0;
        if (same(speed, drift_speed) && ++sparkle_timer == sparkles_at) frame_speed = 1;
    }
    // The picture stands still until the sparkle sets frame_speed, so this can't come earlier.
    void animation_end() override { destroy(); }
    void draw() override {  // it turns white
        draw_self();
        // Starting at -0.6, the value is -0.35 and -0.1 in the first two draws, and the white
        // shows from the third, at 0.15.
        if (whiteness < 1) whiteness += 0.25;
        if (whiteness <= 0) return;
        const draw::Keep keep;
        draw::state().solid = true;
        draw::sprite(sprite, frame, x, y, {xscale, yscale, angle, colour::white, whiteness});
    }

private:
    double whiteness = -0.6, drift_speed = 0.1 + chance::below(0.1);
};

// Rezaza after a single blow: he flies through the ceiling, spinning.
struct obj_launchanim : Object<obj_launchanim> {
    obj_launchanim() {
        frame_speed = 0;
        xscale = yscale = 2;
        hspeed = 7;
        vspeed = -16;
        depth = layer::spells;
    }
    void step() override {
        angle -= 24;
        scr_afterimage(this)->fadeSpeed = 0.1;
        if (y < cameray() - 120) destroy();
    }
};

// The party's turn only leaves notes here: was_checked, was_spared, was_pacified,
// pacified_too_soon, and the mercy or TIRED state of the enemy. In his own turn teaches() reads
// them, picks the words for the current lesson, and undoes what was only half done. lesson moves
// from greets to act_and_spare after his first talk, and to tire_and_pacify once he has been
// spared.
struct obj_dojo_spareenemy : Object<obj_dojo_spareenemy, obj_monsterparent> {
    enum { greets, act_and_spare, tire_and_pacify } lesson = greets;
    bool shaved = false;
    int beardcount = 0;  // how often the beard has grown back
    FIELDS(shaved, beardcount)

    obj_dojo_spareenemy() {
        sprite = spr_rezaza;
        frame_speed = 1 / 6.0;
        recruitable = false;
    }
    void set_up() override {
        Parent::set_up();
        global::ambush = first_turn::enemies;  // the lesson comes first
    }
    // The mood is a global flag, so it would outlast him if it weren't put back.
    void clean_up() override { global::flag[flag_mood] = calm; }

    // --- His turn: he only talks -------------------------------------------------------------------------------------------------------
    void step() override {
        // Tested before anything else, so that a Rezaza who was struck out of the fight flies off
        // instead of taking his usual step.
        if (!in_fight(myself) && state == hurt) return be_launched();
        if (!in_fight(myself) || !scr_isphase(Phase::talk)) return Parent::step();
        // A new talk begins only when the last one is over. While he talks, Parent::step() isn't
        // called at all.
        if (his_turn.over()) his_turn = teaches();
        his_turn.step();
    }

    // After a SPARE or PACIFY he stays for his next words.
    void spared() override {
        (outcome_of(myself) == outcome::pacified ? was_pacified : was_spared) = true;
        // Only a SPARE is taken back. After a PACIFY the outcome stands, and teaches() ends the
        // fight.
        if (was_spared) set_outcome(myself, outcome::undecided);
    }
    void stayed_awake() override { pacified_too_soon = true; }

    // --- What ACTs do -------------------------------------------------------------------------------------------------------------------
    void be_checked() { was_checked = true; }
    Sequence be_shaved();
    void nod_off() {
        // undoes_story() doubles the speed again when he wakes, so the two factors must stay each
        // other's inverse.
        frame_speed /= 2;
        snd_play(snd_tired);
    }

    void draw() override {
        // Chosen anew for each frame, so a change of mood shows in the middle of a text. The flag
        // is a plain number, and the clamp keeps it inside the three columns.
        idlesprite = sparedsprite = looks[shaved][std::clamp(static_cast<int>(global::flag[flag_mood]), 0, 2)];
        hurtsprite = looks[shaved][shocked];
        Parent::draw();
    }

private:
    Sequence his_turn;
    bool was_checked = false, was_spared = false, was_pacified = false, pacified_too_soon = false;

    void be_launched() {
        make<obj_launchanim>(x, y)->sprite = hurtsprite;
        snd_play(snd_swing);
        destroy();
    }

    // The coroutine holds a reference across its waits, so words must not be a temporary. The
    // callers here pass the constants from the top.
    Sequence says_each(const Words& words) {
        for (const Text& text : words) co_await balloon_says(x - 10, y + 30, text());
    }

    // The first condition that fits decides what he says, and a wrong ACT outranks all others.
    // was_spared is only looked at in this choice and cleared further down, so after a Check and a
    // SPARE in one turn he complains about the ACT and still goes on to the second lesson.
    Sequence teaches() {
        make<obj_darkener>();
        if (std::exchange(was_checked, false)) co_await says_each(wrong_act);
        else if (was_spared) co_await says_each(spares_me);
        else if (was_pacified) co_await says_each(well_done);
        else if (lesson == greets) co_await says_each(first_lesson);
        else if (lesson == act_and_spare) co_await undoes_shave();
        else co_await undoes_story();
        if (lesson == greets) lesson = act_and_spare;
        global::flag[flag_mood] = calm;

        if (std::exchange(was_spared, false)) co_await comes_back();
        if (was_pacified) {
            // destroy() doesn't leave the coroutine: the two calls that close the enemies' turn
            // still follow, as they do when he stays.
            farewell();
            scr_monsterdefeat();
            destroy();
        }
        end_enemy_turn();
        scr_mnendturn();
    }

    Sequence undoes_shave() {
        global::battlemsg = stringsetloc("* Rezaza Rad looks vulnerable to ACTING and SPARING on the same turn.", "rezaza_first_remark");
        const double mercy = global::enemy[myself].mercy;
        // Without mercy there is no shave to undo, so he just repeats the lesson.
        if (mercy <= 0) {
            co_await says_each(first_again);
            co_return;
        }
        add_mercy(-mercy);
        shaved = false;
        co_await says(stringsetloc("\\M1* Rezaza Rad's stubble regrew!", "rezaza_regrew"));
        // Raised before it is shown, so the first regrowth is the 1 o'clock shadow. It stops at
        // 99.
        beardcount = std::min(beardcount + 1, 99);
        co_await balloon_says(x - 10, y + 30, stringsetsubloc("\\M2Ah!! It's my&~1 o'clock shadow!", "rezaza_shadow", beardcount));
    }

    Sequence undoes_story() {
        if (tired()) {
            global::enemy[myself].tired = false;
            global::enemy[myself].comment = "";
            frame_speed *= 2;
            // If he was TIRED, an earlier failed PACIFY no longer counts, and the words below
            // depend on the TP alone.
            pacified_too_soon = false;
            co_await says(stringsetloc("* Rezaza Rad drank coffee^1! Rezaza Rad stopped being TIRED!", "rezaza_coffee"));
        }
        // With 10 TP he normally advises DEFENDING. If PACIFY was just tried while he was awake,
        // he asks to be made TIRED first, because TP wasn't what was lacking.
        co_await says_each(global::tension < pacify_costs && !pacified_too_soon ? defend_first : second_again);
        pacified_too_soon = false;
    }

    // He leaves like every spared enemy, and comes back with the second lesson.
    Sequence comes_back() {
        constexpr int gone_for = 90;
        scr_fakespare(*this);
        // Otherwise the 100 from the shave would still be there in the second lesson.
        global::enemy[myself].mercy = 0;
        co_await frames(gone_for);
        visible = true;
        global::battlemsg = stringsetloc("* Rezaza Rad looks like he could use a bedtime story.", "rezaza_second_remark");
        // Takes the place of Shave, so from now on he can be made TIRED but not shaved. nod_off()
        // runs when the ACT starts.
        acts[myself][who::rova][shave_row] = {
            .name = {"SleepyStory", "rezaza_story"},
            .simultaneous = true,
            .with = With::daroz,
            .tires = true,
            .starts = on_enemy<&obj_dojo_spareenemy::nod_off>,
            .answer = {"* Daroz told the enemy a bedtime story about beating them up!^1&* The enemy became TIRED!", "rezaza_told"}};
        co_await says_each(second_lesson);
        if (global::tension < pacify_costs) co_await says_each(it_costs);
        lesson = tire_and_pacify;
    }
};

// Runs as an ACT and is spread over 60 frames. The mercy and the new look come only when the
// stroke lands, after the first 20.
Sequence obj_dojo_spareenemy::be_shaved() {
    constexpr int stroke_lands = 20, admiring_time = 20;                                          // frames
    constexpr draw::Point beard[] = {{22, 32}, {46, 32}, {24, 34}, {28, 34}, {32, 34}, {36, 34},  // from his upper left corner
                                     {40, 34}, {44, 34}, {26, 36}, {42, 36}, {30, 38}, {34, 38}, {38, 38}};
    const Ref<obj_marker> barber = scr_act_charsprite("rova", spr_rovab_attackready);
    co_await says(stringsetloc("* (You shaved Rezaza Rad's stubble!)", "rezaza_shaved"));
    if (barber) scr_anim(barber, spr_rovab_attack, 0.5);
    snd_play_pitch(snd_swing, 1.5);
    // He holds still during the stroke; the old speed is kept and given back at the end.
    const double usual_speed = std::exchange(frame_speed, 0);
    const Ref<obj_animation> cut = scr_animation(x + 34, y + 38, spr_attack_cut1, 1 / 3.0);
    cut->xscale = cut->yscale = 0.25;
    cut->depth = depth - 1;
    co_await frames(stroke_lands);

    add_mercy(100);
    snd_play_pitch(snd_shaved, 1.5);
    shaved = true;
    // The points are in screen pixels, already at double size, so they are added to his position
    // as they are.
    for (const draw::Point& at : beard) {
        const Ref<obj_dojo_shaveeffect> hair = make<obj_dojo_shaveeffect>(x + at.x, y + at.y);
        hair->creator = this;
        hair->depth = depth - 1;
        hair->sparkle_timer = -chance::whole(3, 17);  // the hairs sparkle at different times
    }
    co_await frames(stroke_lands);
    global::flag[flag_mood] = glad;
    frame_speed = usual_speed;
    co_await frames(admiring_time);
    // Ends the pose that scr_act_charsprite began, so every way through this sequence has to reach
    // it.
    scr_act_charsprite_end();
}

// With 1 HP a single blow is enough to send him through the ceiling. Check keeps its usual name
// but has its own effect, as he counts it as the wrong ACT.
static const Monster rezaza{{
    .type = 52,
    .name = {"Rezaza Rad", "monster_rezaza_rad"},
    .hp = 1,
    .at = 8,
    .sparepoint = 0,
    .rova = {{.name = check_act.name,
              .starts = on_enemy<&obj_dojo_spareenemy::be_checked>,
              .answer = {"* REZAZA RAD - Beat him up to earn his life savings!", "rezaza_check"}},
             {.name = {"Shave", "rezaza_shave"}, .simultaneous = true, .starts = on_enemy<&obj_dojo_spareenemy::be_shaved>}},
}};
