// The menus of a battle: for each member a button, then an entry of a list and a target if the button needs them.
//
// Each press counts once: a page that it opens ignores the same press.
#include "battle/acts.hpp"
#include "battle/controller.hpp"
#include "battle/enemy.hpp"
#include "battle/heroes/casting.hpp"
#include "battle/heroes/heroes.hpp"
#include "battle/heroes/spell_effects.hpp"
#include "battle/menus/act_buttons.hpp"
#include "battle/menus/magic_list.hpp"
#include "battle/rules.hpp"
#include "core/colours.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "core/trophies.hpp"
#include "party/items.hpp"
#include "party/panel.hpp"
#include "party/party.hpp"
#include "party/spells.hpp"
#include "sounds/items.hpp"
#include "text/messages.hpp"
#include "text/portraits.hpp"
#include "text/smallfaces.hpp"
#include "text/styles.hpp"
#include "text/writer.hpp"

namespace {

constexpr double guard_tp = 40, tension_bit_tp = 80;

int slot() { return global::charturn; }
int member() { return character_in(slot()); }

void choose_action(int what, int special, int face) {
    global::hero[slot()].action = what;
    global::hero[slot()].special = special;
    global::faceaction[slot()] = face;
}

// Chooses an ACT with this enemy. The partners that it needs join in.
void choose_act(int enemy, int row, double cost) {
    global::hero[slot()].act_row = row;
    global::tension -= cost;
    global::tensionselect = 0;
    scr_actselect(enemy, row);
    scr_nexthero();
}

void cast(const Power& it) {
    // A spell pays spell_price of its cost, whereas an ACT pays the plain cost. If the spell needs
    // a target, it must already be stored in the hero, as aim_at does before it comes here.
    global::tension -= spell_price(it.cost);
    global::tensionselect = 0;
    choose_action(action::spell, it.spell, head::casts);
    scr_nexthero();
}

void take_out(std::array<int, 13>& bag, int row) {
    // Moves the later entries one place forward, so the bag gets no gap: for row 3, entries 4 to
    // 12 go to 3 to 11 and entry 12 is emptied. The item list depends on this, because the marker
    // doesn't move onto an empty entry.
    std::copy(bag.begin() + row + 1, bag.end(), bag.begin() + row);
    bag.back() = item::none;
}

bool is_tension_item(int id) { return id == item::tension_bit || id == item::tension_gem || id == item::tension_max; }
// Works when it is chosen, not when the turn is carried out, so the members who choose later can
// already spend the TP. No action is stored for the hero.
void drink_tension(int id) {
    const double half = std::ceil(global::maxtension / 2);
    scr_tensionheal(id == item::tension_bit ? tension_bit_tp : id == item::tension_gem ? half : global::maxtension);
    snd_play_x(snd_heal, 0.8, 1.4);
    make_heal_sparkle(global::hero[slot()].instance, colour::orange);
    report_trophy(trophy_for::using_an_item);
}

bool partners_stand(With with) {
    const auto ready = [](int who) { return slot_of(who) >= 0 && global::hp[who] > 0; };
    switch (with) {
        case With::daroz: return ready(who::daroz);
        case With::duzazi: return ready(who::duzazi);
        case With::both: return ready(who::daroz) && ready(who::duzazi);
        case With::zideza: return ready(who::zideza);
        default: return true;
    }
}

}  // namespace

// Takes a character, not a slot, as hero. An enemy slot without an instance can't object, so only
// the other three conditions count there.
bool may_act(int enemy, int hero, int row) {
    const Act& act = acts[enemy][hero][row];
    const Ref<obj_monsterparent> it = global::enemy[enemy].instance;
    return act.open && act.cost <= global::tension && partners_stand(act.with) && (!it || it->agrees_to(hero, row));
}

