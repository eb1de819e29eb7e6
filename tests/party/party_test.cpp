// Tests the party's items, equipment and growth.
#include <doctest/doctest.h>

#include "core/border.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/platform.hpp"
#include "flags/party.hpp"
#include "flags/show.hpp"
#include "flags/temporary.hpp"
#include "overworld/walking/members.hpp"
#include "party/equipment.hpp"
#include "party/gifts.hpp"
#include "party/growth.hpp"
#include "party/item_use.hpp"
#include "party/items.hpp"
#include "party/keyitems.hpp"
#include "party/lightitems.hpp"
#include "party/menu/field_menu.hpp"
#include "party/panel.hpp"
#include "tests/frame.hpp"

namespace {

using Places = std::vector<int>;

// A new game in the dark world. The destructor resets all of it.
struct Journey {
    // As a member, the world is made before the constructor's body runs and ends after the
    // destructor's body, so both resets of the globals happen while it exists.
    TestWorld world;
    Journey() {
        globals::reset();
        scr_initialize_charnames();
        global::darkzone = 1;
        // The storage holds 24 things, so places 0 to 23 of pocketitem can be used and place 24
        // must stay empty.
        global::flag[flag_storage_size] = 24;
    }
    ~Journey() { globals::reset(); }

    // Holds the button for exactly one frame, then lets go of all buttons and waits. Tests that
    // need presses in quick succession must set the input themselves, as this pause would hide
    // what they look for.
    void press(std::size_t button) {
        global::input_pressed[button] = global::input_held[button] = 1;
        world.run();
        global::input_pressed = global::input_held = {};
        world.run(3);  // the menu ignores buttons for a moment
    }
};

// Copies the start of a list so that it can be compared with a short literal. The list must have
// at least count elements, as nothing checks it.
template <class List>
Places first(const List& list, std::size_t count) {
    return Places(list.begin(), list.begin() + static_cast<std::ptrdiff_t>(count));
}

}  // namespace

TEST_CASE("bags have no gaps") {
    // A 0 is a free place, and the length never changes. Putting 3 first into {5, 0, 7, 0} moves
    // the 5 into the gap and leaves the 7 where it is, so just the things before the first free
    // place shift.
    struct {
        const char* what;
        Places before;
        void (*change)(std::span<int>);
        Places after;
    } const cases[] = {
        {"something new goes into the first free place", {5, 0, 7, 0}, [](std::span<int> it) { bag::put(it, 3); }, {5, 3, 7, 0}},
        {"a full bag takes nothing", {5, 6, 7, 8}, [](std::span<int> it) { bag::put(it, 3); }, {5, 6, 7, 8}},
        {"what is taken out is followed by the others", {5, 6, 7, 8}, [](std::span<int> it) { bag::take_out(it, 1); }, {5, 7, 8, 0}},
        {"only one of its kind goes", {5, 6, 5, 0}, [](std::span<int> it) { bag::remove(it, 5); }, {6, 5, 0, 0}},
        {"what isn't there can't go", {5, 6, 0, 0}, [](std::span<int> it) { bag::remove(it, 9); }, {5, 6, 0, 0}},
        {"the newest first", {5, 0, 7, 0}, [](std::span<int> it) { bag::put_first(it, 3); }, {3, 5, 7, 0}},
        {"the last free place, too", {5, 0, 7, 8}, [](std::span<int> it) { bag::put_first(it, 3); }, {3, 5, 7, 8}},
        {"the newest doesn't push out the last", {5, 6, 7, 8}, [](std::span<int> it) { bag::put_first(it, 3); }, {5, 6, 7, 8}},
    };
    for (const auto& it : cases) {
        CAPTURE(it.what);
        // The table is constant, so the change works on a copy; the span refers to the vector's
        // own elements.
        Places places = it.before;
        it.change(places);
        CHECK(places == it.after);
    }
}

