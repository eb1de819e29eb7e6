// The people in the cages below the halls, and their guard.
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "core/trophies.hpp"
#include "flags/tv_world.hpp"
#include "overworld/answers/says.hpp"
#include "overworld/scenery/movers.hpp"
#include "party/gifts.hpp"
#include "party/items.hpp"
#include "party/party.hpp"
#include "rooms/backstage.hpp"
#include "scenes/cellar/jails.hpp"
#include "show/point_display.hpp"
#include "sounds/items.hpp"
#include "sounds/things.hpp"
#include "text/dialogue/dialogue.hpp"

// --- The first cages ---------------------------------------------------------------------------------------------------------

const Talk press_your_luck = {
    "jail_press_your_luck",
    {"* This is the dungeon^1, kid. It's under everything that's fun.", "* You press your luck^1, and the luck presses back.^1 *Clank.*"}};
const Talk clean_up = {"jail_clean_up",
                       {"* It's a maze down here. I've been leaving crumbs.", "* ...Clean up around here^1, would you^1? There's crumbs everywhere."}};
// The first line comes back from the third talk on: talked 0 gives press_your_luck, 1 gives
// clean_up, and 2 or more falls back to press_your_luck.
const Says free_one{room_dw_b3bs_jail1, "freezezeruv", [](Addressable&, int talked) -> Reply { return talked == 1 ? clean_up : press_your_luck; }};

const Talk first_day = {
    "jail_vur",
    {"* They brought me here on the very first day^1, in three trips.", "* I have never met another of my kind. I would have seen one. I am everywhere."}};
const Talk only_one = {"jail_vur_again", {"* Am I the only one..^1.?"}};
const Says vur{room_dw_b3bs_jail1, "vur", [](Addressable&, int talked) -> Reply { return talked ? only_one : first_day; }};

const Says saxophone{room_dw_b3bs_jail1, "vezuroror", [](Addressable& it, int) -> Reply {
                         // All three phrases are stopped, not just one, because nothing remembers
                         // which of them the last talk started. Without this, a quick second talk
                         // would lay one phrase over another.
                         for (const Sound phrase : {snd_sax_1, snd_sax_2, snd_sax_3}) snd_stop(phrase);
                         snd_play(chance::one_of({snd_sax_1, snd_sax_2, snd_sax_3}));
                         scr_animate(&it.body(), 0, 4, 0.35);
                         return nothing;
                     }};

const Talk yellow = {"jail_yellow",
                     {"* Brown floor. Brown wall. Not one \\cYyellow\\cW thing. This jail gets on my \\cYnerves\\cW.",
                      "* I am the \\cYfirst\\cW of my kind. Ask the second. There isn't one."}};
const Says first_of_his_kind{room_dw_b3bs_jail1, "ravorezodo", yellow};

// --- Dinner behind bars ----------------------------------------------------------------------------------------------------------

constexpr int answer_one = 0, answer_three = 1, too_violent = 3;

const Talk smuggler = {"jail_smuggler", {"* Psst. They caught me smuggling TV Dinners. For money^1, can you believe it?", "* ...So^1, want one?"}};
const Talk wanted = {
    "jail_smuggler_wanted",
    {"* Hey^1, I know that face! You're the one they want for all the hitting!", "* Wow. I've never done business with a REAL criminal.", "* ...TV Dinner?"}};
const Talk another = {"jail_smuggler_again", {"* TV Dinner?"}};
// There is no message here, only choices, since the line before them varies and is queued by go_on
// in dinner. Their order is their number: 0 buys one, 1 buys three, 2 declines.
const Talk menu = {"jail_smuggler_menu", {}, {"#Buy 1 for $300", "#Buy 3 for $800", "Nope"}};
const Talk no_money = {"jail_smuggler_no_money", {"* ..^1. wait^1, you don't have any money anyway."}};
const Talk too_much = {"jail_smuggler_full", {"* ..^1. you already have too much stuff!"}};
const Talk not_all_fit = {
    "jail_smuggler_some",
    {"* Not all of them fit^1, huh?", "* Well^1, I can't take back food. It's a health thing.", "* I can keep the money^1, though. That's a money thing."}};

