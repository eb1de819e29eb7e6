/*
 * Carries out what happens when an item or a key item is chosen in the field menu. For an item,
 * scr_itemuse() fetches its data, heals or hurts the members and collects their remarks by party
 * slot. It doesn't touch the bag: the returned ItemUse tells the caller whether the item is gone
 * or turns into another one. Key items give nothing back. They play sounds, open texts and set
 * flags, and the phone leaves an object behind that answers the call later.
 */
#include "party/item_use.hpp"

#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "core/storage.hpp"
#include "flags/party.hpp"
#include "party/healing.hpp"
#include "party/items.hpp"
#include "party/keyitems.hpp"
#include "party/panel.hpp"
#include "sounds/board_places.hpp"
#include "sounds/items.hpp"
#include "sounds/menu.hpp"
#include "sounds/things.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"
#include "text/speakers.hpp"
#include "text/talk.hpp"

namespace {

constexpr double poison_damage = 20;

// Remarks by the members that didn't get the item.
constexpr struct {
    // One row for each bystander: `by` speaks when `given_to` gets the item. An item may have
    // several rows, as the Duvor does, and use_on() goes through all of them.
    int item, given_to, by;
    Text text;
} asides[] = {
    {item::dark_candy, who::duzazi, who::daroz, {"I saw that. I see all candy.", "item_dark_candy_aside_daroz"}},
    {item::revive_mint, who::daroz, who::duzazi, {"She was down. Very down.", "item_revive_mint_aside_duzazi"}},
    {item::revive_mint, who::duzazi, who::daroz, {"You snore when you faint.", "item_revive_mint_aside_daroz"}},
    {item::duvor, who::rova, who::daroz, {"You ATE it?", "item_duvor_eaten_daroz"}},
    {item::duvor, who::rova, who::duzazi, {"Oh. ...Oh no. Rova...", "item_duvor_eaten_duzazi"}},
    {item::duvor, who::rova, who::zideza, {"(It was still warm...)", "item_duvor_eaten_zideza"}},
};
constexpr Text plum_for_rova{"(You like plums, too...?)", "item_duveviro_plum_aside_zideza"};
constexpr int plum_file = 1;

const Talk manual = {"item_manual_read", {{"* (You tried to read the manual^1, but it was so dense it made your head spin...)"}}};
const Talk tension = {"item_tension_used", {{"* (You felt tense.)"}, {"* (... try using it in battle.)"}}};
constexpr Text dialing{"* (You tried to call on the Cell Phone.)", "key_cell_phone_used_1"};  // shown until the call is answered
const Talk silence = {"key_cell_phone_call",
                      {{"* (Somebody picked up.)"},
                       {"* (They breathe. They are waiting for you to speak.)"},
                       {"* (You are waiting, too.)"},
                       {"* (It's the best talk that you've had all day.)"}}};
const Talk egg = {"key_egg_used", {{"* (You used the Egg.)"}}};
const Talk crystal_first = {
    "key_shadow_crystal_first",
    {{"* (You held the crystal up to your eye.)"}, {"* (Somebody was standing where you stand.)"}, {"* (They held something up to their eye.)"}}};
const Talk crystal_second = {"key_shadow_crystal_second", {{"* (You held the crystal up to your eye again.)"}, {"* (Nobody was standing where you stand.)"}}};
const Talk crystal_later = {"key_shadow_crystal_later", {{"* It doesn't seem very useful."}}};

void show_talk(const Talk& talk) {
    clear_holders(player_is::using_an_item);
    say(talk);
}

void remark(ItemUse& use, int character, const Text& text) {
    // A negative slot means that the character isn't in the party. An empty text is skipped, so it
    // can't wipe out a remark that is already there.
    const int slot = scr_findchar(character);
    if (slot >= 0 && !text.english.empty()) use.remarks[static_cast<std::size_t>(slot)] = text();
}

void use_on_party(const Item& it, ItemUse& use) {
    // Every member gets the amount that the item has for Rova. Separate amounts for the others
    // count only when an item is used on a single member.
    scr_healitem_all(it.heals.rova);
    for (const int character : {who::daroz, who::duzazi, who::zideza}) remark(use, character, it.says.by(character));
}

Sound bagel_song(int character) {
    // The order must follow the numbers in `who`, which have to be consecutive from Rova to
    // Zideza, because the character's number is the index.
    constexpr Sound songs[] = {snd_bagel_rova, snd_bagel_daroz, snd_bagel_duzazi, snd_bagel_zideza};
    return songs[character - who::rova];
}

void poison(int character) {
    if (character == who::zideza) return;  // it doesn't work on her
    double& hp = global::hp[static_cast<std::size_t>(character)];
    // Poison can't fell anybody: 50 becomes 30, but 15 becomes 1. Whoever has 1 or less loses
    // nothing, though the sound still plays.
    if (hp > 1) hp = std::max(hp - poison_damage, 1.0);
    snd_play(snd_poison);
}

void use_on(const Item& it, int slot, ItemUse& use) {
    const int character = global::party[static_cast<std::size_t>(slot)];
    double heals = it.heals.of(character);
    // Depends on the member's maximum and so can't stand in the table: half of it, rounded up, for
    // example 48 of 95.
    if (it.id == item::revive_mint) heals = std::ceil(global::maxhp[static_cast<std::size_t>(character)] / 2);
    // The member in the first place gets the same amount as Zideza, on top of her own healing in
    // the next line.
    if (it.id == item::choc_diamond && character == who::zideza) scr_healitem(0, heals);  // she shares it
    if (heals > 0) scr_healitem(slot, heals);
    if (it.id == item::poison) poison(character);
    if (it.id == item::cd_bagel) snd_play(bagel_song(character));

    remark(use, character, it.says.by(character));
    for (const auto& aside : asides)
        if (aside.item == it.id && aside.given_to == character) remark(use, aside.by, aside.text);
    if (it.id == item::duveviro && character == who::rova && global::filechoice == plum_file) remark(use, who::zideza, plum_for_rova);
}

}  // namespace

