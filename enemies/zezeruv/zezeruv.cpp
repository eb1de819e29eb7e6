/*
 * Runs an enemy whose fight turns on wagers: the party can bet on its dice, cheat at them or pay
 * it to leave. A table ties each ACT to a method here, and those methods leave their result in the
 * flags `bet` and `cheat`, which the dice pattern reads when the attack starts. The flags last
 * until the end of that bullet phase, when step() clears them. Longer scenes are coroutines that
 * pause at each balloon or message, while the throwing motion is a coroutine that step() advances
 * frame by frame.
 */
#include "enemies/zezeruv/zezeruv.hpp"

#include "battle/bullets/patterns.hpp"
#include "battle/heroes/heroes.hpp"
#include "board/enemies/look.hpp"
#include "core/fresh.hpp"
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "flags/battle.hpp"
#include "flags/show.hpp"
#include "overworld/scenery/shakes.hpp"
#include "party/party.hpp"
#include "pictures/battle_heroes.hpp"
#include "pictures/board.hpp"
#include "pictures/enemy_bullets.hpp"
#include "pictures/zezeruv.hpp"
#include "sounds/enemies.hpp"
#include "text/messages.hpp"
#include "text/slots.hpp"
#include "text/speakers.hpp"

// Defined in dice.cpp. It must stay outside an unnamed namespace there, or pattern<Dice>() would
// name a different type here.
struct Dice;

