// Draws a battle's panel: the boxes of the party, the buttons below the current one, and the lists.
//
// Positions are relative to the screen. The panel slides only while it is drawn, so hiding it also stops it.
#include "battle/controller.hpp"
#include "battle/enemy.hpp"
#include "battle/heroes/heroes.hpp"
#include "battle/menus/act_buttons.hpp"
#include "battle/menus/magic_list.hpp"
#include "battle/rules.hpp"
#include "battle/trip_ticket.hpp"
#include "core/colours.hpp"
#include "core/globals.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "party/items.hpp"
#include "party/menu/drawing.hpp"
#include "party/panel.hpp"
#include "party/party.hpp"
#include "party/spells.hpp"
#include "pictures/battle.hpp"
#include "pictures/effects.hpp"
#include "pictures/menu.hpp"
#include "pictures/props.hpp"
#include "text/portraits.hpp"
#include "text/writer.hpp"

namespace {

// Two columns by three rows make a page of six entries. An even entry uses the first number of
// columns and hearts, an odd one the second.
constexpr double panel_height = 152, first_row = 375, row_height = 30, columns[] = {30, 260}, hearts[] = {6, 230};
constexpr double name_room = 200;  // a longer name would be below the second column's heart
constexpr double about_act_x = 500, cost_y = 440;
constexpr Colour bcolor = rgb(51, 32, 51), mercy_back = rgb(255, 80, 32), tired_blue = rgb(0, 178, 255);
constexpr int tiredness_is_no_use = 31;  // in this encounter

double row_y(int row) { return first_row + row_height * row; }
double about_x() { return langopt(500, 496); }

// Writes with a gradient between two colours.
void write_blend(double x, double y, const std::string& text, Colour left, Colour right) {
    // The colours go round the corners from the top left, so left, right, right, left gives a
    // horizontal gradient.
    const draw::Keep keep;
    scr_loc_set_draw_font("mainbig");
    draw::text(camerax() + x, cameray() + y, text, {}, {left, right, right, left}, 1);
}
void write_half(double x, double y, const std::string& text, Colour ink = colour::white, double xscale = 1) {
    const draw::Keep keep;
    scr_loc_set_draw_font("mainbig");
    draw::state().colour = ink;
    draw::text(camerax() + x, cameray() + y, text, {.xscale = xscale, .yscale = 0.5});
}
// Share of the maximum, rounded to whole percent: a cost of 80 with a maximum of 250 is 32.
double percent_of_tp(double cost) { return std::round(100 * cost / global::maxtension); }
void write_cost(double percent, double x) { menu::write(x, cost_y, fmt::format("{}{}", percent, stringsetloc("% TP", "percent_tp")), colour::orange); }
// Entry 3 is in the second column of the second row, so its heart is at x 230 and y 415. Only the
// second column is moved by further.
void heart_at(int entry, double further = 0) { menu::picture(spr_heart, 0, hearts[entry % 2] + (entry % 2) * further, row_y(entry / 2) + 10, 1); }

bool any_enemy_is_tired() {
    return global::encounterno != tiredness_is_no_use && std::ranges::any_of(slots, [](int enemy) { return in_fight(enemy) && global::enemy[enemy].tired; });
}
// The mixing amount swings between 0 and 1, with a full pulse about every 25 steps of siner.
Colour pulsing_blue(int siner) { return merge_colour(tired_blue, colour::white, 0.5 + 0.5 * std::sin(siner / 4.0)); }
Colour soft(Colour ink) { return merge_colour(ink, colour::white, 0.5); }

// Raises a box: fast at first, then more slowly. It sinks faster.
double raise(double lift, bool over_grid) {
    // The steps are added within one call, each tested against the lift that the former ones have
    // left. From 0, the button row gives 2, 6 and 12, and the last step no longer applies; the
    // next calls give 18, 24 and 26, then 2 more each up to 32.
    constexpr std::pair<int, int> button_row[] = {{32, 2}, {24, 4}, {16, 6}, {8, 8}}, grid[] = {{170, 2}, {160, 4}, {150, 6}, {140, 12}, {32, 32}};
    for (const auto& [below, more] : over_grid ? std::span<const std::pair<int, int>>(grid) : button_row)
        if (lift < below) lift += more;
    return std::min(lift, over_grid ? 170.0 : 32.0);
}
double sink(double lift, bool over_grid) {
    // From 32 a box sinks to 17, 2 and 0; over the grid, from 170 to 138, 106, 74, 42 and 0.
    if (!over_grid) return lift > 14 ? lift - 15 : 0;
    return lift > 46 ? lift - 32 : 0;
}

// Draws lights that run over the current box. `higher`: height of the grid of buttons above it, in pixels.
void selection(double x, double y, Colour ink, int siner, double higher) {
    const draw::Keep keep;
    draw::state().colour = ink;
    if (same(higher, 0)) draw::rectangle(x, y, x + 210, y + 3);
    else draw::rectangle(x, y + 40 - higher, x + 212, y + 43 - higher);
    // Above a grid the sliding lights appear only in the last 30 pixels of its rise: at a height
    // of 140 they are invisible, at 155 half as strong, at 170 full.
    const double up = 0.75 * higher, sliding = same(higher, 0) ? 1 : std::max(0.0, (higher - 140) / 30);
    for (int i = 0; i < 12; i++) {
        // The offset per light is pi / 6, a twelfth of a turn, so the 12 lights are spread evenly
        // and follow one another without a pause.
        const double turn = (siner + i * 10 * std::numbers::pi) / 60;
        const auto line = [&](double at_x, double top) { draw::rectangle(at_x, top - up, at_x + 1, y + 33); };
        draw::state().alpha = clamp01(std::sin(turn));
        line(x, y - 3);
        line(x + 211, y - 3);
        // Past a quarter turn, a fading light also sends a line inwards from each side. At a sine
        // of 1 it is at the edge of the box, at 0 it is 30 pixels further in and invisible.
        if (std::cos(turn) >= 0) continue;
        draw::state().alpha *= sliding;
        line(x - 30 * std::sin(turn) + 30, y);
        line(x + 210 + 30 * std::sin(turn) - 30, y);
    }
}

// --- An enemy's row -------------------------------------------------------------------------------------------------------------------------

constexpr double name_x = 80, hp_x = 420, mercy_x = 520, enemy_bar = 80, headings_y = 365;

// Writes an enemy's name in the colours for spareable and tired. Returns where the name ends.
double write_enemy(int enemy, int siner) {
    const EnemySlot& it = global::enemy[enemy];
    const double y = row_y(enemy), end = name_x + menu::width(it.name);
    const bool tired = it.tired, spareable = it.mercy >= it.full_mercy;
    const bool blue = tired && global::encounterno != tiredness_is_no_use;
    const Colour sleepy = global::charturn == 2 ? pulsing_blue(siner) : tired_blue;
    // Spareable alone is yellow, tired alone is blue, and an enemy that is both runs from yellow
    // to blue. Where tiredness is of no use, both together run from yellow to white.
    const Colour left = spareable ? colour::yellow : blue ? sleepy : colour::white;
    const Colour right = blue ? sleepy : spareable && !tired ? colour::yellow : colour::white;
    write_blend(name_x, y, it.name, left, right);
    if (spareable) menu::picture(spr_sparestar, 0, end + 20, y + 10, 1);
    if (tired) menu::picture(spr_tiredmark, 0, end + 40, y + 10, 1);
    return end;
}

void write_partners_act(int enemy, const std::string& act, double x) {
    // An act that matches one of the standard names is shown under the general word. The text has
    // room up to x 514, just before the mercy bar at 520.
    const bool plain = std::ranges::any_of(standard_names, [&](const Text& it) { return it() == act; });
    menu::write_within(x, row_y(enemy), 514 - x, plain ? stringsetloc("Standard", "act_standard") : act, soft(member_colour(character_in(global::charturn))));
}

void draw_enemy_hp(int enemy, double comment_x) {
    const EnemySlot& it = global::enemy[enemy];
    const double y = row_y(enemy), share = it.hp / std::max(1.0, it.maxhp);
    const double room = hp_x - comment_x - 5;
    // A comment may be squeezed to half its width but no more; with 200 pixels of room, one of
    // over 400 is left out.
    if (menu::width(it.comment) <= 2 * room) menu::write_within(comment_x, y, room, it.comment, colour::grey);  // narrower letters can't be read
    menu::fill(hp_x, y + 5, hp_x + enemy_bar, y + 20, colour::dark_red);
    menu::fill(hp_x, y + 5, hp_x + enemy_bar * share, y + 20, colour::lime);
    // Rounded up, so an enemy with 1 of 300 HP still shows 1% and not 0%.
    const std::string percent = it.instance->hides_hp() ? "???" : fmt::format("{}%", std::ceil(100 * share));
    write_half(hp_x + 6, y + 6, percent, colour::black);  // a shadow: white on green is hard to read
    write_half(hp_x + 4, y + 5, percent);
}

// Draws the mercy bar, crossed out if the enemy can't be spared.
void draw_mercy(int enemy, bool can_be_spared) {
    const EnemySlot& it = global::enemy[enemy];
    // Capped at 100, so that the bar can't run past its back when mercy exceeds full_mercy. With
    // 50 of 200, it shows 25% and is 20 pixels long.
    const double y = row_y(enemy), mercy = std::min(100.0, std::ceil(100 * it.mercy / std::max(1.0, it.full_mercy)));
    menu::fill(mercy_x, y + 5, mercy_x + enemy_bar, y + 20, mercy_back);
    if (can_be_spared) {
        if (it.mercy > 0) menu::fill(mercy_x, y + 5, mercy_x + enemy_bar * mercy / 100, y + 20, colour::yellow);
        write_half(mercy_x + 4, y + 5, fmt::format("{}%", mercy), colour::dark_red);
        return;
    }
    const draw::Keep keep;
    draw::state().colour = colour::dark_red;
    const double left = camerax() + mercy_x, line_top = cameray() + y + 5;
    draw::line(left - 1, line_top, left + enemy_bar, line_top + 15, 2);
    draw::line(left - 1, line_top + 15, left + enemy_bar, line_top, 2);
}

}  // namespace

