// An enemy in a dozer that drives straight at the statue. The shovel protects it in front; it can only be hit from behind.
#pragma once

#include "minigames/arena/enemy.hpp"

struct obj_zidoduduru_singlescreen_vezuroror_in_dozer : Object<obj_zidoduduru_singlescreen_vezuroror_in_dozer, obj_zidoduduru_singlescreen_vezuroror_parent> {
    obj_zidoduduru_singlescreen_vezuroror_in_dozer();
    void create() override;
    void alarm5() override;  // it has landed
    void step() override;
    void end_step() override {}
    void draw() override;
    void instant_defeat() override;
    void struck_by(obj_arena_flier&) override {}

    // The area in which it knocks down houses.
    Box shovels() const { return {x - 64, y - 40, x + 64, y + 24}; }

protected:
    void struck_by_daroz(obj_zidoduduru_player&) override;
    void struck_by_ball(obj_zidoduduru_singlescreen_hazard&) override {}
    void draw_mark() override;

private:
    double dozing_speed = 0;
    bool blockable = false;  // it has landed, and its shovel pushes Daroz
    void drive();
    void push_daroz();
    void fall_apart();
};
