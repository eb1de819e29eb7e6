/*
 * Runs the scenes of the hallway behind the stage: waiting for Daroz, asking whether the party is
 * ready, being fetched for the next board, and visiting the host. Each step picks at most one
 * scene from con, the plot value and flags; begin() then opens a cutscene, and the c_ calls fill
 * its queue. While it plays, step() does nothing; once it is over, end() stores the plot value and
 * frees the player. Scenes that change rooms don't get as far as end(), so they must do before
 * leaving whatever has to last.
 */
#include "scenes/backstage/hallway.hpp"

#include <tuple>

#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "cutscene/host/darud.hpp"
#include "cutscene/verbs.hpp"
#include "flags/closets.hpp"
#include "flags/plot.hpp"
#include "flags/studio.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/answers/says.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/walking/player.hpp"
#include "rooms/backstage.hpp"
#include "rooms/board.hpp"
#include "rooms/show.hpp"
#include "scenes/backstage/stage_door.hpp"
#include "scenes/cover.hpp"
#include "scenes/shut_doors.hpp"
#include "sounds/items.hpp"
#include "sounds/moves.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/dialoguer.hpp"

namespace {

// Shared by the scene in which Daroz leaves and the one in which she returns, so the actors stand
// in the same places whether or not the room was left in between.
constexpr double rova_x = 470, rova_y = 212, duzazi_x = 530, duzazi_y = 198, daroz_x = 400, daroz_y = 196;
constexpr double darkness = 0.5;

// --- Daroz has an idea, and goes -------------------------------------------------------------------------------------------------

const Talk an_idea = {"hallway_an_idea",
                      {{"daroz", '6', "* Hey.^1 The stage's right down there."},
                       {"daroz", '2', "* I'm gonna go tell him his game's too easy."},
                       {"duzazi", '5', "* I don't think we're supposed to..."}}};
const Talk let_her_go = {"hallway_let_her_go", {{"duzazi", 'X', "* ...She's very fast.^1 Let's^1, um^1, let her go."}}};

// --- Rova and Duzazi pass the time ---------------------------------------------------------------------------------------------------

const Talk just_watch = {"hallway_just_watch", {{"duzazi", 'J', "* Should we just wait here^1, and watch the door?"}}, {"See what#Daroz does", "Just chill"}};
const Talk eyes_closed = {"hallway_eyes_closed", {{"duzazi", 'K', "* Chill...^1 with our eyes closed?"}}, {"Eyes#closed", "Eyes#open"}};
const Talk imagine = {
    "hallway_imagine",
    {{"duzazi", '2', "* Then let's close our eyes^1, and imagine what she's doing."}, {"duzazi", 'H', "* In mine^1, she's saying \"please\"!"}}};
const Talk eyes_open = {"hallway_eyes_open", {{"duzazi", 'Q', "* With our eyes open^1, then.^1 Chilling.^1 Like this."}}};
const Talk something_to_say = {"hallway_something_to_say", {{"duzazi", 'K', "* ...Is there something you'd like to talk about?"}}, {"#Your face", "#No"}};
const Talk okay = {"hallway_okay", {{"duzazi", 'J', "* O...^1 okay!"}}};
const Talk my_face = {"hallway_my_face", {{"duzazi", 'D', "* M-my face!?^1 What about it!?"}}, {"Seen it#before", "Cute", "Unique"}};
const Talk seen_before = {"hallway_seen_before", {{"duzazi", 'L', "* Oh!^1 Yes.^1 I wear it nearly every day."}}};
const Talk cute = {"hallway_cute", {{"duzazi", 'I', "* ..."}, {"duzazi", 'I', "* (I live in my scarf now.^1 I'll be out in a minute.)"}}};
const Talk unique = {"hallway_unique", {{"duzazi", 'O', "* That's...^1 That's what Dizura says about my pies."}}};

// --- Daroz is back ----------------------------------------------------------------------------------------------------------------------

const Talk what_were_you_doing = {"hallway_what_were_you_doing",
                                  {{"daroz", '9', "* Yo!"}, {"daroz", 'K', "* ...What were you two doing?"}},
                                  {"#Talking", "Trying to#close our eyes#and think#about you"}};
const Talk weirdos = {"hallway_weirdos", {{"daroz", '0', "* You're such weirdos."}}};
const Talk he_said = {"hallway_he_said", {{"daroz", 'L', "* Anyway.^1 I told him."}, {"daroz", '8', "* Says it's not EASY.^1 It's \"for the whole family\"."}}};
const Talk just_lonely = {"hallway_just_lonely", {{"daroz", '1', "* That guy...^1 I think he's just lonely."}}, {"#He's fun", "#He's no good"}};
const Talk yeah_fun = {"hallway_yeah_fun", {{"daroz", 'Q', "* Yeah.^1 Don't tell him."}}};
const Talk no_good = {"hallway_no_good", {{"daroz", 'D', "* Yeah.^1 He's still got your mom in a jar."}}};
const Talk our_turn = {"hallway_our_turn",
                       {{"duzazi", 'L', "* Look!^1 The sign's lit up.^1 Then it must be our turn!"},
                        {"daroz", '7', "* Board two!^1 Last one in's a stool!"},
                        {"duzazi", '7', "* ...It's always me."}}};

// --- The next board ------------------------------------------------------------------------------------------------------------------------

const Talk all_ready = {"hallway_all_ready", {{"duzazi", 'J', "* Is everyone ready to start the second board?"}}, {"#Still not#ready", "#Ready"}};
const Talk no_rush = {"hallway_no_rush", {{"daroz", '2', "* What's the rush anyway?^1 He can't start without us."}}};
const Talk wet_enough = {"hallway_wet_enough",
                         {{"darud", "* THERE they are!^1 And I've been running around with a BUCKET!"},
                          {"darud", "* The sea is IN!^1 Most of it!^1 Mind the carpet!"},
                          {"darud", "* To the stage!^1 Left^1, right^1, smile^1, left!"}}};
// Used by the door and, through its number 1290, by the scene on coming back from behind the
// stage. Choice 0 is "Still not ready". The other answer only sets con; step() starts the host's
// scene once the dialogue and any running cutscene are gone.
const Dialogue to_the_board{1290, all_ready, [](int choice) -> Reply {
                                if (choice == 0) return no_rush;
                                the<obj_room_interstitial>()->con = obj_room_interstitial::next_board;
                                return nothing;
                            }};

const Talk ask_him = {"hallway_door_ask_him",
                      {{"duzazi", 'd', "* It's dark in there.^1 The next board can't be ready yet."},
                       {"duzazi", '2', "* Mr. Darud is on stage^1, to the left.^1 Shall we go and talk to him?"}}};
const Talk no_board = {"hallway_door_no_board", {{"daroz", '4', "* No board.^1 Not 'til we know what's behind that tape."}}};
const Talk its_a_door = {"hallway_door_teased", {{"daroz", 'K', "* Dude.^1 You're staring at a door."}, {"duzazi", 'H', "* It's a very GOOD door!"}}};
const Talk still_a_door = {"hallway_door_teased_again", {{"daroz", 'K', "* Still a door^1, dude."}, {"duzazi", 'H', "* And it's getting BETTER!"}}};
// Before the concert is over, the door asks whether to start the board. After it, the party is
// sent to the host until he has been overheard, and only then does the number of earlier talks
// count: 0 gives no_board, 1 gives its_a_door, 2 or more give still_a_door.
const Says door_says{room_dw_b3bs_interstitial, "door", [](Addressable&, int talked) -> Reply {
                         if (global::plot < plot::concert_over) return to_the_board;
                         if (global::flag[flag_host_overheard] == 0) return ask_him;
                         return talked > 1 ? still_a_door : talked ? its_a_door : no_board;
                     }};
const Talk portraits = {"hallway_portraits", {"* (It's the host^1, twice.^1 He glued his face over other people's.)"}};
const Talk other_portrait = {"hallway_portrait_right", {"* (Here he's a king.^1 The price tag is still on the crown.)"}};
const Talk to_the_stage = {"hallway_to_the_stage", {"* (That way lies the stage.)", "* (Somebody there is rehearsing a laugh.^1 It doesn't get better.)"}};

// These questions come in a first and a later form. In both, the first answer means going to the
// host, so ask_to_visit_host() can use the same two reactions for either.
const Talk last_game = {"hallway_last_game", {{"daroz", 'D', "* We've gotta tell him.^1 This is the last game."}}, {"#Go now", "#Wait"}};
const Talk good = {"hallway_good", {{"daroz", 'D', "* Good."}}};
const Talk all_right = {"hallway_all_right", {{"daroz", 'D', "* Okay.^1 But soon."}}};
const Talk to_him_again = {"hallway_to_him_again", {{"daroz", '6', "* Wait.^1 You wanna TALK to him?"}}, {"Let Rova#talk", "Nah"}};
const Talk your_call = {"hallway_your_call", {{"daroz", 'D', "* Your call.^1 We'll wait here."}}};
const Talk thought_so = {"hallway_thought_so", {{"daroz", 'D', "* Yeah.^1 Let's find that door."}}};

}  // namespace