ItemUse scr_itemuse(int id) {
    const Item it = scr_iteminfo(id);
    ItemUse use;
    // Returns before anything is marked as used, so the item stays in the bag.
    if (id == item::manual) return show_talk(manual), use;
    if (id >= item::tension_bit && id <= item::tension_max) return show_talk(tension), use;
    if (it.target == Target::party) {
        use_on_party(it, use);
    } else if (it.target == Target::member) {
        use_on(it, global::charselect, use);
        // Only Rova takes the Duvor. This comes after use_on(), so that the other member's remark
        // is kept, while used_up and becomes still have their defaults and the Duvor stays.
        const bool refused = id == item::duvor && global::party[static_cast<std::size_t>(global::charselect)] != who::rova;
        if (refused) return use;
    }
    use.used_up = it.used_up, use.becomes = it.becomes;
    return use;
}

// --- Key items -----------------------------------------------------------------------------------------------------

// The call is answered after a while, but nobody speaks.
struct obj_darkphone_event : Object<obj_darkphone_event> {
    int timer = 0;

    void step() override {
        timer++;
        // The equality lets the answer come exactly once. The check for the end begins one step
        // later, at 76, when the talk has already been started.
        if (timer == rings_for) {
            k_d();
            say(silence)->free = 1;
        }
        if (timer > rings_for && !d_ex()) destroy();
    }

private:
    static constexpr int rings_for = 75;  // frames
};

static void use_phone() {
    clear_holders();
    snd_play(snd_phone, 0.7);
    scr_speaker("no_name");
    msgset(0, dialing());
    d_make();
    make<obj_darkphone_event>();
}

static void look_through_crystal() {
    // Both values are read before the flags are written. As `second` needs `first` to be false,
    // each look sets one flag at most: the first look sets one, the second the other, and later
    // looks none.
    const bool first = global::flag[flag_crystal_looked] == 0, second = !first && global::flag[flag_crystal_looked_twice] == 0;
    if (first) global::flag[flag_crystal_looked] = 1;
    if (second) global::flag[flag_crystal_looked_twice] = 1;
    show_talk(first ? crystal_first : second ? crystal_second : crystal_later);
}

void use_key_item(int id, int place) {
    if (id == key::cell_phone) use_phone();
    if (id == key::shadow_crystal) look_through_crystal();
    if (id == key::egg) {
        snd_play(snd_egg);
        show_talk(egg);
    }
    // The pitch rises by a tenth with each place in the list: 0.8 at place 0, 1.1 at place 3.
    // Dividing by 10.0 keeps the fraction that whole numbers would lose.
    if (id == key::dizura) snd_restart(snd_splat, 1, 0.8 + place / 10.0);
}