void obj_battlecontroller::slide() {
    const double gap = panel_height - bp;
    if (intro == coming) {
        // Rises by 30 per frame until less than 40 is missing, then by about 40 % of the rest:
        // 120, 133, 141, 145, 148, 150, 151, 152. The last pixel is added at once, as a gap of 1
        // would round to a step of 0 and the panel would never arrive.
        bp = gap <= 1 ? panel_height : bp + (gap < 40 ? std::round(gap / 2.5) : 30);
        if (same(bp, panel_height)) intro = in_place;
        if (battlewriter) battlewriter->writingy = battlewriter->y + panel_height - bp;  // the first text moves with the panel
        if (myface) myface->lowered = panel_height - bp;
    } else if (intro == leaving) {
        // Sinks by 30 per frame while the gap is small, then by 40 % of the growing gap: 152, 122,
        // 92, 62, 26, -24. A value below 0 is set to 0 in the next call.
        bp = bp <= 0 ? 0 : bp - (std::round(gap / 5) > 15 ? std::round(gap / 2.5) : 30);
    }
}

// Lowers the panel if rules ask for it, by 40 % of the remaining distance per frame. From then on, it is in front of everything.
void obj_battlecontroller::lower_panel() {
    double wish = 0;
    for (const obj_battlerules& rules : each<obj_battlerules>()) wish = std::max(wish, rules.panel_lowered());
    // Goes back to 0 at once when no rule asks. For a wish of 100 the steps are 40, 64, 78.4.
    lowered = wish > 0 ? std::lerp(lowered, wish, 0.4) : 0;
    if (wish > 0) depth = layer::last_curtain;
}

