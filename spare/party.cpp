/*
 * Questions about equipment, recruits and battle results, plus a simple menu and the party's walk
 * to marked places. The counting functions read the global flags and arrays and change nothing;
 * the two battle counts share one walk through the flags and differ only in their test. The walk
 * picks a group of markers, assigns one to each member, and then starts a timed movement for each.
 */
#include "spare/party.hpp"

#include "battle/outcomes.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "engine/engine.hpp"
#include "flags/earlier_chapters.hpp"
#include "overworld/scenery/movers.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "party/bags.hpp"
#include "party/equipment.hpp"
#include "party/party.hpp"
#include "party/recruits.hpp"
#include "pictures/menu.hpp"
#include "sounds/menu.hpp"

namespace {

constexpr int not_fought = outcome::undecided, frozen = outcome::frozen;

// Calls the test once for each flag, first the single fight and then the three rows, and adds up
// the true results. Both callers therefore cover the same fights.
template <class Test>
int count_encounters(Test test) {
    int count = test(flag_frost_fight_alone, global::flag[flag_frost_fight_alone]);
    for (const FlagRow& row : {flag_frost_fights_1, flag_frost_fights_2, flag_frost_fights_3})
        for (int i = 0; i < row.count; i++) count += test(row + i, global::flag[row + i]);
    return count;
}

// Stops at the first incomplete chapter. With `last` below 1 the loop doesn't run and the answer
// is true, so scr_recruited_all_previous is true in chapter 1.
bool all_up_to(int last) {
    for (int chapter = 1; chapter <= last; chapter++)
        if (!scr_recruited_all_in_chapter(chapter)) return false;
    return true;
}

}  // namespace

int scr_weaponcheck_equipped_any(int id) { return bag::count(global::charweapon, id); }

int scr_weaponcheck_equipped_party(int id) {
    int sum = 0;
    // Empty places in the party are skipped, so that `nobody` is never looked up as a character.
    for (const int character : global::party) sum += character == who::nobody ? 0 : scr_weaponcheck_equipped(character, id);
    return sum;
}

bool scr_recruited_all() { return all_up_to(static_cast<int>(global::chapter)); }

bool scr_recruited_all_previous() { return all_up_to(static_cast<int>(global::chapter) - 1); }

// Fights not yet fought don't count as failures, but scr_sideb_remainingencounters does count
// them. The difference between the two results is the number of fights still undecided.
int scr_sideb_checkencounters() {
    return count_encounters([](Flag flag, Number outcome) {
        const bool failed = outcome != not_fought && outcome != frozen;
        if (failed) note("failure at global.flag[{}], result: {}", flag.number, double{outcome});
        return failed;
    });
}

int scr_sideb_remainingencounters() {
    return count_encounters([](Flag flag, Number outcome) {
        // Notes every flag, also the frozen ones, while the count above notes only failures.
        note("global.flag[{}], result: {}", flag.number, double{outcome});
        return outcome != frozen;
    });
}

void draw_item_icon(double x, double y, int icon) { draw::sprite(spr_dmenu_items, icon, x, y, {2, 2, 0, draw::state().colour}); }

// Handles one frame of input and drawing. The index is passed by value, so the caller must keep
// the result and pass it in again next time.
int scr_simple_menu(int index, double x, double y, double spacing, const std::vector<std::string>& options, const SimpleMenuLook& look, bool sound) {
    // Up and down pressed together cancel out.
    const int step = down_p() - up_p(), last = static_cast<int>(options.size()) - 1;
    if (step != 0) {
        // The cursor stops at both ends and doesn't wrap. The inner max keeps the upper limit at 0
        // for an empty list, since std::clamp needs limits in order. The old index is kept so that
        // a press at the end makes no sound.
        const int before = std::exchange(index, std::clamp(index + step, 0, std::max(0, last)));
        if (sound && index != before) snd_play(snd_menu_move);
    }
    scr_draw_simple_menu(index, x, y, spacing, options, look);
    return index;
}

void scr_move_to_charmarker(int group, bool rova_stays, int frames) {
    std::array<Ref<obj_charmarker>, 3> places;
    if (group == -1)
        for (const obj_charmarker& marker : each<obj_charmarker>())
            if (marker.lastmarker) group = marker.group;
    // The check on `who` keeps the index inside the array of three places.
    for (const obj_charmarker& marker : each<obj_charmarker>())
        if (marker.group == group && marker.who >= 0 && marker.who < 3) places[static_cast<std::size_t>(marker.who)] = marker;
    // Fills gaps from the member in front, in this order: if only the player's place exists, the
    // first follower takes it and the second then takes it from the first.
    for (const std::size_t i : {1u, 2u})
        if (!places[i]) places[i] = places[i - 1];

    const Ref<obj_mainchara> player = the<obj_mainchara>();
    // rova_stays holds back only the player; the followers still walk.
    if (player && places[0] && !rova_stays) {
        player->fun = 1;
        if (const Ref<obj_move_to_point> walk = scr_move_to_point_over_time(player, places[0]->x, places[0]->goal_y_pos, frames)) walk->charmarker = 1;
    }
    for (const std::size_t i : {0u, 1u}) {
        const Ref<obj_caterpillarchara> follower = global::cinstance[i];
        // Place 0 is the player's, so follower i uses place i + 1.
        if (!follower || !places[i + 1]) continue;
        follower->fun = 1;
        follower->follow = 0;
        // The marker holds the player's y, so a taller follower must stand higher for the feet to
        // line up. At a goal of 200, daroz goes to 184 in the dark zone and 194 elsewhere, the
        // others to 188.
        const double taller = follower->name != "daroz" ? 12 : global::darkzone ? 16 : 6;
        if (const Ref<obj_move_to_point> walk = scr_move_to_point_over_time(follower, places[i + 1]->x, places[i + 1]->goal_y_pos - taller, frames))
            walk->charmarker = 2;
    }
}

Colour scr_get_outline_color(Ref<> it) {
    // Compares the exact type. The cast to obj_caterpillarchara further down relies on the second
    // check having returned for all other types.
    if (&it->type() == &type_of<obj_mainchara>()) return rgb(0, 162, 232);
    if (&it->type() != &type_of<obj_caterpillarchara>()) return colour::grey;
    const std::string& name = static_cast<const obj_caterpillarchara&>(*it).name;
    if (name == "daroz") return rgb(234, 121, 200);
    if (name == "duzazi") return rgb(181, 230, 29);
    if (name == "zideza") return colour::yellow;
    return colour::grey;
}
