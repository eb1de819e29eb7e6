/*
 * Runs the light items, the phone and the healing and weapon that go with them, all on the
 * l-variables of `global` (litem, lhp, lweapon). scr_litemuseb() is the centre: it says the fixed
 * text from `uses`, if there is one, and then does what the id asks for, such as healing,
 * equipping, taking the thing away or making a call. Phone contacts go through the same function,
 * though they're kept in a list of their own. Some results depend on who stands near Rova, who is
 * in the party and which flags earlier uses have set.
 */
#include "party/lightitems.hpp"

#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "engine/fact.hpp"
#include "flags/party.hpp"
#include "flags/town.hpp"
#include "party/bags.hpp"
#include "party/items.hpp"
#include "pictures/props.hpp"
#include "sounds/board_places.hpp"
#include "sounds/items.hpp"
#include "sounds/menu.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"
#include "text/speakers.hpp"
#include "text/talk.hpp"

namespace {

// Names and descriptions.
// clang-format off
const struct {
    // Searched by id through row_of(), so the order of the rows is free. Ids without a row get the
    // name " " and, unless they are none, the text unknown_about.
    int id;
    Text name;
    Talk about;
} table[] = {
    {light::hot_chocolate, {"Hot Chocolate", "light_hot_chocolate"}, {"light_hot_chocolate_about", {{"* \"Hot Chocolate\" - It was hot. It's still chocolate."}}}},
    {light::pencil, {"Pencil", "light_pencil"}, {"light_pencil_about", {{"* \"Pencil\" - Weapon 1 AT&* It was longer when you knew less."}}}},
    {light::bandage, {"Bandage", "light_bandage"}, {"light_bandage_about", {{"* \"Bandage\" - Heals 10 HP&* It has met every knee in town."}}}},
    {light::bouquet, {"Bouquet", "light_bouquet"}, {"light_bouquet_about", {{"* \"Bouquet\" - Flowers that lean toward people."}, {"* You could offer them to somebody."}}}},
    {light::ball_of_junk, {"Ball of Junk", "light_junk"}, {"light_junk_about", {{"* \"Ball of Junk\" - Everything that you put into your pockets, hugging."}}}},
    {light::halloween_pencil, {"Halloween Pencil", "light_halloween_pencil"}, {"light_halloween_pencil_about", {{"* \"Halloween Pencil\" - Weapon 1 AT&* The bats on it need a vacation."}}}},
    {light::lucky_pencil, {"Lucky Pencil", "light_lucky_pencil"}, {"light_lucky_pencil_about", {{"* \"Lucky Pencil\" - Weapon 1 AT&* It once guessed two answers in a row."}}}},
    {light::egg, {"Egg", "light_egg"}, {"light_egg_about", {{"* \"Egg\" - It's an egg. It would rather not talk about it."}}}},
    {light::cards, {"Cards", "light_cards"}, {"light_cards_about", {{"* \"Cards\" - One is missing. You have an idea which."}}}},
    {light::heart_candy, {"Box of Heart Candy", "light_heart_candy"}, {"light_heart_candy_about", {{"* \"Box of Heart Candy\" - It isn't for you. It doesn't say who it's for, either."}}}},
    {light::glass, {"Glass", "light_glass"}, {"light_glass_about", {{"* There's a shard of glass in your pocket."}, {"* It doesn't cut you. It waits."}}}},
    {light::eraser, {"Eraser", "light_eraser"}, {"light_eraser_about", {{"* \"Eraser\" - Weapon 1 AT&* It has made a lot of people right."}}}},
    {light::mech_pencil, {"Mech. Pencil", "light_mech_pencil"}, {"light_mech_pencil_about", {{"* \"Mech. Pencil\" - 1 AT&* It clicks when it's nervous."}}}},
    {light::wristwatch, {"Wristwatch", "light_wristwatch"}, {"light_wristwatch_about", {{"* \"Wristwatch\" - Armor 1 DF&* It's five minutes ahead, and smug about it."}}}},
};
// clang-format on
// Texts for using things. All else that happens is in scr_litemuseb(), with the texts that depend on the situation.
const struct {
    // Only for texts that are the same each time. The bandage, the candy, the glass and the phone
    // contacts choose theirs in the switch of scr_litemuseb(). A row for one of them would start a
    // second text, since the row is said first.
    int id;
    Talk talk;
} uses[] = {
    {light::hot_chocolate, {"light_hot_chocolate_used", {{"* You drank the hot chocolate.&* For a moment, it was winter.&* The good kind."}}}},
    {light::pencil, {"light_pencil_used", {{"* You equipped the Pencil."}}}},
    {light::bouquet, {"light_bouquet_used", {{"* You smelled the flowers.&* They smelled you, too.&* Nobody sneezed."}}}},
    {light::ball_of_junk, {"light_junk_used", {{"* You looked at the ball of junk.&* Most of it looked back."}}}},
    {light::halloween_pencil, {"light_halloween_pencil_used", {{"* You equipped the Halloween Pencil."}}}},
    {light::lucky_pencil, {"light_lucky_pencil_used", {{"* You equipped the Lucky Pencil."}}}},
    {light::egg, {"light_egg_used", {{"* You used the Egg."}}}},
    {light::cards, {"light_cards_used", {{"* You shuffled the cards.&* One of them giggled."}}}},
};
const Talk junk_with_candy = {
    "light_junk_sweet", {{"* \"Ball of Junk\" - Everything that you put into your pockets, hugging."}, {"* Something in the middle smells sweet, and dark."}}};
const Talk nothing_about = {"light_nothing_about", {{"* Your heartbeat quickened."}}};
const Talk unknown_about = {"light_unknown_about", {{"* Your eyesight became blurry."}}};

const Talk glass_first = {"light_glass_first",
                          {{"* You held the glass up to the light."}, {"* For a moment, the room had one more door."}, {"* It was open."}}};
const Talk glass_second = {"light_glass_second", {{"* You held the glass up to the light again."}, {"* The room has as many doors as it has."}}};
const Talk glass_later = {"light_glass_later", {{"* It doesn't seem very useful."}}};

// --- The Box of Heart Candy: depends on the figures nearby and on the party -------------------------------------------

const Talk candy_divo = {"light_candy_divo",
                         {{"divo", 0, "* Hey. Nice box."},
                          {"divo", 0, "* Is that the candy with the words on it?"},
                          {"divo", 2, "* Read me one."},
                          {"divo", 5, "* ..."},
                          {"divo", 3, "* Wow. Deep."},
                          {"divo", 0, "* I could put that in the window."},
                          {"divo", 1, "* \"Slightly used feelings, half off.\""},
                          {"divo", 4, "* But then people would ask me whose they were."},
                          {"divo", 0, "* Tell you what. I give YOU five dollars."},
                          {"divo", 2, "* I've got candy, you've got money, and nobody has to talk about it."},
                          {"divo", 1, "* That's what a store is for."},
                          {"* (You traded the Box of Heart Candy for 5 dollars.)"}}};
const Talk candy_viduru = {"light_candy_viduru", {{"* (You could give Viduru the chocolate if you talk to her.)"}}};
const Talk candy_daroz = {"light_candy_daroz",
                          {{"daroz", 0, "* Is that a box of hearts?"},
                           {"daroz", 1, "* Who's it for?"},
                           {"daroz", 2, "* ..."},
                           {"daroz", 3, "* Right. It's for eating. Obviously."},
                           {"* (You ate the candy with Daroz.)"},
                           {"* (She read every heart aloud before she bit it in half.)"},
                           {"daroz", 1, "* Mine said CALL ME. It didn't say what."},
                           {"* (Your stomach hurts a little. You would do it again.)"}}};
const Talk candy_alone = {
    "light_candy_alone",
    {{"* (You ate the Box of Heart Candy.)"}, {"* (Every single heart had something nice to say.)"}, {"* (You feel slightly sick, and slightly loved.)"}}};

// use_candy() writes one of these into flag_heart_candy. The flag keeps only the number, so a
// changed number would give an earlier flag another meaning.
enum Fate { eaten_alone = 1, eaten_with_daroz = 2, traded = 4 };
// The hit points are set to 19 and not raised by 19: somebody with 5 gains, somebody with 20 loses
// one.
constexpr double candy_price = 5, hp_after_candy = 19;

// --- The phone ----------------------------------------------------------------------------------------------------

const Talk home_silent = {"phone_home_nobody", {{"* Ring..."}, {"* No one picked up."}}};
const Talk home_upstairs = {"phone_home_upstairs",
                            {{"* Ring..."},
                             {"rovire", 0, "* Hello? Who is calling, please?"},
                             {"rovire", 3, "* ... Rova. I can hear you through the ceiling, too."},
                             {"rovire", 5, "* Come down when it smells like dinner, dear."},
                             {"* Click..."}}};
const Talk home_downstairs = {"phone_home_downstairs", {{"* Ring..."}, {"* The phone beside you rings."}, {"* You can't pick it up. You're on the phone."}}};

constexpr int divos_hotline = 375, rovire_worries = 365;  // the talks' numbers
constexpr double evening = 250;                           // in chapter 1, Rova is late from this value of global::plot on
const Fact<std::string> floor_at_home{"home", "", {"upstairs", "downstairs"}};

// -------------------------------------------------------------------------------------------------------------------

std::span<int> carried() { return std::span(global::litem).first(bag::light_places); }
// Contacts have as many places as the light items, but in an array of their own.
std::span<int> contacts() { return std::span(global::phone).first(bag::light_places); }

// A template, because `table` and `uses` have different row types without names. The result points
// into the table itself and is null if no row has the id, so callers must check it first.
template <class Rows>
auto row_of(const Rows& rows, int id) -> decltype(&rows[0]) {
    for (const auto& row : rows)
        if (row.id == id) return &row;
    return nullptr;
}

// Looks for an instance that shows exactly this picture, at most 20 to the side of Rova and at
// most 40 above or below, limits included. With Rova at (100, 100), a figure at (120, 60) is near
// and one at (121, 100) isn't. Without a player, nobody is near.
bool stands_near(Sprite figure) {
    const Ref<> rova = player();
    if (!rova) return false;
    for (const Instance& it : each<Instance>())
        if (it.sprite == figure && std::abs(it.x - rova->x) <= 20 && std::abs(it.y - rova->y) <= 40) return true;
    return false;
}

void use_candy(int slot) {
    // Divo goes first: if both are near, the trade takes place. With only Viduru near, a hint
    // appears and the function returns before the candy is taken away, so it can still be given to
    // her.
    if (!stands_near(spr_divo_d) && stands_near(spr_vidurud)) {
        say(candy_viduru);
        return;
    }
    // From here on, the candy is gone in any case, traded or eaten. The slot isn't compared with
    // the candy's id, so it has to be the right one.
    scr_litemshift(slot);
    if (stands_near(spr_divo_d)) {
        global::lgold += candy_price;
        global::flag[flag_heart_candy] = traded;
        say(candy_divo);
        return;
    }
    const bool shares = scr_havechar(who::daroz);
    global::lhp = hp_after_candy;
    global::flag[flag_heart_candy] = shares ? eaten_with_daroz : eaten_alone;
    say(shares ? candy_daroz : candy_alone);
}

void look_through_glass() {
    // Both are worked out before a flag changes. The first look sets one flag, the second look the
    // other, and from the third on only the last text remains.
    const bool first = global::flag[flag_glass_looked] == 0, second = !first && global::flag[flag_glass_looked_twice] == 0;
    if (first) global::flag[flag_glass_looked] = 1;
    if (second) global::flag[flag_glass_looked_twice] = 1;
    say(first ? glass_first : second ? glass_second : glass_later);
}

void call_home() {
    snd_play(snd_phone, 0.7);
    const std::string floor = floor_at_home.here();
    // `floor` may also be empty, which is neither upstairs nor downstairs. Only then can Rova be
    // late, and only in chapter 1 with the plot at 250 or more.
    const bool is_upstairs = floor == "upstairs", is_late = global::chapter == 1 && global::plot >= evening && floor.empty();
    // exchange() returns the old number of calls and stores one more. Because of the && it counts
    // late calls only. The first finds 0 and starts the worried talk. Later ones go on below,
    // where the empty floor leads to home_silent.
    if (is_late && std::exchange(global::flag[flag_calls_home], global::flag[flag_calls_home] + 1) == 0) {
        if (scr_text(rovire_worries)) d_make();
        return;
    }
    if (is_upstairs) global::flag[flag_rovire_answered] = 1;
    say(is_upstairs ? home_upstairs : floor == "downstairs" ? home_downstairs : home_silent);
}

}  // namespace

