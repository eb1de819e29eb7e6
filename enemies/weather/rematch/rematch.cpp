/*
 * Runs the common side of the rematch: it picks the weather, shows it as forecast cards in the
 * menu, and turns it into one attack for both partners. The menu phase draws a forecast once,
 * begin_couples_turn uses it up and starts the spoken announcement, and step() moves that speech
 * on each frame. Mercy decides the turn: weather at first, then the ball if something is over the
 * soul, and at 100 only hearts. During the bullets, step() also adjusts the running weather
 * attacks to the blocker and to the mercy.
 */
#include "enemies/weather/rematch/rematch.hpp"

#include "battle/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "pictures/couple.hpp"
#include "pictures/props.hpp"
#include "sounds/battle.hpp"

namespace {

// The ball's number must stay equal to the one that BouncingBall is registered with.
constexpr double weather_attack = 130, ball = 141;     // patterns
// The ball game starts with the same 260 frames, but the ball itself keeps renewing the turn timer
// while it is in play.
constexpr double bullets_for = 260, silence_for = 60;  // frames
constexpr double further_left = -30;                   // pixels; offset of the second balloons

// One row for each kind of weather, in the order of obj_dezoda_mascotattack's constants from rain
// to sun. sky() finds a row by its distance from rain, so a new kind must keep both orders the
// same.
constexpr struct {
    int coldest, warmest;  // Fahrenheit
    Sprite icon;
    Text his, hers;
} skies[] = {{50, 60, spr_weather_rain, {"Drop.", "rematch_rain_his"}, {"Moisturous drop./%", "rematch_rain_hers"}},
             {10, 30, spr_weather_snow, {"Crystal.", "rematch_snow_his"}, {"Shinerous crystal./%", "rematch_snow_hers"}},
             {10, 30, spr_weather_moon, {"Moon.", "rematch_moon_his"}, {"Glorious moon./%", "rematch_moon_hers"}},
             {90, 130, spr_weather_sun, {"Sun.", "rematch_sun_his"}, {"Brilliant sun./%", "rematch_sun_hers"}}};
const auto& sky(int weather) { return skies[weather - obj_dezoda_mascotattack::rain]; }

}  // namespace

// A heart that rises over a happy partner.
struct obj_dezoda_heart : Object<obj_dezoda_heart> {
    int siner = 0;
    FIELDS(siner)

    obj_dezoda_heart() {
        sprite = spr_weather_heart;
        xscale = yscale = 2;
        vspeed = -1;
    }
    void step() override {
        constexpr int over_at = 30;
        // Sways up to 6 degrees to either side.
        angle = 6 * std::sin(++siner / 3.0);
        // With a vspeed of -1 the heart rises about 30 pixels in its 30 steps, unless the turn
        // ends sooner.
        if (siner >= over_at || global::turntimer < 1) destroy();
    }
};

obj_dezoda_rerozi_rematch_controller::obj_dezoda_rerozi_rematch_controller() {
    visible = true;
    depth = layer::soul - 5;
    // Only a starting point: look_at_sky always moves on from it before the first attack.
    weather = chance::whole(obj_dezoda_mascotattack::rain, obj_dezoda_mascotattack::sun);
}

// Reads the first enemy for both, which works because mercy is given to both alike. With no enemy
// left, the index is negative and the answer is 0.
double obj_dezoda_rerozi_rematch_controller::mercy() {
    const int one = first_enemy();
    return one < 0 ? 0 : global::enemy[one].mercy;
}
void obj_dezoda_rerozi_rematch_controller::please(double most) {
    // At 85 percent, please(8) gives 5; from 90 on the difference is 0 or less and the clamp makes
    // it 0.
    const double gift = std::clamp(ball_from - mercy(), 0.0, most);
    if (gift <= 0) return;  // a gift of 0 would show "MISS"
    for (obj_weather_partner& it : each<obj_weather_partner>()) it.add_mercy(gift);
}
void obj_dezoda_rerozi_rematch_controller::set_moods(Mood mood) {
    for (obj_weather_partner& it : each<obj_weather_partner>()) it.head = mood;
}

