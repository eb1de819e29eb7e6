/*
 * Reads debug keys during a battle and applies them directly to the battle's global state.
 * battle_keys tests the keys one after another, so several can act in the same call. The helpers
 * that change hit points also show matching numbers, as a real hit or heal would.
 * draw_partners_acts stands apart: it changes nothing in the battle and only draws a list while
 * its key is held.
 */
#include "debug/battles.hpp"

#include "battle/bullets/box.hpp"
#include "battle/controller.hpp"
#include "battle/enemy.hpp"
#include "battle/heroes/casting.hpp"
#include "battle/heroes/heroes.hpp"
#include "battle/numbers.hpp"
#include "board/battles/fight.hpp"
#include "core/keyboard.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "gfx/animations.hpp"
#include "party/healing.hpp"
#include "party/party.hpp"
#include "pictures/effects.hpp"

void pointer_recorder();

static void scr_turn_skip() {
    // Acts only while bullets are out and the timer still runs, so a turn whose time is already up
    // isn't ended again.
    if (!exists<obj_growtangle>() || !scr_isphase(Phase::bullets) || global::turntimer <= 0) return;
    end_turn();
    note("Attack skipped");
}

static void scr_raise_party() {
    finish_numbers();
    for (const int slot : slots) {
        if (!character_in(slot)) continue;
        // A fallen hero is brought to exactly 5 HP: at -30 the amount is 35. A hero still standing
        // gets 1 HP. The amount is worked out before healing because it depends on the old value.
        const double hp = global::hp[character_in(slot)], amount = hp <= 0 ? 5 - hp : 1;
        scr_heal(slot, amount);
        show_heal(slot, amount);
        global::hero[slot].instance->tu--;
    }
}

static void scr_weaken_enemies() {
    for (const int enemy : slots) {
        if (!in_fight(enemy)) continue;
        double& hp = global::enemy[enemy].hp;
        const double x = global::enemy[enemy].x, y = global::enemy[enemy].y;
        // Each number already shown moves the next one up by 20: the first is at y + 20, the
        // second at y, the third at y - 20.
        const Ref<obj_dmgwriter> number = make<obj_dmgwriter>(x, y + 20 - 20 * global::enemy[enemy].numbers);
        // `hp` refers to the enemy's own value, so the loss must be taken before it is set to 1
        // below. An enemy at 120 shows 119; one already at 1 shows 0 and isn't hurt.
        number->damage = hp - 1;
        scr_dark_animation(x, y, spr_realisticexplosion)->depth = number->depth + 1;
        if (hp > 1) global::enemy[enemy].instance->be_hurt();
        hp = 1;
    }
}

void battle_keys() {
    constexpr int f1 = 112;
    // Turns the number of a function key into its key code: F3 is 112 - 1 + 3 = 114.
    const auto pressed = [](int f) { return tavik_kb_check_pressed(f1 - 1 + f); };
    if (tavik_kb_check_pressed('V')) scr_turn_skip();
    if (pressed(3)) scr_raise_party();
    if (pressed(5)) scr_wincombat();
    if (pressed(6)) scr_weaken_enemies();
    if (pressed(8)) scr_weaken_party(true);
    if (pressed(9)) global::tension = 0;
    if (pressed(10)) global::tension = global::maxtension;
    if (const Ref<obj_boardbattle> on_board = the<obj_boardbattle>(); on_board && pressed(11)) on_board->lose();
    pointer_recorder();
}

// Lists the partners' ACTs beside each enemy, in the partners' colours.
void draw_partners_acts() {
    const int page = global::bmenuno;
    if (!tavik_kb_check('A') || !scr_isphase(Phase::menu) || (page != page::magic && page != page::act_enemy && page != page::partner_act)) return;
    constexpr double left = -200, line = 18;
    const draw::Keep keep;
    scr_loc_set_draw_font("main");
    for (const int enemy : slots) {
        if (!in_fight(enemy)) continue;
        const double x = global::enemy[enemy].x + left, top = global::enemy[enemy].y;
        double y = top, widest = 45;
        for (const int partner : {who::daroz, who::duzazi, who::zideza}) {
            if (!scr_havechar(partner)) continue;
            draw::state().colour = merge_colour(member_colour(partner), colour::white, 0.5);
            for (const Act& act : acts[enemy][partner]) {
                if (!act.open) continue;
                // The table of names is indexed by distance from Daroz, so the partners' numbers
                // must follow one another in the table's order.
                const std::string kind = standard_names[partner - who::daroz](), name = act.name();
                draw::text(x, y, name != kind ? kind + " - " + name : partner == who::daroz ? kind : kind + " - Standard");
                widest = std::max(widest, draw::text_width(name));
                y += line;
            }
        }
        // If no line was written, y hasn't moved and no frame is drawn. The frame comes after the
        // texts because its size is known only then.
        if (same(y, top)) continue;
        draw::state().colour = rgb(255, 0, 255);
        draw::rectangle(x - 10, top, x + 75 + widest, y, true);
    }
}
