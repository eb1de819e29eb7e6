/*
 * Defines the enemy's data table and runs its side of the fight. On its turn, attack() picks an
 * attack and notes in censored whether a caption replaces the bullets; step() may still swap the
 * choice for one that suits a companion, and then clears the flag; attack_begins() acts on what is
 * left. The ACTs in the table call the enemy's methods. Its look goes through wear(), and bunny
 * records a lost hat, which keeps the saxophone pose away. A dance also creates a watcher that
 * returns the hero to normal when the enemies' turn begins.
 */
#include "enemies/vezuroror/vezuroror.hpp"

#include "battle/bullets/patterns.hpp"
#include "battle/heroes/heroes.hpp"
#include "battle/layers.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "party/party.hpp"
#include "pictures/effects.hpp"
#include "pictures/enemy_bullets.hpp"
#include "pictures/heroes.hpp"
#include "pictures/vezuroror.hpp"
#include "text/slots.hpp"

struct obj_darud_board4_enemy;
struct obj_vovazo_enemy;
struct obj_zavuvo_enemy;

namespace {

constexpr double dance_mercy = 30;

// The texts are paired with the keys of their translations. The marks \I0 and \I1 in the check
// text show the icons that set_value_icons() puts into writerimg, so that method has to run with
// this ACT.
const Monster vezuroror{{
    .type = 54,
    .name = {"Vezuroror", "monster_vezuroror"},
    .hp = 421,
    .at = 11,
    .gold = 75,
    .rova = {check_says({"* VEZUROROR - AT \\I0 DF \\I1&* Battling's just a side gig. Playing on stage is the dream!", "vezuroror_check"},
                        on_enemy<&obj_shadowman_enemy::set_value_icons>),
             {.name = {"Boogie", "vezuroror_boogie"},
              .about = {"Dance,#don't#get hit!", "vezuroror_boogie_about"},
              .starts = on_enemy<&obj_shadowman_enemy::boogie>,
              .answer = {"* Rova boogies past bullets!&* VEZUROROR gains mercy until you get hit!", "vezuroror_boogie_begins"}},
             {.name = {"Sharpshoot", "vezuroror_sharpshoot"},
              .about = {"Light#'em up", "vezuroror_sharpshoot_about"},
              .with = With::both,
              .starts = on_enemy<&obj_shadowman_enemy::sharpshoot>}},
    .daroz = {{.name = standard_names[0],
               .simultaneous = true,
               .mercy = dance_mercy,
               .tires = true,
               .starts = on_enemy<&obj_shadowman_enemy::daroz_dances>,
               .answer = {"* Daroz danced!", "vezuroror_daroz"}}},
    .duzazi = {{.name = standard_names[1],
                .simultaneous = true,
                .mercy = dance_mercy,
                .tires = true,
                .starts = on_enemy<&obj_shadowman_enemy::duzazi_dances>,
                .answer = {"* Duzazi danced!", "vezuroror_duzazi"}}},
    .remarks = {.usual = {{"* Vezuroror plays the blues, blues, blues.", "vezuroror_1"},
                          {"* Vezuroror snaps their fingers rhythmically.", "vezuroror_2"},
                          {"* Vezuroror rolls up their socks... secretly.", "vezuroror_3"},
                          {"* Vezuroror's got the moves and the groove", "vezuroror_4"}},
                .weak = {"* Vezuroror's blues look bluer and bluer.", "vezuroror_weak"},
                .tired = {"* Vezuroror is on the midnight train to Dreamsville.", "vezuroror_tired"},
                .happy = {"* Vezuroror look seriously jazzed.", "vezuroror_happy"},
                .rare = {"* Smells like old saxophone reeds.", "vezuroror_smell"}},
}};

constexpr double gun_bid = 50;
constexpr int first_censored_talk = 5;
constexpr double censored_for = 70, plays_for = 200;  // frames

// The second value is the number under which the bullet pattern is registered, as 62 is in
// tommy_gun.cpp. several_saxophones() recognises the saxophone by its name.
const Attack saxophone{"saxophone", 61, 1, plays_for}, tommy_gun{"tommy gun", 62, gun_bid, plays_for},
    not_for_television{"censored bullet pattern", 999, 1, censored_for};

constexpr BoxWish narrow{.x = 340, .xscale = 1};

}  // namespace

obj_shadowman_enemy::obj_shadowman_enemy() {
    frame_speed = 1.0 / 6;
    hurtsprite = spr_shadowman_hurt;
    wear_as_always();
}
// Sets sprite as well as idlesprite, so that the new look shows at once and not just when the
// enemy next returns to idling.
void obj_shadowman_enemy::wear(Sprite idle, Sprite spared) {
    sprite = idlesprite = idle;
    sparedsprite = spared;
}
void obj_shadowman_enemy::wear_as_always() {
    bunny = false;
    wear(spr_shadowman_idle_a, spr_shadowman_spare);
}
// Both looks are the same here, because the usual spared sprite would show the hat again.
void obj_shadowman_enemy::lose_hat() {
    bunny = true;
    wear(spr_shadowman_idle_bunny, spr_shadowman_idle_bunny);
}
// A bunny keeps its look, as the saxophone sprite would hide that the hat is gone. step() later
// recognises the pose by idlesprite and ends it.
void obj_shadowman_enemy::play_along() {
    if (!bunny) idlesprite = spr_shadowman_sax_a;
}

