// The host's battle. He attacks with tricks of television and with games. The longer the battle lasts, the more honest his words get.
//
//   host.cpp       his turn and his look                      choices.cpp   the next attack or game
//   storyline.cpp  what he says before an attack              messages.cpp  what he says in the panel
//   acts.cpp       I love TV, bets, Popular Boy               rules.cpp     changes to the battle's rules
//   stage.hpp      his stage, which counts the points         on_air.hpp    the games, played in his mouth
//   fighter.hpp    his figure                                 attacks/      his attacks without a game
#pragma once

#include "battle/enemy.hpp"
#include "enemies/darud/on_air.hpp"
#include "enemies/darud/stage.hpp"

struct obj_darud_fighter;

struct HostLine {
    Text first, again = {};  // `again`: for a player who has read `first` in an earlier try; empty: the same words
};

struct obj_darud_enemy : Object<obj_darud_enemy, obj_monsterparent> {
    // --- The choice for this turn (choices.cpp) -------------------------------------------------------------------------------------
    enum Choice { all_stars, smash_cut, rimshot, game_time };
    int myattackchoice = all_stars;
    int phaseturn = 0;                         // index of the next attack in the cycle of three
    int season = 0;                            // number of cycles begun
    bool minigameactivated = false;            // true: games instead of an attack in this turn
    int minigamecount = 0;                     // from 6 on, two games per turn
    bool minigameinsanity = false;             // the FINAL EPISODE has begun
    std::vector<const Game*> games_this_turn;  // the games of this turn
    bool is_finale = false;                    // the last stand, in which the party shoots at the host (light_game.cpp)

    // --- The party's bets in this turn (acts.cpp) -------------------------------------------------------------------------------------
    bool gothit = false;
    int betamount = 0;        // points bet on not being hit; 0: no bet
    bool popularboy = false;  // changes of Duzazi's hit points are worth points
    double extrapoints = 0;   // points that the partners' "I love TV" adds to Rova's; never reset, so each of Rova's pays them again

    // --- Points for games (score.cpp) ----------------------------------------------------------------------------------------------------
    double pointsmultiplier = 1;          // grows with the turns
    double pointsmultiplierthisturn = 4;  // falls with each score in the same turn

    // --- Games (on_air.hpp, leaps.cpp) -----------------------------------------------------------------------------------------------------
    struct Record {
        int times = 0, flawless = 0, surfed = 0;
    };
    std::map<const Game*, Record> played;  // in this battle; games get harder for players who play them well
    int minigamefailcount = 0;             // misses that haven't cost hit points yet
    bool pays_at_once = false;
    enum Trip { at_home, leaves, is_away, comes_back };
    int minigametransition_con = at_home;

    bool night_boss_beaten = false;  // Rova has beaten the night's last boss
    bool audience_goes_away = false;
    bool dodged_cut = false;  // a smash cut has hurt no hero: all later ones are harder
    Ref<obj_darud_fighter> darud_actor;
    FIELDS(myattackchoice, phaseturn, season, minigameactivated, minigamecount, minigameinsanity, is_finale, gothit, betamount, popularboy, extrapoints,
           pointsmultiplier, pointsmultiplierthisturn, minigamefailcount, minigametransition_con, dialogueorder, healthphase, talked, attacked, turns)

    obj_darud_enemy();
    void create() override;
    void set_up() override;
    void step() override;
    void draw_body() override {}  // obj_darud_fighter draws the host
    void end_step() override;
    void clean_up() override;
    void left() override;

    Attack attack() override;
    void attack_begins(Ref<obj_dbulletcontroller>) override;
    std::string message() override;
    void set_speaker() const override;
    bool agrees_to(int hero, int row) const override;

    // --- Functions that ACTs start (acts.cpp) -------------------------------------------------------------------------------------------
    void get_ready_to_play();
    void rova_loves_tv();
    void partner_loves_tv();
    Sequence bet_on_luck();
    void become_popular();

    bool speaks() const { return !speech.over(); }
    void pay_for_misses();
    bool is_paying() const { return !bill.over(); }
    void come_back();
    void take_last_stand();
    bool has_fallen() const;
    static constexpr draw::Point home{526, 260};  // relative to the view
    static constexpr int two_games_from = 6;      // from this minigamecount on

private:
    // choices.cpp
    bool attackchosen = false;
    GamePicker picker;
    void choose();
    void choose_games(int how_many);

    // storyline.cpp
    Sequence speech;
    int dialogueorder = 0;  // index of the next part of his story
    bool announced_cut = false, announced_rimshot = false, announced_game = false, announced_two = false;
    Sequence speak(std::vector<HostLine>);
    std::vector<HostLine> words_before_attack();

    int healthphase = 1;  // index of the next remark about his hit points, from 1

    // acts.cpp
    bool rova_reward_due = false;
    double duzazi_hp_before = 0;  // Duzazi's hit points in the last frame
    Sequence reward_love();
    Sequence explain_popularity();
    Sequence all_counted() const;
    void watch_duzazi();

    // leaps.cpp
    Sequence trip, bill;
    int misses_before = 0;  // in the last frame
    int totalfails = 0;     // misses paid for in this turn
    void leap(int way);
    bool try_to_land(double x, double y);
    Sequence go_on_air();
    Sequence go_home();
    Sequence pay();
    void pay_at_once();

    void settle_turn();
    void debug_keys();
    bool settled = false;
    double stage_score() const;
};

// Adds points to the score, multiplied by the turn's factors.
void scr_darud_add_score(double points);
