// The rules of the monster movie, played by small figures before a sky of stars. Each step waits or repeats its part until the host has talked about it.
#pragma once

#include "core/sequence.hpp"
#include "engine/object.hpp"

struct obj_actor_darud;
struct obj_marker;

struct obj_zidoduduru_tutorial : Object<obj_zidoduduru_tutorial> {
    int con = 0;           // the step, 1 to 11
    bool advance = false;  // the host has talked about this step
    FIELDS(con, advance)

    void create() override;
    void step() override;
    void draw() override;
    void clean_up() override;

private:
    double bgalpha = 0;
    int bgtimer = 0, target = none;
    bool is_smashed = false;  // true: the target is gone until Daroz swings again
    enum Target { none = -1, house, hater, host, egg };
    Ref<obj_actor_darud> darud;
    Ref<obj_marker> daroz, vezuroror, pullers, duzazi;
    Sequence lesson = teach();

    Sequence teach();
    Sequence told();
    Sequence host_is_kicked();
    Sequence daroz_comes();
    Sequence show_who_may_be_hit();
    Sequence pull_daroz(bool smashes);
    Sequence daroz_hits_duzazi();
    Sequence duzazi_gets_up();
    Sequence figures_leave();

    enum Caption { no_caption, ok, bad } caption = no_caption;
    void hurt_darud() const;
    void hurt_daroz() const;
    void throw_ball(double x, bool at_him) const;
    void draw_target() const;
    void draw_ropes() const;
    double left() const;
    double top() const;
};
