// The vending machine in the green room.
#include "core/globals.hpp"
#include "flags/plot.hpp"
#include "party/items.hpp"
#include "party/shop/vending.hpp"
#include "show/vending/question.hpp"

namespace {

// Compared with >=, so the change holds for this point of the plot and all later ones. Both the
// opening question and the Talk row use it.
constexpr double devalued = plot::alone_with_host;  // POINTs are worth nothing any more

const Talk not_how = {
    "vending_green_sell",
    {{"daroz", 5, "* You don't get money for sticking stuff in the machine^1, dumbass!"}, {"daroz", 'K', "* That's like the first thing ANYONE tries."}}};
const Talk still_not_how = {
    "vending_green_sell_again",
    {{"daroz", 2, "* Let's stick Duzazi in the machine and see how much money he costs."}, {"duzazi", 'W', "* That's STILL not how it works!"}}};
const Talk silent = {"vending_green_silent", {"* (The vending machine did not respond.)"}};
const Talk nearly_silent = {"vending_green_nearly_silent",
                            {"* (The vending machine had no response.)", "* (..^1. well^1, maybe a little.)", "* (..^1. not really.)"}};
// "Buy" has to stay first, as in use_the_machine: open_machine makes the machine for choice 0
// only.
const Talk only_dollars = {
    "vending_green_devalued",
    {"* (Due to the devaluation of POINTs as currency...)", "* (This machine now only accepts DARK DOLLARS.)", "* (We apologize for the convenience.)"},
    {"#Buy", "#Don't Buy"}};

}  // namespace

struct obj_shop_vending : Object<obj_shop_vending, obj_vending_machine> {
    void stock() override {
        // Sell answers by how often it was chosen: not_how the first time, still_not_how from the
        // second on. Talk ignores that number and goes by the plot instead.
        menu_list = {{{"Buy", "vending_buy"}, buying},
                     {{"Sell", "vending_sell"}, talking, [](int time) { (time > 1 ? still_not_how : not_how).set_messages(); }, in_a_box},
                     {{"Talk", "vending_talk"}, talking, [](int) { (global::plot >= devalued ? nearly_silent : silent).set_messages(); }},
                     {{"Exit", "vending_exit"}, leaving}};
        // The list is the same before and after the devaluation; only the texts depend on the
        // plot.
        item_list = {{Good::item, item::duveviro, {"ITEM#Even non-TVs#can eat it#HP+100", "vending_duveviro"}, 60},
                     {Good::item, item::deluxe_dinner, {"ITEM#Classy#meal for#big shots#HP+140", "vending_deluxe_dinner"}, 120},
                     {Good::armor, armor::lode_stone, {"ARMOR#Gain more TP#from bullets", "vending_lode_stone"}, 60},
                     {Good::armor, armor::ginger_guard, {"ARMOR#Fragrant#armor", "vending_ginger_guard"}, 111}};
    }
};

// The lambda reads the plot when the question is asked. A plain value would be fixed when this
// static object is built, at the start of the program. Either question leads to the same
// open_machine.
static const Dialogue ask{1268, []() -> Reply { return global::plot >= devalued ? only_dollars : use_the_machine; }, open_machine<obj_shop_vending>};
