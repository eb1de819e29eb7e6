/*
 * Lets the player change what the party wears, in three nested stages: a member, one of that
 * member's slots, then a thing from the bag. Putting something on swaps two ids, one in the
 * character's slot and one in the bag, and then recalculates the bonuses. The drawing code reads
 * the same selection and, while the list is open, shows the values as they would be with the
 * selected thing. Both the weapon and the armor list are handled by the same code, which asks
 * for_weapons() where they differ.
 */
#include "party/menu/equip_page.hpp"

#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "core/trophies.hpp"
#include "flags/party.hpp"
#include "party/bags.hpp"
#include "party/menu/drawing.hpp"
#include "party/menu/field_menu.hpp"
#include "party/menu/hero_box.hpp"
#include "party/panel.hpp"
#include "pictures/menu.hpp"
#include "sounds/answers.hpp"
#include "sounds/items.hpp"
#include "sounds/menu.hpp"
#include "text/messages.hpp"

namespace {

constexpr int slot_count = 3, rows = 6, entries = bag::gear_places;

constexpr double worn_x = hero_box::middle_x + 18, worn_y = 98, worn_distance = 30;
constexpr double list_x = 354, scroll_x = 566;
double row_height() { return langopt(27.0, 28.0); }
constexpr double value_x = 220;
double wider() { return langopt(0.0, 22.0); }  // pixels by which the box is wider on the left
double stats_x() { return 74 - wider(); }
double label_x() { return 100 - wider(); }

constexpr int most_ribbons = 15;

constexpr Text nothing{"(Nothing)", "menu_equip_nothing"}, no_ability{"(No ability.)", "menu_equip_no_ability"};

// Ties each value to its icon, its base, the bonuses from the three slots and the matching field
// of Gear, so that draw_stats() can treat all three alike.
constexpr struct {
    Text name;
    int icon;
    global::PerCharacter<double>& base;
    global::Bonus& bonus;
    double Gear::*of_gear;
} stats[] = {{{"Attack:", "menu_stat_attack"}, icon::sword, global::at, global::itemat, &Gear::at},
             {{"Defense:", "menu_stat_defense"}, icon::shield, global::df, global::itemdf, &Gear::df},
             {{"Magic:", "menu_stat_magic"}, icon::magic, global::mag, global::itemmag, &Gear::mag}};

// Slot 0 is the weapon, 1 and 2 are the armors. The result is a reference because put_on() swaps
// the bag's id into it.
int& worn_id(int character, int slot) {
    global::PerCharacter<int>* const slots[] = {&global::charweapon, &global::chararmor1, &global::chararmor2};
    return (*slots[slot])[static_cast<std::size_t>(character)];
}

}  // namespace

void EquipPage::open() {
    *this = EquipPage();
    apply_equipment();  // an earlier chapter's save contains that chapter's values
    global::charselect = member;
}

// `member` is a position in the party, while equipment and values are stored by character. Use
// this wherever a character is needed.
int EquipPage::character() const { return global::party[static_cast<std::size_t>(member)]; }
Gear EquipPage::worn(int in_slot) const {
    const int id = worn_id(character(), in_slot);
    return in_slot == 0 ? scr_weaponinfo(id) : scr_armorinfo(id);
}
Gear EquipPage::carried(int place) const {
    const auto at = static_cast<std::size_t>(place);
    return for_weapons() ? scr_weaponinfo(global::weapon[at]) : scr_armorinfo(global::armor[at]);
}

// The innermost stage comes first. A step outwards therefore lets the outer stage run in the same
// frame, while a step inwards waits for the next one. Only choose_member() can end the page.
bool EquipPage::step() {
    if (stage == list) choose_gear();
    if (stage == slots) choose_slot();
    return stage != members || choose_member();
}

bool EquipPage::choose_member() {
    move(member, party_size(), left_p(), right_p());
    global::charselect = member;
    if (!confirms()) return !cancels();
    stage = slots;
    slot = 0;
    return true;
}