TEST_CASE("getting an item: the message says whether it went to the bag or the storage, or was too much") {
    struct {
        int id;
        const char* kind;
        int carried, stored;  // of its kind, before
        const char* message;
        bool noroom;
    } const cases[] = {
        {item::darkburger, "item", 11, 0, "* (\\cYDarkburger\\cW was added to your \\cYITEMs\\cW.)/%", false},
        {item::darkburger, "item", 12, 23, "* (\\cYDarkburger\\cW was added to your \\cYSTORAGE\\cW.)/%", false},
        {item::darkburger, "item", 12, 24, "* (You have too many \\cYITEMs\\cW to take \\cYDarkburger\\c0.)/%", true},
        {key::trip_ticket, "key", 12, 0, "* (You have too many \\cYKEY ITEMs\\cW to take \\cYTripTicket\\c0.)/%", true},
        {weapon::saber10, "weapon", 47, 0, "* (\\cYSaber10\\cW was added to your \\cYWEAPONs\\cW.)/%", false},
        {armor::royal_pin, "armor", 48, 0, "* (You have too many \\cYARMORs\\cW to take \\cYRoyalPin\\c0.)/%", true},
        {20, "money", 0, 0, "* (\\cY20 Dark Dollars\\cW was added to your \\cYMONEY HOLE\\cW.)/%", false},
        {50, "points", 0, 0, "* (\\cY50 POINTs\\cW was added to your \\cYSCORE\\cW.)/%", false},
    };
    for (const auto& it : cases) {
        CAPTURE(it.message);
        Journey journey;
        // Close enough to the limit that 50 more POINTs pass it: 9990 + 50 would be 10040, and
        // 9999 is expected.
        global::flag[flag_points] = 9990;
        // Fills the bags from the front with thing 1. With 12 items carried and 23 stored, the bag
        // is full and place 23 of the storage is the last free one; with 24 stored there is no
        // room at all.
        for (std::size_t i = 0; i < 48; i++) {
            const int carried = static_cast<int>(i) < it.carried ? 1 : 0;
            // Items and key items have 12 places, weapons and armors 48, so the shorter arrays
            // must be left alone from the 13th step on.
            if (i < 12) global::item[i] = global::keyitem[i] = carried;
            global::weapon[i] = global::armor[i] = carried;
            global::pocketitem[i] = static_cast<int>(i) < it.stored ? 1 : 0;
        }
        const Gift gift = scr_itemget_anytype_text(it.id, it.kind);
        CHECK(gift.message == it.message);
        CHECK(gift.noroom == it.noroom);
        CHECK(global::pocketitem[24] == 0);  // beyond the storage's size
        // The kind is a plain char pointer; comparing it without string_view would compare
        // addresses instead of letters.
        if (std::string_view(it.kind) == "money") CHECK(same(global::gold, 20));
        if (std::string_view(it.kind) == "points") CHECK(global::flag[flag_points] == 9999);
    }
}

TEST_CASE("every named item, weapon and armor has a row") {
    constexpr std::pair<std::string_view, int> names[] = {
#include "thing_names.inc"
    };
    for (const auto& [name, id] : names) {
        CAPTURE(name);
        if (id == 0) continue;  // none
        // An id of 0 in the row that comes back counts as "there is no such row", which is why the
        // names for nothing are skipped above.
        if (name.starts_with("item.")) CHECK(scr_iteminfo(id).id != 0);
        if (name.starts_with("weapon.")) CHECK(scr_weaponinfo(id).id != 0);
        if (name.starts_with("armor.")) CHECK(scr_armorinfo(id).id != 0);
    }
}

