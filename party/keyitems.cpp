/*
 * Describes the key items and keeps their list. scr_keyiteminfo() copies a row of the table into a
 * KeyItem and then replaces texts that depend on how many the party has, on flags or on the plot.
 * Getting, removing and counting work on the first places of global::keyitem through the helpers
 * in `bag`, and the count in turn decides one of the texts.
 */
#include "party/keyitems.hpp"

#include "core/globals.hpp"
#include "flags/earlier_chapters.hpp"
#include "flags/party.hpp"
#include "flags/plot.hpp"
#include "party/bags.hpp"
#include "party/items.hpp"
#include "text/messages.hpp"

namespace {

// Rows are found by id, so their order doesn't matter. `usable` is false where a row leaves it
// out. The broken cake has no row, because scr_keyiteminfo() answers for it before it searches
// here.
constexpr struct Row {
    int id;
    Text name, about;
    bool usable = false;
} table[] = {
    {key::cell_phone, {"Cell Phone", "key_cell_phone"}, {"Rova's phone. There's no signal here,#but somebody always picks up.", "key_cell_phone_about"}, true},
    {key::egg, {"Egg", "key_egg"}, {"It's an egg. It has nothing to add.", "key_egg_about"}, true},
    {key::broken_key_a, {"Broken Key A", "key_broken_a"}, {"The teeth of a key.#They open the first third of a door.", "key_broken_a_about"}},
    {key::door_key, {"Door Key", "key_door"}, {"It opens a door. It's modest about which.", "key_door_about"}},
    {key::broken_key_b, {"Broken Key B", "key_broken_b"}, {"The middle of a key.#It used to hold things together.", "key_broken_b_about"}},
    {key::broken_key_c, {"Broken Key C", "key_broken_c"}, {"The handle of a key.#It turns, and nothing else does.", "key_broken_c_about"}},
    {key::dizura, {"Dizura", "key_dizura"}, {"Dizura, folded once.#He says it's roomy in here.", "key_dizura_about"}, true},
    {key::rozozi_vuzod,
     {"Rozozi Vuzod", "key_rozozi_vuzod"},
     {"A portrait of Rozozi the candle, by Rozozi.#To my greatest admirer, from the same.", "key_rozozi_vuzod_about"}},
    {key::empty_disk, {"EmptyDisk", "key_empty_disk"}, {"There's nothing on it.#It says so on the label.", "key_empty_disk_about"}},
    {key::loaded_disk, {"LoadedDisk", "key_loaded_disk"}, {"There's something on it. It got heavier.", "key_loaded_disk_about"}},
    {key::key_gen, {"KeyGen", "key_gen"}, {"Makes keys for doors that nobody has#built yet. Plays a tune meanwhile.", "key_gen_about"}},
    {key::shadow_crystal,
     {"ShadowCrystal", "key_shadow_crystal"},
     {"A shadow with sharp edges.#It's cold on the side that faces you. [~1]", "key_shadow_crystal_about"},
     true},
    {key::ravorezodo, {"Ravorezodo", "key_ravorezodo"}, {"Ravorezodo comes along.#Pockets are beneath Ravorezodo, but warm.", "key_ravorezodo_about"}},
    {key::pure_crystal, {"PureCrystal", "key_pure_crystal"}, {"So clear that you only find it by#looking for something else.", "key_pure_crystal_about"}},
    {key::vad_oduvuzuruz,
     {"VadOduvuzuruz", "key_vad_oduvuzuruz"},
     {"A game controller, worn down by other thumbs.#Its console still waits in the dark.", "key_vad_oduvuzuruz_about"}},
    {key::backstage_pass, {"BackstagePass", "key_backstage_pass"}, {"It gets you in everywhere#that nobody wants to be seen.", "key_backstage_pass_about"}},
    {key::trip_ticket, {"TripTicket", "key_trip_ticket"}, {"Good for one trip.#You'll know it when you have to run.", "key_trip_ticket_about"}},
    {key::dizura_con, {"DizuraCon", "key_dizura_con"}, {"A game controller.#It giggles when you press B.", "key_dizura_con_about"}},
};
constexpr Text two_dizuras{"One says that the other is a copy.#Both of them grin.", "key_dizura_two_about"};
constexpr Text rozozi_vuzod_later{"A portrait of Rozozi.#The signature has been corrected.", "key_rozozi_vuzod_later_about"};
constexpr Text many_controllers{"Game controllers. They giggle in turn,#so that you never know which it was.", "key_dizura_con_many_about"};

// A crystal counts as found while its flag lies between `least` and `most`, both included.
// HUGE_VAL leaves the upper end open. The last row accepts nothing but 1, so a flag of 2 doesn't
// count there, while in the first row 6 and all higher values do.
constexpr struct {
    Flag flag;
    double least, most;
} crystals[] = {{flag_secret_boss_1, 6, HUGE_VAL}, {flag_network, 9, HUGE_VAL}, {flag_secret_boss_3, 1, 1}};

int crystals_found() {
    return static_cast<int>(
        std::ranges::count_if(crystals, [](const auto& it) { return global::flag[it.flag] >= it.least && global::flag[it.flag] <= it.most; }));
}

std::span<int> carried() { return std::span(global::keyitem).first(bag::item_places); }

}  // namespace

KeyItem scr_keyiteminfo(int id) {
    // Borrows the texts of the ordinary item with the same name, so that they're written only
    // once. `usable` keeps its default, false.
    if (id == key::broken_cake) {
        const Item cake = scr_iteminfo(item::broken_cake);
        return {cake.name(), cake.says.about()};
    }
    const Row* row = std::ranges::find(table, id, &Row::id);
    // An unknown id, and also none, gives the blank KeyItem with the name " " and the description
    // "---".
    if (row == std::end(table)) return {};
    // The row stays as it is. The lines below change only this copy, so the texts are chosen anew
    // at each call.
    KeyItem it{row->name(), row->about(), row->usable};
    if (id == key::dizura && scr_keyitemcheck(key::dizura) > 1) it.about = two_dizuras();
    if (id == key::rozozi_vuzod && global::plot >= plot::guests_leave) it.about = rozozi_vuzod_later();
    // Fills the ~1 in the row's text: with two crystals found, it ends in [2].
    if (id == key::shadow_crystal) it.about = stringsetsub(it.about, crystals_found());
    // The number comes from the flag and not from the list of key items. With a flag of 3, the
    // name is DizuraConX3; with 0 or 1, the row's own texts stay.
    if (id == key::dizura_con && global::flag[flag_controllers_given] > 1) {
        it.name = stringsetsubloc("DizuraConX~1", "key_dizura_con_many", global::flag[flag_controllers_given]);
        it.about = many_controllers();
    }
    return it;
}

// There is no storage to fall back on: if the list is full, the receipt says so and the key item
// isn't added.
Receipt scr_keyitemget(int id) { return {.noroom = !bag::put(carried(), id)}; }
bool scr_keyitemremove(int id) { return bag::remove(carried(), id); }
int scr_keyitemcheck(int id) { return bag::count(carried(), id); }
