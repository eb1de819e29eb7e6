// Selling to a vending machine. It pays half of a thing's value, if the value is above 1.
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "flags/party.hpp"
#include "party/bags.hpp"
#include "party/items.hpp"
#include "party/menu/drawing.hpp"
#include "party/party.hpp"
#include "party/shop/vending.hpp"
#include "pictures/menu.hpp"
#include "sounds/items.hpp"
#include "sounds/menu.hpp"
#include "text/messages.hpp"

namespace {

// The window of draw_sale(), the scrolling in move_in_sale() and the lower arrow all count with
// this number.
constexpr int rows = 5;  // visible rows of a list
constexpr Colour empty = rgb(64, 64, 64);
constexpr double left_x = 60, price_x = 280;
constexpr double bar_left = 375, bar_right = 377;  // edges of the scroll bar, which is between two arrows

constexpr Text kinds[] = {{"Sell Items", "vending_sell_items"},
                          {"Sell Weapons", "vending_sell_weapons"},
                          {"Sell Armor", "vending_sell_armor"},
                          {"Sell Pocket Items", "vending_sell_pocket"},
                          {"Return", "vending_return"}};
// The same order as in `kinds`. The first three rows also have the order of the lists from
// sell_items on, so that sell_menu() can add the row to sell_items.
enum { items_row, weapons_row, armor_row, storage_row, return_row };

constexpr Text about_selling[] = {
    {"Select an&object.", "vending_select_object"}, {"Object&sold.", "vending_object_sold"}, {"Nothing&to sell.", "vending_nothing"}};
enum { select_object, object_sold, nothing_to_sell };
constexpr Text select_here[] = {
    {"Select&ITEM&to sell.", "vending_select_item"}, {"Select&WEAPON&to sell.", "vending_select_weapon"}, {"Select&ARMOR&to sell.", "vending_select_armor"}};
constexpr Text about_list[] = {{"", ""},
                               {"Thank&you for&the sale.", "vending_thanks"},
                               {"What&will&you do?", "vending_undecided"},
                               {"It won't&fit.", "vending_wont_fit"},
                               {"No&value.", "vending_no_value"}};
// Places in about_list. The first text there is empty because choose_sale() takes one from
// select_here for select_one.
enum { select_one, thanks, undecided, wont_fit, no_value };
constexpr Text sell_for{"Sell it for", "vending_sell_for"};

// An odd value is rounded up: 5 gives 6 / 2 = 3, and 4 gives 5 / 2 = 2 in whole numbers.
int sale_price(int value) { return (value + 1) / 2; }
// Each list has its question at the same distance in the enum of menus. The sure_to_sell entries
// must therefore keep the order of the sell entries; list_of() goes the same way back.
int to_confirm(int list) { return list + (obj_vending_machine::sure_to_sell_item - obj_vending_machine::sell_items); }
int list_of(int confirmation) { return confirmation - (obj_vending_machine::sure_to_sell_item - obj_vending_machine::sell_items); }

}  // namespace

// Reads the bag anew at each call, one entry for each place, so that an index in the list is also
// the place in the bag. Gaps stay in as entries named " ", the mark by which the drawing and
// choosing code knows them.
std::vector<obj_vending_machine::Entry> obj_vending_machine::entries() const {
    std::vector<Entry> list;
    // While the question is open, the list behind it is still needed for drawing and for the
    // price.
    const int shown = menu >= sure_to_sell_item ? list_of(menu) : menu;
    if (shown == sell_weapons)
        for (int i = 0; i < bag::gear_places; i++) {
            const Gear gear = scr_weaponinfo(global::weapon[static_cast<std::size_t>(i)]);
            list.push_back({gear.id ? gear.name() : " ", gear.value});
        }
    else if (shown == sell_armor)
        for (int i = 0; i < bag::gear_places; i++) {
            const Gear gear = scr_armorinfo(global::armor[static_cast<std::size_t>(i)]);
            list.push_back({gear.id ? gear.name() : " ", gear.value});
        }
    else
        for (int i = 0; i < (sale.from_storage ? static_cast<int>(global::flag[flag_storage_size]) : bag::item_places); i++) {
            const Item item = scr_iteminfo(sale.from_storage ? global::pocketitem[static_cast<std::size_t>(i)] : global::item[static_cast<std::size_t>(i)]);
            list.push_back({item.id ? item.name() : " ", item.value});
        }
    return list;
}

