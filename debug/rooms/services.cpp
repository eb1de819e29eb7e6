// Tests the services of the castle town: ./play room_services_test. Each box opens one screen.
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "overworld/answers/interactable.hpp"
#include "party/menu/town_menu.hpp"
#include "party/shop/vending.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"

struct obj_shop_vending_reverse;
struct obj_shop_vending_ranking;

struct obj_service : Object<obj_service, obj_interactablesolid> {
    int type = 0, subtype = 0;  // of the town menu that it opens
    int asks = 0;               // if not 0: number of the talk that it begins instead
    int machine = 0;            // if not 0: a vending machine that doesn't ask first. 1 takes items, 2 money
    FIELDS(type, subtype, asks, machine)

    void addressed() override {
        clear_holders();
        if (asks) {
            scr_text(global::msc = asks);
            d_make();
            myinteract = interaction::on;
            return;
        }
        if (machine == 1) return static_cast<void>(make<obj_shop_vending_reverse>(camerax(), cameray()));
        if (machine == 2) return static_cast<void>(make<obj_shop_vending_ranking>(camerax(), cameray()));
        const Ref<obj_fusionmenu> menu = make<obj_fusionmenu>();
        menu->type = type;
        menu->subtype = subtype;
    }
    void step() override {
        if (myinteract != interaction::on || d_ex()) return;
        myinteract = interaction::off;
        if (!exists<obj_vending_machine>()) release_player(*this);
    }
};
