// The strongest enemy, a cannon of papier mache. Once it is fully charged, it fires a beam that never ends. Each hit resets the charge.
#pragma once

#include "minigames/arena/enemy.hpp"

struct obj_zidoduduru_singlescreen_vezuroror_laser_machine
    : Object<obj_zidoduduru_singlescreen_vezuroror_laser_machine, obj_zidoduduru_singlescreen_vezuroror_parent> {
    enum State { lands, charges, fires, is_hurt };
    static constexpr int maxhp = 12;
    static constexpr double max_charge = 240;

    int hp = maxhp;
    double charge = 0;
    FIELDS(hp, charge)

    obj_zidoduduru_singlescreen_vezuroror_laser_machine();
    void create() override;
    void alarm0() override {}
    void alarm5() override;
    void step() override;
    void end_step() override {}
    void draw() override;
    void instant_defeat() override;
    void struck_by(obj_arena_flier&) override {}

protected:
    void struck_by_daroz(obj_zidoduduru_player&) override;
    void struck_by_ball(obj_zidoduduru_singlescreen_hazard&) override {}
    void draw_mark() override;

private:
    double laser_width = 0, shake = 0, polarity = 1;
    bool darud_panics = false;
    draw::Point jitter;  // pixels by which the displayed charge trembles
    double tilt = 0;

    int stage() const { return std::min((maxhp - hp) / 3, 3); }  // 0 to 3: how much of the cannon has been knocked off
    double beam_y() const;
    double beam_height() const;  // a scale that flickers
    void begin(State);
    void charge_up();
    void fire();
    void beam() const;
    void break_up();
    void be_destroyed(obj_zidoduduru_player&);
    void tremble();
    void draw_number(double x, double y, double scale) const;
};
