#include "enemies/vezuroror/vezuroror.hpp"

#include "battle/bullets/patterns.hpp"
#include "battle/heroes/heroes.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "party/party.hpp"
#include "pictures/enemy_bullets.hpp"
#include "pictures/heroes.hpp"
#include "pictures/vezuroror.hpp"
#include "text/slots.hpp"

struct obj_vovazo_enemy;
struct obj_zavuvo_enemy;

namespace {

enum { check, boogie, sharpshoot };  // Rova's ACTs

const Monster vezuroror{{
    .type = 54,
    .name = {"Vezuroror", "monster_vezuroror"},
    .hp = 421,
    .at = 11,
    .gold = 75,
    .rova = {check_act,
             {.name = {"Boogie", "vezuroror_boogie"}, .about = {"Dance,#don't#get hit!", "vezuroror_boogie_about"}},
             {.name = {"Sharpshoot", "vezuroror_sharpshoot"}, .about = {"Light#'em up", "vezuroror_sharpshoot_about"}, .with = With::both}},
    .daroz = {{.name = standard_names[0], .simultaneous = true}},
    .duzazi = {{.name = standard_names[1], .simultaneous = true}},
}};

constexpr double dance_pleases = 30;
constexpr double gun_comes_first = 50;  // a bid
constexpr int first_censored_talk = 5;
constexpr double censored_for = 70, plays_for = 200;  // frames

const Attack saxophone{"saxophone", 61, 1, plays_for}, tommy_gun{"tommy gun", 62, gun_comes_first, plays_for},
    not_for_television{"censored bullet pattern", 999, 1, censored_for};

constexpr BoxWish narrow{.x = 340, .xscale = 1};

constexpr Text remarks[] = {{"* Vezuroror plays the blues, blues, blues.", "vezuroror_1"},
                            {"* Vezuroror snaps their fingers rhythmically.", "vezuroror_2"},
                            {"* Vezuroror rolls up their socks... secretly.", "vezuroror_3"},
                            {"* Vezuroror's got the moves and the groove", "vezuroror_4"}};
constexpr Text weak{"* Vezuroror's blues look bluer and bluer.", "vezuroror_weak"},
    sleepy{"* Vezuroror is on the midnight train to Dreamsville.", "vezuroror_tired"}, happy{"* Vezuroror look seriously jazzed.", "vezuroror_happy"},
    smell{"* Smells like old saxophone reeds.", "vezuroror_smell"};

}  // namespace

obj_shadowman_enemy::obj_shadowman_enemy() {
    frame_speed = 1.0 / 6;
    hurtsprite = spr_shadowman_hurt;
    wear_as_always();
}
void obj_shadowman_enemy::wear(Sprite idle, Sprite spared) {
    sprite = idlesprite = idle;
    sparedsprite = spared;
}
void obj_shadowman_enemy::wear_as_always() {
    bunny = false;
    wear(spr_shadowman_idle_a, spr_shadowman_spare);
}
void obj_shadowman_enemy::lose_hat() {
    bunny = true;
    wear(spr_shadowman_idle_bunny, spr_shadowman_idle_bunny);
}
void obj_shadowman_enemy::play_along() {
    if (!bunny) idlesprite = spr_shadowman_sax_a;
}

// --- Its turn ---------------------------------------------------------------------------------------------------------------------------

// Nobody hears the last note of a saxophone beside a camera, or of a gun beside a remote control.
static bool companions_object(Attack& chosen) {
    if (!exists<obj_vovazo_enemy>() && !exists<obj_zavuvo_enemy>()) return false;
    chosen = exists<obj_zavuvo_enemy>() ? tommy_gun : saxophone;
    return true;
}

bool obj_shadowman_enemy::several_saxophones() {
    int players = 0;
    for (const obj_shadowman_enemy& it : each<obj_shadowman_enemy>()) players += it.chosen.name == saxophone.name;
    return players > 1;
}

