// The host's battle. He fights as he lived: with games. The less is left of him, the more honest he gets.
//
//   host.cpp       his turn, and how he stands there          choices.cpp   which attack or game comes next
//   storyline.cpp  what he says before it                     messages.cpp  ... and in the panel
//   acts.cpp       I love TV, bets, Popular Boy               rules.cpp     how he bends the battle's rules
//   stage.hpp      his stage, which counts the points         on_air.hpp    the games, played in his mouth
//   fighter.hpp    his figure                                 attacks/      what flies when nobody plays
#pragma once

#include "battle/enemy.hpp"
#include "enemies/darud/on_air.hpp"
#include "enemies/darud/stage.hpp"

struct obj_darud_fighter;

struct HostLine {
    Text first, again = {};  // for whoever has lost to him and knows what he says there
};

struct obj_darud_enemy : Object<obj_darud_enemy, obj_monsterparent> {
    // --- What he does in this turn (choices.cpp) ------------------------------------------------------------------------------------
    enum Choice { all_stars, smash_cut, rimshot, game_time };
    int myattackchoice = all_stars;
    int phaseturn = 0;                 // place in the round of his three attacks
    int season = 0;                    // how often that round has begun
    bool minigameactivated = false;    // this turn is for playing
    int minigamecount = 0;             // from 6 on he plays two games in a row
    bool minigameinsanity = false;     // the FINAL EPISODE has begun
    std::vector<const Game*> tonight;  // the games of this turn
    bool is_finale = false;            // his last stand: the party shoots at him (light_game.cpp)

    // --- The party's luck in this turn (acts.cpp) -------------------------------------------------------------------------------------
    bool gothit = false;
    int betamount = 0;        // on not being hit; 0: Daroz hasn't bet
    bool popularboy = false;  // whatever happens to Duzazi's hit points is worth points
    double extrapoints = 0;   // what the partners' "I love TV" adds to each of Rova's

    // --- Points for games (score.cpp) ----------------------------------------------------------------------------------------------------
    double pointsmultiplier = 1;          // grows with the turns
    double pointsmultiplierthisturn = 4;  // falls with each score

    // --- Games (on_air.hpp, leaps.cpp) -----------------------------------------------------------------------------------------------------
    struct Record {
        int times = 0, flawless = 0, surfed = 0;
    };
    std::map<const Game*, Record> played;  // in this battle: whoever plays well gets a harder one
    int minigamefailcount = 0;             // misses that haven't been paid for
    bool pays_at_once = false;
    enum Trip { at_home, leaves, is_away, comes_back };
    int minigametransition_con = at_home;

    bool knows_the_nights = false;  // Rova has played without him, to the end
    bool audience_goes_away = false;
    bool dodged_cut = false;  // his smash cut hurt nobody: the next one is harder
    Ref<obj_darud_fighter> darud_actor;
    FIELDS(myattackchoice, phaseturn, season, minigameactivated, minigamecount, minigameinsanity, is_finale, gothit, betamount, popularboy, extrapoints,
           pointsmultiplier, pointsmultiplierthisturn, minigamefailcount, minigametransition_con, dialogueorder, healthphase, talked, attacked, turns)

    obj_darud_enemy();
    void create() override;
    void set_up() override;
    void step() override;
    void draw_body() override {}  // that is his figure's part
    void end_step() override;
    void clean_up() override;
    void left() override;

    Attack attack() override;
    void attack_begins(Ref<obj_dbulletcontroller>) override;
    std::string message() override;
    void somebody_speaks() const override;
    bool agrees_to(int hero, int row) const override;

    // --- What his ACTs start (acts.cpp) -------------------------------------------------------------------------------------------------
    void get_ready_to_play();
    void rova_loves_tv();
    void partner_loves_tv();
    Sequence bet_on_luck();
    void become_popular();

    bool speaks() const { return !speech.over(); }
    void pay_for_misses();
    bool pays() const { return !bill.over(); }
    void come_back();
    void take_last_stand();
    bool has_fallen() const;
    static constexpr draw::Point home{526, 260};  // of the view
    static constexpr int plays_two = 6;           // from this minigamecount on

private:
    // choices.cpp
    bool attackchosen = false;
    GamePicker picker;
    void choose();
    void choose_games(int how_many);

    // storyline.cpp
    Sequence speech;
    int dialogueorder = 0;  // how far he has come in what he has to say
    bool announced_cut = false, announced_rimshot = false, announced_game = false, announced_two = false;
    Sequence speak(std::vector<HostLine>);
    std::vector<HostLine> words_before_attack();

    int healthphase = 1;  // the next remark about his hit points

    // acts.cpp
    bool rova_pays_out = false;
    double duzazi_had = 0;  // hit points, a frame ago
    Sequence reward_love();
    Sequence explain_popularity();
    Sequence all_counted() const;
    void watch_duzazi();

    // leaps.cpp
    Sequence trip, bill;
    int misses_before = 0;  // a frame ago
    int totalfails = 0;     // paid for in this turn
    void leap(int way);
    bool lands(double x, double y);
    Sequence go_on_air();
    Sequence go_home();
    Sequence pay();
    void pay_at_once();

    void settle_turn();
    void debug_keys();
    bool settled = false;
    double stage_score() const;
};

// For whatever is worth something: what it really brings depends on the turn.
void scr_darud_add_score(double points);
