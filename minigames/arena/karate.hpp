// An enemy that attacks Daroz herself: it approaches, flashes, kicks and leaps away.
//
//   obj_zidoduduru_singlescreen_karadarud        guards the statue that she has to break
//   obj_zidoduduru_singlescreen_vezuroror_red    a red enemy with the same moves
//   obj_zidoduduru_singlescreen_kickboxin_darud  the statue itself, come alive (kickboxer.cpp)
#pragma once

#include "minigames/arena/enemy.hpp"

struct obj_zidoduduru_singlescreen_karadarud : Object<obj_zidoduduru_singlescreen_karadarud, obj_zidoduduru_singlescreen_vezuroror_parent> {
    enum State { on_rope, approaches, flashes, kicks, hops };

    obj_zidoduduru_singlescreen_karadarud();
    void alarm0() override { begin(approaches); }
    void act() override;

protected:
    Sprite kick_pose;
    double reach = 64, beside_daroz = 40;
    void begin(State next) { state = next, state_timer = 0, kickactive = false; }
    virtual void hits_daroz() {}

private:
    bool kickactive = false, has_hit = false;
    static int about(int frames) { return frames + chance::whole(-2, 2); }
    int hopcount = 0, next_right = about(15), next_left = about(30);  // hopcount: 1 ends the rest; the others: frames of the rest at which it hops next

    void approach();
    void flash_up();
    void kick_on();
    void leap_back();
    void hop();
    void strike();
};
