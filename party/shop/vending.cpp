/*
 * Runs a vending machine as a set of menus of which `menu` names the current one. draw() calls
 * them in a fixed order in each frame; each returns at once if it isn't its turn, and otherwise
 * draws itself and reads the buttons. They change over through go_to(), which clears the text and
 * makes the new menu count its rows again. `onebuffer` and `twobuffer` are short locks on the two
 * buttons, so that one press isn't taken by two menus. Buying pays in points or in dark dollars,
 * chosen once when the machine is created.
 */
#include "party/shop/vending.hpp"

#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "engine/fact.hpp"
#include "flags/plot.hpp"
#include "flags/show.hpp"
#include "overworld/walking/player.hpp"
#include "party/items.hpp"
#include "party/keyitems.hpp"
#include "party/menu/drawing.hpp"
#include "party/party.hpp"
#include "sounds/answers.hpp"
#include "sounds/items.hpp"
#include "sounds/menu.hpp"
#include "text/choices.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"
#include "text/styles.hpp"
#include "text/writer.hpp"

namespace {

// Below any real row number. move_mark() does nothing until the menu has run once and set menumax.
constexpr int not_laid_out = -1;  // a menu that was opened in this frame doesn't know its rows yet
constexpr double left_x = 60, price_x = 268, right_x = 430;

constexpr Text side_texts[] = {{"(Select&an item.)", "vending_select"},
                               {"(Item&bought.)", "vending_bought"},
                               {"(Not&enough&~1.)", "vending_poor"},
                               {"(Not&enough&space.)", "vending_full"},
                               {"(Item&placed in&STORAGE.)", "vending_stored"}};
enum { select_one, bought, too_poor, no_space, stored };
constexpr Text money{"money", "vending_money"}, points{"points", "vending_points"};
constexpr Text leave{"Exit", "vending_exit"}, sold{"SOLD OUT", "vending_sold_out"}, buy_for{"Buy it for", "vending_buy_for"}, yes{"Yes", "vending_yes"},
    no{"No", "vending_no"};

const Fact<std::string> takes_at_last{"machine_takes", "points", {"points", "dollars"}};  // after the show; until then all machines take points

void silence() { destroy_all<obj_writer>(); }

}  // namespace

void obj_vending_machine::create() {
    depth = layer::bubbles;
    // Both are needed: the fact must say dollars, and the plot must have come as far as
    // alone_with_host. Before that the machine takes points whatever the fact says.
    menu_dollar = takes_at_last.here() == "dollars" && global::plot >= plot::alone_with_host;
    stock();
    hold_player(*this);
    global::msc = 0;
}

// --- For all menus --------------------------------------------------------------------------------------------------------------

void obj_vending_machine::go_to(int which) {
    menu = which;
    menumax = not_laid_out;
    // type_out() does nothing while a writer exists, so the text of the old menu has to go before
    // the new one can have its own.
    silence();
}
bool obj_vending_machine::confirms() {
    // A negative onebuffer means unlocked. The 2 set below becomes 1 at the end of this frame's
    // draw(), so the button is refused for the next two frames and taken again in the third.
    if (!button1_p() || onebuffer >= 0) return false;
    snd_play(snd_menu_select);
    onebuffer = 2;
    return true;
}
bool obj_vending_machine::cancels() {
    // An onebuffer of 2 means that a press was just confirmed, so that one frame can't both
    // confirm and cancel. A lower lock on the first button doesn't hold this one up.
    if (!button2_p() || twobuffer >= 0 || onebuffer >= 2) return false;
    snd_play(snd_menu_move);
    twobuffer = 2;
    return true;
}
void obj_vending_machine::type_out(const std::string& text, bool at_the_left) {
    // Menus call this in every frame; only the first call after go_to() makes a writer.
    if (exists<obj_writer>()) return;
    global::typer = style_of::dark_world;
    msgset(0, text);
    make<obj_writer>(camerax() + (at_the_left ? 30 : right_x), cameray() + vending_top)->depth = depth - 10;
}
// Moves the heart for menus that wrap around. The selling lists move theirs in move_in_sale(), and
// talks have no rows.
void obj_vending_machine::move_mark() {
    if (menumax == not_laid_out) return;
    const bool is_list = menu >= sell_items && menu <= sell_armor;  // lists don't wrap around
    const int rows = menumax + 1, step = down_p() - up_p();
    if (step == 0 || is_list || at(talking) || at(talking_to_leave) || at(leaving)) return;
    // Adding `rows` keeps the number from being negative: up from row 0 of 5 is (0 - 1 + 5) % 5 =
    // 4.
    mark() = (mark() + step + rows) % rows;
    if (rows > 1) snd_play(snd_menu_move);
}

