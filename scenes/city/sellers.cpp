// Sellers in the streets of the neon city.
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "flags/city.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/readables.hpp"
#include "party/equipment.hpp"
#include "party/gifts.hpp"
#include "party/items.hpp"
#include "party/party.hpp"
#include "pictures/people.hpp"
#include "scenes/city/waiting.hpp"
#include "show/point_display.hpp"
#include "sounds/battle.hpp"
#include "sounds/items.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/dialoguer.hpp"
#include "text/slots.hpp"

// Sells in two steps: once the first question has been settled, the second follows in a box of its own.
struct obj_city_seller : Object<obj_city_seller, obj_npc_room> {
    // Numbers of the two Dialogues to ask. The derived types set them in their constructors, and
    // they must match the numbers given to the Dialogues further down.
    int first = 0, second = 0;
    // At -1 there is nothing to do. The answer to the first question brings it to 0 through tell,
    // and step() takes it back to -1.
    int con = -1;  // 0: settled
    FIELDS(con)

    void addressed() override { ask(first); }
    void step() override {
        // The answer arrives while the first box is still there, so con can be 0 for a while
        // before d_ex() reports that the box has gone. Without that check the second box would be
        // started on top of the first.
        if (con == 0 && !d_ex()) {
            // Reset before asking, or the second question would come again as soon as its own box
            // had closed.
            con = -1;
            ask(second);
        }
        release_after_talk(*this);
    }

private:
    // Serves both questions, so the second box is set up just like the first: the text is chosen
    // by its number before the box is made. mydialoguer is overwritten, so after the second
    // question it refers to the second box.
    void ask(int question) {
        begin_talk();
        myinteract = interaction::on;
        scr_text(question);
        mydialoguer = d_make();
    }
};
struct obj_npc_adseller_tea : Object<obj_npc_adseller_tea, obj_city_seller> {
    // 1077 is tea and 1079 is flavor. A yes that could be paid for leads from one to the other;
    // after any other answer con stays at -1 and the talk ends with the first box.
    obj_npc_adseller_tea() { first = 1077, second = 1079; }
};
struct obj_npc_dumpster : Object<obj_npc_dumpster, obj_city_seller> {
    // 1169 is seeking and 1171 is ring. Here the first yes costs nothing, as the money is a matter
    // for the second question.
    obj_npc_dumpster() { first = 1169, second = 1171; }
};