void obj_shadowman_enemy::step() {
    if (global::mnfight != side::idle && idlesprite == spr_shadowman_sax_a) wear_as_always();
    if (global::mnfight == side::claim) chosen.box = several_saxophones() ? narrow : BoxWish{};
    if (scr_isphase(Phase::bullets) && !attacked && companions_object(chosen)) censored = false;
    Parent::step();
}

Attack obj_shadowman_enemy::attack() {
    constexpr int rarely = 2;  // of 201
    talks++;
    const bool alone = count<obj_monsterparent>() == 1;
    censored = talks >= first_censored_talk && chance::whole(0, 200) < rarely;
    if (censored) return not_for_television;
    return alone || chance::whole(0, 1) == 0 ? tommy_gun : saxophone;
}

std::string obj_shadowman_enemy::message() {
    std::string words;
    if (first_to_say(0)) words = remarks[chance::whole(0, 3)]();
    if (hp_share() <= 1 / 3.0 && first_to_say(100)) words = weak();
    if (tired() && first_to_say(100)) words = sleepy();
    if (spareable() && first_to_say(100)) words = happy();
    if (chance::whole(0, 100) < 4) words = smell();
    return words;
}

// What it plays now would not be allowed on television: the whole turn is cut.
struct obj_shadowman_caption : Object<obj_shadowman_caption, obj_bulletparent> {
    void end_step() override { destroy_all<obj_dbulletcontroller>(); }
    void draw() override { draw::sprite(scr_loc_get_sprite("spr_shadowman_caption2"), 0, camerax() + 320, cameray() + 170); }
};
void obj_shadowman_enemy::attack_begins(Ref<obj_dbulletcontroller> /*unused*/) {
    if (!censored) return;
    make<obj_shadowman_caption>(x, y);
    global::turntimer = censored_for;
}

// --- ACTs -------------------------------------------------------------------------------------------------------------------------------

// Whoever danced for one that has left, or for as long as the turn took, stands still again.
struct obj_dance : Object<obj_dance> {
    std::string hero;
    Sprite wears;
    Ref<obj_shadowman_enemy> for_whom;
    void step() override {
        if (for_whom && in_fight(for_whom->myself) && global::mnfight == side::idle) return;
        if (const Ref<obj_heroparent> it = battle_hero(hero); it && it->sprite == wears && it->state == obj_heroparent::given_sprite)
            scr_battle_sprite_reset(hero);
        destroy();
    }
};

void obj_shadowman_enemy::dance(std::string_view who, Sprite moves) {
    add_mercy(dance_pleases);
    scr_monster_make_tired(myself);
    scr_battle_sprite_set(who, moves, 0.25, true);
    scr_battle_sprite_actflash(who);
    play_along();
    const Ref<obj_dance> dancer = make<obj_dance>();
    dancer->hero = who;
    dancer->wears = moves;
    dancer->for_whom = this;
}

void obj_shadowman_enemy::act(int hero, int row) {
    constexpr Text daroz{"* Daroz danced!", "vezuroror_daroz"}, duzazi{"* Duzazi danced!", "vezuroror_duzazi"};
    if (hero == who::daroz) {
        dance("daroz", spr_daroz_dance);
        return reply(daroz, {daroz});
    }
    if (hero == who::duzazi) {
        dance("duzazi", spr_duzazi_dance);
        return reply(duzazi, {duzazi});
    }
    if (row == boogie) return start_boogie(*this);
    if (row == sharpshoot) {
        plays_act();
        return start_sharpshoot(*this);
    }
    global::writerimg[0] = spr_shadowman_note;  // its strength, and its defence
    global::writerimg[1] = spr_shadowman_sharpshoot_heart;
    reply(stringsetloc("* VEZUROROR - AT \\I0 DF \\I1&* Battling's just a side gig. Playing on stage is the dream!", "vezuroror_check"));
}

void obj_shadowman_enemy::left() { wear_as_always(); }