// A menu that is opened by an earlier one in this order already runs in the same frame, except for the lists of sell_menu().
void obj_vending_machine::draw() {
    // Something else, such as an event or a text box, may have let the player go while the machine
    // is still open.
    if (global::interact == 0) hold_player(*this);
    // While a text box is open the menus stand still, and so do the locks on the buttons.
    if (d_ex()) return;
    const draw::Keep keep;
    draw_description();
    draw_boxes();
    if (top_menu()) return;
    buy_list();
    if (ask_to_buy() || talks()) return;
    if (!sell_menu()) sale_list();
    ask_to_sell();
    move_mark();
    draw_balance();
    // Counted down after the menus, so that a lock set in this frame is still at its full value
    // for those that run later in it.
    onebuffer--;
    twobuffer--;
}

void obj_vending_machine::alarm10() {
    free_player(*this);
    if (const Ref<obj_mainchara> player = the<obj_mainchara>()) player->onebuffer = 5;  // a hurried press shouldn't begin another visit
    silence();
    destroy();
}

// --- The menus ---------------------------------------------------------------------------------------------------------------------

bool obj_vending_machine::top_menu() {
    if (!at(top)) return false;
    sidemessage = select_one;
    std::fill_n(menuc.begin() + 1, 4, 0);
    boxes = two_boxes;
    type_out(string_hash_to_newline_ex(default_text()), true);
    menumax = static_cast<int>(menu_list.size()) - 1;
    for (int i = 0; i <= menumax; i++) menu::write(right_x + 30, vending_top + vending_rows * i, menu_list[static_cast<std::size_t>(i)].text());
    menu::heart(right_x, vending_top + vending_rows * mark() + 4);
    if (!confirms()) return false;

    // Has to be fetched before go_to(), since mark() belongs to the current menu.
    Option& option = menu_list[static_cast<std::size_t>(mark())];
    go_to(option.leads_to);
    if (at(leaving)) {
        alarm[10] = 1;
        return true;
    }
    // Counted before the talk begins, so that talks() passes 1 at the first visit to an option.
    option.times_selected++;
    if (at(talking) || at(talking_to_leave)) {
        speech = {option.says, option.style};
        if (option.style == in_the_machine) boxes = one_box;
        else if (at(talking_to_leave)) boxes = no_box;  // the visit ends when the text box is closed
    }
    return false;
}

// A key item is sold out once the player has it, an event once its flag has reached sold_from.
// Items, weapons and armour don't run out.
bool obj_vending_machine::sold_out(const Good& good) const {
    if (good.kind == Good::key) return scr_keyitemcheck(good.id) > 0;
    return good.kind == Good::event && good.sold_flag && global::flag[*good.sold_flag] >= good.sold_from;
}
double obj_vending_machine::price(const Good& good) const {
    if (!menu_dollar) return good.points;
    // A price in dark dollars on the good itself goes before the value of the thing.
    if (good.dark_dollars > 0) return good.dark_dollars;
    return good.kind == Good::weapon ? scr_weaponinfo(good.id).value : good.kind == Good::armor ? scr_armorinfo(good.id).value : scr_iteminfo(good.id).value;
}
std::string obj_vending_machine::price_text(double price) const {
    return menu_dollar ? stringsetsubloc("$~1", "vending_dollars", price) : stringsetsubloc("~1 PTs", "vending_price", price);
}

static std::string name_of(const Good& good) {
    switch (good.kind) {
        case Good::item: return scr_iteminfo(good.id).name();
        case Good::weapon: return scr_weaponinfo(good.id).name();
        case Good::armor: return scr_armorinfo(good.id).name();
        case Good::key: return scr_keyiteminfo(good.id).name;
        default: return good.name();
    }
}