TEST_CASE("what an item does depends on who gets it") {
    // The amounts follow from the maximum: Daroz has 190, so a candy worth 40 takes him from 180
    // to 190, not 220, and the mint's sixth of 190 is 31.7, which becomes 32. Duzazi's half of 141
    // is 70.5, so 10 becomes 10 + 71 = 81.
    struct {
        int item, member;
        double hp, after;
        const char* said_by;  // D: Daroz, U: Duzazi, Z: Zideza
        bool used_up = true;
        int becomes = 0;
    } const cases[] = {
        {item::dark_candy, who::rova, 50, 90, ""},
        {item::dark_candy, who::duzazi, 50, 90, "DU"},   // Daroz comments on it, too
        {item::dark_candy, who::daroz, 180, 190, "D"},   // not above the maximum
        {item::dark_candy, who::daroz, 250, 250, "D"},   // a value above the maximum stays
        {item::revive_mint, who::daroz, -95, 32, "DU"},  // Daroz gets up again with a sixth
        {item::revive_mint, who::duzazi, 10, 81, "DU"},  // half of 141, rounded up
        {item::dd_burger, who::rova, 50, 110, "", true, item::darkburger},
        {item::poison, who::daroz, 15, 1, "D"},
        {item::poison, who::zideza, 15, 15, "Z"},
        {item::giga_salad, who::zideza, 50, 140, "Z"},
        {item::duvor, who::duzazi, 50, 50, "U", false},
        {item::duvor, who::rova, 50, 150, "DU"},
        {item::broken_cake, who::daroz, 50, 70, ""},
        {item::top_cake, who::rova, 0, 160, "DU"},  // heals the whole party
        {item::top_cake, who::duzazi, 0, 141, "DU"},
        {item::tension_gem, who::rova, 50, 50, "", false},
        {item::glowshard, who::rova, 50, 50, "", false},
    };
    for (const auto& it : cases) {
        const std::string name = scr_iteminfo(it.item).name();
        CAPTURE(name);
        CAPTURE(it.member);
        Journey journey;
        make<obj_darkcontroller>();
        // Daroz is in the party in every case, as he also comments on what others get. Zideza
        // takes the third place just for the cases about Zideza, otherwise Duzazi has it.
        global::party = {who::rova, who::daroz, it.member == who::zideza ? who::zideza : who::duzazi};
        // An odd maximum, so that the half which the mint gives has to be rounded.
        global::maxhp[who::duzazi] = 141;
        const auto member = static_cast<std::size_t>(it.member);
        global::hp[member] = it.hp;
        global::interact = player_is::in_the_menu;
        journey.world.run();
        // What is picked is a place in the party, not a character's id, so scr_findchar translates
        // it. Items for the whole party need the special value instead.
        global::charselect = scr_iteminfo(it.item).target == Target::party ? everybody_picked : scr_findchar(it.member);
        // The item is used by its id and was never put into the bag; whether it's used up and what
        // it becomes are read from the result.
        const ItemUse use = scr_itemuse(it.item);
        CHECK(same(global::hp[member], it.after));
        CHECK(use.used_up == it.used_up);
        CHECK(use.becomes == it.becomes);
        std::string said_by;
        // The letter is looked up by the member's id, with a blank for 0, so the string must keep
        // the order of the ids. Going through the places in order gives "DU" when both Daroz and
        // Duzazi speak.
        for (std::size_t slot = 0; slot < 3; slot++)
            if (!use.remarks[slot].empty()) said_by += " RDUZ"[global::party[slot]];
        CHECK(said_by == it.said_by);
    }
}

TEST_CASE("the menu's pages carry out what is chosen") {
    Journey journey;
    global::party = {who::rova, who::daroz, who::duzazi};
    global::item = {item::dd_burger, item::dark_candy, item::manual};
    global::hp[who::daroz] = 10;
    make<obj_darkcontroller>();
    global::interact = player_is::in_the_menu;
    journey.world.run();
    using namespace button;
    // Goes through Journey::press, so the menu has time to take the next button after each one.
    const auto press = [&](std::initializer_list<int> buttons) {
        for (const int it : buttons) journey.press(static_cast<std::size_t>(it));
    };

    press({confirm, confirm, confirm, right, confirm});  // ITEM, USE, the burger, for Daroz
    // The burger heals 60, and what it becomes stays in its place, so the bag doesn't close up
    // yet.
    CHECK(same(global::hp[who::daroz], 70));
    CHECK(first(global::item, 4) == Places{item::darkburger, item::dark_candy, item::manual, 0});
    // Two presses are enough because the menu still points to the first place and to Daroz. This
    // time the item is used up, 70 + 70 gives 140, and the others move up.
    press({confirm, confirm});  // the darkburger that is left of it, for Daroz again
    CHECK(same(global::hp[who::daroz], 140));
    CHECK(first(global::item, 4) == Places{item::dark_candy, item::manual, 0, 0});
    press({cancel, right, confirm, confirm, confirm});  // TOSS the candy
    CHECK(first(global::item, 4) == Places{item::manual, 0, 0, 0});
    // One cancel for each level that is still open; the last one closes the menu and frees the
    // player.
    press({cancel, cancel, cancel});
    CHECK(global::interact == 0);
}

