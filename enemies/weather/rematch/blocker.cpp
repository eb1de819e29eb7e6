// The things that Rova can hold over the soul: an umbrella against rain, a warm hat against snow, a telescope for the moon, glasses for the sun.
#include "battle/numbers.hpp"
#include "core/sounds.hpp"
#include "enemies/weather/rematch/rematch.hpp"
#include "gfx/afterimages.hpp"
#include "pictures/props.hpp"
#include "pictures/weather.hpp"
#include "sounds/chef.hpp"

namespace {

// Percent of mercy for each piece of weather caught: the right thing earns double what a wrong one
// does. One burning piece costs 5, more than three good matches earn (3 * 1.6 = 4.8).
constexpr double mercy_for_match = 1.6, mercy_for_any = 0.8, mercy_lost_by_burns = 5;
constexpr double most_mercy = 99;

bool made_for(Sprite blocker, Sprite weather) {
    // In each pair the blocker comes first and the weather second. The lookup compares both halves
    // at once, so swapped sprites would find nothing.
    static constexpr std::pair<Sprite, Sprite> pairs[] = {{spr_ch3_dezoda_umbrella, spr_ch3_bullet_raindrop},
                                                          {spr_ch3_dezoda_warmhat, spr_ch3_bullet_ice},
                                                          {spr_ch3_dezoda_telescope, spr_ch3_bullet_moon},
                                                          {spr_ch3_dezoda_sunglasses, spr_ch3_bullet_sun}};
    return std::ranges::find(pairs, std::pair{blocker, weather}) != std::end(pairs);
}

}  // namespace

// Burning weather takes mercy away and makes the couple laugh. Other weather goes on to the parent
// and earns mercy. The sum is only collected here; the enemies get it in clean_up.
void obj_dezoda_blocker::takes(obj_regularbullet_dezoda& it) {
    if (it.sprite == spr_rerozi_fire) {
        mercy -= mercy_lost_by_burns;
        glow = 1.4;
        snd_play_x(snd_food_burn, 0.5, 1.3);
        scr_afterimage_grow(it);
        obj_dezoda_rerozi_rematch_controller::laugh();
    } else {
        Parent::takes(it);
        mercy += made_for(sprite, it.sprite) ? mercy_for_match : mercy_for_any;
    }
    // What can still be earned before the ball game starts. At 84 percent the blocker can hold at
    // most 6. At 92 this is -2, and the max turns it into 0, because std::clamp needs an upper
    // bound that is not below the lower one.
    const double missing = obj_dezoda_rerozi_rematch_controller::ball_from - obj_dezoda_rerozi_rematch_controller::mercy();
    mercy = std::clamp(mercy, 0.0, std::max(0.0, missing));
    for (const obj_weather_partner& partner : each<obj_weather_partner>()) {
        // One number per enemy slot, made at the first catch and used again while it exists, so
        // further catches don't stack new ones.
        Ref<obj_dmgwriter>& number = numbers[partner.myself];
        if (number) continue;
        number = make<obj_dmgwriter>(global::enemy[partner.myself].x, global::enemy[partner.myself].y + 40);
        number->type = obj_dmgwriter::mercy;
        number->depth = partner.depth - 99999;
    }
}

void obj_dezoda_blocker::step() {
    Parent::step();
    for (const Ref<obj_dmgwriter>& number : numbers)
        if (number) number->stay(mercy);
}

void obj_dezoda_blocker::draw() {
    draw_self();
    // From 1.4 the red overlay needs 14 draws to fade out.
    glow = std::max(0.0, glow - 0.1);
    const draw::Keep keep;
    draw::state().solid = true;
    draw::sprite(sprite, 1, x, y, {xscale, yscale, angle, colour::red, glow});
}

// Both enemies get the mercy when the bullets are over.
void obj_dezoda_blocker::clean_up() {
    // Without earned mercy, the enemies' heads stay as they are too.
    if (mercy <= 0) return;
    for (obj_weather_partner& it : each<obj_weather_partner>()) {
        double& theirs = global::enemy[it.myself].mercy;
        theirs = std::min(most_mercy, std::round(10 * (theirs + mercy)) / 10);  // in tenths: the balls must end at exactly 100
        it.head = Mood::proud;
    }
}
