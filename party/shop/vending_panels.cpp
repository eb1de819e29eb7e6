// The panels beside a vending machine's lists.
#include "core/colours.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "flags/party.hpp"
#include "flags/show.hpp"
#include "fonts.hpp"
#include "party/items.hpp"
#include "party/menu/drawing.hpp"
#include "party/party.hpp"
#include "party/shop/vending.hpp"
#include "pictures/menu.hpp"
#include "pictures/props.hpp"
#include "text/box_frame.hpp"
#include "text/messages.hpp"

namespace {

constexpr int cannot_wear = 8;                // picture of a head
constexpr double highest = 20, lowest = 200;  // the description's upper edge

// The corners are relative to the view and moved by the camera here. Jewel goes on by reference,
// so the boxes of one machine share one value.
void dark_box(double x1, double y1, double x2, double y2, int& jewel) {
    scr_darkbox_black(camerax() + x1, cameray() + y1, camerax() + x2, cameray() + y2, jewel);
}

// Returns the description's next y while it rises: fast at first, then more slowly.
double rise(double y) {
    // Without this stop the steps below would carry the box past its highest place.
    if (y <= highest) return highest;
    // The steps add up, and each test sees the y that the one before has lowered. From 220 all
    // four apply and y falls by 28 to 192; from 90 only the first two do, giving 80; from 40 only
    // the first, giving 35.
    for (const auto& [above, step] : {std::pair{20, 5}, {50, 5}, {100, 8}, {150, 10}})
        if (y > above) y -= step;
    return y;
}

}  // namespace

// With two boxes, the left one ends at 415 and the right one begins at 400, so they overlap by 15
// pixels and leave no gap. With no_box nothing is drawn.
void obj_vending_machine::draw_boxes() {
    if (boxes == one_box) dark_box(0, 240, 640, 480, jewel);
    if (boxes != two_boxes) return;
    dark_box(0, 240, 415, 480, jewel);
    dark_box(400, 240, 640, 480, jewel);
}

// The description rises from behind the other boxes while there is a text.
void obj_vending_machine::draw_description() {
    if (!at(buying) && !at(sure_to_buy)) return;
    // Box and text use the edge as it was at the start of the frame. The changes to minimenuy
    // below show in the next frame.
    const double y = minimenuy;
    // The lower edge, 255, reaches 15 pixels below the upper edge of the boxes in draw_boxes.
    dark_box(400, y, 640, 255, jewel);
    // The mark can stand on a row after the last good, where chosen() would read past the end of
    // item_list.
    if (on_a_good()) {
        const Good& good = chosen();
        // An event that is sold out keeps its text to itself, and its box sinks as it does on a
        // row without a good.
        const bool told = !(good.kind == Good::event && sold_out(good));
        if (told) menu::write(420, y + 20, good.about());
        if (good.kind == Good::weapon || good.kind == Good::armor) compare(good, y + 140);
        minimenuy = rise(minimenuy);
        if (told) return;
    }
    // Sinks by 40 a frame, but no further than 200: 20, 60, 100, 140, 180, 200. A box that still
    // stands lower, as at the first value of 220, stays where it is. For a sold out event the rise
    // above is taken off first, so it sinks more slowly.
    minimenuy = std::min(minimenuy + 40, std::max(minimenuy, lowest));
}

