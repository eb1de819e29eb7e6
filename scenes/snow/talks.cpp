// Texts of Duzazi, Rovire and the shard in the snow. The narrator makes no jokes here.
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/answers/says.hpp"
#include "party/equipment.hpp"
#include "party/gifts.hpp"
#include "party/keyitems.hpp"
#include "party/party.hpp"
#include "rooms/show.hpp"
#include "scenes/snow/clash.hpp"
#include "sounds/items.hpp"
#include "text/slots.hpp"

namespace {

// --- Duzazi ---
const Talk lies = {"snow_duzazi",
                   {{"duzazi", "* R-Rova^1, don't look at me like that."},
                    {"duzazi", "* I'll be fine.^1 I only have to lie here for a little."},
                    {"duzazi", "* It's very soft^1, for snow."},
                    {"duzazi", "* Go on^1, please.^1 And watch your step."}}};
const Talk silent = {"snow_duzazi_silent", {{"duzazi", "* ..."}}};
// `talked` is 0 at the first talk, which gives the long text. Every later one gives the three
// dots.
const Says duzazi{room_dw_snow_zone, "duzazi_down", [](Addressable&, int talked) -> Reply { return talked ? silent : lies; }};

const Talk so_close = {"snow_so_close",
                       {{"duzazi", "* ...Rova?^1 Are you standing?"},
                        {"duzazi", "* Good."},
                        {"duzazi", "* I really thought we had won."},
                        {"duzazi", "* I had a speech ready."},
                        {"duzazi", "* We were so close^1, weren't we?"},
                        {"duzazi", "* But it didn't even hurry."},
                        {"duzazi", "* I'm afraid there will be another round."},
                        {"duzazi", "* So please go ahead.^1&I'll catch up with you."},
                        {"duzazi", "* I always do."}}};
const Talk look_after_her = {"snow_look_after_her",
                             {{"duzazi", "* I'll be fine."},
                              {"duzazi", "* But Daroz got up much too fast.^1 She must be hurt^1, too."},
                              {"duzazi", "* Please see that she's all right."}}};
// Works like `duzazi`, but answers for another name, so the two never compete. The long talk comes
// once, and then the plea for Daroz is repeated.
const Says duzazi_after_a_victory{room_dw_snow_zone, "duzazi_down_deveda",
                                  [](Addressable&, int talked) -> Reply { return talked ? look_after_her : so_close; }};

// --- Rovire ---
const Talk sleeps = {"snow_rovire", {"* (She is asleep.)"}};
const Talk nightmare = {"snow_rovire_nightmare", {"* (She is asleep.)", "* (Her face is twisted^1, as if she had a nightmare.)"}};
// A plain talk instead of a function: the answer is the same each time.
const Says rovire{room_dw_snow_zone, "rovire_sleep", sleeps};
const Says rovire_after_a_victory{room_dw_snow_zone, "rovire_sleep_deveda", nightmare};

// --- The shard that broke off the knight ---
const Talk crystal = {"snow_shard_crystal", {"\\S0* (SHADOW CRYSTAL was added to your Key Items.)"}};
const Talk shard = {"snow_shard", {"\\S0* (BLACK SHARD was added to your Weapons.)"}};

// Takes the shard. If there is no room, it replaces the first common weapon in the bag. Returns false if there is none.
bool take_the_shard() {
    constexpr int common[] = {weapon::broken_sword, weapon::spookysword, weapon::brave_ax, weapon::dainty_scarf, weapon::mecha_saber,
                              weapon::auto_axe,     weapon::fiber_scarf, weapon::saber10,  weapon::toxic_axe,    weapon::flex_scarf};
    // The call itself adds the shard if it can, so there is nothing left to do when it reports
    // room.
    if (!scr_weaponget(weapon::black_shard).noroom) return true;
    // Goes by the order of the bag, not by that of `common`: with saber10 in the second place and
    // broken_sword in the third, saber10 is lost. Weapons that aren't listed are never given up,
    // and without a listed one the bag stays as it was.
    const auto place = std::ranges::find_first_of(global::weapon, common);
    if (place == global::weapon.end()) return false;
    *place = weapon::none;
    // Asks again now that a place is empty, and passes on whether it worked this time.
    return !scr_weaponget(weapon::black_shard).noroom;
}

// Gives the crystal first, then the weapon. If the crystal is missing and doesn't fit, the method
// returns before it changes anything else, so the player can make room and come back. A crystal
// that is already there isn't given twice.
const Says broken_off{room_dw_snow_zone, "shard", [](Addressable& it, int) -> Reply {
                          if (!scr_keyitemcheck(key::shadow_crystal))
                              if (const Gift gift = scr_itemget_anytype_text(key::shadow_crystal, "key"); gift.noroom) return gift.message;  // it stays
                          // Set before a text is returned, as both texts begin with the code \S0,
                          // which refers to this slot.
                          global::writersnd[0] = snd_item;
                          // From here on the shard is gone from the snow, even if the weapon finds
                          // no room. In that case the text about the crystal is the only one.
                          the<obj_shard>()->taken = true;
                          Ref<>(it.body()).as<obj_readable_room1>()->selfdestruct = true;
                          if (!take_the_shard()) return crystal;
                          // Queues the crystal's text ahead of the returned one, so that the
                          // player reads about both gifts in the order in which they came.
                          go_on(crystal);
                          return shard;
                      }};

}  // namespace
