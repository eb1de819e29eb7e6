// Shoot: the host leans out of the train's windows, and the party shoots at him.
#include "enemies/darud/games/ride.hpp"
#include "minigames/shootout/window.hpp"

// Plays the ride against the host in two ways. In a normal game the ride opens its windows itself,
// sooner after a flawless game, and stops near the end. In a surfed channel this object opens them
// all in one frame and holds the channel while a target is left.
struct obj_shootout_game : Object<obj_shootout_game, obj_ride_game> {
    void begin() override {
        ride_out(shootout::against_host);
        if (times_flawless() > 0) ride->pattern_begins = 22, ride->windowdelay = 23, ride->windowdelaymin = 15;
    }
    void step() override {
        constexpr int last_window_at = 240, until_they_are_there = 4;  // frames
        if (!ride) return;
        if (surfing()) {
            if (++timer == until_they_are_there) all_at_once();
            // Asked again each frame, so the hold ends once the host is hit in each window or the
            // windows close.
            if (has_target_left()) hold_channel(5);
        } else if (the<obj_darud_minigame_ui>()->timer > last_window_at) {
            ride->stopspawns = true;
        }
    }

private:
    int timer = 0;

    void all_at_once() const {
        const double channel_time = channel_length();
        // A channel of up to 40 gets one window. Longer ones get two, or three if the game was
        // surfed before; at a length of 60 each window draws its own number from 8 to 33.
        const int count = channel_time <= 40 ? 1 : times_surfed() == 0 ? 2 : 3;
        for (int i = 0; i < count; i++) ride->open_window(channel_time <= 40 ? 45 : channel_time <= 60 ? 8 + chance::whole(0, 25) : 0);
    }
    static bool has_target_left() {
        for (const obj_shootout_window& it : each<obj_shootout_window>())
            if ((it.state == obj_shootout_window::open || it.state == obj_shootout_window::opening) && it.char_state != obj_shootout_window::is_hit)
                return true;
        return false;
    }
};

const Game shoot{{.number = 163,
                  .name = "shootout",
                  .title = {"SHOOT!", "host_game_shootout"},
                  .title_speed = 2,
                  .time_limit = 252,
                  .clock = 270,
                  .display = {.top_band = 20, .bottom_band = 385},
                  .object_type = &type_of<obj_shootout_game>}};