// Shows how the thing would change the values of each member.
void obj_vending_machine::compare(const Good& good, double y) const {
    // Indexed by the member's number; numbers above 4 are cut to the last entry below.
    const Sprite heads[] = {spr_headrova, spr_headrova, spr_headdaroz, spr_headduzazi, spr_headrova};
    const bool is_weapon = good.kind == Good::weapon;
    const Gear gear = is_weapon ? scr_weaponinfo(good.id) : scr_armorinfo(good.id);
    const draw::Keep keep;
    for (int slot = 0; slot < 3; slot++) {
        const auto who = static_cast<std::size_t>(global::party[static_cast<std::size_t>(slot)]);
        if (who == who::nobody) continue;
        // The first two members stand side by side, at x 420 and 520; the third goes below the
        // first, 45 pixels down.
        const double left = 420 + (slot == 1 ? 100 : 0), top = y + (slot == 2 ? 45 : 0);
        const bool fits = gear.wearers.has(static_cast<int>(who));
        menu::picture(heads[std::min<std::size_t>(who, 4)], fits ? 0 : cannot_wear, left, top, 1);
        // Who can't wear the thing gets the other picture of the head and no figures.
        if (!fits) continue;
        // A weapon gives two different values, both compared with the thing in place 0. Armor
        // gives one value compared twice, with places 1 and 2, since either may be replaced: a
        // defence of 3 against worn 1 and 4 shows +2 and -1.
        const double changes[] = {is_weapon ? gear.at - global::itemat[who][0] : gear.df - global::itemdf[who][1],
                                  is_weapon ? gear.mag - global::itemmag[who][0] : gear.df - global::itemdf[who][2]};
        for (int i = 0; i < 2; i++) {
            const double change = changes[i];
            // Pictures 0 and 1 belong to a weapon's two lines, 2 and 3 to those of armor.
            menu::picture(spr_shopicon, i + (is_weapon ? 0 : 2), left + 38, top + 16 * i, 1);
            draw::state().font = fnt_dotumche;
            draw::state().colour = change > 0 ? colour::yellow : change < 0 ? colour::cyan : colour::white;
            // A negative number brings its own minus, so only the plus has to be added; no change
            // shows a bare 0.
            draw::text(camerax() + left + 56, cameray() + top + 16 * i, fmt::format("{}{}", change > 0 ? "+" : "", change));
        }
    }
}

void obj_vending_machine::draw_balance() const {
    // A machine without goods has no purse to show until the menus from selling on. The comparison
    // relies on the order of the Menu values.
    if (at(talking) || at(talking_to_leave) || (menu < selling && item_list.empty())) return;
    // Selling is shown in money even at a machine that takes points.
    const std::string purse = menu >= selling || menu_dollar ? stringsetsubloc("$~1", "vending_dollars", global::gold)
                                                             : stringsetsubloc("~1 PTs", "vending_price", static_cast<double>(global::flag[flag_points]));
    menu::write(440, 430, purse);
    // Item, weapon and armor come first in Good::Kind; keys and events, which come after them,
    // have no space to show.
    if ((at(buying) || at(sure_to_buy)) && on_a_good() && chosen().kind <= Good::armor) scr_shop_space_display(chosen());
}

// Shows how full the bags are.
void obj_vending_machine::scr_shop_space_display(const Good& good) const {
    enum { in_bag, in_bag_japanese, in_storage, weapons, armors };  // labels
    constexpr double right = 618;
    const draw::Keep keep;
    // Writes one line such as 07/12, with its right edge at 618 whatever the width of the labels.
    // A second label, if there is one, goes ten pixels above the first; -1 means none.
    const auto count = [&](double y, int label, int held, int room, int second = -1) {
        const Sprite labels = scr_loc_get_sprite("spr_shop_space_ui");
        const double x = right - draw::sprite_width(labels);
        if (second >= 0) menu::picture(labels, second, x, y - 10, 1);
        menu::picture(labels, label, x, y, 1);
        draw::state().font = fnt_8bit;
        draw::state().align = draw::Align::right;
        draw::text(camerax() + right, cameray() + y + 10, fmt::format("{:02}/{}", held, room), {.xscale = 0.5, .yscale = 0.5});
    };
    if (good.kind == Good::item) {
        // The last entry of the list isn't counted as room. The functions return free places, so
        // what is held is the difference: of 12 places with 5 free, 7 are held.
        const int bag = static_cast<int>(global::item.size()) - 1, storage = static_cast<int>(global::flag[flag_storage_size]);
        count(362, in_bag, bag - scr_inventoryspace(), bag);
        count(396, in_storage, storage - scr_pocketspace(), storage);
        return;
    }
    const bool is_weapon = good.kind == Good::weapon;
    // Armor takes its room from the weapon list too, so both lists need the same length.
    const int room = static_cast<int>(global::weapon.size()) - 1, free = is_weapon ? scr_getweaponspace() : scr_getarmorspace();
    const int kind = is_weapon ? weapons : armors, bag = langopt<int>(in_bag, in_bag_japanese);
    // The two labels change places with the language: in Japanese the bag's label is the upper
    // one, otherwise the kind's.
    count(396, langopt(bag, kind), room - free, room, langopt(kind, bag));
}