namespace {

enum { type = 59, squabble = 123 };  // monster; the encounter in which Daroz has Rova's controller
// The ACT's description and the message after paying spell out 150 themselves, so they must change
// together with this.
constexpr double price = 150;

// Two places depend on details of this table: agrees_to() recognises the bribe by its `starts`
// handler, and message() drops the last of the usual remarks, so the one about betting has to stay
// last.
const Monster row{{
    .type = type,
    .name = {"Zezeruv", "monster_zezeruv"},
    .hp = 421,
    .at = 11,
    .gold = 90,
    .rova = {check_says({"* ZEZERUV - AT \\I0 DF \\I1 &* This crooked gambler from Card Castle always bets it all!", "zezeruv_check"},
                        on_enemy<&obj_zezeruv_enemy::set_value_icons>),
             {.name = {"Bet", "zezeruv_bet"},
              .about = {"Touch#Green#4 Mercy", "zezeruv_bet_about"},
              .simultaneous = true,
              .starts = on_enemy<&obj_zezeruv_enemy::take_bet>,
              .answer = {"* You bet you could touch the Dice when it's a GREEN 4!", "zezeruv_bet_alone"},
              .together = {{"* Bet: Touch the GREEN 4's!", "zezeruv_bet_together"}}},
             {.name = {"Cheat", "zezeruv_cheat"},
              .about = {"TIRE#Enemies,#but...", "zezeruv_cheat_about"},
              .with = With::daroz,
              .starts = on_enemy<&obj_zezeruv_enemy::cheat_on_dice>},
             {.name = {"Bribe", "zezeruv_bribe"},
              .about = {"Give 150#POINTs#to SPARE", "zezeruv_bribe_about"},
              .with = With::duzazi,
              .starts = on_enemy<&obj_zezeruv_enemy::bribe>}},
    .daroz = {{.name = standard_names[0],
               .simultaneous = true,
               .mercy = 50,
               .starts = on_enemy<&obj_zezeruv_enemy::be_shaken>,
               .answer = {"* Daroz shook Zezeruv around! They kind of liked it!", "zezeruv_daroz_alone"},
               .together = {{"* Daroz shook Zezeruv!!", "zezeruv_daroz"}}}},
    .duzazi = {{.name = standard_names[1], .simultaneous = true, .mercy = 50, .starts = on_enemy<&obj_zezeruv_enemy::hear_oath>}},
    .lines = {{"Will I win?&Or will I win... BIG?", "zezeruv_1"},
              {"Raise the stakes and&ROLL ROLL ROLL!", "zezeruv_2"},
              {"Rock me, spill me,&shock and thrill me!", "zezeruv_3"}},
    .remarks = {.usual = {{"* Zezeruv attempts to engage you in a life or death rock paper scissors match.", "zezeruv_remark_1"},
                          {"* Zezeruv bounces like popcorn.", "zezeruv_remark_2"},
                          {"* Zezeruv' existence ambiently makes the scene become Rated T.", "zezeruv_remark_3"},
                          {"* Zezeruv scratches off tickets made of toilet paper.", "zezeruv_remark_4"},
                          {"* Zezeruv regrets mortgaging its 2 green houses.", "zezeruv_remark_5"},
                          {"* Zezeruv is betting the other enemies they'll lose.", "zezeruv_remark_6"}},
                .weak = {"* Zezeruv seems down on its luck.", "zezeruv_weak"},
                .rare = {"* Smells like bad luck.", "zezeruv_smell"}},
}};

constexpr Text rare_line{"Life is a numbers game...&You ever heard that?", "zezeruv_rare"};
// Indexed by the enemy's slot, one line for each of three Zezeruvs who speak in turn.
constexpr Text chain[] = {
    {"It's a lucky's world!&Do or die!", "zezeruv_chain_1"}, {"Does or dice!", "zezeruv_chain_2"}, {"Don't or dien't!", "zezeruv_chain_3"}};
constexpr Text when_bet[] = {{"YEAH! Touch&these 4's and&taste the THRILL!", "zezeruv_thrill"}, {"Put it all on&Green 4! Alright!!", "zezeruv_alright"}};
// Also indexed by slot, so it needs an entry for each slot that a Zezeruv can stand in.
constexpr Text when_cheated[] = {{"(You do know&that makes my&attack stronger...)", "zezeruv_cheated_1"},
                                 {"(This girl...&she boggles&the mind.)", "zezeruv_cheated_2"},
                                 {"(What have you&done, you&yatzy!?)", "zezeruv_cheated_3"}};
// Daroz and Duzazi argue about the controller.
constexpr Text squabbles[] = {{"\\E2What's the problem? Rova likes playing as me better anyway.", "zezeruv_squabble_1"},
                              {"\\EDR... Rova? Likes... playing as Daroz? ... but won't it be confusing?", "zezeruv_squabble_2"},
                              {"\\E9Confusing Duzazi's the best part of the game so far, right, Rova?", "zezeruv_squabble_3"},
                              {"\\EO* Well, if it's fun! ... But, I still think... Rova should be Rova.", "zezeruv_squabble_4"}};

// Cancels the partners' ACTs on a Zezeruv.
void cancel_partners() {
    // Slots 1 and 2 are the partners. An ACT of their own aimed at another kind of monster is
    // kept; one aimed at a Zezeruv is dropped, since its target is about to leave.
    for (const int slot : {1, 2}) {
        if (!global::hero[slot].acting_single || global::enemy[global::hero[slot].act_target].type != type) continue;
        forget_act(slot);
    }
}

}  // namespace

obj_zezeruv_enemy::obj_zezeruv_enemy() {
    sprite = idlesprite = spr_zezeruv_idle;
    hurtsprite = spr_zezeruv_hurt;
    sparedsprite = spr_zezeruv_spare;
    frame_speed = 0.25;
}

void obj_zezeruv_enemy::step() {
    frame_speed = spareable() ? 1 / 3.0 : 0.25;
    Parent::step();
    throwing.step();
    // A wager holds for one bullet phase. The dotted sprite and cheatcount are not reset here, so
    // they outlast the cheat itself.
    if (scr_isphase(Phase::bullets) && global::turntimer <= 1) bet = cheat = false;
}

// The others take over its bet and its cheat.
void obj_zezeruv_enemy::left() {
    for (obj_zezeruv_enemy& other : each<obj_zezeruv_enemy>()) {
        // take_bet() marks a single Zezeruv, so without this the wager would vanish with the one
        // that held it.
        other.bet = other.bet || bet;
        other.cheat = other.cheat || cheat;
    }
}

// --- Its turn -------------------------------------------------------------------------------------------------------------------------------

