// Whatever hurts Rova in this fight. The one before the television feels it, too.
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
    static int merciful_damage();  // less for who is almost down when the boss is, too

private:
    std::array<draw::Point, 5> way{};  // where it was in the last frames
    bool has_begun = false;
};

void rova_feels_it(const obj_mainchara_board&, int damage);
void clear_arena();  // of him, and all that he has thrown, lit and called