TEST_CASE("two quick presses of cancel go back only once") {
    Journey journey;
    global::party = {who::rova};
    make<obj_darkcontroller>();
    global::interact = player_is::in_the_menu;
    journey.world.run();
    journey.press(button::confirm);  // ITEM
    // Sets the input by hand, since Journey::press would wait until the menu listens again. The
    // first frame's cancel leaves the ITEM page, and those of the second and third frame fall into
    // the pause.
    for (int i = 0; i < 3; i++) {
        global::input_pressed[button::cancel] = 1;
        journey.world.run();
        global::input_pressed = {};
    }
    // Had a second cancel counted, it would have closed the menu already.
    CHECK(global::interact == player_is::in_the_menu);
    global::input_pressed[button::cancel] = 1;
    // In the fourth frame the pause is over, so the same button now closes the menu.
    journey.world.run();
    CHECK(global::interact == 0);
}

TEST_CASE("a held direction repeats from its 8th frame on, every 2nd frame") {
    HeldKey down;
    std::vector<int> moves;
    // The key is held throughout and newly pressed in frame 1 alone. Going on to frame 13 shows
    // that the odd frames after the 8th don't move anything.
    for (int frame = 1; frame <= 13; frame++)
        if (down.moves(true, frame == 1)) moves.push_back(frame);
    CHECK(moves == std::vector{1, 8, 10, 12});
    // Letting go starts the count afresh: the next press moves at once, and the frame after it
    // doesn't.
    down.moves(false, false);
    CHECK(down.moves(true, true));
    CHECK(!down.moves(true, false));
}

TEST_CASE("which member of the party can wear which weapon and armor") {
    // The worn thing isn't put on by the test; it's what a new game starts with, so these rows
    // must change when the starting equipment does.
    struct {
        int character, slot;  // 0: the weapon, 1 and 2: the armors
        int offered, worn;    // before
        bool fits;
    } const cases[] = {
        {who::rova, 0, weapon::saber10, weapon::mecha_saber, true},    {who::rova, 0, weapon::toxic_axe, weapon::mecha_saber, false},
        {who::rova, 0, weapon::none, weapon::mecha_saber, false},  // a weapon can't be taken off
        {who::daroz, 0, weapon::toxic_axe, weapon::auto_axe, true},    {who::daroz, 1, armor::pink_ribbon, armor::amber_card, false},
        {who::daroz, 1, armor::none, armor::amber_card, false},        {who::duzazi, 2, armor::none, armor::glow_wrist, true},
        {who::duzazi, 2, armor::blue_ribbon, armor::glow_wrist, true}, {who::duzazi, 1, armor::mannequin, armor::amber_card, false},
    };
    for (const auto& it : cases) {
        CAPTURE(it.character);
        CAPTURE(it.offered);
        Journey journey;
        global::party = {who::rova, who::daroz, who::duzazi};
        // The offered thing lies in the second place of the bag, which is why the list needs one
        // press of down before it's confirmed. Filling both bags saves a distinction, as the
        // chosen slot decides which of them is shown.
        global::weapon[1] = global::armor[1] = it.offered;
        make<obj_darkcontroller>();
        global::interact = player_is::in_the_menu;
        journey.world.run();
        using namespace button;
        journey.press(right);
        journey.press(confirm);  // EQUIP
        // Members are chosen by their place in the party: no press for Rova, one for Daroz, two
        // for Duzazi.
        for (int i = 0; i < scr_findchar(it.character); i++) journey.press(right);
        journey.press(confirm);
        // The rows are the weapon and the two armors in this order, so the slot's number is also
        // the number of presses.
        for (int i = 0; i < it.slot; i++) journey.press(down);
        journey.press(confirm);
        journey.press(down);
        journey.press(confirm);

        const auto id = static_cast<std::size_t>(it.character);
        const int worn = it.slot == 0 ? global::charweapon[id] : it.slot == 1 ? global::chararmor1[id] : global::chararmor2[id];
        // Equipment is exchanged in place: the old thing must lie where the new one was, not in
        // the first free place. For armor::none, this is how something is taken off.
        const int left = it.slot == 0 ? global::weapon[1] : global::armor[1];
        CHECK(worn == (it.fits ? it.offered : it.worn));
        CHECK(left == (it.fits ? it.worn : it.offered));
        // A refusal leaves both sides as they were, so there are no new values to compare.
        if (!it.fits) continue;
        const Gear gear = it.slot == 0 ? scr_weaponinfo(it.offered) : scr_armorinfo(it.offered);
        // The defence is kept per slot, so a change of one piece must show up under its own index.
        CHECK(same(global::itemdf[id][static_cast<std::size_t>(it.slot)], gear.df));
        CHECK(global::flag[flag_ribbon_worn] == (it.offered == armor::blue_ribbon ? 1 : 0));
    }
}

