/*
 * Runs the host's side of the battle from his entrance to the clean-up. When an attack begins, a
 * game starts the trip on air; step() then advances speech, trip and payment as sequences, and
 * turns new misses into payment at once in the final episode. Near the end of the bullets phase
 * the turn is settled a single time: bets are paid, then the turn's flags are cleared for the next
 * one. The visible host is a separate figure, which end_step() keeps in line with the enemy.
 */
#include "enemies/darud/host.hpp"

#include "battle/back.hpp"
#include "battle/bullets/box.hpp"
#include "battle/encounters.hpp"
#include "battle/heroes/heroes.hpp"
#include "battle/numbers.hpp"
#include "core/border.hpp"
#include "core/globals.hpp"
#include "core/keyboard.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "cutscene/host/darud.hpp"
#include "enemies/darud/fighter.hpp"
#include "enemies/darud/lights.hpp"
#include "enemies/darud/popular_boy.hpp"
#include "flags/overworld.hpp"
#include "flags/studio.hpp"
#include "overworld/scenery/movers.hpp"
#include "party/menu/field_menu.hpp"
#include "party/party.hpp"
#include "pictures/host.hpp"
#include "rooms/show.hpp"
#include "text/messages.hpp"
#include "text/portraits.hpp"
#include "text/styles.hpp"

struct obj_darud_rules;

namespace {

// The host points upwards while he moves into his place.
void comes_down(Ref<> figure, int /*slot*/) {
    // He starts 16 pixels left of his home and 28 below it, so the move leads up to the place
    // where create() puts the figure.
    const auto [x, y] = obj_darud_enemy::home;
    figure->sprite = spr_darud_point_up;
    figure->x = camerax() + x - 16;
    figure->y = cameray() + y + 28;
    scr_move_to_point_over_time(figure, camerax() + x, cameray() + y, 20);
}

const Encounters last_show{{{
    .number = 121,
    .foes = {{103, &type_of<obj_darud_enemy>(), {420, 0}, comes_down}},
    .words = Text{"* That's right folks! One last challenge!#1000 points or bust! Can you do it!?", "encounter_121"},
    .party = places::wide,
    .room = room_dw_snow_zone_battle,
    .song = {"darud_battle.ogg", "darud_battle_guitar.ogg"},
}}};

}  // namespace

obj_darud_enemy::obj_darud_enemy() {
    sprite = spr_darud_pose;
    hurtsprite = spr_darud_hurt;
    hurtspriteoffx = 105;
    hurtspriteoffy = 255;
    recruitable = tires = false;
}

void obj_darud_enemy::create() {
    Parent::create();
    darud_actor = make<obj_darud_fighter>(camerax() + home.x, cameray() + home.y);
    darud_actor->dance_again();
    if (!exists<obj_darud_enemy_bg>()) make<obj_darud_enemy_bg>(camerax(), cameray());
    make<obj_darud_minigame_ui>(x, y);
    // The type is only declared in this file, so the object is made from its type's description
    // and not with make<>.
    make(type_of<obj_darud_rules>(), x, y);
    destroy_all<obj_battleback>();
    if (const Ref<obj_darkcontroller> menu = the<obj_darkcontroller>()) menu->is_hidden = true;
    scr_enable_screen_border(true);  // regardless of the player's setting
    // Without this start value, the first comparison would take 0 for the hit points of the last
    // frame.
    duzazi_hp_before = global::hp[who::duzazi];
    night_boss_beaten = global::flag[flag_night_boss_beaten] == 1;
}
void obj_darud_enemy::set_up() {
    Parent::set_up();
    // Set after the parent's values, so that this point, a full sprite size right of and below the
    // enemy's position, is the one that stays.
    global::enemy[myself].x = x + draw::sprite_width(sprite);
    global::enemy[myself].y = y + draw::sprite_height(sprite);
}

void obj_darud_enemy::set_speaker() const {
    global::fc = face::host;
    global::typer = style_of::host;
}

// --- Each frame ---------------------------------------------------------------------------------------------------------------------------------