// A pocket is empty if it has as many free places as places altogether. For the storage, that is
// the size in use, not the length of the array.
bool obj_vending_machine::pocket_empty(int list) const {
    if (list == sell_weapons) return scr_getweaponspace() == bag::gear_places;
    if (list == sell_armor) return scr_getarmorspace() == bag::gear_places;
    return sale.from_storage ? scr_pocketspace() == static_cast<int>(global::flag[flag_storage_size]) : scr_inventoryspace() == bag::item_places;
}

// Returns true only in the frame in which this menu is left. draw() then skips sale_list(), so a
// list that was just opened waits for the next frame.
bool obj_vending_machine::sell_menu() {
    if (!at(selling)) return false;
    // The lists open with the heart on their first row, whatever was marked at the last visit.
    std::fill_n(menuc.begin() + sell_items, 3, 0);
    menumax = return_row;
    for (int i = 0; i <= return_row; i++) menu::write(left_x, vending_top + vending_rows * i, kinds[i]());
    menu::heart(left_x - 30, vending_top + vending_rows * mark() + 4);
    type_out(about_selling[sidemessage]());
    if (confirms()) {
        const int row = mark();
        // Storage and bag share the menu sell_items, and only from_storage tells them apart. It
        // has to be set before pocket_empty() is asked. Assigning the whole of `sale` also drops
        // the scrolling and the remark of the list before.
        sale = {.from_storage = row == storage_row};
        const int list = row == return_row ? top : row == storage_row ? sell_items : sell_items + row;
        go_to(list);
        if (list != top && pocket_empty(list)) {
            sidemessage = nothing_to_sell;
            // go_to() has already removed the old text, so going straight back here lets "Nothing
            // to sell." be typed in the next frame.
            menu = selling;
        }
    } else if (onebuffer < 0 && cancels()) {
        go_to(top);
    }
    return !at(selling);
}

// Serves the three lists, and keeps drawing them while ask_to_sell() has its question open. Moving
// and choosing are left out then, or the presses for Yes and No would move the list too.
void obj_vending_machine::sale_list() {
    const bool asking = menu >= sure_to_sell_item && menu <= sure_to_sell_armor;
    if (!asking && (menu < sell_items || menu > sell_armor)) return;
    const int shown = asking ? list_of(menu) : menu;
    const std::vector<Entry> list = entries();
    int last = static_cast<int>(list.size()) - 1;
    // The heart may only reach the last thing: with 12 places and 9 of them free, that is 11 - 9 =
    // 2. An empty bag would give -1, hence the 0.
    if (shown == sell_items && !sale.from_storage) last = std::max(0, last - scr_inventoryspace());  // the bag has no gaps
    int& here = menuc[static_cast<std::size_t>(shown)];

    if (!asking) move_in_sale(here, last);
    draw_sale(list, here);
    draw_sale_bar(shown, here, last);
    int filled = last + 1;  // below the last thing in the storage lie only gaps
    if (shown == sell_items)
        while (filled > 0 && list[static_cast<std::size_t>(filled - 1)].name == " ") filled--;
    if (shown != sell_items || !asking) scr_shopmorearrow(filled);
    // Comes after the drawing because it may change `menu`, on which the steps above depend.
    if (!asking) choose_sale(list, here);
}

void obj_vending_machine::move_in_sale(int& here, int last) {
    menumax = last;
    // If both directions are held, down wins.
    const bool down = hold_down.moves(down_h(), down_p()), up = hold_up.moves(up_h() && !down_h(), up_p());
    if ((down && here < last) || (up && here > 0)) {
        here += down ? 1 : -1;
        snd_play(snd_menu_move);
    }
    // Moves the window just far enough to show the heart: with the heart on row 7 and the window
    // at 0, the lowest start allowed is 7 - 5 + 1 = 3. It runs without a key press too, since a
    // sale can move the heart.
    sale.first_row = std::clamp(sale.first_row, std::max(0, here - rows + 1), here);
}

void obj_vending_machine::draw_sale(const std::vector<Entry>& list, int here) const {
    for (int i = sale.first_row; i < std::min(sale.first_row + rows, static_cast<int>(list.size())); i++) {
        const Entry& entry = list[static_cast<std::size_t>(i)];
        const double y = vending_top + vending_rows * (i - sale.first_row);
        const bool gap = entry.name == " ";
        menu::write_within(left_x, y, price_x - left_x - 8, gap ? "--------" : entry.name, gap ? empty : colour::white);
        // The same limit as in choose_sale(): a row without a price can't be sold.
        if (entry.value > 1) menu::write(price_x, y, stringsetsubloc("$~1", "vending_dollars", sale_price(entry.value)));
    }
    menu::heart(left_x - 30, vending_top + vending_rows * (here - sale.first_row) + 4);
}