// Sets the room up from the plot value alone, so it looks right however often it is entered. The
// cover is made even when the sign is lit, with alpha 0, because daroz_comes_back() fades this
// same object.
void obj_room_interstitial::create() {
    door = make<obj_dw_interstitial_door>(228, 40);
    const bool is_lit = global::plot >= plot::stage_door_lit && global::plot < plot::concert_over;
    dim = cover(rgb(27, 20, 38), layer::behind_the_scene, is_lit ? 0 : darkness);
    if (is_lit) door->turn_on();
    // The door leads behind the stage. Once the party has seen that place, the host picks them up himself.
    if (global::plot < plot::key_card_lost) return;
    // The shut doors carry the same word that door_says is registered under for this room, which
    // links them to its answers.
    shut_doors(room_dw_b3bs_intro)->extflag = "door";
    // Coming in through entrance C at this stage starts a scene by itself; step() picks it up from
    // con.
    if (global::plot < plot::concert_over && global::entrance == entrance_number("C")) con = back_from_behind;
}

void obj_room_interstitial::step() {
    // Holds everything back while a cutscene or dialogue is open. That is how a running scene is
    // waited for: the first step that gets past this line with con still at running knows that the
    // scene has finished.
    if (exists<obj_cutscene_master>() || d_ex()) return;
    if (con == running) return end();
    const Ref<obj_mainchara> player = the<obj_mainchara>();
    // By default a scene leaves the plot where it was. end() writes this value back, so a scene
    // that moves the story on has to change it after this line.
    plot_after = global::plot;
    // If "Ready" was chosen in the scene below, con has changed from running to next_board, so
    // end() is skipped and the player stays held right into the host's scene.
    if (con == next_board) {
        begin();
        host_calls();
    } else if (con == back_from_behind) {
        begin();
        line_up();
        // line_up() doesn't wait for its walks of 12 frames, so one frame more is allowed here
        // before everyone turns.
        c_wait(13);
        c_all_look(cast, "d");
        c_msc(1290);
        c_talk_wait();
    } else if (global::plot < plot::stage_door_lit) {
        begin();
        // Takes effect only in end(). If the scene goes to another room halfway, the plot stays
        // below stage_door_lit, and this branch is taken again on return; the flag then decides
        // whether the first half is left out.
        plot_after = plot::stage_door_lit;
        if (global::flag[flag_looked_after_daroz] == 0) {
            daroz_runs_off();
            rova_and_duzazi_wait();
        }
        daroz_comes_back();
    } else if (global::plot >= plot::concert_over && global::interact == 0 && player->x < 16) {
        // Puts Rova back inside the edge before asking. From x = 12 the step leads to 20, past the
        // limit of 16, so after a refusal the question doesn't come up again at once.
        player->x += 8;
        begin();
        ask_to_visit_host();
    } else {
        return;
    }
    c_party_back();
}

