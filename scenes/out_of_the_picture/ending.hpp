// The end of the nights. The mantle lies too high for the small Rova, so he walks out of the picture; the big one goes in and takes it.
// Then Daroz wants to know whether this is fun.
//
//   small_rova_leaves.cpp    the player still steers the small one, out along the television's frame
//   daroz_comes.cpp          she asks, and leaves something to drink
//   small_rova_returns.cpp   unless the player brings him back while she talks
#pragma once

#include "board/piece.hpp"
#include "core/sequence.hpp"
#include "cutscene/verbs.hpp"
#include "gfx/markers.hpp"
#include "overworld/scenery/solids.hpp"
#include "overworld/walking/player.hpp"

inline constexpr Colour half_dark = rgb(128, 128, 128);  // nothing shines in here any more

struct obj_swordroute_event_leavescreen : Object<obj_swordroute_event_leavescreen> {
    enum { leaves, mantle, waits_for_daroz, daroz_talks, done };
    int con = leaves;  // how far it is
    bool small_one_may_return = false, small_one_is_back = false;
    FIELDS(con, small_one_may_return, small_one_is_back)

    void room_start() override;
    void step() override;

private:
    Sequence all();
    Sequence until_gone();  // the cutscene
    static void freeze_pieces();

    // small_rova_leaves.cpp
    Sequence walk_out();
    Sequence meet();
    Sequence part();
    Sequence fetch_mantle();
    void stand_in_the_dark();
    void take_mantle_at_once();  // for trying what comes after it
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
    void talk_it_over(Ref<obj_marker> both);
    void send_small_one_away();
    void small_one_bursts();

    Sequence story = all(), visit;
    Ref<obj_mainchara> rova;           // before the television
    Ref<obj_mainchara_board> lilrova;  // in it
    Ref<obj_marker> controller;
    Ref<obj_solidblocksized> shut_exit;
    Cast cast;
};
