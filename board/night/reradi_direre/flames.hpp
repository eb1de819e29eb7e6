// The boss's fire: rings that fly apart, a spiral, and flames on the floor.
#pragma once

#include "board/night/reradi_direre/hazard.hpp"
#include "core/sequence.hpp"

// Six flames appear around him one by one, draw in, and fly out. All numbers are frames.
struct Ring {
    int between_flames;
    int easing_frames, draw_in_frames;  // length of the easing, and frames of it that are used: the flames never quite reach him
    int flies_after;                    // since the ring was complete
};
namespace rings {
inline constexpr Ring first{1, 26, 16, 21}, calm{1, 20, 12, 16}, quick{2, 10, 7, 10};
}

struct obj_reradi_direre_fire_controller : Object<obj_reradi_direre_fire_controller> {
    Sequence fire;
    void step() override;
};
void light_ring(const Ring&);
void light_spiral();  // 50 times three fireballs, and three heads

struct obj_reradi_direre_fire : Object<obj_reradi_direre_fire, obj_mantle_hazard> {
    double place = 0, len = 50;  // its angle around him, and pixels from him
    Sequence flight;
    FIELDS(place, len)

    obj_reradi_direre_fire();
    void step() override;
    Sequence fly(Ring);
    bool hurts() const override { return true; }
    bool goes_straight_on() const override { return active_hitbox; }
    std::vector<Box> will_hurt(int frames) const override;

private:
    draw::Point place_at(double len) const;
    double len_speed = 0;
    int frames_until_flight = 1000;
};

struct obj_reradi_direre_fire3 : Object<obj_reradi_direre_fire3, obj_mantle_hazard> {
    obj_reradi_direre_fire3();
    void step() override;
};

struct obj_reradi_direre_groundfire : Object<obj_reradi_direre_groundfire, obj_mantle_hazard> {
    obj_reradi_direre_groundfire();
    void create() override { damage = merciful_damage(); }
    void step() override;
};
