// The machine of the changing room: it sells one thing to eat and a smile, and changes money.
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "flags/night.hpp"
#include "flags/plot.hpp"
#include "flags/show.hpp"
#include "party/items.hpp"
#include "party/party.hpp"
#include "party/shop/vending.hpp"
#include "show/point_display.hpp"
#include "show/vending/question.hpp"
#include "sounds/items.hpp"

namespace {

const Talk graffiti = {"vending_changing_check",
                       {"* (There's graffiti here...)", "* (THE TV DINNERS..^1. I'VE SEEN WHAT THEY PUT IN THEM..^1. IT'S..^1. IT'S...)",
                        "* (Seems the message cuts off...)&* (Maybe they'll finish it later.)"}};
const Talk later_graffiti = {
    "vending_changing_check_later",
    {"* (There's graffiti here...)", "* (The TV Dinners are great and healthy!)&* (The white nose ice cream cones are made from Darud's OWN noses!)",
     "* (They certainly aren't recycled from...)", "* (Seems the message cuts off...)&* (Maybe they'll finish it later.)"}};
const Talk last_graffiti = {
    "vending_changing_check_last",
    {"* (There's graffiti here...)", "* (IN..^1. DARUD'S..^1. WARDROBE..^1. A SUPPLY..^1. HE'S GRINDING THEM UP..^1. FEEDING IT TO US...)",
     "* (What? People? Is he grinding up people?)", "* (OH NO..^1. LOL..^1. IT'S NOT PEOPLE IT'S JUST P...)",
     "* (Seems the message cuts off...)&* (They're probably not going to finish it.)"}};
const Talk smiled = {"vending_smiled", {"* It smiled."}};
const Talk still_smiled = {"vending_still_smiled", {"* It still smiled."}};

// The first three choices must stay in the order of `rates`, because change_money uses the choice
// as an index. The fourth has no rate.
const Talk exchange = {"vending_exchange", {"* Exchange $ into POINTs?"}, {"#$50 -> 10 PTs", "#$250 -> 60 PTs", "$1000 -> 250 PTs", "Don't exchange"}};
const Talk exchanged = {"vending_exchanged", {"* (Points exchanged.)"}};
const Talk too_little = {"vending_exchange_poor", {"* (Not enough money.)"}};
// Larger sums get a better rate: 5 dollars a POINT in the first row, about 4.2 in the second, 4 in
// the third.
constexpr struct { int dollars, points; } rates[] = {{50, 10}, {250, 60}, {1000, 250}};

// Choice 1 with 250 dollars leaves 0 and adds 60 POINTs; with 249 it answers too_little and
// changes nothing.
Reply change_money(int choice) {
    // Keeps "Don't exchange", choice 3, from reading past the end of `rates`.
    if (choice > 2) return nothing;
    const auto [dollars, points] = rates[choice];
    // Tested before anything is taken, so the money can't fall below 0 here.
    if (global::gold < dollars) return too_little;
    global::gold -= dollars;
    global::flag[flag_points] += points;
    snd_play(snd_coins);
    return exchanged;
}

// The tests run from early to late: before concert_over the first text, from there until
// guests_leave the second, and from then on the last. The parameter is there because menu rows
// pass a number, as listen in the cellar shows.
void check(int) { (global::plot < plot::concert_over ? graffiti : global::plot < plot::guests_leave ? later_graffiti : last_graffiti).set_messages(); }

void smile(int) {
    // Remembered before the subtraction. With exactly 1 POINT left the flag is 0 afterwards, and
    // testing it then would pick the wrong message.
    const bool pays = global::flag[flag_points] > 0;
    if (pays) global::flag[flag_points] -= 1;
    (pays ? smiled : still_smiled).set_messages();
}

}  // namespace

struct obj_shop_vending_changing : Object<obj_shop_vending_changing, obj_vending_machine> {
    void stock() override {
        // The Exchange row opens text 1272, which is ask_to_exchange at the end of this file, so
        // its answer arrives in change_money. The ranking hub's machine uses the same number;
        // changing it here means changing it there.
        menu_list = {{{"Buy", "vending_buy"}, buying},
                     {{"Exchange", "vending_exchange_row"}, talking, [](int) { scr_text(global::msc = 1272); }, in_a_box},
                     {{"Check", "vending_check"}, talking, check},
                     {{"Exit", "vending_exit"}, leaving}};
        // Fills three rows with the same goods and drops whatever the list held before, so it has
        // to come before push_back adds the fourth. The price is 20, against 30 in the preview
        // room.
        item_list.assign(3, {Good::item, item::tv_slop, {"ITEM#Members#discount#deal!#HP+80", "vending_tv_slop_members"}, 20});
        // An event names no item. What it does is in run_event.
        item_list.push_back({.kind = Good::event,
                             .about = {"Always at#your#humble#service", "vending_smile_about"},
                             .points = 1,
                             .name = {"SMILE", "vending_smile"},
                             .price_label = {"FREE", "vending_free"},
                             .sold_flag = flag_sword_route,
                             .sold_from = night_is::won});
    }
    // Can ignore which good it gets, because the list holds just one event.
    void run_event(const Good&) override { say(smile); }
};

// Each machine's file can have its own `ask`, since `static` keeps the name inside the file.
static const Dialogue ask{1254, use_the_machine, open_machine<obj_shop_vending_changing>};
static const Dialogue ask_to_exchange{1272,
                                      []() -> Reply {
                                          // Made before the question is returned, so the display
                                          // is already there when the choice is put to the player.
                                          make<obj_pointdisplay>();
                                          return exchange;
                                      },
                                      change_money};
