// The store. There is no cashier, so Divo, the janitor, fills in.
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "flags/town.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/says.hpp"
#include "party/keyitems.hpp"
#include "party/lightitems.hpp"
#include "pictures/people.hpp"
#include "pictures/props.hpp"
#include "pictures/shapes.hpp"
#include "pictures/town_rooms.hpp"
#include "rooms/town.hpp"
#include "sounds/board_places.hpp"
#include "sounds/town.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/dialoguer.hpp"
#include "text/slots.hpp"

namespace {

// Gives the store its texts, from the shelves and the customers to Divo at the counter. Shelves
// and customers choose mostly by a count of looks or talks; the egg pile also takes an item from
// the player and remembers it in a flag. Divo needs two parts that work together: obj_npc_conbini
// shows him, counts the talks of this visit and gives control back afterwards, while the Dialogue
// 1153 answers the four topics and reads that count. Global flags decide what he says about his
// brother.
constexpr Room here = room_lw_conbini;

// --- Along the wall -----------------------------------------------------------------------------------------------------

const Talk waffles = {"store_waffles",
                      {"* (Frozen bagels^1, frozen waffles^1, frozen treats.)",
                       {"daroz", 2, "* We'd fit in there."},
                       {"daroz", 2, "* You go in under the waffles^1, I crouch behind the peas."},
                       {"daroz", 2, "* ...Act normal.^1 He's looking."}}};
// What the player reads with no egg in the pocket and none put on the pile yet.
const Talk loose_eggs = {"store_loose_eggs", {"* (LOOSE EGGS.^1 The price is per egg.)", "* (That's a lot of responsibility^1, for an egg.)"}};
const Talk more_eggs = {"store_more_eggs", {"* (There are more eggs than usual.)"}};
const Talk puts_egg = {"store_puts_egg",
                       {"* (A pile of eggs.)", "* (.^2.^2.)", "\\S1* (You put your Egg on top.)", {"daroz", 0, "* Did you just REVERSE-steal an egg?"}}};
// Three cases, tested in this order: the egg is already on the pile, the player has no egg, the
// player puts one down. Since the pile is tested first, a player who comes back with another egg
// keeps it and reads more_eggs.
const Says eggs{here, "eggs", [](Addressable&, int) -> Reply {
                    // A reference, so that the assignment below writes to the global flag. With a
                    // plain auto it would change a copy, and the pile would be forgotten.
                    auto& pile = global::flag[flag_egg_pile];
                    if (pile == 1) return more_eggs;
                    if (!scr_litemcheck(light::egg)) return loose_eggs;
                    pile = 1;
                    scr_litemremove_all(light::egg);
                    // The egg is listed among the light items and among the key items, so it has
                    // to leave both lists; otherwise it would be on the pile and still with the
                    // player.
                    scr_keyitemremove(key::egg);
                    // The third line of puts_egg carries the mark S1, which goes with slot 1 here.
                    // The slot must be filled before the text is returned.
                    global::writersnd[1] = snd_egg;
                    return puts_egg;
                }};
const Talk basket = {"store_basket", {"* (A fruit basket.)", "* (You feel around inside.^1 It has no bottom^1, only more fruit.)"}};
const Talk palm = {"store_palm", {"* (A palm tree.^1 Somebody has hung his groceries on it^1, and gone home.)"}};
const Talk pineapple = {"store_pineapple", {"* (Fruit.^1 It smells of pineapple^1, though there is none.)"}};

const Talk is_it_candy = {"store_is_it_candy",
                          {"* (Candy^1, jerky and nuts.)",
                           {"daroz", 'A', "* Hey!^1 Jerky isn't CANDY."},
                           {"divo", 5, "* It's in the candy rack."},
                           {"daroz", 1, "* So a peanut's candy^1, if you PUT it there?"},
                           {"divo", 2, "* I stood there once.^1 Somebody bought me."}}};
const Talk slim_pickings = {
    "store_slim_pickings",
    {{"daroz", 1, "* Don't look at anything."}, {"daroz", 1, "* He'll say something stupid."}, {"divo", 5, "* Pickings are slim today.^1 So's the jerky."}}};
// The quarrel about jerky comes at count 0, and slim_pickings at each later look.
const Says candy{here, "candy", [](Addressable&, int read) -> Reply { return read ? slim_pickings : is_it_candy; }};

// Rings at each press and returns nothing, so no text follows the sound.
const Says counters_bell{here, "bell", [](Addressable&, int) -> Reply {
                             snd_play(snd_counter_bell);
                             return nothing;
                         }};

// --- Magazines and used goods ---------------------------------------------------------------------------------------------------

const Talk pin_up = {"store_pin_up", {"* (\"PIZA MONTHLY\".)", "* (Page after page of pizza^1, in good light.)"}};
const Talk headline = {"store_headline", {"* (\"THE HOT CHEESS ISSUE\".)"}};
// The cover title comes second: count 0 shows the pages, later looks the headline.
const Says pizza_magazine{here, "pizza", [](Addressable&, int read) -> Reply { return read ? headline : pin_up; }};
const Talk cars = {"store_cars", {"* (Car magazines.)", "* (You'd like to make the noises.)", "* (There are people around.)"}};
const Talk dogs = {"store_dogs",
                   {"* (A magazine about dogs.)", "* (This month^1, with samples of fur.)", {"daroz", 5, "* Don't hog the samples!^1 Pass the poodle!"}}};
// Goes from cars at count 0 to the dog magazine on later looks, and stays there.
const Says car_magazines{here, "cars", [](Addressable&, int read) -> Reply { return read ? dogs : cars; }};
const Talk fan_zine = {"store_fan_zine", {"* (A fan zine about the man who sells ice cream.^1 It's sold out.^1 This one is the shelf's.)"}};
const Talk cards = {"store_cards", {"* (Cards^1, and chocolates shaped like hearts.)", "* (\"GET WELL SOON!\"^1 \"GET WELL EVENTUALLY!\")"}};
const Talk used_goods = {"store_used_goods", {{"divo", 0, "* Used goods.^1 Half off."}, {"daroz", 0, "* What is it?"}, {"divo", 5, "* Trash."}}};
const Talk out_of_reach = {"store_out_of_reach",
                           {"* (The shopping baskets hang too high.)", "* (Without a basket^1, you can't buy anything.^1 It's a good system.)"}};
const Talk a_throne = {"store_a_throne", {"* (Stacked^1, they'd make a throne.^1 You'd need a basket to get up there.)"}};
// The throne is a second thought about the same baskets, so it waits until out_of_reach has been
// read.
const Says baskets{here, "baskets", [](Addressable&, int read) -> Reply { return read ? a_throne : out_of_reach; }};

// --- Customers ---------------------------------------------------------------------------------------------------------------------

const Talk two_percent = {"milklooker_two_percent", {{"no_name", "* It says \"two percent\"."}, {"no_name", "* So what's the REST?"}}};
const Talk not_now = {"milklooker_not_now", {{"no_name", "* Not now.^1 I'm at the vitamins."}}};
const Talk pickles = {"milklooker_pickles", {{"no_name", "* Are you the ones with the pickles?^1 I had to start over."}}};
// The first talk gives two_percent, whatever the flag says. From the second on, flag_store_visited
// decides: pickles if it isn't 0, not_now if it is.
const Says milk{here, spr_npc_milklooker, [](Addressable&, int talked) -> Reply {
                    if (!talked) return two_percent;
                    return global::flag[flag_store_visited] != 0 ? pickles : not_now;
                }};

const Talk every_day = {"tallboy_every_day",
                        {"* See the little one at the milk?", "* She's here every day.^1 She reads it^1, and puts it back.",
                         "* I'm here every day^1, too.^1 I watch the lamp.", "* It's right there."}};
// A fixed text with no function behind it, so the count of talks changes nothing here.
const Says tall_one{here, spr_npc_diamond_tallboy, every_day};

// --- Divo, behind the counter ---------------------------------------------------------------------------------------------------------

const Talk welcome = {"divo_welcome", {{"divo", 0, "* Hey.^1 Find what you weren't looking for?"}}, {"#Occupation", "#See brother", "Buy things", "Nothing"}};
// Reply to "Occupation", choice 0 of welcome.
const Talk janitor = {"divo_janitor",
                      {{"daroz", 0, "* You're the boss here?"},
                       {"divo", 0, "* I'm the janitor."},
                       {"daroz", 'K', "* Then get us the cashier."},
                       {"divo", 2, "* There's no cashier."},
                       {"daroz", 5, "* So who do people PAY?"},
                       {"divo", 0, "* Me."},
                       {"daroz", 'H', "* Then YOU'RE the cashier!"},
                       {"divo", 5, "* Janitor."},
                       {"divo", 2, "* I'm just filling in."},
                       {"daroz", 5, "* And the other people who work here?"},
                       {"divo", 0, "* What other people?"},
                       {"daroz", 'H', "* Then HIRE somebody!"},
                       {"divo", 5, "* On a janitor's pay?"}}};
// The refusal for a player who was already invited, that is, when flag_divo_known is 2. The reply
// also sets flag_divos_brother.
const Talk not_today = {"divo_not_today",
                        {{"divo", 2, "* Sorry^1, kid.^1 Not today."},
                         {"divo", 1, "* He'd bought napkins and everything."},
                         {"divo", 2, "* He folded them into swans."},
                         {"divo", 0, "* Then something came up."},
                         {"divo", 2, "* You'll meet him.^1 He's easy to find^1, he's loud."},
                         {"divo", 5, "* Maybe when YOUR brother's home.^1 They could compare capes."}}};
// The reply for a player whose flag_divo_known is anything but 2. It leaves the flags as they are.
const Talk what_brother = {"divo_what_brother",
                           {{"divo", 1, "* Brother?^1 What brother?"},
                            {"divo", 2, "* I don't have a brother."},
                            {"divo", 3, "* ..."},
                            {"divo", 5, "* Okay^1, I've got a brother."},
                            {"divo", 1, "* But I never told you that."},
                            {"divo", 0, "* So that's weird."},
                            {"divo", 2, "* A kid I don't know asks for my brother."},
                            {"divo", 1, "* By the register."},
                            {"divo", 4, "* I'd never leave him alone with a stranger."},
                            {"divo", 3, "* Least of all at my house."},
                            {"divo", 5, "* ..."},
                            {"divo", 2, "* He'd love that^1, though."},
                            {"divo", 0, "* I'll ask what his schedule says.^1 It's mostly naps."}}};
// Closes the topic of the brother for the rest of the visit, from the second talk on.
const Talk a_day_or_years = {
    "divo_a_day_or_years",
    {{"divo", 0, "* That'll have to wait."}, {"divo", 2, "* A day^1, maybe."}, {"divo", 1, "* Or years."}, {"divo", 5, "* Calendars are on aisle two."}}};
const Talk how_to_buy = {"divo_how_to_buy",
                         {{"divo", 2, "* Welcome to the store."},
                          {"divo", 0, "* You put things in a \\cYbasket\\c0^1, and bring it here."},
                          {"divo", 5, "* Wow.^1 I've never had to say that out loud."}}};
const Talk take_it_easy = {"divo_take_it_easy", {{"divo", 5, "* Nothing's always in stock.^1 Take it easy."}}};

}  // namespace