// --- Its turn ---------------------------------------------------------------------------------------------------------------------------

// Beside a camera it always uses the gun, and beside a remote control the saxophone.
static bool choose_for_companion(Attack& chosen) {
    if (!exists<obj_vovazo_enemy>() && !exists<obj_zavuvo_enemy>()) return false;
    // If both companions are there, the gun wins.
    chosen = exists<obj_zavuvo_enemy>() ? tommy_gun : saxophone;
    return true;
}

bool obj_shadowman_enemy::several_saxophones() {
    int players = 0;
    for (const obj_shadowman_enemy& it : each<obj_shadowman_enemy>()) players += it.chosen.name == saxophone.name;
    return players > 1;
}

// The adjustments come before Parent::step(), so that it works with the final choice. The swap for
// a companion is possible just until the attack has begun, and it must clear censored, or
// attack_begins() would still show the caption in place of the bullets.
void obj_shadowman_enemy::step() {
    if (global::mnfight != side::idle && idlesprite == spr_shadowman_sax_a) wear_as_always();
    if (global::mnfight == side::claim) chosen.box = several_saxophones() ? narrow : BoxWish{};
    if (scr_isphase(Phase::bullets) && !attacked && choose_for_companion(chosen)) censored = false;
    Parent::step();
}

Attack obj_shadowman_enemy::attack() {
    constexpr int rarely = 2;  // of 201 attacks
    talks++;
    const bool alone = count<obj_monsterparent>() == 1;
    // The first four calls can't be censored. From the fifth on, 0 and 1 out of the 201 values 0
    // to 200 count, a chance just below 1%.
    censored = talks >= first_censored_talk && chance::whole(0, 200) < rarely;
    if (censored) return not_for_television;
    if (exists<obj_darud_board4_enemy>()) return tommy_gun;  // always the gun beside the host
    return alone || chance::whole(0, 1) == 0 ? tommy_gun : saxophone;
}

// A caption instead of bullets, as if the attack had been censored.
struct obj_shadowman_caption : Object<obj_shadowman_caption, obj_bulletparent> {
    obj_shadowman_caption() { depth = layer::balloons; }  // in front of the soul, so that it can be read
    void create() override { end_step(); }                // an attack that began in the frame before has not shot yet
    void end_step() override { destroy_all<obj_dbulletcontroller>(); }
    void draw() override { draw::sprite(scr_loc_get_sprite("spr_shadowman_caption2"), 0, camerax() + 320, cameray() + 170); }
};
// Works on the flag, not on the name of the attack. The caption removes the bullet controllers,
// and the turn is cut to 70 frames, as nothing is left to dodge.
void obj_shadowman_enemy::attack_begins(Ref<obj_dbulletcontroller> /*unused*/) {
    if (!censored) return;
    make<obj_shadowman_caption>(x, y);
    end_turn(censored_for);
}

// Only the host has remarks in his encore.
std::string obj_shadowman_enemy::message() { return exists<obj_darud_board4_enemy>() ? "" : Parent::message(); }

// --- ACTs -------------------------------------------------------------------------------------------------------------------------------

// Ends a hero's dance when the enemies' turn begins, or when the enemy has left.
struct obj_dance : Object<obj_dance> {
    std::string hero;
    Sprite wears;
    Ref<obj_shadowman_enemy> for_whom;
    void step() override {
        if (for_whom && in_fight(for_whom->myself) && global::mnfight == side::idle) return;
        // Resets the hero just if he still wears the dance sprite that dance() gave him. If
        // something else has changed his sprite or state since, a reset would break that off.
        if (const Ref<obj_heroparent> it = battle_hero(hero); it && it->sprite == wears && it->state == obj_heroparent::given_sprite)
            scr_battle_sprite_reset(hero);
        destroy();
    }
};

void obj_shadowman_enemy::dance(std::string_view who, Sprite moves) {
    scr_battle_sprite_set(who, moves, 0.25, true);
    scr_battle_sprite_actflash(who);
    play_along();
    const Ref<obj_dance> dancer = make<obj_dance>();
    dancer->hero = who;
    dancer->wears = moves;
    dancer->for_whom = this;
}

void obj_shadowman_enemy::daroz_dances() { dance("daroz", spr_daroz_dance); }
void obj_shadowman_enemy::duzazi_dances() { dance("duzazi", spr_duzazi_dance); }
void obj_shadowman_enemy::set_value_icons() {
    global::writerimg[0] = spr_shadowman_note;  // the icons for its attack and its defence
    global::writerimg[1] = spr_heart;
}

// Poses with its gun for a photo. The gun has a sprite of its own.
void obj_shadowman_enemy::draw_body() {
    constexpr double gun_x = 10, gun_y = 70;
    // Drawn before the body, so that the body covers the gun where they overlap.
    if (idlesprite == spr_shadowman_firing) draw::sprite(spr_shadowman_gun, 0, x + gun_x, y + gun_y, {2, 2});
    Parent::draw_body();
}

// This clears bunny, too, so drop_hats() passes over an enemy that has left without its hat.
void obj_shadowman_enemy::left() { wear_as_always(); }
Sprite obj_shadowman_enemy::held_thing() const { return spr_vezuroror_saxophone; }