// The order counts: the cutscene has to exist before actors are made for it and before any c_
// call. The cast is kept as a member because the reactions to answers use it after this method has
// returned.
void obj_room_interstitial::begin() {
    con = running;
    hold_player(*this);
    scr_cutscene_make(this);
    cast = scr_maincharacters_actors();
    c_msgside("bottom");
}

void obj_room_interstitial::end() {
    con = idle;
    global::plot = plot_after;
    free_player_after_press(*this);
}

// --- Waiting for Daroz ---------------------------------------------------------------------------------------------------------------------

void obj_room_interstitial::daroz_runs_off() {
    c_sel(cast.daroz);
    c_walkdirect(daroz_x, daroz_y, 24);
    c_sel(cast.rova);
    c_walkdirect(rova_x, rova_y, 20);
    c_sel(cast.duzazi);
    // Only the last walk is waited for. It takes 24 frames, as long as the longest of the three,
    // so all have arrived when the two turn left.
    c_walkdirect_wait(duzazi_x, duzazi_y, 24);
    for (const int who : {cast.rova, cast.duzazi}) {
        c_sel(who);
        c_facing("l");
    }
    c_sel(cast.daroz);
    c_facing("l");
    c_wait(15);
    c_say(an_idea);
    c_soundplay(snd_slide_start);
    // Not waited for, so that Duzazi is startled while Daroz is still running. The wait of 50
    // further down outlasts her 22 frames.
    c_walkdirect(-120, daroz_y, 22);
    c_sel(cast.duzazi);
    c_emote("!", 20);
    c_wait(50);
    c_facing("d");
    c_say(let_her_go);
}

