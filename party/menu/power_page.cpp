/*
 * Shows a party member's title, stats and spells, and lets the player cast those spells that
 * target a member. Control goes from the members to the spells of one of them and on to the
 * targets; cancel leads back by one stage. The selected slot and spell are kept as mere indices:
 * character() and chosen() look up the globals anew whenever they are asked, so what is shown
 * follows the party and the TP.
 */
#include "party/menu/power_page.hpp"

#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "engine/fact.hpp"
#include "flags/night.hpp"
#include "flags/party.hpp"
#include "flags/plot.hpp"
#include "flags/show.hpp"
#include "party/equipment.hpp"
#include "party/keyitems.hpp"
#include "party/menu/drawing.hpp"
#include "party/menu/hero_box.hpp"
#include "party/panel.hpp"
#include "party/route.hpp"
#include "party/spells.hpp"
#include "pictures/board.hpp"
#include "pictures/menu.hpp"
#include "pictures/props.hpp"
#include "sounds/menu.hpp"
#include "text/messages.hpp"

#include <fonts.hpp>

namespace {

constexpr int spell_places = 6;
constexpr double value_x = 220;
// A function instead of a constant, because it depends on the language; so are the positions
// derived from it.
double wider() { return langopt(0.0, 15.0); }  // pixels by which the box is wider on the left
double icon_x() { return 74 - wider(); }
double label_x() { return 100 - wider(); }
constexpr double title_x = 322, title_y = 108;
constexpr double cost_x = 350, spell_x = 410;
constexpr double dog_chance = 4;  // percent

const Fact<double> duzazi_plays_a_horse{"horse"};

double flag(Flag it) { return global::flag[it]; }
double row_y(int row) { return hero_box::list_y + langopt(25, 28) * row; }

// --- The members' titles. Of those that hold, the last one counts. -------------------------------------------------------

struct Title {
    bool holds;
    Text text;
};
// The order of the entries is their rank. Each list starts with a title that always holds, so
// there is one to show. If rova has eaten moss after encore_off and nothing later holds, the moss
// title replaces the director's.
std::string last_of(std::initializer_list<Title> titles) {
    std::string text;
    for (const Title& title : titles)
        if (title.holds) text = stringsetsub(title.text(), 1);  // ~1 is the level
    return text;
}

std::string title_of(int character) {
    const double plot = global::plot;
    switch (character) {
        case who::rova:
            return last_of({{true, {"LV3 Tactician#Commands the party#by ACTs.", "title_rova_tactician"}},
                            {plot >= plot::encore_off, {"LV3 Director#Moves the actors#around.", "title_rova_director"}},
                            {flag(flag_moss_eaten) > 0, {"LV3 Moss Mystery#Intermediate moss#skills.", "title_rova_moss"}},
                            {same(flag(flag_sword_route), night_is::over), {"LV3 Blazer#Specializes in#sword attacks.", "title_rova_blazer"}},
                            {same(flag(flag_sword_route), night_is::over_again), {"LV3 Ice Blazer#Specializes in#sword attacks.", "title_rova_ice_blazer"}},
                            {same(flag(flag_sword_route), night_is::won), {"LV3 Sheath#Breath quickens#around swords.", "title_rova_sheath"}},
                            {scr_keyitemcheck(key::egg) > 0, {"LV3 Enjoying#the youthful#days.", "title_rova_egg"}}});
        case who::daroz:
            return last_of({{true, {"LV3 Dark Deveda#Does damage using#dark energy.", "title_daroz_deveda"}},
                            {plot >= plot::encore_off, {"LV3 Dark Actor#Participates in#occult ACTs.", "title_daroz_actor"}}});
        case who::duzazi:
            // The horse title holds while the fact is set and the flag is not; the flag at 1
            // brings the ex-horse. From knight_fights on, the last entry hides both.
            return last_of({{true, {"LV3 Dark Prince#Dark-World being.#Has friends, but...", "title_duzazi_prince"}},
                            {plot >= plot::encore_off, {"LV3 Dark Actor#Has issues with#method acting.", "title_duzazi_actor"}},
                            {duzazi_plays_a_horse.here() > 0 && flag(flag_duzazi_was_horse) <= 0, {"LV3 Horse#Is a horse.", "title_duzazi_horse"}},
                            {same(flag(flag_duzazi_was_horse), 1), {"LV3 Ex-Horse#Was a horse at#some point.", "title_duzazi_ex_horse"}},
                            {plot >= plot::knight_fights, {"LV3 Dark Prince#Dark-World being.#Has friends.", "title_duzazi_friends"}}});
        default:
            return last_of({{true, {"LV1 Snowcaster#Might be able to#use some cool moves.", "title_zideza_snowcaster"}},
                            {flag(flag_ice_cast) > 0, {"LV~1 Frostmancer#Freezes the enemy.", "title_zideza_frostmancer"}},
                            {scr_weaponcheck_equipped(who::zideza, weapon::thorn_ring) > 0,
                             {"LV~1 Ice Trancer#Receives pain to#become stronger.", "title_zideza_trancer"}},
                            {same(flag(flag_moss_eaten_with_zideza), 1) && scr_sideb_get_phase() == 0,
                             {"LV~1 Moss Neutral#Neither chaotic nor#lawful to moss.", "title_zideza_moss"}}});
    }
}

// --- The rows below attack, defense and magic -----------------------------------------------------------------------------

void write_row(int row, int icon, const Text& name, const std::string& value, double squeezed = 1) {
    menu::icon(icon_x(), row_y(row) + 6, icon);
    menu::write(label_x(), row_y(row), name(), colour::white, squeezed);
    menu::write(value_x, row_y(row), value);
}
void write_unknown(int row) { menu::write(label_x(), row_y(row), stringsetloc("???", "menu_power_unknown"), menu::empty); }
// With most = 99, a flag of 150 shows 99 and a negative one shows 0.
std::string count_up_to(double most, Flag it) { return fmt::format("{}", std::clamp(flag(it), 0.0, most)); }

// Fills rows 3 and 4. choose_member has already decided about the dog, so it doesn't come and go
// between frames.
void draw_rova(bool dog) {
    if (dog) {
        menu::write(label_x(), row_y(3), stringsetloc("Dog:", "menu_power_dog"));
        menu::picture(spr_dog_sleep, std::floor(global::time / 30), 170, row_y(3) - 8);
    } else write_unknown(3);
    if (flag(flag_beaten_on_board) > 0) {
        const draw::Keep keep;
        draw::state().font = fnt_mainbig;  // in every language
        // The camera position is added for draw:: calls, while menu:: calls take the position on
        // the screen.
        draw::text(camerax() + icon_x() + 4, cameray() + row_y(4), "*");
        menu::write(value_x, row_y(4), count_up_to(9999, flag_beaten_on_board));
    } else write_unknown(4);
}

void draw_daroz() {
    write_row(3, icon::rude, {"Rudeness", "menu_power_rudeness"}, "100");
    if (flag(flag_grass_plucked) <= 0) return write_unknown(4);
    menu::picture(spr_board_grabbablegrass, std::floor(global::time / 7.5), icon_x(), row_y(4) + 8, 1);
    write_row(4, icon::none, {"Plucked", "menu_power_plucked"}, count_up_to(99, flag_grass_plucked));
}

void draw_duzazi() {
    if (flag(flag_friends_carried) > 0) {
        write_row(3, icon::none, {"Carried", "menu_power_carried"}, count_up_to(99, flag_friends_carried));
        const double x = icon_x() + 10, y = row_y(3) + 13;  // an arrow that points up, with a stem
        draw::sprite(spr_custommenu_arrow_nooutline, 0, camerax() + x, cameray() + y, {2, 2, 180});
        // The black strip covers the lower part of the turned sprite, then the narrower stem goes
        // on top. In the opposite order the stem would vanish.
        menu::fill(x - 12, y + 4, x + 11, y + 11, colour::black);
        menu::fill(x - 4, y + 4, x + 3, y + 11, colour::white);
    } else {
        write_unknown(3);
    }
    write_row(4, icon::fluff, {"Fluffiness", "menu_power_fluffiness"}, "", langopt(0.8, 1.0));
    menu::icon(value_x, row_y(4) + 6, icon::fluff);
}

void draw_zideza() {
    // Each step of the flag adds 7: 47 at 0, 96 at 7, and 100 from 8 on.
    write_row(3, icon::snow, {"Coldness", "menu_power_coldness"}, fmt::format("{}", std::clamp(47 + 7 * flag(flag_ice_cast), 47.0, 100.0)));
    // At plot 70 this is -12, at 107 it is 99, and from 108 on 100. There is no lower bound, so
    // earlier values go further below zero.
    write_row(4, icon::flag, {"Boldness", "menu_power_boldness"}, fmt::format("{}", std::min(-12 + 3 * (global::plot - 70), 100.0)), langopt(0.8, 1.0));
}

}  // namespace

