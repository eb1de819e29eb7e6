// Runs a battle from the party's side: menus, turn order, victory. It exists as long as the battle.
//
//   controller.cpp  what a battle begins with, and its frame      menus/menus.cpp     what the player chooses
//   turns.cpp       the turn order                                menus/panel.cpp     how the menus look
//   acts.cpp        ACTs, one after the other or together         heroes/casting.cpp  spells, items and SPARE
//   start.cpp, end.cpp  from the room into the battle, and back
#pragma once

#include "battle/state.hpp"
#include "text/battle_texts.hpp"

struct obj_battlecontroller : Object<obj_battlecontroller>, Speaks {
    // --- State ---------------------------------------------------------------------------------------------------------------------
    enum { in_place = 0, coming = 1, leaving = 2 };
    int intro = coming;                         // state of the panel; scenes that began the battle wait for `leaving`
    double bp = 0;                              // height of the panel's visible part, in pixels
    bool victory = false, skipvictory = false;  // skipvictory: no reward and no message
    int silence = 20;                           // additional frames of a skipped victory
    bool noreturn = false;                      // true: after the bullets, the object that set it begins the party's turn
    bool turn_over = false;                     // true: the time for bullets is over
    FIELDS(intro, bp, victory, skipvictory, noreturn, menuc)

    // --- Sounds for its next step, each played at most once -----------------------------------------------------------------------------
    bool movenoise = false, selnoise = false, grazenoise = false, damagenoise = false;

    // --- Claims of the enemies: the highest wins -------------------------------------------------------------------------------------------
    double messagepriority = -1, attackpriority = -1;

    PerSlot<std::array<int, 13>> tempitem{};               // the items that are left for each member to choose from
    std::array<std::array<int, party_slots>, 20> menuc{};  // the selected row, by menu page and party slot
    std::array<bool, enemy_slots> cantspare{};

    obj_battlecontroller();
    void create() override;
    void step() override;
    void draw() override;
    void alarm2() override;  // the enemies' turn is over
    void clean_up() override;

private:
    void celebrate();
    void meet_next_enemies();
    void leave_when_read();
    void open_unclaimed_box();
    void count_turn_down();
    void reward();

    // menus.cpp
    void choose();
    void command_row();
    void press(int button);
    void magic_list();
    void item_list();
    void use_up(int item);
    void act_list();
    void pick_target();
    void aim_at(int target);
    void say_message();
    void put_words_behind(bool hidden) const;
    void move_in_list(int last, const std::function<bool(int)>& filled);
    int& mark() { return menuc[global::bmenuno][global::charturn]; }
    int mark_on(int page) const { return menuc[page][global::charturn]; }
    void open(int page) { global::bmenuno = page; }
    bool confirms(int lock = 1);  // `lock`: frames in which confirm and cancel are ignored
    bool cancels(int back_to);
    int lbuffer = 0, rbuffer = 0, onebuffer = 0, twobuffer = 0;  // input locks for left and right, after confirm, after cancel; they count down, open below 0

    // panel.cpp
    void slide();
    void lower_panel();
    void draw_boxes();
    void draw_buttons(int slot, double x, double top) const;
    void draw_enemies() const;
    void draw_party() const;
    void draw_powers() const;
    void draw_items() const;
    void draw_acts() const;
    PerSlot<double> mmy{};  // how far each box is raised, in pixels
    int s_siner = 0, t_siner = 0;
    double lowered = 0;  // pixels, as obj_battlerules::panel_lowered() asks
    double panel_top() const { return 480 - bp + lowered; }

    bool victoried = false;
    int victortimer = 0;
    int chain_pause = 0;
    int unclaimed = 0;  // frames in which no enemy has opened the box
    int siner = 0;
    friend void scr_wincombat();
};

namespace page {  // global::bmenuno
enum { commands, fight, magic, spell_enemy, items, item_ally = 7, spell_ally, acts, act_enemy = 11, spare, partner_act };
}
namespace button_of {
enum { fight, act, item, spare, defend, count };
}

// --- turns.cpp -------------------------------------------------------------------------------------------------------------------------------

void scr_mnendturn();  // begins the party's turn, or ends a won battle
void scr_nexthero();   // opens the next member's menu, or starts the chosen actions
void scr_prevhero();
void scr_endturn();  // starts the chosen actions
bool scr_charcan(int slot);
void scr_ambush();  // lets the enemies begin
bool scr_attackpriority(double claim);
bool scr_messagepriority(double claim);
void scr_attackphase();
int scr_monsterattacknamecount(std::string_view name);
void end_enemy_turn();  // removes the bullets at once and sends the soul back

// --- menus.cpp -------------------------------------------------------------------------------------------------------------------------------

bool may_act(int enemy, int hero, int row);  // true if TP, partners and the enemy allow this ACT
bool can_use(int slot, int row);             // `row`: of the MAGIC list

// --- end.cpp ----------------------------------------------------------------------------------------------------------------------------------

void scr_wincombat();
void scr_endcombat();
void hero_runs_back(int slot, Ref<> home);  // home: the figure in the room, which is hidden until the hero has arrived
void remove_battle();                       // for scenes that end a battle themselves: removes enemies, bullets, heroes, rules and the panel at once

// --- start.cpp ---------------------------------------------------------------------------------------------------------------------------------

// Begins a battle in this room. `markers`: figures in the room that fly to the enemies' places, instead of new ones.
void scr_battle(int encounter, int specialbattle = battle_end::runs_back, std::array<Ref<>, 3> markers = {});
bool battle_lasts();  // true from the party's run into the battle until remove_battle()
