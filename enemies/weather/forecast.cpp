// The forecast: three glass cards that show what the next attack will be like.
#include "core/colours.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "enemies/weather/weather.hpp"
#include "engine/here.hpp"
#include "pictures/couple.hpp"
#include "pictures/props.hpp"
#include "text/captions.hpp"

namespace {

constexpr int quarrel_begins = 3, no_weather_any_more = 6;  // turns
constexpr double first_x = 202, first_y = 100, next_x = 78, next_y = -10;
constexpr double usual_size = 2, icon_middle = 20;  // scale; pixels to the centre of an icon at this scale
constexpr draw::Point rerozis_icon{14, 36}, dezodas_icon{54, 76}, degrees_at{27, 115};
constexpr double tilt = 25;

// Time is derived from the frame count, so the animations keep step with the game and not with a
// clock.
double milliseconds() { return world::frame() * 1000.0 / world::frames_per_second; }

bool use_celsius() { return here::region() != "us"; }

// Three ranges blend into each other without a jump. 65 is halfway from white to yellow and 100
// halfway from yellow to red; below 0 it stays cyan, above 120 red.
Colour colour_of(int fahrenheit) {
    if (fahrenheit < 50) return merge_colour(colour::cyan, colour::white, clamp01(fahrenheit / 50.0));
    if (fahrenheit < 80) return merge_colour(colour::white, colour::yellow, clamp01((fahrenheit - 50) / 30.0));
    return merge_colour(colour::yellow, colour::red, clamp01((fahrenheit - 80) / 40.0));
}
// 0.5556 stands in for 5/9, and the result is rounded: 80 becomes 26.67 and is shown as 27.
int shown(int fahrenheit) { return use_celsius() ? static_cast<int>(std::round((fahrenheit - 32) * 0.5556)) : fahrenheit; }

// With an outline, so that the number is readable over the icons.
void draw_degrees(draw::Point card, int temperature, Sprite only, double alpha) {
    const double time = milliseconds();
    const bool burning = only == spr_weather_sun;
    // The sun's number swings all the way between red and orange. The other one goes at most
    // halfway from cyan to blue, because its share stays between 0 and 0.5.
    const Colour ink = !only     ? colour_of(temperature)
                       : burning ? merge_colour(colour::red, colour::orange, 0.5 + 0.5 * std::sin(time / 100))
                                 : merge_colour(colour::cyan, colour::blue, 0.25 + 0.25 * std::sin(time / 100));
    // With a single kind of weather the stored temperature is ignored, and the fixed number is not
    // converted to Celsius.
    const std::string number = fmt::format("{}", !only ? shown(temperature) : burning ? 999 : -999);
    draw::state().alpha = alpha;
    draw::state().colour = ink;
    draw_text_transformed_outline(card.x + degrees_at.x, card.y + degrees_at.y, number, 2, 2, colour::black, true, tilt);
}

}  // namespace

void obj_dezoda_rerozi_controller::look_at_sky() {
    forecast_turn = turns;
    const int days = turns - quarrel_begins;
    int coldest = 50, warmest = 60;
    // Turn 1 has sun and rain, turn 2 moon and rain. From turn 3 on, a coin decides between sun
    // with snow and moon with rain.
    bool sun = turns == 1, rain = turns == 1 || turns == 2;
    if (days >= 0) {
        sun = chance::whole(0, 1) == 1;
        rain = !sun;
        // For "rerozi", turn 3 gives 80 to 89 and turn 4 gives 180 to 189. Otherwise it gets
        // colder: 40 to 50, then 10 to 20.
        coldest = lastchosen == "rerozi" ? 80 + 100 * days : 40 - 30 * days;
        warmest = coldest + (lastchosen == "rerozi" ? 9 : 10);
    }
    // The three days share their icons and differ only in temperature. The mascots read the first
    // day to choose what they throw, so the icons must be settled before the attack.
    for (Forecast& day : forecasts)
        day = {chance::whole(coldest, warmest), sun ? spr_weather_sun : spr_weather_moon, rain ? spr_weather_rain : spr_weather_snow};
}

void obj_dezoda_rerozi_controller::draw_forecast() {
    // The cards fade by 0.1 per call, so a full change takes ten calls.
    forecast_alpha = scr_approach(forecast_alpha, !stands_still() && scr_isphase(Phase::menu) ? 1 : 0, 0.1);
    const bool his_day = lastchosen == "rerozi";
    // The chosen partner's icon has the usual scale 2 up to turn 2, then grows by 1 each turn: 3
    // in turn 3, 5 in turn 5.
    const double large = usual_size + std::max(0, forecast_turn - quarrel_begins + 1);
    WeatherShares shares{his_day ? large : usual_size, his_day ? usual_size : large};
    if (forecast_turn == no_weather_any_more) shares.only = his_day ? spr_weather_sun : spr_weather_snow;
    draw_forecast_cards(forecasts, forecast_alpha, shares);
}

void draw_forecast_cards(const Forecasts& forecasts, double alpha, const WeatherShares& shares) {
    if (alpha <= 0) return;
    const draw::Keep keep;
    scr_loc_set_draw_font("main");
    draw::state().align = draw::Align::centre;
    const double time = milliseconds();
    // The time is read once, so pane, icons and number of a card float together. Adding the day
    // shifts the wave from card to card. Day 2 floats around 358, 80 in the view.
    const auto place = [&](int day) {
        return draw::Point{camerax() + first_x + next_x * day, cameray() + first_y + next_y * day + 2 * std::sin(time / 200 + day)};
    };
    // Panes, icons and numbers are drawn in three passes. In a single pass, the next card's pane
    // would cover a large icon that reaches over the edge.
    for (int day = 0; day < 3; day++) {
        draw::state().colour = colour::black;
        draw::state().alpha = alpha * 0.4;
        draw::rectangle(place(day).x + 4, place(day).y + 4, place(day).x + 115, place(day).y + 115);
        draw::sprite(spr_glass_pane, 0, place(day).x, place(day).y, {2, 2, 0, colour::white, alpha});
    }
    for (int day = 0; day < 3; day++) {
        const Forecast& it = forecasts[static_cast<std::size_t>(day)];
        const auto [x, y] = place(day);
        const auto icon = [&](Sprite picture, draw::Point at, double scale) {
            // This is 0 or 1. An enlarged icon shakes by up to a pixel, separately in x and y,
            // while one of usual size stands still.
            const int tremble = scale > usual_size;
            const auto off = [&] { return icon_middle + chance::whole(-tremble, tremble); };
            draw::sprite(picture, 0, x + at.x + off(), y + at.y + off(), {scale, scale, 0, colour::white, alpha});
        };
        if (shares.only) {
            // The two places and their crossed coordinates make a square of four icons. At scale 3
            // they tremble too.
            for (const draw::Point at : {rerozis_icon, {dezodas_icon.x, rerozis_icon.y}, {rerozis_icon.x, dezodas_icon.y}, dezodas_icon})
                icon(shares.only, at, 3);
        } else {
            icon(it.sky, rerozis_icon, shares.his);
            icon(it.drops, dezodas_icon, shares.hers);
        }
    }
    for (int day = 0; day < 3; day++) draw_degrees(place(day), forecasts[static_cast<std::size_t>(day)].temperature, shares.only, alpha);
}
