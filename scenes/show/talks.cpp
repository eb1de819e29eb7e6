// Texts of the room behind the curtain: its things, and the staff in the order in which the party meets them.
#include "core/language.hpp"
#include "core/sounds.hpp"
#include "overworld/answers/says.hpp"
#include "party/gifts.hpp"
#include "party/items.hpp"
#include "party/party.hpp"
#include "rooms/show.hpp"
#include "scenes/show/curtain_room.hpp"
#include "show/point_display.hpp"
#include "sounds/items.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/funnytext.hpp"

namespace {

// Looks the object up anew at each call. The handlers below call it when somebody is addressed,
// not when these constants are built. The result is dereferenced at once, so the object has to
// exist by then.
obj_dw_ch3_curtainroomnpc& staff() { return *the<obj_dw_ch3_curtainroomnpc>(); }

// --- Things; the room names these texts by their keys ----------------------------------------------------------------------------

const Talk neon = {"curtain_neon", {"* (It's the sign of the late show.)", "* (A note below it says:^1 NEVER SWITCH OFF.)"}};
const Talk pyramid = {"curtain_pyramid", {"* (It's the back of a pyramid.)", "* (It says \"FRONT\"^1, with an arrow.)"}};
// An entry is either a bare line or a group of a speaker, a second value and a line. The second
// value can be a character, as here, or a number, as for rozozi below.
const Talk mirror = {"curtain_mirror", {"* (It's you^1, with light bulbs.)", {"daroz", '7', "* Do I look famous?^1 I FEEL famous."}}};
const Talk balloon = {"curtain_balloon",
                      {"* (It's a balloon of the host.^1 It breathes.)", {"duzazi", 'K', "* Should we say good evening?^1 In case it's really him?"}}};
const Talk clothes = {"curtain_clothes", {"* (Five red tailcoats^1, all the same.)", "* (One is labeled \"CASUAL\".)"}};
const Talk poster = {"curtain_poster", {"* (It's a poster of the host.)", "* (\"To my biggest fan\"^1, it says.^1 He signed it twice.)"}};
const Talk monitors = {
    "curtain_monitors",
    {"* (This is what people see at home.)", "* (A corner of the screen says how many are watching.)", "* (One.^1 Somebody drew in a second one.)"}};
const Talk crates = {"curtain_crates", {"* (It's a crate of canned laughter.)", "* (One can is open.^1 It's down to a chuckle.)"}};

// --- Ravorezodo, who came in behind the party ----------------------------------------------------------------------------------

const Talk will_be = {"curtain_ravorezodo", {"* Tonight^1, it will be the&\\O0 walker."}};
// A function instead of a fixed talk, because the star has to be set up before the text is handed
// back. The sprite is also looked up at that moment, not when the constant is built.
const Says ravorezodo{room_dw_tv_curtain, "ravorezodo", [](Addressable&, int) -> Reply {
                          scr_funnytext_init(0, 0, -10, scr_loc_get_sprite("spr_funnytext_star"));
                          return will_be;
                      }};

// --- Duzazi's manual -------------------------------------------------------------------------------------------------------------

const Talk manual = {"curtain_manual",
                     {{"duzazi", 'L', "* Oh!^1 That's the reminder manual I was revising."}, {"duzazi", 'K', "* ...How did it get HERE?"}},
                     {"#Read it", "#Don't read it"}};
// The doubled backslashes put single ones into the string. A colour code ends after its letter, so
// in \cYYELLOW the first Y belongs to the code and the second one to the word.
const Talk reminders = {"curtain_reminders",
                        {"* \"If an enemy's name turns \\cYYELLOW\\cW^1, you can SPARE them.\"",
                         "* \"If it is \\cBBLUE\\cW^1, they are TIRED.^1 PACIFY them^1, and let them sleep.\"",
                         "* \"And please remember Daroz's Daro-Action and my Duza-Action!^1 We do.\""}};
// The choice arrives as the index of the option, counted from 0 in the order of the talk's list.
// Reordering the options of manual would therefore swap what the answers do.
const Dialogue read_it{1412, manual, [](int choice) -> Reply {
                           if (choice == 0) return reminders;
                           return nothing;
                       }};
// Constants in one file are built from top to bottom, so a talk stands above the dialogue that
// takes it, and the dialogue above its Says.
const Says pedestal{room_dw_tv_curtain, "pedestal", read_it};

// --- Vovazo on the ranks ------------------------------------------------------------------------------------------------------------

const Talk graded = {"curtain_vovazo",
                     {"* Whatever you do out there gets a grade.^1 S-rank^1, A-rank^1, and so on.", "* I got a Z once.^1 Mom still has it on the fridge."}};
const Talk special_room = {"curtain_vovazo_later", {"* They say there's a room just for S-ranks.^1 I guard it.^1 I've never been in."}};
// With talked at 0 the answer is graded. With 1 or more it is special_room, however often he is
// addressed.
const Says vovazo{room_dw_tv_curtain, "vovazo", [](Addressable&, int talked) -> Reply { return talked ? special_room : graded; }};

// --- The musician --------------------------------------------------------------------------------------------------------------------

const Says sax{room_dw_tv_curtain, "vezuroror_sax", [](Addressable&, int) -> Reply {
                   // No text comes from here. The flag is left for the staff object to act on, and
                   // scene is returned where other handlers return a talk.
                   staff().shadow_play = true;
                   return scene;
               }};

// --- An admirer ------------------------------------------------------------------------------------------------------------------------

const Talk autograph = {"curtain_autograph", {"* You're Cough!^1 THE Cough!^1 From the name tag!^1 Would you sign my other name tag?"}, {"#Sign", "#Don't"}};
const Talk in_shock = {"curtain_in_shock", {"* (He is in shock.^1 He holds the tag very tightly.)"}};
// Both answers end without another text. What follows is up to the staff object, which gets a new
// state for the first option and a method call for the other one.
const Dialogue sign_it{1321, autograph, [](int choice) -> Reply {
                           if (choice == 0) staff().vezurororcon = obj_dw_ch3_curtainroomnpc::overjoyed;
                           else staff().depressed_vezuroror();
                           return nothing;
                       }};
// The reset comes before the question, so that a state left by an earlier answer doesn't last into
// the new talk. The reply is a whole dialogue here, not a single talk.
const Says admirer{room_dw_tv_curtain, "vezuroror", [](Addressable&, int) -> Reply {
                       staff().reset_vezuroror();
                       return sign_it;
                   }};
const Says fallen{room_dw_tv_curtain, "vezuroror_fallen", in_shock};

// --- Zezeruv sells dinner for dollars ------------------------------------------------------------------------------------------------------

constexpr double dinner_price = 250;
const Talk last_chance = {"curtain_last_chance", {"* Out there^1, everybody pays in POINTs.", "* Last chance to get rid of your real money!"}};
const Talk need_anything = {"curtain_need_anything", {"* Back again?^1 Need anything?^1 It's still the same dinner."}};
const Talk no_money = {"curtain_no_money", {"* ...You have none.^1 None at ALL.", "* A SCARF like that^1, and you can't buy dinner?"}};
// It has no lines of its own, only options, since the greeting before it does the talking. The
// price is written out in the option, so a change of dinner_price has to be made here too.
const Talk buy_dinner = {"curtain_buy_dinner", {}, {"Buy TV#Dinner#for $250", "#Don't"}};
const Talk too_much = {"curtain_too_much", {"* You're carrying too much.^1 I'd say eat something^1, but that's the problem."}};
const Talk no_money_anyway = {"curtain_no_money_anyway", {"* With what?^1 That's lint^1, friend."}};
// The opening is a function here, because greeting and offer depend on earlier talks and on the
// gold. The second function gets the chosen option.
const Dialogue dinner{1323,
                      []() -> Reply {
                          make<obj_moneydisplay>();
                          // Stays 0 if no readable object carries the tag, which leads to the
                          // first greeting. If several carry it, the last one found counts.
                          int times = 0;
                          for (const obj_readable_room1& it : each<obj_readable_room1>())
                              if (it.extflag == "zezeruv") times = it.read;
                          go_on(times == 0 ? last_chance : need_anything);
                          // Without any gold the talk ends here and no choice is offered. With 100
                          // the offer is still made, and the refusal comes after the choice.
                          if (global::gold <= 0) return no_money;
                          return buy_dinner;
                      },
                      [](int choice) -> Reply {
                          if (choice != 0) return nothing;
                          // Exactly 250 is enough and leaves 0, while 249 is refused.
                          if (global::gold < dinner_price) return no_money_anyway;
                          // The item is handed over before the gold is taken, because only the
                          // result tells whether there was room. With full pockets the function
                          // returns before the payment, so nothing is lost.
                          const Gift gift = scr_itemget_anytype_text(item::duveviro, "item");
                          if (gift.noroom) return too_much;
                          global::gold -= dinner_price;
                          snd_play(snd_item);
                          return gift.message;
                      }};
const Says zezeruv{room_dw_tv_curtain, "zezeruv", dinner};

// --- The press -------------------------------------------------------------------------------------------------------------------------------

const Says zavuvo{room_dw_tv_curtain, "zavuvo", [](Addressable&, int) -> Reply {
                      staff().zavuvo_talk = true;
                      return scene;
                  }};

// --- The weather -----------------------------------------------------------------------------------------------------------------------------

const Says weather_guys{room_dw_tv_curtain, "weather_guys", [](Addressable&, int talked) -> Reply {
                            (talked ? staff().weather_pose : staff().weather_talk) = true;
                            // The conditional above yields one of the two flags itself, not a
                            // copy, so the assignment lands in the staff object: weather_talk at
                            // first, weather_pose when talked isn't 0.
                            return scene;
                        }};

// --- Davi --------------------------------------------------------------------------------------------------------------------------------------------

const Talk catch_up = {"curtain_davi", {"* Kid!^1 Long time no spark!^1 I'm on shift in a minute.^1 Let's catch up in the Green Room."}};
// A fixed talk needs no function, and the answer is the same however often he is addressed.
const Says davi{room_dw_tv_curtain, "davi", catch_up};

// --- Rozozi --------------------------------------------------------------------------------------------------------------------------------------

const Talk second_in_command = {"curtain_rozozi", {{"rozozi", 6, "* Second-in-command!^1 THOSE two!^1 I brought an umbrella for NOTHING!"}}};
const Says rozozi{room_dw_tv_curtain, "rozozi", second_in_command};

}  // namespace