void EquipPage::choose_slot() {
    move(slot, slot_count, up_p(), down_p());
    if (confirms()) {
        stage = list;
        up = down = {};  // keys that have been held since the last visit repeat from their start
    } else if (cancels()) {
        stage = members;
    }
}

void EquipPage::choose_gear() {
    // Scrolling comes first, so a confirm in the same frame takes the thing that has just been
    // reached.
    scroll();
    if (confirms_silently(5)) put_on();
    else if (cancels()) stage = slots;
}

void EquipPage::scroll() {
    Window& it = window();
    const int next = it.at - up.moves(up_h(), up_p()) + down.moves(down_h(), down_p());
    // Moves beyond either end are dropped, without a sound and without wrapping around.
    if (next == it.at || next < 0 || next >= entries) return;
    it.at = next;
    // Moves the visible part only as far as needed. With the first six places shown, going from 5
    // to 6 raises `first` from 0 to 1; going back to 5 leaves it at 1. This also keeps six places
    // available from `first` on, as draw_list() needs.
    it.first = std::clamp(it.first, next - rows + 1, next);
    snd_play(snd_menu_move);
}

// Puts on the selected thing. The old one takes its place in the list.
void EquipPage::put_on() {
    // A copy, taken before the swap below: afterwards this place in the bag holds the old thing.
    const Gear gear = carried(window().at);
    const int who = character();
    // Comes before the check, so the member also comments on a thing that is then refused.
    scr_itemcomment(member, gear.says.by(who)());
    if (!gear.wearers.has(who)) {
        snd_play(snd_refuse);
        return;
    }
    // Nothing is created or lost: the worn id goes to the place the new one came from. If nothing
    // was worn, that place becomes empty.
    std::swap(worn_id(who, slot), (for_weapons() ? global::weapon : global::armor)[static_cast<std::size_t>(window().at)]);
    // draw_stats() adds up the stored bonuses, so they must be renewed after every swap.
    apply_equipment();
    if (!for_weapons() && who == who::duzazi && gear.id == armor::blue_ribbon && global::flag[flag_ribbon_worn] < most_ribbons)
        global::flag[flag_ribbon_worn] += 1;
    // An id of 0 is an empty place; choosing it takes the old thing off and doesn't count as new
    // equipment.
    if (gear.id) report_trophy(for_weapons() ? trophy_for::new_weapon : trophy_for::new_armor);
    snd_play(snd_item);
    // step() still runs choose_slot() in this frame, so the cancel button is held off before the
    // stage changes.
    buffers.twobuffer = lock_frames;
    stage = slots;
}

std::string EquipPage::about() const {
    if (stage == members) return "";
    return (stage == slots ? worn(slot) : carried(window().at)).says.about();
}

// --- Drawing ---------------------------------------------------------------------------------------------------------

void EquipPage::draw() const {
    hero_box::draw(member, stage == members, wider(), langopt(0.0, 24.0));
    menu::tube(hero_box::middle_x, hero_box::top, hero_box::middle_x + hero_box::thickness, hero_box::middle_y);
    hero_box::draw_caption(hero_box::equipped, worn_x, hero_box::top_line_y);
    hero_box::draw_caption(hero_box::stats, stats_x() + 2);
    hero_box::draw_caption(for_weapons() ? hero_box::weapons : hero_box::armors, hero_box::middle_x + 24);
    draw_worn();
    draw_stats();
    draw_list();
}

void EquipPage::draw_worn() const {
    const int who = character();
    // The weapon's picture depends on the character: character 1 gets frame 0, and so on, except
    // for one who has frame 5. Both armor slots have fixed frames.
    const int slot_icons[] = {who == who::zideza ? 5 : who - 1, 3, 4};  // of spr_dmenu_equip
    for (int i = 0; i < slot_count; i++) {
        const double y = worn_y + worn_distance * i;
        if (stage == slots && i == slot) menu::heart(worn_x + 4, y);
        else menu::picture(spr_dmenu_equip, slot_icons[i], worn_x, y + 2);
        const Gear gear = worn(i);
        menu::icon(worn_x + 40, y + 6, gear.icon);
        menu::write_within(worn_x + 66, y, hero_box::right - worn_x - 72, gear.id ? gear.name() : nothing(), gear.id ? colour::white : menu::empty);
    }
}