void obj_battlecontroller::draw() {
    // Returns before the counters move, so pulses and lights also stand still while the panel is
    // hidden.
    if (any_rule(&obj_battlerules::panel_hidden)) return;
    lower_panel();
    t_siner++;
    slide();
    if (const Ref<obj_act_buttons> only = the<obj_act_buttons>()) only->frame();
    // Read only after lower_panel and slide have run, so that everything below uses the height of
    // this frame.
    const double top = panel_top();
    menu::fill(-10, top - 4, 700, 481, colour::black);
    menu::fill(-10, top - 3, 700, top - 2, bcolor);
    menu::fill(-10, top + 34, 700, top + 36, bcolor);
    draw_boxes();
    if (intro == coming || global::myfight != side::menu || global::bmenuno < page::commands) return;  // lists don't move with the panel
    switch (global::bmenuno) {
        case page::magic: return draw_powers();
        case page::items: return draw_items();
        case page::acts: return draw_acts();
        case page::item_ally:
        case page::spell_ally: return draw_party();
        case page::commands: return;
        default: return draw_enemies();
    }
}

// --- The party -----------------------------------------------------------------------------------------------------------------------------

void obj_battlecontroller::draw_boxes() {
    const double top = panel_top();
    const Ref<obj_act_buttons> only = the<obj_act_buttons>();
    const bool over_grid = only && only->rozozigridenabled;
    s_siner += 2;
    for (const int slot : slots) {
        if (!character_in(slot)) continue;
        const bool current = global::charturn == slot;
        // A reference into the stored lifts: while the current box rises, those of the other
        // members sink from where they were.
        double& lift = mmy[slot];
        lift = current ? raise(lift, over_grid) : sink(lift, over_grid);
        const double x = party_box_x(slot);
        if (over_grid && lift > 0) menu::fill(x + 2, top - 1 - lift, x + 210, top + 33, colour::black);
        if (current && global::myfight == side::menu)
            selection(camerax() + x, cameray() + top, member_colour(character_in(slot)), s_siner, over_grid ? lift : 0);
        if (lift > 0 && (!only || only->introtimer < 30)) draw_buttons(slot, x, top + 5);
        if (only) only->draw_buttons(slot, x, top + 5, lift);
        // Drawn after the buttons, so a box that isn't raised covers them.
        draw_party_box(slot, top, {lift, current, 8, over_grid});
    }
}

