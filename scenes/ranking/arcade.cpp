#include "scenes/ranking/arcade.hpp"

#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "flags/plot.hpp"
#include "gfx/fades.hpp"
#include "gfx/markers.hpp"
#include "minigames/band/band.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/scenery/musicer.hpp"
#include "pictures/ranking.hpp"
#include "rooms/challenges.hpp"
#include "rooms/show.hpp"
#include "sounds/stage.hpp"

namespace {

constexpr int leaving = 20;         // frames
constexpr double behind = 1000100;  // everybody, and before the wall

// A game opens when the show has had it.
const struct Game {
    std::string_view kind;
    int picture;
    Room room;
    double opens_at;                                       // plot
} games[] = {{"zidoduduru", 2, room_dw_zidoduduru, 1000},  // the monster isn't in yet
             {"chef", 0, room_dw_chef, plot::first_round_over},
             {"band", 1, room_dw_rhythm_countdown, plot::concert_over}};

const Game& game_of(std::string_view kind) { return *std::ranges::find(games, kind, &Game::kind); }

void place_readable(double x, double width, const std::string& tag) {
    const Ref<obj_readable_room1> it = make<obj_readable_room1>(x, 236);
    scr_sizeexact(it, width, 40);
    it->extflag = tag;
}

}  // namespace

void obj_dw_ranking_minigame_door::init(const std::string& kind) {
    constexpr double poster_to_the_left = 92;
    game_type = kind;
    const Game& game = game_of(kind);
    const bool is_open = global::plot >= game.opens_at;
    const auto hang = [](double at_x, double at_y, Sprite picture, int frame, double depth) {
        scr_dark_marker_depth(at_x, at_y, depth, picture)->frame = frame;
    };
    hang(x, y - 36, spr_arcade_doors, game.picture, behind);
    if (!is_open) hang(x, y - 36, spr_arcade_tape, 0, behind - 1);
    place_readable(x + 20, 88, is_open ? "door_" + kind : "door_locked");
    hang(x - poster_to_the_left, y + 16, spr_arcade_poster, is_open ? game.picture : 2, behind);
    place_readable(x - poster_to_the_left, 60, is_open ? "poster_" + kind : "poster_coming_soon");
}

void obj_dw_ranking_minigame_door::start_game(int difficulty) {
    global::band_difficulty = difficulty;
    hold_player(*this);
    snd_play(snd_podium_done);
    scr_fadeout(leaving);
    mus_fade(global::currentsong[1], leaving);
    alarm[0] = leaving + 1;
}

void obj_dw_ranking_minigame_door::alarm0() {
    snd_free_all();
    world::go_to(game_of(game_type).room);
}

void obj_room_ranking_a::create() {
    scr_musicer("ch3_tvtime.ogg");
    double at = 150;
    for (const Game& game : games) {
        make<obj_dw_ranking_minigame_door>(at, 130)->init(std::string(game.kind));
        at += 320;
    }
}
