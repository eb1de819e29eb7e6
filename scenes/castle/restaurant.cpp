// The castle's bakery and its cook. The smith beside him is in smith.cpp.
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "flags/castle.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/says.hpp"
#include "party/gifts.hpp"
#include "party/items.hpp"
#include "party/menu/fusion.hpp"
#include "party/menu/town_menu.hpp"
#include "party/party.hpp"
#include "pictures/cast.hpp"
#include "pictures/props.hpp"
#include "rooms/castle.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/smallfaces.hpp"

namespace {

// Talks in the bakery are routed here from a thing or a sprite to a numbered dialogue: 1103 for
// the cook and 1099 for the baker. The counter and the anvil only forward the talk to the person
// behind them. Each dialogue picks its opening by how often the two have talked or by the room,
// and its second function acts on the choice. Gifts follow one order: refuse if one is already
// carried, try to hand it over, and refuse if there was no room.
constexpr Room here = room_dw_castle_restaurant;

// The cook and the smith are out of reach, so the counter and the anvil pass the talk on to them.
const Says over_the_counter{here, "cook", [](Addressable&, int) { return answer_by(spr_dizura_lt_mustache); }};
// The cook is found by his sprite, the smith by his type, so the smith answers whatever picture he
// shows at the moment.
const Says over_the_anvil{here, "smith", [](Addressable&, int) -> Reply { return answer_by(the<obj_smith>()); }};

// --- Chef Dizura ---------------------------------------------------------------------------------------------------------------

const Talk bon_appetit = {"chef_bon_appetit",
                          {{"dizura", 'D', "* Bonjour! It is CHEF Dizura! Nobody you know!"},
                           {"dizura", 'D', "* He makes cookies! With his own hands, and a foot!"},
                           {"dizura", 'E', "* Their price? You'll CRY!\\f0\\f1"}},
                          {"#Take Cookie", "#Do Not"}};
// The choices are the same as in bon_appetit and in the same order, because one function handles
// the answers to both.
const Talk another_cookie = {"chef_another_cookie", {{"dizura", 'E', "* A cookie, dear stranger?"}}, {"#Take Cookie", "#Do Not"}};
const Talk has_a_cookie = {
    "chef_has_a_cookie",
    {{"dizura", 'D', "* But you HAVE a cookie! He can smell it!"}, {"dizura", 'D', "* A new one takes time. First he must find the foot."}}};
const Talk do_you_take = {"chef_do_you_take", {{"dizura", 'E', "* Do you, Rova, take this cookie? You may now kiss the crumbs!"}}};
const Talk pockets_full = {"chef_pockets_full",
                           {{"dizura", 'D', "* Tut, tut! Your pockets are FULL!"}, {"daroz", 'P', "* Rova! Throw something AWAY for once!"}}};
const Talk always_heals = {"chef_always_heals",
                           {{"dizura", 'D', "* They heal ANYBODY! The weak, the strong, the door!"},
                            {"dizura", 'E', "* And always exactly the same amount!"},
                            {"duzazi", 'K', "* ...Which is one."}}};
const Says cook{here, spr_dizura_lt_mustache, 1103};
const Dialogue cookie{1103,
                      []() -> Reply {
                          // From the second talk on the short question is enough, and the small
                          // faces aren't needed.
                          if (talks_with(spr_dizura_lt_mustache) > 0) return another_cookie;
                          // These fill the slots 0 and 1, which the last line of bon_appetit calls
                          // up with \\f0 and \\f1. They have to be ready before that text is
                          // returned.
                          scr_smallface(0, "daroz", 10, 200.0, "bottom", stringsetloc("How much?", "chef_price_daroz"));
                          scr_smallface(1, "dizura", 14, "right", "bottom", stringsetloc("It's free!", "chef_price_dizura"));
                          return bon_appetit;
                      },
                      [](int choice) -> Reply {
                          // Declining is answered too, with a talk about what the cookies do.
                          if (choice != 0) return always_heals;
                          // Both the inventory and the pocket count, so a cookie put away still
                          // prevents a second one.
                          if (scr_itemcheck_inventory_and_pocket(item::dizura_cookie) > 0) return has_a_cookie;
                          const Gift gift = scr_itemget_anytype_text(item::dizura_cookie, "item");
                          // At this point the player has no cookie, so noroom means that other
                          // things fill the space.
                          if (gift.noroom) return pockets_full;
                          // Two texts follow a successful gift: do_you_take through go_on, and the
                          // gift's own message as the reply.
                          go_on(do_you_take);
                          return gift.message;
                      }};

// --- The spinning baker. He isn't in this chapter, but his dialogue still works ---------------------------------------------------

const Talk a_cafe = {"baker_a_cafe",
                     {{"no_name", "* They gave the bakery to SOMEBODY ELSE!"},
                      {"no_name", "* And what did I get? A CAFE!"},
                      {"no_name", "* It sells PASTRIES! That others BAKED!"},
                      {"no_name", "* What comes next? A SALAD!?"}},
                     {"#Check#Recruits", "#Prize", "Nothing"}};
const Talk no_bakery = {"baker_no_bakery", {{"no_name", "* Welcome to my bakery... that I don't have..."}}, {"#Check#Recruits", "#Prize", "Nothing"}};
// This menu lacks the recruits, so Prize is choice 0 here, while it is choice 1 in the two menus
// above.
const Talk turned_away = {"baker_turned_away", {{"no_name", "* The cafe has turned me away. Where do I turn NOW?"}}, {"#Prize", "#Nothing"}};
const Talk not_with_her = {"baker_not_with_her",
                           {{"no_name", "* A prize? With HER standing there?"},
                            {"no_name", "* NEVER! She looked at my cake^1, and then it was in HER!"},
                            {"daroz", 0, "* Whatever. Duzazi can bake me one."},
                            {"no_name", "* You hear that? EVERYBODY bakes now!"},
                            {"no_name", "* (He weeps. It has a swirl.)"}}};
const Talk one_at_a_time = {"baker_one_at_a_time", {{"no_name", "* One Ziravozi at a time! I have only two arms!"}, {"no_name", "* First eat yours!"}}};
const Talk no_room = {"baker_no_room", {{"no_name", "* Your hands are full! Mine are full of CAKE! So no cake!"}}};
const Talk you_returned_it = {"baker_you_returned_it",
                              {{"no_name", "* It's YOU! You gave me back my cake!"},
                               {"no_name", "* Since then I've baked day and night!"},
                               {"no_name", "* Monday it was strong. On Tuesday^1, it bit back!"},
                               {"no_name", "* Feel this arm! That's BUTTER!"},
                               {"no_name", "* Come every day! Each one will be STRONGER!"},
                               {"no_name", "* (You got the Ziravozi.)"}}};
const Talk all_revolves = {"baker_all_revolves",
                           {{"no_name", "* Tadaaa! It SPINS!"},
                            {"no_name", "* The earth spins. Doors spin. Only cakes don't. Why!?"},
                            {"no_name", "* (You got the Ziravozi.)"},
                            {"no_name", "* Come again! You'll get dizzy!"}}};

// The tests go from the story to the bag: no cake returned, one still carried, no space. The cake
// is handed over by the third test itself, so past it the player already has it.
Reply prize() {
    if (global::flag[flag_cake_returned] != 1) return not_with_her;
    if (scr_itemcheck_inventory_and_pocket(item::ziravozi) > 0) return one_at_a_time;
    if (scr_itemget(item::ziravozi).noroom) return no_room;
    // exchange sets the flag to 1 and returns its old value: 0 the first time, which gives
    // you_returned_it, and 1 later, which gives all_revolves. As it comes last, a full bag doesn't
    // use up the first thanks.
    return std::exchange(global::flag[flag_baker_thanked], 1) == 0 ? you_returned_it : all_revolves;
}
// One dialogue serves two rooms. Both its opening and its reading of the choice ask this, so menu
// and answer stay in step.
bool at_the_cafe() { return world::room() == room_dw_castle_cafe; }
const Says baker{here, spr_topchef, 1099};
// The same number as in the bakery; the dialogue tells the rooms apart by itself.
const Says baker_at_the_cafe{room_dw_castle_cafe, spr_topchef, 1099};
const Dialogue spinning{1099,
                        []() -> Reply {
                            // Outside the cafe the number of talks doesn't matter, he always says
                            // the same.
                            if (!at_the_cafe()) return turned_away;
                            return talks_with(spr_topchef) > 0 ? no_bakery : a_cafe;
                        },
                        [](int choice) -> Reply {
                            // Finds Prize in whichever menu was shown: 1 at the cafe, 0 elsewhere.
                            if (choice == (at_the_cafe() ? 1 : 0)) return prize();
                            // The menu opens without a reply beside it. The remaining choice, 2 at
                            // the cafe and 1 elsewhere, ends the talk.
                            if (at_the_cafe() && choice == 0) make<obj_fusionmenu>()->type = town_menu::recruits;
                            return nothing;
                        }};

}  // namespace