int PowerPage::character() const { return global::party[static_cast<std::size_t>(member)]; }

// The party may have become smaller since the page was last open, and member must stay a slot that
// is filled.
void PowerPage::open() {
    stage = members;
    member = std::min(member, party_size() - 1);
    global::charselect = member;
}

bool PowerPage::step() {
    // The else keeps read_spells from running in the frame in which the targets close. A return to
    // the members, however, runs choose_member in the same frame.
    if (stage == targets) choose_target();
    else if (stage == spells) read_spells();
    return stage != members || choose_member();
}

bool PowerPage::choose_member() {
    // Each move to another member draws lots again, with a chance of 4 in 100. The result is
    // visible only while rova is selected, because draw_rova alone uses it.
    if (move(member, party_size(), left_p(), right_p()) && party_size() > 1) dog = chance::below(100) < dog_chance;
    global::charselect = member;
    if (!confirms()) return !cancels();
    stage = spells;
    // The old index could lie beyond the end of another member's shorter list.
    spell = 0;
    return true;
}

void PowerPage::read_spells() {
    const auto& known = global::spell[static_cast<std::size_t>(character())];
    // Counts the spells before the first 0: the ids 4, 7, 0 give 2, and six filled places give 6.
    // Spells behind a gap are out of reach, and draw_spells stops at the same place.
    const int count = static_cast<int>(std::find(known.begin(), known.begin() + spell_places, 0) - known.begin());
    move_within(spell, count, up_p(), down_p());
    const Spell it = chosen();
    // confirms_silently is asked last, so a press is taken only for a usable spell with a member
    // as its target; for other spells it has no effect.
    if (it.usable() && it.target == SpellTarget::member && confirms_silently()) {
        stage = targets;
        target = std::min(target, party_size() - 1);
        // choose_target accepts no confirmation until this buffer has run out.
        buffers.twobuffer = lock_frames;
        return select_member(target);
    }
    if (!cancels()) return;
    stage = members;
    // choose_member still runs in this frame, so confirm is locked before it is asked there.
    buffers.onebuffer = lock_frames;
}