std::string obj_zezeruv_enemy::line() {
    // The order of these tests is the priority. A queued line comes first and is cleared as it is
    // spoken; a pending remark about a shot then waits for a later turn, as its flag hasn't been
    // touched yet.
    if (!next_line.empty()) return std::exchange(next_line, "");
    if (std::exchange(sharpshootballoon, false)) return stringsetloc("Ya, what a rush!", "zezeruv_shot");
    if (bet) return fresh(when_bet)();
    const bool leads_three = myself == 0 && count<obj_zezeruv_enemy>() == 3;
    if (leads_three && chance::whole(0, 4) >= 3) {
        // The leader queues a line for all three, itself included, and takes its own back at once.
        // The other two find theirs at the top of line(), so slot 0 has to be asked before them
        // for the chain to come out in one turn.
        for (obj_zezeruv_enemy& other : each<obj_zezeruv_enemy>()) other.next_line = chain[other.myself]();
        return std::exchange(next_line, "");
    }
    // The leader of three never uses the rare line; without the chain it falls back to the usual
    // ones.
    return !leads_three && chance::whole(0, 100) < 10 ? rare_line() : Parent::line();
}

Attack obj_zezeruv_enemy::attack() { return {.name = "Dice Attack", .pattern = pattern<Dice>(), .frames = 230, .for_all = true}; }

std::string obj_zezeruv_enemy::message() {
    const int turn = turns;
    // Turns count from 1 here: turn 1 reads squabbles[0] and turn 4 the last entry. From turn 5 on
    // the usual remarks return.
    if (global::encounterno == squabble && turn <= static_cast<int>(std::size(squabbles))) return squabbles[turn - 1]();
    // A copy, so that the changes below hold for this one remark and leave the table as it is.
    Remarks its = row.remarks;
    if (scr_monsterpop() == 1) its.usual.pop_back();  // no remark about bets when it is the last one
    if (hp_share() <= 1 / 3.0) its.rare_percent = 0;  // no remark about bad luck when it has few hit points
    return remark(its);
}
void obj_zezeruv_enemy::set_speaker() const {
    // Uses the same condition as message(), and the two must stay in step. Odd turns are Daroz's
    // and even ones Duzazi's, so the squabbles have to alternate in that order.
    if (global::encounterno == squabble && turns <= static_cast<int>(std::size(squabbles))) scr_speaker(turns % 2 == 0 ? "duzazi" : "daroz");
}

// --- Wagers ------------------------------------------------------------------------------------------------------------------------------------

// Returns false for a bribe that the party can't pay.
bool obj_zezeruv_enemy::agrees_to(int hero, int row) const {
    // Compares the handler rather than a position, so the bribe can move within the ACT list.
    // Exactly 150 points are enough.
    return acts[myself][hero][row].starts != on_enemy<&obj_zezeruv_enemy::bribe> || global::flag[flag_points] >= price;
}

void obj_zezeruv_enemy::set_value_icons() {
    // Fills the slots that the check text names as \I0 and \I1, so pictures stand where numbers
    // for AT and DF would be.
    global::writerimg[0] = spr_dice_pip;
    global::writerimg[1] = spr_dice_ring;
}
// Marks just this Zezeruv. Its bet can still turn the dice of the whole throw green, but a touch
// pays only those that are marked.
void obj_zezeruv_enemy::take_bet() { bet = true; }
void obj_zezeruv_enemy::be_shaken() {
    snd_play(snd_dice_shake);
    scr_shakeobj(this);
}

// If Duzazi acts alone, Daroz adds an oath of her own.
void obj_zezeruv_enemy::hear_oath() {
    const std::string oath = stringsetloc("* Duzazi swore not to cheat!", "zezeruv_duzazi");
    // Together with other ACTs there is room for the oath alone. Otherwise it becomes the first of
    // two messages: it ends in "/" so that the next one follows, and that one closes with "/%".
    if (together) return reply(oath);
    msgset(0, oath + "/");
    msgnextloc("* Daroz swore to cheat! (That didn't help...)/%", "zezeruv_daroz_swears");
    scr_battletext_default(*this);
}

