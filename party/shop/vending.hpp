// A vending machine: it sells things, buys things, and can be talked to.
//
// Create a new one for each visit, `make<obj_shop_vending>(camerax(), cameray())`: it holds the player at once, waits until an open text
// box is closed, and frees the player at the end of the visit. Each machine has a file of its own, like show/vending/green_room.cpp: `stock()`
// sets its menu, its answers and its goods.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "core/language.hpp"
#include "engine/object.hpp"
#include "flags/flag.hpp"
#include "party/equipment.hpp"
#include "party/menu/held_key.hpp"

struct Good {
    enum Kind { item, weapon, armor, key, event } kind = item;
    int id = 0;
    Text about{"", ""};    // beside the list; "#" breaks the line
    int points = 0;        // its price in POINTs of the show
    int dark_dollars = 0;  // price in money; 0: the thing's value
    Text name{"", ""};     // name of an event
    Text price_label{"", ""};
    std::optional<Flag> sold_flag{};  // for events: the flag that decides whether it is sold out
    int sold_from = 0;                // the event is sold out from this value of the flag on
};

struct obj_vending_machine : Object<obj_vending_machine> {
    enum Menu {
        top,
        buying,
        sure_to_buy,
        talking = 4,
        talking_to_leave = 6,
        selling = 10,
        sell_items,
        sell_weapons,
        sell_armor,
        sure_to_sell_item = 15,
        sure_to_sell_weapon,
        sure_to_sell_armor,
        leaving = 99
    };
    enum Style { in_the_machine, in_a_box, just_leave };  // how it talks
    using Answer = std::function<void(int time)>;         // sets the messages; `time`: 1 for the first selection in this visit

    struct Option {
        Text text;
        int leads_to = top;
        Answer says{};
        Style style = in_the_machine;
        int times_selected = 0;  // during this visit
    };
    std::vector<Option> menu_list;
    std::vector<Good> item_list;
    Text default_text{"* (It's a vending&machine.)", "vending_greeting"};

    int menu = top;
    std::array<int, 20> menuc{};  // selected row of each menu
    int sidemessage = 0;
    bool menu_dollar = false;  // true: it takes money instead of points
    FIELDS(menu, menuc, sidemessage, menu_dollar)

    void create() override;
    void draw() override;
    void alarm10() override;

    virtual void stock() {}
    virtual void run_event(const Good&) {}  // called when the player buys an event; has to take the price itself

protected:
    void say(const Answer&);  // for events: says something, then returns to the top menu

private:
    // vending.cpp
    bool at(int which) const { return menu == which; }
    int& mark() { return menuc[static_cast<std::size_t>(menu)]; }
    int mark_in(int which) const { return menuc[static_cast<std::size_t>(which)]; }
    void go_to(int which);
    bool confirms();
    bool cancels();
    void type_out(const std::string& text, bool at_the_left = false);
    bool top_menu();
    void buy_list();
    void ask(const std::string& trade, const std::string& price);
    bool ask_to_buy();
    bool talks();
    void move_mark();
    void buy(const Good&);
    bool sold_out(const Good&) const;
    bool on_a_good() const { return mark_in(buying) < static_cast<int>(item_list.size()); }
    const Good& chosen() const { return item_list[static_cast<std::size_t>(mark_in(buying))]; }
    double price(const Good&) const;
    std::string price_text(double) const;

    // vending_panels.cpp
    void draw_boxes();
    void draw_description();
    void compare(const Good&, double y) const;
    void draw_balance() const;
    void scr_shop_space_display(const Good&) const;

    // selling.cpp
    struct Entry {
        std::string name;
        int value;
    };
    std::vector<Entry> entries() const;  // entries of the open list, including gaps
    bool pocket_empty(int list) const;
    bool sell_menu();  // true if the player has left it; the next menu is drawn from the next frame on
    void sale_list();
    void move_in_sale(int& here, int last);
    void draw_sale(const std::vector<Entry>&, int here) const;
    void draw_sale_bar(int shown, int here, int last) const;
    void choose_sale(const std::vector<Entry>&, int here);
    void ask_to_sell();
    void sell();
    void scr_shopmorearrow(int rows) const;

    int menumax = 0;
    int onebuffer = 0, twobuffer = 0;  // confirm and cancel work while these are below 0
    double minimenuy = 220;            // the description's upper edge
    enum { two_boxes, one_box, no_box } boxes = two_boxes;
    int jewel = 0;
    HeldKey hold_up, hold_down;

    struct {
        Answer says{};
        Style style = in_the_machine;
        bool has_begun = false;
    } speech;
    struct {
        bool from_storage = false;
        int first_row = 0;  // first visible row of the list
        int remark = 0;
    } sale;
};

inline constexpr int vending_rows = 40, vending_top = 262;  // pixels from row to row; y of the first row
