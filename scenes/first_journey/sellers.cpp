// Sellers in the fields on the first journey: for a fund, for their health, and for a bad cause.
#include "core/globals.hpp"
#include "flags/castle.hpp"
#include "party/items.hpp"
#include "party/party.hpp"
#include "scenes/first_journey/waiting.hpp"
#include "sounds/items.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/slots.hpp"

namespace {

// Runs the sales and gifts of four sellers, each as a Dialogue whose handler checks the answer,
// moves gold and items and returns the line to show. The diamond and the donut share sell(), which
// takes the gold last, while the bake sale takes it first and so has its own handler. The cake
// maker asks for no gold: he trades one cake for another, or gives one away. Two openings depend
// on what the player carries at that moment and not on a flag.
constexpr int buy = 0;
constexpr double price = 40;

// The replies for a sale that fails. Callers fill it by position and all three members have the
// same type, so the compiler won't notice two swapped replies: the order is no room, too dear, not
// wanted. It holds references, so the Talks must outlive the call, as the constants here do.
struct Refusals {
    const Talk &no_room, &too_dear, &not_wanted;
};
// The player pays only if there is room for the item.
Reply sell(int choice, int thing, const Talk& sold, const Refusals& or_else) {
    if (choice != buy) return or_else.not_wanted;
    // Exactly 40 is enough and leaves 0, while 39 is refused. This must come before scr_itemget,
    // or a player who can't pay would already have the item.
    if (global::gold < price) return or_else.too_dear;
    // The call hands over the item as well as reporting a lack of room, so it is made once, after
    // all other reasons to refuse.
    if (scr_itemget(thing).noroom) return or_else.no_room;
    global::gold -= price;
    return sold;
}

const Talk relief_fund = {"diamond_relief_fund",
                          {"* A Choco Diamond! Only 40! It's for a good cause!", "* The Ruroza Relief Fund. A Ruroza was relieved of his money. Me."},
                          {"Buy", "Do not"}};
const Talk same_again = {"diamond_same_again", {"* Choco Diamonds! 40!"}, {"Buy", "Do not"}};
const Talk relieved = {"diamond_relieved", {"* What a relief! (The ChocDiamond was added to your \\cYITEMs\\c0.)"}};
const Talk diamond_full = {"diamond_full", {"* You've got too many \\cYITEMs\\c0. Share your problems with the Fund."}};
const Talk diamond_dear = {"diamond_dear", {"* That isn't enough. I know the feeling. I'm the Fund."}};
const Talk diamond_no = {"diamond_no", {"* That's all right. I'm used to it."}};
// Looks at the items, not at a past purchase: once the last diamond is gone, the full speech about
// the fund returns. Both openings list the same answers in the same order, so one handler serves
// them.
const Dialogue for_rurozas{325, []() -> Reply { return scr_itemcheck(item::choc_diamond) > 0 ? same_again : relief_fund; },
                           [](int choice) -> Reply {
                               return sell(choice, item::choc_diamond, relieved, {diamond_full, diamond_dear, diamond_no});
                           }};

const Talk for_his_health = {"donut_for_his_health", {"* (Vadar offers you a Hearts Donut for 40.^1 It's for his health.)"}, {"Buy", "Do not"}};
const Talk seems_happy = {"donut_seems_happy", {"* (Vadar seems happy.^1 The HeartsDonut was added to your \\cYITEMs\\c0.)"}};
const Talk donut_full = {"donut_full", {"* (There's no room in your \\cYITEMs\\c0.^1 Vadar seems sad.)"}};
const Talk donut_dear = {"donut_dear", {"* (You don't have enough.^1 Vadar seems sad^1, for you.)"}};
const Talk donut_no = {"donut_no", {"* (Vadar accepts it.^1 Vadar accepts everything.)"}};
// The opening is fixed, so the offer sounds the same however many donuts the player already has.
const Dialogue for_vadar{327, for_his_health, [](int choice) -> Reply {
                             return sell(choice, item::hearts_donut, seems_happy, {donut_full, donut_dear, donut_no});
                         }};

// --- The bake sale: its cookie is paid for even when it breaks -------------------------------------------------------------------------

const Talk step_up = {"bake_sale",
                      {{"dizura", 2, "* Step up, clowns of light! A DIZURA COOKIE!"},
                       {"daroz", 2, "* It's for a good cause. The cause is I don't hit you."},
                       {"dizura", 3, "* Only 40!"}},
                      {"Buy", "Do not"}};
const Talk funded = {"bake_sale_funded",
                     {{"daroz", 1, "* Heh heh... thanks."},
                      "* (The DIZURACOOKIE was added to your \\cYITEMs\\c0.)",
                      {"daroz", 2, "* HA! That thing cost us THREE! We ROBBED you!"},
                      {"dizura", 1, "* Our illicit plans are FUNDED!"}}};
const Talk dropped = {"bake_sale_dropped",
                      {"* (You bought the cookie^1, but had no room for it.^1 Dizura dropped it.^1 It broke.)",
                       {"dizura", 7, "* Oops."},
                       {"daroz", 2, "* Your loss."},
                       {"dizura", 3, "* Thank you for your generous..."},
                       {"daroz", 2, "* ...being ripped off."},
                       {"dizura", 2, "* Our plans are FUNDED!"}}};
const Talk irresponsible = {"bake_sale_poor",
                            {{"dizura", 6, "* Tut, tut! These funds are not enough!"},
                             {"daroz", 0, "* What'd you spend it on?"},
                             {"dizura", 6, "* On OTHER cookies? How irresponsible!"}}};
const Talk cannot_refuse = {"bake_sale_no",
                            {{"dizura", 2, "* You cannot refuse! It is a SALE!"},
                             {"daroz", 2, "* Cheapskate! It's for a GOOD CAUSE!"},
                             {"duzazi", 6, "* (Rova, let's just buy one.)"}}};
const Dialogue bake_sale{330, step_up, [](int choice) -> Reply {
                             if (choice != buy) return cannot_refuse;
                             // Refusal and lack of gold are settled first, and neither costs
                             // anything nor reaches the event below.
                             if (global::gold < price) return irresponsible;
                             // The gold goes before the room is known. With 100 gold the player is
                             // left with 60 whether the reply is funded or dropped, where sell()
                             // would have left the 100 alone.
                             global::gold -= price;
                             // Told in both outcomes, since the sale counts as made even if the
                             // cookie is lost.
                             tell<obj_dizurabakesale_event>(10);
                             // The cookie is handed over only here, and the result merely picks
                             // the closing lines.
                             return scr_itemget(item::dizura_cookie).noroom ? dropped : funded;
                         }};

// --- The cake maker ----------------------------------------------------------------------------------------------------------------------

const Talk my_cake = {
    "cake_maker_my_cake", {"* That POWER in your bag! That SWIRL! It's MY CAKE!", "* You FIXED it? Will you... give it back?"}, {"Give Cake", "Do not"}};
const Talk overjoyed = {
    "cake_maker_overjoyed",
    {"* MY CAKE!! It still SPINS!!", "* Take one of my lesser ones! Take it! It's only GREAT!", "* And whoever comes without a cake gets one! FOREVER!",
     "\\S0* (You traded the Top Cake for the Ziravozi.)", "* (He goes back to spinning^1, in tears.)"}};
const Talk keeps_cake = {"cake_maker_kept", {"* Then eat it! Eat it WELL! I can't watch!"}};
const Dialogue top_cake{465, my_cake, [](int choice) -> Reply {
                            // Keeping the cake changes no item and no flag, so the trade stays
                            // open.
                            if (choice != 0) return keeps_cake;
                            // The old cake goes first, which frees its place for the new one. That
                            // is why the result of the next call isn't looked at: a full bag has
                            // room again by then.
                            scr_itemremove(item::top_cake);
                            scr_itemget(item::ziravozi);
                            // Set before the reply is returned, because overjoyed carries the code
                            // \\S0 in the line about the trade. take_it below is prepared in the
                            // same way.
                            global::writersnd[0] = snd_item;
                            global::flag[flag_cake_returned] = 1;
                            return overjoyed;
                        }};
const Talk how_is_it = {"cake_maker_how_is_it", {"* How's the cake? You HAVEN'T eaten it!? It's getting STILL!"}};
const Talk lesser_cake = {"cake_maker_lesser", {"* Do you want a cake? It's a bad one. It's PERFECT^1, but bad."}, {"Take Cake", "No"}};
const Talk take_it = {"cake_maker_take_it", {"* Take it away! It's worthless! I LOVE it!", "\\S0* (You got the Ziravozi.)"}};
const Talk hands_full = {"cake_maker_hands_full", {"* Your hands are too full for a cake! What a LIFE!"}};
const Talk i_understand = {"cake_maker_i_understand", {"* I understand. I wouldn't^1, either. I WOULD."}};
// While the player carries a Ziravozi the maker only asks about it, so a second can't be had from
// him. When it is gone the offer returns, as often as the player likes, since no flag counts the
// gifts.
const Dialogue another_cake{470, []() -> Reply { return scr_itemcheck(item::ziravozi) > 0 ? how_is_it : lesser_cake; },
                            [](int choice) -> Reply {
                                if (choice != 0) return i_understand;
                                // Leaves before the sound is set, so a full bag gets only the
                                // reply, and the offer still stands afterwards.
                                if (scr_itemget(item::ziravozi).noroom) return hands_full;
                                global::writersnd[0] = snd_item;
                                return take_it;
                            }};

}  // namespace