// Also draws while the question is open, so that the goods stay visible beside it, but then
// returns before the heart and the buttons.
void obj_vending_machine::buy_list() {
    if (!at(buying) && !at(sure_to_buy)) return;
    constexpr int full_rows = 4;  // goods that fit above the exit; with more of them, the rows are closer together
    // Up to four goods keep the full distance. With six, it shrinks to 4/6 of it, and all six
    // still fit above the exit.
    const int row = vending_rows * full_rows / std::max(full_rows, static_cast<int>(item_list.size()));
    double y = vending_top;
    for (const Good& good : item_list) {
        const bool gone = sold_out(good);
        const Colour ink = gone ? menu::inactive : colour::white;
        // A sold event loses its name to "SOLD OUT"; other goods keep theirs and have it in the
        // place of the price.
        if (gone && good.kind == Good::event) {
            menu::write(left_x, y, sold(), ink);
        } else {
            menu::write_within(left_x, y, price_x - left_x - 8, name_of(good), ink);
            menu::write(price_x, y, gone ? sold() : good.kind == Good::event ? good.price_label() : price_text(price(good)), ink);
        }
        y += row;
    }
    menu::write(left_x, y, leave());
    if (!at(buying)) return;

    // The exit is the row after the last good, so the highest row is the number of goods, without
    // - 1.
    menumax = static_cast<int>(item_list.size());
    menuc[sure_to_buy] = 0;
    type_out(substringargs(side_texts[sidemessage](), {menu_dollar ? money() : points()}));
    menu::heart(left_x - 30, vending_top + row * mark() + 4);
    // A sold good is caught before confirms(), which would play the sound of a choice and open the
    // question.
    if (on_a_good() && sold_out(chosen())) {
        if (button1_p() && onebuffer < 0) snd_play(snd_refuse);
    } else if (confirms()) {
        return go_to(on_a_good() ? sure_to_buy : top);
    }
    if (cancels()) {
        minimenuy = 220;
        go_to(top);
    }
}

// "Buy it for" "$20 ?": Japanese has the price first.
void obj_vending_machine::ask(const std::string& trade, const std::string& price) {
    menumax = 1;
    menu::write(right_x, vending_top, langopt(trade, price));
    menu::write(right_x, vending_top + 30, langopt(price, trade));
    menu::write(right_x + 30, vending_top + 74, yes());
    menu::write(right_x + 30, vending_top + 74 + 34, no());
    menu::heart(right_x, vending_top + 78 + 34 * mark());
}

// Returns true if an event begins. Then the machine does nothing else in this frame.
bool obj_vending_machine::ask_to_buy() {
    if (!at(sure_to_buy)) return false;
    ask(buy_for(), price_text(price(chosen())) + (menu_dollar ? " ?" : "?"));
    if (twobuffer < 0 && cancels()) {
        onebuffer = 2;
        sidemessage = select_one;
        go_to(buying);
    } else if (twobuffer < 0 && confirms()) {
        // Read before go_to(), after which mark() would be the row in the list of goods.
        const bool wanted = mark() == 0;
        // Clears the message of the last purchase. buy() sets a new one afterwards, which the list
        // types when it runs again.
        sidemessage = select_one;
        go_to(buying);
        if (wanted && chosen().kind == Good::event) {
            run_event(chosen());
            return true;
        }
        if (wanted) buy(chosen());
    }
    return false;
}

// Payment comes last: too little money or no room leaves the balance as it was. Having exactly the
// price is enough.
void obj_vending_machine::buy(const Good& good) {
    const double cost = price(good);
    if ((menu_dollar ? global::gold : static_cast<double>(global::flag[flag_points])) < cost) {
        sidemessage = too_poor;
        return;
    }
    const Receipt receipt = good.kind == Good::weapon  ? scr_weaponget(good.id)
                            : good.kind == Good::armor ? scr_armorget(good.id)
                            : good.kind == Good::key   ? scr_keyitemget(good.id)
                                                       : scr_itemget(good.id);
    // The get functions have already tried to store the thing, so there is nothing to take back
    // here.
    if (receipt.noroom) {
        sidemessage = no_space;
        return;
    }
    if (menu_dollar) global::gold -= cost;
    else global::flag[flag_points] -= cost;
    snd_play(snd_locker);
    sidemessage = receipt.pocketed ? stored : bought;
}

// Gives an answer from outside the top menu, such as after an event, through the same steps as a
// chosen talk.
void obj_vending_machine::say(const Answer& answer) {
    speech = {answer};
    go_to(talking);
}

// Returns true if the machine closes.
bool obj_vending_machine::talks() {
    if (!at(talking) && !at(talking_to_leave)) return false;
    // Waits for an older text to end, so that it isn't taken for this speech.
    if (!speech.has_begun && !exists<obj_writer>()) {
        speech.has_begun = true;
        // The top menu's mark still stands on the option that was chosen, which gives the number
        // of times it was selected.
        speech.says(menu_list[static_cast<std::size_t>(menuc[top])].times_selected);
        if (speech.style == in_a_box) d_make();
        else if (speech.style == just_leave) alarm[10] = 1;
        else make<obj_writer>(camerax() + 30, cameray() + vending_top)->depth = depth - 10;
        return false;
    }
    if (exists<obj_writer>()) return false;
    const bool leaves = at(talking_to_leave);
    boxes = leaves ? no_box : two_boxes;
    if (leaves) alarm[10] = 1;
    menu = top;
    // Without this lock, the press that closed the text could choose the same talk again.
    onebuffer = lock_after_text;  // the heart is still beside this talk
    return leaves;
}