void obj_battlecontroller::draw_buttons(int slot, double x, double top) const {
    const int who = character_in(slot), chosen = menuc[page::commands][slot];
    const bool current = global::charturn == slot;
    const bool spares = std::ranges::any_of(slots, [](int enemy) { return in_fight(enemy) && global::enemy[enemy].mercy >= 100; });
    const double puts_to_sleep = who == who::duzazi ? 40 : who == who::zideza ? 80 : 999;  // TP
    // In the order of the buttons: the second glows if an enemy is tired and the TP reach the
    // number from the line above, the fourth if an enemy has 100 mercy or more.
    const bool glows[] = {false, any_enemy_is_tired() && global::tension >= puts_to_sleep, false, spares, false};
    const std::string_view names[] = {"spr_btfight", who == who::rova ? "spr_btact" : "spr_bttech", "spr_btitem", "spr_btspare", "spr_btdefend"};
    for (int button = 0; button < button_of::count; button++) {
        const Sprite picture = scr_loc_get_sprite(names[button]);
        const double left = x + 20 + 35 * button;
        menu::picture(picture, current && chosen == button, left, top, 1);
        if (current && glows[button]) menu::picture(picture, 2, left, top, 1, colour::white, 0.4 + 0.4 * std::sin(global::time / 6));
    }
}

void obj_battlecontroller::draw_party() const {
    constexpr double bar_x = 400, bar_length = 100;
    menu::picture(spr_heart, 0, 55, row_y(mark_on(global::bmenuno)) + 10, 1);
    for (const int slot : slots) {
        const int who = character_in(slot);
        if (who == who::nobody) continue;
        const double y = row_y(slot);
        menu::write(80, y, global::charname[who]);
        menu::fill(bar_x, y + 5, bar_x + bar_length, y + 20, colour::dark_red);
        // Negative HP draws the bar to the left of its start, by one length at most: -30 of 120
        // gives 25 pixels.
        menu::fill(bar_x, y + 5, bar_x + std::max(-bar_length, bar_length * global::hp[who] / global::maxhp[who]), y + 20, colour::lime);
    }
}

// --- The enemies -----------------------------------------------------------------------------------------------------------------------------

void obj_battlecontroller::draw_enemies() const {
    const bool partner = global::bmenuno == page::partner_act;
    menu::picture(spr_heart, 0, 55, row_y(mark_on(global::bmenuno)) + 10, 1);
    double widest = 0;
    // The widest of all names, so the ACT names begin at the same x in each row. On the partner's
    // page they take the place of the HP bars.
    for (const int enemy : slots) widest = std::max(widest, menu::width(global::enemy[enemy].name));
    if (!partner) write_half(hp_x + 4, headings_y, stringsetloc("HP", "battle_hp"));
    write_half(mercy_x + 4, headings_y, stringsetloc("MERCY", "battle_mercy"), colour::white, global::lang == "ja" ? 0.5 : 1);
    for (const int enemy : slots) {
        if (!in_fight(enemy)) continue;
        const double end = write_enemy(enemy, t_siner);
        if (partner) write_partners_act(enemy, acts[enemy][character_in(global::charturn)][mark_on(page::magic)].name(), name_x + widest + 60);
        else draw_enemy_hp(enemy, end + 60);
        draw_mercy(enemy, !cantspare[enemy]);
    }
}

// --- Lists of two columns ----------------------------------------------------------------------------------------------------------------------