void obj_darud_enemy::step() {
    constexpr double out_of_sight = 480, share = 0.03, never_less = 4;
    // Covers 3 percent of the remaining way each frame: with 100 pixels to go it moves 3, then
    // 2.91, so the audience leaves quickly at first and then ever more slowly.
    if (const Ref<obj_darud_enemy_bg> stage = the<obj_darud_enemy_bg>(); stage && audience_goes_away)
        stage->audience_y_pos += (out_of_sight - stage->audience_y_pos) * share;
    debug_keys();
    speech.step();
    Parent::step();
    trip.step();
    minigamefailcount = std::min(minigamefailcount, 3);
    if (minigameinsanity && minigamefailcount > misses_before) pay_at_once();
    bill.step();
    // Noted after the bill has advanced, so that a count lowered by payment becomes the new base.
    // Otherwise the next miss wouldn't show as a rise.
    misses_before = minigamefailcount;
    watch_duzazi();
    if (!scr_isphase(Phase::bullets)) return void(settled = gothit = false);  // a last bullet may have hit after the turn was settled
    // Unpaid misses ask for a turn timer of 4, above the limit of 1 below, to leave time for
    // payment before the turn is settled.
    if (minigamefailcount > 0) scr_turntimer(never_less);
    // The exchange comes last in the condition, so `settled` is set only when the turn really is
    // settled, and the following frames of this phase skip it.
    if (global::turntimer <= 1 && attacked && !std::exchange(settled, true)) settle_turn();
}

void obj_darud_enemy::debug_keys() {
    constexpr int final_episode = '1', enough = 'V', lights_again = 'O';
    if (!scr_debug()) return;
    if (tavik_kb_check_pressed(final_episode)) {
        minigameinsanity = !minigameinsanity;
        note("minigame insanity {}", minigameinsanity ? "on" : "off");
    }
    const Ref<obj_darud_zoom> air = the<obj_darud_zoom>();
    if (air && tavik_kb_check_pressed(enough)) air->end_game(0);
    if (exists<obj_lightemup_controller>() && tavik_kb_check_pressed(lights_again)) {
        // Read before the running game is destroyed, because begin() needs the row to start the
        // same game again.
        const Game* const lights = air->game->row;
        air->game->destroy();
        air->begin(lights);
    }
}

void obj_darud_enemy::attack_begins(Ref<obj_dbulletcontroller> /*unused*/) {
    attackchosen = false;
    if (myattackchoice == game_time) trip = go_on_air();
}

void obj_darud_enemy::settle_turn() {
    // Misses that are still unpaid also lose the bet.
    if (minigamefailcount > 0) gothit = true;
    if (const Ref<obj_darud_enemy_bg> stage = the<obj_darud_enemy_bg>()) {
        // The total is compared before a won bet is added, so those points can't send the audience
        // away in this same call.
        if (stage->total() >= obj_darud_enemy_bg::maxscore) {
            audience_goes_away = true;
            global::battlemsg = message();
        }
        // A won bet pays double: 50 points bet add 100. Without a bet this adds 0.
        if (!gothit) stage->addscore += 2 * betamount;
    }
    if (myattackchoice == smash_cut && !gothit) dodged_cut = true;
    turn_duzazi_back();
    // These are cleared only now, because the bet and the smash cut above still read `gothit` and
    // `betamount`.
    gothit = popularboy = minigameactivated = false;
    betamount = totalfails = 0;
    pointsmultiplierthisturn = 5;
}

// --- The enemy and its figure -----------------------------------------------------------------------------------------------------------------

// Switches between the enemy's hurt sprite and the figure before either is drawn, so that exactly one of them is visible.
void obj_darud_enemy::end_step() {
    constexpr double out_of_sight = -1000;
    // During a trip or the finale the figure's position belongs to other code, so it isn't
    // touched.
    if (!darud_actor || minigametransition_con != at_home || is_finale) return;
    const bool reels = state == hurt && hurttimer >= 0;
    if (reels) darud_actor->x = out_of_sight;
    else if (same(darud_actor->x, out_of_sight)) darud_actor->x = darud_actor->xstart;
    darud_actor->is_chosen = flash;
}

bool obj_darud_enemy::has_fallen() const { return darud_actor && darud_actor->lightemupcon == light::ending; }

// The hurt sprite's offset becomes part of the position, so that he falls where he stood.
void obj_darud_enemy::left() {
    // Each offset is set to 0 as it is added. If it stayed, the hurt sprite would be shifted by it
    // twice.
    x += std::exchange(hurtspriteoffx, 0);
    y += std::exchange(hurtspriteoffy, 0);
}

// Takes back what create() changed outside this object, namely the hidden menu and the forced
// border, and removes whatever game is still running, so that the battle can also end in the
// middle of one.
void obj_darud_enemy::clean_up() {
    if (const Ref<obj_darkcontroller> menu = the<obj_darkcontroller>()) menu->is_hidden = false;
    destroy_all<obj_darud_zoom>();
    destroy_all<obj_darud_game>();
    destroy_all<obj_darud_minigame_ui>();
    destroy_all<obj_darkener>();
    if (darud_actor) darud_actor->destroy();
    scr_act_charsprite_end();
    choose_border(global::screen_border_id);
    global::flag[flag_menu_shut] = 0;  // the kitchen game leaves it set
}
