// Texts before the monster movie. Some of them depend on whether the party has overheard the host.
#pragma once

#include "text/talk.hpp"

namespace monster {

// These numbers link text and picture: scr_funnytext_init gets them as its first argument and the
// texts name them as digits, so flames, the second word, is 1 and belongs to the \O1 in news.
// Another order would put the wrong picture in a text. The scene sets up each word before it says
// the text that uses it.
enum Word { challenge, flames, name, special };  // the animated words \O0 to \O3 of these texts

inline const Talk extra_game = {"monster_extra_game",
                                {{"darud", "* WELCOME^1, everybody^1, to the EXTRA GAME!\\M2"}, {"darud", "* Tonight^1, at no EXTRA charge:^1 a&&\\O0"}}};
inline const Talk interrupted = {"monster_interrupted",
                                 {{"darud", "* ...What's that^1, Zova?^1 A red LAMP?"}, {"darud", "* We interrupt this game for an EMERGENCY BROADCAST!"}}};
inline const Talk news = {"monster_news",
                          {{"darud", "* A MONSTER is walking through the city!"},
                           {"darud", "* The buildings are in&\\O1!^1 Even the bakery!"},
                           {"darud", "* NOBODY is safe!^1 Who..^1. who IS that monster...!?"}}};

// Takes the place of taunts once the party has overheard the host. The scene says one of the two.
inline const Talk says_nothing = {"monster_says_nothing", {{"daroz", 1, "* ..."}}};
inline const Talk taunts = {"monster_taunts", {{"daroz", 2, "* Run^1, tiny people.^1 RUN."}}};

inline const Talk movie = {
    "monster_movie", {{"darud", "* That's RIGHT!^1 It's a GIANT MONSTER MOVIE!"}, {"darud", "* Starring the biggest girl on television..^1. DAROZ!\\M2"}}};
inline const Talk call_me = {"monster_call_me", {{"daroz", 0, "* At least call me ZidodUDURU."}}};
inline const Talk costume = {"monster_costume",
                             {{"daroz", 'Y', "* The name's ZidodUDURU."},
                              {"duzazi", 'H', "* What a splendid costume^1! I can hardly see the zipper!"},
                              {"daroz", 'Q', "* I know^1, right?"}}};
inline const Talk star = {"monster_star", {{"darud", "* Give it up for&\\O2^1, our STAR of the day!"}}};

// The host changes his pose at message(2) and message(3), so an entry added before those shifts
// the cues. The third entry needs the word special, which host_names_daroz sets up one part
// earlier.
inline const Talk marathon = {"monster_marathon",
                              {{"darud", "* Miss ZidodUDURU^1! You fell asleep during the monster MARATHON!"},
                               {"darud", "* SEVEN sequels^1, and you snored in all of them!^1 What a guest!"},
                               {"darud", "* So this last event is a&\\O3 service^1, JUST for you!"},
                               {"darud", "* And afterwards there's more TV..^1. at ROVA'S!"}}};
inline const Talk window = {"monster_window",
                            {{"darud", "* (You can watch through the window.^1 You're TALL enough.)"}, {"darud", "* (The police will never KNOW.)"}}};

inline const Talk beat_you_up = {"monster_beat_you_up",
                                 {{"daroz", 'K', "* So do I beat you up now?"},
                                  {"darud", "* WHAT!?^1 No!^1 You PROTECT me!"},
                                  {"darud", "* I'm the TV STATUE!^1 Guard me with your life!"},
                                  {"darud", "* Without me^1, there is no more TV!^1 Only..^1. WALLS!"}}};
inline const Talk make_the_most = {"monster_make_the_most", {{"daroz", 'K', "* Rova.^1 Make the most of it^1, okay?"}}};
// The answers stand in the order of the two functions given to c_ask: the first explains the
// rules, the second does nothing, so the movie begins.
inline const Talk ready_or_rules = {
    "monster_ready_or_rules", {{"darud", "* Do you need more INSTRUCTIONS^1, or shall we start the final match?"}}, {"#Explain#please", "#Let's go!"}};

// Each rule is said while the small figures show it.
inline const struct Rule {
    // Every rule is said with the name of the confirm button as an argument, though only the rule
    // about spinning has a ~1 to put it in.
    Talk words;
    // The lowest value of the lesson's con at which the words may appear. The steps must rise, and
    // there must be as many rules as the lesson has waits for an answer, which is seven: with one
    // rule fewer, the lesson would wait forever at its last step and the scene with it.
    int step;
} rules[] = {{{"monster_rule_simple", {{"darud", "* The rules fit on a NAPKIN!^1 I have it here!"}}}, 2},
             {{"monster_rule_haters", {{"darud", "* TV haters keep coming to KICK me!"}}}, 3},
             {{"monster_rule_defeat", {{"darud", "* Defeat them BEFORE they do!"}}}, 5},
             {{"monster_rule_popularity", {{"darud", "* Daroz may be hit.^1 I may NOT!^1 No more popularity^1, no more game!"}}}, 7},
             {{"monster_rule_rope", {{"darud", "* Rova and Duzazi steer her by her ROPE!"}}}, 8},
             {{"monster_rule_spin", {{"darud", "* Spin the rope with ~1^1, and she SMASHES everything!"}}}, 9},
             {{"monster_rule_rest", {{"darud", "* The rest you learn on the JOB!^1 Like everybody!"}}}, 10}};
inline const Talk places = {"monster_places", {{"darud", "* Is everybody READY?^1 Lights!^1 Camera!^1 Property DAMAGE!"}}};

}  // namespace monster