Sequence obj_zezeruv_enemy::cheat_on_dice() {
    // Adds the number of Zezeruvs present, not 1, and does so for a doodle too.
    global::flag[flag_zezeruv_cheats] += count<obj_zezeruv_enemy>();
    // Tires all enemies in the fight, whatever their kind, each time the ACT is used.
    for (const int enemy : slots)
        if (in_fight(enemy)) scr_monster_make_tired(enemy);
    // The test uses the count before this use, so just the first one changes the dice. Later ones
    // leave `cheat` unset and the throw is an ordinary one.
    if (cheatcount++ > 0) {
        doodle();
        co_await all_read();
        co_return;
    }
    for (obj_zezeruv_enemy& it : each<obj_zezeruv_enemy>()) it.cheat = true;
    co_await says(stringsetloc("* Daroz drew 4 dots on all the dice! The enemies got TIRED!", "zezeruv_cheat_first"));
    for (obj_zezeruv_enemy& it : each<obj_zezeruv_enemy>()) {
        it.idlesprite = spr_zezeruv_idle_dots;
        // Queued after the message has been read. line() looks at next_line first, so this reply
        // comes before any line about a bet.
        it.next_line = when_cheated[it.myself]();
    }
    co_await balloon_says("daroz", stringsetloc("Who's the highroller&now, idiot!?/%", "zezeruv_highroller"));
}

// From the second time on, Daroz draws on a hero instead of cheating.
void obj_zezeruv_enemy::doodle() {
    // If neither or both have been drawn on, chance decides; otherwise it is the turn of the one
    // still missing. With Rova marked and Duzazi not, the flags differ and rovamarker is true, so
    // Duzazi is next.
    const bool on_duzazi = rovamarker == duzazimarker ? chance::whole(0, 1) == 0 : rovamarker;
    (on_duzazi ? duzazimarker : rovamarker) = true;
    scr_draw_doodle(on_duzazi ? "duzazi" : "rova");
    msgset(0, on_duzazi ? stringsetloc("* Daroz got bored of cheating and drew a mustache on Duzazi!/%", "zezeruv_mustache")
                        : stringsetloc("* Daroz got bored of cheating and drew dead eyes on Rova!/%", "zezeruv_dead_eyes"));
    scr_battletext_default(*this);
}

namespace {

// Duzazi steps out of the row for the bribe.
struct Duzazi {
    Ref<obj_heroparent> hero = battle_hero("duzazi");
    void step_out() const {
        // A relative move, so each step_out() needs exactly one step_back(), or the hero ends up
        // 40 pixels out of place.
        hero->x += 40;
        scr_battle_sprite_set("duzazi", spr_duzazib_act, 0, true);
    }
    void step_back() const {
        hero->x -= 40;
        scr_battle_sprite_reset("duzazi");
    }
    // Reads the hero's position at the time of the call, so the balloon fits the place she has
    // stepped out to.
    Sequence says(std::string text) const { return balloon_says(hero->x + 80, hero->y + 55, std::move(text), speech::duzazi, balloon::to_text_left); }
    Sequence cries(std::string text) const {
        snd_play(snd_dice_shake);
        scr_shakeobj(hero);
        return says(std::move(text));
    }
};

}  // namespace

Sequence obj_zezeruv_enemy::bribe() {
    // Tests the price again right before paying, so that the points can't drop below 0.
    if (global::flag[flag_points] < price) {
        co_await says(stringsetloc("* You don't have enough points to bribe Zezeruv!", "zezeruv_too_poor"));
        co_return;
    }
    global::flag[flag_points] -= price;
    // Has to be read before the counter goes up on the next line, or the first bribe would never
    // count as the first.
    const bool first = global::flag[flag_zezeruv_bribes] == 0;
    // The price is paid once, but the counter goes up by the number of Zezeruvs: three of them add
    // 3.
    global::flag[flag_zezeruv_bribes] += count<obj_zezeruv_enemy>();
    co_await says(stringsetloc("* You and Duzazi used 150 POINTs to BRIBE the enemy!", "zezeruv_bribed"));
    if (first) {
        co_await first_bribe();
        co_return;
    }
    const Duzazi duzazi;
    duzazi.step_out();
    co_await duzazi.cries(stringsetloc("It's, it's not a...", "zezeruv_bribe_again"));
    duzazi.step_back();
    cancel_partners();
    leave_after_act();
}