void obj_battlecontroller::choose() {
    using Handler = void (obj_battlecontroller::*)();
    // The order matters, because the page number is compared anew for each entry. A page that
    // opens a later one in this table lets it run in the same frame: a confirmed MAGIC button also
    // runs magic_list once. Opening an earlier page, such as the commands, takes effect in the
    // next frame.
    const std::pair<int, Handler> pages[] = {{page::commands, &obj_battlecontroller::command_row},   {page::magic, &obj_battlecontroller::magic_list},
                                             {page::items, &obj_battlecontroller::item_list},        {page::acts, &obj_battlecontroller::act_list},
                                             {page::fight, &obj_battlecontroller::pick_target},      {page::spell_enemy, &obj_battlecontroller::pick_target},
                                             {page::item_ally, &obj_battlecontroller::pick_target},  {page::spell_ally, &obj_battlecontroller::pick_target},
                                             {page::act_enemy, &obj_battlecontroller::pick_target},  {page::spare, &obj_battlecontroller::pick_target},
                                             {page::partner_act, &obj_battlecontroller::pick_target}};
    for (const auto& [number, handle] : pages)
        if (global::myfight == side::menu && global::bmenuno == number) (this->*handle)();
    if (global::myfight == side::menu && global::bmenuno != page::acts) put_words_behind(global::bmenuno > page::commands);
}

// While a list is open, the panel's text is behind it, and it is complete when the list closes.
void obj_battlecontroller::put_words_behind(bool hidden) const {
    const double layer = hidden ? 10 : 3;
    for (obj_face& it : each<obj_face>()) it.depth = layer;
    for (obj_smallface& it : each<obj_smallface>()) it.depth = layer;
    if (!battlewriter) return;
    battlewriter->depth = layer;
    if (hidden) battlewriter->skipme = 1;
}

// Reports a press once and sets onebuffer to the lock. While onebuffer is 0 or more, neither this
// nor cancels reacts. Because of these side effects, callers put it last in a condition, after the
// checks that can refuse the entry.
bool obj_battlecontroller::confirms(int lock) {
    if (onebuffer >= 0 || !button1_p()) return false;
    onebuffer = lock;
    return selnoise = true;
}
// Has already changed the page when it returns true, so a caller that tidies up afterwards must
// name the old page instead of using mark().
bool obj_battlecontroller::cancels(int back_to) {
    if (onebuffer >= 0 || !button2_p()) return false;
    twobuffer = 1;
    if (back_to == page::act_enemy) onebuffer = 1;  // this page runs later in the same frame, and would react to the same press
    open(back_to);
    return movenoise = true;
}

// --- The row of buttons ------------------------------------------------------------------------------------------------------------------

void obj_battlecontroller::say_message() {
    if (battlewriter) return;
    // If the encounter has no message, the battle begins with a remark of the first enemy, as later turns do.
    if (const int first = first_enemy(); global::battlemsg.empty() && first >= 0) global::battlemsg = global::enemy[first].instance->message();
    msgset(0, global::battlemsg);
    global::typer = global::battletyper;
    global::fc = global::battletyper == style_of::host ? face::host : face::nobody;  // a hero can have spoken since the last text
    for (const obj_monsterparent& enemy : each<obj_monsterparent>()) enemy.set_speaker();
    scr_battletext(*this);
}

void obj_battlecontroller::command_row() {
    const Ref<obj_act_buttons> only = the<obj_act_buttons>();
    if (only) only->wait_for_rova();
    if (!only || !only->turning()) say_message();
    if (only && only->busy()) return;
    int& button = mark();
    const auto move = [&](int by, int& locks) {
        // Adding the count first keeps the dividend from going negative: a step of -1 from button
        // 0 leads to the last button, not to -1.
        button = (button + by + button_of::count) % button_of::count;
        locks = 1;
        movenoise = true;
    };
    if (left_p() && lbuffer < 0) move(-1, rbuffer);
    else if (right_p() && rbuffer < 0) move(1, lbuffer);

    if (button1_p() && twobuffer < 0) {
        onebuffer = 1;
        if (only) return only->press(*this);
        selnoise = true;
        return press(button);
    }
    // The first member has nobody to go back to. With ACT buttons, going back also needs
    // picks_an_act.
    if (slot() > 0 && (!only || only->picks_an_act) && button2_p() && onebuffer < 0) {
        twobuffer = 1;
        scr_prevhero();
    }
}

