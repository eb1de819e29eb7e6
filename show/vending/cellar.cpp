// The vending machine behind the halls. Its goods are old.
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/says.hpp"
#include "party/items.hpp"
#include "party/shop/vending.hpp"
#include "rooms/backstage.hpp"

// The order matters: listen takes these one after the other.
static const Talk heard[] = {{"vending_cellar", {"* (It rattles.^1 Something in there has moved to the next shelf.)"}},
                             {"vending_cellar_2", {"* (It rattles.^1 Now it's behind the mint.)"}},
                             {"vending_cellar_3", {"* (\"Is the kid still there?\"^1 says the tea.)"}},
                             {"vending_cellar_4", {"* (Not a sound.^1 It's listening to YOU.)"}}};

// `time` has to start at 1. The first listening gives heard[0], the fourth heard[3], and std::min
// keeps every later one at heard[3].
static void listen(int time) { heard[std::min(time, static_cast<int>(std::size(heard))) - 1].set_messages(); }

struct obj_shop_vending_cellar : Object<obj_shop_vending_cellar, obj_vending_machine> {
    void stock() override {
        // Replaces the machine's usual text with its own.
        default_text = {"* (\"SN CKS\"^1, it says.)&* (Somebody ate the A.)", "vending_cellar_greeting"};
        menu_list = {{{"Buy", "vending_buy"}, buying}, {{"Listen", "vending_listen"}, talking, listen}, {{"Exit", "vending_exit"}, leaving}};
        // The last number of each entry is its `points`: the duveviro is 30 here and 60 in the
        // green room.
        item_list = {{Good::item, item::duveviro, {"ITEM#Even non-TVs#can eat it#HP+100", "vending_duveviro"}, 30},
                     {Good::item, item::rotten_tea, {"ITEM#Somebody's#tea, some#time ago", "vending_rotten_tea"}, 1},
                     {Good::item, item::revive_mint, {"ITEM#Still fresh.#It's mint", "vending_cellar_mint"}, 90}};
    }
};

// Nothing refers to this object again; it exists to tie the reply to "vending" in this room.
// Unlike the machines that go through open_machine, this one is made without a question first, at
// the camera's position.
static const Says vending{room_dw_b3bs_shop, "vending", [](Addressable&, int) -> Reply {
                              make<obj_shop_vending_cellar>(camerax(), cameray());
                              return scene;
                          }};