// The spell can be cast repeatedly, until there are too few TP.
void PowerPage::choose_target() {
    if (buffers.twobuffer < 0 && confirms_silently()) {  // before the selection moves: the player has seen this member lit
        const Spell it = chosen();
        scr_spell_overworld(it.id);
        global::tension -= it.cost;
    }
    if (move(target, party_size(), left_p(), right_p())) select_member(target);
    // Looked up again, because the cast above may have left too few TP for another one.
    const bool suffices = chosen().usable();
    if (suffices && (buffers.onebuffer >= 0 || !cancels())) return;
    // cancels() hasn't been called if the TP ran out, so the sound is played here.
    if (!suffices) snd_play(snd_menu_cancel);
    select_member(-1);
    // Holds cancel off for a moment, so that leaving the targets doesn't run on into leaving the
    // spells.
    buffers.twobuffer = lock_frames;
    stage = spells;
}

Spell PowerPage::chosen() const { return scr_spellinfo(global::spell[static_cast<std::size_t>(character())][static_cast<std::size_t>(spell)]); }

std::string PowerPage::about() const { return stage == members ? "" : chosen().about(); }

void PowerPage::draw() const {
    // Must come first: it paints the whole area black, and the rest goes on top.
    hero_box::draw(member, stage == members, wider(), langopt(0.0, 17.0));
    hero_box::draw_caption(hero_box::stats, icon_x() + 2);
    hero_box::draw_caption(hero_box::spells, spell_x);
    hero_box::draw_caption(hero_box::tp_cost, cost_x - 18);
    menu::write_within(title_x, title_y, hero_box::right - title_x - 6, title_of(character()));
    draw_stats();
    draw_spells();
}

void PowerPage::draw_stats() const {
    const auto id = static_cast<std::size_t>(character());
    // Adds the member's three bonuses to the base and rounds down: 10 + 2 + 1.5 + 0 shows 13.
    const auto with = [id](double base, const global::Bonus& bonus) {
        return fmt::format("{}", std::floor(base + bonus[id][0] + bonus[id][1] + bonus[id][2]));
    };
    write_row(0, icon::sword, {"Attack:", "menu_stat_attack"}, with(global::at[id], global::itemat));
    write_row(1, icon::shield, {"Defense:", "menu_stat_defense"}, with(global::df[id], global::itemdf));
    write_row(2, icon::magic, {"Magic:", "menu_stat_magic"}, with(global::mag[id], global::itemmag));
    if (character() == who::rova) draw_rova(dog);
    if (character() == who::daroz) draw_daroz();
    if (character() == who::duzazi) draw_duzazi();
    if (character() == who::zideza) draw_zideza();
    // Indexed by character id, so an id above 4 needs a further entry.
    constexpr int guts[] = {0, 2, 3, 1, 0};
    write_row(5, icon::guts, {"Guts:", "menu_stat_guts"}, "");
    // Three icons stand at 190, 210 and 230, or 16 pixels further right in Japanese.
    for (int i = 0; i < guts[id]; i++) menu::icon(value_x - 30 + langopt(0, 16) + 20 * i, row_y(5) + 6, icon::guts);
}

void PowerPage::draw_spells() const {
    for (int i = 0; i < spell_places; i++) {
        const int id = global::spell[static_cast<std::size_t>(character())][static_cast<std::size_t>(i)];
        if (!id) break;
        const Spell it = scr_spellinfo(id);
        const Colour ink = it.usable() ? colour::white : menu::inactive;
        menu::write_right(cost_x + 44, row_y(i), fmt::format("{}%", std::round(it.cost / global::maxtension * 100)), ink);
        menu::write_within(spell_x, row_y(i), hero_box::right - spell_x - 6, it.name(), ink);
        if (stage == spells && i == spell) menu::heart(cost_x - 28, row_y(i));
    }
}