Receipt scr_litemget(int id) { return {.noroom = !bag::put(carried(), id)}; }
void scr_litemremove(int id) {
    for (std::size_t slot = 0; slot < carried().size(); slot++)
        if (carried()[slot] == id) bag::take_out(carried(), static_cast<int>(slot));
}
// One pass of scr_litemremove() can leave a copy behind: when a thing is taken out, those behind
// it move up, and a second copy right after it lands in the place that was just checked. So this
// repeats until the count is 0.
void scr_litemremove_all(int id) {
    while (scr_litemcheck(id)) scr_litemremove(id);
}
void scr_litemshift(int slot) { bag::take_out(carried(), slot); }
int scr_litemcheck(int id) { return bag::count(carried(), id); }

std::string light_item_name(int id) {
    const auto* row = row_of(table, id);
    return row ? row->name() : " ";
}

void scr_litemdesc(int id) {
    const auto* row = row_of(table, id);
    // The sweet text depends on the other bag: scr_itemcheck() looks for Dark Candy in
    // global::item, not among the light items. It comes before the lookup, because the ball has an
    // ordinary row as well.
    if (id == light::ball_of_junk && scr_itemcheck(item::dark_candy)) junk_with_candy.set_messages();
    else (row ? row->about : id == light::none ? nothing_about : unknown_about).set_messages();
}

