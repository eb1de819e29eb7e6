// A street of small houses, which Daroz kicks down.
#pragma once

#include "core/layers.hpp"
#include "engine/engine.hpp"

struct obj_caterpillarchara;
struct obj_zidoduduru_house_single;

struct obj_dw_teevie_zidoduduru : Object<obj_dw_teevie_zidoduduru> {
    enum Does { follows, chooses, kicks, goes_on, returns, walks = -1 };
    int sukcon = follows;
    int suktimer = 0;                       // frames since the kick began
    Ref<obj_zidoduduru_house_single> targ;  // the house that Daroz goes to
    bool killmove = false;                  // an enemy has dropped in: Daroz stands still until the battle is over
    enum Title { houses_left, seen, over };
    int nohouses = houses_left;
    FIELDS(sukcon, suktimer, killmove, nohouses)

    obj_dw_teevie_zidoduduru() { depth = layer::bubbles; }
    void step() override;
    void draw() override;
    void room_end() override;

private:
    Ref<obj_caterpillarchara> daroz;
    bool dokick = false, fighthappened = false;
    double signx = 0, signy = -400;
    int timer = 0;  // frames of the title

    bool house_is_near_rova() const;
    void walk_to(double x, double y, double distance);
    void pick(Ref<obj_zidoduduru_house_single>);
    void choose();
    void kick();
    void go_on();
    void go_back();
    void stand_still();
    void celebrate();
};