namespace {

// The first answer has number 0. Questions that compare with this must keep the agreeing answer in
// first place.
constexpr int yes = 0;

// --- A store for clothes, and the mannequin in its window --------------------------------------------------------------------------------------

constexpr int mannequin_price = 300;
const Talk sale = {"city_clothes", {"* SALE! The gentleman in the window!", "* 75% off! Only 300 Dark Dollars^1, and he's very quiet!"}, {"Buy", "Don't Buy"}};
const Talk sold = {"city_clothes_sold", {"* Thank you! He was SO tired of standing there!", "* (The Mannequin was added to your \\cYARMORs\\cW.)"}};
const Talk cant = {"city_clothes_cant", {"* (You lack the space^1, or the money^1, or both.)"}};
const Dialogue clothes{1075,
                       []() -> Reply {
                           make<obj_moneydisplay>();
                           return sale;
                       },
                       [](int choice) -> Reply {
                           if (choice != yes) return nothing;
                           // The order matters: || stops at the price, so with 299 dollars the
                           // armor isn't given. From 300 on, scr_armorget tries to add it, and
                           // noroom says that it didn't fit. With the halves swapped, somebody who
                           // can't pay would get the mannequin.
                           if (global::gold < mannequin_price || scr_armorget(armor::mannequin).noroom) return cant;
                           global::gold -= mannequin_price;
                           snd_play(snd_coins);
                           // The mannequin has been sold, so it has to leave the window. The loop
                           // goes over each obj_npc_sign there is, so another one in the same room
                           // would vanish too.
                           for (obj_npc_sign& shown : each<obj_npc_sign>()) shown.destroy();
                           return sold;
                       }};

// --- Tea that tastes of a friend --------------------------------------------------------------------------------------------------------------

constexpr int tea_price = 100;
// The first value comes from the item list and the others count up from it. So the list must keep
// the four teas next to each other, in the order Rova, Zideza, Duzazi, Daroz.
enum { tea_of_rova = item::rotten_tea, tea_of_zideza, tea_of_duzazi, tea_of_daroz };
const Talk hottest_tea = {
    "city_tea", {"* The HOTTEST tea shop in town! 50% off! The other 50 are HOTTER!", "* $100^1, and you pick the flavor!"}, {"Buy", "No"}};
const Talk no_flavor = {"city_tea_cant", {"* No money^1, or no room for a cup? No flavor!"}};
const Talk somebody_has_to = {"city_tea_no", {"* But SOMEBODY has to pick a flavor! It's getting cold!"}};
const Talk with_zideza = {"city_tea_two", {"* Pick a flavor! You know them all!"}, {"Rova", "Zideza"}};
const Talk with_the_others = {"city_tea_three", {"* Pick a flavor! You know them all!"}, {"Rova", "Daroz", "Duzazi"}};
const Talk here_you_go = {"city_tea_there", {"* Here you go! It's been asking about you!"}};
const Dialogue tea{1077,
                   []() -> Reply {
                       make<obj_moneydisplay>();
                       return hottest_tea;
                   },
                   [](int choice) -> Reply {
                       if (choice != yes) return somebody_has_to;
                       // Room is checked here because the cup is paid for now but handed over
                       // later, in flavor. Counting item::none counts the empty places, so 0 means
                       // full. With exactly 100 dollars and one empty place the sale goes through
                       // and leaves 0 dollars.
                       if (global::gold < tea_price || scr_itemcheck_inventory_and_pocket(item::none) == 0) return no_flavor;
                       global::gold -= tea_price;
                       // Brings the seller's con to 0, so that step() asks for the flavor once
                       // this box has gone. The refusals return earlier, so nobody gets to choose
                       // without having paid.
                       tell<obj_npc_adseller_tea>(0);
                       return nothing;
                   }};
// The party decides which flavors are offered. The answer looks at the party once more to know
// which list was shown, so both places must test for the same person.
const Dialogue flavor{1079, []() -> Reply { return scr_havechar(who::zideza) ? with_zideza : with_the_others; },
                      [](int choice) -> Reply {
                          const int second = scr_havechar(who::zideza) ? tea_of_zideza : tea_of_daroz;
                          // Indexed by choice, in the order of the answers shown. With Zideza
                          // there are two answers and the last entry goes unused; otherwise choice
                          // 2 is Duzazi. A fourth answer needs a fourth entry, or the index runs
                          // past the end.
                          const int flavors[] = {tea_of_rova, second, tea_of_duzazi};
                          // No price or room is checked at this point, because tea did both before
                          // it let the player choose.
                          const Gift gift = scr_itemget_anytype_text(flavors[choice], "item");
                          snd_play(snd_coins);
                          // The seller's words go first and the returned message about the item
                          // comes after them.
                          go_on(here_you_go);
                          return gift.message;
                      }};

// --- Vedirur, who lives in a dumpster and talks like a flyer with its small print ----------------------------------------------------------------

constexpr int ring_price = 1997;
const Talk an_angel = {"city_dumpster", {{"vedirur", "* An ANGEL! At my door! (Lid.)"}, {"vedirur", "* You seek the RING OF THORNS?"}}, {"Yes", "No"}};
const Talk why_come = {"city_dumpster_no", {{"vedirur", "* Then WHY does one come to a DUMPSTER!?"}}};
const Dialogue seeking{1169, an_angel, [](int choice) -> Reply {
                           if (choice != yes) return why_come;
                           // Lets step() of the dumpster ask ring next. After a no, con stays at
                           // -1 and why_come is the last word.
                           tell<obj_npc_dumpster>(0);
                           return nothing;
                       }};

const Talk names_price = {"city_ring", {{"vedirur", "* For you^1, only 1997! (Thorns included.)"}}, {"Yes", "No"}};
const Talk too_poor = {"city_ring_poor", {{"vedirur", "* You don't HAVE 1997! (I looked.)"}}};
const Talk it_bites = {"city_ring_sold",
                       {{"vedirur", "* YOURS! It bites who wears it! (No returns.)&* HA! HA! (Ha.)"}, {"vedirur", "\\S1* (You got the ThornRing.)"}}};
const Talk such_pockets = {"city_ring_full",
                           {{"vedirur", "* Where to put it? Let ME look!"},
                            {"vedirur", "* This pocket! Two rooms^1, south side!"},
                            {"vedirur", "* That one! Space for a FAMILY! (And its ax.)"},
                            {"vedirur", "* I have lived in WORSE! (I do.)"},
                            {"vedirur", "* And in all this^1, no room for one RING?"},
                            {"vedirur", "* Keep your money. (Call when a pocket is vacant.)"}}};
const Talk a_good_year = {"city_ring_no", {{"vedirur", "* No 1997...? It was such a GOOD year! (I had a house.)"}}};
const Dialogue ring{1171, names_price, [](int choice) -> Reply {
                        if (choice != yes) return a_good_year;
                        // This has to come before scr_weaponget, which hands over the ring if
                        // there is room. With 1996 dollars the weapons aren't touched; 1997 is
                        // just enough.
                        if (global::gold < ring_price) return too_poor;
                        // Gives the ring and learns in the same call whether it fit. The money
                        // hasn't been taken yet, so such_pockets can tell the player to keep it.
                        if (scr_weaponget(weapon::thorn_ring).noroom) {
                            snd_play(snd_escape);
                            return such_pockets;
                        }
                        global::gold -= ring_price;
                        snd_play(snd_locker);
                        snd_play(snd_coins);
                        // \S1 in the second message of it_bites refers to slot 1, so the slot must
                        // be filled before that Talk is returned.
                        global::writersnd[1] = snd_item;
                        return it_bites;
                    }};

// --- A choir that sells bagels ----------------------------------------------------------------------------------------------------------------

constexpr int cd_bagel_price = 400, ziks_price = 80;
const Talk minion = {"city_hat",
                     {"\\m3* Heh heh. The Dizir works you late^1, huh^1, minion?", "\\m3* Take a break. Eat a thing with a hole.", "\\m3* CD Bagel. $400."},
                     {"Buy", "Don't Buy"}};
const Talk minion_again = {"city_hat_again", {"\\m3* Hungry again? CD Bagel. Still $400."}, {"Buy", "Don't Buy"}};
const Talk pleasure = {"city_hat_sold", {"\\m3* Heh. The hole alone is worth half."}};
const Talk pockets_full = {"city_hat_full", {"\\m3* Pockets full?", "\\m3* The Dizir pays you in bribes^1, then."}};
const Talk too_dear = {"city_hat_poor", {"\\m3* Too MUCH? For a bagel with a HOLE?", "\\m3* Find a better deal. Go on. We own the other stand^1, too."}};
const Talk second_hat = {"city_hat_no", {"\\m3* So you live on love for the Dizir.", "\\m3* I tried that for a week. This is my second hat."}};
const Dialogue hat_guy{1145,
                       []() -> Reply {
                           make<obj_moneydisplay>();
                           // The texts begin with \m3, so the small faces are set up before a Talk
                           // is returned. The answer does this again, since its replies use \m3 as
                           // well.
                           scr_miniface_init_sweet();
                           // At a count of 0 he explains who he is and what he sells. From the
                           // first counted talk on he uses the short text; its answers are the
                           // same, so one answer function serves both.
                           return talks_with(spr_npc_hatguy) > 0 ? minion_again : minion;
                       },
                       [](int choice) -> Reply {
                           scr_miniface_init_sweet();
                           if (choice != yes) return second_hat;
                           if (global::gold < cd_bagel_price) return too_dear;
                           const Gift gift = scr_itemget_anytype_text(item::cd_bagel, "item");
                           // The bagel is tried first and paid for afterwards, so leaving here
                           // costs nothing. If the money were taken higher up, the player would
                           // pay 400 for a bagel that didn't fit.
                           if (gift.noroom) return pockets_full;
                           global::gold -= cd_bagel_price;
                           snd_play(snd_coins);
                           go_on(pleasure);
                           return gift.message;
                       }};

// Two of the answers buy something, so yes alone won't do here. zik and zik_again must both keep
// this order; what remains, 2, is "Don't Buy".
constexpr int answer_four_hundred = 0, answer_one = 1;
const Talk zik = {"city_zik",
                  {"\\m2* Bagel! 80 dollars!&\\m3FOUR HUNDRED^1, Zik.", "\\m2* Oh.", "\\m2* Four hundred bagels! 80 dollars!"},
                  {"Buy 400#bagels", "Buy 1#bagel", "Don't Buy"}};
const Talk zik_again = {"city_zik_again", {"\\m2* One bagel^1, 80!&Four hundred bagels^1, 80!"}, {"Buy 400#bagels", "Buy 1#bagel", "Don't Buy"}};
const Talk me_too = {"city_zik_paid", {"* (You paid $80 for a bagel.)", "\\m2* Mmm! Can I have one?&\\m3Zik. We SELL those."}};
const Talk on_me = {"city_zik_free", {"\\m2* No money? It's on me!", "* (You got a bagel.)"}};
const Talk the_hole = {"city_zik_full", {"\\m3* No room for it.&\\m2For the hole^1, too?"}};
const Talk nor_me = {"city_zik_no", {"\\m2* I didn't buy one^1, either!"}};
const Dialogue ziks{1147,
                    []() -> Reply {
                        make<obj_moneydisplay>();
                        scr_miniface_init_sweet();
                        return talks_with(spr_npc_zik) > 0 ? zik_again : zik;
                    },
                    [](int choice) -> Reply {
                        if (choice == answer_four_hundred) {
                            // The order for 400 bagels involves no money and no item here. It is
                            // passed to the musical door as a 1, and no text is returned.
                            tell<obj_npc_musical_door>(1);
                            return nothing;
                        }
                        if (choice != answer_one) return nor_me;
                        // Unlike at the other stand, the bagel is given before the money is looked
                        // at, because a customer who is short gets it all the same.
                        if (scr_itemget(item::cd_bagel).noroom) return the_hole;
                        // Counts the bagels handed over, whether paid for or free. One that didn't
                        // fit has already left through the_hole and isn't counted.
                        global::flag[flag_ziks_bagels] += 1;
                        snd_play(snd_coins);  // also if the bagel is free
                        // With 79 dollars the bagel is free and the 79 stay; with 80 it is paid
                        // for and 0 is left.
                        if (global::gold < ziks_price) return on_me;
                        global::gold -= ziks_price;
                        return me_too;
                    }};

// --- A box of bagels, and a machine ------------------------------------------------------------------------------------------------------------

constexpr int in_the_box = 4, machine_price = 120;
const Talk box = {"city_box", {"* (It's a box full of bagels.^1 Take one?)"}, {"Take", "Do Not"}};
const Talk box_empty = {"city_box_empty", {"* (Only the holes are left.)"}};
const Talk box_left = {"city_box_no", {"* (You let the bagels be.)"}};
const Dialogue box_of_bagels{1220, box, [](int choice) -> Reply {
                                 if (choice != yes) return box_left;
                                 // The flag counts the bagels taken, so at 0 to 3 there is still
                                 // one to have and at 4 the box is empty. This is tested after a
                                 // yes, so the question itself is the same for an empty box.
                                 if (global::flag[flag_box_bagels] >= in_the_box) {
                                     for (obj_npc_room& it : each<obj_npc_room>()) it.extflag = "left";
                                     return box_empty;
                                 }
                                 snd_play(snd_coins);
                                 const Gift gift = scr_itemget_anytype_text(item::cd_bagel, "item");
                                 // A bagel that doesn't fit stays in the box, so the count rises
                                 // with a successful gift alone. The gift's own message is
                                 // returned in both cases.
                                 if (!gift.noroom) global::flag[flag_box_bagels] += 1;
                                 return gift.message;
                             }};

const Talk refreshments = {"city_machine", {"* (Last food before the fountain.)&* (One bagel is $120. Buy it?)"}, {"Yes", "No"}};
const Talk short_of_money = {"city_machine_poor", {"* (You don't have the money.^1 You^1, of all people.)"}};
const Dialogue machine{1232,
                       []() -> Reply {
                           make<obj_moneydisplay>();
                           return refreshments;
                       },
                       [](int choice) -> Reply {
                           if (choice != yes) return nothing;
                           if (global::gold < machine_price) return short_of_money;
                           const Gift gift = scr_itemget_anytype_text(item::cd_bagel, "item");
                           // Paid for only if it fit: 120 dollars and an empty place leave 0,
                           // while full pockets leave the 120 alone. The message from the gift
                           // covers both cases, so no Talk is needed for the second.
                           if (!gift.noroom) global::gold -= machine_price;
                           return gift.message;
                       }};

}  // namespace
