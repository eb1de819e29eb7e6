// The vending machine in the preview room. It sells weapons and something to eat.
#include "party/items.hpp"
#include "party/shop/vending.hpp"
#include "show/vending/question.hpp"

namespace {
const Talk cel = {"vending_cel", {"* (There's a black and white animation cel of Darud on it.)"}};
const Talk bye = {"vending_bye", {"* (You said bye and left.)"}};
}  // namespace

struct obj_shop_vending_preview : Object<obj_shop_vending_preview, obj_vending_machine> {
    void stock() override {
        // There are two ways out: Bye shows its message first and then leaves, while Exit leaves
        // without one. Cel only shows a message.
        menu_list = {{{"Buy", "vending_buy"}, buying},
                     {{"Cel", "vending_cel_row"}, talking, [](int) { cel.set_messages(); }, in_a_box},
                     {{"Bye", "vending_bye_row"}, talking_to_leave, [](int) { bye.set_messages(); }, in_a_box},
                     {{"Exit", "vending_exit"}, leaving}};
        // Each of the three weapons has 80 as its `points`, the food 30.
        item_list = {{Good::weapon, weapon::toxic_axe, {"WEAPON#Smelly#weapon", "vending_toxic_axe"}, 80, 700},
                     {Good::weapon, weapon::saber10, {"WEAPON#Tsun-type#armaments", "vending_saber10"}, 80, 710},
                     {Good::weapon, weapon::flex_scarf, {"WEAPON#Weaklings#can flex too", "vending_flex_scarf"}, 80, 720},
                     {Good::item, item::tv_slop, {"ITEM#Full of#nutrient#HP+80", "vending_tv_slop"}, 30, 200}};
    }
};

// Choice 0 makes the machine at the camera's position; "Don't Buy" ends the talk with nothing
// made.
static const Dialogue ask{1298, use_the_machine, open_machine<obj_shop_vending_preview>};