// The person behind the counter, split into an unseen area that the player speaks to and two
// markers that are seen. It keeps the count that four_topics depends on, and ends each talk by
// letting the player go.
struct obj_npc_conbini : Object<obj_npc_conbini, obj_interactable> {
    int talked = 0;  // in this visit
    FIELDS(talked)

    obj_npc_conbini() {
        // The object draws nothing itself, so it takes its shape from shape_area; the markers made
        // in create() are what the player sees.
        mask = shape_area;
        visible = false;
    }
    void create() override {
        counter = scr_marker(318, 54, spr_store_counter);
        divo = scr_marker(340, 50, spr_divo_d);
        // Sets the counter far behind the player, as a greater depth lies further back. The depth
        // is taken once, on creation, and doesn't follow the player later. With no player yet, the
        // counter keeps the depth its marker came with.
        if (player()) counter->depth = player()->depth + 10000;
        // Has to come after the counter has its final depth. With the player at 500, the counter
        // gets 10500 and Divo 10510.
        divo->depth = counter->depth + 10;  // the counter covers him up to his ribs
    }
    // The count goes up after answer() has received it, so the first talk is asked with 0. By the
    // time the player picks a topic, the count already includes the running talk: it is 1 during
    // the first conversation and 2 during the second.
    void addressed() override {
        answer(*this, talked, welcome);
        talked++;
    }
    // Watches for the end of the talk. While myinteract is on and d_ex() is true, it does nothing;
    // the first step after that releases the player.
    void step() override {
        if (myinteract != interaction::on || d_ex()) return;
        // Switched off before the release, so that the player is freed once per talk and not again
        // on each step that follows.
        myinteract = interaction::off;
        free_player(*this);
    }

private:
    Ref<obj_marker> counter, divo;
};

static const Says at_the_counter{here, "counter", 1153};
// Takes the topics with a fixed reply first: 0 is the occupation, 2 buying, 3 nothing. What
// remains is 1, the brother, which depends on the count and a flag. Reordering the options in
// welcome means changing these numbers too.
static const Dialogue four_topics{1153, welcome, [](int choice) -> Reply {
                                      if (choice == 0) return janitor;
                                      if (choice == 2) return how_to_buy;
                                      if (choice == 3) return take_it_easy;
                                      // 1 means that this is the first talk of the visit, since
                                      // addressed() has already counted it. A player who asks
                                      // about the occupation in the first talk and about the
                                      // brother in the second has a count of 2, and is told to
                                      // wait.
                                      if (the<obj_npc_conbini>()->talked != 1) return a_day_or_years;
                                      constexpr double has_invited = 2;
                                      // Compared for exactly 2, so both lower and higher values
                                      // lead to what_brother.
                                      if (global::flag[flag_divo_known] != has_invited) return what_brother;
                                      // Set on this path alone: first talk of the visit, topic 1,
                                      // and flag_divo_known at 2. The other replies about the
                                      // brother leave it untouched.
                                      global::flag[flag_divos_brother] = 1;
                                      return not_today;
                                  }};
