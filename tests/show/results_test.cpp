// Tests what a whole round is worth, and what the game saves of it.
#include <doctest/doctest.h>

#include <filesystem>
#include <fstream>

#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/trophies.hpp"
#include "flags/board.hpp"
#include "flags/minigames.hpp"
#include "flags/show.hpp"
#include "overworld/scenery/solids.hpp"
#include "overworld/walking/player.hpp"
#include "scenes/ranking/doors.hpp"
#include "scenes/ranking/hub.hpp"
#include "show/evaluation.hpp"
#include "show/ranks.hpp"
#include "tests/frame.hpp"

// Each row plays the end of one round: the flags say what the player has collected, the results
// then run to their end with buttons pressed, and the checks read what has been saved.
TEST_CASE("a round's rank and the challenge's best score are saved for its own board, and an extra photo or key lifts the rank to T") {
    struct Round {
        const char* room;
        int photos, keys;
        double points, challenge;
        int letter, challenge_letter;
    };
    // The rows come in pairs that differ where a limit lies. With 2000 points, three photos give S
    // and a fourth gives T; in the other room three keys give S and a fourth gives T. Nine keys
    // don't help in room_dw_rhythm, where the round still ends with Z. The challenge's rank is
    // judged apart from this one: 640 gives T although the round itself gets S.
    constexpr Round rounds[] = {
        {"room_dw_rhythm", 3, 0, 2000, 28000, rank::S, rank::T}, {"room_dw_rhythm", 4, 0, 2000, 28000, rank::T, rank::T},
        {"room_dw_rhythm", 0, 9, 0, 14500, rank::Z, rank::C},    {"room_dw_chef", 0, 3, 2000, 640, rank::S, rank::T},
        {"room_dw_chef", 9, 4, 2000, 640, rank::T, rank::T},     {"room_dw_chef", 0, 3, 500, 380, rank::B, rank::B},
    };
    const TestFolder folder;
    // Two maps without layers, 16 by 12 tiles of 40 units, are enough to enter the rooms. Each
    // stream is a temporary that closes at the end of its statement, so the files are complete
    // before the world opens the folder.
    for (const char* room : {"room_dw_rhythm", "room_dw_chef"})
        std::ofstream(folder / "rooms/" + room + ".tmj") << R"({"width":16,"height":12,"tilewidth":40,"tileheight":40,"layers":[]})";
    draw::open(draw::Renderer::null, "test", folder);
    audio::open(audio::Device::none, folder);
    for (const Round& it : rounds) {
        CAPTURE(it.room);
        CAPTURE(it.photos);
        CAPTURE(it.challenge);
        globals::reset();
        // The trophies are cleared apart from the other globals. A trophy left from the previous
        // row would spoil the two trophy checks below.
        global::trophies.clear();
        world::open(folder);
        world::go_to(Room(it.room));
        world::run_frame();
        // This also serves as a number further down: 1 picks the second board's slot for
        // room_dw_rhythm, and 0 the first board's for room_dw_chef.
        const bool is_island = it.room == std::string_view("room_dw_rhythm");
        // Three photos have flags in a row, and the fourth has a flag of its own. Four photos
        // therefore set all four flags, and nine set no more than that.
        for (int i = 0; i < std::min(it.photos, 3); i++) global::flag[flag_photos + i] = 1;
        global::flag[flag_antlion_photo] = it.photos > 3;
        global::flag[flag_board_keys] = it.keys;
        global::flag[flag_points_earned] = it.points;
        global::flag[flag_challenge_points] = it.challenge;
        make<obj_mainchara>(300, 300);
        const Ref<obj_event_reroriz> trophies = make<obj_event_reroriz>();
        trophies->enable_trophies();
        const Ref<obj_round_evaluation> results = make<obj_round_evaluation>();
        // Both slots get -1, so that the checks can tell a board whose rank was saved from one
        // that wasn't touched.
        global::flag[flag_board_rank + 0] = global::flag[flag_board_rank + 1] = -1;
        // The limit of 3000 frames ends the loop if the results get stuck, and the checks below
        // then report it.
        for (int frame = 0; frame < 3000 && results->con < obj_round_evaluation::results_leave; frame++) {
            global::input_held[button::menu] = 1;
            // Confirm is down in odd frames and up in even ones, so the results see separate
            // presses instead of one long one.
            global::input_pressed[button::confirm] = frame % 2;
            world::run_frame();
        }
        global::input_held[button::menu] = global::input_pressed[button::confirm] = 0;
        // The loop stops as soon as con reaches results_leave, so one more frame runs in that
        // state, now without any button.
        world::run_frame();
        CHECK(global::flag[flag_board_rank + is_island] == it.letter);
        // The other board must keep its -1: a round may write to the slot of its own board alone.
        CHECK(global::flag[flag_board_rank + !is_island] == -1);
        CHECK(global::flag[is_island ? flag_concert_score : flag_chef_score] == it.challenge);
        CHECK(global::flag[is_island ? flag_concert_rank : flag_chef_rank] == it.challenge_letter);
        CHECK(global::flag[flag_points_earned] == 0);  // reset for the next round
        CHECK(trophies->is_trophy_unlocked(is_island ? trophy_for::the_concert : trophy_for::cooking));
        CHECK_FALSE(trophies->is_trophy_unlocked(is_island ? trophy_for::cooking : trophy_for::the_concert));
        world::clear();
    }
    globals::reset();
    global::trophies.clear();
    audio::close();
    draw::close();
}

