// The end of the nights. The mantle lies too high for the small Rova, so he walks out of the picture; the big one goes in and takes it.
// Then Daroz wants to know whether this is fun.
//
//   small_rova_leaves.cpp    the player still steers the small one, out along the television's frame
//   daroz_comes.cpp          Daroz asks, and leaves something to drink
//   small_rova_returns.cpp   the player may bring the small one back while Daroz talks
#pragma once

#include "board/piece.hpp"
#include "core/sequence.hpp"
#include "cutscene/verbs.hpp"
#include "gfx/markers.hpp"
#include "overworld/scenery/solids.hpp"
#include "overworld/walking/player.hpp"

inline constexpr Colour half_dark = rgb(128, 128, 128);  // tint of everything in the room, because the television is dark

struct obj_swordroute_event_leavescreen : Object<obj_swordroute_event_leavescreen> {
    enum { leaves, mantle, waits_for_daroz, daroz_talks, done };
    int con = leaves;  // the current part
    bool small_one_may_return = false, small_one_is_back = false;
    FIELDS(con, small_one_may_return, small_one_is_back)

    void room_start() override;
    void step() override;

private:
    Sequence all();
    Sequence until_gone();  // waits for the end of the cutscene
    static void freeze_pieces();

    // small_rova_leaves.cpp
    Sequence walk_out();
    Sequence meet();
    Sequence part();
    Sequence fetch_mantle();
    void stand_in_the_dark();
    void take_mantle_at_once();  // debugging: skips to the part after it
    void drop_controller(double x, double y);

    // daroz_comes.cpp
    void cast_in_the_dark();
    void daroz_comes();
    void games_are_fun();
    void another_idea();
    void c_small_one_leaves();
    void daroz_drops_controller();
    void leave_drink();
    void end();

    // small_rova_returns.cpp
    Sequence come_back();
    Sequence walk_about();
    Sequence lunge();
    void talk_after_lunge(Ref<obj_marker> both);
    void send_small_one_away();
    void small_one_bursts();

    Sequence story = all(), visit;
    Ref<obj_mainchara> rova;           // the big one, before the television
    Ref<obj_mainchara_board> lilrova;  // the small one, in the picture
    Ref<obj_marker> controller;
    Ref<obj_solidblocksized> shut_exit;
    Cast cast;
};
