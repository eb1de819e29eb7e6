// The mascots run around the box. The favourite throws large weather that just misses the box's centre, the other one small weather that strays further.
#include "core/numbers.hpp"
#include "enemies/weather/mascots.hpp"

namespace {

constexpr int favourite_pause = 6, other_pause = 13;
// Half the side of a square, not a radius: move() compares the x and y distances with it
// separately.
constexpr double favourite_track = 140, other_track = 110;  // pixels from the box's centre
constexpr double aims_past = 15, strays_by = 35;            // degrees

struct Circling : MascotPlay {
    void begin(obj_dezoda_mascotattack& /*attack*/, obj_weather_mascot& favourite, obj_weather_mascot& other) const override {
        // The favourite's side decides for both mascots, so they set off the same way wherever the
        // other one stands. With side 1 both run to the left (180).
        const double way = favourite.side > 0 ? 180 : 0;
        favourite.look = obj_weather_mascot::fierce;
        favourite.y -= 16;
        favourite.speed = 6;
        other.look = obj_weather_mascot::cross;
        other.xscale = -1;
        other.yscale = 1;
        other.y += 20;
        other.speed = 4.4;
        favourite.direction = other.direction = way;
    }
    void move(obj_dezoda_mascotattack& it, obj_weather_mascot& mascot) const override {
        const double track = mascot.is_favourite ? favourite_track : other_track;
        if (std::abs(mascot.x - it.box_x()) <= track && std::abs(mascot.y - it.box_y()) <= track) return;
        // Takes back the step that crossed the line. Otherwise the mascot would still be outside
        // in the next frame and would turn again. Both turn by the favourite's side, so they go
        // round in the same sense: 180, 270, 360 and so on for side 1.
        mascot.x -= mascot.hspeed;
        mascot.y -= mascot.vspeed;
        const double turn = 90 * it.mascot[static_cast<std::size_t>(it.favored)]->side;
        mascot.direction += turn;
        mascot.angle += turn;
    }
    int pause(const obj_dezoda_mascotattack& it, const obj_weather_mascot& mascot) const override {
        return (mascot.is_favourite ? favourite_pause : other_pause) + it.extrabulletrate;
    }
    void thrown(obj_dezoda_mascotattack& it, const obj_weather_mascot& by, obj_regularbullet_dezoda& bullet) const override {
        const double middle = direction_to(bullet.x, bullet.y, it.box_x(), it.box_y());
        bullet.gravity = 0;
        // Negative friction speeds the bullet up. The favourite's starts at 1 and reaches 4 after
        // 30 frames.
        bullet.friction = -0.1;
        bullet.xscale = bullet.yscale = by.is_favourite ? 2 : 1;
        // Seen from 140 pixels away, 15 degrees pass the centre at about 140 * sin(15) = 36
        // pixels.
        bullet.direction = middle + (by.is_favourite ? aims_past * by.side : chance::between(-strays_by, strays_by));
        bullet.speed = by.is_favourite ? 1 : 2.5;
    }
};
const Circling play;

}  // namespace
const MascotPlay& mascots::circling = play;
