// The favourite pushes into the middle and throws as fast as it can; the other one trembles with rage.
#include "core/numbers.hpp"
#include "enemies/weather/mascots.hpp"

namespace {

constexpr int favourite_pause = 8, other_pause = 14;
constexpr double favourite_weather_scale = 1.5, other_weather_scale = 0.8;

struct Rivals : MascotPlay {
    double haste() const override { return 0.5; }
    void begin(obj_dezoda_mascotattack& /*attack*/, obj_weather_mascot& favourite, obj_weather_mascot& other) const override {
        favourite.look = obj_weather_mascot::fierce;
        favourite.xscale = favourite.yscale = 1.7;
        favourite.y -= 10;
        other.look = obj_weather_mascot::cross;
        other.xscale = other.yscale = 1.5;
        other.y += 10;
        // Starts 30 pixels nearer to the middle. move() then pushes it outwards by 0.2 a frame, so
        // it is back after about 150 frames, apart from the trembling.
        other.x -= 30 * other.side;
    }
    void move(obj_dezoda_mascotattack& it, obj_weather_mascot& mascot) const override {
        // All of this is added to x, so the sine is a speed and not an offset. Over a full wave it
        // cancels out and leaves the favourite's drift inwards, 30 pixels in 100 frames.
        mascot.x += mascot.is_favourite ? 3 * std::sin(it.siner / 6.0) - 0.3 * mascot.side : 0.2 * mascot.side + chance::between(-1, 1);
    }
    int pause(const obj_dezoda_mascotattack& it, const obj_weather_mascot& mascot) const override {
        // The extra rate slows only the other mascot; the favourite keeps its 8.
        return mascot.is_favourite ? favourite_pause : other_pause + it.extrabulletrate;
    }
    void thrown(obj_dezoda_mascotattack& /*attack*/, const obj_weather_mascot& by, obj_regularbullet_dezoda& bullet) const override {
        bullet.xscale = bullet.yscale = by.is_favourite ? favourite_weather_scale : other_weather_scale;
    }
};
const Rivals play;

}  // namespace
const MascotPlay& mascots::rivals = play;
