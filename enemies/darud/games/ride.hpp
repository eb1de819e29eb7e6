// The west's shootout as a game in the host's battle: the ride, and the desert that passes by.
#pragma once

#include "enemies/darud/on_air.hpp"
#include "minigames/shootout/shootout.hpp"

struct obj_looping_tiled_area;

struct obj_ride_on_air : Object<obj_ride_on_air, obj_shootout_controller> {
    Ref<obj_darud_game> game;
    int hits = 0;

    bool is_on() const override { return game && game->is_on_air(); }
    bool host_stays() const override;
    bool opens_regularly() const override { return game && !game->surfing(); }
    void party_takes_hit() override;
    void host_takes_hit() override;
};

struct obj_ride_game : Object<obj_ride_game, obj_darud_game> {
    Ref<obj_ride_on_air> ride;
    void clean_up() override;

protected:
    void ride_out(shootout::Type);

private:
    std::array<Ref<obj_looping_tiled_area>, 4> desert;
    int cutscene_before = 0;  // the player's `cutscene` before the game
};
