// The flower shop, and Vidozo's room above it. Upstairs, Vidozo always stands on the other side than Rova.
#include "core/depth.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "flags/town.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/npc_facing.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/answers/says.hpp"
#include "overworld/doors/doors.hpp"
#include "party/lightitems.hpp"
#include "pictures/neighbours.hpp"
#include "pictures/props.hpp"
#include "pictures/town_rooms.hpp"
#include "rooms/town.hpp"
#include "text/dialogue/dialogue.hpp"

namespace {

// The two rooms share this file, and Vidozo has separate pictures and texts for each. In the event
// at the end, any room other than shop is treated as the upper one.
constexpr Room shop = room_flowershop_1f, above = room_flowershop_2f;

// --- The shop ---------------------------------------------------------------------------------------------------------------

const Talk cash_register = {"shop_cash_register", {"* (The cash register stands open.^1 There are few coins inside^1, and a petal.)"}};
const Talk one_flower = {"shop_one_flower", {"* (It's a flower.)"}};
const Talk catalog = {"shop_catalog", {"* (A catalog of bulbs.^1 Below it lies a magazine about cars.)"}};
const Talk arrangement = {"shop_arrangement", {"* (An arrangement^1, trimmed by somebody who really knows how.^1 NOT FOR SALE^1, it says.^1 HER.)"}};
const Talk flowers = {"shop_flowers", {"* (Various flowers.^1 They look at you like people at a station.)"}};

const FacingNpcPictures his_looks{shop, "", facing::down, {spr_vidozo_talk_down, spr_vidozo_talk_right, spr_vidozo_talk_up, spr_vidozo_talk_left}};
// Same pictures in the same order as downstairs, but up here he faces up unless something turns
// him.
const FacingNpcPictures his_looks_above{above, "", facing::up, {spr_vidozo_talk_down, spr_vidozo_talk_right, spr_vidozo_talk_up, spr_vidozo_talk_left}};

const Talk all_four = {"vidozo_all_four",
                       {{"vidozo", 1, "* Rova!^1 There's my sprout!"},
                        {"vidozo", 1, "* When your brother's home^1, we go to the diner!"},
                        {"vidozo", 1, "* All four of us!^1 One table!"},
                        {"vidozo", 1, "* I'll have pancakes^1, you'll have pancakes..."},
                        {"vidozo", 1, "* ...and your mother will have heard about it."}}};
const Talk a_drive = {"vidozo_a_drive",
                      {{"vidozo", 1, "* Or we take the truck!^1 A family drive!"}, {"vidozo", 1, "* It seats two.^1 I'll sit with the tulips."}}};
// Tied to the room without a picture or place. The plan for the diner comes first, and a_drive at
// each later talk, as its "Or" only makes sense after all_four.
const Says vidozo{shop, [](Addressable&, int talked) -> Reply { return talked ? a_drive : all_four; }};

const Talk dry_air = {
    "vidozo_dry_air",
    {{"vidozo", 2, "* Shh.^1 They just fell asleep."}, {"vidozo", 2, "* It's too dry for them up here^1, so I cry a little^1, from pot to pot."}}};
const Says vidozo_above{above, dry_air};

// --- Above it ------------------------------------------------------------------------------------------------------------------

const Talk locked_door = {"above_locked_door", {"* (The door is locked.)"}};
const Talk soil = {"above_soil", {"* (Bags of soil.^1 One has the shape of a head in it.)"}};
const Talk watering_can = {"above_watering_can", {"* (A dirty watering can.^1 There's a toothbrush in it.)"}};
const Talk drain = {"above_drain", {"* (Fur is stuck in the drain.^1 It's brown^1, and dirty.)"}};
const Talk small_tv = {"above_small_tv", {"* (A small TV.^1 On top lie comics about a hero who lifts trains.)"}};
const Talk rent = {"above_rent",
                   {"* (\"The rent is late AGAIN.^1 Stop GIVING flowers away.^1 SELL them.\")", "* (\"You have one more month.\")", "* (\"- R.\")"}};

const Talk sleep_over = {"above_sleep_over",
                         {"* (A small air mattress.^1 It has given up in one corner.)",
                          {"vidozo", 4, "* You could sleep over^1, sprout!^1 You'd get the mattress!"},
                          {"vidozo", 4, "* I'd take the bags of soil.^1 They're soft!"},
                          {"vidozo", 4, "* ...They're also full of worms.^1 Another time."}}};
const Talk mattress = {"above_mattress", {"* (A small air mattress.)"}};
// The offer to sleep over is made at the first look. With read at 1 or more, just the short
// description is left.
const Says his_bed{above, "mattress", [](Addressable&, int read) -> Reply { return read ? mattress : sleep_over; }};

// The ~1 is filled with a color from color_names, which brings its own article because "an orange"
// and "a green" differ.
const Talk flower = {"above_flower", {"* (It's ~1 flower^1, with a container of its own.)"}};
constexpr int colors = 7;  // as in the bouquet of the wedding photo
// The order must follow the frames of the flower picture: frame 0 is golden, frame 3 is blue,
// frame 6 is green. A new color needs a new frame and a higher count above.
const std::array<Text, colors> color_names{{{"a golden", "flower_golden"},
                                            {"a yellow", "flower_yellow"},
                                            {"a cyan", "flower_cyan"},
                                            {"a blue", "flower_blue"},
                                            {"a purple", "flower_purple"},
                                            {"an orange", "flower_orange"},
                                            {"a green", "flower_green"}}};
// One entry serves all the containers, since the color is read from the frame of the one that is
// looked at. The cast cuts off any fraction, and the frame has to stay within 0 to 6.
const Says seven_flowers{above, spr_flowercontainer, [](Addressable& it, int) -> Reply {
                             return {flower, {color_names[static_cast<std::size_t>(it.body().frame)]()}};
                         }};

const Talk hungry = {
    "fridge_hungry",
    {"* (An old fridge^1, covered with photos.)", {"vidozo", 0, "* Hungry^1, sprout?^1 Help yourself!"}, {"vidozo", 0, "* To anything!^1 To the pickle!"}},
    {"Open#Fridge", "#Don't", "See photos"}};
// Must offer the same choices in the same order as hungry, because at_the_fridge handles both with
// one callback.
const Talk fridge = {"fridge", {"* (An old fridge^1, covered with photos.)"}, {"Open#Fridge", "#Don't", "See photos"}};
const Talk two_eggs = {"fridge_two_eggs", {"* (Two Eggs lie inside^1, side by side.)"}};
const Talk lone_egg = {"fridge_lone_egg", {"* (A jar with one pickle.)", "* (And^1, for some reason^1, an egg.)", "* (You pass.)"}};
const Talk one_pickle = {"fridge_one_pickle", {"* (There's only a jar of pickles.^1 It's down to one.)", "* (You pass.)"}};
const Talk joins_pickle = {"fridge_joins_pickle",
                           {"* (There's only a jar with one pickle.)", "* (.^2.^2.)", "* (You put your Egg in beside it^1, so that neither is alone.)"}};
const Talk dont_look = {"fridge_dont_look", {"* (You don't look.^1 You know what's not in there.)"}};
const Talk wedding = {"fridge_wedding",
                      {"* (Your parents^1, on their wedding day.)", "* (The bride holds a bouquet of seven flowers^1, each of another color.)",
                       "* (Beside them stands somebody like a reindeer^1, in a tuxedo.)", "* (Everybody is happy.)"}};
const Says his_fridge{above, "fridge", 210};
// Vidozo calls out only while the fridge has never been read. The name given here has to match the
// place in his_fridge.
const Dialogue at_the_fridge{210, []() -> Reply { return times_read("fridge") ? fridge : hungry; },
                             [](int choice) -> Reply {
                                 // What flag_shop_fridge holds once the door has been opened; 0
                                 // means it is still unopened. The first opening decides for good:
                                 // without an egg it becomes 1, and an egg brought along later
                                 // changes nothing.
                                 constexpr int opened = 1, holds_egg = 2;
                                 // Neither this nor the photos touch the flag, so Rova can look
                                 // around first and still have the first opening ahead.
                                 if (choice == 1) return dont_look;
                                 if (choice == 2) return wedding;
                                 auto& inside = global::flag[flag_shop_fridge];
                                 if (inside == holds_egg) return two_eggs;
                                 if (inside == opened) return lone_egg;
                                 // Asked once, before the egg is taken away, because both the flag
                                 // and the text depend on it. With an egg, the flag becomes 2,
                                 // joins_pickle is shown, and the next opening gives two_eggs.
                                 // Without one, it becomes 1, one_pickle is shown, and the next
                                 // opening gives lone_egg.
                                 const bool has_egg = scr_litemcheck(light::egg) > 0;
                                 inside = has_egg ? holds_egg : opened;
                                 if (!has_egg) return one_pickle;
                                 scr_litemremove_all(light::egg);
                                 return joins_pickle;
                             }};

}  // namespace