// `slot` and `id` must belong together: the id chooses the effect, while the slot says which place
// is emptied or gets the old weapon. Phone contacts make no use of the slot.
void scr_litemuseb(int slot, int id) {
    if (const auto* use = row_of(uses, id)) say(use->talk);
    switch (id) {
        case light::none: msgset(0, stringsetloc("* You grasped at nothing./%%", "light_nothing_used")); break;  // without a text box
        case light::hot_chocolate:
            snd_play(snd_swallow);
            scr_litemshift(slot);
            break;
        case light::pencil:
        case light::halloween_pencil:
        case light::lucky_pencil:
            snd_play(snd_item);
            // Nothing is taken out here, since the weapon that was worn goes into this place.
            scr_lweaponeq(slot, id);
            break;
        case light::bandage:
            // Must come before scr_lrecoitem(), which appends its own line to message 0 and then
            // opens the box.
            msgset(0, stringsetloc("* You re-applied the bandage.", "light_bandage_used"));
            scr_lrecoitem(1);  // less than its description promises
            scr_litemshift(slot);
            break;
        case light::egg: snd_play(snd_egg); break;
        case light::heart_candy: use_candy(slot); break;
        case light::glass: look_through_glass(); break;
        case light::home: call_home(); break;
        case light::divo:
            // The box opens only if scr_text() reports success.
            if (scr_text(divos_hotline)) d_make();
            break;
        default: break;
    }
}

