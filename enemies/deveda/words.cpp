// The words in the knight's battle. The knight never speaks. Daroz talks to it from the sixth turn on, and the panel hints at the next attack.
#include "battle/balloons.hpp"
#include "battle/heroes/heroes.hpp"
#include "battle/menus/magic_list.hpp"
#include "battle/stand_ins.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "core/timed.hpp"
#include "enemies/deveda/deveda.hpp"
#include "party/party.hpp"
#include "pictures/knight.hpp"
#include "text/messages.hpp"
#include "text/writer.hpp"

// Only warn_party needs this name, to ask whether one exists; nothing here looks inside the type.
struct obj_deveda_zodivud2;

namespace {

// HP below this counts as fallen, so negative HP counts the same as 0.
constexpr double fallen_below = 1;

// --- Daroz, by the turns in which she stands -------------------------------------------------------------------------------------------------

constexpr int speaks_from = 6;
// One entry for each turn, beginning with speaks_from, and one Text for each balloon of that turn.
// line() reads entry turn - speaks_from: turn 9 reads entry 3, and the nine entries last until
// turn 14. The check in line() uses the size of the table, so an entry added at the end makes her
// talk one turn longer.
const std::vector<Text> lines[] = {
    {{"Heheh.../%", "deveda_daroz_6a"}, {"Didn't... think&we'd still be&standing, did you?/%", "deveda_daroz_6b"}},
    {{"Thing is,&you actually.../%", "deveda_daroz_7a"}, {"You actually messed up,&picking a fight with US!/%", "deveda_daroz_7b"}},
    {{"You? You're all&damn alone.../%", "deveda_daroz_8a"}, {"Me? I got...&Rova and Duzazi&behind me./%", "deveda_daroz_8b"}},
    {{"Even... even if&you knock me down.../%", "deveda_daroz_9a"}, {"As long as Rova,&Duzazi, are here.../%", "deveda_daroz_9b"}},
    {{"As long as Rova has got&a hand to lift me up with.../%", "deveda_daroz_10a"}, {"Heh... you're never gonna&win, you hear me?!/%", "deveda_daroz_10b"}},
    {{"So... give up./%", "deveda_daroz_11"}},
    {{"You know you can't&win... so... give up!/%", "deveda_daroz_12"}},
    {{"... You won't even.../%", "deveda_daroz_13a"}, {"... say a thing, huh.../%", "deveda_daroz_13b"}},
    {{"... heh... heheheh.../%", "deveda_daroz_14a"},
     {"Man, I'm done talking./%", "deveda_daroz_14b"},
     {"... people like you...&just piss me off./%", "deveda_daroz_14c"}},
};
// If Daroz is the only hero who still stands.
const std::vector<Text> lines_alone[] = {
    {{"Even... even if&you knock them down.../%", "deveda_daroz_alone_9a"}, {"As long as&I'm here.../%", "deveda_daroz_alone_9b"}},
    {{"As long as I'm here to&lift them back up.../%", "deveda_daroz_alone_10a"}, {"Heh... you're never gonna&win, you hear me?!/%", "deveda_daroz_alone_10b"}},
};
// Both turns are included and must match the entries of lines_alone, which line() indexes with
// turn - alone_from: turn 9 reads entry 0 and turn 10 reads entry 1.
constexpr int alone_from = 9, alone_to = 10;

// The coroutine keeps the pointer while it waits between balloons, so the list has to outlive the
// talk. line() passes entries of the constant tables, which live as long as the program.
Sequence daroz_says(const std::vector<Text>* balloons) {
    for (const Text& text : *balloons) {
        Sequence balloon = balloon_says("daroz", text());
        // The balloon is stepped once by hand before her picture changes. The co_await below then
        // goes on with this same balloon, so it isn't opened a second time.
        balloon.step();
        if (const Ref<obj_battle_marker> peeking = scr_guardpeek(battle_hero("daroz"))) peeking->sprite = spr_darozb_defend_peek_grim;
        co_await std::move(balloon);
    }
}

// --- Warnings at the first stars and at the first fallen hero -------------------------------------------------------------------------------------

constexpr Text daroz_shouts{"Red line? RUN!&And DEFEND!!", "deveda_daroz_shouts"},
    duzazi_shouts{"Off the red line!&And DEFEND, please!", "deveda_duzazi_shouts"}, they_burst{"Those BURST!&Stay off the beams!", "deveda_they_burst"};
constexpr int heard_for = 75;  // frames; the bullets fly on meanwhile

// The balloon is above the hero, so that it doesn't cover the box.
Ref<obj_writer> shout(const Ref<obj_heroparent>& hero, int voice, const Text& words) {
    // The voice and message 0 are globals shared with other texts. They are set first, because the
    // call that makes the balloon passes only a place and a kind, not the words.
    global::typer = voice;
    msgset(0, words());
    const Ref<obj_writer> writer = scr_enemyblcon(hero->x + 25, hero->y + 15, balloon::to_text_above).as<obj_battleblcon>()->writer;
    // The time limit is put on the writer, and the same writer goes back to the caller. Both
    // callers keep it in shouted, through which warn_party can cut the shout short.
    scr_doom(writer, heard_for);
    return writer;
}

// --- The panel, by phase and next turn -----------------------------------------------------------------------------------------------------------

constexpr Text forebodings[3][5] = {
    {{"* You felt lightheaded.&* You saw silver stars...", "deveda_silver_stars"},
     {"* You felt something hovering close behind your head...", "deveda_hovering"},
     {"* Suddenly, the north wind blew fiercely.", "deveda_north_wind"},
     {"* Your vision narrows.", "deveda_narrows"},
     {"* Your chest feels tight.", "deveda_chest"}},
    {{"* You felt lightheaded.&* You saw golden stars...", "deveda_golden_stars"},
     {"* Suddenly, the north and east winds blew fiercely.", "deveda_two_winds"},
     {"* Your vision narrows.&* ... Your head is spinning.", "deveda_spinning"},
     {"* You feel surrounded.", "deveda_surrounded"},
     {"* You felt your chest twisting.", "deveda_twisting"}},
    {{"* You felt lightheaded.&* You felt a migraine coming on...", "deveda_migraine"},
     {"* Suddenly, a tempest.", "deveda_tempest"},
     {"* Your vision narrows.&* ... The world revolves around you.", "deveda_revolves"},
     {"* You feel cornered.", "deveda_cornered"},
     {"* Your heartbeat becomes twisted.", "deveda_heartbeat"}},
};
constexpr Text hands_glow{"* The Deveda's hands glow a strange color...", "deveda_hands"},
    lets_down_guard{"* The enemy suddenly let down its guard!", "deveda_guard"},
    never_hit{"* Rova coughed.&* The enemy slowly tilted its head...", "deveda_tilted"}, daroz_pale{"* Daroz grew pale.", "deveda_pale"},
    daroz_warns{"* Daroz struggled to give some kind of warning.", "deveda_warning"};
// Indexed by party slot and not by character, so the order is Rova, Daroz, Duzazi. Each text ends
// with a line break, so that fallen_message can set two of them below each other.
constexpr Text fallen[] = {{"* Rova kneeled in silence.&", "deveda_rova_down"},
                           {"* Daroz was hurt and beaten.&", "deveda_daroz_down"},
                           {"* Duzazi became a pile of fluff.&", "deveda_duzazi_down"}};

// --- ACTs ------------------------------------------------------------------------------------------------------------------------------------------

const Talk analyzed = {"deveda_check", {"* Rova analyzed the enemy!", "* But Rova&couldn't learn anything."}},
           pointed = {"deveda_check_again", {"* Rova points into the distance.", "* Nothing happened."}},
           held = {"deveda_breath", {"* Rova held their breath.&* Their heartbeat quickened.&* The SOUL now moves faster."}},
           held_again = {"deveda_breath_again", {"* Rova held their breath...&* Rova smiled.&* Nothing happened."}};
// The last line holds because hear_daroz closes the ACT right after this talk. That is also why
// she has no second text, unlike Rova and Duzazi.
const Talk daroz_talks = {"deveda_daroz_act",
                          {"* Daroz talked to the Deveda!",
                           {"daroz", 'J', "* I don't know what the hell you are, but..."},
                           {"daroz", 'J', "* Leave Rovire alone! You hear me!?"},
                           {"daroz", 'V', "* ..."},
                           {"daroz", 'W', "* ... Fine, you don't wanna listen?"},
                           {"daroz", 'X', "* Then we'll just. Have to do things the hard way."},
                           "* (Daroz will not ACT any more.)"}};
const Talk duzazi_begs = {"deveda_duzazi_act",
                          {"* Duzazi tried talking...",
                           {"duzazi", 'Q', "* Please... please, don't do this..."},
                           {"duzazi", 'e', "* If the Zodivud happens, then... then..."},
                           {"duzazi", 'Z', "* Please... stop...!"},
                           "* (... but nothing happened.)"}},
           duzazi_begs_again = {"deveda_duzazi_again", {"* Duzazi tried talking...", {"duzazi", 8, "* Please, stop..."}, "* (... but nothing happened.)"}};

}  // namespace

