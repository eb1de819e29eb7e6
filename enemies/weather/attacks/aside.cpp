// One mascot stands still and is a little larger, and so is its weather.
#include "enemies/weather/mascots.hpp"

namespace {

constexpr double favourite_scale = 2.25, weather_scale = 1.25;

struct Aside : MascotPlay {
    void begin(obj_dezoda_mascotattack& /*attack*/, obj_weather_mascot& favourite, obj_weather_mascot& /*other*/) const override {
        favourite.xscale = favourite.yscale = favourite_scale;
    }
    void move(obj_dezoda_mascotattack& it, obj_weather_mascot& mascot) const override {
        if (!mascot.is_favourite) mascots::sway_inwards(it, mascot);
    }
    void thrown(obj_dezoda_mascotattack& /*attack*/, const obj_weather_mascot& by, obj_regularbullet_dezoda& bullet) const override {
        if (by.is_favourite) bullet.xscale = bullet.yscale = weather_scale;
    }
};
const Aside play;

}  // namespace
const MascotPlay& mascots::aside = play;