// Three of the four ways to answer need a second look: wanting to see what Daroz does and chilling
// with eyes closed both lead out of the room. Only chilling with eyes open keeps the scene here
// and runs on into Daroz's return.
void obj_room_interstitial::rova_and_duzazi_wait() {
    c_ask(just_watch, {[this] { rova_and_duzazi_close_eyes(); },
                       [this] {
                           c_wait(15);
                           c_ask(eyes_closed, {[this] { rova_and_duzazi_close_eyes(); }, [this] { rova_and_duzazi_talk(); }});
                       }});
}

void obj_room_interstitial::rova_and_duzazi_talk() {
    c_say(eyes_open);
    c_sel(cast.duzazi);
    c_facing("u");
    c_wait(60);
    c_facing("d");
    c_wait(60);
    c_facing("l");
    c_sel(cast.rova);
    c_facing("r");
    // Builds the reaction to one answer. The flag is set through c_script, so the write takes its
    // turn in the queue just before the reply. The reply is captured by reference, which holds
    // because the Talks are constants of this file.
    const auto said = [](int what, const Talk& reply) {
        return [what, &reply] {
            c_script([what] { global::flag[flag_duzazis_face] = what; });
            c_say(reply);
        };
    };
    // The numbers are flag values, not positions: "Cute" is the second answer but stores 3, and
    // "Unique" is the third but stores 2. Reordering the answers must not change them. said is
    // copied into the reaction, since it is local to this method.
    c_ask(something_to_say, {[said] { c_ask(my_face, {said(1, seen_before), said(3, cute), said(2, unique)}); }, [] { c_say(okay); }});
    c_wait(30);
}

// The wait of 45 lets the fade of 30 finish before the room changes. The last wait keeps Daroz's
// return, which step() queues right behind this, from starting in the dark.
void obj_room_interstitial::rova_and_duzazi_close_eyes() {
    c_say(imagine);
    c_fadeout(30);
    c_wait(45);
    c_script([] { world::go_to(room_board_empty); });
    c_wait(60);  // the room ends before this time is over
}