TEST_CASE("the party grows with the battles that it wins by force") {
    // Up to 20 wins, Rova and Duzazi gain 2 hit points a win and Daroz 25 in ten wins; then the
    // three stop. Zideza gains 4 a win and goes on: 250 + 30 * 4 = 370. The last row therefore
    // expects false although that maximum still rises.
    struct {
        int wins;
        double rova, daroz, duzazi, zideza;  // maximum hit points
        double attack, magic;                // of Daroz
        bool last_was_growth;
    } const cases[] = {
        {1, 162, 192, 142, 254, 18, 2, true},  {2, 164, 195, 144, 258, 18, 2, true},   {10, 180, 215, 160, 290, 19, 3, true},
        {20, 200, 240, 180, 330, 20, 4, true}, {30, 200, 240, 180, 370, 20, 4, false},
    };
    for (const auto& it : cases) {
        CAPTURE(it.wins);
        Journey journey;
        // Daroz and Duzazi aren't in the party here, yet their values are checked too: growth
        // doesn't depend on being present.
        global::party = {who::rova, who::zideza, who::nobody};
        bool grew = false;
        // Just the answer of the last call is kept, so it tells whether that one win still
        // counted.
        for (int i = 0; i < it.wins; i++) grew = scr_levelup();
        CHECK(grew == it.last_was_growth);
        CHECK(same(global::maxhp[who::rova], it.rova));
        CHECK(same(global::maxhp[who::daroz], it.daroz));
        CHECK(same(global::maxhp[who::duzazi], it.duzazi));
        CHECK(same(global::maxhp[who::zideza], it.zideza));
        CHECK(same(global::at[who::daroz], it.attack));
        CHECK(same(global::mag[who::daroz], it.magic));
    }
}

TEST_CASE("the party has three places at most") {
    Journey journey;
    scr_setparty(true, true);
    // The ids are turned into int so that the array's type is deduced as the one that
    // global::party has.
    CHECK(global::party == std::array{int{who::rova}, int{who::daroz}, int{who::duzazi}});
    scr_getchar(who::zideza);  // there's no place left
    CHECK(!scr_havechar(who::zideza));
    // Zideza moves up to the second place when the other two are absent; the party has no gaps,
    // and nobody fills its end.
    scr_setparty(false, false, true);
    CHECK(global::party == std::array{int{who::rova}, int{who::zideza}, int{who::nobody}});
}

