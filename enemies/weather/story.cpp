// The couple's story in seven turns: their words before each attack, and after some.
#include "battle/controller.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "cutscene/host/darud.hpp"
#include "enemies/weather/weather.hpp"
#include "engine/log.hpp"
#include "flags/weather.hpp"
#include "gfx/shake.hpp"
#include "overworld/scenery/movers.hpp"
#include "pictures/props.hpp"
#include "sounds/battle.hpp"
#include "sounds/weather.hpp"
#include "text/choices.hpp"
#include "text/messages.hpp"
#include "text/portraits.hpp"
#include "text/speakers.hpp"
#include "text/writer.hpp"

namespace {
constexpr int skipped_after = 15;          // frames after which the menu button can skip a balloon
constexpr double tail_from_speaker = -10;  // pixels
constexpr int yellow_for = 15;
// The order must match that of the choices in ask_for_favour, since global::choice is compared
// with these values.
enum { rain, shine };
}  // namespace

// --- How they speak ----------------------------------------------------------------------------------------------------------------------------

void WeatherTalk::be_silent() {
    // This stops only the talking. The balloons stay until their writers are destroyed.
    for (obj_weather_partner& it : each<obj_weather_partner>()) it.talking = false;
}

// Opens a balloon and returns at once, so two calls in a row let both partners speak together. The
// typer and message slot 0 are shared, so each call fills them just before it creates its balloon.
// The height comes from the partner's entry in global::enemy and not from its own y. Without a
// partner nothing happens.
void WeatherTalk::say(Ref<obj_weather_partner> who, Mood mood, const Text& line, double dx, double dy) {
    if (!who) return;
    who->head = mood;
    who->talking = true;
    global::typer = speech::enemy;
    msgset(0, line());
    scr_enemyblcon(who->x + tail_from_speaker + dx, global::enemy[who->myself].y + tail_from_speaker + dy, balloon::to_text);
}

// Waits until a press closes the balloon. may_stay: the number of balloons that a press doesn't close.
Sequence WeatherTalk::heard(int may_stay) {
    int shown = 0;
    // One frame passes before the writers are first counted. After that the wait ends when no more
    // than may_stay are left, or when the menu button is pressed after more than 15 frames.
    do co_await frames(1), shown++;
    while (count<obj_writer>() > may_stay && !(button3_p() && shown > skipped_after));
    // This removes the balloons that were allowed to stay, and those that were skipped.
    destroy_all<obj_writer>();
    be_silent();
}
// One partner speaks alone: the other's talking stops first, then the line is shown until it is
// closed.
Sequence WeatherTalk::says(Ref<obj_weather_partner> who, Mood mood, Text line) {
    be_silent();
    say(who, mood, line);
    co_await heard();
}
Sequence WeatherTalk::says_nothing(Ref<obj_weather_partner> who, Mood mood, Text dots) {
    be_silent();
    say(who, mood, dots);
    // This has to follow say, which switches talking on.
    who->talking = false;
    co_await heard();
}
// Like a balloon, a pause can be cut short by the menu button, but only once more than 15 frames
// have passed. A wait that must keep its length uses frames instead.
Sequence WeatherTalk::pause(int length) {
    for (int passed = 0; passed < length && !(button3_p() && passed > skipped_after); passed++) co_await frames(1);
}

// --- Before the attacks -------------------------------------------------------------------------------------------------------------------------