void obj_room_interstitial::daroz_comes_back() {
    const bool looked_after_her = global::flag[flag_looked_after_daroz] != 0;
    // After a visit to the other room the actors are new, so they are put where daroz_runs_off()
    // would have left them, with Daroz out of sight on the left. From here on both ways are the
    // same.
    if (looked_after_her) {
        cast.rova_actor->put(rova_x, rova_y);  // at once: the room is already visible
        cast.duzazi_actor->put(duzazi_x, duzazi_y);
        cast.daroz_actor->put(-120, daroz_y);
        c_wait(30);
    }
    c_soundplay(snd_item);
    // Queued, so the sign lights up together with the sound. On later visits create() does this
    // straight away.
    c_script([this] { door->turn_on(); });
    c_var_lerp_to_instance(dim, &obj_marker::alpha, 0, 10);
    for (const int who : {cast.rova, cast.duzazi}) {
        c_sel(who);
        c_emote("!", 20);
        c_facing("l");
    }
    c_wait(30);
    c_sel(cast.daroz);
    c_walkdirect_wait(daroz_x, daroz_y, 40);
    c_facing("r");
    // No reactions are given: either answer leads to the same line.
    c_ask(what_were_you_doing, {});
    c_say(weirdos);
    c_say(he_said);
    // Only a player who went to look is asked about the host. Otherwise the opinion flag is left
    // as it is; here 1 stands for fun and 2 for no good.
    if (looked_after_her)
        c_ask(just_lonely, {[] {
                                c_script([] { global::flag[flag_opinion_of_the_host] = 1; });
                                c_say(yeah_fun);
                            },
                            [] {
                                c_script([] { global::flag[flag_opinion_of_the_host] = 2; });
                                c_say(no_good);
                            }});
    c_sel(cast.duzazi);
    c_facing("u");
    c_say(our_turn);
}

// --- Off to a board --------------------------------------------------------------------------------------------------------------------------

void obj_room_interstitial::line_up() {
    // The first entry spells out std::tuple so that the type of the list can be deduced; the other
    // two are converted to it.
    for (const auto& [who, x, y] : {std::tuple{cast.rova, 320.0, 216.0}, {cast.daroz, 390.0, 200.0}, {cast.duzazi, 240.0, 200.0}}) {
        c_sel(who);
        c_walkdirect(x, y, 12);
    }
}

// The host comes in from x = -80 while the party lines up. Both take 12 frames, so waiting for him
// covers them too.
void obj_room_interstitial::host_calls() {
    const int host = add_host(cast, -80, 330);
    c_mus_volume(0, 20);
    c_soundplay(snd_slide_start);
    line_up();  // otherwise the host could hide an actor who came from the left
    c_sel(host);
    c_walkdirect_wait(150, 330, 12);
    c_host(stance::cheering);
    c_all_look(cast, "l");
    c_say(wet_enough);
    c_sel(host);
    c_walkdirect(-120, 330, 20);
    for (const int who : {cast.daroz, cast.rova, cast.duzazi}) {
        c_sel(who);
        c_walk("l", 8, 90);
    }
    c_wait(30);
    c_fadeout(40);
    c_wait(60);
    // The player is freed here because the room change comes before end() could do it. The wait of
    // 60 before this lets the fade of 40 run out.
    c_script([this] {
        snd_free_all();
        free_player(*this);
        world::go_to(room_ch3_gameshowroom);
    });
    c_wait(60);  // the room ends before this time is over
}

// The first time, all three go to the host and learn something. Later Rova goes alone.
void obj_room_interstitial::ask_to_visit_host() {
    c_msgside("top");
    const bool is_first_time = global::flag[flag_host_overheard] == 0;
    // Captures by value, because the reaction may run after this method has returned and its
    // locals are gone. The refusal below needs no clean-up of its own: the scene simply runs out
    // and end() frees the player.
    const auto go = [=, this] {
        c_say(is_first_time ? good : your_call);
        for (const int who : {cast.rova, cast.daroz, cast.duzazi}) {
            // On later visits the other two stay where they are, as your_call says.
            if (who != cast.rova && !is_first_time) continue;
            c_sel(who);
            c_walk("l", 4, 90);
        }
        c_mus_volume(0, 30);
        c_fadeout(40);
        c_wait(45);
        c_script([this] {
            snd_free_all();
            enter_room(*this, room_board_empty, "A");
        });
        c_wait(60);  // the room ends before this time is over
    };
    c_ask(is_first_time ? last_game : to_him_again, {go, [=] { c_say(is_first_time ? all_right : thought_so); }});
}
