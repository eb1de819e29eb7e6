// Base class of the hazards in this fight. The Rova before the television feels each hit, too.
#pragma once

#include <array>

#include "board/hazard.hpp"

struct obj_mantle_hazard : Object<obj_mantle_hazard, obj_board_hazard> {
    int timer = 0;  // frames
    FIELDS(timer)

    obj_mantle_hazard();
    void end_step() override;
    draw::Point came_from() const override { return way.back(); }
    void has_hurt(obj_mainchara_board&) override;

protected:
    static int merciful_damage();  // less when both Rova and the boss have nearly fallen

private:
    std::array<draw::Point, 5> way{};  // its places in the last frames
    bool has_begun = false;
};

void show_hit_on_real_rova(const obj_mainchara_board&, int damage);
void clear_arena();  // removes the boss, and all that he has thrown, lit and called
