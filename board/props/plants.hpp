// Plants that stand in the way. A sword cuts them down: ferns from level 2 on, cacti from 3, trees from 4. On the show's first two boards, ferns and
// cacti resist every sword. When the oasis is dry, trees and cacti are dead.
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
    int myhealth = 3;  // frames for which a good sword has to touch it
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

// A fern. It stops the raft, too.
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
