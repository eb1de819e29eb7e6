// Runs a battle that begins on a board: the studio's furniture makes room, the board's picture zooms in and fades, and the party is graded afterwards.
//
//     const Ref<obj_gameshow_battlemanager> battle = make<obj_gameshow_battlemanager>();
//     battle->encounterno = 110;
//     while (battle) co_await frames(1);      until the results are read; global::boardbattleresult says "won" or "lost"
//
//   manager.cpp    before and after     results.cpp     the card with the results     fight.hpp  the battle's rules
//   grade.hpp      the grades           commentary.cpp  the host's comments during the battle
#pragma once

#include "board/battles/grade.hpp"
#include "core/autoplay.hpp"
#include "core/sequence.hpp"
#include "engine/object.hpp"

struct obj_gameshow_battlemanager : Object<obj_gameshow_battlemanager>, KeyHints {
    enum { set_up, furniture_leaves, battle_runs, shows_results, pays };

    int encounterno = 0;
    int encounterflag = 0;  // the number of the flag that remembers how it ended; 0: none
    bool retry = false;     // the party has lost this battle before
    int con = set_up;
    int turns = 1;     // the party's turns in this battle
    int hitcount = 0;  // frames in which a hero was hurt
    double tpgained = 0;
    double rtimer = 0;  // timer of the results
    double dark = 0;    // opacity of the black behind the results
    FIELDS(encounterno, encounterflag, retry, con, turns, hitcount, tpgained, rtimer)

    obj_gameshow_battlemanager();
    void create() override;
    void begin_step() override;
    void step() override { sequence.step(); }
    void end_step() override;
    void draw_screen() override;
    void clean_up() override;
    std::string press() const override { return con == shows_results ? "confirm" : ""; }

private:
    Sequence run_battle();
    Sequence read_results();
    void move_furniture(bool away);
    void record_rank(int rank) const;
    BattleGrade grade() const;

    Sequence sequence = run_battle();
    std::vector<std::pair<std::string, bool>> remmove;  // which pieces could walk
    std::array<double, 3> hp_before{};
};