TEST_CASE("using, adding and removing items of the light world") {
    Journey journey;
    // Journey starts in the dark world, but these items belong to the light one.
    global::darkzone = 0;
    global::litem = {light::egg, light::bandage, light::lucky_pencil, light::hot_chocolate};
    global::lhp = 10;
    // The first number is the place in the list, the second the item that lies there, and both
    // have to agree. The pencil held before lands in the same place 2, so nothing moves.
    scr_litemuseb(2, light::lucky_pencil);  // is exchanged for the weapon in hand
    CHECK(global::lweapon == light::lucky_pencil);
    CHECK(first(global::litem, 4) == Places{light::egg, light::bandage, light::pencil, light::hot_chocolate});
    // The bandage is used up, so the pencil moves from place 2 to 1; the next call must count
    // places anew.
    scr_litemuseb(1, light::bandage);
    CHECK(same(global::lhp, 11));
    CHECK(first(global::litem, 4) == Places{light::egg, light::pencil, light::hot_chocolate, 0});
    scr_litemuseb(0, light::egg);
    // Using the egg doesn't take it away.
    CHECK(scr_litemcheck(light::egg) == 1);
    // Half a point below the maximum, so healing by 1 would give 20.5 and is cut to 20.
    global::lhp = 19.5;
    CHECK(scr_lrecover(1).maxedout);
    CHECK(same(global::lhp, 20));
    global::litem = {light::egg, light::pencil, light::egg, light::egg, light::cards};
    // Step by step: place 0 is emptied and the pencil moves there; at place 1 an egg goes, and the
    // next egg takes its place unseen; place 2 then holds the cards.
    scr_litemremove(light::egg);  // the item that moves up is skipped, so one egg stays
    CHECK(first(global::litem, 4) == Places{light::pencil, light::egg, light::cards, 0});
    // Every place is taken, so the cards must be refused.
    global::litem.fill(light::egg);
    CHECK(scr_litemget(light::cards).noroom);
}

TEST_CASE("a carried Duvor grows up, when it feels at home") {
    constexpr double first_chirp = 27000, first_word = 54000;  // frames
    // The first two cases start one frame before their limit, so the single frame below crosses
    // it. The last three start with the limit reached, so that nothing but the missing condition
    // can hold the Duvor back.
    struct {
        const char* what;
        int carried, company, interact;
        double stage, frames, after;
    } const cases[] = {
        {"it chirps", item::duvor, who::daroz, 0, 0, first_chirp - 1, 1},
        {"it speaks", item::duvor, who::daroz, 0, 1, first_word - 1, 2},
        {"too young", item::duvor, who::daroz, 0, 0, 100, 0},
        {"it misses Daroz", item::duvor, who::duzazi, 0, 0, first_chirp, 0},
        {"nobody carries it", item::dark_candy, who::daroz, 0, 0, first_chirp, 0},
        {"it's shy while others talk", item::duvor, who::daroz, 1, 0, first_chirp, 0},
    };
    for (const auto& it : cases) {
        CAPTURE(it.what);
        Journey journey;
        global::item[0] = it.carried;
        global::party[1] = it.company;
        global::interact = it.interact;
        global::flag[flag_duvor_stage] = it.stage;
        global::tempflag[temp::duvor_carried_for] = it.frames;
        make<obj_darkcontroller>();
        // One frame of the controller is enough, as the time carried so far was set directly
        // above.
        journey.world.run();
        CHECK(global::flag[flag_duvor_stage] == it.after);
    }
}

TEST_CASE("consoles have a border setting where desktops have full screen") {
    Journey journey;
    // Set before the controllers are made and set back at the end of the test. A failed CHECK
    // doesn't leave the test, so the last line is still reached.
    pretend_system(System::ps5);
    make<obj_border_controller>();
    make<obj_darkcontroller>();
    global::interact = player_is::in_the_menu;
    journey.world.run();
    using namespace button;
    // From ITEM, left goes round to the last entry, CONFIG. Four times down reaches the fifth row,
    // confirm begins to change it, and three steps to the right end at "None".
    for (const int it : {left, confirm, down, down, down, down, confirm, right, right, right})
        journey.press(static_cast<std::size_t>(it));  // CONFIG, the fifth row
    CHECK(global::screen_border_id == "None");
    // Choosing "None" also has to switch the border off, and going back to "Simple" has to switch
    // it on again.
    CHECK(!global::screen_border_active);
    // One step back to the left, confirm to keep it, then two cancels out of the page and the
    // menu.
    for (const int it : {left, confirm, cancel, cancel}) journey.press(static_cast<std::size_t>(it));
    CHECK(global::screen_border_id == "Simple");
    CHECK(global::screen_border_active);
    CHECK(global::interact == 0);
    pretend_system(System::linux_desktop);
}