// Draws a dot for each row of the bag or the storage. The lists of equipment are long, and have a single dot that moves along.
void obj_vending_machine::draw_sale_bar(int shown, int here, int last) const {
    constexpr double bar_top = 295, bar_height = 130;
    const auto dot = [](double y, double grown) { menu::fill(bar_left - grown, y - grown, bar_right + grown, y + 2 + grown, colour::white); };
    if (shown != sell_items) return dot(bar_top + sale.first_row * bar_height / 47, 3);
    // Up to five rows are visible at once and need no bar. This also keeps a `last` of 0 away from
    // the division below.
    if (last <= 4) return;
    for (int i = 0; i <= last; i++) dot(bar_top + i * bar_height / last, i == here ? 3 : 0);
}

void obj_vending_machine::choose_sale(const std::vector<Entry>& list, int here) {
    // The text is asked for in every frame, but typed only once; a new remark needs go_to() to
    // remove the old one first.
    type_out(sale.remark == select_one ? select_here[menu - sell_items]() : about_list[sale.remark]());
    if (confirms()) {
        const Entry& entry = list[static_cast<std::size_t>(here)];
        if (entry.value > 1) return go_to(to_confirm(menu));
        sale.remark = entry.name == " " ? no_value : wont_fit;
        // Opens the same list again, only to clear the text so that the new remark gets typed.
        go_to(menu);
    } else if (cancels()) {
        sidemessage = select_object;
        go_to(selling);
    }
}

void obj_vending_machine::scr_shopmorearrow(int count) const {
    const double bob = 3 * std::sin(jewel / 12.0);
    const auto arrow = [](double y, double yscale) { draw::sprite(spr_morearrow, 0, camerax() + (bar_left + bar_right) / 2, cameray() + y, {1, yscale}); };
    if (sale.first_row > 0) arrow(280 - bob, -1);
    // `count` is the number of rows worth scrolling to. With 5 rows from first_row 2 on, the arrow
    // shows from a count of 8.
    if (sale.first_row + rows < count) arrow(440 + bob, 1);
}

void obj_vending_machine::ask_to_sell() {
    if (menu < sure_to_sell_item || menu > sure_to_sell_armor) return;
    const int list = list_of(menu);
    const int value = entries()[static_cast<std::size_t>(mark_in(list))].value;
    const std::string price = stringsetsubloc("$~1 ?", "vending_sale_price", sale_price(value));
    ask(sell_for(), price);
    // Asked before confirms(), so that in a frame with both presses the refusal counts.
    const bool refused = cancels();
    if (!refused && (twobuffer >= 0 || !confirms())) return;
    // Keeps the press that answered the question from also choosing something in the list that
    // opens now.
    onebuffer = 2;
    if (!refused && mark() == 0) return sell();
    // Answering No and cancelling end up here alike.
    sale.remark = undecided;
    go_to(list);
}

// Pays, empties the place and then chooses where to go on. The price has to be read first, because
// entries() would find a gap or the next thing there afterwards.
void obj_vending_machine::sell() {
    const int list = list_of(menu);
    int& here = menuc[static_cast<std::size_t>(list)];
    const auto place = static_cast<std::size_t>(here);
    snd_play(snd_locker);
    global::gold += sale_price(entries()[place].value);
    if (list == sell_weapons) global::weapon[place] = 0;
    else if (list == sell_armor) global::armor[place] = 0;
    else if (sale.from_storage) global::pocketitem[place] = 0;
    else scr_itemshift(here);
    // After the shift, a 0 at the heart means that the last thing was sold. Selling the third of
    // three moves the heart from 2 to 1, and the window goes back with it if it was scrolled.
    if (list == sell_items && !sale.from_storage && global::item[place] == 0 && here > 0) {
        here--;
        if (sale.first_row > 0) sale.first_row--;
    }
    // Two messages are set, for either way on: this one shows in the menu of kinds if nothing is
    // left, the remark in the list otherwise.
    sidemessage = object_sold;
    sale.remark = thanks;
    go_to(pocket_empty(list) ? selling : list);
}
