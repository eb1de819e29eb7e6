/*
 * Sets up a row of doors, each with a picture, a poster and areas that can be read, and leads from
 * a door into its game. obj_room_ranking_a makes one door per entry of the games table, and init()
 * dresses it according to is_open(). start_game() holds the player and fades out picture and
 * music; alarm0() then changes the room. What init() makes is kept in parts, so that unlock_door()
 * can remove it and dress the door anew.
 */
#include "scenes/ranking/arcade.hpp"

#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "flags/arena.hpp"
#include "flags/plot.hpp"
#include "gfx/fades.hpp"
#include "gfx/markers.hpp"
#include "minigames/band/band.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/scenery/musicer.hpp"
#include "pictures/ranking.hpp"
#include "rooms/challenges.hpp"
#include "rooms/show.hpp"
#include "scenes/ranking/toll.hpp"
#include "sounds/stage.hpp"

namespace {

constexpr int leaving = 20;  // frames

// A game opens after it has been in the show.
const struct Game {
    std::string_view kind;
    int picture;
    Room room;
    // Compared with global::plot in is_open(). The 0 of "zidoduduru" has no effect, because that
    // game goes by its flag.
    double opens_at;  // plot
} games[] = {
    {"zidoduduru", 2, room_dw_zidoduduru, 0}, {"chef", 0, room_dw_chef, plot::first_round_over}, {"band", 1, room_dw_rhythm_countdown, plot::concert_over}};

// The result of the search is dereferenced unchecked, so kind must be one of the names in games.
const Game& game_of(std::string_view kind) { return *std::ranges::find(games, kind, &Game::kind); }

// The arena was never in the show. It opens when the party has paid for it.
bool is_open(const Game& game) { return game.kind == "zidoduduru" ? global::flag[flag_arena_door_paid] == 1 : global::plot >= game.opens_at; }

Ref<> place_readable(double x, double width, const std::string& tag) {
    const Ref<obj_readable_room1> it = make<obj_readable_room1>(x, 236);
    scr_sizeexact(it, width, 40);
    it->extflag = tag;
    return it;
}

}  // namespace

void obj_dw_ranking_minigame_door::init(const std::string& kind) {
    constexpr double poster_to_the_left = 92;
    game_type = kind;
    const Game& game = game_of(kind);
    const bool open = is_open(game);
    const auto hang = [this](double at_x, double at_y, Sprite picture, int frame, double depth) {
        const Ref<obj_marker> it = scr_dark_marker_depth(at_x, at_y, depth, picture);
        it->frame = frame;
        parts.push_back(it);
    };
    hang(x, y - 36, spr_arcade_doors, game.picture, layer::backdrop);
    if (!open) hang(x, y - 36, spr_arcade_tape, 0, layer::backdrop - 1);
    const bool is_arena = kind == "zidoduduru";
    if (open || !is_arena) parts.push_back(place_readable(x + 20, 88, open ? "door_" + kind : "door_locked"));  // otherwise Zezeruv stands before it
    // A closed game shows frame 2. That is also the arena's own picture, so its poster keeps the
    // same frame when the door is unlocked and just the text changes.
    hang(x - poster_to_the_left, y + 16, spr_arcade_poster, open ? game.picture : 2, layer::backdrop);
    const std::string soon = is_arena ? "poster_coming_soon_zidoduduru" : "poster_coming_soon";
    parts.push_back(place_readable(x - poster_to_the_left, 60, open ? "poster_" + kind : soon));
}

void obj_dw_ranking_minigame_door::unlock_door() {
    for (const Ref<>& it : parts) safe_delete(it);
    parts.clear();
    // Must come before init(), which reads this flag through is_open(). The old parts must be gone
    // by then, too, as init() just adds to the list.
    global::flag[flag_arena_door_paid] = 1;
    init(game_type);
}

void obj_dw_ranking_minigame_door::start_game(int difficulty) {
    global::band_difficulty = difficulty;
    hold_player(*this);
    snd_play(snd_podium_done);
    scr_fadeout(leaving);
    mus_fade(global::currentsong[1], leaving);
    // One frame longer than the fade, so that the room changes after it has ended.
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
    make<obj_arena_toll>();
}