LightHeal scr_lrecover(double amount) {
    // Noted before healing, so that hit points at or above the maximum aren't touched; min() would
    // lower those above it.
    LightHeal heal{amount, global::lhp >= global::lmaxhp};
    if (!heal.maxedout) global::lhp = std::min(global::lhp + amount, global::lmaxhp);
    // Worked out again, because this healing may have filled them up. With 18 of 20 and an amount
    // of 5, the result is 20 and maxedout is true. `amount` remains 5, the amount asked for.
    heal.maxedout = global::lhp >= global::lmaxhp;
    return heal;
}

// Needs a text in message 0, since the line about the hit points is joined to it. The number is
// shown only if the maximum wasn't reached, so it's what was really gained.
void scr_lrecoitem(double amount) {
    const LightHeal heal = scr_lrecover(amount);
    scr_speaker("no_name");
    msgset(0, global::msg[0] + " &" +
                  (heal.maxedout ? stringsetloc("* Your HP was maxed out./%", "light_hp_maxed_out")
                                 : stringsetsubloc("* You recovered ~1 HP!/%", "light_hp_recovered", amount)));
    d_make();
}

void scr_lweaponeq(int slot, int id) {
    // Swaps the weapons: the old one takes the place of the new one. With a negative slot nothing
    // is put back, and the old weapon is overwritten in the next line.
    if (slot >= 0) global::litem[static_cast<std::size_t>(slot)] = global::lweapon;
    global::lweapon = id;
    // For other ids, the strength stays what it was.
    if (id == light::pencil || id == light::halloween_pencil || id == light::lucky_pencil) global::lwstrength = 1;
}

Receipt scr_phoneadd(int id) { return {.noroom = !bag::put(contacts(), id)}; }

std::string phone_name(int id) {
    if (id == light::home) return stringsetloc("Call Home", "phone_home");
    // Any id that isn't a contact gets a blank name, as in light_item_name(). From a flag of 2 on,
    // Divo's entry is called by its other name.
    if (id != light::divo) return " ";
    return global::flag[flag_divos_number] >= 2 ? stringsetloc("Not Divo's Number", "phone_not_divo") : stringsetloc("Divo's Number", "phone_divo");
}