// The open doors are collected as letters, a, b and c from left to right and t for the curtain,
// and compared with the row as one string.
TEST_CASE("a board's rank opens its door in the hall of ranks and those of lower ranks, and T also the curtain") {
    // The plot decides which board counts. At 121 it is the first, so a T on the second opens
    // nothing; at 160 it is the second, so a T on the first doesn't help beside a C. At 280 door b
    // alone is open, even with a T. Wearing an S opens as much as having earned one.
    const struct {
        int plot, first, second;  // `first` and `second`: the ranks on the boards
        bool wears_an_s;
        std::string_view open;
    } visits[] = {
        {121, rank::Z, rank::T, false, ""},    {121, rank::C, rank::Z, false, "c"},   {121, rank::B, rank::Z, false, "bc"},
        {121, rank::A, rank::Z, false, "abc"}, {121, rank::S, rank::Z, false, "abc"}, {121, rank::T, rank::Z, false, "abct"},
        {121, rank::Z, rank::Z, true, "abc"},  {160, rank::T, rank::C, false, "c"},   {160, rank::Z, rank::T, false, "abct"},
        {280, rank::Z, rank::T, false, "b"},
    };
    for (const auto& it : visits) {
        CAPTURE(it.plot);
        CAPTURE(it.first);
        CAPTURE(it.second);
        globals::reset();
        TestWorld world;
        global::plot = it.plot;
        global::flag[flag_board_rank + 0] = it.first;
        global::flag[flag_board_rank + 1] = it.second;
        global::flag[flag_false_rank_1] = it.wears_an_s;
        make<obj_mainchara>(500, 300);
        // No frame runs between this line and the checks, so the hub sets up its doors and the
        // curtain while it is made. The plot, the ranks and the flag must be set before.
        make<obj_room_ranking_hub>();
        std::string open;
        // A door in frame 0 counts as open, and its letter follows from its place: one at x 300 is
        // not below 200 but below 400, so it adds b.
        for (const obj_dw_ranking_door& door : each<obj_dw_ranking_door>())
            if (same(door.frame, 0)) open += door.x < 200 ? 'a' : door.x < 400 ? 'b' : 'c';
        bool is_curtain_shut = false;
        // The curtain is recognized by its wall, a solid block at x 0. Without such a block the
        // way is free.
        for (const obj_solidblock& wall : each<obj_solidblock>()) is_curtain_shut = is_curtain_shut || same(wall.x, 0);
        if (!is_curtain_shut) open += 't';
        // The doors may come in any order, while the rows list their letters alphabetically: "cab"
        // and "abc" mean the same here.
        std::ranges::sort(open);
        CHECK(open == it.open);
    }
    globals::reset();
}