void obj_battlecontroller::draw_powers() const {
    // A page has 6 entries: mark 8 is on the page that begins at 6, and the heart is at entry 2 of
    // it.
    const int mark = mark_on(page::magic), first = mark / 6 * 6, who = character_in(global::charturn);
    heart_at(mark - first);
    for (int entry = 0; entry < 6; entry++) {
        const Power& it = power(global::charturn, first + entry);
        const bool for_the_tired = it.spell == spell::pacify || it.spell == spell::sleep_mist;
        // The first match wins, so an entry that can't be used is grey even if a tired enemy would
        // make it pulse.
        const Colour ink = !can_use(global::charturn, first + entry) ? colour::grey
                           : for_the_tired && any_enemy_is_tired()   ? pulsing_blue(t_siner)
                           : it.spell == Power::act                  ? soft(member_colour(who))
                                                                     : colour::white;
        menu::write_within(columns[entry % 2], row_y(entry / 2), name_room, it.name, ink);
    }
    const Power& chosen = power(global::charturn, mark);
    menu::write(about_x(), first_row, chosen.about, colour::grey);
    // The tolerance keeps a share such as 31.9999999 from being cut down to 31. A price below 1 %
    // isn't written.
    if (const double percent = std::floor(100 * chosen.cost / global::maxtension + tolerance); percent > 0) write_cost(percent, about_x());
}

void obj_battlecontroller::draw_items() const {
    const auto& bag = tempitem[global::charturn];
    const int mark = mark_on(page::items), first = mark / 6 * 6;
    heart_at(mark - first, langopt(0, 10));
    for (int entry = 0; entry < 6; entry++)
        if (const int id = bag[first + entry]; id != item::none) menu::write_within(columns[entry % 2], row_y(entry / 2), name_room, scr_iteminfo(id).name());
    const double wave = 2 * std::sin(s_siner / 10.0);
    // The second page shows the arrow at the top, turned over by a yscale of -1; the first shows
    // it at the bottom if there is more.
    if (first > 0) draw::sprite(spr_morearrow, 0, camerax() + 470, cameray() + 395 - wave, {1, -1});
    else if (global::item[6] != item::none) menu::picture(spr_morearrow, 0, 470, 445 + wave, 1);
    menu::write(about_x(), first_row, scr_iteminfo(bag[mark]).effect(), colour::grey);
}

void obj_battlecontroller::draw_acts() const {
    const int enemy = mark_on(page::act_enemy), mark = mark_on(page::acts), who = character_in(global::charturn);
    // When the ticket draws the soul, a heart here would be a second marker.
    if (const Ref<obj_tripticket> ticket = the<obj_tripticket>(); !ticket || !ticket->draws_soul()) heart_at(mark, langopt(0, 10));
    const auto& rows = acts[enemy][who];
    for (int entry = 0; entry < act_rows; entry++) {
        const Act& act = rows[entry];
        if (!act.open) continue;
        const double x = columns[entry % 2], y = row_y(entry / 2);
        double heads = 0;
        const auto joins = [&](int partner, Sprite head, bool does) {
            if (!does) return;
            // The same condition as in partners_stand, so a grey head shows who keeps the ACT from
            // being chosen.
            const bool stands_by = slot_of(partner) >= 0 && global::hp[partner] > 0;
            menu::picture(head, 0, x + heads, y, 1, stands_by ? colour::white : colour::grey);
            heads += 30;
        };
        joins(who::daroz, spr_headdaroz, act.with == With::daroz || act.with == With::both);
        joins(who::duzazi, spr_headduzazi, act.with == With::duzazi || act.with == With::both);
        joins(who::zideza, spr_headzideza, act.with == With::zideza);
        const std::string price = act.cost > global::tension ? fmt::format(" {}%", percent_of_tp(act.cost)) : "";  // explains why the ACT is grey
        // Name and price are squeezed together, to half their width at most. With one head, 170
        // pixels remain, so a text of 200 gets 0.85.
        const double squeezed = std::clamp((name_room - heads) / std::max(1.0, menu::width(act.name() + price)), 0.5, 1.0);
        menu::write(x + heads, y, act.name(), may_act(enemy, who, entry) ? colour::white : colour::grey, squeezed);
        menu::write(x + heads + squeezed * menu::width(act.name()), y, price, colour::orange, squeezed);
    }
    menu::write(about_act_x, first_row, rows[mark].about(), colour::grey);
    // act_list sets tensionselect to the cost of the marked row, so a free ACT shows no price.
    if (global::tensionselect > 0) write_cost(percent_of_tp(rows[mark].cost), about_act_x);
}
