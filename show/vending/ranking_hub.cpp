// The reverse machine of the ranking hub: it takes things and gives money.
#include "party/shop/vending.hpp"
#include "text/talk.hpp"

static const Talk glad = {"vending_glad", {"* (You felt glad.)"}};

struct obj_shop_vending_reverse : Object<obj_shop_vending_reverse, obj_vending_machine> {
    void stock() override {
        default_text = {"* (It's a reverse#vending machine.)&* (Put items in^1, DARK#DOLLARS come out.)", "vending_reverse"};
        menu_list = {{{"Sell", "vending_sell"}, selling}, {{"Sell", "vending_sell"}, selling}, {{"Swell", "vending_swell"}, talking, "swell"}, {{"Exit", "vending_exit"}, leaving}};
    }
    void talk(std::string_view, int) override { glad.set_messages(); }
};
