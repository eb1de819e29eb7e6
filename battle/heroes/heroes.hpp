// The heroes in battle: each shows the pose of its chosen action, strikes, casts, reels, falls and wins.
#pragma once

#include "engine/engine.hpp"

struct HeroLook {  // heroes.cpp has one for each character
    Sprite normal, idle, attackready, attack, itemready, item, spellready, spell, actready, act, defend, hurt, defeat, victory;
    int attackframes, itemframes, defendframes, spellframes;
    double width, height;
    double pitch;  // of a swing's sound
};

struct obj_heroparent : Object<obj_heroparent> {
    enum State { standing, attacking, casting, using_item = 4, acting = 6, winning, given_sprite };
    int myself = 0;     // its party slot
    int character = 0;  // its id
    int state = standing;
    static constexpr double perfect = 150;
    double points = 0;  // the score of its blow on the attack bars
    double attacktimer = 0, acttimer = 0;
    bool attacked = false, itemed = false;
    bool hurt = false;
    int hurttimer = 0;
    bool force = false;  // true: a scene has started the action, which ends by itself
    int maxframes = 0;   // frames of a given sprite; 0: shown until it is reset
    bool flash = false, becomeflash = false;
    bool darkify = false;
    int poisonamount = 0;
    int tu = 0;  // numbers over it in this turn
    bool spell_has_no_pose = false;
    Ref<> stand_in;  // the figure that is visible instead while its alpha is 0
    HeroLook hero_look{};
    double myheight = 0;
    FIELDS(myself, character, state, points, attacktimer, attacked, itemed, hurt, hurttimer, poisonamount, tu)

    obj_heroparent();
    void step() override;
    void draw() override;
    void become(int character, int slot);
    void strike(double points);  // `points`: the score on the attack bars
    void rest();                 // ends every action

private:
    void stand();
    void swing();
    void cast(Sprite pose, int frames);
    void act();
    void win();
    void reel();
    void lie();
    void show(Sprite pose, double frame);
    void darken();
    void poison();
    void land_blow();
    bool daroz_unarmed() const;

    Sprite pose;
    double pose_frame = 0;
    int siner = 0, fsiner = 0;
    int finishattacktimer = 0, spelltimer = 0;
    double defendtimer = 0, victoryanim = 0;
    int darkentimer = 0, poisontimer = 0;
};

struct obj_herorova;
struct obj_herodaroz;
struct obj_heroduzazi;
struct obj_herozideza;

Ref<obj_heroparent> make_hero(int character, int slot, double x, double y);
Ref<obj_heroparent> battle_hero(std::string_view name);  // "rova", "daroz", "duzazi", "zideza"; null: not in this battle
const HeroLook& look_of_hero(int character);

struct obj_basicattack;
Ref<obj_basicattack> make_slash(int enemy, Sprite);  // the mark of a blow on an enemy

// --- For scenes within battles: posed.cpp ------------------------------------------------------------------------------------------------------------

void scr_battle_sprite_set(std::string_view name, Sprite, double speed, bool loops = false);
void scr_battle_sprite_reset(std::string_view name);
void force_attack(std::string_view name, int enemy);
void force_spell(std::string_view name, int target, int spell);  // `spell` may be action::spare

// Replaces a hero by a figure during an ACT, with a flash. scr_act_charsprite_end() brings all heroes back.
struct obj_marker;
Ref<obj_marker> scr_act_charsprite(std::string_view name, Sprite, double speed = 0);
void scr_act_charsprite_end();
void scr_battle_sprite_actflash(std::string_view name);
