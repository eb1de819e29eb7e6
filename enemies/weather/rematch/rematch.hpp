// The rematch with the weather couple. They are in love again, and both throw the same weather.
//
// The party wins them over by catching their weather with the right thing over the soul. From 90 percent of mercy on
// they play ball, from 95 on a harder ball, but only if Rova has taken something. At 100 they only want to be spared.
//
//   rematch.cpp   the forecast, and their turn            partners.cpp  the two enemies, and the ACTs
//   blocker.cpp   umbrella, warm hat, telescope, glasses  ball.cpp      the last test
#pragma once

#include "enemies/weather/umbrella.hpp"
#include "enemies/weather/weather.hpp"

struct obj_dezoda_rerozi_rematch_controller : Object<obj_dezoda_rerozi_rematch_controller, obj_battlerules>, WeatherTalk, KeyHints {
    static constexpr double ball_from = 90, hard_ball_from = 95, most_mercy = 100;  // percent of mercy

    int weather = obj_dezoda_mascotattack::rain;
    Forecasts forecasts;
    FIELDS(weather)

    obj_dezoda_rerozi_rematch_controller();
    void step() override;
    void draw() override;

    bool talk_goes_on() const override { return !speech.over(); }
    std::string hold() const override;  // for automatic players: below the ball

    Attack begin_couples_turn();
    bool plays_ball() const { return ball_difficulty() >= 0; }
    int ball_difficulty() const;      // -1: no ball in this turn
    static double mercy();            // both have the same
    static void please(double most);  // adds up to `most` percent of mercy to both, but never past `ball_from`
    static void laugh();

private:
    void look_at_sky();
    Sequence announce();
    static void set_moods(Mood);

    Sequence speech;
    bool calculated_forecast = false;
    double forecast_alpha = 0;
};

// The thing that Rova has taken. It is over the soul for one turn.
struct obj_dezoda_blocker : Object<obj_dezoda_blocker, obj_dezoda_umbrella> {
    double mercy = 0;  // added to both enemies' mercy when the bullets are over
    FIELDS(mercy)

    void step() override;
    void draw() override;
    void clean_up() override;
    void takes(obj_regularbullet_dezoda&) override;

private:
    double glow = 0;  // strength of the red glow after it has caught burning weather
    PerSlot<Ref<obj_dmgwriter>> numbers;
};