Sequence obj_dezoda_rerozi_controller::before_attack() {
    const Ref<obj_weather_partner> better = favourite(), worse = other();
    const bool sun = sun_is_favoured();
    // The condition covers both tests: the turn number counts while the couple lives or on the
    // last turn, and otherwise case 0 is played. The last turn thus keeps its own words even if
    // one of them is gone.
    switch (couple_lives() || turns == last_turn ? turns : 0) {
        case 0:  // the other one was spared or beaten
            better->take_pose(obj_weather_partner::speaking);
            co_await says(better, Mood::glum, tonight);
            co_await favourite_announces();
            break;
        case 1:
        case 2:
        case 3:
            for (const Ref<obj_weather_partner>& it : {rerozi(), dezoda()}) {
                // In the third turn, if sunboost leans to one side, the favourite stays at rest
                // here, which sets up forget_pose below.
                const bool forgets_pose = turns == 3 && sunboost != 0 && it == better;
                it->take_pose(forgets_pose ? obj_weather_partner::rest : obj_weather_partner::speaking);
                say(it, Mood::calm, tonight);
            }
            co_await heard();
            // One or the other: forget_pose takes the place of the announcement, so this turn's
            // forecast isn't spoken.
            if (turns == 3 && sunboost != 0) co_await forget_pose();
            else co_await announce();
            break;
        case 4:
            better->take_pose(obj_weather_partner::speaking);
            // Both balloons are open at once. Only one of the two lines ends in /%, so heard is
            // told that one may stay. The pairs in the next cases and in announce are built the
            // same way.
            say(better, Mood::gleeful, {"Today's weather is,&haha...", "couple_today_haha"});
            say(worse, Mood::glum, {"Today's weather is,&(ugh).../%", "couple_today_ugh"});
            co_await heard(1);
            co_await favourite_announces();
            break;
        case 5:
            better->take_pose(obj_weather_partner::speaking);
            say(worse, Mood::angry, {"(Grumble)...", "couple_grumble"});
            // The balloon is shown without a talking face. It comes after say, which would switch
            // talking on again.
            worse->talking = false;
            say(better, Mood::gleeful, {"Today's weather is,&ohoho.../%", "couple_today_ohoho"});
            co_await heard(1);
            co_await favourite_announces();
            break;
        // This turn doesn't announce the forecast. The favourite boasts in two parts instead, the
        // first beside a silent partner and the second alone, in the attacking pose.
        case 6:
            better->take_pose(obj_weather_partner::speaking);
            say(worse, Mood::glum, {"...", "couple_silence"});
            worse->talking = false;
            say(better, Mood::proud,
                sun ? Text{"It's nice I&finally get to&shine on my&own, you know?&Instead of just&being... behind&the clouds!/%", "couple_shine_alone"}
                    : Text{"FINALLY! REAL&weather fans!&SUN isn't even&a weather! It&just... sits there&and looks hot!/%", "couple_rain_alone"});
            co_await heard(1);
            better->take_pose(obj_weather_partner::attacking);
            co_await says(better, Mood::proud,
                          sun ? Text{"ANY Gloomling can&do a rain attack...&but a MOON&attack...? Eclipses&your HEART!/%", "couple_eclipse"}
                              : Text{"And the MOON?&Puts me to&SLEEP! WEATHER&girls are the&WAVE, got it?/%", "couple_wave"});
            break;
        default:
            better->take_pose(obj_weather_partner::attacking);
            co_await says(better, Mood::proud,
                          sun ? Text{"HA! No one damping&my vibes now!! Time&for the SUN to be&a STAR!!!/%", "couple_star"}
                              : Text{"HA!! They're just&jealous!! Who needs&their attack!!!&WATCH!!!!/%", "couple_watch"});
    }
    // Whatever case was played, the partners are at rest when the attack starts.
    for (obj_weather_partner& it : each<obj_weather_partner>()) it.take_pose(obj_weather_partner::rest);
}

// Each names a half of the first forecast: Rerozi the sky, Dezoda what falls. Both balloons are
// moved 30 pixels to the left.
Sequence obj_dezoda_rerozi_controller::announce() {
    constexpr double balloon_shift = -30;
    const Forecast& now = forecasts[0];
    rerozi()->take_pose(obj_weather_partner::attacking);
    dezoda()->take_pose(obj_weather_partner::attacking);
    say(rerozi(), Mood::calm, now.sky == spr_weather_sun ? Text{"... Sun.", "couple_sun"} : Text{"... Moon.", "couple_moon"}, balloon_shift);
    say(dezoda(), Mood::calm, now.drops == spr_weather_snow ? Text{"... Crystals./%", "couple_crystals"} : Text{"... Drop./%", "couple_drop"}, balloon_shift);
    snd_play(snd_battle_land);
    co_await heard(1);
}

