// The arcade behind door A, where the show's games can be played again for a better score.
#pragma once

#include <string>
#include <vector>

#include "engine/object.hpp"

struct obj_dw_ranking_minigame_door : Object<obj_dw_ranking_minigame_door> {
    std::string game_type;  // "chef", "band" or "zidoduduru"
    FIELDS(game_type)

    void init(const std::string& kind);
    void unlock_door();                   // after Zezeruv has been paid
    void start_game(int difficulty = 0);  // 1: the band's difficult mode
    void alarm0() override;

private:
    std::vector<Ref<>> parts;  // its pictures and readable areas
};

struct obj_room_ranking_a : Object<obj_room_ranking_a> {
    void create() override;
};
