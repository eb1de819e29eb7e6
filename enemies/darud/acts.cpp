// The party's ACTs in the host's battle: games, "I love TV", Daroz's bet, and Popular Boy.
//
// The battle waits until the stage has counted all points that an ACT wins or costs.
#include "battle/heroes/heroes.hpp"
#include "battle/hits.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "enemies/darud/fighter.hpp"
#include "enemies/darud/host.hpp"
#include "enemies/darud/popular_boy.hpp"
#include "flags/studio.hpp"
#include "party/equipment.hpp"
#include "party/party.hpp"
#include "pictures/battle_heroes.hpp"
#include "sounds/crowd.hpp"
#include "sounds/enemies.hpp"
#include "sounds/fanfares.hpp"
#include "text/messages.hpp"
#include "text/writer.hpp"

namespace {

// Defines the host as a monster with its ACT rows, and the methods which those rows start on
// obj_darud_enemy. Points won or lost go into addscore of the stage, obj_darud_enemy_bg, and the
// sequences wait in all_counted() until that is zero again. Flags on the enemy link the ACTs:
// rova_reward_due joins the partners' points to Rova's, and popularboy makes watch_duzazi() pay
// for changes of hit points.
constexpr double partner_points = 10, rova_points = 20;
constexpr int low_bet = 20, high_bet = 30;  // points
constexpr int check = 0, own_act = 1;       // rows: Rova's first, and the partners' second

// Looks at the party's armor at each call. The bet's name, the check in agrees_to() and the bet
// itself all use it, so they agree as long as the armor stays the same.
int stake() { return scr_armorcheck_equipped_party(armor::zuzozurava) > 0 ? high_bet : low_bet; }
bool is_down(int hero) { return global::hp[hero] < 1; }

constexpr Text earn_score{"Earn#score", "later_about_earn_score"};

// Builds one row of the game menu. The four rows differ in who joins, the cost and the words, but
// all of them start get_ready_to_play().
Act minigame(With with, double cost, Text about, Text announced) {
    return {.name = {"Minigame", "later_act_minigame"},
            .about = about,
            .cost = cost,
            .with = with,
            .starts = on_enemy<&obj_darud_enemy::get_ready_to_play>,
            .answer = announced};
}

void adapt_to_equipment(int enemy) {
    // A reference, so the changes go to this enemy's own rows and the constant table below keeps
    // its words.
    Act& first = acts[enemy][who::rova][check];
    if (scr_armorcheck_equipped_party(armor::rarerevev) > 0)
        first.answer = {"* DARUD - THE [Tragic businesmen] THAT [Died] AT THE [Now] OF THE [Story]", "host_check_story"};
    // Comes after the armor's answer on purpose of order: if both conditions hold, this one
    // replaces it.
    if (global::flag[flag_night_boss_beaten] == 1) first.answer = {"* DARUD - Despite his size, sadly, he's quite fragile.", "host_check_fragile"};
    if (stake() == high_bet) acts[enemy][who::daroz][own_act].name = {"Bet30", "host_bet30"};
}

// The order of the rows matters, because `check` and `own_act` are positions in these lists. Bet20
// and PopularBoy have no answer here, since their methods say the words themselves.
const Monster darud{{
    .type = 103,
    .name = {"Darud", "monster_darud"},
    .hp = 5500,
    .at = 13,
    .sparepoint = 0,
    .rova = {check_says({"* DARUD - Isn't it about time you&got a new TV?", "host_check"}),
             minigame(With::both, 20, {"Play game#together", "host_about_play_all"}, {"* Everyone gets ready to play...!", "host_play_all"}),
             minigame(With::daroz, 65, {"Play game#with her", "host_about_play_daroz"}, {"* You and Daroz get ready to play...!", "host_play_daroz"}),
             minigame(With::duzazi, 65, {"Play game#with him", "host_about_play_duzazi"}, {"* You and Duzazi get ready to play...!", "host_play_duzazi"}),
             minigame(With::nobody, 110, {"Play game#alone", "host_about_play_alone"}, {"* You get ready to play...!", "host_play_alone"}),
             {.name = {"ILoveTV", "later_act_ilovetv"},
              .about = earn_score,
              .simultaneous = true,
              .starts = on_enemy<&obj_darud_enemy::rova_loves_tv>,
              .answer = {"* You said \"I Love TV\"!", "host_love_rova"}}},
    .daroz = {{.name = standard_names[0],
               .about = earn_score,
               .simultaneous = true,
               .starts = on_enemy<&obj_darud_enemy::partner_loves_tv>,
               .answer = {"* Daroz said \"I Love TV!\"", "host_love_daroz"}},
              {.name = {"Bet20", "later_act_bet20"},
               .about = {"No damage#= points", "later_about_no_damage_points"},
               .starts = on_enemy<&obj_darud_enemy::bet_on_luck>}},
    .duzazi = {{.name = standard_names[1],
                .about = earn_score,
                .simultaneous = true,
                .starts = on_enemy<&obj_darud_enemy::partner_loves_tv>,
                .answer = {"* Duzazi said \"I Love TV!\"", "host_love_duzazi"}},
               {.name = {"PopularBoy", "later_act_popularboy"},
                .about = {"Duzazi#HPChange#=score", "later_about_duzazi_hpchange_score"},
                .starts = on_enemy<&obj_darud_enemy::become_popular>}},
    .extra_setup = adapt_to_equipment,
}};

const Talk why_me = {"host_popular", {{"duzazi", 'U', "* Wh... why me!?"}, {"duzazi", "* Any change to Duzazi's HP will give you points!"}}};

}  // namespace

