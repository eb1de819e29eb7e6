// The end of the battle, when both of Rozozi's lovers have been won over: they find out that they love each other, and not him.
#include "battle/balloons.hpp"
#include "battle/controller.hpp"
#include "battle/heroes/casting.hpp"
#include "battle/heroes/heroes.hpp"
#include "battle/hits.hpp"
#include "battle/numbers.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "enemies/rozozi/guests.hpp"
#include "enemies/rozozi/rozozi.hpp"
#include "overworld/scenery/shakes.hpp"
#include "party/healing.hpp"
#include "party/party.hpp"
#include "pictures/battle_heroes.hpp"
#include "pictures/cast.hpp"
#include "pictures/heroes.hpp"
#include "pictures/vezuroror.hpp"
#include "sounds/couch.hpp"
#include "sounds/moves.hpp"
#include "sounds/rozozi.hpp"
#include "text/messages.hpp"
#include "text/writer.hpp"

namespace {

// Plays the last scene as a chain of coroutines, called in a fixed order by throuple_ends(). Each
// stage begins with the positions, facings and moods that the one before has left, so they can't
// be swapped or left out on their own. Most lines are balloons placed by hand beside a speaker who
// has moved from his usual place. The battle music fades and is paused midway, and a song that is
// loaded only for the lovers takes over until they have met. recruits() starts the scene and never
// gets control back.
constexpr Text look_there{"Look! Rerozi and&Dezoda are...", "rozozi_end_look"};
const std::vector<Text> us = {{"Gehahah... Separate? &US? No, I think: &Freakinge Not.", "rozozi_end_us_1"},
                              {"I think thou Missedst&thine Vitale Fact...&Thereupon, the&THREE OF US.", "rozozi_end_us_2"},
                              {"Art in a Teame&Relationshipe.", "rozozi_end_us_3"},
                              {"Just liketh you Guyse.", "rozozi_end_us_4"}};
constexpr Text the_hell{"The hell are you&talking about?", "rozozi_end_the_hell"}, like_us{"L... like us!?", "rozozi_end_like_us"},
    not_a_thing{"Wait, you guyse&artn't a Thinge?", "rozozi_end_thing"}, no{"No.", "rozozi_end_no"}, umm{"Umm, I...", "rozozi_end_umm"},
    not_now{"Not nowe Honeye.&I'm processinge&thise.", "rozozi_end_not_now"}, no_honey{"Don't... don't&call me honey&anymore.", "rozozi_end_no_honey"},
    rerozi{"Re... Rerozi!?", "rozozi_end_rerozi"}, other_side{"I'm sorry, Dezoda...&I'm... I'm going to&the other side..", "rozozi_end_other_side"},
    only_i{"I...", "rozozi_end_i"}, me_too{"I'm going too!", "rozozi_end_me_too"},
    you_liked_him{"I thought YOU&were the one&who liked Rozozi,&so I...", "rozozi_end_liked"}, sunshine{"I'm sorry,&my sunshine!", "rozozi_end_sunshine"},
    dewdrop{"I'm sorry,&my dewdrop!", "rozozi_end_dewdrop"}, always{"The weather&should always...", "rozozi_end_always"},
    stick_together{"stick&together...", "rozozi_end_together"}, ha_ha{"Ah... ha&ha ha ha!", "rozozi_end_ha"},
    planned{"Just as planned.&The two Loverse...&are reunited.", "rozozi_end_planned"}, my_leave{"I shall now...&Taketh my leave...", "rozozi_end_leave"},
    lesser_dad{"Hey, Lesser Dad!&Lesser Dad!", "rozozi_end_lesser_dad"},
    get_paid{"The guys with big guns want&to know when they're gonna&get paid!", "rozozi_end_paid"};

constexpr const char* confession = "mus_confession.ogg";

// Revives all fallen heroes for the scene.
void all_get_up() {
    finish_numbers();
    global::faceaction = {};  // nobody holds the pose of an ACT any more
    for (const int slot : slots) {
        const int who = character_in(slot);
        // Empty slots and heroes who are still up are passed over.
        if (!who || global::hp[who] > 0) continue;
        // Brings the hero to 5 HP from wherever he is: at -20 it heals 25. He only gets up if that
        // has really lifted him above 0, so the healing has to come before the check.
        const double missing = 5 - global::hp[who];
        scr_heal(slot, missing);
        if (global::hp[who] > 0) scr_revive(slot);
        show_heal(slot, missing);
    }
}

// Moves the hero at once, without a glide. With a sprite he holds it still and shakes; without one
// he goes back to his normal pose. A negative distance takes him back, so each step of 20 needs a
// later one of -20.
void steps_forward(const char* who, double by, Sprite shows = {}) {
    const Ref<obj_heroparent> hero = battle_hero(who);
    hero->x += by;
    if (!shows) return scr_battle_sprite_reset(who);
    scr_battle_sprite_set(who, shows, 0, true);
    scr_shakeobj(hero);
}

}  // namespace

