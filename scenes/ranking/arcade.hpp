// The arcade behind door A: what the show has made people do, once more, for a better score.
#pragma once

#include <string>
#include <vector>

#include "engine/object.hpp"

struct obj_dw_ranking_minigame_door : Object<obj_dw_ranking_minigame_door> {
    std::string game_type;  // "chef", "band" or "zidoduduru"
    FIELDS(game_type)

    void init(const std::string& kind);
    void unlock_door();                   // Zezeruv's lock is gone
    void start_game(int difficulty = 0);  // 1: the band's audience is strict
    void alarm0() override;

private:
    std::vector<Ref<>> parts;  // its pictures, and what can be read there
};

struct obj_room_ranking_a : Object<obj_room_ranking_a> {
    void create() override;
};