void obj_battlecontroller::press(int button) {
    switch (button) {
        case button_of::fight: return open(page::fight);
        // The list is built anew for each press, as ACTs may have opened or closed since. Rova
        // picks the enemy before the ACT; the others pick an entry first and its target later.
        case button_of::act: scr_spellmenu_setup(); return open(member() == who::rova ? page::act_enemy : page::magic);
        case button_of::item: {
            const auto& bag = tempitem[slot()];
            if (bag[0] == item::none) return;
            // The marker is remembered and the bag may have shrunk: a marker on entry 4 with 3
            // items left goes back to entry 2. The page must be open first, since mark() belongs
            // to the current page.
            open(page::items);
            while (mark() > 0 && bag[mark()] == item::none) mark()--;
            return;
        }
        case button_of::spare: return open(page::spare);
        case button_of::defend:
            scr_tensionheal(guard_tp);
            choose_action(action::defend, 0, head::defends);
            return scr_nexthero();
        default: return;
    }
}

// --- Lists of two columns --------------------------------------------------------------------------------------------------------------------

void obj_battlecontroller::move_in_list(int last, const std::function<bool(int)>& filled) {
    int& it = mark();
    const int before = it;
    // Left and right do the same, as there are just two columns. Even entries are in the left one;
    // from there the marker moves only to a filled entry.
    if (left_p() || right_p()) {
        if (it % 2 == 1) it--;
        else if (it < last && filled(it + 1)) it++;
    }
    // With 7 entries, down from 5 would reach 7, which is empty, so the marker goes to 6. Bounds
    // are tested before filled, which may index an array with the number.
    if (down_p()) {
        if (it + 2 <= last && filled(it + 2)) it += 2;
        else if (it == 5 && last > 5 && filled(6)) it = 6;  // a lone entry on the next page
    }
    if (up_p() && it >= 2) it -= 2;
    movenoise = movenoise || it != before;
}

void obj_battlecontroller::magic_list() {
    move_in_list(list_rows - 1, [](int row) { return power(slot(), row).spell != Power::nothing; });
    const Power& it = power(slot(), mark());
    // Set whenever the list runs and kept when a target page opens, so it has to be cleared on
    // cancelling.
    global::tensionselect = it.cost;
    if (it.spell != Power::nothing && can_use(slot(), mark()) && confirms(2)) {
        if (it.spell == Power::act) return open(page::partner_act);
        const SpellTarget target = scr_spellinfo(it.spell).target;
        if (target == SpellTarget::nobody) return cast(it);
        return open(target == SpellTarget::member ? page::spell_ally : page::spell_enemy);
    }
    if (cancels(page::commands)) global::tensionselect = 0;
}

void obj_battlecontroller::item_list() {
    auto& bag = tempitem[slot()];
    move_in_list(list_rows - 1, [&](int row) { return bag[row] != item::none; });
    if (mark() > 0 && bag[mark()] == item::none) mark()--;
    const int id = bag[mark()];
    if (id != item::none && confirms(2)) {
        if (!is_tension_item(id)) return scr_iteminfo(id).target == Target::member ? open(page::item_ally) : use_up(id);
        drink_tension(id);
        take_out(bag, mark());
        return scr_nexthero();
    }
    cancels(page::commands);
}