// Only the favourite's own half of the forecast is named: the sky for Rerozi, what falls for
// Dezoda.
Sequence obj_dezoda_rerozi_controller::favourite_announces() {
    const Forecast& now = forecasts[0];
    favourite()->take_pose(obj_weather_partner::attacking);
    snd_play(snd_battle_land);
    if (sun_is_favoured())
        co_await says(rerozi(), Mood::proud,
                      now.sky == spr_weather_sun ? Text{"EXTRA DEXTRA Sun!/%", "couple_extra_sun"} : Text{"EXTRA DEXTRA Moon!/%", "couple_extra_moon"});
    else
        co_await says(dezoda(), Mood::proud,
                      now.drops == spr_weather_snow ? Text{"TRUEST Crystal!/%", "couple_true_crystal"} : Text{"TRUEST Drop!/%", "couple_true_drop"});
}

// The partner with more of the party's ACTs forgets to pose, and the other one says so.
Sequence obj_dezoda_rerozi_controller::forget_pose() {
    // Both sets follow the same order of speakers: the attentive one reminds, the forgetful one
    // makes an excuse and asks, the attentive one answers, and the forgetful one is relieved. One
    // sequence below therefore serves either partner.
    struct Lines {
        Text reminder, excuse, question, answer, relief;
    };
    static constexpr Lines rerozis{{"... Rerozi? Your pose.../%", "couple_his_pose_1"},
                                   {"Ah, right! Just, er.../%", "couple_his_pose_2"},
                                   {"They kept choosing&ME for the ACT.&Any... cool&reason why?/%", "couple_his_pose_3"},
                                   {"Not to rain on&your parade, amore,&but it's probably&just because you're&first in the order./%", "couple_his_pose_4"},
                                   {"R-right! You're&right as rain,&sweet cloud o' mine./%", "couple_his_pose_5"}},
        dezodas{{"... Dezoda? Your pose.../%", "couple_her_pose_1"},
                {"Oh, um...&sorry, just.../%", "couple_her_pose_2"},
                {"Couldn't help but&notice they keep&ACTing on me...&any cool reason?/%", "couple_her_pose_3"},
                {"Oh, dewdrop.&It's just brownian&motion. Their&choices... are&random./%", "couple_her_pose_4"},
                {"R-right! Not&enough info to&predict anything!&Haha!/%", "couple_her_pose_5"}};
    // Above 0 the sign points to Rerozi, below 0 to Dezoda. before_attack comes here only when it
    // isn't 0.
    const bool is_rerozi = sunboost > 0;
    const Lines& lines = is_rerozi ? rerozis : dezodas;
    const Ref<obj_weather_partner> forgetful = is_rerozi ? rerozi() : dezoda(), attentive = is_rerozi ? dezoda() : rerozi();
    attentive->take_pose(obj_weather_partner::attacking);
    snd_play(snd_battle_land);
    // Two seconds at 30 frames a second in which one poses and the other does nothing, unless the
    // player cuts it short.
    co_await pause(60);
    co_await says(attentive, Mood::calm, lines.reminder);
    forgetful->gesture();
    co_await says(forgetful, Mood::nervous, lines.excuse);
    co_await says(forgetful, Mood::nervous, lines.question);
    co_await says(attentive, Mood::calm, lines.answer);
    co_await says(forgetful, Mood::nervous, lines.relief);
}

// Words during the attack of the fourth turn.
Sequence obj_dezoda_rerozi_controller::interrupt_attack() {
    // This runs beside the attack, so it counts fixed frames and takes no button presses. The
    // first words come at frame 50, the second at 100, and all is over at 140.
    const Ref<obj_weather_partner> annoyed = other();
    const bool his = annoyed == rerozi();
    const double dy = his ? -25 : 48;  // clear of the box
    // Kept before the move, so that he goes back to exactly where he stood.
    const double home = annoyed->x;
    co_await frames(39);
    // He sets out at frame 39 and takes 10 frames, so he has arrived when he speaks at frame 50.
    if (his) scr_move_to_point_over_time(annoyed, home + 70, annoyed->y, 10);
    co_await frames(11);
    say(annoyed, Mood::angry, {"Wh-what&the!?", "couple_what_the"}, 0, dy);
    co_await frames(50);
    // The first balloon has to go before the second opens in the same place.
    destroy_all<obj_writer>();
    say(annoyed, Mood::angry, {"It's&ruining&MY attack!", "couple_ruining"}, 0, dy);
    co_await frames(40);
    be_silent();
    destroy_all<obj_writer>();
    if (his) scr_move_to_point_over_time(annoyed, home, annoyed->y, 6);
}