// Always returns an empty string. Her words go into speech as a sequence instead, because one turn
// can have several balloons and her pose changes with them.
std::string obj_deveda_enemy::line() {
    if (global::hp[who::daroz] <= 0) return "";
    // Counts only the calls at which Daroz stands, since the return above comes first. If she is
    // down for two early turns, her first words come at the eighth call and not at the sixth.
    const int turn = ++balloonturn;
    if (turn < speaks_from || turn >= speaks_from + static_cast<int>(std::size(lines))) return "";
    // Matters on turns 9 and 10 only. On turn 11 she says the usual words even if she is alone.
    const bool alone = global::hp[who::rova] < fallen_below && global::hp[who::duzazi] < fallen_below;
    speech = daroz_says(alone && turn >= alone_from && turn <= alone_to ? &lines_alone[turn - alone_from] : &lines[turn - speaks_from]);
    return "";
}

// This only plans the shout. Whether Daroz stands is asked when the delay is over, since she may
// fall in the meantime. It doesn't touch party_was_warned, so warn_party can still give its own
// warning later.
void obj_deveda_enemy::warn_of_stars() {
    constexpr int frames_before_red = 75;
    scr_script_delayed(this, frames_before_red, [this] {
        if (const Ref<obj_heroparent> daroz = battle_hero("daroz"); daroz && stands(daroz->myself)) shouted = shout(daroz, speech::daroz, they_burst);
    });
}