Sequence obj_rozozi_ch3_enemy::throuple_ends() {
    // Has to come first, because Daroz and Duzazi speak and pose in the scene even if they had
    // fallen.
    all_get_up();
    co_await duzazi_explains_love();
    co_await lovers_change_sides();
    co_await rozozi_claims_plan();
    co_await creditors_follow();
    // The loop after this keeps the coroutine from ending. If it returned, recruits() would end
    // too, and the turn would go on after the victory.
    scr_wincombat();
    while (true) co_await frames(1);
}

Sequence obj_rozozi_ch3_enemy::duzazi_explains_love() {
    the<obj_rerozi_enemy_rozozi>()->head = the<obj_dezoda_enemy_rozozi>()->head = Mood::flustered;
    co_await balloon_says("duzazi", look_there());
    co_await says_all(us);
    steps_forward("daroz", 20, spr_darozb_defend_peek);
    steps_forward("duzazi", 20, spr_duzazib_defend_peek);
    // Daroz's balloon is opened by hand and not waited for, so that Duzazi's comes up beside it
    // and the two speak together. The voice and the message have to be set before the balloon is
    // made.
    global::typer = speech::daroz;
    msgset(0, the_hell());
    scr_heroblcon("daroz");
    co_await balloon_says("duzazi", like_us());
    co_await says_one(not_a_thing);
    co_await balloon_says("daroz", no());
    steps_forward("daroz", -20);
    steps_forward("duzazi", -20);
}

// Rerozi changes sides first, and Dezoda follows him.
Sequence obj_rozozi_ch3_enemy::lovers_change_sides() {
    const Ref<obj_rerozi_enemy_rozozi> him = the<obj_rerozi_enemy_rozozi>();
    const Ref<obj_dezoda_enemy_rozozi> her = the<obj_dezoda_enemy_rozozi>();
    // The balloon is on the side to which the speaker looks.
    const auto says_it = [](const Ref<obj_weather_partner>& who, Mood mood, const Text& words) {
        // The sprites look left by themselves, so a negative xscale means right. A speaker at x
        // 200 who looks right has the balloon at 310, and otherwise at 190. The mood changes at
        // once, and the caller waits for the balloon that is returned.
        const bool faces_right = who->xscale < 0;
        who->head = mood;
        return balloon_says(faces_right ? who->x + 110 : who->x - 10, who->y + 56, words(), speech::enemy,
                            faces_right ? balloon::to_text_left : balloon::to_text);
    };

    co_await says_it(him, Mood::glum, umm);
    co_await says_one(not_now);
    her->head = Mood::flustered;
    mus_volume(global::batmusic[1], 0, 60);
    scr_lerpvar(him, &Instance::x, him->x, him->x - 230, 30);
    // The walk is over after 30 frames, but the music needs all 60 to fade. It is paused only
    // later, when it can't be heard any more.
    co_await frames(60);
    him->face_right(true);
    co_await says_it(him, Mood::glum, no_honey);
    co_await says_it(her, Mood::flustered, rerozi);
    snd_pause(global::batmusic[1]);
    // Two handles: song is the loaded file, and plays is the sound that is running. Both are
    // needed for the end of the scene.
    const Sound song = snd_init(confession), plays = mus_loop_ext(song, 0.45, 1);
    co_await says_it(him, Mood::glum, other_side);
    co_await says_it(her, Mood::glum, only_i);
    him->head = Mood::flustered;
    scr_lerpvar(her, &Instance::x, her->x, her->x - 230, 30);
    // 30 frames of walking and 15 of standing before she turns.
    co_await frames(45);
    her->face_right(true);
    co_await says_it(her, Mood::glum, me_too);
    co_await says_it(her, Mood::glum, you_liked_him);
    co_await lovers_meet();
    // The running sound is stopped before the file that it plays from is freed.
    snd_stop(plays);
    snd_free(song);
}