const Dialogue dinner{1407,
                      []() -> Reply {
                          make<obj_moneydisplay>();
                          // exchange sets the flag and hands back its old value in one step, so
                          // the player is known from the second talk on, even if nothing was
                          // bought in the first.
                          const bool is_known = std::exchange(global::flag[flag_smuggler_met], Number(1)) > 0;
                          // Being known is asked first, so wanted can only be heard at the first
                          // meeting, with a violence check of 3 or more.
                          go_on(is_known ? another : scr_ch3_violencecheck() >= too_violent ? wanted : smuggler);
                          return menu;
                      },
                      [](int choice) -> Reply {
                          // "Nope" has to leave here, because the next line takes whatever isn't
                          // answer_one for an order of three at 800.
                          if (choice != answer_one && choice != answer_three) return nothing;
                          const int number = choice == answer_one ? 1 : 3, price = choice == answer_one ? 300 : 800;
                          // Asked before any item is handed out. With 799, an order of three is
                          // refused although one dinner for 300 could be paid.
                          if (global::gold < price) return no_money;
                          int fit = 0;
                          std::string received;
                          for (int i = 0; i < number; i++) {
                              const Gift gift = scr_itemget_anytype_text(item::duveviro, "item");
                              // Only a dinner that fits is counted, and received is overwritten
                              // each time, so an order of three ends in one message and not in
                              // three.
                              if (!gift.noroom) fit++, received = gift.message;
                          }
                          // Comes before the payment, so full bags cost nothing.
                          if (fit == 0) return too_much;
                          // The full price is due as soon as one dinner fits: with room for one of
                          // three, fit is 1, 800 are gone and not_all_fit is the answer.
                          global::gold -= price;
                          if (fit < number) return not_all_fit;
                          snd_play(snd_item);
                          return received;
                      }};
const Says jailed{room_dw_b3bs_jail1, "jailzezeruv", dinner};

// --- Punishment cage B --------------------------------------------------------------------------------------------------------------

const Talk suilver = {"jail_suilver", {"* Suilver Vur. Second place. I was long enough for the podium^1, but only the one."}};
const Talk suilver_again = {"jail_suilver_again", {"* Am I the only one of my kind..^1.?"}};
const Says second_place{room_dw_b3bs_jail2, "SuilverVur", [](Addressable&, int talked) -> Reply { return talked ? suilver_again : suilver; }};

const Talk cage_b = {"jail_cage_b", {"* Welcome to Punishment Cage B. It's a LITTLE better than Cage A.", "* There's a view of Cage A."}};
const Says regular{room_dw_b3bs_jail2, "Zezeruv", cage_b};

const Talk seen_any = {"jail_cheaters", {"* Da boss is lookin' for cheaters. You's ain't seen any cheaters^1, have ya?"}, {"#No", "#Yes", "I'm a cheater"}};
const Talk too_bad = {"jail_cheaters_no", {"* Too bad. I mean^1, too good. Good that it's bad for me."}};
const Talk too_good = {"jail_cheaters_yes", {"* Too good. I mean^1, too bad. Bad that it's good for me."}};
const Talk in_da_cage = {"jail_cheaters_me", {"* What the -- say it in da cage!"}};
const Talk not_effective = {"jail_cheaters_sigh", {"* *Sigh*... Dat wasn't too effective."}};

// The choice numbers follow the order in seen_any. The last choice, 2, has no test of its own, so
// everything that isn't 0 or 1 counts as a confession.
const Dialogue cheaters{1315, seen_any, [](int choice) -> Reply {
                            if (choice == 0) return too_bad;
                            if (choice == 1) return too_good;
                            // The room's object is told directly, while the flag on the next line
                            // is what the guard reads at later talks.
                            the<obj_b3bs_jail2>()->has_confessed = true;
                            global::flag[flag_confessed] = 1;
                            return in_da_cage;
                        }};
const Says guard{room_dw_b3bs_jail2, "Vovazo", [](Addressable&, int) -> Reply {
                     // Tested on each talk: after "#No" or "#Yes" the flag is unchanged and the
                     // question comes again, but after a confession it isn't asked any more.
                     if (global::flag[flag_confessed] == 1) return not_effective;
                     return cheaters;
                 }};