void obj_dezoda_rerozi_rematch_controller::step() {
    speech.step();
    // The flag limits this to one forecast per round, though the menu phase lasts many frames.
    if (scr_isphase(Phase::menu) && !calculated_forecast) look_at_sky();
    if (!scr_isphase(Phase::bullets)) return;
    if (same(mercy(), most_mercy)) {
        constexpr int hearts_every = 18;
        // This test comes first because a timer of 0 would also pass the division by 18 below. In
        // a silent turn of 60 frames, hearts rise at 54, 36 and 18.
        if (global::turntimer <= 1) set_moods(Mood::glum);  // they are sad when the turn ends
        else if (static_cast<int>(global::turntimer) % hearts_every == 0)
            for (const obj_weather_partner& it : each<obj_weather_partner>())
                make<obj_dezoda_heart>(it.x + 44 + chance::between(-50, 50), it.y + 10)->depth = it.depth - 1;
    }

    // Without anything over the soul, there is more weather. Above 50 percent of mercy, some of it burns.
    constexpr int unsheltered = 8, some_burn = 20;
    const Ref<obj_dezoda_blocker> blocker = the<obj_dezoda_blocker>();
    for (obj_dezoda_mascotattack& it : each<obj_dezoda_mascotattack>()) {
        if (!blocker) it.usual_pause = unsheltered;
        // Mercy that the blocker holds but has not paid out counts too, so the burning can start
        // in the middle of a turn: 46 percent plus 4.8 in the blocker is 50.8, over the limit of
        // 50.
        if (mercy() + (blocker ? blocker->mercy : 0) > most_mercy / 2) it.burns_after = some_burn;
    }
}

// --- The forecast: never the same weather twice in a row --------------------------------------------------------------------------------------

void obj_dezoda_rerozi_rematch_controller::look_at_sky() {
    calculated_forecast = true;
    constexpr int kinds = std::size(skies);
    // The step is 1 to 3 out of 4 kinds, so it can't come back to the same one. From moon (offset
    // 2), a step of 3 gives 5 % 4 = 1, which is snow.
    weather = obj_dezoda_mascotattack::rain + (weather - obj_dezoda_mascotattack::rain + chance::whole(1, kinds - 1)) % kinds;
    const auto& it = sky(weather);
    // All days show the same weather, but each one draws its own temperature.
    for (Forecast& day : forecasts) day = {chance::whole(it.coldest, it.warmest), it.icon, it.icon};
}
void obj_dezoda_rerozi_rematch_controller::draw() {
    // The cards need about ten draws to fade in or out.
    forecast_alpha = scr_approach(forecast_alpha, scr_isphase(Phase::menu) ? 1 : 0, 0.1);
    draw_forecast_cards(forecasts, forecast_alpha);
}

// --- Their turn ---------------------------------------------------------------------------------------------------------------------------------

int obj_dezoda_rerozi_rematch_controller::ball_difficulty() const {
    // obj_dezoda_blocker derives from the umbrella, so a hat, telescope or glasses count here as
    // well.
    if (!exists<obj_dezoda_umbrella>()) return -1;
    return mercy() >= hard_ball_from ? 3 : mercy() >= ball_from ? 0 : -1;
}

std::string obj_dezoda_rerozi_rematch_controller::hold() const {
    return exists<obj_dezoda_bouncingbullet>() && exists<obj_dezoda_umbrella>() ? below_lowest_ball() : "";
}

// The order matters: announce() speaks about `weather`, so the sky must be settled first. Clearing
// the flag lets the next menu make a new forecast. The couple still speaks at 100 percent, when no
// bullets follow.
Attack obj_dezoda_rerozi_rematch_controller::begin_couples_turn() {
    if (!calculated_forecast) look_at_sky();  // the enemies had the first turn
    calculated_forecast = false;
    speech = announce();
    const BoxWish box{.y = 180};
    if (same(mercy(), most_mercy)) return {.name = "nothing", .pattern = patterns::none, .frames = silence_for, .box = box};
    return {.name = "weather", .pattern = plays_ball() ? ball : weather_attack, .frames = bullets_for, .box = box};
}

// Each co_await gives control back until the balloons are heard, and speech.step() resumes it.
// Until the last line has run, talk_goes_on() stays true.
Sequence obj_dezoda_rerozi_rematch_controller::announce() {
    const auto both_say = [](int pose, const Text& his, const Text& hers, double dx) {
        for (obj_weather_partner& it : each<obj_weather_partner>()) {
            it.take_pose(pose);
            say(&it, Mood::gleeful, Ref<>(it).as<obj_rerozi_enemy>() ? his : hers, dx);
        }
    };
    both_say(obj_weather_partner::speaking, tonight, tonight, 0);
    co_await heard();
    snd_play(snd_battle_land);
    both_say(obj_weather_partner::attacking, sky(weather).his, sky(weather).hers, further_left);
    co_await heard(1);
    for (obj_weather_partner& it : each<obj_weather_partner>()) it.take_pose(obj_weather_partner::rest);
}