// Takes the item out of the bag as this member and the following ones see it.
void obj_battlecontroller::use_up(int id) {
    auto& bag = tempitem[slot()];
    // Reads the marker of the item page by name, because mark() may belong to the page of allies
    // now.
    const int row = mark_on(page::items);
    const Item it = scr_iteminfo(id);
    choose_action(action::item, action::first_item + id, head::uses_item);
    // A changed item stays in its row and only a used-up one closes the gap; an item that is
    // neither remains.
    if (it.becomes != item::none) bag[row] = it.becomes;
    else if (it.used_up) take_out(bag, row);
    scr_nexthero();
}

void obj_battlecontroller::act_list() {
    const int enemy = mark_on(page::act_enemy);
    const auto& rows = acts[enemy][member()];
    global::enemy[enemy].instance->becomeflash = true;
    move_in_list(act_rows - 1, [&](int row) { return rows[row].open; });
    const int row = mark();
    global::tensionselect = rows[row].cost;
    if (may_act(enemy, member(), row) && confirms(2)) {
        // The next ACT menu starts at the first entry. The row was copied above, and the reset
        // comes before choose_act because that ends in scr_nexthero.
        mark() = 0;
        return choose_act(enemy, row, rows[row].cost);
    }
    if (!cancels(page::act_enemy)) return;
    // mark() would now be the marker of the enemy page, which cancels has just opened.
    menuc[page::acts][slot()] = 0;
    global::tensionselect = 0;
}

// --- Targets -----------------------------------------------------------------------------------------------------------------------------------

void obj_battlecontroller::pick_target() {
    const int here = global::bmenuno;
    const bool ours = here == page::item_ally || here == page::spell_ally;
    const auto present = [&](int target) { return ours ? character_in(target) != who::nobody : in_fight(target); };
    int& target = mark();
    // A remembered target may have left since. The page needs at least one present target.
    if (!present(target)) target = *std::ranges::find_if(slots, present);
    for (const auto& [pressed, step] : {std::pair{down_p(), 1}, {up_p(), 2}}) {
        if (!pressed) continue;
        const int before = target;
        // Up steps by 2, which is one back modulo 3. With slots 0 and 2 present, down from 0 skips
        // 1 and stops at 2. The loop ends at the latest on the target where it began, which is
        // present.
        do target = (target + step) % 3;
        while (!present(target));
        movenoise = movenoise || target != before;
    }
    if (ours) global::hero[target].instance->becomeflash = true;
    else global::enemy[target].instance->becomeflash = true;

    if (confirms()) return aim_at(target);
    cancels(here == page::item_ally                                                              ? page::items
            : here == page::spell_enemy || here == page::spell_ally || here == page::partner_act ? page::magic
                                                                                                 : page::commands);
}

void obj_battlecontroller::aim_at(int target) {
    const int here = global::bmenuno;
    if (here == page::act_enemy) return open(page::acts);
    if (here == page::partner_act) {
        // An ACT has the same row in the magic list as in acts, so the marker of that page names
        // it. If may_act refuses this target, nothing is chosen and the page stays open.
        const int row = mark_on(page::magic);
        onebuffer = 2;
        return may_act(target, member(), row) ? choose_act(target, row, power(slot(), row).cost) : void();
    }
    // Stored before the branches below, as they end in scr_nexthero.
    global::hero[slot()].target = target;
    if (here == page::item_ally) return use_up(tempitem[slot()][mark_on(page::items)]);
    if (here == page::spell_enemy || here == page::spell_ally) return cast(power(slot(), mark_on(page::magic)));
    if (here == page::fight) choose_action(action::fight, 0, head::fights);
    else choose_action(action::spell, action::spare, head::spares);
    scr_nexthero();
}

// An ACT of the magic list has no target yet, so every enemy in the fight has to agree; may_act
// checks the chosen one later. A cost equal to the TP is still allowed.
bool can_use(int slot, int row) {
    const Power& it = power(slot, row);
    if (it.cost > global::tension) return false;
    if (it.spell != Power::act) return true;
    return std::ranges::all_of(slots, [&](int enemy) { return !in_fight(enemy) || global::enemy[enemy].instance->agrees_to(character_in(slot), row); });
}
