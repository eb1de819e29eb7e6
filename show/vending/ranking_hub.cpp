// The machines of the ranking hub: one takes things and gives money, the other takes money and gives POINTs.
#include "core/globals.hpp"
#include "party/shop/vending.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/messages.hpp"
#include "text/talk.hpp"

static const Talk glad = {"vending_glad", {"* (You felt glad.)"}};

struct obj_shop_vending_reverse : Object<obj_shop_vending_reverse, obj_vending_machine> {
    void stock() override {
        default_text = {"* (It's a reverse#vending machine.)&* (Put items in^1, DARK#DOLLARS come out.)", "vending_reverse"};
        // Both Sell rows lead to the same `selling` state, so it doesn't matter which one is
        // chosen. Swell sells nothing and only shows a message.
        menu_list = {{{"Sell", "vending_sell"}, selling},
                     {{"Sell", "vending_sell"}, selling},
                     {{"Swell", "vending_swell"}, talking, [](int) { glad.set_messages(); }},
                     {{"Exit", "vending_exit"}, leaving}};
    }
};

// Has no goods of its own and so sets no item_list. Its one service is the exchange.
struct obj_shop_vending_ranking : Object<obj_shop_vending_ranking, obj_vending_machine> {
    void stock() override {
        default_text = {"* (It's an exchange#machine.)&* (DARK DOLLARS in^1,#POINTs out.^1 Only the#BALLS want them.)", "vending_ranking"};
        // Text 1272 is defined with the changing room's machine, so the rates and the check for
        // enough money are those of change_money there.
        menu_list = {{{"Exchange", "vending_exchange_row"}, talking, [](int) { scr_text(global::msc = 1272); }, in_a_box}, {{"Exit", "vending_exit"}, leaving}};
    }
};
