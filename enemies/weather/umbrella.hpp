// An umbrella over the soul: it catches weather, and keeps a ball in the air.
#pragma once

#include "enemies/weather/mascots.hpp"

struct obj_dezoda_umbrella : Object<obj_dezoda_umbrella, obj_bulletparent> {
    int caught = 0;  // and bounced
    FIELDS(caught)

    obj_dezoda_umbrella();
    void step() override;
    void catches(obj_regularbullet_dezoda&);
    void sounds() const;                            // a little higher each time
    virtual void takes(obj_regularbullet_dezoda&);  // weather; it is gone then
    static void collisions(Touch<obj_dezoda_umbrella>& when) { when.touches<&obj_dezoda_umbrella::catches>(); }
};

// It flies about in the box, off walls and floor. Whoever gets it has to keep it up so many times.
struct obj_dezoda_bouncingbullet : Object<obj_dezoda_bouncingbullet, obj_regularbullet_dezoda> {
    static constexpr Colour silver = rgb(192, 192, 192);  // such a one throws no lightning when it lands
    int difficulty = 0, bounce_count = 70, bounce_buffer = 0;
    bool has_landed = false;  // on the floor, or on an umbrella
    FIELDS(difficulty, bounce_count, has_landed)

    obj_dezoda_bouncingbullet();
    void step() override;
    void bounce(obj_dezoda_umbrella& off);
    virtual void bounced(int /*times*/) {}  // all of them, together
    virtual void has_stayed_up() {}         // as often as it had to

private:
    void strike(double from_y) const;
    void call_others(double at_x) const;
};
std::string below_lowest_ball();  // where an automatic player goes
