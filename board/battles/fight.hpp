// The rules of a battle on a board: it is timed and commented, and a defeat only counts on the board.
#pragma once

#include <string>

#include "battle/rules.hpp"

namespace global {
extern std::string boardbattleresult;  // "won" or "lost"
extern int firstboardbattle;           // battles with the host's comments since the first board began: he explains the first one
}  // namespace global

struct obj_boardbattle : Object<obj_boardbattle, obj_battlerules> {
    int battletimer = 0, battleseconds = 0, battleminutes = 0;
    bool boardend = false;
    FIELDS(battletimer, battleseconds, battleminutes, boardend)

    void create() override;
    void step() override;
    void lose();
    void alarm11() override;
    void draw_end() override;
    bool game_over() const override { return false; }

private:
    draw::Surface last_picture;  // the screen at the moment of the defeat
};