// Places the counter, two flowers and Vidozo. After the stairs, Rova is put at the x that an earlier chapter's save contains, if any.
struct obj_flowershop_event : Object<obj_flowershop_event> {
    // Does all its work at creation and then removes itself, so Vidozo's side is settled once per
    // visit and doesn't change while Rova walks around.
    void create() override {
        const bool is_below = world::room() == shop;
        // Kept in a variable because the entrance is set to 0 below, while the answer is needed
        // again for placing Vidozo.
        const bool by_the_stairs = global::entrance == entrance_number(is_below ? "B" : "A");
        if (by_the_stairs && player()) {
            // Only x is taken over. A value of 0 or less counts as none and leaves Rova where the
            // entrance put her.
            if (const double x_there = global::flag[flag_flower_shop_x]; x_there > 0) player()->x = x_there;
            global::entrance = 0;
            clear_holders(0);
        }
        if (is_below) {
            // All three markers are given a depth by scr_depth(). The first entry names the tuple
            // type, and the others take it from there.
            for (const auto& [x, y, picture] : {std::tuple{20.0, 103.0, spr_shop_counter}, {177.0, 136.0, spr_shop_flowers}, {177.0, 82.0, spr_shop_flowers}})
                scr_depth(scr_marker(x, y, picture));
        } else if (player()) {
            constexpr double middle = 160, right_end = 255, left_end = 15;
            // Looks at x after it may have been changed above, so the order of the two steps
            // matters. Rova at 100 puts him at 255; at 160 or more he gets 15. This moves the
            // event itself, whose position he takes over.
            x = player()->x < middle ? right_end : left_end;
        }
        // Downstairs he is placed however Rova came in, upstairs only when she took the stairs. It
        // must come before destroy(), as he gets his position from this object.
        if (is_below || by_the_stairs) make<obj_npc_facing>(x, y + 1);
        destroy();
    }
};
