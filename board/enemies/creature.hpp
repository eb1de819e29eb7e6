// Base class of the enemies on a night's board. They come out of spawners, wander from cell to cell, hurt on touch, and fall to Rova's sword.
//
//     struct obj_board_enemy_crab : Object<obj_board_enemy_crab, obj_board_enemy_parent> {
//         obj_board_enemy_crab() { sprite = spr_board_crab, hp = maxhp = 2, spd = 4; }
//         void act() override {                   // in every frame, also while it is hurt
//             if (movecon == chooses) choose_way(), movecon = walks;
//             if (walk_on()) movecon = chooses;    // it stands on the next cell
//         }
//     };
//     const Spawns crab{22, [](obj_board_enemy_spawner& from) { return make<obj_board_enemy_crab>(from.x, from.y).handle(); }};
//
// On the map it is `c sand obj_board_enemy_spawner frame=22`. Each kind has a number of its own (board/enemies/spawner.hpp).
#pragma once

#include "board/hazard.hpp"
#include "board/piece.hpp"

struct obj_board_enemy_contact_hitbox;
struct obj_board_enemy_spawner;

struct obj_board_enemy_parent : Object<obj_board_enemy_parent, obj_board_parent> {
    static constexpr int invincible = 999;  // as `hp`: it can be struck, but never falls
    static constexpr int frames_hurt = 10;

    // --- What a kind sets --------------------------------------------------------------------------------------------------
    int variant = 0;  // tells enemies of one kind apart
    int hp = 1, maxhp = 1;
    int damage = 1;              // to a piece that touches it
    double hitbox_scale = 0.75;  // the part of its cell that hurts, 0 to 1
    int xp_given = 1;            // for Rova's sword
    int sword_immunity_lv = 1;   // a weaker sword clinks off
    bool drop_candy = true;
    bool shatters = false;  // true: ice destroys it; false: ice turns it into a block
    double spd = 3;         // pixels per step

    // --- State ---------------------------------------------------------------------------------------------------------------
    enum State { appears, moves, stands, dies };
    int state = appears;
    bool aggressive = true;  // false: it only walks about
    bool active_hitbox = true;
    int hurttimer = 0, hitdir = -1;  // steps that are left, and direction of the knockback (facing::), -1: none
    Ref<obj_board_enemy_spawner> spawnerid;

    // --- How it walks ----------------------------------------------------------------------------------------------------------
    enum Way { right, up, left, down };
    static constexpr draw::Point steps[] = {{1, 0}, {0, -1}, {-1, 0}, {0, 1}};  // by Way
    enum { chooses, walks };                                                    // values of movecon; some kinds have moves of their own
    int movecon = chooses, movetimer = 0, movedir = up;
    FIELDS(variant, hp, maxhp, damage, hitbox_scale, xp_given, sword_immunity_lv, drop_candy, spd, state, aggressive, active_hitbox, hurttimer, hitdir, movecon,
           movetimer, movedir)

    obj_board_enemy_parent();
    void create() override;
    void step() override;
    void draw() override;
    void screen_shown() override { active = true; }
    void screen_left() override { destroy(); }
    void party_stands_up() override { destroy(); }
    void iced() override;
    bool can_fall() const { return hp != invincible && !is_immune_to_sword(); }  // by the sword that Rova has now

    virtual void has_hurt(obj_mainchara_board&) {}

protected:
    // --- Called in each frame, in this order -------------------------------------------------------------------------------------
    virtual bool skips_frame() { return false; }  // true: skips this frame; many kinds take a step only in every second one
    virtual void act() {}                         // movement and decisions
    virtual void attack() {}                      // attacks, after the sword's hits have been handled

    // --- Helpers for kinds ---------------------------------------------------------------------------------------------------------
    static obj_mainchara_board& rova();
    bool toggle_odd_frame() { return odd_frame = !odd_frame; }  // for kinds that move in every second frame: call it once per frame
    bool is_hurt() const { return hurttimer > 0; }
    virtual void choose_way();  // a random direction, if possible without a wall ahead
    bool walk_on();             // moves by a step and turns round at walls; true once it stands on the next cell

    // --- Overridden by some kinds ------------------------------------------------------------------------------------------------------
    virtual bool is_immune_to_sword() const { return rova().swordlv < sword_immunity_lv; }  // the sword clinks off
    virtual bool pauses_at_clink() const { return false; }
    virtual bool can_be_struck() const { return true; }   // false: the sword passes through it
    virtual bool is_in_the_air() const { return false; }  // drawn in front of all figures, and never knocked back
    virtual bool is_wall(double at_x, double at_y) const;
    virtual Box field() const;  // the area that it never leaves

    void fall();  // destroys it and gives its rewards

private:
    void take_sword_hit();
    void be_hurt();
    void be_knocked();
    bool wins_candy() const;
    bool odd_frame = false;
    Ref<obj_board_enemy_contact_hitbox> damage_hitbox;
};

// The part of an enemy that hurts on touch. It moves with the enemy.
struct obj_board_enemy_contact_hitbox : Object<obj_board_enemy_contact_hitbox, obj_board_hazard> {
    Ref<obj_board_enemy_parent> parentid;

    obj_board_enemy_contact_hitbox();
    void end_step() override;
    void screen_shown() override { active = true; }
    void has_hurt(obj_mainchara_board& piece) override;
};

// The splash of a defeated enemy. It may leave a candy.
struct obj_board_enemydefeatsplash : Object<obj_board_enemydefeatsplash, obj_board_parent> {
    bool drop_candy = false;
    FIELDS(drop_candy)

    obj_board_enemydefeatsplash();
    void create() override;
    void animation_end() override;
};
Ref<obj_board_enemydefeatsplash> board_splash(const Instance&);  // at the instance's centre