// Takes the slot of the hero who fell. Duzazi shouts if it was Daroz, and Daroz shouts if it was
// anyone else. The old shout is deleted before any of the returns, so it ends even when no new one
// follows.
void obj_deveda_enemy::warn_party(int fallen_slot) {
    safe_delete(shouted);  // the speaker has just fallen, or has a more urgent warning
    const bool daroz_fell = character_in(fallen_slot) == who::daroz;
    const Ref<obj_heroparent> friend_left = battle_hero(daroz_fell ? "duzazi" : "daroz");
    if (exists<obj_deveda_zodivud2>() || !friend_left || !stands(friend_left->myself)) return;  // the Zodivud covers the party, and has no red lines
    // The flag is set only after the checks above, so a fall at which nobody could shout doesn't
    // use up the one warning.
    if (std::exchange(party_was_warned, true)) return;
    shouted = daroz_fell ? shout(friend_left, speech::duzazi, duzazi_shouts) : shout(friend_left, speech::daroz, daroz_shouts);
}

std::string obj_deveda_enemy::message() {
    // The turns of the Zodivud are tested before the table is read. never_hit can appear on
    // zodivud_turn alone; on later turns the enemy lets down its guard, whatever progamer says.
    if (phase4turn >= zodivud_turn) return phase4turn == zodivud_turn && progamer ? never_hit() : lets_down_guard();
    if (phase4turn == gathering_strength) return hands_glow();
    // phase counts from 1, and zodivud_phase is sorted out before the table is read. The hints
    // repeat after five turns: phase 2 with phaseturn 6 gives forebodings[1][1], the north and
    // east winds.
    return phase == zodivud_phase ? "" : forebodings[phase - 1][phaseturn % 5]();
}

// Replaces the panel's words when heroes have fallen, once for each hero. The Zodivud's omens have priority.
std::string obj_deveda_enemy::fallen_message() {
    // All three returns for the Zodivud come before the loop, so a hero who falls in that phase
    // isn't marked as told.
    if (phase == zodivud_phase && phase4turn == 0) return forebodings[2][4]();
    if (phase == zodivud_phase && phase4turn == last_attack) return global::hp[who::daroz] > 0 ? daroz_pale() : daroz_warns();
    if (phase == zodivud_phase) return "";
    std::string last, both;
    int fresh = 0;
    for (const int slot : slots) {
        // The order of the two tests matters: std::exchange runs only for a hero who has fallen,
        // so one who still stands isn't marked and can be reported later.
        if (global::hp[character_in(slot)] >= fallen_below || std::exchange(told_fallen[slot], true)) continue;
        fresh++;
        last = fallen[slot]();
        both += last;
    }
    // If Rova and Duzazi have both fallen since the last report, both lines are shown. With one
    // new fall, last is that hero's line; with none, it is still empty.
    return fresh == 2 ? both : last;
}

// Here and in the next two methods the counter is compared before it grows, so the first use gets
// the first text and all later uses get the second.
void obj_deveda_enemy::be_analyzed() { reply(checkcount++ == 0 ? analyzed : pointed); }
void obj_deveda_enemy::hold_breath() { reply(holdbreathcount++ == 0 ? held : held_again); }
void obj_deveda_enemy::hear_duzazi() { reply(ractcount++ == 0 ? duzazi_begs : duzazi_begs_again); }

// Daroz's ACT can only be used once.
void obj_deveda_enemy::hear_daroz() {
    reply(daroz_talks);
    // acts is indexed by character but battleactcount by slot, hence slot_of. Every one of her
    // entries for this enemy is closed, and her count goes to 0 to match.
    acts[myself][who::daroz].fill({.open = false});
    global::battleactcount[slot_of(who::daroz)] = 0;
}
