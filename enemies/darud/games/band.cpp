// Perform: the band plays along with the battle's song. After a flawless game the notes are faster the next time.
#include "core/autoplay.hpp"
#include "core/sounds.hpp"
#include "enemies/darud/host.hpp"
#include "minigames/band/band.hpp"

// Passes the band's points and misses on to the game.
struct obj_band_on_air : Object<obj_band_on_air, obj_band_battle> {
    Ref<obj_darud_game> game;
    void band_scored(double points) override { scr_darud_add_score(points); }
    void band_missed() override {
        constexpr int last_note_is_seen = 30;  // frames
        if (game) game->missed(last_note_is_seen);
    }
    void draw() override {}
};

struct obj_band_game : Object<obj_band_game, obj_darud_game>, KeyHints {
    void begin() override {
        constexpr double speeds[] = {2, 2.5, 3};
        band_battle = make<obj_band_on_air>(x, y);
        band_battle->game = this;
        band_battle->rapid_fire = surfing();
        band_battle->turn_length = 360;
        band_battle->speed_modifier = speeds[std::min(times_flawless(), 2)];
        band_battle->music = global::batmusic;
        band = make<obj_rhythmgame>(x, y);
        if (!the<obj_darud_zoom>()->final_episode) return;
        constexpr double above_panel = 18;  // pixels that the performers stand further up; the panel of the FINAL EPISODE would hide their legs
        for (obj_rhythmgame_performer& it : each<obj_rhythmgame_performer>()) it.y -= above_panel;
    }
    void clean_up() override {
        if (band) band->destroy();
        if (!band_battle) return;
        global::batmusic = band_battle->music;
        band_battle->destroy();
    }
    // For automatic players: presses each note when it is due, and holds the long ones.
    std::string hold() const override {
        constexpr double most_early = 0.02;  // seconds
        std::string keys;
        for (const int lane : {0, 1}) {
            bool now = band->hold_end[lane] > band->trackpos;
            for (const Note& note : band->notes) now |= note.notetype == lane && note.notealive && std::abs(note.notetime - band->trackpos) < most_early;
            if (now) keys += lane == 0 ? "left " : "right ";
        }
        return keys;
    }

private:
    Ref<obj_band_on_air> band_battle;
    Ref<obj_rhythmgame> band;
};

constexpr GameDisplay below{.top_band = 0, .bottom_band = 410, .bar = {30, 420}, .score = {33, 440}, .misses = {428, 422}};
const Game perform{{.number = 160,
                    .name = "band",
                    .title = {"PERFORM!", "host_game_band"},
                    .title_speed = 3,
                    .time_limit = 300,
                    .clock = 320,
                    .display = below,
                    .object_type = &type_of<obj_band_game>}};