// --- After the attacks --------------------------------------------------------------------------------------------------------------------------

Sequence obj_dezoda_rerozi_controller::after_attack() {
    // These 16 frames can't be skipped, since pause accepts a press only once more than 15 have
    // passed.
    co_await pause(16);
    // The last turn ends in its own sequence and reaches none of the steps below.
    if (turns == last_turn) co_return co_await run_out_of_time();
    if (turns == 3) co_await ask_for_favour();
    if (turns == 5) co_await quarrel();
    if (turns == 6) co_await break_up();
    be_silent();
    const Ref<obj_battlecontroller> battle = the<obj_battlecontroller>();
    // Both are cleared before scr_mnendturn is called.
    battle->noreturn = battle->turn_over = false;
    scr_mnendturn();
    // ask_for_favour has chosen this message earlier in the same turn. It is assigned after
    // scr_mnendturn, so that nothing written there can replace it.
    if (turns == 3) global::battlemsg = favour_message;
}

// The favourite so far asks and the other one objects. These roles hold until the choice is made.
// It then sets sunboost and lastchosen, and the words after it go by the new favourite.
Sequence obj_dezoda_rerozi_controller::ask_for_favour() {
    const Ref<obj_weather_partner> asks = favourite(), objects = other();
    const bool he_asks = asks == rerozi();
    if (!he_asks) asks->gesture();
    co_await says(asks, Mood::nervous, he_asks ? Text{"So... um.../%", "couple_so_um"} : Text{"So... Um.../%", "couple_so_um_hers"});
    co_await says(asks, Mood::nervous, {"Whose attack&did you like&better just now?/%", "couple_whose"});
    objects->gesture();
    co_await says(objects, Mood::angry, {"Wh... what the!&Don't ask that!/%", "couple_dont_ask"});
    co_await says(asks, Mood::flustered, {"S-sorry!/%", "couple_sorry"});
    co_await pause(30);
    co_await says(objects, Mood::nervous, {"... obviously it&was mine anyway,&right?! Pick!!!/%", "couple_pick"});

    asks->head = objects->head = Mood::nervous;
    scr_speaker("no_name");
    // -1 means that nothing is chosen yet, and the loop below waits for it to change. An old
    // choice left here would count as the answer.
    global::choice = -1;
    global::msc = -99;
    // The place in this list is the value of the choice: 0 for rain, 1 for shine. The last two
    // stay blank.
    global::choicemsg = {stringsetloc("#Rain", "couple_rain"), stringsetloc("#Shine", "couple_shine"), "", ""};
    msgset(0, " \\C2");
    scr_battletext_default(*asks);
    // Five frames pass before the first test, which gives the chooser time to appear. The loop
    // ends only when it is gone and a choice has been made.
    do co_await frames(5);
    while (exists<obj_choicer_neo>() || global::choice == -1);
    destroy_all<obj_writer>();
    destroy_all<obj_face>();  // so that the host rises anew for his next words

    const bool likes_shine = global::choice == shine;
    // The sign says who is favoured, as in forget_pose: above 0 Rerozi, below 0 Dezoda. Whatever
    // had built up before is overwritten.
    sunboost = likes_shine ? 3 : -3;
    lastchosen = likes_shine ? "rerozi" : "dezoda";
    global::flag[flag_likes_shine] = likes_shine;
    if (scr_debug()) note("{} has been favored, global.flag[1017]={}", likes_shine ? "Rerozi" : "Dezoda", global::flag[flag_likes_shine]);
    // Only kept here. after_attack shows it once the turn has ended.
    favour_message = likes_shine ? stringsetloc("* Hey, is it me or is it getting hot in here?", "couple_message_hot")
                                 : stringsetloc("* Did someone mess with the humidity!?", "couple_message_humid");
    snd_play(snd_weather_chosen);
    // The favourite is looked up again, because the answer may have made it the one who objected.
    favourite()->glow_timer = yellow_for;
    other()->head = Mood::glum;
    co_await says(favourite(), Mood::proud,
                  likes_shine ? Text{"... Rain, rain,&go away...&isn't that how&it goes!?/%", "couple_rain_rain"}
                              : Text{"... Haha, just&like I thought!&Who wants more&Sun on a desert&level!?/%", "couple_more_sun"});
}