// Their balloons are below them, because there is no room between the two.
Sequence obj_rozozi_ch3_enemy::lovers_meet() {
    const Ref<obj_rerozi_enemy_rozozi> him = the<obj_rerozi_enemy_rozozi>();
    const Ref<obj_dezoda_enemy_rozozi> her = the<obj_dezoda_enemy_rozozi>();
    constexpr double tail_left = 11, tail_right = 12;  // balloon styles
    const auto says_below = [](const Ref<obj_weather_partner>& who, Mood mood, const Text& words) {
        // Chosen by facing as above, but the tail's style is named outright, since the balloon
        // hangs under the speaker and not beside him.
        const bool faces_right = who->xscale < 0;
        who->head = mood;
        return balloon_says(who->x + (faces_right ? 20 : -58), who->y + (faces_right ? 120 : 131), words(), speech::enemy,
                            faces_right ? tail_left : tail_right);
    };
    // He looks left and she still looks right, so they face each other, and says_below() gives
    // them opposite tails. This has to happen before the first balloon.
    him->face_right(false);
    // He goes 180 pixels to the right, while she keeps her x and only changes height. The camera
    // is taken off because glide() counts from the view.
    glide(him, him->x - camerax() + 180, 22, 15);
    glide(her, her->x - camerax(), 30, 15);
    co_await frames(40);
    co_await says_below(her, Mood::sad, sunshine);
    co_await says_below(him, Mood::sad, dewdrop);
    co_await says_below(her, Mood::nervous, always);
    co_await says_below(him, Mood::nervous, stick_together);
}

Sequence obj_rozozi_ch3_enemy::laughs_slowly() {
    global::typer = speech::enemy;
    msgset(0, ha_ha());
    // Opened by hand, because the writer inside has to be reached to change its rate.
    // balloon_heard() then does the waiting.
    const Ref<obj_battleblcon> balloon = scr_enemyblcon(x - 10, global::enemy[myself].y - 10, balloon::to_text).as<obj_battleblcon>();
    balloon->writer->rate = 2;
    co_await balloon_heard();
}

// Rozozi is alone, and pretends that he has planned all this.
Sequence obj_rozozi_ch3_enemy::rozozi_claims_plan() {
    co_await frames(90);
    // He turned left towards Dezoda in lovers_meet(), and now looks back to the right as she does.
    the<obj_rerozi_enemy_rozozi>()->face_right(true);
    co_await laughs_slowly();
    co_await says_one(planned);
    take(Pose::bows);
    co_await says_one(my_leave);
    // Rozozi creeps away while Dizura comes in: 90 frames at half a pixel are 45 pixels, until the
    // speed is cleared below.
    hspeed = 0.5;
    dizura->y = cameray() + 170;
    co_await frames(60);
    snd_play(snd_popup);
    dizura_runs(340, 170, 30);
    co_await frames(30);
    hspeed = 0;
    co_await balloon_says(dizura->x + 60, dizura->y + 30, lesser_dad(), speech::enemy, balloon::to_text_left);
    dizura_runs(412, 170, 10);  // or these long lines would hide him
    co_await frames(10);
    // The run to the right has left him looking that way. The delayed stop of the run keeps the
    // current sprite, so it doesn't undo this turn.
    dizura_stands(spr_dizura_lt);
    co_await balloon_says(dizura->x - 4, dizura->y + 30, get_paid());
}

// Rozozi runs away. The former guests and Dizura run after him for their money.
Sequence obj_rozozi_ch3_enemy::creditors_follow() {
    // Nothing here stops him again; he keeps running while the others follow.
    hspeed = 20;
    the<obj_rerozi_enemy_rozozi>()->head = the<obj_dezoda_enemy_rozozi>()->head = Mood::flustered;
    co_await frames(5);
    snd_play(snd_paws_off);
    co_await frames(25);
    dizura_stands(spr_dizura_rt);
    for (std::size_t it = 0; it < friends.size(); it++) {
        if (!friends[it]) continue;
        friends[it]->sprite = it < 2 ? spr_shadowman_reload_bunny : spr_shadowman_reload_cat;
        // All set off together, but each later friend is faster: 30 frames for the first, then 26,
        // 22 and 18. The list must stay short, because an index of 8 would give -2 frames. The
        // first two are bunnies and the others cats.
        glide(friends[it], 800, friends[it]->y - cameray(), 30 - 4 * static_cast<int>(it));
    }
    // Waits for the slowest friend, so that Dizura is the last to run.
    co_await frames(30);
    dizura_runs(720, 170, 30);
    // A third of a picture per frame, so each one stays for three frames.
    scr_battle_sprite_set("daroz", spr_darozb_actready, 1.0 / 3, true);
    snd_play(snd_shock);
    co_await frames(90);
    scr_battle_sprite_reset("daroz");
}