void EquipPage::draw_list() const {
    const int who = character();
    const Window& it = window();
    // The places aren't checked against the size of the bag here; scroll() keeps them in range.
    for (int row = 0; row < rows; row++) {
        const Gear gear = carried(it.first + row);
        const double y = hero_box::list_y + row_height() * row;
        const Colour colour = gear.wearers.has(who) ? colour::white : menu::inactive;
        menu::icon(list_x, y + 6, gear.icon, colour);
        menu::write_within(list_x + 26, y, scroll_x - list_x - 36, gear.id ? gear.name() : "---------", gear.id ? colour : menu::empty);
        if (stage == list && it.first + row == it.at) menu::heart(list_x - 26, y);
    }
    if (stage != list) return;
    constexpr double track_y = hero_box::list_y + 24, track = 118, way = 115;
    const int last_first = entries - rows;
    // The thumb moves in proportion to the first visible place: at 0 it is at the top of the
    // track, at `last_first` 115 pixels lower.
    const double thumb_y = track_y + way * it.first / last_first, bob = menu::bob();
    menu::fill(scroll_x, track_y, scroll_x + 5, track_y + track, menu::empty);
    menu::fill(scroll_x, thumb_y - 1, scroll_x + 5, thumb_y + 4, colour::white);
    // The negative scale turns the arrow over. `bob` is subtracted here and added below, so both
    // arrows move outwards and inwards together.
    if (it.first > 0) menu::picture(spr_morearrow, 0, scroll_x + 3, track_y - 12 - bob, -2);
    if (it.first < last_first) menu::picture(spr_morearrow, 0, scroll_x + 3, track_y + track + 12 + bob, 2);
}

// If the member can wear the selected thing, the values and abilities are those with it, and colours mark what changes.
void EquipPage::draw_stats() const {
    const int who = character();
    const auto id = static_cast<std::size_t>(who);
    const Gear offered = stage == list ? carried(window().at) : Gear(), now = worn(slot);
    const bool compares = stage == list && offered.wearers.has(who);
    double y = hero_box::list_y;
    for (const auto& stat : stats) {
        const auto& bonus = stat.bonus[id];
        // The stored bonuses still contain the worn thing, so only the difference is added: 5
        // offered against 3 worn gives +2.
        const double change = compares ? offered.*stat.of_gear - now.*stat.of_gear : 0;
        std::string value = fmt::format("{}", std::floor(stat.base[id] + bonus[0] + bonus[1] + bonus[2]) + change);
        // Only a weapon's attack shows the difference as a number, and only in English. No change
        // appears as "(0)".
        if (compares && for_weapons() && stat.of_gear == &Gear::at && is_english())
            value += change > 0 ? fmt::format("(+{})", change) : fmt::format("({})", change);
        menu::icon(stats_x(), y + 6, stat.icon);
        menu::write(label_x(), y, stat.name());
        menu::write_within(value_x, y, hero_box::middle_x - value_x - 6, value, change > 0 ? menu::better : change < 0 ? menu::worse : colour::white);
        y += row_height();
    }
    // `y` runs on from the loop above, so the abilities stand directly below the values, one line
    // for each slot.
    for (int i = 0; i < slot_count; i++, y += row_height()) {
        const bool refitted = compares && i == slot;
        const Gear gear = refitted ? offered : worn(i);
        const bool has_one = !gear.ability.key.empty(), differs = refitted && offered.ability.english != now.ability.english;
        // A changed ability is yellow, or red if the slot would lose it without a new one. An
        // unchanged one in the slot being refitted is white. While the list is open, the other
        // slots are dimmed even if they have an ability.
        const Colour colour = differs ? (has_one ? menu::better : menu::worse) : refitted || (stage != list && has_one) ? colour::white : menu::empty;
        if (has_one) menu::icon(stats_x(), y + 6, gear.ability_icon, menu::chosen);
        menu::write_within(label_x(), y, hero_box::middle_x - label_x() - 8, has_one ? gear.ability() : no_ability(), colour);
    }
}
