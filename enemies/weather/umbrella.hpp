// An umbrella over the soul: it catches weather, and keeps a ball in the air.
#pragma once

#include "enemies/weather/mascots.hpp"

struct obj_dezoda_umbrella : Object<obj_dezoda_umbrella, obj_bulletparent> {
    int caught = 0;  // weather caught, and bounces of the ball
    FIELDS(caught)

    obj_dezoda_umbrella();
    void step() override;
    void catches(obj_regularbullet_dezoda&);
    void sounds() const;                            // a sound, a little higher each time
    virtual void takes(obj_regularbullet_dezoda&);  // called for caught weather, which is destroyed afterwards
    static void collisions(Touch<obj_dezoda_umbrella>& when) { when.touches<&obj_dezoda_umbrella::catches>(); }
};

// A ball that bounces off the box's walls and floor. The player has to keep it up `bounce_count` times.
struct obj_dezoda_bouncingbullet : Object<obj_dezoda_bouncingbullet, obj_regularbullet_dezoda> {
    static constexpr Colour silver = rgb(192, 192, 192);  // a silver ball throws no lightning when it lands
    int difficulty = 0, bounce_count = 70, bounce_buffer = 0;
    bool has_landed = false;  // on the floor, or on an umbrella
    FIELDS(difficulty, bounce_count, has_landed)

    obj_dezoda_bouncingbullet();
    void step() override;
    void bounce(obj_dezoda_umbrella& umbrella);
    virtual void bounced(int /*times*/) {}  // `times`: bounces of all balls together
    virtual void has_stayed_up() {}         // called when bounce_count reaches 0

private:
    void strike(double from_y) const;
    void add_balls(double at_x) const;
};
std::string below_lowest_ball();  // keys for an automatic player