// The worse-liked partner complains, the favourite pleads and gets no answer. Then the host steps
// in and is shouted away by both, and the two are left with opposite moods.
Sequence obj_dezoda_rerozi_controller::quarrel() {
    const Ref<obj_weather_partner> better = favourite(), worse = other();
    better->head = Mood::glum;
    co_await says(worse, Mood::angry, {"You KNOW this&is extreme, right!?/%", "couple_extreme"});
    co_await says(worse, Mood::angry, {"They said they liked&your attack ONCE!/%", "couple_once"});
    co_await says(better, Mood::sad, {"Aren't we partners?&You should be happy&for me, sweetheart!/%", "couple_partners"});
    co_await says_nothing(worse, Mood::glum, {".../%", "couple_no_answer"});

    // The host tries to reconcile them.
    darud->preset = stance::pointing_up;
    darud->reversal = true;
    darud->x = camerax() + 212;
    darud->y = cameray() + 620;
    // He rises 31 pixels a frame. Without gravity the 11 frames below bring him up 341, from 620
    // to 279 below the top of the view.
    darud->vspeed = -31;
    co_await frames(11);
    host_lands();
    co_await host_says({"Listen you two!!!&The weather,&always sticks&together!!!/%", "couple_listen"});
    // They shout together: say doesn't wait, so the host is already flying off while both balloons
    // are open.
    for (const Ref<obj_weather_partner>& it : {rerozi(), dezoda()}) say(it, Mood::angry, {"Shut up!!!", "couple_shut_up"});
    darud->hspeed = -26;
    darud->vspeed = -18;
    // Gravity uses up the upward speed of 18 in 6 frames, and then he falls away to the left.
    darud->gravity = 3;
    co_await pause(60);
    destroy_all<obj_writer>();
    be_silent();
    // Unlike the pause before it, this silence can't be skipped.
    co_await frames(30);  // silence
    better->head = Mood::gleeful;
    worse->head = Mood::glum;
    // Without this he would go on falling, faster each frame, and his next entrance would start
    // with the old motion.
    darud->hspeed = darud->vspeed = darud->gravity = 0;
}

// Both partners are looked up once, before the defeat, because the one who goes is still needed
// after it. The quarrel is worded by who is favoured, but its course is the same for either.
Sequence obj_dezoda_rerozi_controller::break_up() {
    const Ref<obj_weather_partner> stays = favourite(), goes = other();
    const bool sun = sun_is_favoured();
    co_await says(goes, Mood::sad,
                  sun ? Text{"... Y-you really&think ANYONE can&do a RAIN attack.../%", "couple_anyone"}
                      : Text{"Do you... really&think that about&the moon?/%", "couple_about_moon"});
    co_await says(stays, Mood::flustered, {"H-huh? Uh.../%", "couple_huh"});
    co_await says(goes, Mood::angry,
                  sun ? Text{"Fine... I get&it... I'm just&raining on your&parade.../%", "couple_parade"}
                      : Text{"Well, hope&you like CRYSTALS,&because you made&yourself CLEAR!!!/%", "couple_clear"});
    co_await says(goes, Mood::angry, sun ? Text{"Goodbye.../%", "couple_goodbye"} : Text{"WE'RE THROUGH!!!/%", "couple_through"});
    goes->head = Mood::sad;
    // The walk goes on through the other's silence and the pause, until the partner is destroyed.
    // At 8 pixels a frame the full pause alone covers 480 pixels.
    goes->hspeed = 8;
    co_await says_nothing(stays, Mood::flustered, {".../%", "couple_left_alone"});
    // The defeat is reported while the partner still exists. It is destroyed only after the pause,
    // so it can be seen leaving.
    goes->scr_monsterdefeat();
    co_await pause(60);
    goes->destroy();
    co_await says(stays, Mood::proud,
                  sun ? Text{"Who needs a&wet blanket&like her anyway!?/%", "couple_wet_blanket"}
                      : Text{"Who needs a&dry biscuit&like him anyway!?/%", "couple_dry_biscuit"});
}
