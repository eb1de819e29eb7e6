// The host's statue, come alive as a kickboxer. Three hits beat it.
#pragma once

#include "minigames/arena/karate.hpp"

struct obj_zidoduduru_singlescreen_kickboxin_darud : Object<obj_zidoduduru_singlescreen_kickboxin_darud, obj_zidoduduru_singlescreen_karadarud> {
    double maxhp = 3, hp = 3;
    FIELDS(hp, maxhp)

    obj_zidoduduru_singlescreen_kickboxin_darud();
    void create() override;
    void act() override;
    void draw() override;
    void give_up() override;
    void struck_by(obj_arena_flier&) override {}

protected:
    void hits_daroz() override;
    void struck_by_daroz(obj_zidoduduru_player&) override;
    void struck_by_ball(obj_zidoduduru_singlescreen_hazard&) override {}

private:
    int reel_timer = 0;  // frames until he can be hit again
    bool gives_up = false;
};