Sequence obj_zezeruv_enemy::first_bribe() {
    const Duzazi duzazi;
    duzazi.step_out();
    co_await duzazi.says(stringsetloc("B-Bribe? Umm, no, I...&This is just a peace&offering!", "zezeruv_bribe_1"));
    global::typer = speech::enemy;
    msgset(0, stringsetloc("Bribe, wow, is this legal?", "zezeruv_bribe_2"));
    // One message is set up beforehand, then a balloon opens at each Zezeruv in the fight, so they
    // say it in chorus. balloon_heard() waits before Daroz answers.
    for (obj_zezeruv_enemy& it : each<obj_zezeruv_enemy>())
        if (in_fight(it.myself)) scr_enemyblcon(it.x, global::enemy[it.myself].y - 10, balloon::to_text);
    co_await balloon_heard();
    co_await balloon_says("daroz", stringsetloc("That's dirty, dude.", "zezeruv_bribe_3"));
    co_await duzazi.cries(stringsetloc("W-wait, maybe&I shouldn't...", "zezeruv_bribe_4"));
    // Counted before anyone leaves. If other monsters are present, the partners' ACTs are
    // cancelled and Duzazi calls out after the departure has begun; with a single one left, it
    // goes without that last cry.
    if (scr_monsterpop() > 1) {
        cancel_partners();
        leave_after_act();
        co_await duzazi.cries(stringsetloc("WAIT!!!", "zezeruv_bribe_5"));
    } else {
        leave_after_act();
    }
    duzazi.step_back();
}

// --- Its look --------------------------------------------------------------------------------------------------------------------------------------

void obj_zezeruv_enemy::attack_begins(Ref<obj_dbulletcontroller> /*unused*/) { throwing = throw_dice(); }

// It moves aside to throw, but not out of the picture, and is back when the turn is over.
Sequence obj_zezeruv_enemy::throw_dice() {
    snd_play(snd_dice_throw);
    double speed_aside = 10;  // friction takes 1 from it in each frame
    while (speed_aside > 0 && x + width() + speed_aside * (speed_aside + 1) / 2 > camerax() + camerawidth()) speed_aside--;
    hspeed = speed_aside;
    friction = 1;
    constexpr int aiming_time = 10, goes_back_at = 3;  // frames
    constexpr double pace = 2 / 3.0;
    for (int now = 1; now <= aiming_time; now++) {
        // Reaches 3 in the fifth frame and holds that pose for the rest of the aiming time.
        throw_frame = std::min(3.0, pace * now);
        co_await frames(1);
    }
    for (int now = 1; scr_isphase(Phase::bullets) && global::turntimer >= 1; now++) {
        throw_frame += pace;
        // The same speed with the opposite sign meets the same friction, so the way back is as
        // long as the way out.
        if (now == goes_back_at) hspeed = -speed_aside;
        co_await frames(1);
    }
    // Setting throw_frame to 0 hands the drawing back to the parent, and putting x at xstart
    // removes whatever is left of the move if the turn ended halfway.
    throw_frame = friction = hspeed = 0;
    x = xstart;
}

void obj_zezeruv_enemy::draw_body() {
    // throw_frame is also the switch: above 0 means that a throw is under way.
    if (throw_frame <= 0) return Parent::draw_body();
    constexpr int spins_from = 6;
    // One running number serves both sprites. After aiming it goes on from 3 by 2/3 a frame, so
    // the spin takes over in the fifth frame, at about 6.3.
    draw::sprite(throw_frame < spins_from ? spr_zezeruv_prepare : spr_zezeruv_spin, throw_frame, x, y, look());
}

static const BoardLook on_a_board{type, {spr_board_npc_zezeruv}};