// Refuses nothing but Daroz's bet, and that only if the stage's score is below the stake: 15
// points are too few for a bet of 20.
bool obj_darud_enemy::agrees_to(int hero, int row) const { return hero != who::daroz || row != own_act || stage_score() >= stake(); }

void obj_darud_enemy::get_ready_to_play() {
    minigameactivated = true;
    the<obj_darud_enemy_bg>()->minigametimecon = obj_darud_enemy_bg::flashes;
}

// Checks once a frame and relies on the stage to bring addscore back to zero. If there is no
// stage, the wait ends at once.
Sequence obj_darud_enemy::all_counted() const {
    while (the<obj_darud_enemy_bg>() && !same(the<obj_darud_enemy_bg>()->addscore, 0)) co_await frames(1);
}

// --- I love TV --------------------------------------------------------------------------------------------------------------------------------

void obj_darud_enemy::rova_loves_tv() {
    // Must be set before the sequence starts, because reward_love() pays Rova only if it finds
    // this flag.
    rova_reward_due = true;
    plays(reward_love());
}
// If Rova says it in the same turn, the partner's points are added to Rova's. Otherwise they count at once.
void obj_darud_enemy::partner_loves_tv() {
    (rova_reward_due ? extrapoints : the<obj_darud_enemy_bg>()->addscore) += is_down(who::rova) ? 2 * partner_points : partner_points;
    // While a sequence is playing no second one is started. The points are already stored, in
    // extrapoints or in addscore, so they aren't lost.
    if (actcon != playing) plays(reward_love());
}

Sequence obj_darud_enemy::reward_love() {
    while (!scr_terminate_writer()) co_await frames(1);
    co_await all_counted();
    // A partner who spoke without Rova is finished here, as the points went straight to the stage.
    // The exchange also clears the flag, so the reward is paid once.
    if (!std::exchange(rova_reward_due, false)) co_return;
    // If both partners spoke after Rova, extrapoints gains 10 + 10 and she adds 20. If both are
    // down, her own part is 40.
    the<obj_darud_enemy_bg>()->addscore += extrapoints + (is_down(who::daroz) && is_down(who::duzazi) ? 2 * rova_points : rova_points);
    snd_play(snd_crowd_clap);
    darud_actor->pinkflash = 30;
    co_await says(stringsetloc("* He couldn't help but give some SCORE!", "host_love_pays"));
    co_await all_counted();
}

// --- Daroz bets -------------------------------------------------------------------------------------------------------------------------------

Sequence obj_darud_enemy::bet_on_luck() {
    constexpr draw::Point lean{-8, -6};
    const Ref<obj_heroparent> daroz = battle_hero("daroz");
    daroz->x += lean.x, daroz->y += lean.y;
    scr_battle_sprite_set("daroz", spr_darozb_itemready, 1 / 3.0, true);
    betamount = stake();
    // The stake leaves the score now, before the outcome is known. betamount keeps the sum that
    // was really bet.
    the<obj_darud_enemy_bg>()->addscore -= betamount;
    if (betamount == high_bet) snd_play(snd_jackpot);
    const std::string words = betamount == high_bet ? stringsetloc("* JOKER's bet! 30 pts on NO DAMAGE!!", "host_bets_30")
                                                    : stringsetloc("* Daroz bet 20 POINTs on no damage!", "host_bets_20");
    co_await says(words);
    scr_battle_sprite_reset("daroz");
    // Takes back exactly the shift made for the pose, otherwise Daroz would move a little further
    // with each bet.
    daroz->x -= lean.x, daroz->y -= lean.y;
    co_await all_counted();
}

// --- Duzazi is popular --------------------------------------------------------------------------------------------------------------------------

void obj_darud_enemy::become_popular() {
    popularboy = true;
    make<obj_popularboy_act>(x, y);
    snd_play(snd_drumroll);
    Act& row = acts[myself][who::duzazi][own_act];
    // `simultaneous` also records that the ACT has been explained. The first use finds it false,
    // sets it and plays the explanation; later uses return here and leave the telling to the row's
    // answer.
    if (std::exchange(row.simultaneous, true)) return;
    row.answer = {"* Duzazi's HP linked to points!", "host_popular_again"};  // for the next time
    plays(explain_popularity());
}

Sequence obj_darud_enemy::explain_popularity() {
    while (exists<obj_popularboy_act>()) co_await frames(1);
    co_await says(stringsetloc("* Duzazi became the center of attention!", "host_center_of_attention"));
    snd_play(snd_crowd_gasp);
    reply(why_me);
    co_await all_read();
}

// Each change of Duzazi's hit points, up or down, is worth points.
void obj_darud_enemy::watch_duzazi() {
    constexpr double points_a_hit_point = 0.17;
    const double has = global::hp[who::duzazi];
    // A change of 100 hit points gives 17 points, and a change of 2 gives 0.34, which rounds to
    // none.
    if (popularboy && the<obj_darud_enemy_bg>()) the<obj_darud_enemy_bg>()->addscore += round_even(points_a_hit_point * std::abs(has - duzazi_hp_before));
    // Updated even while he isn't popular, so that earlier changes aren't paid for when popularboy
    // is set.
    duzazi_hp_before = has;
}
