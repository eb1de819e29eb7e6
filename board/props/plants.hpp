// What grows on boards and stands in the way. A sword that is good enough cuts it down: from level 2 on ferns, from 3 on cacti, from 4 on trees;
// by day it is the show's own and stays. When the oasis is dry, trees and cacti are dead.
#pragma once

#include "board/hazard.hpp"

struct obj_board_tree : Object<obj_board_tree, obj_board_solid> {
    static constexpr int defense = 3;  // a sword must be better
    bool is_withered = false;
    FIELDS(is_withered)

    obj_board_tree();
    void step() override;
    void draw() override;
    void struck(int swordlv) override;
    void iced() override;
    void withered() override;

private:
    void fell_neighbour(int way) const;
    int clink = 0;  // frames until it sounds again
};

struct obj_board_cactus : Object<obj_board_cactus, obj_board_hazard> {
    static constexpr int defense = 2;
    int myhealth = 3;  // frames in a good sword
    bool witherproof = false, cold = false;
    bool is_withered = false;
    FIELDS(myhealth, witherproof, cold, is_withered)

    obj_board_cactus();
    void create() override;
    void step() override;
    void end_step() override;
    void draw() override;
    void withered() override;
    void destroyed() override;

private:
    Ref<obj_board_solid> core;  // smaller than the cactus: its rim hurts
    int pulse = 0, clink = 0;
};

// The raft doesn't get through, either.
struct obj_board_fern : Object<obj_board_fern, obj_board_solid> {
    static constexpr int defense = 1;

    obj_board_fern();
    void create() override;
    void step() override;
    void end_step() override;
    void draw() override;
    void struck(int swordlv) override;
    void iced() override;
    void destroyed() override;

private:
    Ref<> bank;
    bool is_mirrored = false;
    int clink = 0;
};
