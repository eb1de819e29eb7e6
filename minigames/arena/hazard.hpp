// A bullet that flies at the statue. Daroz can send it back: then it knocks over enemies.
#pragma once

#include "minigames/arena/figures.hpp"

struct obj_zidoduduru_player;

struct obj_zidoduduru_singlescreen_hazard : Object<obj_zidoduduru_singlescreen_hazard, obj_arena_figure> {
    bool friendly = false;  // it has been sent back
    bool unstoppable = false, destroy_onhit = true;
    int facing = 0;  // the shooter's
    double damage = 10, knockback = 10, draw_angle = 0;
    double myxcenter = 0, myycenter = 0, myhitscale = 4;
    std::optional<double> force_depth;
    FIELDS(friendly, unstoppable, facing, damage)

    obj_zidoduduru_singlescreen_hazard() { frame_speed = 0; }
    void step() override;
    void draw() override;
    void draw_end() override;
    void bounce_off(int away = 0);  // drops a copy to the side `away`; 0: back to where it came from

protected:
    bool meet_daroz(obj_zidoduduru_player&);

private:
    void send_back(obj_zidoduduru_player&);
    void hurt(obj_zidoduduru_player&);
    void meet_statue();
};

// A piece of a beam. Daroz can't send it back.
struct obj_zidoduduru_laser_segment : Object<obj_zidoduduru_laser_segment, obj_zidoduduru_singlescreen_hazard> {
    obj_zidoduduru_laser_segment();
    void draw() override { draw_self(); }
    void draw_end() override {}
};
